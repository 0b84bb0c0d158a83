/*
 * Breaks an amount into counted units, as a sum of money is broken into coins, and turns the parts
 * into keys with positions. A split walks the units from last to first and hands each the
 * remainder of the one before, so units are expected in rising order. The outcome is kept as a
 * heap, with one unit number for each part, or as a table with the previous and present count of
 * each unit. Both kinds of split record the amount in one shared field, from which the Change
 * methods go on. CSeperatorToInfo sets up the units, splits into both forms and then reads one of
 * them to place the parts.
 */
#include "Library/Base/Geometry/Seperator.h"

#include <algorithm>
#include <cstdlib>

#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"

namespace {

constexpr int kTen = 10;

// The low word fills the lower 16 bits: low 2 and high 1 give 65538.
unsigned int JoinHalves(unsigned short low, unsigned short high) { return high * 0x10000u + low; }

// The first byte ends up lowest and the last one highest.
unsigned int JoinBytes(unsigned char b0, unsigned char b1, unsigned char b2, unsigned char b3) {
    return JoinHalves(static_cast<unsigned short>(b1 << 8 | b0), static_cast<unsigned short>(b3 << 8 | b2));
}

/// Takes a value out of the amount as often as it goes in.
int TakeOut(long long value, long long& amount) {
    // Also keeps a value of 0 away from the division below.
    if (value <= 0 || amount < value) return 0;
    // A count too large for int is capped, but the amount is still reduced to the full remainder.
    // Value 100 takes 3 parts out of 350 and leaves 50.
    int const parts = SaturateToInt(amount / value);
    amount %= value;
    return parts;
}

/// Units from `first` up to the limit, each `multiplier` times the last. `typeOf` makes the type word of each.
template <class TypeOf>
int AddRun(CSeperator& units, long long first, long long limit, int multiplier, bool reachesLimit, TypeOf typeOf) {
    // Such a run would never grow towards the limit, so the loop might not end. The return value
    // is the index of the last unit, or −1 when there are none.
    if (first < 1 || multiplier < 2) return units.TotalVector() - 1;
    // Compared by division, since the product could pass the range.
    for (unsigned int index = 0; first <= limit / multiplier; ++index) {
        long long const end = first * multiplier;
        // From 1 by tens with limit 100, the units are 1–10 and 10–100 if the limit may be
        // reached, and only 1–10 otherwise.
        if (end == limit && !reachesLimit) break;
        units.AddSeperator(first, end, typeOf(index));
        // Neighbours share their edge, so the run has no gaps.
        first = end;
    }
    return units.TotalVector() - 1;
}

}  // namespace

// Units

tagSeperator::tagSeperator(long long a, long long b, unsigned int type)
    : m_nMin(std::min(a, b)), m_nMax(std::max(a, b)), m_nType(type) {}

tagSeperator::tagSeperator(long long a, long long b, unsigned short low, unsigned short high)
    : tagSeperator(a, b, JoinHalves(low, high)) {}

tagSeperator::tagSeperator(long long a, long long b, unsigned char bands, unsigned char firstKey,
                           unsigned char keyVariants, unsigned char own)
    : tagSeperator(a, b, JoinBytes(bands, firstKey, keyVariants, own)) {}

int tagSeperator::Seperator(long long& amount) const {
    if (!InSeperator(amount)) return 0;
    // A single band counts once, however often its minimum fits: with minimum 100, an amount of
    // 350 gives 1 and leaves 50, where `SeperatorMin` would give 3.
    if (Bands() <= 1) {
        amount = m_nMin == 0 ? 0 : amount % m_nMin;
        return 1;
    }
    // The bands start at evenly spaced values, the first at the minimum. For 10 to 50 in 5 bands
    // the step is 10; an amount of 37 falls in band 2, returns 3 and leaves 7.
    long long const step = (m_nMax - m_nMin) / (Bands() - 1);
    if (step == 0) return 0;
    long long const band = (amount - m_nMin) / step;
    // The step is rounded down, so an amount near the maximum can land past the last band: 0 to 11
    // in 5 bands has step 2, and 11 would be band 5. The unit then takes nothing and the amount
    // stays whole.
    if (band >= Bands()) return 0;
    amount -= m_nMin + band * step;
    return static_cast<int>(band) + 1;
}

