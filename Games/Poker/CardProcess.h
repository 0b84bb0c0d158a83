#pragma once

#include <string>

#include "Games/Poker/Bets/BetMoney.h"
#include "Games/Poker/Bets/BetTable.h"
#include "Games/Poker/Bets/DivisionMoney.h"
#include "Games/Poker/PlayData.h"
#include "Games/Poker/Rules/Card.h"
#include "Games/Poker/Rules/PokerCodes.h"
#include "Games/Poker/Rules/PokerRules.h"
#include "Games/Poker/Table/AllCard.h"
#include "Games/Poker/Table/Chip.h"
#include "Games/Poker/Table/CommunityCard.h"
#include "Games/Poker/Table/UserCard.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Play/GameProcess.h"

/// The card table: one user plays hold'em, seven-card poker and baduki in turn against players of the computer. It
/// knows no picture: it takes touches, bets and time, and gives out CARDMESSAGE_ codes and eight groups of object
/// views.
///
/// A hand is a plan of PLAYSTATE_ steps. `PlayStep` runs one. Between steps the table moves, and once it rests a play
/// timer leads on to the next; only the user's bets, choices and exchanges wait for calls from the scene.
///
/// Seats are addressed by their index in the betting engine's list, players by their ids. Cards are card values.
/// CardProcess.cpp runs the steps, CardProcessTable.cpp sets up the table, CardProcessBet.cpp bets,
/// CardProcessCards.cpp chooses and exchanges cards, and CardProcessResult.cpp ranks the hands.
class CCardProcess : public CBetMoney, public CTGameProcess<CBaseProcess> {
public:
    using Marks = CTPairVector<int, int>;
    using Levels = CTPairVector<int, tagHyperUInt>;

    CCardProcess() { InitCardProcess(); }
    ~CCardProcess() override { FreeCardProcess(); }
    CCardProcess(CCardProcess const&) = delete;
    CCardProcess& operator=(CCardProcess const&) = delete;

    void InitCardProcess();
    void FreeCardProcess();

    // The framework's hooks

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    int TouchDown(int id, CFPoint point, double time, double time2) override;
    int TouchMove(int id, CFPoint point, double time, double time2) override;
    int TouchUp(int id, CFPoint point, double time, double time2) override;
    int Update_Ing(double dt, double scaledDt) override;
    bool AutoPrev() override { return true; }
    /// Starts a hand.
    void PlayStart() override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    int ObjectMessage(unsigned code, int value, tagHyperUInt payload) override;
    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;
    using CBaseProcess::StringToRecord;
    int StringToRecord(RecordLines* lines) override;

    // Steps

    /// Runs the next step, with `start` the first of a new hand, and answers the play state.
    int PlayStep(bool start);
    /// Makes the plan of a hand.
    void PreSet();
    void DealCard(int dealer, int count, bool community, bool open, bool bundle);
    /// Reads the cards of the last deal one by one. False at the last one already.
    bool DealProcess(int& key, int& card);
    /// Goes on by itself where nobody has to be waited for.
    void ProcessAutoPlaySingle();
    bool IsMoveCard();
    void TimerAutoPlay(int event);
    void SetGameState(int state);
    bool IsGameState(int state) const { return nGameState == state; }
    bool IsHoldom() const { return nGameType == GAMETYPE_HOLDOM; }
    bool Is7Poker() const { return nGameType == GAMETYPE_7POKER; }
    bool IsBaduki() const { return nGameType == GAMETYPE_BADUKI; }
    bool IsPlayState_Select() const { return nPlayState == PLAYSTATE_SELECT; }
    bool IsPlayState_Change() const { return nPlayState == PLAYSTATE_CHANGE; }
    bool IsPlayState_Bet() const { return nPlayState == PLAYSTATE_BET; }
    static std::string GetGameTypeString(int type);
    static std::string GetGameStateString(int state);
    static std::string GetPlayStepString(int state);
    // Along a ring of `size` places.
    static int IncreaseArray(int a, int b, int size);
    static int DecreaseArray(int a, int b, int size);

    // The table and its seats

