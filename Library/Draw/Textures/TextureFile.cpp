/*
 * Keeps the record of a texture file, its path and its run of textures, and limits how many files
 * there can be.
 */
#include "Library/Draw/Textures/TextureFile.h"

#include <climits>

#include "Library/Base/Texts/ToString.h"

void tagtTextureFile::SetTextureFile(char const* path, int first, int count) {
    SetTextureFile(path && *path ? std::string(path) : m_strPath, first, count);
}

void tagtTextureFile::SetTextureFile(std::string const& path, int first, int count) {
    m_strPath = path;
    m_nFirst = static_cast<short>(first);
    m_nCount = static_cast<short>(count);
}

bool tagtTextureFile::IsFile(char const* part) const {
    return part && IsFile() && m_strPath.find(part) != std::string::npos;
}

void tagtTextureFile::ChangeExt(std::string& out, std::string const& extension) const {
    out = ToString::ChangeExt(m_strPath, extension);
}

int CVTextureFile::AddTextureFile(double key, tagtTextureFile** out) {
    // The highest number given out is 32767, which still fits a short: with 32768 files there,
    // none is added.
    return TotalVector() > SHRT_MAX ? -1 : AddVector(key, out);
}
