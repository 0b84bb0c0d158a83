// The pipe game's share of the hub.

#include <algorithm>
#include <string>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Pipe/PipeProcess.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::ColorOfType;
using testdrawing::Inverse;
using testdrawing::Label;
using testdrawing::WithAlpha;

using Grid = CTDLineCol<int>;

// A game with these bits ends once the misses reach the limit, as CPipeProcess::IsEnd tests both
// of them.
constexpr int kHoles = PIPEMODE_HOLE | PIPEMODE_MISSEND;
constexpr int kDragToFit = kHoles | PIPEMODE_OPTIMIZE | PIPEMODE_DRAG | PIPEMODE_CHECKFRONT;

// The band that CreateHoles makes takes y 0 to 55, so the board begins 5 units below it.
constexpr CFPoint kOrigin(10, 60);
constexpr CFPoint kGap(1, 1);
constexpr CFPoint kSecondGridPitch(32, 32);
// Right of the board: its seven cells of 450 in all begin at x 10 and end short of 480 even with
// gaps of 1.
constexpr float kSecondGridLeft = 480;

/// Cells that are so large that seven of them are as wide as that.
constexpr CFPoint Sevenths(float width) { return {width / 7, width / 7}; }

// Lines count along x here, so the 7 lines share the width of 450 and the 9 columns go down. Each
// cell is then about 64.3 wide and high.
void CreateHoles(CPipeProcess& game, int mode, int band) {
    game.CreatePipe(mode, 0, kOrigin, Sevenths(450), kGap, 7, 9);
    game.m_cMotion.CreatePipeMotionMgr(band, {0, 0, 480, 55}, {10, 30}, 0);
}

// No band is created, since a game of lines neither steps nor draws one.
void CreateLines(CPipeProcess& game) {
    constexpr int kStripLength = 4;
    game.CreatePipe(PIPEMODE_LINE, 0, kOrigin, Sevenths(440), kGap, 7, 10);
    // The height is known only once the board has been created, so this must follow CreatePipe.
    // The board starts at y 60, which leaves 10 units between its lower edge and the strip.
    CFPoint const below(kOrigin.x, game.GetObjectViewArea().Height() + 70);
    game.m_cSelector.CreatePipeSelector(PIPESELECTOR_UNFIXED, below, {40, 40}, {3, 3}, kStripLength);
}

// Drawing

std::uint8_t AlphaOf(tagObjectView const& view) { return view.GetColor().alpha; }

/// Where a piece's type is written.
CFPoint LabelInset(CPipeProcess const& game) {
    // This centres a text box of 20 units in a cell. For a cell 64.3 wide the inset is about 22.1;
    // the width serves for both axes because the cells are square.
    float const inset = (game.m_cCells.m_ptSize.x - 20) / 2;
    return {inset, inset};
}

void DrawTypeLabel(CPipeProcess const& game, tagObjectView const& view) {
    Label(ToString::Format("%d", view.Type()), testdrawing::OnScreen(view.m_rcArea).TopLeft() + LabelInset(game),
          WithAlpha(view.Event() != 0 ? kYellow : kRed, AlphaOf(view)));
}

/// How the ninths of a piece are drawn through which the pipe goes, and the others.
struct PieceLook {
    tagViewColor pipe;
    tagViewColor ground;
    int outlines = 0;  ///< Around the pipe, in its inverse colour.
};