int tagSeperator::SeperatorMin(long long& amount) const { return TakeOut(m_nMin, amount); }
int tagSeperator::SeperatorMax(long long& amount) const { return TakeOut(m_nMax, amount); }

int tagSeperator::SeperatorType(int type, long long& amount) const {
    switch (type) {
        case SEPERATORTYPE_MIN: return SeperatorMin(amount);
        case SEPERATORTYPE_MAX: return SeperatorMax(amount);
        // Any other type splits by range.
        default: return Seperator(amount);
    }
}

// CSeperator

void CSeperator::InitSeperator() {
    m_nSeperatorType = SEPERATORTYPE_RANGE;
    m_nSeperate = 0;
}

// Drops the units too, unlike `ClearSeperator`, which keeps them and the size of the table.
void CSeperator::FreeSeperator() {
    DelVector();
    m_vHeap.DelVector();
    m_vTable.DelVector();
    m_nSeperate = 0;
}

void CSeperator::ClearSeperator() {
    m_nSeperate = 0;
    m_vHeap.DelVector();
    // Zeroes the previous counts as well, so the next table split measures its changes from
    // nothing.
    std::ranges::fill(m_vTable, std::pair(0, 0));
}

int CSeperator::AddSeperator(long long a, long long b, unsigned int type) {
    return AddVector(tagSeperator(a, b, type));
}

int CSeperator::AddSeperator(long long a, long long b, unsigned short low, unsigned short high) {
    return AddVector(tagSeperator(a, b, low, high));
}

int CSeperator::AddSeperator(long long a, long long b, unsigned char bands, unsigned char firstKey,
                             unsigned char keyVariants, unsigned char own) {
    return AddVector(tagSeperator(a, b, bands, firstKey, keyVariants, own));
}

int CSeperator::AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned int step) {
    // The type words are multiples of the step, starting at 0: a step of 5 gives 0, 5, 10.
    return AddRun(*this, first, limit, multiplier, /*reachesLimit=*/true, [=](unsigned i) { return i * step; });
}

int CSeperator::AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned short step,
                                  unsigned short high) {
    // The cast keeps the product within the low word, so that a long run can't spill into `high`.
    return AddRun(*this, first, limit, multiplier, /*reachesLimit=*/false,
                  [=](unsigned i) { return JoinHalves(static_cast<unsigned short>(i * step), high); });
}

int CSeperator::AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned char bands,
                                  unsigned char step, unsigned char keyVariants, unsigned char own) {
    return AddRun(*this, first, limit, multiplier, /*reachesLimit=*/false,
                  [=](unsigned i) { return JoinBytes(bands, static_cast<unsigned char>(i * step), keyVariants, own); });
}

// Appends sixteen decimal units, 1–10, 10–100 and so on up to 10¹⁵–10¹⁶, whose first keys are 0 to
// 15. They come in the rising order that splitting expects.
void CSeperator::MakeSeperatorMax() {
    long long value = 1;
    for (unsigned char digit = 0; digit < 16; ++digit, value *= kTen) {
        AddSeperator(value, value * kTen, /*bands=*/1, digit, /*keyVariants=*/1, 0);
    }
}

void CSeperator::SetSeperator(CTVector<tagSeperator> const* units) { SetVector(units); }

// Copies the other's whole state, with its heap, table and amount, where the form above takes over
// units alone.
void CSeperator::SetSeperator(CSeperator const* other) {
    if (other) *this = *other;
}

int CSeperator::SplitToHeap(int type, long long amount) {
    if (amount <= 0) {
        // Nothing to split empties both heap and table, whichever of them was asked for.
        ClearSeperator();
        return 0;
    }
    m_vHeap.DelVector();
    m_nSeperate = amount;
    // Each unit lowers the amount by what it takes. By minimum, with the units of
    // `MakeSeperatorMax`, 230 gives the heap 2, 2, 1, 1, 1 and the result 5.
    for (int unit = TotalVector() - 1; unit >= 0 && amount > 0; --unit) {
        int const parts = (*this)[unit].SeperatorType(type, amount);
        m_vHeap.insert(m_vHeap.end(), static_cast<std::size_t>(parts), unit);
    }
    // What no unit could take still shows up, as one more part of the first unit.
    if (amount > 0) m_vHeap.AddVector(0);
    return m_vHeap.TotalVector();
}

