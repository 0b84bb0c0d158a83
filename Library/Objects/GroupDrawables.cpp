/*
 * Plays groups of pictures, either on one common track of keys or on a track each. Each frame
 * advances the tracks, reports those that ended and clips again if something moved.
 */
#include "Library/Objects/GroupDrawables.h"

// One track

int CObject_MoveDrawVector::OnProcess(double dt) {
    Step(dt, GetMoveAct());
    return 0;
}

void CObject_MoveDrawVector::OnShowKey() {
    CTObject_Sequence::OnShowKey();
    CFPoint const centre = GetCenter();
    OnMoveInfoProcess(GettMoveInfoMFRTPtr(), nullptr, &centre, nullptr);
}

// A track each

void CObject_MoveDrawList::Show(bool on, bool play, int act) {
    CObject_Base::Show(on, play, act);
    // Index -1 means the whole set. Showing without `play` leaves the tracks as they are.
    if (on && play) CPMoveInfoDrawImageMgr::Play(-1, 0, 0, act);
    if (!on) CPMoveInfoDrawImageMgr::ReSet(-1, false);
    ClipAgain();
}

int CObject_MoveDrawList::OnProcess(double dt) {
    CObject_Pass const pass;
    bool moves = false;
    CMoveInfoDrawImageMgr* member = nullptr;
    for (int i = 0; GetMoveInfoDrawImageMgr(i, &member); ++i) {  // A handler may remove any.
        int const result = member->Update(dt, member->IsMoveAct(OBJECT_ACT_REPLAY));
        moves = moves || result != 0;
        if (!(result & PLAYUPDATE_END)) continue;
        if (member->IsMoveAct(OBJECT_ACT_ONCE)) {
            // The keys go before the messages: a handler may remove the member, so it isn't
            // touched after them.
            member->DelMoveInfo();
            SendBaseMessage(OBJECT_MESSAGE_FINISH, i);
        }
        SendBaseMessage(OBJECT_MESSAGE_MOVEEND, i);
    }
    if (moves) ClipAgain();
    return 0;
}
