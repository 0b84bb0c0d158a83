/*
 * Actions share a frame's time through one `Step`: each takes off what it uses and leaves the rest
 * to what follows. `Tween` does the timed changes, `Call` runs a callback, and `Sequence`,
 * `Together` and `Forever` drive parts of their own through the same `advance`. An action keeps
 * its progress between frames and resets it on ending, so it can run again. The containers copy
 * the parts they are given, so no progress is shared between two uses of one action.
 */
#include "Engine/Actions.h"

#include <cmath>

#include "Engine/Node.h"
#include "Engine/RadialProgress.h"
#include "Engine/Schedule.h"

namespace engine::actions {
namespace {

using Parts = std::vector<Held<Action>>;

// Takes over the reference that `new` starts with, so the copy has an owner at once and doesn't
// wait for the end of the frame as with `make`.
template <class Kind, class... Args>
Held<Action> held(Args&&... args) {
    return Held<Action>::adopt(new Kind(std::forward<Args>(args)...));
}

// Takes plain pointers as well as `Held` ones. Since nulls are dropped here, the containers can
// call their parts without a check.
template <class List>
Parts copies(List const& parts) {
    Parts result;
    for (Action const* const part : parts) {
        if (part) result.push_back(part->copy());
    }
    return result;
}

/// Takes one or two numbers of a node evenly from where they are to a goal.
class Tween : public Action {
public:
    struct Plan {
        float seconds;
        Point goal = {};
        Point (*read)(Node&) = nullptr;  ///< Null: from `start`.
        void (*write)(Node&, Point) = nullptr;
        Point start = {};
    };

    explicit Tween(Plan const& plan) : m_plan(plan) {}
    Held<Action> copy() const override { return held<Tween>(m_plan); }

    bool advance(Step& step) override {
        if (!std::exchange(m_started, true)) {
            // Read at the first step and not when the action is made, so a second move in a
            // sequence starts where the first one ended.
            m_start = m_plan.read ? m_plan.read(step.node) : m_plan.start;
            m_elapsed = 0;
        }
        // A negative duration counts as 0.
        double const duration = m_plan.seconds > 0 ? m_plan.seconds : 0;
        m_elapsed += step.seconds;
        // What goes beyond the duration is handed on. With 0.48 of 0.5 seconds done, a frame of
        // 0.05 leaves 0.03 for the next action.
        step.seconds = std::max(m_elapsed - duration, 0.0);
        // The tolerance keeps a rounding error in the sum from costing another frame. A duration
        // of 0 ends here at once, so the division below isn't reached with it.
        bool const ended = m_elapsed >= duration - kTimeTolerance;
        if (m_plan.write) m_plan.write(step.node, ended ? m_plan.goal : partWay(m_elapsed / duration));
        m_started = !ended;
        return ended;
    }

private:
    Point partWay(double share) const { return m_start + (m_plan.goal - m_start) * static_cast<float>(share); }

    Plan m_plan;
    Point m_start;
    double m_elapsed = 0;
    bool m_started = false;
};

class Call : public Action {
public:
    explicit Call(Callback<> callback) : m_callback(std::move(callback)) {}
    Held<Action> copy() const override { return held<Call>(m_callback); }

    bool advance(Step&) override {
        // Uses no time, so what follows gets all that is left. The callback may stop or pause the
        // node's actions, which the containers notice by `halted`.
        m_callback();
        return true;
    }

private:
    Callback<> m_callback;
};

class Sequence : public Action {
public:
    explicit Sequence(Parts parts) : m_parts(std::move(parts)) {}
    Held<Action> copy() const override { return held<Sequence>(copies(m_parts)); }

    bool advance(Step& step) override {
        for (; m_next < m_parts.size(); ++m_next) {
            // Checked before each part, since the one before may have halted the node. `m_next`
            // has moved on by then, so a resumed sequence doesn't repeat that part.
            if (step.halted || !m_parts[m_next]->advance(step)) return false;
        }
        m_next = 0;
        return true;
    }

private:
    Parts m_parts;
    std::size_t m_next = 0;
};

class Together : public Action {
public:
    explicit Together(Parts parts) : m_parts(std::move(parts)), m_ended(m_parts.size()) {}
    Held<Action> copy() const override { return held<Together>(copies(m_parts)); }

