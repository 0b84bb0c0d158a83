/*
 * Plays the poker scene through its picture, with taps, drags and passing time, and checks the
 * table behind it. CardGame finds sprites by name and answers for the user whenever the table
 * waits, so that a test can run the game until a state it wants. The table belongs to the global
 * selection, which lets tests read its state and also switch its game directly. Positions come
 * either in design units or as points in the window, and have to be converted before a raw touch.
 */
#include "Games/Poker/Scene/PokerScene.h"

#include <gmock/gmock.h>

#include <random>

#include "App/Hub/Selection.h"
#include "Games/Poker/CardProcess.h"
#include "Library/View/EngineGeometry.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

using testing::Contains;

namespace {

// Returns a reference, so a test sees the state of the running game at once and can change it.
CCardProcess& Table() { return gcSelection.m_cCardProcess; }

struct CardGame : PlayedGame {
    explicit CardGame(GameDevice device = {}) : PlayedGame(SELECTIONTYPE_POKER, device) {}

    // The start button appears only some time after a seat is taken, so it has to be awaited.
    void SitDown() {
        TapSprite("sit.png");
        Await("start_01.png");
        TapSprite("start_01.png");
    }
    // The betting panel may exist and be hidden, so both are asked.
    bool IsAsked() const { return Find<CPokerBet>() && Find<CPokerBet>()->isShown(); }
    /// Stays in, and shows or exchanges a card where that is due.
    void Answer() {
        if (IsAsked()) {
            // Checks if that is offered and calls otherwise. It doesn't fold or raise, so the user
            // stays in up to the result.
            TapSprite(Sees("check_green_01.png") ? "check_green_01.png" : "call_green_01.png");
        } else if (Table().IsBetUserState(Table().nSingleArray, USERSTATE_SELECT) && !Table().IsMoveCard()) {
            TapCard(0);
        } else if (Table().IsBetUserState(Table().nSingleArray, USERSTATE_CHANGE) && !Table().IsMoveCard()) {
            TapCard(0);
            EXPECT_EQ(Table().vChangeCard.TotalVector(), 1);
            // Two buttons have that picture. Both do it.
            std::swap(change, otherChange);
            // The swap makes successive exchanges alternate between the buttons: the first tap
            // goes to 358, 448 and the next to 767, 399.
            TapDesign(change);
        }
    }
    // Asks the table where the card is now and converts its centre from table units to the window.
    // It has to be asked anew for each touch, since cards move and windows change.
    static engine::Point CardAt(int slot) {
        tagObjectView record;
        CFRect const area = Table().GetObjectView_UserCard(Table().nSingleArray, slot, &record, nullptr);
        return ToWindow(ToEnginePoint(area.Center()));
    }
    void TapCard(int slot) { Tap(CardAt(slot)); }
    // Asks done before each answer, so a state the test waits for isn't answered away. done is
    // asked once more after the loop, so it must still hold then and must bear the extra call. The
    // limit is in seconds of game time.
    bool PlayUntil(std::function<bool()> const& done, float mostSeconds = 400) {
        for (float time = 0; time < mostSeconds && !done(); time += 0.1f) {
            Answer();
            Run(0.1f);
        }
        return done();
    }
    engine::Point change{767, 399};
    engine::Point otherChange{358, 448};

    // The result state alone comes too early. The levels must be filled and the lists of winning
    // cards and steps used up, so that nothing of the display is pending.
    static bool HasShownWinner() {
        return Table().IsGameState(GAMESTATE_RESULT) && !Table().vHandLevel.empty() && Table().vWinCard.empty() &&
               Table().vStepArray.empty();
    }
};

}  // namespace

TEST(PokerScene, AllThreeGamesArePlayedInTurn) {
    CardGame game({1000, 700});
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 9u);
    game.Screenshot("poker-seats");
    game.SitDown();
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 0u);
    for (int const type : {GAMETYPE_HOLDOM, GAMETYPE_7POKER, GAMETYPE_BADUKI}) {
        // Both conditions are needed: the table must have moved on to this game and have reached
        // its betting.
        ASSERT_TRUE(game.PlayUntil([&] { return Table().nGameType == type && Table().IsPlayState_Bet(); }));
        game.Screenshot("poker-bet" + std::to_string(type));
        ASSERT_TRUE(game.PlayUntil(CardGame::HasShownWinner));
        game.Run(1);
        game.Screenshot("poker-result" + std::to_string(type));
        // Adding 0u makes the total unsigned, as the size it is compared with is.
        EXPECT_EQ(game.SpritesLike("cardb0").size(), Table().cAllCard.TotalMoveAreas() + 0u) << "all hands are open";
        EXPECT_EQ(game.SpritesLike("avata_box").size(), type == GAMETYPE_HOLDOM ? 9u : 5u);
    }
    EXPECT_TRUE(game.PlayUntil([] { return Table().IsHoldom(); })) << "and so on";
}

