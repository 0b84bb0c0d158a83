/*
 * Converts between design space, where a point names a box's top-left corner, and the screen,
 * where a node's position is its centre. The arithmetic of fitting and flipping lies in
 * `gtResizeInfo`; the code here feeds it with sizes measured from nodes, frames or textures. Both
 * `Place` functions carry the many placing forms of the header: they find the box, convert its
 * point, then set position, scale and rotation. Timed moves take the same conversions, but return
 * actions for the caller to run instead of changing a node.
 */
#include "Library/Sprites/ToPosMake.h"

#include "Engine/Actions.h"
#include "Engine/Sprite.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/NodeSize.h"
#include "Used/ResourceManager.h"

namespace actions = engine::actions;

namespace {

using engine::Frame;
using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Size;
using engine::Sprite;

/// A rotation that keeps the node's own, in most forms.
constexpr float kKeepRotation = -1;

/// Whether the position type takes positions to the screen at all.
bool MovesPositions() { return (gtResizeInfo.m_nPosType & (POSTYPE_TRANS | POSTYPE_TRANSPOS | POSTYPE_RESIZE)) != 0; }

/// See `NodeSize`.
std::optional<CFPoint> TexScaleLeftOut() {
    if (!ToPosMake::IsPosType(POSTYPE_NOTEXSCALE)) return {};
    return gtResizeInfo.m_cTexScale;
}

CFPoint ResizeScale() {
    CFPoint scale;
    gtResizeInfo.MakeResizeScale(scale.x, scale.y);
    return scale;
}

void SetScale(Node& node, CFPoint scale) {
    node.setScaleX(scale.x);
    node.setScaleY(scale.y);
}

void SetLooks(Sprite& sprite, std::uint8_t opacity, int flips) {
    sprite.setOpacity(opacity);
    // Both flips are written each time, so a bit that is absent turns a flipped sprite back.
    sprite.setFlippedX((flips & SPRITEFLIP_X) != 0);
    sprite.setFlippedY((flips & SPRITEFLIP_Y) != 0);
}

Size ConvertFrame(Frame const* frame, Point pos, Point& outPos, float& scaleX, float& scaleY) {
    return frame ? ToPosMake::MakeResizePos(pos, frame->size(), outPos, scaleX, scaleY) : Size();
}

}  // namespace

void ToPosMake::SetPosType(int bits) {
    // A copy for `GetPosType` alone. The decisions here ask `gtResizeInfo`, so bits changed there
    // directly take effect without showing in this copy.
    m_nPosType = bits;
    gtResizeInfo.SetPosType(bits);
}

// Design space to the screen

Size ToPosMake::MakeResizePos(Point pos, Size size, Point& outPos, float& scaleX, float& scaleY) {
    CFPoint centre;
    gtResizeInfo.MakeResizePos(ToFPoint(pos), ToFPoint(size), centre, scaleX, scaleY);
    outPos = ToEnginePoint(centre);
    return size;
}

Size ToPosMake::MakeResizeCenterPos(Point pos, Size size, Point& outPos, float& scaleX, float& scaleY) {
    CFPoint centre;
    gtResizeInfo.MakeResizeCenterPos(ToFPoint(pos), ToFPoint(size), centre, scaleX, scaleY);
    outPos = ToEnginePoint(centre);
    return size;
}

Size ToPosMake::MakeResizePos(std::string const& name, Point pos, Point& outPos, float& scaleX, float& scaleY) {
    return ConvertFrame(gcResourceManager.GetImageFileFrame(name), pos, outPos, scaleX, scaleY);
}

Size ToPosMake::MakeResizePos(std::string const& name, Rect cut, Point pos, Point& outPos, float& scaleX,
                              float& scaleY) {
    return ConvertFrame(gcResourceManager.GetImageFileFrame(name, cut), pos, outPos, scaleX, scaleY);
}

Point ToPosMake::MakeResizePos(Point pos) {
    if (!MovesPositions()) return pos;
    return ToEnginePoint(gtResizeInfo.GetTransformPos_LRTBToLRBT(ToFPoint(pos)));
}

