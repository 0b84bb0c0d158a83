// The share that the fly game and the drop game have in the hub.

#include <algorithm>
#include <array>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::ColorOfType;
using testdrawing::Inverse;
using testdrawing::Label;
using testdrawing::WithAlpha;

constexpr CFRect kLandscape(0, 0, 800, 480);
constexpr CFRect kPortrait(0, 0, 480, 800);
constexpr CFPoint kMargin(30, 30);
// Both layouts pass this on, though CreateFly makes no use of its count.
constexpr int kCount = 5;

constexpr std::uint8_t kHalfAlpha = 128;

/// Shades of one or two channels for every six types; bombs are red too, and jewels green.
tagViewColor ColorOfObject(int type) {
    // Steps of 51 spread six types over the whole channel: remainders 0 to 5 give 0, 51, 102, 153,
    // 204 and 255. The last type of each six has remainder 0 and so comes out black but for its
    // outline.
    auto const shade = static_cast<std::uint8_t>(type % 6 * 51);
    // The tests go from the highest group down, so each needs just its lower bound. Type 27 falls
    // through to the next one with shade 27 % 6 * 51 = 153 and becomes {153, 0, 153}.
    if (type >= 31) return {shade, shade, 0, 255};
    if (type >= 25) return {shade, 0, shade, 255};
    if (type >= 19) return {0, shade, shade, 255};
    if (type >= 13) return {shade, 0, 0, 255};
    if (type >= 7) return {0, shade, 0, 255};
    // Types 1 and 2 get a full red or green channel on top of the blue shade, {255, 0, 51} and {0,
    // 255, 102}, so they stand out from 3 to 6, which are blue alone. The casts are needed because
    // braces refuse to narrow an int.
    return {static_cast<std::uint8_t>(type == 1 ? 255 : 0), static_cast<std::uint8_t>(type == 2 ? 255 : 0), shade, 255};
}

tagViewColor ColorOfCoin(int type) {
    constexpr std::array kColors{kGreen, kBlue, kMagenta, kRed};
    // Coin types count from 1 and the array from 0. FLYCOIN_SPEED and FLYCOIN_MAGNET, 5 and 6, lie
    // past its four colours and are drawn in black, as is 0.
    return type >= 1 && type <= std::ssize(kColors) ? kColors[type - 1] : kBlack;
}

/// How a record is drawn. The fill covers what touches others, whose size does not follow the window's.
struct Look {
    // An alpha of 0 means no fill: DrawRecord then leaves the contact area out.
    tagViewColor fill = {};
    tagViewColor line = kWhite;
    float width = 1;
    std::string text = {};
    tagViewColor textColor = kGreen;
};

void DrawRecord(tagObjectView const& record, Look const& look) {
    CFRect const area = testdrawing::OnScreen(record.m_rcArea);
    if (look.fill.alpha != 0) {
        // User words 2 and 3 hold the width and height of the contact area, which is laid around
        // the centre of the picture's area.
        CFPoint const contact(record.GetUserFloat(2), record.GetUserFloat(3));
        testdrawing::Fill(CFRect(area.Center(), contact, LRTB_CENTER), look.fill);
    }
    // Box takes the record's own rectangle, while the fill and the label are placed from the one
    // that OnScreen gave. Keep the two apart when changing this.
    testdrawing::Box(record.m_rcArea, {.line = look.line, .width = look.width});
    if (!look.text.empty()) Label(look.text, area.TopLeft(), look.textColor);
}

using GetRecord = CFRect (CFlyProcess::*)(int, tagObjectView*);

/// Draws all visible members of a manager. `lookOf(index, record)` gives a look, whose colours fade with the record.
void DrawMembers(CFlyProcess& process, int count, GetRecord get, auto lookOf) {
    for (int index = 0; index < count; ++index) {
        tagObjectView record;
        (process.*get)(index, &record);
        // The look is asked for after this test, so lookOf sees visible records only.
        if (record.m_bVisible != 1) continue;
        Look look = lookOf(index, record);
        std::uint8_t const alpha = record.GetColor().alpha;
        // A fill of alpha 0 must stay 0, or members without a fill would get one.
        if (look.fill.alpha != 0) look.fill.alpha = alpha;
        // Only an opaque line fades. With a record alpha of 100 a line of 255 goes to 100, but one
        // made with kHalfAlpha keeps its 128. The text colour is not touched at all.
        if (look.line.alpha == 255) look.line.alpha = alpha;
        DrawRecord(record, look);
    }
}

