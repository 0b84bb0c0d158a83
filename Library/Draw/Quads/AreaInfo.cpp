#include "Library/Draw/Quads/AreaInfo.h"

#include "Library/View/Records/ResizeInfo.h"

void tagAreaInfo::Clear() { *this = tagAreaInfo(); }

void tagAreaInfo::SetAreaInfo(tagAreaInfo const* other) {
    if (!other) return;
    m_rcDst = other->m_rcDst;
    SetScale(other->m_ptScale.x, other->m_ptScale.y, other->m_ptScalePos);
    SetAlphaColor(other->m_nColor);
    SetReSize();
}

void tagAreaInfo::SetReSize() { m_rcResizeDst = gtResizeInfo.GetReSize(m_rcDst); }

void tagAreaInfo::SetSize() {
    if (IsDraw()) SetReSize();
}

bool tagAreaInfo::SetClipArea(CFRect clip, bool apply) {
    if (!apply) return false;
    if (clip.IsUsable()) {
        m_rcResizeDst = gtResizeInfo.GetReSize(m_rcDst, clip);
    } else {
        SetReSize();
    }
    return m_rcResizeDst.IsUsable();
}

CFPoint tagAreaInfo::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool /*unused*/) {
    CFPoint const step = m_rcDst.MoveArea(pos, absolute, bounds);
    SetReSize();
    return step;
}

CFPoint tagAreaInfo::SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool unused) {
    return SetMove(nullptr, key, out, bounds, unused);
}

CFPoint tagAreaInfo::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                             bool /*unused*/) {
    if (!TakeKey(center, key, out, bounds)) return {};
    SetReSize();
    return m_rcDst.Center();
}

void tagAreaInfo::SetLerp(tagAreaInfo const* from, tagAreaInfo const* to, double rate, bool reverse) {
    if (m_rcDst.IsEmpty()) return;
    if (!from || !to || from == to) return SetAreaInfo(from ? from : to);
    LerpArea(reverse ? *to : *from, reverse ? *from : *to, rate);
    m_ptScalePos = to->m_ptScalePos;
    SetReSize();
}

void tagAreaInfo::MakeMoveInfoMRTF(tagMoveInfo* key, bool absolute) const {
    MakeMoveInfoMRTF(key, m_rcDst.TopLeft(), true, absolute);
}

void tagAreaInfo::MakeMoveInfoMRTF(tagMoveInfo* key, CFPoint pos, bool posAbsolute, bool absolute) const {
    if (key) WriteKey(*key, pos, posAbsolute, absolute);
}