Point ToPosMake::MakeResizePos(Point pos, Size from, Size to) {
    return ToEnginePoint(gtResizeInfo.GetTransformPos_LRTBToLRBT(ToFPoint(pos), ToFPoint(from), ToFPoint(to)));
}

Rect ToPosMake::MakeResizeArea(Rect area) { return ToEngineRect(gtResizeInfo.MakeResizeArea(ToFRect(area))); }

// The way back

Point ToPosMake::MakeOriginPos(Point pos) {
    // The same test as on the way to the screen, so that a position left alone there is left alone
    // here.
    if (!MovesPositions()) return pos;
    return ToEnginePoint(gtResizeInfo.GetOriginalPos_LRTBFromLRBT(ToFPoint(pos)));
}

Point ToPosMake::MakeOriginPos(Point pos, Size size) {
    if (!MovesPositions()) return pos;
    // Only these two types have a fit to undo; otherwise the point is just flipped within the
    // design area. Half the size then leads from centre to corner: (100, 50) with a size of (40,
    // 20) gives (80, 40).
    bool const fitted = IsPosType(POSTYPE_RESIZE) || IsPosType(POSTYPE_TRANSPOS);
    CFPoint const centre = fitted ? gtResizeInfo.GetOriginalPos_LRTBFromLRBT(ToFPoint(pos))
                                  : gtResizeInfo.Pos_LRTBToFromLRBT(ToFPoint(pos), gtResizeInfo.m_cOriginArea);
    return ToEnginePoint(centre - ToFPoint(size).Half());
}

// Defined here because the header merely declares `Sprite`, and the conversion to `Node` needs the
// full type.
Point ToPosMake::MakeOriginPosSprite(Sprite const* sprite) { return MakeOriginPosNode(sprite); }

Rect ToPosMake::MakeOriginAreaNode(Node const* node) {
    // The position is taken as it stands, so for a child it counts from the parent.
    return node ? MakeOriginArea({node->position(), MakeNodeSize(node)}) : Rect();
}

Rect ToPosMake::MakeOriginAreaSprite(Sprite const* sprite) { return MakeOriginAreaNode(sprite); }

// Measuring

Size ToPosMake::MakeNodeSize(Node const* node) { return NodeSize(node, TexScaleLeftOut()); }

Size ToPosMake::MakeNodeSize(Node const* node, float scaleX, float scaleY) {
    return NodeSize(node, {scaleX, scaleY}, TexScaleLeftOut());
}

Size ToPosMake::MakeNodeShowSize(Node const* node) { return NodeShowSize(node, TexScaleLeftOut()); }

Size ToPosMake::GetSpriteSize(std::string const& name) {
    // A sheet's frame wins over a picture file of the same name, here and in `GetSpriteArea`, but
    // just this function turns its pixels into design units.
    if (Frame const* const frame = gcResourceManager.GetImageFileFrame(name)) {
        return ToEngineSize(gtResizeInfo.GetTransformSize_Tex(ToFPoint(frame->size())));
    }
    return GetSpriteArea(name).size;
}

Rect ToPosMake::GetSpriteArea(std::string const& name) {
    if (Frame const* const frame = gcResourceManager.GetImageFileFrame(name)) return frame->rect();
    engine::Texture const* const texture = gcResourceManager.Set_File(name);
    return texture ? Rect({}, texture->size()) : Rect();
}

// Placing

