/*
 * Checks images held in memory: creating, converting and flipping them, finding where two of them
 * visibly overlap, and looking them up by index or key. Small images come from Sparse or from byte
 * arrays and are read back through ColorAt, where a refused read shows as an empty list rather
 * than as black. The ImageFiles tests run one body over two kinds of file, m_kinds, whose lambdas
 * work on the fixture's own m_image or m_resource, so what a test saves or compares is whatever
 * the last successful load left there.
 */
#include "Library/Draw/Textures/PImage.h"

#include <gtest/gtest.h>

#include <random>
#include <vector>

#include "Library/Draw/Textures/IResouceMgr.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr int kARGB = 0x411;

std::vector<int> ColorAt(CPImage const& image, int x, int y) {
    unsigned char red = 0, green = 0, blue = 0, alpha = 0;
    if (!image.GetPImageColor(x, y, red, green, blue, alpha)) return {};
    return {red, green, blue, alpha};
}

/// An image that is transparent but for some pixels.
CPImage Sparse(int width, int height, std::initializer_list<std::pair<int, int>> opaque) {
    CPImage image;
    image.CreatePImage(kARGB, width, height);
    // SetPImageColor gives the pixel an alpha of 255; the others stay transparent because
    // CreatePImage clears them to 0.
    for (auto const& [x, y] : opaque) image.SetPImageColor(x, y, 1, 2, 3);
    return image;
}

TEST(PImage, IsCreatedEmptyAndSetPixelByPixel) {
    CPImage image;
    EXPECT_FALSE(image.IsPImage());
    ASSERT_TRUE(image.CreatePImage(kARGB, 3, 2));
    EXPECT_EQ(image.m_nPitch, 12);
    EXPECT_EQ(image.m_nPixelBytes, 4);
    EXPECT_EQ(image.GetSize(), 24);
    EXPECT_EQ(image.GetArea(), CFRect(0, 0, 3, 2));
    EXPECT_EQ(ColorAt(image, 2, 1), (std::vector{0, 0, 0, 0}));

    EXPECT_EQ(image.SetPImageColor(2, 1, 255, 0, 7), 4);
    EXPECT_EQ(ColorAt(image, 2, 1), (std::vector{255, 0, 7, 255}));
    // Byte 23 is 1 * 12 + 2 * 4 + 3, the alpha of pixel (2, 1). A pixel runs blue, green, red,
    // alpha, so byte 1 in the next call is its green.
    EXPECT_TRUE(image.SetPImage(23, 9));
    EXPECT_TRUE(image.SetPImage(2, 1, 1, 8));
    EXPECT_EQ(ColorAt(image, 2, 1), (std::vector{255, 8, 7, 9}));

    // 24 is one past the last byte. Byte 4 of pixel (0, 0) would still lie inside the image, but a
    // pixel has only bytes 0 to 3.
    EXPECT_FALSE(image.SetPImage(24, 1) || image.SetPImage(-1, 1) || image.SetPImage(0, 0, 4, 1));
    for (auto const& [x, y] : {std::pair{3, 0}, {0, 2}, {-1, 0}, {0, -1}}) {
        EXPECT_TRUE(ColorAt(image, x, y).empty());
        EXPECT_EQ(image.SetPImageColor(x, y, 1, 1, 1), 0);
    }
    image.DeletePImage();
    // The size outlives the pixels, so a range check alone doesn't tell whether there is anything
    // to read.
    EXPECT_EQ(image.m_nWidth, 3);
    EXPECT_TRUE(ColorAt(image, 0, 0).empty());
    EXPECT_FALSE(image.SetPImage(0, 1) || image.ConvertFormat(0x212) || image.ConvertTopBottomPImage());
    // 40,000 * 40,000 * 4 is 6.4 billion bytes, more than a 32-bit int can count; creation has to
    // fail instead of going on with a wrapped size.
    EXPECT_FALSE(image.CreatePImage(kARGB, 0, 2) || image.CreatePImage(kARGB, 40'000, 40'000) || image.IsPImage());
}

