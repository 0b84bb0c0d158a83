#include "Library/Base/Time/Factor.h"

#include "Library/Base/Lerp.h"

void tagFactor::SetFactor(tagFactor const* source) {
    if (source) *this = *source;
}

void tagFactor::SetLerp(tagFactor const* from, tagFactor const* to, double rate) {
    if (!from || !to || from == to) return SetFactor(from ? from : to);
    SetFactor(Lerp(from->Pos(), to->Pos(), rate), Lerp(from->m_fScale, to->m_fScale, rate),
              Lerp(from->m_fRotate, to->m_fRotate, rate));
}

tagFactor tagFactor::DiffFactor(tagFactor* other) {
    if (!other) return *this;
    return {Pos() - other->Pos(), m_fScale - other->m_fScale, m_fRotate - other->m_fRotate};
}
