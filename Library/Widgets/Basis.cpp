/*
 * Places a basis widget relative to its chain of parents, and refreshes its transform, hiding it
 * when it is clipped.
 */
#include "Library/Widgets/Basis.h"

void CBasis::SetTBasisArea(CFPoint pos, CFPoint size) {
    SetArea(CFRect(pos, size));
    CBasis const* const parent = IsParent() ? GetParent() : nullptr;
    if (parent) SetTransArea(pos, size, parent->AreaTransform().Size());
}

void CBasis::SetTBasisArea(int id, CFPoint pos, CFPoint size) {
    SetID(id);
    SetTBasisArea(pos, size);
}

CFRect CBasis::AreaTransform() const {
    CBasis const* const parent = IsArea() ? nullptr : GetParent();
    return parent ? parent->AreaTransform() : Area();
}

CFPoint CBasis::PosParentTransform() const {
    // Sums the corners up the chain: (10, 5) in a topmost parent at (100, 50) gives (110, 55).
    CBasis const* const parent = GetParent();
    CFPoint const pos = Area().TopLeft();
    return parent ? pos + parent->PosParentTransform() : pos;
}

void CBasis::ResetTransform() {
    FlaxResetVec();
    MakeNodeTransform();
}

bool CBasis::OnTransform(CFRect clip) {
    // Named by class to skip overrides: a container's would also reset its children here, before
    // it transforms them itself.
    CBasis::ResetTransform();
    bool const seen = !IsClipped(GetAreaView(), clip);
    if (seen != IsShow()) Show(seen);
    return IsShow();
}