    bool advance(Step& step) override {
        double const given = step.seconds;
        for (std::size_t i = 0; i < m_parts.size() && !step.halted; ++i) {
            if (m_ended[i]) continue;
            // Each part gets the whole frame, not what its neighbour left. With 0.1 given, parts
            // that need 0.02 and 0.06 leave 0.08 and 0.04, and the smaller rest is passed on.
            Step own{step.node, given, step.halted};
            m_ended[i] = m_parts[i]->advance(own);
            step.seconds = std::min(step.seconds, own.seconds);
        }
        if (std::find(m_ended.begin(), m_ended.end(), false) != m_ended.end()) return false;
        // Ended parts are skipped until the last one is done; only now may they all start anew.
        m_ended.assign(m_parts.size(), false);
        return true;
    }

private:
    Parts m_parts;
    std::vector<bool> m_ended;
};

class Forever : public Action {
public:
    explicit Forever(Action const& action) : m_action(action.copy()) {}
    Held<Action> copy() const override { return held<Forever>(*m_action); }

    bool advance(Step& step) override {
        // Bounds the work for a very short action in a long frame; time still left after that is
        // dropped.
        constexpr int kMostRoundsInAFrame = 100;
        for (int round = 0; round < kMostRoundsInAFrame && !step.halted; ++round) {
            double const before = step.seconds;
            // An action of 0.1 seconds in a frame of 0.25 ends twice and is half way in the third
            // round. Without the second test, an action that takes no time would run up to the
            // limit.
            if (!m_action->advance(step) || step.seconds == before) break;
        }
        step.seconds = 0;
        return false;
    }

private:
    Held<Action> m_action;
};

Action* tween(Tween::Plan const& plan) { return make<Tween>(plan); }

}  // namespace

Action* delay(float seconds) { return tween({seconds}); }

Action* call(Callback<> callback) { return make<Call>(std::move(callback)); }

Action* fadeTo(float seconds, std::uint8_t opacity) {
    // Rounded, since a plain cast would cut 127.6 down to 127.
    return tween({seconds, Point(opacity, 0), [](Node& node) { return Point(node.opacity(), 0); },
                  [](Node& node, Point value) { node.setOpacity(static_cast<std::uint8_t>(std::lround(value.x))); }});
}

Action* fadeIn(float seconds) { return fadeTo(seconds, kOpaque); }

Action* fadeOut(float seconds) { return fadeTo(seconds, 0); }

Action* moveTo(float seconds, Point position) {
    return tween({seconds, position, [](Node& node) { return node.position(); },
                  [](Node& node, Point value) { node.setPosition(value); }});
}

Action* scaleTo(float seconds, float scale) { return scaleTo(seconds, scale, scale); }

Action* scaleTo(float seconds, float scaleX, float scaleY) {
    return tween({seconds, Point(scaleX, scaleY), [](Node& node) { return Point(node.scaleX(), node.scaleY()); },
                  [](Node& node, Point value) {
                      node.setScaleX(value.x);
                      node.setScaleY(value.y);
                  }});
}

Action* rotateTo(float seconds, float degrees) {
    return tween({seconds, Point(degrees, 0), [](Node& node) { return Point(node.rotation(), 0); },
                  [](Node& node, Point value) { node.setRotation(value.x); }});
}

Action* progress(float seconds, float from, float to) {
    auto const write = [](Node& node, Point value) {
        // Other kinds of node are left as they are, though the time still passes.
        if (auto* const radial = dynamic_cast<RadialProgress*>(&node)) radial->setPercent(value.x);
    };
    return tween({seconds, Point(to, 0), nullptr, write, Point(from, 0)});
}

Action* sequence(std::vector<Action*> const& parts) { return make<Sequence>(copies(parts)); }

Action* together(std::vector<Action*> const& parts) { return make<Together>(copies(parts)); }

Action* forever(Action* action) { return action ? make<Forever>(*action) : nullptr; }

}  // namespace engine::actions
