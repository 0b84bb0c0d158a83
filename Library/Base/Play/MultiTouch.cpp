/*
 * Follows two or more fingers and measures the distance and midpoint between two of them. The
 * measuring code asks the virtual PinchPoints for one sample of both fingers, named by a pointer
 * to a CTouch getter, so it needn't know how a tracker stores them. CTouchs answers from itself
 * and its second finger, CTouches from the first two entries of its list. In both, the inherited
 * tracker handles the first point and supplies the returned event, and the other fingers are
 * updated after it.
 */
#include "Library/Base/Play/MultiTouch.h"

#include <algorithm>

// CPinch

float CPinch::Spread(Sample sample) const {
    // Fingers at (0, 0) and (3, 4) give 5. A tracker that lacks two fingers hands back two equal
    // points, which makes the distance 0.
    auto const [first, second] = PinchPoints(sample);
    return first.Length(second);
}

// Above 1 the fingers have moved apart: from 100 to 150 gives 1.5. The earlier distance is checked
// first because it is the divisor, so a result of 0 means that there was nothing to compare with.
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
    // The second finger is cleared completely, even when the caller passes false for the first.
    m_cSecond.ClearTouch(true);
}

int CTouchs::OnTouchs(int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(phase, first, time, time);
    m_cSecond.OnTouch(phase, second, time, time);
    return event;
}

int CTouchs::OnTouchs(CFRect area, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(area, phase, first, time, time);
    // The second finger is tracked whatever the first one's area test gave, and its own event is
    // dropped.
    m_cSecond.OnTouch(phase, second, time, time);
    return event;
}

int CTouchs::OnTouchs(int id, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(id, phase, first, time, time);
    // Both fingers are reported under the same id.
    m_cSecond.OnTouch(id, phase, second, time, time);
    return event;
}

int CTouchs::OnTouchs(CFRect area, int id, int phase, CFPoint first, CFPoint second, double time) {
    int const event = OnTouch(area, id, phase, first, time, time);
    m_cSecond.OnTouch(id, phase, second, time, time);
    return event;
}

std::pair<CFPoint, CFPoint> CTouchs::PinchPoints(Sample sample) const {
    // The same getter is called on both trackers, so the two points belong to the same kind of
    // sample.
    return {(this->*sample)(), (m_cSecond.*sample)()};
}

// CTouches

void CTouches::ClearTouch(bool all) {
    CTouch::ClearTouch(all);
    m_cFingers.DelVector();
}

// The callers pass the result of the tracker's OnTouch as an argument, so the tracker has dealt
// with the touch before the list is emptied.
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

// Shared by all four OnTouches; a null area means no area test. Key picks the matching
// TrackFingers overload, and so how fingers are recognised. Null points change nothing, while an
// empty list gives event 0 but still reaches TrackFingers, which may drop the fingers.
template <class Key>
int CTouches::TrackAll(CFRect const* area, int phase, CTPairVector<Key, CFPoint> const* points, double time) {
    if (!points) return 0;
    int event = 0;
    if (CFPoint first; points->GetBeginVector(first)) {
        // Naming CTouch avoids entering through this class's own OnTouch overrides, which empty
        // the list on every phase but a move.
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

void CTouches::TrackFingers(int phase, CTPairVector<int, CFPoint> const& points, double time) {
    if (phase != TOUCH_MOVE) return m_cFingers.DelVector();
    // Since fingers are added at the first move, their down point is where that move found them,
    // not where they touched down.
    if (m_cFingers.IsEmpty()) {
        for (auto const& [id, point] : points) AddFinger(id, point, time);
        return;
    }
    // Entry i of the points goes to finger i and the ids aren't compared, so the caller must keep
    // the order steady. With two fingers tracked and three points given, the third is ignored
    // until the list has been emptied and filled again.
    for (int i = 0; i < points.TotalVector() && i < m_cFingers.TotalVector(); ++i) {
        m_cFingers[i].second.OnTouch(TOUCH_MOVE, points[i].second, time, time);
    }
}

void CTouches::TrackFingers(int phase, CTPairVector<CFPoint, CFPoint> const& points, double time) {
    if (phase != TOUCH_DOWN && phase != TOUCH_MOVE && phase != TOUCH_UP) return m_cFingers.DelVector();
    for (auto const& way : points) {
        // The comparison is exact, so each pair must start where the finger was last reported. A
        // finger at (10, 10) follows the pair (10, 10) to (14, 10), and its next pair has to start
        // at (14, 10). A move that matches no finger is ignored.
        auto const wasThere = [&](auto const& finger) { return finger.second.CurPoint() == way.first; };
        if (phase == TOUCH_DOWN) {
            // Fingers of this kind are told apart by location, so they all get the id 0.
            AddFinger(0, way.second, time);
        } else if (phase == TOUCH_UP) {
            // The previous point is compared, so a finger that shifted just before lifting is
            // still found.
            std::erase_if(*m_cFingers.GetVectorPtr(), wasThere);
        } else if (auto const finger = std::ranges::find_if(m_cFingers, wasThere); finger != m_cFingers.end()) {
            finger->second.OnTouch(TOUCH_MOVE, way.second, time, time);
        }
    }
}

// The new tracker starts with a down at this point, so its samples have a beginning to be measured
// from. Appending keeps the older fingers in front, and the first two are the ones that pinch.
void CTouches::AddFinger(int id, CFPoint point, double time) {
    CTouch finger;
    finger.OnTouch(TOUCH_DOWN, point, time, time);
    m_cFingers.AddVector(id, finger);
}

std::pair<CFPoint, CFPoint> CTouches::PinchPoints(Sample sample) const {
    // Guards the two element accesses below; the empty pair makes distances, rates and midpoints
    // come out as 0.
    if (m_cFingers.TotalVector() < 2) return {};
    return {(m_cFingers[0].second.*sample)(), (m_cFingers[1].second.*sample)()};
}

// Fingers at (0, 0) and (10, 4) give (5, 2).
CFPoint CTouches::Midpoint(Sample sample) const {
    auto const [first, second] = PinchPoints(sample);
    return first.CenterPoint(second);
}
