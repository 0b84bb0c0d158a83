#pragma once

#include <span>
#include <string>

#include "Engine/Texture.h"
#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/PVector.h"
#include "Library/Draw/Textures/ActMgr.h"
#include "Library/Draw/Textures/Pos.h"
#include "Library/Draw/Textures/TextureFile.h"

class CPVDrawImageVecTexInfo;
class CVDrawImageVecTexInfo;
struct tagDrawImageVecTexInfo;
struct tagImageInfo;

/// How an image's pixels lie.
struct tagTextureInfo {
    int m_nFormat = 0x411;  ///< PIXEL_ bits.
    int m_nWidth = 0;
    int m_nHeight = 0;

    void Clear() { *this = {}; }
    /// The bytes of a pixel, not of the image.
    int Size() const;
};

/// A numbered texture of a `C2DTextureMgr`, with the tables that cut it into pieces. It is empty, described, or has its
/// surface: the engine's texture, which keeps the pixels for a lost device.
///
/// The bases have equal names: qualify `size`, `DelVector` and loops.
class C2DTexture : public CPos, public CActMgr {
public:
    C2DTexture() { Init2DTexture(); }
    virtual ~C2DTexture() { Free2DTexture(); }

    void Init2DTexture();
    void Free2DTexture();

    /// Describes the image. Its surface has sides that are powers of two if `multi`. Returns the bytes of a pixel.
    int SetTextureInfo(int format, int width, int height, bool multi);
    tagTextureInfo const& GetTextureInfo() const { return m_tTextureInfo; }
    /// Makes the surface from pixels in the format of the description, in rows of the surface's width. A failure
    /// changes nothing: without pixels, with another size of pixel or an unknown format, or when a side is 0 or longer
    /// than `kMostSide`.
    bool LoadTexture(unsigned char const* pixels, bool, int code, int bytesPerPixel);
    /// Gives up the surface alone.
    void Release2DTexture();
    bool IsTexture() const { return m_pTexture != nullptr; }
    /// The surface, or null.
    engine::Texture* GetTexture() const { return m_pTexture; }

    /// Where it comes from: the number of its file, and of its picture in there.
    void SetTextureLC(int file, int picture) { m_tFile = {file, picture}; }
    tagLineCol GetTextureLC() const { return m_tFile; }

    /// Is the surface larger than the image?
    bool IsMulti() const { return m_nMultiWidth != GetWidth() || m_nMultiHeight != GetHeight(); }
    int GetWidth() const { return m_tTextureInfo.m_nWidth; }
    int GetHeight() const { return m_tTextureInfo.m_nHeight; }
    int GetMultiWidth() const { return m_nMultiWidth; }
    int GetMultiHeight() const { return m_nMultiHeight; }
    float GetWidthF() const { return static_cast<float>(GetWidth()); }
    float GetHeightF() const { return static_cast<float>(GetHeight()); }
    float GetMultiWidthF() const { return static_cast<float>(GetMultiWidth()); }
    float GetMultiHeightF() const { return static_cast<float>(GetMultiHeight()); }

    // Its tables. The files name textures from `first` on. These return how many positions or actions it then has, or
    // -1; a file that can't be read whole changes nothing.

    int LoadTexturePos(int first, char const* path);
    int LoadTextureSpr(int first, char const* path);

    // Lookups, with the size of this texture's surface. False, with nothing changed, for a number that doesn't exist.

    /// The whole image without a table.
    bool GetTexturePos(int index, CFRect& source, float& width, float& height) const;
    bool GetTexturePos(int index, int& texture, CFRect& source, float& width, float& height) const;
    /// A frame of an action's first sprite, or of another. One whose position isn't in the table gives only the size.
    bool GetTextureSpr(int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& width,
                       float& height, int& flips) const;
    bool GetTextureSpr(int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& scaleX,
                       float& scaleY, float& angle, float& width, float& height, int& flips) const;
    bool GetTextureSpr(int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source, float& width,
                       float& height, int& flips) const;
    bool GetTextureSpr(int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source, float& scaleX,
                       float& scaleY, float& angle, float& width, float& height, int& flips) const;