/// A piece without a grid is one box, whose colour tells the type.
void DrawOpening(CPipeProcess const& game, tagObjectView const& view, Grid const& grid, PieceLook const& look) {
    // The maximum keeps an empty board from dividing by zero. The division is a whole one: 63
    // cells give a step of 4, so type 3 gets a green of 12.
    if (grid.GetLine() <= 0 || grid.GetCol() <= 0) {
        auto const green = static_cast<std::uint8_t>(view.Type() * (255 / std::max(game.TotalLineCol(), 1)));
        testdrawing::Box(view.m_rcArea, {.fill = {0, green, 255, 255}});
        return;
    }
    // A grid line is a step along x and a column one along y, as on the board. A grid of three by
    // three in a cell 64.3 wide has parts of about 21.4.
    CFPoint const ninth = view.m_rcArea.Size() / CFPoint(grid.GetLine(), grid.GetCol());
    grid.ForEachCell([&](int isPipe, tagLineCol cell) {
        CFRect const part(view.m_rcArea.TopLeft() + ninth * CFPoint(cell.line, cell.col), ninth);
        testdrawing::Box(part, {.fill = isPipe ? look.pipe : look.ground});
        for (int i = 0; isPipe && i < look.outlines; ++i) {
            testdrawing::Box(part, {.line = Inverse(look.pipe), .width = 3});
        }
    });
}

/// Each channel of a joined pipe is lit by either of two check bits, and so is an outline.
PieceLook JoinedLook(int check, int secondBits, tagViewColor ground, std::uint8_t alpha) {
    // Bits `bit` and `bit + secondBits` count alike. With secondBits 4 a check of 0x21 has bits 0
    // and 5, so red and green are 255 and blue stays at 128.
    auto const isLit = [&](int bit) { return (check & (1 << bit | 1 << (bit + secondBits))) != 0; };
    auto const channel = [&](int bit) { return static_cast<std::uint8_t>(isLit(bit) ? 255 : 128); };
    // Bits 3 and 7 add an outline each whatever secondBits is: a check of 0x88 gives two.
    return {{channel(0), channel(1), channel(2), alpha}, ground, ((check & 8) != 0) + ((check & 0x80) != 0)};
}

void DrawMember(tagObjectView const& view, tagViewColor fill, std::string const& text) {
    // Walls, bullets and launcher come back invisible from a band that is not traced, so this test
    // is what hides them.
    if (!view.m_bVisible) return;
    CFRect const area = testdrawing::Box(view, {.fill = fill, .line = WithAlpha(kWhite, fill.alpha)});
    if (!text.empty()) Label(text, area.TopLeft(), kWhite, 0.8f);
}

void DrawBullet(tagObjectView const& view) {
    if (!view.m_bVisible) return;
    auto const [red, green, blue, alpha] = ColorOfType(view.Type(), AlphaOf(view));
    CFRect const area = testdrawing::OnScreen(view.m_rcArea);
    CFigure::Circle(area.Center(), area.Length() / 2, red, green, blue, alpha);
    CFigure::CircleL(area.Center(), area.Length() / 2, 255, 255, 255, alpha, 2);
    Label(ToString::Format("%.1f", view.GetUserFloat(0)), area.TopLeft(), kWhite, 0.8f);
}

// The order is that of painting: background, frame, walls, shapes, bullets and the launcher on
// top. One record serves for all of them, so each must be drawn before the next is fetched.
void DrawBand(CPipeMotionMgr& band) {
    tagObjectView view;
    for (int i = 0; i < band.GetObjectViewBackTotal(); ++i) {
        band.GetObjectView_BackMotion(i, &view);
        if (!view.m_bVisible) continue;
        CFRect const area = testdrawing::Box(view, {.fill = {120, 120, 120, 255}, .line = kGreen});
        Label(ToString::Format("%d", i), area.TopLeft(), kWhite);
    }
    testdrawing::Box(band.m_rtArea, {.line = kYellow});
    for (int i = 0; i < band.GetObjectViewWallTotal(); ++i) {
        band.GetObjectView_WallMotion(i, &view);
        tagViewColor fill = ColorOfType(view.Type(), AlphaOf(view));
        // Full blue tells a wall from a shape of the same type.
        fill.blue = 255;
        DrawMember(view, fill, "");
    }
    for (int i = 0; i < band.GetObjectViewTotal(); ++i) {
        band.GetObjectView_Motion(i, &view);
        DrawMember(view, ColorOfType(view.Type(), AlphaOf(view)), ToString::Format("%.1f", view.GetUserFloat(2)));
    }
    for (int i = 0; i < band.GetObjectViewBulletTotal(); ++i) {
        band.GetObjectView_BulletMotion(i, &view);
        DrawBullet(view);
    }
    // The overload without an index gives the launcher.
    band.GetObjectView_Motion(&view);
    DrawMember(view, ColorOfType(view.Type(), AlphaOf(view)), "");
}

