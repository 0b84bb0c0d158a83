#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Time/KeyPlayer.h"

/// A point that travels along a track of points: `SetPosProcess`, `Play`, then `Update` once a step.
class CPosMove : public CFPoint, public CTPairVector<double, CFPoint>, public CKeyPlayer {
public:
    /// Removes the path; the point becomes (0, 0).
    void FreePosMove();
    CFPoint GetPos() const { return *this; }

    // A new path, within the bounds. A running clock goes on.

    /// From the current point to `pos` or by it.
    void SetPosProcess(double time, CFPoint pos, bool absolute);
    /// The current point becomes `from`.
    void SetPosProcess(double time, CFPoint from, CFPoint to);
    // The same with the time that this velocity takes; 0 stands for the move velocity of the fit.
    void SetPosProcessVelocity(CFPoint pos, bool absolute, float velocity);
    void SetPosProcessVelocity(CFPoint from, CFPoint to, float velocity);

    /// Goes to a point of the path. The index is kept even when there is none.
    virtual bool SetPosMove(int index);
    /// Goes between two points. The index stays.
    virtual bool SetPosMove(int from, int to, double rate);
    /// Moves the point to `pos` or by it, and the path along. Returns the step taken.
    virtual CFPoint SetMove(CFPoint pos, bool absolute);

    CFRect m_rcBounds;  ///< Limits new paths, unless it is empty.
    int m_nDirect = 0;  ///< LRTB flags of the motion.

protected:
    int TotalKeys() const override { return TotalVector(); }
    double KeyTime(int index) const override { return (*this)[index].first; }
    bool ShowKey(int index) override { return SetPosMove(index); }
    bool ShowWay(int from, int to, double rate) override { return SetPosMove(from, to, rate); }
    /// The direction stays.
    void ShowStart() override;
    void ShowHeld() override {}
    int StepMode() const override { return RateBeforeFrame(); }

private:
    CFPoint InBounds(CFPoint pos) const { return m_rcBounds.IsEmpty() ? pos : m_rcBounds.RectInPos(pos); }
    CFPoint TargetOf(CFPoint pos, bool absolute) const;
    void SetPath(double time, CFPoint from, CFPoint to);
};