    static constexpr int kMostSide = 8192;

private:
    friend class C2DTextureMgr;

    /// From rows of that width.
    bool MakeTexture(unsigned char const* pixels, int width, int height, int bytesPerPixel);

    engine::Held<engine::Texture> m_pTexture;
    tagTextureInfo m_tTextureInfo;
    int m_nMultiWidth = 0;
    int m_nMultiHeight = 0;
    tagLineCol m_tFile;
    bool m_bLoadFailed = false;  ///< Since the last release: it isn't tried again for every quad.
};

/// All textures of the self-drawn layer, by number, and the files that they come from.
///
/// In release mode a file whose textures weren't drawn for a while gives up their surfaces, and the next drawing reads
/// it again. What is loaded `lazy` is then only described until it is drawn.
///
/// Loading answers -1 and changes nothing when a file is missing, cut or damaged. An image in a format that isn't
/// known, or too large for a surface, is described only. Paths name real files: `engine::packagePath` gives those of
/// the package.
class C2DTextureMgr : public CTPVector<C2DTexture> {
public:
    bool m_bMulti = false;  ///< Surfaces of textures that are loaded from now on have sides that are powers of two.

    void Init2DTextureMgr();
    void Free2DTextureMgr();
    void SetReleaseTextureMgr(bool release) { m_bRelease = release; }

    int Total2DTextureMgr() const { return TotalVector(); }
    /// The new texture's number, or -1 when the numbers are used up. `out` is optional in all three.
    int Add2DTextureMgr(C2DTexture** out);
    /// Appends textures until there is one at `index`.
    bool AddOver2DTextureMgr(int index, C2DTexture** out);
    /// A texture without a file, for the caller to fill. It is never released by time.
    int AddTextureMgr(C2DTexture** out);

    /// Those behind it move down by a number, and the tables that name them follow.
    bool Del2DTextureMgr(int index);
    void Del2DTextureMgr();

    // Lookups. They answer false for a number that doesn't exist.

    /// For drawing, with `touch`: in release mode it stamps the texture's file, and loads it if need be.
    bool Get2DTextureMgr(int index, C2DTexture** out, bool touch);
    /// The surface's size; then also the image's.
    bool Get2DTextureMgr(int index, int& multiWidth, int& multiHeight) const;
    bool Get2DTextureMgr(int index, float& multiWidth, float& multiHeight) const;
    bool Get2DTextureMgr(int index, int& multiWidth, int& multiHeight, int& width, int& height) const;
    bool Get2DTextureMgr(int index, float& multiWidth, float& multiHeight, float& width, float& height) const;
    /// Makes it the whole image.
    bool Get2DTextureMgr(int index, tagImageInfo* out) const;

    // Releasing

    void Release2DTextureMgr(int index);
    /// All textures of a file, unless it is resident.
    void ReleaseTextureMgr_TextureFile(int file);
    /// In release mode, releases the files that weren't used for `seconds`, by the clock of `gtResizeInfo`.
    void ProcessTextureFile(double seconds);

    // Loading

    /// A pack, which may be packed, or its index, by the path's ending: "img", "eid", "lzm", "tfi". Returns the last
    /// new texture's number; the count of textures if there was none, or with another ending.
    int LoadTextureMgr(char const* path, bool lazy);
    /// A pack as `count` textures, whatever it holds. Returns the file's number.
    int LoadTextureMgr_TextureFile(char const* path, int count, bool lazy);
    /// Reads a known file again. Returns 1.
    int LoadTextureMgr_TextureFile(int file, bool lazy);
    /// An index describes the images of a pack, which in release mode is read only when it is drawn. Returns the count
    /// of textures.
    int LoadTextureFile(char const* path);
    /// Writes the index of every pack beside it. False when one couldn't be written.
    bool SaveTextureFile() const;
    /// A file of one picture, into the first texture of `file` or into a new one. Returns the texture's number.
    int LoadTextureMgr_Tex(char const* path, int file, bool lazy);
    /// The sheets and pages of a font, which stay. Returns the last one's number. The five numbers, which are set only
    /// then: the size of a glyph twice, glyphs in a row of a sheet and of a page, and glyphs on a page.
    int LoadTextureMgr_Font(char const* path, int& size, int& currentSize, int& sheetColumns, int& pageColumns,
                            int& pageGlyphs);

