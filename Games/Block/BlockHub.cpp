// The block game's share of the hub.

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockTool.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::ColorOfType;
using testdrawing::Fill;
using testdrawing::Inverse;
using testdrawing::Outline;
using testdrawing::Point;

constexpr std::uint8_t kFaint = 100;

/// An object of the game as it lies on the screen.
struct Shown {
    // The type chooses the colour, while the alpha is the record's own, so a fading object fades
    // here too.
    tagViewColor Color() const { return ColorOfType(view.Type(), view.GetColor().alpha); }
    /// The part that counts in a drop. Its size isn't fitted.
    CFRect Contact() const {
        // The first two user floats are taken as width and height, laid around the centre of the
        // drawn area.
        return CFRect().EdgeArea(area.Center(), {view.GetUserFloat(0), view.GetUserFloat(1)}, LRTB_CENTER);
    }

    tagObjectView view;
    tagVector3 quad[CVertex::CORNER_COUNT];
    // Set by `Draw` between reading the record and calling the look, so a look may rely on it.
    CFRect area;
};

using Look = void (*)(Shown&);

// Tells which way a quad is turned or flipped, which its filled shape alone wouldn't show.
void MarkFirstCorner(Shown const& shown) { Point(shown.quad[0], {255, 255, 255, shown.view.GetColor().alpha}, 5); }
void FrameFaintly(Shown const& shown) {
    Outline(shown.area, testdrawing::WithAlpha(Inverse(shown.Color()), kFaint), 1);
}

void AsFilled(Shown& shown) { Fill(shown.quad, shown.Color()); }
void AsOutline(Shown& shown) { Outline(shown.quad, shown.Color(), 1); }
// The fill comes first, since the corner mark, the frames and the type number would vanish beneath
// it.
void AsPiece(Shown& shown) {
    AsFilled(shown);
    MarkFirstCorner(shown);
    Outline(shown.Contact(), kBlue, 1);
    FrameFaintly(shown);
    testdrawing::Label(ToString::Format("%d", shown.view.Type()), shown.area.TopLeft() + CFPoint(10, 10), kBlack);
}
// The frame tells the state of the held block: blue while it lands, red once it has filled its
// outline, none otherwise. The contact area is filled, not framed, to set it apart from the lying
// pieces.
void AsHeld(Shown& shown) {
    AsFilled(shown);
    Outline(shown.quad, Inverse(shown.Color()), 2);
    MarkFirstCorner(shown);
    if (shown.view.Event() == BLOCKEVENT_LANDING) Outline(shown.area, kBlue, 5);
    if (shown.view.Event() == BLOCKEVENT_FILLED) Outline(shown.area, kRed, 5);
    Fill(shown.Contact(), kBlue);
    FrameFaintly(shown);
}

/// `read` fills a record and its corners.
void Draw(Look look, auto read) {
    Shown shown;
    read(&shown.view, shown.quad);
    // Hidden objects end here, which lets the callers pass whole fixed arrays without asking what
    // is in use.
    if (!shown.view.m_bVisible) return;
    shown.area = shown.view.GetTransformView(shown.quad);
    look(shown);
}
// For objects that have a single record; `DrawAt` serves sets, whose records are read by index.
void DrawOne(auto& object, Look look) {
    Draw(look, [&](tagObjectView* view, tagVector3* quad) { object.GetObjectView(view, quad); });
}
void DrawAt(auto& set, int index, Look look) {
    Draw(look, [&](tagObjectView* view, tagVector3* quad) { set.GetObjectView(index, view, quad); });
}
void DrawAll(auto& set, Look look) {
    for (int i = 0; i < set.GetObjectViewTotal(); ++i) DrawAt(set, i, look);
}

}  // namespace

int CSelection::Fit_Block(CSelection& hub, CFPoint window, CFPoint design) {
    int const result = FitDesign(hub, window, design);
    // Replaces the former choice of services. Banners are set on every platform, the offerwall on
    // Android alone.
    hub.m_nAdService = AD_SERVICE_BANNER | (hub.IsAndroid() ? AD_SERVICE_OFFERWALL : 0);
    return result;
}

void CSelection::Layout_Block(CSelection& hub) {
    // In design units. The same tray rectangle is passed for two of the areas, and the lower half
    // reaches 10 units below it, to 640.
    constexpr CFPoint kBlockSize(309, 288);
    constexpr CFPoint kCellSize(240, 210);
    constexpr CFRect kTray(0, 0, 960, 630);
    constexpr CFRect kLowerHalf(0, 329, 960, 640);
    hub.m_cBlockProcess.CreateBlock(BLOCKTYPE_BLOCK, 0, kBlockSize, kCellSize, kTray, kTray, kLowerHalf);
}

/// 0 to 3 open a pack each.
int CSelection::OnValue_Block(int code, tagHyperInt*) {
    constexpr int kPacks = 4;
    // Code 2, for instance, calls `ChangeLevel(2, 3)`; codes outside the range change nothing.
    if (code >= 0 && code < kPacks) gcSelection.m_cBlockProcess.ChangeLevel(code, code + 1);
    return 0;
}

// Later drawings cover earlier ones, so the calls run from the outlines at the back to the held
// block in front. No way of playing is asked for, as groups that it doesn't use have nothing to
// draw.
int CSelection::OnDraw_Block(int) {
    CBlockProcess& game = gcSelection.m_cBlockProcess;
    DrawAll(game.m_cOutlines, AsPiece);
    // Goes through every slot for an outline, however many the board has.
    for (int i = 0; i < CBlockProcess::kMostOutlines; ++i) {
        DrawOne(game.m_cSpin[i], AsFilled);
        CPMotionMgr& sparks = game.m_cEffect[i];
        // Counts down, so that the first spark is drawn last and lies on top.
        for (int spark = sparks.GetObjectViewTotal() - 1; spark >= 0; --spark) DrawAt(sparks, spark, AsFilled);
    }
    for (CMoveArea& wheel : game.m_cWheel) DrawOne(wheel, AsOutline);
    DrawOne(game.m_cBelt, AsOutline);
    DrawAll(game.m_cBeltSlats, AsOutline);
    DrawAll(game.m_cBlocks, AsPiece);
    DrawAll(game.m_cTopDots, AsOutline);
    DrawAll(game.m_cBottomDots, AsOutline);
    DrawAll(game.m_cLines, AsOutline);
    DrawOne(game.m_cLineTouch, [](Shown& shown) { Fill(shown.quad, kRed); });
    DrawAll(game.m_cDotMarks, AsFilled);
    // Drawn just before the held block, so that it lies beneath it. The half-transparent grey
    // ignores the block's type.
    DrawOne(game.m_cBlockTouch.m_cShadow, [](Shown& shown) { Fill(shown.quad, {128, 128, 128, 128}); });
    DrawOne(game.m_cBlockTouch, AsHeld);
    return 0;
}

/// In the coordinates of the window, as the tool is touched.
int CSelection::OnDraw_BlockTool(int) {
    CBlockTool& tool = gcSelection.m_cBlockTool;
    for (int i = 0; i < tool.GetObjectViewPointTotal(); ++i) {
        tagObjectView view;
        tagVector3 points[CBlockTool::kMostPoints];
        int count = 0;
        // This call also fills the points and their count, so it must precede the figure below. It
        // may write no more than `kMostPoints` points.
        Outline(tool.GetObjectView_Point(i, &view, points, count), kWhite, 2);
        tagViewColor const color = view.GetColor();
        CFigure::Vertex3(points, count, color.red, color.green, color.blue, color.alpha);
    }
    return 0;
}
