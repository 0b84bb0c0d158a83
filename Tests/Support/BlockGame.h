#pragma once

#include "Tests/Support/PlayedGame.h"

/// The block game at the first frame of its logo:
///
///     BlockGame game({2400, 1080});
///     game.GoToPacks();
///     game.TapSprite("game1_01.png");
///     ASSERT_TRUE(game.WaitFor<CBlockScene>());
class BlockGame : public PlayedGame {
public:
    explicit BlockGame(GameDevice device = {});
    BlockGame(GameDevice device, GameLaunch const& launch);

    /// From the logo through the title to the choice of packs, where the welcome is still open.
    void GoToWelcome();
    /// The same, and takes the gift.
    void GoToPacks();
    /// On the choice of packs: turns the carousel until that pack, counted from 1, is in the middle.
    void TurnToPack(int pack);
    /// The pack on the large card, counted from 1.
    int MiddlePack() const;

    /// Where the play record is saved.
    static std::string RecordPath();
};