    /// Lays out the table for a game and seats the players.
    void CreateCardProcess(int gameType, long long ante, float rate);
    void NextGameType();
    /// Clears the table for a new hand.
    void ClearCardProcess();
    /// The user takes this seat, and new players all others.
    void SetSinglePos(int array);
    // These answer the seat index, or below 0.
    int AddUser(int id, long long money);
    int AddUser(int array, int id, long long money);
    void DelUser(int array);
    void DelUser();

    // The view records, for test displays

    int GetObjectViewAllCardTotal() const { return cAllCard.GetObjectViewTotal(); }
    int GetObjectViewCommunityCardTotal() const { return cCommunityCard.GetObjectViewTotal(); }
    int GetObjectViewUserCardTotal(int array) const;
    int GetObjectViewChipTotal() const { return cChip.cMoveChips.GetObjectViewTotal(); }
    int GetObjectViewChipMoveTotal() const { return cChip.GetObjectViewTotal(); }
    CFRect GetObjectView_AllCard(int index, tagObjectView* view, tagVector3* corners) const;
    CFRect GetObjectView_CommunityCard(int index, tagObjectView* view, tagVector3* corners) const;
    CFRect GetObjectView_UserCard(int array, int index, tagObjectView* view, tagVector3* corners) const;
    CFRect GetObjectView_Chip(int index, tagObjectView* view, tagVector3* corners) const;
    CFRect GetObjectView_ChipMove(int index, tagObjectView* view, tagVector3* corners) const;

    // Betting

    /// Bets for a seat, whatever is open to it.
    void SetBetting(int array, int kind, double rate);

    // Bets of the seat that must act. False, and nothing happens, when the game or the open kinds don't have them.
    bool SetBettingSBSmall();
    bool SetBettingSBBig();
    bool SetBettingSBMuck();
    bool SetBettingSBCheck();
    bool SetBettingSBCall();
    bool SetBettingSBRaiseRange(double rate);
    bool SetBettingSBFull();
    bool SetBettingDie();
    bool SetBettingCheck();
    bool SetBettingCall();
    bool SetBettingBBing();
    bool SetBettingDouble();
    bool SetBettingQuarter();
    bool SetBettingHalf();
    bool SetBettingFull();
    bool SetBettingAllIn();

    // The buttons of the bet popup, in any game.
    bool CheckBettingDieMuck();
    bool CheckBettingCheck();
    bool CheckBettingCall();
    bool CheckBettingBBingDouble10();
    bool CheckBettingQuarter25();
    bool CheckBettingHalf50();
    bool CheckBettingFull100();
    bool CheckBettingAllIn();

    /// Whether this seat must bet; without a seat, whether the user must.
    bool IsBetSingle(int array) const;
    bool IsBetSingle() const { return IsBetSingle(nSingleArray); }
    /// Bets for a player of the computer.
    void AutoBetting();
    /// The bet kind when there is no choice, else 0.
    int GetAutoBet() const;
    /// The kind and rate to bet for a seat, or 0 when it must choose itself. -1 is any player of the computer.
    int GetSingleAutoBet(int array, double& rate);
    int MakeSelectLevelToBet(double& rate);
    /// Another dealer, after a fold.
    void ChangeDealder();
    /// Plays so many hands at once, and answers the play state.
    int PlayEndProcess(int hands);

    // Choosing and exchanging cards

    /// Lists the seats in the order of betting.
    void SetStep();
    /// Turns all listed hands up. False when there are none.
    bool OpenProcess();
    bool OpenProcess(int& array);

    void SetSelect();
    void SetAllSelect();
    /// The chosen card becomes the last, either by an exchange of places or by moving up.
    bool SelectCard(int array, int card, bool swap);
    bool SelectCardArray(int array, int slot, bool swap);
    bool SelectProcess();

    void SetChange();
    void SetAllChange();
    /// Exchanges the cards that the user has marked.
    void SetChangeCard();
    void SetChangeCard(int array, Marks const* marks);
    void SetChangeCard(int array);
    bool ChangeProcess();

    bool SortCard(int array, bool byNumber);
    void DelCard(int array, int card);

    // Ranking

