/*
 * Joins a set of Flax animations to a widget, so that hits, steps and drawing concern the selected
 * animation alone in select mode and the whole set otherwise. Animations made here report to this
 * object. The button makes one for each id, then selects and plays the one that fits whenever its
 * state changes.
 */
#include "Library/Widgets/BObjectFlaxs.h"

#include "Library/View/Records/ResizeInfo.h"

int CBObject_Flaxs::AddBObject_Flaxs(CFlaxMgr** out) {
    CFlaxMgr* flax = nullptr;
    int const index = AddFlaxMgrsID(&flax);
    if (index < 0) return index;
    flax->SetBaseFlaxMgr(this);
    if (out) *out = flax;
    return index;
}

bool CBObject_Flaxs::AddOverBObject_Flaxs(int index, CFlaxMgr** out) {
    int const before = TotalFlaxMgrs();
    bool const isThere = AddOverFlaxMgrsID(index, out);
    CFlaxMgr* flax = nullptr;
    // One call may make several: with 2 animations and index 4, those at 2, 3 and 4 are new, and
    // each needs this object as its base.
    for (int i = before; GetFlaxMgrsPtr(i, &flax); ++i) flax->SetBaseFlaxMgr(this);
    return isThere;
}

// Both base classes keep a target for their messages, so each has to be told.
void CBObject_Flaxs::SetParent(CBObject* parent) {
    CBObject::SetParent(parent);
    CFlaxMgrs::SetBaseFlaxMgr(parent);
}

bool CBObject_Flaxs::IsObjectArea(CFPoint point) {
    // The set answers with an index, so 0 is a hit as well.
    return IsSelect_Flaxs() ? TouchSelectVec(point) : CFlaxMgrs::TouchVec(point) >= 0;
}

bool CBObject_Flaxs::IsOnProcess() const { return CBObject::IsOnProcess() || TotalFlaxMgr() > 0; }

void CBObject_Flaxs::ResetProcess() {
    CBObject::ResetProcess();
    CFlaxMgrs::FlaxResetVec();
}

int CBObject_Flaxs::OnProcess(double dt) {
    if (IsSelect_Flaxs()) return UpdateSelect(dt);
    return CFlaxMgrs::Update(dt) ? PROCESS_ING : 0;
}

int CBObject_Flaxs::OnDraw(CFRect clip) {
    if (!IsShow()) return 0;
    CBObject::OnDraw(clip);
    CFlaxMgrs::FlaxResetVec();
    CFlaxMgr* selected = nullptr;
    if (IsSelect_Flaxs()) GetSelectFlaxMgr(&selected);
    CFlaxMgr* flax = nullptr;
    for (int i = 0; GetFlaxMgrsPtr(i, &flax); ++i) {
        // A null `selected` lets the whole set through; that is the case outside select mode.
        if ((!selected || flax == selected) && !IsClipped(flax->Area(), clip)) DrawFlax(*flax);
    }
    return 0;
}

void CBObject_FButton::MakeLooks(CFPoint pos, CFPoint size, std::span<int const> ids) {
    InsertObjectInfo(OBJECTINFO_SELECT);
    CBObject const* const parent = GetParent();
    CFRect const room = parent ? parent->GetAreaView() : CFRect();
    // Under a parent without a usable area no animation is made at all.
    if (room.IsUsable()) {
        CFPoint scale;
        pos = gtResizeInfo.TransformNoResize(m_nNodeTransform, scale, pos, m_ptAnchor, size, room.Size());
    }
    if (!parent || room.IsUsable()) {
        for (int const id : ids) {
            CFlaxMgr* flax = nullptr;
            if (AddBObject_Flaxs(&flax) < 0) return;
            if (parent) {
                flax->SetArea(id, pos, size, m_ptAnchor);
            } else {
                flax->SetArea(id, CFRect(pos, size));
            }
        }
    }
    if (parent) CFlaxMgrs::SetBaseFlaxMgr(parent);
    SetSelect(WIDGETLOOK_NORMAL);
}

void CBObject_FButton::OnChangeState() {
    // A button made from two ids has no disabled animation, which the last argument tells
    // `WidgetLook`.
    SetSelect(WidgetLook(IsEnable(), IsAndAction(WIDGETACTION_DOWN), IsUsableFlaxMgrs(WIDGETLOOK_DISABLE)));
    CFlaxMgr* selected = nullptr;
    if (!GetSelectFlaxMgr(&selected)) return;
    selected->FlaxResetVec();  // Else a quick tap would count as released outside.
    selected->PlayFactor(/*inverse=*/false, /*loop=*/true);
}
