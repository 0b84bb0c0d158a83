#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Motion/MovePos.h"

struct Axis;

/// Which axes a `CMoveToArea` scrolls, and how.
enum {
    MOVETOAREA_CENTER = 2,  ///< Starts in the middle, and positions keep half a view away from the edges.
    MOVETOAREA_HORIZONTAL = 8,
    MOVETOAREA_VERTICAL = 0x10,
    MOVETOAREA_CONTENT = 0x80,  ///< The content moves on the screen, not the window over the content.
};

/// A camera over a content that is larger than the view in which it is seen. It never shows what lies beyond the edge.
///
///     camera.SetMoveToArea(world, view, MOVETOAREA_HORIZONTAL | MOVETOAREA_VERTICAL);
///     camera.SetAreaPos(player);
///     CFPoint const onScreen = thing - camera.AreaBase();
///
/// The point that it is, is what it looks at; the rectangle is the window, the part of the content in view. With
/// MOVETOAREA_CONTENT the content's place on the screen changes instead, and the window is the view as seen from the
/// content's top-left corner.
class CMoveToArea : public CMovePos, public CFRect {
public:
    CMoveToArea() { InitMoveToArea(); }

    void InitMoveToArea() { m_nFlags = MOVETOAREA_HORIZONTAL | MOVETOAREA_CENTER; }
    void FreeMoveToArea() {}

    /// Looks at the middle of the content.
    void SetMoveToArea(CFRect entire, CFRect view, int flags);
    /// The same for two sizes.
    void SetMoveToArea(CFPoint entire, CFPoint view, int flags);

    /// Looks at `p`, or the nearest point where it may look.
    void SetAreaPos(CFPoint p);
    /// Looks at the flagged edges, by LRTB.
    void SetAreaPos(int flags);
    /// Brings the window or the content to the position.
    void MakeArea();

    /// What to take off a point of the content for its place on the screen; (0, 0) when the content moves.
    CFPoint AreaBase() const;

    // Everything as it lies on the screen.
    CFRect BaseEntire() const { return m_rcEntire - AreaBase(); }
    CFRect BaseView() const { return m_rcView; }
    CFRect BaseMove() const { return m_rcMove - AreaBase(); }
    CFRect BaseLocal() const { return *GetRect() - AreaBase(); }
    CFPoint BasePos() const { return *GetPoint() - AreaBase(); }
    CFPoint BaseStart() const { return m_ptLegStart - AreaBase(); }
    CFPoint BaseEnd() const { return m_ptLegEnd - AreaBase(); }

    // Glides to the touched point, which starts when the finger leaves. The times aren't used; all answer 0.
    int TouchDown(CFPoint p, double, double);
    int TouchUp(CFPoint p, double, double);
    int TouchDouble(CFPoint p);

    /// Answers what `CMovePos::Update` does.
    int Update(double dt);

    CFRect m_rcEntire;  ///< The content.
    CFRect m_rcView;    ///< On the screen.
    CFRect m_rcMove;    ///< Where the position may be.
    int m_nFlags;

private:
    bool IsMoving(Axis const& axis) const;
    void SetWindowOnContent();
    void AimAt(CFPoint p);
};
