#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "Engine/Geometry.h"
#include "Engine/Ref.h"
#include "Engine/WalkList.h"

namespace engine {

class Action;
class Schedule;

/// A box in the scene's tree, with a place in its parent, children, and things that it does over time.
///
/// A node's own space starts at the bottom-left corner of its content box. From there to the parent's space: subtract
/// the anchor point, shear, scale, turn, add the position. All values read back exactly as they were set.
class Node : public Ref {
public:
    Node();
    ~Node() override;

    // Place

    Point position() const { return m_position; }
    void setPosition(Point position) { m_position = position; }
    float scaleX() const { return m_scaleX; }
    float scaleY() const { return m_scaleY; }
    void setScaleX(float scale) { m_scaleX = scale; }
    void setScaleY(float scale) { m_scaleY = scale; }
    void setScale(float scale) { m_scaleX = m_scaleY = scale; }
    /// Degrees, clockwise on the screen.
    float rotation() const { return m_rotation; }
    void setRotation(float degrees) { m_rotation = degrees; }
    /// Degrees: x' = x + y·tan(skew x), y' = y + x·tan(skew y).
    float skewX() const { return m_skewX; }
    float skewY() const { return m_skewY; }
    void setSkewX(float degrees) { m_skewX = degrees; }
    void setSkewY(float degrees) { m_skewY = degrees; }
    /// The pivot, in fractions of the content size; (0.5, 0.5) at first.
    Point anchor() const { return m_anchor; }
    void setAnchor(Point anchor) { m_anchor = anchor; }
    /// The content size, unscaled.
    Size size() const { return m_size; }
    void setSize(Size size) { m_size = size; }

    /// From the content box to the parent's space. Asked anew at every drawing and conversion, and before the node's
    /// looks are read, so an override may set those.
    virtual Transform transform();
    Transform transformToWindow();
    Point fromWindow(Point windowPoint) { return transformToWindow().applyInverse(windowPoint); }
    Point toWindow(Point ownPoint) { return transformToWindow().apply(ownPoint); }

    // Looks. Colour and opacity don't pass to children, and a node without a picture merely keeps them.

    /// A hidden node and its subtree are not drawn, and menus in it take no touches. Everything else goes on.
    bool isVisible() const { return m_visible; }
    void setVisible(bool visible) { m_visible = visible; }
    /// Is it visible, and all its ancestors too?
    bool isShown() const;
    Color color() const { return m_color; }
    void setColor(Color color) { m_color = color; }
    std::uint8_t opacity() const { return m_opacity; }
    virtual void setOpacity(std::uint8_t opacity) { m_opacity = opacity; }

    // Tree. All of it is legal from every callback.

    Node* parent() const { return m_parent; }
    /// In drawing order: by rising z, equal z in the order of adding. Copy the list before removing in a loop over it.
    std::vector<Node*> const& children() const { return m_children.items(); }
    /// Takes a reference; on stage the child enters at once. No effect for null or a node that has a parent.
    void add(Node* child, int z);
    /// With the z that the child has, 0 at first.
    void add(Node* child);
    /// The child leaves the stage, is cleaned up and released. No effect on a node that is no child of this one.
    void remove(Node* child);
    void removeChildren();
    void removeFromParent();
    int z() const { return m_z; }
    void setZ(int z);
    virtual bool isMenu() const { return false; }
    /// Drops the actions, timers and updates of the whole subtree; no call of theirs comes any more.
    void cleanUp();

    // Hooks

    /// The node comes on stage. An override calls the base's, at any point: that lets the children enter.
    virtual void enter();
    /// Comes exactly once for each `enter`. An override calls the base's, at any point: that lets the children leave.
    virtual void leave();
    /// Once a frame between `startUpdates` and `stopUpdates`.
    virtual void update(float seconds);
    /// Draws the node itself, in its own space and below its children. The place for `figures`.
    virtual void draw();

    /// True from the base's `enter` to the base's `leave`.
    bool isOnStage() const { return m_onStage; }
    /// Draws the subtree now, as part of what is being drawn. For a `Canvas`; the director draws the scene.
    void render();

    // Time. It passes only on stage, hidden or not. Nothing happens inside the call that starts something.

    /// Runs a copy of the action (see Actions.h), so one action may be run any number of times. Null is ignored.
    void run(Action const* action);
    void stopActions();
    /// Those that wait for the stage or are paused count too.
    int actionCount() const;
    void pauseActions();
    void resumeActions();

    /// Starting twice gives one `update` a frame; stopping is always harmless.
    void startUpdates();
    void stopUpdates();

    /// A timed function: a member of the node, called with the seconds that it has waited.
    using Timed = void (Node::*)(float seconds);
    /// Calls `function` after each full interval until it is stopped. Starting it again restarts the wait.
    template <class Derived>
    void startTimer(void (Derived::*function)(float), float interval) {
        startTimed(static_cast<Timed>(function), interval);
    }
    template <class Derived>
    void stopTimer(void (Derived::*function)(float)) {
        stopTimed(static_cast<Timed>(function));
    }
    void stopTimers();

protected:
    /// Makes this a node of the window's size whose position is its bottom-left corner, and the anchor only its pivot,
    /// as scenes, layers and menus are.
    void coverWindow();

private:
    friend class Director;

    void sendEnter();
    void sendLeave();
    void insertByZ(Node* child);
    void startTimed(Timed function, float interval);
    void stopTimed(Timed function);
    Schedule& schedule();

    Point m_position;
    Point m_anchor{0.5f, 0.5f};
    Size m_size;
    float m_scaleX = 1;
    float m_scaleY = 1;
    float m_rotation = 0;
    float m_skewX = 0;
    float m_skewY = 0;
    Color m_color = kWhite;
    std::uint8_t m_opacity = kOpaque;
    bool m_visible = true;
    bool m_placedByCorner = false;
    bool m_entered = false;  ///< `enter` was called and its `leave` is still owed.
    bool m_onStage = false;
    int m_z = 0;
    std::uint64_t m_arrival = 0;  ///< Rises with every `add`: the order among siblings of equal z.
    Node* m_parent = nullptr;
    WalkList<Node> m_children;
    std::unique_ptr<Schedule> m_schedule;  ///< Made on first use: most nodes never do anything.
};

/// Takes each of the nodes, where there is one, from its parent and lets go of it: `drop(m_pMenu, m_pPopup)`.
template <class... Nodes>
void drop(Held<Nodes>&... nodes) {
    auto const dropOne = [](auto& node) {
        if (node) node->removeFromParent();
        node = nullptr;
    };
    (dropOne(nodes), ...);
}

}  // namespace engine
