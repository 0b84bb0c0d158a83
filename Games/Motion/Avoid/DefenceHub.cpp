// The defence game's share of the hub.

#include <initializer_list>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Engine/Files.h"
#include "Games/Motion/Avoid/DefenceProcess.h"

namespace {

using namespace testdrawing::colors;

std::string MapFile() { return engine::writablePath() + "defence.txt"; }

/// Saved as long as neither is marked.
void MakeNewMaze(CDefenceProcess& process, tagLineCol entrance, tagLineCol exit) {
    process.MakeMaze();
    process.m_cWalkers.DelTMotionMgr();
    process.SaveRecord(MapFile());
    process.SetEntrance(entrance);
    process.SetExit(exit);
    // Comes last, because the way runs between the two marks that were just set.
    process.FindMaze();
}

/// An arrow for the side that a way mark names.
void DrawMark(int sides, CFPoint pos, tagViewColor color) {
    constexpr struct {
        int side;
        char const* sign;
    } kSigns[] = {{LRTB_LEFT, "<-"}, {LRTB_RIGHT, "->"}, {LRTB_TOP, "|"}, {LRTB_BOTTOM, "|"}};
    // Stays when no side's bit is set, as for a half of the way that is empty. If several are set,
    // the first in the order of the table wins: left and top together give the arrow to the left.
    char const* sign = "*";
    for (auto const& entry : kSigns) {
        if (!(sides & entry.side)) continue;
        sign = entry.sign;
        break;
    }
    testdrawing::Label(sign, pos, color, 0.8f);
}

void DrawTile(tagObjectView const& tile) {
    std::uint8_t const alpha = tile.GetColor().alpha;
    testdrawing::Box(tile.m_rcArea, {.fill = testdrawing::ColorOfType(tile.Type(), alpha), .line = kWhite, .width = 3});
    int const way = tile.m_nFlip;
    if (way == 0) return;
    CFRect const area = testdrawing::OnScreen(tile.m_rcArea);
    testdrawing::Outline(area.CutArea(2), kBlue, 2);
    CFPoint const pos = area.TopLeft() + area.QuarterSize();
    DrawMark(way, pos, testdrawing::WithAlpha(kRed, alpha));
    // The upper 16 bits of the value hold a second way. Its mark is shifted by 5 and 2, so that it
    // doesn't cover the red one.
    DrawMark(way >> 16, pos + CFPoint(5, 2), testdrawing::WithAlpha(kWhite, alpha));
}

}  // namespace

void CSelection::Layout_Defence(CSelection& hub) {
    hub.m_cDefenceProcess.CreateDefence(0, 0, 7, CFRect(0, 0, 480, 800), CFPoint(32, 32));
}

int CSelection::OnValue_Defence(int code, tagHyperInt*) {
    CDefenceProcess& process = gcSelection.m_cDefenceProcess;
    // The farthest tile inside the border. Indices start at 0, so a grid of 15 lines ends at 14
    // and its last inner line is 13. Together with 1 these give the four corners that cases 0, 6,
    // 7 and 8 use as entrance and exit, diagonally opposite in each case.
    int const lastLine = process.GetLine() - 2;
    int const lastCol = process.GetCol() - 2;
    switch (code) {
        case 0: MakeNewMaze(process, {1, 1}, {lastLine, lastCol}); break;
        case 1: process.AddMotion(/*shortest=*/true); break;
        case 2: process.AddMotion(/*shortest=*/false); break;
        case 3:
            process.m_cWalkers.DelTMotionMgr();
            process.FindMaze();
            break;
        case 4:
            process.ClearFindMaze();
            process.m_cWalkers.DelTMotionMgr();
            break;
        case 5:
            process.LoadRecord(MapFile());
            process.m_cWalkers.DelTMotionMgr();
            process.FindRHMaze();
            // The map was kept without these marks.
            process.SetEntrance(process.m_tEntrance);
            process.SetExit(process.m_tExit);
            break;
        case 6: MakeNewMaze(process, {lastLine, lastCol}, {1, 1}); break;
        case 7: MakeNewMaze(process, {lastLine, 1}, {1, lastCol}); break;
        case 8: MakeNewMaze(process, {1, lastCol}, {lastLine, 1}); break;
    }
    return 0;
}

// Draws in layers: the tiles, then the steps of the record in green, then the walkers, so that the
// later ones lie on top. The green outlines are cut in by 4, twice as far as the blue ones of a
// tile with a way, and so both stay visible.
int CSelection::OnDraw_Defence(int) {
    CDefenceProcess& process = gcSelection.m_cDefenceProcess;
    for (int line = 0; line < process.GetLine(); ++line) {
        for (int col = 0; col < process.GetCol(); ++col) {
            tagObjectView tile;
            process.GetObjectView_TileMgr(line, col, &tile);
            DrawTile(tile);
        }
    }
    for (auto const& [key, step] : process.m_cvRecord) {
        CFRect const area = testdrawing::OnScreen(process.GetLineColArea(step->line, step->col));
        testdrawing::Outline(area.CutArea(4), kGreen, 2);
    }
    for (int index = 0; index < process.m_cWalkers.GetObjectViewTotal(); ++index) {
        tagObjectView walker;
        process.m_cWalkers.GetObjectView(index, &walker, nullptr);
        tagViewColor const color = testdrawing::ColorOfType(walker.Type(), walker.GetColor().alpha);
        // The inverse colour sets a walker off from a tile of the same type, since both take their
        // colour from ColorOfType.
        testdrawing::Box(walker, {.fill = testdrawing::Inverse(color)});
    }
    return 0;
}
