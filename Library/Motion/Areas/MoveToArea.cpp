/*
 * Turns a position into what the view shows, either by sliding a window over a fixed content or by
 * shifting the content under a fixed view. Setters and touches choose a position within
 * `m_rcMove`; `MakeArea` then derives the window or the content's place from it and stops at the
 * content's edges. `SetMoveToArea` has to come first, since the rest works from its rectangles and
 * flags.
 */
#include "Library/Motion/Areas/MoveToArea.h"

#include "Library/Base/Geometry/Axis.h"
#include "Library/View/Records/ResizeInfo.h"

void CMoveToArea::SetMoveToArea(CFPoint entire, CFPoint view, int flags) {
    SetMoveToArea(CFRect(CFPoint(), entire), CFRect(CFPoint(), view), flags);
}

void CMoveToArea::SetMoveToArea(CFRect entire, CFRect view, int flags) {
    m_nFlags = flags;
    m_rcView = view;
    bool const centered = (flags & MOVETOAREA_CENTER) != 0;

    if (flags & MOVETOAREA_CONTENT) {
        m_rcEntire = RectByAxis([&](Axis const& axis) {
            Span const content = axis.Of(entire);
            Span const seen = axis.Of(view);
            if (!IsMoving(axis)) return content;
            // Centred, a content 300 long over a view from 0 to 100 starts at 50 - 150 = -100, so
            // 100 stick out at either end.
            float const low = centered ? seen.Center() - content.Size() / 2 : seen.low;
            return Span{low, low + content.Size()};
        });
        m_rcMove = view;
        SetWindowOnContent();
        SetPos(view.Center(), /*absolute=*/true);
        return;
    }

    m_rcEntire = entire;
    m_rcMove = RectByAxis([&](Axis const& axis) {
        if (!IsMoving(axis)) return axis.Of(view);
        // With a content from 0 to 1000 and a view of 100, the position may run from 50 to 950,
        // where the window just meets the edges.
        float const inset = centered ? axis.Of(view).Size() / 2 : 0;
        return Span{axis.Of(entire).low + inset, axis.Of(entire).high - inset};
    });
    // The moving axes follow from the position.
    SetRect(view);
    SetAreaPos(entire.Center());
}

bool CMoveToArea::IsMoving(Axis const& axis) const {
    return (m_nFlags & (axis.lowFlag == LRTB_LEFT ? MOVETOAREA_HORIZONTAL : MOVETOAREA_VERTICAL)) != 0;
}

void CMoveToArea::SetWindowOnContent() { SetRect(m_rcView.TopLeft() - m_rcEntire.TopLeft(), m_rcView.Size()); }

void CMoveToArea::SetAreaPos(CFPoint p) {
    SetPos(m_rcMove.RectInPos(p), /*absolute=*/true);
    MakeArea();
}

void CMoveToArea::SetAreaPos(int flags) {
    SetPos(m_rcMove.EdgePoint(flags, /*offset=*/false), /*absolute=*/true);
    MakeArea();
}

void CMoveToArea::MakeArea() {
    if (m_nFlags & MOVETOAREA_CONTENT) {
        CFPoint const step = PointByAxis([&](Axis const& axis) {
            Span const content = axis.Of(m_rcEntire);
            Span const seen = axis.Of(m_rcView);
            // The content moves against the position: 80 with the view's centre at 50 gives -30,
            // which brings the point looked at to the centre.
            float const way = seen.Center() - axis.Of(*GetPoint());
            if (!IsMoving(axis) || way == 0) return 0.0f;
            // A step that would pull the content's edge into the view is cut short: content from
            // -100, view from 0 and a way of 120 give 100.
            if (content.low + way > seen.low) return seen.low - content.low;
            if (content.high + way < seen.high) return seen.high - content.high;
            return way;
        });
        m_rcEntire = m_rcEntire + step;
        SetWindowOnContent();
        AddMove(step);
        return;
    }

    SetRect(RectByAxis([&](Axis const& axis) {
        if (!IsMoving(axis)) return axis.Of(*GetRect());
        Span const content = axis.Of(m_rcEntire);
        float const size = axis.Of(m_rcView).Size();
        // Position 980 and size 100 give 930 to 1030; in a content that ends at 1000 the window
        // becomes 900 to 1000.
        float const low = axis.Of(*GetPoint()) - size / 2;
        if (content.low > low) return Span{content.low, content.low + size};
        if (content.high < low + size) return Span{content.high - size, content.high};
        return Span{low, low + size};
    }));
}

CFPoint CMoveToArea::AreaBase() const {
    return m_nFlags & MOVETOAREA_CONTENT ? CFPoint() : TopLeft() - m_rcView.TopLeft();
}

/// Prepares a glide along the moving axes.
void CMoveToArea::AimAt(CFPoint p) {
    CFPoint const nearest = m_rcMove.RectInPos(p);
    // A fixed axis keeps its present coordinate, so a touch beside the line of travel doesn't pull
    // the position off it.
    CFPoint const target =
        PointByAxis([&](Axis const& axis) { return axis.Of(IsMoving(axis) ? nearest : *GetPoint()); });
    SetPosProcess(gtResizeInfo.MoveSetTime(*GetPoint(), target), target, /*absolute=*/true);
}

int CMoveToArea::TouchDown(CFPoint p, double, double) {
    AimAt(p);
    if (IsPlay()) MakeArea();
    return 0;
}

int CMoveToArea::TouchUp(CFPoint p, double, double) {
    AimAt(p);
    if (Play(0, 0, /*loop=*/false)) MakeArea();
    return 0;
}

int CMoveToArea::TouchDouble(CFPoint p) {
    AimAt(p);
    MakeArea();
    return 0;
}

int CMoveToArea::Update(double dt) {
    int const status = CMovePos::Update(dt, /*loop=*/false);
    if (status != 0) MakeArea();
    return status;
}
