// The test commands, with which any game can be driven without a scene of its own.

#include <algorithm>

#include "App/Hub/Selection.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Time/ProcessSkip.h"

namespace {

// Turns command codes into calls on the hub and hands the rest to the game's own pOnValue.
// Commands that the hub settles itself return at once; the speed and Lua commands act here and
// then reach the game as well. OnNextPrev is a separate entry that saves the current play and sets
// the hub up again with another game type.
constexpr double kLongestStep = 1;

}  // namespace

int CSelection::OnValue(int code, tagHyperInt* extra) {
    // While a tool is up, every code counts as the tool command, so neither the play nor the game
    // gets any.
    switch (m_pTool ? TESTCOMMAND_TOOL : code) {
        case TESTCOMMAND_START: return PlayDelay(0);
        case TESTCOMMAND_STOP: return Stop(0);
        case TESTCOMMAND_PAUSE: Pause(); return 0;
        case TESTCOMMAND_RESUME: Resume(); return 0;
        case TESTCOMMAND_AUTO:
            if (!IsAutoPlay()) return PlayAuto(1, 1, 0);
            StopAuto();
            return 0;
        case TESTCOMMAND_LOAD: LoadPlay({}); return 0;
        case TESTCOMMAND_SAVE: SavePlay({}); return 0;
        case TESTCOMMAND_SWITCHPROCESS:
            m_bSwitchProcess = !m_bSwitchProcess;
            m_dStepProcess = gcProcessSkip.m_dOverSkipStep;
            m_dStepInc = m_dStepProcess / 10;
            return 0;
        case TESTCOMMAND_STEPPROCESS: return StepByHand(extra);
        case TESTCOMMAND_STEPINC: m_dStepProcess = std::min(m_dStepProcess + m_dStepInc, kLongestStep); return 0;
        case TESTCOMMAND_STEPDEC:
            m_dStepProcess -= m_dStepInc;
            // The step does not stay at zero or below: with a step and an increment of 0.02, the
            // result 0 becomes 0.02 again.
            if (m_dStepProcess <= 0) m_dStepProcess = m_dStepInc;
            return 0;
        case TESTCOMMAND_TOOL: SwitchTool(); return 0;
        case TESTCOMMAND_DRAW:
            if (pOnDraw) {
                pOnDraw = nullptr;
            } else {
                MakeSelection();
            }
            return 0;
        case TESTCOMMAND_SPEEDINC: ChangeSpeed(m_dSpeedInc); break;
        case TESTCOMMAND_SPEEDDEC: ChangeSpeed(-m_dSpeedInc); break;
        case TESTCOMMAND_LUA: OpenLua(); break;
    }
    return RunGameCommand(code, extra);
}

void CSelection::SwitchTool() {
    MakeSelectionTool();
    // The flag is read after MakeSelectionTool, so the delegate learns the state that the switch
    // has led to.
    SendDBaseMessage(SELECTIONMESSAGE_TOOL, (m_nToolType & TOOLMESSAGE_TYPE) | (m_pTool ? TOOLMESSAGE_ACTIVE : 0));
}

int CSelection::RunGameCommand(int code, tagHyperInt* extra) {
    if (!pOnValue) return 0;
    int const result = pOnValue(code, extra);
    MakeObjectViewMgrs(true);
    // Only a turn is reported to the caller; any other result of the game ends here as 0.
    if (!(result & SELECTION_TURNED)) return 0;

    ChangePortraitOrLandscape(0);
    SendChangeResize();
    return result;
}

int CSelection::OnNextPrev(int code, std::string const& folder, tagHyperInt*) {
    if (IsTestFixed() || m_pTool) return 0;

    // The round keeps its own place: it starts at the game of the first call, and no other change of game moves it.
    static int type = m_nGameType;
    // The round wraps at both ends: next after SELECTIONTYPE_LAST gives 0, and previous before 0
    // gives SELECTIONTYPE_LAST. Any other code sets up the game at the round's present place.
    if (code == TESTCOMMAND_NEXT) type = type < SELECTIONTYPE_LAST ? type + 1 : 0;
    if (code == TESTCOMMAND_PREV) type = type > 0 ? type - 1 : SELECTIONTYPE_LAST;

    SavePlay(folder);  // The game will be loaded again when its turn comes.
    std::string const settings = ToString::Format("gametype=%d|equipmenttype=%d|language=%d|testtype=%d", type,
                                                  m_nEquipmentType, m_nLanguageType, m_nTestType);
    return InitCommunity(settings, folder, CFPoint());
}