Point ToPosMake::Place(Node* node, Point pos, CFPoint scale, float rotation, tagPlacing const& how) {
    if (!node) return pos;
    // Measured at the scale the node is about to get, because the distance from corner to centre
    // depends on it.
    Size const box = how.box ? *how.box : MakeNodeSize(node, scale.x, scale.y);
    bool const inLayer = how.parent && how.layer;
    // Brings a point in the layer to a corner in the design area. If a layer of 200 by 100 has its
    // centre at design point (300, 200), its corner is (200, 150), and `pos` (20, 10) becomes
    // (220, 160). A centre is turned into a corner first, so the corner conversion below fits both
    // cases.
    if (inLayer) {
        if (how.centre) pos = pos - Point(box.width, box.height) * 0.5f;
        pos = pos + MakeOriginPos(how.parent->position(), *how.layer);
    }
    CFPoint onScreen;
    CFPoint fit;
    if (how.centre && !inLayer) {
        gtResizeInfo.MakeResizeCenterPos(ToFPoint(pos), ToFPoint(box), onScreen, fit.x, fit.y);
    } else {
        gtResizeInfo.MakeResizePos(ToFPoint(pos), ToFPoint(box), onScreen, fit.x, fit.y);
    }
    Point const centre = ToEnginePoint(onScreen);

    // The parent's position is taken off for the node alone; the returned centre stays a screen
    // position.
    node->setPosition(how.parent ? centre - how.parent->position() : centre);
    // Both axes must be above 0: with (2, 0) the node keeps its scale on both.
    bool const given = scale.x > 0 && scale.y > 0;
    if (how.direct) {
        if (given) SetScale(*node, scale);
        node->setAnchor({0, 0});
    } else {
        // The node's own scale usually contains the fit already. At a fit of 0.5, a scale of 1
        // sets 0.5, and a second call with 0 sets 0.25.
        SetScale(*node, fit * (given ? scale : CFPoint(node->scaleX(), node->scaleY())));
    }
    if (how.alwaysTurn || rotation != kKeepRotation) node->setRotation(rotation);
    return centre;
}

Point ToPosMake::Place(Sprite* sprite, Point pos, CFPoint scale, float rotation, std::uint8_t opacity, int flips,
                       tagPlacing const& how) {
    if (sprite) SetLooks(*sprite, opacity, flips);
    return Place(sprite, pos, scale, rotation, how);
}

void ToPosMake::MakeResizeScaleNode(Node* node, float k, float a) {
    if (!node) return;
    SetScale(*node, Fitted(k));
    node->setRotation(a);
}

void ToPosMake::MakeResizeScaleSpriteXY(Sprite* sprite, float kx, float ky, float a, std::uint8_t opacity, int flips) {
    if (!sprite) return;
    CFPoint const fit = ResizeScale();
    // Each axis is judged by itself, unlike in `Place`.
    if (kx > 0) sprite->setScaleX(fit.x * kx);
    if (ky > 0) sprite->setScaleY(fit.y * ky);
    if (a != kKeepRotation) sprite->setRotation(a);
    SetLooks(*sprite, opacity, flips);
}

// Action sets

ToPosMake::ActionSet ToPosMake::MakeArray(float seconds, std::optional<Point> target, CFPoint scale, float rotation,
                                          Action* fade) {
    ActionSet set;
    // `moveTo` gets a screen position that no parent has been taken off from. Without a target the
    // node stays where it is.
    if (target) set.push_back(actions::moveTo(seconds, *target));
    set.push_back(actions::scaleTo(seconds, scale.x, scale.y));
    // A rotation of -1 has no special meaning here: the node turns to that angle.
    set.push_back(actions::rotateTo(seconds, rotation));
    if (fade) set.push_back(fade);
    return set;
}

engine::Action* ToPosMake::Fade(float seconds, int type) {
    // The step to 0 takes no time, so a fade in lasts as long as the move beside it. Null for
    // other types makes `MakeArray` add no fade.
    switch (type) {
        // From nothing: what is new is opaque, and a fade goes on from what is there.
        case FADETYPE_IN: return actions::sequence({actions::fadeTo(0, 0), actions::fadeIn(seconds)});
        case FADETYPE_OUT: return actions::fadeOut(seconds);
        default: return nullptr;
    }
}

engine::Action* ToPosMake::FadeTo(float seconds, std::uint8_t opacity) { return actions::fadeTo(seconds, opacity); }

CFPoint ToPosMake::Fitted(float scale) { return ResizeScale() * scale; }

Point ToPosMake::CentreOf(Size size, Point pos) {
    CFPoint fit;
    // `pos` can be both input and output because the first parameter is taken by value. The fit is
    // dropped; callers that want it use `Fitted`.
    MakeResizePos(pos, size, pos, fit.x, fit.y);
    return pos;
}
