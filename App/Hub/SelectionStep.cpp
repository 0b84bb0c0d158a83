// What the hub does in a frame: steps, timers, touches and object views.

#include "App/Hub/ConnectTIView.h"
#include "App/Hub/Selection.h"
#include "Library/Base/Play/ITool.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// Calls the play, whose result it answers, and then the children that have the flags.
int PlayThenChildren(tagIPlay* play, int flags, auto call) {
    // Without a play there is nothing to call, and the answer is 0.
    if (!play) return 0;
    // The result is kept before the children run, so nothing they answer can replace it.
    int const result = call(*play);
    play->ForEachIPlay(flags, call);
    return result;
}

double SecondsSinceLastReading() {
    double seconds = 0;
    CProcessSkip::GetProcessTime(seconds);
    return seconds;
}

}  // namespace

/// Feeds the frame clock. True when it has issued steps.
bool CSelection::TakeDueStep(double time) {
    // The clock has to be fed first, as the questions below are about the time that includes this
    // frame.
    gcProcessSkip.Update(time);
    // The play chooses which of the clock's two tests applies. Without a play it is the plain one.
    bool const skip =
        m_pPlay && m_pPlay->IsOverSkip() ? gcProcessSkip.IsProcessOverSkip() : gcProcessSkip.IsProcessSkip();
    return !skip;
}

// This feeds the same clock as `OnUpdate`. Calling both in one frame would feed it twice.
double CSelection::UpdateProcessSkip(double frameTime) { return TakeDueStep(frameTime) ? ProcessSkip() : 0; }

double CSelection::ProcessSkip() const { return gcProcessSkip.GetSkipTimer(); }

int CSelection::OnUpdate(tagHyperInt* extra) { return OnUpdate(SecondsSinceLastReading(), extra); }

int CSelection::OnUpdate(double step, tagHyperInt* extra) {
    // An active tool takes the whole frame, even during a pause. The play, the timers and the ads
    // get nothing then.
    if (m_pTool) {
        m_pTool->OnProcess(step);
        return 0;
    }
    if (m_bPause) return 0;
    // With no play to step, the timers run on the raw frame time, and the frame clock isn't fed.
    if (!m_pPlay) {
        OnUpdateTimer(step);
        return 0;
    }
    // On a frame without a due step the timers, the ads and the object views wait too.
    if (!TakeDueStep(step)) return 0;

    double const length = gcProcessSkip.GetSkipTimer();
    int result = 0;
    // One frame may hold several steps of equal length, and the result is that of the last one.
    // With a length of 0.02 and a speed of 1.5, each step passes 0.02 and 0.03. The speed is read
    // again for each step, so a change made during one counts from the next.
    for (int left = gcProcessSkip.GetSkipCnt(); left > 0; --left) {
        double const scaled = length * m_dSpeed;
        result = PlayThenChildren(m_pPlay, IPLAY_UPDATE,
                                  [=](tagIPlay& play) { return play.OnUpdate(length, scaled, extra); });
    }
    OnUpdateTimer(length);
    // The views are gathered once, after the last step, so they show where the objects ended up.
    MakeObjectViewMgrs(false);
    return result;
}

/// Unlike a frame's step it reaches all children, and its scaled length is the speed factor itself.
int CSelection::StepByHand(tagHyperInt* extra) {
    if (m_bSwitchProcess) return 0;
    return PlayThenChildren(m_pPlay, kEveryChild,
                            [&](tagIPlay& play) { return play.OnUpdate(m_dStepProcess, m_dSpeed, extra); });
}

int CSelection::SetTimer(unsigned id, int value, double duration) {
    return m_cTimers.PlayProcessMgr(id, value, duration);
}

int CSelection::RemoveTimer() {
    // The count is taken before the deletion, since the answer is how many timers there were.
    int const count = m_cTimers.TotalVector();
    m_cTimers.DelProcessMgr();
    return count;
}

void CSelection::OnUpdateTimer() { OnUpdateTimer(SecondsSinceLastReading()); }

void CSelection::OnUpdateTimer(double step) {
    // Delivery comes after the walk, since a receiver may set and remove timers.
    CPVProcessMgr::EndedEvents ended;
    m_cTimers.Update(step, &ended);
    for (auto const& [id, value] : ended) {
        // In the test show the play gets the event directly, with its own id as both sender and
        // receiver. Otherwise it goes out as a message of the hub. The play is looked at anew for
        // each event.
        if (IsTestShow() && m_pPlay) {
            m_pPlay->BaseMessage(m_pPlay->GetBaseID(), m_pPlay->GetBaseID(), id, value, {});
        } else {
            SendDBaseMessage(id, value);
        }
    }
    // The ads are kept up from here, so they too stand still whenever `OnUpdate` returns early.
    UpdateAd();
}

CFPoint CSelection::TouchTransPos(CFPoint screen) {
    // Both points are stored as well as answered: the raw one of the screen and the one in design
    // units.
    m_cTouchPos = screen;
    m_cTouchTransPos = gtResizeInfo.OriginPos(screen);
    return m_cTouchTransPos;
}

double CSelection::TouchTime() const { return CProcessSkip::GetProcess(); }

int CSelection::OnTouch(int phase, CFPoint screen, tagHyperInt* extra) {
    // The tool gets the raw screen point and is asked before the pause is looked at. For the play,
    // the current time serves as both times.
    return m_pTool ? m_pTool->OnTouch(phase, screen) : OnTouch(phase, screen, TouchTime(), TouchTime(), extra);
}

int CSelection::OnTouch(int id, int phase, CFPoint screen, tagHyperInt* extra) {
    // The tool isn't told which finger it was, as `id` is dropped on the way.
    return m_pTool ? m_pTool->OnTouch(phase, screen) : OnTouch(id, phase, screen, TouchTime(), TouchTime(), extra);
}

int CSelection::OnTouch(int phase, CFPoint screen, double time, double time2, tagHyperInt* extra) {
    // A touch during a pause also leaves the stored touch positions as they were.
    if (m_bPause) return 0;
    CFPoint const point = TouchTransPos(screen);
    return PlayThenChildren(m_pPlay, IPLAY_TOUCH,
                            [&](tagIPlay& play) { return play.OnTouch(phase, point, time, time2, extra); });
}

int CSelection::OnTouch(int id, int phase, CFPoint screen, double time, double time2, tagHyperInt* extra) {
    if (m_bPause) return 0;
    // Converted once, so the play and its children see the same point.
    CFPoint const point = TouchTransPos(screen);
    return PlayThenChildren(m_pPlay, IPLAY_TOUCH,
                            [&](tagIPlay& play) { return play.OnTouch(id, phase, point, time, time2, extra); });
}

int CSelection::MakeObjectViewMgrs(bool clear) {
    if (!m_pPlay) return 0;
    int const result = m_pPlay->MakeObjectViewMgrs(&m_cObjectViewMgrs, clear);
    // The groups go on to the view side only in the test show or when no `pOnDraw` is set.
    if (IsTestShow() || !pOnDraw) gcConnectTIView.MakeObjectViewMgrs(nullptr, &m_cObjectViewMgrs);
    return result;
}

int CSelection::GetObjectViewMgr(int index, CObjectViewMgr** group) {
    return m_cObjectViewMgrs.GetObjectViewMgrsPtr(index, group);
}
