#pragma once

#include "Engine/Scene.h"
#include "Library/View/Layer.h"

/// The base of the game's screens that move: title, choice of packs and play. A screen builds itself in
/// `MakeInterface`, gets `Update` whenever the hub's clock has a game step due, and lets go in `FreeInterface`.
class CBlockScreen : public CLayer {
public:
    /// How every screen of the game gives way to the next.
    static void FadeTo(engine::Scene* next);

    void update(float seconds) override;
    using CLayer::Update;
    /// One game step of that many seconds.
    virtual void Update(float step) = 0;

    /// Saves the play record, and has the host ask whether to leave the application.
    void OnKeyBack() override;

    /// A popup has closed, or opened.
    virtual void EnableButton() {}
    virtual void DisableButton() {}

protected:
    /// The surface has another size, and the game has been fitted into it.
    virtual void Rebuild() = 0;
};
