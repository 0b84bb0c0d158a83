/*
 * Converts pixels between formats, copies images and allocates new blocks for the results. A
 * format word is matched to a layout that tells where each channel lies; a pixel is loaded as one
 * word, split into 8-bit channels and packed again with the target's layout. The public variants
 * fill in missing pitches or sizes and end in one row loop, or in single-pixel access. Sizes are
 * in bytes, and 0 is the answer for bad input, for a size that doesn't fit an int and for a failed
 * allocation.
 */
#include "Library/Draw/Textures/ToConvert.h"

#include <algorithm>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <iterator>
#include <memory>
#include <new>
#include <utility>

namespace {

/// The bits of a channel. Without any it always has its full value.
struct Channel {
    // Counted from the lowest bit of the word that Load builds.
    int shift = 0;
    int width = 0;

    // Widens a channel to 8 bits by moving it to the top and leaving 0 below, so 31 in 5 bits
    // reads as 248 and not 255. A single bit is the exception: it reads as 0 or 255, since a shift
    // would make it at most 128.
    int Read(std::uint32_t pixel) const {
        if (width == 0) return 255;
        auto const value = pixel >> shift & ((1u << width) - 1);
        return width == 1 ? static_cast<int>(value * 255) : static_cast<int>(value << (8 - width));
    }
    // Keeps the upper bits of the low byte: 200 becomes 25 in 5 bits, which Read turns back into
    // 200. A single bit is set by any byte but 0. With width 0 the shift by 8 leaves nothing, so
    // an absent channel writes no bits.
    std::uint32_t Write(int value) const {
        auto const byte = static_cast<std::uint32_t>(value) & 0xFF;
        return (width == 1 ? byte != 0 : byte >> (8 - width)) << shift;
    }
};

struct Layout {
    int format;  ///< What a format word must have for it.
    int bytes;
    // Alpha defaults to width 0, so a layout that leaves it out reads as fully opaque.
    Channel red, green, blue, alpha = {};
    std::uint32_t filler = 0;  ///< Bits that are always written.
};

/// The first that fits a format word is its layout.
constexpr Layout kLayouts[] = {
    {PIXEL_A8, 1, {0, 8}, {0, 8}, {0, 8}, {0, 8}},

    {PIXEL_RGB | PIXEL_555 | PIXEL_ABGR, 2, {0, 5}, {5, 5}, {10, 5}, {}, 0x8000},
    {PIXEL_RGB | PIXEL_555, 2, {10, 5}, {5, 5}, {0, 5}, {}, 0x8000},
    {PIXEL_RGB | PIXEL_565 | PIXEL_ABGR, 2, {0, 5}, {5, 6}, {11, 5}},
    {PIXEL_RGB | PIXEL_565, 2, {11, 5}, {5, 6}, {0, 5}},
    {PIXEL_RGB | PIXEL_ABGR, 3, {0, 8}, {8, 8}, {16, 8}},
    {PIXEL_RGB, 3, {16, 8}, {8, 8}, {0, 8}},

    {PIXEL_4444 | PIXEL_ABGR, 2, {0, 4}, {4, 4}, {8, 4}, {12, 4}},
    {PIXEL_4444 | PIXEL_BGRA, 2, {4, 4}, {8, 4}, {12, 4}, {0, 4}},
    {PIXEL_4444 | PIXEL_RGBA, 2, {12, 4}, {8, 4}, {4, 4}, {0, 4}},
    {PIXEL_4444, 2, {8, 4}, {4, 4}, {0, 4}, {12, 4}},

    {PIXEL_5551 | PIXEL_ABGR, 2, {0, 5}, {5, 5}, {10, 5}, {15, 1}},
    {PIXEL_5551 | PIXEL_BGRA, 2, {1, 5}, {6, 5}, {11, 5}, {0, 1}},
    {PIXEL_5551 | PIXEL_RGBA, 2, {11, 5}, {6, 5}, {1, 5}, {0, 1}},
    {PIXEL_5551, 2, {10, 5}, {5, 5}, {0, 5}, {15, 1}},

    {PIXEL_6666 | PIXEL_ABGR, 3, {0, 6}, {6, 6}, {12, 6}, {18, 6}},
    {PIXEL_6666 | PIXEL_BGRA, 3, {6, 6}, {12, 6}, {18, 6}, {0, 6}},
    {PIXEL_6666 | PIXEL_RGBA, 3, {18, 6}, {12, 6}, {6, 6}, {0, 6}},
    {PIXEL_6666, 3, {12, 6}, {6, 6}, {0, 6}, {18, 6}},

    {PIXEL_ABGR, 4, {0, 8}, {8, 8}, {16, 8}, {24, 8}},
    {PIXEL_BGRA, 4, {8, 8}, {16, 8}, {24, 8}, {0, 8}},
    {PIXEL_RGBA, 4, {24, 8}, {16, 8}, {8, 8}, {0, 8}},
    {0, 4, {16, 8}, {8, 8}, {0, 8}, {24, 8}},
};

// The order of the table matters: an entry with fewer flags would also fit words meant for a more
// specific one, so the specific ones stand first. The last entry asks for no flags and fits any
// word, so the search always finds something and the result can be dereferenced. Keep that entry
// last.
Layout const& LayoutOf(int format) {
    return *std::ranges::find_if(kLayouts, [&](Layout const& one) { return (format & one.format) == one.format; });
}

// Puts the first byte lowest, whatever the byte order of the machine: the bytes 34 12 become
// 0x1234. Pixels of 3 bytes leave the top byte 0.
std::uint32_t Load(Layout const& layout, unsigned char const* pixel) {
    std::uint32_t word = 0;
    for (int i = 0; i < layout.bytes; ++i) word |= std::uint32_t{pixel[i]} << 8 * i;
    return word;
}

// Packs the channels and writes exactly `layout.bytes` bytes, in the byte order of Load.
void Store(Layout const& layout, unsigned char* pixel, int red, int green, int blue, int alpha) {
    std::uint32_t word = layout.filler | layout.alpha.Write(alpha);
    // With PIXEL_A8 the four channels share the same 8 bits, so colours would be mixed into the
    // alpha by the OR.
    if (layout.format != PIXEL_A8) word |= layout.red.Write(red) | layout.green.Write(green) | layout.blue.Write(blue);
    for (int i = 0; i < layout.bytes; ++i) pixel[i] = static_cast<unsigned char>(word >> 8 * i);
}

// The member pointer picks the channel, so one function serves all four. A null pixel reads as 0,
// also for alpha.
int ReadChannel(int format, unsigned char const* pixel, Channel Layout::*channel) {
    if (!pixel) return 0;
    Layout const& layout = LayoutOf(format);
    return (layout.*channel).Read(Load(layout, pixel));
}

// Null stays null, so that ReadChannel can answer 0 for it. The offset is worked out in
// `std::ptrdiff_t`, and the caller has to keep x and y within the image.
unsigned char const* PixelAt(unsigned char const* data, int pixelBytes, int x, int y, int pitch) {
    return data ? data + std::ptrdiff_t{pixelBytes} * x + std::ptrdiff_t{pitch} * y : nullptr;
}

/// 0 for a size that is none, or that no int holds.
int AsSize(std::int64_t size) { return size > 0 && std::in_range<int>(size) ? static_cast<int>(size) : 0; }
// Multiplies in 64 bits before the range check: 50000 by 50000 is 2500000000, more than an int
// holds, and gives 0 instead of a wrapped number.
int SizeOfRows(int pitch, int height) { return pitch > 0 && height > 0 ? AsSize(std::int64_t{pitch} * height) : 0; }

// A view of pixels that it doesn't own. `pitch` is the number of bytes from one row to the next,
// and `Byte` is const for a source, so that it can't be written through.
template <class Byte>
struct Image {
    Byte* data;
    int width;
    int height;
    int pitch;

