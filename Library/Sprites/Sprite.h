#pragma once

#include "Library/Base/Lists/Vector.h"
#include "Library/Sprites/ToPosMake.h"
#include "Library/View/TSprite.h"

/// A sprite that is placed, moved and faded in design coordinates by single calls, whatever its parent's size.
///
///     CSprite* const panel = CSprite::NewSprite("menu.png");
///     add(panel);
///     panel->SetSpritePos({480, 90}, 1, 0, 255, 0);
///     panel->MoveSprite(0.3f, {60, 90}, 1, 0, engine::actions::call({this, &CMenu::Ready}), 0, 0);
///
/// `pos`, `from` and `to` name the top-left corner of the sprite's box, in the `Center` forms its centre. `k` is a
/// design scale, `a` a rotation in degrees, `flips` has SPRITEFLIP_ bits. For scales of 0 or less and a rotation of -1
/// see `ToPosMake`.
class CSprite : public CTSprite {
public:
    using Action = engine::Action;
    using Node = engine::Node;
    using Point = engine::Point;
    using Rect = engine::Rect;
    using Size = engine::Size;

    CSprite();
    ~CSprite() override;

    void InitSprite() { InitTSprite(); }
    void FreeSprite() { m_tValues.DelVector(); }

    /// These live to the end of the frame, unless they are added to a parent or held by then.
    static CSprite* NewSprite() { return engine::make<CSprite>(); }
    static CSprite* NewSprite(std::string const& name) { return NewShowing<CSprite>(name); }
    static CSprite* NewSprite(std::string const& name, Rect cut) { return NewShowing<CSprite>(name, cut); }
    /// Opaque, at the design scale 1.
    static CSprite* NewSpriteAt(std::string const& name, Point pos) {
        CSprite* const sprite = NewSprite(name);
        sprite->SetSpritePos(pos, 1, 0, engine::kOpaque, 0);
        return sprite;
    }

    // The image. `cut` is a part of the picture file or of the frame's whole SHEET; one without size means the whole
    // image. Naming the image that the sprite has costs nothing; one that was missing is looked for again.

    void CreateSprite(std::string const& name) { CreateSprite(name, Rect()); }
    void CreateSprite(std::string const& name, Rect cut);
    void CreateSprite(std::string const& name, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        CreateSprite(name, Rect(), pos, k, a, opacity, flips);
    }
    void CreateSprite(std::string const& name, Rect cut, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        CreateSprite(name, cut);
        SetSpritePos(pos, k, a, opacity, flips);
    }
    void ChangeView(std::string const& name) override { CreateSprite(name); }
    /// Loads the present name and cut again.
    void SetSpriteImage();
    /// The cut last named.
    Rect GetImageCut() const { return m_rtImage; }

    // Placing. These always set opacity and both flips.

    void SetSpritePos(float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeScaleSprite(this, k, a, opacity, flips);
    }
    void SetSpritePosXY(float kx, float ky, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeScaleSpriteXY(this, kx, ky, a, opacity, flips);
    }
    void SetSpritePos(Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizePosSprite(this, pos, k, a, opacity, flips);
    }
    void SetSpritePosXY(Point pos, float kx, float ky, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizePosSpriteXY(this, pos, kx, ky, a, opacity, flips);
    }
    void SetSpriteCenterPos(Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeCenterPosSprite(this, pos, k, a, opacity, flips);
    }
    void SetSpriteCenterPosXY(Point pos, float kx, float ky, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeCenterPosSpriteXY(this, pos, kx, ky, a, opacity, flips);
    }

    // Within a layer of the design size `size`: its own where none is given. A null `node` stands for the parent, and
    // without a parent the sprite is placed as by the forms above.

    void SetSpritePosLayer(Point pos, float k, float a, std::uint8_t opacity, int flips) {
        SetSpritePosLayer(nullptr, pos, k, a, opacity, flips);
    }
    void SetSpritePosLayerXY(Point pos, float kx, float ky, float a, std::uint8_t opacity, int flips) {
        SetSpritePosLayerXY(nullptr, pos, kx, ky, a, opacity, flips);
    }
    void SetSpriteCenterPosLayer(Point pos, float k, float a, std::uint8_t opacity, int flips) {
        SetSpriteCenterPosLayer(nullptr, pos, k, a, opacity, flips);
    }
    void SetSpriteCenterPosLayerXY(Point pos, float kx, float ky, float a, std::uint8_t opacity, int flips) {
        SetSpriteCenterPosLayerXY(nullptr, pos, kx, ky, a, opacity, flips);
    }
    void SetSpritePosLayer(Node* node, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizePosLayerSprite(OrParent(node), this, pos, k, a, opacity, flips);
    }
    void SetSpritePosLayerXY(Node* node, Point pos, float kx, float ky, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizePosLayerSpriteXY(OrParent(node), this, pos, kx, ky, a, opacity, flips);
    }
    void SetSpritePosLayer(Node* node, Size size, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizePosLayerSprite(OrParent(node), size, this, pos, k, a, opacity, flips);
    }
    void SetSpritePosLayerXY(Node* node, Size size, Point pos, float kx, float ky, float a, std::uint8_t opacity,
                             int flips) {
        ToPosMake::MakeResizePosLayerSpriteXY(OrParent(node), size, this, pos, kx, ky, a, opacity, flips);
    }
    void SetSpriteCenterPosLayer(Node* node, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeCenterPosLayerSprite(OrParent(node), this, pos, k, a, opacity, flips);
    }
    void SetSpriteCenterPosLayerXY(Node* node, Point pos, float kx, float ky, float a, std::uint8_t opacity,
                                   int flips) {
        ToPosMake::MakeResizeCenterPosLayerSpriteXY(OrParent(node), this, pos, kx, ky, a, opacity, flips);
    }
    void SetSpriteCenterPosLayer(Node* node, Size size, Point pos, float k, float a, std::uint8_t opacity, int flips) {
        ToPosMake::MakeResizeCenterPosLayerSprite(OrParent(node), size, this, pos, k, a, opacity, flips);
    }
    void SetSpriteCenterPosLayerXY(Node* node, Size size, Point pos, float kx, float ky, float a, std::uint8_t opacity,
                                   int flips) {
        ToPosMake::MakeResizeCenterPosLayerSpriteXY(OrParent(node), size, this, pos, kx, ky, a, opacity, flips);
    }

