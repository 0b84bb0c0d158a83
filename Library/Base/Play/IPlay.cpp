/*
 * Keeps what games share from play to play: points, the dates behind bonuses and the review
 * prompt, timers and child plays. The dates are marks that the setters stamp with local time and
 * the questions compare with now. A start runs from the parent to its children, a stop from the
 * children to the parent. Timers advance only through `OnUpdatePlayTimer`, which reports the ended
 * ones to `ObjectMessage`.
 */
#include "Library/Base/Play/IPlay.h"

#include <algorithm>
#include <limits>

#include "Library/Base/Saturate.h"
#include "Library/Base/Time/ToTimer.h"
#include "Library/View/Records/ObjectView.h"

namespace {

bool IsADayAgo(tagYMDHMS const& date) {
    constexpr int kDayHours = 24;
    tagYMDHMS now;
    ToTimer::LocalTime(&now);
    return date.OverDay(&now, kDayHours);
}

unsigned WholeMilliseconds(double seconds) {
    constexpr double kLongest = std::numeric_limits<unsigned>::max();
    // Zero, negative and NaN lengths give 0, and the cap keeps the cast in range: 1.5 s becomes
    // 1500.
    return seconds > 0 ? static_cast<unsigned>(std::min(seconds * 1000, kLongest)) : 0;
}

}  // namespace

tagIPlay::~tagIPlay() = default;

void tagIPlay::SetTimer(unsigned id, double duration) {
    SendDBaseMessage(PLAYMESSAGE_TIMER, 0, tagHyperUInt(id, WholeMilliseconds(duration)));
}

void tagIPlay::AddPlayPoints(int points) { m_nPoint = SaturatedSum(m_nPoint, points); }

void tagIPlay::DecPlayPoints(int points) { m_nPoint = std::max(0, SaturatedDifference(m_nPoint, points)); }

bool tagIPlay::PlayPoint(int event) {
    PlayDelay(event);
    ForEachIPlay(IPLAY_PLAY, [event](tagIPlay& child) { child.PlayDelay(event); });
    return true;
}

int tagIPlay::StopPoint(int event) {
    ForEachIPlay(IPLAY_PLAY, [event](tagIPlay& child) { child.Stop(event); });
    return Stop(event);
}

bool tagIPlay::IsDayPlay() const { return IsADayAgo(m_tDayPlay); }

bool tagIPlay::IsWriteReview() const { return m_tWriteReview.IsYMD() && IsADayAgo(m_tWriteReview); }

void tagIPlay::SetIsFirstPlay() {
    ToTimer::LocalTime(&m_tFirstPlay);
    m_tDayPlay = m_tFirstPlay;
}

void tagIPlay::SetIsDayPlay() { ToTimer::LocalTime(&m_tDayPlay); }

void tagIPlay::SetIsWriteReview(bool written) {
    if (written) {
        m_tWriteReview.Clear();
    } else {
        ToTimer::LocalTime(&m_tWriteReview);
    }
}

void tagIPlay::ClearRecord() {
    m_dProcessTime = 0;
    m_nProcessCnt = 0;
    m_nPoint = 0;
    ToTimer::LocalTime(&m_tLastSave);
    m_tFirstPlay.Clear();
    m_tDayPlay.Clear();
    m_tWriteReview = m_tLastSave;
    // A day back makes the prompt due at once, whereas a cleared date would mean never.
    m_tWriteReview.AddDay(-1);
}

int tagIPlay::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (groups && clear) groups->DelObjectViewMgrs();
    return 0;
}

bool tagIPlay::SetProcessTime(double time) {
    m_dProcessTime = time;
    return true;
}

int tagIPlay::SetPlayTimer(unsigned id, int event, double duration) {
    return m_cPlayTimer.PlayProcessMgr(id, event, duration);
}

void tagIPlay::OnUpdatePlayTimer(double dt) {
    // A list for this call alone: a handler may step the timers of this play or of another.
    CPVProcessMgr::EndedEvents ended;
    m_cPlayTimer.Update(dt, &ended);
    // The handlers run after the stepping, so a timer that one of them sets doesn't lose this
    // `dt`. One that a handler removes still reports if it ended in the same step.
    for (auto const& [id, event] : ended) ObjectMessage(id, event, {});
}

int tagIPlay::AddIPlay(tagIPlay* child, unsigned flags) {
    if (!child) return -1;
    child->SetBase(this);
    child->SetObjectInfo(static_cast<int>(flags));
    // `DelIPlay` looks the child up by this same id, so it must not change while the child is
    // listed.
    return m_cIPlay.FindBeginAddVector(child->GetBaseID(), child);
}

int tagIPlay::DelIPlay(tagIPlay const* child) { return child ? m_cIPlay.FindBeginDelVector(child->GetBaseID()) : -1; }
