#include "Library/Draw/Keys/PosMove.h"

#include "Library/View/Records/ResizeInfo.h"

void CPosMove::FreePosMove() {
    DelVector();
    CFPoint::Clear();
}

// Paths

CFPoint CPosMove::TargetOf(CFPoint pos, bool absolute) const {
    return InBounds(absolute ? pos : InBounds(GetPos()) + pos);
}

void CPosMove::SetPath(double time, CFPoint from, CFPoint to) {
    DelVector();
    AddVector(0.0, from);
    AddVector(time, to);
}

void CPosMove::SetPosProcess(double time, CFPoint pos, bool absolute) {
    SetPath(time, InBounds(GetPos()), TargetOf(pos, absolute));
}

void CPosMove::SetPosProcess(double time, CFPoint from, CFPoint to) {
    SetPoint(InBounds(from));
    SetPath(time, GetPos(), InBounds(to));
}

void CPosMove::SetPosProcessVelocity(CFPoint pos, bool absolute, float velocity) {
    CFPoint const from = InBounds(GetPos());
    CFPoint const to = TargetOf(pos, absolute);
    SetPath(gtResizeInfo.MoveVelocityTime(velocity, from, to), from, to);
}

void CPosMove::SetPosProcessVelocity(CFPoint from, CFPoint to, float velocity) {
    SetPosProcess(gtResizeInfo.MoveVelocityTime(velocity, InBounds(from), InBounds(to)), from, to);
}

// Playing

bool CPosMove::SetPosMove(int index) {
    m_nIndex = index;
    return CPosMove::SetPosMove(index, index, 1);
}

bool CPosMove::SetPosMove(int from, int to, double rate) {
    bool const hasFrom = IsUsableArray(from);
    bool const hasTo = IsUsableArray(to);
    if (hasFrom && hasTo && from != to) {
        CFPoint const start = (*this)[from].second;
        CFPoint const end = (*this)[to].second;
        m_nDirect = start.DirectPos(end);
        LerpPoint(start, end, static_cast<float>(rate), IsMode(PLAYMODE_INVERSE));
    } else if (hasFrom || hasTo) {
        CFPoint const target = (*this)[hasTo ? to : from].second;
        m_nDirect = DirectPos(target);
        SetPoint(target);
    }
    return hasFrom || hasTo;
}

CFPoint CPosMove::SetMove(CFPoint pos, bool absolute) {
    CFPoint const step = MovePoint(pos, absolute);
    if (step.IsClear()) return step;
    for (auto& [time, point] : *this) point.MovePoint(step, false);
    return step;
}

void CPosMove::ShowStart() { SetPoint((*this)[m_nIndex].second); }
