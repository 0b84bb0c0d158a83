/*
 * Files child objects that it doesn't own and passes application hooks, timers, keys, touches and
 * transform steps on to them. A child gets its role bits and parent before it is filed, and hears
 * `OnRemoveView` only after it has been taken out. Timers ask the children from back to front,
 * keys from front to back.
 */
#include "Library/Widgets/BObjectMgr.h"

namespace {

/// Only B-objects are filed here.
CBObject& ToBObject(CWidget& child) { return static_cast<CBObject&>(child); }

}  // namespace

int CBObject_Manager::AddBObject_Manager(unsigned info, int layer, CBObject* child, CBObject* parent) {
    if (!child) return -1;
    child->InsertObjectInfo(static_cast<int>(info));
    child->SetParent(parent ? parent : this);
    return m_cChildren.Add(layer, child);
}

int CBObject_Manager::MoveBObject_Manager(CBObject* to, CBObject* moved) {
    // The `&&` makes the answer 1 or 0, never an index.
    return to && moved && m_cChildren.Move(to, moved);
}

int CBObject_Manager::SwapBObject_Manager(CBObject* a, CBObject* b) { return a && b && m_cChildren.Swap(a, b); }

int CBObject_Manager::MoveBeginBObject_Manager(CBObject* child) { return child && m_cChildren.MoveBegin(child); }

int CBObject_Manager::MoveEndBObject_Manager(CBObject* child) { return child && m_cChildren.MoveEnd(child); }

int CBObject_Manager::RemoveBObject_Manager(CBObject* child) {
    if (!child) return 0;
    m_cChildren.RemoveRoles(~0, child);
    int const index = m_cChildren.Forget(child);
    // Comes last, with the index already kept, since the child isn't touched after this call.
    child->OnRemoveView();
    return index;
}

int CBObject_Manager::RemoveBObject_Manager(int info, CBObject* child) {
    if (!child) return 0;
    m_cChildren.RemoveRoles(info, child);
    child->RemoveObjectInfo(info);
    // A child with only the draw and touch bits stays filed when it loses touch, and answers with
    // its index; losing draw too removes it.
    return child->IsObjectInfo() ? m_cChildren.IndexOf(child) : RemoveBObject_Manager(child);
}

void CBObject_Manager::RemoveBObject_Manager() {
    // Runs over what `TakeAll` hands out, not over `m_cChildren` itself.
    for (auto const& [id, child] : m_cChildren.TakeAll()) ToBObject(*child).OnRemoveView();
}

void CBObject_Manager::PassOn(Hook hook) {
    m_cChildren.Each([hook](CWidget& child) { (ToBObject(child).*hook)(); });
}

void CBObject_Manager::OnDestory() {
    // Must precede the removal, which would leave no children to pass the hook on to.
    CBObject::OnDestory();
    FreeBObject_Manager();
}

bool CBObject_Manager::OnTimer(unsigned target, unsigned value, double time) {
    auto const isUsed = [=](CWidget& child) {
        return child.IsBaseID(target) && ToBObject(child).OnTimer(target, value, time);
    };
    return m_cChildren.AskBackToFront(CWidgetChildren::kTimer, isUsed) || CBObject::OnTimer(target, value, time);
}

bool CBObject_Manager::OnKey(int key, int value) {
    auto const isUsed = [=](CWidget& child) { return ToBObject(child).OnKey(key, value); };
    return m_cChildren.AskFrontToBack(CWidgetChildren::kKey, isUsed);
}

int CBObject_Manager::UseTouch(tagWidgetTouch const& touch) {
    auto const [event, isFinal] = m_cChildren.GiveTouch(touch);
    // Unless the child's answer is final, the container tracks the touch for itself too, yet still
    // answers with the child's event.
    if (!isFinal) CBObject::UseTouch(touch.WithoutID());
    return event;
}

void CBObject_Manager::ResetTransformView() {
    CBObject::ResetTransformView();
    m_cChildren.Each([](CWidget& child) { ToBObject(child).ResetTransformView(); });
}

bool CBObject_Manager::OnTransformView(CFRect clip) {
    // The answer is ignored: children take their step even under a hidden container.
    CBObject::OnTransformView(clip);
    m_cChildren.Each([clip](CWidget& child) { ToBObject(child).OnTransformView(clip); });
    return IsShow();
}
