// The test drawings of the games with balls.

#include <string>
#include <vector>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Games/Balls/MT/MTProcess.h"
#include "Games/Balls/Slot/SlotReelProcess.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::ColorOfType;
using testdrawing::WithAlpha;

// The last value is the alpha: 128 lets about half of what lies beneath show through.
constexpr tagViewColor kRose{255, 128, 128, 128};
constexpr tagViewColor kOlive{128, 128, 0, 255};
constexpr tagViewColor kDarkGrey{80, 80, 80, 255};

/// In the corner of something that was drawn.
void Label(CFRect shown, int a, int b) {
    // The offset is added to the rectangle that `Box` or `Disc` answered, so the text follows what
    // was really drawn.
    testdrawing::Label(ToString::Format("%d:%d", a, b), shown.TopLeft() + CFPoint(5, 5), kBlack);
}

/// Green when fresh, and red when the next tap takes the ball away.
tagViewColor BallColor(tagObjectView const& record) {
    // One tap's share of green. With State 3 it is 255 / 3 - 1 = 84: three taps left give green
    // 168 and red 87, two give 84 and 171, and the last gives 0 and 255.
    auto const step = static_cast<std::uint8_t>(255.0f / record.State() - 1);
    auto const green = static_cast<std::uint8_t>(step * (record.Action() - 1));
    return {static_cast<std::uint8_t>(255 - green), green, 0, 255};
}

void DrawBounds(CBallProcess const& game) {
    // Nobody reads this record, but without one the getter would answer an empty rectangle.
    tagObjectView record;
    testdrawing::Box(game.GetObjectView_Back(&record), {.line = kRose});
}

void DrawBottom(CBallProcess const& game, float lineWidth) {
    tagObjectView record;
    for (int i = 0; i < game.GetObjectViewTotal_Area(); ++i) {
        CFRect const area = game.GetObjectView_Area(i, &record);
        // The label is the area's index and its type.
        Label(testdrawing::Box(area, {.fill = kOrange, .line = kCyan, .width = lineWidth}), i, record.Type());
    }
}

void DrawBallsWithTaps(CBallProcess const& game) {
    tagObjectView record;
    for (int i = 0; i < game.GetObjectViewTotal_UnFixed(); ++i) {
        CFRect const area = game.GetObjectView_UnFixed(i, &record);
        // The disc has the size of the body's own rectangle; the scale in the record isn't used
        // here.
        CFRect const shown = testdrawing::Disc(area, {.fill = BallColor(record), .line = kWhite, .width = 2});
        // "3:1" is a ball launched with three taps to go, of which one is left.
        Label(shown, record.State(), record.Action());
    }
}

void DrawLauncher(CPegBoard const& board) {
    tagObjectView record;
    testdrawing::Box(board.GetObjectView_Top(&record), {.fill = kGreen});
}

void DrawQuadPegs(CPegBoard const& board) {
    tagObjectView record;
    tagVector3 corners[4];
    for (int i = 0; i < board.GetObjectViewTotal_Vec(); ++i) {
        board.GetObjectView_Vec(i, &record, corners);
        testdrawing::Point(testdrawing::Quad(corners, kOlive), kWhite, 2);
    }
}

/// All but those inside `hidden`.
void DrawRoundPegs(CPegBoard const& board, CFRect hidden) {
    tagObjectView record;
    for (int i = 0; i < board.GetObjectViewTotal_Fixed(); ++i) {
        CFRect const area = board.GetObjectView_Fixed(i, &record);
        // Pass an empty rectangle to hide none, as `OnDraw_MT` does.
        if (!hidden.InSideRect(area)) testdrawing::Disc(area, {.fill = kYellow});
    }
}

// The slot machine

constexpr CFPoint kSymbolText(6, 6);

