// Position and sprite tables: their files, and the quads that are made of them.

#include <gtest/gtest.h>

#include <bit>
#include <numbers>
#include <random>

#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

std::string Count(int count) { return FileBytes(static_cast<std::uint16_t>(count)); }

// Takes nine bytes. Offsets are signed and sizes unsigned, so -2 and 40'000 both fit into 16 bits.
std::string Position(int texture, int x, int y, int width, int height) {
    return FileBytes(static_cast<std::uint8_t>(texture), static_cast<std::int16_t>(x), static_cast<std::int16_t>(y),
                     static_cast<std::uint16_t>(width), static_cast<std::uint16_t>(height));
}

// One frame of a sprite as the file has it. The defaults give an opaque, unturned frame of
// position 0 at its own size, so a test names only what differs.
struct Frame {
    int percent = 100;
    int degrees = 0;
    int flipX = 0;
    int flipY = 0;
    float scaleX = 1;
    float scaleY = 1;
    int x = 0;
    int y = 0;
    int position = 0;

    // The types are the file format, 21 bytes in all: FileBytes writes as many bytes as a type
    // has, so degrees, left an int, takes four.
    std::string Bytes() const {
        return FileBytes(static_cast<std::uint8_t>(percent), degrees, static_cast<std::uint8_t>(flipX),
                         static_cast<std::uint8_t>(flipY), std::bit_cast<std::uint32_t>(scaleX),
                         std::bit_cast<std::uint32_t>(scaleY), static_cast<std::int16_t>(x),
                         static_cast<std::int16_t>(y), static_cast<std::uint16_t>(position));
    }
};

// The frame count has to match what follows, so it is taken from the list.
std::string Sprite(std::initializer_list<Frame> frames) {
    std::string bytes = FileBytes(std::uint16_t{77}) + Count(static_cast<int>(frames.size()));
    for (Frame const& frame : frames) bytes += frame.Bytes();
    return bytes;
}

