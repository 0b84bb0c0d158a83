#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "Library/Base/Lists/DArray.h"

/// A fixed-size array of values, each with an int check flag. Read as weights, the values that carry one flag make up
/// the wheel that `FindRangesTType` picks from. A bad index gives false or 0 and changes nothing.
template <class T>
class CTDCheckArray {
public:
    virtual ~CTDCheckArray() = default;

    void InitTDCheckArray() { DelCheckArray(); }
    void FreeTDCheckArray() { DelCheckArray(); }

    void DelCheckArray() {
        m_checks.DelArray();
        m_values.DelArray();
    }

    /// Replaces the entries by `count` new ones with flag 0. False for a count below 1.
    bool CreateCheckArray(int count, T value = T()) {
        bool const hasChecks = m_checks.CreateArray(count, 0);
        return m_values.CreateArray(count, value) && hasChecks;
    }
    /// Becomes a copy of `other`.
    bool CreateTTypeCheck(CTDCheckArray const* other) {
        if (!other) return false;
        bool const hasChecks = m_checks.CreateDArray(&other->m_checks);
        return m_values.CreateDArray(&other->m_values) && hasChecks;
    }
    /// Becomes a copy of `other` in which each value is `total` less the other's.
    bool CreateTTypeCheckInverse(CTDCheckArray const* other, T total) {
        if (!CreateTTypeCheck(other)) return false;
        SetTTypeCheck_ArrayInverse(other, total);
        return true;
    }

    /// Copies the values and flags of as many entries as both arrays have.
    void SetTTypeCheck_Array(CTDCheckArray const* other) {
        if (!other) return;
        m_checks.SetTType(&other->m_checks);
        m_values.SetTType(&other->m_values);
    }
    /// The same, but each value becomes `total` less the other's.
    void SetTTypeCheck_ArrayInverse(CTDCheckArray const* other, T total) {
        if (!other) return;
        m_checks.SetTType(&other->m_checks);
        T value;
        for (int i = 0; other->GetTType(i, value); ++i) SetTType(i, total - value);
    }

    /// The count last asked for, also when that creation failed.
    int GetArray() const { return m_values.GetArray(); }
    bool IsEmpty() const { return GetArray() == 0; }
    bool IsUsableArray(int index) const { return m_checks.IsUsableArray(index) && m_values.IsUsableArray(index); }

    bool GetTType(int index, T& out) const { return m_values.GetTType(index, out); }
    bool SetTType(int index, T value) { return m_values.SetTType(index, value); }
    /// Sets every value.
    void SetTType(T value) { m_values.SetTType(value); }
    /// Both return the new value.
    T IncreaseTType(int index, T delta) { return m_values.IncreaseTType(index, delta); }
    T DecreaseTType(int index, T delta) { return m_values.DecreaseTType(index, delta); }

    bool SetCheck(int index, int flag) { return m_checks.SetTType(index, flag); }
    /// Gives `flag` to the entries that the list (usually a `CTVector`) names, and 0 to all others.
    void SetCheck(std::vector<int> const* indexes, int flag) {
        if (!indexes) return;
        ClearCheck();
        for (int index : *indexes) SetCheck(index, flag);
    }
    void ClearCheck() { m_checks.SetTType(0); }
    /// How many entries carry `flag`.
    int TotalCheck(int flag) const { return static_cast<int>(std::ranges::count(m_checks.Elements(), flag)); }

    /// Walks round the entries from `start`, taking the weight (value × `unit`) of each that carries `flag` off
    /// `amount`, and returns the entry whose weight exceeds what is left. 0 also means that there is none.
    int FindRangesTType(T amount, T unit, int start, int flag) const {
        if (!IsUsableArray(start)) return 0;
        auto const checks = m_checks.Elements();
        auto const values = m_values.Elements();
        int index = start;
        std::int64_t rest = amount;
        std::int64_t restBeforePass = rest;
        do {
            if (checks[index] == flag) {
                std::int64_t const weight = std::int64_t{values[index]} * unit;
                if (rest < weight) return index;
                rest -= weight;
            }
            index = (index + 1) % GetArray();
            if (index == start) {
                if (rest >= restBeforePass) return 0;
                restBeforePass = rest;
            }
        } while (rest >= 0);
        return index;
    }

protected:
    CTDArray<int> m_checks;
    CTDArray<T> m_values;
};
