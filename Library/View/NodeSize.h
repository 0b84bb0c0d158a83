#pragma once

#include <optional>

#include "Engine/Geometry.h"
#include "Library/Base/Geometry/FPoint.h"

namespace engine {
class Node;
}

// The sizes of placed nodes without the scale that placing gave them. `leftOut` is the texture scale where node scales
// leave that out (POSTYPE_NOTEXSCALE), which everyone who places asks of a position type of his own. Null has the size
// (0, 0).

engine::Size NodeSize(engine::Node const* node, std::optional<CFPoint> leftOut);
/// The size that it would have at that scale; its present one for a scale of 0 or less.
engine::Size NodeSize(engine::Node const* node, CFPoint scale, std::optional<CFPoint> leftOut);
/// The content size in design units.
engine::Size NodeShowSize(engine::Node const* node, std::optional<CFPoint> leftOut);
