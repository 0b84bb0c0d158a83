/*
 * Moves a running point along the row and hands each thing the spot for its edge; the derived
 * class supplies `GetRoom` and `Place`. The point first passes the share of room before the edge,
 * then the share behind it and the gap, in mirrored order when laying backward. A centred row is
 * measured first, split at the thing that reaches its middle, and laid out both ways from there.
 */
#include "Library/View/AlignView.h"

#include <algorithm>

namespace {

/// How much of a thing lies between one side and the edge by which it is placed.
float ShareUpTo(bool thisSide, bool farSide, bool centre) {
    // A named side beats the centre, so LRTB_LEFT with LRTB_CENTER puts the middle of the left
    // side on the point.
    if (farSide) return 1;
    return centre && !thisSide ? 0.5f : 0;
}

}  // namespace

// A count of 0 makes `m_last` -1, below `m_first`, so no loop runs and `GetRoom` is not called.
CAlignRow::CAlignRow(int count, CFPoint gap, int flags, int first, int last, int edge)
    : m_count(count),
      m_gap(gap),
      m_flags(flags),
      m_first(std::max(first, 0)),
      m_last(std::min(last, count - 1)),
      m_edge(edge) {}

CFPoint CAlignRow::Along(CFPoint way) const {
    if (m_flags & ALIGN_AXIS_X) return {way.x, 0};
    if (m_flags & ALIGN_AXIS_Y) return {0, way.y};
    return m_flags & ~(ALIGN_BEGIN | ALIGN_CENTER | ALIGN_END) ? CFPoint() : way;
}

CFPoint CAlignRow::Before(CFPoint room) const {
    bool const centre = m_edge & LRTB_CENTER;
    return room * CFPoint(ShareUpTo(m_edge & LRTB_LEFT, m_edge & LRTB_RIGHT, centre),
                          ShareUpTo(m_edge & LRTB_TOP, m_edge & LRTB_BOTTOM, centre));
}

CFPoint CAlignRow::Behind(CFPoint room) const {
    bool const centre = m_edge & LRTB_CENTER;
    return room * CFPoint(ShareUpTo(m_edge & LRTB_RIGHT, m_edge & LRTB_LEFT, centre),
                          ShareUpTo(m_edge & LRTB_BOTTOM, m_edge & LRTB_TOP, centre));
}

void CAlignRow::PlaceForward(int from, CFPoint point) {
    for (int i = from; i <= m_last; ++i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        point += Along(Before(room));
        Place(i, point);
        point += Along(Behind(room) + m_gap);
    }
}

void CAlignRow::PlaceBackward(int from, int step, CFPoint point) {
    // `from` may be the `m_count` that `FindMiddle` returns, hence the cap; both bounds are tested
    // because `step` goes either way.
    for (int i = std::min(from, m_last); i >= m_first && i <= m_last; i += step) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        point -= Along(Behind(room));
        Place(i, point);
        point -= Along(Before(room) + m_gap);
    }
}

void CAlignRow::PlaceAround(CFPoint point) {
    CFPoint offset;
    // Two things of 100 with a gap of 10 measure 210. At half, 105, the second is reached with 105
    // still beyond, so the row runs from -105 to 105 around the point.
    int const middle = FindMiddle(offset, Size().Half());
    CFPoint const edge = point + offset;
    PlaceBackward(middle, -1, edge);
    PlaceForward(middle + 1, edge + Along(m_gap));
}

void CAlignRow::PlaceReversed(CFPoint point) { PlaceBackward(m_first, 1, point); }

void CAlignRow::PlaceAt(int index, CFPoint point) {
    // `std::clamp` is undefined when its lower bound exceeds the upper one, as in an empty row.
    if (m_first > m_last) return;
    int const nearest = std::clamp(index, m_first, m_last);
    PlaceBackward(nearest - 1, -1, point - Along(m_gap));
    PlaceForward(nearest, point);
}

CFPoint CAlignRow::SizeOf(bool laidOut) const {
    CFPoint size;
    for (int i = m_first; i <= m_last; ++i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        size += laidOut ? Along(room) : room;
        if (i != m_last) size += m_gap;
    }
    return size;
}

int CAlignRow::FindMiddle(CFPoint& offset, CFPoint half) const {
    if (m_count > 0) offset.Clear();
    // With no axis `beyond` would be 0 at once, and the first thing would pass for the middle.
    if (Along({1, 1}).IsClear()) return m_count;
    CFPoint remaining = half;
    for (int i = m_first; i <= m_last; ++i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        CFPoint const beyond = Along(room - remaining);
        if (beyond.x >= 0 && beyond.y >= 0) {
            offset = beyond;
            return i;
        }
        remaining = remaining - room - m_gap;
    }
    return m_count;
}
