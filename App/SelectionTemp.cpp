// The sandbox's share of the hub. Its play is empty: there is nothing to command or to draw.

#include "App/Selection.h"
#include "Used/ResourceManager.h"

int CSelection::OnValue_Temp(int, tagHyperInt*) { return 0; }

int CSelection::OnDraw_Temp(int) { return 0; }

void CSelection::Preload_Temp(int) {
    for (char const* sheet : {"intro.plist", "main.plist", "effect.plist", "popup.plist", "game.plist"}) {
        gcResourceManager.Set_PlistFile(sheet);
    }
}
