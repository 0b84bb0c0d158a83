#pragma once

#include <array>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Time/TransInfoMgr.h"

struct tagObjectView;

/// A touchable rectangle, in design coordinates, that plays its own track of transform keys.
///
/// It has three shapes: the rectangle itself, which the positions of the keys move; the *contact* rectangle, which is
/// centred on it; and the *quad*, the rectangle as the transform scales and turns it about its centre. Changes made
/// through the inherited setters reach the quad only with the next placing, move or step of the track.
///
/// The type word holds the rest. Its Type byte is the area's type, 0 for none; its State byte the two flags; its Event
/// byte the last reserved word of a key, where -1 hides the area until a key with 0 plays. `SetType` replaces all that.
class CMoveArea : public CTransInfoMgr, public CFRect {
public:
    CMoveArea() { InitMoveArea(); }
    ~CMoveArea() override { FreeMoveArea(); }

    void InitMoveArea() {}
    void FreeMoveArea() {}
    /// Clears rectangle, keys and transform. Contact size, type word, brightness and the player's state stay.
    void ClearMoveArea();

    // Placing. Angles are degrees. The forms with a transform set its position to (0, 0); all keep the keys.

    /// Places as `CFRect::EdgeArea` does by the LRTB flags.
    void SetMoveArea(CFPoint pos, CFPoint size, int flags);
    void SetMoveArea(CFRect rect, float scaleX, float scaleY, float angle, unsigned char alpha);
    /// `type` is the whole type word.
    void SetMoveArea(int type, CFRect rect, float scaleX, float scaleY, float angle, unsigned char alpha);
    /// Keeps the size.
    void SetMoveArea(CFPoint center, float scaleX, float scaleY, float angle, unsigned char alpha);
    void MoveAreaVec(CFPoint offset);
    /// Takes four corners, in the order of `CVertex::Corner`, as the quad.
    void SetVec(tagVector3 const* corners);

    /// With (0, 0), as at first, the contact rectangle is the rectangle itself.
    void SetContact(CFPoint size) { m_ptContact = size; }
    CFPoint GetContactSize() const { return m_ptContact; }

    /// A set passes over an area that isn't enabled when it looks for the one under a finger.
    void SetNonEnable(bool on) { InsertRemoveState(kNonEnable, on); }
    bool IsNonEnable() const { return IsAndState(kNonEnable); }
    void SetNonShow(bool on) { InsertRemoveState(kNonShow, on); }
    bool IsNonShow() const { return IsAndState(kNonShow); }

    // The rectangle. In all tests edges count as inside.

    CFRect Area() const { return *GetRect(); }
    /// Scaled about its centre, as it is drawn.
    CFRect GetTransArea() const;
    bool Touch(CFPoint point) const { return PtInRect(point); }
    bool AreaIn(CFPoint point) const { return PtInRect(point); }
    bool AreaInW(float x) const { return PtInRectW(x); }
    bool AreaInH(float y) const { return PtInRectH(y); }

    // The contact rectangle.

    CFRect Contact() const;
    bool Contact(CFPoint point) const { return Contact().PtInRect(point); }
    /// Whether the segment meets an edge: false for one wholly inside.
    bool CrossLine(CFPoint a, CFPoint b) const { return Contact().CrossRect(a, b); }
    /// Whether `rect` is usable and overlaps or touches it.
    bool Clash(CFRect rect) const;
    /// Whether `rect` covers some of it, and at least that share (0 to 1).
    bool Clash(CFRect rect, float share) const;

    // The quad.

    bool TouchVec(CFPoint point) const;
    /// Whether the outlines meet: false when one lies wholly inside the other.
    bool ClashVec(tagVector3 const* quad) const;

    /// Fills a cleared record and returns its area, which is already scaled. The first two user words are the contact
    /// size. `corners`, unless null, receives the quad. Without a record nothing is written.
    CFRect GetObjectView(tagObjectView* view, tagVector3* corners) const;

    /// Makes the track's start and end positions those of the rectangle's centre.
    int StartUpdate() override;
    /// Carries out MOVEACT_CLEARAREA.
    int EndUpdate() override;
    void TransInfoUpdate(tagTransInfo change) override;

private:
    enum StateBit { kNonEnable = 1, kNonShow = 2 };
    static constexpr int kHiddenEvent = 0xFF;

    void RebuildQuad();

    std::array<tagVector3, 4> m_tQuad;
    CFPoint m_ptContact;
};
