#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Objects/ObjectRecord.h"

/// A drawable that plays a sequence: one of the players that are a quad with a timed track. It plays when it is shown,
/// and goes back to its start when it is hidden.
template <class Animator>
class CTObject_Sequence : public CTObject_Record<Animator> {
public:
    bool IsMove(int /*index*/) const override { return Animator::IsPlay(); }

    /// With `play` it starts. `act`: OBJECT_ACT_ONCE and _REPLAY.
    void Show(bool on, bool play, int act) override {
        CObject_Pass const pass;
        CObject_Base::Show(on, play, act);
        if (on && play) {
            Animator::Play(0, 0, act);
            if (!Animator::IsPlay()) FinishOnce();
        }
        if (!on) Animator::ReSet(false);
    }

    int OnProcess(double dt) override {
        if (!this->IsEnable()) return 0;
        CObject_Pass const pass;
        if (Animator::Update(dt, Animator::IsMoveAct(OBJECT_ACT_REPLAY)) & PLAYUPDATE_END) {
            FinishOnce();
            this->SendBaseMessage(OBJECT_MESSAGE_MOVEEND, PLAYUPDATE_END);
        }
        return 0;
    }

private:
    void FinishOnce() {
        if (!Animator::IsMoveAct(OBJECT_ACT_ONCE)) return;
        this->SendBaseMessage(OBJECT_MESSAGE_FINISH, 2);
        this->EnableShow(false, false, false, 0);
    }
};
