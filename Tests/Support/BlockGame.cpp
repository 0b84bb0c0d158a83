/*
 * Steers the block game by touches from its logo to a chosen pack, and throws std::runtime_error
 * when an awaited screen or card doesn't come, so that no later step runs in the wrong scene.
 */
#include "Tests/Support/BlockGame.h"

#include <stdexcept>

#include "App/Hub/SelectionTypes.h"
#include "Engine/Files.h"
#include "Games/Block/BlockMain.h"
#include "Games/Block/BlockSelect.h"

namespace {

constexpr float kShiftSeconds = 0.3f;

void Require(bool holds, std::string const& otherwise) {
    if (!holds) throw std::runtime_error(otherwise);
}

}  // namespace

BlockGame::BlockGame(GameDevice device) : PlayedGame(SELECTIONTYPE_BLOCK, device) {}

BlockGame::BlockGame(GameDevice device, GameLaunch const& launch) : PlayedGame(SELECTIONTYPE_BLOCK, device, launch) {}

void BlockGame::GoToWelcome() {
    Require(WaitFor<CBlockMain>(), "the title doesn't come");
    TapDesign({480, 320});
    Require(WaitFor<CBlockSelect>(), "the choice of packs doesn't come");
}

void BlockGame::GoToPacks() {
    GoToWelcome();
    TapSprite("gift_01.png");
    TakeSounds();
}

void BlockGame::TurnToPack(int pack) {
    for (int turns = 0; MiddlePack() != pack; ++turns) {
        // Checked before each tap: a pack that no card has ends here after BLOCKPACK_TOTAL taps
        // instead of looping for good.
        Require(turns < BLOCKPACK_TOTAL, "the carousel doesn't bring pack " + std::to_string(pack));
        Tap(CenterOf(*Sprites("arrow_01.png").at(0)));
        Run(kShiftSeconds);
    }
}

int BlockGame::MiddlePack() const {
    auto const cards = Nodes<CTNode>();
    // Must come first, since std::ranges::max has no result for an empty range.
    Require(!cards.empty(), "there are no cards");
    // The widest card counts as the middle one.
    return std::ranges::max(cards, {}, [](CTNode* card) { return card->scaleX(); })->Type();
}

std::string BlockGame::RecordPath() { return engine::writablePath() + "block.dat"; }
