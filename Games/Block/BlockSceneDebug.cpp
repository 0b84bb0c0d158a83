// The play screen's operations that no control leads to.

#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Games/Block/BlockScene.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/Records/ResizeInfo.h"

void CBlockScene::testItemType1(engine::Ref*) {
    if (gcSelection.OnNextPrev(TESTCOMMAND_PREV, "", nullptr) == SELECTION_TURNED) SetChangeResize();
    // Asks the next `draw` for one line in the log.
    m_bLog = true;
}

void CBlockScene::testItemType2(engine::Ref*) { gcSelection.OnValue(TESTCOMMAND_START, nullptr); }

void CBlockScene::testItemType3(engine::Ref*) {
    gcSelection.OnValue(TESTCOMMAND_STOP, nullptr);
    engine::showMessage("sss", "ddd");
}

void CBlockScene::testItemType4(engine::Ref*) { gcSelection.OnValue(TESTCOMMAND_AUTO, nullptr); }

// The items 5 to 10 come here with the commands 0 to 5, so `testItemType7` runs command 2.
void CBlockScene::RunTestCommand(int command) {
    if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
}

void CBlockScene::draw() {
    if (m_bLog) ErrorLog::Write_Platform("update %s", BoolText(m_bLog));
    // Cleared at every drawing, so one request gives one line, however often the screen is drawn.
    m_bLog = false;
}

void CBlockScene::orientationChanged(engine::Ref*) {
    coverWindow();
    // Taken after `coverWindow`, so the report shows the size which that call leaves.
    auto const [width, height] = size();
    CFRect const fittedWindow = gtResizeInfo.m_cTransWinArea;
    ErrorLog::Write_Platform("Prev orientationChanged %f : %f : %s:%s", fittedWindow.Width(), fittedWindow.Height(),
                             BoolText(m_bLog), gtResizeInfo.ResizeInfo().c_str());
    // Set between the reports: the line above shows the flag as it was, and the summary after the
    // loop shows it set.
    m_bLog = true;
    ErrorLog::Write_Platform("orientationChanged %d", static_cast<int>(GetBaseID()));

    int const list = AddressMark(&children());
    int const count = static_cast<int>(children().size());
    for (engine::Node const* const child : children()) {
        int const menu = child->isMenu() ? AddressMark(child) : 0;
        // A menu gets two lines and any other child one, with 0 in place of the menu's mark. Five
        // children with one menu among them give six lines.
        for (int lines = child->isMenu() ? 2 : 1; lines > 0; --lines) {
            ErrorLog::Write_Platform("Middle orientationChanged %d : %d : %d", menu, list, count);
        }
    }
    ErrorLog::Write_Platform("Middle orientationChanged %f : %f : %s : %d : %d", width, height, BoolText(m_bLog), list,
                             count);
    ErrorLog::Write_Platform("End orientationChanged %f : %f", width, height);
}
