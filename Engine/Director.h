#pragma once

#include <chrono>
#include <optional>

#include "Engine/Geometry.h"
#include "Engine/Ref.h"
#include "Engine/View.h"

namespace engine {

class Node;
class Scene;
class Statistics;

/// How a new scene takes the old one's place: `{Transition::kFade, 0.2f}`.
struct Transition {
    enum Kind {
        kCut,       ///< At once: the old scene leaves, then the new one enters.
        kFade,      ///< Through black.
        kFromLeft,  ///< The new scene slides in over that edge, and pushes the old one out.
        kFromRight,
        kFromTop,
        kFromBottom,
    };
    Kind kind = kCut;
    float seconds = 0;
};

/// Runs the scenes, frame by frame. A frame is: the waiting exchange of scenes; actions, timers and updates; drawing;
/// deferred releases. Everything in the engine belongs to the one thread that runs the frames.
class Director {
public:
    // Scenes

    /// Asks for `scene` to run, as the first or in place of the running one; null is ignored. The call returns at once
    /// and the exchange comes before any further update or drawing. Of two requests the last wins.
    ///
    /// With a transition the new scene enters at its start and the old one leaves at its end. Meanwhile there are no
    /// touches or keys, and time passes for the new scene alone.
    void show(Scene* scene, Transition transition = {});
    /// The running scene, during a transition the new one; null before the first frame.
    Scene* scene() const;
    /// Is an exchange waiting, or a transition under way?
    bool isChangingScene() const;
    /// Does time pass for this node?
    bool isRunning(Node const& node) const;

    // Frames

    /// Runs a frame with the time measured since the last one. What it took to build a new scene and let it enter does
    /// not count: loading its pictures may well take longer than its whole transition.
    void frame();
    /// Runs a frame with a given time.
    void frame(float seconds);
    /// Draws the present state once more; no time passes.
    void draw();
    /// While stopped, frames do nothing. The time away does not count.
    void stopAnimation();
    void startAnimation();
    bool isAnimating() const { return m_animating && !m_ended; }
    /// No more frames, for good: the host finishes.
    void end() { m_ended = true; }
    /// How the user ends it: into the background first, so that the application saves.
    void saveAndEnd();
    bool hasEnded() const { return m_ended; }

    // The host pauses and resumes. Each tells the application once, however often it is called.

    /// Touches under way are cancelled first.
    void enterBackground();
    void enterForeground();
    bool isInBackground() const { return m_inBackground; }

    // Settings

    /// Null until the application hands the shared view over, which tells the first renderer start from later ones.
    View* view() const { return m_view; }
    void setView(View* view) { m_view = view; }
    /// Seconds from frame to frame, as `window::waitForFrame` keeps them; 1/60 at first.
    double frameInterval() const { return m_frameInterval; }
    void setFrameInterval(double seconds) { m_frameInterval = seconds; }
    /// Frames a second and texture memory, in the bottom-left corner.
    void showStatistics(bool on);
    /// All nodes lie flat and are drawn in the tree's order, so neither of these changes the picture.
    void useFlatProjection() {}
    void setDepthTest(bool) {}

    /// The scenes leave and are released, and all is as at the start.
    void reset();

private:
    friend Director& director();
    Director();
    ~Director();
    Director& operator=(Director&&);

    void exchangeScenes();
    void advanceTransition(float seconds);
    void endTransition();
    void drawScenes();
    static void retire(Held<Scene> scene);

    Held<Scene> m_scene;
    Held<Scene> m_outgoing;  ///< The old scene of a transition under way.
    Held<Scene> m_waiting;
    Transition m_waitingTransition;
    Transition m_transition;
    bool m_inTransition = false;
    double m_transitionTime = 0;

    std::optional<std::chrono::steady_clock::time_point> m_lastFrame;
    View* m_view = nullptr;
    double m_frameInterval = 1.0 / 60;
    bool m_animating = true;
    bool m_ended = false;
    bool m_inBackground = false;
    Held<Statistics> m_statistics;
};

Director& director();

}  // namespace engine
