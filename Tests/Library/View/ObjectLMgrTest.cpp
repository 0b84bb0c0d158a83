/*
 * Checks a layer that keeps a list of its children by index and can delete them at once or queue
 * them. AddDelList() just marks a child, and DelList() later removes what was marked, which lets a
 * child's own action trigger the removal. Weak references show when a child is really gone, and
 * held ones whether it was released too often.
 */
#include "Library/View/ObjectLMgr.h"

#include <gtest/gtest.h>

#include "Engine/Actions.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Stage.h"

namespace {

using Sprites = CTObjectLMgr<engine::Sprite>;
using WeakSprite = engine::Weak<engine::Sprite>;

TEST(ObjectLMgr, KeepsItsChildrenInTheOrderOfTheList) {
    Sprites layer;
    EXPECT_FALSE(layer.DelBeginTObjectLMgr());
    EXPECT_EQ(layer.AddTObjectLMgr(nullptr), 0);
    WeakSprite const replaced = layer.GetTObjectLMgr(0);
    ASSERT_EQ(layer.CreateTObjectLMgr(3, false), 3);
    // Creating a new set drops the old one, so the weak reference is empty.
    EXPECT_EQ(replaced.get(), nullptr);

    engine::Sprite* const last = layer.GetTObjectLMgr(2);
    EXPECT_FALSE(last->isVisible());
    EXPECT_TRUE(layer.AddDelList(1));
    // Queuing a child twice is accepted but removes it once, and an index outside the list is
    // refused.
    EXPECT_TRUE(layer.AddDelList(1));
    EXPECT_FALSE(layer.AddDelList(5));
    EXPECT_EQ(layer.children().size(), 3u);
    layer.DelList();
    EXPECT_EQ(layer.children().size(), 2u);
    EXPECT_EQ(layer.GetTObjectLMgr(1), last);
    // The last child has moved to index 1 but keeps its z of 2 until OrderTObjectLMgr() sets it to
    // the index.
    EXPECT_EQ(last->z(), 2);
    layer.OrderTObjectLMgr();
    EXPECT_EQ(last->z(), 1);
}

TEST(ObjectLMgr, AQueuedChildThatIsDeletedFirstIsReleasedOnce) {
    CTObjectLMgr<engine::Layer> layer;
    layer.CreateTObjectLMgr(2, true);
    engine::Held<engine::Layer> const first = layer.GetTObjectLMgr(0);
    layer.AddDelList(0);
    EXPECT_TRUE(layer.DelBeginTObjectLMgr());
    layer.DelList();
    // One reference is left, the test's own. Had DelList() released the child that was already
    // deleted, this would fail.
    EXPECT_EQ(first->references(), 1);
    EXPECT_EQ(layer.TotalTObjectLMgr(), 1);
}

TEST(ObjectLMgr, AChildsOwnActionMayDeleteIt) {
    Stage stage;
    auto* const layer = stage.Show(engine::make<Sprites>());
    layer->CreateTObjectLMgr(1, true);
    WeakSprite const child = layer->GetTObjectLMgr(0);
    layer->AddDelList(0);
    // The child is deleted while its own action is running, so the engine must cope with losing it
    // in the middle of a step.
    child.get()->run(engine::actions::call({layer, &Sprites::DelList}));
    stage.Step(2);
    EXPECT_EQ(child.get(), nullptr);
}

TEST(ObjectLMgr, RegistersByItsTouchType) {
    using Mode = engine::Layer::TouchMode;
    std::pair<int, Mode> const cases[] = {{TOUCHTYPE_NONE, Mode::kNone},
                                          {TOUCHTYPE_SINGLE, Mode::kSingleSwallowing},
                                          {TOUCHTYPE_SETS, Mode::kSets},
                                          {7, Mode::kSets}};
    Stage stage;
    for (auto const& [type, mode] : cases) {
        auto* const layer = engine::make<Sprites>();
        layer->SetTouchType(type);
        EXPECT_EQ(stage.Show(layer)->touchMode(), mode) << type;
    }
}

TEST(ObjectLMgr, FeedsItsTracker) {
    Sprites layer;
    layer.TouchBegan({1, 2});
    layer.TouchMoved({5, 5});
    layer.TouchEnded({9, 7});
    EXPECT_EQ(layer.m_cTouch.DownPoint(), CFPoint(1, 2));
    // Measured from the last move and not from the first touch: (9 - 5, 7 - 5).
    EXPECT_EQ(layer.m_cTouch.UpToPrevPoint(), CFPoint(4, 2));
}

}  // namespace
