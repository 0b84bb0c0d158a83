/*
 * Checks where CEdgeAlignObject::SetPos puts objects around a point and what size it returns for
 * them. The fixture keeps three cards of 10 by 20 in two lists at once, so a test hands over one
 * list or the other and then reads the cards' own corners. The cases of the table share the cards,
 * each writing over the places left by the one before.
 */
#include "Library/Objects/EdgeAlignObject.h"

#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/ObjectPVector.h"
#include "Tests/Library/Objects/TestObject.h"

namespace {

using testing::ElementsAre;

constexpr int kCorner = LRTB_LEFT | LRTB_TOP;
constexpr CFPoint kStart(100, 50), kGap(5, 7);

/// 10 by 20.
struct Card : CTestObject {
    Card() : CTestObject(s_log, "card", {0, 0, 10, 20}) {}
    static inline Log s_log;
};

/// The same three objects in a list that owns them and in one that doesn't.
class EdgeAlignObjectTest : public testing::Test {
protected:
    EdgeAlignObjectTest() {
        for (Card*& card : cards) {
            // The owning list makes the card and writes its address into the array, so it has to
            // come first: the other list borrows that pointer.
            owner.AddVector(0, &card);
            pointers.AddVector(0, card);
        }
    }
    std::vector<CFPoint> Corners() const {
        return {cards[0]->m_rcArea.TopLeft(), cards[1]->m_rcArea.TopLeft(), cards[2]->m_rcArea.TopLeft()};
    }

    CTObject_PVector<unsigned, Card> owner;
    CTPairVector<unsigned, CObject_Base*> pointers;
    Card* cards[3] = {};
};

TEST_F(EdgeAlignObjectTest, RowsBeginEndAndLieAroundTheirPoint) {
    struct Case {
        int flags;
        bool owned;
        std::vector<CFPoint> corners;
        CFPoint size;
    };
    // With gaps of 5 and 7 a row is 3 * 10 + 2 * 5 = 40 long and a column 3 * 20 + 2 * 7 = 74.
    // Across the run only the gaps count, giving 14 or 10. A row that ends at 100 starts at 60;
    // the borrowing list is laid out backwards from the point, so its first card is at 90.
    Case const cases[] = {
        {POSINFO_BEGIN | POSINFO_HORIZONTAL, true, {{100, 50}, {115, 50}, {130, 50}}, {40, 14}},
        {POSINFO_BEGIN | POSINFO_HORIZONTAL, false, {{100, 50}, {115, 50}, {130, 50}}, {40, 14}},
        {POSINFO_END | POSINFO_HORIZONTAL, true, {{60, 50}, {75, 50}, {90, 50}}, {40, 14}},
        {POSINFO_END | POSINFO_HORIZONTAL, false, {{90, 50}, {75, 50}, {60, 50}}, {40, 14}},
        {POSINFO_CENTER | POSINFO_HORIZONTAL, true, {{80, 50}, {95, 50}, {110, 50}}, {40, 14}},
        {POSINFO_END | POSINFO_VERTICAL, true, {{100, -24}, {100, 3}, {100, 30}}, {10, 74}},
        {POSINFO_BEGIN, false, {{100, 50}, {115, 77}, {130, 104}}, {40, 74}},
        {0x20, false, {{100, 50}, {100, 50}, {100, 50}}, {10, 14}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(testing::Message() << c.flags << (c.owned ? " owned" : ""));
        CAnyObjects const objects = c.owned ? CAnyObjects(&owner) : CAnyObjects(&pointers);
        CFPoint const size = CEdgeAlignObject::SetPos(objects, kStart, kGap, kCorner, c.flags);
        EXPECT_EQ(Corners(), c.corners);
        EXPECT_EQ(size, c.size);
    }
}

TEST_F(EdgeAlignObjectTest, WhatHasNoPlaceStays) {
    CEdgeAlignObject::SetPos(&owner, kStart, kGap, 0, POSINFO_HORIZONTAL);
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(), CFPoint(), CFPoint()));

    // A card without area isn't moved, but its gap still counts: the third lies at 101 + 10 + 5 +
    // 0 + 5 = 121.
    cards[1]->m_rcArea = CFRect(CFPoint(7, 8), 0, 0);
    tagPosInfo info;
    info.SetPosInfo(kStart, kGap, kCorner, POSINFO_HORIZONTAL, 0, 0);
    EXPECT_EQ(CEdgeAlignObject::SetPos(&owner, &info, {1, 2}), CFPoint(30, 14));
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(101, 52), CFPoint(7, 8), CFPoint(121, 52)));

    // The preset value shows that FindSize leaves its result alone for an empty list instead of
    // zeroing it.
    CFPoint over(3, 4);
    EXPECT_EQ(CEdgeAlignObject::SetPos(&owner, nullptr, {1, 2}), CFPoint());
    pointers.DelVector();
    EXPECT_EQ(CEdgeAlignObject::SetPos(&pointers, kStart, kGap, kCorner, POSINFO_CENTER), CFPoint());
    EXPECT_EQ(CEdgeAlignObject::FindSize(over, &pointers, kStart, kGap, kCorner, POSINFO_HORIZONTAL), 0);
    EXPECT_EQ(over, CFPoint(3, 4));
}

}  // namespace
