#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>

#include "App/Selection.h"
#include "Games/Block/BlockRetry.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/BlockStart.h"
#include "Games/Block/BlockStep.h"
#include "Tests/Support/BlockGame.h"
#include "Used/BlockResources.h"

/// The game on its play screen, played by what is to be seen there: pieces are found by their sprites.
class BlockPlay : public BlockGame {
public:
    using Names = std::vector<std::string>;

    /// Stops at the start popup. Packs count from 0.
    explicit BlockPlay(int type = BLOCKTYPE_BLOCK, int pack = 0, BlockDevice device = {}) : BlockGame(device) {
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
    /// Ends the start popup or a step's result.
    void Dismiss() {
        TapDesign({480, 620});
        Step(2);
    }
    void TapHome() { TapSprite("home_01.png"); }

    engine::Sprite* Piece(int kind, PiecePicture picture) const {
        return FindSprite(blockres::PieceName(kind, static_cast<int>(picture)));
    }
    /// The kinds of the holes that are still open.
    std::vector<int> OpenKinds() const {
        std::vector<int> kinds;
        for (std::string const& name : SpriteNames()) {
            if (name.ends_with("_04.png") && std::isdigit(name[0])) kinds.push_back(std::stoi(name));
        }
        return kinds;
    }
    /// Waits, on the belt, until the block is in reach.
    engine::Point BlockOf(int kind) {
        auto const inReach = [&] {
            engine::Sprite* const block = Piece(kind, PiecePicture::kBlock);
            return block && std::abs(DesignBounds(*block).center().x - 480) < 400;
        };
        if (!RunUntil(inReach, 20)) throw std::runtime_error("no block of kind " + std::to_string(kind));
        return CenterOf(*Piece(kind, PiecePicture::kBlock));
    }
    /// Drags a block to its hole, or draws the line, and waits for the landing.
    void Place(int kind) {
        engine::Point const from = BlockOf(kind);
        Drag(from, CenterOf(*Piece(kind, PiecePicture::kHole)));
        Run(0.6f);
    }
    void PlaceAll() {
        for (int const kind : OpenKinds()) Place(kind);
    }
    /// Up to the step's result.
    void SolveStep() {
        PlaceAll();
        if (!WaitFor<CBlockStep>()) throw std::runtime_error("the step's result doesn't come");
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
