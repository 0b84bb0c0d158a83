/*
 * Loads textures from packs, indexes of packs, single pictures and fonts, and writes the indexes.
 * A file is read whole and checked before AddFile enters it, so a damaged one leaves no entry;
 * TakePack and TakeImage then pass the pictures on to the textures. With lazy loading a texture
 * gets its format and size at once and its pixels when the file is loaded again by its number. The
 * index that SaveTextureFile writes has the layout that LoadTextureFile reads, so the two must
 * change together.
 */
#include <algorithm>
#include <optional>
#include <string_view>
#include <vector>

#include "Library/Base/Files/ToFile.h"
#include "Library/Base/Files/WholeFile.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Draw/Textures/ToConvert.h"

/// An image as it lies in a file.
struct C2DTextureMgr::Image {
    tagTextureInfo info;
    // A view into the bytes of the file it was taken from, which must outlive it.
    std::span<unsigned char const> pixels;
    int bytesPerPixel;
};

/// What a file holds, whole and sound.
struct C2DTextureMgr::Pack {
    CWholeFile file;  ///< Keeps the pixels.
    std::vector<Image> images;

    /// Nothing for a path that names no pack, and for a damaged one.
    static std::optional<Pack> Read(std::string const& path);
    void TakeImage(int format, int bytesPerPixel);
};

namespace {

constexpr int kFontFormat = PIXEL_A8 | PIXEL_8BIT;

struct PackKind {
    std::string_view extension;
    bool isPacked;
};
constexpr PackKind kPackKinds[] = {{".lzm", true}, {".img", false}, {".eid", false}};

struct FormatCode {
    unsigned code;
    int format;
};
constexpr FormatCode kPackFormats[] = {
    {3, PIXEL_RGB | PIXEL_ARGB | PIXEL_565},
    {4, PIXEL_RGB | PIXEL_ABGR | PIXEL_565},
    {5, PIXEL_ALPHA | PIXEL_RGBA | PIXEL_4444},
    {6, PIXEL_ALPHA | PIXEL_ABGR | PIXEL_4444},
    {7, PIXEL_ALPHA | PIXEL_RGBA | PIXEL_5551},
    {8, PIXEL_ALPHA | PIXEL_ABGR | PIXEL_5551},
    {9, PIXEL_RGB | PIXEL_ARGB | PIXEL_8BIT},
    {10, PIXEL_RGB | PIXEL_ABGR | PIXEL_8BIT},
    {11, PIXEL_ALPHA | PIXEL_RGBA | PIXEL_6666},
    {12, PIXEL_ALPHA | PIXEL_ABGR | PIXEL_6666},
    {13, PIXEL_ALPHA | PIXEL_RGBA | PIXEL_8BIT},
    {14, PIXEL_ALPHA | PIXEL_ABGR | PIXEL_8BIT},
    {38, kFontFormat},
};
/// Those of Direct3D.
constexpr FormatCode kPictureFormats[] = {
    {21, PIXEL_ALPHA | PIXEL_ARGB | PIXEL_8BIT}, {22, PIXEL_ALPHA | PIXEL_ARGB | PIXEL_8BIT},
    {23, PIXEL_RGB | PIXEL_ARGB | PIXEL_565},    {25, PIXEL_ALPHA | PIXEL_ARGB | PIXEL_5551},
    {26, PIXEL_ALPHA | PIXEL_ARGB | PIXEL_4444}, {28, PIXEL_A8 | PIXEL_RGB | PIXEL_8BIT},
};

/// 0 for a code that isn't known.
int FormatOf(std::span<FormatCode const> formats, unsigned code) {
    auto const found = std::ranges::find(formats, code, &FormatCode::code);
    return found == formats.end() ? 0 : found->format;
}

/// By the ending alone; null for a path that doesn't name a pack.
PackKind const* FindKind(std::string_view path) {
    // Without its dot the extension also matches when it is the whole text, as in SaveTextureFile,
    // which passes "lzm" and not a path.
    auto const found = std::ranges::find_if(
        kPackKinds, [path](PackKind const& kind) { return path.ends_with(kind.extension.substr(1)); });
    return found == std::end(kPackKinds) ? nullptr : found;
}

/// More than the extension may follow the name, as in "stage.lzm.1".
PackKind const* FindKindAnywhere(std::string_view path) {
    // The ending goes first: "a.lzm.img" is read as ".img", though the search below would meet
    // ".lzm" before it.
    if (PackKind const* const kind = FindKind(path)) return kind;
    auto const found = std::ranges::find_if(
        kPackKinds, [path](PackKind const& kind) { return path.find(kind.extension) != path.npos; });
    return found == std::end(kPackKinds) ? nullptr : found;
}

bool ReadPackFile(CWholeFile& file, std::string const& path) {
    PackKind const* const kind = FindKindAnywhere(path);
    return kind && (kind->isPacked ? file.ReadPacked(path.c_str()) : file.Read(path.c_str()));
}

template <std::integral Number>
void Append(std::vector<unsigned char>& bytes, Number number) {
    bytes.resize(bytes.size() + sizeof number);
    // Writes into the bytes just added: 3 bytes and a 16-bit number make 5, and the number goes to
    // 4 + 1 - 2 = 3. The type of the argument sets the width in the file, hence the casts where it
    // is called.
    StoreLittleEndian(static_cast<std::make_unsigned_t<Number>>(number), &bytes.back() + 1 - sizeof number);
}

}  // namespace

