/*
 * Turns touches into taps and stepwise scrolling for a board view and a palette, and does the cell
 * arithmetic for both. A down sets an anchor in each area it hits, moves pass through Drag and
 * TakeSteps to a window move, and an up whose anchor never moved goes to the tap handlers. Hit
 * tests and drawing use the fixed screen corners, while the coordinate conversions use the
 * scrolling windows. SetTool fills both, so it comes before any touch or drawing.
 */
#include "Library/Base/Play/ITool.h"

#include <cmath>
#include <optional>
#include <span>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Base/Saturate.h"
#include "Library/View/Records/ObjectView.h"

namespace {

// Truncates toward zero, so both directions need a full step: 70 and -70 with a step of 32 give 2
// and -2, where rounding down would give -3. A zero step yields 0 instead of a division by zero,
// which is how an axis is kept from scrolling.
float WholeSteps(float length, float step) { return step == 0 ? 0 : std::trunc(length / step); }

/// How far the window moves, against the finger. The anchor then jumps to the finger, dropping the rest of a step.
std::optional<CFPoint> TakeSteps(CTValue<CFPoint>& drag, CFPoint point, CFPoint step) {
    // With the anchor at (100, 100), the finger at (170, 90) and a step of (32, 32), the way is
    // (70, -10) and the steps are (2, 0). The window offset is then (-64, 0).
    CFPoint const way = point - drag.TCur();
    CFPoint const steps(WholeSteps(way.x, step.x), WholeSteps(way.y, step.y));
    // The anchor stays put here, so slow movement adds up over several moves until it fills a
    // step.
    if (steps.IsClear()) return std::nullopt;
    drag.SetValue(point);
    return -(step * steps);
}

// Gives false only for unusable bounds, and the callers then skip rebuilding their content. True
// doesn't promise that the window changed place.
bool MoveWindow(CFRect& window, CFPoint offset, CFRect bounds) {
    if (!bounds.IsUsable()) return false;
    window.MoveArea(offset, false, bounds);
    return true;
}

CFRect CellArea(CFPoint origin, CFPoint size, int line, int col) { return {origin + size * CFPoint(line, col), size}; }

void OutlineInWhite(CFRect area) { CFigure::RectL(area, 255, 255, 255, kOpaqueAlpha, 1); }

void FillInDarkRed(CFRect area) { CFigure::Rect(area, 128, 0, 0, kOpaqueAlpha); }

void IntoWindow(CFRect const& window, tagVector3* quad) {
    if (!quad) return;
    // The pointer must lead to at least CORNER_COUNT vertices, as no length comes with it. Only x
    // and y are shifted.
    for (tagVector3& vertex : std::span(quad, CVertex::CORNER_COUNT)) {
        vertex.x -= window.left;
        vertex.y -= window.top;
    }
}

void IntoWindow(CFRect const& window, tagObjectView* view, tagVector3* quad) {
    if (!view) return;
    view->m_ptPos -= window.TopLeft();
    view->m_rcArea -= window.TopLeft();
    IntoWindow(window, quad);
}

}  // namespace

int tagITool::OnTouch(int phase, CFPoint point) {
    switch (phase) {
        case TOUCH_DOWN:
            // The two areas are tested independently, so a down outside both sets no anchor and
            // later moves scroll nothing.
            if (View().PtInRect(point)) m_cViewDrag.SetTValue(point);
            if (Select().PtInRect(point)) m_cSelectDrag.SetTValue(point);
            return phase;
        case TOUCH_MOVE: Drag(point); return phase;
        case TOUCH_UP:
            // Only a taken step moves an anchor, so a finger that wavers by less than a step still
            // taps. The view goes first and therefore uses the selection as it was before this
            // touch. Both handlers test the point themselves.
            if (m_cViewDrag.TDiff().IsClear()) OnSelectArea(point);
            if (m_cSelectDrag.TDiff().IsClear()) OnSelectTool(point);
            // Clearing has to follow the tap tests, which read the anchors. Without it, a later
            // move would go on scrolling from a stale anchor.
            m_cViewDrag.ClearTValue();
            m_cSelectDrag.ClearTValue();
            return phase;
        default: return 0;
    }
}

void tagITool::Drag(CFPoint point) {
    // One move scrolls at most one window, and the view has precedence when both anchors are set.
    if (!m_cViewDrag.TCur().IsClear()) {
        if (auto const offset = TakeSteps(m_cViewDrag, point, MoveViewSize())) OnMoveViewTool(*offset);
    } else if (!m_cSelectDrag.TCur().IsClear()) {
        if (auto const offset = TakeSteps(m_cSelectDrag, point, MoveSelectSize())) OnMoveSelectTool(*offset);
    }
}

