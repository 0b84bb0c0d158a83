#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Play/GameProcess.h"

/// The empty frame of a game with a score: a kind, a level and no rules. Nothing runs it.
class CTestProcess : public CGameProcess {
public:
    CTestProcess() { InitTestProcess(); }

    void InitTestProcess() { m_nTestType = m_nTestLevel = 0; }
    void FreeTestProcess() {}

    /// Takes over the first two alone.
    void CreateTest(int type, int level, int, CFRect, CFPoint, float, float, float);
    /// The place for what each level changes.
    void ChangeLevel(int level) { m_nTestLevel = level; }
    void PlayMgr() { ChangeLevel(m_nTestLevel); }
    void PlayStart() override { PlayMgr(); }

    using CGameProcess::TouchUp;
    int TouchUp(CFPoint point, double time, double time2) override;

    int m_nTestType;
    int m_nTestLevel;
};
