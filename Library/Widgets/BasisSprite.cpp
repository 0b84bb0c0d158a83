/*
 * Shows one of a button's pictures, refilling the list of names on creation and choosing from it
 * at each change of state.
 */
#include "Library/Widgets/BasisSprite.h"

void CTSBasis_Button::CreateButton(CFPoint pos, std::string const& normal, std::string const& pressed,
                                   std::string const& disabled) {
    SetSpriteArea(normal, pos);
    DelButtonID();
    AddButtonID(normal);
    if (!pressed.empty()) AddButtonID(pressed);
    if (!disabled.empty()) AddButtonID(disabled);
}

void CTSBasis_Button::OnChangeState() {
    // Moving counts as pressed too.
    std::string const* const image = FindLook(IsEnable(), IsTTouch_Click() || IsTTouch_Moving());
    if (image) ChangeView(*image);
}
