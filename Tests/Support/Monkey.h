#pragma once

#include <array>
#include <functional>
#include <random>
#include <string>

#include "Engine/Dialog.h"
#include "Engine/MenuItem.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

/// Plays any game without sense: fingers, buttons, pauses, and changes of the surface.
class Monkey : public PlayedGame {
public:
    explicit Monkey(int type, int testType = 0) : PlayedGame(type, {.width = 1000, .height = 700, .test = testType}) {}

    /// Lets one loose on a game, again and again. After it the buttons `begin` must make the game playable: `play`
    /// tries, and fails the test when it isn't.
    static void Soak(int type, std::initializer_list<char const*> begin, std::function<void(Monkey&)> const& play) {
        constexpr int kEventsInRound = 200;
        Monkey game(type);
        for (int round = 0; round < SoakCount(100) && !testing::Test::HasFailure(); ++round) {
            SCOPED_TRACE(round);
            for (int event = 0; event < kEventsInRound; ++event) game.Act();
            game.LetGo();
            for (char const* const caption : begin) game.TapText(caption);
            game.Run(0.5f);
            play(game);
        }
    }

    /// One of those.
    void Act() {
        int const finger = Below(std::size(m_fingers));
        switch (int const roll = Below(100); roll) {
            case 0: engine::director().enterBackground(); break;
            case 1: ChangeSurface(kSurfaces[Below(std::size(kSurfaces))]); break;
            case 2:
            case 3:
            case 4:
            case 5: PressAny(); break;
            default:
                engine::input::touch(static_cast<engine::input::Phase>(roll % 4),
                                     {finger, m_fingers[finger] = Anywhere()});
        }
        if (engine::director().isInBackground() && Below(3) == 0) engine::director().enterForeground();
        if (Below(2) == 0) engine::dialogs::dismissAll();
        if (Below(2) == 0) Step(1 + Below(20), Below(10) == 0 ? 0.25f : kFrame);
    }

    /// Takes its fingers off, and leaves the game in the foreground.
    void LetGo() {
        engine::director().enterForeground();
        for (int finger = 0; finger < std::ssize(m_fingers); ++finger) Up(m_fingers[finger], finger);
        Run(0.5f);
        engine::dialogs::dismissAll();
    }

private:
    static constexpr engine::Size kSurfaces[] = {{800, 480}, {1000, 700}, {2400, 1080}, {480, 800}, {321, 199}};

    int Below(std::size_t bound) { return static_cast<int>(m_random() % bound); }
    // Neither touches the button that leads to another game.

    static bool LeadsAway(engine::TextItem const* button) { return button->caption() == "Next"; }
    engine::Point Anywhere() {
        auto const [width, height] = engine::windowSize();
        engine::Point const at{width * Below(1001) / 1000, height * Below(1001) / 1000};
        for (engine::TextItem* const button : Nodes<engine::TextItem>()) {
            if (LeadsAway(button) && BoundsOf(*button).contains(at)) return Anywhere();
        }
        return at;
    }
    void PressAny() {
        auto const buttons = Nodes<engine::TextItem>();
        if (buttons.empty()) return;
        engine::TextItem* const button = buttons.at(Below(buttons.size()));
        if (!LeadsAway(button)) Tap(CenterOf(*button));
    }

    std::mt19937 m_random{SoakSeed()};
    std::array<engine::Point, 4> m_fingers{};
};
