#pragma once

#include "Engine/Layer.h"

namespace engine {
class Scene;
}

/// The default test scene, for every game without a scene of its own. It steps the hub's current game, feeds it
/// touches, shows its test drawing, and has two rows of buttons that send test commands.
class CSceneTemp : public engine::Layer {
public:
    /// A new scene with this layer, which observes changes of orientation as long as it lives.
    static engine::Scene* scene();
    static CSceneTemp* create() { return engine::makeLayer<CSceneTemp>(); }

    /// Starts the current game.
    bool setUp() override;
    void enter() override;
    void leave() override;
    void update(float seconds) override;
    void draw() override;

    /// Builds the buttons.
    void MakeInterface(bool portrait);
    /// One step of the game.
    void Update(float step);

    /// After the hub has turned its layout: resizes the view now, and rebuilds the buttons a moment later.
    void SetChangeResize();
    void OnChangeResize(float seconds);
    /// After the surface has changed its size. The buttons stay as they are.
    void orientationChanged(engine::Ref* object);

    void registerTouch() override;
    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void fingersDown(engine::Touches touches) override;
    void fingersMoved(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;
    void backKey() override;
    void menuKey() override;

    // The hub gets `location`, the point in the window; `local` is that point in the layer's space.

    void TouchDown(engine::Point local, engine::Point location);
    void TouchMove(engine::Point local, engine::Point location);
    void TouchUp(engine::Point local, engine::Point location);
    void TouchDown(int id, engine::Point local, engine::Point location);
    void TouchMove(int id, engine::Point local, engine::Point location);
    void TouchUp(int id, engine::Point local, engine::Point location);
    /// The scene holds nothing for a touch.
    void RemoveTouch() {}

private:
    void PressButton(int command);

    bool m_bSingleTouch = false;  ///< Touches come one by one and without ids.
    bool m_bLogRedraw = false;    ///< The next drawing writes a log line.
};
