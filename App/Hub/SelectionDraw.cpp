// The test drawing and its lines of state.

#include <array>
#include <iterator>

#include "App/Hub/ConnectTIView.h"
#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Play/ITool.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

// Draws outlines of the hub's areas and, over them, a column of text with the test keys and the
// current state. With a tool up, only the tool's two areas and pOnDraw are drawn. Otherwise the
// design and window areas come first, then the game's drawing or that of gcConnectTIView, then the
// fitted area and the text. StateString supplies the text line by line and must have a case for
// each index below this count.
constexpr int kStateLines = 18;
constexpr int kStartLine = 2;
constexpr int kSummaryLines = 7;
constexpr float kTextScale = 0.8f;
constexpr float kTextMargin = 10;

/// The first in blue, the second in green.
void OutlineAreas(CFRect first, CFRect second) {
    CFigure::RectL(first, 128, 128, 255, kOpaqueAlpha, 3);
    CFigure::RectL(second, 128, 255, 128, kOpaqueAlpha, 2);
}

// With a play at 1.5 of 90 seconds and rate 1, this gives "Q : Start : 1.500 : 90.000 : 1.000";
// without a play, just "Q : Start".
std::string StartLine(tagIPlay const* play, bool withRate) {
    std::string line = "Q : Start";
    if (play) line += ToString::Format(" : %.3f : %.3f", play->TimetCur(), play->TimetTotal());
    if (play && withRate) line += ToString::Format(" : %.3f", play->TimeRate());
    return line + '\n';
}

}  // namespace

int CSelection::OnDraw(int value) {
    if (m_pTool) {
        OutlineAreas(m_pTool->View(), m_pTool->Select());
        return pOnDraw ? pOnDraw(value) : 0;
    }

    CFRect const window = gtResizeInfo.m_cWinArea;
    OutlineAreas(window.EdgeArea(OriginSize().x, OriginSize().y, LRTB_CENTER), window);
    int result = 0;
    if (pOnDraw) {
        result = pOnDraw(value);
    } else {
        gcConnectTIView.OnDraw();
    }
    RectL(ReSizeArea(), 255, 128, 128, kOpaqueAlpha, 1);

    std::array<std::string, kStateLines> lines;
    for (int line = 0; line < kStateLines; ++line) lines[line] = StateString(line);
    testdrawing::StateLines(lines, testdrawing::colors::kWhite,
                            {kTextMargin, window.Height() - testdrawing::LinesHeight(kStateLines, kTextScale)},
                            kTextScale);
    return result;
}

std::string CSelection::StateString(int line) const {
    switch (line) {
        case 0: return "-> : Next\n";
        case 1: return "<- : Prev\n";
        case kStartLine: return StartLine(m_pPlay, true);
        case 3: return "W : Stop\n";
        case 4: return ToString::Format("E : Pause %s\n", BoolText(m_bPause));
        case 5: return "R : Resume\n";
        case 6: return ToString::Format("T : Auto : %s\n", BoolText(IsAutoPlay()));
        case 7:
            return ToString::Format("Z : Switch Process : %s : %.3f : %.3f : %d\n", BoolText(m_bSwitchProcess),
                                    m_dStepProcess, ProcessSkip(), gcProcessSkip.GetSkipCnt());
        case 8: return "X : Step Process\n";
        case 9: return "C : Step Inc\n";
        case 10: return "V : Step Dec\n";
        case 11: return ToString::Format("+ : Speed Inc : %f\n", m_dSpeed);
        case 12: return ToString::Format("- : Speed Dec : %f\n", m_dSpeed);
        // These two lines come from the play itself and stay empty without one.
        case 13: return m_pPlay ? m_pPlay->StateString() : "";
        case 14: return m_pPlay ? m_pPlay->PlayString() : "";
        case 15: return "del : Tool\n";
        case 16: return "/  : Draw\n";
        case 17:
            return ToString::Format("%0.3f:%0.3f[%0.3f:%0.3f]", m_cTouchTransPos.x, m_cTouchTransPos.y, m_cTouchPos.x,
                                    m_cTouchPos.y);
    }
    std::string summary;
    for (int i = 0; i < kSummaryLines; ++i) summary += i == kStartLine ? StartLine(m_pPlay, false) : StateString(i);
    return summary;
}

CFPoint CSelection::TestScreen() const {
    static CFPoint const kPortraitSizes[] = {{480, 800}, {768, 1280}, {640, 960}, {640, 1136}, {768, 1024}, {320, 480}};
    // The setting counts from 1: 4 gives 640x1136, or 1136x640 in landscape, while 0 or 7 gives
    // the design size.
    if (m_nTestScreen < 1 || m_nTestScreen > std::ssize(kPortraitSizes)) return OriginSize();
    CFPoint const size = kPortraitSizes[m_nTestScreen - 1];
    return IsPortraitOrLandscape() ? size : size.Swap();
}
