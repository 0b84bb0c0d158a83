/*
 * Checks when an owning list of pointers ends its objects. Tracked objects are lettered in order
 * of creation and append their letter to Tracked::deleted when they go, so one string shows what
 * was deleted and in which order. Reference-counted elements are tested apart, as they are
 * released instead of deleted.
 */
#include "Library/Base/Lists/PVector.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <type_traits>

#include "Tests/Library/Base/Lists/ListFixtures.h"

namespace {

using list_fixtures::Tracked;

static_assert(!std::is_copy_constructible_v<CTPVector<Tracked>>);

class PVector : public testing::Test {
protected:
    PVector() { Tracked::Reset(); }

    CTPVector<Tracked> list;
    Tracked* object = nullptr;
};

TEST_F(PVector, DeletesWhatLeavesIt) {
    ASSERT_TRUE(list.AddOverVector(4, &object));
    EXPECT_EQ(object->name, 'e');
    EXPECT_EQ(list.GetVectorToInt(4), reinterpret_cast<std::intptr_t>(object));
    EXPECT_EQ(list.GetVectorToInt(5), -1);

    EXPECT_TRUE(list.DelVector(1) && list.VectorBegin(&object) && list.VectorDelNext(&object));
    EXPECT_EQ(object->name, 'c');
    // The third object goes in front of the first, so "cde" becomes "ecd", the order in which
    // CreateVector(1) later deletes them.
    EXPECT_TRUE(list.MoveVector(0, 2));
    EXPECT_FALSE(list.CreateVector(0));
    EXPECT_EQ(Tracked::deleted, "ba");
    EXPECT_TRUE(list.CreateVector(1));
    EXPECT_EQ(Tracked::deleted, "baecd");
}

TEST_F(PVector, GivesAnEmptySlotByIndexButEndsAWalkOnIt) {
    list.CreateVector(3);
    list[1].reset();
    EXPECT_TRUE(list.VectorBegin(&object));
    EXPECT_FALSE(list.VectorNext(&object));
    EXPECT_EQ(list.CurIterater(), 1);
    EXPECT_TRUE(list.GetVectorPtr(1, &object));
    EXPECT_EQ(object, nullptr);
    // The slot exists, so AddOverVector neither grows the list nor fills the hole.
    EXPECT_FALSE(list.AddOverVector(1, &object) || list.GetVectorPtr(0, nullptr));
}

/// Declares its list while the element type is incomplete.
struct CountedNode;
struct Strip {
    Strip();
    ~Strip();
    CTPVector<CountedNode> nodes;
};

struct CountedNode {
    void release() {
        if (--references == 0) delete this;
    }
    int references = 1;
};

// The list's destructor needs the complete CountedNode, so these bodies have to stand below it.
Strip::Strip() = default;
Strip::~Strip() = default;

TEST_F(PVector, ReleasesACountedObjectOnce) {
    CountedNode* node = nullptr;
    {
        Strip strip;
        ASSERT_EQ(strip.nodes.AddVector(&node), 0);
        // Makes three references; the list gives back exactly one, which leaves two and the node
        // alive for the delete below.
        node->references += 2;
    }
    EXPECT_EQ(node->references, 2);
    delete node;
}

}  // namespace
