/*
 * Lays sloped pieces in a row that scrolls, and answers heights and clashes against them.
 * MakeTileTable has to come first, since the list only holds indexes into its shapes. Laying out
 * turns list positions into areas in m_cPieces, and AddPiece stores the position as the key, which
 * leads from an area on the screen back to its shape. Update moves the areas, and
 * CheckOverMoveAreas then drops those outside and goes on after the last key.
 */
#include "Library/Motion/Tiles/TileFloorMgr.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/Time/Sweep.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Library/View/Records/ObjectView.h"

void CTileFloorMgr::InitTileFloorMgr() {
    m_nSide = TILEFLOOR_GROUND;
    m_nStep = 0;
    m_fBase = 0;
    m_ptStep.Clear();
    m_nEdge = LRTB_LEFT;
}

void CTileFloorMgr::MakeTileTable(int side, CFRect area, int steps, float base, CFPoint step, int edge) {
    m_nSide = side;
    m_rcFloor = area;
    m_nStep = steps;
    m_fBase = base;
    m_ptStep = step;
    m_nEdge = edge;

    // FirstRamp() and PiecesFor rely on the order built here. For ground that scrolls left with 2
    // steps of 50, intoField is -50: shapes 0 to 2 lie at 0, -50 and -100, shapes 3 and 4 at 50
    // and 100, 5 and 6 climb to -50 and -100, and 7 and 8 come down to -50 and 0.
    m_cvTable.DelVector();
    float const intoField = IsTop() ? step.y : -step.y;
    // In the order in which the pieces are laid out, which is from right to left unless the floor scrolls to the left.
    auto const add = [&](int from, int to) {
        if (!(edge & LRTB_LEFT)) std::swap(from, to);
        m_cvTable.AddVector(tagTileFloor{{0.0f, from * intoField}, {step.x, to * intoField}});
    };
    for (int i = 0; i <= steps; ++i) add(i, i);
    for (int i = 1; i <= steps; ++i) add(-i, -i);
    for (int i = 0; i < steps; ++i) add(i, i + 1);
    for (int i = steps; i > 0; --i) add(i, i - 1);
}

tagTileFloor const* CTileFloorMgr::ShapeAt(int index) const {
    return m_cvTable.IsUsableArray(index) ? &m_cvTable[index] : nullptr;
}

tagTileFloor const* CTileFloorMgr::ShapeOf(int position) const {
    return IsUsableArray(position) ? ShapeAt((*this)[position].first) : nullptr;
}

// Editing the ground

std::vector<int> CTileFloorMgr::PiecesFor(int index, bool ramps) const {
    int const shapes = m_cvTable.TotalVector();
    if (shapes == 0) return {};
    if (index >= shapes) index %= shapes;
    // With no steps there is a single shape, so an index always stays below FirstRamp() here, and
    // the modulo by m_nStep is never reached with zero.
    if (!ramps || index < FirstRamp()) return {index};

    std::vector<int> hill;
    // The way down mirrors the way up, counted from the end of the table. With 2 steps,
    // FirstRamp() is 5 and there are 9 shapes, so index 6 gives top = 1 and the hill 5, 6, 7, 8.
    int const top = (index - FirstRamp()) % m_nStep;
    for (int i = 0; i <= top; ++i) hill.push_back(FirstRamp() + i);
    for (int i = top; i >= 0; --i) hill.push_back(shapes - 1 - i);
    return hill;
}

int CTileFloorMgr::AddTileFromTable(int index, int count, bool ramps) {
    std::vector<int> const pieces = PiecesFor(index, ramps);
    for (int i = 0; i < count; ++i) {
        for (int piece : pieces) AddVector(piece, tagType());
    }
    return TotalVector();
}

int CTileFloorMgr::InsertTileFromTable(int position, int index, int count, bool ramps) {
    while (ramps && IsUsableArray(position) && (*this)[position].first > FirstRamp()) ++position;
    // Shape FirstRamp() opens a hill, so a position inside one has been moved behind its last
    // piece by now, and one at its start stays in front of it. If that leads past the end, the
    // pieces are appended.
    if (!IsUsableArray(position)) return AddTileFromTable(index, count, ramps);

    std::vector<int> const pieces = PiecesFor(index, ramps);
    for (int i = 0; i < count; ++i) {
        for (int piece : pieces) InsertVector(position++, piece, tagType());
    }
    return TotalVector();
}

