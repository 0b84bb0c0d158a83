/*
 * Makes B-objects out of sprites: a container that files a child and attaches a node in one call,
 * and two buttons. One button swaps its own image when its state changes, the other keeps a sprite
 * for each named state and selects among them.
 */
#include "Library/Widgets/BSprite.h"

int CBSprite_Manager::AddBSprite_Manager(unsigned info, int order, CBObject* child, engine::Node* node) {
    int const index = AddBObject_Manager(info, order, child, nullptr);
    if (child) child->SetNodeTransform(/*relative=*/true, /*followParent=*/false);
    add(node, order);
    return index;
}

void CBSprite_Manager::OnRemoveView() {
    CBObject_Manager::OnRemoveView();
    // Comes last, as it can end the container itself.
    RemoveBaseView();
}

void CBSprite_Button::CreateButton(CFPoint pos, std::string const& normal, std::string const& pressed,
                                   std::string const& disabled) {
    SetSpriteArea(normal, pos);
    DelButtonID();
    for (auto const& name : {normal, pressed, disabled}) AddButtonID(name);
}

void CBSprite_Button::OnChangeState() {
    std::string const* const image = FindLook(IsEnable(), IsAndAction(WIDGETACTION_DOWN));
    // Without a picture for the state, the present one stays.
    if (image) ChangeView(*image);
}

void CBSprite_UButton::CreateUButton(CFPoint pos, std::string const& normal, std::string const& pressed,
                                     std::string const& disabled) {
    InsertObjectInfo(OBJECTINFO_SELECT);
    // Old looks go first, or the new ones would be numbered after them.
    RemoveBObject_Mgr();
    for (std::string const* const name : {&normal, &pressed, &disabled}) {
        if (name->empty()) continue;
        CBSprite* look = nullptr;
        if (AddIDBObject_PMgr(&look) < 0) return;
        look->SetSpriteArea(*name, pos);
        look->SetNodeTransform(/*relative=*/true, /*followParent=*/false);
        add(look, 0);
    }
    SetSelect_PMgr(WIDGETLOOK_NORMAL);
}
