#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Objects/ObjectRecord.h"

/// A drawable that plays: its record is a `CKeyPlayer` that shows its keys on one quad or several. It plays when it is
/// shown, and goes back to its start when it is hidden. Disabled it halts.
///
/// It reports to its base object: OBJECT_MESSAGE_MOVEEND with PLAYUPDATE_END at each end. With OBJECT_ACT_ONCE
/// OBJECT_MESSAGE_FINISH comes first, also when there was nothing to play; then it is disabled and hidden, unless the
/// answer was to play again.
template <class Animator>
class CTObject_Sequence : public CTObject_Animated<Animator> {
public:
    bool IsMove(int /*index*/) const override { return Animator::IsPlay(); }

    /// With `play` it starts. `act`: OBJECT_ACT_ONCE and _REPLAY.
    void Show(bool on, bool play, int act) override {
        CObject_Pass const pass;
        CObject_Base::Show(on, play, act);
        if (on && play) {
            Animator::Play(0, 0, act);
            FinishOnce();
        }
        if (!on) Animator::ReSet(false);
    }

    int OnProcess(double dt) override {
        if (this->IsEnable()) Step(dt, PLAYUPDATE_END);
        return 0;
    }

protected:
    void Step(double dt, int endValue) {
        CObject_Pass const pass;
        if (!(Animator::Update(dt, Animator::IsMoveAct(OBJECT_ACT_REPLAY)) & PLAYUPDATE_END)) return;
        FinishOnce();
        this->SendBaseMessage(OBJECT_MESSAGE_MOVEEND, endValue);
    }
    /// What OBJECT_ACT_ONCE leads to.
    virtual void Finish() { this->EnableShow(/*enable=*/false, /*show=*/false, /*send=*/false, 0); }
    /// Another key or way has reached the picture.
    virtual void OnShowKey() { this->ClipAgain(); }

    bool ShowKey(int index) override { return Animator::ShowKey(index) && (OnShowKey(), true); }
    bool ShowWay(int from, int to, double rate) override {
        return Animator::ShowWay(from, to, rate) && (OnShowKey(), true);
    }
    void ShowStart() override {
        Animator::ShowStart();
        this->ClipAgain();
    }

private:
    void FinishOnce() {
        if (Animator::IsPlay() || !Animator::IsMoveAct(OBJECT_ACT_ONCE)) return;
        this->SendBaseMessage(OBJECT_MESSAGE_FINISH, 2);
        if (!Animator::IsPlay()) Finish();
    }
};
