#pragma once

#include "Library/Draw/Keys/MoveInfoMgr.h"
#include "Library/Draw/Keys/MoveProcess.h"
#include "Library/Objects/ObjectPVector.h"

struct tagDrawInfo;

/// Kinds of a `CObject_MoveProcess`.
enum {
    MOVEKIND_MOVING = 0x1,  ///< While it moves, the object is drawn by the move and not by its container.
    MOVEKIND_POINT = 0x2,   ///< Set by the forms with points: only the position moves.
    MOVEKIND_KEY = 0x4,     ///< Set by the others.
};

/// What moving objects have in common. They play a move and apply every step to their *target*, or to themselves
/// without one: then to `OnMoveProcess` or `OnMoveInfoProcess`. A target that has died ends the move.
///
/// They report by `SendAllMessage`: OBJECT_MESSAGE_PLAY, _STOP and _PAUSE. At the natural end the moved object sends
/// OBJECT_MESSAGE_MOVEEND.
template <class Player>
class CTObject_Moving : public CObject_Base, public Player {
public:
    ~CTObject_Moving() override { Leave(); }
    /// Ends a move where it is. Nobody hears of it.
    void Leave();

    using StopResult = decltype(std::declval<Player&>().Stop());

    StopResult Stop() override;
    /// A move that runs goes on.
    void Resume() override;
    void Pause() override;

    bool IsMove(int index) const override;
    /// Draws the target while that is marked as moving.
    int OnDraw(int flags) override;
    /// 0 when nothing plays, 2 while it moves, and 1 in the step in which it ends. A move that a handler has started
    /// again hasn't ended.
    int OnProcess(double dt) override;

    /// The last target is no longer marked as moving.
    void SetTarget(CObject_Base* target);
    CObject_Base* GetTarget() const { return m_cTarget; }
    bool IsTarget(CObject_Base const* object) const { return m_cTarget.IsTo(object); }

protected:
    /// Marks the moved object or takes the mark off, calls `play`, applies and reports.
    void PlayMove(bool marks, auto play);
    void Mark(bool moving);

private:
    /// Null once the target has died.
    CObject_Base* Moved();
    void Apply();

    CObject_Link m_cTarget;
    bool m_bMarks = false;  ///< The moved object is marked by this move, which may be paused.
};

/// A move from one place or key to another in a set time.
class CObject_MoveProcess : public CTObject_Moving<CMoveProcess> {
public:
    void InitObject_MoveProcess() { SetTarget(nullptr); }
    void FreeObject_MoveProcess() {}

    // `kind`: MOVEKIND_MOVING or 0. A null target keeps the present one. With `play` it runs at once, but first moves
    // in the next step, and sends no message.

    void SetObject_MoveProcess(unsigned kind, double time, CFPoint from, CFPoint to, CObject_Base* target, bool play);
    /// From where and how the record is now.
    void SetObject_MoveProcess(unsigned kind, double time, tagDrawInfo const* record, tagMoveInfo const* to,
                               CObject_Base* target, bool play);
    void SetObject_MoveProcess(unsigned kind, double time, tagMoveInfo const* from, tagMoveInfo const* to,
                               CObject_Base* target, bool play);

    using CMoveProcess::Play;
    /// `flags`: PLAYMODE_ bits. Always true.
    virtual bool Play(double time, int flags);

private:
    void StartFor(CObject_Base* target, bool play);
};

/// A track of keys: build it with the operations of `CMoveInfoMgr`.
class CObject_Move : public CTObject_Moving<CMoveInfoMgr> {
public:
    ~CObject_Move() override { FreeObject_Move(); }
    void InitObject_Move() { SetTarget(nullptr); }
    /// Removes the keys.
    void FreeObject_Move() { FreeMoveInfoMgr(); }
    void SetObject(CObject_Base* target) { SetTarget(target); }

    /// Always true. The container leaves the drawing to the move if the act bits of the play BEFORE had
    /// OBJECT_ACT_FRONT; for the first one use `InsertMoveAct`.
    bool Play(double time, int flags, int act) override;
    void OnDestory() override { FreeObject_Move(); }
};

/// What sets of moving objects have in common. They own their moves. Null, or an object without a move, gives -1 or
/// false.
template <class Move>
class CTObject_MoveSet : public CObject_Base, public CTObject_PVector<unsigned, Move> {
public:
    ~CTObject_MoveSet() override { this->DelVector(); }

    // Each move of the object.

    /// Deletes them too.
    void Stop(CObject_Base* object);
    void Pause(CObject_Base* object);
    /// Deletes them where they are: nothing moves any more, and nobody hears of it.
    void Drop(CObject_Base const* object);

    void OnDestory() override { this->DelVector(); }
    int OnDraw(int flags) override;
    /// Deletes those that end. Answers 0.
    int OnProcess(double dt) override;

protected:
    /// The index of the new one, or -1.
    int AddMove(CObject_Base* target, Move** out);
    /// Deletes the first one, and returns its former index.
    int DelMove(CObject_Base const* object);
    /// The index of the first one, or -1.
    int FindMove(CObject_Base const* object) const;
    bool IsAnyMove() const;
    void ForgetObject(CObject_Base* child) override { this->RemoveObject(child); }
};

/// One move for each object.
class CObject_MoveProcessMgr : public CTObject_MoveSet<CObject_MoveProcess> {
public:
    // `SetObject_MoveProcess` on the target's move, which is made if there is none. They return its index.

    int AddObject_MoveProcessMgr(unsigned kind, double time, CFPoint from, CFPoint to, CObject_Base* target, bool play);
    int AddObject_MoveProcessMgr(unsigned kind, double time, tagDrawInfo const* record, tagMoveInfo const* to,
                                 CObject_Base* target, bool play);
    int AddObject_MoveProcessMgr(unsigned kind, double time, tagMoveInfo const* from, tagMoveInfo const* to,
                                 CObject_Base* target, bool play);
    int DelObject_MoveProcessMgr(CObject_Base const* object) { return DelMove(object); }
    void DelObject_MoveProcessMgr() { DelVector(); }
    void FreeObject_MoveProcessMgr() { DelVector(); }

    bool Play(CObject_Base const* object, double time, int flags);
    /// The move at the index; any move when there is none.
    bool IsMove(int index) const override;

private:
    int SetMove(CObject_Base* target, auto const&... arguments);
};

/// Any number of tracks for each object.
class CObject_MoveMgr : public CTObject_MoveSet<CObject_Move> {
public:
    /// Makes a further one, and returns its index; -1 for null.
    int AddObject_MoveMgr(CObject_Move** move, CObject_Base* target);
    int DelObject_MoveMgr(CObject_Base const* object) { return DelMove(object); }
    void DelObject_MoveMgr() { DelVector(); }
    void FreeObject_MoveMgr() { DelVector(); }

    /// The first one of the object.
    bool Play(CObject_Base const* object, double time, int flags, int act);
    /// The move at the index; any move for -1.
    bool IsMove(int index) const override;
};
