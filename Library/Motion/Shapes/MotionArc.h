#pragma once

#include "Library/Motion/Shapes/MotionShape.h"

/// A moving circle around its position. Its rectangle is the bounding square.
///
/// Given a size or a rectangle, it takes half of the longer side as its radius, and ignores any anchor.
class CMotionArc : public CMotionShape {
public:
    CMotionArc() { InitMotionArc(); }
    ~CMotionArc() override { FreeMotionArc(); }

    void InitMotionArc() { Event(MOTIONSHAPE_ARC); }
    void FreeMotionArc() {}

    void SetArc(CFPoint center, float radius);

    CFRect Area() const override { return m_rtArea; }
    void Area(CFPoint pos) override { SetArc(pos, m_fRadius); }
    void Area(CFRect area) override { SetArc(area.Center(), RadiusOf(area.Size())); }
    void Area(CFPoint size, int /*anchor*/) override { SetRadius(RadiusOf(size)); }
    void Area(CFPoint pos, CFPoint size, int /*anchor*/) override { SetArc(pos, RadiusOf(size)); }
    float Radius() const override { return m_fRadius; }
    /// Inset flags have no effect.
    CFPoint EdgePos(int flags) const override;
    void MoveArea(CFPoint offset) override { SetArc(Pos() + offset, m_fRadius); }

protected:
    /// A circle meets an obstacle where it stands, one step later than a rectangle does.
    CFRect AreaAhead(CFPoint /*pos*/) const override { return m_rtArea; }

private:
    void SetRadius(float radius);

    float m_fRadius = 0;
    CFRect m_rtArea;
};
