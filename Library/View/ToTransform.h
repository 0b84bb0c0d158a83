#pragma once

#include "Engine/Geometry.h"
#include "Library/View/Records/ResizeInfo.h"

namespace engine {
class Node;
}

/// Places engine nodes from design coordinates through `gtResizeInfo`, and converts the engine's points and sizes.
///
///     ToTransform::TransformType(layer, sprite, {100, 200}, 1, 1, false);  // top-left corner at (100, 200)
///
/// The fit applies under a *base* parent: one of exactly the window's size or of none, or any with `force`. A null
/// parent has the size (0, 0). A null node is not placed, and has the size (0, 0).
class ToTransform {
public:
    ToTransform() = delete;

    // Settings of this class alone: those of `gtResizeInfo` don't change them.

    static int GetTransformType() { return m_nTransformType; }
    static void SetTransformType(int type) { m_nTransformType = type; }
    static int GetPosType() { return m_nPosType; }
    /// Sets that of `gtResizeInfo` too.
    static void SetPosType(int bits);
    static bool IsPosType(int bits) { return (m_nPosType & bits) == bits; }
    /// The resolution that `PosResolution` and `SizeResolution` map from; (0, 0) for none.
    static void SetOriginResolution(engine::Size size);

    /// A null parent is a base parent only when forced while the position type has POSTYPE_RESIZE.
    static bool IsBaseParent(engine::Node const* parent, bool force);
    static bool IsBaseParent(engine::Node const* parent, engine::Size& outSize, bool force);
    static bool IsBaseParent(engine::Size parentSize, bool force);

    // Each sets the node's position and scale, from its present anchor and content size. A scale of 0 counts as 1.

    /// By the transform type: unless that was changed, `pos` is the node's top-left corner.
    static void TransformType(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                              float scaleY, bool force);
    /// The same in two steps, for many nodes under one parent.
    static tagPlacement PlacementUnder(engine::Node const* parent, bool force);
    static void TransformType(tagPlacement const& placement, engine::Node* node, engine::Point pos, float scaleX,
                              float scaleY);
    /// The same without the fit.
    static void TransformNoResizeType(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                                      float scaleY);
    /// `pos` is the node's anchor point.
    static void TransformNode(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                              float scaleY, bool force);

    // One transform type each, whatever the setting.

    static void TransformLeftTopNode(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                                     float scaleY, bool force);
    static void TransformLeftTopNode(engine::Size parentSize, engine::Node* node, engine::Point pos, float scaleX,
                                     float scaleY, bool force);
    static void TransformCenterNode(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                                    float scaleY, bool force);
    static void TransformCenterNode(engine::Size parentSize, engine::Node* node, engine::Point pos, float scaleX,
                                    float scaleY, bool force);
    static void TransformLeftBottomNode(engine::Node const* parent, engine::Node* node, engine::Point pos, float scaleX,
                                        float scaleY, bool force);
    static void TransformLeftBottomNode(engine::Size parentSize, engine::Node* node, engine::Point pos, float scaleX,
                                        float scaleY, bool force);

    /// From the screen to design space.
    static engine::Point OriginPos(engine::Point point);
    static engine::Rect OriginArea(engine::Rect area);
    /// From design space to the screen.
    static engine::Point TransPos(engine::Point point);
    static engine::Rect TransArea(engine::Rect area);

    /// From the origin resolution into the fitted area.
    static engine::Point PosResolution(engine::Point point, engine::Node const* node, bool force);
    /// From the origin resolution to 480 x 720.
    static engine::Size SizeResolution(engine::Size size);

    static void ResizeScale(float& scaleX, float& scaleY) { gtResizeInfo.MakeResizeScale(scaleX, scaleY); }
    /// The size of a placed node without the scale that placing gave it.
    static engine::Size NodeSize(engine::Node const* node);
    /// The size that it would have at that scale; its present one for a scale of 0 or less.
    static engine::Size NodeSize(engine::Node const* node, float scale) { return NodeSize(node, scale, scale); }
    static engine::Size NodeSize(engine::Node const* node, float scaleX, float scaleY);
    /// The content size times the texture scale, unless the position type leaves that out.
    static engine::Size NodeShowSize(engine::Node const* node);

private:
    static inline constinit int m_nTransformType = TRANSFORM_LEFTTOP_LRTBTOLRBT;
    static inline constinit int m_nPosType = 0;
    static inline constinit engine::Size m_tOriginResolution;
};
