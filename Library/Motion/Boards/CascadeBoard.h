#pragma once

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Type.h"
#include "Library/Motion/Boards/Cascade.h"
#include "Library/Motion/Boards/Cells.h"
#include "Library/Motion/Boards/DLineCol.h"

/// What the boards of typed cells and of pieces have in common: where their cells lie, how types are drawn, and what is
/// waiting to be cleared and refilled.
///
/// A type's weight is the number of the board's cells less those that hold it, so that what is rare comes more often.
/// The lists outlive a new creation of the board; what no longer fits in is passed over.
template <class T>
class CTCascadeBoard : public CTDLineCol<T>, public tagCells {
public:
    using Cells = typename CTDLineCol<T>::Cells;

    /// Marks a cell for clearing. False outside the board.
    virtual bool SetLineCol(int line, int col) {
        if (!this->IsUsableLineCol(line, col)) return false;
        m_cvClear.AddVector(tagLineCol(line, col));
        return true;
    }

    /// A random type.
    virtual int MakeType() { return m_cRandom.GetRandom(false) + 1; }

    // Hooks, which do nothing here.
    /// For each cell that is being cleared, with what it still holds.
    virtual void ClearLineCol(int /*side*/, int /*line*/, int /*col*/, tagType /*word*/) {}
    /// After clearing, with the number of marks and the type word of the first.
    virtual void ClearLineCol(int /*count*/, tagType /*word*/) {}
    /// After each refill of slid stripes.
    virtual void FillLineCol() {}

    CRandom m_cRandom;                ///< The weight of type i + 1 is at index i.
    CTDLineCol<tagType> m_cPrevType;  ///< The owner's, for the views whose names end with `_Prev`.
    CTVector<tagLineCol> m_cvFill;    ///< Cells whose type the step in place draws again.
    CTVector<tagLineCol> m_cvClear;   ///< Cells marked for clearing.
    cascade::Shifts m_cvShift;        ///< Stripes that wait for their slide and refill.
    /// What cleared cells held in the high half of their type word, and where. Only appended to.
    CTPairVector<int, tagLineCol> m_cvSpecial;

protected:
    /// Takes a new grid and chooser. Seeds the random streams from the time.
    bool CreateBoard(int types, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols) {
        static_cast<tagCells&>(*this) = {origin, size, gap};
        if (!CTDLineCol<T>::CreateLineCol(lines, cols)) return false;
        CRandom::SetSeed();
        m_cRandom.CreateRandom(types, this->TotalLineCol(), 0);
        m_cRandom.SetMulti(100);
        return true;
    }

    /// Back to an untyped board: no marks, full weights.
    void ResetBoard() {
        this->ClearCheck();
        this->ClearDisable();
        m_cRandom.SetRandom(this->TotalLineCol());
    }
    void LowerWeight(int type) { m_cRandom.Decrease(type - 1, 1); }
    void RaiseWeight(int type) { m_cRandom.Increase(type - 1, 1); }

    /// Clears the listed cells. `at(cell)` gives what stands there or null, and `empty(element)` empties it.
    template <class At, class Empty>
    void ClearCells(int side, Cells* cells, cascade::Shifts* shifts, CTPairVector<int, tagLineCol>* special, At at,
                    Empty empty) {
        if (!cells) return;
        int const count = static_cast<int>(cells->size());
        auto* const first = count > 0 ? at(cells->front()) : nullptr;
        tagType const word = first ? first->GettType() : tagType();
        if (cascade::IsSide(side)) {
            cascade::Queue queue(side, *this, shifts);
            // By index, since a hook may mark further cells.
            for (std::size_t i = 0; i < cells->size(); ++i) {
                tagLineCol const cell = (*cells)[i];
                auto* const element = at(cell);
                if (!element) continue;
                if (!element->IsClearType()) {
                    if (special && element->GetSType2() != 0) special->AddVector(element->GetSType2(), cell);
                    ClearLineCol(side, cell.line, cell.col, element->GettType());
                    RaiseWeight(element->Type());
                    empty(*element);
                    this->SetCheck(cell.line, cell.col, 0);
                }
                queue.Add(cell);
            }
            cells->clear();
        }
        ClearLineCol(count, word);
    }

    /// Draws the types of the listed cells that aren't empty anew, and empties the list. Weights stay.
    template <class At, class Retype>
    bool RetypeCells(Cells* cells, At at, Retype retype) {
        if (!cells) return false;
        for (std::size_t i = 0; i < cells->size(); ++i) {
            tagLineCol const cell = (*cells)[i];
            auto* const element = at(cell);
            if (element && !element->IsClearType()) retype(*element, cell);
        }
        cells->clear();
        return true;
    }
};
