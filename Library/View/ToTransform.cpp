/*
 * Places engine nodes by handing design coordinates, scale, anchor and size to `gtResizeInfo` and
 * writing the result back to the node. The placing methods go through `Place` and differ in the
 * formula that they pass it and in how the parent's size and the base-parent answer are obtained.
 * Anchor and content size are read at the moment of the call, so they must be final by then; a
 * later change needs a new placing. The transform type, position type and origin resolution are
 * static, so changing one affects every later caller that reads it.
 */
#include "Library/View/ToTransform.h"

#include "Engine/Node.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/NodeSize.h"

using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Size;

namespace {

/// What `SizeResolution` maps to. It is not the default design size.
constexpr CFPoint kSizeResolution(480, 720);

CFPoint SizeOf(Node const* node) { return node ? ToFPoint(node->size()) : CFPoint(); }

/// `transform(scale, anchor, size)` rewrites the scale and gives the position.
template <class Transform>
void Place(Node* node, CFPoint scale, Transform transform) {
    if (!node) return;
    // The transform takes `scale` by reference and rewrites it, so the position has to be worked
    // out before the two setters below read the scale.
    node->setPosition(ToEnginePoint(transform(scale, ToFPoint(node->anchor()), SizeOf(node))));
    node->setScaleX(scale.x);
    node->setScaleY(scale.y);
}

/// See `NodeSize`. Pictures are scaled alike in both directions, so the width's scale serves for both.
std::optional<CFPoint> TexScaleLeftOut() {
    // Without the bit the result is empty, which tells the size functions that there is nothing to
    // leave out.
    if (!ToTransform::IsPosType(POSTYPE_NOTEXSCALE)) return {};
    return CFPoint(gtResizeInfo.m_cTexScale.x);
}

}  // namespace

void ToTransform::SetPosType(int bits) {
    // The bits are held twice: `IsPosType` reads this copy, `gtResizeInfo` its own. Setting them
    // only there would leave `IsBaseParent` and the size methods on the old bits.
    m_nPosType = bits;
    gtResizeInfo.SetPosType(bits);
}

void ToTransform::SetOriginResolution(Size size) { m_tOriginResolution = size; }

bool ToTransform::IsBaseParent(Node const* parent, bool force) {
    // A null parent isn't passed on as the size (0, 0). Its answer comes from `force` and the
    // position type alone: forced without POSTYPE_RESIZE, it is still no base parent.
    return parent ? IsBaseParent(parent->size(), force) : force && IsPosType(POSTYPE_RESIZE);
}

bool ToTransform::IsBaseParent(Node const* parent, Size& outSize, bool force) {
    // The size is filled in whatever the answer is, and is (0, 0) for a null parent.
    outSize = ToEngineSize(SizeOf(parent));
    return IsBaseParent(parent, force);
}

bool ToTransform::IsBaseParent(Size parentSize, bool force) {
    return gtResizeInfo.IsTransform(ToFPoint(parentSize), force);
}

void ToTransform::TransformType(Node const* parent, Node* node, Point pos, float scaleX, float scaleY, bool force) {
    TransformType(PlacementUnder(parent, force), node, pos, scaleX, scaleY);
}

tagPlacement ToTransform::PlacementUnder(Node const* parent, bool force) {
    // Transform type, parent size and base-parent answer are read once here, so a placement
    // shouldn't be kept past a change of any of them.
    return gtResizeInfo.PlacementIn(m_nTransformType, SizeOf(parent), IsBaseParent(parent, force));
}

void ToTransform::TransformType(tagPlacement const& placement, Node* node, Point pos, float scaleX, float scaleY) {
    // Capturing by reference is sound because `Place` calls the lambda before it returns and
    // doesn't keep it.
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint anchor, CFPoint size) {
        return placement.Transform(scale, ToFPoint(pos), anchor, size);
    });
}

void ToTransform::TransformNoResizeType(Node const* parent, Node* node, Point pos, float scaleX, float scaleY) {
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint anchor, CFPoint size) {
        // The base-parent question isn't asked here, but the parent's size still counts.
        return gtResizeInfo.TransformNoResize(m_nTransformType, scale, ToFPoint(pos), anchor, size, SizeOf(parent));
    });
}

