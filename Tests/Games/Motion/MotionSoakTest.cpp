// Random fingers, buttons and pauses, and changes of the surface, after which each game must still be playable.

#include <gtest/gtest.h>

#include <array>
#include <functional>
#include <random>

#include "App/Selection.h"
#include "Engine/Dialog.h"
#include "Engine/MenuItem.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Games/Motion/Avoid/DefenceProcess.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

namespace {

using engine::director;
using engine::Point;
using engine::input::Phase;

constexpr int kEventsInRound = 200;
constexpr engine::Size kSurfaces[] = {{800, 480}, {1000, 700}, {2400, 1080}, {480, 800}, {321, 199}};

class Monkey : public PlayedGame {
public:
    explicit Monkey(int type) : PlayedGame(type, {1000, 700}) {}

    void Act() {
        int const finger = Below(std::size(m_fingers));
        switch (int const roll = Below(100); roll) {
            case 0: director().enterBackground(); break;
            case 1: ChangeSurface(kSurfaces[Below(std::size(kSurfaces))]); break;
            case 2:
            case 3:
            case 4:
            case 5: PressAny(); break;
            default: engine::input::touch(static_cast<Phase>(roll % 4), {finger, m_fingers[finger] = Anywhere()});
        }
        if (director().isInBackground() && Below(3) == 0) director().enterForeground();
        if (Below(2) == 0) engine::dialogs::dismissAll();
        if (Below(2) == 0) Step(1 + Below(20), Below(10) == 0 ? 0.25f : kFrame);
    }

    void LetGo() {
        director().enterForeground();
        for (int finger = 0; finger < std::ssize(m_fingers); ++finger) Up(m_fingers[finger], finger);
        Run(0.5f);
        engine::dialogs::dismissAll();
    }

private:
    int Below(std::size_t bound) { return static_cast<int>(m_random() % bound); }
    Point Anywhere() {
        auto const [width, height] = engine::windowSize();
        return {width * Below(1001) / 1000, height * Below(1001) / 1000};
    }
    /// But for the one that leads to another game.
    void PressAny() {
        auto const buttons = Nodes<engine::TextItem>();
        engine::TextItem* const button = buttons.at(Below(buttons.size()));
        if (button->caption() != "Next") Tap(CenterOf(*button));
    }

    std::mt19937 m_random{SoakSeed()};
    std::array<Point, 4> m_fingers{};
};

/// After `begin` the game must be playable: `play` tries.
void Soak(int type, std::initializer_list<char const*> begin, std::function<void(Monkey&)> const& play) {
    Monkey game(type);
    int const rounds = std::max(SoakCount(50'000) / kEventsInRound, 3);
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        for (int event = 0; event < kEventsInRound; ++event) game.Act();
        game.LetGo();
        for (char const* const caption : begin) game.TapText(caption);
        game.Run(0.5f);
        play(game);
        if (testing::Test::HasFailure()) return;
    }
}

/// The finger drags `mover` along.
auto Drags(CMotion& mover) {
    return [&mover](Monkey& game) {
        game.DragDesign({240, 200}, {0, 0});  // Into a corner, and out of it.
        CFPoint const before = mover.Pos();
        game.DragDesign({240, 200}, {290, 250});
        EXPECT_NEAR(mover.Pos().x - before.x, 50, 20);
        EXPECT_NEAR(mover.Pos().y - before.y, 50, 20);
    };
}

TEST(MotionSoak, Fly) { Soak(SELECTIONTYPE_FLY, {"Play"}, Drags(gcSelection.m_cFlyProcess.m_cMover)); }
TEST(MotionSoak, Drop) { Soak(SELECTIONTYPE_DROP, {"Play"}, Drags(gcSelection.m_cDropProcess.m_cMover)); }
TEST(MotionSoak, Follow) { Soak(SELECTIONTYPE_FOLLOW, {"Opt1", "Play"}, Drags(gcSelection.m_cFollowProcess.m_cMover)); }

TEST(MotionSoak, Avoid) {
    Soak(SELECTIONTYPE_AVOID, {"Opt1", "Play"}, [](Monkey& game) {
        game.Run(1);  // The start is delayed.
        // It may still be frozen: then it takes more than one drag.
        CAMotionMove const& object = gcSelection.m_cAvoidProcess.m_cObject;
        for (int i = 0; i < 30 && object.Area().right < 480; ++i) game.DragDesign({20, 400}, {460, 400});
        EXPECT_EQ(object.Area().right, 480);
    });
}

TEST(MotionSoak, Defence) {
    Soak(SELECTIONTYPE_DEFENCE, {"Opt1", "Play", "Opt2"}, [](Monkey& game) {
        auto const& walkers = gcSelection.m_cDefenceProcess.m_cWalkers;
        ASSERT_EQ(walkers.TotalMotionMgr(), 1);
        CFPoint const before = walkers[0].second->Pos();
        game.Run(0.25f);
        EXPECT_NEAR(before.Length(walkers[0].second->Pos()), 18, 9);
    });
}

TEST(MotionSoak, Scroll) {
    Soak(SELECTIONTYPE_SCROLL, {"Play"}, [](Monkey& game) {
        CMotionArc const& runner = gcSelection.m_cScrollProcess.m_cRunner;
        game.RunUntil([&] { return runner.m_ptVelocity.y >= 0; });
        game.Down(game.ToWindow({400, 200}));
        EXPECT_LT(runner.m_ptVelocity.y, -200);
        game.Up(game.ToWindow({400, 200}));
    });
}

}  // namespace
