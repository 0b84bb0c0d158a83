#pragma once

#include <string>

#include "Games/Puzzle/PuzzleProcess.h"

/// Two boards side by side: the player's, which this process is, and one that plays itself at a level and pace of its
/// own. Both start together.
class CPuzzlesProcess : public CPuzzleProcess {
public:
    CPuzzlesProcess() { InitPuzzlesProcess(); }

    void InitPuzzlesProcess();
    void FreePuzzlesProcess() {}

    void CreatePuzzles(int mode, int rules, CFPoint origin, CFPoint pitch, CFPoint originAuto, CFPoint pitchAuto,
                       int lines, int cols, int kinds);
    // These take effect at once, and hold for later plays.
    void SetChangeLevel(int level);
    void SetChangeLevel_Auto(int level);
    /// Seconds between the moves of the second board, until the next start takes `m_dDelayAuto` again.
    void SetDelayAuto(double seconds);

    void PlayStart() override;
    void StopAuto() override;
    /// Only when both boards rest.
    bool IsAutoUpdate() override { return AutoPrev() && m_cPuzzleAuto.AutoPrev(); }
    /// Keeps the second board from starting again by itself.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// The levels and paces of both.
    std::string PlayString() const override;

    CPuzzleProcess m_cPuzzleAuto;
    int m_nChangeLevel;
    int m_nChangeLevelAuto;
    double m_dDelayAuto;
};
