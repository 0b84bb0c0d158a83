/*
 * Turns the two end points of a piece into a height, a surrounding rectangle or four corners.
 */
#include "Library/Motion/Tiles/TileFloor.h"

#include <algorithm>

#include "Library/Motion/Tiles/TileFloorMgr.h"

// Interpolates between the ends, which must differ in x. From (0, 0) to (50, -50) with base 300, x
// = 25 gives 300 - 50 * 25 / 50 = 275.
float tagTileFloor::TileFloor(float x, float base) const {
    return base + m_ptStart.y + (m_ptEnd.y - m_ptStart.y) * x / (m_ptEnd.x - m_ptStart.x);
}

CFRect tagTileFloor::TileFloorArea(int side, float dx, float base, float height, int steps) const {
    float const left = m_ptStart.x + dx;
    float const right = m_ptEnd.x + dx;
    if (side & TILEFLOOR_CEILING) {
        return {left, base - steps * height, right, base + std::max(m_ptStart.y, m_ptEnd.y)};
    }
    return {left, base + std::min(m_ptStart.y, m_ptEnd.y), right, base + steps * height};
}

void tagTileFloor::TileFloorVec(int side, float dx, float base, float height, int steps, tagVector3* quad) const {
    bool const ceiling = (side & TILEFLOOR_CEILING) != 0;
    // A ceiling has its line in corners 2 and 3 and its far edge in 0 and 1; for ground it is the
    // reverse.
    tagVector3* const line = quad + (ceiling ? 2 : 0);
    tagVector3* const back = quad + (ceiling ? 0 : 2);
    float const behind = base + (ceiling ? -steps : steps) * height;
    TileFloorVec(dx, base, line[0], line[1]);
    back[0] = {line[0].x, behind};
    back[1] = {line[1].x, behind};
}

void tagTileFloor::TileFloorVec(float dx, float base, tagVector3& a, tagVector3& b) const {
    a = {m_ptStart.x + dx, m_ptStart.y + base};
    b = {m_ptEnd.x + dx, m_ptEnd.y + base};
}
