#pragma once

#include <initializer_list>
#include <string>

#include "Library/View/IView.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"

/// Fits a design area of 960 x 640 into a window as the games do, for as long as it lives.
struct DesignFit {
    DesignFit(float width, float height) {
        gtResizeInfo = {};
        gtResizeInfo.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
        gtResizeInfo.SetTransInfo(960, 640, width, height, LRTB_CENTER);
        gtResizeInfo.InsertPosType(POSTYPE_TRANS);
    }
    ~DesignFit() { gtResizeInfo = saved; }

    tagResizeInfo const saved = gtResizeInfo;
};

/// A view without an engine, which keeps what it is given as node values.
struct ProbeView : CTIView<CBase, ProbeView> {
    /// A letter and the view's type for each step (p), touch (t) and drawing (d) of any probe.
    static inline std::string calls;

    using CTIView::OnTouch;
    using CTIView::SetView;
    void SetBaseView(CBase* newParent, int newZ) override { parent = newParent, z = newZ; }
    void RemoveBaseView() override { parent = nullptr; }
    void ChangeView(std::string const& name) override { image = name; }
    CFPoint GetPosView() const override { return pos; }
    CFPoint GetSizeView() const override { return extent; }
    CFPoint GetScaleView() const override { return scale; }
    CFRect GetAreaView() const override { return OnOriginView(); }
    void SetView(CFPoint newPos, float scaleX, float scaleY) override { pos = newPos, scale = {scaleX, scaleY}; }
    void SetView(float degrees) override { rotation = degrees; }
    void SetView(CBase* owner, tagObjectView* record, int value) override {
        reserved = value;
        CTIView::SetView(owner, record, value);
    }
    int OnProcess(double dt) override { return Log('p') | CTIView::OnProcess(dt); }
    bool OnTouch(int, CFPoint, double, double) override { return Log('t'); }
    bool OnDraw() override { return Log('d'); }

    int Log(char call) {
        calls += call + std::to_string(Type());
        return answer;
    }

    CBase* parent = nullptr;
    int z = 0;
    int reserved = 0;
    int answer = 0;
    std::string image;
    CFPoint pos;
    CFPoint extent{10, 10};
    CFPoint scale{1, 1};
    float rotation = 0;
};

inline tagObjectView RecordOf(int type, CFRect area = {}) {
    tagObjectView record;
    record.SetType(type);
    record.m_rcArea = area;
    return record;
}

inline void FillGroup(CObjectViewMgr& group, std::initializer_list<int> types) {
    group.DelVector();
    for (int const type : types) group.AddVector(0, RecordOf(type));
}
