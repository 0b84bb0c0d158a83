/*
 * Plays a track of keys that a derived class owns, using one clock. `Play` picks the starting key
 * and sets the clock; `Update` then advances it by the rule of the mode and has the derived class
 * show a key or a blend. When the clock or the keys run out, the play restarts or stops, and the
 * answer bits tell the caller which.
 */
#include "Library/Base/Time/KeyPlayer.h"

#include <algorithm>

#include "Library/Base/Saturate.h"

namespace {

constexpr int MovedTo(bool forward) { return PLAYUPDATE_ING | (forward ? PLAYUPDATE_NEXT : PLAYUPDATE_PREV); }

}  // namespace

bool CKeyPlayer::Play(double time, int mode, int moveAct) {
    m_nPlayMode = mode;
    m_nMoveAct = static_cast<unsigned int>(moveAct);
    time = std::max(0.0, time);  // Else it would pick a first key without length.
    m_tProcess.Pause();          // An earlier play must not pass for this one when there is nothing to start.
    if (IsMode(PLAYMODE_DELAY)) {
        if (HasKey(m_nIndex) && time < KeyTime(m_nIndex)) StartKey(m_nIndex, time);
    } else if (!IsMode(PLAYMODE_RATE)) {
        StartAtTime(time);
    } else if (TotalKeys() > 0) {
        // The clock keeps the length it already has; no key's time is read in this mode.
        m_tProcess.Play(time);
        ShowAtRate(!IsMode(PLAYMODE_INVERSE));
    }
    // Nothing was started, so the final key is shown instead.
    if (!IsPlay()) Stop();
    return IsPlay();
}

void CKeyPlayer::StartAtTime(double time) {
    int const count = TotalKeys();
    for (int passed = 0; passed < count; ++passed) {
        int const index = IsMode(PLAYMODE_INVERSE) ? count - 1 - passed : passed;
        double const length = KeyTime(index);
        // With lengths 1, 2 and 3 and a `time` of 2.5, the first key uses up 1 and the second
        // starts 1.5 seconds in. A key of length 0 never passes this test, as `time` is not
        // negative.
        if (length > time) return StartKey(index, time);
        time -= length;
    }
}

void CKeyPlayer::StartKey(int index, double time) {
    m_nIndex = index;
    m_tProcess.SetProcess(KeyTime(index));
    m_tProcess.Play(time);
    ShowStart();
}

void CKeyPlayer::ShowAtRate(bool forward) {
    // With 5 keys, a rate of 0.5 gives index 2.
    m_nIndex = SaturateToInt(m_tProcess.FPowRate(forward) * static_cast<float>(TotalKeys() - 1));
    ShowKey(m_nIndex);
}

bool CKeyPlayer::Stop() { return StopOn(IsMode(PLAYMODE_INVERSE) ? 0 : TotalKeys() - 1); }

bool CKeyPlayer::ReSet(bool last) { return StopOn(last ? TotalKeys() - 1 : 0); }

bool CKeyPlayer::StopOn(int index) {
    m_tProcess.Stop();
    // Without keys the index can become -1 here, so `ShowKey` has to cope with an index that has
    // no key.
    if (!IsMode(PLAYMODE_DELAY)) m_nIndex = index;
    return ShowKey(m_nIndex);
}

int CKeyPlayer::Update(double dt, bool loop) {
    bool const forward = !IsMode(PLAYMODE_INVERSE);
    if (IsMode(PLAYMODE_DELAY)) return UpdateDelay(dt, loop);
    if (StepMode() == PLAYMODE_RATE) return StepByRate(dt, loop, forward);
    return StepByKeys(dt, loop, StepMode() == PLAYMODE_FRAME, forward);
}

int CKeyPlayer::UpdateDelay(double dt, bool loop) {
    if (!IsPlay()) return 0;
    if (m_tProcess.IsUpdateToEnd(dt)) return RestartOrStop(loop, MovedTo(true));
    ShowHeld();
    return PLAYUPDATE_ING;
}

int CKeyPlayer::StepByRate(double dt, bool loop, bool forward) {
    if (!IsPlay()) return 0;
    if (m_tProcess.IsUpdateToEnd(dt)) return RestartOrStop(loop, MovedTo(forward));
    ShowAtRate(forward);
    return PLAYUPDATE_ING;
}

int CKeyPlayer::StepByKeys(double dt, bool loop, bool whole, bool forward) {
    if (!IsPlay()) return 0;
    if (!m_tProcess.IsUpdateToEnd(dt)) {
        // A whole key was already shown when it was entered, so only a blend needs drawing between
        // keys.
        if (!whole) ShowCurrentWay();
        return PLAYUPDATE_ING;
    }
    m_nIndex += forward ? 1 : -1;
    if (!HasKey(m_nIndex)) return RestartOrStop(loop, MovedTo(forward) | PLAYUPDATE_WRAP);

    m_tProcess.SetProcess(KeyTime(m_nIndex));
    // The overrun of the last key counts toward this one. If the clock doesn't start, as for a key
    // without time, the play restarts or ends here, without the wrap bit.
    if (!m_tProcess.Play(m_tProcess.RemainProcess())) return RestartOrStop(loop, MovedTo(forward));
    if (whole) {
        ShowKey(m_nIndex);
    } else {
        ShowCurrentWay();
    }
    return MovedTo(forward) | KeyBits();
}

int CKeyPlayer::RestartOrStop(bool loop, int restarted) {
    if (TakePlayModeRestart(m_nPlayMode, loop)) {
        // `m_nPlayMode` already has the used repeat taken off, so passing it on doesn't renew the
        // count.
        Play(0, m_nPlayMode, static_cast<int>(m_nMoveAct));
        // Read after the restart, so the bits belong to the key that is current now.
        return restarted | KeyBits();
    }
    Stop();
    return PLAYUPDATE_END | KeyBits();
}
