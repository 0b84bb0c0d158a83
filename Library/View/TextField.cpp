/*
 * Turns touches into the opening and closing of an engine text field, and answers that field's
 * questions as its client. `CreateTextFieldTTF` has to come first: until it has made the field,
 * touches open nothing and the entered text is empty. The field, the tracked node and the client
 * link are set up together there and undone together in `DropField`. Once editing is asked for,
 * the engine calls back with the keyboard's area and through the refusal hooks, where false lets
 * the change go ahead.
 */
#include "Library/View/TextField.h"

#include "Library/Base/Files/ErrorLog.h"
#include "Library/View/ToTransform.h"

namespace {

void LogRect(char const* what, engine::Rect const& r) {
    ErrorLog::Write_Platform("%s: %g, %g, %g x %g", what, r.origin.x, r.origin.y, r.size.width, r.size.height);
}

void LogQuestion(char const* what, engine::TextField const& field, std::string_view text = {}) {
    // The text is printed with its length as precision, since a `string_view` need not end in a
    // null character.
    ErrorLog::Write_Platform("%s: \"%s\" \"%.*s\"", what, field.value().c_str(), static_cast<int>(text.size()),
                             text.data());
}

/// In design coordinates.
engine::Point TouchedPoint(engine::Touch const& touch) {
    engine::Point const at = ToTransform::OriginPos(touch.location);
    ErrorLog::Write_Platform("text field touched at %g, %g", at.x, at.y);
    return at;
}

}  // namespace

CTextFieldTTF::~CTextFieldTTF() {
    DropField();
    FreeTextFieldTTF();
}

void CTextFieldTTF::InitTextFieldTTF() {
    DropField();
    m_nMaxLength = 0;
    m_onClosed = nullptr;
    enableTouch(true);
}

void CTextFieldTTF::DropField() {
    // The field can outlive this reference, so it must lose its pointer to this layer first, or it
    // could call a client that is gone. The tracked node is a plain pointer to the same field and
    // is cleared with it.
    if (m_field) m_field->setClient(nullptr);
    m_trackNode = nullptr;
    engine::drop(m_field);
}

void CTextFieldTTF::CreateTextFieldTTF(engine::Rect area, engine::Align align, engine::Color color,
                                       engine::Action* onClosed) {
    m_area = area;
    if (!m_field) {
        engine::TextStyle const style{.font = "Arial", .fontSize = 24, .box = area.size, .align = align};
        m_field = engine::make<engine::TextField>("-", style);
    }
    ToTransform::TransformType(nullptr, m_field, area.origin, 1, 1, false);
    m_field->setColor(color);
    add(m_field);
    m_field->setClient(this);
    m_trackNode = m_field;
    m_onClosed = onClosed;
}

std::string CTextFieldTTF::GetString() const { return m_field ? m_field->value() : std::string(); }

void CTextFieldTTF::onClickTrackNode(bool clicked) {
    if (!m_field) return;
    LogQuestion(clicked ? "text field opens" : "text field closes", *m_field);
    if (clicked) {
        m_field->beginEditing();
    } else {
        m_field->endEditing();
    }
}

void CTextFieldTTF::leave() {
    // Clearing the client before the base class leaves means that an end of editing from here on
    // no longer starts the owner's action.
    DropField();
    m_onClosed = nullptr;
    Layer::leave();
}

// Touches

void CTextFieldTTF::registerTouch() { takeSingleTouches(/*swallow=*/false); }

bool CTextFieldTTF::fingerDown(engine::Touch const& touch) { return m_area.contains(TouchedPoint(touch)); }

void CTextFieldTTF::fingerUp(engine::Touch const& touch) {
    engine::Point const at = TouchedPoint(touch);
    LogRect("text field", m_area);
    onClickTrackNode(m_area.contains(at));
}

// The keyboard

void CTextFieldTTF::keyboardComing(engine::Rect keyboard) {
    LogRect("keyboard comes", keyboard);
    // A real keyboard has no height: it covers nothing.
    if (!m_trackNode || keyboard.size.isEmpty()) return;
    engine::Size const size = m_trackNode->size();
    // Taking off half the size gives the lower left corner, which holds for a node anchored in its
    // middle.
    engine::Rect const tracked(m_trackNode->position() - engine::Point(size.width / 2, size.height / 2), size);
    LogRect("tracked node", tracked);
    if (!keyboard.intersects(tracked)) return;
    // For a keyboard reaching up to 250 and a 200 x 40 box centred at y 100, the box's bottom is
    // at 80, so the rise is 170 and the bottom lands at 250. The same keyboard coming again then
    // gives a rise of 0.
    float const rise = keyboard.maxY() - tracked.origin.y;
    ErrorLog::Write_Platform("text field rises by %g", rise);
    for (engine::Node* const child : children()) child->setPosition(child->position() + engine::Point(0, rise));
}

void CTextFieldTTF::keyboardGoing(engine::Rect keyboard) {
    LogRect("keyboard goes", keyboard);
    if (m_field) LogQuestion("text field", *m_field);
}

bool CTextFieldTTF::refusesEditing(engine::TextField& field) {
    LogQuestion("text field attaches", field);
    return false;
}

bool CTextFieldTTF::refusesEndOfEditing(engine::TextField& field) {
    LogQuestion("text field detaches", field);
    // The action starts from this hook rather than from the tap, so it also runs when editing ends
    // in another way.
    run(m_onClosed);
    return false;
}

bool CTextFieldTTF::refusesInsert(engine::TextField& field, std::string_view text) {
    LogQuestion("text field inserts", field, text);
    // A leading line break passes even when the box is full, so that the return key still reaches
    // the field.
    return !text.starts_with('\n') && IsFull(field);
}

bool CTextFieldTTF::refusesValue(engine::TextField& field, std::string_view value) {
    LogQuestion("text field takes", field, value);
    return IsFull(field);
}

bool CTextFieldTTF::refusesDelete(engine::TextField& field, std::string_view character) {
    LogQuestion("text field deletes", field, character);
    return false;
}

bool CTextFieldTTF::IsFull(engine::TextField const& field) const {
    return m_nMaxLength != 0 && field.characterCount() >= m_nMaxLength;
}
