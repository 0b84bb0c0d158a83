/*
 * Loads sheets and pictures from a temporary package and follows them through the bytes that
 * textures hold. The tests cover whose frame wins when two sheets share a name, what the drop
 * functions spare, and how missing or damaged files are refused and logged. A frame that is in use
 * keeps its texture, even after its sheet was dropped.
 */
#include "Engine/Pictures.h"

#include <filesystem>

#include "Engine/Log.h"
#include "Tests/Engine/Playground.h"

namespace engine {
namespace {

class EnginePictures : public Playground {
protected:
    // 20 × 20 pixels of 4 bytes are 1600 bytes for each picture.
    static constexpr std::size_t kSheetBytes = 20 * 20 * kBytesPerPixel;

    /// A sheet with the frame "shape" and one of its own name.
    void WritePack(std::string const& name) {
        std::filesystem::create_directories(package.Path("packs"));
        WritePicture(package.Path("packs/" + name + ".png"), 20, 20, {0xFF0000FF, 0x0000FFFF});
        WriteSheet(package.Path("packs/" + name + ".plist"), name + ".png",
                   {{"shape", 10, 2, 8, 6}, {name, 10, 2, 8, 6}});
    }
};

TEST_F(EnginePictures, TheLastSheetWinsAndItsTextureGoesWithItsLastFrame) {
    WritePack("old");
    WritePack("new");
    // The doubled slash names the same sheet, so three loads hold the bytes of two.
    for (char const* path : {"packs/old.plist", "packs/new.plist", "packs//new.plist"}) {
        EXPECT_TRUE(pictures::loadSheet(path));
    }
    EXPECT_EQ(Texture::bytesHeld(), 2 * kSheetBytes);
    pictures::dropSheet("packs//old.plist");
    EXPECT_EQ(Texture::bytesHeld(), kSheetBytes);
    EXPECT_EQ(pictures::frame("old"), nullptr);
    // Both sheets have a "shape". The newer one took the name over, so dropping the old sheet must
    // not take it away.
    ASSERT_NE(pictures::frame("shape"), nullptr);
    EXPECT_EQ(pictures::frame("shape")->rect(), Rect(10, 2, 8, 6));

    Add(make<Sprite>(pictures::frame("shape")), {50, 50});
    pictures::dropUnusedFrames();
    EXPECT_EQ(pictures::frame("new"), nullptr);
    EXPECT_NE(pictures::frame("shape"), nullptr);
    pictures::dropSheet("packs/new.plist");
    stage.Step();
    // The frame spans 10 to 18 across, which is the blue part of the sheet.
    EXPECT_EQ(stage.Pixel({50, 50}), kBlue);
    scene->removeChildren();
    EXPECT_EQ(Texture::bytesHeld(), 0u);
    EXPECT_TRUE(pictures::loadSheet("packs/new.plist"));
    EXPECT_NE(pictures::frame("new"), nullptr);
}

TEST_F(EnginePictures, KeepsPicturesUntilDroppedAndShrugsAtBrokenFiles) {
    EXPECT_EQ(pictures::loadTexture("white.png"), pictures::loadTexture("/white.png"));
    Add(makeSprite("redblue.png"));
    EXPECT_EQ(Texture::bytesHeld(), 2 * kSheetBytes);
    // The sprite on the scene still uses one picture. The other was only loaded, so it goes.
    pictures::dropUnusedTextures();
    EXPECT_EQ(Texture::bytesHeld(), kSheetBytes);

    // In turn: an empty file, an unclosed one, a key without its value, and a sheet whose picture
    // doesn't exist.
    for (char const* content : {"", "<plist>", "<plist><dict><key>texture</key></dict></plist>",
                                "<plist><dict><key>texture</key><string>none.png</string></dict></plist>"}) {
        WriteFile(package.Path("broken"), content);
        EXPECT_FALSE(pictures::loadSheet("broken"));
        EXPECT_FALSE(pictures::loadTexture("broken"));
    }
    for (char const* path : {"", "missing"}) {
        EXPECT_FALSE(pictures::loadSheet(path));
        EXPECT_FALSE(makeSprite(path));
    }
}

TEST_F(EnginePictures, TheLogNamesWhatIsMissingOrDamagedOnce) {
    WritePack("lone");
    std::filesystem::remove(package.Path("packs/lone.png"));
    WritePack("cut");
    std::filesystem::resize_file(package.Path("packs/cut.png"), 40);
    WriteFile(package.Path("torn.plist"), "<plist><dict><key>texture</key><string>white.png</string>");

    LogRecorder const log;
    // The second round fails just the same but must add nothing to the log.
    for (int i = 0; i < 2; ++i) {
        for (char const* path : {"white.png", "none.png"}) pictures::loadTexture(path);
        for (char const* path : {"packs/lone.plist", "packs/cut.plist", "torn.plist", "none.plist"}) {
            EXPECT_FALSE(pictures::loadSheet(path));
        }
    }
    std::vector<std::string> told;
    // If a sheet's picture is at fault, the log names the picture, not the sheet. The torn sheet
    // is named itself, since its picture is fine. The order is that of the first attempts.
    for (char const* path : {"none.png", "packs/lone.png", "packs/cut.png", "torn.plist", "none.plist"}) {
        told.push_back("missing or damaged: " + package.Path(path));
    }
    EXPECT_EQ(log.texts(), told);
}

}  // namespace
}  // namespace engine
