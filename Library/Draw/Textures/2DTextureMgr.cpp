/*
 * Keeps the list of textures and the list of their files in step, so that a texture leads to its
 * file and a file to its run of textures. `AddFile` extends both lists, and deleting shifts the
 * numbers behind the gap. In release mode a lookup with `touch` stamps the file and reads it again
 * if the surface is missing, while `ProcessTextureFile` compares those stamps with the clock and
 * releases what went unused.
 */
#include <climits>

#include "Library/Draw/Quads/ImageInfo.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// A texture is gone: those behind it have moved down, and pieces of its own belong to none.
void Renumber(CTPairVector<int, CFRect>& pieces, int deleted) {
    for (auto& [texture, piece] : pieces) {
        // A piece set to -1 here can't meet the next test, because `deleted` is 0 or more. With 3
        // deleted, 3 becomes -1, 5 becomes 4 and 2 stays.
        if (texture == deleted) texture = -1;
        if (texture > deleted) --texture;
    }
}

}  // namespace

void C2DTextureMgr::Init2DTextureMgr() { m_bMulti = m_bRelease = false; }

void C2DTextureMgr::Free2DTextureMgr() {
    Del2DTextureMgr();
    m_cPos.DelVector();
}

// Numbers run from 0 to `SHRT_MAX`, so the last texture is added while the total is 32767. It gets
// no entry in the file list.
int C2DTextureMgr::Add2DTextureMgr(C2DTexture** out) { return Total2DTextureMgr() > SHRT_MAX ? -1 : AddVector(out); }

bool C2DTextureMgr::AddOver2DTextureMgr(int index, C2DTexture** out) {
    C2DTexture* texture = nullptr;
    return index <= SHRT_MAX && AddOverVector(index, out ? out : &texture);
}

int C2DTextureMgr::AddTextureMgr(C2DTexture** out) {
    if (AddFile(CVTextureFile::kUntimed, "none", 1) < 0) return -1;
    int const index = Total2DTextureMgr() - 1;
    GetVectorPtr(index, out);
    return index;
}

/// Adds a file with that many new textures. -1, with nothing added, when the numbers don't suffice.
int C2DTextureMgr::AddFile(double key, std::string const& path, int count) {
    int const first = Total2DTextureMgr();
    // Testing `count` alone first keeps the sum from overflowing. From 32760 on, 8 textures still
    // fit, 9 don't.
    if (count < 0 || count > SHRT_MAX || first + count > SHRT_MAX + 1) return -1;
    tagtTextureFile* entry = nullptr;
    int const file = m_cVTextureFile.AddTextureFile(key, &entry);
    if (file < 0) return -1;
    entry->SetTextureFile(path, first, count);
    for (int i = 0; i < count; ++i) {
        C2DTexture* texture = nullptr;
        if (AddVector(&texture) >= 0) texture->SetTextureLC(file, i);
    }
    return file;
}

bool C2DTextureMgr::Del2DTextureMgr(int index) {
    if (!IsUsableArray(index)) return false;
    // Read before `DelVector` takes the texture away.
    int const file = (*this)[index]->GetTextureLC().line;
    DelVector(index);
    for (auto const& texture : *this) Renumber(*texture, index);
    Renumber(m_cPos, index);
    for (auto& [key, entry] : m_cVTextureFile) {
        // A file that starts at `index` keeps its start, since its next texture moves there: first
        // 4 with 3 textures becomes first 4 with 2.
        if (entry.m_nFirst > index) --entry.m_nFirst;
    }

    tagtTextureFile* entry = nullptr;
    if (!m_cVTextureFile.GetTextureFile(file, &entry) || --entry->m_nCount > 0) return true;
    m_cVTextureFile.DelTextureFile(file);
    // The emptied file's entry is gone, so textures of later files must follow the shifted file
    // numbers.
    for (auto const& texture : *this) {
        if (texture->m_tFile.line > file) --texture->m_tFile.line;
    }
    return true;
}

void C2DTextureMgr::Del2DTextureMgr() {
    DelVector();
    m_cVTextureFile.DelTextureFile();
}

bool C2DTextureMgr::Get2DTextureMgr(int index, C2DTexture** out, bool touch) {
    if (!IsUsableArray(index)) return false;
    C2DTexture* const texture = (*this)[index].get();
    if (out) *out = texture;
    // The answer only says that the number exists: after a failed load the texture still comes
    // back, without a surface.
    if (touch && m_bRelease) Touch(*texture);
    return true;
}

