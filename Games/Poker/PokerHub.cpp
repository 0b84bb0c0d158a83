// The share of the hub that the card table has: its calls, its test commands and its test drawing.

#include <algorithm>
#include <array>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/Rules/GameRules.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;

// Both Layout_Poker and test command 3 create the table with this ante, so a table made anew by a
// test plays for the same stake.
constexpr long long kAnte = 10;

// Seat columns are this wide: seat 2 starts at 185 + 90 * 2 = 365.
constexpr int kColumn = 90;
constexpr int kRow = 20;
constexpr int kLeft = 5;
// Shared by the community cards, the labels of the amounts, the state lines and the first column
// of bet kinds, so moving it moves them all.
constexpr int kStateLeft = kLeft + 120;
constexpr int kSeatsLeft = kLeft + 180;
constexpr int kBetsTop = 80;

constexpr float kScale = 0.9f;

void Write(std::string const& text, CFPoint pos, tagViewColor colour) { testdrawing::Write(text, pos, colour, kScale); }

// What is on the table, as texts

void WriteLists(CCardProcess& table) {
    // The deck goes into two columns: card 39 ends the first at y = 780, card 40 starts the second
    // at x = 65, y = 0.
    constexpr int kLongest = 40;
    for (int i = 0; i < table.cDeck.TotalCard(); ++i) {
        CFPoint const pos(i < kLongest ? kLeft : kLeft + 60, kRow * (i % kLongest));
        testdrawing::Write(tagCard::CardString(table.cDeck[i]), pos,
                           i == table.cDeck.BeginCardToArray() ? kBlue : kCyan);
    }
    // The position in the list gives the row, so a hand reads downwards in the order in which its
    // cards are held.
    auto const writeHand = [](CCard const& cards, int x, tagViewColor colour) {
        for (int i = 0; int const card : cards) {
            testdrawing::Write(tagCard::CardString(card), CFPoint(x, kRow * i++), colour);
        }
    };
    writeHand(table.cCommunity, kStateLeft, kCyan);
    for (int seat = 0; CCard const& hand : table.vUserCard) {
        // The position in vUserCard is the seat, which is why it can be compared with nWinArray
        // and gives the column.
        writeHand(hand, kSeatsLeft + kColumn * seat, seat == table.nWinArray ? kBlue : kCyan);
        ++seat;
    }
}

// Looks the level up by the player's ID, not by the seat. A player without an entry gives an empty
// text, which both callers take as the sign to write nothing.
std::string HandText(CCardProcess& table, int player) {
    tagHyperUInt level;
    if (table.vHandLevel.FindBeginVector(player, level) < 0) return {};
    return CGameRules::GetGameCardAlphaBetString(table.nGameType, level);
}

// Works in two passes, because the rows of amounts start below the longest list of bets. The first
// pass writes hands and bets and finds that length, the second writes state and amounts.
void WriteSeats(CCardProcess& table) {
    auto const forEachPlayer = [&](auto visit) {
        for (int seat = 0; seat < table.TotalBetMoney(); ++seat) {
            tagIdentyBetMoney* player = nullptr;
            // A seat for which GetBetMoney returns -1 is skipped but keeps its column, so the
            // others stay in line with their hands from WriteLists.
            if (table.GetBetMoney(seat, &player) != -1) visit(seat, kSeatsLeft + kColumn * seat, *player);
        }
    };
    int mostBets = 0;
    forEachPlayer([&](int, int x, tagIdentyBetMoney const& player) {
        mostBets = std::max(mostBets, player.vBetList.TotalVector());
        if (std::string const hand = HandText(table, player.nID); !hand.empty()) Write(hand, CFPoint(x, 50), kMagenta);
        for (int y = kBetsTop; auto const& [rate, bet] : player.vBetList) {
            Write(CBetMoney::GetBetString(table.nBetType, static_cast<int>(bet.GetInt(1))), CFPoint(x, y), kMagenta);
            y += kRow;
        }
    });
    // With three bets in the longest list this is 80 + 20 * 3 = 140, so the states stand at 140
    // and the first amounts at 160.
    int const top = kBetsTop + kRow * mostBets;
    // The labels after "State" must keep the order of the amounts listed in the second pass, since
    // only the row ties the two together.
    for (int y = top; char const* const label : {"State", "HMoney", "Money", "CallHab", "Call", "Raise", "Side"}) {
        Write(label, CFPoint(kStateLeft, y), kBlue);
        y += kRow;
    }
    forEachPlayer([&](int seat, int x, tagIdentyBetMoney const& player) {
        Write(player.GetStateString(), CFPoint(x, top), seat == table.tCurBet.nArray ? kBlue : kMagenta);
        int y = top;
        for (long long const amount :
             {player.llHMoney, player.llMoney, player.llCallHab, player.llCall, player.llRaise, player.llSide}) {
            // Moves down before it writes, because the row at top already holds the state.
            Write(ToString::ValueToStr(amount), CFPoint(x, y += kRow), kMagenta);
        }
    });
}

