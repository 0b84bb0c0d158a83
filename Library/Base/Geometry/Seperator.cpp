#include "Library/Base/Geometry/Seperator.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"

namespace {

constexpr std::uint32_t Word(int b0, int b1, int b2, int b3) {
    return static_cast<std::uint32_t>(b0) | static_cast<std::uint32_t>(b1) << 8 | static_cast<std::uint32_t>(b2) << 16 |
           static_cast<std::uint32_t>(b3) << 24;
}

int TakeOut(long long value, long long& amount) {
    if (value < 1 || amount < value) return 0;
    long long const parts = amount / value;
    amount %= value;
    return SaturateToInt(parts);
}

/// `typeOf` gives the type word of the unit with a number.
template <class TypeOf>
int AddRun(CSeperator& units, long long first, long long limit, int multiplier, bool withLimit, TypeOf typeOf) {
    if (first < 1 || multiplier < 2) return units.TotalVector() - 1;
    for (unsigned i = 0; first <= std::numeric_limits<long long>::max() / multiplier; ++i) {
        long long const next = first * multiplier;
        if (next > limit || (next == limit && !withLimit)) break;
        units.AddSeperator(first, next, typeOf(i));
        first = next;
    }
    return units.TotalVector() - 1;
}

long long Sum(long long a, long long b) {
    long long sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return a > 0 ? std::numeric_limits<long long>::max() : std::numeric_limits<long long>::min();
}

int RandomKey(tagSeperator const& unit) { return unit.FirstKey() + RandomBelow(unit.KeyVariants()); }

bool ReadsHeap(int form) { return form == CSeperatorToInfo::kFromHeap || form == CSeperatorToInfo::kFromHeapToo; }
bool ReadsTable(int form) { return form == CSeperatorToInfo::kFromTable || form == CSeperatorToInfo::kFromTableToo; }

}  // namespace

// tagSeperator

tagSeperator::tagSeperator(long long a, long long b, unsigned int type)
    : m_nMin(std::min(a, b)), m_nMax(std::max(a, b)), m_nType(type) {}

tagSeperator::tagSeperator(long long a, long long b, unsigned short low, unsigned short high)
    : tagSeperator(a, b, std::uint32_t{low} | std::uint32_t{high} << 16) {}

tagSeperator::tagSeperator(long long a, long long b, unsigned char bands, unsigned char firstKey,
                           unsigned char keyVariants, unsigned char own)
    : tagSeperator(a, b, Word(bands, firstKey, keyVariants, own)) {}

int tagSeperator::Seperator(long long& amount) const {
    if (!InSeperator(amount)) return 0;
    if (Bands() < 2) {
        amount = m_nMin > 0 ? amount % m_nMin : 0;
        return 1;
    }
    long long const width = (m_nMax - m_nMin) / (Bands() - 1);
    if (width == 0) return 0;
    // A width that was rounded down leaves values at the upper end that no band holds.
    long long const band = (amount - m_nMin) / width;
    if (band >= Bands()) return 0;
    amount -= m_nMin + band * width;
    return static_cast<int>(band) + 1;
}

int tagSeperator::SeperatorMin(long long& amount) const { return TakeOut(m_nMin, amount); }
int tagSeperator::SeperatorMax(long long& amount) const { return TakeOut(m_nMax, amount); }

int tagSeperator::SeperatorType(int type, long long& amount) const {
    if (type == SEPERATORTYPE_MIN) return SeperatorMin(amount);
    if (type == SEPERATORTYPE_MAX) return SeperatorMax(amount);
    return Seperator(amount);
}

// CSeperator

void CSeperator::InitSeperator() {
    m_nSeperatorType = SEPERATORTYPE_RANGE;
    m_nSeperate = 0;
}

void CSeperator::FreeSeperator() {
    DelVector();
    m_vHeap.DelVector();
    m_vTable.DelVector();
    m_nSeperate = 0;
}

void CSeperator::ClearSeperator() {
    m_nSeperate = 0;
    m_vHeap.DelVector();
    std::fill(m_vTable.begin(), m_vTable.end(), std::pair(0, 0));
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
    return AddRun(*this, first, limit, multiplier, true, [=](unsigned i) { return i * step; });
}
int CSeperator::AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned short step,
                                  unsigned short high) {
    return AddRun(*this, first, limit, multiplier, false,
                  [=](unsigned i) { return (i * step & 0xFFFF) | std::uint32_t{high} << 16; });
}
int CSeperator::AddSeperatorMulty(long long first, long long limit, int multiplier, unsigned char bands,
                                  unsigned char step, unsigned char keyVariants, unsigned char own) {
    return AddRun(*this, first, limit, multiplier, false,
                  [=](unsigned i) { return Word(bands, i * step & 0xFF, keyVariants, own); });
}