    CVTextureFile const& GetTextureFiles() const { return m_cVTextureFile; }
    bool GetTextureArray(int file, int& first, int& count) const;
    bool GetTextureArray(int file, int& first) const;

    // Position and sprite tables

    /// Reads the manager's own table of positions. Returns how many it then has.
    int LoadTexturePos(char const* path);
    /// A pack, or an index, and a table for its first texture. They return what the first load does, or -1.
    int LoadTextureMgrPos(char const* pack, char const* table, bool lazy);
    int LoadTextureMgrSpr(char const* pack, char const* table, bool lazy);
    int LoadTextureFilePos(char const* index, char const* table);
    int LoadTextureFileSpr(char const* index, char const* table);

    /// From the manager's own table; without one, the whole image of that number.
    bool Get2DTextureMgr(int index, CFRect& source, float& width, float& height) const;
    // From a texture's tables. `width` and `height` are those of the surface of `texture`, the one to draw.
    bool Get2DTextureMgr(int index, int position, CFRect& source, float& width, float& height) const;
    bool Get2DTextureMgr(int index, int position, int& texture, CFRect& source, float& width, float& height) const;
    bool Get2DTextureMgr(int index, int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& width,
                         float& height, int& flips) const;
    bool Get2DTextureMgr(int index, int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& scaleX,
                         float& scaleY, float& angle, float& width, float& height, int& flips) const;
    bool Get2DTextureMgr(int index, int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source,
                         float& width, float& height, int& flips) const;
    bool Get2DTextureMgr(int index, int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source,
                         float& scaleX, float& scaleY, float& angle, float& width, float& height, int& flips) const;

    /// Makes a quad of a position. At a point it has the size of its picture.
    bool GetPosMgr(int index, int position, CFPoint point, tagDrawImageVecTexInfo* quad) const;
    bool GetPosMgr(int index, int position, CFRect area, tagDrawImageVecTexInfo* quad) const;

    // Make a quad of a frame, or append quads of all frames, of an action's first sprite or of another. The frame's
    // offset moves the point or area. A list answers whether it then holds any quad.

    bool GetSprPosMgr(int index, int action, int frame, CFPoint point, tagDrawImageVecTexInfo* quad) const;
    bool GetSprPosMgr(int index, int action, int frame, CFRect area, tagDrawImageVecTexInfo* quad) const;
    bool GetSprPosMgr(int index, int action, int sprite, int frame, CFPoint point, tagDrawImageVecTexInfo* quad) const;
    bool GetSprPosMgr(int index, int action, int sprite, int frame, CFRect area, tagDrawImageVecTexInfo* quad) const;
    bool GetSprPosMgr(int index, int action, CFPoint point, CVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, CFRect area, CVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, int sprite, CFPoint point, CVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, int sprite, CFRect area, CVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, CFPoint point, CPVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, CFRect area, CPVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, int sprite, CFPoint point, CPVDrawImageVecTexInfo* list) const;
    bool GetSprPosMgr(int index, int action, int sprite, CFRect area, CPVDrawImageVecTexInfo* list) const;

private:
    struct Image;
    struct Pack;

    int AddFile(double key, std::string const& path, int count);
    /// Those that there are.
    std::span<lists::Owned<C2DTexture> const> TexturesOf(int file) const;
    void Touch(C2DTexture const& texture);
    bool MarkNotLoaded(int file);
    void TakePack(int file, Pack const& pack, bool lazy);
    void TakeImage(C2DTexture& texture, Image const& image, bool isPutOff);

    bool m_bRelease = false;
    CVTextureFile m_cVTextureFile;
    CTPairVector<int, CFRect> m_cPos;  ///< By texture.
};
