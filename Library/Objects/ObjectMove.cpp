/*
 * Plays moves on objects: a player advances its clock and works out the current key, which is then
 * applied to the target, or to the move itself when it has none. A running move may put
 * OBJECT_INFO_MOVING on that object, and the move's OnDraw draws its target only while the bit is
 * there. The sets hold moves by target, pass time and drawing on to them, and drop a move once its
 * OnProcess answer has bit 1. A target is set before playing, since marking and applying both find
 * the object through it.
 */
#include "Library/Objects/ObjectMove.h"

#include "Library/Draw/Quads/DrawInfo.h"

namespace {

// One player has its clock as a member, the other is a clock itself; which one is settled at
// compile time. The result is a reference, so pausing it stops the player's own clock and not a
// copy.
auto& ClockOf(auto& player) {
    if constexpr (requires { player.m_tProcess; }) {
        return player.m_tProcess;
    } else {
        return player;
    }
}

/// Whether the whole current key is applied, or only its position.
bool AppliesKey(CMoveProcess const& player) { return (player.m_nKind & MOVEKIND_KEY) != 0; }
bool AppliesKey(CMoveInfoMgr const& /*player*/) { return true; }

}  // namespace

// Ends the move silently: unlike Stop, it applies no key and sends no message.
template <class Player>
void CTObject_Moving<Player>::Leave() {
    if (m_bMarks) Mark(false);
    // The qualified name goes past the Pause of this class, which would send a message.
    ClockOf(*this).tagProcess::Pause();
}

template <class Player>
bool CTObject_Moving<Player>::IsMove(int /*index*/) const {
    return ClockOf(*this).IsProcess();
}

template <class Player>
void CTObject_Moving<Player>::SetTarget(CObject_Base* target) {
    // Must come before the new target is stored: Mark finds the object through m_cTarget, so the
    // old one would keep its bit. Setting the same target again leaves the mark alone.
    if (m_bMarks && !IsTarget(target)) Mark(false);
    m_cTarget = target;
}

template <class Player>
CObject_Base* CTObject_Moving<Player>::Moved() {
    // A target that is gone differs from none at all. Null makes the callers do nothing, where
    // falling through could make the move act on itself.
    if (m_cTarget.IsLost()) return nullptr;
    CObject_Base* const target = m_cTarget;
    return target ? target : this;
}

template <class Player>
void CTObject_Moving<Player>::Mark(bool moving) {
    // Remembered so that Leave and SetTarget take the bit off only when this move has put it
    // there.
    m_bMarks = moving;
    CObject_Base* const moved = Moved();
    if (!moved) return;
    moving ? moved->InsertObjectInfo(OBJECT_INFO_MOVING) : moved->RemoveObjectInfo(OBJECT_INFO_MOVING);
}

template <class Player>
void CTObject_Moving<Player>::Apply() {
    CObject_Base* const moved = Moved();
    if (!moved) return;
    // The player is itself the current key, so what its last update worked out is read from here.
    tagMoveInfo const* const key = this;
    if (moved == this) {
        // A position is given as absolute, so applying the same one twice, as Stop may do after a
        // step, moves nothing further.
        AppliesKey(*this) ? this->OnMoveInfoProcess(key, nullptr, nullptr, nullptr)
                          : this->OnMoveProcess(key->GetPos(), true, nullptr);
    } else {
        AppliesKey(*this) ? moved->OnMoveInfo(key, nullptr, nullptr, nullptr)
                          : moved->OnMove(key->GetPos(), true, nullptr);
    }
}

template <class Player>
void CTObject_Moving<Player>::PlayMove(bool marks, auto play) {
    CObject_Pass const pass;
    Mark(marks);
    play();
    // Puts the object at the starting key at once, without waiting for the next OnProcess, so that
    // whoever hears the message finds it there.
    Apply();
    SendAllMessage(OBJECT_MESSAGE_PLAY, 0);
}

template <class Player>
typename CTObject_Moving<Player>::StopResult CTObject_Moving<Player>::Stop() {
    CObject_Pass const pass;
    auto const report = [this] {
        Apply();
        Mark(false);
        SendAllMessage(OBJECT_MESSAGE_STOP, 0);
    };
    // One player's Stop returns nothing and the other's a value. Void can't be stored, so the two
    // need separate branches around the same report.
    if constexpr (std::is_void_v<StopResult>) {
        Player::Stop();
        report();
    } else {
        StopResult const result = Player::Stop();
        report();
        return result;
    }
}

template <class Player>
void CTObject_Moving<Player>::Resume() {
    if (!IsMove(-1)) Player::Resume();  // It would halt a clock that has only just started.
    // Pause sends the same message with the same value, so a listener has to ask IsMove which of
    // the two it was.
    SendAllMessage(OBJECT_MESSAGE_PAUSE, 0);
}

