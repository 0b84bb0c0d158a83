// The hub's start-up, and the choice of the game.

#include "App/Hub/Selection.h"

#include "App/Hub/SelectionGames.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Java/Jni.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Play/ITool.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/Base/Time/ProcessSkip.h"

void CSelection::InitSelection() {
    SetSelection(SELECTIONTYPE_BLOCK, EQUIPMENTTYPE_DEFAULT, LANGUAGETYPE_KOREAN, 0);
    m_nToolType = TOOLTYPE_NONE;
    m_nTestScreen = 0;

    m_sAdState = m_sAdPending = 0;
    m_sAdEdge = LRTB_BOTTOM | LRTB_CENTER;
    m_nAdService = AD_SERVICE_BANNER;

    m_bSwitchProcess = true;
    m_bPause = false;
    m_dStepProcess = 0.05;
    m_dSpeed = 1;
    // A tenth of the step, 0.005 seconds, and below it a hundredth of the speed factor, 0.01. Both
    // are derived, so the step and the speed must be set first.
    m_dStepInc = m_dStepProcess / 10;
    m_dSpeedInc = m_dSpeed / 100;

    m_pPlay = nullptr;
    m_pTool = nullptr;
    m_bPortrait = true;
    m_bReset = m_bCommunity = m_bSlowed = false;

    // Just makes the hub the delegate of the games that report to it. None is current yet: m_pPlay
    // stays null until MakeSelection.
    for (auto const& game : SelectionGames()) {
        if (game.reportsToHub) game.play(*this).SetBase(this);
    }
    CJni::pcJni()->SetBase(this);
}

bool CSelection::InitializeSelection() {
    SetEquipmentType(EQUIPMENTTYPE_ANDROID);
    // A fit without a window would count as the first one, and the start-up would turn the screen the wrong way.
    if (WinSize() != CFPoint()) MakeResize(CFPoint());
    return m_bReset;
}

int CSelection::InitCommunity(std::string const& settings, std::string const& folder, CFPoint window) {
    m_bPause = false;
    ReadSettings(settings);
    gcProcessSkip.SetProcessPerSec(CProcessSkip::kDefaultPerSec);
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "InitCommunity %d | %d | %d", m_nGameType, m_nLanguageType,
                          m_nTestType);
    CRandom::SetSeed();

    // The settings must be read by now, since the game type picks the table row. The save is
    // loaded after this, into a game that is already fitted and laid out.
    int const result = ResetSelection(window);
    LoadPlay(folder);
    if (result & SELECTION_TURNED) {
        // Without a size the fit has turned the last window already.
        if (!window.IsClear()) ChangeResize();
        SendChangeResize();
    }
    m_bCommunity = true;
    return result;
}

void CSelection::ReadSettings(std::string const& settings) {
    CVParser items;
    items.MakeStringToTable(settings, "|");
    auto const read = [&](char const* key, int& setting) {
        // The current value is the default, so "gametype=3|testtype=1" changes two settings and
        // leaves language and equipment alone.
        setting = CVParser::GetInt(items.FindStringTable(key, "="), setting);
    };
    read("gametype", m_nGameType);
    read("language", m_nLanguageType);
    read("equipmenttype", m_nEquipmentType);
    read("testtype", m_nTestType);
}

void CSelection::SetSelection(int gameType, int equipmentType, int languageType, int testType) {
    m_nGameType = gameType;
    m_nEquipmentType = equipmentType;
    m_nLanguageType = languageType;
    m_nTestType = testType;
}

int CSelection::ResetSelection(CFPoint window) {
    // Selection comes first, because the fit uses the design size of the current game, and the
    // layout comes after the fit. The result is that of the fit; the one from CreateSelection is
    // dropped.
    MakeSelection();
    int const result = MakeResize(window);
    CreateSelection();
    return result;
}

void CSelection::MakeSelection() {
    auto const& game = SelectionGame(m_nGameType);
    m_pPlay = &game.play(*this);
    pOnValue = game.onValue;
    pOnDraw = game.onDraw;
    m_pTool = nullptr;
    // Timers belong to the game that was running; left alone, they would ring in the new one.
    RemoveTimer();
}

void CSelection::MakeSelectionTool() {
    auto const& game = SelectionGame(m_nGameType);
    // An active tool is switched off here. A game without a tool is selected anew, which ends its
    // timers too.
    if (m_pTool || !game.tool) {
        MakeSelection();
        m_nToolType = TOOLTYPE_NONE;
        return;
    }
    SavePlay({});  // With a tool in its place the game isn't saved when the application ends.
    // Game and tool are never both set. The save above has to come first, as it needs the current
    // game.
    m_pPlay = nullptr;
    m_pTool = &game.tool(*this);
    m_nToolType = game.toolType;
    pOnDraw = game.onDrawTool;
    m_pTool->CreateTool();
}

int CSelection::CreateSelection() {
    // The layout is optional, and runs first so that the object views are filled from the finished
    // field.
    if (auto const layout = SelectionGame(m_nGameType).layout) layout(*this);
    return MakeObjectViewMgrs(true);
}
