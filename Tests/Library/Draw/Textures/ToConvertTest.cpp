/*
 * Checks pixel conversions against bytes worked out by hand. A table of formats drives the write
 * and read back of one pixel, and later tests cover row lengths, copies between images of unlike
 * size, buffers that the converters allocate, and input they must refuse. Targets are often filled
 * with 99 or 0xCC first, so that a stray write shows up. Buffers from the Make functions belong to
 * the test, which frees them with delete[].
 */
#include "Library/Draw/Textures/ToConvert.h"

#include <gtest/gtest.h>

#include <climits>
#include <memory>
#include <vector>

namespace {

using Bytes = std::vector<unsigned char>;

/// Bits of each channel, 0 for none, and how the colour below lies as a number.
struct Format {
    int word;
    int bytes;
    int color;
    int green;
    int alpha;
    // Compared from the low byte up, so 0x78123456 stands for the bytes 56 34 12 78 in memory.
    std::uint32_t pixel;
};

// Four unlike values make a swapped channel visible. At six bits they are 4, 13, 21 and 30, at
// four bits 1, 3, 5 and 7, as in the table.
constexpr int kRed = 0x12, kGreen = 0x34, kBlue = 0x56, kAlpha = 0x78;

// A word of 0 has to act like 0x411. The formats 0x112 and 0x122 have no alpha, yet their spare
// top bit must be written as 1: 0x88CA is 0x8000 | 2 << 10 | 6 << 5 | 10.
Format const kFormats[] = {
    {0, 4, 8, 8, 8, 0x78123456},
    {0x411, 4, 8, 8, 8, 0x78123456},
    {0x421, 4, 8, 8, 8, 0x78563412},
    {0x441, 4, 8, 8, 8, 0x56341278},
    {0x481, 4, 8, 8, 8, 0x12345678},
    {0x412, 3, 8, 8, 0, 0x123456},
    {0x422, 3, 8, 8, 0, 0x563412},
    {0x482, 3, 8, 8, 0, 0x123456},  // Without alpha there are two orders only.
    {0x212, 2, 5, 6, 0, 2 << 11 | 13 << 5 | 10},
    {0x222, 2, 5, 6, 0, 10 << 11 | 13 << 5 | 2},
    {0x112, 2, 5, 5, 0, 0x88CA},
    {0x122, 2, 5, 5, 0, 0x8000 | 10 << 10 | 6 << 5 | 2},
    {0x811, 2, 4, 4, 4, 0x7135},
    {0x821, 2, 4, 4, 4, 0x7531},
    {0x841, 2, 4, 4, 4, 0x5317},
    {0x881, 2, 4, 4, 4, 0x1357},
    {0x1011, 2, 5, 5, 1, 0x8000 | 2 << 10 | 6 << 5 | 10},
    {0x1021, 2, 5, 5, 1, 0x8000 | 10 << 10 | 6 << 5 | 2},
    {0x1041, 2, 5, 5, 1, 10 << 11 | 6 << 6 | 2 << 1 | 1},
    {0x1081, 2, 5, 5, 1, 2 << 11 | 6 << 6 | 10 << 1 | 1},
    {0x2011, 3, 6, 6, 6, 30 << 18 | 4 << 12 | 13 << 6 | 21},
    {0x2021, 3, 6, 6, 6, 30 << 18 | 21 << 12 | 13 << 6 | 4},
    {0x2041, 3, 6, 6, 6, 21 << 18 | 13 << 12 | 4 << 6 | 30},
    {0x2081, 3, 6, 6, 6, 4 << 18 | 13 << 12 | 21 << 6 | 30},
};

// Gives what a channel should read after it was written. Lost low bits come back as zeros, so 0x56
// at five bits gives 0x50. An absent channel reads as 255, and a single bit gives 255 for anything
// but zero.
int Cut(int value, int bits) {
    if (bits == 0) return 255;
    return bits == 1 ? (value ? 255 : 0) : value >> (8 - bits) << (8 - bits);
}

TEST(ToConvert, WritesAndReadsEveryFormat) {
    for (Format const& format : kFormats) {
        SCOPED_TRACE(testing::Message() << std::hex << format.word);
        unsigned char pixel[5] = {0xCC, 0xCC, 0xCC, 0xCC, 0xCC};
        EXPECT_EQ(ToConvert::ConvertByte(format.word), format.bytes);
        EXPECT_EQ(ToConvert::ConvertBits(format.word), format.bytes * 8);
        EXPECT_EQ(ToConvert::IsAlpha(format.word), format.alpha > 0);
        EXPECT_EQ(ToConvert::ConvertFormat(format.word, pixel, kRed, kGreen, kBlue, kAlpha), format.bytes);
        for (int i = 0; i < 5; ++i) {
            // The shift is evaluated only for bytes of the pixel, so it never reaches 32 bits.
            EXPECT_EQ(pixel[i], i < format.bytes ? format.pixel >> 8 * i & 0xFF : 0xCC) << i;
        }
        EXPECT_EQ(ToConvert::ConvertFormatR(format.word, pixel), Cut(kRed, format.color));
        EXPECT_EQ(ToConvert::ConvertFormatG(format.word, pixel), Cut(kGreen, format.green));
        EXPECT_EQ(ToConvert::ConvertFormatB(format.word, pixel), Cut(kBlue, format.color));
        EXPECT_EQ(ToConvert::ConvertFormatA(format.word, pixel), Cut(kAlpha, format.alpha));
        // Alpha 0 and 1 pin down the rounding: 1 sets a one-bit alpha, which then reads 255, but
        // vanishes at four or six bits.
        ToConvert::ConvertFormat(format.word, pixel, kRed, kGreen, kBlue, 0);
        EXPECT_EQ(ToConvert::ConvertFormatA(format.word, pixel), Cut(0, format.alpha));
        ToConvert::ConvertFormat(format.word, pixel, kRed, kGreen, kBlue, 1);
        EXPECT_EQ(ToConvert::ConvertFormatA(format.word, pixel), Cut(1, format.alpha));
    }
}

TEST(ToConvert, KeepsTheAlphaOfASingleByte) {
    // These formats store the alpha alone: the white colour is dropped and 7 comes back from every
    // channel. PIXEL_A8 wins over the colour flags beside it.
    for (int const format : {0x404, 0x406, PIXEL_A8 | PIXEL_RGB | PIXEL_555}) {
        unsigned char pixel = 0;
        EXPECT_EQ(ToConvert::ConvertFormat(format, &pixel, 255, 255, 255, 7), 1);
        EXPECT_EQ(pixel, 7);
        EXPECT_EQ(ToConvert::ConvertFormatR(format, &pixel), 7);
        EXPECT_EQ(ToConvert::ConvertFormatG(format, &pixel), 7);
        EXPECT_EQ(ToConvert::ConvertFormatB(format, &pixel), 7);
        EXPECT_EQ(ToConvert::ConvertFormatA(format, &pixel), 7);
        EXPECT_TRUE(ToConvert::IsAlpha(format));
    }
}

TEST(ToConvert, KnowsRowsAndPowersOfTwo) {
    EXPECT_EQ(ToConvert::ConvertRealPitch(0x411, 3), 12);
    EXPECT_EQ(ToConvert::ConvertRealPitch(0x212, 3), 8);
    EXPECT_EQ(ToConvert::ConvertRealPitch(0x404, 3), 4);
    EXPECT_EQ(ToConvert::ConvertRealPitch(0x404, 5), 8);
    EXPECT_EQ(ToConvert::ConvertRealPitch(0x411, INT_MAX), 0);

    struct {
        int size, power;
    } const cases[] = {
        {INT_MIN, 2},      {0, 2}, {1, 2}, {2, 2}, {3, 4}, {4, 4}, {5, 8}, {1025, 2048}, {1 << 30, 1 << 30},
        {(1 << 30) + 1, 0}};
    // Sizes up to 2 give 2, negative ones included. Past 1 << 30 the next power does not fit in an
    // int, hence 0.
    for (auto const& [size, power] : cases) EXPECT_EQ(ToConvert::FindMultiSize(size), power) << size;
}

TEST(ToConvert, CopiesWhatBothImagesHaveRoomFor) {
    Bytes source(4 * 4 * 2);
    for (std::size_t i = 0; i < source.size(); ++i) source[i] = static_cast<unsigned char>(i);
    Bytes target(3 * 2 * 2, 99);
    // Rows have no padding here: 8 bytes in the source, 6 in the target. Three pixels come from
    // each of the first two rows, so bytes 6 and 7 are skipped.
    EXPECT_EQ(ToConvert::Copy(0x212, target.data(), 3, 2, source.data(), 4, 4), 12);
    EXPECT_EQ(target, (Bytes{0, 1, 2, 3, 4, 5, 8, 9, 10, 11, 12, 13}));

    Bytes larger(3 * 3, 99);
    EXPECT_EQ(ToConvert::Copy(0x404, larger.data(), 3, 3, source.data(), 2, 2), 9);
    EXPECT_EQ(larger, (Bytes{0, 1, 99, 2, 3, 99, 99, 99, 99}));
}

TEST(ToConvert, ConvertsImagesBetweenRowsOfAnyLength) {
    // Two ARGB pixels in rows of 12 bytes, into 24 bits in rows of 7.
    Bytes const source = {1, 2, 3, 4, 5, 6, 7, 8, 0, 0, 0, 0, 11, 12, 13, 14, 15, 16, 17, 18};
    Bytes target(14, 99);
    // Blue, green, red, alpha as 1 2 3 4 become red, green, blue as 3 2 1. The last source row
    // ends after 8 bytes, so its padding must not be read.
    EXPECT_EQ(ToConvert::ConvertPitch(0x422, target.data(), 2, 2, 7, 0x411, source.data(), 2, 2, 12), 14);
    EXPECT_EQ(target, (Bytes{3, 2, 1, 7, 6, 5, 99, 13, 12, 11, 17, 16, 15, 99}));

    // A row that is longer than its pitch stays within it.
    Bytes narrow(2 * 4, 99);
    EXPECT_EQ(ToConvert::ConvertPitch(0x411, narrow.data(), 2, 2, 4, 0x411, source.data(), 2, 2, 12), 8);
    EXPECT_EQ(narrow, (Bytes{1, 2, 3, 4, 11, 12, 13, 14}));

    Bytes const color = {50, 100, 200, 7};
    Bytes alpha(1);
    EXPECT_EQ(ToConvert::AlphaRGB(0x404, alpha.data(), 1, 1, 0x411, color.data(), 1, 1), 1);
    EXPECT_EQ(alpha, Bytes{200});
}

TEST(ToConvert, MakesImagesWithZeroAroundThem) {
    Bytes const source = {1, 2, 3, 4, 5, 6};
    unsigned char* made = nullptr;
    // Three by two grows to four by two, which is 8 bytes. The comparison runs to byte 13, so the
    // buffer must reach past the returned size and be zero there.
    ASSERT_EQ(ToConvert::MakeMultiOrCopy(0x404, &made, source.data(), 3, 2, true), 8);
    std::unique_ptr<unsigned char[]> owned(made);
    EXPECT_EQ(Bytes(made, made + 13), (Bytes{1, 2, 3, 0, 4, 5, 6, 0, 0, 0, 0, 0, 0}));

    ASSERT_EQ(ToConvert::MakeConvert(0x411, &made, 0x212, source.data(), 3, 1, false), 12);
    // The call replaced the pointer without freeing the old buffer, which reset does now.
    owned.reset(made);
    // 0x0201, 0x0403 and 0x0605 in 565.
    EXPECT_EQ(Bytes(made, made + 12), (Bytes{8, 64, 0, 255, 24, 128, 0, 255, 40, 192, 0, 255}));

    ASSERT_EQ(ToConvert::MakeConvert(0x404, &made, 2, 3, 0x404, source.data(), 3, 2), 6);
    owned.reset(made);
    EXPECT_EQ(Bytes(made, made + 6), (Bytes{1, 2, 4, 5, 0, 0}));
}

TEST(ToConvert, ConvertsRowsBetweenFixedFormats) {
    Bytes const source = {0x12, 0x34, 0x56, 0x78, 0x9A, 0xBC, 0xDE};
    // Both functions of a case must give the same bytes, one into the caller's buffer and one into
    // a new one. Seven source bytes hold one pixel of 32 bits or three of 16, and the rest is
    // ignored. A single byte is less than a pixel and gives 0.
    struct {
        int (*convert)(unsigned char*, unsigned char const*, int);
        int (*make)(unsigned char**, unsigned char const*, int);
        Bytes result;
    } const cases[] = {
        {ToConvert::ConvertARGB8888ToABGR8888, ToConvert::MakeARGB8888ToABGR8888, {0x56, 0x34, 0x12, 0x78}},
        {ToConvert::ConvertRGBA8888ToABGR8888, ToConvert::MakeRGBA8888ToABGR8888, {0x78, 0x56, 0x34, 0x12}},
        {ToConvert::ConvertRGBA8888ToABGR4444, ToConvert::MakeRGBA8888ToABGR4444, {0x57, 0x13}},
        {ToConvert::ConvertRGBA4444ToABGR4444, ToConvert::MakeRGBA4444ToABGR4444, {0x43, 0x21, 0x87, 0x65, 0xCB, 0xA9}},
        {ToConvert::ConvertRGBA4444ToABGR8888,
         ToConvert::MakeRGBA4444ToABGR8888,
         {0x30, 0x40, 0x10, 0x20, 0x70, 0x80, 0x50, 0x60, 0xB0, 0xC0, 0x90, 0xA0}},
    };
    for (auto const& [convert, make, result] : cases) {
        int const size = static_cast<int>(result.size());
        Bytes target(result.size());
        EXPECT_EQ(convert(target.data(), source.data(), 7), size);
        EXPECT_EQ(target, result);
        unsigned char* made = nullptr;
        ASSERT_EQ(make(&made, source.data(), 7), size);
        EXPECT_EQ(Bytes(made, made + size), result);
        delete[] made;
        EXPECT_EQ(convert(target.data(), source.data(), 1), 0);
        EXPECT_EQ(convert(target.data(), nullptr, 7), 0);
        EXPECT_EQ(make(nullptr, source.data(), 7), 0);
    }
}

TEST(ToConvert, DoesNothingWithoutAnImageOrForOneThatIsTooLarge) {
    unsigned char pixel[4] = {1, 2, 3, 4};
    // Points at the local array as a marker, so the check at the end shows that refused calls
    // leave the pointer alone.
    unsigned char* made = pixel;
    EXPECT_EQ(ToConvert::ConvertFormat(0, nullptr, 1, 2, 3, 4), 0);
    EXPECT_EQ(ToConvert::GetFormatA(0, nullptr, 4, 0, 0, 4), 0);
    EXPECT_EQ(ToConvert::Copy(0, pixel, 1, 1, nullptr, 1, 1), 0);
    // At four bytes a pixel, 40,000 squared needs 6.4 billion bytes, more than an int can count.
    for (int const side : {0, -1, 40'000}) {
        EXPECT_EQ(ToConvert::ImageSize(0, side, side), 0);
        EXPECT_EQ(ToConvert::Convert(0, pixel, side, side, 0, pixel, 1, 1), 0);
        EXPECT_EQ(ToConvert::MakeConvert(0, &made, side, side, 0, pixel, 1, 1), 0);
        EXPECT_EQ(ToConvert::MakeMultiOrCopy(0, &made, pixel, side, side, true), 0);
    }
    EXPECT_EQ(ToConvert::CopyPitch(0, pixel, 1, 1, 4, pixel, 1, 0, 4), 0);
    EXPECT_EQ(made, pixel);
    EXPECT_EQ(pixel[0], 1);
}

}  // namespace
