#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Play/OneFinger.h"
#include "Library/View/Records/ObjectView.h"

/// A board written as it looks: one text for each row of the screen, a digit for each cell, '.' for an empty one. Its
/// cells are 10 units wide, the first at (0, 0).
struct PuzzleTable : CTOneFinger<CPuzzleProcess> {
    using Rows = std::vector<std::string>;

    explicit PuzzleTable(int rules, Rows const& rows = {"123", "231", "312"}, int mode = PUZZLEMODE_TEST) {
        Create(mode, rules, rows);
        Set(rows);
    }
    void Create(int mode, int rules, Rows const& rows) {
        CreatePuzzle(mode, rules, {}, {10, 10}, static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), 0, 0);
    }

    void Set(Rows const& rows) {
        for (int col = 0; std::string const& row : rows) {
            for (int line = 0; char kind : row) GetTType(line++, col).SetPuzzle(kind == '.' ? 0 : kind - '0');
            ++col;
        }
    }
    Rows Get() {
        Rows rows(GetCol());
        for (int col = 0; col < GetCol(); ++col) {
            for (int line = 0; line < GetLine(); ++line) {
                int const kind = GetTType(line, col).Type();
                rows[col] += static_cast<char>(kind == 0 ? '.' : kind + '0');
            }
        }
        return rows;
    }

    /// Begins a play on this board, at once or after a delay.
    void Begin(Rows const& rows, double startDelay = 0) {
        if (!IsLineCol(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()))) {
            Create(m_nPlayMode, m_nPuzzleType, rows);
        }
        SetDelay(startDelay);
        PlayDelay(0);
        Set(rows);
    }
    void Step(int steps = 1, double seconds = 0.05) {
        while (steps-- > 0) OnUpdate(seconds, seconds, nullptr);
    }
    /// Until the board rests; false when it doesn't in a minute.
    bool Rest() {
        for (int i = 0; i < 1200; ++i) {
            Step();
            if (!IsPuzzle()) return true;
        }
        return false;
    }

    template <class Visit>
    void ForEachView(Visit visit) {
        for (int i = 0; i < GetObjectViewTotal(); ++i) {
            tagObjectView view;
            GetObjectView_Puzzle(i, &view);
            visit(view);
        }
    }

    /// In cells, through their middles.
    void Drag(tagLineCol from, tagLineCol to, int finger = 0) {
        Touch(TOUCH_DOWN, from, finger);
        Touch(TOUCH_MOVE, to, finger);
        Touch(TOUCH_UP, to, finger);
    }
    int Touch(int phase, tagLineCol cell, int finger = 0) {
        CFPoint const point = CFPoint(cell.line, cell.col) * 10 + CFPoint(5, 5);
        return OnTouch(finger, phase, point, 1, 1, nullptr);
    }
};

/// Nothing can be joined here but by the 5s that a test adds.
inline PuzzleTable::Rows const kStill = {"12341234", "34123412", "12341234", "34123412",
                                         "12341234", "34123412", "12341234", "34123412"};

inline PuzzleTable::Rows With(PuzzleTable::Rows rows, std::vector<tagLineCol> const& cells, char kind = '5') {
    for (tagLineCol const& cell : cells) rows[cell.col][cell.line] = kind;
    return rows;
}

inline bool HasRun(CPuzzleProcess& game) {
    for (int line = 0; line < game.GetLine(); ++line) {
        for (int col = 0; col < game.GetCol(); ++col) {
            int along = 0;
            int across = 0;
            game.FindSameLineColTType(along, across, line, col);
            if (game.GetTType(line, col).Type() != 0 && std::max(along, across) >= 3) return true;
        }
    }
    return false;
}
