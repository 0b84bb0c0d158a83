#pragma once

#include "Engine/Layer.h"
#include "Library/Base/Base.h"

/// The base of scene layers that leave the frame clock and the touches to the selection hub.
///
/// A subclass builds its interface in `MakeInterface`, where it also calls `SetTouchOnly`, and is made with
/// `engine::makeScene`. On stage the layer steps the hub and hears the keys. If it has made itself the hub's delegate,
/// that ends with it.
///
/// The surface can change its size at any time. A subclass that doesn't want to look wrong then begins its `update` so:
///
///     if (FollowSurface()) Rebuild();  // or show a new scene of the same class
class CLayer : public engine::Layer, public CBase {
public:
    CLayer() { CLayer::InitLayer(); }
    ~CLayer() override;

    virtual void InitLayer() { m_bTouchOnly = false; }
    virtual void FreeLayer() {}
    bool setUp() override;

    /// Fits the game into the surface if the fit was made for another size, and answers whether it was. Places are
    /// wrong on a layer that doesn't match the fit's window, so `setUp` does this before it builds.
    static bool FitToSurface();
    /// Answers whether the surface has another size than this layer. Then the game is fitted and the layer covers the
    /// surface again, but what lies on it has to be built anew.
    bool FollowSurface();
    /// Whether all that lies beside the fitted design area is black while the layer is on stage. Asked on entering;
    /// goes by the table of games.
    virtual bool CoversMargins() const;

    /// Switches touches on. With `only` they come one at a time and without ids, and reach nobody behind the layer.
    /// On stage, a choice made earlier stays in force.
    void SetTouchOnly(bool only);

    virtual void OnKeyBack() {}
    virtual void OnKeyMenu() {}
    /// Once, when the layer is made.
    virtual void MakeInterface(bool portrait) = 0;
    /// Each time it leaves the stage.
    virtual void FreeInterface() = 0;
    /// Runs the game's steps that are due, and answers their length; 0 when none was.
    virtual double Update(double frameTime);

    // These hand the screen point to the hub. `local` is that point in the layer's own space, for subclasses.
    virtual void TouchDown(engine::Point local, engine::Point screen);
    virtual void TouchMove(engine::Point local, engine::Point screen);
    virtual void TouchUp(engine::Point local, engine::Point screen);
    virtual void TouchDown(int id, engine::Point local, engine::Point screen);
    virtual void TouchMove(int id, engine::Point local, engine::Point screen);
    virtual void TouchUp(int id, engine::Point local, engine::Point screen);

    // The engine's hooks
    void enter() override;
    void leave() override;
    void update(float seconds) override { Update(seconds); }
    void backKey() override { OnKeyBack(); }
    void menuKey() override { OnKeyMenu(); }
    void registerTouch() override;
    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void fingersDown(engine::Touches touches) override;
    void fingersMoved(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;

private:
    bool m_bTouchOnly;
    engine::Held<engine::Node> m_pMargins;
};
