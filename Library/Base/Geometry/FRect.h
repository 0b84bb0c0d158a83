#pragma once

#include "Library/Base/Geometry/FPoint.h"

/// The bare edges of a `CFRect`.
struct tagFRect {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;
};

/// A rectangle held by its four edges; y grows downwards, so top is the smaller y.
///
/// Comparisons are exact, and edges count as inside. A rectangle is *usable* when it has a positive width and height,
/// and *empty* when all edges are 0, which is what operations give that find no overlap.
///
/// `flags` are LRTB side flags, read for each axis by itself: left (top) if set, else right (bottom), else the centre
/// if LRTB_CENTER is set. Members that are const return a new rectangle; the others change this one.
class CFRect : public tagFRect {
public:
    constexpr CFRect() = default;
    constexpr explicit CFRect(PlainNumber auto all) : CFRect(all, all, all, all) {}
    constexpr CFRect(PlainNumber auto l, PlainNumber auto t, PlainNumber auto r, PlainNumber auto b)
        : tagFRect{static_cast<float>(l), static_cast<float>(t), static_cast<float>(r), static_cast<float>(b)} {}
    constexpr CFRect(CFPoint pos, CFPoint size) : CFRect(pos.x, pos.y, pos.x + size.x, pos.y + size.y) {}
    constexpr CFRect(float x, float y, CFPoint size) : CFRect(CFPoint(x, y), size) {}
    constexpr CFRect(CFPoint pos, float w, float h) : CFRect(pos, CFPoint(w, h)) {}
    constexpr CFRect(CFPoint pos, CFRect const& sizeOf) : CFRect(pos, sizeOf.Size()) {}
    /// Placed as by MakeArea.
    CFRect(CFPoint pos, CFPoint size, int flags) { MakeArea(pos, size, flags); }
    /// The edges are not put in order.
    static constexpr CFRect FromCorners(CFPoint topLeft, CFPoint bottomRight) {
        return {topLeft.x, topLeft.y, bottomRight.x, bottomRight.y};
    }
    constexpr CFRect(CFRect const&) = default;
    constexpr CFRect& operator=(CFRect const&) = default;
    constexpr virtual ~CFRect() {}

    void InitFRect() { Clear(); }
    void FreeFRect() { Clear(); }
    void SetRectEmpty() { Clear(); }
    void Clear() { *this = {}; }
    void ClearW() { left = right = 0; }
    void ClearH() { top = bottom = 0; }
    void SetRect(CFRect r) { *this = r; }
    void SetRect(float l, float t, float r, float b) { *this = {l, t, r, b}; }
    void SetRect(float w, float h) { *this = {0, 0, w, h}; }
    void SetRect(CFPoint pos, float w, float h) { *this = {pos, w, h}; }
    void SetRect(float x, float y, CFPoint size) { *this = {x, y, size}; }
    void SetRect(CFPoint pos, CFPoint size) { *this = {pos, size}; }
    /// Keeps the top-left corner.
    void SetRectWH(float w, float h) { SetRect(TopLeft(), w, h); }
    CFRect* GetRect() { return this; }
    CFRect const* GetRect() const { return this; }

    // Sizes and points

    constexpr float Width() const { return right - left; }
    constexpr float Height() const { return bottom - top; }
    constexpr float HalfXSize() const { return Width() / 2; }
    constexpr float HalfYSize() const { return Height() / 2; }
    constexpr float QuarterXSize() const { return Width() / 4; }
    constexpr float QuarterYSize() const { return Height() / 4; }
    constexpr float EighthXSize() const { return Width() / 8; }
    constexpr float EighthYSize() const { return Height() / 8; }
    constexpr CFPoint Size() const { return {Width(), Height()}; }
    constexpr CFPoint HalfSize() const { return {HalfXSize(), HalfYSize()}; }
    constexpr CFPoint QuarterSize() const { return {QuarterXSize(), QuarterYSize()}; }
    constexpr CFPoint SwapSize() const { return {Height(), Width()}; }
    constexpr CFPoint SizeScale(float sx, float sy) const { return {Width() * sx, Height() * sy}; }
    /// The length of the diagonal.
    float Length() const { return Size().Length(); }
    constexpr float AreaMath() const { return Width() * Height(); }
    constexpr float RatioH() const { return Width() / Height(); }
    constexpr float RatioV() const { return Height() / Width(); }

    constexpr CFPoint TopLeft() const { return {left, top}; }
    constexpr CFPoint TopRight() const { return {right, top}; }
    constexpr CFPoint BottomLeft() const { return {left, bottom}; }
    constexpr CFPoint BottomRight() const { return {right, bottom}; }
    constexpr float CenterX() const { return left + HalfXSize(); }
    constexpr float CenterY() const { return top + HalfYSize(); }
    constexpr CFPoint Center() const { return {CenterX(), CenterY()}; }
    constexpr CFPoint LeftCenter() const { return {left, CenterY()}; }
    constexpr CFPoint RightCenter() const { return {right, CenterY()}; }
    constexpr CFPoint TopCenter() const { return {CenterX(), top}; }
    constexpr CFPoint BottomCenter() const { return {CenterX(), bottom}; }

