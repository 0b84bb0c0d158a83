#pragma once

#include "Games/Poker/GoStop/Pae.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// A player's cards in go-stop. The base list is the hand, keyed by card ids. What the player has captured ("have") is
/// listed as a whole, and as a rule also in one of four piles: brights, animals, ribbons or junk.
class CPaeHand : public CTPairVector<int, tagPae> {
public:
    using Pile = CTPairVector<int, tagPae>;

    CPaeHand() = default;
    ~CPaeHand() override { FreePae(); }

    void InitPae();
    void FreePae();
    void ClearPaeHand();

    // The hand

    /// Returns the position; -1 for no card. Only bomb and back cards may be there more than once.
    int AddPaeHand(int id);
    void AddPaeHand(CTVector<int> const* ids);
    /// Takes a back card in the place of one that isn't there.
    bool DelPaeHand(int id);
    void DelPaeHand() { DelVector(); }
    int TotalPaeHand() const { return TotalVector(); }
    bool GetPaeHand(int position, int& id) const { return GetID(position, id); }
    /// Appends the cards of the same month, and sorts the list if asked to. False when it stays empty.
    bool SameNumPaeHand(int id, CTVector<int>* ids, bool sort) const;
    // Cards of a month, with all bits of a type, and of all given kinds.
    int CntSameNumPaeHand(int month) const;
    int CntSameTypePaeHand(int type) const;
    int CntSameValuePaeHand(int value) const;
    /// The most cards of one month, and the first such month.
    int CntMaxNumPaeHand(int& month) const;

    // What is captured. A value of -1 is the card's own.

    /// Files a card by its value. Answers the PAEVALUE_ bit of its pile, or its position; -1 when it was there.
    int AddPaeHave(int id, int value);
    /// The same answers; -1 when it isn't captured.
    int FindPaeHave(int id) const;
    bool FindNumPaeHave(int id, CTVector<int>* ids) const;
    bool DelPaeHave(int id);
    /// Files it anew.
    bool MovePaeHave(int id, int value);
    int CntSameNumPaeHave(int month) const;
    int CntSameTypePaeHave(int type) const;
    int CntSameValuePaeHave(int value) const;
    int TotalPaeHave() const { return m_vHave.TotalVector(); }
    bool GetPaeHave(int position, int& id) const { return m_vHave.GetID(position, id); }
    bool GetPaeHave_Ghang(int position, int& id) const { return m_vGhang.GetID(position, id); }
    bool GetPaeHave_10(int position, int& id) const { return m_v10.GetID(position, id); }
    bool GetPaeHave_5(int position, int& id) const { return m_v5.GetID(position, id); }
    bool GetPaeHave_Pe(int position, int& id) const { return m_vPe.GetID(position, id); }

    // Points. `count` receives the number of such cards. Brights answer something below three cards too, where they
    // score nothing, and junk its whole worth, of which only what exceeds nine scores.

    int PointPaeHave_Ghang(int& count, bool& rain) const;
    int PointPaeHave_Hong(int& count) const;
    int PointPaeHave_Chung(int& count) const;
    int PointPaeHave_Cho(int& count) const;
    int PointPaeHave_Godori(int& count) const;
    int PointPaeHave_10(int& count) const;
    int PointPaeHave_5(int& count) const;
    int PointPaeHave_Pe(int& count) const;

    Pile m_vHave;
    Pile m_vGhang;
    Pile m_v10;
    Pile m_v5;
    Pile m_vPe;
    int m_nCounter = 0;  ///< Read by the warnings to the opponent.
    // The last answers of the judgements.
    int m_nSetFlags = 0;
    int m_nGhangFlags = 0;
    int m_nMissionFlags = 0;
};
