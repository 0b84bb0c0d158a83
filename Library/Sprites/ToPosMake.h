#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Geometry.h"
#include "Library/View/Records/ResizeInfo.h"

namespace engine {
class Action;
class Node;
class Sprite;
}  // namespace engine

/// Flip bits of sprites; those of draw records are the same.
enum { SPRITEFLIP_Y = 1, SPRITEFLIP_X = 2 };

/// Fade types of timed moves. Other values count as none.
enum { FADETYPE_NONE = 0, FADETYPE_IN = 1, FADETYPE_OUT = 2 };

/// How `ToPosMake::Place` puts a node at a design point.
struct tagPlacing {
    engine::Node* parent = nullptr;          ///< The position is relative to it.
    std::optional<engine::Size> layer = {};  ///< The parent is a layer of that design size; count from its corner.
    std::optional<engine::Size> box = {};    ///< The node's size; else measured at the new scale.
    bool centre = false;                     ///< The point is the centre of the box, not its corner.
    bool direct = false;                     ///< The scale leaves the fit out, and the anchor becomes (0, 0).
    bool alwaysTurn = false;                 ///< A rotation of -1 is an angle like any other.
};

/// Puts engine nodes at design positions by the position type of `gtResizeInfo`, whatever their parent's size.
///
///     ToPosMake::MakeResizePosNodeChild(menu, {42, 610}, 1, 0);  // top-left corner at (42, 610), unturned
///
/// A point names the top-left corner of a node's box; in the `Center` forms its centre. Nodes must be anchored at their
/// centre, as sprites are. Sizes of pictures are in pixels, all others in design units.
///
/// `ToTransform` places by the parent's size and by its own transform type instead.
class ToPosMake {
public:
    ToPosMake() = delete;

    using Action = engine::Action;
    using Node = engine::Node;
    using Point = engine::Point;
    using Rect = engine::Rect;
    using Size = engine::Size;
    using Sprite = engine::Sprite;

    // The position type

    /// Replaces that of `gtResizeInfo` too.
    static void SetPosType(int bits);
    /// The bits last given to `SetPosType`, and no others.
    static int GetPosType() { return m_nPosType; }
    /// Whether all the bits are set in `gtResizeInfo`.
    static bool IsPosType(int bits) { return gtResizeInfo.IsPosType(bits); }
    /// What a design scale is multiplied by.
    static void MakeResizeScale(float& scaleX, float& scaleY) { gtResizeInfo.MakeResizeScale(scaleX, scaleY); }

    // Design space to the screen

    /// The centre and the resize scale of a picture of that size. Returns `size`.
    static Size MakeResizePos(Point pos, Size size, Point& outPos, float& scaleX, float& scaleY);
    static Size MakeResizeCenterPos(Point pos, Size size, Point& outPos, float& scaleX, float& scaleY);
    /// For the frame of a loaded sheet. Without one, (0, 0), and nothing is written.
    static Size MakeResizePos(std::string const& name, Point pos, Point& outPos, float& scaleX, float& scaleY);
    /// For a part of that frame's sheet.
    static Size MakeResizePos(std::string const& name, Rect cut, Point pos, Point& outPos, float& scaleX,
                              float& scaleY);
    static Point MakeResizePos(Point pos);
    /// From an area of one size into one of another, with a flip; a size of (0, 0) only flips.
    static Point MakeResizePos(Point pos, Size from, Size to);
    /// Moves the origin alone, and doesn't flip.
    static Rect MakeResizeArea(Rect area);

    // The way back. `size` is in design units, and the texture scale plays no part.

    static Point MakeOriginPos(Point pos);
    /// The corner of the box whose centre lies at `pos`.
    static Point MakeOriginPos(Point pos, Size size);
    /// The origin of `area` is the centre of a box, not its corner.
    static Rect MakeOriginArea(Rect area) { return {MakeOriginPos(area.origin, area.size), area.size}; }
    static Point MakeOriginPosNode(Node const* node) { return MakeOriginAreaNode(node).origin; }
    static Point MakeOriginPosSprite(Sprite const* sprite);
    /// Null has the area (0, 0, 0, 0).
    static Rect MakeOriginAreaNode(Node const* node);
    static Rect MakeOriginAreaSprite(Sprite const* sprite);

    // Measuring. Null has the size (0, 0).