    // State

    constexpr bool IsUsable() const { return left < right && top < bottom; }
    constexpr bool IsEmpty() const { return left == 0 && top == 0 && right == 0 && bottom == 0; }
    constexpr bool IsClear() const { return IsEmpty(); }
    constexpr bool IsWidth() const { return Width() != 0; }
    constexpr bool IsHeight() const { return Height() != 0; }
    /// True for portrait format.
    constexpr bool IsPortraitOrLandscape() const { return Height() > Width(); }
    constexpr bool operator==(CFRect const& r) const {
        return left == r.left && top == r.top && right == r.right && bottom == r.bottom;
    }

    // Arithmetic on both corners. A divisor of 0 leaves its edges as they are.

    constexpr CFRect operator+(CFPoint p) const { return FromCorners(TopLeft() + p, BottomRight() + p); }
    constexpr CFRect operator-(CFPoint p) const { return FromCorners(TopLeft() - p, BottomRight() - p); }
    constexpr CFRect operator*(CFPoint p) const { return FromCorners(TopLeft() * p, BottomRight() * p); }
    constexpr CFRect operator/(CFPoint p) const { return FromCorners(TopLeft() / p, BottomRight() / p); }
    constexpr CFRect operator*(float factor) const { return *this * CFPoint(factor); }
    constexpr CFRect operator/(float divisor) const { return *this / CFPoint(divisor); }
    constexpr CFRect& operator-=(CFPoint p) { return *this = *this - p; }
    /// Each edge moved inwards.
    constexpr CFRect CutArea(float l, float t, float r, float b) const {
        return {left + l, top + t, right - r, bottom - b};
    }
    constexpr CFRect CutArea(float all) const { return CutArea(all, all, all, all); }

    // Against points

    constexpr bool PtInRect(CFPoint p) const { return PtInRectW(p.x) && PtInRectH(p.y); }
    /// Tests the flagged sides only.
    bool PtInRect(CFPoint p, int flags) const;
    constexpr bool PtInRectW(float x) const { return left <= x && x <= right; }
    constexpr bool PtInRectH(float y) const { return top <= y && y <= bottom; }
    /// Left and top for a point on or above the rising diagonal, right and bottom for one below it; 0 outside and on
    /// the four corners.
    int PtInRectToAngleTLBR(CFPoint p) const;
    /// The sides whose edge, taken as an infinite line, lies within `radius` of `p`.
    int AreaClashEdge(CFPoint p, float radius) const;
    /// Whether the segment from `a` to `b` crosses or touches an edge.
    bool CrossRect(CFPoint a, CFPoint b) const;
    /// `p` clamped into the rectangle. The two differ for an inverted one only: left and top win in MakeInSidePos,
    /// right and bottom in RectInPos.
    CFPoint MakeInSidePos(CFPoint p) const;
    CFPoint RectInPos(CFPoint p) const;
    /// A random point at whole steps from the top-left corner, or else on the disc as wide as the rectangle around its
    /// centre. Takes two draws.
    CFPoint MakeRandomPoint(bool whole) const;

    // Against rectangles. A null `r` gives false and changes nothing; `out` may be null.

    /// Whether `r` lies wholly beyond an edge. Sharing an edge is not outside.
    bool OutSideRect(CFRect r) const;
    bool OutSideRect(CFRect const* r) const;
    /// Tests the flagged sides only.
    bool OutSideRect(CFRect r, int flags) const;
    bool OutSideRectW(CFRect const* r) const;
    bool OutSideRectH(CFRect const* r) const;
    /// Whether `r` lies within this rectangle.
    bool InSideRect(CFRect r) const;

    /// The overlap, or the empty rectangle.
    CFRect IntersectRect(CFRect r) const;
    bool IntersectRect(CFRect r, CFRect* out) const;
    /// A rectangle that is not usable cuts nothing here: `out` becomes `r`, and the result is false.
    bool IntersectRect(CFRect* out, CFRect const* r) const;
    /// The same for one axis. The other axis of `out` is kept, unless there is no overlap, which clears all of it.
    bool IntersectRectW(CFRect* out, CFRect const* r) const;
    bool IntersectRectH(CFRect* out, CFRect const* r) const;
    /// Grows this rectangle to include `r`. One that is not usable includes nothing.
    void MakeIncludeRect(CFRect r);
    /// Grows `r` to include this rectangle.
    void MakeIncludeRect(CFRect* r) const;

    // Fitting others into this rectangle. Mind the argument: a pointer is clipped, a reference is pushed.

