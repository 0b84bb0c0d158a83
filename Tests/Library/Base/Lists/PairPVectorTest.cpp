/*
 * Checks a list of keys that owns one object per entry. Most tests start from MakeThree, whose
 * objects a, b and c belong to the keys 7, 5 and 7; later objects continue with d. Text shows the
 * entries in order and Tracked::deleted the objects that ended, so together they tell a move or
 * removal from a deletion. MakeThree resets the shared Tracked counters, so it has to run before a
 * test sets or reads them.
 */
#include "Library/Base/Lists/PairPVector.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "Library/Base/LineCol.h"
#include "Tests/Library/Base/Lists/ListFixtures.h"

namespace {

using list_fixtures::Tracked;
using Objects = CTPairPVector<int, Tracked>;

static_assert(!std::is_copy_constructible_v<Objects> && std::is_nothrow_move_constructible_v<Objects>);

// Needs an object in each entry, since the pointer is followed unchecked.
std::string Text(Objects const& list) {
    std::string text;
    for (auto const& [key, object] : list) text += std::to_string(key) + object->name;
    return text;
}

/// "7a5b7c", with nothing deleted yet.
Objects MakeThree() {
    Tracked::Reset();
    Objects list;
    for (int key : {7, 5, 7}) list.AddVector(key, nullptr);
    return list;
}

TEST(PairPVector, CreatesAndDeletesWithItsEntries) {
    // The call results are ints, so true and false stand for 1 and 0 beside indices and counts. A
    // false result need not mean that nothing happened: with a null address AddOverVector(4, 1,
    // nullptr) still creates d and e for the entries 3 and 4, and VectorDelNext(nullptr) still
    // deletes a.
    struct {
        int (*call)(Objects&);
        int result;
        char const* after;
        char const* deleted;
    } const cases[] = {
        {[](Objects& l) -> int { return l.AddVector(nullptr); }, 3, "7a5b7c0d", ""},
        {[](Objects& l) -> int { return l.AddFrontVector(1, nullptr); }, 4, "1d7a5b7c", ""},
        {[](Objects& l) -> int { return l.InsertVector(1, 1, nullptr); }, true, "7a1d5b7c", ""},
        {[](Objects& l) -> int { return l.InsertVector(4, 1, nullptr); }, false, "7a5b7c", ""},
        {[](Objects& l) -> int { return l.AddOverVector(1, 1, nullptr); }, false, "7a1b7c", ""},
        {[](Objects& l) -> int { return l.AddOverVector(4, 1, nullptr); }, false, "7a5b7c1d1e", ""},
        {[](Objects& l) -> int { return l.CreateVector(2, 1); }, true, "1d1e", "abc"},
        {[](Objects& l) -> int { return l.CreateVector(0); }, false, "7a5b7c", ""},
        {[](Objects& l) -> int { return l.DelVector(1, 100); }, true, "7a", "bc"},
        {[](Objects& l) -> int { return l.FindBeginDelVector(7); }, 0, "5b7c", "a"},
        {[](Objects& l) -> int { return l.VectorBegin() && l.VectorDelNext(nullptr); }, false, "5b7c", "a"},
        {[](Objects& l) -> int { return l.MoveBeginVectorID(7) && l.SwapVector(1, 2); }, true, "7c5b7a", ""},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        Objects list = MakeThree();
        EXPECT_EQ(c.call(list), c.result);
        EXPECT_EQ(Text(list), c.after);
        EXPECT_EQ(Tracked::deleted, c.deleted);
    }
}

TEST(PairPVector, StoresNothingForAnObjectItCannotCreate) {
    Objects list = MakeThree();
    Tracked* object = nullptr;
    // Entry 3 gets this one object, d, and entry 4 fails. The list keeps what it had made so far,
    // and the calls that follow add no entry without an object.
    Tracked::creationsLeft = 1;
    EXPECT_FALSE(list.AddOverVector(5, 1, &object));
    EXPECT_EQ(list.AddVector(1, &object), -1);
    EXPECT_EQ(list.AddFrontVector(1, &object), -1);
    EXPECT_FALSE(list.InsertVector(1, 1, &object));
    EXPECT_EQ(object, nullptr);
    EXPECT_EQ(Text(list), "7a5b7c1d");

    Tracked::creationsLeft = 1;
    // The old entries are gone even though the call fails; only the first of the two new ones
    // could be made.
    EXPECT_FALSE(list.CreateVector(2));
    EXPECT_EQ(Text(list), "0e");
}

TEST(PairPVector, GivesTheKeyEvenWithoutAnObject) {
    Objects list = MakeThree();
    int key = 0;
    EXPECT_FALSE(list.GetBeginVectorPtr(key, nullptr));
    EXPECT_EQ(key, 7);

    Tracked* object = nullptr;
    EXPECT_EQ(list.FindBeginVector(7, &object), 0);
    EXPECT_EQ(object->name, 'a');
    // Deletes b but leaves the key 5 in its entry. The lookup then fails, yet it hands out the key
    // and overwrites the old pointer to a with null.
    list[1].second.reset();
    EXPECT_FALSE(list.GetVectorPtr(1, key, &object));
    EXPECT_EQ(key, 5);
    EXPECT_EQ(object, nullptr);
    list.DelVector();
    EXPECT_EQ(Tracked::deleted, "bac");
}

TEST(PairPVector, OwnsRecordsWithVirtualMembersButNoVirtualDestructor) {
    struct Record : tagLineCol {
        std::shared_ptr<int> held;
    };
    auto const shared = std::make_shared<int>();
    CTPairPVector<unsigned, Record> list;
    Record* record = nullptr;
    ASSERT_EQ(list.AddVector(&record), 0);
    record->held = shared;
    list.DelVector();
    // Back to one owner, which shows that the destructor of Record itself ran and let go of its
    // member.
    EXPECT_EQ(shared.use_count(), 1);
}

TEST(PairPVector, LetsRemovedObjectsLive) {
    Objects list = MakeThree();
    CTPairVector<int, Tracked*> view;
    view.CreateVector(5);
    ASSERT_EQ(MakeVector(&list, &view), 3);
    EXPECT_TRUE(list.IsVectorEnd());
    EXPECT_EQ(view[1].first, 5);

    // Refuses an index equal to the count and a range whose start lies behind its end.
    EXPECT_FALSE(list.RemoveVector(3) || list.RemoveVector(2, 1));
    EXPECT_TRUE(list.RemoveVector(1));
    EXPECT_EQ(Text(list), "7a7c");
    list.RemoveVector();
    EXPECT_TRUE(list.IsEmpty());
    EXPECT_EQ(Tracked::deleted, "");
    // RemoveVector gave up ownership without deleting, so the pointers copied into the view are
    // the remaining way to free the objects.
    for (auto const& entry : view) delete entry.second;
    EXPECT_EQ(Tracked::deleted, "abc");
}

TEST(PairPVector, KeepsItsObjectsWhileItMovesInAGrowingList) {
    {
        CTPairVector<int, Objects> groups;
        groups.AddVector(1, MakeThree());
        Objects* added = nullptr;
        ASSERT_TRUE(groups.AddOverVector(40, &added));
        added->CreateVector(2);
        // The entry with key 1 goes from index 0 to index 40 and the others move down by one, so
        // the group holding d and e is now at 39.
        groups.MoveEndVectorID(1);
        EXPECT_EQ(Text(groups.back().second), "7a5b7c");
        EXPECT_EQ(Tracked::deleted, "");
        groups.DelVector(39);
        EXPECT_EQ(Tracked::deleted, "de");
    }
    EXPECT_EQ(Tracked::deleted, "deabc");
}

TEST(PairPVector, SurvivesADestructorThatUsesTheList) {
    struct Meddler {
        ~Meddler() {
            // Only the last entry gets a function. The others must skip the call, because an empty
            // std::function throws, and a throw out of a destructor ends the program.
            if (atEnd) atEnd();
        }
        std::function<void()> atEnd;
    };
    CTPairPVector<int, Meddler> list;
    Meddler* meddler = nullptr;
    ASSERT_TRUE(list.AddOverVector(2, &meddler));
    meddler->atEnd = [&list] {
        Meddler* itself = nullptr;
        // The entry has to leave the list before its object is destroyed; otherwise this lookup
        // would find a half-destroyed object, and the nested DelVector would delete it again.
        EXPECT_FALSE(list.GetVectorPtr(2, &itself));
        list.DelVector();
    };
    EXPECT_TRUE(list.DelVector(2));
    EXPECT_TRUE(list.IsEmpty());
}

}  // namespace
