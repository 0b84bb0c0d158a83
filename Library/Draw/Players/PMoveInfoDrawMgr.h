#pragma once

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Draw/Players/MoveInfoDrawMgr.h"

/// A set of quads that play keys. It owns them; their ids play no part here.
///
/// `index` chooses one; a bad one, by convention -1, means all of them.
template <class Member>
class CTMoveInfoDrawSet : public CTPairPVector<int, Member> {
public:
    bool IsMoveAct(unsigned int bits) const { return (m_nMoveAct & bits) == bits; }
    /// Whether it plays, or any of them does.
    bool IsPlay(int index) const;
    /// Whether a member's clock was paused. One that has ended or was stopped stands at its end.
    static bool IsPaused(tagProcess const& clock) { return !clock.IsProcess() && clock.m_dCurTime < clock.m_dEndTime; }

    /// Whether it started, or any of them did. One of all that doesn't start loses its keys if `moveAct` has
    /// MOVEACT_CLEARKEYS.
    virtual bool Play(int index, double time, int mode, int moveAct);
    virtual void Stop(int index);
    /// What was paused goes on, also at its start. What has ended stays so.
    virtual void Resume(int index);
    virtual void Pause(int index);
    virtual void ReSet(int index, bool last);
    virtual void SetPow(int index, double power);
    /// False for all.
    virtual bool ReSetPlay(int index);
    /// Steps all. Answers what the last one does.
    virtual int Update(double dt, bool loop);
    /// Both return the step of the last one moved.
    virtual CFPoint SetMove(int index, CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild);
    virtual CFPoint SetMove(int index, CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                            CFRect const* bounds, bool rebuild);

    // Of the last `Play`.
    int m_nPlayMode = 0;
    unsigned int m_nMoveAct = 0;

protected:
    /// Calls `act(member)` for the one or for all.
    void ForEach(int index, auto act) const;
    /// Its own `Resume` halts a clock that stands at its start, as that of a member that waits, and runs one that has
    /// ended.
    static void RunOn(tagProcess& clock) {
        if (IsPaused(clock)) clock.Play(clock.m_dCurTime);
    }
};

/// A set that shares a list of images.
class CPMoveInfoDrawMgr : public CTMoveInfoDrawSet<CMoveInfoDrawMgr>, public CVImageInfo {
public:
    CPMoveInfoDrawMgr() = default;
    CPMoveInfoDrawMgr(CPMoveInfoDrawMgr&&) = delete;  // The members know where the images are.

    void FreePMoveInfoDrawMgr() { DelMoveInfoDrawMgr(); }
    /// The images stay.
    void DelMoveInfoDrawMgr() { CTMoveInfoDrawSet::DelVector(); }
    /// Returns the new index.
    int AddMoveInfoDrawMgr(int id, CMoveInfoDrawMgr** out);
    bool GetMoveInfoDrawMgr(int index, CMoveInfoDrawMgr** out) const {
        return CTMoveInfoDrawSet::GetVectorPtr(index, out);
    }
    bool BeginMoveInfoDrawMgr(CMoveInfoDrawMgr** out) { return CTMoveInfoDrawSet::VectorBegin(out); }
    bool NexCMoveInfoDrawMgr(CMoveInfoDrawMgr** out) { return CTMoveInfoDrawSet::VectorNext(out); }
    int BeginMoveInfoDrawMgrToArray() const { return CTMoveInfoDrawSet::CurIterater(); }

    CVImageInfo* GetVImageInfo() { return this; }
    void SetVImageInfo(int index, CVImageInfo* images);
    void SetMoveAct(int bits) { m_nMoveAct = static_cast<unsigned int>(bits); }
};

/// A set whose members have images of their own. They are added by `AddVector`.
class CPMoveInfoDrawImageMgr : public CTMoveInfoDrawSet<CMoveInfoDrawImageMgr> {
public:
    void FreePMoveInfoDrawImageMgr() { DelMoveInfoDrawImageMgr(); }
    void DelMoveInfoDrawImageMgr() { DelVector(); }
    bool GetMoveInfoDrawImageMgr(int index, CMoveInfoDrawImageMgr** out) const { return GetVectorPtr(index, out); }
    bool BeginMoveInfoDrawImageMgr(CMoveInfoDrawImageMgr** out) { return VectorBegin(out); }
    bool NexCMoveInfoDrawImageMgr(CMoveInfoDrawImageMgr** out) { return VectorNext(out); }
    int BeginMoveInfoDrawImageMgrToArray() const { return CurIterater(); }
};
