/*
 * Places an object within its parent's area, brings its vertices and visibility up to date on each
 * transform step, and puts off the deletion of a released object until its last hold is let go.
 */
#include "Library/Widgets/BObject.h"

void CBObject::SetBObjectArea(CFPoint pos, CFPoint size) {
    SetArea(CFRect(pos, size));
    CBObject const* const parent = GetParent();
    if (parent) SetTransArea(pos, size, parent->GetAreaView().Size());
}

void CBObject::SetBObjectArea(int id, CFPoint pos, CFPoint size) {
    SetID(id);
    SetBObjectArea(pos, size);
}

void CBObject::ResetTransformView() {
    FlaxResetVec();
    MakeNodeTransform();
}

bool CBObject::OnTransformView(CFRect clip) {
    // Qualified, so that a container's override doesn't refresh its children here, ahead of their
    // own step.
    CBObject::ResetTransformView();
    if (IsShow() && IsAreaView() && !IsClipped(GetAreaView(), clip)) {
        CWidget::Show(true);  // Itself alone: a container's children may be hidden.
    } else {
        Show(false);
    }
    return IsShow();
}

void CBObject::release() {
    m_bReleased = true;
    if (m_nHolds == 0) delete this;
}

void CBObject::LetGo() {
    if (--m_nHolds == 0 && m_bReleased) delete this;
}
