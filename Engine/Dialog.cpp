#include "Engine/Dialog.h"

#include <cmath>

#include "Engine/Label.h"
#include "Engine/Lasting.h"
#include "Engine/Layer.h"
#include "Engine/Log.h"
#include "Engine/View.h"

namespace engine {
namespace {

/// Messages beyond these only go to the log: a fault in every frame must not fill the memory.
constexpr std::size_t kMostOpen = 100;

constexpr float kWidestPanel = 560;
constexpr float kMargin = 24;
constexpr float kButtonHeight = 60;
constexpr float kTitleSize = 30;
constexpr float kTextSize = 22;
constexpr float kCaptionSize = 24;
constexpr std::uint8_t kDimming = 150;
constexpr Color kPanelColor{255, 251, 242};
constexpr Color kTextColor{60, 52, 48};
constexpr Color kOkColor{46, 139, 87};
constexpr Color kCancelColor{125, 118, 112};

template <class T, class... Args>
T* addNew(Node& parent, Args&&... args) {
    auto const child = makeHeld<T>(std::forward<Args>(args)...);
    parent.add(child);
    return child;
}

/// The nodes of one dialog: the dimmed window and a panel in its middle, laid out from the bottom up.
class Box : public ColorLayer {
public:
    explicit Box(Dialog const& dialog) : ColorLayer(kBlack, kDimming) {
        m_panel = addNew<ColorLayer>(*this, kPanelColor, kOpaque);
        float const width = std::clamp(size().width - kMargin, 4 * kMargin, kWidestPanel);
        float const inner = width - 2 * kMargin;

        bool const hasCancel = !dialog.cancelCaption.empty();
        Size const button(hasCancel ? std::floor((inner - kMargin) / 2) : inner, kButtonHeight);
        m_ok = addButton(dialog.okCaption, {{width - kMargin - button.width, kMargin}, button}, kOkColor);
        if (hasCancel) m_cancel = addButton(dialog.cancelCaption, {{kMargin, kMargin}, button}, kCancelColor);

        float top = 2 * kMargin + kButtonHeight;
        top = addText(dialog.text, kTextSize, inner, top);
        top = addText(dialog.title, kTitleSize, inner, top);
        m_panel->setSize({width, top});
        m_panel->setPosition({std::floor((size().width - width) / 2), std::floor((size().height - top) / 2)});
        // Shrunk about its middle where it wouldn't fit, so that the buttons can always be reached.
        m_panel->setScale(std::min({1.f, size().width / width, size().height / top}));
    }

    std::optional<Rect> buttonRect(bool ok) {
        Node* const button = ok ? m_ok : m_cancel;
        if (!button) return std::nullopt;
        float const scale = m_panel->scaleX();
        return Rect(button->toWindow({}), {button->size().width * scale, button->size().height * scale});
    }

private:
    Node* addButton(std::string const& caption, Rect rect, Color color) {
        auto* const button = addNew<ColorLayer>(*m_panel, color, kOpaque);
        button->setPosition(rect.origin);
        button->setSize(rect.size);
        TextStyle const style{.fontSize = kCaptionSize,
                              .box = rect.size,
                              .align = Align::kCenter,
                              .verticalAlign = VerticalAlign::kCenter};
        addNew<Label>(*button, caption, style)->setAnchor({});
        return button;
    }

    /// Returns where the next text above it starts.
    float addText(std::string const& text, float fontSize, float width, float bottom) {
        if (text.empty()) return bottom;
        auto* const label =
            addNew<Label>(*m_panel, text, TextStyle{.fontSize = fontSize, .box = {width, 0}, .align = Align::kCenter});
        label->setColor(kTextColor);
        label->setAnchor({});
        label->setPosition({kMargin, bottom});
        return bottom + label->size().height + kMargin;
    }

    Node* m_panel = nullptr;
    Node* m_ok = nullptr;
    Node* m_cancel = nullptr;
};

struct State {
    std::deque<Dialog> open;
    Held<Box> box;  ///< Of the first one; built when it is needed.
};

State& state() { return lasting<State>(); }

Box* shownBox() {
    State& s = state();
    if (s.open.empty()) return nullptr;
    if (!s.box || s.box->size() != windowSize()) s.box = makeHeld<Box>(s.open.front());
    return s.box;
}

}  // namespace

void showDialog(Dialog dialog) { state().open.push_back(std::move(dialog)); }

void showMessage(std::string_view text, std::string_view title) {
    log(kLogWarning, title, text);
    if (state().open.size() < kMostOpen) showDialog({.title = std::string(title), .text = std::string(text)});
}

namespace dialogs {

std::deque<Dialog> const& open() { return state().open; }

void answer(bool ok) {
    State& s = state();
    if (s.open.empty()) return;
    Dialog const closed = std::move(s.open.front());
    s.open.pop_front();
    s.box = nullptr;
    if (closed.answered) closed.answered(ok);
}

void dismissAll() { state() = {}; }

std::optional<Rect> buttonRect(bool ok) {
    Box* const box = shownBox();
    return box ? box->buttonRect(ok) : std::nullopt;
}

void draw() {
    if (Box* const box = shownBox()) box->render();
}

}  // namespace dialogs
}  // namespace engine
