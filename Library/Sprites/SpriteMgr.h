#pragma once

#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Sprites/Sprite.h"
#include "Library/View/ObjectLMgr.h"

/// A hand of sprites: a layer that lists them, deals them into slots, flies them in and out, and lets a finger pick
/// them up. The last is drawn on top.
///
/// The slots come from `m_cPosInfo`, fanned out by `m_fRangeRotate`. They depend on the number of sprites, so every
/// change of the list moves them all. Sprites may be placed anywhere else as well.
///
/// Indices are places in the list; a bad one does nothing. Adds answer with the new index, or -1 when they fail; those
/// that fly into a slot with the seconds of the flight. For the other arguments see `CSprite`.
class CTSpriteMgr : public CTObjectLMgr<CSprite> {
public:
    using Action = engine::Action;
    using Node = engine::Node;
    using Point = engine::Point;
    using Rect = engine::Rect;
    using Size = engine::Size;
    /// Image names and the parts to cut out of them.
    using Images = CTPairVector<std::string, Rect>;

    CTSpriteMgr();
    ~CTSpriteMgr() override;

    void InitSpriteMgr();
    void FreeSpriteMgr() { DelTObjectLMgr(); }
    /// Lives to the end of the frame, unless it is added to a parent or held by then.
    static CTSpriteMgr* NewSpriteMgr() { return engine::make<CTSpriteMgr>(); }

    /// The slot of a sprite and its rotation. Without sprites it is (0, 0), and `rotation` isn't written.
    Point GetSpritePos(int index, float& rotation) const;

    // Filling. `visible` is set last, so a sprite that waits to fly in can be seen waiting.

    /// These replace all sprites. The first leaves the new ones unplaced, the others fly each into its slot.
    void SetSpriteMgr(Images const& images, bool visible);
    void SetSpriteMgr(Images const& images, Point from, float seconds, bool visible) {
        SetSpriteMgr(images, from, 1, 0, seconds, visible);
    }
    void SetSpriteMgr(Images const& images, Point from, float k0, float a0, float seconds, bool visible);

    /// Lays out the whole list at once.
    int AddSpriteMgr(std::string const& name, bool visible) { return AddSpriteMgr(name, Rect(), visible); }
    int AddSpriteMgr(std::string const& name, Rect cut, bool visible);
    /// Placed in design coordinates.
    int AddSetSpriteMgr(std::string const& name, Point pos, float k, float a, std::uint8_t opacity, bool visible) {
        return AddSetSpriteMgr(name, Rect(), pos, k, a, opacity, visible);
    }
    int AddSetSpriteMgr(std::string const& name, Rect cut, Point pos, float k, float a, std::uint8_t opacity,
                        bool visible);
    /// Placed in the layer's space with engine scales.
    int AddSetSpriteMgrLocal(std::string const& name, Point pos, float scaleX, float scaleY, float a,
                             std::uint8_t opacity, bool visible) {
        return AddSetSpriteMgrLocal(name, Rect(), pos, scaleX, scaleY, a, opacity, visible);
    }
    int AddSetSpriteMgrLocal(std::string const& name, Rect cut, Point pos, float scaleX, float scaleY, float a,
                             std::uint8_t opacity, bool visible);

    // As the placements of `CSprite` with these names.

    int AddSpritePosLayer(Node* node, std::string const& name, Point pos, float k, float a, std::uint8_t opacity,
                          int flips);
    int AddSpritePosLayer(Node* node, Size size, std::string const& name, Point pos, float k, float a,
                          std::uint8_t opacity, int flips);
    int AddSpritePosLayerXY(Node* node, std::string const& name, Point pos, float kx, float ky, float a,
                            std::uint8_t opacity, int flips);
    int AddSpritePosLayerXY(Node* node, Size size, std::string const& name, Point pos, float kx, float ky, float a,
                            std::uint8_t opacity, int flips);
    int AddSpriteCenterPosLayer(Node* node, std::string const& name, Point pos, float k, float a, std::uint8_t opacity,
                                int flips);
    int AddSpriteCenterPosLayer(Node* node, Size size, std::string const& name, Point pos, float k, float a,
                                std::uint8_t opacity, int flips);
    int AddSpriteCenterPosLayerXY(Node* node, std::string const& name, Point pos, float kx, float ky, float a,
                                  std::uint8_t opacity, int flips);
    int AddSpriteCenterPosLayerXY(Node* node, Size size, std::string const& name, Point pos, float kx, float ky,
                                  float a, std::uint8_t opacity, int flips);

    /// Moves from `from` to `to`, which shows it, and ends with `done`.
    int AddSpriteMgr(std::string const& name, Point from, Point to, Action* done, float k0, float k1, float a0,
                     float a1, float seconds, bool visible) {
        return AddSpriteMgr(name, Rect(), from, to, done, k0, k1, a0, a1, seconds, visible);
    }
    int AddSpriteMgr(std::string const& name, Rect cut, Point from, Point to, Action* done, float k0, float k1,
                     float a0, float a1, float seconds, bool visible);

    /// Flies into its slot. With `glide` the others make room when it arrives, else at once.
    float AddSpriteMgr(std::string const& name, Point from, bool glide, float seconds, float delay, bool visible) {
        return AddSpriteMgr(name, Rect(), from, 1, 0, glide, seconds, delay, visible);
    }
    float AddSpriteMgr(std::string const& name, Rect cut, Point from, bool glide, float seconds, float delay,
                       bool visible) {
        return AddSpriteMgr(name, cut, from, 1, 0, glide, seconds, delay, visible);
    }
    float AddSpriteMgr(std::string const& name, Point from, float k0, float a0, bool glide, float seconds, float delay,
                       bool visible) {
        return AddSpriteMgr(name, Rect(), from, k0, a0, glide, seconds, delay, visible);
    }
    float AddSpriteMgr(std::string const& name, Rect cut, Point from, float k0, float a0, bool glide, float seconds,
                       float delay, bool visible);

