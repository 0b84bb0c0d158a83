#include "Library/Draw/Texts/TextInfo.h"

#include <utility>

#include "Library/View/Records/ResizeInfo.h"

void tagTextInfo::Clear() {
    tagTextInfo cleared;
    cleared.m_nSecondTag = m_nSecondTag;
    cleared.m_rcClip = m_rcClip;
    *this = std::move(cleared);
}

void tagTextInfo::SetTextInfo(tagTextInfo const* other) {
    if (!other) return;
    *this = *other;
    SetReSize();
}

void tagTextInfo::SetReSize() { m_ptResizePos = gtResizeInfo.ResizePos(m_ptPos, true); }

bool tagTextInfo::SetClipArea(CFRect clip, bool apply) {
    if (apply) m_rcClip = clip;
    return apply;
}

CFPoint tagTextInfo::SetMove(CFPoint pos, bool absolute, CFRect const* /*unusedBounds*/, bool /*unused*/) {
    CFPoint const step = m_ptPos.MovePoint(pos, absolute);
    SetReSize();
    return step;
}

CFPoint tagTextInfo::SetMove(tagMoveInfo const* key, tagMoveInfo* /*unusedOut*/, CFRect const* /*unusedBounds*/,
                             bool /*unused*/) {
    if (!key) return {};
    m_ptPos.MovePoint(key->m_ptPos, key->m_bToPos);
    TakeLook(*key);
    SetReSize();
    return {};
}

CFPoint tagTextInfo::SetMove(CFPoint const* /*unusedCenter*/, tagMoveInfo const* key, tagMoveInfo* out,
                             CFRect const* bounds, bool unused) {
    return SetMove(key, out, bounds, unused);
}
