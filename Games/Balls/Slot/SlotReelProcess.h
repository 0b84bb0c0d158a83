#pragma once

#include "Games/Balls/Slot/ReelProcess.h"
#include "Games/Balls/Slot/SlotProcess.h"

/// The slot machine with its peg board, which are its child plays. Every ball that a spin leaves in the window falls
/// through the board, where a round peg stands on each place of the window.
class CSlotReelProcess : public CBaseProcess {
public:
    CSlotReelProcess();

    /// The position of the slot machine among the children.
    int CreateSlot(int mode, int symbols, CFPoint origin, CFPoint size, CFPoint gap, int reels, int places);
    /// The pegs fill `area` below the window. The slot machine comes first.
    void CreateReel(int /*unused*/, int level, CFRect area, float ballRadius, int cols, int rows, float pegRadius,
                    CFPoint quadSize, int type);
    /// Lays the pegs out anew, after the window has changed too.
    void ChangeCross(int cols, int rows, float pegRadius, CFPoint quadSize, int type);

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    CSlotProcess m_cSlot;
    CReelProcess m_cReel;

private:
    void AddPegsOnWindow();
};
