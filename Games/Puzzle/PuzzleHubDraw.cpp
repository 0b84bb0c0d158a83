// The test drawings of the match puzzle and the two-board puzzle.

#include <string>
#include <vector>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Puzzle/PuzzlesProcess.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;

// Paints the state of a running puzzle for testing: its cells, marks on the hinted cell and on
// event places, and lines of text with scores, queues and timers. Each drawing goes over the cells
// twice, empty ones first, so that filled cells lie on top where they overlap. The cell passes
// also count event cells, and that sum is printed in the state lines, so they have to run before
// the text is put together. The single puzzle adds a second grid with its previous view; the
// two-board puzzle draws its other board instead.
constexpr CFPoint kSecondGridPitch(32, 32);
// A board 440 wide that starts at 20 ends at 460, which leaves 20 free before this grid.
constexpr float kSecondGridLeft = 480;

// The alpha is a share from 0 to 1 of kOpaqueAlpha; the product has to fit into a byte.
tagViewColor ColorOf(int kind, float alpha = 1) {
    return testdrawing::ColorOfType(kind, static_cast<std::uint8_t>(alpha * kOpaqueAlpha));
}

/// In the inverse of a kind's colour.
void Caption(CFRect area, float offset, tagViewColor colour, std::string const& text) {
    testdrawing::Label(text, area.TopLeft() + CFPoint(offset, offset), testdrawing::Inverse(colour));
}

// Takes an area in design coordinates and converts it first, so the insets are in screen units.
// With a screen area from 20 to 75 the dots lie at 22 and 72.
void CornerDots(CFRect design, tagViewColor c) {
    CFRect const area = testdrawing::OnScreen(design);
    for (float x : {area.left + 2, area.right - 3}) {
        for (float y : {area.top + 2, area.bottom - 3}) testdrawing::Point(CFPoint(x, y), c, 5);
    }
}

/// How a board is drawn.
struct BoardStyle {
    // Gives the cell named by m_tNextLineCol a white frame instead of a black one.
    bool showsHint = false;
    bool isSecond = false;  ///< With fewer words.
};

/// Draws the empty cells or the others, and answers how many event cells there are among them.
int DrawCells(CPuzzleProcess& game, bool empty, BoardStyle style) {
    int eventCells = 0;
    for (int i = 0; i < game.GetObjectViewTotal(); ++i) {
        tagObjectView view;
        game.GetObjectView_Puzzle(i, &view);
        // Type 0 means an empty cell, so each cell is drawn in just one of the two passes.
        if ((view.Type() == 0) != empty) continue;
        // An empty cell without a state has nothing to report: it gets plain grey, no caption, and
        // is not looked at for events.
        if (empty && !view.m_nState) {
            testdrawing::Box(view.m_rcArea, {.fill = kGrey});
            continue;
        }
        tagViewColor fill = ColorOf(view.Type(), view.GetAlpha());
        // A filled cell with a state is shown half transparent, whatever alpha its view has.
        if (!empty && view.m_nState) fill.alpha = 127;
        bool const isHint = style.showsHint && game.m_tNextLineCol.GetByte(0) == game.GetLine(i) &&
                            game.m_tNextLineCol.GetByte(1) == game.GetCol(i);
        std::uint8_t const light = isHint ? 255 : 0;
        CFRect const area =
            testdrawing::Box(view.m_rcArea, {.fill = fill, .line = {light, light, light, 255}, .width = 2});
        // The type is 0 here, so the second number, the previous type, is the one that tells
        // something.
        if (empty && !style.isSecond) {
            Caption(area, 3, fill, ToString::Format("%d:%d", view.Type(), view.GetSPrevType1()));
        } else {
            Caption(area, style.isSecond ? 0 : 5, fill, ToString::Format("%d", view.Type()));
        }
        // A cell adds 1 however many event bits it carries.
        eventCells += view.Event() != 0;
    }
    return eventCells;
}

/// The cell to drag, and where events acted.
void DrawMarks(CPuzzleProcess& game) {
    CPuzzle* cell = nullptr;
    CFRect const hint = game.GetPuzzleArea(game.m_tNextLineCol.GetByte(0), game.m_tNextLineCol.GetByte(1), &cell);
    // The pointer shows whether the hint names a cell of the board; while it stays null there is
    // nothing to mark.
    if (cell) CornerDots(hint, kYellow);
    for (auto const& [event, place] : game.m_cvEvent) {
        // Cleared for each place, or the cell of an earlier place could vouch for one that has
        // none.
        cell = nullptr;
        CFRect const area = game.GetPuzzleArea(place.line, place.col, &cell);
        if (cell) CornerDots(area, {255, 128, 128, 128});
    }
}

