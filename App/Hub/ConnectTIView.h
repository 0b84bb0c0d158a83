#pragma once

#include "Library/View/IViewDraw.h"
#include "Library/View/IViewsMgr.h"

/// The test views: the current game's object views as plain figures. The hub fills and draws them.
class CConnectTIView : public CTIViewsMgr<CBase, CTIViewDraw> {
public:
    void InitConnectTIView() {}
    void FreeConnectTIView() {}
};

extern CConnectTIView gcConnectTIView;
