#pragma once

#include "Games/Target/TargetScreen.h"

/// The start picture, which fades into the lobby by itself.
class CIntroSceneD : public CTargetScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CIntroSceneD>(); }

    void MakeInterface(bool portrait) override;
    void OnEnd(float seconds);

private:
    engine::Scene* MakeSuccessor() const override { return scene(); }
};
