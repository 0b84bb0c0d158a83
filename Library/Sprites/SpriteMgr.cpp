/*
 * Keeps a list of sprites with a slot for each, worked out from its index and the count, and adds,
 * turns, moves and removes them. New sprites come in through `AddDressed`, which loads the image
 * and lets the caller place it or start its flight. A layout deletes the sprites queued for
 * removal, puts the rest into their slots and restores the order; removal flights run it as their
 * end call. The touch handlers share `m_nTouchIndex`, the sprite last hit, and `m_pLifted`, the
 * one now enlarged, which `PutDown` shrinks again.
 */
#include "Library/Sprites/SpriteMgr.h"

#include "Engine/Actions.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/InsertType.h"

CTSpriteMgr::CTSpriteMgr() { InitSpriteMgr(); }

CTSpriteMgr::~CTSpriteMgr() { FreeSpriteMgr(); }

// The lifted sprite is only forgotten here, not shrunk; a touch index of -1 means that no sprite
// is touched.
void CTSpriteMgr::InitSpriteMgr() {
    m_cPosInfo.ClearFPosInfo();
    m_cPosInfo.SetInsertType(InsertType_AreaFillToLeftRight, InsertType_AreaFillToTopBottom);
    m_fRangeRotate = 0;
    m_fScale = 0.5f;
    m_fTouchScale = 1;
    m_bTouchScale = false;
    m_nTouchIndex = -1;
    m_pLifted = {};
}

// Slots

engine::Point CTSpriteMgr::GetSpritePos(int index, float& rotation) const {
    int const count = TotalTObjectLMgr();
    // Guards the division by `count` below. `rotation` then stays as the caller had it.
    if (count == 0) return {};
    rotation = kRadianToDegree *
               CFPosInfo::FindRangeRotate(m_fRangeRotate, index, count, CFPosInfo::kFanCenter, /*perGap=*/true);
    // All sprites share one row of `count` columns: of 5 sprites, index 3 is at column 3, row 0.
    // The position thus depends on the count too, which is why adding or removing one can shift
    // the others.
    return ToEnginePoint(
        m_cPosInfo.FindPos({index % count, index / count}, {count, 0}, /*useCol=*/false, /*inRect=*/true));
}

CTSpriteMgr::tagSlot CTSpriteMgr::SlotOf(int index) const {
    tagSlot slot;
    slot.pos = GetSpritePos(index, slot.rotation);
    return slot;
}

// `index` must be valid, as it is not checked. The flight ends at the slot's place and rotation
// and at `m_fScale`; `delay` is the wait before the start, during which `MoveSprite` hides the
// sprite.
float CTSpriteMgr::FlyIntoSlot(int index, Point from, float k0, float a0, float seconds, Action* done, float delay) {
    tagSlot const slot = SlotOf(index);
    return m_cObjects[index]->MoveSprite(seconds, from, slot.pos, k0, m_fScale, a0, slot.rotation, done, delay, 0);
}

// Either way stops short of the order: the callers that change it call `OrderTObjectLMgr`
// themselves. Placing without a move also makes the sprite opaque and takes off its flips.
void CTSpriteMgr::PutIntoSlot(int index, bool move) {
    tagSlot const slot = SlotOf(index);
    CSprite& sprite = *m_cObjects[index];
    if (&sprite == m_pLifted.get()) m_pLifted = {};  // It gets its slot's size now, and must not shrink from that.
    if (move) {
        sprite.MoveSprite(0, slot.pos, m_fScale, slot.rotation, nullptr, 0, 0);
    } else {
        sprite.SetSpritePos(slot.pos, m_fScale, slot.rotation, engine::kOpaque, 0);
    }
}

// Filling

template <class Dress>
int CTSpriteMgr::AddDressed(std::string const& name, Rect cut, std::optional<bool> visible, Dress dress) {
    // The sprite is in the list before `dress` runs, so slots worked out there already count it.
    // The image is loaded first, because placing by a corner needs the picture's size. `visible`
    // is applied last and wins over what `dress` did; without a value, visibility is left alone.
    // If the list takes no more, the answer is -1 and `dress` never runs.
    CSprite* sprite = nullptr;
    int const index = AddTObjectLMgr(&sprite);
    if (index < 0) return -1;
    sprite->CreateSprite(name, cut);
    dress(*sprite, index);
    if (visible) sprite->setVisible(*visible);
    return index;
}

