// The drag game's share of the hub.

#include <string>
#include <vector>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Drag/DragProcess.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Number.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::Label;
using testdrawing::WithAlpha;

// The board and the strip are created with the same number, because the types of cleared pieces
// become the types of shots.
constexpr int kTypes = 5;
constexpr CFPoint kShape(10, 30);
constexpr CFPoint kTallShape(10, 80);

// The strip covers y 0 to 80 and the board's origin lies at y 100, so they stay apart. With 8
// lines and 8 columns CreateDrag has no size to refuse, which is why its answer isn't tested.
void Create(CDragProcess& game, int flags, CFPoint shape) {
    constexpr float kRadius = 5;
    game.CreateDrag(0, 0, kTypes, {10, 100}, {57.5f, 57.5f}, {1, 1}, 8, 8);
    game.m_cStrip.CreateMMotionMgr(flags, 0, kTypes, {0, 0, 480, 80}, shape, kRadius);
}

tagViewColor ColorOf(tagObjectView const& view) { return testdrawing::ColorOfType(view.Type(), view.GetColor().alpha); }

void DrawPiece(CDragProcess const& game, tagObjectView const& view, testdrawing::BoxLook const& look) {
    CFRect const area = testdrawing::Box(view.m_rcArea, look);
    float const inset = (game.m_ptSize.x - 20) / 2;
    Label(ToString::Format("%d", view.Type()), area.TopLeft() + CFPoint(inset, inset),
          WithAlpha(kBlack, view.GetColor().alpha));
}

void DrawBoard(CDragProcess& game) {
    tagObjectView view;
    for (int line = 0; line < game.GetLine(); ++line) {
        for (int col = 0; col < game.GetCol(); ++col) {
            // The answer is stored in the record because both ways of drawing below read the area
            // from there.
            view.m_rcArea = game.GetObjectView_Drag(line, col, &view);
            if (view.m_bVisible) {
                DrawPiece(game, view, {.fill = ColorOf(view), .line = kWhite, .width = 3});
            } else {
                testdrawing::Box(view.m_rcArea, {.fill = kGrey});
            }
        }
    }
    // The path is drawn after the board and so covers its pieces. Once the finger is up, cells
    // still in it are the hint that TouchUp left, and they get the lighter look.
    testdrawing::BoxLook const drawn{.fill = {50, 50, 50, 255}, .line = kBlack, .width = 3};
    testdrawing::BoxLook const hint{.fill = kGrey, .line = kWhite, .width = 3};
    for (tagLineCol cell : game.m_cvPath) {
        view.m_rcArea = game.GetObjectView_Drag(cell.line, cell.col, &view);
        DrawPiece(game, view, game.IsTouchIng() ? drawn : hint);
    }
}

// Hands the drawn rectangle back, so that a caller can place a label by it.
CFRect DrawShape(tagObjectView const& view) {
    return testdrawing::Box(view, {.fill = ColorOf(view), .line = WithAlpha(kWhite, view.GetColor().alpha)});
}

void DrawStrip(CMMotionMgr& strip) {
    testdrawing::Box(strip.m_rtArea, {.line = kYellow});
    tagObjectView view;
    for (int i = 0; i < strip.GetObjectViewArcTotal(); ++i) {
        strip.GetObjectView_ArcMotion(i, &view);
        DrawShape(view);
    }
    for (int i = 0; i < strip.GetObjectViewAreaTotal(); ++i) {
        strip.GetObjectView_AreaMotion(i, &view);
        CFRect const area = DrawShape(view);
        // The first user word holds the hit points that GetObjectView_AreaMotion put there for
        // this rectangle.
        Label(ToString::Format("%d", view.m_nUser[0]), area.TopLeft() - CFPoint(0, 20),
              WithAlpha(kWhite, view.GetColor().alpha));
    }
    testdrawing::TravelOrder(strip);
}

void DrawState(CDragProcess const& game) {
    CMMotionMgr const& strip = game.m_cStrip;
    std::vector<std::string> state{
        testdrawing::ScoreLine(game.m_nScore, game.m_nMiss, game.m_nMissLimit),
        strip.m_tAppear.ProcessString(),
    };
    int have = 0, weight = 0, shots = 0, destroyed = 0, escaped = 0;
    // Each getter fills its variable and answers whether it could, so the loop ends at the first
    // type that one of the tables lacks. The printed number is i + 1, since types count from 1.
    for (int i = 0; strip.m_cSupply.m_cCounts.GetTType(i, have) && strip.m_cRandom.GetRandom(i, weight) &&
                    strip.m_cArcs.m_cTypeCount.GetTType(i, shots);
         ++i) {
        state.push_back(ToString::Format("%d : %d = %d : %d", i + 1, have, weight, shots));
    }
    testdrawing::StateLines(state, kGreen);

    std::vector<std::string> pieces;
    // `weight` now comes from the board's own random table, no longer from the strip's.
    for (int i = 0; game.m_cRandom.GetRandom(i, weight) && game.m_cDestroyed.GetTType(i, destroyed) &&
                    game.m_cEscaped.GetTType(i, escaped);
         ++i) {
        pieces.push_back(ToString::Format("%d : %d : %d", weight, destroyed, escaped));
    }
    // Starts below the first block, whose height follows from its lines: two fixed ones and one
    // for each type listed.
    testdrawing::StateLines(pieces, kRed, {10, 10 + testdrawing::LinesHeight(static_cast<int>(state.size()))});
}

}  // namespace

void CSelection::Layout_Drag(CSelection& hub) { Create(hub.m_cDragProcess, SHOTSTRIP_LANES | SHOTSTRIP_AIM, kShape); }

// Codes 0 to 3 set up the board and the strip again with other flags and shot sizes, which also
// restarts the game, as CreateDrag ends in StartDrag. Code 4 leaves the game running and adds a
// single arc. Other codes change nothing.
int CSelection::OnValue_Drag(int code, tagHyperInt*) {
    CDragProcess& game = gcSelection.m_cDragProcess;
    switch (code) {
        case 0: Create(game, SHOTSTRIP_AIM, kTallShape); break;
        case 1: Create(game, SHOTSTRIP_AIM | SHOTSTRIP_FLOAT, kTallShape); break;
        case 2: Create(game, 0, kShape); break;
        case 3: Create(game, SHOTSTRIP_LANES, kShape); break;
        // The 1 is added because type 0 means no type; with five types this gives 1 to 5.
        case 4: game.m_cStrip.AddMotionMgrArc(RandomBelow(kTypes) + 1); break;
    }
    return 0;
}

// Later parts cover earlier ones, so the text of DrawState comes last.
int CSelection::OnDraw_Drag(int) {
    CDragProcess& game = gcSelection.m_cDragProcess;
    DrawBoard(game);
    DrawStrip(game.m_cStrip);
    DrawState(game);
    return 0;
}
