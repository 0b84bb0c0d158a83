/*
 * Spins the reels of a slot machine and works out what the window shows. A line of the board is a
 * reel and a column a place on it; the window covers m_nRows places from m_nShowStart. PlayStart
 * draws new symbols and sets the reels going, each update shifts them place by place until they
 * settle, and then StepSlotProcess is called once. CheckSlot collects the balls in the window and
 * the wins on the pay lines, each win packed into one value with a timer.
 */
#include "Games/Balls/Slot/SlotProcess.h"

#include <algorithm>
#include <utility>

#include "Games/Balls/Slot/PayTable.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Number.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Motion/Boards/BoardText.h"

namespace {

/// The window is moved at random, which takes more symbols than there are rows.
constexpr int kFewestSymbols = 5;
/// Of reels that slide without a time, in design units per second.
constexpr float kSlideSpeed = 220;
// The offset with which the symbols settle when a reel stops.
constexpr CFPoint kBounce(0, -5);

// A heavier symbol is drawn more readily. Symbol 1 weighs 100 and symbol 8 weighs 800, the reverse
// of what they pay; ball and joker have a fixed weight.
int WeightOf(int symbol) { return symbol == SLOTSYMBOL_BALL || symbol == SLOTSYMBOL_JOKER ? 500 : symbol * 100; }

}  // namespace

CSlot& CSlot::operator=(CSlot const& other) {
    CPart::operator=(other);
    // A symbol copied into place 0 gets a move cell one place above it, so that it enters from the
    // top instead of crossing the reel from its other end.
    if (GetType() != 0 && GetCol() == 0) m_tMoveLineCol.col = -1;
    return *this;
}

void CSlotProcess::InitSlotProcess() {
    m_ptOrigin = m_ptSize = m_ptGap = {};
    m_dStepTime = 0.01;
    m_dSettleTime = 0.1;
    m_dWinTime = 2.5;
    m_bMoving = m_bSpinning = false;
    m_nMode = 0;
    m_nSymbols = 10;
    m_nRows = 3;
    m_nShowStart = 1;
}

bool CSlotProcess::CreateSlot(int mode, int symbols, CFPoint origin, CFPoint size, CFPoint gap, int reels, int places) {
    m_ptOrigin = origin;
    m_ptSize = size;
    m_ptGap = gap;
    // Five symbols are the least with which a window of 4 rows still leaves a start to choose in
    // ChangeSlot, where 5 - 4 = 1.
    if (symbols < kFewestSymbols || !MakeGrids(reels, places)) return false;
    m_nMode = mode;
    m_nSymbols = symbols;
    m_dStepTime = IsNonMove() ? 0.08 : 0.01;
    CRandom::SetSeed();
    // Sets m_nRows and the pay lines, so it must precede StartSlot, which chooses the window by
    // the number of rows.
    ChangeLevel(mode, 0, 0);
    StartSlot();
    return true;
}

bool CSlotProcess::MakeGrids(int reels, int places) {
    if (!CreateLineCol(reels, places)) return false;
    m_cPrevType.CreateLineCol(reels, places);
    // One entry per reel, all zero, so no reel has turns to do until ChangeSlot gives them.
    m_cTurns.assign(static_cast<std::size_t>(reels), {});
    return true;
}

// Builds the pay lines from their digits: "01210" becomes the cells (0,0), (1,1), (2,2), (3,1) and
// (4,0), reel first. Each line starts switched on; CheckSlot skips those whose flag is false.
void CSlotProcess::ChangeLevel(int mode, int, int) {
    m_nRows = mode & SLOTMODE_FOURROWS ? 4 : 3;
    m_cPayLines.DelVector();
    for (std::string_view const digits : paytable::Lines(m_nRows)) {
        CSlotLine line;
        for (int reel = 0; char const row : digits) line.AddVector(tagLineCol(reel++, row - '0'));
        m_cPayLines.AddVector(true, std::move(line));
    }
    RestSymbols();
}

void CSlotProcess::RestSymbols() {
    ForEachCell([](CSlot& slot, tagLineCol) { slot.StopDelProcess(); });
}

// Leaves m_bSpinning alone, so after CreateSlot the process runs but the reels stand until
// PlayStart.
void CSlotProcess::StartSlot() {
    m_bMoving = false;
    ClearScore();
    m_cAddScore.DelTime();
    m_cBalls.DelVector();
    ChangeSlot();
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
}