template <class Player>
void CTObject_Moving<Player>::Pause() {
    Player::Pause();
    SendAllMessage(OBJECT_MESSAGE_PAUSE, 0);
}

template <class Player>
int CTObject_Moving<Player>::OnDraw(int flags) {
    CObject_Base* const target = m_cTarget;
    // It is the target's bit that counts and not m_bMarks. A move without a target draws nothing.
    return IsShow() && target && target->IsObjectInfo(OBJECT_INFO_MOVING) ? target->OnDraw(flags) : 0;
}

// Answers 1 when the move is done and can be dropped, 2 while it runs, and 0 when its clock stands
// still. The sets test bit 1 only, so a paused move stays.
template <class Player>
int CTObject_Moving<Player>::OnProcess(double dt) {
    if (m_cTarget.IsLost()) return 1;
    if (!IsMove(-1)) return 0;
    CObject_Pass const pass;
    bool const ends = (Player::Update(dt, false) & PROCESS_END) != 0;
    // Comes before the check for the end, so that the last key is applied too.
    Apply();
    if (!ends || IsMove(-1)) return 2;

    Mark(false);
    // Sent by the moved object, while the messages for play, stop and pause come from the move.
    if (CObject_Base* const moved = Moved()) moved->SendAllMessage(OBJECT_MESSAGE_MOVEEND, PROCESS_END);
    // Whoever heard the message may have started the move again; then 2 keeps it in its set.
    return IsMove(-1) ? 2 : 1;
}

// The bodies of the template are in this file, so another kind of player needs a line here.
template class CTObject_Moving<CMoveProcess>;
template class CTObject_Moving<CMoveInfoMgr>;

// The two kinds

void CObject_MoveProcess::StartFor(CObject_Base* target, bool play) {
    // Null keeps the target from before.
    if (target) SetTarget(target);
    if (!play) return Leave();  // A move that runs.
    if (target) Mark((m_nKind & MOVEKIND_MOVING) != 0);
    // Starts the clock only. Unlike Play of this class, it applies no key and sends no message, so
    // the object first changes in the next OnProcess.
    CMoveProcess::Play(0, 0, 0);
}

void CObject_MoveProcess::SetObject_MoveProcess(unsigned kind, double time, CFPoint from, CFPoint to,
                                                CObject_Base* target, bool play) {
    SetMoveProcess(time, from, to, kind | MOVEKIND_POINT);
    StartFor(target, play);
}

void CObject_MoveProcess::SetObject_MoveProcess(unsigned kind, double time, tagDrawInfo const* record,
                                                tagMoveInfo const* to, CObject_Base* target, bool play) {
    tagMoveInfo from;
    if (record) {
        from.SetMoveInfo(record->GetDstArea().TopLeft(), true);
        from.SetScale(record->GetScaleX(), record->GetScaleY(), {});
        from.SetRotate(record->GetRotate(), record->GetRotatePos(), record->GetToRotate());
        from.SetAlpha(record->GetAlpha());
    }
    // Without a record null goes on, and not the default key in `from`.
    SetObject_MoveProcess(kind, time, record ? &from : nullptr, to, target, play);
}

void CObject_MoveProcess::SetObject_MoveProcess(unsigned kind, double time, tagMoveInfo const* from,
                                                tagMoveInfo const* to, CObject_Base* target, bool play) {
    // This bit makes AppliesKey choose the whole key. The overload for points doesn't add it, and
    // then only the position is applied.
    SetMoveProcess(time, from, to, kind | MOVEKIND_KEY);
    StartFor(target, play);
}

bool CObject_MoveProcess::Play(double time, int flags) {
    PlayMove((m_nKind & MOVEKIND_MOVING) != 0, [&] { CMoveProcess::Play(time, flags, 0); });
    return true;
}

bool CObject_Move::Play(double time, int flags, int act) {
    PlayMove(IsMoveAct(OBJECT_ACT_FRONT), [&] { CMoveInfoMgr::Play(time, flags, act); });
    return true;
}

// Sets

template <class Move>
int CTObject_MoveSet<Move>::AddMove(CObject_Base* target, Move** out) {
    int const index = this->AddVector(target->GetObjectID(), out);
    if (index >= 0) HoldObject(*out);
    return index;
}

// Compares targets and not the keys under which moves are filed. Of several moves for one object
// it gives the first, which is why Drop repeats DelMove until it gets -1.
template <class Move>
int CTObject_MoveSet<Move>::FindMove(CObject_Base const* object) const {
    for (int i = 0; i < this->TotalVector(); ++i) {
        if ((*this)[i].second->IsTarget(object)) return i;
    }
    return -1;
}

