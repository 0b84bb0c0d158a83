#pragma once

#include "Engine/Layer.h"
#include "Engine/Scene.h"

/// The game's first screen: the logo on white. It takes no input, and gives way to the title after a moment.
class CBlockIntro : public engine::Layer {
public:
    static engine::Scene* scene() { return engine::makeScene<CBlockIntro>(); }
    static CBlockIntro* create() { return engine::makeLayer<CBlockIntro>(); }

    bool setUp() override;
    void OnEnd(float seconds);
};
