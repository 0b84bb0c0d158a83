/*
 * Turns the real pipe process into a board that tests can draw, play and read back as text. The
 * constructor builds the board and its motion, Set fills cells from signs, and Sign and Pieces
 * read the result. Signs are indexed by the sum of open sides, so drawing and reading share one
 * table. Touches go through OnTouch at points that At and InStrip supply, and time passes only
 * when a test calls Step.
 */
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <string_view>
#include <vector>

#include "Games/Pipe/PipeProcess.h"
#include "Library/Base/Play/OneFinger.h"

/// Pieces drawn as what they open, by the sum of their LRTB sides.
inline constexpr std::string_view kPipeSigns[] = {"·", "╴", "╵", "┘", "╶", "─", "└", "┴",
                                                  "╷", "┐", "│", "┤", "┌", "┬", "├", "┼"};

/// A board of 7 × 9 cells, or 7 × 10 with lines, that is written as it looks: one text for each row.
struct PipeTable : CTOneFinger<CPipeProcess> {
    using Rows = std::vector<std::string>;

    static constexpr int kHoles = PIPEMODE_HOLE | PIPEMODE_CHECKFRONT | PIPEMODE_MISSEND;
    // Each set contains the one before it, so a flag added to kHoles also reaches kDragToFit.
    static constexpr int kDrag = kHoles | PIPEMODE_DRAG;
    static constexpr int kDragToFit = kDrag | PIPEMODE_OPTIMIZE;

    explicit PipeTable(int mode = kDragToFit, int band = PIPEMOTION_TRACE) {
        CreatePipe(mode, 0, {10, 60}, {64.28571f, 64.28571f}, {1, 1}, 7, mode & PIPEMODE_LINE ? 10 : 9);
        m_cMotion.CreatePipeMotionMgr(band, {0, 0, 480, 55}, {10, 30}, 0);
        SetDelay(0);
        PlayDelay(0);
    }

    void Set(int line, int col, std::string_view sign) {
        // The index of the sign is the sum of its sides: "└" stands at 6, top 2 plus right 4. A
        // text that matches no sign changes nothing, which is how '.' keeps its cell.
        for (int sides = 0; sides < 16; ++sides) {
            // Reset for each sum, because FindDirect leaves the angle alone when there are no
            // sides.
            float angle = 0;
            int const type = CPipe::FindDirect(sides, angle);
            if (kPipeSigns[sides] == sign) GetTType(line, col).SetPipe(type, angle, nullptr);
        }
    }
    /// The rows from `col` down. Signs are several bytes long; '.' leaves a cell as it is.
    void Set(Rows const& rows, int col = 0) {
        for (std::string_view row : rows) {
            for (int line = 0; !row.empty(); ++line) {
                // In UTF-8 "·" takes two bytes and the line signs three. Whatever else stands in a
                // row is cut as three bytes, so rows may hold only these signs and '.'.
                std::size_t const length = row[0] == '.' ? 1 : row.substr(0, 2) == "·" ? 2 : 3;
                Set(line, col, row.substr(0, length));
                row.remove_prefix(length);
            }
            ++col;
        }
    }
    std::string Sign(int line, int col) const { return std::string(kPipeSigns[GetTType(line, col).CheckerPipe()]); }
    int Pieces() {
        int count = 0;
        for (int i = 0; i < TotalLineCol(); ++i) count += GetTType(GetLine(i), GetCol(i)).Type() != PIPETYPE_EMPTY;
        return count;
    }

    void Step(double seconds, double step = 0.05) {
        // The margin of half a step absorbs rounding: one second at 0.05 gives 20 updates even if
        // a tiny remainder is left.
        for (; seconds > step / 2; seconds -= step) OnUpdate(step, step, nullptr);
    }

    int Touch(int phase, CFPoint point, int finger = 0) { return OnTouch(finger, phase, point, 1, 1, nullptr); }
    int Tap(CFPoint point) {
        Touch(TOUCH_DOWN, point);
        return Touch(TOUCH_UP, point);
    }
    int Drag(CFPoint from, CFPoint to) {
        Touch(TOUCH_DOWN, from);
        // The move reaches the end point before the finger lifts there. Only the result of the
        // lift is returned.
        Touch(TOUCH_MOVE, to);
        return Touch(TOUCH_UP, to);
    }
    CFPoint At(int line, int col) const { return GetArea_Pipe(line, col).Center(); }
    CFPoint InStrip(int index) const { return m_cSelector.CellArea(index, 0).Center(); }
};
