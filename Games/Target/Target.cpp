/*
 * Moves one target through rise, hold and fall, and tests touches against the part of it that
 * shows. `m_bFalling` and `m_bHolding` tell the phase, and a finished rise or fall has its length
 * set to 0, which is what `IsMove` reads.
 */
#include "Games/Target/Target.h"

#include <algorithm>

CFRect tagTargetPos::VisibleAreaAt(CFPoint corner) const {
    CFRect area(corner, m_cSize);
    // Only an axis along which the target moves is cut at the rim. With a height of 120 and a
    // limit of 210, a corner at y 200 leaves 10 units visible.
    if (m_cStart.x != m_cEnd.x) area.right = std::min(area.right, m_cLimit.x);
    if (m_cStart.y != m_cEnd.y) area.bottom = std::min(area.bottom, m_cLimit.y);
    return area;
}

void tagTarget::SetTarget(tagTargetPos const* hole) {
    SetTargetPos(hole);
    m_cPos = m_cStart;
    m_bFalling = false;
}

bool tagTarget::Touch(CFPoint point, int state) {
    if (!GetTargetArea().PtInRect(point)) {
        m_tHit.Stop();
        return false;
    }
    m_nState = state;
    m_tHit.Play();
    return true;
}

void CTarget::OnTimeStart(double rise, double fall, double hold, double hitTime) {
    m_dRise = rise;
    m_dFall = fall;
    m_dHold = hold;
    m_tHit.SetTimer(hitTime);
    m_cPos = m_bFalling ? m_cEnd : m_cStart;
}

void CTarget::OnTimeIng(double rate) {
    if (m_bHolding) return;
    CFPoint const from = m_bFalling ? m_cEnd : m_cStart;
    CFPoint const to = m_bFalling ? m_cStart : m_cEnd;
    m_cPos = from + (to - from) * rate;
}

bool CTarget::OnTimeEnd(double) {
    // Puts the target exactly at the end of its phase, and must run before `m_bFalling` turns,
    // since that swaps start and goal.
    OnTimeIng(1);
    if (m_bFalling) {
        m_dFall = 0;
        return false;
    }
    m_bHolding = false;
    m_bFalling = true;
    m_dRise = 0;
    return true;
}

bool CTarget::OnTimeEnd(double rate, double& hold) {
    if (m_dHold == 0) return OnTimeEnd(rate);
    OnTimeIng(1);
    hold = m_dHold;
    // Clearing the length makes the next call skip the hold and turn to the fall.
    m_dHold = 0;
    m_bHolding = true;
    return true;
}

bool CTarget::OnUpdate(double dt, double& step) {
    step = dt;
    if (!m_tHit.IsTimer()) return false;
    // Only a fall is slowed. A hit during the rise or the hold drops the timer, and the target
    // keeps the full step set above.
    if (!m_bFalling) {
        m_tHit.Stop();
        return false;
    }
    if (m_tHit.Update(dt)) return true;
    step = dt * m_tHit.Rate();
    return false;
}
