#pragma once

#include <string>
#include <string_view>

#include "Engine/Label.h"

namespace engine {

/// A label that the keyboard edits, and that shows a grey placeholder while it is empty. One is edited at a time.
class TextField : public Label {
public:
    /// Is asked before anything changes; true refuses.
    class Client {
    public:
        virtual ~Client() = default;
        virtual bool refusesEditing(TextField&) { return false; }
        virtual bool refusesEndOfEditing(TextField&) { return false; }
        /// A newline comes as an insert of its own; once allowed, it ends the editing.
        virtual bool refusesInsert(TextField&, std::string_view /*text*/) { return false; }
        virtual bool refusesValue(TextField&, std::string_view /*value*/) { return false; }
        virtual bool refusesDelete(TextField&, std::string_view /*character*/) { return false; }
        virtual bool refusesDraw(TextField&) { return false; }
    };

    TextField() = default;
    TextField(std::string_view placeholder, TextStyle const& style);
    ~TextField() override;

    /// Not owned; may be null.
    void setClient(Client* client) { m_client = client; }

    /// What was entered: "" while the placeholder shows.
    std::string const& value() const { return m_value; }
    void setValue(std::string_view value);
    int characterCount() const;
    void insert(std::string_view text);
    void deleteBackward();

    /// Opens the keyboard. False when this field's client refuses, or that of the field being edited.
    bool beginEditing();
    /// Closes the keyboard. False when the client refuses or the field is not being edited.
    bool endEditing();
    /// The field being edited, or null.
    static TextField* edited();

    /// Closes the keyboard without asking the client.
    void leave() override;
    void draw() override;

private:
    void show();
    void closeKeyboard();

    std::string m_value;
    std::string m_placeholder;
    Client* m_client = nullptr;
};

/// Hears of the keyboard from its construction to its destruction. The rectangle is in window units; a real keyboard
/// covers nothing of the window, so its rectangle has no height.
class KeyboardWatcher {
public:
    KeyboardWatcher();
    KeyboardWatcher(KeyboardWatcher const&) = delete;
    KeyboardWatcher& operator=(KeyboardWatcher const&) = delete;
    virtual ~KeyboardWatcher();

    virtual void keyboardComing(Rect) {}
    virtual void keyboardGoing(Rect) {}

    /// Tells all watchers.
    static void announce(bool coming, Rect keyboard);
};

}  // namespace engine
