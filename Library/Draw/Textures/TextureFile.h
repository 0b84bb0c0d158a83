#pragma once

#include <string>

#include "Library/Base/Lists/PairVector.h"

/// A file that textures come from: they are `m_nCount` neighbours in the texture manager.
struct tagtTextureFile {
    std::string m_strPath;
    short m_nFirst = 0;
    short m_nCount = 0;
    bool m_bResident = false;  ///< Never released: a font.
    bool m_bSingle = false;    ///< A file of one picture that isn't a pack.

    void Clear() { *this = {}; }
    /// Null and an empty path keep the old one.
    void SetTextureFile(char const* path, int first, int count);
    void SetTextureFile(std::string const& path, int first, int count);

    bool IsFile() const { return !m_strPath.empty(); }
    /// Whether the path has `part` anywhere.
    bool IsFile(char const* part) const;
    /// Gives the path with another extension.
    void ChangeExt(std::string& out, std::string const& extension) const;
};

/// The files of a texture manager. The key is the time of the last use in seconds, or one of the two marks.
class CVTextureFile : public CTPairVector<double, tagtTextureFile> {
public:
    static constexpr double kNotLoaded = -1;
    static constexpr double kUntimed = -1024;  ///< Neither stamped nor released by time.

    void InitVTextureFile() {}
    void FreeVTextureFile() { DelVector(); }

    /// The new file's number, or -1 when the numbers are used up.
    int AddTextureFile(double key, tagtTextureFile** out);
    void DelTextureFile() { DelVector(); }
    bool DelTextureFile(int index) { return DelVector(index); }
    bool GetTextureFile(int index, tagtTextureFile** out) { return GetVectorPtr(index, out); }
    bool GetTextureFile(int index, double& key) const { return GetID(index, key); }
    bool ChangeTextureFile(int index, double key) { return ChangeID(index, key); }

    bool BeginTextureFile(tagtTextureFile** out) { return VectorBegin(out); }
    bool BeginTextureFile(double& key, tagtTextureFile** out) { return VectorBegin(key, out); }
    bool NextTextureFile(tagtTextureFile** out) { return VectorNext(out); }
    bool NextTextureFile(double& key, tagtTextureFile** out) { return VectorNext(key, out); }
    int BeginTextureFileToArray() const { return CurIterater(); }
};
