/*
 * Compares rectangles with the area `m_rcArea`, one axis at a time, and answers with the step that
 * would bring them into place. `Strip`, `Snap` and `Limit` hold the rules for a single span; the
 * methods feed them, leaving out an axis without extent or one that `SoleAxis` rules out. A
 * question about a list first picks one unit and then goes on as for a single rectangle. The const
 * methods read nothing but the area and the flags, so both must be set first, and moving `m_ptPos`
 * by an answer is left to the caller.
 */
#include "Library/Motion/Touch/PosInfo.h"

#include <cmath>
#include <optional>

#include "Library/Base/Geometry/Axis.h"

namespace {

/// The point that `rule(axis, span of the area)` gives, with 0 on an axis where the area has no extent.
template <class Rule>
CFPoint DiffByAxis(CFRect area, Rule rule) {
    return PointByAxis([&](Axis const& axis) {
        Span const span = axis.Of(area);
        return span.Size() == 0 ? 0.0f : rule(axis, span);
    });
}

// The signed width of the bare part, low side first: in an area of 0..100, content at 10..90 gives
// 10 and its high strip goes unreported, while 0..90 gives -10. The sign is opposite to the step
// that `Snap` returns to close the strip.
std::optional<float> Strip(Span area, Span content) {
    if (area.low < content.low) return content.low - area.low;
    if (area.high > content.high) return content.high - area.high;
    return std::nullopt;
}

float Snap(Span area, float pos, float size, int flags) {
    float const toLow = area.low - pos;
    float const toHigh = area.high - (pos + size);
    // Content that fills the area ignores the flags and moves only to close a strip. With an area
    // of 0..100 and size 300, pos 20 gives -20, pos -250 gives 50, and pos -100 covers both ends
    // and gives 0.
    if (size >= area.Size()) return toLow < 0 ? toLow : toHigh > 0 ? toHigh : 0;

    if (flags & POSINFO_BEGIN) return toLow;
    if (flags & POSINFO_END) return toHigh;
    if (flags & POSINFO_CENTER) return area.Center() - (pos + size / 2);
    // Without a placing flag, smaller content moves only if it sticks out: size 50 in 0..100 gives
    // 5 at pos -5, -20 at pos 70 and 0 in between.
    return toLow > 0 ? toLow : toHigh < 0 ? toHigh : 0;
}

/// The step from `from` towards `to` that is allowed.
float Limit(Span area, float from, float to, float size) {
    // Larger content must cover the area and any other must stay inside it: the same rule, mirrored.
    float const mirror = size > area.Size() ? 1.0f : -1.0f;
    // Positive means that `to` breaks the rule on that side, and a positive `heading` leads
    // towards breaking it on the low side. For size 300 in 0..100, `to` 20 gives `pastLow` 20, a
    // strip; for size 50, `to` -20 gives 20 as well, as it sticks out.
    float const pastLow = mirror * (to - area.low);
    float const pastHigh = mirror * (area.high - (to + size));
    float const heading = mirror * (to - from);

    // Only a move that leads further astray, or none at all, is replaced by the step to the edge.
    // With size 300 in 0..100, going from 0 to 20 yields 0 and resting at 20 yields -20, but going
    // from 50 back to 20 passes whole.
    if (pastLow > 0 && (heading > 0 || (heading == 0 && pastHigh < 0))) return area.low - from;
    if (pastHigh > 0 && (heading < 0 || (heading == 0 && pastLow < 0))) return area.high - (from + size);
    return to - from;
}

/// The index of the first unit nearest to the centre; 0 in an empty list.
template <class List>
int NearestUnit(tagPosInfo const& info, List const& units, bool axisOnly) {
    int nearest = 0;
    float least = 0;
    CFRect unit;
    for (int i = 0; units.GetVector(i, unit); ++i) {
        float const distance = info.AdjacentNearCenterLength(unit, axisOnly);
        // The first unit is taken unconditionally, as `least` holds no distance yet; `>=` keeps
        // the earlier of two equally near units.
        if (i > 0 && distance >= least) continue;
        nearest = i;
        least = distance;
    }
    return nearest;
}

}  // namespace

// Resets this struct's own fields to their defaults; fields that a derived type adds are not
// touched.
void tagPosInfo::Clear() { *this = {}; }