void WriteState(CCardProcess& table) {
    auto const write = [](std::string const& text, int y) { Write(text, CFPoint(kStateLeft, y), kGreen); };
    write(CCardProcess::GetGameTypeString(table.nGameType), 600);
    write(ToString::ValueToStr(table.llPot) + "[" + ToString::ValueToStr(table.llAnte) + "]" +
              ToString::Format("%f %f", table.dRaiseRange, table.tCurBet.dRate),
          620);
    write(CCardProcess::GetGameStateString(table.nGameState), 640);
    std::string const step = CCardProcess::GetPlayStepString(table.nPlayState);
    // Outside the betting only the step is written. The bet turn and the text of the current bet
    // are left out.
    if (!table.IsPlayState_Bet()) {
        write(step, 660);
        return;
    }
    write(step + "[" + CBetMoney::GetBetTurnString(table.nBetTurn) + "]", 660);
    write(table.tCurBet.strBet, 680);
}

void WriteBetKinds(CCardProcess const& table) {
    constexpr int kInLine = 10;
    constexpr int kLast = BET_ALLBET;
    std::vector<int> kinds;
    // The two families of games use different sets of kinds, so the set has to be chosen before
    // tCurBet.nBet can be read against it.
    if (table.IsSmallBigType()) {
        kinds = {BET_SB_SMALL, BET_SB_BIG,   BET_SB_MUCK,    BET_SB_CHECK,
                 BET_SB_CALL,  BET_SB_RAISE, BET_SB_RERAISE, BET_SB_RANGE};
    } else {
        // Each kind is a single bit, so doubling walks from BET_DIE up to BET_ALLBET, which is
        // included.
        for (int kind = BET_DIE; kind <= kLast; kind <<= 1) kinds.push_back(kind);
    }
    for (int i = 0; int const kind : kinds) {
        // Ten kinds to a line: the one at index 12 lands at x = 125 + 90 * 2 = 305 and y = 720 +
        // 20 = 740.
        CFPoint const pos(kStateLeft + kColumn * (i % kInLine), 720 + kRow * (i / kInLine));
        // nBet is a mask of the kinds open at present. Those are blue, the others cyan.
        Write(CBetMoney::GetBetString(table.nBetType, kind), pos, table.tCurBet.nBet & kind ? kBlue : kCyan);
        ++i;
    }
}

// The object views, as boxes

struct Drawn {
    tagObjectView record;
    std::array<tagVector3, 4> corners;
    CFRect area;  ///< On the screen.

    bool IsVisible() const { return record.m_bVisible == 1; }
};

/// `get` fills a record and its corners.
Drawn Fetch(auto get) {
    Drawn drawn;
    get(&drawn.record, drawn.corners.data());
    // Needs the record and the corners that `get` has just filled, so it cannot move above that
    // call.
    drawn.area = drawn.record.GetTransformView(drawn.corners.data());
    return drawn;
}

void Fill(Drawn& drawn, tagViewColor line, float width, bool marked) {
    // Fill, outline and mark all take the alpha of the record, so a box fades together with the
    // view it stands for.
    unsigned char const alpha = drawn.record.GetColor().alpha;
    testdrawing::Fill(drawn.corners.data(), testdrawing::WithAlpha(kWhite, alpha));
    testdrawing::Outline(drawn.corners.data(), testdrawing::WithAlpha(line, alpha), width);
    // The mark sits on corner 0, which shows where the order of the corners starts on the screen.
    if (marked) testdrawing::Point(drawn.corners[0], testdrawing::WithAlpha(kRed, alpha), 5);
}

