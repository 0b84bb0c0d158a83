/*
 * Flips y: in a window 600 high, 0 becomes 600 and 600 becomes 0.
 */
#include "Library/Draw/DrawNode.h"

#include "Engine/View.h"

engine::Transform CDrawNode::transform() { return {1, 0, 0, -1, 0, engine::windowSize().height}; }
