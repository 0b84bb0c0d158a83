/*
 * Queues dialogs and draws the first of them as a small tree of nodes. The queue and the box that
 * pictures its front share one state: `shownBox` builds the box on demand, and again when the
 * window's size has changed, and both `draw` and `buttonRect` go through it. Answering takes the
 * front off and drops the box, so that the next call builds one for the dialog that moved up. New
 * dialogs join at the back, which leaves a built box valid.
 */
#include "Engine/Dialog.h"

#include <cmath>

#include "Engine/Figures.h"
#include "Engine/Label.h"
#include "Engine/Lasting.h"
#include "Engine/Layer.h"
#include "Engine/Log.h"
#include "Engine/Texture.h"
#include "Engine/View.h"

namespace engine {
namespace {

/// Messages beyond these only go to the log: a fault in every frame must not fill the memory.
constexpr std::size_t kMostOpen = 100;

constexpr float kWidestPanel = 560;
constexpr float kNarrowestPanel = 300;  ///< Leaves room for two captions. In a narrower window the panel shrinks.
constexpr float kMargin = 24;
constexpr float kButtonHeight = 60;
constexpr float kTitleSize = 30;
constexpr float kTextSize = 22;
constexpr float kCaptionSize = 24;
constexpr std::uint8_t kDimming = 150;

struct Paint {
    Color face;
    Color edge;
};

// The palette of the games' pictures.
constexpr Paint kCream{{255, 248, 234}, {181, 156, 128}};
constexpr Paint kGreen{{134, 204, 90}, {71, 141, 60}};
constexpr Paint kBlue{{85, 170, 238}, {47, 109, 179}};
constexpr Color kInk{81, 70, 89};

/// White letters have a dark edge here as there: so many copies lie under them.
constexpr Point kCaptionEdge[] = {{-1.5f, 1}, {1.5f, 1}, {-1.5f, -1.5f}, {1.5f, -1.5f}, {0, -2.5f}};

// The local reference ends on return, so the plain pointer counts on the parent to hold the child.
template <class T, class... Args>
T* addNew(Node& parent, Args&&... args) {
    auto const child = makeHeld<T>(std::forward<Args>(args)...);
    parent.add(child);
    return child;
}

/// A board with round corners and an edge, which is thicker below.
class Plate : public Layer {
public:
    static constexpr float kEdge = 3;
    static constexpr float kEdgeBelow = 7;

    explicit Plate(Paint paint) : m_paint(paint), m_disc(Texture::fromPixels(2 * kRadius, 2 * kRadius, fillDisc)) {}

    void draw() override {
        if (!m_disc) return;
        drawRounded({{}, size()}, kRadius, m_paint.edge);
        // The face starts 3 from the left and 7 from below, so a plate of 244 by 60 gets a face of
        // 238 by 50, with 3 of edge left above it.
        Size const face(size().width - 2 * kEdge, size().height - kEdge - kEdgeBelow);
        drawRounded({{kEdge, kEdgeBelow}, face}, kRadius - kEdge, m_paint.face);
    }

private:
    static constexpr int kRadius = 20;

    static void fillDisc(std::uint8_t* rgba) {
        // Steps through pixel centres, from -19.5 to 19.5, which makes 40 a side.
        for (float y = 0.5f - kRadius; y < kRadius; ++y) {
            for (float x = 0.5f - kRadius; x < kRadius; ++x, rgba += kBytesPerPixel) {
                // Softens the rim over one pixel: a centre 19.5 or less from the middle is fully
                // covered, one at 20 half, one at 20.5 or more not at all.
                float const covered = std::clamp(kRadius - std::hypot(x, y) + 0.5f, 0.f, 1.f);
                // The colour channels are full everywhere, so the shape lies in alpha alone and
                // the tint comes from drawing.
                std::fill_n(rgba, kBytesPerPixel - 1, kOpaque);
                rgba[kBytesPerPixel - 1] = static_cast<std::uint8_t>(std::lround(covered * kOpaque));
            }
        }
    }

    /// A quarter of the disc in each corner, and its middle stretched between them.
    void drawRounded(Rect rect, float radius, Color color) {
        // Four lines each way bound nine parts. For a width of 100 and a radius of 20 they lie at
        // 0, 20, 80 and 100; the middle part has 0.5 as texel at both ends, so it repeats the
        // disc's middle however wide it is.
        float const xs[] = {rect.origin.x, rect.origin.x + radius, rect.maxX() - radius, rect.maxX()};
        float const ys[] = {rect.origin.y, rect.origin.y + radius, rect.maxY() - radius, rect.maxY()};
        constexpr float kTexels[] = {0, 0.5f, 0.5f, 1};
        auto const at = [&](int i, int j) { return figures::Corner{{xs[i], ys[j]}, {kTexels[i], kTexels[j]}}; };
        for (int i : {0, 1, 2}) {
            for (int j : {0, 1, 2}) {
                figures::Corner const part[] = {at(i, j), at(i + 1, j), at(i + 1, j + 1), at(i, j + 1)};
                figures::picture(*m_disc, part, color, kOpaque);
            }
        }
    }

