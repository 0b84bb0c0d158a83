// State, touches and contact of CMotion. Its movement modes are in MotionModes.cpp.
#include "Library/Motion/Shapes/Motion.h"

#include "Library/Base/Alpha.h"
#include "Library/Motion/Shapes/MotionClash.h"
#include "Library/Motion/Touch/ContactArea.h"
#include "Library/View/Records/ObjectView.h"

// Runs in the constructor, before the derived part exists; CMotionArc and CMotionArea then send
// their own MOTIONSHAPE event. Start position, contact size and eigen value are left alone.
void CMotion::InitMotion() {
    m_nTouch = 0;
    Event(MOTIONSHAPE_NONE);
    ClearLineCol();
}

void CMotion::SetPos(CFPoint pos) {
    tagMotion::SetPos(pos);
    if (m_ptStart.IsClear()) m_ptStart = pos;
}

void CMotion::SetVelocity(CFPoint velocity, float addPace) {
    tagMotion::SetVelocity(velocity, addPace);
    // Tested after the base call, so a velocity of 0 makes the shape fixed, and
    // CMotionClash::Clash no longer pushes it.
    SetFixed(!IsVelocity());
}

void CMotion::SetEigenValue(float value, float full) {
    m_cEigen.SetTValue(0, full);
    m_cEigen.SetTRate(value);
}

bool CMotion::AddEigenValue(float amount) {
    if (!IsEigenValue()) return true;
    m_cEigen.AddTValue(amount);
    return m_cEigen.IsTEnd();
}

void CMotion::SetMove(CFPoint p, bool absolute, CFRect limit) {
    // A relative move by (0, 0) ends here without applying the limit; an absolute move to the
    // present position still applies it.
    if (!absolute && p.IsClear()) return;
    MoveArea(absolute ? p - Pos() : p);
    AreaLimitIn(limit, CFPoint());
}

void CMotion::MakeMove(double time, CFPoint p, bool absolute) {
    if (time != 0) Glide(time, absolute ? p - Pos() : p);
}

void CMotion::MakeMove(double time, CFPoint from, CFPoint to) {
    // The shape is put at `from` even when no glide follows.
    SetPos(from);
    if (time > 0 && from != to) Glide(time, to - from);
}

// Divides by `time`, so the callers rule out 0. An offset of (100, 0) in 2 seconds gives a pace of
// (50, 0).
void CMotion::Glide(double time, CFPoint offset) {
    SetPace(offset / time, 0, CFPoint());
    MoveTimer(time);
}

bool CMotion::TouchDown(CFPoint point, bool drag) {
    if (IsFreeze()) return false;
    // An earlier touch is forgotten even when this one misses.
    m_nTouch = 0;
    if (!Area().PtInRect(point)) return false;
    m_ptTouch = point;
    m_nTouch = drag ? MOTIONTOUCH_HELD : MOTIONTOUCH_DOWN;
    return true;
}

bool CMotion::TouchMove(CFPoint point) {
    if (IsFreeze() || !IsTouchSetMove()) return false;
    FollowFinger(point);
    m_nTouch |= MOTIONTOUCH_MOVED;
    return true;
}

bool CMotion::TouchUp(CFPoint point) {
    if (IsFreeze()) return false;
    if (IsTouchSetMove()) {
        FollowFinger(point);
        // The down bit stays after a drag, so IsTouchDown still holds once the finger has gone,
        // until a later touch or TouchClear resets the bits.
        m_nTouch = MOTIONTOUCH_DOWN | MOTIONTOUCH_UP;
        return true;
    }
    m_nTouch = 0;
    if (!Area().PtInRect(point)) return false;
    m_ptTouch = point;
    m_nTouch = MOTIONTOUCH_UP;
    return true;
}

void CMotion::TouchClear() {
    m_ptTouch.Clear();
    m_nTouch = 0;
}

void CMotion::FollowFinger(CFPoint point) { MoveArea(m_ptTouch.MovePoint(point, true)); }

int CMotion::Range(CFPoint point, float range) {
    // With radius 10 and range 5, a point 12 from the centre fails the centre test (12 < 5) but
    // passes the arc test (10 + 5 >= 12), so the answer is MOTIONRANGE_ARC.
    for (int kind : {MOTIONRANGE_CENTER, MOTIONRANGE_ARC, MOTIONRANGE_AREA}) {
        if (CMotionClash::IsInRange(kind, this, point, range)) return kind;
    }
    return 0;
}

int CMotion::Clash(CFRect area, int sides) { return CMotionClash::Clash(this, area, sides); }

bool CMotion::IsContact(CMotion* other) {
    return other && !IsDelay() && !IsNoContact() && !Contact().OutSideRect(other->Contact());
}

CFRect CMotion::Contact() const { return ContactArea(Area(), m_ptContact); }

CFRect CMotion::GetObjectView(tagObjectView* view, tagVector3* corners) {
    if (!view) return {};
    constexpr int kTouchedAlpha = 128;
    int const steadyAlpha = IsTouchDown() ? kTouchedAlpha : kOpaqueAlpha;
    // The fading alpha takes precedence over the touched one.
    FillView(view, corners, Area(), IsDelelePlayTime() ? FadingAlpha(m_tTimer) : steadyAlpha);

    int word = 0;
    for (float value : {GetEigenValue(), GetFullEigenValue(), m_ptContact.x, m_ptContact.y}) {
        view->SetUserFloat(word++, value);
    }
    return view->m_rcArea;
}
