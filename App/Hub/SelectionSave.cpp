// Which file a game's progress is kept in.

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Engine/Files.h"
#include "Library/Base/Files/ErrorLog.h"

namespace {

void LogFile(char const* operation, std::string const& name) {
    // A game without a save file has an empty name, and leaves no line in the log.
    if (!name.empty()) ErrorLog::Write_Error(ErrorLog::kGeneralFile, "%s = %s", operation, name.c_str());
}

}  // namespace

std::string CSelection::SaveFileName(std::string const& folder) const {
    auto const& game = SelectionGame(m_nGameType);
    if (!game.saveName) return {};
    // Under the debug test the given folder is ignored, whatever the game's own setting.
    if (!game.savesInWritableFolder || IsTestDebug()) return std::string("/sdcard/") + game.saveName;
    // The parts are joined as they are, so `folder` has to end in its separator.
    return (folder.empty() ? engine::writablePath() : folder) + game.saveName;
}

bool CSelection::LoadPlay(std::string const& folder) {
    std::string const name = SaveFileName(folder);
    LogFile("LoadPlay", name);
    // Having no play counts as success. An empty name is still handed to the play.
    return !m_pPlay || m_pPlay->LoadPlay(name);
}

bool CSelection::SavePlay(std::string const& folder) {
    std::string const name = SaveFileName(folder);
    LogFile("SavePlay", name);
    return !m_pPlay || m_pPlay->SavePlay(name);
}
