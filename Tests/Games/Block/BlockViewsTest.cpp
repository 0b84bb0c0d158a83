/*
 * Checks which picture file the views of the block game choose for a piece. The first test asks
 * TypeToString directly, with kind and event packed into a tagType; the second builds views from
 * one record and reads the child's picture. Pack and child setting must be made before the
 * question, as both decide the answer.
 */
#include "Games/Block/BlockViews.h"

#include <gtest/gtest.h>

#include "Engine/Layer.h"

namespace {

tagType PieceType(int kind, int event) {
    tagType type;
    type.Type(kind);
    type.Event(event);
    return type;
}

std::string NameOf(CTIViewsBase& views, int kind, int event) {
    std::string name = "kept";
    bool const found = views.TypeToString(PieceType(kind, event), name);
    // A view without a picture for the piece must return false and leave the string alone, which
    // "kept" reveals.
    EXPECT_EQ(found, name != "kept");
    return name;
}

}  // namespace

TEST(BlockViews, ChoosePicturesByKindAndEvent) {
    CTVSpritesBlock outlines;
    CTVSpritesBlockSelect blocks;
    CTVSpritesBlockTouch shadow;
    CTVSpritesTouch held;
    EXPECT_EQ(NameOf(outlines, 1, 0), "kept") << "no pack yet";
    outlines.SetPack(10);
    outlines.SetPack(7);
    blocks.SetPack(7);
    shadow.SetPack(7);
    held.SetPack(7);

    struct {
        int kind, event;
        char const *outline, *block, *shadow, *held;
    } const cases[] = {
        {3, 0, "003_04.png", "003_01.png", "003_01.png", "003_00.png"},
        {3, 1, "003_02.png", "003_01.png", "kept", "003_02.png"},
        {7, 2, "007_03.png", "007_01.png", "kept", "007_03.png"},
        {1, 3, "kept", "001_01.png", "kept", "kept"},
        {1, 255, "kept", "001_01.png", "kept", "kept"},
        {0, 0, "001_04.png", "001_01.png", "001_01.png", "001_00.png"},
        {8, 0, "001_04.png", "001_01.png", "001_01.png", "001_00.png"},
    };
    // Kinds 0 and 8 get the pictures of kind 1, while 7 still has its own. The outline and the
    // held block change with events 0 to 2 and have no picture for 3 and 255.
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << "kind " << c.kind << ", event " << c.event);
        EXPECT_EQ(NameOf(outlines, c.kind, c.event), c.outline);
        EXPECT_EQ(NameOf(blocks, c.kind, c.event), c.block);
        EXPECT_EQ(NameOf(shadow, c.kind, c.event), c.shadow);
        EXPECT_EQ(NameOf(held, c.kind, c.event), c.held);
    }

    // The child's picture no longer depends on the event: with event 2 the outline of kind 7 had
    // "_03" above.
    outlines.SetChildImage(true);
    EXPECT_EQ(NameOf(outlines, 4, 2), "004_01.png");
}

TEST(BlockViews, ABlockCarriesItsKindsPictureAndAnOutlineOnlyOnRequest) {
    auto const parent = engine::Held<engine::Node>::adopt(new engine::Node);
    CObjectViewMgr group;
    tagObjectView* record = nullptr;
    ASSERT_TRUE(group.AddOverObjectViewMgr(0, &record));
    record->Type(5);
    auto const childOf = [&](CTVSpritesCS& views) {
        views.MakeObjectTIViews(0, parent, &group, 0);
        CTVSpriteCS* view = nullptr;
        // "no view" differs from an empty name, so a view that was never made can't pass for one
        // without a child picture.
        return views.GetVectorPtr(0, &view) ? view->GetCS()->GetImageName() : "no view";
    };

    CTVSpritesBlockSelect blocks;
    blocks.SetPack(8);
    EXPECT_EQ(childOf(blocks), "005_00.png");

    CTVSpritesBlock outlines;
    outlines.SetPack(8);
    EXPECT_EQ(childOf(outlines), "");
    outlines.SetChildImage(true);
    EXPECT_EQ(childOf(outlines), "005_00.png");
}
