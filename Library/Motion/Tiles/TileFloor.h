#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatVector.h"

/// The line on top of a piece of ground, or below a piece of ceiling. Heights are offsets from a base line, and y grows
/// downwards.
///
/// A piece lies `dx` to the right. Behind its line it reaches `steps` times `height` beyond the base line. `side` is
/// that of `CTileFloorMgr`.
struct tagTileFloor {
    CFPoint m_ptStart;
    CFPoint m_ptEnd;

    void ClearTileFloor() { *this = {}; }

    /// The height at `x` from the start; beyond the ends the line goes on.
    float TileFloor(float x, float base) const;
    /// The rectangle around the piece.
    CFRect TileFloorArea(int side, float dx, float base, float height, int steps) const;
    /// The piece's four corners, in the order of `CVertex::Corner`.
    void TileFloorVec(int side, float dx, float base, float height, int steps, tagVector3* quad) const;
    /// The line alone.
    void TileFloorVec(float dx, float base, tagVector3& a, tagVector3& b) const;
};