TEST(PokerScene, RaisesByButtonAndBySlider) {
    CardGame game;
    game.SitDown();
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    long long const money = Table()[Table().nSingleArray].second.llMoney;
    game.Screenshot("poker-raise");
    // Half of the money belongs to a pull of 109 units down from the knob's place at 108. The test
    // allows an error of one percent of the money.
    game.DragDesign({731, 108}, {731, 217});
    EXPECT_FALSE(game.IsAsked());
    long long const staked = money - Table()[Table().nSingleArray].second.llMoney;
    EXPECT_NEAR(staked, money / 2.0, money / 100.0);
    EXPECT_TRUE(game.Sees("ralse.png"));

    // The user has already answered, so another game is set up to be asked again and try the
    // button.
    Table().CreateCardProcess(GAMETYPE_HOLDOM, 10, 0);
    Table().PlayDelay(0);
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    game.TapSprite("r75_01.png");
    EXPECT_FALSE(game.IsAsked());
    EXPECT_TRUE(game.Sees("ralse.png"));
}

TEST(PokerScene, RaisesLeaveTheUsersCardsInSight) {
    // The panel may overlap the user's cards by less than this width.
    constexpr float kRimOfCard = 4;
    for (int type = GAMETYPE_HOLDOM; type < GAMETYPE_TOTAL; ++type) {
        for (int seat = 0; seat < (type == GAMETYPE_HOLDOM ? 9 : 5); ++seat) {
            CardGame game;
            while (Table().nGameType != type) Table().NextGameType();
            // The game was switched behind the scene's back. Leaving the table brings up the seats
            // for the new one.
            game.TapSprite("back_01.png");
            game.Tap(CardGame::CenterOf(*game.Sprites("sit.png").at(seat)));
            // Where the user is asked but can't raise, the money box is missing. PlayUntil then
            // answers and goes on to the next chance.
            ASSERT_TRUE(game.PlayUntil([&] { return game.IsAsked() && game.Sees("money_box.png"); }));
            // Makes sure that the order of the seat sprites is that of the table's seats, as the
            // tap above relies on it.
            ASSERT_EQ(Table().nSingleArray, seat);
            game.Screenshot("poker-raise" + std::to_string(type) + std::to_string(seat));
            CFRect const panel = ToFRect(CardGame::DesignBounds(game.SpriteOf("money_box.png")));
            EXPECT_LT(Table().cUserCards.GetUserArea(seat).IntersectRect(panel).Width(), kRimOfCard)
                << "game " << type << ", seat " << seat;
        }
    }
}

TEST(PokerScene, RaisesAtTheLeftEdgeStandInForTheExit) {
    // The place of the exit button in design units. It is tapped by position, because the sprite
    // isn't in sight while the panel covers that edge.
    constexpr engine::Point kExit{63, 30};
    constexpr int kSeatAtTheRight = 7;
    CardGame game;
    // Nobody taps the start button here: the game also begins by itself after a while.
    game.Tap(CardGame::CenterOf(*game.Sprites("sit.png").at(kSeatAtTheRight)));
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    long long const money = Table()[kSeatAtTheRight].second.llMoney;
    game.TapDesign(kExit);
    EXPECT_TRUE(game.IsAsked()) << "nobody leaves by a button that can't be seen";
    // The pull is as long as at the right edge, so it stakes half the money here too, only at x
    // 149 instead of 731.
    game.DragDesign({149, 108}, {149, 217});
    EXPECT_FALSE(game.IsAsked());
    EXPECT_NEAR(Table()[kSeatAtTheRight].second.llMoney, money / 2.0, money / 100.0);
    game.TapDesign(kExit);
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 9u);
}

TEST(PokerScene, OnlyTheFingerOnTheKnobBetsWithIt) {
    CardGame game;
    game.SitDown();
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    long long const money = Table()[Table().nSingleArray].second.llMoney;
    auto const at = [](float x, float y) { return CardGame::ToWindow({x, y}); };
    // Puts the finger down, moves it and leaves it there, because the bet is made only when it is
    // lifted.
    auto const pull = [&](int finger, float from, float to) {
        game.Down(at(731, from), finger);
        game.Move(at(731, to), finger);
        game.Step();
    };
    constexpr int kRestingHand = 1;
    game.Down(at(400, 200), kRestingHand);
    pull(0, 108, 150);
    // Lifting another finger must not place the bet that the first one is still choosing.
    game.Up(at(400, 200), kRestingHand);
    EXPECT_TRUE(game.IsAsked());
    game.Cancel(at(731, 150));
    EXPECT_TRUE(game.IsAsked()) << "the application went to the background";
    EXPECT_EQ(Table()[Table().nSingleArray].second.llMoney, money);

    // The knob stays where the cancelled pull left it, so the next one has to take hold at 150,
    // not at 108.
    pull(0, 150, 217);
    game.Up(at(731, 217));
    EXPECT_FALSE(game.IsAsked());
    EXPECT_NEAR(Table()[Table().nSingleArray].second.llMoney, money / 2.0, money / 100.0);
}