int CSeperator::SplitToTable(int type, long long amount) {
    // The table must have one entry for each unit; when units were added or removed it is made
    // anew and the former counts are lost.
    if (m_vTable.TotalVector() != TotalVector()) m_vTable.CreateVector(TotalVector(), 0, 0);
    if (amount <= 0) {
        ClearSeperator();
        return 0;
    }
    m_nSeperate = amount;
    int largestChange = 0;
    auto const store = [&](int unit, int parts) {
        if (!m_vTable.IsUsableArray(unit)) return;
        auto& [before, now] = m_vTable[unit];
        // The order matters: the present count has to move to `before` ahead of being overwritten.
        before = now;
        now = parts;
        largestChange = std::max(largestChange, std::abs(before - now));
    };
    // Unlike the heap split, this doesn't stop once the amount is used up. Units that get nothing
    // must be stored as 0 too, or their old counts would remain.
    for (int unit = TotalVector() - 1; unit >= 0; --unit) store(unit, (*this)[unit].SeperatorType(type, amount));
    if (amount > 0) store(0, 1);
    return largestChange;
}

int CSeperator::SeperatorTypeHeap(long long amount) { return SplitToHeap(m_nSeperatorType, amount); }
int CSeperator::SeperatorHeap(long long amount) { return SplitToHeap(SEPERATORTYPE_RANGE, amount); }
int CSeperator::SeperatorMinHeap(long long amount) { return SplitToHeap(SEPERATORTYPE_MIN, amount); }
int CSeperator::SeperatorMaxHeap(long long amount) { return SplitToHeap(SEPERATORTYPE_MAX, amount); }
// Adds to the amount of the last split, and a negative change takes away. A sum of 0 or less
// clears everything.
int CSeperator::ChangeSeperatorTypeHeap(long long change) { return SeperatorTypeHeap(m_nSeperate + change); }
int CSeperator::ChangeSeperatorHeap(long long change) { return SeperatorHeap(m_nSeperate + change); }
int CSeperator::ChangeSeperatorMinHeap(long long change) { return SeperatorMinHeap(m_nSeperate + change); }
int CSeperator::ChangeSeperatorMaxHeap(long long change) { return SeperatorMaxHeap(m_nSeperate + change); }

int CSeperator::SeperatorTypeTable(long long amount) { return SplitToTable(m_nSeperatorType, amount); }
int CSeperator::SeperatorTable(long long amount) { return SplitToTable(SEPERATORTYPE_RANGE, amount); }
int CSeperator::SeperatorMinTable(long long amount) { return SplitToTable(SEPERATORTYPE_MIN, amount); }
int CSeperator::SeperatorMaxTable(long long amount) { return SplitToTable(SEPERATORTYPE_MAX, amount); }
// Heap and table share the stored amount, so passing one change to both kinds of Change method
// would count it twice.
int CSeperator::ChangeSeperatorTypeTable(long long change) { return SeperatorTypeTable(m_nSeperate + change); }
int CSeperator::ChangeSeperatorTable(long long change) { return SeperatorTable(m_nSeperate + change); }
int CSeperator::ChangeSeperatorMinTable(long long change) { return SeperatorMinTable(m_nSeperate + change); }
int CSeperator::ChangeSeperatorMaxTable(long long change) { return SeperatorMaxTable(m_nSeperate + change); }

// Goes through two lookups: the heap entry gives a unit's number, and that number gives the unit.
bool CSeperator::GetHeap(int index, tagSeperator** unit) {
    int number = 0;
    return GetHeap(index, number) && GetVectorPtr(number, unit);
}

bool CSeperator::GetTable(int index, int& count, tagSeperator** unit) {
    return m_vTable.IsUsableArray(index) && GetVectorPtr(index, unit) && m_vTable.GetVector(index, count);
}

// Counts the units that have parts now; the next method does so for the split before.
int CSeperator::GetTableNonTotal() const {
    return static_cast<int>(std::ranges::count_if(m_vTable, [](auto const& entry) { return entry.second != 0; }));
}

int CSeperator::GetTableNonPrevTotal() const {
    return static_cast<int>(std::ranges::count_if(m_vTable, [](auto const& entry) { return entry.first != 0; }));
}

