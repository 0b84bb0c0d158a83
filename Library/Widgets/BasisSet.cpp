/*
 * Builds the picture set, and the button that shows one member at a time by state.
 */
#include "Library/Widgets/BasisSet.h"

template class CTBasises<CTSprite, CTSBasis>;

int CTSBasises::AddIDTBasises(CTSBasis** out) {
    int const index = CTBasises::AddIDTBasises(out);
    if (index >= 0) Attach(m_cMembers.At(index));
    return index;
}

void CTSBasis_UButton::CreateUButton(CFPoint pos, std::string const& normal, std::string const& pressed,
                                     std::string const& disabled) {
    InsertObjectInfo(OBJECTINFO_SELECT);
    RemoveTBasises();
    // `SetSelectes` refuses the index already selected, so an old choice of the normal look would
    // leave the new one unselected.
    SetSelect(-1);
    for (std::string const* const name : {&normal, &pressed, &disabled}) {
        if (name->empty()) continue;
        CTSBasis* look = nullptr;
        if (AddIDTBasises(&look) < 0) return;
        look->SetSpriteArea(*name, pos);
    }
    SetSelectes(WIDGETLOOK_NORMAL);
}

void CTSBasis_UButton::OnChangeState() {
    bool const isPressed = m_cSetTouch.IsTTouch_Click() || m_cSetTouch.IsTTouch_Moving();
    // Runs after each touch the set handles, so an unchanged look returns early and its animation
    // isn't started over.
    if (!SetSelectes(WidgetLook(IsEnable(), isPressed, IsUsableTBasises(WIDGETLOOK_DISABLE)))) return;
    CTSBasis* look = nullptr;
    if (GetSelectes(&look)) look->PlayFactor(/*inverse=*/false, /*loop=*/true);
}
