/*
 * Keeps what a piece of pipe opens as a mask of four sides, together with the angle that led to
 * it. Setting a type starts from its sides at angle 0, and quarter turns then move mask and angle
 * on together, so the two agree unless an opening grid has set the mask. The way back, from sides
 * to type and angle, lets a path be drawn by joining sides. The rotation shown on screen belongs
 * to the base class and is told of each turn.
 */
#include "Games/Pipe/Pipe.h"

#include <algorithm>
#include <cstdlib>

namespace {

constexpr int kQuarters = 4;

/// What each type opens at angle 0.
constexpr int kOpenSides[] = {0,       LRTB_LEFT, LRTB_LEFT | LRTB_TOP, LRTB_HORIZONTAL, LRTB_HORIZONTAL | LRTB_TOP,
                              LRTB_ALL};

// The plus signs make the enumerators int, because std::clamp wants one type for all its
// arguments.
constexpr int ClampType(int type) { return std::clamp(type, +PIPETYPE_EMPTY, +PIPETYPE_CROSS); }

// Moves the four side bits round in a ring, clockwise. A corner open at left and top opens top and
// right after 1 quarter; 3 quarters equal one turn counterclockwise.
constexpr int TurnSides(int sides, int quarters) {
    return (sides << quarters | sides >> (kQuarters - quarters)) & LRTB_ALL;
}

int SideTowards(tagLineCol cell, tagLineCol neighbour) { return cell.LineColToEdge(neighbour) & LRTB_ALL; }

}  // namespace

CPipe& CPipe::operator=(CPipe const& other) {
    if (&other == this) return *this;
    CPart::operator=(other);
    m_nOpen = other.m_nOpen;
    m_fAngle = other.m_fAngle;
    ShowAngle();
    return *this;
}

void CPipe::SetPipe(int type, bool counterClockwise, bool randomTurn) {
    SetType(type);
    m_nOpen = kOpenSides[ClampType(type)];
    m_fAngle = 0;
    ShowAngle();
    if (m_nOpen == 0 || !randomTurn) return;
    for (long turns = lrand48() % kQuarters; turns > 0; --turns) RotatePipe(0, counterClockwise);
}

void CPipe::SetPipe(CPipe const* other) {
    if (!other) return;
    SetType(other->GetType());
    m_nOpen = other->m_nOpen;
    m_fAngle = other->m_fAngle;
}

void CPipe::SetPipe(tagLineCol previous, tagLineCol cell, tagLineCol next) {
    int sides = SideTowards(cell, previous);
    if (next.IsNonLineCol()) {
        // A path that has not left its first cell gives no direction, so it starts as an end open
        // to the left.
        if (previous == cell) sides = LRTB_LEFT;
    } else if (previous.line == next.line) {
        // Lines are counted from left to right, so neighbours with the same line lie above and
        // below the cell.
        sides = LRTB_VERTICAL;
    } else if (previous.col == next.col) {
        sides = LRTB_HORIZONTAL;
    } else {
        sides |= SideTowards(cell, next);
    }
    // A straight at angle 0 which a path enters from the top and ends in now opens left, top and
    // right, and FindDirect makes it a tee at angle 0.
    if (Type() != PIPETYPE_EMPTY) sides |= MakeDirect(Type(), m_fAngle);
    float angle = 0;
    int const type = FindDirect(sides, angle);
    SetPipe(type, angle, nullptr);
}

void CPipe::SetPipe(int type, float angle, CTDLineCol<int> const* grid) {
    SetPipe(type, /*counterClockwise=*/false, /*randomTurn=*/false);
    if (!grid) return SetRotate(angle);
    // With a grid, its cells beside the centre decide what is open, whatever type and angle would
    // give.
    m_fAngle = angle;
    m_nOpen = 0;
    for (grids::Step const& step : grids::kSides) {
        int through = 0;
        if (grid->GetTType(1 + step.line, 1 + step.col, through) && through != 0) m_nOpen |= step.side;
    }
}

