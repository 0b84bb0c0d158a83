// Which way round a placed piece goes.
#include <algorithm>
#include <array>

#include "Games/Pipe/PipeProcess.h"

namespace {

// What an opening is worth.
constexpr int kToNothing = 1;
// One pipe outweighs openings to two empty cells, 3 against 2.
constexpr int kToPipe = 3;
constexpr int kAlongFlow = 1;  ///< In addition, to a pipe.

constexpr float kAngles[] = {0, 90, 180, 270};

/// Both sides of each axis that has one of them.
constexpr int AxesOf(int sides) {
    return (sides & LRTB_HORIZONTAL ? +LRTB_HORIZONTAL : 0) | (sides & LRTB_VERTICAL ? +LRTB_VERTICAL : 0);
}

/// Of the two axes the horizontal one comes first.
constexpr int FirstAxis(int sides) { return sides & LRTB_HORIZONTAL ? +LRTB_HORIZONTAL : AxesOf(sides); }

}  // namespace

// Answers 0 outside the board, kAnyPipe for a cell whose piece is of a clear type or has no
// opening, else the open sides. OptimumPipe relies on telling these three apart.
int CPipeProcess::CheckerPipe(int line, int col) const {
    if (!IsUsableLineCol(line, col)) return 0;
    CPipe const& piece = GetTType(line, col);
    int const open = piece.IsClearType() ? 0 : piece.CheckerPipe();
    return open != 0 ? open : CPipe::kAnyPipe;
}

float CPipeProcess::JudgePipe(int flow, int type, float angle, int line, int col) {
    CPipe piece;
    piece.SetPipe(std::clamp(type, +PIPETYPE_EMPTY, +PIPETYPE_CROSS), angle, nullptr);
    if (piece.CheckerPipe() == LRTB_ALL) return angle;

    tagLineCol const cell(line, col);
    int required = 0;
    auto const target = std::ranges::find(m_cvTarget, cell, [](auto const& entry) { return entry.second; });
    if (target != m_cvTarget.end()) {
        required = target->first.State() & ~flow;
    } else {
        for (int side : {LRTB_LEFT, LRTB_RIGHT, LRTB_TOP, LRTB_BOTTOM}) {
            // The first matching side wins, so in the top left corner with both sides in `flow`
            // only the left one is required.
            if (required == 0 && flow & side && IsAtEdge(side, cell)) required = side;
        }
    }
    return OptimumPipe(flow, &piece, required, line, col);
}

float CPipeProcess::OptimumPipe(int flow, CPipe* piece, int required, int line, int col) {
    if (!piece || piece->CheckerPipe() == LRTB_ALL) return 0;

    std::array<int, std::size(grids::kSides)> neighbours;
    auto const lookAround = [&](int distance) {
        int all = 0;
        for (std::size_t i = 0; grids::Step const& step : grids::kSides) {
            all |= neighbours[i++] = CheckerPipe(line + step.line * distance, col + step.col * distance);
        }
        return all != CPipe::kAnyPipe;
    };
    bool const hasNeighbours = lookAround(1);
    // Looking two cells away overwrites `neighbours`, so when nothing is required and the nearest
    // cells are empty, the scoring below uses the farther ones. With nothing there either, the
    // piece keeps its angle.
    if (required == 0 && !hasNeighbours && !lookAround(2)) return piece->GetRotate();

    int const axis = FirstAxis(flow);
    // The side opposite the required one: for LRTB_LEFT that is LRTB_RIGHT. If both are required
    // nothing remains, and the flow's axis is used.
    int preferred = required != 0 ? FirstAxis(required) & ~required : 0;
    if (preferred == 0) preferred = axis;

    // Starting below 0 lets a turn that scores 0 win; if no turn has the required sides, the
    // answer is 0 degrees.
    int best = -1;
    float bestAngle = kAngles[0];
    for (float angle : kAngles) {
        piece->SetRotate(angle);
        if (required != 0 && !piece->IsPipeEdge(required)) continue;
        int score = 0;
        bool isPreferred = false;
        for (std::size_t i = 0; grids::Step const& step : grids::kSides) {
            int const neighbour = neighbours[i++];
            if (neighbour == 0 || !piece->IsPipeEdge(step.side, neighbour)) continue;
            if (neighbour == CPipe::kAnyPipe) {
                score += kToNothing;
            } else {
                score += kToPipe + ((flow | axis) & step.side ? kAlongFlow : 0);
            }
            isPreferred |= (preferred & step.side) != 0;
        }
        // On a tie only a preferred turn replaces the best, so a later preferred one wins over an
        // earlier.
        if (score > best || (score == best && isPreferred)) {
            best = score;
            bestAngle = angle;
        }
    }
    return bestAngle;
}