    bool IsThere() const { return data && width > 0 && height > 0 && pitch > 0; }
    Byte* Row(int y) const { return data + std::ptrdiff_t{pitch} * y; }
};
using Target = Image<unsigned char>;
using Source = Image<unsigned char const>;

/// Calls `passRow(to, from)` for the rows that both images have.
int PassRows(Target const& target, Source const& source, auto passRow) {
    // The full size of the target, which is the answer even if the source has fewer rows. With 8
    // target rows and 5 source rows, 5 are passed and the other 3 stay as they were.
    int const size = SizeOfRows(target.pitch, target.height);
    if (!target.IsThere() || !source.IsThere() || size == 0) return 0;
    for (int y = 0; y < std::min(target.height, source.height); ++y) passRow(target.Row(y), source.Row(y));
    return size;
}

// Converts the pixels that both images have, row by row; those beyond stay untouched in the
// target. `alphaIsBrightest` makes the alpha from the colours instead of reading it.
int ConvertRows(int targetFormat, Target const& target, int format, Source const& source, bool alphaIsBrightest) {
    Layout const& to = LayoutOf(targetFormat);
    Layout const& from = LayoutOf(format);
    // A pitch may be shorter than its row.
    int const count = std::min({target.width, source.width, target.pitch / to.bytes, source.pitch / from.bytes});
    return PassRows(target, source, [&](unsigned char* written, unsigned char const* read) {
        for (int x = 0; x < count; ++x, written += to.bytes, read += from.bytes) {
            std::uint32_t const pixel = Load(from, read);
            int const red = from.red.Read(pixel);
            int const green = from.green.Read(pixel);
            int const blue = from.blue.Read(pixel);
            // Red 10, green 200 and blue 30 give alpha 200. The colours themselves are kept, and
            // the alpha of the source is ignored.
            int const alpha = alphaIsBrightest ? std::max({red, green, blue}) : from.alpha.Read(pixel);
            Store(to, written, red, green, blue, alpha);
        }
    });
}

/// Gives `out` a new block of 0 that `fill(block)` has filled, unless that answers 0.
int MakeBlock(unsigned char** out, int pitch, int height, auto fill) {
    constexpr std::size_t kSpare = 5;
    // The spare bytes are not part of this size, so the caller doesn't see them in the answer
    // either.
    int const size = SizeOfRows(pitch, height);
    if (!out || size == 0) return 0;
    // The empty parentheses set the block to 0, which is what remains in rows and columns that the
    // source doesn't reach. With `std::nothrow` a failed allocation gives null and ends as 0
    // instead of an exception.
    std::unique_ptr<unsigned char[]> block(new (std::nothrow) unsigned char[size + kSpare]());
    int const filled = block ? fill(block.get()) : 0;
    // From here the caller owns the block and has to free it with `delete[]`. In all other cases
    // `*out` isn't written and the block is freed here.
    if (filled > 0) *out = block.release();
    return filled;
}

// The pitch of rows without padding, or 0 if the width is not positive or the row too long.
int PitchOf(int format, int width) { return ToConvert::ImageSize(format, width, 1); }
// Sides of 0 or less pass through unchanged, so that the size checks still refuse them;
// FindMultiSize would turn them into 2.
int SideOf(int side, bool powerOfTwo) { return powerOfTwo && side > 0 ? ToConvert::FindMultiSize(side) : side; }

constexpr int kARGB8888 = PIXEL_ALPHA | PIXEL_ARGB | PIXEL_8BIT;
constexpr int kABGR8888 = PIXEL_ALPHA | PIXEL_ABGR | PIXEL_8BIT;
constexpr int kRGBA8888 = PIXEL_ALPHA | PIXEL_RGBA | PIXEL_8BIT;
constexpr int kABGR4444 = PIXEL_ALPHA | PIXEL_ABGR | PIXEL_4444;
constexpr int kRGBA4444 = PIXEL_ALPHA | PIXEL_RGBA | PIXEL_4444;

// Treats the data as an image of one row. `length` is in bytes of the source, and a rest that
// fills no pixel is dropped: 10 bytes at 4 a pixel are 2 pixels. The target needs room for its own
// pixel size, so 8 bytes at 2 a pixel take 16 when the target has 4.
int ConvertRow(int targetFormat, unsigned char* target, int format, unsigned char const* source, int length) {
    int const width = length / ToConvert::ConvertByte(format);
    return ToConvert::Convert(targetFormat, target, width, 1, format, source, width, 1);
}
// Works like ConvertRow, but the target is a new block that MakeBlock hands to the caller.
int MakeRow(int targetFormat, unsigned char** out, int format, unsigned char const* source, int length) {
    int const width = length / ToConvert::ConvertByte(format);
    return ToConvert::MakeConvert(targetFormat, out, width, 1, format, source, width, 1);
}

}  // namespace

