#pragma once

#include <string>

#include "Games/Poker/PaeHand.h"
#include "Games/Poker/PaePan.h"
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
    /// A shuffled deck of the first `count` cards.
    void MakeAllPae(int count);
    void ShuffleAllPae();
    void ClearPae();
    /// Deals a game into the lists. The caller puts the cards into the hands and on the floor.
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

    // Moves: from the deck ("all" or "center"), a hand, the floor ("pan") or what is captured ("have")

    int AddAllToPaeHand(int player, int id);
    int AddAllToPaePan(int id, int line);
    int AddAllToPae_Have(int player, int id, int value);
    int MovePaeCenterToHand(int player, int id);
    int MovePaeCenterToPan(int id, int line);
    int MovePaeHandToPan(int player, int id);
    /// Plays a card of the deck for a hidden one of the hand.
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
    int JudgeMissionPae(int id) const;
    int JudgeMission(int player);
    int JudgeHandPae(int player, int id) const;
    int SelectPaeHand(int player, int id, CTVector<int>* ids) const;
    int JudgeGodori5(int player);
    int JudgeBak(int player) const;
    int JudgeGhang(int player);
    int JudgeStartPan() const;
    int JudgePanPae(int player, int id) const;
    int PaeHave_Pan(int player, int id, CTVector<int>* ids) const;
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
