#pragma once

#include <memory>

#include "App/Hub/ConnectTIView.h"
#include "App/Hub/Selection.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Used/GameData.h"

/// The hub, its games, its fit and the steps of its resources as when the library has just been loaded. They live as
/// long as the process, so without this a test would find what the last one has left in them. No scene may be on stage.
inline void RenewHub() {
    std::destroy_at(&gcSelection);
    std::construct_at(&gcSelection);
    CSelection::pOnValue = nullptr;
    CSelection::pOnDraw = nullptr;
    gcConnectTIView.DelVector();
    gcProcessSkip.InitProcessSkip();
    gtResizeInfo = {};
    CGameData::m_nResourceStep = 0;  // A game's sheets are loaded at the first step only.
}