void CSlotProcess::ChangeSlot() {
    CTDArray<int> weights;
    weights.CreateArray(m_nSymbols);
    for (int i = 0; i < m_nSymbols; ++i) weights.SetTType(i, WeightOf(i + 1));

    for (int reel = 0; reel < GetLine(); ++reel) {
        CRandom chooser;
        chooser.CreateRandom(m_nSymbols, 100, 0);
        chooser.SetRange(&weights);
        for (int place = 0; place < GetCol(); ++place) {
            int const index = chooser.GetRandom();
            // A drawn symbol is excluded from further draws, so that it doesn't come twice on this
            // reel. The chooser is made anew for each reel.
            chooser.AddExcept(index);
            GetTType(reel, place).SetPart(index + 1, reel, place);
            GetTType(reel, place).ClearPos();
        }
        // Each reel turns longer than the one before, so they stop in order: with 10 symbols the
        // first makes 10 shifts, the fifth 50. With as many places as symbols these are whole
        // turns, which bring the drawn order back.
        m_cTurns[reel] = {0, (reel + 1) * m_nSymbols};
    }
    // With 10 symbols and 3 rows the start is 0 to 6, which leaves room for the extra place that
    // StepReel steps after the window.
    m_nShowStart = RandomBelow(m_nSymbols - m_nRows);
    RestSymbols();
}

// False for a reel number out of range, and also while a reel settles, as its shifts are then
// done.
bool CSlotProcess::IsLineMove(int reel) const {
    return reel >= 0 && reel < std::ssize(m_cTurns) && m_cTurns[reel].done < m_cTurns[reel].wanted;
}

void CSlotProcess::PlayStart() {
    StartSlot();
    m_bSpinning = true;
}

int CSlotProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    if (!m_bSpinning) return UPDATE_ING;
    StepReels(dt);
    if (m_bMoving) {
        UpdateScore(dt);
    } else {
        StepSlotProcess();
        // Cleared so that the finished spin is handled once; later updates return early until the
        // next PlayStart.
        m_bSpinning = false;
    }
    return UPDATE_ING;
}

/// Steps the symbols in the window and the one that comes into it. Answers whether one of them is under way.
bool CSlotProcess::StepReel(double dt, int reel) {
    bool isBusy = false;
    for (int place = 0; place < GetCol(); ++place) {
        CSlot& slot = GetTType(reel, place);
        // With a start of 2 and 3 rows, places 2 to 5 are stepped. The others lose their position
        // and don't count as busy.
        if (place < m_nShowStart || place > m_nShowStart + m_nRows) {
            slot.ClearPos();
            continue;
        }
        if (IsNonMove()) {
            // The offset of -m_nShowStart puts the first place of the window at the origin.
            slot.UpdateDelay(dt, m_dStepTime, m_ptOrigin, m_ptSize, m_ptGap, 0, -m_nShowStart);
        } else {
            slot.Update(dt, m_dStepTime, kSlideSpeed, m_ptOrigin, m_ptSize, m_ptGap, 0, -m_nShowStart);
        }
        isBusy |= slot.IsMove();
    }
    return isBusy;
}

// Takes each reel through its stages: wait while a symbol is under way, else shift by one place,
// else settle with a bounce. A reel with nothing left to do leaves m_bMoving as it is, so the flag
// stays false once all have come to rest.
void CSlotProcess::StepReels(double dt) {
    m_bMoving = false;
    for (int reel = 0; reel < GetLine(); ++reel) {
        auto& [done, wanted] = m_cTurns[reel];
        if (StepReel(dt, reel)) {
            m_bMoving = true;
        } else if (done < wanted) {
            ShiftColBottomTType(1, reel);
            ++done;
            m_bMoving = true;
        } else if (wanted > 0 && !IsNonMove()) {
            // The place after the window settles too, if the reel has one.
            int const last = std::min(m_nShowStart + m_nRows, GetCol() - 1);
            for (int place = m_nShowStart; place <= last; ++place) {
                GetTType(reel, place)
                    .MakeSetDiffMove(m_dSettleTime, kSlideSpeed, kBounce, m_ptOrigin, m_ptSize, m_ptGap, 0,
                                     -m_nShowStart);
            }
            // Zero turns wanted keep the settling from starting again when its move is over.
            done = wanted = 0;
            m_bMoving = true;
        }
    }
}

/// 0 outside the board.
int CSlotProcess::SymbolAt(int reel, int place) const {
    return IsUsableLineCol(reel, place) ? GetTType(reel, place).Type() : 0;
}

