/*
 * Sets, blends and subtracts transform records of position, scale, rotation, alpha, brightness and
 * a reserved number, and edits them inside two kinds of list. `CVTransInfo` stores bare records,
 * `CPVTransInfo` stores each with a time. The list methods pass adding and lookup on to the
 * underlying vector, and the changes to single fields go through one shared helper that finds the
 * record by index and reports whether it was there.
 */
#include "Library/Base/Time/TransInfo.h"

#include "Library/Base/Lerp.h"

namespace {

// Works for both lists, as each offers `GetVectorPtr` for its records. `Field` is deduced from the
// member pointer and from the value, so the two types must match exactly. When the lookup fails,
// nothing is written.
template <class List, class Field>
bool ChangeField(List& list, int index, Field tagTransInfo::*field, Field value) {
    tagTransInfo* record = nullptr;
    if (!list.GetVectorPtr(index, &record)) return false;
    record->*field = value;
    return true;
}

}  // namespace

// Resets `m_nBright` too, which the `SetTransInfo` overloads leave as it was.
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

// Also moves the record: the position becomes that of a default `CFPoint` and does not keep its
// old value.
void tagTransInfo::SetTransInfo(float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved) {
    SetTransInfo(CFPoint(), scaleX, scaleY, rotate, alpha, reserved);
}

void tagTransInfo::SetTransInfo(tagTransInfo const* source) {
    if (!source) return;
    SetTransInfo(source->m_ptPos, source->m_fScaleX, source->m_fScaleY, source->m_fRotate, source->m_nAlpha,
                 source->m_nReserved);
}

void tagTransInfo::SetLerp(tagTransInfo* from, tagTransInfo* to, double rate) {
    // With one key missing, the other is copied whole, whatever the rate; with both missing,
    // `SetTransInfo` gets null and changes nothing. The same key twice is copied without
    // arithmetic, so no rounding creeps in.
    if (!from || !to || from == to) return SetTransInfo(from ? from : to);
    // All blended values are computed before the first is stored, so this record may itself be
    // `from` or `to`. The reserved number is not blended but taken from `to`.
    SetTransInfo(Lerp(from->m_ptPos, to->m_ptPos, rate), Lerp(from->m_fScaleX, to->m_fScaleX, rate),
                 Lerp(from->m_fScaleY, to->m_fScaleY, rate), Lerp(from->m_fRotate, to->m_fRotate, rate),
                 LerpAlpha(from->m_nAlpha, to->m_nAlpha, rate), to->m_nReserved);
    // `SetTransInfo` does not carry the brightness, so it is set here. It switches to the target's
    // value at once, even at rate 0.
    m_nBright = to->m_nBright;
}

tagTransInfo tagTransInfo::DiffTranInfo(tagTransInfo* other) {
    if (!other) return *this;
    // Alpha wraps round modulo 256: 100 - 150 gives 206, and adding 206 to 150 in an unsigned char
    // leads back to 100. The reserved number is this record's own, not a difference.
    return tagTransInfo(m_ptPos - other->m_ptPos, m_fScaleX - other->m_fScaleX, m_fScaleY - other->m_fScaleY,
                        m_fRotate - other->m_fRotate, static_cast<unsigned char>(m_nAlpha - other->m_nAlpha),
                        m_nReserved);
}

int CVTransInfo::AddVTransInfo(tagTransInfo** out) { return AddVector(out); }

int CVTransInfo::AddVTransInfo(CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha,
                               int reserved) {
    return AddVector(tagTransInfo(pos, scaleX, scaleY, rotate, alpha, reserved));
}

bool CVTransInfo::GetVTransInfoPtr(int index, tagTransInfo** out) { return GetVectorPtr(index, out); }

bool CVTransInfo::ChangeVTransInfoPos(int index, CFPoint pos) {
    return ChangeField(*this, index, &tagTransInfo::m_ptPos, pos);
}

bool CVTransInfo::ChangeVTransInfoScale(int index, float scaleX, float scaleY) {
    // Both calls look up the same index, so a missing record stops at the first and neither scale
    // is written.
    return ChangeField(*this, index, &tagTransInfo::m_fScaleX, scaleX) &&
           ChangeField(*this, index, &tagTransInfo::m_fScaleY, scaleY);
}

bool CVTransInfo::ChangeVTransInfoRotate(int index, float rotate) {
    return ChangeField(*this, index, &tagTransInfo::m_fRotate, rotate);
}

bool CVTransInfo::ChangeVTransInfoAlpha(int index, unsigned char alpha) {
    return ChangeField(*this, index, &tagTransInfo::m_nAlpha, alpha);
}

bool CVTransInfo::ChangeVTransInfoBright(int index, bool bright) {
    // Stored as `kBright` or 0, not as a bool.
    return ChangeField(*this, index, &tagTransInfo::m_nBright, bright ? tagTransInfo::kBright : 0);
}

bool CVTransInfo::ChangeVTransInfoReserved(int index, int reserved) {
    return ChangeField(*this, index, &tagTransInfo::m_nReserved, reserved);
}

void CPVTransInfo::DelPVTransInfo() { DelVector(); }

int CPVTransInfo::AddPVTransInfo(double time, tagTransInfo** out) { return AddVector(time, out); }

int CPVTransInfo::AddPVTransInfo(double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                                 unsigned char alpha, int reserved) {
    return AddVector(time, tagTransInfo(pos, scaleX, scaleY, rotate, alpha, reserved));
}

// When a `CTTrackPlayer` plays the list, times are steps that add up, so a key of 0.5 seconds put
// in here makes the keys after it come 0.5 seconds later.
bool CPVTransInfo::InsertPVTransInfo(int index, double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                                     unsigned char alpha, int reserved) {
    return InsertVector(index, time, tagTransInfo(pos, scaleX, scaleY, rotate, alpha, reserved));
}

bool CPVTransInfo::GetIDPVTransInfo(int index, double& time) const { return GetID(index, time); }

bool CPVTransInfo::GetPVTransInfoPtr(int index, tagTransInfo** out) { return GetVectorPtr(index, out); }

bool CPVTransInfo::GetPVTransInfoEnd(tagTransInfo** out) { return GetEndVectorPtr(out); }

// This and the changes below alter the record only; its time stays the same.
bool CPVTransInfo::ChangePVTransInfoPos(int index, CFPoint pos) {
    return ChangeField(*this, index, &tagTransInfo::m_ptPos, pos);
}

bool CPVTransInfo::ChangePVTransInfoScale(int index, float scaleX, float scaleY) {
    return ChangeField(*this, index, &tagTransInfo::m_fScaleX, scaleX) &&
           ChangeField(*this, index, &tagTransInfo::m_fScaleY, scaleY);
}

bool CPVTransInfo::ChangePVTransInfoRotate(int index, float rotate) {
    return ChangeField(*this, index, &tagTransInfo::m_fRotate, rotate);
}

bool CPVTransInfo::ChangePVTransInfoAlpha(int index, unsigned char alpha) {
    return ChangeField(*this, index, &tagTransInfo::m_nAlpha, alpha);
}

bool CPVTransInfo::ChangePVTransInfoBright(int index, bool bright) {
    return ChangeField(*this, index, &tagTransInfo::m_nBright, bright ? tagTransInfo::kBright : 0);
}

bool CPVTransInfo::ChangePVTransInfoReserved(int index, int reserved) {
    return ChangeField(*this, index, &tagTransInfo::m_nReserved, reserved);
}
