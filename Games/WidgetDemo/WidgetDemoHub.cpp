// The widget demo's share of the hub.

#include "App/Hub/Selection.h"
#include "Games/WidgetDemo/UIProcess.h"

void CSelection::Layout_UI(CSelection& hub) { hub.m_cUIProcess.CreateUI(); }

/// The demo has no commands of its own.
int CSelection::OnValue_UI(int, tagHyperInt*) { return 0; }

int CSelection::OnDraw_UI(int) {
    gcSelection.m_cUIProcess.m_cBObject_Manager.OnDraw(CFRect());
    return 0;
}