void tagPosInfo::SetPosInfo(tagPosInfo* source) {
    if (!source) return;
    m_ptPos = source->m_ptPos;
    m_ptGap = source->m_ptGap;
    m_nEdge = source->m_nEdge;
    m_nFlags = source->m_nFlags;
}

void tagPosInfo::SetPosInfo(CFPoint pos, CFPoint gap, int edge, int flags, float width, float height) {
    m_ptPos = pos;
    m_ptGap = gap;
    m_nEdge = edge;
    m_nFlags = flags;
    m_rcClip = m_rcArea = CFRect(pos, width, height);
}

Axis const* tagPosInfo::SoleAxis(bool axisOnly) const {
    // Both bits or neither give null, which callers read as "both axes count".
    if (!axisOnly || IsAlign(POSINFO_HORIZONTAL) == IsAlign(POSINFO_VERTICAL)) return nullptr;
    return IsAlign(POSINFO_HORIZONTAL) ? &kAxisX : &kAxisY;
}

// A position must keep both coordinates, or the block would jump to 0 on the other axis. For a
// vertical block, the difference (30, 40) becomes (0, 40).
CFPoint tagPosInfo::AlignToPos(CFPoint p, bool isPos) const {
    Axis const* const sole = SoleAxis(!isPos);
    return PointByAxis([&](Axis const& axis) { return !sole || sole == &axis ? axis.Of(p) : 0.0f; });
}

// Treats `p` as a difference even if it is a position, so an aligned position loses its other
// coordinate too.
CFPoint tagPosInfo::AlignIf(bool align, CFPoint p) const { return align ? AlignToPos(p, false) : p; }

CFPoint tagPosInfo::SetMovePosInfo(CFPoint move, bool absolute, CFRect const* limit) {
    // The area goes first because its step, already cut by `limit`, is what the position follows.
    // That step is a difference, so the clip area takes it as a relative move even when `absolute`
    // is set.
    CFPoint const step = m_rcArea.MoveArea(move, absolute, limit);
    m_rcClip.MoveArea(step, false, limit);
    m_ptPos += step;
    return step;
}

CFRect tagPosInfo::MoveArea(CFRect rect, CFPoint move, bool absolute) const {
    rect.MoveArea(AlignToPos(move, absolute), absolute);
    return rect;
}

void tagPosInfo::SetLerp(CFPoint a, CFPoint b, double rate, bool inverse) {
    m_ptPos.LerpPoint(a, b, static_cast<float>(rate), inverse);
}

void tagPosInfo::SetLerp(tagPosInfo* a, tagPosInfo* b, double rate, bool inverse) {
    // Between two records only the position changes; gap, edge and flags stay. A single record, or
    // the same one twice, is copied with those fields and `rate` is ignored.
    if (a && b && a != b) return SetLerp(a->m_ptPos, b->m_ptPos, rate, inverse);
    if (a || b) SetPosInfo(a ? a : b);
}

bool tagPosInfo::FindStrips(CFRect content, bool axisOnly, CFPoint* overshoot) const {
    Axis const* const sole = SoleAxis(axisOnly);
    bool found = false;
    // Goes on after a first strip, so that `overshoot` can get both components. Callers must
    // initialise it, since an axis without a strip is not written.
    for (Axis const* axis : {&kAxisX, &kAxisY}) {
        Span const area = axis->Of(m_rcArea);
        if (area.Size() == 0 || (sole && sole != axis)) continue;
        std::optional<float> const strip = Strip(area, axis->Of(content));
        if (strip && overshoot) overshoot->*axis->coordinate = *strip;
        found = found || strip;
    }
    return found;
}

bool tagPosInfo::IsAdjacent(CFPoint pos, float w, float h, bool axisOnly, CFPoint* overshoot) const {
    return FindStrips(CFRect(pos, w, h), axisOnly, overshoot);
}

bool tagPosInfo::IsAdjacentCenter(CFRect first, float w, float h, bool axisOnly, CFPoint* overshoot) const {
    // Widens the content by the room beside a centred unit. With an area 100 wide and units of 60,
    // the margin is 20, so a first unit at 20..80 leaves no strip. The last unit is assumed to be
    // as large as `first`.
    CFPoint const margin = (m_rcArea.Size() - first.Size()).Half();
    return FindStrips(CFRect(first.TopLeft(), w, h).CutArea(-margin.x, -margin.y, -margin.x, -margin.y), axisOnly,
                      overshoot);
}