int CTileFloorMgr::AddTileFromPos(float x, int index, int count) {
    if (!HasWidth()) return TotalVector();
    int const position = SaturateToInt(x / m_ptStep.x);
    if (position < TotalVector()) return InsertTileFromTable(position, index, count, /*ramps=*/true);
    // Fills the gap with flat pieces of shape 0, so that the new ones start at the distance asked
    // for. With 4 pieces of width 50 and x = 320, position is 6, and 2 flat pieces come first.
    AddTileFromTable(0, position - TotalVector(), /*ramps=*/true);
    return AddTileFromTable(index, count, /*ramps=*/true);
}

bool CTileFloorMgr::DelTileFromTable(int position, bool ramps) {
    if (!IsUsableArray(position)) return false;
    int first = position;
    int last = position;
    auto const shapeAt = [this](int i) { return (*this)[i].first; };
    // Widens the range to the whole hill. Going back ends at the opening shape, and going forward
    // ends before the next one, so of two hills side by side only the one that was hit goes.
    if (ramps && shapeAt(position) >= FirstRamp()) {
        while (shapeAt(first) > FirstRamp() && first > 0 && shapeAt(first - 1) >= FirstRamp()) --first;
        while (last + 1 < TotalVector() && shapeAt(last + 1) > FirstRamp()) ++last;
    }
    return DelVector(first, last);
}

bool CTileFloorMgr::DelTileFromPos(float x, bool ramps) {
    return HasWidth() && DelTileFromTable(SaturateToInt(x / m_ptStep.x), ramps);
}

// Heights

float CTileFloorMgr::FindPosFloor(float x, tagType& type) const {
    if (!HasWidth()) return m_fBase;
    float const length = TotalVector() * m_ptStep.x;
    // Takes off one length only, for the second round: with 4 pieces of width 50, x = 260 becomes
    // 60 and falls 10 into position 1.
    if (x > length) x -= length;
    int const position = SaturateToInt(x / m_ptStep.x);
    GetVector(position, type);
    tagTileFloor const* const shape = ShapeOf(position);
    return shape ? shape->TileFloor(x - position * m_ptStep.x, m_fBase) : m_fBase;
}

// Where no piece lies under x, the shape stays null and the height is the base line, so callers
// test the shape before they use `left`.
CTileFloorMgr::Place CTileFloorMgr::PlaceAt(float x) {
    Place place{nullptr, 0, m_fBase};
    CMoveArea* piece = nullptr;
    unsigned int position = 0;
    if (!m_cPieces.GetMoveAreasPtr(m_cPieces.AreaInW(x), position, &piece)) return place;
    place.shape = ShapeOf(static_cast<int>(position));
    if (!place.shape) return place;
    place.left = piece->left;
    place.height = place.shape->TileFloor(x - place.left, m_fBase);
    return place;
}

float CTileFloorMgr::FindPosFloor(float& left, float x, tagTileFloor const** segment) {
    Place const place = PlaceAt(x);
    // Without a piece, `left` and `segment` keep what the caller had in them.
    if (place.shape) {
        left = place.left;
        if (segment) *segment = place.shape;
    }
    return place.height;
}

float CTileFloorMgr::FindPosFloor(float x1, float x2) {
    Place const a = PlaceAt(x1);
    Place const b = PlaceAt(x2);
    return HeightUnder(a, b);
}

float CTileFloorMgr::HeightUnder(Place const& a, Place const& b) const {
    // As y grows downwards, the smaller value is the higher ground.
    float const ends = std::min(a.height, b.height);
    if (IsTop() || !a.shape || !b.shape || a.left == b.left) return ends;
    // The edge at which two pieces meet can stand out between the ends.
    Place const& first = a.left < b.left ? a : b;
    Place const& second = a.left < b.left ? b : a;
    // Over a hilltop with base 300, where one piece climbs by 50 and the next comes down again, a
    // body from middle to middle has 275 at both ends. The meeting edge gives 250, without which
    // the body would sink into the top.
    return std::min({ends, m_fBase + first.shape->m_ptEnd.y, m_fBase + second.shape->m_ptStart.y});
}

