/*
 * Checks how a hand of card sprites is spread over slots, flown in and out, reordered, turned and
 * touched, and how a page of pictures moves as one. A test calls the hand, lets the stage run for
 * a while and compares the boxes seen, in design units, with the slots. Flights and turns advance
 * with the stage, so a card that is flying away stays in the list until its time is up. A random
 * run mixes these calls and compares the layer's children with the list after each one.
 */
#include "Library/Sprites/SpriteMgr.h"

#include <random>

#include "Engine/Actions.h"
#include "Library/Sprites/SpriteMgrLayer.h"
#include "Tests/Library/Sprites/SpriteFixtures.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

namespace {

using engine::Point;
using engine::Rect;

/// Slots 100 apart from (0, 0) on, for cards of 100 x 50 in their own size.
class Hand : public SpriteScene {
protected:
    Hand() {
        // The first card stands at 0 and the last at 400 - 100 = 300, with the others evenly
        // between: two cards are 300 apart, three 150, four 100 and five 75.
        hand->m_cPosInfo.SetPosArea({0, 0, 400, 50});
        hand->m_cPosInfo.SetPosSize({100, 50});
        hand->m_fScale = 1;
    }

    void Deal(int count) {
        for (int i = 0; i < count; ++i) hand->AddSpriteMgr("card.png", true);
    }
    Rect SeenAt(int index) { return Seen(*hand->m_cObjects[index]); }

    CTSpriteMgr* hand = Add<CTSpriteMgr>();
};

TEST_F(Hand, DealsIntoFannedSlots) {
    float rotation = 7;
    // An empty hand answers with the origin and leaves the rotation as it was.
    EXPECT_EQ(hand->GetSpritePos(0, rotation), Point());
    EXPECT_EQ(rotation, 7);
    hand->m_fRangeRotate = 0.4f;
    Deal(5);
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(hand->GetSpritePos(i, rotation), Point(75.f * i, 0));
        // The range is in radians over the whole hand: 0.4 over four gaps is 0.1 each, or 5.7296
        // degrees, with the middle card upright.
        EXPECT_NEAR(rotation, (i - 2) * 5.7296f, 1e-3f);
        EXPECT_EQ(hand->m_cObjects[i]->rotation(), rotation);
        EXPECT_EQ(hand->m_cObjects[i]->z(), i);
    }
    hand->DelTObjectLMgr();
    Deal(1);
    // A lone card stays upright although the range is still set.
    EXPECT_EQ(hand->m_cObjects[0]->rotation(), 0);
}

TEST_F(Hand, ACardFliesInAndTheOthersMakeRoom) {
    Deal(3);
    EXPECT_EQ(hand->AddSpriteMgr("card.png", {200, 500}, 0.5f, 0, /*glide=*/true, 0.5f, 0, true), 0.5f);
    stage.Run(0.4f);
    // After 0.4 of 0.5 seconds card 1 still stands where three cards put it, at 150. When the new
    // card has landed, four cards are 100 apart.
    EXPECT_TRUE(IsNear(SeenAt(1), {150, 0, 100, 50}));
    stage.Run(0.2f);
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(IsNear(SeenAt(i), {100.f * i, 0, 100, 50}));

    hand->AddSpriteMgr("card.png", {200, 500}, /*glide=*/false, 0.5f, 0, true);
    stage.Run(0.1f);
    // Without the glide the others take their new slots at once: five cards are 75 apart long
    // before the flight ends.
    EXPECT_TRUE(IsNear(SeenAt(1), {75, 0, 100, 50}));
}

TEST_F(Hand, CardsOfAnotherSizeFlyStraightIntoTheirSlots) {
    CTSpriteMgr::Images images;
    images.AddVector("card.png", Rect());
    // The rectangle cuts a piece of 50 x 50 out of the picture, and the empty one above takes the
    // whole of it.
    images.AddVector("card.png", Rect(200, 0, 50, 50));
    hand->m_fScale = 0.5f;
    hand->SetSpriteMgr(images, {200, 500}, 0.3f, true);
    stage.Run(0.4f);
    EXPECT_TRUE(IsNear(SeenAt(0), {0, 0, 50, 25}));  // Dealt while it was the only one.
    // The scale halves the piece to 25 x 25, but the slots keep their distance, so the second of
    // two is at 300.
    EXPECT_TRUE(IsNear(SeenAt(1), {300, 0, 25, 25}));
}