// Replaces the whole list, but gives the new sprites no slots: that takes a call of `SetSpritePos`
// or `MoveSpritePos`.
void CTSpriteMgr::SetSpriteMgr(Images const& images, bool visible) {
    DelTObjectLMgr();
    for (auto const& [name, cut] : images) AddDressed(name, cut, visible, [](CSprite&, int) {});
}

void CTSpriteMgr::SetSpriteMgr(Images const& images, Point from, float k0, float a0, float seconds, bool visible) {
    DelTObjectLMgr();
    for (auto const& [name, cut] : images) {
        AddDressed(name, cut, visible,
                   [&](CSprite&, int index) { FlyIntoSlot(index, from, k0, a0, seconds, nullptr, 0); });
    }
}

// One sprite more changes the count, so all are placed anew. That layout also deletes sprites
// still queued for removal.
int CTSpriteMgr::AddSpriteMgr(std::string const& name, Rect cut, bool visible) {
    int const index = AddDressed(name, cut, visible, [](CSprite&, int) {});
    if (index >= 0) SetSpritePos();
    return index;
}

// Places just the new sprite, outside the slots, and leaves the others alone. The next layout
// takes it into its slot like the rest.
int CTSpriteMgr::AddSetSpriteMgr(std::string const& name, Rect cut, Point pos, float k, float a, std::uint8_t opacity,
                                 bool visible) {
    return AddDressed(name, cut, visible, [&](CSprite& sprite, int) { sprite.SetSpritePos(pos, k, a, opacity, 0); });
}

int CTSpriteMgr::AddSetSpriteMgrLocal(std::string const& name, Rect cut, Point pos, float scaleX, float scaleY, float a,
                                      std::uint8_t opacity, bool visible) {
    return AddDressed(name, cut, visible,
                      [&](CSprite& sprite, int) { sprite.SetSpritePosLocal(pos, scaleX, scaleY, a, opacity, 0); });
}

// This and the other layer forms pass no visibility, so the sprite keeps the one it has. A null
// `node` stands for the sprite's parent.
int CTSpriteMgr::AddSpritePosLayer(Node* node, std::string const& name, Point pos, float k, float a,
                                   std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {},
                      [&](CSprite& sprite, int) { sprite.SetSpritePosLayer(node, pos, k, a, opacity, flips); });
}

int CTSpriteMgr::AddSpritePosLayer(Node* node, Size size, std::string const& name, Point pos, float k, float a,
                                   std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {},
                      [&](CSprite& sprite, int) { sprite.SetSpritePosLayer(node, size, pos, k, a, opacity, flips); });
}

int CTSpriteMgr::AddSpritePosLayerXY(Node* node, std::string const& name, Point pos, float kx, float ky, float a,
                                     std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {},
                      [&](CSprite& sprite, int) { sprite.SetSpritePosLayerXY(node, pos, kx, ky, a, opacity, flips); });
}

int CTSpriteMgr::AddSpritePosLayerXY(Node* node, Size size, std::string const& name, Point pos, float kx, float ky,
                                     float a, std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {}, [&](CSprite& sprite, int) {
        sprite.SetSpritePosLayerXY(node, size, pos, kx, ky, a, opacity, flips);
    });
}

int CTSpriteMgr::AddSpriteCenterPosLayer(Node* node, std::string const& name, Point pos, float k, float a,
                                         std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {},
                      [&](CSprite& sprite, int) { sprite.SetSpriteCenterPosLayer(node, pos, k, a, opacity, flips); });
}

int CTSpriteMgr::AddSpriteCenterPosLayer(Node* node, Size size, std::string const& name, Point pos, float k, float a,
                                         std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {}, [&](CSprite& sprite, int) {
        sprite.SetSpriteCenterPosLayer(node, size, pos, k, a, opacity, flips);
    });
}

int CTSpriteMgr::AddSpriteCenterPosLayerXY(Node* node, std::string const& name, Point pos, float kx, float ky, float a,
                                           std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {}, [&](CSprite& sprite, int) {
        sprite.SetSpriteCenterPosLayerXY(node, pos, kx, ky, a, opacity, flips);
    });
}