bool CTileFloorMgr::ClashPosFloor(float& height, CFPoint& push, CFPoint& position, CFPoint previous, float radius) {
    // Both ends are looked up before the position moves on to the circle's front, so the height
    // belongs to the place that was passed in.
    Place const ends[] = {PlaceAt(position.x - radius), PlaceAt(position.x + radius)};
    height = HeightUnder(ends[0], ends[1]);
    position += (position - previous).GetNormalize() * radius;

    bool const scrollsLeft = (m_nEdge & LRTB_LEFT) != 0;
    // Scrolling left, the path tested runs from `previous` to the circle's front. Otherwise it is
    // level and one diameter long, from right to left through the front, and `previous` only
    // counts through the direction above.
    tagVector3 const to(scrollsLeft ? position.x : position.x - radius, position.y);
    tagVector3 const from = scrollsLeft ? tagVector3(previous.x, previous.y) : tagVector3(position.x + radius, to.y);
    bool clashed = false;
    tagVector3 sum;
    for (Place const& end : ends) {
        // One piece under both ends pushes once.
        if (!end.shape || (&end != ends && end.shape == ends[0].shape && end.left == ends[0].left)) continue;
        tagVector3 quad[4];
        end.shape->TileFloorVec(m_nSide, end.left, m_fBase, m_ptStep.y, m_nStep, quad);
        // Besides the edge between corners 0 and 1, the side of the piece is tested: the left one
        // when the floor scrolls left, else the right one.
        tagVector3 const edges[][2] = {{quad[0], quad[1]},
                                       {scrollsLeft ? quad[0] : quad[1], scrollsLeft ? quad[2] : quad[3]}};
        tagVector3 move;
        for (auto const& [a, b] : edges) {
            tagVector3 contact;
            // The |= runs the test for the second edge even after the first has met, which a
            // short-circuiting || would skip.
            clashed |= CVMotionClash::IsLinesClash(move, contact, a, b, to, from, radius, {});
        }
        sum += move;
    }
    // Only a clash writes `push`; height and position have changed in either case.
    if (clashed) push = {sum.x, sum.y};
    return clashed;
}

// Laying out

tagAreaRow CTileFloorMgr::RowOver(CFRect area) const {
    tagAreaRow const row(area, m_ptStep, {}, m_nEdge);
    // Pieces have a place along x only: a column of them would lie on one spot.
    return HasWidth() && row.direction.x != 0 ? row : tagAreaRow();
}

// Answers null and appends nothing when the position has no shape. The rectangle has to be set
// before the slope, because GiveSlope reads the piece's left from it.
CMoveArea* CTileFloorMgr::AddPiece(int position, float left) {
    tagTileFloor const* const shape = ShapeOf(position);
    CMoveArea* piece = nullptr;
    if (!shape || m_cPieces.AddMoveAreas(static_cast<unsigned int>(position), &piece) < 0) return nullptr;
    CFRect const area = shape->TileFloorArea(m_nSide, left, m_fBase, m_ptStep.y, m_nStep);
    piece->SetMoveArea((*this)[position].second.GetType(), area, 1, 1, 0, kOpaqueAlpha);
    GiveSlope(*piece, *shape);
    return piece;
}

void CTileFloorMgr::GiveSlope(CMoveArea& piece, tagTileFloor const& shape) const {
    tagVector3 quad[4];
    // The piece's left can serve as the shift because MakeTileTable starts each shape at x = 0.
    shape.TileFloorVec(m_nSide, piece.left, m_fBase, m_ptStep.y, m_nStep, quad);
    piece.SetVec(quad);
}

void CTileFloorMgr::MakeMoveAreas() {
    // An empty ground returns before the deleting, so what was laid out earlier stays.
    if (empty()) return;
    m_cPieces.DelMoveAreas();
    tagAreaRow const row = RowOver(m_rcFloor);
    row.Lay(row.Step(m_ptStep, {}), [this, position = 0](CFPoint corner) mutable {
        AddPiece(position, corner.x);
        position = After(position);
        return true;
    });
}

void CTileFloorMgr::MakeMoveAreas_Back() {
    m_cBack.MakeArea(m_rcFloor, m_rcFloor.Size(), m_nEdge, {}, {});
    MakeMoveAreas();
}

void CTileFloorMgr::MakeAreaToMoveAreas(CFRect area) {
    if (empty()) return;
    m_cPieces.DelMoveAreas();
    tagAreaRow const row = RowOver(area);
    // Starts with the piece that lies at the area's left: 120 with width 50 gives position 2. From
    // there it counts up plainly instead of through After, so the ground ends rather than going
    // round.
    int position = std::max(SaturateToInt(area.left / m_ptStep.x), 0);
    row.Lay(row.Step(m_ptStep, {}), [&](CFPoint corner) {
        if (!IsUsableArray(position)) return false;
        AddPiece(position++, corner.x);
        return true;
    });
}

