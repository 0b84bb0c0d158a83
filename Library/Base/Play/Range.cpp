/*
 * Turns ranges into numbers for spawners, either by a random draw or by a rate. A range factor
 * writes each result into the factor it is built on and hands back a copy, so the last result
 * stays readable until it is set anew. The two lists share one way of picking an entry by rate and
 * then draw inside that entry; both deal with an empty list before they pick.
 */
#include "Library/Base/Play/Range.h"

#include <algorithm>
#include <cmath>

#include "Library/Base/Saturate.h"
#include "Library/Base/ToRandom.h"

namespace {

/// The entry of a list, which must not be empty, that a rate picks. Single precision decides at the boundaries.
template <class List>
auto const& EntryAtRate(List const& list, double rate) {
    // With five entries, rate 0.5 gives 2 and rate 1 gives 4. A product too large for an int is
    // saturated, and the bounds check then sends it to the last entry, as it does rate -1, whose
    // index is -4.
    int const index = SaturateToInt(static_cast<float>(rate) * (list.TotalVector() - 1));
    return list.IsUsableArray(index) ? list[index] : list.back();
}

float HalfOfRange(CFPoint range, float value) {
    // Equal ends would divide by zero below.
    if (range.x == range.y) return 0;
    // Both differences change sign in a range that runs downwards, so the halves still count from
    // the first end: in 20..10 the value 17 gives 0.6 and so -1, while 14 gives 1.2 and so 1.
    return std::fabs(2 * (value - range.x) / (range.y - range.x)) < 1 ? -1 : 1;
}

float AtLeast(float least, float value) {
    // With a least of 0.5, -0.2 becomes -0.5. A least of 0 changes nothing.
    return value != 0 && std::fabs(value) < least ? std::copysign(least, value) : value;
}

}  // namespace

void CRangeFactor::ClearRangeFactor() {
    m_cRangeX = m_cRangeY = m_cRangeRotate = m_cScaleMaxMin = m_cRotateMaxMin = {};
    m_cRangeScale = {1, 1};
}

void CRangeFactor::SetPosX(float first, float second) {
    m_cRangeX = {first, second};
    x = first;
}

void CRangeFactor::SetPosY(float first, float second) {
    m_cRangeY = {first, second};
    y = first;
}

void CRangeFactor::SetScale(float first, float second) {
    m_cRangeScale = {first, second};
    m_fScale = first;
}

void CRangeFactor::SetRotate(float first, float second) {
    m_cRangeRotate = {first, second};
    m_fRotate = first;
}

tagFactor CRangeFactor::RandomFactor() {
    x = m_cRangeX.Random();
    y = m_cRangeY.Random();
    m_fScale = m_cRangeScale.Random();
    m_fRotate = m_cRangeRotate.Random();
    return Factor();
}

tagFactor CRangeFactor::RateFactor(float rate) {
    SetFactor({m_cRangeX.Rate(rate), m_cRangeY.Rate(rate)}, m_cRangeScale.Rate(rate), m_cRangeRotate.Rate(rate));
    return Factor();
}

tagFactor CRangeFactor::AngleFactor(float degrees) {
    CFRect const area = PosArea();
    // A range that runs downwards gives a negative half size, hence the absolute values: x in
    // 0..100 and y in 50..10 give a radius of 20.
    float const radius = std::min(std::fabs(area.HalfXSize()), std::fabs(area.HalfYSize()));
    Pos() = area.Center() + CFPoint().SetDimensionAxisDegree(radius, degrees);
    m_fScale = m_cRangeScale.Random();
    m_fRotate = m_cRangeRotate.Random();
    return Factor();
}

CFPoint CRangeFactor::SignPos(CFPoint pos) const {
    return {HalfOfRange(m_cRangeX, pos.x), HalfOfRange(m_cRangeY, pos.y)};
}

void CRangeFactor::MakeScaleMin() { m_fScale = AtLeast(m_cScaleMaxMin.x, m_fScale); }

void CRangeFactor::MakeRotateMin() { m_fRotate = AtLeast(m_cRotateMaxMin.x, m_fRotate); }

double CMaxMin::FindMaxMin(double rate) const {
    if (empty()) return 0;
    auto const& [min, max] = EntryAtRate(*this, rate);
    return ToRandom::RandomRangeD(min, max);
}

double tagRangeMaxMin::GetMaxRange() const { return ToRandom::RandomRangeD(m_dMaxLow, m_dMaxHigh); }

double tagRangeMaxMin::GetMinRange() const { return ToRandom::RandomRangeD(m_dMinLow, m_dMinHigh); }

void CRangeMaxMin::SetRangeMaxMin(double low, double high) {
    m_dLow = low;
    m_dHigh = high;
}

void CRangeMaxMin::AddRangeMaxMin(double maxLow, double maxHigh, double minLow, double minHigh) {
    AddVector(tagRangeMaxMin{maxLow, maxHigh, minLow, minHigh});
}

void CRangeMaxMin::FindRangeMaxMin(double rate, double& max, double& min) const {
    if (empty()) return;
    tagRangeMaxMin const& record = EntryAtRate(*this, rate);
    // The two draws are independent, so overlapping ranges can give a minimum above the maximum.
    min = record.GetMinRange();
    max = record.GetMaxRange();
}