    Paint m_paint;
    Held<Texture> m_disc;
};

/// The nodes of one dialog: the dimmed window and a panel in its middle, laid out from the bottom up.
class Box : public ColorLayer {
public:
    explicit Box(Dialog const& dialog) : ColorLayer(kBlack, kDimming) {
        m_panel = addNew<Plate>(*this, kCream);
        // A window 1280 wide gives a panel of 560 and an inner width of 512. One 320 wide would
        // give 296, which is raised to 300 and left to the scale below.
        float const width = std::clamp(size().width - kMargin, kNarrowestPanel, kWidestPanel);
        float const inner = width - 2 * kMargin;

        bool const hasCancel = !dialog.cancelCaption.empty();
        // Two buttons share the inner width less one margin: (512 - 24) / 2 = 244 each. OK then
        // starts at 560 - 24 - 244 = 292, one margin right of where cancel ends. A single button
        // takes all 512.
        Size const button(hasCancel ? std::floor((inner - kMargin) / 2) : inner, kButtonHeight);
        m_ok = addButton(dialog.okCaption, {{width - kMargin - button.width, kMargin}, button}, kGreen);
        if (hasCancel) m_cancel = addButton(dialog.cancelCaption, {{kMargin, kMargin}, button}, kBlue);

        // Starts above the button row, at 108. Each text moves `top` up by its height and a
        // margin, so the text must come before the title, and the last value is the panel's
        // height.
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
        // `toWindow` gives the corner in window units, but the button's size is still unscaled and
        // needs the panel's factor.
        float const scale = m_panel->scaleX();
        return Rect(button->toWindow({}), {button->size().width * scale, button->size().height * scale});
    }

private:
    Node* addButton(std::string const& caption, Rect rect, Paint paint) {
        auto* const button = addNew<Plate>(*m_panel, paint);
        button->setPosition(rect.origin);
        button->setSize(rect.size);
        TextStyle const style{.fontSize = kCaptionSize,
                              .box = rect.size,
                              .align = Align::kCenter,
                              .verticalAlign = VerticalAlign::kCenter};
        auto const addCaption = [&](Color color, Point position) {
            auto* const label = addNew<Label>(*button, caption, style);
            label->setAnchor({});
            label->setColor(color);
            // The face's middle lies (7 - 3) / 2 = 2 above the plate's, as the edge is thicker
            // below; the caption is raised to match.
            label->setPosition(position + Point(0, (Plate::kEdgeBelow - Plate::kEdge) / 2));
        };
        // Children are drawn in the order they were added, so the white copy has to come last.
        for (Point const shift : kCaptionEdge) addCaption(paint.edge, shift);
        addCaption(kWhite, {});
        return button;
    }

    /// Returns where the next text above it starts.
    float addText(std::string const& text, float fontSize, float width, float bottom) {
        // An empty text takes no room, not even a margin.
        if (text.empty()) return bottom;
        auto* const label =
            addNew<Label>(*m_panel, text, TextStyle{.fontSize = fontSize, .box = {width, 0}, .align = Align::kCenter});
        label->setColor(kInk);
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
    // The layout is computed once, in the constructor, so another window size needs a new box.
    if (!s.box || s.box->size() != windowSize()) s.box = makeHeld<Box>(s.open.front());
    return s.box;
}

}  // namespace

void showDialog(Dialog dialog) { state().open.push_back(std::move(dialog)); }

void showMessage(std::string_view text, std::string_view title) {
    // Logged before the limit is checked, so a message that finds the queue full still leaves its
    // trace.
    log(kLogWarning, title, text);
    if (state().open.size() < kMostOpen) showDialog({.title = std::string(title), .text = std::string(text)});
}

namespace dialogs {

std::deque<Dialog> const& open() { return state().open; }

void answer(bool ok) {
    State& s = state();
    if (s.open.empty()) return;
    // The dialog leaves the queue before its function runs. That function may thus open or answer
    // dialogs itself, and it lives on in `closed` until it returns.
    Dialog const closed = std::move(s.open.front());
    s.open.pop_front();
    s.box = nullptr;
    if (closed.answered) closed.answered(ok);
}

// Replaces queue and box together; the `answered` functions are dropped uncalled.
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