TEST(PokerScene, ACancelledTouchPicksNoCard) {
    CardGame game;
    game.SitDown();
    for (int const choice : {USERSTATE_SELECT, USERSTATE_CHANGE}) {
        // A pick is possible only in the right state and once the cards lie still. After a pick
        // one of the two no longer holds.
        auto const mayPick = [choice] {
            return Table().IsBetUserState(Table().nSingleArray, choice) && !Table().IsMoveCard();
        };
        // PlayUntil stops before it answers, so the choice is still open for the cancelled touch.
        ASSERT_TRUE(game.PlayUntil(mayPick));
        game.Down(CardGame::CardAt(0));
        game.Cancel(CardGame::CardAt(0));
        EXPECT_TRUE(mayPick()) << "the application went to the background";
        EXPECT_TRUE(Table().vChangeCard.empty());
        game.Answer();
        EXPECT_FALSE(mayPick()) << "the next touch counts";
    }
}

TEST(PokerScene, AFoldShowsAtTheSeat) {
    CardGame game;
    game.SitDown();
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    game.TapSprite("fold_green_01.png");
    EXPECT_FALSE(game.IsAsked());
    EXPECT_TRUE(game.Sees("fold.png"));
}

TEST(PokerScene, ExitEmptiesTheTableUntilSomebodySitsDown) {
    CardGame game;
    game.TapSprite("sit.png");
    // Leaves before the game has begun, while the timer is running. The second half of the test
    // leaves in the middle of a game.
    game.Run(0.5f);
    game.TapSprite("back_01.png");
    game.Run(10);
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 9u) << "the timer would have seated everybody again";

    game.SitDown();
    ASSERT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
    game.TapSprite("back_01.png");
    game.Run(10);
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 9u);
    EXPECT_FALSE(game.IsAsked());
    game.SitDown();
    EXPECT_TRUE(game.RunUntil([&] { return game.IsAsked(); }, 60));
}

TEST(PokerScene, SurvivesAnotherWindowAtAnyMoment) {
    CardGame game;
    game.ChangeSurface({480, 800});
    game.Run(1);
    EXPECT_EQ(game.SpritesLike("sit.png").size(), 9u) << "players are shown only once the user sits";
    game.SitDown();
    std::mt19937 random(SoakSeed());
    for (int type = GAMETYPE_HOLDOM; type < GAMETYPE_TOTAL; ++type) {
        // The condition also changes the window, about once in 15 calls, so the new sizes fall at
        // random moments of the game. The last change may come just as the winner has been shown.
        ASSERT_TRUE(game.PlayUntil([&] {
            if (random() % 15 == 0) {
                game.ChangeSurface(
                    {static_cast<float>(300 + random() % 900), static_cast<float>(300 + random() % 600)});
            }
            return Table().nGameType == type && CardGame::HasShownWinner();
        })) << type;
    }
    EXPECT_GT(game.SpritesLike("card").size(), 10u);
}

TEST(PokerScene, TouchesAndPausesAtAnyMomentLeaveItPlayable) {
    CardGame game;
    std::mt19937 random(SoakSeed());
    auto const anywhere = [&] {
        return engine::Point{static_cast<float>(random() % 800), static_cast<float>(random() % 480)};
    };
    for (int i = SoakCount(20000); i > 0; --i) {
        // The finger goes down and up within one round, so touches follow each other and never
        // overlap here.
        int const finger = static_cast<int>(random() % 2);
        engine::Point const from = anywhere();
        game.Down(from, finger);
        game.Step();
        if (random() % 2 == 0) game.Move(anywhere(), finger);
        game.Run(static_cast<float>(random() % 10) / 10);
        // Half of the touches end where they began, as taps; the others end as drags.
        game.Up(random() % 2 == 0 ? from : anywhere(), finger);
        game.Step();
        if (random() % 50 == 0) {
            gcSelection.Pause("");
            game.Run(1);
            gcSelection.Resume("");
        }
        // A difference of one unit in height is enough to change the surface, while the random
        // points still fit it.
        if (random() % 50 == 0) game.ChangeSurface({800, static_cast<float>(480 + random() % 2)});
    }
    game.ChangeSurface({800, 480});
    game.Run(1);
    // The touches may have left the table in any state. The exit brings back the empty seats that
    // SitDown needs.
    game.TapSprite("back_01.png");
    game.SitDown();
    EXPECT_TRUE(game.PlayUntil(CardGame::HasShownWinner));
}
