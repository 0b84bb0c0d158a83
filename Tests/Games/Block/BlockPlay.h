#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockResources.h"
#include "Games/Block/BlockRetry.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/BlockStart.h"
#include "Games/Block/BlockStep.h"
#include "Tests/Support/BlockChild.h"

/// The game on its play screen, with short cuts that no child has.
class BlockPlay : public BlockChild {
public:
    /// Stops at the start popup. Packs count from 0.
    explicit BlockPlay(int type = BLOCKTYPE_BLOCK, int pack = 0, GameDevice device = {}) : BlockChild(device) {
        GoToPacks();
        Enter(type, pack);
    }

    static CBlockProcess& Process() { return gcSelection.m_cBlockProcess; }
    CBlockScene& Screen() const { return *Find<CBlockScene>(); }

    /// From the choice of packs, without its carousel.
    void Enter(int type, int pack) {
        Process().SetBlockType(type);
        Process().SetBlockLevel(pack);
        CBlockScreen::FadeTo(CBlockScene::scene());
        if (!WaitFor<CBlockScene>()) throw std::runtime_error("the play screen doesn't come");
        TakeSounds();
    }
    /// Skips to the pack's last step, and plays on to the retry popup.
    void FinishPack() {
        Process().ChangeLevel(Process().GetBlockLevel(), Process().GetBlockLevel() == 0 ? 4 : 7);
        Step(2);
        SolveStep();
        Dismiss();
        TakeSounds();
    }
};
