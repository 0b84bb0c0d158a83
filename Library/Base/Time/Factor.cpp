/*
 * Sets, blends and subtracts placements, and edits them inside two kinds of list, a plain one and
 * one that pairs each with a time. The edits of a single part share one template that looks up the
 * element and writes through the accessor it is given, so a bad index changes nothing.
 */
#include "Library/Base/Time/Factor.h"

#include "Library/Base/Lerp.h"

namespace {

/// Sets one part of the factor at `index`: its position, scale or rotation.
template <class List, class Part>
bool ChangePart(List& list, int index, Part& (tagFactor::*part)(), Part value) {
    // The type of `part` picks the accessor overload that returns a reference, which is what makes
    // the assignment below reach the stored factor.
    tagFactor* factor = nullptr;
    if (!list.GetVectorPtr(index, &factor)) return false;
    (factor->*part)() = value;
    return true;
}

}  // namespace

void tagFactor::SetFactor(tagFactor const* source) {
    if (source) *this = *source;
}

void tagFactor::SetLerp(tagFactor const* from, tagFactor const* to, double rate) {
    // Two nulls end in `SetFactor(nullptr)`, which leaves this factor as it was. The same pointer
    // twice is copied without any blending.
    if (!from || !to || from == to) return SetFactor(from ? from : to);
    // All three results are computed before the assignment, so `from` or `to` may be this very
    // factor.
    SetFactor(Lerp(from->Pos(), to->Pos(), rate), Lerp(from->m_fScale, to->m_fScale, rate),
              Lerp(from->m_fRotate, to->m_fRotate, rate));
}

tagFactor tagFactor::DiffFactor(tagFactor* other) {
    if (!other) return *this;
    // Scale is a difference and not a ratio: 1.5 against 1 gives 0.5, ready to be added by
    // `AddFactor`.
    return {Pos() - other->Pos(), m_fScale - other->m_fScale, m_fRotate - other->m_fRotate};
}

int CVFactor::AddVFactor(tagFactor** out) { return AddVector(out); }

int CVFactor::AddVFactor(CFPoint pos, float scale, float rotate) { return AddVector(tagFactor(pos, scale, rotate)); }

bool CVFactor::GetVFactorPtr(int index, tagFactor** out) { return GetVectorPtr(index, out); }

bool CVFactor::ChangeVFactorPos(int index, CFPoint pos) { return ChangePart(*this, index, &tagFactor::Pos, pos); }

bool CVFactor::ChangeVFactorScale(int index, float scale) { return ChangePart(*this, index, &tagFactor::Scale, scale); }

bool CVFactor::ChangeVFactorRotate(int index, float rotate) {
    return ChangePart(*this, index, &tagFactor::Rotate, rotate);
}

void CPVFactor::DelPVFactor() { DelVector(); }

int CPVFactor::AddPVFactor(double time, tagFactor** out) { return AddVector(time, out); }

int CPVFactor::AddPVFactor(double time, CFPoint pos, float scale, float rotate) {
    return AddVector(time, tagFactor(pos, scale, rotate));
}

bool CPVFactor::GetIDPVFactor(int index, double& time) const { return GetID(index, time); }

bool CPVFactor::GetPVFactorPtr(int index, tagFactor** out) { return GetVectorPtr(index, out); }

bool CPVFactor::ChangePVFactorPos(int index, CFPoint pos) { return ChangePart(*this, index, &tagFactor::Pos, pos); }

bool CPVFactor::ChangePVFactorScale(int index, float scale) {
    return ChangePart(*this, index, &tagFactor::Scale, scale);
}

bool CPVFactor::ChangePVFactorRotate(int index, float rotate) {
    return ChangePart(*this, index, &tagFactor::Rotate, rotate);
}