int CTSpriteMgr::AddSpriteCenterPosLayerXY(Node* node, Size size, std::string const& name, Point pos, float kx,
                                           float ky, float a, std::uint8_t opacity, int flips) {
    return AddDressed(name, Rect(), {}, [&](CSprite& sprite, int) {
        sprite.SetSpriteCenterPosLayerXY(node, size, pos, kx, ky, a, opacity, flips);
    });
}

// The move shows the sprite, whatever `visible` says.
int CTSpriteMgr::AddSpriteMgr(std::string const& name, Rect cut, Point from, Point to, Action* done, float k0, float k1,
                              float a0, float a1, float seconds, bool /*visible*/) {
    // When the sprite cannot be added, no move starts and `done` is not run.
    return AddDressed(name, cut, {},
                      [&](CSprite& sprite, int) { sprite.MoveSprite(seconds, from, to, k0, k1, a0, a1, done, 0, 0); });
}

// With `glide` the others stay put until the flight is over, and then move to their new slots.
// Without it they set off at once, and the end call just sets everything in place. Returns the
// time until that call, or 0 when no sprite was added.
float CTSpriteMgr::AddSpriteMgr(std::string const& name, Rect cut, Point from, float k0, float a0, bool glide,
                                float seconds, float delay, bool visible) {
    float flight = 0;
    AddDressed(name, cut, visible, [&](CSprite&, int index) {
        flight = FlyIntoSlot(index, from, k0, a0, seconds, LayoutCall(glide), delay);
        if (!glide) MoveSpritePos_Except(index);
    });
    return flight;
}

// Changing

float CTSpriteMgr::Flip(CSprite& sprite, float seconds, std::string const& name, Rect cut) const {
    CFPoint fit;
    ToPosMake::MakeResizeScale(fit.x, fit.y);
    return sprite.ChangeSprite(seconds, name, cut, fit * m_fScale, false);
}

// Visibility changes at once, not when the new image appears. An index without a sprite is
// ignored.
void CTSpriteMgr::ChangeSpriteMgr(int index, std::string const& name, Rect cut, float seconds, bool visible) {
    CSprite* const sprite = GetTObjectLMgr(index);
    if (!sprite) return;
    Flip(*sprite, seconds, name, cut);
    sprite->setVisible(visible);
}

// Each sprite turns to the image that it already names, so the pictures stay and only the turn is
// seen. Returns 0 for an empty list.
float CTSpriteMgr::OpenSpriteMgr(float seconds) {
    float longest = 0;
    for (CSprite* const sprite : m_cObjects) {
        longest = std::max(longest, Flip(*sprite, seconds, sprite->GetImageName(), sprite->GetImageCut()));
    }
    return longest;
}

// All sprites together

void CTSpriteMgr::SetSpriteMgr(float k, float a) {
    for (CSprite* const sprite : m_cObjects) sprite->SetSpritePos(k, a, engine::kOpaque, 0);
}

void CTSpriteMgr::SetSpriteMgr(Point offset, float k, float a) {
    for (CSprite* const sprite : m_cObjects) {
        // The offset counts from where the sprite is now, so repeated calls add up: from {480,
        // 90}, two calls with {0, 20} lead to {480, 130}.
        sprite->SetSpritePos(sprite->GetDesignPos() + offset, k, a, engine::kOpaque, 0);
    }
}

// All moves take the same time, so `done` is given to the last sprite alone and runs once for the
// whole list, or once per leg with `loop`. With an empty list it does not run at all.
void CTSpriteMgr::ActionSpriteMgr(float seconds, Point offset, float k, float a, Action* done, bool loop) {
    for (CSprite* const sprite : m_cObjects) {
        Point const to = sprite->GetDesignPos() + offset;
        Action* const end = sprite == m_cObjects.back() ? done : nullptr;
        if (loop) {
            sprite->MoveSpriteLoop(seconds, to, k, a, end, 0, 0);
        } else {
            sprite->MoveSprite(seconds, to, k, a, end, 0, 0);
        }
    }
}

// Both offsets count from the place before the move. A sprite at {100, 50} with offsets {0, -20}
// and {0, 0} starts at {100, 30} and comes back to {100, 50}.
void CTSpriteMgr::ActionSpriteMgr(float seconds, Point offset1, Point offset2, float k0, float k1, float a0, float a1,
                                  Action* done, bool loop) {
    for (CSprite* const sprite : m_cObjects) {
        Point const pos = sprite->GetDesignPos();
        Action* const end = sprite == m_cObjects.back() ? done : nullptr;
        if (loop) {
            sprite->MoveSpriteLoop(seconds, pos + offset1, pos + offset2, k0, k1, a0, a1, end, 0, 0);
        } else {
            sprite->MoveSprite(seconds, pos + offset1, pos + offset2, k0, k1, a0, a1, end, 0, 0);
        }
    }
}

