/*
 * Checks the sprite widgets as nodes of a real scene tree: where they stand, which image they show
 * in each state and when they are destroyed. The fixture files them in a CBSprite_Manager under a
 * plain node, with a fit that leaves design units at their size. Weak references tell whether a
 * node still lives after its widget was removed.
 */
#include "Library/Widgets/BSprite.h"

#include "Library/Widgets/TestSprite.h"
#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/SamplePackage.h"

namespace {

using engine::Point;

class BSprite : public testing::Test {
protected:
    template <class T>
    engine::Weak<T> Filed(T* child) {
        // The child is passed both as a widget and as a node, and z becomes 2. The weak reference
        // doesn't keep it alive.
        root->AddBSprite_Manager(OBJECTINFO_DRAW | OBJECTINFO_TOUCH, 2, child, child);
        return child;
    }
    static std::string PressedLook(CBSprite_UButton& button) {
        CBSprite* member = nullptr;
        button.GetBObject_PMgrPtr(button.GetSelect(), &member);
        return member && member->isVisible() ? member->GetImageName() : "";
    }

    SamplePackage package;
    DesignFit fit{960, 640};
    engine::Held<engine::Node> layer = engine::makeHeld<engine::Node>();
    CBSprite_Manager* root = new CBSprite_Manager;

    BSprite() {
        layer->add(root);
        root->SetBObjectArea({0, 0}, {960, 640});
        root->OnTransformView(CFRect());
    }
    // Ends the widgets while the layer still holds the root; members go after this body has run.
    ~BSprite() override { root->OnRemoveView(); }
};

TEST_F(BSprite, StandsWhereItsAreaIs) {
    auto* const sprite = new CBSprite;
    Filed(sprite);
    sprite->SetSpriteArea("white.png", {100, 50});
    root->OnTransformView(CFRect());
    // Design places count from the top, the window from the bottom: 640 - 50 - 40 = 550 for the
    // lower edge of an image 40 high.
    EXPECT_EQ(sprite->toWindow({0, 0}), Point(100, 550));
    EXPECT_EQ(sprite->toWindow({60, 40}), Point(160, 590));
    EXPECT_EQ(sprite->z(), 2);
}

TEST_F(BSprite, ChangesItsLookWithTheState) {
    auto* const button = new CBSprite_Button;
    Filed(button);
    button->CreateButton({0, 0}, "white.png", "", "green.png");
    auto* const members = new CBSprite_UButton;
    Filed(members);
    members->CreateUButton({100, 0}, "white.png", "pair.png", "green.png");
    root->OnTransformView(CFRect());
    EXPECT_EQ(PressedLook(*members), "white.png");

    for (float const x : {5.f, 105.f}) root->OnTouch(TOUCH_DOWN, {x, 5}, 0, 0);
    EXPECT_EQ(button->GetImageName(), "");
    EXPECT_EQ(PressedLook(*members), "pair.png");
    root->Enable(false);
    EXPECT_EQ(button->GetImageName(), "green.png");
    EXPECT_EQ(PressedLook(*members), "green.png");
    members->CreateUButton({100, 0}, "white.png", "pair.png", "");
    // Making it anew must remove the three earlier members, or they would be counted too.
    EXPECT_EQ(members->children().size(), 2u);
}

TEST_F(BSprite, EndsOnceWhenItLeaves) {
    auto const single = Filed(new CBSprite);
    auto const set = Filed(new CBSprites);
    CBSprite* member = nullptr;
    set.get()->AddIDBObject_PMgr(&member);
    set.get()->add(member);
    engine::Weak<CBSprite> const inner = member;
    EXPECT_EQ(root->RemoveBObject_Manager(single.get()), 0);
    EXPECT_FALSE(single.get());
    // The qualified call bypasses overrides. The destructor calls OnRemoveView again, on a root
    // that is already empty.
    root->CBObject_Manager::OnRemoveView();
    EXPECT_FALSE(set.get() || inner.get());
}

// Losing one of two roles keeps the node; losing the last one destroys it.
TEST_F(BSprite, StaysOnTheScreenWhileItHasARole) {
    auto const sprite = Filed(new CBSprite);
    EXPECT_EQ(root->RemoveBObject_Manager(OBJECTINFO_TOUCH, sprite.get()), 0);
    ASSERT_TRUE(sprite.get());
    root->OnDraw(CFRect());
    EXPECT_EQ(root->RemoveBObject_Manager(OBJECTINFO_DRAW, sprite.get()), 0);
    EXPECT_FALSE(sprite.get());
}

TEST(TestSprite, IsPlacedWithAndWithoutTheFit) {
    SamplePackage const package;
    DesignFit const fit(1920, 1280);
    auto const sprite = engine::makeHeld<CTestSprite>();
    sprite->ChangeView("white.png");
    sprite->SetSpriteArea({100, 50});
    EXPECT_EQ(sprite->GetAreaView(), CFRect(100, 50, 160, 90));
    // The window is twice the design size, so the lower edge at 50 + 40 = 90 lies 180 below the
    // top.
    EXPECT_EQ(sprite->transform().apply({0, 0}), Point(200, 1280 - 180));
    EXPECT_FALSE(sprite->IsParent());
    auto const parent = engine::makeHeld<engine::Node>();
    parent->add(sprite);
    EXPECT_TRUE(sprite->IsParent());

    // The scale stays 1 in spite of the fit, while the area is still 60 x 40.
    sprite->m_bNoResize = true;
    sprite->SetSpriteArea({100, 50});
    EXPECT_EQ(sprite->transform().a, 1);
    EXPECT_EQ(sprite->GetAreaView().Size(), CFPoint(60, 40));
}

}  // namespace
