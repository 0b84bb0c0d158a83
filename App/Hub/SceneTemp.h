#pragma once

#include "Library/View/Layer.h"

namespace engine {
class Scene;
}

/// The default test scene, for every game without a scene of its own. It steps the hub's current game, feeds it
/// touches, shows its test drawing, and has two rows of buttons that send test commands.
class CSceneTemp : public CLayer {
public:
    /// A new scene with this layer, which observes changes of orientation as long as it lives.
    static engine::Scene* scene();
    static CSceneTemp* create() { return engine::makeLayer<CSceneTemp>(); }

    /// Starts the current game.
    bool setUp() override;
    void update(float seconds) override;
    void draw() override;

    /// Builds the buttons.
    void MakeInterface(bool portrait) override;
    /// Stops the music. The buttons stay.
    void FreeInterface() override;
    using CLayer::Update;
    /// One step of the game.
    void Update(float step);

    /// After the hub has turned its layout: resizes the view now, and rebuilds the buttons a moment later.
    void SetChangeResize();
    void OnChangeResize(float seconds);
    /// After the surface has changed its size: fits the game into it and rebuilds the buttons.
    void orientationChanged(engine::Ref* object);

    /// Passes the hub's timers on to the game, which has no scene of its own here that would answer them.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    void OnKeyBack() override;
    void OnKeyMenu() override;
    /// Switches the game's editor tool on or off.
    void deleteKey() override;
    void TouchUp(engine::Point local, engine::Point screen) override;
    void TouchUp(int id, engine::Point local, engine::Point screen) override;
    /// Comes before a release is passed on.
    void RemoveTouch() {}

private:
    void PressButton(int command);

    bool m_bLogRedraw = false;  ///< The next drawing writes a log line.
};
