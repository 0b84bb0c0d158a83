#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// A quad that is played through a track of records. At the start it shows the record that it goes to.
template <class Track>
class CTDrawPlayer : public tagDrawImageVecTexInfo, public Track, public CKeyPlayer {
public:
    using Record = typename Track::value_type::second_type;

    using tagDrawImageVecTexInfo::SetMove;
    /// Moves quad and records by the same step, each within `bounds`.
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) override;
    tagDrawImageVecTexInfo* GettDrawImageVecTexInfoPtr() { return this; }

protected:
    void FreePlayer();
    int TotalKeys() const override { return this->TotalVector(); }
    double KeyTime(int index) const override { return (*this)[index].first; }
    bool ShowKey(int index) override;
    bool ShowWay(int from, int to, double rate) override;

    virtual void ShowRecord(Record const* record) = 0;
    virtual void ShowBlend(Record const* from, Record const* to, double rate, bool reverse) = 0;
};

/// Changes place and look, but not the picture.
class CDrawInfoMgr : public CTDrawPlayer<CPVDrawInfo> {
public:
    void FreeDrawInfoMgr() { FreePlayer(); }
    /// Makes a record the current one, and shows it. The index is kept even when there is none.
    bool SetDrawInfoMgr(int index) { return ShowKey(index); }
    /// Shows the blend of two records, or the only one of them that there is. The index stays.
    bool SetDrawInfoMgr(int from, int to, double rate) { return ShowWay(from, to, rate); }

protected:
    void ShowRecord(tagDrawInfo const* record) override { SetDrawInfo(record); }
    void ShowBlend(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) override {
        SetLerp(from, to, rate, reverse);
    }
};

/// Changes the picture too: to that of the record toward which it goes or, with PLAYMODE_SIZE, by blending the piece of
/// the texture.
class CDrawImageInfoMgr : public CTDrawPlayer<CPVDrawImageInfo> {
public:
    void FreeDrawImageInfoMgr() { FreePlayer(); }
    bool SetDrawImageInfoMgr(int index) { return ShowKey(index); }
    bool SetDrawImageInfoMgr(int from, int to, double rate) { return ShowWay(from, to, rate); }

protected:
    void ShowRecord(tagDrawImageInfo const* record) override { SetDrawImageVecTexInfo(record); }
    void ShowBlend(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse) override;
};
