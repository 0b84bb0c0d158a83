/*
 * Drives a single move on top of the tagProcess clock: each step shows the move at its new rate,
 * starts it again while the play mode allows, or shows its end.
 */
#include "Library/Base/Time/MovePlayer.h"

bool CMovePlayer::Play(double time, int mode, int value) {
    tagProcess::Play(time);
    m_nPlayMode = mode;
    m_nValue = value;
    if (IsInverse() ? FPowRate() == 1 : DRate() == 0) {
        ShowStart();
    } else {
        ShowMove(IsInverse());
    }
    return IsProcess();
}

void CMovePlayer::Stop() {
    tagProcess::Stop();
    ShowEnd();
}

int CMovePlayer::StepMove(double dt, bool loop, bool inverse) {
    if (!IsProcess()) return 0;
    if (!IsUpdateToEnd(dt, loop)) {
        ShowMove(inverse);
        return PROCESS_ING;
    }
    if (TakePlayModeRestart(m_nPlayMode, loop)) {
        // Starts at 0, so time past the end is not carried over.
        Play(0, m_nPlayMode, m_nValue);
        return inverse ? kPlayMovedBackward : kPlayMovedForward;
    }
    Stop();
    return PROCESS_END;
}
