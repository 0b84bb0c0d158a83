/*
 * Keeps a named list of text entries within a maximum count and converts it to and from text. An
 * addition may make the list too long for a moment, and a bounding step then cuts it: a history
 * loses entries at the front, a sorted list at the back. Numbers are parsed from their texts
 * whenever a sum or a sort needs them, so what is stored is text alone.
 */
#include "Library/Base/Play/SRecord.h"

#include <utility>

#include "Library/Base/Lists/SortPairVector.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"

namespace {

// What stands around the second text of an entry.
constexpr char kOpen[] = "(";
constexpr char kClose[] = ")";

}  // namespace

void CSRecord::SetRecord(Text const& name, int maxCount) {
    m_sName = name;
    SetMaxCnt(maxCount);
}

void CSRecord::MakMaxCnt() {
    // With 35 entries and a maximum of 30 this deletes 0 to 4. With exactly 30 the end is -1,
    // before the start, so the span is empty.
    if (GetMaxCnt() > 0) DelVector(0, TotalRecord() - GetMaxCnt() - 1);
}

void CSRecord::SortMakeMaxCnt(bool byFirst) {
    CTSortPairVector<double, Text, Text>::SortTVectorAscend(this, byFirst ? GetRecordFront : GetRecordBack);
    // The smallest values stand last by now: of 32 entries with a maximum of 30, those at 30 and
    // 31 go.
    if (GetMaxCnt() > 0) DelVector(GetMaxCnt(), TotalRecord() - 1);
}

double CSRecord::GetRecordFront(Entries* entries, int index) {
    return entries && entries->IsUsableArray(index) ? CVParser::GetDouble((*entries)[index].first) : 0;
}

double CSRecord::GetRecordBack(Entries* entries, int index) {
    return entries && entries->IsUsableArray(index) ? CVParser::GetDouble((*entries)[index].second) : 0;
}

// The texts come by value, so one copied from an old entry outlives the deletion.
void CSRecord::OnlyRecord(Text first, Text second) {
    DelRecord();
    AddVector(std::move(first), std::move(second));
}

int CSRecord::StringToRecord(Text const& line, Text const& lineSeparator, Text const& valueSeparator) {
    CVParser pieces;
    if (pieces.MakeStringToTable(line, lineSeparator) == 0) return 0;
    return StringsToRecord(pieces.GetString(0), pieces.GetString(1, "-"), valueSeparator);
}

int CSRecord::StringFromRecord(Text& line, Text const& lineSeparator, Text const& valueSeparator) const {
    Text name;
    Text values;
    StringsFromRecord(name, values, valueSeparator);
    line = name + lineSeparator + values;
    return TotalRecord();
}

int CSRecord::StringsToRecord(Text const& name, Text const& values, Text const& valueSeparator) {
    CVParser pieces;
    pieces.MakeStringToTable(values, valueSeparator);
    m_sName = name;
    DelRecord();
    // The piece "5(125)" becomes an entry with the texts 5 and 125.
    return pieces.MakeTableToDivideTable(this, kOpen, kClose);
}

int CSRecord::StringsFromRecord(Text& name, Text& values, Text const& valueSeparator) const {
    CVParser pieces;
    // An empty second text is written without parentheses, so a single 7 stays "7".
    for (auto const& [first, second] : *this)
        pieces.SetString(second.empty() ? first : first + kOpen + second + kClose);
    name = m_sName;
    values = pieces.MakeStringFromTable(valueSeparator);
    return TotalRecord();
}

CSRecord::Text CSRecord::ToText(int value) { return ToString::ValueToStr(value); }

// Six decimals are kept, so each stored sum is rounded: adding 0.0000001 to 1 leaves 1.000000.
CSRecord::Text CSRecord::ToText(double value) { return ToString::Format("%f", value); }

CSRecord::Text CSRecord::Sum(Text const& number, int value) {
    // Stops at the limits of int instead of overflowing.
    return ToText(SaturatedSum(CVParser::GetInt(number), value));
}

CSRecord::Text CSRecord::Sum(Text const& number, double value) { return ToText(CVParser::GetDouble(number) + value); }

int CSRecord::Bounded(int index) {
    // The index was worked out before this cut. An entry appended to a full record of 30 gets
    // index 30, but stands at 29 afterwards.
    MakMaxCnt();
    return index;
}