// User word 0 is the amount that is left, so the number falls as a member is hit.
std::string Worth(tagObjectView const& record) { return ToString::Format("%.1f", record.GetUserFloat(0)); }

void DrawState(CFlyProcess const& process) {
    float const rate = process.m_cVelocity.m_fVRate;
    // The labels are short: BackMove is the distance flown, L the stage count, M the wave count
    // and the last B the tile count. Rate shows what MakeRate works out from the tiles, then in
    // brackets the rate that the enemies' velocity holds, which may differ.
    std::string const lines[] = {
        testdrawing::ScoreLine(process.m_nScore, process.m_nMiss, process.m_nSurvival) +
            ToString::Format(" : Speed %.3f : BackMove %.3f : Rate %.3f(%.3f:%.3f)", process.m_dSpeed,
                             process.m_fDistance, process.MakeRate(), rate, rate),
        process.m_tAppear.ProcessString(),
        process.m_cEvents.m_tAppear.ProcessString(),
        ToString::Format("Level B = %d(%d) : L = %d : M =%d : B : %d", process.m_cMover.m_nBulletLevel,
                         process.GetObjectViewBulletTotal(), process.m_nStageCount, process.m_nWaveCount,
                         process.m_nTileCount),
    };
    testdrawing::StateLines(lines, kGreen);

    for (int step = 0; int const kind : process.m_patterns[process.m_nPattern]) {
        // Four state lines stand above, so the pattern row takes the fifth place and the weights
        // start below it. A further state line has to move both numbers, 4 here and 5 below.
        CFPoint const pos(25 * step + 10, 10 + testdrawing::LinesHeight(4));
        // The place is worked out before this call because step is raised inside it. After the
        // raise step counts from 1, so an m_nPatternStep of 2 turns the second number red, and 0
        // marks none.
        testdrawing::Write(ToString::Format("%d ", kind), pos, ++step == process.m_nPatternStep ? kRed : kGreen);
    }
    testdrawing::StateLines(testdrawing::WeightLines(process.m_cRandom), kRed, {10, 10 + testdrawing::LinesHeight(5)});
}

// Draws from back to front: the background strips, the player, its bullets, then what it meets,
// and the state text last. A call moved up may be covered by the later ones. The process is not
// const because the view getters are not.
void DrawFly(CFlyProcess& process) {
    using Record = tagObjectView const&;
    testdrawing::Box(process.m_rtArea, {.line = kYellow});
    testdrawing::Box(process.m_rtMoverLimit, {.line = kYellow});

    DrawMembers(process, process.GetObjectViewBackTotal(), &CFlyProcess::GetObjectView_BackMotion,
                [](int index, Record record) {
                    return Look{.line = WithAlpha(ColorOfType(record.Type()), kHalfAlpha),
                                .text = ToString::Format("%d", index),
                                .textColor = kWhite};
                });
    DrawMembers(process, process.GetObjectViewBackFrontTotal(), &CFlyProcess::GetObjectView_BackFrontMotion,
                [](int index, Record record) {
                    return Look{.line = WithAlpha(ColorOfType(record.Type()), kHalfAlpha),
                                .text = ToString::Format("%d(%d)", index, record.Type()),
                                .textColor = kWhite};
                });
    tagObjectView mover;
    process.GetObjectView_ObjectMotion(&mover);
    // The player goes straight to DrawRecord, so it is drawn even when its record is not visible,
    // and its colours do not fade.
    DrawRecord(mover, {.fill = kBlue, .line = kRed, .width = 2});
    DrawMembers(process, process.GetObjectViewBulletTotal(), &CFlyProcess::GetObjectView_BulletMotion,
                [](int, Record) { return Look{.fill = kBlue}; });
    // GetObjectView_ObjectMotion has two overloads; the parameter type GetRecord picks the one
    // with an index, which gives the enemies rather than the player.
    DrawMembers(process, process.GetObjectViewObjectTotal(), &CFlyProcess::GetObjectView_ObjectMotion,
                [](int, Record record) {
                    return Look{.fill = ColorOfObject(record.Type()),
                                .text = ToString::Format("%d:%s", record.Type(), Worth(record).c_str())};
                });
    DrawMembers(process, process.GetObjectViewBossTotal(), &CFlyProcess::GetObjectView_BossMotion,
                [](int, Record record) {
                    tagViewColor const color = ColorOfType(record.Type());
                    return Look{.fill = color, .line = Inverse(color), .text = Worth(record)};
                });
    DrawMembers(process, process.GetObjectViewEventTotal(), &CFlyProcess::GetObjectView_EventMotion,
                [](int index, Record) { return Look{.fill = kRed, .text = ToString::Format("%d", index)}; });
    // The lines outlive their timer in the vector, so the timer decides whether they are shown.
    // Each flat rectangle is drawn from its top-left to its bottom-right corner.
    if (process.m_tEvent.IsProcess()) {
        for (CFRect const& line : process.m_cEventLines) {
            CFigure::Line(gtResizeInfo.TransPos(line.TopLeft()), gtResizeInfo.TransPos(line.BottomRight()), 255, 0, 0,
                          255, 1);
        }
    }
    DrawMembers(process, process.GetObjectViewCoinTotal(), &CFlyProcess::GetObjectView_CoinMotion,
                [](int, Record record) { return Look{.fill = ColorOfCoin(record.Type()), .text = Worth(record)}; });
    DrawMembers(process, process.GetObjectViewDistanceTotal(), &CFlyProcess::GetObjectView_DistanceMotion,
                [](int index, Record) {
                    return Look{.line = WithAlpha(kGreen, kHalfAlpha),
                                .text = ToString::Format("%d", index),
                                .textColor = kWhite};
                });
    testdrawing::TravelOrder(process);
    DrawState(process);
}

