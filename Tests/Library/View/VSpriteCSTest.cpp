/*
 * Follows sprites that each carry a child sprite with names and an offset of its own. A frame
 * first builds the views from the records, which also hands each child the names for its type, and
 * then advances the clocks. The tests check which line of names a child takes, that handing them
 * over again doesn't restart its pictures, and that the child shares its view's looks and its end.
 */
#include "Library/View/VSpriteCS.h"

#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

class VSpritesCS : public testing::Test {
protected:
    VSpritesCS() {
        sprites.AddString("pair.png");
        sprites.m_cChildNames.AddString(0, "plain.png");
        sprites.m_cChildNames.AddString(2, "green.png");
        sprites.m_cChildNames.AddString(2, "white.png");
        sprites.m_cChildOffsets.AddVector(CFPoint(10, 20));
    }

    void Frame(double dt) {
        sprites.MakeObjectTIViews(0, &parent, 0);
        EXPECT_EQ(sprites.OnProcess(dt), 0);
    }
    CTVSpriteSP& Child(int index) { return *sprites.at(index).second->GetCS(); }

    SamplePackage package;
    engine::Node parent;
    CTVSpritesCS sprites;
    CObjectViewMgr& group = *sprites.GetObjectViewMgr();
};

TEST_F(VSpritesCS, GiveEachChildTheNamesAndOffsetOfItsType) {
    FillGroup(group, {0, 2, 3, 9});
    Frame(0.05);
    EXPECT_EQ(Child(0).GetImageName(), "plain.png");
    EXPECT_EQ(Child(0).position(), engine::Point(50, 40));
    EXPECT_EQ(Child(1).GetImageName(), "") << "an empty line stops the child";
    EXPECT_EQ(Child(2).GetImageName(), "green.png");
    EXPECT_EQ(Child(2).position(), engine::Point(40, 20));
    EXPECT_EQ(Child(3).GetImageName(), "plain.png") << "without a line it keeps those from its creation";

    // Lets any late allocation happen before the counting starts. After the next frame 0.05 + 0.03
    // + 0.03 = 0.11 seconds have passed, enough for the second name.
    Frame(0.03);
    AllocationCounter const allocations;
    Frame(0.03);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_EQ(Child(2).GetImageName(), "white.png") << "new names in every frame don't restart the clock";
}

TEST_F(VSpritesCS, AChildPlaysItsFirstPicturesEvenIfItWasMadeWithoutAny) {
    sprites.m_cChildNames.DelString(0, 0);
    FillGroup(group, {3});
    Frame(0.11);
    EXPECT_EQ(Child(0).GetImageName(), "white.png");
}

TEST_F(VSpritesCS, PassTheRecordsLooksToTheChildAndEndIt) {
    FillGroup(group, {1});
    Frame(0);
    // A weak reference can be asked after the child's deletion, where a plain pointer would
    // dangle.
    engine::Weak<CTVSpriteSP> const child = &Child(0);
    EXPECT_EQ(Child(0).parent(), sprites[0].second.get());
    sprites[0].second->DelCS();
    EXPECT_FALSE(Child(0).parent());

    group[0].second.m_fRotate = 30;
    group[0].second.m_nColor = 0x40FFFFFF;
    Frame(0);
    EXPECT_EQ(Child(0).rotation(), 30);
    EXPECT_EQ(Child(0).opacity(), 0x40);

    sprites.SendBBaseMessage(VIEWMESSAGE_CLEAR_ALL, 0);
    sprites.OnProcess(0);
    EXPECT_FALSE(child.get());
    EXPECT_TRUE(parent.children().empty());
}

}  // namespace