void ToTransform::TransformNode(Node const* parent, Node* node, Point pos, float scaleX, float scaleY, bool force) {
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint /*anchor*/, CFPoint /*size*/) {
        // Anchor and size are ignored, since the engine's position is itself that of the anchor
        // point.
        return gtResizeInfo.Transform_LRTBToLRBT(scale, ToFPoint(pos), SizeOf(parent), IsBaseParent(parent, force));
    });
}

void ToTransform::TransformLeftTopNode(Node const* parent, Node* node, Point pos, float scaleX, float scaleY,
                                       bool force) {
    // The base-parent question must be settled while the pointer is at hand: the other form sees
    // only a size, and couldn't tell a null parent from an empty one. The answer travels on as its
    // `force`.
    TransformLeftTopNode(ToEngineSize(SizeOf(parent)), node, pos, scaleX, scaleY, IsBaseParent(parent, force));
}

void ToTransform::TransformLeftTopNode(Size parentSize, Node* node, Point pos, float scaleX, float scaleY, bool force) {
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint anchor, CFPoint size) {
        return gtResizeInfo.TransformLeftTop_LRTBToLRBT(scale, ToFPoint(pos), anchor, size, ToFPoint(parentSize),
                                                        force);
    });
}

void ToTransform::TransformCenterNode(Node const* parent, Node* node, Point pos, float scaleX, float scaleY,
                                      bool force) {
    TransformCenterNode(ToEngineSize(SizeOf(parent)), node, pos, scaleX, scaleY, IsBaseParent(parent, force));
}

void ToTransform::TransformCenterNode(Size parentSize, Node* node, Point pos, float scaleX, float scaleY, bool force) {
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint anchor, CFPoint size) {
        return gtResizeInfo.TransformCenter_LRTBToLRBT(scale, ToFPoint(pos), anchor, size, ToFPoint(parentSize), force);
    });
}

void ToTransform::TransformLeftBottomNode(Node const* parent, Node* node, Point pos, float scaleX, float scaleY,
                                          bool force) {
    TransformLeftBottomNode(ToEngineSize(SizeOf(parent)), node, pos, scaleX, scaleY, IsBaseParent(parent, force));
}

void ToTransform::TransformLeftBottomNode(Size parentSize, Node* node, Point pos, float scaleX, float scaleY,
                                          bool force) {
    Place(node, {scaleX, scaleY}, [&](CFPoint& scale, CFPoint anchor, CFPoint size) {
        return gtResizeInfo.TransformLeftBottom_LRBT(scale, ToFPoint(pos), anchor, size, ToFPoint(parentSize), force);
    });
}

Point ToTransform::OriginPos(Point point) { return ToEnginePoint(gtResizeInfo.OriginPos(ToFPoint(point))); }
Rect ToTransform::OriginArea(Rect area) { return ToEngineRect(gtResizeInfo.OriginArea(ToFRect(area))); }
Point ToTransform::TransPos(Point point) { return ToEnginePoint(gtResizeInfo.TransPos(ToFPoint(point))); }
Rect ToTransform::TransArea(Rect area) { return ToEngineRect(gtResizeInfo.TransArea(ToFRect(area))); }

Point ToTransform::PosResolution(Point point, Node const* /*node*/, bool /*force*/) {
    // Neither the node nor `force` has a say: the target is the present fitted area.
    return ToEnginePoint(
        tagResizeInfo::PosResolution(ToFPoint(point), ToFPoint(m_tOriginResolution), gtResizeInfo.m_cResizeArea));
}

Size ToTransform::SizeResolution(Size size) {
    // The size goes through the same mapping as a point, but to a fixed target, so the fitted area
    // doesn't affect it.
    return ToEngineSize(tagResizeInfo::PosResolution(ToFPoint(size), ToFPoint(m_tOriginResolution), kSizeResolution));
}

// The leading `::` is needed: inside the class the plain name would find the members and hide the
// free function.
Size ToTransform::NodeSize(Node const* node) { return ::NodeSize(node, TexScaleLeftOut()); }

Size ToTransform::NodeSize(Node const* node, float scaleX, float scaleY) {
    return ::NodeSize(node, {scaleX, scaleY}, TexScaleLeftOut());
}

Size ToTransform::NodeShowSize(Node const* node) { return ::NodeShowSize(node, TexScaleLeftOut()); }