TEST_F(Hand, CardsFlyAwayAndAreGone) {
    Deal(6);
    // Returns the length of the flight, after which the card leaves the list and the remaining
    // five are 75 apart.
    EXPECT_EQ(hand->DelSpriteMgr(2, {200, 500}, 1, 0, false, 0.3f), 0.3f);
    stage.Run(0.4f);
    EXPECT_EQ(hand->TotalTObjectLMgr(), 5);
    EXPECT_TRUE(IsNear(SeenAt(4), {300, 0, 100, 50}));
    hand->DelSpriteMgr({200, 500}, 1, 0, true, 0.3f);
    stage.Run(0.2f);
    // Halfway through the flight all cards are still in the list.
    EXPECT_EQ(hand->TotalTObjectLMgr(), 5);
    stage.Run(0.2f);
    EXPECT_EQ(hand->TotalTObjectLMgr(), 0);
    // An empty hand has nothing to fly, so the time is 0.
    EXPECT_EQ(hand->DelSpriteMgr({200, 500}, 1, 0, true, 0.3f), 0);

    Deal(3);
    hand->m_cObjects[1]->MoveSprite(1, {0, 0}, 1, 0, nullptr, 0, 0);
    hand->NoMoveDelSprite();
    // Cards at rest are deleted, and the one in motion is left.
    EXPECT_EQ(hand->TotalTObjectLMgr(), 1);
}

TEST_F(Hand, CardsChangePlacesAndOrder) {
    Deal(4);
    auto const before = hand->m_cObjects;
    // With four cards, 4 and -1 are no valid indices, and such calls must leave the order alone.
    hand->SwapSprite(0, 4, false);
    hand->SwapSprite(-1, 2, false);
    hand->MoveSprite(4, 0, false);
    EXPECT_EQ(hand->m_cObjects, before);
    hand->SwapSprite(0, 3, false);
    EXPECT_EQ(hand->m_cObjects[0], before[3]);
    EXPECT_TRUE(IsNear(Seen(*before[3]), {0, 0, 100, 50}));
    // The drawing order follows the new place, not the card.
    EXPECT_EQ(before[0]->z(), 3);
    // Takes the card at 2 to the front and pushes the former first one along: 3, 1, 2, 0 now
    // begins with 2, 3, so before[3] stands in slot 1.
    hand->MoveSprite(0, 2, true);
    EXPECT_EQ(hand->m_cObjects[0], before[2]);
    stage.Step(2);
    EXPECT_TRUE(IsNear(Seen(*before[3]), {100, 0, 100, 50}));
}

TEST_F(Hand, CardsKeepTheirSizeWhenTheyAreTurned) {
    Deal(2);
    EXPECT_EQ(hand->OpenSpriteMgr(0.2f), 0.2f);
    stage.Run(0.3f);
    // A turn narrows the card on its way, so its full size has to be back at the end.
    EXPECT_TRUE(IsNear(SeenAt(0), {0, 0, 100, 50}));
    hand->ChangeSpriteMgr(1, "other.png", 0.2f, true);
    stage.Run(0.3f);
    EXPECT_EQ(SeenAt(1).size, engine::Size(40, 40));
}

TEST_F(Hand, MovesTogetherFromWhereEachStands) {
    Deal(3);
    int done = 0;
    hand->ActionSpriteMgr(0.2f, {0, 100}, 1, 0, engine::actions::call([&] { ++done; }), false);
    stage.Run(0.3f);
    EXPECT_TRUE(IsNear(SeenAt(2), {300, 100, 100, 50}));
    // The action runs once for the whole hand, not once for each card.
    EXPECT_EQ(done, 1);
    hand->ActionSpriteMgr(0.2f, {}, {}, 1, 1, -15, 15, nullptr, true);  // rocks
    stage.Run(1.1f);
    hand->StopActionSpriteMgr();
    // Compares the center, 300 + 50, because a rotated card has a larger bounding box.
    EXPECT_NEAR(SeenAt(2).center().x, 350, 0.01f);
    hand->SetSpriteMgr({-10, 0}, 1, 0);
    // The position is an offset from where each card stands: 300 - 10 = 290.
    EXPECT_TRUE(IsNear(SeenAt(2), {290, 100, 100, 50}));
}

