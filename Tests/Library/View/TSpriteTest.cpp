/*
 * Checks how a sprite finds its image, is placed, takes over records and leaves its parent.
 * Positions go in as design coordinates of the top left corner, but the engine stores the centre
 * in upward window coordinates; GetAreaView converts back, so many tests compare its result. The
 * image pair.png measures 80 x 40, from which most expected areas follow.
 */
#include "Library/View/TSprite.h"

#include "Engine/Actions.h"
#include "Engine/Dialog.h"
#include "Library/View/SpriteInfo.h"
#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Point;
using engine::Rect;
using engine::Size;

class TSprite : public testing::Test {
protected:
    SamplePackage package;
    DesignFit fit{2000, 1280};  // twice the size, from x = 40
    engine::Node* layer = engine::make<engine::Node>();
    CTSprite* sprite = CTSprite::NewSprite("pair.png");
};

TEST_F(TSprite, FindsFramesThenFilesAndKeepsItsImageForNeither) {
    EXPECT_TRUE(sprite->IsImageFrame());
    sprite->setFlippedX(true);
    sprite->CreateSprite("plain.png");
    EXPECT_EQ(sprite->size(), Size(30, 10));
    EXPECT_FALSE(sprite->IsImageFrame());
    EXPECT_TRUE(sprite->isFlippedX());

    sprite->CreateSprite("none.png");
    EXPECT_EQ(sprite->size(), Size(30, 10));
    // The name is recorded although no such image was found, so the name before it is still
    // available as the previous one.
    EXPECT_EQ(sprite->GetImageName(), "none.png");
    // The argument is the sprite's own previous name, which this same call replaces, so it has to
    // be taken over before being overwritten.
    sprite->CreateSprite(sprite->GetPrevImageName());
    EXPECT_EQ(sprite->GetImageName(), "plain.png");
    EXPECT_EQ(sprite->GetPrevImageName(), "none.png");
    EXPECT_TRUE(engine::dialogs::open().empty());
}

TEST_F(TSprite, ShowsAPartUntilNameOrPartChange) {
    Rect const part(2, 3, 10, 5);
    sprite->CreateSprite("pair.png", part);
    engine::Frame const* const cut = sprite->frame();
    EXPECT_EQ(cut->rect(), part);
    sprite->CreateSprite("pair.png");
    sprite->CreateSprite("pair.png", part);
    // Comparing pointers shows that the same frame is still in use and that asking again for the
    // same part has not cut a new one.
    EXPECT_EQ(sprite->frame(), cut);
    sprite->CreateSprite("green.png");
    EXPECT_EQ(sprite->size(), Size(20, 30));

    EXPECT_EQ(CTSprite::NewSprite("plain.png", part)->frame()->rect(), part);
    engine::dialogs::dismissAll();
}

TEST_F(TSprite, IsPlacedByItsTopLeftCorner) {
    sprite->CreateSprite("pair.png", layer, {100, 50}, 0.5f);
    // At scale 0.5 the image is 40 x 20, so its centre is (120, 60); the fit doubles it, adds 40
    // to x and flips y within 640.
    EXPECT_EQ(sprite->position(), Point(40 + 2 * 120, 2 * (640 - 60)));
    EXPECT_EQ(sprite->GetAreaView(), CFRect(100, 50, 140, 70));
    EXPECT_EQ(sprite->GetSpriteArea(), Rect(260, 1150, 40, 20));
    // The touchable area reaches 40 and 20 from the centre (280, 1160), and its border at 320
    // still counts.
    EXPECT_TRUE(sprite->IsSpriteArea({320, 1180}));
    EXPECT_FALSE(sprite->IsSpriteArea({321, 1180}));
    layer->setPosition({10, -10});
    EXPECT_EQ(sprite->GetSpriteArea(layer), Rect(270, 1140, 40, 20));

    layer->setSize({200, 100});
    sprite->SetSpritePosXYNoResize(layer, {10, 20}, 1, 0.5f);
    // Without the fit, the centre (10 + 40, 20 + 10) is only flipped in the layer's height: 100 -
    // 30 = 70.
    EXPECT_EQ(sprite->position(), Point(50, 70));
    EXPECT_EQ(sprite->GetScaleView(), CFPoint(1, 0.5f));
}

TEST_F(TSprite, LosesItsScaleInAPlainMove) {
    layer->add(sprite);
    sprite->SetSpritePos(layer, {100, 50}, 0.5f);
    EXPECT_EQ(sprite->OnMoveView({}, false), CFPoint());
    // The move by nothing puts the scale back to 1, so the area grows from 40 x 20 to the full 80
    // x 40.
    EXPECT_EQ(sprite->GetAreaView(), CFRect(100, 50, 180, 90));
    // With true the point is a target, and the distance moved is returned: (10 - 100, 10 - 50).
    EXPECT_EQ(sprite->OnMoveScaleView(3, {10, 10}, true), CFPoint(-90, -40));
    EXPECT_EQ(sprite->GetAreaView(), CFRect(10, 10, 250, 130));
}

