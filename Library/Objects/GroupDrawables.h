#pragma once

#include <algorithm>

#include "Library/Draw/Players/MoveInfoDrawVectorMgr.h"
#include "Library/Draw/Players/PMoveInfoDrawMgr.h"
#include "Library/Objects/ObjectSequence.h"

// Many pictures that play as one object. They play on while they are disabled, and touches don't reach them. They do
// nothing for moves of their own (`OnMoveProcess`, `OnMoveInfoProcess`).

/// Pictures that play one track of keys together. At its end it reports OBJECT_MESSAGE_MOVEEND with its act bits. With
/// OBJECT_ACT_ONCE it loses its keys, but stays as it is.
class CObject_MoveDrawVector : public CTObject_Sequence<CTObject_Quads<CMoveInfoDrawVectorMgr>> {
public:
    /// Removes pictures and keys.
    void FreeObject_MoveDrawVector() { FreeMoveInfoDrawVectorMgr(); }

    bool IsObjectMoveArea() const override { return !IsEmptyDrawImageVecTexInfo(); }
    void OnDestory() override { FreeObject_MoveDrawVector(); }
    int OnProcess(double dt) override;
    CFPoint OnMoveProcess(CFPoint /*point*/, bool /*to*/, CFRect const* /*limit*/) override { return {}; }
    /// For derived classes: hears of each key that the pictures have taken, as a step, with their centre.
    CFPoint OnMoveInfoProcess(tagMoveInfo const* /*key*/, tagMoveInfo* /*applied*/, CFPoint const* /*centre*/,
                              CFRect const* /*limit*/) override {
        return {};
    }

protected:
    void Finish() override { DelMoveInfo(); }
    void OnShowKey() override;
};

/// Gives a set of quads that play, `Set`, the names of a single one. The first one that has an area leads their moves,
/// and all take their keys along.
template <class Set>
class CTObject_QuadSet : public Set {
public:
    bool SetClipArea(CFRect clip, bool apply) {
        for (auto const& [id, member] : Members(*this)) member->SetClipArea(clip, apply);
        return true;
    }
    void NoDraw(bool hide) {
        for (auto const& [id, member] : Members(*this)) member->NoDraw(hide);
    }
    void SetSize() {
        for (auto const& [id, member] : Members(*this)) member->SetSize();
    }

    using Set::SetMove;
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
        bool isLed = false;
        for (auto const& [id, member] : Members(*this)) {
            CFPoint const step = member->CMoveInfoDrawMgr::SetMove(pos, absolute, bounds, rebuild);
            if (isLed || !member->IsArea()) continue;
            isLed = true;
            pos = step;
            absolute = false;
            bounds = nullptr;
        }
        return isLed ? pos : CFPoint();
    }
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) {
        tagMoveInfo resolved;
        for (auto const& [id, member] : Members(*this)) {
            if (key == &resolved) {
                member->SetMove(center, key, nullptr, nullptr, rebuild);
            } else if (member->IsArea()) {
                member->SetMove(center, key, &resolved, bounds, rebuild);
                key = &resolved;
            }
        }
        if (out) out->SetMoveInfo(&resolved);
        return {};
    }

protected:
    template <class Member>
    static CTPairPVector<int, Member> const& Members(CTPairPVector<int, Member> const& set) {
        return set;
    }
};

/// What objects have in common that are sets of pictures, each with its own keys. With OBJECT_ACT_FRONT the set asks
/// its container to draw it in front from `Play` or `Resume` until `Stop` or `Pause`; an end by itself leaves it there.
template <class Set>
class CTObject_DrawSet : public CTObject_Animated<CTObject_QuadSet<Set>> {
public:
    // Of the whole set. `Set` has the same for single members.

    using Set::Pause;
    using Set::Play;
    using Set::ReSet;
    using Set::ReSetPlay;
    using Set::Resume;
    using Set::Stop;

    /// False when none has started.
    virtual bool Play(double time, int mode, int act) {
        bool const plays = Set::Play(-1, time, mode, act);
        if (plays) AskForFront(OBJECT_FRONT_ON);
        return plays;
    }
    virtual void Stop() {
        Set::Stop(-1);
        AskForFront(OBJECT_FRONT_OFF);
    }
    virtual void Resume() {
        Set::Resume(-1);
        AskForFront(OBJECT_FRONT_ON);
    }
    virtual void Pause() {
        Set::Pause(-1);
        AskForFront(OBJECT_FRONT_OFF);
    }
    virtual void ReSet(bool last) { Set::ReSet(-1, last); }
    virtual void ReSetPlay() { Set::ReSetPlay(-1); }

    bool IsMove(int /*index*/) const override {
        return std::ranges::any_of(this->Members(*this), [](auto const& entry) { return entry.second->IsPlay(); });
    }
    int OnDraw(int /*flags*/) override {
        if (!this->IsShow()) return 0;
        for (auto const& [id, member] : this->Members(*this)) {
            if (!member->IsPlayDelay()) CObject_Base::DrawImage(member->GettDrawImageVecTexInfoPtr());
        }
        return 0;
    }
    CFPoint OnMoveProcess(CFPoint /*point*/, bool /*to*/, CFRect const* /*limit*/) override { return {}; }
    CFPoint OnMoveInfoProcess(tagMoveInfo const* /*key*/, tagMoveInfo* /*applied*/, CFPoint const* /*centre*/,
                              CFRect const* /*limit*/) override {
        return {};
    }

private:
    void AskForFront(int value) {
        if (Set::IsMoveAct(OBJECT_ACT_FRONT)) this->SendManageMessage(OBJECT_MESSAGE_FRONT, value);
    }
};

/// Pictures that play their own keys, with images of their own. Each end is reported by OBJECT_MESSAGE_MOVEEND with the
/// picture's index. With OBJECT_ACT_ONCE that one loses its keys, and OBJECT_MESSAGE_FINISH comes first.
class CObject_MoveDrawList : public CTObject_DrawSet<CPMoveInfoDrawImageMgr> {
public:
    void FreeObject_MoveDrawList() { FreePMoveInfoDrawImageMgr(); }

    /// With `play` all start, but the container isn't asked for anything.
    void Show(bool on, bool play, int act) override;
    void OnDestory() override { FreeObject_MoveDrawList(); }
    int OnProcess(double dt) override;
};
