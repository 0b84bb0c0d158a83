#pragma once

#include "Engine/Layer.h"
#include "Engine/Node.h"

namespace engine {

/// The root of a tree that the director can run. It has the window's size.
class Scene : public Node {
public:
    Scene() { coverWindow(); }
};

/// A new scene, released at the end of the frame, with one new layer in it, or none if that fails to set itself up.
template <class LayerType>
Scene* makeScene() {
    Scene* const scene = make<Scene>();
    scene->add(makeLayer<LayerType>());
    return scene;
}

}  // namespace engine
