/*
 * Passes player commands on to a set of quads that play keys. Nearly everything goes through
 * ForEach, which picks one member or all of them by index, and the answers of the members are
 * gathered in the lambdas. Members are kept by id but addressed here by their place in the list.
 * CPMoveInfoDrawMgr is also a list of images, which it lends to each member it adds.
 */
#include "Library/Draw/Players/PMoveInfoDrawMgr.h"

#include "Library/Base/Time/MoveAct.h"

template <class Member>
void CTMoveInfoDrawSet<Member>::ForEach(int index, auto act) const {
    Member* chosen = nullptr;
    // An index that has no member, such as -1, means all members. A caller that wants exactly one
    // must therefore check the index first.
    if (this->GetVectorPtr(index, &chosen)) return act(*chosen);
    for (auto const& [id, member] : *this) act(*member);
}

template <class Member>
bool CTMoveInfoDrawSet<Member>::IsPlay(int index) const {
    bool plays = false;
    ForEach(index, [&](Member& member) { plays |= member.IsPlay(); });
    return plays;
}

template <class Member>
bool CTMoveInfoDrawSet<Member>::Play(int index, double time, int mode, int moveAct) {
    // Mode and act bits are stored before the loop, because the loop asks IsMoveAct about them.
    // They are stored for the whole set even when a single member is played.
    m_nPlayMode = mode;
    m_nMoveAct = static_cast<unsigned int>(moveAct);
    bool const all = !this->IsUsableArray(index);
    bool started = false;
    ForEach(index, [&](Member& member) {
        bool const plays = member.Play(time, mode, moveAct);
        // Members that can't start lose their keys only when the whole set is played. One that was
        // chosen by its index keeps them.
        if (all && !plays && IsMoveAct(MOVEACT_CLEARKEYS)) member.DelMoveInfo();
        // One member that starts is enough for true. The play call stands on its own line above,
        // so that each member is started whatever the earlier ones answered.
        started |= plays;
    });
    return started;
}

template <class Member>
void CTMoveInfoDrawSet<Member>::Stop(int index) {
    ForEach(index, [](Member& member) { member.Stop(); });
}

template <class Member>
void CTMoveInfoDrawSet<Member>::Resume(int index) {
    ForEach(index, [](Member& member) { RunOn(member.m_tProcess); });
}

template <class Member>
void CTMoveInfoDrawSet<Member>::Pause(int index) {
    ForEach(index, [](Member& member) { member.Pause(); });
}

template <class Member>
void CTMoveInfoDrawSet<Member>::ReSet(int index, bool last) {
    ForEach(index, [&](Member& member) { member.ReSet(last); });
}

template <class Member>
void CTMoveInfoDrawSet<Member>::SetPow(int index, double power) {
    ForEach(index, [&](Member& member) { member.SetPow(power); });
}

template <class Member>
bool CTMoveInfoDrawSet<Member>::ReSetPlay(int index) {
    bool plays = false;
    ForEach(index, [&](Member& member) { plays = member.ReSetPlay(); });
    return plays && this->IsUsableArray(index);
}

template <class Member>
int CTMoveInfoDrawSet<Member>::Update(double dt, bool loop) {
    int result = 0;
    // The result is that of the last member, or 0 for an empty set.
    ForEach(-1, [&](Member& member) { result = member.Update(dt, loop); });
    return result;
}

template <class Member>
CFPoint CTMoveInfoDrawSet<Member>::SetMove(int index, CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    CFPoint step;
    // Each member is held within `bounds` by itself, so their steps can differ. The one returned
    // is that of the last member moved, and for an empty set it is the default point.
    ForEach(index, [&](Member& member) { step = member.SetMove(pos, absolute, bounds, rebuild); });
    return step;
}

template <class Member>
CFPoint CTMoveInfoDrawSet<Member>::SetMove(int index, CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                                           CFRect const* bounds, bool rebuild) {
    CFPoint step;
    ForEach(index, [&](Member& member) { step = member.SetMove(center, key, out, bounds, rebuild); });
    return step;
}

// The bodies of the template are in this .cpp, so a new member type has to be added here before it
// can link.
template class CTMoveInfoDrawSet<CMoveInfoDrawMgr>;
template class CTMoveInfoDrawSet<CMoveInfoDrawImageMgr>;

int CPMoveInfoDrawMgr::AddMoveInfoDrawMgr(int id, CMoveInfoDrawMgr** out) {
    int const index = CTMoveInfoDrawSet::AddVector(id, out);
    // The index is usable at this point, so only the new member gets the list. The member keeps a
    // plain pointer to this set, which must outlive its use.
    if (index >= 0) SetVImageInfo(index, this);
    return index;
}

void CPMoveInfoDrawMgr::SetVImageInfo(int index, CVImageInfo* images) {
    // Null takes the list away. With an index that has no member, all members are set.
    ForEach(index, [&](CMoveInfoDrawMgr& member) { member.SetVImageInfo(images); });
}
