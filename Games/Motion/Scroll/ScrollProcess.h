#pragma once

#include "Library/Base/Play/GameProcess.h"
#include "Library/Base/Play/Random.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"

/// Appends the hills, flats and holes over which the runner runs.
void AddRunnerGround(CTileFloorMgr& floor);

/// The rules of the scroll runner: it stands still while a ground and a ceiling scroll past, and a touch makes it jump.
/// The run has no end.
///
/// The process is itself the ground.
class CScrollProcess : public CTileFloorMgr, public CGameProcess {
public:
    CScrollProcess() { InitScrollProcess(); }

    void InitScrollProcess();
    void FreeScrollProcess() {}

    /// `tile` is the width of a piece of floor and the height of a step. `types` are those of `MakeScrollType`.
    void CreateScroll(int mode, int level, int types, CFRect area, CFPoint tile);
    void ChangeLevel(int level) { m_nLevel = level; }
    void PlayMgr() { ChangeLevel(m_nLevel); }
    void PlayStart() override { PlayMgr(); }
    /// Draws one, from 1 on. The run itself needs none.
    int MakeScrollType() const { return m_cRandom.GetRandom() + 1; }

    int Update_Ing(double dt, double scaledDt) override;

    using CBaseProcess::TouchDown;
    /// The runner jumps, unless it rises.
    int TouchDown(CFPoint point, double time, double time2) override;

    /// The runner.
    CFRect GetObjectView_ObjectMotion(tagObjectView* view);
    /// Background, ground, ceiling and runner.
    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;

    int m_nMode = 0;  ///< Only kept.
    CRandom m_cRandom;
    CMotionArc m_cRunner;
    CTileFloorMgr m_cCeiling;
};