int ToConvert::ConvertByte(int format) { return LayoutOf(format).bytes; }

// Rounds a row up to a multiple of 4 bytes, unlike ImageSize, which packs rows tightly. A width of
// 5 at 24 bits is 120 bits; 151 / 32 is 4, times 4 makes 16 bytes instead of 15.
int ToConvert::ConvertRealPitch(int format, int width) {
    return AsSize((std::int64_t{width} * ConvertBits(format) + 31) / 32 * 4);
}

// The row is checked before it is multiplied by the height. If it is refused its size is 0, which
// makes the whole 0.
int ToConvert::ImageSize(int format, int width, int height) {
    return SizeOfRows(AsSize(std::int64_t{width} * ConvertByte(format)), height);
}

// Goes by the layout that was matched, not by a flag in the word, so it agrees with what the
// conversions read and write.
bool ToConvert::IsAlpha(int format) { return LayoutOf(format).alpha.width > 0; }

// The smallest power of two that is not below `size`, and at least 2: 1 gives 2, 100 gives 128 and
// 128 stays. Above 1 << 30 the next power doesn't fit an int, so the answer is 0.
int ToConvert::FindMultiSize(int size) {
    constexpr int kMost = 1 << 30;
    if (size > kMost) return 0;
    return static_cast<int>(std::bit_ceil(static_cast<unsigned int>(std::max(size, 2))));
}

