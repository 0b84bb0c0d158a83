#pragma once

#include "Engine/Scene.h"
#include "Games/WidgetDemo/UIPopup.h"
#include "Library/Widgets/BasisSet.h"
#include "Library/Widgets/BasisUMove.h"

/// The widgets of the demo scene. They belong to its tree; without one all are null.
struct tagUIWidgets {
    CTSBasis* m_pcSprite = nullptr;
    CTLBasis* m_pcLabel = nullptr;
    CTSBasis_Button* m_pcButton = nullptr;
    CTSBasis_UButton* m_pcUButton = nullptr;
    CUISPopup* m_pcSPopup = nullptr;
    CTSBasis_UMove* m_pcSpriteMove = nullptr;
    CTMBasis_UMove* m_pcManagerMove = nullptr;
    CTSBasis_Button* m_pcInnerButton = nullptr;
    CTSBasis_Manager* m_pcManager = nullptr;
    engine::Held<CDemoTimer> m_pcProgressTimer;
};

/// The widget demo: one of each widget that is an engine node, all of them moving. The game of the hub stands
/// meanwhile.
class CUIScene : public CTBasisLayer, public tagUIWidgets {
public:
    static engine::Scene* scene() { return engine::makeScene<CUIScene>(); }
    static CUIScene* create() { return engine::makeLayer<CUIScene>(); }

    /// Forgets what it holds by itself, and leaves it on the stage.
    void InitUIScene();
    void FreeUIScene() {}

    /// The same for both orientations.
    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    /// Starts the timer anew.
    void ProgressTimer();

    // For a menu of test items.

    void testItemType1(engine::Ref*) { m_bTestItem = true; }
    void testItemType2(engine::Ref*) {}
    void testItemType3(engine::Ref*);
    void testItemType4(engine::Ref*) {}
    void testItemType5(engine::Ref*) {}
    void testItemType6(engine::Ref*) {}
    void testItemType7(engine::Ref*) {}
    void testItemType8(engine::Ref*) {}
    void testItemType9(engine::Ref*) {}
    void testItemType10(engine::Ref*) {}

    bool m_bTestItem = false;

private:
    void MakeSingles();
    void MakeLists();
    void MakeContainers();
};
