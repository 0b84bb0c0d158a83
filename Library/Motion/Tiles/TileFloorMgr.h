#pragma once

#include <vector>

#include "Library/Base/Base.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Motion/Areas/MoveAreas.h"
#include "Library/Motion/Tiles/TileFloor.h"

struct tagAreaRow;

/// Which way the pieces of a `CTileFloorMgr` face.
enum {
    TILEFLOOR_GROUND = 0,
    TILEFLOOR_CEILING = 1,
};

/// A ground or ceiling of sloped pieces that scrolls through a rectangle, over and over.
///
///     ground.MakeTileTable(TILEFLOOR_GROUND, area, 2, base, {50, 50}, LRTB_LEFT);
///     ground.AddTileFromTable(0, 3, true);  // Three flat pieces,
///     ground.AddTileFromTable(6, 1, true);  // and a hill two steps high.
///     ground.MakeMoveAreas();
///     ground.Update(dt, {400, 0}, {});      // In each frame.
///     float const y = ground.FindPosFloor(runner.left, runner.right);
///
/// The list itself is the ground: for each piece the index of its shape, and the type word that its area gets. Shapes,
/// with n steps, are: 0 to n flat, so many steps into the field; n + 1 to 2n flat, 1 to n steps out of it; then n that
/// climb a hill from the base line, and n that come down again, the last one to the base line.
///
/// With `ramps`, the shape that climbs to a height stands for the whole hill of that height, and hills are never cut.
///
/// Pieces are laid out in rows only, so the edge must be left or right, and the width positive. Otherwise there are
/// none.
class CTileFloorMgr : public CTPairVector<int, tagType>, public virtual CBase {
public:
    CTileFloorMgr() { InitTileFloorMgr(); }

    void InitTileFloorMgr();
    void FreeTileFloorMgr() {}

    bool IsTop() const { return (m_nSide & TILEFLOOR_CEILING) != 0; }
    bool IsBottom() const { return m_nSide == TILEFLOOR_GROUND; }

    /// Sets everything up but the ground. `step` is the width of a piece and the height of a step.
    void MakeTileTable(int side, CFRect area, int steps, float base, CFPoint step, int edge);

    // Editing the ground. What is laid out stays until it is made anew. Indexes past the shapes start over. The int
    // results are the number of pieces.

    int AddTileFromTable(int index, int count, bool ramps);
    int InsertTileFromTable(int position, int index, int count, bool ramps);
    /// At a distance from the start of the ground. Beyond its end flat pieces come first.
    int AddTileFromPos(float x, int index, int count);
    bool DelTileFromTable(int position, bool ramps);
    bool DelTileFromPos(float x, bool ramps);

    // Heights. Where there is no piece it is the base line.

    /// At a distance from the start of the ground, up to twice its length.
    float FindPosFloor(float x, tagType& type) const;
    /// At a place on the screen. `left` and `segment`, which may be null, get that piece's.
    float FindPosFloor(float& left, float x, tagTileFloor const** segment);
    /// On which a body rests that reaches from x1 to x2 on the screen.
    float FindPosFloor(float x1, float x2);
    /// Moves `position` to the front of a circle that came from `previous`, and tells whether that has met the pieces
    /// below its two ends. `push` is the sum of what they push back.
    bool ClashPosFloor(float& height, CFPoint& push, CFPoint& position, CFPoint previous, float radius);

    // Laying out

    /// Over the floor's rectangle, from the first piece on.
    void MakeMoveAreas();
    /// With the background.
    void MakeMoveAreas_Back();
    /// Over `area`, from the piece that is there. The ground isn't repeated.
    void MakeAreaToMoveAreas(CFRect area);
    /// What a window shows of the ground, with x = 0 at the window's left. Answers false.
    bool MakeMoveAreas_Left(CFRect window);

    // Scrolling

    /// Scrolls towards the edge, whatever the sign of `velocity`. `gap` is that of the background.
    void Update(double dt, CFPoint velocity, CFPoint gap);
    void MoveMoveAreas(CFPoint offset);
    /// Drops the pieces that have left the rectangle, and appends those that follow.
    void CheckOverMoveAreas();

    // View records. `corners`, unless null, gets the piece's. The flip word is the index of the shape, and the first
    // two user words are the piece's left and base line.

    /// Pieces past the end are those of a second round.
    CFRect GetObjectView_TileFloorMgr(int index, CFPoint offset, tagObjectView* view, tagVector3* corners) const;
    int GetObjectViewTotal_TileFloorMgr() const { return TotalVector(); }
    /// Of a shape.
    CFRect GetObjectView_TileFloor(int index, CFPoint offset, tagObjectView* view, tagVector3* corners) const;
    int GetObjectViewTotal_TileFloor() const { return m_cvTable.TotalVector(); }

    int m_nSide;       ///< TILEFLOOR_GROUND or TILEFLOOR_CEILING.
    int m_nStep;       ///< The number of steps above and below the base line.
    float m_fBase;     ///< The base line.
    CFRect m_rcFloor;  ///< Where the pieces are laid out.
    CFPoint m_ptStep;  ///< The width of a piece and the height of a step.
    int m_nEdge;       ///< Towards which the floor scrolls.
    CTVector<tagTileFloor> m_cvTable;
    CMoveAreas m_cBack;
    CMoveAreas m_cPieces;  ///< What is laid out. The keys are positions in the ground.

private:
    /// The piece under a place on the screen.
    struct Place {
        tagTileFloor const* shape;
        float left;
        float height;
    };

    int FirstRamp() const { return 2 * m_nStep + 1; }
    bool HasWidth() const { return m_ptStep.x > 0; }
    tagTileFloor const* ShapeAt(int index) const;
    tagTileFloor const* ShapeOf(int position) const;
    /// The position that follows; the ground goes round.
    int After(int position) const { return position + 1 < TotalVector() ? position + 1 : 0; }
    std::vector<int> PiecesFor(int index, bool ramps) const;
    Place PlaceAt(float x);
    float HeightUnder(Place const& a, Place const& b) const;
    tagAreaRow RowOver(CFRect area) const;
    CMoveArea* AddPiece(int position, float left);
    void GiveSlope(CMoveArea& piece, tagTileFloor const& shape) const;
    CFRect FillShapeView(int shape, int place, CFPoint offset, tagObjectView& view, tagVector3* corners) const;
};
