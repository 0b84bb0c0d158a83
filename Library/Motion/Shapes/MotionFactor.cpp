/*
 * Adds each change of a key frame track to a moving shape's own position, scale and angle.
 */
#include "Library/Motion/Shapes/MotionFactor.h"

void CMotionFactor::PrevUpdate(double dt) { CFactorMgr::Update(dt, false); }

void CMotionFactor::FactorUpdate(tagFactor change) {
    Area(Pos() + change.Pos());
    AddFactor(change.Scale(), change.Rotate());
}
