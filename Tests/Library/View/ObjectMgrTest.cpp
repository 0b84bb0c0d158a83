/*
 * Checks a manager that owns a row of sprites and puts them into a parent node. Creating a new set
 * replaces the old one, and the sprites go with the manager.
 */
#include "Library/View/ObjectMgr.h"

#include <gtest/gtest.h>

#include "Engine/Sprite.h"

namespace {

TEST(ObjectMgr, ReplacesAndReleasesItsSprites) {
    engine::Node parent;
    engine::Weak<engine::Sprite> last;
    {
        CTObjectMgr<engine::Sprite> sprites;
        sprites.CreateTObjectMgr(2, &parent, 0, true);
        engine::Weak<engine::Sprite> const replaced = sprites.GetTObjectMgr(1);
        EXPECT_EQ(sprites.CreateTObjectMgr(3, &parent, 7, false), 3);
        EXPECT_EQ(replaced.get(), nullptr);
        ASSERT_EQ(parent.children().size(), 3u);
        EXPECT_EQ(parent.children()[2]->z(), 7);
        EXPECT_FALSE(parent.children()[2]->isVisible());
        EXPECT_EQ(sprites.GetTObjectMgr(3), nullptr);

        sprites.DelTObjectMgr(&parent);
        EXPECT_TRUE(parent.children().empty());
        // Without a parent, the manager alone keeps the sprite alive, so the weak reference
        // empties at the end of the block.
        sprites.CreateTObjectMgr(1, nullptr, 0, true);
        last = sprites.GetTObjectMgr(0);
        EXPECT_NE(last.get(), nullptr);
    }
    EXPECT_EQ(last.get(), nullptr);
}

}  // namespace