TEST(PImage, TakesItsAlphaFromTheBrightestColorOrFromTheSource) {
    // The alpha of 7 differs from the brightest colour, 200, so a result shows which of the two
    // was taken.
    unsigned char const argb[] = {50, 100, 200, 7};
    unsigned char const rgb[] = {50, 100, 200};
    CPImage const same = [&] {
        CPImage i;
        i.CreatePImage(kARGB, argb, 1, 1);
        return i;
    }();
    CPImage const opaque = [&] {
        CPImage i;
        i.CreatePImage(0x412, rgb, 1, 1);
        return i;
    }();
    CPImage image;
    auto const alpha = [&](bool created) { return created ? ColorAt(image, 0, 0).at(3) : -1; };
    EXPECT_EQ(alpha(image.CreatePImage(&same)), 7);
    // Raw bytes that change format lose their own alpha: 7 gives way to 200, the largest of 50,
    // 100 and 200.
    EXPECT_EQ(alpha(image.CreatePImage(0x421, kARGB, argb, 1, 1)), 200);
    // Raw pixels of three bytes become opaque, unless CreatePImageAlpha asks for the brightest
    // colour.
    EXPECT_EQ(alpha(image.CreatePImage(0x421, 0x412, rgb, 1, 1)), 255);
    EXPECT_EQ(alpha(image.CreatePImageAlpha(0x421, 0x412, rgb, 1, 1)), 200);
    // A source image hands on its alpha if its format has one. 0x412 has none, so the next call
    // falls back to 200.
    EXPECT_EQ(alpha(image.CreatePImage(0x421, &same)), 7);
    EXPECT_EQ(alpha(image.CreatePImage(0x421, &opaque)), 200);
    // Source and target are one object, so the old pixels must last until the new ones are made.
    EXPECT_EQ(alpha(image.CreatePImage(0x404, &image)), 200);  // From itself.
    EXPECT_FALSE(image.CreatePImage(nullptr) || image.CreatePImage(kARGB, nullptr, 1, 1));
    EXPECT_TRUE(image.IsPImage());
}

TEST(PImage, TurnsUpsideDownAndConverts) {
    CPImage image = Sparse(2, 3, {{1, 0}});
    EXPECT_TRUE(image.ConvertTopBottomPImage());
    EXPECT_EQ(ColorAt(image, 1, 2), (std::vector{1, 2, 3, 255}));
    EXPECT_EQ(ColorAt(image, 1, 0), (std::vector{0, 0, 0, 0}));

    // Narrows the area to the one visible pixel, so that the check of GetArea below passes only if
    // the conversion sets it back to the whole image.
    image.OptimizeArea();
    EXPECT_TRUE(image.ConvertFormat(0x404));
    EXPECT_EQ(image.GetSize(), 6);
    EXPECT_EQ(image.GetArea(), CFRect(0, 0, 2, 3));
    // The one byte that is left per pixel is the alpha, 255, and not 3, the brightest of 1, 2 and
    // 3. Reading repeats it in all four values.
    EXPECT_EQ(ColorAt(image, 1, 2), (std::vector{255, 255, 255, 255}));
}

TEST(PImage, CountsOnlyWhatIsNotTransparent) {
    CPImage image = Sparse(4, 4, {{1, 1}, {2, 3}});
    // Right and bottom are exclusive: pixels 1 to 2 across and 1 to 3 down give 1, 1, 3, 4.
    EXPECT_EQ(image.OptimizeArea(), CFRect(1, 1, 3, 4));
    EXPECT_EQ(image.GetArea(), CFRect(1, 1, 3, 4));
    CPImage empty = Sparse(4, 4, {});
    // With nothing visible the rectangle is inside out, its left of 4 beyond its right of 0, and
    // so it overlaps nothing.
    EXPECT_EQ(empty.OptimizeArea(), CFRect(4, 4, 0, 0));
    EXPECT_FALSE(empty.IsClashOwn({}, {}));
}

TEST(PImage, ClashesWhereBothShowSomething) {
    CPImage image = Sparse(4, 4, {{0, 0}, {3, 3}});
    image.OptimizeArea();
    CPImage const dot = Sparse(4, 4, {{2, 0}});
    EXPECT_TRUE(image.IsClashOwn({5, 5}, {5, 5}));
    // Moved by 3 each way, the two share one pixel: (3, 3) of the first and (0, 0) of the second,
    // both visible.
    EXPECT_TRUE(image.IsClashOwn({5, 5}, {8, 8}));
    EXPECT_FALSE(image.IsClashOwn({5, 5}, {7, 3}));  // The corners that overlap are transparent.
    EXPECT_FALSE(image.IsClashOwn({5, 5}, {9, 5}));
    // Both show something in the overlap, though not in one place.
    EXPECT_TRUE(image.IsClashOther({0, 0}, {0, 0}, &dot));
    // The shared column is x = 3 of the image, which shows (3, 3), and x = 0 of dot, which shows
    // nothing. One side isn't enough.
    EXPECT_FALSE(image.IsClashOther({0, 0}, {3, 0}, &dot));
    EXPECT_FALSE(image.IsClashOther({0, 0}, {0, 0}, nullptr));
    // The first rectangle is where the image lies, and the overlap from 10 to 11 covers its pixel
    // (0, 0). In the next check the overlap ends at 2.9 within the image, short of pixel (3, 3).
    EXPECT_TRUE(image.IsClash(CFRect(10, 10, 14, 14), CFRect(0, 0, 11, 11)));
    EXPECT_FALSE(image.IsClash(CFRect(10, 10, 14, 14), CFRect(11, 11, 12.9f, 12.9f)));
}