TEST_F(Hand, TheFingerLiftsWhateverItIsOver) {
    Deal(4);
    hand->SetTouchType(TOUCHTYPE_SINGLE);
    hand->m_bTouchScale = true;
    hand->m_fTouchScale = 1.2f;
    // The middle of a card in window units, with y counted upwards from the bottom: card 1 is at
    // (100 + 50) * 1.5 = 225 and 1240 - 37.5 = 1202.5.
    auto const over = [](int index) { return Point((100.f * index + 50) * 1.5f, 1240 - 25 * 1.5f); };
    auto const widths = [&] {
        std::vector<int> result;
        for (int i = 0; i < 4; ++i) result.push_back(static_cast<int>(std::lround(SeenAt(i).size.width)));
        return result;
    };
    stage.Down(over(1));
    EXPECT_EQ(hand->m_nTouchIndex, 1);
    EXPECT_EQ(widths(), (std::vector{100, 120, 100, 100}));
    // The cards have 0 to 3, so 4 puts the lifted one in front of them all.
    EXPECT_EQ(hand->m_cObjects[1]->z(), 4);
    stage.Move(over(3));
    EXPECT_EQ(widths(), (std::vector{100, 100, 100, 120}));
    // Far off the cards, and then back: the same touch must be able to lift a card again.
    stage.Move({360, 200});
    stage.Move(over(3));
    EXPECT_EQ(widths(), (std::vector{100, 100, 100, 120}));
    stage.Up(over(3));
    EXPECT_EQ(widths(), (std::vector(4, 100)));
    EXPECT_EQ(hand->m_cObjects[3]->z(), 3);

    stage.Down(over(2));
    hand->SetSpritePos();  // Deals it back while it is held.
    // The card already has its own size again, and letting go must not shrink it once more.
    stage.Up(over(2));
    EXPECT_EQ(widths(), (std::vector(4, 100)));
    stage.Down({360, 200});
    EXPECT_EQ(hand->m_nTouchIndex, -1);
    stage.Up({360, 200});
}

TEST_F(SpriteScene, TheOtherHandRaisesOnlyAndLetsGo) {
    auto* const hand = Add<CSpriteMgr>();
    hand->m_bTouchScale = true;
    hand->m_fTouchScale = 3;
    hand->AddSetSpriteMgr("card.png", {0, 0}, 1, 10, true);
    hand->AddSetSpriteMgr("card.png", {50, 0}, 1, 10, true);
    // Design point (20, 20), which lies on the first card alone, as the second begins at 50.
    stage.Down({30, 1240 - 30});
    EXPECT_EQ(hand->m_nTouchIndex, 0);
    EXPECT_EQ(hand->GetSpriteMgr(0)->z(), 2);
    EXPECT_EQ(hand->GetSpriteMgr(0)->rotation(), 10);
    // This is the window's factor of 1.5 alone, so the touch scale of 3 has no effect here.
    EXPECT_EQ(hand->GetSpriteMgr(0)->scaleX(), 1.5f);
    stage.Move({360, 200});
    EXPECT_EQ(hand->m_nTouchIndex, -1);
    EXPECT_EQ(hand->GetSpriteMgr(0)->z(), 0);
    // Design x is 80, where the two cards overlap, and the one added later gets the touch.
    stage.Move({120, 1240 - 30});
    EXPECT_EQ(hand->m_nTouchIndex, 1);
    EXPECT_TRUE(hand->GetSpriteMgr(1)->m_cTouch.IsTouch());
    stage.Up({120, 1240 - 30});
    EXPECT_EQ(hand->GetSpriteMgr(1)->z(), 1);
}