void CSeperator::MakeSeperatorMax() { AddSeperatorMulty(1, 100'000'000'000'000'000, 10, 1, 1, 1, 0); }

void CSeperator::SetSeperator(CTVector<tagSeperator> const* units) { SetVector(units); }

void CSeperator::SetSeperator(CSeperator const* other) {
    if (other) *this = *other;
}

int CSeperator::SplitHeap(int type, long long amount) {
    m_vHeap.DelVector();
    if (amount <= 0) {
        ClearSeperator();
        return 0;
    }
    m_nSeperate = amount;
    for (int i = TotalVector() - 1; i >= 0 && amount > 0; --i) {
        m_vHeap.insert(m_vHeap.end(), (*this)[i].SeperatorType(type, amount), i);
    }
    if (amount > 0) m_vHeap.AddVector(0);
    return m_vHeap.TotalVector();
}

int CSeperator::SplitTable(int type, long long amount) {
    if (m_vTable.TotalVector() != TotalVector()) m_vTable.CreateVector(TotalVector());
    if (amount <= 0) {
        ClearSeperator();
        return 0;
    }
    m_nSeperate = amount;
    int largest = 0;
    auto const setCount = [&](int unit, int count) {
        auto& [before, now] = m_vTable[unit];
        before = now;
        now = count;
        largest = std::max(largest, std::abs(now - before));
    };
    for (int i = TotalVector() - 1; i >= 0; --i) setCount(i, (*this)[i].SeperatorType(type, amount));
    if (amount > 0 && !m_vTable.IsEmpty()) setCount(0, 1);
    return largest;
}

int CSeperator::SeperatorTypeHeap(long long amount) { return SplitHeap(m_nSeperatorType, amount); }
int CSeperator::SeperatorHeap(long long amount) { return SplitHeap(SEPERATORTYPE_RANGE, amount); }
int CSeperator::SeperatorMinHeap(long long amount) { return SplitHeap(SEPERATORTYPE_MIN, amount); }
int CSeperator::SeperatorMaxHeap(long long amount) { return SplitHeap(SEPERATORTYPE_MAX, amount); }
int CSeperator::ChangeSeperatorTypeHeap(long long change) { return SeperatorTypeHeap(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorHeap(long long change) { return SeperatorHeap(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorMinHeap(long long change) { return SeperatorMinHeap(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorMaxHeap(long long change) { return SeperatorMaxHeap(Sum(m_nSeperate, change)); }

int CSeperator::SeperatorTypeTable(long long amount) { return SplitTable(m_nSeperatorType, amount); }
int CSeperator::SeperatorTable(long long amount) { return SplitTable(SEPERATORTYPE_RANGE, amount); }
int CSeperator::SeperatorMinTable(long long amount) { return SplitTable(SEPERATORTYPE_MIN, amount); }
int CSeperator::SeperatorMaxTable(long long amount) { return SplitTable(SEPERATORTYPE_MAX, amount); }
int CSeperator::ChangeSeperatorTypeTable(long long change) { return SeperatorTypeTable(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorTable(long long change) { return SeperatorTable(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorMinTable(long long change) { return SeperatorMinTable(Sum(m_nSeperate, change)); }
int CSeperator::ChangeSeperatorMaxTable(long long change) { return SeperatorMaxTable(Sum(m_nSeperate, change)); }

bool CSeperator::GetHeap(int index, tagSeperator** unit) {
    int i = 0;
    return GetHeap(index, i) && GetVectorPtr(i, unit);
}

bool CSeperator::GetTable(int index, int& count, tagSeperator** unit) {
    return IsUsableArray(index) && m_vTable.GetVector(index, count) && GetVectorPtr(index, unit);
}

int CSeperator::GetTableNonTotal() const {
    return static_cast<int>(std::count_if(m_vTable.begin(), m_vTable.end(), [](auto& entry) { return entry.second; }));
}
int CSeperator::GetTableNonPrevTotal() const {
    return static_cast<int>(std::count_if(m_vTable.begin(), m_vTable.end(), [](auto& entry) { return entry.first; }));
}

// CSeperatorToInfo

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
    SetSeperatorType(SEPERATORTYPE_MIN);
    m_nForm = kFromTable;
    m_nLineRule = kLineOfUnit;
    SetInsertType(InsertType_LineColLeftTop, InsertType_DiffToBoth);
    AddLineColList(3, 4, 3, 4, 5);
    MakeSeperatorMax();
}

int CSeperatorToInfo::MakeSeperator(long long amount) {
    ClearSeperator();
    return FluctuationSeperator(amount);
}

int CSeperatorToInfo::FluctuationSeperator(long long change) {
    if (!ReadsHeap(m_nForm) && !ReadsTable(m_nForm)) return 0;
    int const parts = ChangeSeperatorTypeHeap(change);
    int const largest = SeperatorTypeTable(GetSeperate());
    return ReadsHeap(m_nForm) ? parts : largest;
}

void CSeperatorToInfo::MakeSeperatorFrom(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (ReadsHeap(m_nForm)) MakeSeperatorFromHeap(parts, inRect);
    if (ReadsTable(m_nForm)) MakeSeperatorFromTable(parts, inRect);
}

void CSeperatorToInfo::MakeSeperatorFromHeap(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (!parts) return;
    for (int i = GetHeapTotal() - 1; i >= 0; --i) {
        tagSeperator* unit = nullptr;
        if (!GetHeap(i, &unit)) continue;
        int const key = RandomKey(*unit);
        parts->AddVector(key, FindPos_Random(inRect));
    }
}

void CSeperatorToInfo::MakeSeperatorFromTable(CTPairVector<int, CFPoint>* parts, bool inRect) {
    if (!parts) return;
    bool const upwards =
        IsInsertTypeHigh(InsertType_LineColLeftBottom) || IsInsertTypeHigh(InsertType_LineColRightBottom);
    int const units = GetTableTotal();
    int usedLines = 0;
    for (int i = 0; i < units; ++i) {
        int const index = upwards ? units - 1 - i : i;
        int count = 0;
        tagSeperator* unit = nullptr;
        if (!GetTable(index, count, &unit) || count <= 0) continue;
        int const line = m_nLineRule == kLineOfUnit ? index : usedLines;
        for (int j = 0; j < count; ++j) {
            int const key = RandomKey(*unit);
            parts->AddVector(key, FindPos({line, j}, {units, count}, true, inRect));
        }
        ++usedLines;
    }
}