int ToConvert::ConvertFormatR(int format, unsigned char const* pixel) {
    return ReadChannel(format, pixel, &Layout::red);
}
int ToConvert::ConvertFormatG(int format, unsigned char const* pixel) {
    return ReadChannel(format, pixel, &Layout::green);
}
int ToConvert::ConvertFormatB(int format, unsigned char const* pixel) {
    return ReadChannel(format, pixel, &Layout::blue);
}
// A format without alpha gives 255 here, but a null pixel gives 0.
int ToConvert::ConvertFormatA(int format, unsigned char const* pixel) {
    return ReadChannel(format, pixel, &Layout::alpha);
}

// `pixelBytes` is used for finding the pixel and `format` for reading it, so the two have to
// agree.
int ToConvert::GetFormatR(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch) {
    return ConvertFormatR(format, PixelAt(data, pixelBytes, x, y, pitch));
}
int ToConvert::GetFormatG(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch) {
    return ConvertFormatG(format, PixelAt(data, pixelBytes, x, y, pitch));
}
int ToConvert::GetFormatB(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch) {
    return ConvertFormatB(format, PixelAt(data, pixelBytes, x, y, pitch));
}
int ToConvert::GetFormatA(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch) {
    return ConvertFormatA(format, PixelAt(data, pixelBytes, x, y, pitch));
}

