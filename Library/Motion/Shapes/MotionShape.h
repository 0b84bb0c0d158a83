#pragma once

#include "Library/Motion/Shapes/Motion.h"

/// What circles and rectangles have in common: all that follows from the bounding rectangle.
class CMotionShape : public CMotion {
public:
    CFPoint Center() const override { return Area().Center(); }
    void AreaLimitOut(CFPoint pos, CFPoint otherPos, CFPoint gap) override;
    void AreaLimitOut(CFPoint pos, CFRect other, CFPoint otherPos, CFPoint gap) override;
    void AreaLimitOut(CFRect other, CFPoint otherPos, CFPoint gap) override;
    int AreaLimitIn(CFRect limit, CFPoint margin) override;
    int AreaLimitIn(int sides, CFRect limit, CFPoint margin) override;
    CFPoint DirectSize(int flags) const override;
    CFPoint OppDirectSize(int flags) const override;

protected:
    CFRect TestedArea() const override { return Area(); }
    /// The rectangle that is tested against an obstacle when the shape is about to move to `pos`.
    virtual CFRect AreaAhead(CFPoint pos) const = 0;
    static float RadiusOf(CFPoint size) { return (size.x > size.y ? size.x : size.y) / 2; }

private:
    void StopAtOverlap(CFPoint pos, CFRect own, CFRect other, CFPoint otherPos, CFPoint gap);
};
