#pragma once

#include "App/Hub/Selection.h"
#include "Games/Target/GameSceneD.h"
#include "Games/Target/LobbySceneD.h"
#include "Games/Target/TargetProcess.h"
#include "Tests/Support/PlayedGame.h"

/// A child at the target game. It knows the buttons by their pictures, and sees the targets.
class TargetChild : public PlayedGame {
public:
    explicit TargetChild(GameDevice device = {}) : PlayedGame(SELECTIONTYPE_TARGET, device) {}
    TargetChild(GameDevice device, GameLaunch const& launch) : PlayedGame(SELECTIONTYPE_TARGET, device, launch) {}

    static CTargetProcess& Process() { return gcSelection.m_cTargetProcess; }

    /// From the lobby, or on its way there.
    void OpenModes() {
        Await("m_bt_play_01.png");
        TapSprite("m_bt_play_01.png");
        Await("modeselect.png");
    }

    /// From the modes into a running round. Modes without levels need no `level`.
    void StartRound(std::string const& mode, std::string const& level = {}) {
        TapSprite(mode);
        if (!level.empty()) {
            Await("levelselect.png");
            Run(0.35f);
            TapSprite(level);
        }
        Await("count3.png");
        SecondsUntilSeen("start.png");
        SecondsUntilGone("start.png");
    }

    void Miss() { TapDesign({240, 200}); }

    /// Hits what is up and worth it, for as long as the round lasts or `hits` are done.
    int Play(int hits = 1000) {
        int done = 0;
        while (done < hits && Process().IsPlay()) {
            for (auto const& [hole, target] : Process()) {
                CFRect const area = target->GetTargetArea();
                if (target->m_nPoints <= 0 || target->IsTouch() || area.Height() < 60) continue;
                TapDesign({area.CenterX(), area.CenterY()});
                ++done;
                break;
            }
            Step();
        }
        return done;
    }
};
