/*
 * Runs a player's board and a self-playing board as one process. The player's board is the base
 * class and the other is a member, registered at construction so that it is updated along with
 * this one. PlayStart starts the player's board first and then copies its rules, mode and timing
 * to the second, which keeps its own level and pace. When the second board reports a stop,
 * BaseMessage ends its automatic play.
 */
#include "Games/Puzzle/PuzzlesProcess.h"

#include "Library/Base/Texts/ToString.h"

namespace {

constexpr double kAutoInterval = 1;

// Levels 0 to 3 are shown as 1 to 4; other levels give no text.
std::string LevelText(int level, char const* format) {
    return level >= 0 && level < 4 ? ToString::Format(format, level + 1) : "";
}

}  // namespace

void CPuzzlesProcess::InitPuzzlesProcess() {
    m_nChangeLevel = 3;
    m_nChangeLevelAuto = 0;
    m_dDelayAuto = 0.1;
    AddIPlay(&m_cPuzzleAuto, IPLAY_UPDATE);
}

void CPuzzlesProcess::CreatePuzzles(int mode, int rules, CFPoint origin, CFPoint pitch, CFPoint originAuto,
                                    CFPoint pitchAuto, int lines, int cols, int kinds) {
    CreatePuzzle(mode, rules, origin, pitch, lines, cols, kinds, m_nChangeLevel);
    m_cPuzzleAuto.CreatePuzzle(mode, rules, originAuto, pitchAuto, lines, cols, kinds, m_nChangeLevelAuto);
}

void CPuzzlesProcess::SetChangeLevel(int level) {
    m_nChangeLevel = level;
    ChangeLevel(level);
}

void CPuzzlesProcess::SetChangeLevel_Auto(int level) {
    m_nChangeLevelAuto = level;
    m_cPuzzleAuto.ChangeLevel(level);
}

// Changes only the running pace. PlayStart passes m_dDelayAuto to PlayAuto, so that field must be
// set for a pace that lasts.
void CPuzzlesProcess::SetDelayAuto(double seconds) {
    m_cPuzzleAuto.SetAutoDelay(seconds);
    // Without a pace the clock has never started.
    if (!m_cPuzzleAuto.m_tAutoDelay.IsProcess()) m_cPuzzleAuto.m_tAutoDelay.Play();
}

void CPuzzlesProcess::PlayStart() {
    ChangeLevel(m_nLevel);
    CPuzzleProcess::PlayStart();

    // Rules and mode are copied at each start because the player's may have changed since
    // CreatePuzzles.
    m_cPuzzleAuto.m_nPuzzleType = m_nPuzzleType;
    m_cPuzzleAuto.m_nPlayMode = m_nPlayMode;
    m_cPuzzleAuto.ChangeLevel(m_nChangeLevelAuto);
    m_cPuzzleAuto.StopAuto();
    m_cPuzzleAuto.Clear();  // Or its automatic clocks would wait for the end of the play under way.
    m_cPuzzleAuto.PlayAuto(kAutoInterval, m_dDelayAuto, 0);
    m_cPuzzleAuto.PlayDelay(m_dDelayTime, m_dPlayTime, m_nEvent);
}

void CPuzzlesProcess::StopAuto() {
    CPuzzleProcess::StopAuto();
    m_cPuzzleAuto.StopAuto();
}

int CPuzzlesProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt) {
    // Both ends are checked, so a stop of the player's own board doesn't end the automatic play
    // here.
    bool const isOwn = IsBaseID(receiver) && m_cPuzzleAuto.IsBaseID(sender);
    if (isOwn && code == PLAYMESSAGE_STOP) m_cPuzzleAuto.StopAuto();
    return 0;
}

std::string CPuzzlesProcess::PlayString() const {
    return LevelText(m_nLevel, "Level_%d = ") + LevelText(m_cPuzzleAuto.m_nLevel, "Level_%d") +
           ToString::Format("[%.3f:%.3f]", m_dAutoDelay, m_cPuzzleAuto.m_dAutoDelay);
}
