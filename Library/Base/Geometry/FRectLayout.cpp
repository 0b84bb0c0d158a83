// Placing, moving, scaling and dividing of CFRect.
#include <initializer_list>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

namespace {

using Side = Axis::Side;

/// A span of `size` whose named side lies on `pos`; `otherwise` when no side is named.
Span Place(Side side, float pos, float size, Span otherwise) {
    switch (side) {
        case Side::Low: return {pos, pos + size};
        case Side::High: return {pos - size, pos};
        case Side::Center: return {pos - size / 2, pos + size / 2};
        case Side::None: break;
    }
    return otherwise;
}

/// The point `inset` inside the named side of the span, or its centre; `otherwise` when no side is named.
float PointOn(Span span, Side side, float inset, float otherwise) {
    switch (side) {
        case Side::Low: return span.low + inset;
        case Side::High: return span.high - inset;
        case Side::Center: return span.Center();
        case Side::None: break;
    }
    return otherwise;
}

/// The offset of `distance` towards the named side; 0 for the centre and for none.
float Towards(Side side, float distance) {
    if (side == Side::Low) return -distance;
    return side == Side::High ? distance : 0;
}

float InsetFraction(int flags) {
    if (flags & LRTB_QUARTER) return 1.0f / 4;
    if (flags & LRTB_EIGHTH) return 1.0f / 8;
    return flags & LRTB_SIXTEENTH ? 1.0f / 16 : 0;
}

bool IsCell(int col, int row, int cols, int rows) { return col >= 0 && col < cols && row >= 0 && row < rows; }

Span Cell(Span span, int index, int count) {
    if (count <= 1) return span;
    float const size = span.Size() / count;
    return Place(Side::Low, span.low + index * size, size, span);
}

float CenterInCell(Span span, int index, int count, float itemSize) {
    if (count <= 1) return span.low;
    return Cell(span, index, count).low + (span.Size() / count - itemSize) / 2;
}

}  // namespace

CFRect CFRect::EdgeArea(CFPoint pos, int flags) const {
    return IsUsable() ? CFRect(*this).EdgeArea(pos, Size(), flags) : *this;
}

CFRect CFRect::EdgeArea(CFPoint pos, float w, float h, int flags) { return EdgeArea(pos, CFPoint(w, h), flags); }

CFRect CFRect::EdgeArea(CFPoint pos, CFPoint size, int flags) {
    return *this = RectByAxis([&](Axis const& axis) {
        return Place(axis.SideOf(flags), axis.Of(pos), axis.Of(size), axis.Of(*this));
    });
}

CFRect CFRect::EdgeArea(float w, float h, int flags) const {
    return IsUsable() ? CFRect(*this).EdgeArea(MakeEdgePointEntire(flags), w, h, flags) : *this;
}

CFRect CFRect::MakeEdgeArea(CFPoint pos, CFPoint size, int flags) {
    SetRect(pos, size);
    return EdgeArea(pos, size, flags);
}

CFRect CFRect::MakeEdgeArea(CFRect r, int flags) {
    SetRect(r);
    return EdgeArea(r.TopLeft(), r.Size(), flags);
}

CFRect CFRect::MakeArea(CFPoint pos, CFPoint size, int flags) {
    float const inset = 2 * InsetFraction(flags);
    CFPoint const toEdge =
        PointByAxis([&](Axis const& axis) { return Towards(axis.SideOf(flags), inset * axis.Of(size)); });
    return MakeEdgeArea(pos + toEdge, size, flags);
}

CFRect CFRect::AnchorArea(CFPoint pos, CFPoint anchor, CFPoint size) { return *this = {pos - anchor * size, size}; }

CFPoint CFRect::CenterArea(CFRect r) { return MoveArea(r.Center() - HalfSize(), true); }

CFRect CFRect::EdgeOutArea(CFRect r, int flags) const {
    if (!IsUsable() || flags == 0) return *this;
    return RectByAxis([&](Axis const& axis) {
        Span const own = axis.Of(*this);
        Span const other = axis.Of(r);
        switch (axis.SideOf(flags)) {
            case Side::Low: return Place(Side::High, own.low, other.Size(), other);
            case Side::High: return Place(Side::Low, own.high, other.Size(), other);
            default: return other;
        }
    });
}

CFRect CFRect::EdgeOutArea(CFPoint pos, CFPoint size, int flags) const {
    return EdgeOutArea(CFRect(pos, size, LRTB_CENTER), flags);
}

CFPoint CFRect::MoveArea(CFPoint p, bool absolute) { return MoveArea(p, absolute, CFRect()); }

CFPoint CFRect::MoveArea(CFPoint p, bool absolute, CFRect const* bounds) {
    return MoveArea(p, absolute, bounds ? *bounds : CFRect());
}

