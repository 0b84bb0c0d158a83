/*
 * Turns samples of one or more fingers into masks of event bits, and keeps the current, previous,
 * down and up samples from which distances, speeds and pinch ratios are worked out. The timed
 * `CTouch::OnTouch` forms end in `Track`, which builds the mask, moves the samples on and stores
 * the mask in `m_nEvent`, where the next call looks for ownership. `CTouchs` adds a second finger
 * and `CTouches` a list of them; both supply `PinchPoints`, on which the `CPinch` calculations
 * rest.
 */
#include "Library/Base/Touch.h"

#include <algorithm>
#include <cmath>

#include "Library/Base/Velocity.h"
#include "Library/View/ResizeInfo.h"

namespace {

double TimeBetween(tagTouch const& a, tagTouch const& b) { return std::fabs(a.m_dTime - b.m_dTime); }

/// 0 for a phase that is no event.
int PhaseBit(int phase) {
    switch (phase) {
        case TOUCH_DOWN: return TOUCHEVENT_DOWN;
        case TOUCH_UP: return TOUCHEVENT_UP;
        case TOUCH_MOVE: return TOUCHEVENT_MOVE;
        default: return 0;
    }
}

int AreaBit(CFRect const& area, CFPoint point) { return area.PtInRect(point) ? TOUCHEVENT_IN : TOUCHEVENT_OUT; }

/// Tests `time` against `last`, and then remembers it there.
int DoubleTapBit(double& last, double time) {
    // A remembered time of 0 means that there was none, so the first tap is never double. The time
    // is replaced even after a hit: of three quick taps, both the second and the third count as
    // double.
    double const before = std::exchange(last, time);
    return before != 0 && time - before < CTouch::dDoubleTime ? TOUCHEVENT_DOUBLE : 0;
}

}  // namespace

// tagTouch

void tagTouch::SetTouch(tagTouch const* other) {
    if (other) *this = *other;
}

void tagTouch::SetTouch(int phase, CFPoint point, double time, double time2) {
    SetPoint(point);
    m_nPhase = phase;
    m_dTime = time;
    m_dTime2 = time2;
}

void tagTouch::SetTouch(int id, int phase, CFPoint point, double time, double time2) {
    m_nTouchID = id;
    SetTouch(phase, point, time, time2);
}

// If just one of the two is a touch, its own `Distance()` is the answer; the length between them
// needs both.
float tagTouch::Distance(tagTouch const* other) const {
    if (!other) return Distance();
    if (!IsTouch()) return other->Distance();
    return other->IsTouch() ? Length(*other) : Distance();
}

CFPoint tagTouch::Velocity(tagTouch const* other) const {
    if (!other) return {};
    return CTVelocity<float, CFPoint>::VelocityDDTT(*this, *other, static_cast<float>(m_dTime),
                                                    static_cast<float>(other->m_dTime));
}

float tagTouch::VelocityLength(tagTouch const* other) const {
    if (!other) return 0;
    // The difference is taken in double and narrowed afterwards, so a short interval survives
    // between large times.
    return CTVelocity<float, float>::VelocityDT(Length(*other), static_cast<float>(TimeBetween(*this, *other)));
}

CFPoint tagTouch::VelocityMovePos(tagTouch const* other) const {
    float const excess = VelocityLength(other) - gtResizeInfo.m_fFlingVelocity;
    if (!other || excess <= 0) return {};
    return CFPoint().EdgeDirect(other->Direct(this)) * (excess * static_cast<float>(TimeBetween(*this, *other)));
}

// CTouch

void CTouch::InitTouch() {
    // Also forgets the times of the last down and up, which `ClearTouch` keeps.
    m_tPrev = m_tDown = m_tUp = tagTouch();
    m_dDownTime = m_dUpTime = 0;
    m_nEvent = 0;
}

// Leaves `m_dDownTime` and `m_dUpTime` alone: `Track` clears on every down, and a double tap is
// measured from one down to the next.
void CTouch::ClearTouch(bool all) {
    if (all) m_nEvent = 0;
    tagTouch::Clear();
    m_tPrev = m_tDown = m_tUp = tagTouch();
}

// The timed forms differ in what they hand to `Track`. Without an area there are no in, out or own
// bits; without an id the finger isn't checked.
int CTouch::OnTouch(int phase, CFPoint point, double time, double time2) {
    return Track(nullptr, std::nullopt, phase, point, time, time2);
}

int CTouch::OnTouch(CFRect area, int phase, CFPoint point, double time, double time2) {
    return Track(&area, std::nullopt, phase, point, time, time2);
}

int CTouch::OnTouch(int id, int phase, CFPoint point, double time, double time2) {
    return Track(nullptr, id, phase, point, time, time2);
}

int CTouch::OnTouch(CFRect area, int id, int phase, CFPoint point, double time, double time2) {
    return Track(&area, id, phase, point, time, time2);
}

// Needs no history and changes no sample, so it can't report a double tap or ownership.
int CTouch::OnTouch(CFRect area, int phase, CFPoint point) {
    return area.IsUsable() && PhaseBit(phase) ? PhaseBit(phase) | AreaBit(area, point) : 0;
}

