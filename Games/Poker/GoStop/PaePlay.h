#pragma once

#include <string>

#include "Games/Poker/GoStop/PaeHand.h"
#include "Games/Poker/GoStop/PaePan.h"
#include "Library/Base/Lists/PairPVector.h"

/// The rules of go-stop for two players: it deals, moves cards between deck, hands, floor and captured piles, and
/// judges. A game drives it call by call. The base is the floor; players are the positions of their hands.
///
/// Without such a hand, counts are 0, searches and totals -1 and everything else false.
class CPaePlay : public CPaePan {
public:
    CPaePlay();

    // Dealing

    bool CreatePae(int players);
    bool SetPaeHand(int player, int id);
    /// A shuffled deck of the first `count` cards. Without the hub, call `CRandom::SetSeed` first: else each start
    /// deals the same.
    void MakeAllPae(int count);
    /// It also empties the floor.
    void ShuffleAllPae();
    void ClearPae();
    /// Deals a game into the lists, in place of what they hold: ten cards for each player and eight for the floor, and
    /// another one for each bonus card there. The caller puts the cards into the hands and on the floor.
    void StartPan(CTVector<int>* first, CTVector<int>* second, CTVector<int>* floor);
    /// Draws a card; -1 when there is none.
    int GetAllPae(bool unused);
    /// Takes a card out of the deck.
    bool DelAllPae(int id);
    /// Append the cards of the same month, or of a month, and answer the list's length.
    int MakePae(int id, CTVector<int>* ids) const;
    int MakePaeNum(int month, CTVector<int>* ids) const;

    // Hands and captured cards: see `CPaeHand`

    bool GetPaeHand(int player, CPaeHand** hand) const { return m_vHands.GetVectorPtr(player, hand); }
    int AddPaeHand(int player, int id);
    bool AddPaeHand(int player, CTVector<int> const* ids);
    bool GetPaeHand(int player, int position, int& id) const;
    bool GetPaeHand(int player, int id, CTVector<int>* ids) const;
    int GetPaeHand_Num(int player, int month) const;
    int GetPaeHand_Type(int player, int type) const;
    int GetPaeHand_Value(int player, int value) const;
    int TotalPaeHand(int player) const;
    bool DelPaeHand(int player, int id);
    bool DelPaeHand(int player);
    /// Notes that a card was captured. Answers its month.
    int AddPae_Used(int id);
    int AddPaeHave(int player, int id, int value);
    int FindPaeHave_USer(int player, int id) const;
    bool DelPaeHave(int player, int id);
    bool MovePaeHave(int player, int id, int value);
    int TotalPaeHave(int player) const;
    bool GetPaeHave(int player, int position, int& id) const;
    bool GetPaeHave_Ghang(int player, int position, int& id) const;
    bool GetPaeHave_10(int player, int position, int& id) const;
    bool GetPaeHave_5(int player, int position, int& id) const;
    bool GetPaeHave_Pe(int player, int position, int& id) const;
    int GetPaeHave_Num(int player, int month) const;
    int GetPaeHave_Type(int player, int type) const;
    int GetPaeHave_Value(int player, int value) const;

    // Moves: from the deck ("all" or "center"), a hand, the floor ("pan") or what is captured ("have"). They answer as
    // the place that the card goes to. Without the player's hand, or when the card isn't where it should be, nothing
    // moves. The deck alone needn't have the card: it may have been drawn before.

    int AddAllToPaeHand(int player, int id);
    int AddAllToPaePan(int id, int line);
    int AddAllToPae_Have(int player, int id, int value);
    int MovePaeCenterToHand(int player, int id);
    int MovePaeCenterToPan(int id, int line);
    // A card that the hand doesn't hold takes the place of a hidden one, and leaves the deck.
    int MovePaeHandToPan(int player, int id);
    /// The same for a given card of the hand.
    int MovePaeHandToPan(int player, int id, int handID);
    int MovePaeHandToHave(int player, int id);
    int MovePaePanToHave(int player, int id);
    bool MovePaeHaveToHave(int from, int to, int id, int value);

    // Turns, missions and judgements

    /// The month on which a played card meets others; -1 when there are none or two, so that there is a choice.
    int FindPae_Line(int id);
    void TurnEnd() { m_nCurrent = -1; }
    /// Sets a combination of cards as a mission, and answers its name (CP949).
    std::string MakeMission(int type, int kind, int value);
    /// 64 for a card of the mission, else 0.
    int JudgeMissionPae(int id) const;
    /// A bit for each mission card captured, from 8 on. When all are, also 1, and 4 from the second answer on.
    int JudgeMission(int player);
    /// What a card means beside the captured ones of its month: 1 when there are three, or 4 with none on the floor; 2
    /// for two here and two there; 16 and 8 when the month's last cards are due; 32 when others are still out. A card
    /// of the mission adds 64, or 128 with none on the floor.
    int JudgeHandPae(int player, int id) const;
    /// The choice that a card offers, 0 to 6, by the captured cards of its month and those on the floor. Appends the
    /// cards that it takes: with 5 and 6 the captured ones, else the card itself.
    int SelectPaeHand(int player, int id, CTVector<int>* ids) const;
    /// Birds, red, blue and grass ribbons of which the opponent has none: from 0x1 on with two cards, from 0x10 on with
    /// three, and from 0x100 on when that was so the last time too.
    int JudgeGodori5(int player);
    /// What the player would pay double for: 1 no brights, 2 no animals, 4 too little junk.
    int JudgeBak(int player) const;
    /// The brights, when the opponent has none: 0x1000 for three with the rain, 0x2000 without it, 0x4000 for four and
    /// 0x8000 for five. When that was so the last time too, also 0x10000 for three, 0x20000 and 0x40000.
    int JudgeGhang(int player);
    // These three judge nothing and answer 0.
    int JudgeStartPan() const;
    int JudgePanPae(int player, int id) const;
    int PaeHave_Pan(int player, int id, CTVector<int>* ids) const;
    /// What to fear from the opponent's hand, the first that applies: 3 its counter, 4 hardly a bonus card about, 5
    /// four brights, 6 two birds, 7 three brights, 9 two brights, 10 to 12 two red, blue or grass ribbons. Else 0.
    int WarningCheck(int player) const;

    CTVVector<int> m_vUsed;  ///< The ids of the captured cards by month and type, else -1.
    CTVector<int> m_vDeck;
    CTVector<int> m_vDrawn;
    CTPairPVector<int, CPaeHand> m_vHands;
    int m_nCurrent = -1;  ///< The card that `FindPae_Line` took last.
    CTVector<int> m_vMission;
    std::string m_strMission;
    int m_nMissionValue = 0;
    int m_nMissionState = -1;
};