    /// Takes engine values as they are. Flips are only ever switched on.
    void SetSpritePosLocal(Point pos, float scaleX, float scaleY, float a, std::uint8_t opacity, int flips);

    // Timed moves. Each stops what runs, and returns the seconds until the end call `done`, which may be null. Until
    // that call is over the sprite counts as moving. `fade` is a FADETYPE_.
    //
    // Without a `from`, `to` is right for the size that the sprite has at the CALL: one that grows or shrinks on its
    // way ends with the centre that it would have had without that.

    float ActionSprite(float seconds, Point to, float k, float a, int fade, Action* done) {
        return ActionSprite(seconds, 0, to, k, a, fade, done);
    }
    float ActionSprite(float seconds, float delay, Point to, float k, float a, int fade, Action* done);
    /// One move, a rest, another move.
    float ActionSprite(float seconds1, float seconds2, Point to1, Point to2, float k1, float k2, float a1, float a2,
                       int fade1, int fade2, Action* done, float delay);
    float ActionSpriteFade(float seconds, float delay, Point to, float k, float a, std::uint8_t opacity, Action* done);
    float ActionSpriteFade(float seconds1, float seconds2, Point to1, Point to2, float k1, float k2, float a1, float a2,
                           std::uint8_t opacity1, std::uint8_t opacity2, Action* done, float delay);

    /// The sprite is hidden while it waits `before`, and shown when it starts. It rests for `after` before `done`.
    float MoveSprite(float seconds, Point to, float k, float a, Action* done, float before, float after);
    /// Starts opaque and unflipped at `from`.
    float MoveSprite(float seconds, Point from, Point to, float k0, float k1, float a0, float a1, Action* done,
                     float before, float after);
    /// There and back until it is stopped. Each leg has the delays and the end call; returns the time of one leg.
    float MoveSpriteLoop(float seconds, Point to, float k, float a, Action* done, float before, float after);
    float MoveSpriteLoop(float seconds, Point from, Point to, float k0, float k1, float a0, float a1, Action* done,
                         float before, float after);

    /// Shrinks to a line, takes the new image, and grows back: to the ENGINE scale `k`, or for 0 to the one that it
    /// had. `vertical` shrinks the height. Returns `seconds`.
    float ChangeSprite(float seconds, std::string const& name, float k, bool vertical) {
        return ChangeSprite(seconds, name, Rect(), k, vertical);
    }
    float ChangeSprite(float seconds, std::string const& name, Rect cut, float k, bool vertical) {
        return ChangeSprite(seconds, name, cut, CFPoint(k), vertical);
    }
    float ChangeSprite(float seconds, std::string const& name, Rect cut, CFPoint k, bool vertical);

    /// Takes image, place, scales, rotation and opacity of a key, moved by `offset`; `flips` joins the key's own. With
    /// `layer`, within `node` (if there is one) of that design size. Null does nothing.
    void SetSpriteInfo(Node* node, Size size, tagSpriteInfo const* info, Point offset, bool center, bool layer,
                       int flips);

    /// From the sprite's position, its centre, in the parent's space; the size is in design units.
    Rect GetSpriteArea() const { return {position(), ToPosMake::MakeNodeSize(this)}; }
    /// The sprite's box in design space.
    Rect GetOriginSpriteArea() const { return ToPosMake::MakeOriginArea(GetSpriteArea()); }

    /// The `pos` at which `SetSpritePos` would leave the sprite where it is.
    Point GetDesignPos() const;

    /// Lays out the `CTSpriteMgr` that is the sprite's parent. For end calls.
    void CallFuncParent();

    CTVector<int> m_tValues;  ///< For the sprite's user.

private:
    Node* OrParent(Node* node) const { return node ? node : parent(); }
    float Start(float seconds, std::vector<Action*> const& steps);
    Action* Leg(ToPosMake::ActionSet const& set, Action* done, float before, float after);
    /// To where `there` leads, and back to where the sprite is now.
    float Loop(ToPosMake::ActionSet const& there, float seconds, Action* done, float before, float after);
    /// At the present scale, for placing it there.
    Size PictureSize() const;

    bool m_bImageWaits = false;  ///< The image named was missing, or a `ChangeSprite` is on its way to it.
};