    // Changing

    /// Changes the image behind a horizontal flip.
    void ChangeSpriteMgr(int index, std::string const& name, float seconds, bool visible) {
        ChangeSpriteMgr(index, name, Rect(), seconds, visible);
    }
    void ChangeSpriteMgr(int index, std::string const& name, Rect cut, float seconds, bool visible);
    /// Flips every sprite to the image that it has. Returns the seconds that this takes.
    float OpenSpriteMgr(float seconds);

    // All sprites together. They become opaque and unflipped, and are moved off where they are now.

    void SetSpriteMgr(float k, float a);
    void SetSpriteMgr(Point offset, float k, float a);
    /// Only the last sprite's move ends with `done`.
    void ActionSpriteMgr(float seconds, Point offset, float k, float a, Action* done, bool loop);
    void ActionSpriteMgr(float seconds, Point offset1, Point offset2, float k0, float k1, float a0, float a1,
                         Action* done, bool loop);
    void StopActionSpriteMgr();

    // Layout and order. Both layouts delete the queued sprites first.

    void SetSpritePos();
    /// By moves that take no time: they come with the next frame, stop what a sprite does, and show it.
    void MoveSpritePos();
    /// Lays out all others so, and deletes nothing.
    void MoveSpritePos_Except(int index);
    /// The two change places. `move` as for the two layouts.
    void SwapSprite(int a, int b, bool move);
    /// Inserts the sprite at `b` before the one at `a`.
    void MoveSprite(int a, int b, bool move);

    // Removing

    /// Flies all sprites to `to`, where they are deleted. Returns the seconds of the flight; 0 without sprites.
    float DelSpriteMgr(Point to, float k, float a, bool glide, float seconds);
    float DelSpriteMgr(int index, Point to, float k, float a, bool glide, float seconds);
    void NoMoveDelSprite() { DelIdleTObjectLMgr(); }

    // Touch, once `SetTouchType` has switched it on. Owners read `m_nTouchIndex`; nobody is told.

    /// The topmost sprite that covers a point of the layer's space, or -1.
    int TouchSprite(Point point) const;

    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void fingersDown(engine::Touches touches) override;
    void fingersMoved(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;

    CFPosInfo m_cPosInfo;        ///< Whoever deals into slots sets its area and size.
    float m_fRangeRotate = 0;    ///< Radians, of the whole fan.
    float m_fScale = 0.5f;       ///< Of the sprites in their slots.
    float m_fTouchScale = 1;     ///< By which a lifted sprite grows.
    bool m_bTouchScale = false;  ///< The sprite under the finger is lifted: bigger, upright and on top.
    int m_nTouchIndex = -1;      ///< As the list was at the touch.

protected:
    /// The finger slides to a point of the layer's space. True when it enters a sprite.
    bool SlideTo(Point point);
    /// It has left the sprite at `m_nTouchIndex`.
    virtual void LeaveTouched();
    /// A sprite is lifted, or put down by the inverse factor.
    virtual void GrowTouched(CSprite& sprite, float factor);

private:
    struct tagSlot {
        Point pos;
        float rotation = 0;
    };

    tagSlot SlotOf(int index) const;
    /// Adds a sprite, has `dress(sprite, index)` give it its looks, and sets its visibility, where one is given.
    template <class Dress>
    int AddDressed(std::string const& name, Rect cut, std::optional<bool> visible, Dress dress);
    float FlyIntoSlot(int index, Point from, float k0, float a0, float seconds, Action* done, float delay);
    void PutIntoSlot(int index, bool move);
    /// Ends at the size that sprites have in their slots.
    float Flip(CSprite& sprite, float seconds, std::string const& name, Rect cut) const;
    void LayOut(bool move);
    Action* LayoutCall(bool move);
    void QueueAndFly(int index, Point to, float k, float a, float seconds, Action* done);

    bool PickUp(Point point);
    void Lift(CSprite* sprite);
    void PutDown();

    engine::Weak<CSprite> m_pLifted;
};

/// The hand without a growing touch: the sprite under the finger is only drawn on top, with `m_bTouchScale`, and the
/// finger lets go of a sprite that it leaves. It takes touches from the start.
class CSpriteMgr : public CTSpriteMgr {
public:
    CSpriteMgr();
    ~CSpriteMgr() override;

    CSprite* GetSpriteMgr(int index) const { return GetTObjectLMgr(index); }
    void ReOrderSprite() { OrderTObjectLMgr(); }
    void MoveOrderSprite(int index, int z) { OrderTObjectLMgr(index, z); }
    void ShowSpriteMgr(int index, bool visible);
    void ShowSpriteMgr(bool visible) { VisibleTObjectLMgr(visible); }

    using CTSpriteMgr::AddSetSpriteMgr;
    int AddSetSpriteMgr(std::string const& name, Point pos, float k, float a, bool visible) {
        return CTSpriteMgr::AddSetSpriteMgr(name, pos, k, a, engine::kOpaque, visible);
    }
    int AddSetSpriteMgr(std::string const& name, Rect cut, Point pos, float k, float a, bool visible) {
        return CTSpriteMgr::AddSetSpriteMgr(name, cut, pos, k, a, engine::kOpaque, visible);
    }

    using CTSpriteMgr::DelSpriteMgr;
    void DelSpriteMgr(int index) { DelTObjectLMgr(index); }
    void DelSpriteMgr() { DelTObjectLMgr(); }

    void fingerMoved(engine::Touch const& touch) override;

protected:
    void LeaveTouched() override;
    void GrowTouched(CSprite&, float) override {}
};
