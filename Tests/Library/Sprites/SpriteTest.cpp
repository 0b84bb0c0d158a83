/*
 * Checks what a single sprite shows while it moves, loops, fades and changes its image, and how
 * animations built from keys flip and place a sprite. The fixture provides one sprite and an
 * action that counts its calls. A test starts something, runs the stage for part of its time, and
 * looks at the box, the opacity or the frame, then again after the end.
 */
#include "Library/Sprites/Sprite.h"

#include "Engine/Actions.h"
#include "Library/Sprites/SpriteAni.h"
#include "Tests/Library/Sprites/SpriteFixtures.h"

namespace {

using engine::Point;
using engine::Rect;

class SpriteMoves : public SpriteScene {
protected:
    engine::Action* Done() {
        return engine::actions::call([this] { ++done; });
    }

    CSprite* sprite = Add<CSprite>();
    int done = 0;
};

TEST_F(SpriteMoves, AMoveWaitsUnseenArrivesAndRests) {
    sprite->CreateSprite("card.png", {0, 0}, 1, 0, 255, 0);
    // The total is 0.2 of waiting, 0.5 of moving and 0.3 of rest. At 0.75 seconds the sprite has
    // arrived, but the action comes after the rest.
    EXPECT_FLOAT_EQ(sprite->MoveSprite(0.5f, {100, 200}, 1, 0, Done(), 0.2f, 0.3f), 1);
    EXPECT_FALSE(sprite->isVisible());
    stage.Run(0.25f);
    EXPECT_TRUE(sprite->isVisible());
    stage.Run(0.5f);
    EXPECT_TRUE(IsNear(Seen(*sprite), {100, 200, 100, 50}));
    EXPECT_EQ(done, 0);
    EXPECT_TRUE(sprite->IsMove());
    stage.Run(0.3f);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(sprite->IsMove());
}

TEST_F(SpriteMoves, AGrowingMoveBetweenTwoPointsEndsAtItsCorner) {
    sprite->CreateSprite("card.png");
    sprite->MoveSprite(0.3f, {10, 20}, {100, 200}, 0.5f, 2, 0, 0, nullptr, 0, 0);
    // The start is applied by the call itself, before a frame has run: half of 100 x 50 at the
    // first point.
    EXPECT_TRUE(IsNear(Seen(*sprite), {10, 20, 50, 25}));
    stage.Run(0.4f);
    EXPECT_TRUE(IsNear(Seen(*sprite), {100, 200, 200, 100}));

    CSprite* const vanishing = Add<CSprite>();
    vanishing->CreateSprite("card.png");
    vanishing->MoveSprite(0.3f, {10, 20}, {100, 200}, 1, 0, 0, 0, nullptr, 0, 0);
    stage.Run(0.4f);
    // Shrinks into the middle of the box it would have at full size: 100 + 50 and 200 + 25.
    EXPECT_TRUE(IsNear(Seen(*vanishing), {150, 225, 0, 0}));
}

TEST_F(SpriteMoves, ALoopComesBackToItsStartAndCallsTwiceARound) {
    sprite->CreateSprite("card.png");
    sprite->MoveSpriteLoop(0.5f, {10, 20}, {100, 200}, 1, 2, 0, 90, Done(), 0, 0);
    for (int round = 1; round <= 3; ++round) {
        // Each way takes 30 frames. One more lets the first call of the round happen, and 29
        // complete the 60, so the counts seen are 1, 3 and 5.
        stage.Step(31);
        EXPECT_EQ(done, 2 * round - 1);
        stage.Step(29);
    }
    // The tolerance is wide because the loop may be a frame away from its start.
    EXPECT_TRUE(IsNear(Seen(*sprite), {10, 20, 100, 50}, 10));
    sprite->StopSprite();
    stage.Run(1);
    EXPECT_LE(done, 6);
}

TEST_F(SpriteMoves, FadesInFromNothingFromTheFirstFrameOn) {
    sprite->CreateSprite("card.png", {0, 0}, 1, 0, 255, 0);
    EXPECT_FLOAT_EQ(sprite->ActionSprite(0.4f, 0.1f, {0, 0}, 1, 0, FADETYPE_IN, Done()), 0.5f);
    // Must hold before the first frame, or the sprite would flash up at full opacity.
    EXPECT_EQ(sprite->opacity(), 0);
    stage.Run(0.2f);
    // The fade starts at once and the 0.1 follows it, so 0.2 of 0.4 seconds is the middle. The
    // tolerance covers about one frame.
    EXPECT_NEAR(sprite->opacity(), 128, 12);
    stage.Run(0.35f);
    EXPECT_EQ(sprite->opacity(), 255);
    EXPECT_EQ(done, 1);
}

TEST_F(SpriteMoves, ChangesItsImageBehindAFlipEvenWhenThatIsCutShort) {
    sprite->CreateSprite("card.png", {0, 0}, 1, 0, 255, 0);
    EXPECT_EQ(sprite->ChangeSprite(0.5f, "other.png", 0, true), 0.5f);
    // Short of the middle at 0.25, where the image is exchanged. The height has shrunk by then,
    // while the width keeps the window's factor.
    stage.Run(0.2f);
    EXPECT_EQ(sprite->frame()->name(), "card.png");
    EXPECT_LT(sprite->scaleY(), 0.6f);
    EXPECT_EQ(sprite->scaleX(), 1.5f);
    stage.Run(0.4f);
    EXPECT_EQ(sprite->frame()->name(), "other.png");
    EXPECT_EQ(sprite->scaleY(), 1.5f);

    sprite->ChangeSprite(0.5f, "card.png", 0, true);
    // Stops before the exchange. The new name must hold all the same, and creating the sprite
    // under that name must show its picture.
    sprite->StopSprite();
    EXPECT_EQ(sprite->GetImageName(), "card.png");
    sprite->CreateSprite("card.png");
    EXPECT_EQ(sprite->frame()->name(), "card.png");
}

TEST_F(SpriteMoves, FindsAPictureThatWasMissingOnceItsSheetIsLoaded) {
    sprite->CreateSprite("late.png");
    EXPECT_EQ(sprite->frame(), nullptr);
    WriteSheet(package.folder.Path("more.plist"), "sheet.png", {{"late.png", 0, 0, 30, 40}});
    gcResourceManager.Set_PlistFile("more.plist");
    // The name is the same as before, so the sprite must look it up again and not take it for
    // unchanged.
    sprite->CreateSprite("late.png");
    ASSERT_NE(sprite->frame(), nullptr);
    EXPECT_EQ(sprite->frame()->name(), "late.png");
}

TEST_F(SpriteMoves, OnlyPicturesShownPixelByPixelAreUnsmoothed) {
    sprite->CreateSprite("card.png");
    EXPECT_TRUE(sprite->texture()->isSmooth());
    // At 480 x 800 one picture pixel is one window pixel; the fixture enlarges by 1.5.
    PortraitFit const exact;
    sprite->SetSpriteImage();
    EXPECT_FALSE(sprite->texture()->isSmooth());
}

TEST_F(SpriteMoves, StandsWhereItsDesignPositionSaysInEveryMode) {
    sprite->CreateSprite("card.png");
    for (float const tex : {1.f, 0.5f}) {
        for (bool const leftOut : {false, true}) {
            // Replaces the fixture's fit for one round and puts it back at the end of it.
            PortraitFit const mode(720, 1280, tex, leftOut);
            sprite->SetSpritePos({60, 90}, 2, 0, 255, 0);
            Point const place = sprite->position();
            EXPECT_NEAR(sprite->GetDesignPos().x, 60, 0.01f);
            EXPECT_NEAR(sprite->GetDesignPos().y, 90, 0.01f);
            // A move that takes no time has to end exactly where SetSpritePos puts the sprite.
            sprite->MoveSprite(0, {60, 90}, 2, 0, nullptr, 0, 0);
            stage.Step(2);
            EXPECT_NEAR(sprite->position().x, place.x, 0.01f);
            EXPECT_NEAR(sprite->position().y, place.y, 0.01f);
        }
    }
}

TEST_F(SpriteScene, AnAnimationTakesItsKeysAlongAndLooksWhereItGoes) {
    auto* const ani = Add<CSpriteAni>();
    ani->SetSpriteAni(layer, {480, 800}, false, false);
    ani->AddSpriteInfo(0.5, "card.png", {10, 20}, 1, 0, 255, 0);
    ani->AddSpriteInfo(0.5, "other.png", {10, 20}, 1, 0, 255, SPRITEFLIP_Y);
    EXPECT_FALSE(ani->SetSpriteInfoMgr(7));
    EXPECT_TRUE(ani->SetSpriteInfoMgr(0));
    EXPECT_TRUE(IsNear(Seen(*ani), {10, 20, 100, 50}));

    EXPECT_TRUE(ani->SetMovePos({100, 0}, true, 1000, true, true));
    // At a speed of 1000, 0.2 seconds are enough for the whole way of 100.
    EXPECT_EQ(ani->UpdateAni(0.2, false), 0);
    EXPECT_TRUE(IsNear(Seen(*ani), {10, 20, 100, 50}));  // The mover alone shows nothing.
    EXPECT_TRUE(ani->SetSpriteInfoMgr(1));
    // The key's own position is added to the way covered: 10 + 100 = 110.
    EXPECT_TRUE(IsNear(Seen(*ani), {110, 20, 40, 40}));
    EXPECT_TRUE(ani->isFlippedX() && ani->isFlippedY());

    ani->SetMovePos({100, -50}, true, 1000, true, true);  // straight up
    // Without a sideways part the earlier flip to the right is kept.
    EXPECT_EQ(ani->m_nFlipFlags, SPRITEFLIP_X);
    ani->Play(0, 0, 0);
    // 45 frames are 0.75 seconds, past the first key's 0.5 and within the second.
    for (int i = 0; i < 45; ++i) ani->UpdateAni(1 / 60.0, true);
    EXPECT_EQ(ani->GetImageName(), "other.png");
}

TEST_F(SpriteScene, APlayerTurnsTheSpriteThatItBorrows) {
    struct {
        int mode;
        CFPoint way;
        int flips;
    } const cases[] = {
        {DIRECTFLIP_X, {9, 0}, SPRITEFLIP_X},
        {DIRECTFLIP_X, {-9, 0}, 0},
        {DIRECTFLIP_X_INVERSE, {9, 0}, 0},
        {DIRECTFLIP_X_INVERSE, {-9, 0}, SPRITEFLIP_X},
        {DIRECTFLIP_X | DIRECTFLIP_X_INVERSE, {9, 0}, SPRITEFLIP_X},
        {DIRECTFLIP_Y, {9, 9}, SPRITEFLIP_Y},
        {DIRECTFLIP_Y_INVERSE, {9, -9}, SPRITEFLIP_Y},
        {0, {9, 9}, 0},
    };
    for (auto const& c : cases) {
        // A new player and sprite for each case, so no flip is carried over from the one before.
        CSpriteAniPtr player;
        player.m_pSprite = Add<CSprite>();
        player.AddSpriteInfo(0.5, "card.png", {}, 1, 0, 255, 0);
        EXPECT_TRUE(player.SetMovePos(c.way, false, 10, c.mode));
        EXPECT_TRUE(player.SetSpriteInfoMgr(0));
        EXPECT_EQ(player.m_pSprite->isFlippedX(), (c.flips & SPRITEFLIP_X) != 0) << c.mode;
        EXPECT_EQ(player.m_pSprite->isFlippedY(), (c.flips & SPRITEFLIP_Y) != 0) << c.mode;
    }
}

}  // namespace