constexpr int kMostCount = 100;

void Raise(int& count) {
    if (++count > kMostCount) count = kMostCount - 1;
}

// Level 0 is the lowest, and GetBulletAlive still gives (0 + 1) * 10 = 10 there.
void Lower(int& count) { count = std::max(count - 1, 0); }

}  // namespace

void CSelection::Layout_Fly(CSelection& hub) {
    // The objects come from the right, so the player's strip lies on the left.
    hub.m_cFlyProcess.CreateFly(0, 0, kLandscape, kMargin, kCount, LRTB_RIGHT);
}

void CSelection::Layout_Drop(CSelection& hub) {
    hub.m_cDropProcess.CreateDrop(0, 0, kPortrait, kMargin, kCount, LRTB_BOTTOM);
}

int CSelection::OnValue_Fly(int code, tagHyperInt*) {
    CFlyProcess& process = gcSelection.m_cFlyProcess;
    // Lays the game out anew, which removes what flies, and answers SELECTION_TURNED when the new
    // area and the hub differ in orientation, otherwise 0.
    auto const layOut = [&](int scoreType, CFRect area, int direction) {
        process.CreateFly(scoreType, 0, area, kMargin, kCount, direction);
        return area.IsPortraitOrLandscape() == gcSelection.IsPortraitOrLandscape() ? 0 : SELECTION_TURNED;
    };
    // Static, so that the next command goes on from the last look; it starts at 1 because looks
    // count from 1.
    static int nextLook = 1;
    switch (code) {
        case 0:
            process.ChangeMotionMoveType(nextLook, RandomBelow(2) != 0);
            // Goes round within one set: with four looks 1, 2, 3, 4 and then 4 % 4 + 1 = 1. The
            // random flag above chooses the set.
            nextLook = nextLook % process.m_nMoverLooks + 1;
            return 0;
        case 1: return layOut(0, kLandscape, LRTB_RIGHT);
        case 2: return layOut(0, kLandscape, LRTB_LEFT);
        // The one layout here with the level bit, for which IsLevel answers true.
        case 3: return layOut(FLYSCORE_LEVEL, kPortrait, LRTB_TOP);
        case 4: return layOut(0, kPortrait, LRTB_BOTTOM);
        case 5: Raise(process.m_cMover.m_nBulletLevel); return 0;
        case 6: Lower(process.m_cMover.m_nBulletLevel); return 0;
        case 7: Raise(process.m_nStageCount); return 0;
        case 9: Lower(process.m_nStageCount); return 0;
        // The limit is written as a double because std::min wants two values of one type. From 9
        // the speed goes to 10 and stays there.
        case 10: process.m_dSpeed = std::min(process.m_dSpeed + 1, 10.0); return 0;
        case 11: process.m_dSpeed = process.m_dSpeed > 1 ? process.m_dSpeed - 1 : 1; return 0;
        default: return 0;
    }
}

int CSelection::OnDraw_Fly(int) {
    DrawFly(gcSelection.m_cFlyProcess);
    return 0;
}

/// The drop game has no commands of its own.
int CSelection::OnValue_Drop(int, tagHyperInt*) { return 0; }

int CSelection::OnDraw_Drop(int) {
    // The drop process is taken as a CFlyProcess here, so a change to DrawFly shows in both games.
    DrawFly(gcSelection.m_cDropProcess);
    return 0;
}
