#pragma once

#include "Games/Target/TargetScreen.h"

/// The way to the play, the leaderboards, the instructions and the exit, under a moving sky.
class CLobbySceneD : public CTargetScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CLobbySceneD>(); }

    void MakeInterface(bool portrait) override;
    /// Has the host ask whether to leave the application.
    void OnKeyBack() override;

    // The buttons
    void itemEntry();
    void itemRanking();
    void itemHelp();
    /// Saves, and leaves the application.
    void itemExit();

private:
    engine::Scene* MakeSuccessor() const override { return scene(); }
};