void CTSpriteMgr::StopActionSpriteMgr() {
    for (CSprite* const sprite : m_cObjects) sprite->StopSprite();
}

// Layout and order

void CTSpriteMgr::SetSpritePos() { LayOut(/*move=*/false); }

void CTSpriteMgr::MoveSpritePos() { LayOut(/*move=*/true); }

// Deleting comes first, since it changes the count and the indices from which the slots are worked
// out.
void CTSpriteMgr::LayOut(bool move) {
    DelList();
    for (int i = 0; i < TotalTObjectLMgr(); ++i) PutIntoSlot(i, move);
    OrderTObjectLMgr();
}

// Either method ends in `LayOut`, so this call also deletes what `QueueAndFly` has queued.
engine::Action* CTSpriteMgr::LayoutCall(bool move) {
    return engine::actions::call({this, move ? &CTSpriteMgr::MoveSpritePos : &CTSpriteMgr::SetSpritePos});
}

// The sprite at `index` is left out because a new move would stop its flight. Nothing is deleted
// or reordered here; that is left to the layout at the flight's end.
void CTSpriteMgr::MoveSpritePos_Except(int index) {
    for (int i = 0; i < TotalTObjectLMgr(); ++i) {
        if (i != index) PutIntoSlot(i, /*move=*/true);
    }
}

// The count stays the same and just two sprites change index, so the others need no new slot.
// Sprites queued for removal stay queued.
void CTSpriteMgr::SwapSprite(int a, int b, bool move) {
    if (a == b || !m_cObjects.SwapVector(a, b)) return;
    PutIntoSlot(a, move);
    PutIntoSlot(b, move);
    OrderTObjectLMgr();
}

// Unlike a swap, this can shift the sprites between the two places as well, hence the full layout.
void CTSpriteMgr::MoveSprite(int a, int b, bool move) {
    if (a == b || !GetTObjectLMgr(a) || !m_cObjects.MoveVector(a, b)) return;
    LayOut(move);
}

// Removing

void CTSpriteMgr::QueueAndFly(int index, Point to, float k, float a, float seconds, Action* done) {
    // The sprite stays in the list, and keeps its index, until a layout calls `DelList`.
    AddDelList(index);
    m_cObjects[index]->MoveSprite(seconds, to, k, a, done, 0, 0);
}

// Just the last flight carries the layout: with 3 sprites, 0 and 1 get no end call and 2 gets it.
// An earlier layout would delete sprites still on their way, as all are queued by then.
float CTSpriteMgr::DelSpriteMgr(Point to, float k, float a, bool glide, float seconds) {
    int const last = TotalTObjectLMgr() - 1;
    for (int i = 0; i <= last; ++i) QueueAndFly(i, to, k, a, seconds, i == last ? LayoutCall(glide) : nullptr);
    return last < 0 ? 0 : seconds;
}

float CTSpriteMgr::DelSpriteMgr(int index, Point to, float k, float a, bool glide, float seconds) {
    if (!GetTObjectLMgr(index)) return 0;
    QueueAndFly(index, to, k, a, seconds, LayoutCall(glide));
    return seconds;
}

// Touch

int CTSpriteMgr::TouchSprite(Point point) const {
    // Searches from the back of the list, so that of overlapping sprites the one with the highest
    // index is hit. Gives -1 when there is none.
    int index = TotalTObjectLMgr() - 1;
    while (index >= 0 && !m_cObjects[index]->IsSpriteArea(point)) --index;
    return index;
}

// Works on the present scale, so a second call with the inverse factor undoes the first: 0.5 times
// 1.25 is 0.625, and times 0.8 it is 0.5 again. Rotation, opacity and flips are not brought back.
void CTSpriteMgr::GrowTouched(CSprite& sprite, float factor) {
    sprite.setScaleX(sprite.scaleX() * factor);
    sprite.setScaleY(sprite.scaleY() * factor);
    sprite.setRotation(0);
    sprite.setOpacity(engine::kOpaque);
    sprite.setFlippedX(false);
    sprite.setFlippedY(false);
}

