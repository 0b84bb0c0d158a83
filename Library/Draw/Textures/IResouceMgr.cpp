/*
 * Holds one image as a description and a buffer of its own, filled from a file or from memory,
 * converted, or saved. Each change first makes the new pixels and only then replaces both, so a
 * failure leaves the old image.
 */
#include "Library/Draw/Textures/IResouceMgr.h"

#include <cstdint>

#include "Library/Draw/Textures/RawImage.h"

std::string CIResouceMgr::PathOf(std::string const& name) const {
    return m_strPath.empty() ? name : m_strPath + '\\' + name;
}

bool CIResouceMgr::Take(tagRawImage const& image) {
    unsigned char* pixels = nullptr;
    if (!ToConvert::MakeMultiOrCopy(image.format, &pixels, image.pixels, image.width, image.height, false))
        return false;
    m_pixels.reset(pixels);
    m_tTextureInfo = {image.format, image.width, image.height};
    return true;
}

bool CIResouceMgr::LoadImage(std::string const& name) {
    CWholeFile file;
    return file.Read(PathOf(name).c_str()) && Take(FindRawImage<std::uint32_t>(file));
}

bool CIResouceMgr::LoadImageMem(char const* block) {
    return Take(FindRawImage<std::uint32_t>(reinterpret_cast<unsigned char const*>(block)));
}

bool CIResouceMgr::SaveImage(std::string const& name) {
    auto const& [format, width, height] = m_tTextureInfo;
    // `SaveRawImage` runs before the pixels are tested, so without an image the answer is false
    // whatever it returned.
    return SaveRawImage<std::uint32_t>({format, width, height, GetImage()}, PathOf(name).c_str()) && GetImage();
}

bool CIResouceMgr::ConvertImage(tagTextureInfo target) {
    unsigned char* pixels = nullptr;
    auto const& [format, width, height] = m_tTextureInfo;
    if (!ToConvert::MakeConvert(target.m_nFormat, &pixels, target.m_nWidth, target.m_nHeight, format, GetImage(), width,
                                height)) {
        return false;
    }
    // Only now may the old buffer go, since the conversion read from it.
    m_pixels.reset(pixels);
    m_tTextureInfo = target;
    return true;
}
