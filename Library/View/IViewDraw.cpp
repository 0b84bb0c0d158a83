/*
 * Shows records as plain shapes without any engine node. `SetView` with a record stores a copy,
 * the draw mode and the colour, plus the corners if the mode asks for them; `OnDraw` works from
 * that stored state alone. Later changes to a record therefore appear only after the next
 * `SetView`.
 */
#include "Library/View/IViewDraw.h"

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/Figure.h"
#include "Library/Motion/Shapes/ToView.h"

namespace {

constexpr float kLineWidth = 2;
constexpr CFigure::Byte kFull = 255;

}  // namespace

CTIViewDraw::CTIViewDraw() { InitTIViewDraw(); }

CTIViewDraw::~CTIViewDraw() { FreeTIViewDraw(); }

void CTIViewDraw::SetView(CFPoint topLeft, float scaleX, float scaleY) {
    m_tObjectView.m_ptPos = topLeft;
    // With size 100 by 50, corner (0, 0) and scale 2, the area becomes (-50, -25) to (150, 75),
    // while `m_ptPos` keeps the corner as given.
    m_tObjectView.m_rcArea = CFRect(topLeft, m_tObjectView.m_rcArea.Size()).ScaleCenter(scaleX, scaleY);
}

// Ignores the parent and skips the base class's fit, so the area stays in design units.
void CTIViewDraw::SetView(CBase*, CFPoint topLeft, float scaleX, float scaleY) { SetView(topLeft, scaleX, scaleY); }

void CTIViewDraw::SetView(CBase*, tagObjectView* record, int drawMode) {
    if (!record) return;
    m_tObjectView.SetObjectView(*record);
    m_nDrawMode = drawMode;
    if (IsVertex()) {
        ToView::MakeVecToObjectView(m_tCorners, record);
        m_tObjectView.GetTransformView(m_tCorners);
    }
    tagViewColor colour = record->GetColor();
    // Alpha is not passed, so the record's own transparency survives the type's colour.
    ToView::TypeToColor(record->Type(), colour.red, colour.green, colour.blue, true);
    m_tObjectView.SetColor(colour);
}

bool CTIViewDraw::OnDraw() {
    if (m_tObjectView.m_bVisible != 1) return false;
    CFRect const area = m_tObjectView.GetTransformView(nullptr);
    tagViewColor const fill = m_tObjectView.GetColor();
    // A filled shape gets a white outline with the fill's alpha; an unfilled one is outlined in
    // its own colour.
    auto const [r, g, b, a] = IsFill() ? tagViewColor{kFull, kFull, kFull, fill.alpha} : fill;

    // The first matching mode wins, in the order rectangle, arc, vertex. Fills come before
    // outlines, which would otherwise be covered.
    if (IsRect()) {
        if (IsFill()) CFigure::Rect(area, fill.red, fill.green, fill.blue, a);
        CFigure::RectL(area, r, g, b, a, kLineWidth);
    } else if (IsArc()) {
        // The radius comes from the width alone: an area of 40 by 20 gives radius 20, reaching
        // beyond its top and bottom.
        if (IsFill()) CFigure::Circle(area.Center(), area.HalfXSize(), fill.red, fill.green, fill.blue, a);
        CFigure::CircleL(area.Center(), area.HalfXSize(), r, g, b, a, kLineWidth);
    } else if (IsVertex()) {
        if (IsFill()) CFigure::Vertex(m_tCorners, fill.red, fill.green, fill.blue, a);
        CFigure::VertexL(m_tCorners, r, g, b, a, kLineWidth);
        if (IsFill()) CFigure::RectL(area, r, g, b, a, kLineWidth);
        CFigure::Point(m_tCorners[0], kFull, kFull, kFull, kOpaqueAlpha, kLineWidth);
    }
    return false;
}

template class CTIViews<CBase, CTIViewDraw>;
template class CTIViewsMgr<CBase, CTIViewDraw>;