// CSeperatorToInfo

namespace {

bool IsFormOfHeap(int form) { return form == CSeperatorToInfo::kFromHeap || form == CSeperatorToInfo::kFromHeapToo; }
bool IsFormOfTable(int form) { return form == CSeperatorToInfo::kFromTable || form == CSeperatorToInfo::kFromTableToo; }

/// A unit without variants has its first key.
int DrawKey(tagSeperator const& unit) { return unit.FirstKey() + RandomBelow(unit.KeyVariants()); }

}  // namespace

void CSeperatorToInfo::InitSeperatorToInfo() {
    m_nForm = kFromHeap;
    m_nLineRule = 0;
}

void CSeperatorToInfo::SetSeperatorToInfo(CFRect area, CFPoint diff, CFPoint size) {
    SetPosArea(area);
    SetPosDiff(diff);
    SetPosSize(size);
    MakeSeperatorToInfoMax();
}

void CSeperatorToInfo::MakeSeperatorToInfoMax() {
    // By minimum, the decimal units turn each count into a digit of the amount: 230 gives 2
    // hundreds and 3 tens.
    SetSeperatorType(SEPERATORTYPE_MIN);
    m_nForm = kFromTable;
    m_nLineRule = kLineOfUnit;
    SetInsertType(InsertType_LineColLeftTop, InsertType_DiffToBoth);
    for (int piles : {3, 4, 3, 4, 5}) AddLineCol(piles);
    MakeSeperatorMax();
}

int CSeperatorToInfo::MakeSeperator(long long amount) {
    // Sets the stored amount to 0, so that the whole amount can be passed on as a change.
    ClearSeperator();
    return FluctuationSeperator(amount);
}

// Splits into both forms, so heap and table describe the same amount. The result depends on the
// form: the number of parts for the heap, the largest change of a count for the table. With any
// other form nothing happens and the stored amount stays.
int CSeperatorToInfo::FluctuationSeperator(long long change) {
    if (!IsFormOfHeap(m_nForm) && !IsFormOfTable(m_nForm)) return 0;
    int const parts = ChangeSeperatorTypeHeap(change);
    // The heap split has already added the change, so the table splits the stored total.
    int const largestChange = SeperatorTypeTable(GetSeperate());
    return IsFormOfHeap(m_nForm) ? parts : largestChange;
}

void CSeperatorToInfo::MakeSeperatorFrom(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (IsFormOfHeap(m_nForm)) MakeSeperatorFromHeap(parts, inRect);
    if (IsFormOfTable(m_nForm)) MakeSeperatorFromTable(parts, inRect);
}

void CSeperatorToInfo::MakeSeperatorFromHeap(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (!parts) return;
    // The heap begins with the last unit, so reading it backwards puts the parts of the first
    // units ahead.
    for (int i = GetHeapTotal() - 1; i >= 0; --i) {
        tagSeperator* unit = nullptr;
        if (!GetHeap(i, &unit)) continue;
        // Drawn in its own statement because C++ leaves the order of arguments open; this way the
        // key is always drawn before the position.
        int const key = DrawKey(*unit);
        parts->AddVector(key, FindPos_Random(inRect));
    }
}

void CSeperatorToInfo::MakeSeperatorFromTable(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (!parts) return;
    int const units = GetTableTotal();
    // For the two bottom layouts the units are taken from last to first, which also reverses the
    // order of the parts added.
    bool const fromLast =
        IsInsertTypeHigh(InsertType_LineColLeftBottom) || IsInsertTypeHigh(InsertType_LineColRightBottom);
    int nextLine = 0;
    for (int i = 0; i < units; ++i) {
        int const index = fromLast ? units - 1 - i : i;
        int count = 0;
        tagSeperator* unit = nullptr;
        if (!GetTable(index, count, &unit) || count <= 0) continue;
        int const line = m_nLineRule == kLineOfUnit ? index : nextLine;
        for (int col = 0; col < count; ++col) {
            int const key = DrawKey(*unit);
            // The column runs within this unit's own count, while the number of lines is that of
            // all units, empty ones included.
            parts->AddVector(key, FindPos({line, col}, {units, count}, /*useCol=*/true, inRect));
        }
        ++nextLine;
    }
}
