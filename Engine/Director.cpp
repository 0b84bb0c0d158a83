/*
 * Runs scenes through frames and carries out requested changes between them. `show` just stores a
 * request; `exchangeScenes` moves it from `m_waiting` to `m_scene`, while the old scene either
 * retires at once or stays in `m_outgoing` until `endTransition`. The measured `frame` works out
 * the time and passes it to the other one, which exchanges, advances, draws and releases, in that
 * order. Resetting `m_lastFrame` makes the next measured frame count as one nominal interval,
 * which keeps loading and pauses out of the scenes' time.
 */
#include "Engine/Director.h"

#include "Engine/Application.h"
#include "Engine/Dialog.h"
#include "Engine/Figures.h"
#include "Engine/Input.h"
#include "Engine/Painter.h"
#include "Engine/Scene.h"
#include "Engine/Schedule.h"
#include "Engine/Statistics.h"
#include "Engine/Texture.h"

namespace engine {
namespace {

/// A longer frame was a stall (loading, a dragged window, a debugger), which must not eat whole animations.
constexpr float kLongestFrame = 0.25f;

void renderAt(Scene* scene, Point offset) {
    if (!scene) return;
    bool const slides = offset != Point();
    if (slides) painter::clipTo({offset, windowSize()});  // What sticks out of it would cover the other scene.
    // The transform is shared by all drawing, so it goes back to the identity before anything else
    // is drawn.
    painter::space = {1, 0, 0, 1, offset.x, offset.y};
    scene->render();
    painter::space = {};
    if (slides) painter::clipTo({});
}

/// Where a sliding scene starts.
Point slideStart(Transition::Kind kind) {
    Size const size = windowSize();
    switch (kind) {
        case Transition::kFromLeft: return {-size.width, 0};
        case Transition::kFromRight: return {size.width, 0};
        case Transition::kFromTop: return {0, size.height};
        case Transition::kFromBottom: return {0, -size.height};
        default: return {};
    }
}

}  // namespace

Director& director() {
    static Director* const shared = new Director;  // Never destroyed, as static objects may call it to the last.
    return *shared;
}

Director::Director() = default;
Director::~Director() = default;
Director& Director::operator=(Director&&) = default;

void Director::show(Scene* scene, Transition transition) {
    if (!scene) return;
    Held<Scene> const loser = std::exchange(m_waiting, scene);
    m_waitingTransition = transition;
    // A replaced request never entered, so it is cleaned up without leaving. It is spared if it
    // was asked for again or is on stage, as when the running scene itself had been requested.
    if (loser && loser != scene && !loser->isOnStage()) loser->cleanUp();
}

Scene* Director::scene() const { return m_scene; }

bool Director::isChangingScene() const { return m_waiting || m_inTransition; }

bool Director::isRunning(Node const& node) const {
    if (!node.isOnStage() || m_waiting || !isAnimating()) return false;
    // The root decides: nodes of the outgoing scene are still on stage, but time doesn't pass for
    // them.
    Node const* root = &node;
    while (root->parent()) root = root->parent();
    return root == m_scene;
}

// Taken by value, so the scene outlives both calls even when the member that held it is cleared
// meanwhile.
void Director::retire(Held<Scene> scene) {
    if (!scene) return;
    scene->sendLeave();
    scene->cleanUp();
}

void Director::exchangeScenes() {
    // Entering and leaving may ask for yet another scene. Should that go on, the rest waits for the next frame.
    constexpr int kMostExchanges = 8;
    for (int i = 0; i < kMostExchanges && m_waiting; ++i) {
        // A transition still under way is cut short, so that its old scene leaves before
        // `m_outgoing` is needed again.
        endTransition();
        // Emptied before any scene leaves or enters, so a request made there is kept for the next
        // round.
        Held<Scene> const next = std::exchange(m_waiting, nullptr);
        input::dropTouches();  // Also if the scene stays: it may have missed their ends while the request waited.
        if (next == m_scene) continue;
        m_transition = m_waitingTransition;
        m_transitionTime = 0;
        // Zero seconds count as a cut, which also keeps `drawScenes` from dividing by zero.
        m_inTransition = m_transition.kind != Transition::kCut && m_transition.seconds > 0;
        if (m_inTransition) {
            m_outgoing = m_scene;
        } else {
            retire(m_scene);
        }
        m_scene = next;
        m_scene->sendEnter();
        if (painter::isRasterising()) Texture::uploadAll();  // Else the first drawing would, amid the transition.
        m_lastFrame.reset();
    }
}

void Director::advanceTransition(float seconds) {
    if (!m_inTransition) return;
    m_transitionTime += seconds;
    // The tolerance keeps rounding in the summed frame times from costing a further frame.
    if (m_transitionTime >= m_transition.seconds - kTimeTolerance) endTransition();
}

void Director::endTransition() {
    m_inTransition = false;
    retire(std::exchange(m_outgoing, nullptr));
}

void Director::frame() {
    if (!isAnimating()) return;
    if (m_waiting) m_lastFrame.reset();
    auto const now = std::chrono::steady_clock::now();
    auto const last = std::exchange(m_lastFrame, now);
    // A stall of 2 seconds counts as 0.25.
    frame(last ? std::min(std::chrono::duration<float>(now - *last).count(), kLongestFrame)
               : static_cast<float>(m_frameInterval));
}

void Director::frame(float seconds) {
    if (!isAnimating()) return;
    // Written this way round, the test turns NaN into 0 as well as negative times.
    if (!(seconds > 0)) seconds = 0;
    exchangeScenes();
    advanceTransition(seconds);
    Schedule::advanceAll(dialogs::open().empty() ? seconds : 0);  // Scenes follow the window's size below a box too.
    // A scene requested during the updates is thus already in this frame's picture.
    exchangeScenes();
    if (m_statistics) m_statistics->countFrame(seconds);
    draw();
    Ref::releaseDeferred();
}

void Director::draw() {
    painter::beginPicture();
    drawScenes();
    if (m_statistics) m_statistics->render();
    dialogs::draw();
    painter::endPicture();
}

void Director::drawScenes() {
    if (!m_inTransition) return renderAt(m_scene, {});
    float const done = static_cast<float>(m_transitionTime / m_transition.seconds);
    if (m_transition.kind == Transition::kFade) {
        renderAt(done < 0.5f ? m_outgoing : m_scene, {});
        // The black is half opaque at 0.25 done, full at 0.5, where the scenes swap unseen, and
        // half again at 0.75.
        figures::fillRect({}, {windowSize().width, windowSize().height}, {0, 0, 0, 1 - std::abs(2 * done - 1)});
    } else {
        Point const start = slideStart(m_transition.kind);
        // Both scenes keep one window's distance. From the right, in a window 800 wide, a quarter
        // done puts the old scene at -200 and the new one at 600.
        renderAt(m_outgoing, start * -done);
        renderAt(m_scene, start * (1 - done));
    }
}

void Director::stopAnimation() { m_animating = false; }

void Director::startAnimation() {
    // Starting while already running must not discard the measured time.
    if (!std::exchange(m_animating, true)) m_lastFrame.reset();
}

void Director::saveAndEnd() {
    enterBackground();
    end();
}

void Director::enterBackground() {
    if (std::exchange(m_inBackground, true)) return;
    // Touches are cancelled before the application hears of it, so it saves a state without
    // touches under way.
    input::cancelTouches();
    if (Application* const application = Application::current()) application->enteredBackground();
}

void Director::enterForeground() {
    if (!std::exchange(m_inBackground, false)) return;
    m_lastFrame.reset();
    if (Application* const application = Application::current()) application->enteringForeground();
}

void Director::showStatistics(bool on) { m_statistics = on ? makeHeld<Statistics>() : Held<Statistics>(); }

void Director::reset() {
    input::dropTouches();
    endTransition();
    retire(m_scene);
    m_scene = nullptr;
    // Comes after the running scene has left, so a request made while leaving is retired too.
    retire(std::exchange(m_waiting, nullptr));
    Ref::releaseDeferred();
    *this = Director();
}

}  // namespace engine