/// All pay lines, as a table of small windows.
void DrawPayLines(CSlotProcess const& slot) {
    constexpr int kPerRow = 6;
    constexpr CFPoint kPitch(78, 32);
    constexpr CFPoint kCell(8, 8);
    // The flag `isOn` is not looked at, so lines that are off appear as well.
    for (int i = 0; auto const& [isOn, line] : slot.m_cPayLines) {
        // Six tables to a row: for `i` = 7 the column is 1 and the row 1, which puts the corner at
        // (78 + 8, 32 + 12) = (86, 44).
        CFPoint const corner = kPitch * CFPoint(i % kPerRow, i / kPerRow) + CFPoint(8, 12);
        for (auto const& [reel, row] : line) {
            // The cells start 28 to the right, beside the number. Five reels take 5 * 8 = 40, so a
            // table ends at 68, within the pitch of 78.
            testdrawing::Box(CFRect(corner + CFPoint(28, 0) + kCell * CFPoint(reel, row), kCell), {.fill = kGrey});
        }
        // This also advances the loop, so it must stay the last step: the corner above needs the
        // old `i`, and the label counts from 1. The text's place goes through `TransPos` here
        // because it comes from no drawn rectangle.
        testdrawing::Label(ToString::Format("%02d", ++i), gtResizeInfo.TransPos(corner), kGrey);
    }
}

void DrawSymbols(CSlotProcess& slot) {
    tagObjectView record;
    for (int reel = 0; reel < slot.GetLine(); ++reel) {
        // The last place shown is included.
        for (int place = slot.GetShowStart(); place <= slot.GetShowEnd(); ++place) {
            CFRect const area = slot.GetObjectView_Slot(reel, place, &record);
            if (area.IsEmpty() || record.m_bVisible != 1) continue;
            tagViewColor const color = ColorOfType(record.Type());
            CFRect const shown = testdrawing::Disc(area, {.fill = color});
            // Drawn straight from the rectangle that `Disc` answered, one wider than the disc in
            // radius, so the ring lies around its edge.
            CFigure::CircleL(shown.Center(), shown.HalfXSize() + 1, 255, 255, 255, 255, 2);
            // The text takes over the alpha of the record's colour, while the disc keeps that of
            // its type's colour.
            testdrawing::Label(ToString::Format("%d", record.Type()), shown.TopLeft() + kSymbolText,
                               WithAlpha(testdrawing::Inverse(color), record.GetColor().alpha));
        }
    }
}

/// Marks the first win on the reels: full circles where the run is, rings on the rest of its pay line.
void DrawWin(CSlotProcess& slot) {
    // Only entry 0 is marked; `DrawSlotState` lists the others too.
    if (!slot.m_cAddScore.IsTimer(0)) return;
    // One value packs the whole win: pay line, length of the run, symbol and amount, each read by
    // its own index.
    tagHyperInt const win = slot.m_cAddScore[0].first;
    int const payLine = win.GetShort(CSlotProcess::kWinLine);
    if (payLine >= slot.m_cPayLines.TotalVector()) return;  // The level has changed.
    tagObjectView record;
    for (auto const& [reel, row] : slot.m_cPayLines[payLine].second) {
        // A pay line counts its rows from the top of the window, but the getter wants a place on
        // the reel, hence the start is added.
        CFRect const area = slot.GetObjectView_Slot(reel, row + slot.GetShowStart(), &record);
        // A run begins at reel 0: with a run of 3, reels 0, 1 and 2 get full circles and the rest
        // get rings.
        bool const isInRun = reel < win.GetShort(CSlotProcess::kWinRun);
        CFRect const shown = testdrawing::Disc(area, isInRun ? testdrawing::BoxLook{.fill = kDarkGrey}
                                                             : testdrawing::BoxLook{.line = kDarkGrey, .width = 8});
        // The full circle has covered the number that `DrawSymbols` wrote, so it is written again.
        testdrawing::Label(ToString::Format("%d", record.Type()), shown.TopLeft() + kSymbolText, kWhite);
    }
}

/// Covers the symbols that slide in and out of the window.
void DrawMasks(CSlotProcess const& slot) {
    // Each band is half a window high, less a gap of 5 next to the window. For a window from 300
    // to 500, the upper one covers 200 to 295 and the lower one 505 to 600. It must be drawn after
    // the symbols.
    CFRect const window = slot.GetObjectViewArea_Show();
    float const half = window.HalfYSize();
    float const left = window.left - 10;
    float const right = window.right + 10;
    testdrawing::Box(CFRect(left, window.top - half, right, window.top - 5), {.fill = kBlack});
    testdrawing::Box(CFRect(left, window.bottom + 5, right, window.bottom + half), {.fill = kBlack});
}

