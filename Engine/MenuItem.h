#pragma once

#include <string_view>
#include <vector>

#include "Engine/Callback.h"
#include "Engine/Node.h"

namespace engine {

class Label;

/// A button of a `Menu`. Its tap area is its content box; it answers while it is visible and enabled, at any opacity.
/// The making functions below return items that are released at the end of the frame.
class MenuItem : public Node {
public:
    /// `{this, &Scene::ButtonHome}`, where the member takes a `MenuItem*`, a `Node*` or a `Ref*`.
    using Handler = Callback<MenuItem*>;

    explicit MenuItem(Handler handler = {}) : m_handler(std::move(handler)) {}

    bool isEnabled() const { return m_enabled; }
    void setEnabled(bool enabled);
    /// Is a finger on it?
    bool isPressed() const { return m_pressed; }
    void setPressed(bool pressed);
    /// What a release inside does: calls the handler, unless the item is disabled.
    virtual void activate();

protected:
    /// Brings the looks in line with `isEnabled` and `isPressed`.
    virtual void showState() {}

private:
    Handler m_handler;
    bool m_enabled = true;
    bool m_pressed = false;
};

/// An item of up to three pictures, which become its children and take its opacity. The normal one gives the size,
/// and stands in for a missing other.
class SpriteItem : public MenuItem {
public:
    SpriteItem(Node* normal, Node* pressed, Node* disabled, Handler handler);

    Node* normalPicture() const { return m_normalPicture; }
    Node* pressedPicture() const { return m_pressedPicture; }
    Node* disabledPicture() const { return m_disabledPicture; }
    void setOpacity(std::uint8_t opacity) override;

private:
    void showState() override;

    Held<Node> m_normalPicture;
    Held<Node> m_pressedPicture;
    Held<Node> m_disabledPicture;
};

/// An item that shows a caption in the item's colour and opacity, a little larger while it is pressed.
class TextItem : public MenuItem {
public:
    TextItem(std::string_view caption, Handler handler);
    ~TextItem() override;

    std::string const& caption() const;
    /// The content size follows at once.
    void setFontSize(float size);

    void draw() override;

private:
    void fitToLabel();

    Held<Label> m_label;
};

/// An item that shows one of its sub-items, and moves on to the next before it calls its handler.
class ToggleItem : public MenuItem {
public:
    /// Null sub-items are left out.
    ToggleItem(std::vector<MenuItem*> const& items, Handler handler);

    int index() const { return m_index; }
    /// An index out of range is ignored.
    void setIndex(int index);
    /// The sub-item that shows; null when there is none.
    MenuItem* current() const;
    void activate() override;

private:
    void showState() override;

    std::vector<Held<MenuItem>> m_items;
    int m_index = 0;
};

/// Any picture may be null.
SpriteItem* makeSpriteItem(Node* normal, Node* pressed, Node* disabled, MenuItem::Handler handler);
SpriteItem* makeSpriteItem(Node* normal, Node* pressed, MenuItem::Handler handler);
TextItem* makeTextItem(std::string_view caption, MenuItem::Handler handler);
ToggleItem* makeToggleItem(std::vector<MenuItem*> const& items, MenuItem::Handler handler);

}  // namespace engine
