#pragma once

#include "Games/Motion/Fly/FlyProcess.h"

// The drop game is the fly game upright: its objects come from below. What makes it is its set-up alone.

using CDMotionObject = CFMotionObject;
using CDMotionBullet = CFMotionBullet;
using CDMotionDistance = CFMotionDistance;
using CDMotionMove = CFMotionMove;

class CDropProcess : public CFlyProcess {
public:
    void InitDropProcess() { InitFlyProcess(); }
    void FreeDropProcess() { FreeFlyProcess(); }
    int CreateDrop(int scoreType, int level, CFRect area, CFPoint margin, int count, int direction) {
        return CreateFly(scoreType, level, area, margin, count, direction);
    }
    void StartDrop() { StartFly(); }
    void MakeDropArea() { MakeFlyArea(); }
};