// Answers the number of bytes written, by which a caller can step to the next pixel.
int ToConvert::ConvertFormat(int format, unsigned char* pixel, int red, int green, int blue, int alpha) {
    if (!pixel) return 0;
    Layout const& layout = LayoutOf(format);
    Store(layout, pixel, red, green, blue, alpha);
    return layout.bytes;
}

int ToConvert::Copy(int format, unsigned char* target, int targetWidth, int targetHeight, unsigned char const* source,
                    int width, int height) {
    // A width that isn't positive gives pitch 0, which PassRows refuses, so it needs no check
    // here.
    return CopyPitch(format, target, targetWidth, targetHeight, PitchOf(format, targetWidth), source, width, height,
                     PitchOf(format, width));
}

// Copies bytes as they are, which is why the format has no name here. Each row copies the shorter
// of the two pitches, padding included; the widths have to be positive but don't limit it.
int ToConvert::CopyPitch(int, unsigned char* target, int targetWidth, int targetHeight, int targetPitch,
                         unsigned char const* source, int width, int height, int pitch) {
    return PassRows({target, targetWidth, targetHeight, targetPitch}, {source, width, height, pitch},
                    [count = std::min(targetPitch, pitch)](unsigned char* written, unsigned char const* read) {
                        std::memcpy(written, read, count);
                    });
}

int ToConvert::Convert(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int format,
                       unsigned char const* source, int width, int height) {
    return ConvertPitch(targetFormat, target, targetWidth, targetHeight, PitchOf(targetFormat, targetWidth), format,
                        source, width, height, PitchOf(format, width));
}

int ToConvert::ConvertPitch(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int targetPitch,
                            int format, unsigned char const* source, int width, int height, int pitch) {
    return ConvertRows(targetFormat, {target, targetWidth, targetHeight, targetPitch}, format,
                       {source, width, height, pitch}, false);
}

int ToConvert::AlphaRGB(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int format,
                        unsigned char const* source, int width, int height) {
    return AlphaRGBPitch(targetFormat, target, targetWidth, targetHeight, PitchOf(targetFormat, targetWidth), format,
                         source, width, height, PitchOf(format, width));
}

// Differs from ConvertPitch in the last argument alone, which takes the alpha from the brightest
// colour.
int ToConvert::AlphaRGBPitch(int targetFormat, unsigned char* target, int targetWidth, int targetHeight,
                             int targetPitch, int format, unsigned char const* source, int width, int height,
                             int pitch) {
    return ConvertRows(targetFormat, {target, targetWidth, targetHeight, targetPitch}, format,
                       {source, width, height, pitch}, true);
}

int ToConvert::MakeMultiOrCopy(int format, unsigned char** out, unsigned char const* source, int width, int height,
                               bool powerOfTwo) {
    return MakeMultiOrCopyPitch(format, out, source, width, height, PitchOf(format, width), powerOfTwo);
}

int ToConvert::MakeMultiOrCopyPitch(int format, unsigned char** out, unsigned char const* source, int width, int height,
                                    int pitch, bool powerOfTwo) {
    // Checked first because the pitch is divided by the width below.
    if (width <= 0) return 0;
    int const newWidth = SideOf(width, powerOfTwo);
    int const newHeight = SideOf(height, powerOfTwo);
    // Bytes per pixel come from the pitch, rounded down, and not from the format: pitch 16 with
    // width 5 gives 3, and a new width of 8 gives a pitch of 24. SizeOfRows serves here as a
    // multiplication that gives 0 when it can't fit.
    int const newPitch = SizeOfRows(pitch / width, newWidth);
    return MakeBlock(out, newPitch, newHeight, [&](unsigned char* block) {
        return CopyPitch(format, block, newWidth, newHeight, newPitch, source, width, height, pitch);
    });
}

