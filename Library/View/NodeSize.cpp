/*
 * Measures nodes by multiplying content size by scale and dividing out what placing put in: the
 * given texture scale, or else the current fit.
 */
#include "Library/View/NodeSize.h"

#include "Engine/Node.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/Records/ResizeInfo.h"

using engine::Node;
using engine::Size;

namespace {

CFPoint ShownSize(Node const& node) { return ToFPoint(node.size()) * CFPoint(node.scaleX(), node.scaleY()); }

// Content 100 wide at scale 3 under a fit of 2 gives 150.
Size UnfittedSize(Node const& node) {
    CFPoint fit;
    gtResizeInfo.MakeResizeScale(fit.x, fit.y);
    return ToEngineSize(ShownSize(node) / fit);
}

}  // namespace

Size NodeSize(Node const* node, std::optional<CFPoint> leftOut) {
    if (!node) return {};
    return leftOut ? ToEngineSize(ShownSize(*node) / *leftOut) : UnfittedSize(*node);
}

Size NodeSize(Node const* node, CFPoint scale, std::optional<CFPoint> leftOut) {
    if (!node) return {};
    // One bad component is enough to fall back to the node's present scale, and `leftOut` is then
    // ignored.
    if (scale.x <= 0 || scale.y <= 0) return UnfittedSize(*node);
    CFPoint const size = ToFPoint(node->size()) * scale;
    return ToEngineSize(leftOut ? size / *leftOut : size);
}

Size NodeShowSize(Node const* node, std::optional<CFPoint> leftOut) {
    if (!node || leftOut) return node ? node->size() : Size();
    return ToEngineSize(gtResizeInfo.GetTransformSize_Tex(ToFPoint(node->size())));
}