template <class Move>
int CTObject_MoveSet<Move>::DelMove(CObject_Base const* object) {
    int const index = FindMove(object);
    if (index < 0) return index;
    (*this)[index].second->Leave();
    // Leave has to come before this, while the move can still be reached to take the mark off its
    // object.
    this->DelVector(index);
    return index;
}

template <class Move>
void CTObject_MoveSet<Move>::Drop(CObject_Base const* object) {
    while (DelMove(object) >= 0) continue;
}

template <class Move>
void CTObject_MoveSet<Move>::Stop(CObject_Base* object) {
    CObject_Pass::Forward(*this, [&](Move& move) {
        if (!move.IsTarget(object)) return;
        DeleteObject(&move);  // First: who hears that it stops may stop all again.
        // The move is still used after DeleteObject, so this relies on the pass keeping it alive
        // until here.
        move.Stop();
    });
}

template <class Move>
void CTObject_MoveSet<Move>::Pause(CObject_Base* object) {
    CObject_Pass::Forward(*this, [&](Move& move) {
        // A paused move answers 0 in OnProcess, so it stays in the set and can be resumed.
        if (move.IsTarget(object)) move.Pause();
    });
}

template <class Move>
bool CTObject_MoveSet<Move>::IsAnyMove() const {
    return std::any_of(this->begin(), this->end(), [](auto const& entry) { return entry.second->IsMove(-1); });
}

template <class Move>
int CTObject_MoveSet<Move>::OnDraw(int flags) {
    return CObject_Pass::AskForward(*this, [&](Move& move) { return move.OnDraw(flags); });
}

template <class Move>
int CTObject_MoveSet<Move>::OnProcess(double dt) {
    CObject_Pass::Forward(*this, [&](Move& move) {
        if (move.OnProcess(dt) & 1) DeleteObject(&move);
    });
    return 0;
}

template class CTObject_MoveSet<CObject_MoveProcess>;
template class CTObject_MoveSet<CObject_Move>;

int CObject_MoveProcessMgr::SetMove(CObject_Base* target, auto const&... arguments) {
    if (!target) return -1;
    // Keeps one move for each target. With A at 0 and B at 1, a second call for A gives the move
    // at 0 its new settings and returns 0.
    int index = FindMove(target);
    CObject_MoveProcess* move = nullptr;
    if (index < 0) {
        index = AddMove(target, &move);
    } else {
        GetVectorPtr(index, &move);
    }
    if (move) move->SetObject_MoveProcess(arguments...);
    return index;
}

int CObject_MoveProcessMgr::AddObject_MoveProcessMgr(unsigned kind, double time, CFPoint from, CFPoint to,
                                                     CObject_Base* target, bool play) {
    return SetMove(target, kind, time, from, to, target, play);
}
int CObject_MoveProcessMgr::AddObject_MoveProcessMgr(unsigned kind, double time, tagDrawInfo const* record,
                                                     tagMoveInfo const* to, CObject_Base* target, bool play) {
    return SetMove(target, kind, time, record, to, target, play);
}
int CObject_MoveProcessMgr::AddObject_MoveProcessMgr(unsigned kind, double time, tagMoveInfo const* from,
                                                     tagMoveInfo const* to, CObject_Base* target, bool play) {
    return SetMove(target, kind, time, from, to, target, play);
}

bool CObject_MoveProcessMgr::Play(CObject_Base const* object, double time, int flags) {
    CObject_MoveProcess* move = nullptr;
    // Play of a move returns true, so false means that the object has no move here.
    return GetVectorPtr(FindMove(object), &move) && move->Play(time, flags);
}

bool CObject_MoveProcessMgr::IsMove(int index) const {
    CObject_MoveProcess* move = nullptr;
    // An index without a move asks about all of them: with two moves, 5 answers as -1 does.
    return GetVectorPtr(index, &move) ? move->IsMove(-1) : IsAnyMove();
}

int CObject_MoveMgr::AddObject_MoveMgr(CObject_Move** move, CObject_Base* target) {
    if (!move || !target) return -1;
    // Doesn't look for an earlier move, so an object can have several. Play then reaches the first
    // of them, while Stop and Pause reach all.
    int const index = AddMove(target, move);
    if (index >= 0) (*move)->SetObject(target);
    return index;
}

bool CObject_MoveMgr::Play(CObject_Base const* object, double time, int flags, int act) {
    CObject_Move* move = nullptr;
    return GetVectorPtr(FindMove(object), &move) && move->Play(time, flags, act);
}

bool CObject_MoveMgr::IsMove(int index) const {
    CObject_Move* move = nullptr;
    // Here -1 alone asks about all moves. With two of them, 5 gives false, unlike in
    // CObject_MoveProcessMgr.
    return index == -1 ? IsAnyMove() : GetVectorPtr(index, &move) && move->IsMove(-1);
}
