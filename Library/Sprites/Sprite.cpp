/*
 * Gives a sprite its image, places it, and moves it over time. The timed moves follow one path:
 * ToPosMake builds the parallel actions from the size the picture has at that moment, they are
 * strung together with delays and the `done` action, and Start stops the old run and begins the
 * new one. Since size and scale are read from the sprite while the actions are being built, the
 * order of placing, measuring and starting matters. The seconds returned let a caller time what
 * comes next.
 */
#include "Library/Sprites/Sprite.h"

#include "Engine/Actions.h"
#include "Library/Sprites/SpriteMgr.h"
#include "Library/View/SpriteInfo.h"

namespace actions = engine::actions;

CSprite::CSprite() = default;

CSprite::~CSprite() = default;

// The image

void CSprite::CreateSprite(std::string const& name, Rect cut) {
    // The same name and cut need no work, unless that image is still waiting to be set because
    // loading failed or ChangeSprite hasn't reached its middle.
    if (!m_bImageWaits && name == m_strImage && cut == m_rtImage) return;
    NameImage(name, cut);
    SetSpriteImage();
}

void CSprite::SetSpriteImage() {
    // A failed change keeps the flag up, so the next CreateSprite with the same name tries again.
    m_bImageWaits = !ChangeImage();
    if (!texture()) return;
    // Smoothing only blurs a picture whose pixels are those of the screen. At any other size its edges need it.
    CFPoint fit;
    ToPosMake::MakeResizeScale(fit.x, fit.y);
    texture()->setSmooth(!fit.IsValue(1));
}

void CSprite::SetSpritePosLocal(Point pos, float scaleX, float scaleY, float a, std::uint8_t opacity, int flips) {
    setPosition(pos);
    setScaleX(scaleX);
    setScaleY(scaleY);
    setRotation(a);
    setOpacity(opacity);
    // The bits only switch mirroring on: with 0 the sprite keeps the flips it has.
    if (flips & SPRITEFLIP_X) setFlippedX(true);
    if (flips & SPRITEFLIP_Y) setFlippedY(true);
}

// Timed moves

CSprite::Size CSprite::PictureSize() const {
    CFPoint fit;
    ToPosMake::MakeResizeScale(fit.x, fit.y);
    // Takes the screen's fit out of the scale again: a sprite at scaleX 3 with a fit of 2 is
    // measured at 1.5.
    return ToPosMake::MakeNodeSize(this, scaleX() / fit.x, scaleY() / fit.y);
}

CSprite::Point CSprite::GetDesignPos() const {
    return ToPosMake::MakeOriginPos(position(), ToEngineSize(ToFPoint(PictureSize()) * gtResizeInfo.m_cTexScale));
}

// `seconds` is only handed back and doesn't time anything, so callers must add up the durations of
// their steps themselves.
float CSprite::Start(float seconds, std::vector<Action*> const& steps) {
    StopSprite();
    run(actions::sequence(steps));
    return seconds;
}

float CSprite::ActionSprite(float seconds, float delay, Point to, float k, float a, int fade, Action* done) {
    Action* const move = actions::together(ToPosMake::MakeArrayChild(PictureSize(), seconds, to, k, a, fade));
    if (fade == FADETYPE_IN) setOpacity(0);  // Already in the frame that is drawn before the action's first step.
    // The delay follows the move and holds back `done`: with 0.5 seconds and a delay of 0.2,
    // `done` runs at 0.7, the time returned.
    return Start(seconds + delay, {move, actions::delay(delay), done});
}

float CSprite::ActionSprite(float seconds1, float seconds2, Point to1, Point to2, float k1, float k2, float a1,
                            float a2, int fade1, int fade2, Action* done, float delay) {
    Action* const first = actions::together(ToPosMake::MakeArrayChild(PictureSize(), seconds1, to1, k1, a1, fade1));
    // Built now though it runs later, so both legs use the size from before the first one.
    Action* const second = actions::together(ToPosMake::MakeArrayChild(PictureSize(), seconds2, to2, k2, a2, fade2));
    if (fade1 == FADETYPE_IN) setOpacity(0);
    // Here the delay lies between the legs: with 1 and 2 seconds and a delay of 0.5, the second
    // leg starts at 1.5 and `done` runs at 3.5.
    return Start(seconds1 + seconds2 + delay, {first, actions::delay(delay), second, done});
}

float CSprite::ActionSpriteFade(float seconds, float delay, Point to, float k, float a, std::uint8_t opacity,
                                Action* done) {
    Action* const move = actions::together(ToPosMake::MakeArrayFadeChild(PictureSize(), seconds, to, k, a, opacity));
    // The opacity isn't reset first, so the fade sets out from whatever the sprite has.
    return Start(seconds + delay, {move, actions::delay(delay), done});
}

float CSprite::ActionSpriteFade(float seconds1, float seconds2, Point to1, Point to2, float k1, float k2, float a1,
                                float a2, std::uint8_t opacity1, std::uint8_t opacity2, Action* done, float delay) {
    Action* const first =
        actions::together(ToPosMake::MakeArrayFadeChild(PictureSize(), seconds1, to1, k1, a1, opacity1));
    Action* const second =
        actions::together(ToPosMake::MakeArrayFadeChild(PictureSize(), seconds2, to2, k2, a2, opacity2));
    return Start(seconds1 + seconds2 + delay, {first, actions::delay(delay), second, done});
}