std::optional<C2DTextureMgr::Pack> C2DTextureMgr::Pack::Read(std::string const& path) {
    Pack pack;
    if (!ReadPackFile(pack.file, path)) return {};
    int const format = FormatOf(kPackFormats, pack.file.Take<std::uint8_t>());
    int const count = pack.file.Take<std::uint16_t>();
    int const bytesPerPixel = pack.file.Take<std::uint8_t>();
    // An unknown format code doesn't end the reading, since the size of a picture follows from the
    // bytes per pixel in the file. A large count in a short file stops at the first picture that
    // is missing.
    for (int i = 0; i < count && pack.file.IsSound(); ++i) pack.TakeImage(format, bytesPerPixel);
    if (!pack.file.IsSound()) return {};
    return pack;
}

void C2DTextureMgr::Pack::TakeImage(int format, int bytesPerPixel) {
    int const width = file.Take<std::uint16_t>();
    int const height = file.Take<std::uint16_t>();
    // The product is made in 64 bits, as 65535 * 65535 pixels alone are more than an int holds.
    auto const pixels = file.TakeBytes(std::uint64_t{1} * width * height * bytesPerPixel);
    images.push_back({{format, width, height}, pixels, bytesPerPixel});
}

int C2DTextureMgr::LoadTextureMgr(char const* path, bool lazy) {
    if (!path) return -1;
    if (std::string_view(path).ends_with("tfi")) return LoadTextureFile(path);
    int const first = Total2DTextureMgr();
    if (!FindKind(path)) return first;
    auto const pack = Pack::Read(path);
    if (!pack) return -1;
    int const file = AddFile(0, path, static_cast<int>(pack->images.size()));
    if (file < 0) return -1;
    TakePack(file, *pack, lazy);
    // The index of the last texture: with 10 before and 13 after it is 12. A pack without images
    // would give 9, or -1 in an empty manager, which means failure, so the answer doesn't go below
    // first.
    return std::max(first, Total2DTextureMgr() - 1);
}

int C2DTextureMgr::LoadTextureMgr_TextureFile(char const* path, int count, bool lazy) {
    if (!path) return -1;
    auto const pack = Pack::Read(path);
    // The caller sets the number of textures, whatever the pack holds, and gets the number of the
    // file, not that of a texture.
    int const file = pack ? AddFile(0, path, count) : -1;
    if (file >= 0) TakePack(file, *pack, lazy);
    return file;
}