    static Size MakeNodeSize(Node const* node);
    /// The size at that design scale; the present one for a scale of 0 or less.
    static Size MakeNodeSize(Node const* node, float scale) { return MakeNodeSize(node, scale, scale); }
    static Size MakeNodeSize(Node const* node, float scaleX, float scaleY);
    /// The content size in design units.
    static Size MakeNodeShowSize(Node const* node);
    /// Of a sheet's frame, in design units; else of a picture file, in pixels. An unknown name shows the box "Assert
    /// error" and gives (0, 0).
    static Size GetSpriteSize(std::string const& name);
    /// Where the picture lies in its texture.
    static Rect GetSpriteArea(std::string const& name);

    // Placing. All these return the centre of the placed box on the screen, even where the position is relative to a
    // parent. A null node gives `pos` back.
    //
    // A scale of 0 or less goes on from the scale that the node has, and is fitted once more. A rotation of -1 leaves
    // the node as it turns, except in the `NodeChild` forms without a size.

    static Point Place(Node* node, Point pos, CFPoint scale, float rotation, tagPlacing const& how);
    /// Always sets opacity and both flips.
    static Point Place(Sprite* sprite, Point pos, CFPoint scale, float rotation, std::uint8_t opacity, int flips,
                       tagPlacing const& how);

