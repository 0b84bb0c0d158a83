#pragma once

#include <concepts>
#include <cstddef>
#include <string>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/SRecord.h"

/// What a named record can hold: a number or a text.
template <class T>
concept RecordValue = RecordNumber<T> ||(std::convertible_to<T, std::string> && !std::same_as<T, std::nullptr_t>);

/// Named records by name, in the order of adding. A pointer to a record is good until the next one is added.
///
///     records.SetMaxCnt(3);
///     records.MaxRecordMgr("best", points);  // the three highest
class CSRecordMgr : public CTPairVector<std::string, CSRecord> {
public:
    using Text = std::string;
    using Lines = CTVector<Text>;
    using Pairs = CTPairVector<Text, Text>;

    void InitSRecordMgr() { m_nMaxCnt = 0; }
    void FreeSRecordMgr() {}

    /// The maximum count that a named operation gives the record it touches.
    virtual int GetMaxCnt() const { return m_nMaxCnt; }
    virtual void SetMaxCnt(int count) { m_nMaxCnt = count; }

    // The records. An int result is the record's index, or -1.

    /// Appends an empty record without searching.
    int AddRecordMgr(Text const& name, CSRecord** record) { return AddVector(name, record); }
    int FindRecordMgr(Text const& name, CSRecord** record) { return FindBeginVector(name, record); }
    int FindAddRecordMgr(Text const& name, CSRecord** record) { return FindBeginAddVector(name, record); }
    bool ChangeIDRecordMgr(int index, Text const& name) { return ChangeID(index, name); }
    bool GetRecordMgrPtr(int index, CSRecord** record) { return GetVectorPtr(index, record); }
    bool BeginRecordMgr(Text& name, CSRecord** record) { return VectorBegin(name, record); }
    bool NextRecordMgr(Text& name, CSRecord** record) { return VectorNext(name, record); }
    void DelRecordMgr() { DelVector(); }
    /// These copy an entry out, by default the first. They fail without the record or without the entry.
    int GetRecordsMgr(Text const& name, Text& first, Text& second) const;
    int GetRecordsMgr(Text const& name, int entry, Text& first, Text& second) const;
    bool GetRecordsMgr(int index, int entry, Text& first, Text& second) const;

    // Named operations: each finds or adds the record, calls the like-named member of `CSRecord` with the remaining
    // arguments, and answers the record's index.

    int AddRecordMgr(Text const& name, RecordValue auto... values) {
        return Apply(name, [&](CSRecord& record) { record.AddRecord(values...); });
    }
    int AddFindRecordMgr(Text const& name, RecordValue auto... values) {
        return Apply(name, [&](CSRecord& record) { record.FindAddRecord(values...); });
    }
    int FindAddIncreaseRecordMgr(Text const& name, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.FindAddIncreaseRecord(values...); });
    }
    int IncreaseRecordMgr(Text const& name, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.IncreaseRecord(values...); });
    }
    int MaxRecordMgr(Text const& name, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.MaxRecord(values...); });
    }
    int OnlyRecordMgr(Text const& name, RecordValue auto... values) {
        return Apply(name, [&](CSRecord& record) { record.OnlyRecord(values...); });
    }
    int ChangeRecordMgr(Text const& name, int entry, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.ChangeRecord(entry, values...); });
    }
    int AddRecordsMgr(Text const& name, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.AddRecords(values...); });
    }
    int ChangeRecordsMgr(Text const& name, RecordNumber auto... values) {
        return Apply(name, [&](CSRecord& record) { record.ChangeRecords(values...); });
    }

    // The set as one line or one pair a record. Reading replaces the set, writing appends to the list. All answer the
    // list's count, and 0 for a null list.

    int StringToRecordMgr(Lines const* lines, Text const& lineSeparator, Text const& valueSeparator);
    int StringFromRecordMgr(Lines* lines, Text const& lineSeparator, Text const& valueSeparator) const;
    int StringToRecordMgr(Pairs const* pairs, Text const& valueSeparator);
    int StringFromRecordMgr(Pairs* pairs, Text const& valueSeparator) const;

    // Play statistics. Each leaves the set's maximum count changed; times are hundredths of a second of process time.

    /// The stamp of now.
    void Make_recenttime();
    /// The time played on each of the last 30 days of play.
    void Make_playday();
    /// The time played in all.
    void Make_playtime();
    /// The 30 best results with their dates, and the best of all.
    void Make_playpoint(Text const& prefix, int points);

private:
    int Apply(Text const& name, auto operation) {
        CSRecord* record = nullptr;
        int const index = FindAddRecordMgr(name, &record);
        record->SetRecord(name, GetMaxCnt());
        operation(*record);
        return index;
    }

    int m_nMaxCnt = 0;
};
