/*
 * Keeps a list of named records, converts it to and from lines or pairs, and adds play statistics
 * to it. Each entry joins a name used for lookup with a record that carries its own name; loading
 * makes the two equal, and saving writes the record's. Loading replaces the whole list, while
 * saving appends to the one it is given. The statistics set the maximum count before they add, and
 * the last count set stays in force afterwards.
 */
#include "Library/Base/Play/SRecordMgr.h"

#include "Library/Base/Time/ProcessSkip.h"
#include "Library/Base/Time/ToTimer.h"

namespace {

constexpr int kHistoryLength = 30;

}  // namespace

int CSRecordMgr::GetRecordsMgr(Text const& name, Text& first, Text& second) const {
    return GetRecordsMgr(name, 0, first, second);
}

int CSRecordMgr::GetRecordsMgr(Text const& name, int entry, Text& first, Text& second) const {
    int const index = FindBeginVector(name);
    // The answer is -1 for an unknown name and also for a known one without that entry.
    return GetRecordsMgr(index, entry, first, second) ? index : -1;
}

bool CSRecordMgr::GetRecordsMgr(int index, int entry, Text& first, Text& second) const {
    return IsUsableArray(index) && (*this)[index].second.GetRecord(entry, first, second);
}

int CSRecordMgr::StringToRecordMgr(Lines const* lines, Text const& lineSeparator, Text const& valueSeparator) {
    if (!lines) return 0;
    // Comes after the null check, so a null list leaves the records as they were.
    DelRecordMgr();
    for (Text const& line : *lines) {
        auto& [name, record] = emplace_back();
        // A line with nothing but separators still takes a place, as an empty record without a
        // name, so the records match the lines in number.
        record.StringToRecord(line, lineSeparator, valueSeparator);
        name = record.GetName();
    }
    return lines->TotalVector();
}

int CSRecordMgr::StringFromRecordMgr(Lines* lines, Text const& lineSeparator, Text const& valueSeparator) const {
    if (!lines) return 0;
    for (auto const& [name, record] : *this)
        record.StringFromRecord(lines->emplace_back(), lineSeparator, valueSeparator);
    // Lines that were in the list before the call count too.
    return lines->TotalVector();
}

int CSRecordMgr::StringToRecordMgr(Pairs const* pairs, Text const& valueSeparator) {
    if (!pairs) return 0;
    DelRecordMgr();
    for (auto const& [name, values] : *pairs) {
        emplace_back(name, CSRecord()).second.StringsToRecord(name, values, valueSeparator);
    }
    return pairs->TotalVector();
}

int CSRecordMgr::StringFromRecordMgr(Pairs* pairs, Text const& valueSeparator) const {
    if (!pairs) return 0;
    for (auto const& entry : *this) {
        auto& [name, values] = pairs->emplace_back();
        entry.second.StringsFromRecord(name, values, valueSeparator);
    }
    return pairs->TotalVector();
}

void CSRecordMgr::Make_recenttime() {
    SetMaxCnt(1);
    AddRecordMgr("recenttime", ToTimer::MakeStringLocalTime());
}

void CSRecordMgr::Make_playday() {
    SetMaxCnt(kHistoryLength);
    // The day is the key, so 60 and then 90 seconds on one day make a single entry of 150.
    FindAddIncreaseRecordMgr("playday", ToTimer::MakeIntLocalTime_YMD(), CProcessSkip::GetSProcessSecond());
}

void CSRecordMgr::Make_playtime() {
    SetMaxCnt(1);
    IncreaseRecordMgr("playtime", CProcessSkip::GetSProcessSecond());
}

void CSRecordMgr::Make_playpoint(Text const& prefix, int points) {
    SetMaxCnt(kHistoryLength);
    // Ranked by points and not merged by day, so one day can appear several times.
    MaxRecordMgr(prefix + "playpoint", ToTimer::MakeIntLocalTime_YMD(), points);
    // Lowered only now, as the ranking above needs the longer limit; here just the single best
    // value is kept.
    SetMaxCnt(1);
    MaxRecordMgr(prefix + "maxpoint", points);
}
