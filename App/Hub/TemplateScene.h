#pragma once

#include "Engine/Scene.h"

namespace engine {
class MenuItem;
}

/// A spare start scene, which nothing shows: a title over a picture, and a button that ends the application.
class CTemplateScene : public engine::Layer {
public:
    static engine::Scene* scene() { return engine::makeScene<CTemplateScene>(); }

    bool setUp() override;
    void OnClose(engine::MenuItem*);
    void orientationChanged(engine::Ref* object);
};
