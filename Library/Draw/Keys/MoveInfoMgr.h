#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Draw/Keys/MoveInfo.h"

/// Plays a list of keys on one more key, the current one, which the object itself is. Owners apply that key to what
/// they draw.
///
/// A start delay is for one play: set it anew for the next.
class CMoveInfoMgr : public tagMoveInfo, public CVMoveInfo, public CKeyPlayer {
public:
    /// Index, delay and endure clock stay.
    void InitMoveInfoMgr();
    /// Removes the keys and clears the current one; clocks, index and modes stay.
    void FreeMoveInfoMgr();

    /// Makes a key the current one. The index is kept even when there is none.
    virtual bool SetMoveInfoMgr(int index);
    /// The current key becomes the blend of two, or a copy when there is only one. The index stays.
    virtual bool SetMoveInfoMgr(int from, int to, double rate);
    /// Moves the current key to `pos` or by it, and all others along. Returns the step taken.
    CFPoint SetMove(CFPoint pos, bool absolute) override;

    bool Play(double time, int mode, int moveAct) override;
    bool Stop() override;
    using tagMoveInfo::Update;
    int Update(double dt, bool loop) override;

    /// Seconds from `Play` until the play advances.
    void SetProcessDelay(double time) { m_tDelay.SetProcess(time); }
    bool IsPlayDelay() const { return m_tDelay.IsProcess(); }
    /// The length of a clock that runs beside the play, round and round. Whoever wants it plays it.
    void SetProcessEndure(double time) { m_tEndure.SetProcess(time); }
    bool IsUpdateEndure() const { return m_tEndure.IsProcess(); }
    double GetEndureRate() const { return m_tEndure.DPowRate(); }

    void InsertMoveAct(int bits) { m_nMoveAct |= static_cast<unsigned int>(bits); }
    int GetMoveAct() const { return static_cast<int>(m_nMoveAct); }
    /// LRTB flags of the motion.
    int GetDirect() const { return m_nDirect; }
    tagMoveInfo* GettMoveInfoPtr() { return this; }
    tagMoveInfo const* GettMoveInfoPtr() const { return this; }

    tagProcess m_tDelay;
    tagProcess m_tEndure;
    int m_nDirect = 0;

protected:
    int TotalKeys() const override { return TotalMoveInfo(); }
    double KeyTime(int index) const override { return (*this)[index].m_dTime; }
    bool ShowKey(int index) override { return SetMoveInfoMgr(index); }
    bool ShowWay(int from, int to, double rate) override { return SetMoveInfoMgr(from, to, rate); }
    void ShowStart() override;
    int KeyBits() const override { return IsReserved() ? PLAYUPDATE_RESERVED : 0; }

private:
    bool TakeKey(tagMoveInfo const& key);
};
