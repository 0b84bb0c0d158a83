#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Games/Block/BlockViews.h"
#include "Tests/Support/BlockGame.h"

/// Plays the block game as a child does: it knows the pictures by their names, touches them, and waits. It throws when
/// what it waits for doesn't come.
///
///     child.TakeGift();
///     child.Begin(3, BlockChild::kBeltGame);
///     child.SolveStep();
class BlockChild : public BlockGame {
public:
    using Names = std::vector<std::string>;
    enum Game { kBlockGame, kBeltGame, kLineGame };

    using BlockGame::BlockGame;

    bool SeesPraise() const { return Sees("great.png") || Sees("good.png"); }

    // From the logo to a board. Packs count from 1.

    /// Through logo and title to the choice of packs, where a popup may be open.
    void PassTitle();
    /// The same on a first visit, and closes the welcome.
    void TakeGift();
    /// The packs on the cards, from left to right.
    std::vector<int> CardPacks() const;
    int LargeCard() const { return CardPacks().at(2); }
    /// Turns the cards to that pack and starts the game; stops at the start popup.
    void Choose(int pack, Game game = kBlockGame);
    /// The same, and ends the popup.
    void Begin(int pack, Game game = kBlockGame);

    // On the play screen

    /// Ends the start popup or a step's result.
    void Dismiss();
    void TapHome() { TapSprite("home_01.png"); }
    engine::Sprite* Piece(int kind, PiecePicture picture) const;
    /// The kinds of the holes that are still open; in the line game those of the top pictures.
    std::vector<int> OpenKinds() const;
    /// Waits, on the belt, until the block is in reach.
    engine::Point BlockOf(int kind);
    engine::Point HoleOf(int kind) const;
    /// Drags a block to its hole, or draws the line, and waits for the landing.
    void Place(int kind);
    void PlaceAll();
    /// Up to the step's result.
    void SolveStep();
};
