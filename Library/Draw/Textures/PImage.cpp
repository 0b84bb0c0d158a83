/*
 * Keeps pictures as blocks of pixels, makes them from other blocks, files and images, converts
 * them, and tests whether two of them clash on a plane. New pixels reach an image through
 * SetPixels, which sets description, area and pixels together so that they agree. Loading goes
 * through Take, and access by coordinates through PixelAt. The manager at the end hands its work
 * to the images that it finds by index or key.
 */
#include "Library/Draw/Textures/PImage.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <new>
#include <utility>

#include "Library/Base/Saturate.h"
#include "Library/Draw/Textures/RawImage.h"

// SetPImage belongs to the base and replaces the format and the two sides alone. Pitch and pixel
// bytes must follow here, or PixelAt would go on with the old ones. The pitch is the size of an
// image one row high: 10 pixels of 4 bytes give 40.
int tagPImageInfo::SetPImageInfo(int format, int width, int height) {
    SetPImage(format, width, height);
    m_nPixelBytes = ToConvert::ConvertByte(format);
    m_nPitch = ToConvert::ImageSize(format, width, 1);
    return GetSize();
}

bool CPImage::Create(int format, int width, int height, auto fill) {
    int const size = ToConvert::ImageSize(format, width, height);
    // The empty parentheses make the array all 0, which CreatePImage without a source relies on.
    // No size or no memory gives null: fill is skipped, but SetPixels still stores the new
    // description and drops the old pixels.
    std::unique_ptr<unsigned char[]> pixels(size > 0 ? new (std::nothrow) unsigned char[size]() : nullptr);
    if (pixels) fill(pixels.get());  // The old ones are still there, as they may be the source.
    return SetPixels(format, width, height, std::move(pixels));
}

bool CPImage::SetPixels(int format, int width, int height, std::unique_ptr<unsigned char[]> pixels) {
    SetPImageInfo(format, width, height);
    m_rcArea.SetRect(static_cast<float>(width), static_cast<float>(height));
    m_pixels = std::move(pixels);
    return IsPImage();
}

bool CPImage::CreatePImage(int format, int width, int height) {
    return Create(format, width, height, [](unsigned char*) {});
}

bool CPImage::CreatePImage(int format, unsigned char const* source, int width, int height) {
    return source && Create(format, width, height, [&](unsigned char* pixels) {
               ToConvert::Copy(format, pixels, width, height, source, width, height);
           });
}

bool CPImage::CreateConverted(int format, int sourceFormat, unsigned char const* source, int width, int height,
                              decltype(ToConvert::Convert)* convert) {
    return source && Create(format, width, height, [&](unsigned char* pixels) {
               convert(format, pixels, width, height, sourceFormat, source, width, height);
           });
}

bool CPImage::CreatePImage(int format, int sourceFormat, unsigned char const* source, int width, int height) {
    // The alpha of the source gives way to the brightest colour when both formats have one. The
    // overload that takes a CPImage does so in another case: when the new format alone has one.
    bool const bothAlpha = ToConvert::IsAlpha(format) && ToConvert::IsAlpha(sourceFormat);
    return CreateConverted(format, sourceFormat, source, width, height,
                           bothAlpha ? ToConvert::AlphaRGB : ToConvert::Convert);
}

bool CPImage::CreatePImageAlpha(int format, int sourceFormat, unsigned char const* source, int width, int height) {
    return CreateConverted(format, sourceFormat, source, width, height, ToConvert::AlphaRGB);
}

// An image can be copied onto itself, as Create fills the new pixels before it lets go of the old.
// The other's area isn't copied: all of the copy counts.
bool CPImage::CreatePImage(CPImage const* other) {
    return other && CreatePImage(other->m_nFormat, other->m_pixels.get(), other->m_nWidth, other->m_nHeight);
}

bool CPImage::CreatePImage(int format, CPImage const* other) {
    if (!other) return false;
    bool const newAlpha = ToConvert::IsAlpha(format) && !other->IsAlpha();
    return CreateConverted(format, other->m_nFormat, other->m_pixels.get(), other->m_nWidth, other->m_nHeight,
                           newAlpha ? ToConvert::AlphaRGB : ToConvert::Convert);
}

void CPImage::FreePImage() {
    DeletePImage();
    Clear();
}