TEST(PImage, LooksNoFurtherThanTheImageGoes) {
    CPImage const image = Sparse(2, 2, {});
    // 1e30 doesn't fit an int, and converting such a float is undefined, so the overlap has to be
    // cut to the image first.
    CFRect const huge(-1e30f, -1e30f, 1e30f, 1e30f);
    EXPECT_FALSE(image.IsClashOptimize(huge, huge));
    EXPECT_FALSE(image.IsClashOptimize(CFRect(0, 0, 50, 50), CFRect(-9, -9, 60, 60)));
    EXPECT_TRUE(Sparse(2, 2, {{1, 1}}).IsClashOptimize(CFRect(0, 0, 50, 50), CFRect(1, 1, 60, 60)));
}

TEST(PImageMgr, FindsImagesByIndexAndByKey) {
    unsigned char const opaque[] = {1, 2, 3, 255};
    CPImageMgr images;
    EXPECT_EQ(images.AddPImageBuffer(7, kARGB, opaque, 1, 1), 0);
    EXPECT_EQ(images.AddPImageBuffer(9, kARGB, opaque, 1, 1), 1);
    EXPECT_EQ(images.AddPImageBuffer(5, kARGB, opaque, 0, 1), -1);
    EXPECT_EQ(images.AddPImageFile(5, "/no/such/file"), -1);
    EXPECT_EQ(images.TotalVector(), 2);
    EXPECT_EQ(images.FindPImageMgr(9, nullptr), 1);

    EXPECT_TRUE(images.IsClash(1, {2, 2}, {2, 2}) && images.IsClashID(9, 7, {3, 3}, {3, 3}));
    EXPECT_FALSE(images.IsClash(0, 1, {0, 0}, {1, 0}) || images.IsClashID(9, {0, 0}, {0, 1}));
    // Index 2 is one past the end, and key 5 was refused both times above.
    EXPECT_FALSE(images.IsClash(2, {}, {}) || images.IsClashID(5, {}, {}) || images.IsClashID(9, 5, {}, {}));
}

// The two kinds of image files, which differ in the size of their numbers.

struct ImageFile {
    std::string bytes;
    std::function<bool(std::string const&)> load;
    std::function<bool(std::string const&)> save;
    /// What the image holds, as a file.
    std::function<std::string()> held;
};

// Members are initialised in the order they are declared, so m_folder has to stay before m_path.
class ImageFiles : public testing::Test {
protected:
    static constexpr std::string_view kPixels = "abcd";

    // The header takes 6 bytes, three 16-bit numbers. SavePImageBuffer isn't told the size of the
    // buffer, so it must be large enough beforehand.
    std::string Held() {
        std::string bytes(6 + m_image.GetSize(), 0);
        return m_image.SavePImageBuffer(reinterpret_cast<unsigned char*>(bytes.data())) ? bytes : "";
    }

    TempFolder m_folder;
    std::string const m_path = m_folder.Path("image");
    CPImage m_image;
    CIResouceMgr m_resource;
    // Both headers say format 0x212 and two pixels by one, of two bytes each, but they take 6 and
    // 12 bytes.
    ImageFile const m_kinds[2] = {
        {FileBytes(std::int16_t{0x212}, std::int16_t{2}, std::int16_t{1}) + std::string(kPixels),
         [&](auto const& path) { return m_image.LoadPImageFile(path.c_str()); },
         [&](auto const& path) { return m_image.SavePImageFile(path.c_str()); }, [&] { return Held(); }},
        {FileBytes(0x212, 2, 1) + std::string(kPixels), [&](auto const& path) { return m_resource.LoadImage(path); },
         [&](auto const& path) { return m_resource.SaveImage(path); },
         [&] {
             // GetImage gives the pixels alone, so the header is put back in front to compare with
             // the file.
             auto const* const pixels = m_resource.GetImage();
             return pixels ? FileBytes(0x212, 2, 1) + std::string(pixels, pixels + 4) : "";
         }},
    };
};