    static Point MakeResizePosNodeChild(Node* node, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.alwaysTurn = true});
    }
    static Point MakeResizePosNodeChild(Node* node, Size size, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.box = size});
    }
    static Point MakeResizePosNodeChild(Node* parent, Node* node, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.parent = parent, .alwaysTurn = true});
    }
    static Point MakeResizePosNodeChild(Node* parent, Node* node, Size size, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.parent = parent, .box = size});
    }
    static Point MakeResizePosNodeChildXY(Node* node, Point pos, float kx, float ky, float a) {
        return Place(node, pos, {kx, ky}, a, {.alwaysTurn = true});
    }
    static Point MakeResizePosNodeChildXY(Node* node, Size size, Point pos, float kx, float ky, float a) {
        return Place(node, pos, {kx, ky}, a, {.box = size});
    }
    static Point MakeResizePosNodeChildXY(Node* parent, Node* node, Point pos, float kx, float ky, float a) {
        return Place(node, pos, {kx, ky}, a, {.parent = parent, .alwaysTurn = true});
    }
    static Point MakeResizePosNodeChildXY(Node* parent, Node* node, Size size, Point pos, float kx, float ky, float a) {
        return Place(node, pos, {kx, ky}, a, {.parent = parent, .box = size});
    }
    static Point MakeResizeCenterPosNodeChild(Node* node, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.centre = true});
    }
    static Point MakeResizeCenterPosNodeChildXY(Node* node, Point pos, float kx, float ky, float a) {
        return Place(node, pos, {kx, ky}, a, {.centre = true});
    }

    /// For layers: the scale is the node's own, unfitted, and 0 or less keeps it.
    static Point MakeResizePosNodeParent(Node* node, Point pos, float k, float a) {
        return MakeResizePosNodeParent(node, MakeNodeSize(node), pos, k, a);
    }
    static Point MakeResizePosNodeParent(Node* node, Size size, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.box = size, .direct = true});
    }

    static Point MakeResizePosSprite(Sprite* sprite, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {});
    }
    static Point MakeResizePosSpriteXY(Sprite* sprite, Point pos, float kx, float ky, float a, std::uint8_t opacity,
                                       int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {});
    }
    static Point MakeResizePosSprite(Node* parent, Sprite* sprite, Point pos, float k, float a, std::uint8_t opacity,
                                     int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {.parent = parent});
    }
    static Point MakeResizePosSpriteXY(Node* parent, Sprite* sprite, Point pos, float kx, float ky, float a,
                                       std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {.parent = parent});
    }
    static Point MakeResizeCenterPosSprite(Sprite* sprite, Point pos, float k, float a, std::uint8_t opacity,
                                           int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {.centre = true});
    }
    static Point MakeResizeCenterPosSpriteXY(Sprite* sprite, Point pos, float kx, float ky, float a,
                                             std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {.centre = true});
    }
    static Point MakeResizeCenterPosSprite(Node* parent, Sprite* sprite, Point pos, float k, float a,
                                           std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {.parent = parent, .centre = true});
    }
    static Point MakeResizeCenterPosSpriteXY(Node* parent, Sprite* sprite, Point pos, float kx, float ky, float a,
                                             std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {.parent = parent, .centre = true});
    }

    // In a layer: `pos` counts from the corner of the layer's box, which lies around the layer's position. Without a
    // size the layer is measured; without a layer `pos` counts from the corner of the design area.

    static Point MakeResizePosLayerNode(Node* layer, Node* node, Point pos, float k, float a) {
        return MakeResizePosLayerNode(layer, MakeNodeSize(layer), node, pos, k, a);
    }
    static Point MakeResizePosLayerNode(Node* layer, Size layerSize, Node* node, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.parent = layer, .layer = layerSize});
    }
    static Point MakeResizePosLayerNodeXY(Node* layer, Node* node, Point pos, float kx, float ky, float a) {
        return MakeResizePosLayerNodeXY(layer, MakeNodeSize(layer), node, pos, kx, ky, a);
    }
    static Point MakeResizePosLayerNodeXY(Node* layer, Size layerSize, Node* node, Point pos, float kx, float ky,
                                          float a) {
        return Place(node, pos, {kx, ky}, a, {.parent = layer, .layer = layerSize});
    }
    static Point MakeResizeCenterPosLayerNode(Node* layer, Node* node, Point pos, float k, float a) {
        return MakeResizeCenterPosLayerNode(layer, MakeNodeSize(layer), node, pos, k, a);
    }
    static Point MakeResizeCenterPosLayerNode(Node* layer, Size layerSize, Node* node, Point pos, float k, float a) {
        return Place(node, pos, {k, k}, a, {.parent = layer, .layer = layerSize, .centre = true});
    }
    static Point MakeResizeCenterPosLayerNodeXY(Node* layer, Node* node, Point pos, float kx, float ky, float a) {
        return MakeResizeCenterPosLayerNodeXY(layer, MakeNodeSize(layer), node, pos, kx, ky, a);
    }
    static Point MakeResizeCenterPosLayerNodeXY(Node* layer, Size layerSize, Node* node, Point pos, float kx, float ky,
                                                float a) {
        return Place(node, pos, {kx, ky}, a, {.parent = layer, .layer = layerSize, .centre = true});
    }
    static Point MakeResizePosLayerSprite(Node* layer, Sprite* sprite, Point pos, float k, float a,
                                          std::uint8_t opacity, int flips) {
        return MakeResizePosLayerSprite(layer, MakeNodeSize(layer), sprite, pos, k, a, opacity, flips);
    }
    static Point MakeResizePosLayerSprite(Node* layer, Size layerSize, Sprite* sprite, Point pos, float k, float a,
                                          std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {.parent = layer, .layer = layerSize});
    }
    static Point MakeResizePosLayerSpriteXY(Node* layer, Sprite* sprite, Point pos, float kx, float ky, float a,
                                            std::uint8_t opacity, int flips) {
        return MakeResizePosLayerSpriteXY(layer, MakeNodeSize(layer), sprite, pos, kx, ky, a, opacity, flips);
    }
    static Point MakeResizePosLayerSpriteXY(Node* layer, Size layerSize, Sprite* sprite, Point pos, float kx, float ky,
                                            float a, std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {.parent = layer, .layer = layerSize});
    }
    static Point MakeResizeCenterPosLayerSprite(Node* layer, Sprite* sprite, Point pos, float k, float a,
                                                std::uint8_t opacity, int flips) {
        return MakeResizeCenterPosLayerSprite(layer, MakeNodeSize(layer), sprite, pos, k, a, opacity, flips);
    }
    static Point MakeResizeCenterPosLayerSprite(Node* layer, Size layerSize, Sprite* sprite, Point pos, float k,
                                                float a, std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {k, k}, a, opacity, flips, {.parent = layer, .layer = layerSize, .centre = true});
    }
    static Point MakeResizeCenterPosLayerSpriteXY(Node* layer, Sprite* sprite, Point pos, float kx, float ky, float a,
                                                  std::uint8_t opacity, int flips) {
        return MakeResizeCenterPosLayerSpriteXY(layer, MakeNodeSize(layer), sprite, pos, kx, ky, a, opacity, flips);
    }
    static Point MakeResizeCenterPosLayerSpriteXY(Node* layer, Size layerSize, Sprite* sprite, Point pos, float kx,
                                                  float ky, float a, std::uint8_t opacity, int flips) {
        return Place(sprite, pos, {kx, ky}, a, opacity, flips, {.parent = layer, .layer = layerSize, .centre = true});
    }

    // Everything but the position. Null does nothing.

    /// Takes any scale and any rotation as they are.
    static void MakeResizeScaleNode(Node* node, float k, float a);
    static void MakeResizeScaleSprite(Sprite* sprite, float k, float a, std::uint8_t opacity, int flips) {
        MakeResizeScaleSpriteXY(sprite, k, k, a, opacity, flips);
    }
    /// A scale of 0 or less keeps that axis.
    static void MakeResizeScaleSpriteXY(Sprite* sprite, float kx, float ky, float a, std::uint8_t opacity, int flips);

    // Action sets: what a timed move does at the same time, to be run as `actions::together`. The `Parent` forms leave
    // the scale unfitted, as `MakeResizePosNodeParent` does. A scale of 0 shrinks to nothing. `size` is the picture's
    // and `pos` its corner at the end. The node forms measure the node at its PRESENT scale; null gives an empty set.

    using ActionSet = std::vector<Action*>;

    static ActionSet MakeArrayChild(float seconds, float k, float a, int fadeType) {
        return MakeArray(seconds, {}, Fitted(k), a, Fade(seconds, fadeType));
    }
    static ActionSet MakeArrayChild(Size size, float seconds, Point pos, float k, float a, int fadeType) {
        return MakeArray(seconds, CentreOf(size, pos), Fitted(k), a, Fade(seconds, fadeType));
    }
    static ActionSet MakeArrayFadeChild(float seconds, float k, float a, std::uint8_t opacity) {
        return MakeArray(seconds, {}, Fitted(k), a, FadeTo(seconds, opacity));
    }
    static ActionSet MakeArrayFadeChild(Size size, float seconds, Point pos, float k, float a, std::uint8_t opacity) {
        return MakeArray(seconds, CentreOf(size, pos), Fitted(k), a, FadeTo(seconds, opacity));
    }
    static ActionSet MakeArrayParent(float seconds, float k, float a, int fadeType) {
        return MakeArray(seconds, {}, {k, k}, a, Fade(seconds, fadeType));
    }
    static ActionSet MakeArrayParent(Size size, float seconds, Point pos, float k, float a, int fadeType) {
        return MakeArray(seconds, CentreOf(size, pos), {k, k}, a, Fade(seconds, fadeType));
    }
    static ActionSet MakeArrayFadeParent(float seconds, float k, float a, std::uint8_t opacity) {
        return MakeArray(seconds, {}, {k, k}, a, FadeTo(seconds, opacity));
    }
    static ActionSet MakeArrayFadeParent(Size size, float seconds, Point pos, float k, float a, std::uint8_t opacity) {
        return MakeArray(seconds, CentreOf(size, pos), {k, k}, a, FadeTo(seconds, opacity));
    }
    static ActionSet MakeArrayNodeChild(Node const* node, float seconds, Point pos, float k, float a, int fadeType) {
        return node ? MakeArrayChild(MakeNodeSize(node), seconds, pos, k, a, fadeType) : ActionSet();
    }
    static ActionSet MakeArrayFadeNodeChild(Node const* node, float seconds, Point pos, float k, float a,
                                            std::uint8_t opacity) {
        return node ? MakeArrayFadeChild(MakeNodeSize(node), seconds, pos, k, a, opacity) : ActionSet();
    }
    static ActionSet MakeArrayNodeParent(Node const* node, float seconds, Point pos, float k, float a, int fadeType) {
        return node ? MakeArrayParent(MakeNodeSize(node), seconds, pos, k, a, fadeType) : ActionSet();
    }
    static ActionSet MakeArrayFadeNodeParent(Node const* node, float seconds, Point pos, float k, float a,
                                             std::uint8_t opacity) {
        return node ? MakeArrayFadeParent(MakeNodeSize(node), seconds, pos, k, a, opacity) : ActionSet();
    }

private:
    /// `target`, `scale` and `rotation` are the node's at the end; `fade` may be null.
    static ActionSet MakeArray(float seconds, std::optional<Point> target, CFPoint scale, float rotation, Action* fade);
    static Action* Fade(float seconds, int type);
    static Action* FadeTo(float seconds, std::uint8_t opacity);
    static CFPoint Fitted(float scale);
    static Point CentreOf(Size size, Point pos);

    static inline constinit int m_nPosType = 0;
};
