/*
 * Opens the block game in its show mode, picks example states through the option buttons and then
 * drags a block home by hand. Each option sets both the pack and the step, so the pictures show
 * different progress. The last part goes from touch to filled outline, to prove that a shown state
 * is a playable one.
 */
#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Tests/Support/PlayedGame.h"

TEST(BlockFigures, ShowAGameThatCanBePlayed) {
    PlayedGame game(SELECTIONTYPE_BLOCK, {.width = 1200, .height = 700, .test = TESTTYPE_SHOW});
    CBlockProcess& process = gcSelection.m_cBlockProcess;
    for (int pack = 0; pack < 4; ++pack) {
        game.TapText("Opt" + std::to_string(pack + 1));
        game.Run(0.1f);
        EXPECT_EQ(process.GetBlockLevel(), pack);
        EXPECT_EQ(process.GetBlockStep(), pack + 1);
        game.Screenshot("block-figures-" + std::to_string(pack));
    }
    game.TapText("Opt5");
    // The fifth option keeps the pack at 3, the same as the fourth.
    EXPECT_EQ(process.GetBlockLevel(), 3);

    game.TapText("Opt1");
    CMoveArea const& block = *process.m_cBlocks[0].second;
    // A block fits the outline of its own type, which need not have the same index.
    auto const outline = std::ranges::find_if(process.m_cOutlines,
                                              [&](auto const& entry) { return entry.second->Type() == block.Type(); });
    ASSERT_NE(outline, process.m_cOutlines.end());
    CFPoint const from = block.Center();
    CFPoint const to = outline->second->Center();
    game.Down(PlayedGame::ToWindow({from.x, from.y}));
    game.Step();
    game.Move(PlayedGame::ToWindow({to.x, to.y}));
    game.Step();
    game.Screenshot("block-figures-held");
    game.Up(PlayedGame::ToWindow({to.x, to.y}));
    game.Run(0.3f);
    game.Screenshot("block-figures-landing");
    // The block is still on its way 0.3 seconds after the release, and has landed by 0.7.
    game.Run(0.4f);
    EXPECT_EQ(outline->second->Event(), BLOCKEVENT_FILLED);
    game.Screenshot("block-figures-filled");
}
