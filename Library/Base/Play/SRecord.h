#pragma once

#include <concepts>
#include <cstdarg>
#include <initializer_list>
#include <string>

#include "Library/Base/EndMarkedList.h"
#include "Library/Base/Lists/PairVector.h"

/// A number that a named record can hold: an int is kept as "%d", a double as "%f".
template <class T>
concept RecordNumber = std::same_as<T, int> || std::same_as<T, double>;

/// A named list of entries, each one text or two, used as a history, a set, a counter or a list of best values.
/// Numbers are kept as their text, and a text that is no number counts as 0.
///
/// As text a record is `name=5(125),6(305)`. Nothing is escaped: keep separators and parentheses out of the entries.
class CSRecord : public CTPairVector<std::string, std::string> {
public:
    using Text = std::string;
    using Entries = CTPairVector<Text, Text>;

    void InitSRecord() { m_nMaxCnt = 0; }
    void FreeSRecord() {}

    /// How many entries bounding keeps; 0 for all.
    virtual int GetMaxCnt() const { return m_nMaxCnt; }
    virtual void SetMaxCnt(int count) { m_nMaxCnt = count; }
    Text const& GetName() const { return m_sName; }
    void SetRecord(Text const& name, int maxCount);

    // Entries as texts. These never bound. A search takes the first entry with that first text.

    int AddRecord(Text const& first, Text const& second) { return AddVector(first, second); }
    int FindAddRecord(Text const& first, Text const& second) { return FindBeginAddVector(first, second); }
    int FindRecord(Text const& first, Text& second) const { return FindBeginVector(first, second); }
    bool ChangeRecord(int index, Text const& first, Text const& second) { return ChangeVector(index, first, second); }
    bool ChangeIDRecord(int index, Text const& first) { return ChangeID(index, first); }
    bool GetIDRecord(int index, Text& first) const { return GetID(index, first); }
    bool GetRecord(int index, Text& first, Text& second) const { return GetVector(index, first, second); }
    bool BeginRecord(Text& first, Text& second) { return VectorBegin(first, second); }
    bool NextRecord(Text& first, Text& second) { return VectorNext(first, second); }
    void DelRecord() { DelVector(); }
    int TotalRecord() const { return TotalVector(); }

    /// Bounds: drops the oldest entries beyond the maximum count.
    void MakMaxCnt();
    /// Sorts by the number in the first or the second text, largest first, and drops the last beyond the maximum count.
    void SortMakeMaxCnt(bool byFirst);
    /// The sort keys: the number in an entry's first or second text; 0 without such an entry.
    static double GetRecordFront(Entries* entries, int index);
    static double GetRecordBack(Entries* entries, int index);

    // Values. One value is the first text, with an empty second. An index is the one from before bounding.

    /// A history: appends and bounds.
    int AddRecord(Text const& value) { return Bounded(AddRecord(value, Text())); }
    int AddRecord(RecordNumber auto value) { return AddRecord(ToText(value)); }
    template <RecordNumber N>
    int AddRecord(N first, N second) {
        return Bounded(AddRecord(ToText(first), ToText(second)));
    }

    /// A set: sets the second text of the entry found, or appends one, and bounds.
    int FindAddRecord(Text const& value) { return Bounded(FindAddRecord(value, Text())); }
    int FindAddRecord(RecordNumber auto value) { return FindAddRecord(ToText(value)); }
    template <RecordNumber N>
    int FindAddRecord(N first, N second) {
        return Bounded(FindAddRecord(ToText(first), ToText(second)));
    }

    /// Counters by key: adds to the second text of the entry found, or appends one and bounds.
    template <RecordNumber N>
    int FindAddIncreaseRecord(N first, N second) {
        int const index = FindBeginVector(ToText(first));
        if (index < 0) return AddRecord(first, second);
        ChangeVector(index, Sum((*this)[index].second, second));
        return index;
    }

    /// A counter: adds to entry 0, and leaves that entry alone in the record.
    void IncreaseRecord(RecordNumber auto value) { OnlyRecord(Sum(FirstEntry().first, value)); }
    template <RecordNumber N>
    void IncreaseRecord(N first, N second) {
        OnlyRecord(Sum(FirstEntry().first, first), Sum(FirstEntry().second, second));
    }

    /// The best values, largest first. Pairs rank by their second value.
    void MaxRecord(RecordNumber auto value) {
        AddRecord(ToText(value), Text());
        SortMakeMaxCnt(true);
    }
    template <RecordNumber N>
    void MaxRecord(N first, N second) {
        AddRecord(ToText(first), ToText(second));
        SortMakeMaxCnt(false);
    }

    /// A single value: replaces all entries.
    void OnlyRecord(Text first, Text second = {});
    void OnlyRecord(RecordNumber auto value) { OnlyRecord(ToText(value)); }
    template <RecordNumber N>
    void OnlyRecord(N first, N second) {
        OnlyRecord(ToText(first), ToText(second));
    }

    /// With one value the second text stays.
    bool ChangeRecord(int index, RecordNumber auto value) { return ChangeIDRecord(index, ToText(value)); }
    template <RecordNumber N>
    bool ChangeRecord(int index, N first, N second) {
        return ChangeRecord(index, ToText(first), ToText(second));
    }

    /// Appends the arguments before the first -1, and bounds.
    template <RecordNumber N>
    void AddRecords(N first, std::same_as<N> auto... more) {
        for (N value : {first, more...}) {
            if (value == kListEnd) break;
            AddRecord(value);
        }
        MakMaxCnt();
    }
    /// Here the -1 must be there.
    template <RecordNumber N>
    void AddRecords(N first, va_list more) {
        for (N value = first; value != kListEnd; value = va_arg(more, N)) AddRecord(value);
        MakMaxCnt();
    }
    /// `AddRecords` in place of all entries.
    void ChangeRecords(RecordNumber auto first, auto... more) {
        DelRecord();
        AddRecords(first, more...);
    }

    // The record as a line, or as a name and a values text. All answer the number of entries; reading doesn't bound.

    /// A line with nothing but separators changes nothing and gives 0. One without values gives the entry "-".
    int StringToRecord(Text const& line, Text const& lineSeparator, Text const& valueSeparator);
    int StringFromRecord(Text& line, Text const& lineSeparator, Text const& valueSeparator) const;
    int StringsToRecord(Text const& name, Text const& values, Text const& valueSeparator);
    int StringsFromRecord(Text& name, Text& values, Text const& valueSeparator) const;

private:
    static Text ToText(int value);
    static Text ToText(double value);
    static Text Sum(Text const& number, int value);
    static Text Sum(Text const& number, double value);

    value_type FirstEntry() const { return IsEmpty() ? value_type() : front(); }
    /// Bounds, and hands `index` on.
    int Bounded(int index);

    Text m_sName;
    int m_nMaxCnt = 0;
};