void DrawAreaCounts(CPipeProcess const& game) {
    for (auto const& [area, counts] : game.m_cAreas) {
        CFRect const screen = testdrawing::OnScreen(area);
        for (int i = 0; int count : counts->Elements()) {
            // The position uses i before the colour below raises it. Three counts in an area 60
            // wide stand at 0, 20 and 40 in the colours of types 1, 2 and 3. The cast keeps the
            // division from dropping its fraction.
            CFPoint const pos =
                screen.TopLeft() + CFPoint(screen.Width() * static_cast<float>(i) / counts->GetArray(), 0);
            Label(ToString::Format("%d ", count), pos, ColorOfType(++i));
        }
    }
}

void DrawCell(CPipeProcess& game, tagLineCol cell, Grid& grid) {
    tagObjectView view;
    game.GetObjectView_Pipe(cell.line, cell.col, &view, &grid);
    // A blocked cell is tested first, so it looks blocked whether or not its piece is visible.
    if (view.m_nSpare) {
        testdrawing::Box(view.m_rcArea, {.fill = {200, 200, 200, 255}});
    } else if (!view.m_bVisible) {
        testdrawing::Box(view.m_rcArea, {.fill = {150, 150, 150, 255}});
    } else {
        std::uint8_t const alpha = AlphaOf(view);
        // The list also holds blocked cells, so it means filled ones only in a game that fills.
        bool const isFilled = game.IsFill() && game.m_cvFill.FindBeginVector(cell) >= 0;
        std::uint8_t const light = isFilled ? 200 : 128;
        // The flip word carries the check word. Its second group starts at bit 4, like the higher
        // offset of a target's check bit. A piece that no target reaches has 0 there and gets the
        // plain look.
        PieceLook const look = view.m_nFlip != 0 ? JoinedLook(view.m_nFlip, 4, {100, 100, 255, alpha}, alpha)
                                                 : PieceLook{{50, 50, 50, alpha}, {light, light, light, alpha}};
        DrawOpening(game, view, grid, look);
        DrawTypeLabel(game, view);
    }
}

void DrawStrip(CPipeProcess& game, Grid& grid) {
    tagObjectView view;
    for (int i = 0; i < game.m_cSelector.GetObjectViewTotal_Selector(); ++i) {
        game.m_cSelector.GetObjectView_Selector(i, &view, &grid);
        if (!view.m_bVisible) continue;
        DrawOpening(game, view, grid, {kCyan, kGrey});
        DrawTypeLabel(game, view);
    }
    // Without an index the strip gives one more piece, drawn in other colours than the row above.
    game.m_cSelector.GetObjectView_Selector(&view, &grid);
    if (!view.m_bVisible) return;
    DrawOpening(game, view, grid, {{255, 128, 255, 255}, {0, 150, 255, 255}});
    DrawTypeLabel(game, view);
}

