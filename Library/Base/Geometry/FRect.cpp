// Tests, overlaps and clipping of CFRect. Placing, scaling and dividing are in FRectLayout.cpp.
#include "Library/Base/Geometry/FRect.h"

#include <algorithm>
#include <initializer_list>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/LRTB.h"

namespace {

Span Overlap(Span a, Span b) { return {std::max(a.low, b.low), std::min(a.high, b.high)}; }

bool IntersectOnAxis(Axis const& axis, CFRect const& limit, CFRect* out, CFRect const* r) {
    if (!r) return false;
    if (axis.Of(limit).Size() == 0) {
        if (out) axis.Set(*out, axis.Of(*r));
        return false;
    }
    if (limit.OutSideRect(*r, axis.lowFlag | axis.highFlag)) {
        if (out) out->Clear();
        return false;
    }
    if (out) axis.Set(*out, Overlap(axis.Of(limit), axis.Of(*r)));
    return true;
}

/// Empties `a` and its companion when nothing of `shown`, which is how `a` appears, is inside `limit`.
bool ClearIfHidden(CFRect const& limit, CFRect shown, CFRect& a, CFRect* companion) {
    if (limit.IsUsable() && !limit.OutSideRect(shown)) return false;
    a.Clear();
    if (companion) companion->Clear();
    return true;
}

void ClipWithCompanion(CFRect const& limit, CFRect& a, CFRect* companion) {
    for (Axis const& axis : {kAxisX, kAxisY}) {
        Span const whole = axis.Of(a);
        Span const kept = Overlap(whole, axis.Of(limit));
        if (companion) {
            Span other = axis.Of(*companion);
            float const ratio = other.Size() != 0 ? whole.Size() / other.Size() : 1;
            if (kept.low > whole.low) other.low += (kept.low - whole.low) * ratio;
            if (kept.high < whole.high) other.high -= (whole.high - kept.high) * ratio;
            axis.Set(*companion, other);
        }
        axis.Set(a, kept);
    }
}

}  // namespace

bool CFRect::PtInRect(CFPoint p, int flags) const {
    return (!(flags & LRTB_LEFT) || p.x >= left) && (!(flags & LRTB_RIGHT) || p.x <= right) &&
           (!(flags & LRTB_TOP) || p.y >= top) && (!(flags & LRTB_BOTTOM) || p.y <= bottom);
}

int CFRect::PtInRectToAngleTLBR(CFPoint p) const {
    if (p.TriangleInPointToAngle(TopLeft(), TopRight(), BottomLeft())) return LRTB_LEFT | LRTB_TOP;
    if (p.TriangleInPointToAngle(BottomLeft(), TopRight(), BottomRight())) return LRTB_RIGHT | LRTB_BOTTOM;
    return 0;
}

int CFRect::AreaClashEdge(CFPoint p, float radius) const {
    int sides = 0;
    if (p.LineToPoint(TopLeft(), BottomLeft()) <= radius) sides |= LRTB_LEFT;
    if (p.LineToPoint(BottomRight(), TopRight()) <= radius) sides |= LRTB_RIGHT;
    if (p.LineToPoint(TopRight(), TopLeft()) <= radius) sides |= LRTB_TOP;
    if (p.LineToPoint(BottomLeft(), BottomRight()) <= radius) sides |= LRTB_BOTTOM;
    return sides;
}

CFPoint CFRect::MakeInSidePos(CFPoint p) const {
    return {p.x < left ? left : std::min(p.x, right), p.y < top ? top : std::min(p.y, bottom)};
}

CFPoint CFRect::RectInPos(CFPoint p) const {
    return {std::min(std::max(p.x, left), right), std::min(std::max(p.y, top), bottom)};
}

CFPoint CFRect::MakeRandomPoint(bool whole) const {
    if (!whole) return CFPoint().CircleC(Center(), HalfXSize());
    return PointByAxis([&](Axis const& axis) {
        Span const span = axis.Of(*this);
        return span.low + RandomBelow(SaturateToInt(span.high + 1 - span.low));
    });
}

bool CFRect::OutSideRect(CFRect r) const { return OutSideRect(r, LRTB_ALL); }

bool CFRect::OutSideRect(CFRect const* r) const { return r && OutSideRect(*r); }

bool CFRect::OutSideRect(CFRect r, int flags) const {
    return (flags & LRTB_LEFT && r.right < left) || (flags & LRTB_RIGHT && r.left > right) ||
           (flags & LRTB_TOP && r.bottom < top) || (flags & LRTB_BOTTOM && r.top > bottom);
}

bool CFRect::OutSideRectW(CFRect const* r) const { return r && OutSideRect(*r, LRTB_HORIZONTAL); }

bool CFRect::OutSideRectH(CFRect const* r) const { return r && OutSideRect(*r, LRTB_VERTICAL); }

bool CFRect::InSideRect(CFRect r) const {
    return r.left >= left && r.right <= right && r.top >= top && r.bottom <= bottom;
}

CFRect CFRect::IntersectRect(CFRect r) const {
    if (OutSideRect(r)) return {};
    return RectByAxis([&](Axis const& axis) { return Overlap(axis.Of(*this), axis.Of(r)); });
}

bool CFRect::IntersectRect(CFRect r, CFRect* out) const {
    bool const overlaps = !OutSideRect(r);
    if (out) *out = IntersectRect(r);
    return overlaps;
}

bool CFRect::IntersectRect(CFRect* out, CFRect const* r) const {
    if (!r) return false;
    if (IsUsable()) return IntersectRect(*r, out);
    if (out) *out = *r;
    return false;
}

bool CFRect::IntersectRectW(CFRect* out, CFRect const* r) const { return IntersectOnAxis(kAxisX, *this, out, r); }

bool CFRect::IntersectRectH(CFRect* out, CFRect const* r) const { return IntersectOnAxis(kAxisY, *this, out, r); }

void CFRect::MakeIncludeRect(CFRect r) {
    if (!r.IsUsable()) return;
    if (!IsUsable()) return SetRect(r);
    SetRect(std::min(left, r.left), std::min(top, r.top), std::max(right, r.right), std::max(bottom, r.bottom));
}

void CFRect::MakeIncludeRect(CFRect* r) const {
    if (r) r->MakeIncludeRect(*this);
}

void CFRect::MakeInSideRect(CFRect* r) const { IntersectRect(r, r); }

CFPoint CFRect::MakeInSideRect(CFRect& r) const {
    if (!IsUsable()) return {};
    CFPoint const push = PointByAxis([&](Axis const& axis) {
        Span const limit = axis.Of(*this);
        Span const span = axis.Of(r);
        if (limit.low > span.low) return limit.low - span.low;
        return limit.high < span.high ? limit.high - span.high : 0;
    });
    r = r + push;
    return push;
}

void CFRect::MakeInSideRect(CFRect* a, CFRect* b) const {
    if (a && !ClearIfHidden(*this, *a, *a, b)) ClipWithCompanion(*this, *a, b);
}

void CFRect::MakeInSideRect(CFRect* a, CFRect* b, float sx, float sy, CFPoint pivot) const {
    if (!a) return;
    CFRect shown = a->ScaleArea(sx, sy, pivot);
    if (ClearIfHidden(*this, shown, *a, b)) return;

    CFRect companion = b ? b->ScaleArea(sx, sy, pivot) : CFRect();
    ClipWithCompanion(*this, shown, companion.IsUsable() ? &companion : nullptr);
    *a = shown.ScaleArea(1 / sx, 1 / sy, pivot);
    if (b) *b = companion.ScaleArea(1 / sx, 1 / sy, pivot);
}
