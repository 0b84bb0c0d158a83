// The follow game's share of the hub.

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::Label;

// Sets up the follow game in the hub, turns the hub's command codes into new games or other
// cameras, and draws the state of the process. Layout works on the hub it is given, while commands
// and drawing go to the global `gcSelection`. Drawing asks the process for one record after
// another in the same variable, so each record has to be drawn before the next is fetched. The
// colours and texts come from the user words that the process writes into the records.
constexpr CFRect kWorld(0, 0, 1024, 768);
constexpr CFRect kView(50, 50, 430, 750);
constexpr int kDragAndFreeze = FOLLOWSCORE_MOUSE | FOLLOWSCORE_FREEZE;

constexpr int kTimedActions = MOTIONACTION_FREEZE | MOTIONACTION_SLOW | MOTIONACTION_FAST;

// The share has to lie within 0 and 1, where 1 gives 255. The cast keeps only the low eight bits:
// a share of 2 would become 510 and wrap to 254.
std::uint8_t ToByte(float share) { return static_cast<std::uint8_t>(SaturateToInt(share * 255)); }

// Types count from 1, so type 1 is white and types 6 and 7 are both red. Type 0 or 8 falls outside
// the table and gives black.
tagViewColor ColorOfCoin(int type) {
    constexpr tagViewColor kColors[] = {kWhite, kGreen, kBlue, kMagenta, kYellow, kRed, kRed};
    return type >= 1 && type <= std::ssize(kColors) ? kColors[type - 1] : kBlack;
}

/// A circle in design units.
void DrawRing(CFPoint center, float radius, tagViewColor color, float width) {
    testdrawing::Disc(CFRect(center, CFPoint(radius * 2), LRTB_CENTER), {.line = color, .width = width});
}

/// Fades the colours with the record.
void DrawRound(tagObjectView const& record, tagViewColor fill, std::string const& text, tagViewColor textColor) {
    fill.alpha = record.GetColor().alpha;
    CFRect const area =
        testdrawing::Disc(record.m_rcArea, {.fill = fill, .line = testdrawing::WithAlpha(kWhite, fill.alpha)});
    Label(text, area.TopLeft(), textColor);
}

// The alpha of `fill` is replaced by that of the record, so callers only choose the colour. The
// label is user word 0, what is left of the bullet or coin.
void DrawSquare(tagObjectView const& record, tagViewColor fill, tagViewColor textColor) {
    fill.alpha = record.GetColor().alpha;
    CFRect const area =
        testdrawing::Box(record.m_rcArea, {.fill = fill, .line = testdrawing::WithAlpha(kWhite, fill.alpha)});
    Label(ToString::Format("%.1f", record.GetUserFloat(0)), area.TopLeft(), textColor);
}

void DrawCamera(CMoveToArea const& camera) {
    testdrawing::Box(camera.BaseMove(), {.fill = kGrey});
    testdrawing::Box(camera.BaseEntire(), {.line = kGreen});
    testdrawing::Box(camera.BaseView(), {.line = kRed});
    testdrawing::Box(camera.BaseLocal(), {.line = kCyan});
    testdrawing::Point(gtResizeInfo.TransPos(camera.BaseEnd()), kRed, 10);
}

/// Those with a timed action, or the others.
void DrawObjects(CFollowProcess& process, tagObjectView& record, bool timed) {
    for (int index = 0; index < process.GetObjectViewObjectTotal(); ++index) {
        process.GetObjectView_ObjectMotion(index, &record);
        // The two passes, timed and not, split the objects between them, so each object is drawn
        // in exactly one.
        if (((record.Action() & kTimedActions) != 0) != timed) continue;
        // User word 3 is the share of the freezing time. It moves the fill from red to blue: a
        // `done` of 51 gives red 204 and blue 51. Objects without a timed action get 255 and are
        // plain blue.
        std::uint8_t const done = timed ? ToByte(record.GetUserFloat(3)) : 255;
        std::string const text = ToString::Format("%d:%.1f", index, record.GetUserFloat(0));
        CFRect const area = record.m_rcArea;
        if (timed) DrawRing(area.Center(), area.Length() / 2, testdrawing::WithAlpha(kRed, record.GetColor().alpha), 1);
        DrawRound(record, {static_cast<std::uint8_t>(255 - done), 0, done, 255}, text, kBlack);
    }
}

