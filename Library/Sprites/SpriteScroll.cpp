/*
 * Scrolls a strip without end by handing over from one copy of the image to the next. A copy runs
 * until its right edge meets the strip's; `AddSpritePos` then sends it out to the left and starts
 * another at the right end.
 */
#include "Library/Sprites/SpriteScroll.h"

#include "Engine/Actions.h"

namespace {

/// In which the diagonal of the design area is passed.
constexpr float kCrossingSeconds = 6;

}  // namespace

CSpriteScroll::CSpriteScroll() = default;

CSpriteScroll::~CSpriteScroll() { FreeSpriteScroll(); }

int CSpriteScroll::CreateSpriteScroll(std::string const& image, engine::Rect strip) {
    DelSpriteScroll();
    m_strImage = image;
    m_rcStrip = strip;
    return AddCopy(strip.origin.x);
}

int CSpriteScroll::AddCopy(float x) {
    CSprite* copy = nullptr;
    int const index = AddTObjectLMgr(&copy);
    if (index < 0) return -1;
    copy->CreateSprite(m_strImage, {x, m_rcStrip.origin.y}, 1, 0, engine::kOpaque, 0);
    if (copy->size().isEmpty()) {  // It would arrive at once, and so would all that follow it.
        DelTObjectLMgr(index);
        return -1;
    }
    Send(*copy, m_rcStrip.maxX() - copy->size().width, &CSpriteScroll::AddSpritePos);
    return index;
}

void CSpriteScroll::Send(CSprite& copy, float x, void (CSpriteScroll::*arrived)()) {
    engine::Point const to(x, m_rcStrip.origin.y);
    // One speed for all copies keeps the seam between them closed. A design area of 800 x 600 has
    // a diagonal of 1000, so 500 units take 3 seconds.
    float const speed = gtResizeInfo.m_cOriginArea.Size().Length() / kCrossingSeconds;
    float const seconds = gtResizeInfo.MoveVelocityTime(speed, ToFPoint(copy.GetDesignPos()), ToFPoint(to));
    copy.MoveSprite(seconds, to, 1, 0, engine::actions::call({this, arrived}), 0, 0);
}

void CSpriteScroll::AddSpritePos() {
    DelSpritePos();
    for (CSprite* const copy : m_cObjects) Send(*copy, -copy->size().width, &CSpriteScroll::DelSpritePos);
    // Added after the loop, which would otherwise send the new copy straight out.
    AddCopy(m_rcStrip.maxX());
}
