#pragma once

#include <cstdint>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// How a splitter's typed splits take a unit out of the amount.
enum {
    SEPERATORTYPE_RANGE = 0,  ///< By the bands of its range. So does any value that is not named here.
    SEPERATORTYPE_MIN = 1,    ///< As many times as its minimum goes in.
    SEPERATORTYPE_MAX = 3,    ///< As many times as its maximum goes in.
};

/// A unit into which amounts are split, such as a kind of chip: the values from the minimum up to, but not including,
/// the maximum.
struct tagSeperator {
    long long m_nMin = 0;
    long long m_nMax = 0;
    std::uint32_t m_nType = 0;  ///< Its bytes, from the lowest: bands, first key, key variants, and one for the owner.

    tagSeperator() = default;
    /// The bounds may come in either order.
    tagSeperator(long long a, long long b, unsigned int type);
    tagSeperator(long long a, long long b, unsigned short low, unsigned short high);
    tagSeperator(long long a, long long b, unsigned char bands, unsigned char firstKey, unsigned char keyVariants,
                 unsigned char own);

    int Bands() const { return m_nType & 0xFF; }
    int FirstKey() const { return m_nType >> 8 & 0xFF; }
    int KeyVariants() const { return m_nType >> 16 & 0xFF; }

    bool InSeperator(long long amount) const { return m_nMin <= amount && amount < m_nMax; }

    // These take the unit out of the amount and return the number of parts.

    /// With one band a value in the range is one part, and the rest of its division by the minimum is left. With more,
    /// the range is cut into bands, and the number of the band that holds the value is that of the parts.
    int Seperator(long long& amount) const;
    int SeperatorMin(long long& amount) const;
    int SeperatorMax(long long& amount) const;
    /// By a SEPERATORTYPE_ value.
    int SeperatorType(int type, long long& amount) const;
};

/// Splits amounts into parts of its units, the largest first if these were added in ascending order.
///
/// The *heap* lists the parts, each as the index of its unit. The *table* has an entry for each unit: the number of its
/// parts before the last split of the table, and after it.
class CSeperator : public CTVector<tagSeperator> {
public:
    CSeperator() { InitSeperator(); }
    ~CSeperator() override { FreeSeperator(); }

    void InitSeperator();
    /// Forgets the units too; the type stays.
    void FreeSeperator();
    /// Forgets the split: the heap is empty and the table all zeros.
    void ClearSeperator();

    // The units. The adds return the index of the last one.

