/*
 * Implements buttons whose looks follow two flags, enabled and pressed. The setters store a flag
 * and call the virtual `showState`, which picture and toggle items override to switch their
 * children; a text item instead reads the flags when drawn. A `Menu` drives this through
 * `setPressed` and `activate`.
 */
#include "Engine/MenuItem.h"

#include "Engine/Label.h"
#include "Engine/Sprite.h"

namespace engine {
namespace {

constexpr float kCaptionSize = 32;
constexpr float kPressedCaptionScale = 1.2f;

/// Adds a child so that its box starts at the parent's corner.
void addAtCorner(Node& parent, Node* child) {
    if (!child) return;
    child->setAnchor({});
    child->setPosition({});
    parent.add(child);
}

}  // namespace

void MenuItem::setEnabled(bool enabled) {
    m_enabled = enabled;
    showState();
}

void MenuItem::setPressed(bool pressed) {
    m_pressed = pressed;
    showState();
}

void MenuItem::activate() {
    // Holds the item for the length of the call, since the handler may remove it from its menu.
    Held<MenuItem> const self = this;
    if (m_enabled) m_handler(this);
}

SpriteItem::SpriteItem(Node* normal, Node* pressed, Node* disabled, Handler handler)
    : MenuItem(std::move(handler)), m_normalPicture(normal), m_pressedPicture(pressed), m_disabledPicture(disabled) {
    for (Node* const picture : {normal, pressed, disabled}) addAtCorner(*this, picture);
    if (normal) setSize(normal->size());
    showState();
}

// The pictures are separate nodes, so the value is handed on to each of them.
void SpriteItem::setOpacity(std::uint8_t opacity) {
    MenuItem::setOpacity(opacity);
    for (Node* const picture : {normalPicture(), pressedPicture(), disabledPicture()}) {
        if (picture) picture->setOpacity(opacity);
    }
}

void SpriteItem::showState() {
    // Disabled wins over pressed. If the picture for that state is null, the normal one shows.
    Node* const special = !isEnabled() ? disabledPicture() : isPressed() ? pressedPicture() : nullptr;
    Node* const shown = special ? special : normalPicture();
    for (Node* const picture : {normalPicture(), pressedPicture(), disabledPicture()}) {
        if (picture) picture->setVisible(picture == shown);
    }
}

TextItem::TextItem(std::string_view caption, Handler handler)
    : MenuItem(std::move(handler)), m_label(makeHeld<Label>(caption, TextStyle{.fontSize = kCaptionSize})) {
    add(m_label);
    fitToLabel();
}

// Defined here, where `Label` is a complete type; the header only declares it.
TextItem::~TextItem() = default;

std::string const& TextItem::caption() const { return m_label->text(); }

void TextItem::setFontSize(float size) {
    m_label->setFontSize(size);
    fitToLabel();
}

// A label of 80 x 24 makes the item that size and puts the label's position at (40, 12).
void TextItem::fitToLabel() {
    setSize(m_label->size());
    m_label->setPosition(Rect({}, size()).center());
}

void TextItem::draw() {
    m_label->setColor(color());
    m_label->setOpacity(opacity());
    // Only the label is scaled. The item's own size, and with it the tap area, stays the same
    // while pressed.
    m_label->setScale(isEnabled() && isPressed() ? kPressedCaptionScale : 1);
}

ToggleItem::ToggleItem(std::vector<MenuItem*> const& items, Handler handler) : MenuItem(std::move(handler)) {
    for (MenuItem* const item : items) {
        if (!item) continue;
        m_items.emplace_back(item);
        addAtCorner(*this, item);
    }
    // Sets size and looks for the first sub-item; with an empty list it returns early and
    // `current` stays null.
    setIndex(0);
}

MenuItem* ToggleItem::current() const { return m_items.empty() ? nullptr : m_items[m_index].get(); }

void ToggleItem::setIndex(int index) {
    if (index < 0 || index >= std::ssize(m_items)) return;
    m_index = index;
    setSize(current()->size());
    showState();
}

void ToggleItem::activate() {
    // Wraps round: with three sub-items, index 2 goes to (2 + 1) % 3 = 0. The handler called next
    // therefore sees the new index.
    if (isEnabled() && !m_items.empty()) setIndex((m_index + 1) % static_cast<int>(m_items.size()));
    MenuItem::activate();
}

// Sub-items only mirror the toggle's state. Their own handlers aren't called from here, since
// `activate` runs the toggle's handler alone.
void ToggleItem::showState() {
    for (MenuItem* const item : m_items) {
        item->setVisible(item == current());
        item->setEnabled(isEnabled());
        item->setPressed(isPressed() && item == current());
    }
}

SpriteItem* makeSpriteItem(Node* normal, Node* pressed, Node* disabled, MenuItem::Handler handler) {
    return make<SpriteItem>(normal, pressed, disabled, std::move(handler));
}

SpriteItem* makeSpriteItem(Node* normal, Node* pressed, MenuItem::Handler handler) {
    // Without a disabled picture, the item keeps its normal look when disabled.
    return makeSpriteItem(normal, pressed, nullptr, std::move(handler));
}

TextItem* makeTextItem(std::string_view caption, MenuItem::Handler handler) {
    return make<TextItem>(caption, std::move(handler));
}

ToggleItem* makeToggleItem(std::vector<MenuItem*> const& items, MenuItem::Handler handler) {
    return make<ToggleItem>(items, std::move(handler));
}

}  // namespace engine
