#include "Library/Base/Play/Score.h"

#include "Library/Base/Saturate.h"
#include "Library/View/Records/ObjectView.h"

void CScore::AddScore(int points) { m_nScore = SaturatedSum(m_nScore, points); }

void CScore::AddMiss(int misses) { m_nMiss = SaturatedSum(m_nMiss, misses); }

bool CScore::IsEndPlay() const {
    if (IsTime()) return false;
    if (IsSurvival()) return m_nMiss >= m_nSurvival;
    if (!IsEndScore()) return false;
    return m_nScore >= (m_cLevelScore.IsUsableArray(m_nLevel) ? m_cLevelScore[m_nLevel] : kDefaultTarget);
}

void CScore::UpdateScore(double dt) {
    CTVector<tagHyperInt> paid;
    m_cAddScore.UpdateStep(dt, &paid);
    for (tagHyperInt const& addition : paid) CScore::AddScore(addition.GetShort(kAddAmount));
}

CFRect CScore::GetNumberView_AddScore(int index, CFRect area, tagNumberView* view) const {
    if (!view) return {};
    view->Clear();
    if (!m_cAddScore.IsUsableArray(index)) return {};

    auto const& [addition, timer] = m_cAddScore[index];
    view->SetType(addition.GetShort(kAddTypeLow), addition.GetShort(kAddTypeHigh));
    view->m_ptPos = area.Center();
    view->m_nNumber = addition.GetShort(kAddAmount);
    view->m_dRate = timer.Rate();
    return area;
}