void CPipe::RotatePipe(double seconds, bool counterClockwise) {
    if (Type() == PIPETYPE_EMPTY) return;
    m_nOpen = TurnSides(m_nOpen, counterClockwise ? kQuarters - 1 : 1);
    // Starting from 360 instead of 0 lets the shown turn run back to 270 and not to -90.
    // Clockwise, 270 runs on to 360, which is then kept as 0.
    float const from = counterClockwise && m_fAngle == 0 ? 360 : m_fAngle;
    float const to = from + (counterClockwise ? -90 : 90);
    CPart::SetRotate(seconds, from, to, false);
    m_fAngle = to < 360 ? to : to - 360;
}

void CPipe::SetRotate(float angle) {
    // Four turns either reach the angle or end where they began: for 45, a piece at 0 goes to 90,
    // 0, 90 and back to 0.
    for (int i = 0; i < kQuarters && m_fAngle != angle; ++i) RotatePipe(0, angle < m_fAngle);
}

bool CPipe::IsPipeEdge(int sides, int neighbour) const {
    return std::ranges::any_of(grids::kSides, [&](grids::Step const& step) {
        return IsPipeEdge(sides & step.side) && (neighbour & (grids::OppositeSide(step.side) | kAnyPipe)) != 0;
    });
}

// Types, sides and grids

void CPipe::FillOpening(CTDLineCol<int>* grid, int sides) {
    if (!grid) return;
    if (!grid->IsLineCol(3, 3)) grid->CreateLineCol(3, 3);
    grid->SetTType(0);
    grid->SetTType(1, 1, sides != 0);
    for (grids::Step const& step : grids::kSides) {
        grid->SetTType(1 + step.line, 1 + step.col, (sides & step.side) != 0);
    }
}

void CPipe::PipeValue(int type, CTDLineCol<int>* grid, float angle) {
    int quarters = 0;
    while (quarters < kQuarters && quarters * 90 < angle) ++quarters;
    // An angle of 90 has counted as one quarter and 100 as two. Four quarters are a full circle,
    // hence the remainder.
    FillOpening(grid, TurnSides(kOpenSides[ClampType(type)], quarters % kQuarters));
}

int CPipe::MakeDirect(int type, float angle) {
    if (type != ClampType(type)) return 0;
    int const quarters = angle == 90 ? 1 : angle == 180 ? 2 : angle == 270 ? 3 : 0;
    return TurnSides(kOpenSides[type], quarters);
}

int CPipe::FindDirect(int sides, float& angle) {
    // The first match wins, so a straight is found at 0 or 90 and a cross at 0. Each mask with an
    // open side has a match; an empty one falls through.
    for (int type = PIPETYPE_END; type <= PIPETYPE_CROSS; ++type) {
        for (int quarters = 0; quarters < kQuarters; ++quarters) {
            if (TurnSides(kOpenSides[type], quarters) != (sides & LRTB_ALL)) continue;
            angle = quarters * 90.0f;
            return type;
        }
    }
    return PIPETYPE_EMPTY;
}

// As a piece of a board

void CPipe::Make() {
    // The shown rotation is the source here. The sides are built anew at angle 0 and turned until
    // they fit it; an angle between quarters leaves the piece at 0.
    float const shown = m_cRotate.TCur();
    m_nOpen = kOpenSides[ClampType(Type())];
    m_fAngle = 0;
    SetRotate(shown);
}

void CPipe::SetEmpty() {
    CPart::SetEmpty();
    m_nOpen = 0;
    m_fAngle = 0;
}

CPipePrev& CPipePrev::operator=(CPipePrev const& other) {
    if (&other == this) return *this;
    tagType::operator=(other);
    m_cOpening.CreateLineCol(other.m_cOpening.GetLine(), other.m_cOpening.GetCol());
    m_cOpening.SetTTypeCheck_Array(&other.m_cOpening);
    m_nValue = other.m_nValue;
    return *this;
}