int C2DTextureMgr::LoadTextureMgr_TextureFile(int file, bool lazy) {
    if (!m_cVTextureFile.IsUsableArray(file)) return -1;
    tagtTextureFile const& entry = m_cVTextureFile[file].second;
    if (entry.m_bResident) return -1;
    // The path is copied because LoadTextureMgr_Tex assigns to m_strPath of this very entry while
    // it still uses its argument.
    if (entry.m_bSingle) return LoadTextureMgr_Tex(std::string(entry.m_strPath).c_str(), file, lazy) < 0 ? -1 : 1;
    auto const pack = Pack::Read(entry.m_strPath);
    if (!pack) return -1;
    TakePack(file, *pack, lazy);
    return 1;
}

/// The file may have changed since it was added: only its own textures are set, and those that it no longer has stay.
void C2DTextureMgr::TakePack(int file, Pack const& pack, bool lazy) {
    // The order matters: the file is marked only when loading is both asked to wait and allowed
    // to.
    bool const isPutOff = lazy && m_bRelease && MarkNotLoaded(file);
    for (auto const& texture : TexturesOf(file)) {
        // A texture knows its picture by col, not by its place in the list, so textures with 0 and
        // 2 still get pictures 0 and 2 when the one between was deleted.
        auto const picture = static_cast<std::size_t>(texture->GetTextureLC().col);
        if (picture < pack.images.size()) TakeImage(*texture, pack.images[picture], isPutOff);
    }
}

void C2DTextureMgr::TakeImage(C2DTexture& texture, Image const& image, bool isPutOff) {
    auto const [format, width, height] = image.info;
    texture.Release2DTexture();
    texture.SetTextureInfo(format, width, height, m_bMulti);
    if (!isPutOff) texture.MakeTexture(image.pixels.data(), width, height, image.bytesPerPixel);
}

int C2DTextureMgr::LoadTextureFile(char const* path) {
    CWholeFile index;
    if (!path || !index.Read(path)) return -1;
    auto const extension = index.TakeBytes(3);
    int const count = index.Take<std::int16_t>();
    std::vector<tagTextureInfo> infos;
    for (int i = 0; i < count && index.IsSound(); ++i) {
        int const format = index.Take<std::int16_t>();
        int const width = index.Take<std::uint16_t>();
        infos.push_back({format, width, index.Take<std::uint16_t>()});
    }
    if (!index.IsSound()) return -1;

    std::string const packPath = ToString::ChangeExt(path, std::string(extension.begin(), extension.end()));
    // A path that comes from a file: only that of a pack beside it is one.
    if (!FindKind(packPath)) return -1;
    // With m_bRelease the pack isn't opened here: the sizes from the index are enough, and the
    // entry is marked as not loaded. Otherwise the pack must be sound before anything is added.
    auto const pack = m_bRelease ? std::nullopt : Pack::Read(packPath);
    if (!m_bRelease && !pack) return -1;
    int const file = AddFile(CVTextureFile::kNotLoaded, packPath, count);
    if (file < 0) return -1;
    for (int i = 0; auto const& texture : TexturesOf(file)) {
        auto const [format, width, height] = infos[i++];
        texture->SetTextureInfo(format, width, height, m_bMulti);
    }
    if (pack) TakePack(file, *pack, false);
    return Total2DTextureMgr();
}

bool C2DTextureMgr::SaveTextureFile() const {
    bool isSaved = true;
    for (int file = 0; file < m_cVTextureFile.TotalVector(); ++file) {
        tagtTextureFile const& entry = m_cVTextureFile[file].second;
        std::string const extension = ToString::GetExt(entry.m_strPath);
        // The index has exactly three bytes for the extension. A path like "stage.lzm.1" ends in
        // another one and gets no index.
        bool const isPack = !entry.m_bResident && !entry.m_bSingle && extension.size() == 3 && FindKind(extension);
        auto const textures = TexturesOf(file);
        // An index tells of a pack's first images. Where one between them was deleted it would tell wrong.
        bool const isGapless =
            textures.empty() || textures.back()->GetTextureLC().col == static_cast<int>(textures.size()) - 1;
        if (!isPack || !isGapless) continue;

        std::vector<unsigned char> bytes(extension.begin(), extension.end());
        // LoadTextureFile reads as many records as this count says, so it must agree with the
        // textures written below.
        Append(bytes, entry.m_nCount);
        for (auto const& texture : textures) {
            Append(bytes, static_cast<std::int16_t>(texture->GetTextureInfo().m_nFormat));
            Append(bytes, static_cast<std::uint16_t>(texture->GetWidth()));
            Append(bytes, static_cast<std::uint16_t>(texture->GetHeight()));
        }
        std::string const path = ToString::ChangeExt(entry.m_strPath, "tfi");
        // One failure makes the answer false, but the remaining indexes are still written.
        isSaved &= ToFile::File_Replace(path.c_str(), bytes.data(), static_cast<int>(bytes.size()));
    }
    return isSaved;
}

