#include "Library/Base/Time/TransInfo.h"

#include "Library/Base/Lerp.h"

void tagTransInfo::ClearTransInfo() { *this = {}; }

void tagTransInfo::SetTransInfo(CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha,
                                int reserved) {
    m_ptPos = pos;
    m_fScaleX = scaleX;
    m_fScaleY = scaleY;
    m_fRotate = rotate;
    m_nAlpha = alpha;
    m_nReserved = reserved;
}

void tagTransInfo::SetTransInfo(float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved) {
    SetTransInfo(CFPoint(), scaleX, scaleY, rotate, alpha, reserved);
}

void tagTransInfo::SetTransInfo(tagTransInfo const* source) {
    if (!source) return;
    SetTransInfo(source->m_ptPos, source->m_fScaleX, source->m_fScaleY, source->m_fRotate, source->m_nAlpha,
                 source->m_nReserved);
}

void tagTransInfo::SetLerp(tagTransInfo* from, tagTransInfo* to, double rate) {
    if (!from || !to || from == to) return SetTransInfo(from ? from : to);
    SetTransInfo(Lerp(from->m_ptPos, to->m_ptPos, rate), Lerp(from->m_fScaleX, to->m_fScaleX, rate),
                 Lerp(from->m_fScaleY, to->m_fScaleY, rate), Lerp(from->m_fRotate, to->m_fRotate, rate),
                 LerpAlpha(from->m_nAlpha, to->m_nAlpha, rate), to->m_nReserved);
    m_nBright = to->m_nBright;
}

tagTransInfo tagTransInfo::DiffTranInfo(tagTransInfo* other) {
    if (!other) return *this;
    return tagTransInfo(m_ptPos - other->m_ptPos, m_fScaleX - other->m_fScaleX, m_fScaleY - other->m_fScaleY,
                        m_fRotate - other->m_fRotate, static_cast<unsigned char>(m_nAlpha - other->m_nAlpha),
                        m_nReserved);
}