void DrawSecondGrid(CPipeProcess& game, Grid& grid) {
    CFPoint const origin(kSecondGridLeft, game.m_cCells.m_ptOrigin.y);
    // The labels stand apart from the small pieces: they are moved right by the width of the first
    // board and three of its cells.
    CFPoint const beside(game.GetObjectViewArea().Width() + 3 * game.m_cCells.m_ptSize.x, 0);
    CFPoint const inset = LabelInset(game);
    tagObjectView view;
    for (int i = 0; i < game.GetObjectViewTotal(); ++i) {
        game.GetObjectView_Pipe_Prev(i, &view, &grid, origin, kSecondGridPitch, kGap);
        DrawOpening(game, view, grid,
                    view.m_nFlip != 0 ? JoinedLook(view.m_nFlip, 3, {0, 100, 255, 255}, 255)
                                      : PieceLook{{50, 50, 50, 255}, kGrey});
        CFPoint const corner = testdrawing::OnScreen(CFRect(view.m_ptPos + beside, kSecondGridPitch)).TopLeft();
        Label(ToString::Format("%d", view.Type()), corner + inset, view.Event() != 0 ? kWhite : kMagenta);
        // The angle goes below the type, at half the inset across and three times down: 11 and 66
        // where the inset is 22.
        Label(ToString::Format("%.1f", view.m_fRotate), corner + inset * CFPoint(0.5f, 3),
              WithAlpha(kRed, AlphaOf(view)), 0.7f);
    }
}

}  // namespace

// This is the same game that OnValue_Pipe starts for code 1, but in the hub that is passed in.
void CSelection::Layout_Pipe(CSelection& hub) { CreateHoles(hub.m_cPipeProcess, kDragToFit, PIPEMOTION_TRACE); }

// Code 0 starts the game of lines, and codes 1 to 6 pick a row of the table, code 5 for example
// the fifth with index 4. Any other code leaves the running game alone.
int CSelection::OnValue_Pipe(int code, tagHyperInt*) {
    constexpr struct {
        int mode;
        int band;
    } kGames[] = {
        {kDragToFit, PIPEMOTION_TRACE},
        {kDragToFit & ~PIPEMODE_OPTIMIZE, PIPEMOTION_TRACE},
        {kDragToFit & ~PIPEMODE_DRAG, PIPEMOTION_TRACE},
        {kHoles | PIPEMODE_CHECKFRONT, PIPEMOTION_TRACE},
        {kDragToFit & ~PIPEMODE_CHECKFRONT, PIPEMOTION_AREA},
        {kHoles | PIPEMODE_OPTIMIZE, PIPEMOTION_AREA},
    };
    CPipeProcess& game = gcSelection.m_cPipeProcess;
    if (code == 0) {
        CreateLines(game);
    } else if (code > 0 && code <= std::ssize(kGames)) {
        CreateHoles(game, kGames[code - 1].mode, kGames[code - 1].band);
    }
    return 0;
}

int CSelection::OnDraw_Pipe(int) {
    CPipeProcess& game = gcSelection.m_cPipeProcess;
    Grid grid;
    // This is the condition under which CPipeProcess::StepCells moves the band, so a band that
    // stands idle is not drawn.
    if (game.IsHoleUnFixed() || game.IsTouch()) DrawBand(game.m_cMotion);
    if (game.m_cMotion.IsArea()) DrawAreaCounts(game);
    game.ForEachCell([&](CPipe const&, tagLineCol cell) { DrawCell(game, cell, grid); });
    // Drawn after the cells, so that no piece covers the outline of a target.
    for (auto const& [word, cell] : game.m_cvTarget) {
        testdrawing::Box(game.GetArea_Pipe(cell.line, cell.col), {.line = ColorOfType(word.Type()), .width = 3});
    }
    DrawStrip(game, grid);
    DrawSecondGrid(game, grid);

    // The carried piece comes after board, strip and second grid so that it lies over them.
    tagObjectView carried;
    game.m_cCarried.GetObjectView_Touch(&carried, game.GetArea_Touch(), &grid);
    if (carried.m_bVisible) {
        DrawOpening(game, carried, grid, {kCyan, kGrey});
        DrawTypeLabel(game, carried);
    }
    std::string const state[] = {
        testdrawing::ScoreLine(game.m_nScore, game.m_nMiss, game.m_nMissLimit),
        game.m_cMotion.m_tAppear.ProcessString(),
    };
    testdrawing::StateLines(state, kGreen);
    return 0;
}