int C2DTextureMgr::LoadTextureMgr_Tex(char const* path, int file, bool lazy) {
    CWholeFile words;
    if (!path || !words.Read(path)) return -1;
    words.Take<std::uint32_t>();
    int const format = FormatOf(kPictureFormats, words.Take<std::uint32_t>());
    words.Take<std::uint32_t>();
    // Braces evaluate from left to right, so the width is taken before the height, as they lie in
    // the file.
    tagTextureInfo const info{format, words.Take<std::int32_t>(), words.Take<std::int32_t>()};
    words.Take<std::uint32_t>();
    if (!words.IsSound() || info.m_nWidth < 0 || info.m_nHeight < 0) return -1;
    // Negative sides are ruled out above, as they would turn into huge unsigned factors. An
    // unknown format takes no pixels: the file still gets its entry, but the texture isn't set.
    std::uint64_t const size = format ? std::uint64_t{1} * info.m_nWidth * info.m_nHeight * info.Size() : 0;
    Image const image{info, words.TakeBytes(size), info.Size()};
    if (!words.IsSound()) return -1;

    // A file number without textures leads to a new entry. Otherwise the picture replaces the
    // first texture of that file, and the path changes with it unless the file is a pack.
    if (TexturesOf(file).empty()) {
        file = AddFile(0, path, 1);
        if (file < 0) return -1;
        m_cVTextureFile[file].second.m_bSingle = true;
    } else if (m_cVTextureFile[file].second.m_bSingle) {
        m_cVTextureFile[file].second.m_strPath = path;
    }
    if (format) TakeImage(*TexturesOf(file).front(), image, lazy && m_bRelease && MarkNotLoaded(file));
    return m_cVTextureFile[file].second.m_nFirst;
}

int C2DTextureMgr::LoadTextureMgr_Font(char const* path, int& size, int& currentSize, int& sheetColumns,
                                       int& pageColumns, int& pageGlyphs) {
    Pack font;
    if (!path || !FindKind(path) || !ReadPackFile(font.file, path)) return -1;
    int const glyph = font.file.Take<std::uint8_t>();
    constexpr int kSheets = 2;
    for (int i = 0; i < kSheets; ++i) font.TakeImage(kFontFormat, 1);
    int const pages = font.file.Take<std::uint8_t>();
    for (int i = 0; i < pages && font.file.IsSound(); ++i) font.TakeImage(kFontFormat, 1);
    // Both tests must come before the divisions below: glyph is a divisor, and images[kSheets]
    // exists only if the pages were read.
    if (!font.file.IsSound() || glyph == 0) return -1;

    // Nothing can be found on sheets without a column.
    int const inSheetRow = font.images[0].info.m_nWidth / glyph;
    int const inPageRow = pages > 0 ? font.images[kSheets].info.m_nWidth / glyph : 0;
    if (inSheetRow == 0 || (pages > 0 && inPageRow == 0)) return -1;
    int const file = AddFile(0, path, kSheets + pages);
    if (file < 0) return -1;
    // A resident file is refused when it is to be loaded again by its number, so its pixels are
    // made now and not put off.
    m_cVTextureFile[file].second.m_bResident = true;
    TakePack(file, font, false);
    size = currentSize = glyph;
    sheetColumns = inSheetRow;
    pageColumns = inPageRow;
    // A page counts as square: 256 texels with glyphs of 16 give 16 columns and 256 glyphs.
    pageGlyphs = SaturatedProduct(inPageRow, inPageRow);
    return Total2DTextureMgr() - 1;
}
