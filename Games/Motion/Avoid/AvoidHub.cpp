// The avoid game's share of the hub.

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;

// The numbers are left, top, right and bottom: this area is 480 wide and 550 high, the next one
// 800 by 330.
constexpr CFRect kPortrait(0, 50, 480, 600);
constexpr CFRect kLandscape(0, 50, 800, 380);

// With a top row and a strip of 30 each, the portrait area has its top row at y 50 to 80 and its
// strip at y 570 to 600.
void LayOut(CAvoidProcess& process, int level, CFRect play) {
    process.CreateAvoid(0, level, 1, play, CFPoint(10, 30), 5, 30, 30);
}

using GetRecord = CFRect (CAvoidProcess::*)(int, tagObjectView*) const;

// Takes the getter as a member pointer, so that one loop serves three sets of shapes. `count` must
// come from the matching total.
void DrawMembers(CAvoidProcess const& process, int count, GetRecord get, bool labelled) {
    for (int index = 0; index < count; ++index) {
        tagObjectView record;
        (process.*get)(index, &record);
        if (record.m_bVisible != 1) continue;
        std::uint8_t const alpha = record.GetColor().alpha;
        CFRect const area = testdrawing::Box(record, {.fill = testdrawing::ColorOfType(record.Type(), alpha),
                                                      .line = testdrawing::WithAlpha(kWhite, alpha)});
        if (!labelled) continue;
        // The number is the eigen value that GetAliveView stored, cut to an integer, and stands 20
        // units above the shape.
        testdrawing::Label(ToString::Format("%d", SaturateToInt(record.GetUserFloat(0))),
                           area.TopLeft() - CFPoint(0, 20));
    }
}

}  // namespace

void CSelection::Layout_Avoid(CSelection& hub) { LayOut(hub.m_cAvoidProcess, 0, kPortrait); }

// The code is also the level: 0 and 1 play in the portrait area, 2 and 3 in the landscape one.
// SELECTION_TURNED is answered when the chosen area lies the other way round than the hub does.
int CSelection::OnValue_Avoid(int code, tagHyperInt*) {
    if (code < 0 || code > 3) return 0;
    CFRect const play = code < 2 ? kPortrait : kLandscape;
    LayOut(gcSelection.m_cAvoidProcess, code, play);
    return play.IsPortraitOrLandscape() == gcSelection.IsPortraitOrLandscape() ? 0 : SELECTION_TURNED;
}

int CSelection::OnDraw_Avoid(int) {
    CAvoidProcess& process = gcSelection.m_cAvoidProcess;
    // The outlines come first, so that the shapes are drawn over them.
    for (CFRect const& area : {process.m_rtArea, process.m_rtStrip, process.m_cTops.m_rtArea}) {
        testdrawing::Box(area, {.line = kYellow});
    }
    tagObjectView object;
    process.GetObjectView_ObjectMotion(&object);
    testdrawing::Box(object.m_rcArea, {.fill = kBlue, .line = kRed, .width = 2});

    DrawMembers(process, process.GetObjectViewTotal(), &CAvoidProcess::GetObjectView_Motion, false);
    DrawMembers(process, process.GetObjectViewAreaTotal(), &CAvoidProcess::GetObjectView_AreaMotion, true);
    DrawMembers(process, process.GetObjectViewTopTotal(), &CAvoidProcess::GetObjectView_TopMotion, true);

    testdrawing::TravelOrder(process);
    std::string const state[] = {
        testdrawing::ScoreLine(process.m_nScore, process.m_nMiss, process.m_nSurvival),
        process.m_tAppear.ProcessString(),
    };
    testdrawing::StateLines(state, kGreen);
    return 0;
}
