/*
 * Joins the two bases by overriding the view's virtual operations with forwards to the node, so
 * code that holds only the view interface still reads and moves the engine node. Each forward
 * names `ViewNode` explicitly, since an unqualified call would find the override itself and
 * recurse. No state is kept here. `OnTransformView` and `OnOriginView` are not forwarded: the
 * view's versions run and reach the node through these getters and setters.
 */
#pragma once

#include <string>

#include "Engine/Node.h"
#include "Library/View/IView.h"
#include "Library/View/Records/ObjectView.h"

/// Makes one object of a node (a `CTViewNode`) and a view (a `CTIView`): where both have an operation, the node's
/// serves.
template <class ViewNode, class View>
class CTEngineView : public ViewNode, public View {
public:
    using View::IsAreaView;
    /// The content size, not the number of transform keys.
    using ViewNode::size;

    engine::Node* GetBaseView() const override { return ViewNode::GetBaseView(); }
    void SetBaseView(engine::Node* parent, int z) override { ViewNode::SetBaseView(parent, z); }
    void RemoveBaseView() override { ViewNode::RemoveBaseView(); }
    CFPoint GetBaseSize() const override { return ViewNode::GetBaseSize(); }

    void VisibleView(bool visible) override { ViewNode::VisibleView(visible); }
    // Only this form without arguments goes to the node. The hit test with a point stays the
    // view's, and works because it asks `GetAreaView`, which is forwarded below.
    bool IsAreaView() const override { return ViewNode::IsAreaView(); }
    void ChangeView(std::string const& name) override { ViewNode::ChangeView(name); }

    CFPoint GetPosView() const override { return ViewNode::GetPosView(); }
    CFPoint GetAnchorView() const override { return ViewNode::GetAnchorView(); }
    CFPoint GetSizeView() const override { return ViewNode::GetSizeView(); }
    CFPoint GetScaleView() const override { return ViewNode::GetScaleView(); }
    void SetSizeView(CFPoint size) override { ViewNode::SetSizeView(size); }
    void SetView(CFPoint pos, float scaleX, float scaleY) override { ViewNode::SetView(pos, scaleX, scaleY); }
    void SetView(CFPoint pos) override { ViewNode::SetView(pos); }
    void SetView(float scaleX, float scaleY) override { ViewNode::SetView(scaleX, scaleY); }
    void SetView(float rotation) override { ViewNode::SetView(rotation); }

    CFRect GetAreaView() const override { return ViewNode::GetAreaView(); }
    void SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY) override {
        ViewNode::SetView(parent, topLeft, scaleX, scaleY);
    }
    void SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY, float rotation) override {
        ViewNode::SetView(parent, topLeft, scaleX, scaleY, rotation);
    }
    /// Takes the record's type word too.
    void SetView(engine::Node* parent, tagObjectView* record, int reserved) override {
        // Needed before the dereference in the next line; a null record leaves both type and node
        // as they were.
        if (!record) return;
        this->TakeType(*record);
        ViewNode::SetView(parent, record, reserved);
    }
    // Takes the place of the view's own stepping, which would go through `GetAreaView` and the
    // four-argument `SetView`.
    CFPoint OnMoveView(CFPoint point, bool absolute) override { return ViewNode::OnMoveView(point, absolute); }
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override {
        return ViewNode::OnMoveScaleView(scale, point, absolute);
    }
};