// Whatever is dealt, flown, touched and deleted at any moment, the layer holds exactly the sprites of the list.
TEST_F(Hand, SurvivesAnyPlay) {
    std::mt19937 random(SoakSeed());
    // Yields 0 to count - 1; below(2) serves as a random flag.
    auto const below = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    hand->SetTouchType(TOUCHTYPE_SINGLE);
    hand->m_bTouchScale = true;
    bool down = false;
    for (int i = 0; i < SoakCount(200'000); ++i) {
        Point const p(below(720), 1100 + below(180));
        // From -1 to 7, so that calls also get indices before the first card and past the last.
        int const index = below(9) - 1, other = below(9) - 1;
        switch (below(14)) {
            case 0: hand->AddSpriteMgr("card.png", p, below(2), 0.1f, 0.05f * below(2), true); break;
            case 1: hand->AddSpriteMgr("other.png", true); break;
            case 2: hand->DelSpriteMgr(index, p, 1, 0, below(2), 0.1f); break;
            case 3:
                // Emptying the hand happens in one of eight such turns, or it would seldom fill
                // up.
                if (!below(8)) hand->DelSpriteMgr(p, 1, 0, below(2), 0.1f);
                break;
            case 4: hand->SwapSprite(index, other, below(2)); break;
            case 5: hand->MoveSprite(index, other, below(2)); break;
            case 6: hand->ChangeSpriteMgr(index, "card.png", 0.1f, true); break;
            case 7: hand->OpenSpriteMgr(0.1f); break;
            case 8:
                if (!below(8)) hand->NoMoveDelSprite();
                break;
            case 9: hand->DelTObjectLMgr(index); break;
            case 10:
                // Down and up alternate, so the stage never gets a second finger or a release
                // without a touch.
                down ? stage.Up(p) : stage.Down(p);
                down = !down;
                break;
            case 11:
                if (down) stage.Move(p);
                break;
            // Between 0 and 7 steps, so the next calls often meet flights that are still under
            // way.
            default: stage.Step(below(8)); break;
        }
        while (hand->TotalTObjectLMgr() > 8) hand->DelBeginTObjectLMgr();
        ASSERT_EQ(hand->children().size(), hand->m_cObjects.size());
    }
}

TEST_F(SpriteScene, APageMovesWithAllItsPictures) {
    auto* const page = Add<CSpriteMgrLayer>();
    EXPECT_FALSE(page->IsAreaView());
    page->CreateMgrSprite("card.png", {50, 60}, {}, 1, 0, 255);
    // Added pictures are numbered from 0, without counting the one that CreateMgrSprite made.
    EXPECT_EQ(page->AddSetMgrSprite("other.png", {60, 65}, 1, 0, 255), 0);
    auto const seen = [&] {
        return std::pair(Seen(*stage.FindSprite("card.png")), Seen(*stage.FindSprite("other.png")));
    };
    EXPECT_TRUE(IsNear(seen().first, {50, 60, 100, 50}));
    EXPECT_TRUE(IsNear(seen().second, {60, 65, 40, 40}));
    // Left, top, right and bottom around both pictures; the small one lies inside the card, so the
    // card's edges decide.
    EXPECT_EQ(page->GetAreaView(), CFRect(50, 60, 150, 110));

    // Each call moves the page by 10 more, so 50 becomes 70 after two.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(PointNear(page->OnMoveView({10, 0}, false), {10, 0}));
    EXPECT_TRUE(IsNear(seen().first, {70, 60, 100, 50}));
    EXPECT_TRUE(IsNear(seen().second, {80, 65, 40, 40}));
    // With true the point is a destination for the top left corner, not a distance.
    page->OnMoveView({200, 300}, true);
    EXPECT_TRUE(PointNear(page->GetAreaView().TopLeft(), {200, 300}));

    // Of the page's own space: between the pictures' corners, on the small one, outside.
    EXPECT_TRUE(page->IsTouchBackSprite({60, 0}));
    EXPECT_FALSE(page->IsTouchBackSprite({-30, 0}));
    EXPECT_FALSE(page->IsTouchBackSprite({90, 0}));

    int done = 0;
    page->ActionMgrSpriteFade(0.25f, {0, 0}, 1, 0, 255, engine::actions::call([&] { ++done; }));
    stage.Run(0.3f);
    EXPECT_EQ(done, 1);
    // The small picture keeps its distance of (10, 5) from the card, which is now at the origin.
    EXPECT_TRUE(IsNear(seen().second, {10, 5, 40, 40}));

    CSprite* const guest = Add<CSprite>();
    guest->CreateSprite("other.png");
    // Keeps the sprite alive between leaving one parent and joining the next.
    engine::Held<CSprite> const held = guest;
    guest->removeFromParent();
    page->add(guest);
    page->SetSpritePosLayer(guest, {5, 6}, 1, 0, 255);
    EXPECT_TRUE(IsNear(Seen(*guest), {5, 6, 40, 40}));

    engine::Held<CSpriteMgrLayer> const kept = page;
    page->removeFromParent();
    // Off the stage the page refuses new pictures and touches, yet still returns the length of an
    // action.
    EXPECT_EQ(page->AddSetMgrSprite("other.png", {}, 1, 0, 255), -1);
    EXPECT_FALSE(page->IsTouchBackSprite({60, 0}));
    EXPECT_EQ(page->ActionMgrSpriteFade(0.25f, {0, 0}, 1, 0, 255, nullptr), 0.25f);
    EXPECT_EQ(engine::makeLayer<CSpriteMgrLayer>()->children().size(), 2u);
}

TEST_F(SpriteScene, APageUnderAParentThatStandsElsewherePutsItsPicturesInTheirPlace) {
    auto* const parent = Add<engine::Layer>();
    // Window units, so 60 and 40 in the design. The page has to take this offset out again, or its
    // pictures would be shifted by it.
    parent->setPosition({90, 60});
    auto const page = engine::makeHeld<CSpriteMgrLayer>();
    parent->add(page);
    page->CreateMgrSprite(parent, "card.png", {50, 60}, {}, 1, 0, 255);
    page->AddSetMgrSprite("other.png", {60, 65}, 1, 0, 255);
    EXPECT_TRUE(IsNear(Seen(*stage.FindSprite("card.png")), {50, 60, 100, 50}));
    EXPECT_TRUE(IsNear(Seen(*stage.FindSprite("other.png")), {60, 65, 40, 40}));
}

}  // namespace