int CTouch::Track(CFRect const* area, std::optional<int> id, int phase, CFPoint point, double time, double time2) {
    bool const continues = phase == TOUCH_MOVE || phase == TOUCH_UP;
    // While one finger is tracked, others are ignored, and a move or up with an unknown id is
    // ignored even when none is. A refused call leaves the samples and `m_nEvent` as they were.
    if (id && !IsTouchID(*id) && (IsTouch() || continues)) return 0;

    auto const record = [&](tagTouch& sample) {
        sample.SetTouch(id.value_or(sample.m_nTouchID), phase, point, time, time2);
    };
    int event = PhaseBit(phase);
    if (area && event) event |= AreaBit(*area, point);

    if (phase == TOUCH_DOWN) {
        // Has to be tested before the new time is lost; `event` is a local, so the clearing below
        // doesn't touch it.
        event |= DoubleTapBit(m_dDownTime, time);
        // A down inside the area owns the touch until it ends. A later move outside still reports
        // own together with out, while a touch that began outside doesn't gain it by sliding in.
        if (event & TOUCHEVENT_IN) event |= TOUCHEVENT_OWN;
        ClearTouch(/*all=*/!area);
        record(m_tDown);
        if (area) m_tPrev = m_tDown;
    } else if (continues) {
        // Taken from the stored mask, so a call without an area in between drops the ownership.
        if (area) event |= m_nEvent & TOUCHEVENT_OWN;
        // Must come before the current sample is overwritten at the end.
        m_tPrev = *this;
        if (phase == TOUCH_UP) {
            event |= DoubleTapBit(m_dUpTime, time);
            record(m_tUp);
        }
    } else if (phase == TOUCH_CLEAR) {
        ClearTouch(true);
    }
    // Comes after the clearing, which would wipe the new sample. Even `TOUCH_CLEAR` leaves its
    // phase and point here, with an event of 0.
    record(*this);
    return m_nEvent = event;
}

double CTouch::CurToPrevTime() const { return TimeBetween(*this, m_tPrev); }

// CPinch

float CPinch::Spread(Sample sample) const {
    // `sample` is a pointer to the `CTouch` getter that says which of a finger's samples to
    // compare.
    auto const [first, second] = PinchPoints(sample);
    return first.Length(second);
}

// Above 1 when the fingers have moved apart: from 100 to 150 gives 1.5. A former spread of 0
// answers 0 instead of dividing by it.
float CPinch::SpreadRate(Sample now, Sample before) const {
    float const spread = Spread(before);
    return spread == 0 ? 0 : Spread(now) / spread;
}

void CPinch::CurToPrevLength(float& cur, float& prev) const {
    cur = Spread(&CTouch::CurPoint);
    prev = Spread(&CTouch::PrevPoint);
}

void CPinch::CurToDownLength(float& cur, float& down) const {
    cur = Spread(&CTouch::CurPoint);
    down = Spread(&CTouch::DownPoint);
}

void CPinch::UpToPrevLength(float& up, float& prev) const {
    up = Spread(&CTouch::UpPoint);
    prev = Spread(&CTouch::PrevPoint);
}

void CPinch::UpToDownLength(float& up, float& down) const {
    up = Spread(&CTouch::UpPoint);
    down = Spread(&CTouch::DownPoint);
}

float CPinch::CurToPrevRate() const { return SpreadRate(&CTouch::CurPoint, &CTouch::PrevPoint); }
float CPinch::CurToDownRate() const { return SpreadRate(&CTouch::CurPoint, &CTouch::DownPoint); }
float CPinch::UpToPrevRate() const { return SpreadRate(&CTouch::UpPoint, &CTouch::PrevPoint); }
float CPinch::UpToDownRate() const { return SpreadRate(&CTouch::UpPoint, &CTouch::DownPoint); }

// CTouchs. The first finger always goes first, since its down clears the second.

void CTouchs::ClearTouch(bool all) {
    CTouch::ClearTouch(all);
    // Clears the second finger's event too, whatever `all` says for the first.
    m_cSecond.ClearTouch(true);
}

int CTouchs::OnTouchs(int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(phase, first, time, time);
    m_cSecond.OnTouch(phase, second, time, time);
    return event;
}

// The area judges the first finger alone, and only its event is answered. The second is followed
// for its positions.
int CTouchs::OnTouchs(CFRect area, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(area, phase, first, time, time);
    m_cSecond.OnTouch(phase, second, time, time);
    return event;
}

int CTouchs::OnTouchs(int id, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(id, phase, first, time, time);
    m_cSecond.OnTouch(id, phase, second, time, time);
    return event;
}

int CTouchs::OnTouchs(CFRect area, int id, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(area, id, phase, first, time, time);
    m_cSecond.OnTouch(id, phase, second, time, time);
    return event;
}

std::pair<CFPoint, CFPoint> CTouchs::PinchPoints(Sample sample) const {
    return {(this->*sample)(), (m_cSecond.*sample)()};
}

