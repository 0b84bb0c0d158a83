#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/View/SpriteInfo.h"

/// Plays a track of sprite looks. It is its own live state, which is absolute: what the sprite must show now. A derived
/// class overrides both forms of `SetSpriteInfoMgr` and `SetMove` to show it.
///
/// The key on which `Play` starts is taken without `SetSpriteInfoMgr`, except in rate mode.
class CSpriteInfoMgr : public tagSpriteInfo, public CPVSpriteInfo, public CKeyPlayer {
public:
    ~CSpriteInfoMgr() override;

    void InitSpriteInfoMgr();
    void FreeSpriteInfoMgr();

    using CPVSpriteInfo::GetSpriteInfoPtr;
    /// The live state.
    tagSpriteInfo* GetSpriteInfoPtr() { return this; }
    /// All these PLAYMODE_ bits were given to `Play`.
    bool IsUpdateType(unsigned int bits) const { return (static_cast<unsigned int>(m_nPlayMode) & bits) == bits; }
    /// The seconds that a PLAYMODE_RATE play takes. Plays in other modes overwrite it.
    void SetRunTime(double time) { m_tProcess.SetProcess(time); }

    /// Moves the whole track along with the live state.
    CFPoint SetMove(CFPoint p, bool absolute) override;
    /// Selects and shows a key. The index is kept even when there is no such key.
    virtual bool SetSpriteInfoMgr(int index);
    /// Shows the blend of two keys, or the one that exists.
    virtual bool SetSpriteInfoMgr(int from, int to, double rate);

protected:
    int TotalKeys() const override { return TotalSpriteInfo(); }
    double KeyTime(int index) const override { return (*this)[index].first; }
    bool ShowKey(int index) override { return SetSpriteInfoMgr(index); }
    bool ShowWay(int from, int to, double rate) override { return SetSpriteInfoMgr(from, to, rate); }
    void ShowStart() override { SetSpriteInfo(SpriteInfoAt(m_nIndex)); }
    void ShowHeld() override {}
    int StepMode() const override { return RateBeforeFrame(); }
};
