#pragma once

#include <string>

#include "Engine/Actions.h"
#include "Engine/Label.h"
#include "Engine/Layer.h"
#include "Engine/TextField.h"

/// A layer with a text box of one line. A tap on the box opens the keyboard and one beside it closes it, after which
/// the owner's action runs on this layer. What the keyboard would cover moves up, and stays there.
class CTextFieldTTF : public engine::Layer, public engine::KeyboardWatcher, public engine::TextField::Client {
public:
    CTextFieldTTF() { InitTextFieldTTF(); }
    ~CTextFieldTTF() override;

    void InitTextFieldTTF();
    void FreeTextFieldTTF() {}

    /// `area` is in design coordinates: its origin is the top-left corner, y down. A second call places and colours the
    /// same box anew and replaces the action, which may be null.
    void CreateTextFieldTTF(engine::Rect area, engine::Align align, engine::Color color, engine::Action* onClosed);
    /// What was entered.
    std::string GetString() const;
    /// The number of characters that the box takes; 0 for no limit.
    void SetMaxLength(int count) { m_nMaxLength = count; }

    /// Opens the keyboard, or closes it.
    virtual void onClickTrackNode(bool clicked);

    // The engine's hooks
    void leave() override;
    void registerTouch() override;
    bool fingerDown(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void keyboardComing(engine::Rect keyboard) override;
    void keyboardGoing(engine::Rect keyboard) override;
    bool refusesEditing(engine::TextField& field) override;
    bool refusesEndOfEditing(engine::TextField& field) override;
    bool refusesInsert(engine::TextField& field, std::string_view text) override;
    bool refusesValue(engine::TextField& field, std::string_view value) override;
    bool refusesDelete(engine::TextField& field, std::string_view character) override;

private:
    void DropField();
    bool IsFull(engine::TextField const& field) const;

    engine::Held<engine::TextField> m_field;
    engine::Node* m_trackNode = nullptr;  ///< What must stay above the keyboard.
    engine::Rect m_area;
    int m_nMaxLength = 0;
    engine::Held<engine::Action> m_onClosed;
};
