// Play control: what the hub passes on to the current game and its children.

#include <type_traits>

#include "App/Hub/Selection.h"
#include "Library/Base/Java/Jni.h"

namespace {

/// Calls the children that have the flags, and then the play itself, whose result it answers.
template <class Call>
auto ChildrenThenPlay(tagIPlay* play, int flags, Call call) {
    // Without a play the answer is a value-initialized result: false for `PlayAuto`, 0 for
    // `PlayDelay` and `Stop`, nothing for the void calls.
    if (!play) return std::invoke_result_t<Call, tagIPlay&>();
    // What `call` answers for a child is not used here. The result comes from the play alone.
    play->ForEachIPlay(flags, call);
    return call(*play);
}

}  // namespace

bool CSelection::PlayAuto(double interval, double delay, int event) {
    return ChildrenThenPlay(m_pPlay, IPLAY_AUTO, [=](tagIPlay& play) { return play.PlayAuto(interval, delay, event); });
}

void CSelection::StopAuto() {
    ChildrenThenPlay(m_pPlay, IPLAY_AUTO, [](tagIPlay& play) { play.StopAuto(); });
}

void CSelection::Clear() {
    ChildrenThenPlay(m_pPlay, IPLAY_CLEAR, [](tagIPlay& play) { play.Clear(); });
}

int CSelection::PlayDelay(int event) {
    return ChildrenThenPlay(m_pPlay, IPLAY_PLAY, [=](tagIPlay& play) { return play.PlayDelay(event); });
}

int CSelection::Stop(int event) {
    return ChildrenThenPlay(m_pPlay, IPLAY_PLAY, [=](tagIPlay& play) { return play.Stop(event); });
}

void CSelection::Pause() {
    // While this flag is set, the hub's `OnUpdate` and its touch handlers that lead to the play
    // answer 0, so the play gets neither steps nor touches.
    m_bPause = true;
    PauseAd();
    ChildrenThenPlay(m_pPlay, kEveryChild, [](tagIPlay& play) { play.Pause(); });
}

void CSelection::Resume() {
    m_bPause = false;
    ResumeAd();
    ChildrenThenPlay(m_pPlay, kEveryChild, [](tagIPlay& play) { play.Resume(); });
}

// The play is paused before its progress is written. The answer is that of `Exit`, so it says
// nothing about whether the saving worked.
bool CSelection::Pause(std::string const& folder) {
    Pause();
    return Exit(folder);
}

// The folder isn't used: resuming loads nothing back.
void CSelection::Resume(std::string const&) {
    Resume();
    CJni::pcJni()->ClearJni();
}

bool CSelection::Exit(std::string const& folder) {
    // The result of the save is dropped. A caller that needs it has to call `SavePlay` itself.
    SavePlay(folder);
    return CJni::pcJni()->IsJni();
}

void CSelection::AddPlayPoints(int points) {
    // Points go to the play only. Its children are not called, unlike with the calls above.
    if (m_pPlay) m_pPlay->AddPlayPoints(points);
}

void CSelection::DecPlayPoints(int points) {
    if (m_pPlay) m_pPlay->DecPlayPoints(points);
}

void CSelection::SetIsFirstPlay() {
    if (m_pPlay) m_pPlay->SetIsFirstPlay();
}

void CSelection::SetIsDayPlay() {
    if (m_pPlay) m_pPlay->SetIsDayPlay();
}

void CSelection::SetIsWriteReview(bool written) {
    if (m_pPlay) m_pPlay->SetIsWriteReview(written);
}
