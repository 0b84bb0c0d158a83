#pragma once

#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Time/TransInfoMgr.h"

struct tagObjectView;

namespace engine {
class Node;
}

/// Base messages about views. The payload holds the view's base id in both halves.
enum {
    VIEWMESSAGE_CLEAR = 0x8,         ///< To a list: drop this view at your next step, touch or drawing.
    VIEWMESSAGE_CLEAR_ALL = 0x1000,  ///< To a list: the same for all your views.
    VIEWMESSAGE_CREATE = 0x2000,     ///< From a list: the view hangs under its parent, but has no type or image yet.
    VIEWMESSAGE_DELETE = 0x4000,     ///< From a list: the view is being dropped by its id, and can still be found.
    VIEWMESSAGE_UPDATE = 0x8000,     ///< From a list: the view has taken its record of this frame.
};

/// Whatever shows a game object on screen, under a parent of type N: an engine node, or `CBase` for drawn views.
///
/// A view is a track of transform keys too. Give it keys, `Play` it and call `OnProcess` each step: it moves by the
/// keys' positions from wherever it stands, and takes their scale and rotation as they are.
///
/// *Design* values have their origin at the top left and go through `gtResizeInfo`; *node* values are the engine's own.
/// Angles are degrees. What touches the display does nothing here, and answers neutral values.
template <class N>
class CTIViewBase : public CTransInfoMgr {
public:
    void TransInfoUpdate(tagTransInfo change) override;

    /// The parent.
    virtual N* GetBaseView() const { return nullptr; }
    virtual void SetBaseView(N* /*parent*/, int /*z*/) {}
    virtual void RemoveBaseView() {}
    /// The parent size that the fit is given; (0, 0) stands for the window.
    virtual CFPoint GetBaseSizeView() const { return {}; }
    /// Asks the delegate, if one was set, to drop this view.
    virtual void ClearView();

    virtual void VisibleView(bool /*visible*/) {}
    /// Whether it is visible.
    virtual bool IsAreaView() const { return false; }
    /// Shows the image of that name.
    virtual void ChangeView(std::string const& /*name*/) {}

    /// Takes the type word of a record, which is seldom a new one.
    void TakeType(tagType const& record) {
        if (GetType() != record.GetType()) SetType(record.GetType());
    }

    // Node values

    virtual CFPoint GetPosView() const { return {}; }
    virtual CFPoint GetAnchorView() const { return {0.5f, 0.5f}; }
    virtual CFPoint GetSizeView() const { return {}; }
    virtual CFPoint GetScaleView() const { return {1, 1}; }
    virtual void SetSizeView(CFPoint /*size*/) {}
    virtual void SetView(CFPoint /*pos*/, float /*scaleX*/, float /*scaleY*/) {}
    virtual void SetView(CFPoint /*pos*/) {}
    virtual void SetView(float /*scaleX*/, float /*scaleY*/) {}
    virtual void SetView(float /*rotation*/) {}

    // Design values

    virtual CFRect GetAreaView() const { return {}; }
    /// Edges included.
    virtual bool IsAreaView(CFPoint point) const;
    /// The room that the view would take at that scale.
    virtual CFPoint OnAreaView(float scaleX, float scaleY) const;
    /// The area as worked back from the node values.
    virtual CFRect OnOriginView() const;

    virtual void SetView(N* parent, CFPoint topLeft, float scaleX, float scaleY);
    virtual void SetView(N* parent, CFPoint topLeft, float scaleX, float scaleY, float rotation);
    /// Shows a record, unless it is null. `reserved` is the value of the record's group.
    virtual void SetView(N* parent, tagObjectView* record, int reserved);
    /// What a list hands to that `SetView` as the parent, asked once for a group. A view class may hide this with
    /// whatever its views share, and overload `SetView` for that.
    static N* PrepareParent(N* parent) { return parent; }
    /// Both move the top-left corner to `point` (absolute) or by it, and return the step taken.
    virtual CFPoint OnMoveView(CFPoint point, bool absolute);
    virtual CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute);

    /// Fits design values and sets them as node values.
    virtual void OnTransformView(N* parent, CFPoint topLeft, float scaleX, float scaleY, bool force);
    /// The same from a record's area and scale. Writes the node position into the record's position.
    virtual void OnTransformView(N* parent, tagObjectView* record, bool force);

    // Steps, touches and drawing

    /// Whether the transform keys are playing.
    virtual bool IsProcess() const { return IsPlay(); }
    /// Steps them, and answers PROCESS_ bits.
    virtual int OnProcess(double dt) { return Update(dt, false); }
    /// With the process clock for both times.
    virtual bool OnTouch(int phase, CFPoint point);
    /// True when the view takes the touch.
    virtual bool OnTouch(int /*phase*/, CFPoint /*point*/, double /*time*/, double /*time2*/) { return false; }
    virtual bool OnDraw() { return false; }

private:
    CFPoint MoveAtScale(CFPoint scale, CFPoint point, bool absolute);
};

extern template class CTIViewBase<engine::Node>;
extern template class CTIViewBase<CBase>;

/// The view interface as the base of the view class T. All of it is in `CTIViewBase`, which is compiled only once.
template <class N, class T>
class CTIView : public CTIViewBase<N> {
public:
    CTIView() { InitTIView(); }
    ~CTIView() override { FreeTIView(); }

    CTIView* InitTIView() { return this; }
    CTIView* FreeTIView() { return this; }
};
