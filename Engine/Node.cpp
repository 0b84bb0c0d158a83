/*
 * Keeps the scene's tree: `add` and `remove` link nodes and count references, the stage calls
 * spread from parent to children, and `render` draws downwards. `m_entered` pairs each `enter`
 * with one `leave`, while `m_onStage` decides whether an added child enters at once. Callbacks may
 * change the tree in the middle of a walk, so the code holds nodes and checks parents again around
 * them. What happens over time is passed to a `Schedule` made on demand.
 */
#include "Engine/Node.h"

#include <cmath>
#include <numbers>

#include "Engine/Painter.h"
#include "Engine/Schedule.h"
#include "Engine/View.h"

namespace engine {
namespace {

constexpr float kRadiansPerDegree = std::numbers::pi_v<float> / 180;

/// Meets each present child that stays one, even when `visit` reorders them: a walk of the list itself would miss a
/// child that a new z has moved.
template <class Visit>
void forEachPresentChild(Node const& parent, Visit visit) {
    // The copy is weak, so a child that dies during the walk is skipped. One that is added
    // meanwhile isn't in the copy and isn't visited.
    std::vector<Weak<Node>> const present(parent.children().begin(), parent.children().end());
    for (auto const& weak : present) {
        if (Node* const child = weak.get(); child && child->parent() == &parent) visit(*child);
    }
}

}  // namespace

Node::Node() = default;

Node::~Node() {
    // Only a node that is a member of something, or lies on the stack, can die under its parent.
    if (m_parent) m_parent->m_children.remove(this);
    m_schedule.reset();
    // Each child is unlinked before its release: if that ends its life, its own destructor must
    // not find a parent to leave.
    m_children.forEach([this](Node& child) {
        m_children.remove(&child);
        child.m_parent = nullptr;
        child.release();
    });
}

void Node::coverWindow() {
    m_size = windowSize();
    m_placedByCorner = true;
}

Transform Node::transform() {
    Transform map{m_scaleX, 0, 0, m_scaleY};
    // The shear is multiplied by the scale because it acts first: with scale x 2 and skew x 45,
    // the point (0, 1) gets x = 2.
    if (m_skewX != 0 || m_skewY != 0) {
        map.c = m_scaleX * std::tan(m_skewX * kRadiansPerDegree);
        map.b = m_scaleY * std::tan(m_skewY * kRadiansPerDegree);
    }
    if (m_rotation != 0) {
        float const sine = std::sin(m_rotation * kRadiansPerDegree);
        float const cosine = std::cos(m_rotation * kRadiansPerDegree);
        // Clockwise with y pointing up: at 90 degrees (1, 0) goes to (0, -1).
        map = map.then({cosine, -sine, sine, cosine});
    }
    Point const pivot(m_anchor.x * m_size.width, m_anchor.y * m_size.height);
    // Puts the pivot where it belongs after scaling and turning. With size (100, 50), a centred
    // anchor, scale 2 and position (200, 100), the pivot (50, 25) maps to (100, 50), so the shift
    // is (100, 50). Placed by corner, the shift is (150, 75), and the pivot stays where it would
    // be unscaled.
    Point const shift = m_position + ((m_placedByCorner ? pivot : Point()) - map.apply(pivot));
    map.tx = shift.x;
    map.ty = shift.y;
    return map;
}

Transform Node::transformToWindow() {
    Transform const own = transform();
    return m_parent ? own.then(m_parent->transformToWindow()) : own;
}

bool Node::isShown() const { return m_visible && (!m_parent || m_parent->isShown()); }

void Node::add(Node* child) {
    if (child) add(child, child->m_z);
}

void Node::add(Node* child, int z) {
    static std::uint64_t arrivals = 0;
    if (!child || child == this || child->m_parent) return;
    child->retain();
    child->m_parent = this;
    child->m_z = z;
    // A node that is added again gets a new number and so goes behind its equals.
    child->m_arrival = ++arrivals;
    insertByZ(child);
    // Comes last, so that the child's callbacks find it fully linked.
    if (m_onStage) child->sendEnter();
}

void Node::insertByZ(Node* child) {
    // The list must already be sorted by this rank. `setZ` keeps the arrival number, so a node
    // that returns to its old z also returns to its old place among equals.
    auto const rank = [](Node const* node) { return std::pair(node->m_z, node->m_arrival); };
    m_children.insert(std::ranges::upper_bound(children(), rank(child), {}, rank) - children().begin(), child);
}

void Node::setZ(int z) {
    if (std::exchange(m_z, z) == z || !m_parent) return;
    // Only the place in the list changes: the parent's reference stays, and the node neither
    // leaves nor enters.
    m_parent->m_children.remove(this);
    m_parent->insertByZ(this);
}

void Node::remove(Node* child) {
    if (!child || child->m_parent != this) return;
    // The callbacks in `sendLeave` may drop the last outside reference to either node.
    Held<Node> const self = this;
    Held<Node> const held = child;
    // The child leaves while it is still linked, so its callbacks can reach the parent.
    child->sendLeave();
    if (child->m_parent != this) return;  // It removed itself as it left.
    m_children.remove(child);
    child->m_parent = nullptr;
    child->cleanUp();
    child->release();
}

void Node::removeChildren() {
    Held<Node> const self = this;
    forEachPresentChild(*this, [this](Node& child) { remove(&child); });
}

void Node::removeFromParent() {
    if (m_parent) m_parent->remove(this);
}

void Node::cleanUp() {
    if (m_schedule) m_schedule->stopAll();
    m_children.forEach([](Node& child) { child.cleanUp(); });
}

void Node::sendEnter() {
    if (std::exchange(m_entered, true)) return;
    Held<Node> const self = this;
    enter();
}

void Node::sendLeave() {
    if (!std::exchange(m_entered, false)) return;
    Held<Node> const self = this;
    leave();
}

void Node::enter() {
    if (!m_entered) return;  // An override has removed the node before it came here.
    // Set before the walk: a child that a callback adds now enters through `add`, and `sendEnter`
    // ignores a second call.
    m_onStage = true;
    forEachPresentChild(*this, [this](Node& child) {
        // A child's `enter` may take this node off the stage; the remaining children must then
        // stay out.
        if (m_onStage) child.sendEnter();
    });
}

void Node::leave() {
    // Cleared first, so that a child added during the walk doesn't enter.
    m_onStage = false;
    forEachPresentChild(*this, [](Node& child) { child.sendLeave(); });
}

void Node::update(float) {}

void Node::draw() {}

void Node::render() {
    if (!m_visible) return;
    Held<Node> const self = this;
    // The outer space is put back at the end, so siblings don't inherit this node's transform.
    Transform const outer = painter::space;
    painter::space = transform().then(outer);
    draw();
    m_children.forEach([](Node& child) { child.render(); });
    painter::space = outer;
}

Schedule& Node::schedule() {
    if (!m_schedule) m_schedule = std::make_unique<Schedule>(*this);
    return *m_schedule;
}

void Node::run(Action const* action) {
    if (action) schedule().run(*action);
}

void Node::stopActions() { schedule().stopActions(); }
int Node::actionCount() const { return m_schedule ? m_schedule->actionCount() : 0; }
void Node::pauseActions() { schedule().pauseActions(true); }
void Node::resumeActions() { schedule().pauseActions(false); }
void Node::startUpdates() { schedule().setUpdating(true); }
void Node::stopUpdates() { schedule().setUpdating(false); }
void Node::startTimed(Timed function, float interval) { schedule().startTimer(function, interval); }
void Node::stopTimed(Timed function) { schedule().stopTimer(function); }
void Node::stopTimers() { schedule().stopTimers(); }

}  // namespace engine