void CSlotProcess::CheckSlot(int first) {
    // Keeps all rows on the reel: with 10 places and 3 rows, first is at most 7, and the lowest
    // row is then place 9.
    first = std::min(first, GetCol() - m_nRows);
    m_cAddScore.DelTime();
    m_cBalls.DelVector();
    for (int reel = 0; reel < GetLine(); ++reel) {
        for (int place = m_nShowStart; place < m_nShowStart + m_nRows; ++place) {
            if (SymbolAt(reel, place) == SLOTSYMBOL_BALL) m_cBalls.AddVector(tagLineCol(reel, place));
        }
    }
    for (int line = 0; line < m_cPayLines.TotalVector(); ++line) {
        if (m_cPayLines[line].first) CheckLine(line, first);
    }
    if (m_cAddScore.IsTime()) LogWins(first);
}

// Counts equal symbols from the first reel on, with a joker fitting any: joker, A, A, B is a run
// of 3 of A. A ball met before the run breaks voids the line. Jokers alone name no symbol and win
// nothing, and empty or outside cells are passed over without breaking the run.
void CSlotProcess::CheckLine(int line, int first) {
    int symbol = 0;
    int run = 0;
    for (auto const& [reel, row] : m_cPayLines[line].second) {
        int const next = SymbolAt(reel, first + row);
        if (next == 0) continue;
        if (next == SLOTSYMBOL_BALL) return;
        if (next != SLOTSYMBOL_JOKER) {
            if (symbol != 0 && next != symbol) break;
            symbol = next;
        }
        ++run;
    }
    if (symbol == 0 || run < paytable::ShortestRun(symbol)) return;
    tagHyperInt win;
    win.SetShort(kWinLine, static_cast<short>(line));
    win.SetShort(kWinRun, static_cast<short>(run));
    win.SetShort(kWinSymbol, static_cast<short>(symbol));
    // The amount can be 0, as for symbols 9 and 10, and the win is recorded all the same. The
    // highest, 5000, fits a short.
    win.SetShort(kAddAmount, static_cast<short>(paytable::Points(symbol, run)));
    m_cAddScore.AddTime(m_dWinTime, win, /*play=*/true);
}

// Writes each win with its cells, then the window row by row. It needs the same first as CheckLine
// had, or the cells wouldn't match the wins.
void CSlotProcess::LogWins(int first) {
    // The text goes in as an argument, so a percent sign in it isn't read as a format.
    auto const write = [](std::string const& line) { ErrorLog::Write_Error("CSlotProcess.txt", "%s", line.c_str()); };
    for (auto const& [win, timer] : m_cAddScore) {
        int const payLine = win.GetShort(kWinLine);
        // Lines are numbered from 1 in the log but from 0 in the win.
        write(ToString::Format("Score %d : SlotLine = %d : Size = %d : Type = %d", win.GetShort(kAddAmount),
                               payLine + 1, win.GetShort(kWinRun), win.GetShort(kWinSymbol)));
        std::string cells;
        for (auto const& [reel, row] : m_cPayLines[payLine].second) {
            int const symbol = SymbolAt(reel, first + row);
            if (symbol != 0) cells += ToString::Format("%d:%d(%2d) ", reel, row, symbol);
        }
        write(cells);
    }
    for (int place = m_nShowStart; place < m_nShowStart + m_nRows; ++place) {
        std::string row;
        for (int reel = 0; reel < GetLine(); ++reel) {
            // The window may reach past the last place of a reel; such places are left out.
            if (!IsUsableCol(place)) continue;
            CSlot const& slot = GetTType(reel, place);
            row += ToString::Format("%2d[%2d] ", slot.Type(), slot.Event());
        }
        write(row);
    }
}

void CSlotProcess::MakeSlotToString(std::string& text) const { text = boardtext::Write(*this); }

void CSlotProcess::MakeSlotFromString(std::string const& text) {
    auto const board = boardtext::Read(text);
    // Text that can't be read leaves the board as it was. Otherwise the grids take the size found
    // in the text, and the turns are reset so that no reel has shifts pending.
    if (!board || !MakeGrids(board->lines, board->cols)) return;
    board->ForEach([this](int reel, int place, boardtext::Cell const& cell) {
        // SetPart takes type and event as one word, so the two are packed first.
        tagType word;
        word.SetType(static_cast<short>(cell.type), static_cast<short>(cell.event));
        GetTType(reel, place).SetPart(word.GetType(), reel, place);
    });
}