CFPoint tagPosInfo::SnapDiff(CFPoint pos, CFPoint size) const {
    return DiffByAxis(m_rcArea,
                      [&](Axis const& axis, Span area) { return Snap(area, axis.Of(pos), axis.Of(size), m_nFlags); });
}

CFPoint tagPosInfo::AdjacentMovePos(CFPoint pos, float w, float h, bool toPos, bool align) const {
    CFPoint const step = SnapDiff(pos, {w, h});
    // `align` matters only for a difference; a position is snapped on both axes.
    return toPos ? pos + step : AlignIf(align, step);
}

CFPoint tagPosInfo::AdjacentDiffPos(CFPoint pos, float w, float h, bool align) const {
    return AdjacentMovePos(pos, w, h, false, align);
}

CFPoint tagPosInfo::AdjacentDiffRate(CFPoint pos, float w, float h, bool align) const {
    return DiffToRate(m_rcArea.Size(), AdjacentDiffPos(pos, w, h, align));
}

CFPoint tagPosInfo::DiffToRate(CFPoint size, CFPoint diff) {
    // The direction is lost: a difference of -25 in an area of 100 gives 0.25.
    return CFPoint(std::fabs(diff.x), std::fabs(diff.y)) / size;
}

CFPoint tagPosInfo::RestrictMovePos(CFPoint pos, CFPoint move, bool absolute, float w, float h, bool toPos,
                                    bool align) const {
    CFPoint const moved = absolute ? move : pos + move;
    // Snaps from the target, then adds the move so that the step counts from `pos`. For size 300
    // in 0..100, pos -10 and move 30 reach 20, the snap is -20, and the step of 10 ends at 0.
    CFPoint const step = SnapDiff(moved, {w, h}) + (moved - pos);
    return toPos ? pos + step : AlignIf(align, step);
}

CFPoint tagPosInfo::LimitMovePos(CFPoint pos, CFPoint move, bool absolute, float w, float h, bool toPos,
                                 bool align) const {
    CFPoint const moved = absolute ? move : pos + move;
    Axis const* const sole = SoleAxis(align);
    CFPoint const step = PointByAxis([&](Axis const& axis) {
        Span const area = axis.Of(m_rcArea);
        // An axis that isn't limited takes its whole move.
        if (area.Size() == 0 || (sole && sole != &axis)) return axis.Of(moved - pos);
        return Limit(area, axis.Of(pos), axis.Of(moved), axis.Of(CFPoint(w, h)));
    });
    return toPos && !sole ? pos + step : step;
}

float tagPosInfo::AdjacentNearCenterLength(CFRect rect, bool axisOnly) const {
    CFPoint const diff = m_rcArea.Center() - rect.Center();
    Axis const* const sole = SoleAxis(axisOnly);
    return sole ? std::fabs(sole->Of(diff)) : diff.Length();
}

int tagPosInfo::AdjacentNearCenter(Units const* units, bool axisOnly) const {
    // An empty list gives 0, an index with no unit behind it, so check it before use.
    return units ? NearestUnit(*this, *units, axisOnly) : -1;
}

CFPoint tagPosInfo::AdjacentNearCenterPos(CFRect rect, bool toPos, bool align) const {
    return AdjacentNearCenterPos(rect, CFPoint(), false, toPos, align);
}

CFPoint tagPosInfo::AdjacentNearCenterPos(CFRect rect, CFPoint move, bool absolute, bool toPos, bool align) const {
    if (absolute) return AlignIf(align, toPos ? move : move - rect.TopLeft());
    CFPoint const centring =
        DiffByAxis(m_rcArea, [&](Axis const& axis, Span area) { return area.Center() - axis.Of(rect).Center(); });
    // For an area of 0..100 and a unit at 120..180, centring gives -100; a move of 10 makes it
    // -90, or position 30. The corner is added before `AlignIf`, which may therefore zero one of
    // its coordinates.
    return AlignIf(align, centring + move + (toPos ? rect.TopLeft() : CFPoint()));
}

CFPoint tagPosInfo::AdjacentNearCenterPos(Units const* units, bool toPos, bool align) const {
    return RestrictNearCenterPos(units, CFPoint(), false, toPos, align);
}

