/*
 * Moves a point leg by leg. Play picks a leg and starts its clock; Update advances that clock,
 * sets the point between m_ptLegStart and m_ptLegEnd, and at the end of a leg calls Play for the
 * next one or Stop. The way list's cursor decides which leg comes next, while the two leg points
 * hold the one travelled now. A start delay holds back the steps of Update, though Play has
 * already started the move's clock.
 */
#include "Library/Motion/MovePos.h"

#include "Library/View/Records/ResizeInfo.h"

void CMovePos::ClearMovePos() {
    Clear();
    m_ptLegStart.Clear();
    m_ptLegEnd.Clear();
    m_tMove.Clear();
}

void CMovePos::SetWayStart() {
    SetMovePos(m_ptLegStart);
    // Changing fails while the list is empty, and then the start is added. Later way points stay,
    // and with more than one point in the list Play takes its leg from there, not from what
    // SetPosProcess set.
    if (!m_cvWay.ChangeVector(0, 0.0, m_ptLegStart)) m_cvWay.AddVector(0.0, m_ptLegStart);
}

void CMovePos::SetPos(CFPoint p, bool absolute) {
    m_ptLegStart.MovePoint(p, absolute);
    m_ptLegEnd = m_ptLegStart;
    SetWayStart();
}

void CMovePos::SetPosProcess(double seconds, CFPoint p, bool absolute) {
    SetPosProcess(seconds, *this, absolute ? p : *this + p);
}

void CMovePos::SetPosProcess(double seconds, CFPoint from, CFPoint to) {
    m_tMove.SetProcess(seconds);
    m_ptLegStart = from;
    m_ptLegEnd = to;
    SetWayStart();
}

void CMovePos::SetPosProcessVelocity(CFPoint p, bool absolute, float speed) {
    SetPosProcessVelocity(*this, absolute ? p : *this + p, speed);
}

void CMovePos::SetPosProcessVelocity(CFPoint from, CFPoint to, float speed) {
    SetPosProcess(gtResizeInfo.MoveVelocityTime(speed, from, to), from, to);
}

int CMovePos::AddPosProcess(double seconds, CFPoint p, bool absolute) {
    return AddWayPoint(p, absolute, seconds, nullptr);
}

int CMovePos::AddPosProcessVelocity(CFPoint p, bool absolute, float speed) {
    return AddWayPoint(p, absolute, 0, &speed);
}

int CMovePos::AddWayPoint(CFPoint p, bool absolute, double seconds, float const* speed) {
    CFPoint last;
    if (!m_cvWay.GetEndVector(last) && IsPlay()) m_cvWay.AddVector(0.0, CFPoint(*this));

    CFPoint const target = absolute ? p : last + p;
    if (target != last) {
        m_cvWay.AddVector(speed ? gtResizeInfo.MoveVelocityTime(*speed, last, target) : seconds, target);
    }
    m_cvWay.BeginVector();
    return m_cvWay.TotalVector() - 1;
}

bool CMovePos::TakeNextLeg(bool loop) {
    double seconds = 0;
    CFPoint from;
    CFPoint to;
    if (!m_cvWay.VectorBeginCur(seconds, from)) return loop;
    // The next point gives both the end and the seconds. With points A, B and C the legs are A to
    // B and B to C; a loop then jumps back to A, with no leg from C to A.
    if (!m_cvWay.VectorNext(seconds, to)) {
        if (!loop) {
            SetMovePos(from);
            return false;
        }
        m_cvWay.VectorBegin(seconds, from);
        m_cvWay.VectorNext(seconds, to);
    }
    m_ptLegStart = from;
    m_ptLegEnd = to;
    m_tMove.SetProcess(seconds);
    return true;
}

bool CMovePos::Play(double time, int, bool loop) {
    if (m_tDelay.IsProcessTime()) {
        m_tDelay.Play(time);
        // The delay takes the start time, so the move itself waits at its very beginning.
        time = 0;
    }
    if (m_cvWay.TotalVector() > 1 && !TakeNextLeg(loop)) return false;

    m_tMove.Play(time);
    float const rate = m_tMove.FPowRate();
    if (rate == 1) {
        SetMovePos(m_ptLegEnd);
    } else {
        SetLerpPos(m_ptLegStart, m_ptLegEnd, rate, false);
    }
    return IsPlay();
}

void CMovePos::Stop() {
    bool const moved = IsPlay();
    m_tDelay.Clear();
    m_cvWay.DelVector();
    SetMovePos(m_ptLegEnd);
    if (moved) {
        // After a running move its end is the only way point, so points added later lead on from
        // there.
        m_cvWay.AddVector(0.0, CFPoint(*this));
        m_cvWay.BeginVector();
    }
    m_tMove.Stop();
}

void CMovePos::StopDelProcess() {
    m_tDelay.Clear();
    m_cvWay.DelVector();
    m_tMove.Stop();
}

int CMovePos::Update(double dt, bool loop) {
    int status = 0;
    if (IsPlayDelay()) {
        if (!m_tDelay.IsUpdateToEnd(dt)) return MOVEPOS_DELAY;
        m_tDelay.Clear();
        // No return here: the move steps in the same update that ends the delay, and this bit
        // joins its answer.
        status = MOVEPOS_DELAY_END;
    }
    if (!IsPlay()) return status;

    if (!m_tMove.IsUpdateToEnd(dt, loop)) {
        SetLerpPos(m_ptLegStart, m_ptLegEnd, m_tMove.FPowRate(), false);
        return status | PROCESS_ING;
    }
    int const next = status | PROCESS_LOOP | PROCESS_ING;
    if (m_cvWay.TotalVector() > 1 && !m_cvWay.IsVectorEnd()) {
        if (Play(0, 0, loop)) return next;
    } else if (loop) {
        Play(0, 0, true);
        return next;
    }
    Stop();
    return status | PROCESS_END;
}

void CMovePos::AddMove(CFPoint offset) {
    SetPoint(*this + offset);
    m_ptLegStart += offset;
    m_ptLegEnd += offset;
    if (!IsPlay()) return;
    CFPoint* point = nullptr;
    // The walk uses the list's own cursor and leaves it behind the last point, so a running move
    // finds no next leg.
    for (bool more = m_cvWay.VectorBegin(&point); more; more = m_cvWay.VectorNext(&point)) *point += offset;
}
