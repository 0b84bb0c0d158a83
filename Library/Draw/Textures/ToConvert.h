#pragma once

/// Bits of a pixel format word. `PIXEL_A8` wins over the rest; without it `PIXEL_RGB` means no alpha. Of the depths and
/// of the orders the first in the list that belongs to the kind counts, and the last is the default: a word of 0 is
/// 32-bit ARGB.
///
/// A pixel is one little-endian number. An order names its channels from the highest bits down, so ARGB lies in memory
/// as B, G, R, A.
enum PIXEL : int {
    PIXEL_ALPHA = 0x1,  ///< Set for completeness: nothing asks for it.
    PIXEL_RGB = 0x2,
    PIXEL_A8 = 0x4,  ///< A single byte.

    PIXEL_ABGR = 0x20,
    PIXEL_BGRA = 0x40,  ///< With alpha only.
    PIXEL_RGBA = 0x80,  ///< With alpha only.
    PIXEL_ARGB = 0x10,

    PIXEL_555 = 0x100,    ///< 2 bytes, without alpha.
    PIXEL_565 = 0x200,    ///< 2 bytes, without alpha.
    PIXEL_4444 = 0x800,   ///< 2 bytes, with alpha.
    PIXEL_5551 = 0x1000,  ///< 2 bytes, with one bit of alpha.
    PIXEL_6666 = 0x2000,  ///< 3 bytes, with alpha.
    PIXEL_8BIT = 0x400,
};

/// Reads and writes pixels in every format, one by one or a whole image.
///
/// Channel values run from 0 to 255. Narrower channels keep the top bits, and read with the missing ones 0; one bit of
/// alpha is set for all but 0, and reads as 255. Without alpha a pixel reads as opaque. `PIXEL_A8` keeps the alpha and
/// reads it in all four channels.
///
/// An answer of 0 means that nothing was done: something is null or has no extent, the image is larger than an int can
/// tell, or the memory can't be had.
class ToConvert {
public:
    // What a format word says.

    /// Bytes of a pixel.
    static int ConvertByte(int format);
    static int ConvertBits(int format) { return 8 * ConvertByte(format); }
    /// Bytes of a row that ends at a multiple of 4.
    static int ConvertRealPitch(int format, int width);
    /// Bytes of an image whose rows follow each other without a gap.
    static int ImageSize(int format, int width, int height);
    static bool IsAlpha(int format);
    static bool IsSameFormat(int format, int other) { return format == other; }
    /// The smallest power of two from 2 on that isn't below `size`; 0 where no int holds it.
    static int FindMultiSize(int size);

    // One pixel.

    static int ConvertFormatR(int format, unsigned char const* pixel);
    static int ConvertFormatG(int format, unsigned char const* pixel);
    static int ConvertFormatB(int format, unsigned char const* pixel);
    static int ConvertFormatA(int format, unsigned char const* pixel);
    /// Of the pixel at `data` + `pixelBytes` * `x` + `y` * `pitch`.
    static int GetFormatR(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch);
    static int GetFormatG(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch);
    static int GetFormatB(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch);
    static int GetFormatA(int format, unsigned char const* data, int pixelBytes, int x, int y, int pitch);
    /// Writes the pixel, and answers its bytes.
    static int ConvertFormat(int format, unsigned char* pixel, int red, int green, int blue, int alpha);

    // From image to image: what both have room for, from the top-left corner on. A pitch is the length of a row in
    // bytes; without one the rows follow each other without a gap. They answer the bytes of the whole target.

    static int Copy(int format, unsigned char* target, int targetWidth, int targetHeight, unsigned char const* source,
                    int width, int height);
    static int CopyPitch(int format, unsigned char* target, int targetWidth, int targetHeight, int targetPitch,
                         unsigned char const* source, int width, int height, int pitch);
    static int Convert(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int format,
                       unsigned char const* source, int width, int height);
    static int ConvertPitch(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int targetPitch,
                            int format, unsigned char const* source, int width, int height, int pitch);
    /// These take the brightest colour for the alpha.
    static int AlphaRGB(int targetFormat, unsigned char* target, int targetWidth, int targetHeight, int format,
                        unsigned char const* source, int width, int height);
    static int AlphaRGBPitch(int targetFormat, unsigned char* target, int targetWidth, int targetHeight,
                             int targetPitch, int format, unsigned char const* source, int width, int height,
                             int pitch);

    // Into a new image, which the caller frees with `delete[]`. Around the source it is 0. `powerOfTwo` makes both
    // sides `FindMultiSize` of the source's. They answer the bytes of the image.

    static int MakeMultiOrCopy(int format, unsigned char** out, unsigned char const* source, int width, int height,
                               bool powerOfTwo);
    static int MakeMultiOrCopyPitch(int format, unsigned char** out, unsigned char const* source, int width, int height,
                                    int pitch, bool powerOfTwo);
    static int MakeConvert(int targetFormat, unsigned char** out, int format, unsigned char const* source, int width,
                           int height, bool powerOfTwo);
    static int MakeConvertPitch(int targetFormat, unsigned char** out, int format, unsigned char const* source,
                                int width, int height, int pitch, bool powerOfTwo);
    static int MakeConvert(int targetFormat, unsigned char** out, int targetWidth, int targetHeight, int format,
                           unsigned char const* source, int width, int height);
    static int MakeConvertPitch(int targetFormat, unsigned char** out, int targetWidth, int targetHeight,
                                int targetPitch, int format, unsigned char const* source, int width, int height,
                                int pitch);

    // A row from one fixed format to another. `length` is the source's, in bytes; what is left behind the last whole
    // pixel stays out. They answer the bytes written.

    static int ConvertARGB8888ToABGR8888(unsigned char* target, unsigned char const* source, int length);
    static int ConvertRGBA8888ToABGR8888(unsigned char* target, unsigned char const* source, int length);
    static int ConvertRGBA8888ToABGR4444(unsigned char* target, unsigned char const* source, int length);
    static int ConvertRGBA4444ToABGR4444(unsigned char* target, unsigned char const* source, int length);
    static int ConvertRGBA4444ToABGR8888(unsigned char* target, unsigned char const* source, int length);
    // The same into new memory, which the caller frees with `delete[]`.
    static int MakeARGB8888ToABGR8888(unsigned char** out, unsigned char const* source, int length);
    static int MakeRGBA8888ToABGR8888(unsigned char** out, unsigned char const* source, int length);
    static int MakeRGBA8888ToABGR4444(unsigned char** out, unsigned char const* source, int length);
    static int MakeRGBA4444ToABGR4444(unsigned char** out, unsigned char const* source, int length);
    static int MakeRGBA4444ToABGR8888(unsigned char** out, unsigned char const* source, int length);
};
