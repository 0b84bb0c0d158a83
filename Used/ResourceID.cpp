/*
 * Holds the shared name tables and sends each general operation to the running game's function.
 * The game is looked up anew on every call, so a change of selection takes effect at once.
 */
#include "Used/ResourceID.h"

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"

CResourceMgr CResourceID::m_cResourceMgr_Image;
CResourceMgr CResourceID::m_cResourceMgr_File;
CResourceMgr CResourceID::m_cResourceMgr_pList;
CResourceMgr CResourceID::m_cResourceMgr_Sound;

namespace {

/// Calls what the running game has in a column of the table of games, if anything.
template <class Column, class... Arguments>
int CallGame(Column tagSelectionGame::*column, Arguments... arguments) {
    // `column` is a pointer to a member, so one template serves functions with and without a pack
    // number. A null entry gives 0.
    auto const function = SelectionGame(gcSelection.GetSelectionType()).*column;
    return function ? function(arguments...) : 0;
}

}  // namespace

int CResourceID::LoadResource() { return CallGame(&tagSelectionGame::loadResource); }
int CResourceID::LoadPList() { return CallGame(&tagSelectionGame::loadPList); }
int CResourceID::UnLoadPList() { return CallGame(&tagSelectionGame::unloadPList); }
int CResourceID::LoadPListPart(int pack) { return CallGame(&tagSelectionGame::loadPListPart, pack); }
int CResourceID::UnLoadPListPart(int pack) { return CallGame(&tagSelectionGame::unloadPListPart, pack); }
