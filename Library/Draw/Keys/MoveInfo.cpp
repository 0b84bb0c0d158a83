#include "Library/Draw/Keys/MoveInfo.h"

#include "Library/Base/Lerp.h"

void tagMoveInfo::Clear() { *this = tagMoveInfo(); }

void tagMoveInfo::SetMoveInfo(CFPoint pos, bool absolute) {
    m_ptPos = pos;
    m_bToPos = absolute;
}

void tagMoveInfo::SetMoveInfo(double time, CFPoint pos, bool absolute, float scaleX, float scaleY, CFPoint scalePos,
                              std::uint32_t color, float angle, CFPoint rotatePos, bool rotateAbsolute, int reserved) {
    SetMoveInfo(pos, absolute);
    SetScale(scaleX, scaleY, scalePos);
    SetRotate(angle, rotatePos, rotateAbsolute);
    SetAlphaColor(color);
    SetTime(time);
    SetReserved(reserved);
}

void tagMoveInfo::SetMoveInfo(tagMoveInfo const* other) {
    if (!other) return;
    double const time = m_dTime;
    *this = *other;
    m_dTime = time;
}

void tagMoveInfo::SetMoveInfoMRTF(tagMoveInfo const* other, CFRect area, bool moveAbsolute, bool rotateAbsolute) {
    if (!other) return;
    SetMoveInfo(other);
    if (!area.IsUsable()) return;

    if (m_bToPos != moveAbsolute) {
        moveAbsolute ? SetMoveTrue(area.TopLeft(), m_ptPos, m_bToPos) : SetMoveFalse(area.TopLeft(), m_ptPos, m_bToPos);
    }
    rotateAbsolute ? SetRotateTrue(area.Center(), m_fRotate, m_ptRotatePos, m_bToRotate)
                   : SetRotateFalse(area.Center(), m_fRotate, m_ptRotatePos, m_bToRotate);
}

CFPoint tagMoveInfo::SetMove(CFPoint pos, bool absolute) { return m_ptPos.MovePoint(pos, absolute); }

CFPoint tagMoveInfo::SetMoveTrue(CFPoint base, CFPoint pos, bool absolute) {
    SetMoveInfo(absolute ? pos : base + pos, true);
    return m_ptPos;
}

CFPoint tagMoveInfo::SetMoveFalse(CFPoint base, CFPoint pos, bool absolute) {
    SetMoveInfo(absolute ? pos - base : pos, false);
    return m_ptPos;
}

void tagMoveInfo::SetLerp(tagMoveInfo const* from, tagMoveInfo const* to, double rate, bool reverse) {
    if (!from || !to || from == to) return SetMoveInfo(from ? from : to);
    tagMoveInfo const& start = reverse ? *to : *from;
    tagMoveInfo const& end = reverse ? *from : *to;
    LerpLook(start, end, rate);
    m_ptPos = Lerp(start.m_ptPos, end.m_ptPos, rate);
    SetRotate(Lerp(start.m_fRotate, end.m_fRotate, rate), to->m_ptRotatePos, to->m_bToRotate);
    m_ptScalePos = to->m_ptScalePos;
    m_bToPos = to->m_bToPos;
    m_nReserved = to->m_nReserved;
}
