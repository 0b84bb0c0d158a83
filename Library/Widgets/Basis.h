#pragma once

#include "Library/Widgets/Widget.h"

/// The tracker of the basis widgets: see `CTWidgetTouch`.
class CTTouch : public CWidgetTouch {
public:
    void InitTTouch() {
        Release();
        InitTouch();
    }
    void FreeTTouch() {}

    int OnTTouch(CWidget* basis, int phase, CFPoint point, double time, double time2) {
        return Track(basis, {{}, phase, point, time, time2});
    }
    int OnTTouch(CWidget* basis, CFRect outer, int phase, CFPoint point, double time, double time2) {
        return Track(basis, {{}, phase, point, time, time2, outer});
    }
    int OnTTouch(CWidget* basis, int id, int phase, CFPoint point, double time, double time2) {
        return Track(basis, {id, phase, point, time, time2});
    }
    int OnTTouch(CWidget* basis, CFRect outer, int id, int phase, CFPoint point, double time, double time2) {
        return Track(basis, {id, phase, point, time, time2, outer});
    }
    void ClearTTouch(CWidget* basis) { ClearWith(basis); }
    /// Down on the widget, or moving since.
    bool IsTTouch_Click() const { return IsTouchOwn(TOUCHEVENT_DOWN); }
    bool IsTTouch_Moving() const { return IsTouchOwn(TOUCHEVENT_MOVE); }

    // The bits of a single event, without tracking.
    static int OnTTouch(CFRect area, int phase, CFPoint point) { return CTouch::OnTouch(area, phase, point); }
    static int OnTTouch(CWidget* basis, int phase, CFPoint point) { return Classify(basis, {}, phase, point); }
    /// By the rectangle alone for a null widget.
    static int OnTTouch(CWidget* basis, CFRect outer, int phase, CFPoint point) {
        return basis ? Classify(basis, outer, phase, point) : OnTTouch(outer, phase, point);
    }

    // The capture
    bool IsTouchBasis(CWidget const* basis) const { return CaptureState(basis) == TOUCHCAPTURE_SAME; }
    int EnableTouchBasis(CWidget const* basis) const { return CaptureState(basis); }
    void SetTouchBasis(CWidget* basis) { Capture(basis); }
    void ClearTouchBasis() { Release(); }
    int OnTTouch_Front_Begin(CWidget* basis, int phase, CFPoint point) {
        return BeginCapture(basis, {{}, phase, point});
    }
    int OnTTouch_Front_Begin(CWidget* basis, int id, int phase, CFPoint point) {
        return BeginCapture(basis, {id, phase, point});
    }
    int OnTTouch_Front_End(int phase, CFPoint point, double time, double time2) {
        return EndCapture({{}, phase, point, time, time2});
    }
    int OnTTouch_Front_End(int id, int phase, CFPoint point, double time, double time2) {
        return EndCapture({id, phase, point, time, time2});
    }
};

/// The core of a widget that is an engine node: see `CTBasis`. Its parent is another basis, whose transforms it follows
/// and which gets its messages.
///
/// Give it its area after its parent, in whose area it is then placed.
///
/// `Show(false)` lasts only to the next step. To hide a widget, disable it and call `SetAlpha(0)` on it and on each
/// child, member or unit.
class CBasis : public CWidget, public CTTouch {
public:
    using TouchTracker = CTTouch;

    void InitTBasis() { ResetFlags(); }
    void FreeTBasis() {}

    /// Null for a delegate that is no basis, such as the layer of the root.
    virtual CBasis* GetParent() const { return dynamic_cast<CBasis*>(GetDBaseIDPtr()); }
    bool IsParent() const override { return IsBaseFlaxMgr(); }
    virtual void SetParent(CBasis* parent) { SetBaseFlaxMgr(parent); }

    virtual bool IsBasisArea(CFPoint point) { return TouchVec(point); }
    /// Lets it follow the finger.
    virtual void SetMoveInfo(bool on) { InsertRemoveObjectInfo(OBJECTINFO_MOVE, on); }
    virtual void SetTBasisArea(CFPoint pos, CFPoint size);
    virtual void SetTBasisArea(int id, CFPoint pos, CFPoint size);

    using CWidget::OnTouch;
    int OnTouch(int phase, CFPoint point, double time, double time2) override {
        return CWidget::OnTouch(phase, point, time, time2);
    }
    int OnTouch(int id, int phase, CFPoint point, double time, double time2) override {
        return CWidget::OnTouch(id, phase, point, time, time2);
    }

    /// In which its children are placed: its own area, or else that of the nearest parent with one.
    virtual CFRect AreaTransform() const;
    /// Where its area begins in design coordinates.
    virtual CFPoint PosParentTransform() const;
    /// Brings vertices and node transform up to date.
    virtual void ResetTransform();
    /// The same, once a step. Hides a widget outside a usable `clip`, and shows any other again. Answers `IsShow`.
    virtual bool OnTransform(CFRect clip);

    virtual void VisibleBasis(bool /*visible*/) {}
    /// Takes it off the screen. That ends a widget.
    virtual void OnRemoveBasis() {}

    bool IsHit(CFPoint point) final { return IsBasisArea(point); }

protected:
    CWidgetTouch& Tracker() final { return *this; }
    bool FollowsFinger() const override { return IsObjectInfo(OBJECTINFO_MOVE); }
    void ShowNode(bool visible) final { VisibleBasis(visible); }
};
