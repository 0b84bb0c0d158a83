#include "Library/View/AlignView.h"

#include <algorithm>

CAlignRow::CAlignRow(int count, CFPoint gap, int flags, int first, int last)
    : m_count(count),
      m_gap(gap),
      m_flags(flags),
      m_first(last == 0 ? 0 : std::max(first, 0)),
      m_last(last == 0 ? count - 1 : std::min(last, count - 1)) {}

CFPoint CAlignRow::Along(CFPoint way) const {
    if (m_flags & ALIGN_AXIS_X) return {way.x, 0};
    if (m_flags & ALIGN_AXIS_Y) return {0, way.y};
    return way;
}

void CAlignRow::PlaceForward(int from, CFPoint point) {
    for (int i = from; i <= m_last; ++i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        Place(i, point);
        point += Along(room + m_gap);
    }
}

void CAlignRow::PlaceBackward(int from, CFPoint point) {
    for (int i = std::min(from, m_last); i >= m_first; --i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        point -= Along(room);
        Place(i, point);
        point -= Along(m_gap);
    }
}

void CAlignRow::PlaceAround(CFPoint point) {
    CFPoint offset;
    int const middle = FindMiddle(offset, Size().Half());
    CFPoint const edge = point + offset;
    PlaceBackward(middle, edge);
    PlaceForward(middle + 1, edge + Along(m_gap));
}

CFPoint CAlignRow::Size() const {
    CFPoint size;
    for (int i = m_first; i <= m_last; ++i) {
        CFPoint room;
        if (!GetRoom(i, room)) continue;
        size += room;
        if (i != m_last) size += m_gap;
    }
    return size;
}

int CAlignRow::FindMiddle(CFPoint& offset, CFPoint half) const {
    if (m_count > 0) offset.Clear();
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