TEST_F(TSprite, TakesARecordByAreaOrByPosition) {
    tagObjectView record = RecordOf(1, {100, 50, 101, 51});
    record.m_ptPos = {300, 200};
    record.SetScale(0.5f);
    record.m_ptSkew = {10, -5};
    record.m_nColor = 0x80FF2010;
    record.m_nBlend = 7;
    record.m_nFlip = VIEWFLIP_X;
    record.m_bVisible = 0;

    sprite->SetSpriteInfo(layer, &record, 1, 1);
    // The record's position is used, not its area, and the size comes from the image. Factors of 1
    // and 1 leave the record's scale of 0.5 in force, while the 1 and 2 passed below replace it,
    // giving 80 x 80.
    EXPECT_EQ(sprite->GetAreaView(), CFRect(300, 200, 340, 220));
    EXPECT_EQ(sprite->color(), (engine::Color{0xFF, 0x20, 0x10}));
    EXPECT_EQ(sprite->opacity(), 0x80);
    EXPECT_TRUE(sprite->isFlippedX() && !sprite->isFlippedY() && !sprite->isVisible());
    EXPECT_TRUE(sprite->skewX() == 0 && sprite->blend() == engine::kBlendNormal);
    sprite->SetSpriteInfo(layer, &record, 1, 2);
    EXPECT_EQ(sprite->GetAreaView(), CFRect(300, 200, 380, 280));

    record.m_nFlip = VIEWFLIP_Y;
    sprite->SetView(layer, &record, 0);
    // A null record must leave everything as the call before set it.
    sprite->SetView(layer, nullptr, 0);
    EXPECT_EQ(sprite->GetAreaView(), CFRect(100, 50, 140, 70));
    // SetView places by the area's corner and, unlike SetSpriteInfo, takes skew and blend; both
    // skew angles change sign.
    EXPECT_EQ(CFPoint(sprite->skewX(), sprite->skewY()), CFPoint(-10, 5));
    EXPECT_EQ(sprite->blend(), engine::kBlendAdditive);
    EXPECT_TRUE(!sprite->isFlippedX() && sprite->isFlippedY());
}

TEST_F(TSprite, TakesASpriteInfoWithItsImage) {
    tagSpriteInfo info;
    info.SetSpriteInfo("white.png", {90, 5, 110, 15}, {30, 40}, 3, 15, 99, VIEWFLIP_Y);
    sprite->SetSpriteInfo(layer, &info, 1, 1);
    // The record's area holds edges, the frame's a corner and a size: 110 - 90 = 20 wide and 10
    // high. Scaled by 3, that gives the 60 x 30 checked next.
    EXPECT_EQ(sprite->frame()->rect(), Rect(90, 5, 20, 10));
    EXPECT_EQ(sprite->GetAreaView(), CFRect(30, 40, 90, 70));
    EXPECT_EQ(sprite->rotation(), 15);
    EXPECT_EQ(sprite->opacity(), 99);
    EXPECT_TRUE(!sprite->isFlippedX() && sprite->isFlippedY());
}

TEST_F(TSprite, EndsWhenItLeavesAParent) {
    auto* const built = new CTSprite;
    engine::Weak<CTSprite> const alive = built;
    built->SetBaseView(nullptr, 3);
    // Without a parent, removal must not free the sprite. After removal from a real parent below,
    // it is gone and `built` may no longer be used.
    built->RemoveBaseView();
    ASSERT_TRUE(alive.get());
    EXPECT_EQ(built->GetBaseSize(), CFPoint());

    built->SetBaseView(sprite, 3);
    EXPECT_EQ(built->GetBaseSize(), CFPoint(80, 40));
    built->RemoveBaseView();
    EXPECT_FALSE(alive.get());
}

TEST_F(TSprite, TracksTouchesAndStopsActions) {
    sprite->TouchDown({1, 2});
    sprite->TouchUp({4, 6});
    EXPECT_EQ(sprite->m_cTouch.UpPoint() - sprite->m_cTouch.DownPoint(), CFPoint(3, 4));

    sprite->run(engine::actions::rotateTo(1, 90));
    // A running rotation counts as a move too, although the position stays the same.
    EXPECT_TRUE(sprite->IsMove());
    sprite->StopSprite();
    EXPECT_FALSE(sprite->IsMove());
}

}  // namespace