void DrawSecondGrid(CPuzzleProcess& game) {
    // Only the left edge is fixed; the top is that of the board, so the two grids start at the
    // same height.
    CFPoint const origin(kSecondGridLeft, game.m_cpStart.y);
    tagObjectView view;
    for (int i = 0; i < game.GetObjectViewTotal(); ++i) {
        game.GetObjectView_Puzzle_Prev(i, &view, origin, kSecondGridPitch);
        tagViewColor const fill = ColorOf(view.Type());
        Caption(testdrawing::Box(view, {.fill = fill}), 5, fill, ToString::Format("%d", view.Type()));
    }
    // The frames have no fill and come after all the cells, which would otherwise paint over them.
    for (CPuzzleProcess::Places const* places : {&game.m_cvJudge, &game.m_cvSpare}) {
        for (tagLineCol const& place : *places) {
            game.GetObjectView_Puzzle_Prev(place.line, place.col, &view, origin, kSecondGridPitch);
            testdrawing::Box(view, {.line = kWhite, .width = 5});
        }
    }
}

std::string ScoreLine(CPuzzleProcess const& game) {
    tagSlideView score;
    tagSlideView time;
    game.GetSlideView_EndScore(&score);
    game.GetSlideView_Time(&time);
    return ToString::Format("Score = %d [%d] : %d [%d = %.2f]", game.m_nScore, score.m_nSlideEnd, game.m_nMoveCount,
                            time.m_nSlideValue, time.m_dSlideRate);
}

std::string TimeLine(CPuzzleProcess const& first, CPuzzleProcess const& second) {
    tagSlideView a;
    tagSlideView b;
    first.GetSlideView_Time(&a);
    second.GetSlideView_Time(&b);
    return ToString::Format("Time = %d : %d [%d] = %d : %d [%d]", a.m_nSlideValue, a.m_nSlideDiff, a.m_nSlideEnd,
                            b.m_nSlideValue, b.m_nSlideDiff, b.m_nSlideEnd);
}

void AddStateLines(std::vector<std::string>& lines, CPuzzleProcess& game, int eventCells) {
    lines.push_back(ToString::Format("Block Total = %d, EventNum %d : %d : %d : Move = %s", game.GetPuzzleBlockTotal(),
                                     eventCells, game.m_cvEventType.TotalVector(), game.m_cvEvent.TotalVector(),
                                     BoolText(game.IsMove())));
    lines.push_back(game.StringTypePuzzle());
    // A line is added in either case, so the lines below keep their place when a step begins or
    // ends.
    lines.push_back(game.IsNextStep() ? ToString::Format("IsNextStep %d : %d", game.m_cvJudge.TotalVector(),
                                                         game.m_cvShift.TotalVector())
                                      : "");
    for (int i = 0; i < game.GetPuzzleBlockTotal(); ++i) {
        int weight = 0;
        game.m_cRandomType.GetRandom(i, weight);
        lines.push_back(ToString::Format("%d", weight));
    }
    for (auto const& [id, word] : game.m_cvEventType) {
        lines.push_back(ToString::Format("%d = %d : %d", id, word.Type(), word.Event()));
    }
    for (auto const& [kind, place] : game.m_cvEventClear) lines.push_back(ToString::Format("%d", kind));
    // From the last entry to the first; with no entries the index starts at -1 and nothing is
    // added.
    for (int i = game.m_cScoreTime.TotalTime() - 1; i >= 0; --i) {
        auto const& [entry, timer] = game.m_cScoreTime[i];
        lines.push_back(ToString::Format("%2.2f : %2.2f = %d : Combo = %d : %d", timer.m_dTime, timer.m_dTimer,
                                         static_cast<unsigned short>(entry.GetShort(3)), entry.GetByte(3),
                                         entry.GetByte(4)));
    }
}

}  // namespace

int CSelection::OnDraw_Puzzle(int) {
    CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
    int eventCells = 0;
    for (bool empty : {true, false}) eventCells += DrawCells(game, empty, {.showsHint = true});
    DrawMarks(game);
    DrawSecondGrid(game);
    std::vector<std::string> lines{ScoreLine(game)};
    AddStateLines(lines, game, eventCells);
    testdrawing::StateLines(lines, kRed);
    return 0;
}

int CSelection::OnDraw_Puzzles(int) {
    CPuzzlesProcess& game = gcSelection.m_cPuzzlesProcess;
    int eventCells = 0;
    for (bool empty : {true, false}) eventCells += DrawCells(game, empty, {});
    // The other board's event cells go into the same sum, while the marks and the state lines
    // below are those of the first board alone.
    for (bool empty : {true, false}) eventCells += DrawCells(game.m_cPuzzleAuto, empty, {.isSecond = true});
    DrawMarks(game);
    std::vector<std::string> lines{ScoreLine(game), ScoreLine(game.m_cPuzzleAuto), TimeLine(game, game.m_cPuzzleAuto)};
    AddStateLines(lines, game, eventCells);
    testdrawing::StateLines(lines, kRed);
    return 0;
}