bool CTileFloorMgr::MakeMoveAreas_Left(CFRect window) {
    m_cPieces.DelMoveAreas();
    if (empty() || !HasWidth()) return false;
    float const width = m_ptStep.x;
    float const length = TotalVector() * width;
    if (window.left > length) {
        // Brings a far window back by whole lengths: with a length of 200, a left of 450 becomes
        // 50.
        float const rest = std::fmod(window.left, length);
        window -= {window.left - (rest == 0 ? length : rest), 0.0f};
    }
    // A window that starts within a piece needs one more at its right. With left 70 and both edges
    // 200 apart, pieces of 50 start at -20, and row.end becomes 180; without the extra width it
    // would be 130, and the piece there would end at 180, short of the window's 200.
    if (window.left != 0) window.right += width;

    int position = SaturateToInt(window.left / width);
    tagAreaRow row;
    row.direction = {1, 0};
    row.start = {position * width - window.left, 0.0f};
    row.end = row.start + CFPoint(window.Width() - width, 0.0f);
    row.Lay({width, 0.0f}, [&](CFPoint corner) {
        if (CMoveArea const* const piece = AddPiece(position, corner.x)) {
            // AddPiece has just appended this piece, so it is the last one.
            m_cPieces.ChangeIDMoveAreas(m_cPieces.TotalMoveAreas() - 1, piece->GetBaseID());
        }
        position = After(position);
        return true;
    });
    return false;
}

// Scrolling

void CTileFloorMgr::Update(double dt, CFPoint velocity, CFPoint gap) {
    velocity = CFPosInfo::VelocityFromEdge(velocity, m_nEdge);
    CFPoint const step = m_cBack.Update(dt, velocity, gap);
    // When the background reports a step, the pieces take that same step, which keeps the two
    // together. Otherwise they move by velocity times time.
    MoveMoveAreas(step.IsClear() ? velocity * dt : step);
}

void CTileFloorMgr::MoveMoveAreas(CFPoint offset) {
    for (auto& [position, piece] : m_cPieces) {
        piece->MoveAreaVec(offset);
        // The move has left a plain rectangle of it.
        if (tagTileFloor const* const shape = ShapeOf(static_cast<int>(position))) GiveSlope(*piece, *shape);
    }
    // Has to follow the loop, since the refill measures from where the last piece lies after the
    // move.
    CheckOverMoveAreas();
}

void CTileFloorMgr::CheckOverMoveAreas() {
    if (empty()) return;
    tagAreaRow const row = RowOver(m_rcFloor);
    // Read before the deleting: the row goes on from its last piece even when that has left too.
    CFPoint last = row.start;
    int position = 0;
    if (!m_cPieces.empty()) {
        last = m_cPieces.back().second->TopLeft();
        position = static_cast<int>(m_cPieces.back().first);
    }
    SweepEnded(m_cPieces, /*remove=*/true,
               [this](int index) { return m_rcFloor.OutSideRect(m_cPieces[index].second->Area()); });

    row.Refill(last, row.Step(m_ptStep, {}), [&](CFPoint corner) {
        // The last key tells how the ground continues: in a ground of 4 pieces, 0 comes after 3.
        position = After(position);
        AddPiece(position, corner.x);
        return true;
    });
}

// View records

CFRect CTileFloorMgr::GetObjectView_TileFloorMgr(int index, CFPoint offset, tagObjectView* view,
                                                 tagVector3* corners) const {
    if (!view || empty() || index < 0) return {};
    // The wrapped index also gives the place, so with 4 pieces index 5 is answered at the spot of
    // index 1.
    index %= TotalVector();
    auto const& [key, word] = (*this)[index];
    // A key without a shape is shown as shape 0.
    int const shape = ShapeAt(key) ? key : 0;
    if (!ShapeAt(shape)) return {};
    view->SetType(word.GetType());
    return FillShapeView(shape, index, offset, *view, corners);
}

CFRect CTileFloorMgr::GetObjectView_TileFloor(int index, CFPoint offset, tagObjectView* view,
                                              tagVector3* corners) const {
    // The index serves as place too, so the shapes of the table stand side by side.
    return view && ShapeAt(index) ? FillShapeView(index, index, offset, *view, corners) : CFRect();
}

/// `place` pieces to the right of the offset.
CFRect CTileFloorMgr::FillShapeView(int shape, int place, CFPoint offset, tagObjectView& view,
                                    tagVector3* corners) const {
    // Puts the base line m_nStep steps below the offset, which leaves room for the highest piece.
    // With offset (10, 20), place 3 and 2 steps of 50 by 50, `at` is (160, 120), and a ground
    // piece two steps up has its top at 20.
    CFPoint const at = offset + m_ptStep * CFPoint(place, m_nStep);
    CFRect const area = m_cvTable[shape].TileFloorArea(m_nSide, at.x, at.y, m_ptStep.y, m_nStep);
    view.m_bImageChange = false;
    view.m_rcArea = area;
    view.m_ptPos = area.TopLeft();
    view.m_bVisible = true;
    view.m_nFlip = shape;
    view.SetUserFloat(0, at.x);
    view.SetUserFloat(1, at.y);
    if (corners) m_cvTable[shape].TileFloorVec(m_nSide, at.x, at.y, m_ptStep.y, m_nStep, corners);
    return area;
}