/// The texture is about to be drawn.
void C2DTextureMgr::Touch(C2DTexture const& texture) {
    int const file = texture.GetTextureLC().line;
    double key = 0;
    if (!m_cVTextureFile.GetTextureFile(file, key) || key == CVTextureFile::kUntimed) return;
    m_cVTextureFile.ChangeTextureFile(file, gtResizeInfo.m_dProcess);
    if (texture.IsTexture() || texture.m_bLoadFailed) return;
    LoadTextureMgr_TextureFile(file, false);
    // One read serves the whole file, so its other textures are marked too, and drawing one of
    // them doesn't repeat a failed read. `Release2DTexture` clears the mark.
    for (auto const& loaded : TexturesOf(file)) loaded->m_bLoadFailed = !loaded->IsTexture();
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int& multiWidth, int& multiHeight) const {
    if (!IsUsableArray(index)) return false;
    multiWidth = (*this)[index]->GetMultiWidth();
    multiHeight = (*this)[index]->GetMultiHeight();
    return true;
}

bool C2DTextureMgr::Get2DTextureMgr(int index, float& multiWidth, float& multiHeight) const {
    if (!IsUsableArray(index)) return false;
    multiWidth = (*this)[index]->GetMultiWidthF();
    multiHeight = (*this)[index]->GetMultiHeightF();
    return true;
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int& multiWidth, int& multiHeight, int& width, int& height) const {
    if (!Get2DTextureMgr(index, multiWidth, multiHeight)) return false;
    width = (*this)[index]->GetWidth();
    height = (*this)[index]->GetHeight();
    return true;
}

bool C2DTextureMgr::Get2DTextureMgr(int index, float& multiWidth, float& multiHeight, float& width,
                                    float& height) const {
    if (!Get2DTextureMgr(index, multiWidth, multiHeight)) return false;
    width = (*this)[index]->GetWidthF();
    height = (*this)[index]->GetHeightF();
    return true;
}

bool C2DTextureMgr::Get2DTextureMgr(int index, tagImageInfo* out) const {
    float multiWidth = 0;
    float multiHeight = 0;
    float width = 0;
    float height = 0;
    if (!out || !Get2DTextureMgr(index, multiWidth, multiHeight, width, height)) return false;
    out->SetImageInfo(index, CFRect(0, 0, width, height), multiWidth, multiHeight, 0);
    return true;
}

void C2DTextureMgr::Release2DTextureMgr(int index) {
    if (IsUsableArray(index)) (*this)[index]->Release2DTexture();
}

void C2DTextureMgr::ReleaseTextureMgr_TextureFile(int file) {
    if (!m_cVTextureFile.IsUsableArray(file) || m_cVTextureFile[file].second.m_bResident) return;
    for (auto const& texture : TexturesOf(file)) texture->Release2DTexture();
    // An untimed file has lost its surfaces too, but keeps its key, and `Touch` won't load it
    // again.
    MarkNotLoaded(file);
}

void C2DTextureMgr::ProcessTextureFile(double seconds) {
    if (!m_bRelease) return;
    for (int file = 0; file < m_cVTextureFile.TotalVector(); ++file) {
        double const lastUse = m_cVTextureFile[file].first;
        // With `seconds` 30, a file last drawn at 100 stays at 129 and goes at 130, unless it is
        // resident.
        if (lastUse > CVTextureFile::kNotLoaded && gtResizeInfo.m_dProcess - lastUse >= seconds) {
            ReleaseTextureMgr_TextureFile(file);
        }
    }
}

bool C2DTextureMgr::GetTextureArray(int file, int& first, int& count) const {
    if (!GetTextureArray(file, first)) return false;
    count = m_cVTextureFile[file].second.m_nCount;
    return true;
}

bool C2DTextureMgr::GetTextureArray(int file, int& first) const {
    if (!m_cVTextureFile.IsUsableArray(file)) return false;
    first = m_cVTextureFile[file].second.m_nFirst;
    return true;
}

std::span<lists::Owned<C2DTexture> const> C2DTextureMgr::TexturesOf(int file) const {
    int first = 0;
    int count = 0;
    GetTextureArray(file, first, count);
    // An unknown file leaves `last` at -1, an empty range; first 4 with 3 textures gives 4 to 6.
    // The span points into the texture list, so don't keep it across adding or deleting.
    int last = first + count - 1;
    if (!ClipEntryRange(first, last)) return {};
    return {begin() + first, begin() + last + 1};
}

/// False for textures that have no file to come back from.
bool C2DTextureMgr::MarkNotLoaded(int file) {
    // `file` must be a valid index, which the caller checks. An untimed key has to survive, as
    // `Touch` knows such files by it.
    return m_cVTextureFile[file].first != CVTextureFile::kUntimed &&
           m_cVTextureFile.ChangeTextureFile(file, CVTextureFile::kNotLoaded);
}
