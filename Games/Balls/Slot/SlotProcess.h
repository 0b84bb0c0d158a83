#pragma once

#include <string>
#include <vector>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Play/SBaseProcess.h"
#include "Library/Motion/Boards/DLineCol.h"
#include "Library/Motion/Boards/Part.h"

struct tagNumberView;

/// Modes of the slot machine, and of its levels.
enum {
    SLOTMODE_FOURROWS = 0x1,  ///< The window shows four rows instead of three.
    SLOTMODE_NONMOVE = 0x80,  ///< The reels jump from symbol to symbol instead of sliding.
};

/// Symbols with a meaning of their own.
enum {
    SLOTSYMBOL_BALL = 9,   ///< Each in the window is worth a ball, and it breaks the pay lines on which it is met.
    SLOTSYMBOL_JOKER = 10  ///< Stands for any other.
};

/// A symbol on a reel. Assigned to another place it glides there; at the top it comes from above the reel.
class CSlot : public CPart {
public:
    CSlot() = default;
    CSlot(CSlot const&) = default;

    void InitSlot() { InitPart(); }
    void FreeSlot() {}

    using CPart::operator=;
    CSlot& operator=(CSlot const& other);
};

/// A pay line: a cell of the window for each reel, with the row for its column.
class CSlotLine : public CTVector<tagLineCol> {
public:
    void InitSlotLine() {}
    void FreeSlotLine() {}
};

/// A slot machine. The grid's lines are the reels and its columns the places on them, of which a window shows some.
/// A spin shuffles the reels and then turns each a whole number of times, so that they stop as they were shuffled.
///
/// `m_cAddScore` holds the wins, which are shown and paid one after another once the reels have stopped. The parts of
/// their keys are the pay line, the length of the run, the symbol and the points.
class CSlotProcess : public CTDLineCol<CSlot>, public CSBaseProcess {
public:
    /// The parts of a win's key that `CScore` doesn't name.
    enum { kWinLine = kAddTypeLow, kWinRun = 1, kWinSymbol = kAddTypeHigh };

    CSlotProcess() { InitSlotProcess(); }

    void InitSlotProcess();
    void FreeSlotProcess() {}

    /// False for fewer than five symbols, or without a reel.
    bool CreateSlot(int mode, int symbols, CFPoint origin, CFPoint size, CFPoint gap, int reels, int places);
    /// Only changes the window and its pay lines.
    void ChangeLevel(int mode, int /*unused*/, int /*unused*/);
    void StartSlot();
    /// Shuffles the reels and moves the window.
    void ChangeSlot();
    bool IsNonMove() const { return m_nMode & SLOTMODE_NONMOVE; }
    /// Whether the reel has still to turn.
    bool IsLineMove(int reel) const;

    void StepSlotProcess() { CheckSlot(m_nShowStart); }
    /// Lists wins and balls of the window, with its pay lines from that place on.
    void CheckSlot(int first);

    void MakeSlotToString(std::string& text) const;
    /// Nothing for a text that isn't a board.
    void MakeSlotFromString(std::string const& text);

    void PlayStart() override;
    void PlayStop() override { m_bSpinning = m_bMoving = false; }
    bool IsPlay() const override { return CSBaseProcess::IsPlay() || m_bMoving || m_bSpinning; }
    bool IsEnd() override { return !m_bMoving && !m_bSpinning; }
    /// Wins that are listed again between two spins are paid already: nothing waits for them.
    bool AutoPrev() override { return !m_bSpinning && !(m_cAddScore.IsTime() && IsPlayEnd()); }
    int Update_Ing(double dt, double scaledDt) override;

    // Where things are, and their records. A record's state byte tells whether the symbol moves.

    /// The first and the last place that is drawn.
    int GetShowStart() const { return m_nShowStart; }
    int GetShowEnd() const { return m_nShowStart + m_nRows - IsNonMove(); }
    CFRect GetArea_Slot(int reel, int place) const { return GetArea_Slot_NonCheck(reel, place - m_nShowStart); }
    /// As if the window began at the first place. So do the others with that name.
    CFRect GetArea_Slot_NonCheck(int reel, int place) const;
    /// The window,
    CFRect GetObjectViewArea_Show() const { return AreaOf(m_nRows); }
    /// and whole reels.
    CFRect GetObjectViewArea() const { return AreaOf(GetCol()); }
    int GetObjectViewTotal() const { return TotalLineCol(); }
    CFRect GetObjectView_Slot(int reel, int place, tagObjectView* view);
    CFRect GetObjectView_Slot(int index, tagObjectView* view);
    CFRect GetObjectView_Slot_NonCheck(int reel, int place, tagObjectView* view);
    CFRect GetObjectView_Slot_NonCheck(int index, tagObjectView* view);
    /// Of `m_cPrevType`, in another place.
    CFRect GetObjectView_Slot_Prev(int reel, int place, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap);
    CFRect GetObjectView_Slot_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap);
    /// The points of a win, in the middle of the window.
    CFRect GetNumberView_AddScore(int index, tagNumberView* view) const;

    /// How far a reel has turned in this spin, and how far it is to turn, in places.
    struct Turn {
        int done = 0;
        int wanted = 0;
    };

    CFPoint m_ptOrigin;  ///< Of the window.
    CFPoint m_ptSize;
    CFPoint m_ptGap;
    double m_dStepTime;    ///< Seconds from one place to the next,
    double m_dSettleTime;  ///< of the last bounce,
    double m_dWinTime;     ///< and for which a win is shown.
    bool m_bMoving;
    bool m_bSpinning;
    int m_nMode;
    int m_nSymbols;
    int m_nRows;
    int m_nShowStart;
    CTPairVector<bool, CSlotLine> m_cPayLines;  ///< One that is switched off wins nothing.
    std::vector<Turn> m_cTurns;
    CTVector<tagLineCol> m_cBalls;    ///< The places with balls, after the last check.
    CTDLineCol<tagType> m_cPrevType;  ///< Stays empty.

private:
    bool MakeGrids(int reels, int places);
    CFRect AreaOf(int places) const;
    /// Ends what is left of the last step, when the window changes. A reel turns on when no symbol in the window is
    /// under way, which never happens when they step at different times.
    void RestSymbols();
    int SymbolAt(int reel, int place) const;
    bool StepReel(double dt, int reel);
    void StepReels(double dt);
    void CheckLine(int line, int first);
    void LogWins(int first);
};