    /// Ranks what everybody can see.
    void MakeWinner();
    /// Judges all hands and divides the pot.
    void SetResult(bool showdown);
    /// Shows a winner. False when there is none left.
    bool WinCardProcess();
    std::string PokerTypeString(int id);
    std::string PrevBetString() const;
    bool MakeProbability(int array, CPokerRules::Counts* counts, tagHyperUInt* level);
    bool MakeProbability(CTVector<CPokerRules::Counts>* tables, Levels* levels);

    // The state, open for others to read

    CCard cDeck;  ///< The cursor stands on the next card to deal.
    CCard cCommunity;
    CTVector<CCard> vUserCard;
    CAllCard cAllCard;
    CCommunityCard cCommunityCard;
    CUserCards cUserCards;
    CChip cChip;
    Levels vHandLevel;  ///< By player id, the best first.
    CTPairVector<int, tagPlayData> vPlayData;
    CDivisionMoney cDivisionMoney;
    CTVector<int> vPlayStep;
    CTPairVector<int, int> vDealPlan;   ///< DEALPLAN_ bits and the number of cards.
    Marks vChangeCard;                  ///< What the user has marked: card value and slot.
    CTPairVector<int, int> vDealQueue;  ///< The last deal: seat, or community slot, and card value.
    CTVector<int> vStepArray;
    CTPairVector<int, CCard> vWinCard;
    int nGameType;
    int nPlayState;
    int nGameState;
    int nBetTurn;
    int nWinArray;
    int nDealerArray;
    int nSingleArray;  ///< The user's seat.
    float fDivisionRate;
    int nPlayCount;
    CBetTableMgr cBetTableMgr;

private:
    // Null for a bad index. A seat that nobody has taken has no player, but a hand.
    tagIdentyBetMoney* Player(int array);
    CCard* Hand(int array) { return vUserCard.IsUsableArray(array) ? &vUserCard[array] : nullptr; }
    /// The player, where it plays this hand and hasn't folded.
    tagIdentyBetMoney* ActivePlayer(int array);
    /// The seats that are still in the hand, in betting order.
    CTVector<int> SeatsFrom(int dealer) const;
    void SendTable(int value) { SendDBaseMessage(CARDMESSAGE_TABLE, value); }
    void SendSeat(unsigned message, int kinds, int array, int id);

    // Steps
    void BeginHand();
    bool IsWaitingForPlayers() const;
    bool IsHandOver() const { return IsGameState(GAMESTATE_RESULT) || IsGameState(GAMESTATE_END); }
    void StepStart();
    void StepDeal(bool community);
    void StepBet();
    void StepEnd(bool showdown);
    void WaitForStep(int event, double seconds) { SetPlayTimer(CARDTIMER_ID, event, seconds); }

    bool TakeCard(int& card);
    /// Where dealt cards set out from.
    CFPoint DeckTop() { return cAllCard.GetAllCard(cDeck.NextRestCard()); }
    void DealCommunity(int count);
    void DealSeats(int dealer, int count, bool open, bool bundle);
    bool PublishHands(CObjectViewMgr& still, CObjectViewMgr& moving);

    void LayOutSeats();
    /// Makes the player at home at the seat that the betting engine gave it, if any.
    int SeatPlayer(int array, int id);

    bool BetIfOpen(bool isItsGame, int kind, double rate);
    /// In hands without a table.
    void ChooseForUser();

    void TouchCard(CFPoint point);
    void MarkCard(int slot);

    /// The hand and the community cards, from position `first` on.
    CTVector<int> CardsOf(int array, int first) const;
    tagHyperUInt LevelOf(CTVector<int>& cards) const;
    /// Ranks what everybody can see of hands that show at least so many cards. In seven-card poker the best one deals.
    void RankShown(int fewest);
    void SortLevels();
    /// Ranks all hands and answers the ids of those who win: one, or nobody.
    CTVector<int> JudgeHands();
    /// Enters the hand into the players' records, and lists the winning cards.
    void RecordHands(CTVector<int> const& winners);
    /// Who can't pay the next stake then leaves.
    void DividePot(CTVector<int> const& winners);
    CTVVector<int> UnseenCards() const;
};
