/*
 * Appends textured quads to the list, either one at a point or in an area, or a whole grid of
 * tiles that covers an area. The fill gets its grid from `TileCount`, trims the edge with
 * `TileSize` and adds each tile through `AddPicture`. The rest resets destinations and measures
 * the list.
 */
#include "Library/Base/Saturate.h"
#include "Library/Draw/DrawGroup.h"
#include "Library/Draw/DrawImageVecTexInfo.h"

namespace {

/// The extent of tile `index` along an axis: what is left of the area, if that is less.
float TileSize(float whole, float tile, int index) { return (index + 1) * tile > whole ? whole - index * tile : tile; }

/// In whole units, with one more for a rest.
int TileCount(float whole, float tile) {
    // A width of 100 with tiles of 30 gives 3 and a rest, so 4. The tile must be at least 1, or
    // this divides by 0.
    int const units = SaturateToInt(whole);
    int const tileUnits = SaturateToInt(tile);
    return units / tileUnits + (units % tileUnits != 0);
}

}  // namespace

int CVDrawImageVecTexInfo::AddDrawImageVecTexInfo(CFPoint pos, tagImageInfo const* image) {
    return AddEntry(*this, [&](tagDrawImageVecTexInfo& quad) {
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
    // Written as a negation so that a NaN size is refused too.
    if (area.IsEmpty() || !(tile.x >= 1 && tile.y >= 1)) return -1;

    int last = 0;
    int const columns = TileCount(area.Width(), tile.x);
    int const rows = TileCount(area.Height(), tile.y);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // The last column of 100 by 30 starts at 90 and is 10 wide. The source is cut to the
            // same size, so the picture is cropped, not squeezed.
            CFPoint const size(TileSize(area.Width(), tile.x, column), TileSize(area.Height(), tile.y, row));
            CFPoint const pos = area.TopLeft() + tile * CFPoint(column, row);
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

CFRect CVDrawImageVecTexInfo::GetArea() const { return CDrawGroup::GetArea(this); }