void tagITool::OnDraw() {
    for (int line = 0; line < ViewLine(); ++line) {
        for (int col = 0; col < ViewCol(); ++col) OutlineInWhite(ViewArea(line, col));
    }
    for (int line = 0; line < SelectLine(); ++line) {
        for (int col = 0; col < SelectCol(); ++col) {
            // The fill comes before the outline, which would otherwise be painted over.
            if (m_tSelected == tagLineCol(line, col)) FillInDarkRed(SelectArea(line, col));
            OutlineInWhite(SelectArea(line, col));
        }
    }
}

void tagITool::SetTool(CFRect view, CFPoint selectOrigin, CFPoint interfacePoint) {
    m_rcView = view;
    // The corner is kept apart from the window because scrolling changes m_rcView, while the view
    // stays where it is on the screen.
    m_ptView = view.TopLeft();
    m_ptSelect = selectOrigin;
    // The palette window covers all cells: a size of (32, 32) with 4 lines and 2 columns gives 128
    // by 64.
    m_rcSelect = CFRect(selectOrigin, SelectSize() * CFPoint(SelectLine(), SelectCol()));
    m_ptInterface = interfacePoint;
    // The hooks run last, so an override can already read the whole layout.
    MakeToolView(m_rcView);
    MakeToolSelect(m_rcSelect);
}

// A cell that is only partly visible isn't counted: a width of 100 with cells of 32 gives 3 lines.
int tagITool::ViewLine() const { return SaturateToInt(WholeSteps(m_rcView.Width(), ViewSize().x)); }

int tagITool::ViewCol() const { return SaturateToInt(WholeSteps(m_rcView.Height(), ViewSize().y)); }

CFRect tagITool::ViewArea(int line, int col) const { return CellArea(m_ptView, ViewSize(), line, col); }

CFRect tagITool::SelectArea(int line, int col) const { return CellArea(m_ptSelect, SelectSize(), line, col); }

CFRect tagITool::SelectArea(int index) const {
    tagLineCol const cell = SelectArrayToLineCol(index);
    return SelectArea(cell.line, cell.col);
}

tagLineCol tagITool::SelectArrayToLineCol(int index) const {
    int const lines = SelectLine();
    return lines == 0 ? tagLineCol(index, 0) : tagLineCol(index % lines, index / lines);
}

tagLineCol tagITool::SelectTool(CFPoint point) const {
    for (int line = 0; line < SelectLine(); ++line) {
        for (int col = 0; col < SelectCol(); ++col) {
            if (SelectArea(line, col).PtInRect(point)) return {line, col};
        }
    }
    return kNoCell;
}

void tagITool::ViewVecToArea(tagVector3* quad) const { IntoWindow(m_rcView, quad); }

void tagITool::ConvertToViewObjectView(tagObjectView* view, tagVector3* quad) const {
    IntoWindow(m_rcView, view, quad);
}

void tagITool::SelectVecToArea(tagVector3* quad) const { IntoWindow(m_rcSelect, quad); }

void tagITool::ConvertToSelectObjectView(tagObjectView* view, tagVector3* quad) const {
    IntoWindow(m_rcSelect, view, quad);
}

int tagITool::OnMoveViewTool(CFPoint offset) {
    if (MoveWindow(m_rcView, offset, MoveViewArea())) MakeToolView(m_rcView);
    return 0;
}

int tagITool::OnMoveSelectTool(CFPoint offset) {
    if (MoveWindow(m_rcSelect, offset, MoveSelectArea())) MakeToolSelect(m_rcSelect);
    return 0;
}

int tagITool::OnSelectArea(CFPoint point) {
    if (!View().PtInRect(point)) return 0;
    // The hook is called even with nothing selected, so an override must handle kNoCell. The view
    // is rebuilt whatever the hook answers.
    SelectToViewArea(m_tSelected, point + m_rcView.TopLeft());
    MakeToolView(m_rcView);
    return kTapTaken;
}

int tagITool::OnSelectTool(CFPoint point) {
    if (!Select().PtInRect(point)) return 0;
    tagLineCol const cell = SelectTool(point);
    // A second tap on the selected cell deselects it. Where SelectTool finds no cell, nothing is
    // selected afterwards in either case.
    m_tSelected = m_tSelected == cell ? kNoCell : cell;
    return kTapTaken;
}
