#pragma once

#include "Games/Poker/GoStop/Pae.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"

/// The floor of go-stop, a pile for each month. The owner makes the grid: 13 lines of 6 cells, all -1.
class CPaePan {
public:
    static constexpr int kColumns = 6;

    /// Lays a card down, on the pile of a line or with -1 on none. Answers the line; -1 when it can't lie there.
    int AddPaePan(int id, int line);
    void AddPaePan(CTVector<int> const* ids, int line);
    bool IsPaePan(int id) const;
    /// How many cards lie on the card's month.
    int SameKindPaePan(int id) const;
    bool SameKindPaePan(int id, CTVector<int>* ids) const;
    /// Appends the cards of a line.
    bool GetPaePan(int line, CTVector<int>* ids) const;
    bool GetPaePan(int position, int& id, int& line) const;
    /// How many cards lie on the card's month, without bonus cards.
    int FindPaeBonus_PanNum(int id) const;
    /// The line on which a bonus card lies; -1 when it doesn't. 0 for other cards.
    int FindPaeBonus_Pan(int id) const;
    /// The most cards on one month, and the first such month.
    int GetPaePanMaxNum(int& month) const;
    /// How many months have three cards or more. `months` may be null.
    int GetPaePan_BBuk(CTVector<int>* months) const;
    int TotalPaePan() const { return m_vPan.TotalVector(); }
    int TotalPaePanUsed() const { return m_vRecords.TotalVector(); }
    // Take a card, a line, or everything from the floor.
    bool ClearPaePan(int id);
    void ClearPaePanNum(int line);
    void ClearPaePan();

    /// Card ids, or -1: a month's cards by type, then the double and the triple bonus card laid on it.
    CTVVector<int> m_vGrid;
    CTPairVector<int, int> m_vPan;         ///< The cards on the floor and the lines they were laid on.
    CTPairVector<int, tagPae> m_vRecords;  ///< All cards that were laid since the floor was emptied.

protected:
    /// How many of a line's first cells hold a card.
    static int CountCards(CTVVector<int> const& grid, int line, int columns);
};
