/*
 * Builds buttons from a list of ids: one kind makes a member object for each id and selects among
 * them, the other stays a single object and changes its own id with its state.
 */
#include "Library/Widgets/BObjectSet.h"

template class CBObject_PMgr<CBObject>;

void CBObject_UButton::MakeMembers(CFPoint pos, CFPoint size, std::span<int const> ids) {
    InsertObjectInfo(OBJECTINFO_SELECT);
    RemoveBObject_Mgr();
    for (int const id : ids) {
        CBObject* member = nullptr;
        if (AddIDBObject_PMgr(&member) < 0) return;
        member->SetBObjectArea(id, pos, size);
    }
    SetSelect_PMgr(WIDGETLOOK_NORMAL);
}

void CBObject_Button::TakeIDs(CFPoint pos, CFPoint size, std::span<int const> ids) {
    if (!ids.empty()) SetID(ids.front());
    SetBObjectArea(pos, size);
    DelButtonID();
    for (int const id : ids) AddButtonID(id);
}

void CBObject_Button::OnChangeState() {
    // Without a look for the state, the present id stays.
    if (int const* const id = FindLook(IsEnable(), IsAndAction(WIDGETACTION_DOWN))) SetID(*id);
}