/// All records of one kind.
void DrawAll(int total, auto get, bool marked, bool named) {
    for (int i = 0; i < total; ++i) {
        // Binds the index, so that Fetch can work with getters that take one and with those that
        // also need a seat.
        Drawn drawn = Fetch([&](tagObjectView* view, tagVector3* corners) { get(i, view, corners); });
        if (!drawn.IsVisible()) continue;
        Fill(drawn, kBlue, 1, marked);
        if (!named) continue;
        testdrawing::Label(ToString::Format("%d:%d", drawn.record.Event(), drawn.record.Type()),
                           drawn.area.TopLeft() + CFPoint(10, 10), kCyan);
    }
}

void DrawHand(CCardProcess& table, int seat) {
    static constexpr std::array kSuitColours = {kRed, kGreen, kBlue, kCyan};
    for (int i = 0; i < table.GetObjectViewUserCardTotal(seat); ++i) {
        Drawn drawn = Fetch(
            [&](tagObjectView* view, tagVector3* corners) { table.GetObjectView_UserCard(seat, i, view, corners); });
        if (!drawn.IsVisible()) continue;
        // The name of the hand goes once per seat, 25 above the first card. It is missing while
        // that card is invisible, as the loop has then already moved on.
        if (i == 0) {
            tagIdentyBetMoney* player = nullptr;
            std::string const hand = table.GetBetMoney(seat, &player) >= 0 ? HandText(table, player->nID) : "";
            if (!hand.empty()) testdrawing::Label(hand, drawn.area.TopLeft() - CFPoint(0, 25), kMagenta, kScale);
        }
        bool const isOpen = drawn.record.Event() != 0;
        Fill(drawn, isOpen ? kRed : kBlue, 3, /*marked=*/true);
        testdrawing::Label(ToString::Format("%d:%d", drawn.record.Event(), drawn.record.Type()),
                           drawn.area.TopLeft() + CFPoint(10, 10), kCyan);
        int card = 0;
        // A view may have no card value behind it, and then keeps its plain box. The range check
        // must come first, because the second test indexes vUserCard.
        if (!table.vUserCard.IsUsableArray(seat) || !table.vUserCard[seat].GetCard(i, card)) continue;
        // As an unsigned number a negative suit becomes very large, so the one comparison below
        // rejects it as well as a suit past the last colour.
        unsigned const suit = static_cast<unsigned>(tagCard::CardType(card));
        if (suit >= kSuitColours.size()) continue;
        testdrawing::Label(tagCard::CardNumString(tagCard::CardNum(card)), drawn.area.BottomLeft() + CFPoint(10, 0),
                           kSuitColours[suit]);
    }
}

void DrawViews(CCardProcess& table) {
    // Turns a getter of the table, given as a pointer to member, into the callable that DrawAll
    // expects.
    auto const draw = [&](int total, auto get, bool marked, bool named) {
        DrawAll(
            total, [&](int i, tagObjectView* view, tagVector3* corners) { (table.*get)(i, view, corners); }, marked,
            named);
    };
    // The calls stand in drawing order: resting chips first, then cards, the stacks of the seats,
    // and moving chips last.
    draw(table.GetObjectViewChipTotal(), &CCardProcess::GetObjectView_Chip, /*marked=*/false, /*named=*/false);
    draw(table.GetObjectViewAllCardTotal(), &CCardProcess::GetObjectView_AllCard, /*marked=*/true, /*named=*/false);
    draw(table.GetObjectViewCommunityCardTotal(), &CCardProcess::GetObjectView_CommunityCard, /*marked=*/true,
         /*named=*/true);
    for (int seat = 0; seat < table.GetTotalUser(); ++seat) DrawHand(table, seat);
    // Each stack numbers its own chips from 0 and has its own getter, so it goes to DrawAll
    // directly and not through `draw`.
    for (auto const& [key, stack] : table.cChip.vSeatChips) {
        DrawAll(
            stack->GetObjectViewTotal(),
            [&](int i, tagObjectView* view, tagVector3* corners) { stack->GetObjectView(i, view, corners); },
            /*marked=*/true, /*named=*/false);
    }
    draw(table.GetObjectViewChipMoveTotal(), &CCardProcess::GetObjectView_ChipMove, /*marked=*/true, /*named=*/false);
}

// Test commands

/// Bets the first of the kinds that is open.
void BetFirstOf(CCardProcess& table, std::initializer_list<int> kinds) {
    // The order of the list is the priority. If none of its kinds is open, no bet is made.
    auto const* const kind = std::ranges::find_if(kinds, [&](int each) { return (table.tCurBet.nBet & each) != 0; });
    if (kind != kinds.end()) table.SetBetting(table.tCurBet.nArray, *kind, table.dRaiseRange);
}

