#pragma once

#include "Library/View/EngineView.h"
#include "Library/View/IViews.h"
#include "Library/View/ViewNode.h"

/// A view without an image: a box that its list fills with children.
class CTNode : public CTEngineView<CTViewNode<engine::Node>, CTIView<engine::Node, CTNode>> {
public:
    CTNode();
    ~CTNode() override;

    void InitTNode() {}
    void FreeTNode() {}

    using CTEngineView::SetView;
    /// Takes its size from the record's area.
    void SetView(engine::Node* parent, tagObjectView* record, int reserved) override;
};

extern template class CTIViews<engine::Node, CTNode>;

/// Shows a group of records as plain nodes.
class CTNodes : public CTIViews<engine::Node, CTNode> {
public:
    CTNodes();
    ~CTNodes() override;

    void InitTNodes() {}
    void FreeTNodes() {}
};