CFPoint CFRect::MoveArea(CFPoint p, bool absolute, CFRect bounds) {
    CFPoint const allowed = PointByAxis([&](Axis const& axis) {
        float value = axis.Of(p);
        Span const limit = axis.Of(bounds);
        if (limit.Size() == 0) return value;
        // Where the two edges are when `value` is 0.
        Span const base = absolute ? Span{0, axis.Of(Size())} : axis.Of(*this);
        if (limit.low > base.low + value) value = limit.low - base.low;
        if (limit.high < base.high + value) value = limit.high - base.high;
        return value;
    });
    CFPoint corner = TopLeft();
    CFPoint const step = corner.MovePoint(allowed, absolute);
    SetRect(corner, Size());
    return step;
}

CFRect CFRect::ScaleArea(float sx, float sy, int flags) const {
    if (!IsUsable()) return *this;
    return RectByAxis([&](Axis const& axis) {
        Span const span = axis.Of(*this);
        Side const side = axis.SideOf(flags);
        float const factor = axis.Of(CFPoint(sx, sy));
        if (side != Side::Center) return Place(side, PointOn(span, side, 0, 0), span.Size() * factor, Span{});
        float const half = span.Size() / 2;
        return Span{span.low + half - half * factor, span.high - half + half * factor};
    });
}

CFRect CFRect::ScaleArea(float sx, float sy, CFPoint pivot) const {
    return IsUsable() ? (*this - pivot) * CFPoint(sx, sy) + pivot : *this;
}

CFRect CFRect::ScaleCenter(float sx, float sy) const { return ScaleArea(sx, sy, LRTB_CENTER); }

CFRect CFRect::ScaleCenter(CFPoint scale) const { return ScaleCenter(scale.x, scale.y); }

CFPoint CFRect::MakeEdgePointEntire(int flags) const {
    return PointByAxis([&](Axis const& axis) {
        Span const span = axis.Of(*this);
        return PointOn(span, axis.SideOf(flags), 0, span.low);
    });
}

CFPoint CFRect::EdgePoint(int flags, bool offset) const {
    float const fraction = InsetFraction(flags);
    if (fraction == 0) return EdgePoint(flags, 1, offset);
    return EdgePoint(flags, offset ? 2 * fraction : 1 - 2 * fraction, offset);
}

CFPoint CFRect::EdgePoint(int flags, float t, bool offset) const {
    return PointByAxis([&](Axis const& axis) {
        Span const span = axis.Of(*this);
        Side const side = axis.SideOf(flags);
        float const half = span.Size() / 2;
        return offset ? Towards(side, half * t) : PointOn(span, side, half * (1 - t), 0);
    });
}

CFPoint CFRect::IdenticalRate(CFRect source, CFPoint p) const {
    return (p - source.TopLeft()) / source.Size() * Size() + TopLeft();
}

CFRect CFRect::ThreePiece(int flags, CFPoint size) const {
    CFRect piece = *this;
    for (Axis const& axis : {kAxisX, kAxisY}) {
        if (!(flags & (axis.lowFlag | axis.highFlag))) continue;
        Span const span = axis.Of(*this);
        Side const side = axis.SideOf(flags);
        float const thickness = axis.Of(size);
        Span const middle{span.low + thickness, span.high - thickness};
        axis.Set(piece, flags & LRTB_CENTER ? middle : Place(side, PointOn(span, side, 0, 0), thickness, span));
        break;
    }
    return piece;
}

CFRect CFRect::SeperateArea(int col, int row, int cols, int rows) const {
    if (!IsCell(col, row, cols, rows)) return *this;
    Span const x = Cell({left, right}, col, cols);
    Span const y = Cell({top, bottom}, row, rows);
    return {x.low, y.low, x.high, y.high};
}

CFPoint CFRect::SeperateCenterPos(int col, int row, int cols, int rows, float itemWidth, float itemHeight) const {
    if (!IsCell(col, row, cols, rows)) return TopLeft();
    return {CenterInCell({left, right}, col, cols, itemWidth), CenterInCell({top, bottom}, row, rows, itemHeight)};
}

CFPoint CFRect::SeperatePos(int count, int index, CFPoint item) const {
    if (count == 0 || index == 0) return TopLeft();
    CFRect const room = CutArea(0, 0, item.x, item.y);
    if (count == 1) return index == 1 ? room.BottomRight() : room.TopLeft();
    return room.TopLeft() + room.Size() / (count - 1.0f) * index;
}

int CFRect::SeperateCur(int count, CFPoint pos, CFPoint item) const {
    if (count == 0) return 0;
    CFRect const room = CutArea(0, 0, item.x, item.y);
    CFPoint const step = count > 1 ? room.Size() / (count - 1) : room.Size();
    CFPoint const steps = (pos - TopLeft()) / step;
    if (room.IsHeight()) return steps.GetIntPointY();
    return room.IsWidth() ? steps.GetIntPointX() : 0;
}
