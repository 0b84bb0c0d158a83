#pragma once

#include "Library/Motion/Shapes/AnchoredArea.h"
#include "Library/Motion/Shapes/MotionShape.h"

/// A moving rectangle. In collisions it counts as the circle over its longer side.
class CMotionArea : public CTAnchoredArea<CMotionShape> {
public:
    CMotionArea() { InitMotionArea(); }
    ~CMotionArea() override { FreeMotionArea(); }

    void InitMotionArea();
    void FreeMotionArea() {}

    float Radius() const override { return RadiusOf(m_rtArea.Size()); }
    CFPoint EdgePos(int flags) const override { return m_rtArea.EdgePoint(flags, false); }
    void MoveArea(CFPoint offset) override;

protected:
    CFRect AreaAhead(CFPoint pos) const override { return AreaAt(pos); }
};
