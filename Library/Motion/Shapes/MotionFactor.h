#pragma once

#include "Library/Base/Time/FactorMgr.h"
#include "Library/Motion/Shapes/MotionArea.h"

/// A moving rectangle that a track of key frames also moves, scales and turns.
///
/// Every step first adds the change of the track to the shape, even while that is frozen or held. So a track from
/// (0, 0) to (100, 0) takes it 100 units to the right of wherever it flies.
///
/// Shape and track are one `CBase`: with a delegate the track reports to it, too, in BPROCESSMESSAGE_ codes, which a
/// motion manager's owner would take for MOTIONMESSAGE_ ones.
class CMotionFactor : public CMotionArea, public CFactorMgr {
public:
    void InitMotionFactor() {}
    void FreeMotionFactor() {}

    // The step hooks of the shape and of the track.
    using CFactorMgr::NextUpdate;
    using CMotionArea::NextUpdate;

    void PrevUpdate(double dt) override;
    void FactorUpdate(tagFactor change) override;
};
