#pragma once

#include <utility>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Play/Touch.h"

/// What the trackers of several fingers share: how far two fingers are apart, and how that changes.
class CPinch : public CTouch {
public:
    /// The distances between the two fingers at the two samples named; 0 without two fingers.
    void CurToPrevLength(float& cur, float& prev) const;
    void CurToDownLength(float& cur, float& down) const;
    void UpToPrevLength(float& up, float& prev) const;
    void UpToDownLength(float& up, float& down) const;
    /// The first of those distances over the second; 0 when that is 0.
    float CurToPrevRate() const;
    float CurToDownRate() const;
    float UpToPrevRate() const;
    float UpToDownRate() const;

protected:
    using Sample = CFPoint (CTouch::*)() const;
    /// Where the two fingers are in that sample.
    virtual std::pair<CFPoint, CFPoint> PinchPoints(Sample sample) const = 0;

private:
    float Spread(Sample sample) const;
    float SpreadRate(Sample now, Sample before) const;
};

/// Tracks two fingers that are always reported together: itself the first, and a member the second.
class CTouchs : public CPinch {
public:
    CTouch m_cSecond;

    void FreeTouchs() {}
    void ClearTouch(bool all) override;

    /// They answer the first finger's bits; the area is for that finger alone.
    virtual int OnTouchs(int phase, CFPoint first, CFPoint second, double time);
    virtual int OnTouchs(CFRect area, int phase, CFPoint first, CFPoint second, double time);
    virtual int OnTouchs(int id, int phase, CFPoint first, CFPoint second, double time);
    virtual int OnTouchs(CFRect area, int id, int phase, CFPoint first, CFPoint second, double time);

private:
    std::pair<CFPoint, CFPoint> PinchPoints(Sample sample) const override;
};

/// Tracks any number of fingers in a list, and itself the first point of every event. The first two of the list pinch.
class CTouches : public CPinch {
public:
    CTPairVector<int, CTouch> m_cFingers;

    void FreeTouches() {}
    void ClearTouch(bool all) override;

    /// Every phase but a move empties the list.
    using CTouch::OnTouch;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouch(CFRect area, int phase, CFPoint point, double time, double time2) override;
    int OnTouch(int id, int phase, CFPoint point, double time, double time2) override;
    int OnTouch(CFRect area, int id, int phase, CFPoint point, double time, double time2) override;

    /// For (id, point) pairs. The fingers are picked up at the first move, and from then on matched by their order.
    virtual int OnTouches(int phase, CTPairVector<int, CFPoint>* points, double time);
    virtual int OnTouches(CFRect area, int phase, CTPairVector<int, CFPoint>* points, double time);
    /// For (previous, current) pairs. The fingers are picked up at the down, and matched by their exact location.
    virtual int OnTouches(int phase, CTPairVector<CFPoint, CFPoint>* points, double time);
    virtual int OnTouches(CFRect area, int phase, CTPairVector<CFPoint, CFPoint>* points, double time);

    /// The point halfway between the two fingers; (0, 0) without two.
    CFPoint DownToCenterPos() const { return Midpoint(&CTouch::DownPoint); }
    CFPoint UpToCenterPos() const { return Midpoint(&CTouch::UpPoint); }
    CFPoint PrevToCenterPos() const { return Midpoint(&CTouch::PrevPoint); }
    CFPoint CurToCenterPos() const { return Midpoint(&CTouch::CurPoint); }

private:
    std::pair<CFPoint, CFPoint> PinchPoints(Sample sample) const override;
    CFPoint Midpoint(Sample sample) const;
    /// Hands `event` on.
    int KeepFingersIfMove(int phase, int event);
    template <class Key>
    int TrackAll(CFRect const* area, int phase, CTPairVector<Key, CFPoint> const* points, double time);
    void TrackFingers(int phase, CTPairVector<int, CFPoint> const& points, double time);
    void TrackFingers(int phase, CTPairVector<CFPoint, CFPoint> const& points, double time);
    void AddFinger(int id, CFPoint point, double time);
};
