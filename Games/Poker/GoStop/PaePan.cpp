/*
 * Keeps the cards on the floor in a grid of cells beside two lists. Laying a card writes the grid,
 * m_vPan and m_vRecords; taking it off undoes the first two and leaves the records, so
 * TotalPaePanUsed keeps counting until the floor is emptied. Questions about a card or a month
 * read the grid, which has to exist before the first card is laid.
 */
#include "Games/Poker/GoStop/PaePan.h"

namespace {

// These are the cells 4 and 5, behind the four types of a month.
int BonusColumn(tagPae const& bonus) { return bonus.value & PAEVALUE_PE_3 ? kPaeTypes + 1 : kPaeTypes; }

}  // namespace

int CPaePan::CountCards(CTVVector<int> const& grid, int line, int columns) {
    int count = 0;
    // A cell outside the grid counts as empty, since GetVector must succeed before `id` is looked
    // at.
    for (int column = 0, id = -1; column < columns; ++column) count += grid.GetVector(line, column, id) && id != -1;
    return count;
}

int CPaePan::AddPaePan(int id, int line) {
    tagPae const pae = tagPae::Of(id);
    // The grid is written first, so a card that it refuses enters neither list.
    if (pae.IsBomb() || !m_vGrid.ChangeVector(pae.number, pae.type, id)) return -1;
    m_vRecords.FindBeginAddVector(id, pae);
    m_vPan.FindBeginAddVector(id, line);
    // Other cards lie on their own month whatever `line` says, though m_vPan keeps the line given.
    if (line == -1 || !pae.IsBonus()) return pae.number;
    // A bonus card is entered twice: in its own cell, where IsPaePan looks, and on the line, where
    // GetPaePan finds it.
    m_vGrid.ChangeVector(line, BonusColumn(pae), id);
    return line;
}

void CPaePan::AddPaePan(CTVector<int> const* ids, int line) {
    if (!ids) return;
    for (int const id : *ids) AddPaePan(id, line);
}

bool CPaePan::IsPaePan(int id) const {
    tagPae const pae = tagPae::Of(id);
    int cell = -1;
    return m_vGrid.GetVector(pae.number, pae.type, cell) && cell != -1;
}

int CPaePan::SameKindPaePan(int id) const { return CountCards(m_vGrid, tagPae::Of(id).number, kColumns); }
bool CPaePan::SameKindPaePan(int id, CTVector<int>* ids) const { return GetPaePan(tagPae::Of(id).number, ids); }
int CPaePan::FindPaeBonus_PanNum(int id) const { return CountCards(m_vGrid, tagPae::Of(id).number, kPaeTypes); }

bool CPaePan::GetPaePan(int line, CTVector<int>* ids) const {
    if (!ids) return false;
    for (int column = 0, id = -1; column < kColumns; ++column) {
        if (m_vGrid.GetVector(line, column, id) && id != -1) ids->AddVector(id);
    }
    return true;
}

bool CPaePan::GetPaePan(int position, int& id, int& line) const { return m_vPan.GetVector(position, id, line); }

int CPaePan::FindPaeBonus_Pan(int id) const {
    tagPae const pae = tagPae::Of(id);
    // 0 is also a real line, so the caller has to know whether it asks about a bonus card.
    if (!pae.IsBonus()) return 0;
    int const line = m_vGrid.FindBeginVectorCol(BonusColumn(pae), id);
    if (line >= 0) return line;
    // A bonus card laid with -1 is in no line's bonus cell, just in its own.
    return IsPaePan(id) ? pae.number : -1;
}

int CPaePan::GetPaePanMaxNum(int& month) const {
    return MostPaeOfMonth([this](int i) { return CountCards(m_vGrid, i, kPaeTypes); }, month);
}

int CPaePan::GetPaePan_BBuk(CTVector<int>* months) const {
    int count = 0;
    for (int month = 0; month < kPaeMonths; ++month) {
        if (CountCards(m_vGrid, month, kPaeTypes) <= 2) continue;
        ++count;
        if (months) months->AddVector(month);
    }
    return count;
}

bool CPaePan::ClearPaePan(int id) {
    tagPae const pae = tagPae::Of(id);
    m_vPan.FindBeginDelVector(id);
    // The card's line isn't known here, so its column is reset for all lines.
    if (pae.IsBonus()) m_vGrid.ChangeColVector(BonusColumn(pae), -1);
    // This tells whether the cell could be written, not whether the card lay there;
    // MovePaePanToHave asks IsPaePan first.
    return m_vGrid.ChangeVector(pae.number, pae.type, -1);
}

/// Card by card, since a bonus card also lies in its own line.
void CPaePan::ClearPaePanNum(int line) {
    // The ids are gathered first, as ClearPaePan changes the cells that GetPaePan reads.
    CTVector<int> ids;
    GetPaePan(line, &ids);
    for (int const id : ids) ClearPaePan(id);
}

void CPaePan::ClearPaePan() {
    m_vPan.DelVector();
    m_vRecords.DelVector();
    m_vGrid.SetVector(-1);
}
