#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Audio.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

/// The window and the settings with which a `PlayedGame` starts.
struct GameDevice {
    int width = 0;  ///< 0 takes the size of the game's design area.
    int height = 0;
    int equipment = 0;  ///< EQUIPMENTTYPE_*
    int language = 0;   ///< LANGUAGETYPE_*
    int test = 0;       ///< TESTTYPE_ bits
};

void PrintTo(GameDevice const& device, std::ostream* out);

class JavaHost;

/// A start through the application's own entry.
struct GameLaunch {
    JavaHost* host = nullptr;   ///< One that has not been started.
    std::string dataHome = {};  ///< The user's data folder; empty for a fresh install.
};

/// A game on a stage, freshly installed, with its real pictures and at the first frame of its first scene. Whoever
/// plays it knows the pictures by their names, touches them, and waits:
///
///     PlayedGame game(SELECTIONTYPE_TARGET, {1080, 2400});
///     game.Await("bt_play.png");
///     game.TapSprite("bt_play.png");
///     ASSERT_TRUE(game.WaitFor<CGameSceneD>());
///     game.TapDesign({240, 400});
///     EXPECT_EQ(game.TakeSounds(), std::vector<std::string>{"hit"});
///
/// The hub and its games are made anew for it, so it finds nothing of an earlier game; take no reference to a game
/// before. There is no host, unless the launch names one, or the test has made a `JavaHost` before and given its
/// machine to the bridge. Chance follows `SoakSeed`. What can't go on, since a picture or a screen is missing, throws.
class PlayedGame : public Stage {
public:
    /// `type` is a SELECTIONTYPE_.
    explicit PlayedGame(int type, GameDevice device = {});
    PlayedGame(int type, GameDevice device, GameLaunch const& launch);

    /// The surface gets another size, as when a host turns the screen.
    void ChangeSurface(engine::Size size);

    // Waiting

    /// Runs until that screen shows and no exchange of scenes is under way. Null when it doesn't come.
    template <class Screen>
    Screen* WaitFor() {
        RunUntil([this] { return Find<Screen>() && !engine::director().isChangingScene(); });
        return Find<Screen>();
    }
    float SecondsUntil(std::function<bool()> const& done, std::string const& what);
    float SecondsUntilSeen(std::string const& frameName);
    float SecondsUntilGone(std::string const& frameName);
    /// Until that picture shows and no exchange of scenes is under way.
    void Await(std::string const& frameName);

    // Looking. Design points count from the design area's top-left corner, y downward.

    bool Sees(std::string_view frameName) const { return FindSprite(frameName); }
    /// The shown sprites whose frames' names begin so.
    std::vector<engine::Sprite*> SpritesLike(std::string_view prefix) const;
    /// The topmost sprite that shows this frame.
    engine::Sprite& SpriteOf(std::string_view frameName) const;
    static engine::Point ToWindow(engine::Point design);
    /// Where a node lies in design units: the origin is its top-left corner.
    static engine::Rect DesignBounds(engine::Node& node);
    /// With TUMBLETOP_SCREENSHOTS set to a folder, saves the window there as NAME-DEVICE.png for a person to look at.
    void Screenshot(std::string const& name);

    // Touching

    void TapSprite(std::string_view frameName) { Tap(CenterOf(SpriteOf(frameName))); }
    /// Taps the button with that text.
    void TapText(std::string_view caption);
    void TapDesign(engine::Point design) { Tap(ToWindow(design)); }
    void DragDesign(engine::Point from, engine::Point to) { Drag(ToWindow(from), ToWindow(to)); }

    // Listening

    /// The sounds and music started since the last call, without folder and ending: "btn1".
    std::vector<std::string> TakeSounds();
    engine::audio::Recorder& Audio() { return m_audio; }

private:
    GameDevice m_device;
    TempFolder m_dataHome;
    engine::audio::Recorder m_audio;
};

/// Is the picture's top-left corner at that design point, to a unit?
testing::AssertionResult StandsAt(PlayedGame const& game, std::string_view frameName, engine::Point corner);