/// Beside the board.
void DrawPreviousTypes(CSlotProcess& slot) {
    tagObjectView record;
    for (int i = 0; i < slot.GetObjectViewTotal(); ++i) {
        // The table starts at x = 480, right of the field that `Layout_Slot` ends at 465, and
        // level with the reels.
        CFRect const area =
            slot.GetObjectView_Slot_Prev(i, &record, CFPoint(480, slot.m_ptOrigin.y), CFPoint(32, 32), CFPoint(1, 1));
        // Type 0 is pure blue, and higher types turn towards cyan. The total can't be 0 here,
        // since the loop would not have run.
        auto const green = static_cast<std::uint8_t>(record.Type() * 255 / slot.GetObjectViewTotal());
        CFRect const shown = testdrawing::Box(area, {.fill = {0, green, 255, 255}});
        testdrawing::Label(ToString::Format("%d", record.Type()), shown.TopLeft() + CFPoint(5, 5),
                           record.Event() != 0 ? kWhite : kMagenta);
    }
}

void DrawSlotState(CSlotReelProcess const& game) {
    CSlotProcess const& slot = game.m_cSlot;
    CReelProcess const& board = game.m_cReel;
    std::vector<std::string> lines{
        ToString::Format("Score = %d : %d", slot.m_nScore, slot.m_cBalls.TotalVector()),
        ToString::Format("Type = %d : %d : %d", slot.m_nMode, slot.m_nShowStart, slot.m_nRows),
        ToString::Format("Reel = %d : %f : %f", board.m_nWaiting, board.m_tLaunch.m_dCurTime,
                         board.m_tLaunch.m_dEndTime),
    };
    // From the last entry to the first.
    for (int i = slot.m_cAddScore.TotalTime() - 1; i >= 0; --i) {
        auto const& [win, timer] = slot.m_cAddScore[i];
        // Entries whose timer isn't running get no line.
        if (!timer.IsTimer()) continue;
        // The pay line is shown plus 1, to match the numbers that `DrawPayLines` writes.
        lines.push_back(ToString::Format("%2.2f : %2.2f = %d : Line = %d : %d : %d", timer.m_dTime, timer.m_dTimer,
                                         win.GetShort(CSlotProcess::kAddAmount),
                                         win.GetShort(CSlotProcess::kWinLine) + 1, win.GetShort(CSlotProcess::kWinRun),
                                         win.GetShort(CSlotProcess::kWinSymbol)));
    }
    testdrawing::StateLines(lines, kRed);
}

// The brick-breaker

void DrawPaddle(CArkanoidProcess const& game) {
    tagObjectView record;
    tagVector3 corners[4];
    for (int i = 0; i < game.GetObjectViewTotal_VecArcs(); ++i) {
        CFRect const area = game.GetObjectView_VecArcs(i, &record, corners);
        // A round part is drawn from its rectangle, any other from its corners, which keep its
        // slant.
        if (record.m_nFlip == CArkanoidProcess::ARKANOIDPART_CIRCLE) {
            testdrawing::Disc(area, {.fill = kRed});
        } else {
            testdrawing::Quad(corners, kRed);
        }
    }
    // The overload without an index fills the same corners anew. Its quad comes last and so lies
    // over the red parts.
    game.GetObjectView_VecArcs(&record, corners);
    testdrawing::Quad(corners, kOlive);
}

/// A ring in each cell, in its colour.
void DrawBoard(CBaseLineCol& board) {
    for (int i = 0; i < board.GetLineColTotal(); ++i) {
        // Set to null before the call, so a cell that isn't filled in draws no ring.
        CBaseLC* cell = nullptr;
        CFRect const area = board.GetLineCol(i, &cell);
        if (cell) testdrawing::Disc(area.CutArea(2), {.line = ColorOfType(cell->Type()), .width = 2});
    }
}

void DrawWall(CArkanoidProcess const& game) {
    tagObjectView record;
    tagVector3 corners[4];
    for (int i = 0; i < game.GetObjectViewTotal_Vec(); ++i) {
        game.GetObjectView_Vec(i, &record, corners);
        testdrawing::Quad(corners, ColorOfType(record.Type()));
    }
    for (int i = 0; i < game.GetObjectViewTotal_Fixed(); ++i) {
        CFRect const area = game.GetObjectView_Fixed(i, &record);
        testdrawing::Disc(area, {.fill = ColorOfType(record.Type())});
        // Its bar is white until it is hit.
        auto const light = static_cast<std::uint8_t>(SaturateToInt(record.GetUserFloat(2) * 255));
        // Half as wide as the disc and an eighth as high, around its centre: a disc of 40 gets a
        // bar of 20 x 5 that starts 10 left of the centre and 2.5 above it.
        CFPoint const size(area.HalfXSize(), area.EighthYSize());
        testdrawing::Box(CFRect(area.Center() - size.Half(), size), {.fill = {light, light, light, 255}});
    }
}

