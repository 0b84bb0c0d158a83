/*
 * Joins the slot machine to the peg board beneath it by making both its child plays. The machine
 * has to be created first, because the board's upper edge and the pegs on the window are worked
 * out from the machine's window. When the machine sends its stop message, the number of balls it
 * listed in its window is handed to the board.
 */
#include "Games/Balls/Slot/SlotReelProcess.h"

#include "Library/Motion/Bodies/VMotionClash.h"

namespace {

constexpr unsigned kFollowsParent = IPLAY_PLAY | IPLAY_TOUCH | IPLAY_UPDATE | IPLAY_AUTO;

}  // namespace

CSlotReelProcess::CSlotReelProcess() {
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
}

int CSlotReelProcess::CreateSlot(int mode, int symbols, CFPoint origin, CFPoint size, CFPoint gap, int reels,
                                 int places) {
    m_cSlot.CreateSlot(mode, symbols, origin, size, gap, reels, places);
    return AddIPlay(&m_cSlot, kFollowsParent);
}

void CSlotReelProcess::CreateReel(int unused, int level, CFRect area, float ballRadius, int cols, int rows,
                                  float pegRadius, CFPoint quadSize, int type) {
    constexpr float kLauncherSpeed = 20;
    constexpr float kPocketSpeed = 10;
    CFRect const below(area.left, m_cSlot.GetObjectViewArea_Show().bottom, area.right, area.bottom);
    m_cReel.CreateReel(unused, level, area, ballRadius, below, cols, rows, pegRadius, quadSize, type);
    AddPegsOnWindow();
    AddIPlay(&m_cReel, kFollowsParent);

    // On a board 600 wide and 800 high with 9 columns and 10 rows, this gives 60 by 40.
    CFPoint const size(area.Width() / (cols + 1), area.Height() / (2 * rows));
    m_cReel.MakeArea_Top(kLauncherSpeed, 0, size);
    m_cReel.MakeArea_Bottom(kPocketSpeed, 0, size, CFPoint());
    m_cReel.MoveFixedVec(5, 5);
    // A static switch: it holds for all users of the clash code, not just for this board.
    CVMotionClash::m_bArc_Clash = false;
}

void CSlotReelProcess::ChangeCross(int cols, int rows, float pegRadius, CFPoint quadSize, int type) {
    constexpr int kUsualRows = 3;
    tagVector4 const board = m_cReel.m_vArea;
    CFRect const below(board.left, m_cSlot.GetObjectViewArea_Show().bottom, board.right, board.bottom);
    // A window that isn't three rows high costs the board one row of pegs, so 8 becomes 7. The
    // slot machine must therefore have changed its level before this call.
    m_cReel.ChangeCross(below, cols, m_cSlot.m_nRows == kUsualRows ? rows : rows - 1, pegRadius, quadSize, type);
    AddPegsOnWindow();
}

void CSlotReelProcess::AddPegsOnWindow() {
    // The first peg is centred on the first cell and the others follow at cell plus gap. Cells 100
    // wide with gaps of 10 give centres 110 apart and a radius of 50.
    CFPoint const size = m_cSlot.m_ptSize;
    m_cReel.AddCross(m_cSlot.m_ptOrigin + size.Half(), size + m_cSlot.m_ptGap, m_cSlot.GetLine(), m_cSlot.m_nRows,
                     size.HalfX(), size, /*type=*/0);
}

int CSlotReelProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt) {
    if (IsBaseID(receiver) && m_cSlot.IsBaseID(sender) && code == PLAYMESSAGE_STOP) {
        m_cReel.AddReel(m_cSlot.m_cBalls.TotalVector());
    }
    return 0;
}