    int AddSeperator(long long a, long long b, unsigned int type);
    int AddSeperator(long long a, long long b, unsigned short low, unsigned short high);
    int AddSeperator(long long a, long long b, unsigned char bands, unsigned char firstKey, unsigned char keyVariants,
                     unsigned char own);
    /// A run of units from `first` up to `limit`, each `multiplier` times the last. What is called `step` is 0 in the
    /// first one and grows by that from one to the next. A unit that ends at the limit is only added by the first form.
    /// A first value below 1 or a multiplier below 2 adds nothing.
    int AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned int step);
    int AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned short step, unsigned short high);
    int AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned char bands, unsigned char step,
                          unsigned char keyVariants, unsigned char own);
    /// The sixteen decimal units, from 1 to 10 up to 10^15 to 10^16. Their keys are 0 to 15.
    void MakeSeperatorMax();
    /// Null changes nothing.
    void SetSeperator(CTVector<tagSeperator> const* units);
    /// Copies the split too.
    void SetSeperator(CSeperator const* other);

    void SetSeperatorType(int type) { m_nSeperatorType = type; }
    int GetSeperatorType() const { return m_nSeperatorType; }
    /// The amount of the last split.
    long long GetSeperate() const { return m_nSeperate; }

    // Splits. An amount of 0 or less clears. The Change forms split the last amount plus `change`.

    /// These return the number of parts.
    int SeperatorTypeHeap(long long amount);
    int SeperatorHeap(long long amount);
    int SeperatorMinHeap(long long amount);
    int SeperatorMaxHeap(long long amount);
    int ChangeSeperatorTypeHeap(long long change);
    int ChangeSeperatorHeap(long long change);
    int ChangeSeperatorMinHeap(long long change);
    int ChangeSeperatorMaxHeap(long long change);
    /// These return the largest change in the number of a unit's parts.
    int SeperatorTypeTable(long long amount);
    int SeperatorTable(long long amount);
    int SeperatorMinTable(long long amount);
    int SeperatorMaxTable(long long amount);
    int ChangeSeperatorTypeTable(long long change);
    int ChangeSeperatorTable(long long change);
    int ChangeSeperatorMinTable(long long change);
    int ChangeSeperatorMaxTable(long long change);

    // Results. The gets are false for a bad index, and for a part of no unit.

    int GetHeapTotal() const { return m_vHeap.TotalVector(); }
    bool GetHeap(int index, int& unit) const { return m_vHeap.GetVector(index, unit); }
    bool GetHeap(int index, tagSeperator** unit);
    int GetTableTotal() const { return m_vTable.TotalVector(); }
    bool GetTable(int index, int& count, tagSeperator** unit);
    /// The number of units that have parts, and of those that had some before.
    int GetTableNonTotal() const;
    int GetTableNonPrevTotal() const;
    CTVector<int> GetSeperateHeap() const { return m_vHeap; }
    CTPairVector<int, int> GetSeperateTable() const { return m_vTable; }

private:
    // By a SEPERATORTYPE_ value.
    int SplitToHeap(int type, long long amount);
    int SplitToTable(int type, long long amount);

    CTVector<int> m_vHeap;
    CTPairVector<int, int> m_vTable;
    int m_nSeperatorType = SEPERATORTYPE_RANGE;
    long long m_nSeperate = 0;
};

/// Splits an amount and lays the parts out, like the chips of a stake.
///
///     pile.SetSeperatorToInfo(area, diff, chipSize);
///     pile.MakeSeperator(345);
///     pile.MakeSeperatorFrom(&chips, false);
class CSeperatorToInfo : public CSeperator, public CFPosInfo {
public:
    /// From what the parts are laid out. Any other value splits and places nothing.
    enum Form : int { kFromHeap = 0, kFromHeapToo = 1, kFromTable = 2, kFromTableToo = 3 };
    /// Each unit has the line of its index. With any other value those that have parts take one line after the other.
    static constexpr int kLineOfUnit = 2;

    CSeperatorToInfo() { InitSeperatorToInfo(); }
    ~CSeperatorToInfo() override { FreeSeperatorToInfo(); }

    void InitSeperatorToInfo();
    void FreeSeperatorToInfo() { FreeSeperator(); }
    void ClearSeperatorToInfo() { ClearSeperator(); }

    /// The decimal units as piles in the area: `diff` is the step from one part of a pile to the next.
    void SetSeperatorToInfo(CFRect area, CFPoint diff, CFPoint size);
    /// The same for the area, step and size that are set.
    void MakeSeperatorToInfoMax();

    // These split into both heap and table. The result is that of the one from which the parts are laid out.

    int MakeSeperator(long long amount);
    /// Adds to the amount. The table goes on from the counts that it had.
    int FluctuationSeperator(long long change);

    /// Appends the key and the position of each part; null is ignored. `inRect` is that of `CFPosInfo::FindPos`. Each
    /// part takes a draw for its key.
    void MakeSeperatorFrom(CTPairVector<int, CFPoint>* parts, bool inRect);
    void MakeSeperatorFromHeap(CTPairVector<int, CFPoint>* parts, bool inRect);
    void MakeSeperatorFromTable(CTPairVector<int, CFPoint>* parts, bool inRect);

    int m_nForm = kFromHeap;
    int m_nLineRule = 0;
};