void DrawState(CFollowProcess const& process) {
    CFPoint const seen = *process.m_cView.GetPoint();
    CFPoint const mover = process.m_cMover.Pos();
    std::string const state[] = {
        testdrawing::ScoreLine(process.m_nScore, process.m_nMiss, process.m_nSurvival),
        process.m_tAppear.ProcessString(),
        ToString::Format("Level B = %d(%d)", process.m_cMover.m_nBulletLevel, process.GetObjectViewBulletTotal()),
        ToString::Format("MPos %.3f:%.3f = OPos %.3f:%.3f", seen.x, seen.y, mover.x, mover.y),
    };
    testdrawing::StateLines(state, kGreen);

    std::vector<std::string> trail;
    for (auto const& [time, way] : process.m_cTrail) {
        trail.push_back(ToString::Format("%.3f : %.3f : %.3f", time, way.x, way.y));
    }
    // Each block of lines starts below the height of those above it, so a line added to `state`
    // moves the trail and the weights down by itself.
    float const trailTop = 10 + testdrawing::LinesHeight(std::size(state));
    testdrawing::StateLines(trail, kRed, {10, trailTop});

    testdrawing::StateLines(testdrawing::WeightLines(process.m_cRandom), kYellow,
                            {10, trailTop + testdrawing::LinesHeight(static_cast<int>(trail.size()))});
}

}  // namespace

// This builds the field but starts no play; the waves begin with `StartFollow`.
void CSelection::Layout_Follow(CSelection& hub) { hub.m_cFollowProcess.CreateFollow(kDragAndFreeze, 0, kWorld, kView); }

// Codes 0 to 3 make a new game with that score type, 4 to 7 choose a camera; code 5, for example,
// takes `kCameras[1]`. Other codes change nothing.
int CSelection::OnValue_Follow(int code, tagHyperInt*) {
    // 0x600 contains the freeze bit but not the mouse bit, and 0x200 contains neither, so the last
    // two types are played by swiping.
    constexpr int kScoreTypes[] = {kDragAndFreeze, FOLLOWSCORE_MOUSE, 0x600, 0x200};
    constexpr int kBoth = MOVETOAREA_HORIZONTAL | MOVETOAREA_VERTICAL;
    constexpr int kContent = kBoth | MOVETOAREA_CONTENT | MOVETOAREA_CENTER;
    constexpr struct {
        CFRect content;
        CFRect view;
        int flags;
    } kCameras[] = {
        {{0, 0, 800, 480}, {0, 0, 300, 300}, kContent},
        {{0, 0, 800, 480}, {0, 0, 300, 300}, kBoth},
        {{0, 0, 1024, 800}, {0, 0, 800, 480}, kContent},
        {{0, 0, 1024, 800}, {100, 50, 700, 430}, kBoth},
    };
    constexpr int kFirstCamera = std::size(kScoreTypes);

    CFollowProcess& process = gcSelection.m_cFollowProcess;
    if (code < 0 || code >= kFirstCamera + std::ssize(kCameras)) return 0;
    if (code < kFirstCamera) {
        process.CreateFollow(kScoreTypes[code], 0, kWorld, kView);
    } else {
        auto const& [content, view, flags] = kCameras[code - kFirstCamera];
        // Only the camera changes. Play area, range and mover stay as they are until one of the
        // codes 0 to 3 sets up everything again, the camera included.
        process.m_cView.SetMoveToArea(content, view, flags);
    }
    return 0;
}

int CSelection::OnDraw_Follow(int) {
    CFollowProcess& process = gcSelection.m_cFollowProcess;
    DrawCamera(process.m_cView);
    testdrawing::Box(process.m_rtArea, {.line = kYellow});

    tagObjectView record;
    process.GetObjectView_ObjectMotion(&record);
    testdrawing::Disc(record.m_rcArea, {.fill = kBlue, .line = kRed, .width = 2});
    DrawRing(record.m_rcArea.Center(), process.m_fRange, kRed, 2);

    // The order decides what covers what: bullets go over the objects with a timed action but
    // under the others, and blocks and coins come on top.
    DrawObjects(process, record, /*timed=*/true);
    for (int index = 0; index < process.GetObjectViewBulletTotal(); ++index) {
        process.GetObjectView_BulletMotion(index, &record);
        // Red follows what is left over the full amount, so a full bullet is magenta and a spent
        // one blue.
        DrawSquare(record, {ToByte(record.GetUserFloat(0) / record.GetUserFloat(1)), 0, 255, 255}, kWhite);
    }
    DrawObjects(process, record, /*timed=*/false);
    for (int index = 0; index < process.GetObjectViewBlockTotal(); ++index) {
        process.GetObjectView_BlockMotion(index, &record);
        bool const frozen = record.Action() & MOTIONACTION_FREEZE;
        DrawRound(record, frozen ? kMagenta : kBlue, ToString::Format("%.1f", record.GetUserFloat(0)), kWhite);
    }
    for (int index = 0; index < process.GetObjectViewCoinTotal(); ++index) {
        process.GetObjectView_CoinMotion(index, &record);
        DrawSquare(record, ColorOfCoin(record.Type()), kBlack);
    }
    testdrawing::TravelOrder(process);
    DrawState(process);
    return 0;
}
