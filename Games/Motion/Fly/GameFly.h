#pragma once

#include <array>

#include "Engine/Label.h"
#include "Engine/Ref.h"
#include "Games/Motion/Fly/FlyViews.h"
#include "Library/View/Layer.h"
#include "Library/View/VSprite.h"

namespace engine {
class Scene;
}

/// The scene of the fly game: shows what `CFlyProcess` publishes and the distance flown, and has buttons for the hub's
/// test commands. The play starts with one of them.
class CGameFly : public CLayer {
public:
    static engine::Scene* scene();

    CGameFly() { InitGameFly(); }

    void InitGameFly() { m_pLabels = {}; }
    void FreeGameFly() {}

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    void update(float seconds) override;
    double Update(double frameTime) override;

    /// After the hub has turned its layout: the host then gives the window another size, which `update` notices.
    void SetChangeResize() {}
    /// Builds the interface anew.
    void OnChangeResize(float seconds);
    void orientationChanged(engine::Ref* object);

    // Test commands: play, stop, and those of the fly game. Four of them have buttons.
    void testItemType1(engine::Ref*);
    void testItemType2(engine::Ref*);
    void testItemType3(engine::Ref*) { RunTestCommand(0); }
    void testItemType4(engine::Ref*) { RunTestCommand(1); }
    void testItemType5(engine::Ref*) { RunTestCommand(2); }
    void testItemType6(engine::Ref*) {}
    void testItemType7(engine::Ref*) {}
    void testItemType8(engine::Ref*) { RunTestCommand(5); }
    void testItemType9(engine::Ref*) { RunTestCommand(6); }
    void testItemType10(engine::Ref*) { RunTestCommand(7); }

private:
    static constexpr int kNoDistance = -1;

    void RunTestCommand(int command);
    void MakeButtons(bool portrait);
    void MakeLabels();
    void SetPictures();
    void ShowViews();
    void ShowDistance();
    template <class Visit>
    void ForEachGroup(Visit visit);

    std::array<engine::Held<engine::Label>, 3> m_pLabels;

    CTVSprites m_cBack;
    CTVSprites m_cBackFront;
    CTVSprites m_cBullets;
    CTVSprites m_cCoins;
    CTVSpritesCSObject m_cMover;
    CTVSpritesCSObjects m_cObjects;
    CTVSpritesCSBoss m_cBosses;
    CTVSprites m_cDigits;
    int m_nShownDistance = kNoDistance;
};
