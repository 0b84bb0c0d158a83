#pragma once

#include <array>

#include "Library/Base/Play/GameProcess.h"
#include "Library/Widgets/BObjectFlaxs.h"
#include "Library/Widgets/BObjectMgr.h"
#include "Library/Widgets/BObjectSet.h"
#include "Library/Widgets/BObjectUMove.h"

/// The widgets without engine nodes, all moving: a free one, three buttons of each kind and three scrolling lists. It
/// has no rules. It runs in the default test scene, which shows it as figures.
class CUIProcess : public CGameProcess {
public:
    CUIProcess() { InitUIProcess(); }

    void InitUIProcess();
    void FreeUIProcess() {}
    /// Builds the widgets, once.
    void CreateUI();

    void PlayMgr() {}
    /// Forgets a touch whose up never came.
    void PlayStart() override;
    int Update_Ing(double dt, double scaledDt) override;

    // These answer the TOUCHEVENT_ bits of the widgets.

    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    int TouchDown(int id, CFPoint point, double time, double time2) override;
    int TouchMove(int id, CFPoint point, double time, double time2) override;
    int TouchUp(int id, CFPoint point, double time, double time2) override;

    CBObject m_cBObject;
    std::array<CBObject_Button, 3> m_cButton;
    std::array<CBObject_FButton, 3> m_cFButton;
    std::array<CBObject_UButton, 3> m_cUButton;
    CBObject_UMove<CBObject> m_cUMove1;
    CBObject_UMove<CBObject> m_cUMove2;
    CBObject_UMove<CBObject> m_cUMove3;
    CBObject_Manager m_cBObject_Manager;  ///< The parent of all these, and so the last: it must go first.

private:
    void MakeButtons();
    void MakeLists();
};