/// The types that cells had before, beside the board.
void DrawPreviousColors(CBaseLineCol& board) {
    // Right of the field, which `SetUpArkanoid` ends at 460, and level with the top of the board.
    CFPoint const origin(480, board.GetLineColArea().top);
    for (int i = 0; i < board.GetLineColTotal(); ++i) {
        tagType* type = nullptr;
        CFRect const area = board.GetLineCol_Prev(i, origin, CFPoint(20, 20), CFPoint(), &type);
        if (type) testdrawing::Box(area, {.fill = ColorOfType(type->Type())});
    }
}

}  // namespace

int CSelection::OnDraw_MT(int) {
    CMTProcess const& game = gcSelection.m_cMTProcess;
    // What is drawn later covers what came before: the bounds lie at the bottom, and pegs lie over
    // balls.
    DrawBounds(game);
    DrawLauncher(game);
    DrawBottom(game, 1);
    DrawBallsWithTaps(game);
    DrawQuadPegs(game);
    DrawRoundPegs(game, CFRect());
    std::string const lines[] = {
        testdrawing::ScoreLine(game.m_nScore, game.m_nMiss, game.m_nSurvival),
        ToString::Format("Cross = %d : Level = %d", game.m_nPegLayout, game.m_nBoardLevel),
        game.m_tLaunch.ProcessString(),
    };
    testdrawing::StateLines(lines, kGreen);
    return 0;
}

int CSelection::OnDraw_Slot(int) {
    CSlotReelProcess& game = gcSelection.m_cSlotReelProcess;
    CSlotProcess& slot = game.m_cSlot;
    DrawPayLines(slot);
    DrawSymbols(slot);
    DrawWin(slot);
    // These balls are cells of the reels, given as line and column, not bodies that fly; those
    // come at the end.
    for (tagLineCol const& ball : slot.m_cBalls) {
        testdrawing::Disc(slot.GetArea_Slot(ball.line, ball.col), {.line = kMagenta, .width = 2});
    }
    // After the symbols, the win and the rings, which the bands are to cover, but before the pegs,
    // which stay visible. Reels that don't move need no bands.
    if (!slot.IsNonMove()) DrawMasks(slot);
    DrawPreviousTypes(slot);
    DrawSlotState(game);

    CReelProcess const& board = game.m_cReel;
    DrawBounds(board);
    DrawLauncher(board);
    // The pegs come after the symbols, so those inside the window are left out, or they would
    // cover them.
    DrawRoundPegs(board, slot.GetObjectViewArea_Show());
    DrawQuadPegs(board);
    DrawBottom(board, 3);
    tagObjectView record;
    // Plain discs: unlike `DrawBallsWithTaps`, this shows no taps, neither by colour nor by label.
    for (int i = 0; i < board.GetObjectViewTotal_UnFixed(); ++i) {
        testdrawing::Disc(board.GetObjectView_UnFixed(i, &record), {.fill = kGreen});
    }
    return 0;
}

int CSelection::OnDraw_Arkanoid(int) {
    CArkanoidProcess& game = gcSelection.m_cArkanoidProcess;
    DrawBounds(game);
    DrawPaddle(game);
    DrawBottom(game, 1);
    DrawBallsWithTaps(game);
    // The rings of the cells go first, so the bodies that `DrawWall` draws lie over them.
    DrawBoard(game.m_cBoard);
    DrawWall(game);
    DrawPreviousColors(game.m_cBoard);
    std::string const lines[] = {
        testdrawing::ScoreLine(game.m_nScore, game.m_nMiss, game.m_nSurvival),
        ToString::Format("Level = %d", game.m_nLevel),
        game.m_tLaunch.ProcessString(),
    };
    testdrawing::StateLines(lines, kGreen);
    return 0;
}
