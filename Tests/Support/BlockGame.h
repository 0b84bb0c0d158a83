#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Audio.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

/// The window and the settings with which a `BlockGame` starts.
struct BlockDevice {
    int width = 960;
    int height = 640;
    int equipment = 0;  ///< EQUIPMENTTYPE_*
    int language = 0;   ///< LANGUAGETYPE_*
};

class JavaHost;

/// A start through the application's own entry.
struct BlockLaunch {
    JavaHost* host = nullptr;   ///< Without one the settings are the defaults, whatever the device says.
    std::string dataHome = {};  ///< The user's data folder; empty for a fresh install.
};

void PrintTo(BlockDevice const& device, std::ostream* out);

/// The block game on a stage, freshly installed, with its real pictures and at the first frame of its logo:
///
///     BlockGame game({2400, 1080});
///     game.GoToPacks();
///     game.TapSprite("game1_01.png");
///     ASSERT_TRUE(game.WaitFor<CBlockScene>());
///
/// The hub lives as long as the process, so a test starts one game only. There is no host, unless the launch names
/// one, or the test has made a `JavaHost` before and given its machine to the bridge. The boards follow `SoakSeed`.
class BlockGame : public Stage {
public:
    explicit BlockGame(BlockDevice device = {});
    BlockGame(BlockDevice device, BlockLaunch const& launch);

    /// Runs until that screen shows and the fade is over. Null when it doesn't come.
    template <class Screen>
    Screen* WaitFor() {
        RunUntil([this] { return Find<Screen>() && !engine::director().isChangingScene(); });
        return Find<Screen>();
    }
    /// From the logo through the title to the choice of packs, where the welcome is still open.
    void GoToWelcome();
    /// The same, and takes the gift.
    void GoToPacks();
    /// On the choice of packs: turns the carousel until that pack, counted from 1, is in the middle.
    void TurnToPack(int pack);
    /// The pack on the large card, counted from 1.
    int MiddlePack() const;

    /// The window point of a point of the 960 x 640 design area, whose y runs downward.
    static engine::Point ToWindow(engine::Point design);
    /// Where a node lies in design units: the origin is its top-left corner.
    static engine::Rect DesignBounds(engine::Node& node);
    /// The topmost sprite that shows this frame. Throws when there is none, as does whatever else can't go on here.
    engine::Sprite& SpriteOf(std::string_view frameName) const;
    void TapSprite(std::string_view frameName) { Tap(CenterOf(SpriteOf(frameName))); }
    void TapDesign(engine::Point design) { Tap(ToWindow(design)); }

    /// The sounds and music started since the last call, without folder and ending: "btn1".
    std::vector<std::string> TakeSounds();
    engine::audio::Recorder& Audio() { return m_audio; }
    /// Where the play record is saved.
    static std::string RecordPath();
    /// With TUMBLETOP_SCREENSHOTS set to a folder, saves the window there as NAME-DEVICE.png for a person to look at.
    void Screenshot(std::string const& name);

private:
    BlockDevice m_device;
    TempFolder m_dataHome;
    engine::audio::Recorder m_audio;
};