void StayIn(CCardProcess& table) {
    // Does nothing, not even a step, unless IsBetSingle(0) holds. Fold below has no such condition
    // and bets for whichever seat is current.
    if (!table.IsBetSingle(0)) return;
    if (table.IsSmallBigType()) {
        BetFirstOf(table, {BET_SB_SMALL, BET_SB_BIG, BET_SB_CHECK, BET_SB_CALL});
    } else {
        // BET_CALL comes first, so BET_CHECK is bet only where calling is not open.
        BetFirstOf(table, {BET_CALL, BET_CHECK});
    }
    table.PlayStep(false);
}

void Fold(CCardProcess& table) {
    // Outside the betting there is nothing to fold, and the command only moves the game on by a
    // step.
    if (table.IsPlayState_Bet()) {
        if (table.IsSmallBigType()) {
            // While BET_SB_SMALL or BET_SB_BIG is open, that one is placed. BET_SB_MUCK gets its
            // turn only when neither is.
            BetFirstOf(table, {BET_SB_SMALL, BET_SB_BIG, BET_SB_MUCK});
        } else {
            BetFirstOf(table, {BET_DIE});
        }
    }
    table.PlayStep(false);
}

void ShowRandomCard(CCardProcess& table) {
    // Taken before the card is added, since the new card's place, count + 1, is worked out from
    // it.
    int const count = table.cCommunityCard.TotalFlaxMgrs();
    CFPoint const from = table.cAllCard.GetAllCard(table.cDeck.NextRestCard());
    double wait = 0;
    // The value is drawn at random and not from cDeck, which lends only the starting position. It
    // can therefore repeat a card that is already on the table.
    table.cCommunityCard.AddCommunityCardAreaIn(wait, RandomBelow(kDeckCards), from, table.cAllCard.cpfScale,
                                                count + 1);
}

}  // namespace

// Works on the hub it is given, whereas OnValue_Poker and OnDraw_Poker go to gcSelection.
void CSelection::Layout_Poker(CSelection& hub) { hub.m_cCardProcess.CreateCardProcess(GAMETYPE_HOLDOM, kAnte, 0); }

// Passes true to PlayStep, where the test commands pass false.
int CSelection::PokerStart() { return m_cCardProcess.PlayStep(true); }

int CSelection::IsAutoBet(double& rate) { return m_cCardProcess.GetSingleAutoBet(0, rate); }

void CSelection::SetBetting(int kind, double rate) {
    // The bet is placed for the seat that must act, whichever that is; the caller cannot name
    // another.
    m_cCardProcess.SetBetting(m_cCardProcess.tCurBet.nArray, kind, rate);
}

int CSelection::OnValue_Poker(int code, tagHyperInt*) {
    // Both statics outlive a call, so a repeated command alternates or moves on, even after the
    // table has been created anew.
    static bool byNumber = false;
    static int nextGame = GAMETYPE_HOLDOM;
    CCardProcess& table = gcSelection.m_cCardProcess;
    switch (code) {
        case 0:
            // The first use sorts with false, the next with true, and so on in turn.
            table.SortCard(table.nSingleArray, byNumber);
            byNumber = !byNumber;
            break;
        case 1: StayIn(table); break;
        case 2:
            if (table.IsPlayState_Change()) table.SetChangeCard();
            break;
        case 3:
            table.CreateCardProcess(nextGame, kAnte, 0);
            // Wraps after the last type. The first use creates GAMETYPE_HOLDOM again, the type
            // Layout_Poker starts with, and only the second use moves past it.
            nextGame = (nextGame + 1) % GAMETYPE_TOTAL;
            break;
        case 4: Fold(table); break;
        // Lowers the raise by 0.2 and stops at 0: from 0.5 it goes to 0.3, to 0.1 and then to 0.
        case 5: table.SetRaiseRange(std::max(table.dRaiseRange - 0.2, 0.0)); break;
        case 6: ShowRandomCard(table); break;
        case 7: table.cCommunityCard.ClearCommunityCard(); break;
    }
    return 0;
}

int CSelection::OnDraw_Poker(int) {
    // Only reads the table for its display; the texts go out before the boxes.
    CCardProcess& table = gcSelection.m_cCardProcess;
    WriteLists(table);
    WriteSeats(table);
    WriteState(table);
    WriteBetKinds(table);
    DrawViews(table);
    return 0;
}