int ToConvert::MakeConvert(int targetFormat, unsigned char** out, int format, unsigned char const* source, int width,
                           int height, bool powerOfTwo) {
    return MakeConvertPitch(targetFormat, out, format, source, width, height, PitchOf(format, width), powerOfTwo);
}

int ToConvert::MakeConvertPitch(int targetFormat, unsigned char** out, int format, unsigned char const* source,
                                int width, int height, int pitch, bool powerOfTwo) {
    // A side too large for a power of two becomes 0 here, and then MakeBlock makes no block.
    int const newWidth = SideOf(width, powerOfTwo);
    return MakeConvertPitch(targetFormat, out, newWidth, SideOf(height, powerOfTwo), PitchOf(targetFormat, newWidth),
                            format, source, width, height, pitch);
}

int ToConvert::MakeConvert(int targetFormat, unsigned char** out, int targetWidth, int targetHeight, int format,
                           unsigned char const* source, int width, int height) {
    return MakeConvertPitch(targetFormat, out, targetWidth, targetHeight, PitchOf(targetFormat, targetWidth), format,
                            source, width, height, PitchOf(format, width));
}

int ToConvert::MakeConvertPitch(int targetFormat, unsigned char** out, int targetWidth, int targetHeight,
                                int targetPitch, int format, unsigned char const* source, int width, int height,
                                int pitch) {
    // The block is sized by the target's pitch and height, so a target larger than the source
    // keeps 0 around the image.
    return MakeBlock(out, targetPitch, targetHeight, [&](unsigned char* block) {
        return ConvertPitch(targetFormat, block, targetWidth, targetHeight, targetPitch, format, source, width, height,
                            pitch);
    });
}

int ToConvert::ConvertARGB8888ToABGR8888(unsigned char* target, unsigned char const* source, int length) {
    return ConvertRow(kABGR8888, target, kARGB8888, source, length);
}
int ToConvert::ConvertRGBA8888ToABGR8888(unsigned char* target, unsigned char const* source, int length) {
    return ConvertRow(kABGR8888, target, kRGBA8888, source, length);
}
// Going from 8 to 4 bits keeps the upper half of a channel: 0xAB becomes 0xA.
int ToConvert::ConvertRGBA8888ToABGR4444(unsigned char* target, unsigned char const* source, int length) {
    return ConvertRow(kABGR4444, target, kRGBA8888, source, length);
}
int ToConvert::ConvertRGBA4444ToABGR4444(unsigned char* target, unsigned char const* source, int length) {
    return ConvertRow(kABGR4444, target, kRGBA4444, source, length);
}
// The result takes twice the bytes of the source, and a full 0xF becomes 0xF0, so full alpha
// doesn't reach 255.
int ToConvert::ConvertRGBA4444ToABGR8888(unsigned char* target, unsigned char const* source, int length) {
    return ConvertRow(kABGR8888, target, kRGBA4444, source, length);
}

// `length` is again in bytes of the source. On success this and the functions below give `*out` a
// block that the caller has to free.
int ToConvert::MakeARGB8888ToABGR8888(unsigned char** out, unsigned char const* source, int length) {
    return MakeRow(kABGR8888, out, kARGB8888, source, length);
}
int ToConvert::MakeRGBA8888ToABGR8888(unsigned char** out, unsigned char const* source, int length) {
    return MakeRow(kABGR8888, out, kRGBA8888, source, length);
}
int ToConvert::MakeRGBA8888ToABGR4444(unsigned char** out, unsigned char const* source, int length) {
    return MakeRow(kABGR4444, out, kRGBA8888, source, length);
}
int ToConvert::MakeRGBA4444ToABGR4444(unsigned char** out, unsigned char const* source, int length) {
    return MakeRow(kABGR4444, out, kRGBA4444, source, length);
}
int ToConvert::MakeRGBA4444ToABGR8888(unsigned char** out, unsigned char const* source, int length) {
    return MakeRow(kABGR8888, out, kRGBA4444, source, length);
}
