#pragma once

#include <vector>

#include "Engine/Callback.h"
#include "Engine/Geometry.h"
#include "Engine/Ref.h"

namespace engine {

class Node;

/// Something that a node does over time. The functions of `actions` make them, `Node::run` runs them:
///
///     using namespace engine::actions;
///     light->run(forever(sequence({fadeIn(0.8f), delay(0.2f), fadeOut(0.8f)})));
///     run(call({scene, &CBlockScene::EnableButton}));
///
/// A node runs its own copy, so an action can be kept, run again and used in several places. Start values are read
/// when an action starts; end values are reached exactly, and what follows starts in the same frame.
class Action : public Ref {
public:
    /// One frame's work on one node.
    struct Step {
        Node& node;
        double seconds;      ///< What is left of the frame's time; an action takes off what it uses.
        bool const& halted;  ///< Turns true when a call stops or pauses the node's actions.
    };

    /// A copy that has not started.
    virtual Held<Action> copy() const = 0;
    /// True when the action has ended. The next step then starts it anew.
    virtual bool advance(Step& step) = 0;
};

/// All of these are released at the end of the frame. Times are in seconds; 0 gives the end value at the next step.
namespace actions {

Action* delay(float seconds);
Action* call(Callback<> callback);

Action* fadeTo(float seconds, std::uint8_t opacity);
Action* fadeIn(float seconds);
Action* fadeOut(float seconds);
Action* moveTo(float seconds, Point position);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float scaleX, float scaleY);
Action* rotateTo(float seconds, float degrees);
/// Takes a `RadialProgress` from one percentage to another.
Action* progress(float seconds, float from, float to);

/// One after the other. Null parts are left out.
Action* sequence(std::vector<Action*> const& parts);
/// All at once; ends with the longest.
Action* together(std::vector<Action*> const& parts);
/// Again and again. What takes no time runs once a frame.
Action* forever(Action* action);

}  // namespace actions
}  // namespace engine
