/*
 * Follows textures from file to screen and back: packs, single pictures, fonts and index files are
 * built as byte strings, loaded into a C2DTextureMgr, drawn, released, loaded again, deleted, and
 * cut or damaged. Pack, Single and Font make the bytes, Load writes and loads them, and Drawn
 * shows one source pixel on the stage and returns its colour. Drawing is not a neutral look: it
 * loads what was released and sets the key of the texture's file, whereas At loads only if asked
 * to touch. The tests on releasing call SetReleaseTextureMgr(true) before they load anything.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <functional>

#include "Engine/Texture.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Quads/ImageInfo.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Draw/Textures/ToConvert.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

using namespace std::string_literals;

namespace {

using engine::Color;
using engine::Texture;

// The code in a pack for format 0x421, whose four bytes are red, green, blue and alpha, as Pixel
// writes them.
constexpr int kAbgr = 14;
constexpr Color kRed{255, 0, 0};
constexpr Color kGreen{0, 255, 0};
constexpr Color kBlue{0, 0, 255};

std::string Pixel(Color color) { return FileBytes(color.r, color.g, color.b, std::uint8_t{255}); }

// Narrows an int to the width that a field has in the file, as FileBytes goes by the type it is
// given.
template <class Number>
std::string Bytes(int number) {
    return FileBytes(static_cast<Number>(number));
}

// Width and height take 16 bits each. The pixel may be of any length, also empty, and a width of 0
// leaves just the header.
std::string Image(int width, int height, std::string const& pixel) {
    std::string image = Bytes<std::uint16_t>(width) + Bytes<std::uint16_t>(height);
    for (int i = 0; i < width * height; ++i) image += pixel;
    return image;
}

// The code and the bytes per pixel stand once, before the first image, and hold for the whole
// pack.
std::string Pack(int code, int bytesPerPixel, std::vector<std::string> const& images) {
    std::string pack = Bytes<std::uint8_t>(code) + Bytes<std::uint16_t>(static_cast<int>(images.size())) +
                       Bytes<std::uint8_t>(bytesPerPixel);
    for (auto const& image : images) pack += image;
    return pack;
}

/// A pack of images that are one pixel high, and 1, 2, 3 ... wide.
std::string Pack(std::vector<Color> const& colors) {
    std::vector<std::string> images;
    // The width is one more than the number of images so far, so a picture can be told by its
    // width as well as by its colour.
    for (Color const color : colors) images.push_back(Image(static_cast<int>(images.size()) + 1, 1, Pixel(color)));
    return Pack(kAbgr, 4, images);
}

// A header of six ints, 24 bytes, and then the bare pixels.
std::string Single(int format, int width, int height, std::string const& pixels) {
    return FileBytes(0, format, 0, width, height, 0) + pixels;
}

// The glyph size, two sheets, a byte with the number of further pages, and those pages. Widths
// 256, 16, 512, 512 put a 2 before the third image; with just two widths the byte is a 0 at the
// end. Images are 8 high with one byte per pixel.
std::string Font(int glyph, std::vector<int> const& widths) {
    std::string font = Bytes<std::uint8_t>(glyph);
    for (std::size_t i = 0; i < widths.size(); ++i) {
        if (i == 2) font += Bytes<std::uint8_t>(static_cast<int>(widths.size()) - 2);
        font += Image(widths[i], 8, "\x80");
    }
    return widths.size() > 2 ? font : font + '\0';
}

// Members are destroyed from the last to the first, so m_textures goes while the stage is still
// there. m_fit puts gtResizeInfo back, whose clock some tests move.
class Textures : public testing::Test {
protected:
    std::string Write(std::string const& name, std::string const& bytes) {
        WriteFile(m_folder.Path(name), bytes);
        return m_folder.Path(name);
    }
    /// Returns what loading does.
    int Load(std::string const& name, std::string const& bytes, bool lazy = false) {
        return m_textures.LoadTextureMgr(Write(name, bytes).c_str(), lazy);
    }
    // Without touch a released texture stays released, so a test can look at it without changing
    // what it checks. The number must exist: a missing one is reported, but the pointer is used
    // all the same.
    C2DTexture& At(int index, bool touch = false) {
        C2DTexture* texture = nullptr;
        EXPECT_TRUE(m_textures.Get2DTextureMgr(index, &texture, touch)) << index;
        return *texture;
    }
    /// The colour that a pixel has on a black screen.
    Color Drawn(int index, int x = 0, int y = 0) {
        // C2DDraw finds textures through this global, so it has to point to this manager while the
        // node is drawn; it is put back on return.
        ScopedValue const current(C2DDraw::m_pc2DTextureMgr, &m_textures);
        tagDrawImageVecTexInfo quad;
        float width = 0;
        float height = 0;
        EXPECT_TRUE(m_textures.Get2DTextureMgr(index, width, height));
        // One source pixel is stretched over the whole 40 by 40 screen, so the middle of the
        // screen has its colour.
        quad.SetDrawImageVecTexInfo(index, {0, 0, 40, 40}, CFRect(CFPoint(x, y), 1, 1), width, height, 0);
        m_stage.Show(engine::make<CDrawNode>([&] {
            C2DDraw::DrawImage(&quad);
            // Drawing may be what loads the texture, so it is asked for only afterwards. Smoothing
            // would mix in the neighbouring pixels.
            if (Texture* const texture = At(index).GetTexture()) texture->setSmooth(false);
        }));
        Color const color = m_stage.Pixel({20, 20});
        // The node's lambda refers to locals of this method, so it has to be off the stage before
        // they go.
        m_stage.Show(engine::make<engine::Node>());
        return color;
    }
    double KeyOf(int file) const {
        // A value that no test expects, so a failed lookup can't pass for a key.
        double key = 1e9;
        EXPECT_TRUE(m_textures.GetTextureFiles().GetTextureFile(file, key));
        return key;
    }

    Stage m_stage{40, 40};
    TempFolder m_folder;
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    C2DTextureMgr m_textures;
};

TEST_F(Textures, ShowEveryFormatInItsFullRange) {
    Color const yellow{255, 255, 0};
    // Each pixel is yellow in its format, with full alpha where it has one. Code 3, for example,
    // has 0xFFE0: five bits of red and six of green all set, five of blue clear.
    struct {
        int code;
        int bytes;
        unsigned pixel;
        int format;
    } const packs[] = {
        {3, 2, 0xFFE0, 0x212},     {4, 2, 0x07FF, 0x222},     {5, 2, 0xFF0F, 0x881},      {6, 2, 0xF0FF, 0x821},
        {7, 2, 0xFFC1, 0x1081},    {8, 2, 0x83FF, 0x1021},    {9, 3, 0xFFFF00, 0x412},    {10, 3, 0x00FFFF, 0x422},
        {11, 3, 0xFFF03F, 0x2081}, {12, 3, 0xFC0FFF, 0x2021}, {13, 4, 0xFFFF00FF, 0x481}, {14, 4, 0xFF00FFFF, 0x421},
    };
    for (auto const& [code, bytes, pixel, format] : packs) {
        // FileBytes gives four bytes, the lowest first, so the first two or three are the whole
        // pixel of the smaller formats.
        std::string const pack = Pack(code, bytes, {Image(3, 2, FileBytes(pixel).substr(0, bytes))});
        int const index = Load("a.img", pack);
        EXPECT_EQ(At(index).GetTextureInfo().m_nFormat, format);
        // (2, 1) is the last pixel of 3 by 2, so it is right only if the row length is, too.
        EXPECT_EQ(Drawn(index, 2, 1), yellow) << "code " << code;
        EXPECT_EQ(Drawn(Load("a.lzm", PackedFile(pack)), 2, 1), yellow) << "packed, code " << code;
    }
    // The literals need their s: some begin with a zero byte, which would end a plain string.
    for (auto const& [format, pixel] : {std::pair{21, "\x00\xFF\xFF\xFF"s},
                                        {22, "\x00\xFF\xFF\xFF"s},
                                        {23, "\xE0\xFF"s},
                                        {25, "\xE0\xFF"s},
                                        {26, "\xF0\xFF"s}}) {
        std::string const path = Write("a.tex", Single(format, 1, 1, pixel));
        EXPECT_EQ(Drawn(m_textures.LoadTextureMgr_Tex(path.c_str(), -1, false)), yellow) << "format " << format;
    }
    // The byte is the alpha of a white pixel: 0x40 over black gives 64. As grey that is also
    // blended by it, it would give about 16.
    EXPECT_TRUE(IsNear(Drawn(Load("a.eid", Pack(38, 1, {Image(1, 1, "\x40")}))), {64, 64, 64})) << "white, not grey";
}

TEST_F(Textures, PadTheirSurfacesAndOutlastTheDevice) {
    // Has to be set before loading, as IsMulti is checked on what is loaded.
    m_textures.m_bMulti = true;
    std::string image = Image(3, 2, Pixel(kRed));
    // Blue in the last pixel alone shows whether rows and columns end up in their places.
    image.replace(image.size() - 4, 4, Pixel(kBlue));
    ASSERT_EQ(Load("a.img", Pack(kAbgr, 4, {image, Image(4, 4, Pixel(kGreen))})), 1);
    EXPECT_TRUE(At(0).IsMulti());
    EXPECT_FALSE(At(1).IsMulti());
    tagImageInfo info;
    ASSERT_TRUE(m_textures.Get2DTextureMgr(0, &info));
    EXPECT_EQ(info.GetSrcArea(), CFRect(0, 0, 3, 2));
    // A width of 3 is padded to 4; the height of 2 and the 4 by 4 image need no padding.
    EXPECT_EQ(info.m_ptTexSize, CFPoint(4, 2));
    // With the file gone, what is drawn after unloadAll can only come from memory.
    std::filesystem::remove(m_folder.Path("a.img"));
    for (int times = 0; times < 2; ++times) {
        EXPECT_EQ(Drawn(0, 2, 1), kBlue);
        EXPECT_EQ(Drawn(0, 2, 0), kRed);
        // Column 3 is padding, and it has to be transparent.
        EXPECT_EQ(Drawn(0, 3, 1), engine::kBlack);
        Texture::unloadAll();
    }
}

TEST_F(Textures, LeaveOutWhatNoSurfaceCanHold) {
    struct {
        int code;
        int bytesPerPixel;
        // The first two cases have a width that fails, too large or 0. The other three have a code
        // or a number of bytes that fails for the whole pack.
        int width;
    } const images[] = {{38, 1, 8193}, {38, 1, 0}, {99, 4, 1}, {kAbgr, 3, 1}, {38, 0, 1}};
    for (auto const& [code, bytesPerPixel, width] : images) {
        std::string const pixel(bytesPerPixel, '\xFF');
        int const index = Load("a.img", Pack(code, bytesPerPixel, {Image(width, 1, pixel), Image(1, 1, pixel)}));
        // An image that is left out still gets a number, so those after it keep theirs.
        EXPECT_EQ(index, m_textures.Total2DTextureMgr() - 1);
        EXPECT_EQ(At(index - 1).GetWidth(), width);
        EXPECT_FALSE(At(index - 1).IsTexture()) << code << ", " << bytesPerPixel << ", " << width;
        // A bad width costs only its own image, and the second, one pixel wide, is still found
        // behind it. With a bad code or size of pixel both stay empty.
        EXPECT_EQ(At(index).IsTexture(), width != 1);
    }
    unsigned char const pixel[4] = {};
    C2DTexture texture;
    texture.SetTextureInfo(0x421, 1, 1, false);
    EXPECT_FALSE(texture.LoadTexture(nullptr, false, kAbgr, 4));
    // Code 14 takes four bytes per pixel, so the claim of two is refused.
    EXPECT_FALSE(texture.LoadTexture(pixel, false, kAbgr, 2));
    EXPECT_TRUE(texture.LoadTexture(pixel, false, kAbgr, 4));
}

// What was released comes back from its file when it is drawn.
TEST_F(Textures, ThatAreUnusedGiveUpTheirMemory) {
    // Has to come before the loads below, which count on their files being released later.
    m_textures.SetReleaseTextureMgr(true);
    std::string const pack = Pack({kRed, kGreen});
    std::string const picture = Single(21, 1, 1, "\x00\x00\xFF\xFF"s);
    // Names one texture though the pack has two, so its only one is the red one. Loading an index
    // returns the number of textures, hence the - 1 in its entry below.
    std::string const index = "img" + FileBytes(std::int16_t{1}, std::int16_t{0x421}, std::int16_t{9}, std::int16_t{9});
    struct {
        char const* name;
        std::function<int()> load;  ///< Returns the number of a red texture.
        bool isLazy = false;
    } const files[] = {
        {"plain", [&] { return Load("a.img", pack) - 1; }},
        {"packed", [&] { return Load("a.lzm", PackedFile(pack)) - 1; }},
        {"lazy", [&] { return Load("b.img", pack, true) - 1; }, true},
        {"index", [&] { return Write("c.img", pack), Load("c.tfi", index) - 1; }, true},
        {"picture", [&] { return m_textures.LoadTextureMgr_Tex(Write("a.tex", picture).c_str(), -1, false); }},
        {"lazy picture", [&] { return m_textures.LoadTextureMgr_Tex(Write("a.tex", picture).c_str(), -1, true); },
         true},
    };
    for (auto const& [name, load, isLazy] : files) {
        SCOPED_TRACE(name);
        std::size_t const before = Texture::bytesHeld();
        gtResizeInfo.SetProcess(100);
        int const red = load();
        // The line of a texture's location is the number of its file, by which keys and releases
        // go.
        int const file = At(red).GetTextureLC().line;
        EXPECT_EQ(Texture::bytesHeld() > before, !isLazy);
        // A file's key is -1 while nothing of it is loaded and 0 when it is loaded but not yet
        // drawn; drawing sets it to the current time.
        EXPECT_EQ(KeyOf(file), isLazy ? -1 : 0);
        EXPECT_EQ(Drawn(red), kRed);
        EXPECT_EQ(KeyOf(file), 100);

        // Drawn at 100, with a limit of 10: after 9.75 the texture stays, and at exactly 10 it
        // goes.
        gtResizeInfo.SetProcess(109.75);
        m_textures.ProcessTextureFile(10);
        EXPECT_GT(Texture::bytesHeld(), before);
        // Looking without a touch mustn't count as use. If it set the key to 109.75, the texture
        // would outlast the check at 110.
        At(red);
        gtResizeInfo.SetProcess(110);
        m_textures.ProcessTextureFile(10);
        EXPECT_EQ(Texture::bytesHeld(), before);
        EXPECT_EQ(KeyOf(file), -1);
        At(red);
        EXPECT_EQ(Texture::bytesHeld(), before) << "only drawing loads";
        EXPECT_EQ(Drawn(red), kRed);
        // Gives back what the last drawing loaded before the next kind of file has its turn.
        m_textures.ReleaseTextureMgr_TextureFile(file);
    }
}

TEST_F(Textures, WithoutAFileAndOfFontsStay) {
    m_textures.SetReleaseTextureMgr(true);
    unsigned char const pixel[4] = {};
    C2DTexture* own = nullptr;
    ASSERT_EQ(m_textures.AddTextureMgr(&own), 0);
    own->SetTextureInfo(0x421, 1, 1, false);
    ASSERT_TRUE(own->LoadTexture(pixel, false, kAbgr, 4));
    // The font's five numbers aren't looked at here, so one variable takes them all.
    int number = 0;
    ASSERT_EQ(
        m_textures.LoadTextureMgr_Font(Write("f.img", Font(8, {8, 8})).c_str(), number, number, number, number, number),
        2);
    // Far beyond the limit of 10, so only a rule other than age can keep these two.
    gtResizeInfo.SetProcess(1000);
    m_textures.ProcessTextureFile(10);
    At(0, true);
    EXPECT_TRUE(At(0).IsTexture() && At(1).IsTexture());
    // File 0 is the font's. Its key marks it as one that isn't released by age, and a release of
    // the file leaves the key as it is.
    EXPECT_EQ(KeyOf(0), -1024);
    // Released by number the pixels do go, and a touch doesn't bring them back: texture 0 has no
    // file, and a font isn't loaded again.
    m_textures.Release2DTextureMgr(0);
    m_textures.Release2DTextureMgr(1);
    m_textures.ReleaseTextureMgr_TextureFile(0);
    EXPECT_FALSE(At(0, true).IsTexture());
    EXPECT_FALSE(At(1, true).IsTexture()) << "a font isn't a pack";
    EXPECT_EQ(KeyOf(0), -1024);
}

TEST_F(Textures, AreLoadedAgainOnceForEachRelease) {
    m_textures.SetReleaseTextureMgr(true);
    std::string const pack = Pack({kRed, kGreen});
    ASSERT_EQ(Load("a.img", pack), 1);
    ASSERT_EQ(Load("b.img", Pack({kBlue})), 2);
    m_textures.ReleaseTextureMgr_TextureFile(0);
    // One byte short, so the first touch after the release fails to load.
    Write("a.img", pack.substr(0, pack.size() - 1));
    EXPECT_FALSE(At(0, true).IsTexture());
    Write("a.img", Pack({kGreen, kRed, kRed}));
    // The file is whole again, but the one attempt since the release is used up. Trying for each
    // quad would read a bad file over and over.
    EXPECT_FALSE(At(0, true).IsTexture() || At(1, true).IsTexture()) << "not for every quad";
    // Another release allows another attempt, which takes the pictures as the file has them now.
    m_textures.ReleaseTextureMgr_TextureFile(0);
    EXPECT_EQ(Drawn(0), kGreen);
    EXPECT_EQ(Drawn(1), kRed);
    EXPECT_EQ(Drawn(2), kBlue) << "the pack has grown, but this is the next one's";
}

TEST_F(Textures, MoveDownWhenOneIsDeleted) {
    m_textures.SetReleaseTextureMgr(true);
    ASSERT_EQ(Load("a.img", Pack({kBlue})), 0);
    ASSERT_EQ(Load("b.img", Pack({kRed, kBlue, kGreen})), 3);
    // Positions that name textures 3 and 2. Deleting 2 turns them into 2 and -1, and deleting 0
    // then turns the 2 into 1 and moves their owner from 1 to 0.
    At(1).AddPos(3, 0, 0, 1, 1);
    At(1).AddPos(2, 0, 0, 1, 1);
    ASSERT_TRUE(m_textures.Del2DTextureMgr(2));
    ASSERT_TRUE(m_textures.Del2DTextureMgr(0));
    // Two textures are left, so 2 is past the end.
    EXPECT_FALSE(m_textures.Del2DTextureMgr(2));

    int first = -1;
    int count = -1;
    ASSERT_TRUE(m_textures.GetTextureArray(0, first, count));
    // The file of a.img went with its only texture, so that of b.img has moved up to 0 and there
    // is no file 1.
    EXPECT_EQ(std::pair(first, count), std::pair(0, 2));
    EXPECT_FALSE(m_textures.GetTextureArray(1, first));
    CFRect piece;
    int texture = -1;
    ASSERT_TRUE(At(0).GetPos(0, texture, piece));
    EXPECT_EQ(texture, 1);
    ASSERT_TRUE(At(0).GetPos(1, texture, piece));
    EXPECT_EQ(texture, -1) << "its texture is gone";

    // Green is now the pack's second texture but still its third picture. Loading has to go by the
    // picture, or it would get the deleted blue.
    m_textures.ReleaseTextureMgr_TextureFile(0);
    EXPECT_EQ(Drawn(0), kRed);
    EXPECT_EQ(Drawn(1), kGreen) << "each keeps its own picture";
}

TEST_F(Textures, HaveNumbersThatEnd) {
    C2DTexture* texture = nullptr;
    EXPECT_FALSE(m_textures.AddOver2DTextureMgr(-1, &texture));
    // The highest number is 32,767; a refused call leaves nothing behind.
    EXPECT_FALSE(m_textures.AddOver2DTextureMgr(32768, &texture));
    EXPECT_EQ(m_textures.Total2DTextureMgr(), 0);
    // Fills the manager up to number 32,766, which leaves room for just one more.
    EXPECT_TRUE(m_textures.AddOver2DTextureMgr(32766, nullptr));
    // Two textures don't fit, and neither is added, nor is the file, as the total of 1 below
    // shows.
    EXPECT_EQ(Load("a.img", Pack({kRed, kRed})), -1);
    EXPECT_EQ(Load("a.img", Pack({kRed})), 32767);
    EXPECT_EQ(m_textures.AddTextureMgr(nullptr), -1);
    EXPECT_EQ(m_textures.Add2DTextureMgr(&texture), -1);
    EXPECT_EQ(m_textures.GetTextureFiles().TotalVector(), 1);
}

TEST_F(Textures, AreDescribedByTheIndexOfTheirPack) {
    std::string const pack = Pack({kRed, kGreen});
    ASSERT_EQ(Load("a.img", pack), 1);
    // The name ends like a pack's, but the file was loaded as a single picture, so it must get no
    // index.
    ASSERT_EQ(m_textures.LoadTextureMgr_Tex(Write("b.img", Single(21, 1, 1, Pixel(kRed))).c_str(), -1, false), 2);
    int number = 0;
    ASSERT_EQ(
        m_textures.LoadTextureMgr_Font(Write("c.img", Font(8, {8, 8})).c_str(), number, number, number, number, number),
        4);
    m_textures.AddTextureMgr(nullptr);
    ASSERT_TRUE(m_textures.SaveTextureFile());
    std::string const index = ReadFile(m_folder.Path("a.tfi"));
    // The ending of the pack's name, the number of textures, then format, width and height of
    // each, all in 16 bits.
    EXPECT_EQ(index, "img" + FileBytes(std::int16_t{2}, std::int16_t{0x421}, std::int16_t{1}, std::int16_t{1},
                                       std::int16_t{0x421}, std::int16_t{2}, std::int16_t{1}));
    EXPECT_FALSE(std::filesystem::exists(m_folder.Path("b.tfi")) || std::filesystem::exists(m_folder.Path("c.tfi")));
    {
        // A new size makes the index differ from the one on disk, so an unchanged file afterwards
        // proves that the failed save didn't replace it.
        At(1).SetTextureInfo(0x421, 7, 7, false);
        FullDisk const disk;
        EXPECT_FALSE(m_textures.SaveTextureFile());
    }
    EXPECT_EQ(ReadFile(m_folder.Path("a.tfi")), index);

    for (bool const release : {false, true}) {
        C2DTextureMgr textures;
        textures.SetReleaseTextureMgr(release);
        EXPECT_EQ(textures.LoadTextureFile(m_folder.Path("a.tfi").c_str()), 2);
        C2DTexture* texture = nullptr;
        ASSERT_TRUE(textures.Get2DTextureMgr(1, &texture, false));
        EXPECT_EQ(texture->GetWidth(), 2);
        // A manager that releases takes only the sizes from the index and reads the pixels on the
        // first touch; the other one reads them at once.
        EXPECT_EQ(texture->IsTexture(), !release);
        ASSERT_TRUE(textures.Get2DTextureMgr(1, &texture, true));
        EXPECT_TRUE(texture->IsTexture());
    }
    // The first three bytes are added to the name of the pack, and such an ending, which would
    // lead to another folder, is refused.
    Write("a.tfi", "/.." + index.substr(3));
    EXPECT_EQ(m_textures.LoadTextureFile(m_folder.Path("a.tfi").c_str()), -1);
}

TEST_F(Textures, OfAFontComeWithItsNumbers) {
    struct Numbers {
        int size, currentSize, sheetColumns, pageColumns, pageGlyphs;
        bool operator==(Numbers const&) const = default;
    };
    // No two are equal and none is 0, so a number that a failed load has changed shows.
    Numbers const before{1, 2, 3, 4, 5};
    struct {
        int glyph;
        std::vector<int> widths;
        // For 16 and widths 256, 16, 512, 512 the sheet has 256 / 16 = 16 columns, a page has 512
        // / 16 = 32, and 32 * 32 = 1024 glyphs. Without pages both page numbers are 0. A glyph
        // size of 0, or a sheet or page narrower than a glyph, as 15 is for 16, fails.
        Numbers numbers;
    } const fonts[] = {
        {16, {256, 16, 512, 512}, {16, 16, 16, 32, 1024}},
        {8, {64, 8}, {8, 8, 8, 0, 0}},
        {0, {64, 8, 64}, before},
        {16, {15, 64, 64}, before},
        {16, {64, 64, 15}, before},
    };
    for (auto const& [glyph, widths, numbers] : fonts) {
        for (bool const isPacked : {false, true}) {
            std::string const font = Font(glyph, widths);
            std::string const path = isPacked ? Write("f.lzm", PackedFile(font)) : Write("f.eid", font);
            Numbers read = before;
            int const count = m_textures.Total2DTextureMgr();
            int const last = m_textures.LoadTextureMgr_Font(path.c_str(), read.size, read.currentSize,
                                                            read.sheetColumns, read.pageColumns, read.pageGlyphs);
            EXPECT_TRUE(read == numbers) << glyph;
            // The last of the new textures, one for each image, or -1 with the total as it was.
            EXPECT_EQ(last, numbers == before ? -1 : count + static_cast<int>(widths.size()) - 1);
            EXPECT_EQ(m_textures.Total2DTextureMgr() == count, last < 0);
        }
    }
}

// A cut file changes nothing, a damaged one gives that or sound textures.
TEST_F(Textures, OfDamagedFilesChangeNothing) {
    std::string const pack = Pack(3, 2, {Image(3, 2, "ab"), Image(1, 1, "cd")});
    std::string const font = Font(2, {4, 2, 6});
    auto const loadFont = [this](char const* path) {
        int number = 7;
        int const last = m_textures.LoadTextureMgr_Font(path, number, number, number, number, number);
        // A font gives out its numbers only if it loads, so the 7 has to survive a failure.
        EXPECT_EQ(number == 7, last < 0);
        return last;
    };
    auto const load = [this](char const* path) { return m_textures.LoadTextureMgr(path, false); };
    struct {
        char const* name;
        std::string bytes;
        std::function<int(char const*)> load;
    } const files[] = {
        {"a.img", pack, load},
        {"a.lzm", PackedFile(pack), load},
        {"a.tfi", "img" + FileBytes(std::int16_t{1}, std::int16_t{0x212}, std::int16_t{3}, std::int16_t{2}), load},
        {"a.tex", Single(23, 2, 2, "abcdefgh"),
         [this](char const* path) { return m_textures.LoadTextureMgr_Tex(path, -1, false); }},
        {"f.img", font, loadFont},
        {"f.lzm", PackedFile(font), loadFont},
        {"r.img", pack, [this](char const* path) { return m_textures.LoadTextureMgr_TextureFile(path, 5, false); }},
    };
    // Textures and files together: a failed load may leave neither behind.
    auto const sizes = [this] {
        return std::pair(m_textures.Total2DTextureMgr(), m_textures.GetTextureFiles().TotalVector());
    };
    std::mt19937 random(SoakSeed());
    for (auto const& [name, bytes, load] : files) {
        SCOPED_TRACE(name);
        // The index a.tfi has no pixels and reads this pack, which the rounds before it have
        // overwritten.
        Write("a.img", pack);
        // Tries each length short of the whole, also the empty file.
        for (std::size_t length = 0; length < bytes.size(); ++length) {
            auto const before = sizes();
            ASSERT_EQ(load(Write(name, bytes.substr(0, length)).c_str()), -1) << length;
            ASSERT_EQ(sizes(), before);
        }
        EXPECT_EQ(load(m_folder.Path("missing.img").c_str()), -1);
        EXPECT_EQ(load(nullptr), -1);
        ASSERT_GE(load(Write(name, bytes).c_str()), 0);

        // Of what is there already, a cut file leaves the pixels.
        int const file = m_textures.GetTextureFiles().TotalVector() - 1;
        // The last texture belongs to the file just loaded; its address shows later whether the
        // pixels were replaced.
        Texture const* const pixels = At(m_textures.Total2DTextureMgr() - 1).GetTexture();
        // For the index it is the pack that gets spoilt, as the pixels come from there.
        Write(name == "a.tfi"s ? "a.img" : name, bytes.substr(0, bytes.size() - 1));
        EXPECT_EQ(m_textures.LoadTextureMgr_TextureFile(file, false), -1);
        EXPECT_EQ(At(m_textures.Total2DTextureMgr() - 1).GetTexture(), pixels);

        Write("a.img", pack);
        for (int i = 0; i < SoakCount(5000); ++i) {
            auto const before = sizes();
            // A damaged file may still load, and then only the result is checked. If it doesn't,
            // both totals have to be as before.
            int const result = load(Write(name, DamagedText(bytes, random)).c_str());
            ASSERT_TRUE(result >= 0 || sizes() == before);
            // Textures pile up over the rounds. At the limit of 32,768 loads would fail for lack
            // of numbers, and the damage would no longer be tested.
            if (sizes().first > 20000) m_textures.Del2DTextureMgr();
        }
        m_textures.Del2DTextureMgr();
    }
}

}  // namespace
