#pragma once

#include "Library/Widgets/Widget.h"

/// The tracker of the B-objects: see `CTWidgetTouch`.
class CBTouch : public CWidgetTouch {
public:
    void InitBTouch() {
        Release();
        InitTouch();
    }
    void FreeBTouch() {}

    int OnBTouch(CWidget* object, int phase, CFPoint point, double time, double time2) {
        return Track(object, {{}, phase, point, time, time2});
    }
    int OnBTouch(CWidget* object, CFRect outer, int phase, CFPoint point, double time, double time2) {
        return Track(object, {{}, phase, point, time, time2, outer});
    }
    int OnBTouch(CWidget* object, int id, int phase, CFPoint point, double time, double time2) {
        return Track(object, {id, phase, point, time, time2});
    }
    int OnBTouch(CWidget* object, CFRect outer, int id, int phase, CFPoint point, double time, double time2) {
        return Track(object, {id, phase, point, time, time2, outer});
    }
    void ClearBTouch(CWidget* object) { ClearWith(object); }

    // The bits of a single event, without tracking.
    static int OnBTouch(CFRect area, int phase, CFPoint point) { return CTouch::OnTouch(area, phase, point); }
    static int OnBTouch(CWidget* object, int phase, CFPoint point) { return Classify(object, {}, phase, point); }
    /// By the rectangle alone for a null object.
    static int OnBTouch(CWidget* object, CFRect outer, int phase, CFPoint point) {
        return object ? Classify(object, outer, phase, point) : OnBTouch(outer, phase, point);
    }

    // The capture
    bool IsTouchObject(CWidget const* object) const { return CaptureState(object) == TOUCHCAPTURE_SAME; }
    int EnableTouchObject(CWidget const* object) const { return CaptureState(object); }
    void SetTouchObject(CWidget* object) { Capture(object); }
    void ClearTouchObject() { Release(); }
    int OnBTouch_Front_Begin(CWidget* object, int phase, CFPoint point) {
        return BeginCapture(object, {{}, phase, point});
    }
    int OnBTouch_Front_Begin(CWidget* object, int id, int phase, CFPoint point) {
        return BeginCapture(object, {id, phase, point});
    }
    int OnBTouch_Front_End(int phase, CFPoint point, double time, double time2) {
        return EndCapture({{}, phase, point, time, time2});
    }
    int OnBTouch_Front_End(int id, int phase, CFPoint point, double time, double time2) {
        return EndCapture({id, phase, point, time, time2});
    }
};

/// A widget without an engine node, for game processes: its messages go to its parent, and it shows only in test
/// drawing.
///
/// Its parent is whatever it reports to. Give it its area after its parent, in whose area it is then placed.
class CBObject : public CWidget, public CBTouch {
public:
    using TouchTracker = CBTouch;

    void InitBObject() { ResetFlags(); }
    void FreeBObject() {}

    /// Stays true after `RemoveParent`.
    bool IsParent() const override { return IsDBaseID(); }
    virtual void SetParent(CBObject* parent) { SetBaseFlaxMgr(parent); }
    /// Null for a delegate that is no B-object.
    virtual CBObject* GetParent() const { return dynamic_cast<CBObject*>(GetDBaseIDPtr()); }

    virtual bool IsObjectArea(CFPoint point) { return TouchVec(point); }
    virtual void SetBObjectArea(CFPoint pos, CFPoint size);
    virtual void SetBObjectArea(int id, CFPoint pos, CFPoint size);

    // The life of the application. Containers, sets and lists pass these on to their children.
    virtual void OnStart() { PassOn(&CBObject::OnStart); }
    virtual void OnResume() { PassOn(&CBObject::OnResume); }
    virtual void OnRestart() { PassOn(&CBObject::OnRestart); }
    virtual void OnStop() { PassOn(&CBObject::OnStop); }
    virtual void OnPause() { PassOn(&CBObject::OnPause); }
    virtual void OnDestory() { PassOn(&CBObject::OnDestory); }
    virtual void OnSize() { PassOn(&CBObject::OnSize); }

    using CWidget::OnTouch;
    int OnTouch(int phase, CFPoint point, double time, double time2) override {
        return CWidget::OnTouch(phase, point, time, time2);
    }
    int OnTouch(int id, int phase, CFPoint point, double time, double time2) override {
        return CWidget::OnTouch(id, phase, point, time, time2);
    }

    /// Whether it has used the timer, which is meant for the object with the base id `target`.
    virtual bool OnTimer(unsigned target, unsigned /*value*/, double /*time*/) { return IsBaseID(target); }
    virtual bool OnKey(int /*key*/, int /*value*/) { return false; }

    virtual void VisibleView(bool /*visible*/) {}
    /// Brings vertices and node transform up to date.
    virtual void ResetTransformView();
    virtual void OnRemoveView() {}
    /// The same, once a step. Hides an object without an area or outside a usable `clip`; a hidden one stays so.
    /// Answers `IsShow`.
    virtual bool OnTransformView(CFRect clip);

    bool IsHit(CFPoint point) final { return IsObjectArea(point); }
    void Hold() override { ++m_nHolds; }
    void LetGo() override;
    /// Ends an object made with `new`, as soon as nobody holds it: how sets and lists delete their members.
    void release();

protected:
    using Hook = void (CBObject::*)();
    virtual void PassOn(Hook /*hook*/) {}

    CWidgetTouch& Tracker() final { return *this; }
    void ShowNode(bool visible) final { VisibleView(visible); }

private:
    int m_nHolds = 0;
    bool m_bReleased = false;
};
