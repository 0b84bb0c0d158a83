#pragma once

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/IView.h"
#include "Library/View/IViews.h"
#include "Library/View/IViewsMgr.h"
#include "Library/View/Records/ObjectView.h"

/// A view that needs no picture: it keeps a copy of its record, and draws it through `CFigure` in the colour of its
/// type. Games appear this way until they have a scene of their own.
class CTIViewDraw : public CTIView<CBase, CTIViewDraw> {
public:
    CTIViewDraw();
    ~CTIViewDraw() override;

    void InitTIViewDraw() { m_nDrawMode = 0; }
    void FreeTIViewDraw() {}

    bool IsFill() const { return (m_nDrawMode & DRAWMODE_FILL) != 0; }
    bool IsRect() const { return (m_nDrawMode & DRAWMODE_RECT) != 0; }
    bool IsArc() const { return (m_nDrawMode & DRAWMODE_ARC) != 0; }
    bool IsVertex() const { return (m_nDrawMode & DRAWMODE_VERTEX) != 0; }

    CFPoint GetPosView() const override { return GetAreaView().Center(); }
    CFPoint GetAnchorView() const override { return {}; }
    CFPoint GetSizeView() const override { return GetAreaView().Size(); }
    CFRect GetAreaView() const override { return m_tObjectView.m_rcArea; }
    void SetSizeView(CFPoint size) override { m_tObjectView.m_rcArea.SetRectWH(size.x, size.y); }

    using CTIView::SetView;
    /// Moves the area's top-left corner, then scales the area about its centre. Each call scales it anew.
    void SetView(CFPoint topLeft, float scaleX, float scaleY) override;
    void SetView(CBase* parent, CFPoint topLeft, float scaleX, float scaleY) override;
    void SetView(CBase* parent, tagObjectView* record, int drawMode) override;

    /// Plays no keys.
    int OnProcess(double) override { return 0; }
    bool OnDraw() override;

private:
    int m_nDrawMode = 0;
    tagObjectView m_tObjectView;
    tagVector3 m_tCorners[4];  ///< On the screen; kept up to date with DRAWMODE_VERTEX only.
};

extern template class CTIViews<CBase, CTIViewDraw>;
extern template class CTIViewsMgr<CBase, CTIViewDraw>;