    /// Clips `r`. Does nothing when this rectangle is not usable.
    void MakeInSideRect(CFRect* r) const;
    /// Pushes `r` inside, keeping its size, and returns the push. Does nothing when this rectangle is not usable.
    CFPoint MakeInSideRect(CFRect& r) const;
    /// Clips `a` and moves the edges of its companion `b` (may be null) by each cut * a's size / b's size. Both become
    /// empty when `a` lies outside or this rectangle is not usable.
    void MakeInSideRect(CFRect* a, CFRect* b) const;
    /// The same for `a` and `b` as they appear when scaled about `pivot`. The factors must not be 0.
    void MakeInSideRect(CFRect* a, CFRect* b, float sx, float sy, CFPoint pivot) const;

    // Placing

    /// This size with the flagged edges or the centre on `pos`. An axis without a flag stays; a copy when not usable.
    CFRect EdgeArea(CFPoint pos, int flags) const;
    /// Takes the given size with the flagged edges or the centre on `pos`. An axis without a flag stays.
    CFRect EdgeArea(CFPoint pos, float w, float h, int flags);
    CFRect EdgeArea(CFPoint pos, CFPoint size, int flags);
    /// The given size, sharing the flagged edges or the centre with this rectangle. An axis without a flag stays; a
    /// copy when not usable.
    CFRect EdgeArea(float w, float h, int flags) const;
    /// As EdgeArea, but an axis without a flag starts at `pos`.
    CFRect MakeEdgeArea(CFPoint pos, CFPoint size, int flags);
    /// The same with the top-left corner and the size of `r`.
    CFRect MakeEdgeArea(CFRect r, int flags);
    /// As MakeEdgeArea, with `pos` inside the flagged edges by a part of the size: a half for LRTB_QUARTER, a quarter
    /// for LRTB_EIGHTH, an eighth for LRTB_SIXTEENTH.
    CFRect MakeArea(CFPoint pos, CFPoint size, int flags);
    /// Takes the given size with `anchor`, from (0, 0) at the top left to (1, 1), on `pos`.
    CFRect AnchorArea(CFPoint pos, CFPoint anchor, CFPoint size);
    /// Moves onto the centre of `r` and returns the step taken.
    CFPoint CenterArea(CFRect r);
    /// `r` moved to just outside the flagged sides. A copy of *this* rectangle when it is not usable or `flags` is 0.
    CFRect EdgeOutArea(CFRect r, int flags) const;
    /// The same for a rectangle of that size centred on `pos`.
    CFRect EdgeOutArea(CFPoint pos, CFPoint size, int flags) const;

    /// Moves the top-left corner to `p` (absolute) or by `p`, and returns the step taken.
    CFPoint MoveArea(CFPoint p, bool absolute);
    /// Stays inside `bounds`, at their right or bottom edge when too large. Null bounds set no limit, nor does an axis
    /// on which they have no extent.
    CFPoint MoveArea(CFPoint p, bool absolute, CFRect const* bounds);
    CFPoint MoveArea(CFPoint p, bool absolute, CFRect bounds);

    // Scaling. A rectangle that is not usable gives a copy.

    /// Scaled about the flagged edges or the centre. Both edges of an axis without a flag become 0.
    CFRect ScaleArea(float sx, float sy, int flags) const;
    CFRect ScaleArea(float sx, float sy, CFPoint pivot) const;
    CFRect ScaleCenter(float sx, float sy) const;
    CFRect ScaleCenter(CFPoint scale) const;

    // Points on the rectangle

    /// The flagged corner, middle of an edge or centre. An axis without a flag gives left or top.
    CFPoint MakeEdgePointEntire(int flags) const;
    /// The point on the flagged edges, or a quarter, eighth or sixteenth of the size inside them; 0 on an axis without
    /// a flag. With `offset` it is measured from the centre, and so is that part of the size.
    CFPoint EdgePoint(int flags, bool offset) const;
    /// The point at `t` on the way from the centre (0) to the flagged edges (1).
    CFPoint EdgePoint(int flags, float t, bool offset) const;
    /// The point that lies in this rectangle as `p` does in `source`.
    CFPoint IdenticalRate(CFRect source, CFPoint p) const;

    // Dividing

    /// The strip of thickness `size` along the flagged side; with LRTB_CENTER, what lies between it and its opposite.
    CFRect ThreePiece(int flags, CFPoint size) const;
    /// A cell of a grid of equal cells; a copy for a cell that the grid hasn't.
    CFRect SeperateArea(int col, int row, int cols, int rows) const;
    /// The top-left corner of an item centred in that cell. It is not centred on an axis that has a single cell.
    CFPoint SeperateCenterPos(int col, int row, int cols, int rows, float itemWidth, float itemHeight) const;
    /// The top-left corner of one of `count` items spread evenly from the top-left to the bottom-right corner.
    CFPoint SeperatePos(int count, int index, CFPoint item) const;
    /// The index whose place in that spread is nearest to `pos`. It is not limited to the count.
    int SeperateCur(int count, CFPoint pos, CFPoint item) const;
};