// At most one sprite is enlarged at a time, and the test against `m_pLifted` keeps it from growing
// twice. The z value is set even then, because `LeaveTouched` may have put the sprite back in
// order. The count is higher than any index.
void CTSpriteMgr::Lift(CSprite* sprite) {
    if (!m_bTouchScale) return;
    if (sprite != m_pLifted.get()) {
        PutDown();
        GrowTouched(*sprite, m_fTouchScale);
        m_pLifted = sprite;
    }
    sprite->setZ(TotalTObjectLMgr());
}

// `m_fTouchScale` must be the same as at the lift, and not 0, or the old size does not return.
void CTSpriteMgr::PutDown() {
    if (CSprite* const sprite = m_pLifted.get()) GrowTouched(*sprite, 1 / m_fTouchScale);
    m_pLifted = {};
}

// What is still lifted is put down first, so the search meets all sprites at their normal size.
bool CTSpriteMgr::PickUp(Point point) {
    PutDown();
    m_nTouchIndex = TouchSprite(point);
    if (m_nTouchIndex < 0) return false;
    Lift(m_cObjects[m_nTouchIndex]);
    return true;
}

// True only when the finger comes upon a sprite anew. Over a gap the order is restored, but the
// enlarged sprite keeps its size until another is lifted or the finger goes up.
bool CTSpriteMgr::SlideTo(Point point) {
    CSprite const* const touched = GetTObjectLMgr(m_nTouchIndex);
    if (touched && touched->IsSpriteArea(point)) return false;
    if (touched) LeaveTouched();
    int const hit = TouchSprite(point);
    if (hit < 0) return false;
    m_nTouchIndex = hit;
    Lift(m_cObjects[hit]);
    return true;
}

void CTSpriteMgr::LeaveTouched() {
    if (m_bTouchScale) OrderTObjectLMgr(m_nTouchIndex, m_nTouchIndex);
}

bool CTSpriteMgr::fingerDown(engine::Touch const& touch) {
    Point const point = fromWindow(touch.location);
    TouchBegan(point);
    return PickUp(point);
}

void CTSpriteMgr::fingerMoved(engine::Touch const& touch) {
    Point const point = fromWindow(touch.location);
    TouchMoved(point);
    SlideTo(point);
}

// `m_nTouchIndex` is kept, so the sprite last touched can still be told after the finger is gone.
void CTSpriteMgr::fingerUp(engine::Touch const& touch) {
    TouchEnded(fromWindow(touch.location));
    PutDown();
    if (m_bTouchScale) OrderTObjectLMgr();
}

// Just the first finger counts, here and in the two handlers below.
void CTSpriteMgr::fingersDown(engine::Touches touches) {
    TouchBegan(touches[0].location);
    PickUp(fromWindow(touches[0].location));
}

void CTSpriteMgr::fingersMoved(engine::Touches touches) {
    Point const point = fromWindow(touches[0].location);
    // A sprite reached by sliding gets the press that it missed when the finger went down
    // elsewhere. `m_nTouchIndex` is valid here, as `SlideTo` has just set it.
    if (SlideTo(point)) m_cObjects[m_nTouchIndex]->TouchDown(point);
}

void CTSpriteMgr::fingersUp(engine::Touches touches) {
    TouchEnded(touches[0].location);
    PutDown();
    if (m_bTouchScale) OrderTObjectLMgr();
}

// The hand that only raises

CSpriteMgr::CSpriteMgr() {
    // The base constructor has already set up the area fill and a scale of 0.5; both are replaced
    // here.
    m_cPosInfo.ClearFPosInfo();
    m_fScale = 1;
    SetTouchType(TOUCHTYPE_SETS);
}

CSpriteMgr::~CSpriteMgr() = default;

void CSpriteMgr::ShowSpriteMgr(int index, bool visible) {
    if (CSprite* const sprite = GetSpriteMgr(index)) sprite->setVisible(visible);
}

void CSpriteMgr::fingerMoved(engine::Touch const& touch) { SlideTo(fromWindow(touch.location)); }

// The base needs the old index to restore the order, so it is reset afterwards. With -1, a return
// to the same sprite counts as a new hit in `SlideTo`.
void CSpriteMgr::LeaveTouched() {
    CTSpriteMgr::LeaveTouched();
    m_nTouchIndex = -1;
}
