#pragma once

#include <span>

#include "Engine/Node.h"

namespace engine {

/// A finger on the screen, in window units with y up.
struct Touch {
    int id = 0;  ///< The lowest number from 0 that was free when the finger came down.
    Point location;
    Point previous;
};

/// The touches of one event, never none, in a steady order.
using Touches = std::span<Touch const>;

/// A node that can take touches and keys. It has the window's size from construction on.
///
/// A new touch is offered to the menus, then to the layers that take single touches, then to those that take sets;
/// within each rank to the one drawn on top first. Moves and ends go only to those that heard the beginning.
class Layer : public Node {
public:
    Layer() { coverWindow(); }

    /// Builds the layer; false when it can't. `makeLayer` calls it. The base's does nothing, however often it runs.
    virtual bool setUp() { return true; }
    void enter() override;
    void leave() override;

    // Touches

    /// Switching on calls `registerTouch`: at once on stage, else on entering. Switching off unregisters.
    void enableTouch(bool on);
    bool isTouchEnabled() const { return m_touchEnabled; }
    /// Chooses how touches come, by calling one of the next two. By default as sets.
    virtual void registerTouch() { takeTouchSets(); }
    /// To `fingersDown` and its kin. While a registration is in force, a second one has no effect.
    void takeTouchSets();
    /// To `fingerDown` and its kin. With `swallow`, a touch claimed here reaches nobody behind this layer.
    void takeSingleTouches(bool swallow);
    /// Ends the registration, if there is one. Leaving the stage does so too.
    void unregisterTouch();

    enum class TouchMode { kNone, kSets, kSingle, kSingleSwallowing };
    /// The registration in force.
    TouchMode touchMode() const { return m_touchMode; }

    /// True claims the touch: only then its moves and its end follow.
    virtual bool fingerDown(Touch const&) { return false; }
    virtual void fingerMoved(Touch const&) {}
    virtual void fingerUp(Touch const&) {}
    virtual void fingerCancelled(Touch const& touch) { fingerUp(touch); }

    virtual void fingersDown(Touches) {}
    virtual void fingersMoved(Touches) {}
    virtual void fingersUp(Touches) {}
    virtual void fingersCancelled(Touches touches) { fingersUp(touches); }

    /// Nothing more will be heard of the touches under way: the layer was unregistered or its scene replaced.
    virtual void touchesDropped() {}

    // Keys: one call a press, for every layer on stage that has them switched on.

    void enableKeys(bool on) { m_keysEnabled = on; }
    bool areKeysEnabled() const { return m_keysEnabled; }
    virtual void backKey() {}
    virtual void menuKey() {}
    virtual void deleteKey() {}

private:
    TouchMode m_touchMode = TouchMode::kNone;
    bool m_touchEnabled = false;
    bool m_keysEnabled = false;
};

/// A layer filled with its colour. Made without one it is fully transparent.
class ColorLayer : public Layer {
public:
    explicit ColorLayer(Color color = kBlack, std::uint8_t opacity = 0);
    void draw() override;
};

/// A new layer that has set itself up and is released at the end of the frame; null when `setUp` fails.
template <class LayerType>
LayerType* makeLayer() {
    auto const layer = Held<LayerType>::adopt(new LayerType);
    if (!static_cast<Layer*>(layer.get())->setUp()) return nullptr;
    layer->retain();
    layer->releaseLater();
    return layer;
}

}  // namespace engine
