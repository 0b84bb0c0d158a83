/*
 * Drives the hub's poker game through numbered commands and checks the table behind it. The
 * fixture selects poker and resets the selection. A test that needs a betting round calls Deal
 * first, then sends commands with OnValue or SetBetting and reads the outcome from the hub's own
 * card process. The drawing test puts its own functions behind CFigure's pointers to catch what is
 * drawn, and the last test checks the names of loaded pictures.
 */
#include <cstring>

#include "Games/Poker/CardProcess.h"
#include "Games/Poker/PokerResources.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/ScopedValue.h"
#include "Used/ResourceID.h"

namespace {

using testing::Contains;
using testing::IsSupersetOf;

struct SelectionPoker : HubTest {
    SelectionPoker() {
        // The fixed seed gives each test the same sequence from the drand48 family.
        srand48(1);
        hub.m_nGameType = SELECTIONTYPE_POKER;
        hub.ResetSelection({});
    }
    /// Deals, and lets the cards fly until the first seat is asked.
    void Deal() {
        hub.PokerStart();
        table.CBaseProcess::Play(0);
        // The bound of 1000 steps turns a deal that never reaches the betting into a failed
        // assertion instead of an endless loop. That assertion returns from Deal alone, so the
        // calling test would still go on.
        for (int i = 0; i < 1000 && !table.IsPlayState_Bet(); ++i) table.Update(0.1, 0.1);
        ASSERT_TRUE(table.IsPlayState_Bet());
    }

    // A reference, so a check sees at once what a command changed in the hub.
    CCardProcess& table = hub.m_cCardProcess;
};

TEST_F(SelectionPoker, ACommandStaysInAndAnotherFolds) {
    EXPECT_EQ(table.llAnte, 10);
    hub.OnValue(1, nullptr);
    EXPECT_EQ(table.nPlayState, PLAYSTATE_NONE);
    Deal();
    hub.OnValue(1, nullptr);
    EXPECT_EQ(table[0].second.nBet, BET_SB_CHECK);
    EXPECT_EQ(table.tCurBet.nArray, 1);
    hub.OnValue(1, nullptr);
    EXPECT_EQ(table.tCurBet.nArray, 1) << "it bets for the first seat alone";
    hub.OnValue(4, nullptr);
    EXPECT_TRUE(table.IsDieUserState(1));
    // The turn has come to seat 2. A range of 0.5 bets half of its 9990, which leaves 4995, give
    // or take 1 for rounding.
    hub.SetBetting(BET_SB_RANGE, 0.5);
    EXPECT_NEAR(static_cast<double>(table[2].second.llMoney), 9990 / 2, 1);
}

TEST_F(SelectionPoker, ACommandGoesThroughTheGames) {
    for (int const game : {GAMETYPE_HOLDOM, GAMETYPE_7POKER, GAMETYPE_BADUKI, GAMETYPE_HOLDOM}) {
        // Each command 3 moves one game on, and the fourth one wraps from Baduki back to Holdom.
        hub.OnValue(3, nullptr);
        EXPECT_EQ(table.nGameType, game);
    }
    table.SetRaiseRange(0.1);
    hub.OnValue(5, nullptr);
    EXPECT_EQ(table.dRaiseRange, 0);
    hub.OnValue(6, nullptr);
    hub.OnValue(6, nullptr);
    EXPECT_EQ(table.GetObjectViewCommunityCardTotal(), 2);
    hub.OnValue(7, nullptr);
    EXPECT_EQ(table.GetObjectViewCommunityCardTotal(), 0);
}

// The drawing hooks are plain function pointers, so their lambdas cannot capture anything. The
// text hook reaches the test's list through this pointer, which must be set before drawing starts.
std::vector<std::string>* drawn = nullptr;

TEST_F(SelectionPoker, TheTestDrawingTellsEverything) {
    Calls texts;
    drawn = &texts;
    ScopedValue const text(
        CFigure::pText_Ptr, +[](char const* line, CFPoint pos, CFPoint, float, float, unsigned colour) {
            drawn->push_back(ToString::Format("%s at %g %g %08X", line, pos.x, pos.y, colour));
            return 0;
        });
    // Static, so that the lambda can use it without a capture. It is zeroed separately because a
    // static initializer runs only once, even if the test is repeated.
    static int outlines;
    outlines = 0;
    ScopedValue const quads(
        CFigure::pVertexL_Ptr, +[](tagVector3*, CFigure::Byte, CFigure::Byte, CFigure::Byte, CFigure::Byte,
                                   float width) { outlines += width == 3; });
    Deal();
    CSelection::OnDraw_Poker(0);
    EXPECT_EQ(outlines, 18) << "two cards a seat";
    EXPECT_THAT(texts,
                IsSupersetOf({"State at 125 80 FF0000FF", "Side at 125 200 FF0000FF",
                              "GAMETYPE_HOLDOM at 125 600 FF00FF00", "90[10]0.000000 999.000000 at 125 620 FF00FF00",
                              "PLAYSTATE_BET[BETTURN_START] at 125 660 FF00FF00", "9990 at 185 120 FFFF00FF"}));
    // Nine seats with two cards each used up cDeck[0] to cDeck[17], so index 18 comes next.
    EXPECT_THAT(texts, Contains(tagCard::CardString(table.cDeck[18]) + " at 5 360 FF0000FF")) << "the next card";
}

TEST_F(SelectionPoker, PicturesKeepTheirPlacesHoweverOftenTheyAreNamed) {
    for (int i = 0; i < 2; ++i) {
        CResourceID::LoadPoker();
        using pokerres::kCommonGroup;
        using pokerres::kInGameGroup;
        for (auto const& [picture, name] :
             std::initializer_list<std::pair<pokerres::Picture, char const*>>{{{kCommonGroup, 27}, "heart_01.png"},
                                                                              {{kCommonGroup, 52}, "spade_13.png"},
                                                                              {{kCommonGroup, 84}, "s_n0015.png"},
                                                                              {{kInGameGroup, 10}, "at_01.png"},
                                                                              {{kInGameGroup, 59}, "ralse.png"},
                                                                              {{kInGameGroup, 73}, "timeline.png"}}) {
            EXPECT_EQ(picture.Name(), name);
        }
    }
}

}  // namespace