CFPoint tagPosInfo::AdjacentNearCenterPos(KeyedUnits const* units, int& key, bool toPos, bool align) const {
    return RestrictNearCenterPos(units, key, CFPoint(), false, toPos, align);
}

CFPoint tagPosInfo::RestrictNearCenterPos(Units const* units, CFPoint move, bool absolute, bool toPos,
                                          bool align) const {
    if (!units) return {};
    CFRect nearest;
    units->GetVector(NearestUnit(*this, *units, align), nearest);
    return AdjacentNearCenterPos(nearest, move, absolute, toPos, align);
}

CFPoint tagPosInfo::RestrictNearCenterPos(KeyedUnits const* units, int& key, CFPoint move, bool absolute, bool toPos,
                                          bool align) const {
    // A null list leaves `key` as it was.
    if (!units) return {};
    CFRect nearest;
    units->GetVector(NearestUnit(*this, *units, align), key, nearest);
    return AdjacentNearCenterPos(nearest, move, absolute, toPos, align);
}

CFPoint tagPosInfo::AdjacentSelectCenterPos(Units const* units, int index, bool toPos, bool align) const {
    CFRect unit;
    // A missing unit gives (0, 0) even with `toPos`, which can't be told from a real answer.
    return units && units->GetVector(index, unit) ? AdjacentNearCenterPos(unit, toPos, align) : CFPoint();
}

CFPoint tagPosInfo::AdjacentSelectCenterPos(KeyedUnits const* units, int index, bool toPos, bool align) const {
    return AdjacentSelectCenterPos(units, index, CFPoint(), false, toPos, align);
}

CFPoint tagPosInfo::AdjacentSelectCenterPos(KeyedUnits const* units, int index, CFPoint move, bool absolute, bool toPos,
                                            bool align) const {
    CFRect unit;
    if (!units || !units->GetVector(index, unit)) return {};
    return AdjacentNearCenterPos(unit, move, absolute, toPos, align);
}

CFRect tagPosInfo::AdjacentNearArea(CFRect rect, bool axisOnly) const {
    Axis const* const sole = SoleAxis(axisOnly);
    if (!sole) return m_rcArea.IntersectRect(rect);
    CFRect overlap;
    bool const overlaps =
        sole == &kAxisX ? m_rcArea.IntersectRectW(&overlap, &rect) : m_rcArea.IntersectRectH(&overlap, &rect);
    return overlaps ? overlap : CFRect();
}

float tagPosInfo::AdjacentNearLength(CFRect rect, bool axisOnly) const {
    return AdjacentNearArea(rect, axisOnly).Length();
}

int tagPosInfo::AdjacentNear(Units const* units, bool axisOnly) const {
    if (!units) return -1;
    int smallest = 0;
    float least = 0;
    for (int i = 0; i < units->TotalVector(); ++i) {
        float const length = AdjacentNearLength((*units)[i], axisOnly);
        // A `least` of 0 also stands for "nothing found yet". Lengths 50, 0, 30 pick index 2,
        // since the 0 is taken and then replaced; lengths 50, 0 pick index 1.
        if (least != 0 && length >= least) continue;
        smallest = i;
        least = length;
    }
    return smallest;
}

CFPoint tagPosInfo::AdjacentNearPos(CFRect rect, bool toPos, bool align) const {
    CFPoint const diff = DiffByAxis(m_rcArea, [&](Axis const& axis, Span area) {
        float const toLow = area.low - axis.Of(rect).low;
        float const toHigh = area.high - axis.Of(rect).high;
        // A tie goes to the high edge: 10..90 in 0..100 gives 10, while 10..40 gives -10.
        return std::fabs(toLow) < std::fabs(toHigh) ? toLow : toHigh;
    });
    return AlignIf(align, toPos ? rect.TopLeft() + diff : diff);
}

CFPoint tagPosInfo::AdjacentNearPos(Units const* units, bool toPos, bool align) const {
    if (!units) return {};
    // `AdjacentNear` answers 0 for an empty list, so it must not be used as an index there. What
    // gets aligned is the overlap, not the unit: a unit at -20..30 over 0..100 overlaps in 0..30,
    // which already touches the edge and gives 0.
    CFRect const overlap = units->IsEmpty() ? CFRect() : AdjacentNearArea((*units)[AdjacentNear(units, align)], align);
    return AdjacentNearPos(overlap, toPos, align);
}