unsigned char* CPImage::PixelAt(int x, int y) const {
    if (!m_pixels || !IsInArea(x, y)) return nullptr;
    // With a pitch of 40 and 4 bytes per pixel, (3, 2) lies at 40 * 2 + 4 * 3 = 92. Both products
    // are made in ptrdiff_t.
    return m_pixels.get() + std::ptrdiff_t{m_nPitch} * y + std::ptrdiff_t{m_nPixelBytes} * x;
}

bool CPImage::SetPImage(int offset, unsigned char byte) {
    if (!m_pixels || !IsInData(offset)) return false;
    m_pixels[offset] = byte;
    return true;
}

bool CPImage::SetPImage(int x, int y, int index, unsigned char byte) {
    unsigned char* const pixel = PixelAt(x, y);
    if (!pixel || index < 0 || index >= m_nPixelBytes) return false;
    pixel[index] = byte;
    return true;
}

int CPImage::SetPImageColor(int x, int y, unsigned char red, unsigned char green, unsigned char blue,
                            unsigned char alpha) {
    return ToConvert::ConvertFormat(m_nFormat, PixelAt(x, y), red, green, blue, alpha);
}

bool CPImage::GetPImageColor(int x, int y, unsigned char& red, unsigned char& green, unsigned char& blue) const {
    unsigned char alpha = 0;
    return GetPImageColor(x, y, red, green, blue, alpha);
}

bool CPImage::GetPImageColor(int x, int y, unsigned char& red, unsigned char& green, unsigned char& blue,
                             unsigned char& alpha) const {
    unsigned char const* const pixel = PixelAt(x, y);
    if (!pixel) return false;
    red = static_cast<unsigned char>(ToConvert::ConvertFormatR(m_nFormat, pixel));
    green = static_cast<unsigned char>(ToConvert::ConvertFormatG(m_nFormat, pixel));
    blue = static_cast<unsigned char>(ToConvert::ConvertFormatB(m_nFormat, pixel));
    alpha = static_cast<unsigned char>(ToConvert::ConvertFormatA(m_nFormat, pixel));
    return true;
}

bool CPImage::ConvertTopBottomPImage() {
    if (!m_pixels) return false;
    // Rows are swapped from the outside in: of 5 rows 0 and 4, then 1 and 3, while row 2 stays.
    // The two ranges never overlap, which swap_ranges needs.
    for (int top = 0, bottom = m_nHeight - 1; top < bottom; ++top, --bottom) {
        std::swap_ranges(PixelAt(0, top), PixelAt(0, top) + m_nPitch, PixelAt(0, bottom));
    }
    return true;
}

bool CPImage::ConvertFormat(int format) {
    unsigned char* pixels = nullptr;
    // Until MakeConvert has succeeded, m_pixels isn't touched. The block that it hands out then
    // belongs to the unique_ptr, which frees it with delete[].
    if (!ToConvert::MakeConvert(format, &pixels, m_nFormat, m_pixels.get(), m_nWidth, m_nHeight, false)) return false;
    return SetPixels(format, m_nWidth, m_nHeight, std::unique_ptr<unsigned char[]>(pixels));
}

CFRect CPImage::OptimizeArea() {
    // Begins inverted, so that the first visible pixel sets all four edges. Right and bottom lie
    // one past the pixel: a lone one at (3, 5) gives (3, 5, 4, 6). The scan covers the whole
    // image, not the area left by an earlier call.
    int left = m_nWidth, top = m_nHeight, right = 0, bottom = 0;
    for (int y = 0; y < m_nHeight; ++y) {
        for (int x = 0; x < m_nWidth; ++x) {
            if (!ToConvert::ConvertFormatA(m_nFormat, PixelAt(x, y))) continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = y + 1;
        }
    }
    return m_rcArea = CFRect(left, top, right, bottom);
}

bool CPImage::Take(tagRawImage const& image) {
    // CreatePImage may fail after it has changed the description, so it works on a separate image,
    // and this one is replaced once that is complete.
    CPImage taken;
    if (!taken.CreatePImage(image.format, image.pixels, image.width, image.height)) return false;
    *this = std::move(taken);
    return true;
}

bool CPImage::LoadPImageFile(char const* path) {
    CWholeFile file;
    // The pixels found lie in the memory of file, which has to live until Take has copied them.
    return file.Read(path) && Take(FindRawImage<std::uint16_t>(file));
}

