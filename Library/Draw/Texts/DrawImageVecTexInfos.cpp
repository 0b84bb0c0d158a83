/*
 * Fills lists of quads and has them laid out. Quads are appended from an image, or as tiles that
 * cover an area; the `SetPos` family then moves, scales and colours what is in the list. The
 * layout, the texts and the numbers are the work of `CEdgeAlignVector`, which gets the list
 * itself, so these methods keep no state besides the quads.
 */
#include <algorithm>

#include "Library/Base/Saturate.h"
#include "Library/Draw/Texts/EdgeAlignVector.h"

namespace {

/// The extent of tile `index` along an axis: what is left of the area, if that is less.
float TileSize(float whole, float tile, int index) { return (index + 1) * tile > whole ? whole - index * tile : tile; }

/// In whole units, with one more for a rest.
int TileCount(float whole, float tile) {
    // A negative extent counts as 0 and gives no tiles. `tile` has to be at least 1, or the
    // division below would be by zero; the caller checks that. An extent of 100 with tiles of 32
    // gives 3 and a rest of 4, so 4 tiles.
    int const units = std::max(SaturateToInt(whole), 0);
    int const tileUnits = SaturateToInt(tile);
    return units / tileUnits + (units % tileUnits != 0);
}

}  // namespace

int CVDrawImageVecTexInfo::AddDrawImageVecTexInfo(CFPoint pos, tagImageInfo const* image) {
    return AddEntry(*this, [&](tagDrawImageVecTexInfo& quad) {
        // The image goes in first, as it brings the source area; the position alone has no size.
        quad.SetImageInfo(image);
        quad.SetDrawImageVecTexInfo(pos);
    });
}

int CVDrawImageVecTexInfo::AddDrawImageVecTexInfo(CFRect area, tagImageInfo const* image) {
    return AddEntry(*this, [&](tagDrawImageVecTexInfo& quad) {
        quad.SetImageInfo(image);
        quad.SetDrawImageVecTexInfo(area);
    });
}

int CVDrawImageVecTexInfo::AddDrawImageVecTexInfoFill(int texture, CFRect area, CFRect source, float width,
                                                      float height) {
    CFPoint const tile = source.Size();
    // Written as a negation so that a size that is not a number is turned away too.
    if (area.IsEmpty() || !(tile.x >= 1 && tile.y >= 1)) return -1;

    int last = 0;
    int const columns = TileCount(area.Width(), tile.x);
    int const rows = TileCount(area.Height(), tile.y);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // Tiles in the last column and row are cut to what is left. An area of 100 by 50 at
            // (10, 20) with tiles of 32 by 32 takes 4 columns and 2 rows; the last tile lies at
            // (106, 52) and is 4 by 18.
            CFPoint const size(TileSize(area.Width(), tile.x, column), TileSize(area.Height(), tile.y, row));
            CFPoint const pos = area.TopLeft() + tile * CFPoint(column, row);
            // The source is cut to the same size as the tile, so that a cut tile shows a part of
            // the picture instead of a squeezed whole. `width` and `height` are those of the
            // texture.
            last = AddPicture({texture, CFRect(source.TopLeft(), size), {width, height}, 0, CFRect(pos, size)});
        }
    }
    return last;
}

bool CVDrawImageVecTexInfo::ReSetDstDrawImageVecTexInfo(int index) {
    return ChangeEntry(*this, index, [](tagDrawImageVecTexInfo& quad) { quad.ReSetDst(); });
}

void CVDrawImageVecTexInfo::ReSetDstDrawImageVecTexInfo() {
    for (tagDrawImageVecTexInfo& quad : *this) quad.ReSetDst();
}

CFRect CVDrawImageVecTexInfo::GetArea() const { return CEdgeAlignVector::GetArea(this); }

template <class List>
CFPoint CTDrawImageVecTexInfoList<List>::SetPos(int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                                float scaleY, int anchor, int align, std::uint32_t color) {
    return CEdgeAlignVector::SetPos(this, first, last, pos, gap, scaleX, scaleY, anchor, align, color);
}

template <class List>
CFPoint CTDrawImageVecTexInfoList<List>::SetUTFString(char const* text, CFPoint pos, CFPoint gap, float scaleX,
                                                      float scaleY, int anchor, int align, std::uint32_t color) {
    // Draws on `CFontCoord`: while that isn't in use, nothing is appended and the size is zero.
    return CEdgeAlignVector::SetUTFString(this, text, pos, gap, scaleX, scaleY, anchor, align, color);
}

template <class List>
void CTDrawImageVecTexInfoList<List>::SetValue(CVImageInfo* digits, long long value, int type, int mostGroups,
                                               bool skipZeros, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                                               int anchor, int align, std::uint32_t color) {
    // `type` arrives as the group size, where 3 and 4 have layouts of their own. The size of the
    // laid out number is dropped.
    CEdgeAlignVector::SetValue(this, digits, value, type, mostGroups, skipZeros, pos, gap, scaleX, scaleY, anchor,
                               align, color);
}

// The template's bodies are in this source file, so other files link against these two. A further
// kind of list needs its own line here.
template class CTDrawImageVecTexInfoList<CTVector<tagDrawImageVecTexInfo>>;
template class CTDrawImageVecTexInfoList<CTPairVector<double, tagDrawImageVecTexInfo>>;

CFPoint CVDrawImageVecTexInfo::SetPos(tagPosInfo* info, CFPoint offset, float scaleX, float scaleY,
                                      std::uint32_t color) {
    return CEdgeAlignVector::SetPos(this, info, offset, scaleX, scaleY, color);
}

CFPoint CVDrawImageVecTexInfo::SetPos(CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
                                      std::uint32_t color) {
    // Takes in the whole list, with quads placed earlier. Their areas are scaled from what they
    // are now, so a second call with a scale of 2 makes them four times as large.
    return CEdgeAlignVector::SetPos(this, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CVDrawImageVecTexInfo::SetUTFString(char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY,
                                            int anchor, int align, std::uint32_t color) {
    return CEdgeAlignVector::SetUTFString(this, text, area, gap, scaleX, scaleY, anchor, align, color);
}