// CTouches

void CTouches::ClearTouch(bool all) {
    CTouch::ClearTouch(all);
    m_cFingers.DelVector();
}

// The caller's `CTouch::OnTouch` has already run as the argument, so the fingers go after the
// event is made.
int CTouches::KeepFingersIfMove(int phase, int event) {
    if (phase != TOUCH_MOVE) m_cFingers.DelVector();
    return event;
}

int CTouches::OnTouch(int phase, CFPoint point, double time, double time2) {
    return KeepFingersIfMove(phase, CTouch::OnTouch(phase, point, time, time2));
}

int CTouches::OnTouch(CFRect area, int phase, CFPoint point, double time, double time2) {
    return KeepFingersIfMove(phase, CTouch::OnTouch(area, phase, point, time, time2));
}

int CTouches::OnTouch(int id, int phase, CFPoint point, double time, double time2) {
    return KeepFingersIfMove(phase, CTouch::OnTouch(id, phase, point, time, time2));
}

int CTouches::OnTouch(CFRect area, int id, int phase, CFPoint point, double time, double time2) {
    return KeepFingersIfMove(phase, CTouch::OnTouch(area, id, phase, point, time, time2));
}

// Null answers 0 and changes nothing; an empty list also answers 0 but still reaches
// `TrackFingers`, which may drop the fingers. The calls name `CTouch::OnTouch` because this
// class's own forms would drop them on a down or up.
template <class Key>
int CTouches::TrackAll(CFRect const* area, int phase, CTPairVector<Key, CFPoint> const* points, double time) {
    if (!points) return 0;
    int event = 0;
    if (CFPoint first; points->GetBeginVector(first)) {
        event = area ? CTouch::OnTouch(*area, phase, first, time, time) : CTouch::OnTouch(phase, first, time, time);
    }
    TrackFingers(phase, *points, time);
    return event;
}

int CTouches::OnTouches(int phase, CTPairVector<int, CFPoint>* points, double time) {
    return TrackAll(nullptr, phase, points, time);
}

int CTouches::OnTouches(CFRect area, int phase, CTPairVector<int, CFPoint>* points, double time) {
    return TrackAll(&area, phase, points, time);
}

int CTouches::OnTouches(int phase, CTPairVector<CFPoint, CFPoint>* points, double time) {
    return TrackAll(nullptr, phase, points, time);
}

int CTouches::OnTouches(CFRect area, int phase, CTPairVector<CFPoint, CFPoint>* points, double time) {
    return TrackAll(&area, phase, points, time);
}

// Fingers are added at the first move, so their down point is where that move found them. Later
// moves go by position in the list, not by id, so the order must stay the same. With three fingers
// and two points, the third finger keeps its samples.
void CTouches::TrackFingers(int phase, CTPairVector<int, CFPoint> const& points, double time) {
    if (phase != TOUCH_MOVE) return m_cFingers.DelVector();
    if (m_cFingers.IsEmpty()) {
        for (auto const& [id, point] : points) AddFinger(id, point, time);
        return;
    }
    for (int i = 0; i < points.TotalVector() && i < m_cFingers.TotalVector(); ++i) {
        m_cFingers[i].second.OnTouch(TOUCH_MOVE, points[i].second, time, time);
    }
}

// Each pair holds a finger's former and new point. A finger is recognised by its current point:
// one at (10, 10) follows the pair (10, 10), (12, 10). An up removes the fingers at the former
// point and leaves the others.
void CTouches::TrackFingers(int phase, CTPairVector<CFPoint, CFPoint> const& points, double time) {
    if (!PhaseBit(phase)) return m_cFingers.DelVector();
    for (auto const& way : points) {
        auto const wasThere = [&](auto const& finger) { return finger.second.CurPoint() == way.first; };
        if (phase == TOUCH_DOWN) {
            AddFinger(0, way.second, time);
        } else if (phase == TOUCH_UP) {
            std::erase_if(*m_cFingers.GetVectorPtr(), wasThere);
        } else if (auto const finger = std::ranges::find_if(m_cFingers, wasThere); finger != m_cFingers.end()) {
            finger->second.OnTouch(TOUCH_MOVE, way.second, time, time);
        }
    }
}

// Starts the finger with a down, so that later moves have a point to compare with. The id is only
// the key in the list.
void CTouches::AddFinger(int id, CFPoint point, double time) {
    CTouch finger;
    finger.OnTouch(TOUCH_DOWN, point, time, time);
    m_cFingers.AddVector(id, finger);
}

// Fewer than two fingers give two equal points, hence a spread and ratios of 0. Those after the
// second don't count.
std::pair<CFPoint, CFPoint> CTouches::PinchPoints(Sample sample) const {
    if (m_cFingers.TotalVector() < 2) return {};
    return {(m_cFingers[0].second.*sample)(), (m_cFingers[1].second.*sample)()};
}

CFPoint CTouches::Midpoint(Sample sample) const {
    auto const [first, second] = PinchPoints(sample);
    return first.CenterPoint(second);
}
