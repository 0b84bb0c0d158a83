/*
 * Gives running nodes their time, frame by frame. A schedule enters a shared list with its first
 * action or timer, or when updating is switched on, and leaves with the last, so a frame walks
 * only nodes that have something to do. Callbacks may stop, drop or release what is being walked,
 * so the code holds the node and the action during their step and looks at their state again
 * afterwards.
 */
#include "Engine/Schedule.h"

#include "Engine/Actions.h"
#include "Engine/Director.h"
#include "Engine/Lasting.h"

namespace engine {
namespace {

struct Busy {
    WalkList<Schedule> acting;
    WalkList<Schedule> timing;
    WalkList<Schedule> updating;
    /// Counts the frames. What was started in a frame gets none of that frame's time.
    std::uint64_t frame = 0;
};

Busy& busy() { return lasting<Busy>(); }

}  // namespace

/// Counted, since an action may be dropped from inside its own step.
struct Schedule::Running : Ref {
    Held<Action> action;
    std::uint64_t startFrame = busy().frame;
    bool halted = false;  ///< Paused or dropped.
    bool dropped = false;
};

// `untilDue` keeps the rhythm, while `waited` adds up the real time since the last call, which is
// what the function receives.
struct Schedule::Timer {
    Node::Timed function;
    double interval;
    double untilDue = interval;
    double waited = 0;
    std::uint64_t startFrame = busy().frame;
};

void Schedule::advanceAll(float seconds) {
    auto const advance = [seconds](WalkList<Schedule>& schedules, void (Schedule::*part)(float)) {
        schedules.forEach([&](Schedule& schedule) {
            // Asked again for each node and in each of the three passes, since an earlier callback
            // may have stopped it.
            if (!director().isRunning(schedule.m_node)) return;
            Held<Node> const held = &schedule.m_node;
            (schedule.*part)(seconds);
        });
    };
    // Has to come before the walks: what a callback starts now bears the new number and is
    // skipped, while what was started since the last frame bears the old one and moves.
    ++busy().frame;
    advance(busy().acting, &Schedule::advanceActions);
    advance(busy().timing, &Schedule::advanceTimers);
    advance(busy().updating, &Schedule::advanceUpdate);
}

// Takes this schedule out of all three shared lists; the destructor relies on it, so that no later
// frame walks into a dead schedule.
void Schedule::stopAll() {
    stopActions();
    stopTimers();
    setUpdating(false);
}

void Schedule::run(Action const& action) {
    auto* const running = new Running;
    running->action = action.copy();
    if (m_actions.items().empty()) {
        busy().acting.append(this);
    } else {
        // An action added to a paused node waits with the others. On a node without actions it
        // runs, even after an earlier pause.
        running->halted = m_actions.items().back()->halted;
    }
    m_actions.append(running);
}

void Schedule::stopActions() {
    while (!m_actions.items().empty()) drop(m_actions.items().back());
}

void Schedule::pauseActions(bool paused) {
    for (Running* const running : m_actions.items()) running->halted = paused;
}

void Schedule::drop(Running* running) {
    // Marked before the release, because `advanceActions` may be inside this action's step and
    // reads `dropped` when it returns.
    running->halted = running->dropped = true;
    m_actions.remove(running);
    if (m_actions.items().empty()) busy().acting.remove(this);
    running->release();
}

void Schedule::advanceActions(float seconds) {
    m_actions.forEach([&](Running& running) {
        if (running.halted || running.startFrame == busy().frame || !director().isRunning(m_node)) return;
        Held<Running> const held = &running;
        Action::Step step{m_node, seconds, running.halted};
        // An action that was dropped during its own step must not be dropped again, as that would
        // give up a reference too many.
        if (running.action->advance(step) && !running.dropped) drop(&running);
    });
}

void Schedule::startTimer(Node::Timed function, float interval) {
    // The function identifies the timer, so starting it again replaces the old one and its waiting
    // begins anew.
    stopTimer(function);
    if (m_timers.items().empty()) busy().timing.append(this);
    m_timers.append(new Timer{function, interval});
}

void Schedule::stopTimer(Node::Timed function) {
    auto const found = std::ranges::find(m_timers.items(), function, &Timer::function);
    if (found != m_timers.items().end()) drop(*found);
}

void Schedule::stopTimers() {
    while (!m_timers.items().empty()) drop(m_timers.items().back());
}

void Schedule::drop(Timer* timer) {
    m_timers.remove(timer);
    if (m_timers.items().empty()) busy().timing.remove(this);
    delete timer;
}

void Schedule::advanceTimers(float seconds) {
    m_timers.forEach([&](Timer& timer) {
        if (timer.startFrame == busy().frame || !director().isRunning(m_node)) return;
        timer.waited += seconds;
        timer.untilDue -= seconds;
        if (timer.untilDue > kTimeTolerance) return;
        // The rhythm is kept, but calls that a long frame has missed are not made up for.
        timer.untilDue += timer.interval;
        // With an interval of 1 and 0.2 left, a frame of 0.5 leaves -0.3, and the next call is due
        // in 0.7. With 1 left, a frame of 2.5 gives -0.5 even after the addition, so a full
        // interval starts after a single call. An interval of 0 comes due in each frame.
        if (timer.untilDue <= 0) timer.untilDue = timer.interval;
        Node::Timed const function = timer.function;  // The call may well end the timer.
        (m_node.*function)(static_cast<float>(std::exchange(timer.waited, 0)));
    });
}

void Schedule::setUpdating(bool updating) {
    // Without a change nothing happens, so the schedule stands in the list at most once.
    if (std::exchange(m_updating, updating) == updating) return;
    if (updating) {
        busy().updating.append(this);
    } else {
        busy().updating.remove(this);
    }
}

void Schedule::advanceUpdate(float seconds) { m_node.update(seconds); }

}  // namespace engine
