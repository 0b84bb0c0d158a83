// The sandbox's share of the hub. Its play is empty: there is nothing to command or to draw.

#include "App/Selection.h"

int CSelection::OnValue_Temp(int, tagHyperInt*) { return 0; }

int CSelection::OnDraw_Temp(int) { return 0; }
