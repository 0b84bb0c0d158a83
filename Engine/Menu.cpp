/*
 * Follows one finger over the menu's items. `fingerDown` claims it if it lands on an item, moves
 * shift the pressed look to whatever item lies beneath, and lifting activates the item found
 * there, which may differ from the first.
 */
#include "Engine/Menu.h"

#include <ranges>

namespace engine {

Menu::Menu(std::initializer_list<MenuItem*> items) {
    for (MenuItem* const item : items) add(item);
    enableTouch(true);
}

MenuItem* Menu::itemAt(Point windowPoint) {
    for (Node* const child : children() | std::views::reverse) {
        auto* const item = dynamic_cast<MenuItem*>(child);
        if (!item || !item->isEnabled() || !item->isShown() || item->size().isEmpty()) continue;
        Transform const map = item->transformToWindow();
        // A map with determinant 0, as from a scale of 0, has no inverse, so such an item can't be
        // hit.
        if (map.determinant() != 0 && Rect({}, item->size()).contains(map.applyInverse(windowPoint))) return item;
    }
    return nullptr;
}

void Menu::press(MenuItem* item) {
    MenuItem* const before = m_pressed.get();
    if (item == before) return;
    m_pressed = item;
    if (before) before->setPressed(false);
    if (item) item->setPressed(true);
}

bool Menu::fingerDown(Touch const& touch) {
    MenuItem* const item = itemAt(touch.location);
    if (!item || m_finger != kNoFinger) return false;
    m_finger = touch.id;
    press(item);
    return true;
}

void Menu::fingerMoved(Touch const& touch) {
    if (touch.id == m_finger) press(itemAt(touch.location));
}

void Menu::fingerUp(Touch const& touch) {
    if (touch.id != m_finger) return;
    // Finger and pressed look are reset before the handler runs, so it finds the menu ready for a
    // new touch.
    touchesDropped();
    if (Held<MenuItem> const item = itemAt(touch.location)) item->activate();
}

void Menu::fingerCancelled(Touch const& touch) {
    if (touch.id == m_finger) touchesDropped();
}

void Menu::touchesDropped() {
    m_finger = kNoFinger;
    press(nullptr);
}

}  // namespace engine
