#pragma once

#include "Library/Widgets/BasisNode.h"
#include "Library/Widgets/WidgetContainer.h"

/// The container of basis widgets. It doesn't own its children, but removing them ends them.
///
/// Touches go to the front-most child that takes them, or else to the container itself. `CWidgetChildren` tells how
/// children are filed. A single child can't be taken out: never remove a filed one by itself.
template <class EngineNode>
class CTBasis_Manager : public CTWidgetContainer<CTBasis<EngineNode>> {
    using Container = CTWidgetContainer<CTBasis<EngineNode>>;
    using Container::m_cChildren;

public:
    ~CTBasis_Manager() override { FreeTBasis_Manager(); }

    void InitTBasis_Manager() {}
    void FreeTBasis_Manager() { RemoveTBasis_Manager(); }

    /// Gives the child those OBJECTINFO_ bits and this parent. Returns its index, or -1 for null and for one that is
    /// here already.
    int AddTBasis_Manager(unsigned info, int order, CBasis* child) {
        if (!child) return -1;
        child->InsertObjectInfo(static_cast<int>(info));
        child->SetParent(this);
        return m_cChildren.Add(order, child);
    }
    /// Brings it to the front.
    bool MoveEndTBasis_Manager(CBasis* child) { return child && m_cChildren.MoveEnd(child); }
    void RemoveTBasis_Manager() {
        for (auto const& [id, child] : m_cChildren.TakeAll()) static_cast<CBasis*>(child)->OnRemoveBasis();
    }
    virtual CTTouch* GetTTouchPtr() { return &this->m_cFrontTouch; }

    void ResetTransform() override {
        CBasis::ResetTransform();
        m_cChildren.Each([](CWidget& child) { static_cast<CBasis&>(child).ResetTransform(); });
    }
    /// Shows all children again.
    bool OnTransform(CFRect clip) override {
        CBasis::OnTransform(clip);
        m_cChildren.Each([](CWidget& child) { static_cast<CBasis&>(child).OnTransform(CFRect()); });
        return this->IsShow();
    }
    /// Empties the container and leaves it on the screen.
    void OnRemoveBasis() override { RemoveTBasis_Manager(); }

protected:
    int UseTouch(tagWidgetTouch const& touch) override {
        auto const [event, isFinal] = m_cChildren.GiveTouch(touch);
        return isFinal || event & TOUCHEVENT_TAKEN ? event : CBasis::UseTouch(touch.WithoutID());
    }
};

extern template class CTBasis_Manager<CTSprite>;

/// A container with a picture behind its children, which are child nodes of its own.
///
///     auto* const button = new CTSBasis_Button;
///     root->AddTSBasis_Manager(OBJECTINFO_DRAW | OBJECTINFO_PROCESS | OBJECTINFO_TOUCH, 0, button, button);
///     button->CreateButton({0, 80}, "play.png", "play_on.png", "");
class CTSBasis_Manager : public CTBasis_Manager<CTSprite> {
public:
    void InitTSBasis_Manager() { ResetNodeTransform(); }
    void FreeTSBasis_Manager() {}

    /// Files the child, and attaches the node, which may be null, with the order for a z. Returns the child's index or
    /// -1, which changes nothing about the node.
    int AddTSBasis_Manager(unsigned info, int order, CBasis* child, engine::Node* node);
    int AddTBasis_Manager(unsigned info, int order, CBasis* child);
    /// Ends the container too.
    void OnRemoveBasis() override;
};
