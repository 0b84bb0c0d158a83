#pragma once

#include "Games/Block/BlockScreen.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/PMotionMgr.h"
#include "Library/Motion/Shapes/TMotionMgr.h"
#include "Library/View/VSprite.h"
#include "Library/View/VSpriteSP.h"

/// The title: a landscape with drifting clouds, sparkles and the bobbing mascot. A touch anywhere leads on to the
/// choice of packs.
class CBlockMain : public CBlockScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CBlockMain>(); }
    static CBlockMain* create() { return engine::makeLayer<CBlockMain>(); }

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    using CBlockScreen::Update;
    void Update(float step) override;

    void fingersDown(engine::Touches) override;
    void fingersMoved(engine::Touches) override {}
    void fingersUp(engine::Touches) override {}

private:
    void Rebuild() override;
    void MakeClouds();
    void ShowClouds();
    void MakeSparkles();

    CTMotionMgr<CMotionArea> m_cClouds;
    CTVSprites m_cCloudViews;
    CPMotionMgr m_cSparkles;
    CTVSprites m_cSparkleViews;
    engine::Held<CTVSpriteSP> m_pMascot;
};
