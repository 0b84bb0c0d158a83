/*
 * Checks how the manager joins paths, cuts frames, loads and drops files, and reports failures.
 * Apart from the path test, the tests share the one global manager and a sample package whose
 * sheet is already loaded when a test begins. Memory is judged by the bytes that textures hold,
 * and reports by the list of open dialogs, which has to be empty again before the next check
 * counts boxes.
 */
#include "Used/ResourceManager.h"

#include <gmock/gmock.h>

#include "Engine/Dialog.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Rect;
using engine::Texture;

class Resources : public testing::Test {
protected:
    // Open boxes belong to the engine and not to the fixture, so they would otherwise reach the
    // next test's count.
    ~Resources() override { engine::dialogs::dismissAll(); }

    SamplePackage package;
    // This is the global object, so a base folder set in a test outlives the fixture.
    ResourceManager& manager = *ResourceManager::getInstance();
};

// The slash is put in without looking at what stands there: the base "fly/" gives "fly//a.png".
// With no base, an empty folder still leaves its slash, as in "/a.png".
TEST(ResourceNames, SkipAnEmptyFolderOnlyUnderABaseFolder) {
    struct {
        char const *base, *folder, *onePart, *twoParts;
    } const cases[] = {
        {"", "", "a.png", "/a.png"},
        {"", "in", "a.png", "in/a.png"},
        {"fly", "", "fly/a.png", "fly/a.png"},
        {"fly/", "in", "fly//a.png", "fly//in/a.png"},
    };
    for (auto const& c : cases) {
        // A new manager for each case keeps the base folder of the last one out.
        ResourceManager manager;
        manager.SetAbsolutePath(c.base);
        EXPECT_EQ(manager.MakeResourceName("a.png"), c.onePart);
        EXPECT_EQ(manager.MakeResourceName(c.folder, "a.png"), c.twoParts);
    }
}

TEST_F(Resources, CutFramesFromTheSheetOrFromTheFramesCorner) {
    // The frame's corner lies at (170, 4) on the sheet, so the local part at (2, 3) starts at
    // (172, 7) and keeps its size.
    Rect const part(2, 3, 10, 12), local(172, 7, 10, 12);
    // Without a rectangle the sprite shows the very frame that the lookup returns, not a copy.
    EXPECT_EQ(manager.GetImageFile("green.png")->frame(), manager.GetImageFileFrame("green.png"));
    EXPECT_EQ(manager.GetImageFile("green.png", part)->frame()->rect(), part);
    EXPECT_EQ(manager.GetImageFileFrame("green.png", part)->rect(), part);
    EXPECT_EQ(manager.GetImageFileLocal("green.png", part)->frame()->rect(), local);
    EXPECT_EQ(manager.GetImageFileFrameLocal("green.png", part)->rect(), local);
    EXPECT_EQ(manager.GetImageFileFrameArea("green.png"), Rect(170, 4, 20, 30));
    // This picture is no frame, so the area is that of its whole texture. The name carries "game/"
    // because this method puts no base folder in front.
    EXPECT_EQ(manager.GetImageFileFrameArea("game/plain.png"), Rect(0, 0, 30, 10));
    EXPECT_TRUE(engine::dialogs::open().empty());
}

TEST_F(Resources, LoadAndDropFiles) {
    // What the package's sheet holds by itself; the count must return to this once the single
    // picture is gone.
    std::size_t const sheetBytes = Texture::bytesHeld();
    Texture const* const plain = manager.Set_File("plain.png");
    ASSERT_TRUE(plain);
    // An empty folder is skipped under a base folder, so both calls reach the same path and get
    // the same texture.
    EXPECT_EQ(manager.Set_File("", "plain.png"), plain);
    manager.Remove_File("plain.png");
    EXPECT_EQ(Texture::bytesHeld(), sheetBytes);
    manager.Remove_PlistFile("sheet.plist");
    EXPECT_EQ(Texture::bytesHeld(), 0u);

    // With no base folder left, the folder argument has to supply "game".
    manager.SetAbsolutePath("");
    manager.Set_PlistFile("game", "sheet.plist");
    manager.Set_File("game", "plain.png");
    EXPECT_GT(Texture::bytesHeld(), sheetBytes);
    manager.Remove_File("game", "plain.png");
    manager.Remove_PlistFile("game", "sheet.plist");
    EXPECT_EQ(Texture::bytesHeld(), 0u);
}

TEST_F(Resources, DropWhatNothingShows) {
    manager.Set_File("sheet.png");
    // The sprite is kept until the deferred release, and it holds its frame. So the first clean-up
    // drops "pair.png" but leaves "green.png".
    manager.GetImageFile("green.png");
    manager.RemoveUnUsed_PlistFile();
    EXPECT_TRUE(manager.GetImageFileFrame("green.png"));
    EXPECT_FALSE(manager.GetImageFileFrame("pair.png"));

    // Lets the sprite go, after which nothing uses the frame or its texture.
    engine::Ref::releaseDeferred();
    manager.RemoveUnUsed_PlistFile();
    EXPECT_EQ(Texture::bytesHeld(), 0u) << "the texture goes in the same call as its last frame";
}

TEST_F(Resources, NameTheFailedOperationInABox) {
    // Empty names, failed sheet operations, drops of what isn't there and the plain frame lookup
    // fail without a box.
    EXPECT_FALSE(manager.Set_File(""));
    EXPECT_FALSE(manager.Set_File("folder", ""));
    EXPECT_FALSE(manager.GetImageFileFrame("none"));
    manager.Set_PlistFile("none");
    manager.Remove_PlistFile("none");
    manager.Remove_File("none");
    ASSERT_TRUE(engine::dialogs::open().empty());

    // Takes a bool so that sprites, frames and textures can all be passed as pointers. The
    // argument is evaluated before the body, so the box is already open when it is counted.
    auto const expectBox = [](bool found, std::string const& operation) {
        EXPECT_FALSE(found) << operation;
        ASSERT_EQ(engine::dialogs::open().size(), 1u) << operation;
        EXPECT_EQ(engine::dialogs::open()[0].title, "Assert error");
        // The whole text must match; only the line number is left open, as it moves with edits to
        // the source.
        EXPECT_THAT(engine::dialogs::open()[0].text,
                    testing::MatchesRegex("Used/ResourceManager.cpp function:" + operation + " line:[0-9]+"));
        // The next call expects exactly one box, so this one must go.
        engine::dialogs::dismissAll();
    };
    Rect const part(0, 0, 1, 1);
    expectBox(manager.Set_File("none"), "Set_File");
    expectBox(manager.Set_File("folder", "plain.png"), "Set_File");
    expectBox(manager.GetImageFile("none"), "GetImageFile");
    expectBox(manager.GetImageFile("none", part), "GetImageFile");
    expectBox(manager.GetImageFileLocal("none", part), "GetImageFileLocal");
    expectBox(manager.GetImageFileFrame("none", part), "GetImageFileFrame");
    expectBox(manager.GetImageFileFrameLocal("none", part), "GetImageFileFrameLocal");
    // This method returns a rectangle, so the comparison turns an empty one into "not found".
    expectBox(manager.GetImageFileFrameArea("plain.png") != Rect(), "GetImageFileFrameArea");
}

}  // namespace
