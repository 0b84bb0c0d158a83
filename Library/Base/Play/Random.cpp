/*
 * Draws an index at random in proportion to weights, leaving out indexes whose check flag differs
 * from the select flag. AdmitFirst brings weights, flags and total into line with each other, and
 * GetRandom turns that total into a random amount and lets the array find the entry it falls on.
 * The total is stored rather than summed at each draw, so it must be refreshed after weights
 * change. Update lifts the exceptions when the clock runs out.
 */
#include "Library/Base/Play/Random.h"

#include <algorithm>
#include <cstdint>

#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/ToRandom.h"

void CRandom::SetSeed() { ToRandom::Reseed32(); }

// Uses a temporary chooser without stored values, and doesn't reseed, so repeated calls continue
// the running random streams.
int CRandom::DrawAmong(std::span<int const> weights) {
    CRandom chooser;
    chooser.CreateCheckArray(static_cast<int>(weights.size()));
    chooser.AdmitFirst(weights);
    return chooser.GetRandom(false);
}

void CRandom::InitRandom() {
    m_multiplier = 1;
    m_weightTotal = 0;
    m_selectFlag = 0;
    m_offset = 0;
}

// The stored total may stay, because GetRandom returns early when there are no entries.
void CRandom::ClearRandom() {
    DelCheckArray();
    m_indexValues.DelArray();
}

bool CRandom::CreateRandom(int count, int weight, int value) {
    if (!CreateCheckArray(count, weight)) return false;
    // Five entries of weight 1000 give 5000. Multiplier, select flag and offset keep their
    // settings.
    m_weightTotal = SaturatedProduct(count, weight);
    return m_indexValues.CreateArray(count, value);
}

bool CRandom::SetRandom(CRandom const* source) {
    if (!source) return false;
    m_weightTotal = source->m_weightTotal;
    m_multiplier = source->m_multiplier;
    if (GetArray() != source->GetArray()) {
        // The outcome is held in a variable so that the weights are copied even if copying the
        // values fails.
        bool const hasValues = m_indexValues.CreateDArray(&source->m_indexValues);
        return CreateTTypeCheck(source) && hasValues;
    }
    SetTTypeCheck_Array(source);
    m_indexValues.SetTType(&source->m_indexValues);
    return true;
}

bool CRandom::SetRandomInverse(CRandom const* source, int base) {
    // The full copy comes first because it fits the array to the source's size; the weights are
    // rewritten after that.
    if (!SetRandom(source)) return false;
    SetTTypeCheck_ArrayInverse(source, base);
    return true;
}

bool CRandom::SetRandom(int index, int weight, int value) {
    // A failing weight leaves the value untouched, but a failing value leaves the new weight in
    // place.
    return SetTType(index, weight) && m_indexValues.SetTType(index, value);
}

void CRandom::SetRange(CTDArray<int> const* weights) {
    if (weights) AdmitFirst(weights->Elements());
}

// Passes the chooser's own weights back in, so they stay as they are, every entry is admitted and
// the total is summed anew.
void CRandom::CheckRandom() { AdmitFirst(m_values.Elements()); }

/// Gives the first entries these weights and makes them the only drawable ones.
void CRandom::AdmitFirst(std::span<int const> weights) {
    // Summed in 64 bits and clamped at the end, so large weights can't overflow on the way. Four
    // entries given the weights 10 and 20 end with a total of 30 and the last two excepted;
    // surplus weights are neither stored nor counted.
    std::int64_t total = 0;
    for (int i = 0; i < GetArray(); ++i) {
        if (i < std::ssize(weights)) {
            SetTType(i, weights[i]);
            SetCheck(i, m_selectFlag);
            total += weights[i];
        } else {
            AddExcept(i);
        }
    }
    m_weightTotal = SaturateToInt(total);
}

int CRandom::GetRandom(bool reseed) const {
    if (IsEmptyRandom()) return 0;
    if (reseed) SetSeed();
    // A negative total counts as 0. The 64-bit type matters below: for a total of 2147483647 the
    // argument is 4294967295, more than an int holds.
    std::int64_t const total = std::max(SaturatedProduct(m_weightTotal, m_multiplier), 0);
    int const amount = ToRandom::Random32(2 * total + 1);
    int const start = RandomBelow(GetArray());
    return FindRangesTType(amount, m_multiplier, start, m_selectFlag) + m_offset;
}

int CRandom::GetRandom(int& value, bool reseed) const {
    int const drawn = GetRandom(reseed);
    if (!m_indexValues.GetTType(drawn, value)) value = 0;
    return drawn;
}

void CRandom::ClearExcept() {
    ClearCheck();
    m_selectFlag = 0;
}

int CRandom::Update(double dt, bool loop) {
    if (!IsProcess()) return 0;
    if (!IsUpdateToEnd(dt)) return PROCESS_ING;
    ClearCheck();
    if (!loop) {
        // Stopping makes the next Update answer 0, so the end is reported once per play.
        Stop();
        return PROCESS_END;
    }
    Play(0);
    return PROCESS_LOOP | PROCESS_ING;
}
