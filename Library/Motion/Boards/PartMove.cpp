/*
 * Turns the note of where a piece's content came from into a path for its mover. Assignments note
 * a start through `TakeMoveFrom`, and `StepMove` or a direct call then builds the legs and plays
 * them. Playing drops the note, so each start is used for one glide. Positions are worked out from
 * cells when a glide begins.
 */
#include "Library/Motion/Boards/PartMove.h"

namespace {

/// A way that so far has only its start.
void StartWay(CMovePos& mover, CFPoint start) {
    // Old legs must go first, or the new ones would be added behind them.
    mover.StopDelProcess();
    mover.m_tMove.SetProcess(0);
    mover.SetPos(start, true);
}

void AddLeg(CMovePos& mover, double seconds, float speed, CFPoint to) {
    // At speed 220 a leg of 110 units takes half a second, whereas with seconds given each leg
    // takes equally long.
    if (seconds == 0) {
        mover.AddPosProcessVelocity(to, true, speed);
    } else {
        mover.AddPosProcess(seconds, to, true);
    }
}

}  // namespace

void tagPartMove::ClearPos() {
    m_tMoveLineCol = kNoCell;
    m_cvMoveList.DelVector();
}

void tagPartMove::AddMoveFrom(double seconds, tagLineCol cell) {
    m_tMoveLineCol = cell;
    m_cvMoveList.AddVector(seconds, cell);
}

void tagPartMove::TakeMoveFrom(tagPartMove const& other, tagLineCol cell) {
    // Content that goes from A to B and on to C before any glide keeps A as its start. It is read
    // first because `AddMoveFrom` overwrites the field.
    tagLineCol const start = other.m_tMoveLineCol.IsNonLineCol() ? cell : other.m_tMoveLineCol;
    AddMoveFrom(0, cell);
    m_tMoveLineCol = start;
}

CFPoint tagPartMove::GetMovePos(CMovePos const& mover, tagPieceCells const& cells, tagLineCol own) {
    // A resting piece follows a changed origin at once, but a moving one keeps the coordinates it
    // was sent with.
    return mover.IsMove() ? CFPoint(mover) : cells.PosOf(own);
}

CFRect tagPartMove::GetMoveArea(CMovePos const& mover, tagPieceCells const& cells, tagLineCol own) {
    return {GetMovePos(mover, cells, own), cells.m_ptSize};
}

// A noted start stays, so `StepMove` can begin that glide after the delay.
bool tagPartMove::SetDelay(CMovePos& mover, double seconds, tagPieceCells const& cells, tagLineCol own) {
    mover.SetProcessDelay(seconds);
    mover.SetPos(cells.PosOf(own), true);
    return mover.PlayDelay();
}

bool tagPartMove::PlayMove(CMovePos& mover) {
    mover.m_tMove.SetPow(PROCESSPOW_SQRT_SIN);
    // The legs are in the mover by now. If the start stayed, every further step would begin the
    // glide anew.
    ClearPos();
    return mover.Play(0, 0, false);
}

bool tagPartMove::MakeSetMove(CMovePos& mover, double seconds, float speed, tagPieceCells const& cells,
                              tagLineCol own) {
    if (m_tMoveLineCol.IsNonLineCol()) return false;
    mover.StopDelProcess();
    // Drops a delay left by `SetDelay`, which would hold the glide back.
    mover.SetProcessDelay(0);
    CFPoint const from = cells.PosOf(m_tMoveLineCol);
    if (seconds == 0) {
        mover.SetPosProcessVelocity(from, cells.PosOf(own), speed);
    } else {
        mover.SetPosProcess(seconds, from, cells.PosOf(own));
    }
    return PlayMove(mover);
}

// Needs no noted start, and drops one. With 0.3 seconds the way out and back takes 0.6.
bool tagPartMove::MakeSetDiffMove(CMovePos& mover, double seconds, float speed, CFPoint offset,
                                  tagPieceCells const& cells, tagLineCol own) {
    CFPoint const home = cells.PosOf(own);
    StartWay(mover, home);
    AddLeg(mover, seconds, speed, home + offset);
    AddLeg(mover, seconds, speed, home);
    return PlayMove(mover);
}

bool tagPartMove::MakeSetListMove(CMovePos& mover, double seconds, float speed, tagPieceCells const& cells,
                                  tagLineCol own) {
    // For the list A, B, C and the own cell D the way starts at C and has the legs B, A and D. An
    // empty list gives one leg that stays on the own cell.
    int i = m_cvMoveList.TotalVector() - 1;
    StartWay(mover, cells.PosOf(i < 0 ? own : m_cvMoveList[i].second));
    while (--i >= 0) AddLeg(mover, seconds, speed, cells.PosOf(m_cvMoveList[i].second));
    AddLeg(mover, seconds, speed, cells.PosOf(own));
    return PlayMove(mover);
}

int tagPartMove::StepMove(CMovePos& mover, double dt, double seconds, float speed, tagPieceCells const& cells,
                          tagLineCol own) {
    // The qualified call steps the mover itself, even if a derived class has its own `Update`.
    int const moved = mover.CMovePos::Update(dt, false);
    if (moved & PROCESS_END) {
        // A start noted meanwhile waits for the next step.
        mover.ClearMovePos();
        return PARTUPDATE_MOVE_END;
    }
    if (moved & MOVEPOS_DELAY) return PARTUPDATE_DELAY;
    // Also reached in mid-glide, where a newly noted start replaces the running way.
    if (MakeSetMove(mover, seconds, speed, cells, own)) return PARTUPDATE_MOVE_START;
    if (moved & MOVEPOS_DELAY_END) return PARTUPDATE_DELAY_END;
    return mover.IsMove() ? PARTUPDATE_MOVE : 0;
}