TEST_F(ImageFiles, AreReadAndWrittenBack) {
    for (ImageFile const& kind : m_kinds) {
        // Bytes beyond what the header calls for are ignored on loading and gone after saving.
        WriteFile(m_path, kind.bytes + "more");
        ASSERT_TRUE(kind.load(m_path));
        EXPECT_EQ(kind.held(), kind.bytes);
        ASSERT_TRUE(kind.save(m_path));
        EXPECT_EQ(ReadFile(m_path), kind.bytes);
        EXPECT_FALSE(kind.load("/no/such/file"));
    }
    CPImage copy;
    // No length is passed, so the buffer has to hold all that its header promises.
    EXPECT_TRUE(copy.LoadPImageBuffer(reinterpret_cast<unsigned char const*>(m_kinds[0].bytes.data())));
    EXPECT_EQ(copy.GetSize(), 4);
    EXPECT_FALSE(copy.LoadPImageBuffer(nullptr) || copy.SavePImageBuffer(nullptr));
    CIResouceMgr resource;
    EXPECT_TRUE(resource.LoadImageMem(m_kinds[1].bytes.data()));
    EXPECT_FALSE(resource.LoadImageMem(nullptr));
    EXPECT_EQ(resource.GetImage()[3], 'd');
}

TEST_F(ImageFiles, KeepTheImageWhenTheyAreCutOrDamaged) {
    std::mt19937 random(SoakSeed());
    for (ImageFile const& kind : m_kinds) {
        WriteFile(m_path, kind.bytes);
        ASSERT_TRUE(kind.load(m_path));
        for (std::size_t size = 0; size < kind.bytes.size(); ++size) {
            WriteFile(m_path, kind.bytes.substr(0, size));
            EXPECT_FALSE(kind.load(m_path)) << size;
            EXPECT_EQ(kind.held(), kind.bytes);
        }
        // As 16-bit numbers the header reads -1, -1, -1; as 32-bit ones it has two sides of
        // 2,147,483,647, whose product overflows.
        std::string const huge = FileBytes(0xFFFFFFFF, 0x7FFFFFFF, 0x7FFFFFFF, 0, 0);
        WriteFile(m_path, huge);
        EXPECT_FALSE(kind.load(m_path));
        // Damage may still leave a valid file, so the result isn't checked; the loads only have to
        // come through.
        for (int i = SoakCount(20'000); i > 0; --i) {
            WriteFile(m_path, DamagedText(kind.bytes, random));
            kind.load(m_path);
        }
    }
}

TEST_F(ImageFiles, SurviveAFullDisk) {
    for (ImageFile const& kind : m_kinds) {
        WriteFile(m_path, kind.bytes);
        ASSERT_TRUE(kind.load(m_path));
        // Starts as true, so that only a save that reports its failure passes. The disk is full
        // just within the braces.
        bool saved = true;
        {
            FullDisk const disk;
            saved = kind.save(m_path);
        }
        EXPECT_FALSE(saved);
        EXPECT_EQ(ReadFile(m_path), kind.bytes);
    }
}

TEST_F(ImageFiles, AreNotWrittenForWhatTheyCannotHold) {
    EXPECT_FALSE(m_image.SavePImageFile(m_path.c_str()));
    // 65,536 doesn't fit the 16 bits that the file has for a width; cut down to them it would be
    // 0.
    ASSERT_TRUE(m_image.CreatePImage(0x404, 0x10000, 1));
    EXPECT_FALSE(m_image.SavePImageFile(m_path.c_str()));
    EXPECT_EQ(ReadFile(m_path), "");
    // An empty resource reports failure, yet leaves a header without a size behind.
    EXPECT_FALSE(m_resource.SaveImage(m_path));
    EXPECT_EQ(ReadFile(m_path), FileBytes(0x411, 0, 0));
}

TEST(IResouceMgr, ConvertsItsPictureAndTakesNamesFromItsFolder) {
    TempFolder folder;
    std::string const bytes = FileBytes(0x421, 1, 2) + std::string("\x10\x20\x30\x40\xFF\xFF\xFF\xFF");
    WriteFile(folder.Path("pics\\a.raw"), bytes);
    CIResouceMgr image;
    EXPECT_FALSE(image.ConvertImage({0x212, 1, 1}));
    image.m_strPath = folder.Path("pics");
    ASSERT_TRUE(image.LoadImage("a.raw"));
    // Of 1 by 2 pixels only the top one fits into 2 by 1. Its red is 0x10 >> 3 = 2, its green 0x20
    // >> 2 = 8 and its blue 0x30 >> 3 = 6.
    ASSERT_TRUE(image.ConvertImage({0x222, 2, 1}));
    // The refused size leaves the converted picture as it is, and that is what gets saved.
    EXPECT_FALSE(image.ConvertImage({0x222, 0, 1}));
    ASSERT_TRUE(image.SaveImage("b.raw"));
    // Blue, green and red from the top in 565; beside it nothing.
    EXPECT_EQ(ReadFile(folder.Path("pics\\b.raw")),
              FileBytes(0x222, 2, 1, std::int16_t{6 << 11 | 8 << 5 | 2}, std::int16_t{0}));
    EXPECT_EQ(CIResouceMgr::LevelSize(3), 4);
}

}  // namespace
