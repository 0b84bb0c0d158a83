#pragma once

#include "Engine/Layer.h"
#include "Library/Sprites/SpriteMgr.h"

/// A page: a layer with a back sprite and a list of sprites on it, all of which move with it. It knows its area in
/// design space, so that a row of pages can be turned under the finger. It clips nothing.
///
/// The layer's position is the CENTRE of its area. Once it has left the stage it is empty for good: what needs the back
/// sprite or the list then does nothing, and answers -1 for an index.
class CSpriteMgrLayer : public engine::Layer {
public:
    using Action = engine::Action;
    using Node = engine::Node;
    using Point = engine::Point;
    using Rect = engine::Rect;
    using Size = engine::Size;

    CSpriteMgrLayer();
    ~CSpriteMgrLayer() override;

    void InitSpriteMgr();
    void FreeSpriteMgr();
    /// Lives to the end of the frame, unless it is added to a parent or held by then.
    static CSpriteMgrLayer* NewSpriteMgrLayer() { return engine::make<CSpriteMgrLayer>(); }
    /// Makes the parts, unless there are some. The constructor has done so.
    bool setUp() override;
    void leave() override;

    // The area in design space

    Size GetSize() const { return m_szArea; }
    bool IsAreaView() const { return m_szArea.width != 0 || m_szArea.height != 0; }
    CFRect GetAreaView() const;
    /// Moves the area's corner to `point` (absolute) or by it, and turns the layer upright. Returns the step.
    CFPoint OnMoveView(CFPoint point, bool absolute);
    /// The layer's top-left corner by its content size; (0, 0) without a back sprite.
    Point OriginPos() const;

    // The page itself

    /// Gives the layer an area, but no picture.
    void CreateMgrSprite(Point pos, Size size);
    /// A size of (0, 0) takes that of the picture, in PIXELS: only `SetMgrSpritePos` and `ActionMgrSpriteFade` expect
    /// it so. A given one is in design units.
    void CreateMgrSprite(std::string const& name, Point pos, Size size, float k, float a, std::uint8_t opacity) {
        CreateMgrSprite(nullptr, name, pos, size, k, a, opacity);
    }
    void CreateMgrSprite(std::string const& name, Rect cut, Point pos, Size size, float k, float a,
                         std::uint8_t opacity) {
        CreatePage(nullptr, name, cut, pos, size, k, a, opacity);
    }
    /// For a layer under `reference`, whose position is taken off the layer's.
    void CreateMgrSprite(Node* reference, std::string const& name, Point pos, Size size, float k, float a,
                         std::uint8_t opacity) {
        CreatePage(reference, name, Rect(), pos, size, k, a, opacity);
    }
    /// Scales are the layer's own here, unfitted.
    void SetMgrSpritePos(Point pos, float k, float a);
    /// Takes engine values as they are.
    void SetMgrSpritePosLocal(Point pos, float scaleX, float scaleY, float a);
    /// Moves, scales, turns and fades the layer, then runs `done`, which may be null. Returns `seconds`.
    float ActionMgrSpriteFade(float seconds, Point pos, float k, float a, std::uint8_t opacity, Action* done);

    // The sprites on it

    /// Adds one at a design point; it moves with the layer from there.
    int AddSetMgrSprite(std::string const& name, Point pos, float k, float a, std::uint8_t opacity);
    /// Adds an empty one. `out` is optional.
    int AddSetMgrSprite(CSprite** out);
    void DelMgrSprite();
    /// Whether a point of the layer's space lies on the back sprite and on no other.
    bool IsTouchBackSprite(Point point) const;

    // Any sprite in the layer, unflipped. In the `Layer` forms `pos` counts from the corner of the area.

    void SetSpritePos(CSprite* sprite, Point pos, float k, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizePosSprite(this, sprite, pos, k, a, opacity, 0);
    }
    void SetSpritePosXY(CSprite* sprite, Point pos, float kx, float ky, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizePosSpriteXY(this, sprite, pos, kx, ky, a, opacity, 0);
    }
    void SetSpriteCenterPos(CSprite* sprite, Point pos, float k, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizeCenterPosSprite(this, sprite, pos, k, a, opacity, 0);
    }
    void SetSpriteCenterPosXY(CSprite* sprite, Point pos, float kx, float ky, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizeCenterPosSpriteXY(this, sprite, pos, kx, ky, a, opacity, 0);
    }
    void SetSpritePosLayer(CSprite* sprite, Point pos, float k, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizePosLayerSprite(this, m_szArea, sprite, pos, k, a, opacity, 0);
    }
    void SetSpritePosLayerXY(CSprite* sprite, Point pos, float kx, float ky, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizePosLayerSpriteXY(this, m_szArea, sprite, pos, kx, ky, a, opacity, 0);
    }
    void SetSpriteCenterPosLayer(CSprite* sprite, Point pos, float k, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizeCenterPosLayerSprite(this, m_szArea, sprite, pos, k, a, opacity, 0);
    }
    void SetSpriteCenterPosLayerXY(CSprite* sprite, Point pos, float kx, float ky, float a, std::uint8_t opacity) {
        ToPosMake::MakeResizeCenterPosLayerSpriteXY(this, m_szArea, sprite, pos, kx, ky, a, opacity, 0);
    }

    /// By the touch type. The layer itself claims no touch.
    void registerTouch() override { RegisterTouchType(*this, m_nTouchType); }

protected:
    engine::Held<CTSpriteMgr> m_pSpriteMgr;  ///< The list; null off the stage, like the next.
    engine::Held<CSprite> m_pBackSprite;
    int m_nTouchType = TOUCHTYPE_NONE;  ///< Set it before `setUp`, which passes it on to the list.

private:
    /// Puts a sprite that has its image at a design point. `origin` is where the layer's own space starts on the
    /// screen.
    static void Put(CSprite& sprite, Point origin, Point pos, float k, float a, std::uint8_t opacity);
    void CreatePage(Node* reference, std::string const& name, Rect cut, Point pos, Size size, float k, float a,
                    std::uint8_t opacity);

    Size m_szArea;
    Point m_ptReference;  ///< Where the layer's parent stands, as far as the page was told.
};
