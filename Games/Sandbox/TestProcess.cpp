/*
 * Keeps a test game's kind and level, and clears its touches after the base class handles a
 * release.
 */
#include "Games/Sandbox/TestProcess.h"

void CTestProcess::CreateTest(int type, int level, int, CFRect, CFPoint, float, float, float) {
    m_nTestType = type;
    ChangeLevel(level);
}

int CTestProcess::TouchUp(CFPoint point, double time, double time2) {
    int const result = CGameProcess::TouchUp(point, time, time2);
    TouchClear();
    return result;
}
