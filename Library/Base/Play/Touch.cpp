#include "Library/Base/Play/Touch.h"

#include <cmath>
#include <utility>

#include "Library/Base/Geometry/Velocity.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

double TimeBetween(tagTouch const& a, tagTouch const& b) { return std::fabs(a.m_dTime - b.m_dTime); }

int AreaBit(CFRect const& area, CFPoint point) { return area.PtInRect(point) ? TOUCHEVENT_IN : TOUCHEVENT_OUT; }

/// Tests `time` against `last`, and then remembers it there.
int DoubleTapBit(double& last, double time) {
    double const before = std::exchange(last, time);
    return before != 0 && time - before < CTouch::dDoubleTime ? TOUCHEVENT_DOUBLE : 0;
}

}  // namespace

// tagTouch

void tagTouch::SetTouch(tagTouch const* other) {
    if (other) *this = *other;
}

void tagTouch::SetTouch(int phase, CFPoint point, double time, double time2) {
    SetPoint(point);
    m_nPhase = phase;
    m_dTime = time;
    m_dTime2 = time2;
}

void tagTouch::SetTouch(int id, int phase, CFPoint point, double time, double time2) {
    m_nTouchID = id;
    SetTouch(phase, point, time, time2);
}

float tagTouch::Distance(tagTouch const* other) const {
    if (!other) return Distance();
    if (!IsTouch()) return other->Distance();
    return other->IsTouch() ? Length(*other) : Distance();
}

CFPoint tagTouch::Velocity(tagTouch const* other) const {
    if (!other) return {};
    // The difference in double precision: after some hours a float can't tell one frame from the next.
    return CTVelocity<float, CFPoint>::VelocityDDTT(*this, *other, 0, static_cast<float>(other->m_dTime - m_dTime));
}

float tagTouch::VelocityLength(tagTouch const* other) const {
    if (!other) return 0;
    return CTVelocity<float, float>::VelocityDT(Length(*other), static_cast<float>(TimeBetween(*this, *other)));
}

CFPoint tagTouch::VelocityMovePos(tagTouch const* other) const {
    float const excess = VelocityLength(other) - gtResizeInfo.m_fFlingVelocity;
    if (!other || excess <= 0) return {};
    return CFPoint().EdgeDirect(other->Direct(this)) * (excess * static_cast<float>(TimeBetween(*this, *other)));
}

// CTouch

void CTouch::InitTouch() {
    m_tPrev = m_tDown = m_tUp = tagTouch();
    m_dDownTime = m_dUpTime = 0;
    m_nEvent = 0;
}

void CTouch::ClearTouch(bool all) {
    if (all) m_nEvent = 0;
    tagTouch::Clear();
    m_tPrev = m_tDown = m_tUp = tagTouch();
}

int CTouch::OnTouch(int phase, CFPoint point, double time, double time2) {
    return Track(nullptr, std::nullopt, phase, point, time, time2);
}

int CTouch::OnTouch(CFRect area, int phase, CFPoint point, double time, double time2) {
    return Track(&area, std::nullopt, phase, point, time, time2);
}

int CTouch::OnTouch(int id, int phase, CFPoint point, double time, double time2) {
    return Track(nullptr, id, phase, point, time, time2);
}

int CTouch::OnTouch(CFRect area, int id, int phase, CFPoint point, double time, double time2) {
    return Track(&area, id, phase, point, time, time2);
}

int CTouch::OnTouch(CFRect area, int phase, CFPoint point) {
    return area.IsUsable() && TouchPhaseBit(phase) ? TouchPhaseBit(phase) | AreaBit(area, point) : 0;
}

int CTouch::Track(CFRect const* area, std::optional<int> id, int phase, CFPoint point, double time, double time2) {
    bool const continues = phase == TOUCH_MOVE || phase == TOUCH_UP;
    if (id && !IsTouchID(*id) && (IsTouch() || continues)) return 0;

    auto const record = [&](tagTouch& sample) {
        sample.SetTouch(id.value_or(sample.m_nTouchID), phase, point, time, time2);
    };
    int event = TouchPhaseBit(phase);
    if (area && event) event |= AreaBit(*area, point);

    if (phase == TOUCH_DOWN) {
        event |= DoubleTapBit(m_dDownTime, time);
        if (event & TOUCHEVENT_IN) event |= TOUCHEVENT_OWN;
        ClearTouch(/*all=*/!area);
        record(m_tDown);
        if (area) m_tPrev = m_tDown;
    } else if (continues) {
        if (area) event |= m_nEvent & TOUCHEVENT_OWN;
        m_tPrev = *this;
        if (phase == TOUCH_UP) {
            event |= DoubleTapBit(m_dUpTime, time);
            record(m_tUp);
        }
    } else if (phase == TOUCH_CLEAR) {
        ClearTouch(true);
    }
    record(*this);
    return m_nEvent = event;
}

double CTouch::CurToPrevTime() const { return TimeBetween(*this, m_tPrev); }
