/*
 * Lets the keyboard edit one field at a time and tells the watchers when it comes and goes. A
 * change to the text first asks the client, then alters `m_value`, and then `show` brings the
 * value or the placeholder into the label. The editing methods hold the field meanwhile, since a
 * client may release it from inside its answer.
 */
#include "Engine/TextField.h"

#include "Engine/Font.h"
#include "Engine/Lasting.h"
#include "Engine/View.h"
#include "Engine/Window.h"

namespace engine {
namespace {

constexpr Color kPlaceholderColor{127, 127, 127};

// Not owned. The destructor clears it through `closeKeyboard`, so it doesn't outlast its field.
TextField* editedField = nullptr;

WalkList<KeyboardWatcher>& watchers() { return lasting<WalkList<KeyboardWatcher>>(); }

void showKeyboard(bool on) {
    window::setTextInput(on);
    KeyboardWatcher::announce(on, {0, 0, windowSize().width, 0});
}

}  // namespace

TextField::TextField(std::string_view placeholder, TextStyle const& style)
    : Label(placeholder, style), m_placeholder(placeholder) {}

TextField::~TextField() { closeKeyboard(); }

TextField* TextField::edited() { return editedField; }

void TextField::show() { setText(m_value.empty() ? m_placeholder : m_value); }

int TextField::characterCount() const {
    // Counts only bytes that start a character, so one of several bytes counts once.
    return static_cast<int>(std::ranges::count_if(m_value, font::startsCharacter));
}

void TextField::setValue(std::string_view value) {
    Held<TextField> const self = this;
    if (value == m_value || (m_client && m_client->refusesValue(*this, value))) return;
    m_value = value;
    show();
}

void TextField::insert(std::string_view text) {
    Held<TextField> const self = this;
    // Only the text before the first newline is entered: "ab\ncd" adds "ab", then offers the
    // newline to the client, and "cd" is dropped. If the client refuses "ab", the newline isn't
    // offered either.
    std::string_view const line = text.substr(0, text.find('\n'));
    if (!line.empty()) {
        if (m_client && m_client->refusesInsert(*this, line)) return;
        m_value += line;
        show();
    }
    if (line.size() < text.size() && !(m_client && m_client->refusesInsert(*this, "\n"))) endEditing();
}

void TextField::deleteBackward() {
    if (m_value.empty()) return;
    Held<TextField> const self = this;
    std::size_t start = m_value.size() - 1;
    while (start > 0 && !font::startsCharacter(m_value[start])) --start;
    if (m_client && m_client->refusesDelete(*this, m_value.substr(start))) return;
    // The client may have shortened the value while it was asked; the smaller size keeps `resize`
    // from filling it up again.
    m_value.resize(std::min(start, m_value.size()));
    show();
}

bool TextField::beginEditing() {
    if (editedField == this) return true;
    Held<TextField> const self = this;
    if (m_client && m_client->refusesEditing(*this)) return false;
    // The other field gives way first. If its client refuses, it stays the edited one and the
    // keyboard stays open.
    if (editedField && !editedField->endEditing()) return false;
    editedField = this;
    showKeyboard(true);
    return true;
}

bool TextField::endEditing() {
    Held<TextField> const self = this;
    if (editedField != this || (m_client && m_client->refusesEndOfEditing(*this))) return false;
    closeKeyboard();
    return true;
}

void TextField::closeKeyboard() {
    if (editedField != this) return;
    // Cleared before the watchers hear of it, so `edited` no longer gives this field to them, and
    // closing it again from there does nothing.
    editedField = nullptr;
    showKeyboard(false);
}

void TextField::leave() {
    closeKeyboard();
    Label::leave();
}

void TextField::draw() {
    if (m_client && m_client->refusesDraw(*this)) return;
    Color const own = color();
    // The grey is lent for this one drawing; the field's own colour comes back below, so `color`
    // keeps its meaning for others.
    if (m_value.empty()) setColor(kPlaceholderColor);
    Label::draw();
    setColor(own);
}

KeyboardWatcher::KeyboardWatcher() { watchers().append(this); }

KeyboardWatcher::~KeyboardWatcher() { watchers().remove(this); }

void KeyboardWatcher::announce(bool coming, Rect keyboard) {
    watchers().forEach([&](KeyboardWatcher& watcher) {
        if (coming) {
            watcher.keyboardComing(keyboard);
        } else {
            watcher.keyboardGoing(keyboard);
        }
    });
}

}  // namespace engine
