// Random touches, keys, pauses, trips to the background and surfaces, after which the game must still be playable.

#include <gmock/gmock.h>

#include <random>

#include "Engine/Dialog.h"
#include "Tests/Games/Target/TargetChild.h"
#include "Tests/Support/Soak.h"

namespace {

using engine::director;
using engine::Point;
using engine::input::Key;
using engine::input::Phase;

constexpr int kFingers = 4;
constexpr int kEventsInRound = 400;
// Upright, very tall, lying and tiny with odd sides, so that scaling and rounding are tried as
// well.
constexpr engine::Size kSurfaces[] = {{480, 800}, {1080, 2400}, {960, 640}, {321, 199}};

// Plays by chance and remembers where each finger was last, so that a lift comes from there. The
// same seed gives the same choices as long as the game shows the same buttons and targets.
class Monkey {
public:
    explicit Monkey(TargetChild& game) : m_game(game) {}

    // Of 1000 rolls, 450 put a finger down, 350 lift one, 50 move or cancel one, 5 press a key, 5
    // go to the background and 4 change the surface; the rest do nothing. Time moves on only after
    // half of the calls, so several events can fall into one frame.
    void Act() {
        int const roll = Below(1000);
        int const finger = Below(kFingers);
        if (roll < 450) {
            Touch(Phase::kBegan, finger, Somewhere());
            if (Below(2)) Touch(Phase::kEnded, finger, m_fingers[finger]);
        } else if (roll < 800) {
            Touch(Phase::kEnded, finger, m_fingers[finger]);
        } else if (roll < 850) {
            Touch(Below(2) ? Phase::kMoved : Phase::kCancelled, finger, Somewhere());
        } else if (roll < 855) {
            m_game.Press(Below(2) ? Key::kBack : Key::kMenu);
        } else if (roll < 860) {
            director().enterBackground();
        } else if (roll < 864) {
            m_game.ChangeSurface(kSurfaces[Below(std::size(kSurfaces))]);
        }
        if (Below(3) == 0) director().enterForeground();
        if (Below(2) == 0) engine::dialogs::dismissAll();
        // Mostly 1 to 3 steps; one time in twenty up to 120, which lets countdowns and popups run
        // on.
        if (Below(2) == 0) m_game.Step(1 + Below(Below(20) == 0 ? 120 : 3));
    }

    // Comes to the foreground first and then lifts all fingers, even those already up, so that
    // none is left holding a button.
    void Stop() {
        director().enterForeground();
        for (int finger = 0; finger < kFingers; ++finger) Touch(Phase::kEnded, finger, m_fingers[finger]);
        engine::dialogs::dismissAll();
        m_game.Run(2);
    }

private:
    // Gives 0 to bound - 1. The bound must not be 0, so a list is checked for being empty before a
    // place is drawn from it.
    int Below(std::size_t bound) { return static_cast<int>(m_random() % bound); }

    /// Anywhere but on the exit, which would end the fun.
    void Touch(Phase phase, int finger, Point at) {
        engine::Sprite* const exit = m_game.FindSprite("exit.png");
        if (exit && m_game.BoundsOf(*exit).contains(at)) at = {};
        // The point is stored after the exit has been ruled out, so a later lift uses the
        // corrected one.
        engine::input::touch(phase, {finger, m_fingers[finger] = at});
    }

    /// Chance alone would seldom hit a button or a target.
    Point Somewhere() {
        std::vector<Point> places;
        if (Below(2)) {
            for (auto* const button : m_game.Nodes<engine::SpriteItem>()) places.push_back(m_game.CenterOf(*button));
        } else {
            for (auto const& [hole, target] : m_game.Process()) {
                CFPoint const middle = target->GetTargetArea().Center();
                places.push_back(m_game.ToWindow({middle.x, middle.y}));
            }
        }
        if (!places.empty()) return places[Below(places.size())];
        auto const [width, height] = engine::windowSize();
        return {width * Below(1000) / 1000, height * Below(1000) / 1000};
    }

    TargetChild& m_game;
    std::mt19937 m_random{SoakSeed()};
    std::array<Point, kFingers> m_fingers{};
};

// The lists in memory hold more than the three scores that are saved, so their sum grows with each
// recorded round.
int RecordedRounds() {
    CTargetProcess const& process = TargetChild::Process();
    int count = process.m_cNeverEnding.TotalVector();
    for (auto const* list :
         {&process.m_cTimeEasy, &process.m_cTimeNormal, &process.m_cTimeHard, &process.m_cSurvivalEasy,
          &process.m_cSurvivalNormal, &process.m_cSurvivalHard, &process.m_cCrazy}) {
        count += list->TotalVector();
    }
    return count;
}

TEST(TargetSoak, NothingGetsStuckAndEachRoundIsRecordedOnce) {
    // With all modes open from the start, random taps can get into each of them.
    TargetChild game({.test = 1}, {});
    game.Await("m_bt_play_01.png");
    Monkey monkey(game);
    int recorded = RecordedRounds();
    int rounds = 0;
    bool playing = false;
    for (int round = SoakCount(500); round > 0; --round) {
        for (int event = 0; event < kEventsInRound; ++event) {
            monkey.Act();
            // A round can't begin and end between two looks.
            rounds += !playing && game.Process().IsPlay();
            playing = game.Process().IsPlay();
            int const now = RecordedRounds();
            // Rounds left early record nothing, so there may be fewer new scores than rounds, but
            // not more.
            ASSERT_LE(now - recorded, rounds) << "more scores than rounds";
        }
        monkey.Stop();
        // The way back must work from wherever chance has led. Dialogs are closed after the key
        // and once more in the lobby, so that none covers the buttons.
        game.Press(Key::kBack);
        engine::dialogs::dismissAll();
        ASSERT_TRUE(game.WaitFor<CLobbySceneD>());
        engine::dialogs::dismissAll();
        game.OpenModes();
        game.StartRound("mode02.png", "level_easy01.png");
        ASSERT_TRUE(game.Process().IsPlay());
        int const before = RecordedRounds();
        // These misses use up all lives, and the round must be recorded exactly once.
        for (int i = 0; i < CTargetProcess::kLives; ++i) game.Miss();
        ASSERT_EQ(RecordedRounds(), before + 1);
        game.SecondsUntilSeen("menu_bg2.png");
        // The count starts afresh after the result, or this round would be taken for one of the
        // monkey's.
        recorded = RecordedRounds();
        rounds = 0;
        playing = false;
    }
}

}  // namespace
