#pragma once

#include "Library/Widgets/BObject.h"
#include "Library/Widgets/WidgetContainer.h"

/// The container of the B-objects. It doesn't own its children, which must be removed before they go, or outlive it.
///
///     root.SetBObjectArea({100, 100}, {400, 400});
///     root.AddBObject_Manager(OBJECTINFO_DRAW | OBJECTINFO_PROCESS | OBJECTINFO_TOUCH, 0, &button, nullptr);
///     button.CreateButton({10, 10}, {50, 20}, 1, 2, 3);
///
/// Touches go to the front-most child that takes them, and to the container's own area as well. `CWidgetChildren` tells
/// how children are filed. Null children give 0.
class CBObject_Manager : public CTWidgetContainer<CBObject> {
public:
    ~CBObject_Manager() override { FreeBObject_Manager(); }

    void InitBObject_Manager() {}
    void FreeBObject_Manager() { RemoveBObject_Manager(); }

    /// Gives the child those OBJECTINFO_ bits and a parent: the container, unless another is given. Returns its index,
    /// or -1 for null and for one that is here already.
    int AddBObject_Manager(unsigned info, int layer, CBObject* child, CBObject* parent = nullptr);
    /// Moves the second to the place of the first.
    int MoveBObject_Manager(CBObject* to, CBObject* moved);
    int SwapBObject_Manager(CBObject* a, CBObject* b);
    int MoveBeginBObject_Manager(CBObject* child);
    /// Brings it to the front.
    int MoveEndBObject_Manager(CBObject* child);
    /// Returns its former index, or -1.
    int RemoveBObject_Manager(CBObject* child);
    /// Takes bits from the child, and removes it when no role is left. Returns its index, or the former one.
    int RemoveBObject_Manager(int info, CBObject* child);
    void RemoveBObject_Manager();
    CBTouch* GetBTouchPtr() { return &m_cFrontTouch; }

    void OnDestory() override;
    bool OnTimer(unsigned target, unsigned value, double time) override;
    bool OnKey(int key, int value) override;
    void ResetTransformView() override;
    void OnRemoveView() override { RemoveBObject_Manager(); }
    bool OnTransformView(CFRect clip) override;

protected:
    int UseTouch(tagWidgetTouch const& touch) override;
    void PassOn(Hook hook) override;
};