bool CPImage::LoadPImageBuffer(unsigned char const* memory) { return Take(FindRawImage<std::uint16_t>(memory)); }

bool CPImage::SavePImageFile(char const* path) const {
    return m_pixels && SaveRawImage<std::uint16_t>({m_nFormat, m_nWidth, m_nHeight, m_pixels.get()}, path);
}

bool CPImage::SavePImageBuffer(unsigned char* memory) const {
    return m_pixels && WriteRawImage<std::uint16_t>({m_nFormat, m_nWidth, m_nHeight, m_pixels.get()}, memory);
}

bool CPImage::IsClashOptimize(CFRect placed, CFRect other) const {
    CFRect const overlap = placed.IntersectRect(other);
    if (!overlap.IsUsable()) return false;
    // Brings the overlap from the plane into the image. When the area begins at (10, 20) and is
    // placed at (110, 220), the difference is (100, 200), and an overlap from (115, 230) begins at
    // pixel (15, 30).
    CFRect const cut = overlap - (placed.TopLeft() - m_rcArea.TopLeft());
    int const right = std::min(SaturateToInt(cut.right), m_nWidth);
    int const bottom = std::min(SaturateToInt(cut.bottom), m_nHeight);
    for (int y = std::max(SaturateToInt(cut.top), 0); y < bottom; ++y) {
        for (int x = std::max(SaturateToInt(cut.left), 0); x < right; ++x) {
            if (ToConvert::ConvertFormatA(m_nFormat, PixelAt(x, y))) return true;
        }
    }
    return false;
}

bool CPImage::IsClash(CFRect position, CFRect other) const {
    // The area keeps its distance from the image's corner: one from (10, 20) begins at (110, 220)
    // when position begins at (100, 200). The size of position plays no part.
    return IsClashOptimize(m_rcArea + position.TopLeft(), other);
}

bool CPImage::IsClashOther(CFPoint position, CFPoint otherPosition, CPImage const* other) const {
    if (!other) return false;
    CFRect const placed = m_rcArea + position;
    CFRect const otherPlaced = other->m_rcArea + otherPosition;
    // Both look at the same overlap, but for a visible pixel of their own, so an image that is
    // transparent there prevents the clash.
    return IsClashOptimize(placed, otherPlaced) && other->IsClashOptimize(otherPlaced, placed);
}

int CPImageMgr::AddFilled(unsigned int key, auto fill) {
    CPImage* image = nullptr;
    int const index = AddPImageMgr(key, &image);
    // A negative index comes without an image, so it is tested before fill runs. When fill fails,
    // the entry is taken out again, and no empty image stays under the key.
    if (index < 0 || fill(*image)) return index;
    DelPImageMgr(index);
    return -1;
}

int CPImageMgr::AddPImageFile(unsigned int key, char const* path) {
    return AddFilled(key, [&](CPImage& image) { return image.LoadPImageFile(path); });
}

int CPImageMgr::AddPImageBuffer(unsigned int key, unsigned char const* memory) {
    return AddFilled(key, [&](CPImage& image) { return image.LoadPImageBuffer(memory); });
}

int CPImageMgr::AddPImageBuffer(unsigned int key, int format, unsigned char const* pixels, int width, int height) {
    return AddFilled(key, [&](CPImage& image) { return image.CreatePImage(format, pixels, width, height); });
}

bool CPImageMgr::IsClash(int index, CFPoint position, CFPoint otherPosition) const {
    return IsClash(index, index, position, otherPosition);
}

bool CPImageMgr::IsClash(int index, int otherIndex, CFPoint position, CFPoint otherPosition) const {
    CPImage* image = nullptr;
    CPImage* other = nullptr;
    return GetPImageMgrPtr(index, &image) && GetPImageMgrPtr(otherIndex, &other) &&
           image->IsClashOther(position, otherPosition, other);
}

bool CPImageMgr::IsClashID(unsigned int key, CFPoint position, CFPoint otherPosition) const {
    return IsClash(FindBeginVector(key), position, otherPosition);
}

bool CPImageMgr::IsClashID(unsigned int key, unsigned int otherKey, CFPoint position, CFPoint otherPosition) const {
    return IsClash(FindBeginVector(key), FindBeginVector(otherKey), position, otherPosition);
}