std::string const kPositions = Count(2) + Position(0, 1, -2, 3, 40'000) + Position(1, 10, 20, 30, 40);

/// An action with two sprites, of which the first has a frame without a position, and an empty action.
std::string const kSprites =
    FileBytes(std::uint8_t{9}, std::uint8_t{2}, std::uint8_t{5}) + Count(2) +
    Sprite({{.percent = 50, .degrees = 180, .flipX = 1, .scaleX = 2, .scaleY = 3, .x = 5, .y = -6, .position = 1},
            {.position = 2},
            {.percent = 255, .flipX = 1, .flipY = 1}}) +
    Sprite({{.flipY = 7}}) + FileBytes(std::uint8_t{6}) + Count(0) + kPositions;

// Textures 0 and 1 are 64 by 32, and 2 is 100 by 30 on a surface of 128 by 32. A width of 64 or
// 128 thus tells which texture a result came from.
class TextureTables : public testing::Test {
protected:
    TextureTables() {
        AddTexture(64, 32);
        AddTexture(64, 32);
        AddTexture(100, 30);
    }

    // Sets format and size but loads no pixels, as looking up tables needs none.
    C2DTexture& AddTexture(int width, int height) {
        C2DTexture* texture = nullptr;
        m_textures.Add2DTextureMgr(&texture);
        texture->SetTextureInfo(0x421, width, height, true);
        return *texture;
    }
    /// The tables of texture 1 name texture 1 and 2.
    C2DTexture& Texture() { return *m_textures[1]; }
    // Writes to the same path each time, so a table has to be loaded before the next one is
    // written. The pointer belongs to m_path and lasts as long as the fixture.
    char const* Write(std::string const& bytes) {
        WriteFile(m_path, bytes);
        return m_path.c_str();
    }

    TempFolder m_folder;
    std::string const m_path = m_folder.Path("table");
    C2DTextureMgr m_textures;
    int m_texture = -1;
    CFPoint m_offset;
    CFRect m_source;
    float m_width = 0;
    float m_height = 0;
    int m_flips = -1;
};

TEST_F(TextureTables, GiveTheWholeImageUntilThereArePositions) {
    C2DTexture& texture = *m_textures[2];
    // As long as there are no positions, the number asked for, here 5, doesn't matter.
    EXPECT_TRUE(texture.GetTexturePos(5, m_texture, m_source, m_width, m_height));
    EXPECT_EQ(m_texture, -1);
    EXPECT_EQ(m_source, CFRect(0, 0, 100, 30));
    EXPECT_EQ(CFPoint(m_width, m_height), CFPoint(128, 32));
    tagDrawImageVecTexInfo quad;
    EXPECT_FALSE(m_textures.GetPosMgr(2, 0, CFPoint(), &quad));

    // The first argument is added to the texture numbers in the table. The result is the number of
    // positions so far, 2 and then 4, as a second table is appended.
    EXPECT_EQ(texture.LoadTexturePos(0, Write(kPositions)), 2);
    EXPECT_EQ(texture.LoadTexturePos(1, Write(kPositions)), 4);
    EXPECT_TRUE(texture.GetTexturePos(0, m_texture, m_source, m_width, m_height));
    EXPECT_EQ(m_texture, 0);
    // Right is 1 + 3 and bottom is -2 + 40,000.
    EXPECT_EQ(m_source, CFRect(1, -2, 4, 39'998));
    // Position 3 is the second one of the second table; its texture 1 plus the 1 passed on loading
    // gives 2.
    EXPECT_TRUE(texture.GetTexturePos(3, m_texture, m_source, m_width, m_height));
    EXPECT_EQ(m_texture, 2);
    // Once there are positions, a number past the end fails instead of giving the whole image.
    EXPECT_FALSE(texture.GetTexturePos(4, m_texture, m_source, m_width, m_height));
}

TEST_F(TextureTables, MakeQuadsOfPositions) {
    ASSERT_EQ(Texture().LoadTexturePos(1, Write(kPositions)), 2);
    tagDrawImageVecTexInfo quad;
    ASSERT_TRUE(m_textures.GetPosMgr(1, 1, CFPoint(7, 8), &quad));
    EXPECT_EQ(quad.m_nTexture, 2);
    EXPECT_EQ(quad.m_rcSrc, CFRect(10, 20, 40, 60));
    // The piece keeps its size: 7 + 30 and 8 + 40. The overload with a rectangle stretches it to
    // that instead.
    EXPECT_EQ(quad.m_rcDst, CFRect(7, 8, 37, 48));
    EXPECT_EQ(quad.m_ptTexSize, CFPoint(128, 32));
    ASSERT_TRUE(m_textures.GetPosMgr(1, 1, CFRect(0, 0, 5, 5), &quad));
    EXPECT_EQ(quad.m_rcDst, CFRect(0, 0, 5, 5));
    // Position 2 is past the end, texture 3 doesn't exist, and there must be a quad to fill.
    EXPECT_FALSE(m_textures.GetPosMgr(1, 2, CFPoint(), &quad) || m_textures.GetPosMgr(3, 0, CFPoint(), &quad) ||
                 m_textures.GetPosMgr(1, 1, CFPoint(), nullptr));

    EXPECT_TRUE(m_textures.Get2DTextureMgr(1, 1, m_source, m_width, m_height));
    EXPECT_EQ(m_width, 64);  // Of the texture that was asked for.
    EXPECT_TRUE(m_textures.Get2DTextureMgr(1, 1, m_texture, m_source, m_width, m_height));
    EXPECT_EQ(m_width, 128);  // Of the one to draw.

    // A piece of a texture that isn't there.
    ASSERT_EQ(Texture().LoadTexturePos(2, Write(kPositions)), 4);
    EXPECT_FALSE(m_textures.GetPosMgr(1, 3, CFPoint(), &quad));
}

TEST_F(TextureTables, HoldTheFramesOfActions) {
    // Returns the number of actions. The positions at the end of the file come in with them, their
    // textures moved by the same 1.
    ASSERT_EQ(Texture().LoadTextureSpr(1, Write(kSprites)), 2);
    EXPECT_EQ(Texture().TotalPos(), 2);
    float scaleX = 0, scaleY = 0, angle = 0;
    // The three numbers are texture, sprite and frame, of action 0. The longer overload below has
    // the action before the sprite.
    ASSERT_TRUE(m_textures.Get2DTextureMgr(1, 0, 0, m_texture, m_offset, m_source, scaleX, scaleY, angle, m_width,
                                           m_height, m_flips));
    EXPECT_EQ(m_texture, 2);
    EXPECT_EQ(m_offset, CFPoint(5, -6));
    EXPECT_EQ(CFPoint(scaleX, scaleY), CFPoint(2, 3));
    // The file has 180 degrees, the result is in radians.
    EXPECT_FLOAT_EQ(angle, std::numbers::pi_v<float>);
    EXPECT_EQ(m_width, 128);
    EXPECT_EQ(m_flips, VIEWFLIP_X);
    EXPECT_TRUE(m_textures.Get2DTextureMgr(1, 0, 1, 0, m_texture, m_offset, m_source, m_width, m_height, m_flips));
    // The file says 7 here: a flip needn't be stored as 1.
    EXPECT_EQ(m_flips, VIEWFLIP_Y);

    // Without a position a frame gives the size alone.
    EXPECT_TRUE(m_textures.Get2DTextureMgr(1, 0, 1, m_texture, m_offset, m_source, m_width, m_height, m_flips));
    EXPECT_EQ(m_texture, 1);
    EXPECT_EQ(m_width, 64);
    // The frame has no flip of its own; VIEWFLIP_Y is what the call before left.
    EXPECT_EQ(m_flips, VIEWFLIP_Y);

    // Action, sprite and frame, with one of them past the end or negative. Action 1 exists but has
    // no sprites.
    int const missing[][3] = {{0, 0, 3}, {0, 2, 0}, {1, 0, 0}, {2, 0, 0}, {-1, 0, 0}, {0, -1, 0}, {0, 0, -1}};
    for (auto const& [action, sprite, frame] : missing) {
        EXPECT_FALSE(
            Texture().GetTextureSpr(action, sprite, frame, m_texture, m_offset, m_source, m_width, m_height, m_flips));
    }
}

TEST_F(TextureTables, MakeQuadsOfFrames) {
    ASSERT_EQ(Texture().LoadTextureSpr(1, Write(kSprites)), 2);
    tagDrawImageVecTexInfo quad;
    ASSERT_TRUE(m_textures.GetSprPosMgr(1, 0, 0, CFPoint(100, 100), &quad));
    EXPECT_EQ(quad.m_nTexture, 2);
    // 100 + 5 and 100 - 6, then the 30 by 40 of position 1. The scale isn't worked into the
    // rectangle but handed on beside it.
    EXPECT_EQ(quad.m_rcDst, CFRect(105, 94, 135, 134));
    EXPECT_EQ(quad.m_ptScale, CFPoint(2, 3));
    // 50 percent of 255, rounded down.
    EXPECT_EQ(quad.GetAlpha(), 127);
    EXPECT_EQ(quad.m_nFlip, VIEWFLIP_X);
    ASSERT_TRUE(m_textures.GetSprPosMgr(1, 0, 1, 0, CFRect(0, 0, 8, 8), &quad));
    EXPECT_EQ(quad.m_rcDst, CFRect(0, 0, 8, 8));
    EXPECT_EQ(quad.m_nFlip, VIEWFLIP_Y);
    // Frame 1 names position 2, but there are only 0 and 1.
    EXPECT_FALSE(m_textures.GetSprPosMgr(1, 0, 1, CFPoint(), &quad));

    // All frames, but for the one without a position. More than 100 percent are opaque.
    CVDrawImageVecTexInfo quads;
    CPVDrawImageVecTexInfo timed;
    // Where a list is filled, the two numbers are texture and action, and action 1 is empty.
    EXPECT_FALSE(m_textures.GetSprPosMgr(1, 1, CFPoint(), &quads));
    EXPECT_TRUE(m_textures.GetSprPosMgr(1, 0, CFPoint(), &quads) && m_textures.GetSprPosMgr(1, 0, CFRect(), &timed));
    ASSERT_TRUE(quads.TotalVector() == 2 && timed.TotalVector() == 2);
    EXPECT_EQ(quads[1].GetAlpha(), 255);
    EXPECT_EQ(quads[1].m_nFlip, VIEWFLIP_X | VIEWFLIP_Y);
    // For a list the third number is a sprite, while for a single quad it was a frame. Sprite 1
    // adds its one frame to the two that are there.
    EXPECT_TRUE(m_textures.GetSprPosMgr(1, 0, 1, CFPoint(), &quads));
    EXPECT_EQ(quads.TotalVector(), 3);
}

TEST_F(TextureTables, OfTheManagerNameTexturesByNumber) {
    // Without a table of the manager's own, the number is simply that of a texture.
    EXPECT_TRUE(m_textures.Get2DTextureMgr(2, m_source, m_width, m_height));
    EXPECT_EQ(m_source, CFRect(0, 0, 100, 30));
    EXPECT_FALSE(m_textures.Get2DTextureMgr(3, m_source, m_width, m_height));

    // From here on the number picks an entry of this table. Its texture numbers are used as they
    // stand, with nothing added.
    ASSERT_EQ(m_textures.LoadTexturePos(Write(Count(2) + Position(2, -1, 0, 1, 1) + Position(3, 0, 0, 1, 1))), 2);
    EXPECT_TRUE(m_textures.Get2DTextureMgr(0, m_source, m_width, m_height));
    // The x of -1 is taken as unsigned here, unlike in a texture's own table, where -2 stayed
    // negative.
    EXPECT_EQ(m_source, CFRect(65'535, 0, 65'536, 1));
    EXPECT_EQ(m_width, 128);
    // Entry 1 names texture 3, which doesn't exist.
    EXPECT_FALSE(m_textures.Get2DTextureMgr(1, m_source, m_width, m_height));
}

TEST_F(TextureTables, ChangeNothingWhenTheyAreCutOrDamaged) {
    ASSERT_EQ(Texture().LoadTextureSpr(1, Write(kSprites)), 2);
    // kSprites ends with its positions, so the later cuts come after the actions are complete;
    // those mustn't be kept either.
    for (std::size_t size = 0; size < kSprites.size(); ++size) {
        Write(kSprites.substr(0, size));
        EXPECT_EQ(Texture().LoadTextureSpr(1, m_path.c_str()), -1) << size;
    }
    for (std::size_t size = 0; size < kPositions.size(); ++size) {
        Write(kPositions.substr(0, size));
        EXPECT_EQ(Texture().LoadTexturePos(1, m_path.c_str()), -1) << size;
        EXPECT_EQ(m_textures.LoadTexturePos(m_path.c_str()), -1) << size;
    }
    EXPECT_EQ(Texture().LoadTexturePos(1, nullptr), -1);
    EXPECT_EQ(Texture().TotalPos(), 2);
    EXPECT_EQ(Texture().TotalActMgr(), 2);

    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(20'000); i > 0; --i) {
        // A new texture each time, so that its total shows what this one load added: all the
        // actions it reports, or none after -1.
        C2DTexture texture;
        Write(DamagedText(kSprites, random));
        int const actions = texture.LoadTextureSpr(1, m_path.c_str());
        EXPECT_EQ(texture.TotalActMgr(), std::max(actions, 0));
    }
}

TEST_F(TextureTables, ComeWithTheirPack) {
    std::string const pack = m_folder.Path("a.img");
    std::string const pixel = FileBytes(std::uint16_t{1}, std::uint16_t{1}, 0);
    WriteFile(pack, FileBytes(std::uint8_t{14}, std::uint16_t{2}, std::uint8_t{4}) + pixel + pixel);
    m_textures.SetReleaseTextureMgr(true);
    // A damaged table loads no pack.
    EXPECT_EQ(m_textures.LoadTextureMgrPos(pack.c_str(), Write(kPositions.substr(0, 5)), true), -1);
    EXPECT_EQ(m_textures.Total2DTextureMgr(), 3);

    // The pack becomes textures 3 and 4, and the last number is returned. The table counts from
    // the pack's first texture, so its texture 1 is 3 + 1.
    EXPECT_EQ(m_textures.LoadTextureMgrPos(pack.c_str(), Write(kPositions), true), 4);
    EXPECT_EQ(m_textures.LoadTextureMgrSpr(pack.c_str(), Write(kSprites), true), 6);
    tagDrawImageVecTexInfo quad;
    EXPECT_TRUE(m_textures.GetPosMgr(3, 1, CFPoint(), &quad));
    EXPECT_EQ(quad.m_nTexture, 4);
    EXPECT_TRUE(m_textures.GetSprPosMgr(5, 0, 0, CFPoint(), &quad));
    EXPECT_EQ(quad.m_nTexture, 6);

    EXPECT_TRUE(m_textures.SaveTextureFile());
    // SaveTextureFile has written a.tfi beside the pack. Loading by it returns how many textures
    // there are, 9, and not the last number, 8.
    EXPECT_EQ(m_textures.LoadTextureFilePos(m_folder.Path("a.tfi").c_str(), Write(kPositions)), 9);
    EXPECT_TRUE(m_textures.GetPosMgr(7, 1, CFPoint(), &quad));
    EXPECT_EQ(quad.m_nTexture, 8);
    // m_path still holds a whole table, so it is the pack that makes this fail.
    EXPECT_EQ(m_textures.LoadTextureMgrPos(m_folder.Path("none.img").c_str(), m_path.c_str(), true), -1);
}

}  // namespace
