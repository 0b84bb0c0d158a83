#pragma once

#include "Engine/Node.h"
#include "Engine/WalkList.h"

namespace engine {

/// What one node does over time: its actions, timers and update. Inside the engine only; `Node` is its interface.
class Schedule {
public:
    explicit Schedule(Node& node) : m_node(node) {}
    ~Schedule() { stopAll(); }

    /// One frame for all running nodes: actions, then timers, then updates, each by the order in which the nodes began.
    static void advanceAll(float seconds);

    void run(Action const& action);
    void stopActions();
    void pauseActions(bool paused);
    int actionCount() const { return static_cast<int>(m_actions.items().size()); }

    void startTimer(Node::Timed function, float interval);
    void stopTimer(Node::Timed function);
    void stopTimers();

    void setUpdating(bool updating);
    void stopAll();

private:
    struct Running;
    struct Timer;

    void advanceActions(float seconds);
    void advanceTimers(float seconds);
    void advanceUpdate(float seconds);
    void drop(Running* running);
    void drop(Timer* timer);

    Node& m_node;
    WalkList<Running> m_actions;  ///< Each with one reference.
    WalkList<Timer> m_timers;     ///< Owned.
    bool m_updating = false;
};

/// Frame times are rounded floats: sixty sixtieths must count as a full second.
inline constexpr double kTimeTolerance = 1e-5;

}  // namespace engine