// One way of a move: wait, show, move, wait, `done`. Steps that aren't needed are passed as null,
// so `sequence` has to go on past a null.
engine::Action* CSprite::Leg(ToPosMake::ActionSet const& set, Action* done, float before, float after) {
    bool const waits = before != 0;
    return actions::sequence({waits ? actions::delay(before) : nullptr,
                              waits ? actions::call({this, &CSprite::ShowSprite}) : nullptr, actions::together(set),
                              after != 0 ? actions::delay(after) : nullptr, done});
}

float CSprite::MoveSprite(float seconds, Point to, float k, float a, Action* done, float before, float after) {
    // Hidden while `before` runs; the ShowSprite call in Leg brings it back.
    setVisible(before == 0);
    auto const set = ToPosMake::MakeArrayChild(PictureSize(), seconds, to, k, a, FADETYPE_NONE);
    return Start(seconds + before + after, {Leg(set, done, before, after)});
}

// Measured as it will arrive, or as it sets out when it shrinks to nothing. The action reads what it starts from in its
// first step.
float CSprite::MoveSprite(float seconds, Point from, Point to, float k0, float k1, float a0, float a1, Action* done,
                          float before, float after) {
    // With k0 0.5 and k1 2 it is measured at 2; with k1 0 it is measured at k0, since at scale 0
    // there would be no size to go by.
    SetSpritePos(k1 > 0 ? k1 : k0, a1, engine::kOpaque, 0);
    float const time = MoveSprite(seconds, to, k1, a1, done, before, after);
    SetSpritePos(from, k0, a0, engine::kOpaque, 0);
    return time;
}

float CSprite::Loop(ToPosMake::ActionSet const& there, float seconds, Action* done, float before, float after) {
    setVisible(before == 0);
    // The way back ends at the position, scale and rotation the sprite has now, so a caller must
    // put it at its start before calling Loop.
    ToPosMake::ActionSet const back = {actions::moveTo(seconds, position()),
                                       actions::scaleTo(seconds, scaleX(), scaleY()),
                                       actions::rotateTo(seconds, rotation())};
    // Both legs have the waits and `done`, so `done` runs at each end of the path.
    Action* const legs = actions::sequence({Leg(there, done, before, after), Leg(back, done, before, after)});
    // The time returned is that of one leg: with 1 second and waits of 0.5 each it is 2, while a
    // full round takes 4.
    return Start(seconds + before + after, {actions::forever(legs)});
}

float CSprite::MoveSpriteLoop(float seconds, Point to, float k, float a, Action* done, float before, float after) {
    return Loop(ToPosMake::MakeArrayChild(PictureSize(), seconds, to, k, a, FADETYPE_NONE), seconds, done, before,
                after);
}

float CSprite::MoveSpriteLoop(float seconds, Point from, Point to, float k0, float k1, float a0, float a1, Action* done,
                              float before, float after) {
    SetSpritePos(k1 > 0 ? k1 : k0, a1, engine::kOpaque, 0);
    auto const there = ToPosMake::MakeArrayChild(PictureSize(), seconds, to, k1, a1, FADETYPE_NONE);
    // Must come after the measuring above and before Loop, which takes the end of the way back
    // from the sprite as it stands.
    SetSpritePos(from, k0, a0, engine::kOpaque, 0);
    return Loop(there, seconds, done, before, after);
}

float CSprite::ChangeSprite(float seconds, std::string const& name, Rect cut, CFPoint k, bool vertical) {
    NameImage(name, cut);
    if (seconds == 0) {
        SetSpriteImage();
        return 0;
    }
    // Until SetSpriteImage has run, the new name is stored but the old picture shows; the flag
    // keeps CreateSprite from taking that name as done.
    m_bImageWaits = true;
    CFPoint const scale(scaleX(), scaleY());
    // Squeezes the picture to a line, where the swap can't be seen. With `vertical` and a scale of
    // 2 by 2 it shrinks to 2 by 0 in the first half of the time, then opens to `end` in the
    // second.
    CFPoint const line = vertical ? CFPoint(scale.x, 0) : CFPoint(0, scale.y);
    CFPoint const end = k.IsClear() ? scale : k;
    return Start(seconds,
                 {actions::scaleTo(seconds / 2, line.x, line.y), actions::call({this, &CSprite::SetSpriteImage}),
                  actions::scaleTo(seconds / 2, end.x, end.y)});
}

// The rest

void CSprite::SetSpriteInfo(Node* node, Size size, tagSpriteInfo const* info, Point offset, bool center, bool layer,
                            int flips) {
    if (!info) return;
    CreateSprite(info->m_strName);
    tagPlacing how{.centre = center};
    // The size counts only together with a parent; without both, the placing keeps its defaults.
    if (layer && node) {
        how.parent = node;
        how.layer = size;
    }
    // The offset is added after the conversion, so it has to be in engine units already. Flips
    // from the caller and from the record add up: neither can take back the other's.
    ToPosMake::Place(this, ToEnginePoint(info->m_ptPos) + offset, {info->m_fScaleX, info->m_fScaleY}, info->m_fRotate,
                     info->m_nAlpha, flips | info->m_nFlip, how);
}

void CSprite::CallFuncParent() {
    // The cast gives null for a missing parent or one of another type, and then nothing happens.
    if (auto* const list = dynamic_cast<CTSpriteMgr*>(parent())) list->SetSpritePos();
}
