#pragma once

#include <concepts>
#include <span>
#include <vector>

#include "Library/Base/EndMarkedList.h"
#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/DCheckArray.h"
#include "Library/Base/Time/Process.h"

/// Draws indexes by weight. Indexes can be excepted from the draw, and the chooser's clock admits them again.
///
///     chooser.CreateRandom(kinds, CRandom::kEqualWeight, 0);
///     int kind = chooser.GetRandom(false);
///     chooser.AddExcept(kind);  // Not this one again,
///     if (chooser.RestExcept() == 0) chooser.ClearExcept();  // until all have had their turn.
///
/// The weight total sets the range of the draw. Setting weights doesn't refresh it: call `CheckRandom` afterwards.
/// A bad index changes nothing and gives false or 0.
class CRandom : public CTDCheckArray<int>, public tagProcess {
public:
    /// The weight of each entry where all are equally likely. It sets the range of the draw, and so what a seed gives.
    static constexpr int kEqualWeight = 1000;

    /// Seeds both random streams from the time.
    static void SetSeed();
    /// One draw among the given weights, which end with -1.
    static int MakeRandom(std::convertible_to<int> auto... weights) {
        return DrawAmong(UpToListEnd({static_cast<int>(weights)...}));
    }

    /// Resets total, multiplier, select flag and offset. The entries stay.
    void InitRandom();
    /// Drops the entries.
    void ClearRandom();
    void FreeRandom() { ClearRandom(); }
    /// `count` equal entries in place of the old ones. False for a count below 1.
    bool CreateRandom(int count, int weight, int value);
    bool IsEmptyRandom() const { return TotalRandom() == 0; }
    /// The number of entries.
    int TotalRandom() const { return GetArray() > 0 ? GetArray() : 0; }

    /// Copies entries, total and multiplier, but neither select flag nor offset.
    bool SetRandom(CRandom const* source);
    /// The same, with each weight `base` less the source's. The total stays the source's.
    bool SetRandomInverse(CRandom const* source, int base);
    /// Takes the weights, excepts the indexes that the array lacks, and refreshes the total.
    void SetRange(CTDArray<int> const* weights);

    /// Sets every weight.
    void SetRandom(int weight) { SetTType(weight); }
    bool SetRandom(int index, int weight) { return SetTType(index, weight); }
    bool SetRandom(int index, int weight, int value);
    // Both answer the new weight.
    int Increase(int index, int amount) { return IncreaseTType(index, amount); }
    int Decrease(int index, int amount) { return DecreaseTType(index, amount); }
    /// Reads a weight.
    bool GetRandom(int index, int& weight) const { return GetTType(index, weight); }

    /// Scales all weights.
    void SetMulti(int multiplier) { m_multiplier = multiplier; }
    /// The offset that is added to every drawn index.
    void SetAddRandom(int offset) { m_offset = offset; }
    using CTDCheckArray<int>::SetCheck;
    /// The check flag that can be drawn: 0 for the indexes that aren't excepted, 1 for those that are.
    void SetCheck(int flag) { m_selectFlag = flag; }
    /// Makes every index drawable and refreshes the total.
    void CheckRandom();

    /// The drawn index plus the offset; the index is 0 when none can be drawn. An empty chooser gives 0 without a
    /// draw; any other takes one `Random32` and one `lrand48`.
    int GetRandom(bool reseed = false) const;
    /// Also reads the value stored at the result, offset included; 0 where there is none.
    int GetRandom(int& value, bool reseed) const;

    void AddExcept(int index) { SetCheck(index, kExceptFlag); }
    /// Excepts exactly the listed indexes.
    void MakeExcept(std::vector<int> const* indexes) { SetCheck(indexes, kExceptFlag); }
    /// Admits all indexes and sets the select flag back to 0.
    void ClearExcept();
    int TotalExcept() const { return TotalCheck(kExceptFlag); }
    int RestExcept() const { return TotalRandom() - TotalExcept(); }

    /// Runs the clock, at whose end no index stays excepted. Answers PROCESS_ bits, 0 while it doesn't run.
    virtual int Update(double dt, bool loop = false);

private:
    static constexpr int kExceptFlag = 1;

    static int DrawAmong(std::span<int const> weights);
    void AdmitFirst(std::span<int const> weights);

    int m_multiplier = 1;
    int m_weightTotal = 0;
    int m_selectFlag = 0;
    int m_offset = 0;
    CTDArray<int> m_indexValues;
};
