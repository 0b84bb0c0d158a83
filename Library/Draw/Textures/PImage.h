#pragma once

#include <memory>

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Draw/Textures/ToConvert.h"

struct tagRawImage;

/// The format and size of an image.
struct tagPImage {
    int m_nFormat = 0;  ///< PIXEL_ bits.
    int m_nWidth = 0;
    int m_nHeight = 0;

    void Clear() { *this = {}; }
    void SetPImage(int format, int width, int height) { *this = {format, width, height}; }
    bool IsAlpha() const { return ToConvert::IsAlpha(m_nFormat); }
};

/// The same, with what follows from it.
struct tagPImageInfo : tagPImage {
    int m_nPitch = 0;       ///< Bytes of a row.
    int m_nPixelBytes = 0;  ///< Bytes of a pixel.

    void Clear() { *this = {}; }
    /// Returns `GetSize`.
    int SetPImageInfo(int format, int width, int height);
    /// Bytes of the image. 0 also for one that is larger than an int can tell.
    int GetSize() const { return ToConvert::ImageSize(m_nFormat, m_nWidth, m_nHeight); }
};

/// An image in memory, in any pixel format.
///
/// It has an area that counts, at first all of it. Two images placed on a plane clash when each shows something where
/// their areas overlap; that need not be at the same point.
class CPImage : public tagPImageInfo {
public:
    CPImage() = default;
    CPImage(CPImage&&) = default;
    CPImage& operator=(CPImage&&) = default;
    virtual ~CPImage() = default;

    bool IsPImage() const { return m_pixels != nullptr; }
    bool IsInArea(int x, int y) const { return 0 <= x && x < m_nWidth && 0 <= y && y < m_nHeight; }
    bool IsInData(int offset) const { return 0 <= offset && offset < GetSize(); }
    CFRect GetArea() const { return m_rcArea; }

    // Making a new image in place of the old one. Without a source nothing changes. Without a size or the memory there
    // are no pixels afterwards, but the new description.

    /// All 0.
    bool CreatePImage(int format, int width, int height);
    bool CreatePImage(int format, unsigned char const* source, int width, int height);
    /// Between two formats with alpha, the brightest colour becomes the alpha.
    bool CreatePImage(int format, int sourceFormat, unsigned char const* source, int width, int height);
    bool CreatePImage(CPImage const* other);
    /// If only the new format has alpha, the brightest colour becomes it.
    bool CreatePImage(int format, CPImage const* other);
    /// The brightest colour becomes the alpha.
    bool CreatePImageAlpha(int format, int sourceFormat, unsigned char const* source, int width, int height);
    /// The description stays.
    void DeletePImage() { m_pixels.reset(); }
    void FreePImage();

    // Single pixels. They fail outside the image, and without one.

    bool SetPImage(int offset, unsigned char byte);
    /// `index` is that of the byte in its pixel.
    bool SetPImage(int x, int y, int index, unsigned char byte);
    /// Answers the bytes written.
    int SetPImageColor(int x, int y, unsigned char red, unsigned char green, unsigned char blue,
                       unsigned char alpha = 255);
    bool GetPImageColor(int x, int y, unsigned char& red, unsigned char& green, unsigned char& blue) const;
    bool GetPImageColor(int x, int y, unsigned char& red, unsigned char& green, unsigned char& blue,
                        unsigned char& alpha) const;

    // The whole image. When they fail, it is as it was.

    /// Turns it upside down.
    bool ConvertTopBottomPImage();
    /// All of the image counts afterwards.
    bool ConvertFormat(int format);
    /// From now on only the rectangle around all pixels that aren't transparent counts. Without any it is
    /// (width, height, 0, 0).
    CFRect OptimizeArea();

    // Files, and blocks of memory laid out like them: format, width and height in 16 bits each, and then the pixels.

    bool LoadPImageFile(char const* path);
    /// The old file stays when it fails: without pixels, when 16 bits don't hold a side, and on a full disk.
    bool SavePImageFile(char const* path) const;
    bool LoadPImageBuffer(unsigned char const* memory);
    /// There must be room for 6 + `GetSize` bytes.
    bool SavePImageBuffer(unsigned char* memory) const;

    // Whether two things on a plane clash.

    /// `placed` is where the area lies.
    bool IsClashOptimize(CFRect placed, CFRect other) const;
    /// The image lies at the top-left corner of `position`.
    bool IsClash(CFRect position, CFRect other) const;
    bool IsClashOther(CFPoint position, CFPoint otherPosition, CPImage const* other) const;
    /// The same image at two places.
    bool IsClashOwn(CFPoint position, CFPoint otherPosition) const {
        return IsClashOther(position, otherPosition, this);
    }

private:
    bool Create(int format, int width, int height, auto fill);
    bool CreateConverted(int format, int sourceFormat, unsigned char const* source, int width, int height,
                         decltype(ToConvert::Convert)* convert);
    bool SetPixels(int format, int width, int height, std::unique_ptr<unsigned char[]> pixels);
    bool Take(tagRawImage const& image);
    unsigned char* PixelAt(int x, int y) const;

    std::unique_ptr<unsigned char[]> m_pixels;  ///< Rows from the top, without gaps.
    CFRect m_rcArea;
};

/// Images by index and by key.
class CPImageMgr : public CTPairPVector<unsigned int, CPImage> {
public:
    /// Adds an empty image and returns its index.
    int AddPImageMgr(unsigned int key, CPImage** out) { return AddVector(key, out); }
    void DelPImageMgr(int index) { DelVector(index); }
    /// The index of the first image with the key, or -1.
    int FindPImageMgr(unsigned int key, CPImage** out) const { return FindBeginVector(key, out); }
    bool GetPImageMgrPtr(int index, CPImage** out) const { return GetVectorPtr(index, out); }

    // The new image's index, or -1 when there is no image.
    int AddPImageFile(unsigned int key, char const* path);
    int AddPImageBuffer(unsigned int key, unsigned char const* memory);
    int AddPImageBuffer(unsigned int key, int format, unsigned char const* pixels, int width, int height);

    // As in `CPImage`. False when there is no such image.
    bool IsClash(int index, CFPoint position, CFPoint otherPosition) const;
    bool IsClash(int index, int otherIndex, CFPoint position, CFPoint otherPosition) const;
    bool IsClashID(unsigned int key, CFPoint position, CFPoint otherPosition) const;
    bool IsClashID(unsigned int key, unsigned int otherKey, CFPoint position, CFPoint otherPosition) const;

private:
    int AddFilled(unsigned int key, auto fill);
};
