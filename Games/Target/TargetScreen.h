#pragma once

#include "Engine/Director.h"
#include "Engine/Scene.h"
#include "Games/Target/TargetLayout.h"
#include "Library/View/Layer.h"

/// The base of the target game's four screens. Only the play screen steps the game's process and hands it touches; the
/// hub does neither, or a round that was left would go on behind the lobby.
///
/// All nodes belong to the tree, so there is nothing to let go of.
class CTargetScreen : public CLayer {
public:
    CTargetScreen() { SetTouchOnly(false); }

    /// How every screen gives way to the next.
    static void SlideTo(engine::Scene* next, engine::Transition::Kind from = engine::Transition::kFromRight);
    /// The lobby takes the place of whichever of these screens runs.
    static void LeaveForBackground();

    void update(float seconds) override;
    double Update(double /*frameTime*/) override { return 0; }
    void FreeInterface() override {}

    void fingersDown(engine::Touches) override {}
    void fingersMoved(engine::Touches) override {}
    void fingersUp(engine::Touches) override {}

protected:
    /// The scene that takes over when the surface has got another size.
    virtual engine::Scene* MakeSuccessor() const = 0;
};
