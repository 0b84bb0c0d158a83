/*
 * Lays a month out in cells and keeps what is put on them. The methods that take a day turn it
 * into a cell with `FindDay` and hand on to their twins that take a cell, which check it again.
 * Placing a sticker writes both to the cell's list and to the log, and either can be rebuilt from
 * the other. Touches search a cell's list from its end, so the sticker placed last is met first.
 */
#include "Games/Calendar/Month.h"

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

// Fills the page and the day count together. `FindDay` depends on both, so no day is found before
// this has run.
int tagMonth::MakeMonth(int year, int month, bool sundayFirst) {
    m_nYear = year;
    m_nMonth = month;
    return m_nDays = ToTimer::Calendar_MakeMonthWeek(year, month, m_nPage, m_nWeeks, sundayFirst);
}

// Answers 0 for an empty page too, so the result alone doesn't tell that the month has days.
int tagMonth::GetStart() const {
    for (int d = 0; d < kWeekDays; ++d) {
        if (m_nPage[0][d] > 0) return d;
    }
    return 0;
}

bool tagMonth::FindDay(int day, int& w, int& d) const {
    if (day < 1 || day > m_nDays) return false;
    // If the month starts at weekday 3, day 15 has position 15 + 3 - 1 = 17, which is week 2,
    // weekday 3.
    int const position = day + GetStart() - 1;
    w = position / kWeekDays;
    d = position % kWeekDays;
    return true;
}

// The selected cell

void CMonth::SetSelect(int day) {
    int w = 0, d = 0;
    if (FindDay(day, w, d)) SetSelect(w, d);
}

void CMonth::SetSelect(int w, int d) {
    if (IsDayCell(w, d)) m_tSelect.SetHyperInt(w, d);
}

// What lies on the days

void CMonth::SetEvent(int day, int id, CFPoint point) {
    int w = 0, d = 0;
    if (FindDay(day, w, d)) SetEvent(w, d, id, point);
}

// Taking a sticker off later doesn't touch the log, so the two drift apart until `EventToList`
// makes the log anew.
void CMonth::SetEvent(int w, int d, int id, CFPoint point) {
    if (!IsDayCell(w, d)) return;
    m_cStickers[w][d].AddVector(id, point);
    m_cLog.AddVector(GetDay(w, d), id);
}

void CMonth::SetTime(int day, int hour, int minute, int second) {
    int w = 0, d = 0;
    if (FindDay(day, w, d)) SetTime(w, d, hour, minute, second);
}

void CMonth::SetTime(int w, int d, int hour, int minute, int second) {
    if (IsDayCell(w, d)) m_tTimes[w][d].SetHMS(hour, minute, second);
}

void CMonth::SetTime(int day, tagYMDHMS const* time) {
    int w = 0, d = 0;
    if (FindDay(day, w, d)) SetTime(w, d, time);
}

void CMonth::SetTime(int w, int d, tagYMDHMS const* time) {
    if (time && IsDayCell(w, d)) m_tTimes[w][d] = time->GetHMS();
}

void CMonth::SetMessage(int day, std::string const& text) {
    int w = 0, d = 0;
    if (FindDay(day, w, d)) SetMessage(w, d, text);
}

void CMonth::SetMessage(int w, int d, std::string const& text) {
    if (IsDayCell(w, d)) m_cMessages[w][d].AddVector(text);
}

// Messages and times stay; only the stickers and their log go.
void CMonth::ClearEvent() {
    m_cLog.DelVector();
    ForEachCell([this](int w, int d) { m_cStickers[w][d].DelVector(); });
}

bool CMonth::IsUsed(int w, int d) const {
    return IsDayCell(w, d) && (!m_cStickers[w][d].IsEmpty() || !m_cMessages[w][d].IsEmpty() || m_tTimes[w][d].IsHMS());
}

void CMonth::EventToList() {
    m_cLog.DelVector();
    ForEachCell([this](int w, int d) {
        if (GetDay(w, d) <= 0) return;
        for (auto const& [id, point] : m_cStickers[w][d]) m_cLog.AddVector(GetDay(w, d), id);
    });
}

// The log itself is only read. Entries whose day the month doesn't have are passed over, and the
// stickers' former places are lost, as the log holds none.
void CMonth::EventFromList(CFPoint step, CFPoint stagger) {
    ForEachCell([this](int w, int d) { m_cStickers[w][d].DelVector(); });
    for (auto const& [day, id] : m_cLog) {
        int w = 0, d = 0;
        if (!FindDay(day, w, d)) continue;
        Stickers& stickers = m_cStickers[w][d];
        int const count = stickers.TotalVector();
        // `count` is taken before adding, so the first sticker gets no stagger. Two go in a row:
        // counts 0 to 3 give (0, 0), (1, 0), (0, 1) and (1, 1) times `stagger`.
        stickers.AddVector(id, CFPoint(w, d) * step + CFPoint(count % 2, count / 2) * stagger);
    }
}

// Touches

int CMonth::FindSticker(int w, int d, CFPoint point, CFPoint size) const {
    // The stored point is the centre: with a sticker at (100, 100) and a size of (40, 40) the box
    // begins at (80, 80). If no box holds the point, the index runs down to -1.
    if (!IsDayCell(w, d)) return -1;
    Stickers const& stickers = m_cStickers[w][d];
    int index = stickers.TotalVector() - 1;
    while (index >= 0 && !CFRect(stickers[index].second - size.Half(), size).PtInRect(point)) --index;
    return index;
}

int CMonth::TouchDown(int w, int d, CFPoint point, CFPoint size, bool pickUp) {
    int const index = FindSticker(w, d, point, size);
    if (index < 0) return 0;
    SetSelect(w, d);
    // The cell is selected by now, but the answer is 0 as for a miss. A caller that must tell them
    // apart has to ask `FindSticker`.
    if (!pickUp) return 0;
    int id = 0;
    m_cStickers[w][d].GetID(index, id);
    m_cStickers[w][d].DelVector(index);
    return id;
}

int CMonth::TouchDown(CFPoint point, CFPoint size, bool pickUp) {
    int id = 0;
    // The visit answers whether a sticker was hit, not its id. Otherwise a hit without `pickUp`,
    // whose id is 0, would let the search run on and select a further cell.
    FindCellFromLast([&](int w, int d) {
        if (FindSticker(w, d, point, size) < 0) return false;
        id = TouchDown(w, d, point, size, pickUp);
        return true;
    });
    return id;
}
