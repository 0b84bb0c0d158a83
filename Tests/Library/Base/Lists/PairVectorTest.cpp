/*
 * Checks a list of key and value pairs through short texts: "7a5b7c" is three entries in order,
 * with the key 7 twice to show which of two equal keys a call takes. Make and Text convert between
 * list and text, and the big table runs each call on a fresh list and compares its result and the
 * text afterwards. The remaining tests cover addresses into the list, the built-in walk, and
 * arguments that are ambiguous or lie in the list itself.
 */
#include "Library/Base/Lists/PairVector.h"

#include <gtest/gtest.h>

#include <string>

namespace {

using Pairs = CTPairVector<int, char>;

/// From a text like "1a2b": a digit for each key, a letter for each value.
Pairs Make(std::string const& text) {
    // Keys are single digits here, as each entry takes exactly two characters.
    Pairs list;
    for (std::size_t i = 0; i < text.size(); i += 2) list.AddVector(text[i] - '0', text[i + 1]);
    return list;
}

/// The same text, with '_' for a default value.
std::string Text(Pairs const& list) {
    std::string text;
    // Both branches are char, so the value is appended as a letter and not as a number.
    for (auto const& [key, value] : list) text += std::to_string(key) + (value ? value : '_');
    return text;
}

TEST(PairVector, ChangesEntriesAndReportsIt) {
    // Results are indices, counts or truth values, depending on the call: AddVector gives the new
    // index 3, AddFrontVector the new count 4. InsertVector accepts an index up to the count, so 3
    // appends and 4 is refused. AddOverVector replaces an existing entry or fills the gap with
    // copies, so index 4 adds two entries. With a null address it still sets the key and keeps the
    // old value, as in "7a1b7c", but returns false.
    struct {
        int (*call)(Pairs&);
        int result;
        char const* after;
    } const cases[] = {
        {[](Pairs& l) -> int { return l.AddVector(7, 'x'); }, 3, "7a5b7c7x"},
        {[](Pairs& l) -> int { return l.AddVector(nullptr); }, 3, "7a5b7c0_"},
        {[](Pairs& l) -> int { return l.AddFrontVector(1, 'x'); }, 4, "1x7a5b7c"},
        {[](Pairs& l) -> int { return l.InsertVector(1, 1, 'x'); }, true, "7a1x5b7c"},
        {[](Pairs& l) -> int { return l.InsertVector(3, 1, nullptr); }, true, "7a5b7c1_"},
        {[](Pairs& l) -> int { return l.InsertVector(4, 1, 'x') || l.InsertVector(-1, 1, 'x'); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.AddOverVector(1, 1, 'x'); }, true, "7a1x7c"},
        {[](Pairs& l) -> int { return l.AddOverVector(4, 1, 'x'); }, true, "7a5b7c1x1x"},
        {[](Pairs& l) -> int { return l.AddOverVector(-1, 1, 'x'); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.AddOverVector(1, 1, nullptr); }, false, "7a1b7c"},
        {[](Pairs& l) -> int { return l.AddOverVector(4, 1, nullptr); }, false, "7a5b7c1_1_"},
        {[](Pairs& l) -> int { return l.AddOverVector(3, nullptr); }, false, "7a5b7c0_"},
        {[](Pairs& l) -> int { return l.CreateVector(0) || l.CreateVector(0, 1, 'x'); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.CreateVector(2); }, true, "0_0_"},
        {[](Pairs& l) -> int { return l.CreateVector(2, 1); }, true, "1_1_"},
        {[](Pairs& l) -> int { return l.CreateVector(2, 1, 'x'); }, true, "1x1x"},
        {[](Pairs& l) -> int { return l.ChangeID(3, 1) || l.ChangeVector(-1, 1, 'x'); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.SetVector(Make("1x").GetVectorPtr()); }, 1, "1x"},
        {[](Pairs& l) -> int { return l.SetVector(nullptr); }, 3, "7a5b7c"},

        // Searches take the first entry with a key.
        {[](Pairs& l) -> int { return l.FindBeginAddVector(7, 'x'); }, 0, "7x5b7c"},
        {[](Pairs& l) -> int { return l.FindBeginAddVector(1, 'x'); }, 3, "7a5b7c1x"},
        {[](Pairs& l) -> int { return l.FindBeginAddVector(5, nullptr); }, 1, "7a5b7c"},
        {[](Pairs& l) -> int { return l.FindBeginDelVector(7); }, 0, "5b7c"},
        {[](Pairs& l) -> int { return l.FindBeginDelVector(1); }, -1, "7a5b7c"},
        {[](Pairs& l) -> int { return l.FindsBeginDelVector(7, 'c'); }, 2, "7a5b"},
        {[](Pairs& l) -> int { return l.FindsBeginDelVector(7, 'b'); }, -1, "7a5b7c"},
        {[](Pairs& l) -> int { return l.FindTypeBeginVector('b'); }, 1, "7a5b7c"},

        // Moves and swaps take the last.
        {[](Pairs& l) -> int { return l.MoveBeginVectorID(7); }, true, "7c7a5b"},
        {[](Pairs& l) -> int { return l.MoveEndVectorID(7); }, true, "7a5b7c"},
        {[](Pairs& l) -> int { return l.MoveEndVectorID(5); }, true, "7a7c5b"},
        {[](Pairs& l) -> int { return l.SwapVectorID(7, 5); }, true, "7a7c5b"},
        {[](Pairs& l) -> int { return l.MoveVectorID(9, 5) || l.MoveVectorID(5, 9); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.MoveEndVectorID(9) || l.SwapVectorID(5, 9); }, false, "7a5b7c"},
        {[](Pairs& l) -> int { return l.MoveVectorID(8, 9) && l.SwapVectorID(8, 9); }, true, "7a5b7c"},
    };
    // The moves show that the last 7 is taken: MoveBeginVectorID(7) brings c to the front, while
    // MoveEndVectorID(7) changes nothing because c is already last. If one of two keys is missing,
    // a move or swap fails; if both are missing, it reports success and changes nothing.
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        Pairs list = Make("7a5b7c");
        EXPECT_EQ(c.call(list), c.result);
        EXPECT_EQ(Text(list), c.after);
    }
}

TEST(PairVector, MovesAnEntryToWhereAnotherKeyStood) {
    Pairs backwards = Make("1p2q3r4s"), forwards = backwards;
    // The second key names the entry that moves and the first the place it takes. Moving 1 to the
    // place of 3 shifts 2 and 3 forward; moving 3 to the place of 1 shifts 1 and 2 back.
    EXPECT_TRUE(backwards.MoveVectorID(3, 1) && forwards.MoveVectorID(1, 3));
    EXPECT_EQ(Text(backwards), "2q3r1p4s");
    EXPECT_EQ(Text(forwards), "3r1p2q4s");
}

TEST(PairVector, GivesAddressesInsideTheList) {
    Pairs list = Make("1a");
    char* value = nullptr;
    int* key = nullptr;
    // Each address is written through before the next call that adds an entry, because growth may
    // move the entries and leave old addresses dangling.
    ASSERT_EQ(list.AddVector(2, &value), 1);
    *value = 'b';
    ASSERT_TRUE(list.InsertVector(1, 3, &value));
    *value = 'c';
    ASSERT_EQ(list.AddVector(&key, 'd'), 3);
    *key = 4;
    ASSERT_EQ(list.FindBeginAddVector(5, &value), 4);
    *value = 'e';
    ASSERT_EQ(list.FindBeginVector(1, &value), 0);
    // A miss leaves the pointer alone, so the 'A' written next still lands in the entry with key
    // 1.
    EXPECT_EQ(list.FindBeginVector(9, &value), -1);
    *value = 'A';
    ASSERT_TRUE(list.AddOverVector(5, 6, &value));
    *value = 'f';
    EXPECT_EQ(Text(list), "1A3c2b4d5e6f");
}

TEST(PairVector, DiffersInWhetherTheKeyIsGivenWithoutAValuePointer) {
    Pairs list = Make("1a2b");
    int key = 0;
    int* keyAddress = nullptr;
    // These two forms write nothing when the value address is null. The forms below, which take
    // the key by reference, also return false but have set the key by then.
    EXPECT_FALSE(list.GetBeginVectorPtr(key, nullptr) || list.GetVectorPtr(1, &keyAddress, nullptr));
    EXPECT_EQ(key, 0);
    EXPECT_EQ(keyAddress, nullptr);
    EXPECT_FALSE(list.GetVectorPtr(1, key, nullptr));
    EXPECT_EQ(key, 2);
    EXPECT_FALSE(list.VectorBegin(key, nullptr));
    EXPECT_EQ(key, 1);
}

TEST(PairVector, WalksWithKeysAndValuesInEveryForm) {
    Pairs list = Make("1a2b3c4d");
    int key = 0;
    int* keyAddress = nullptr;
    char value = 0;
    char* valueAddress = nullptr;
    // A null in place of the key skips it and gives the value alone.
    EXPECT_TRUE(list.VectorBegin(nullptr, value));
    EXPECT_EQ(value, 'a');
    ASSERT_TRUE(list.VectorNext(&keyAddress, &valueAddress));
    *keyAddress = 7;
    *valueAddress = 'B';
    list.VectorNext();
    // Deletes 3c, where the walk stands, and steps on to 4d, which becomes the current entry that
    // ChangeID(8) then renames.
    EXPECT_TRUE(list.VectorDelNext(key, value));
    EXPECT_EQ(std::pair(key, value), std::pair(4, 'd'));
    EXPECT_TRUE(list.ChangeID(8));
    // The left call runs first and takes the walk past the end, so ChangeID has no current entry
    // to change.
    EXPECT_FALSE(list.VectorNext(key, value) || list.ChangeID(9));
    EXPECT_EQ(Text(list), "1a7B8d");
}

TEST(PairVector, TakesZeroAndNullAsValuesWhereTheyCanBe) {
    CTPairVector<unsigned, double> numbers;
    numbers.AddVector(0, 1.5);
    // A literal 0 also converts to a null pointer. It has to be stored as the value, turning 1.5
    // into 0, and not be taken for a missing address.
    numbers.FindBeginAddVector(0, 0);
    EXPECT_EQ(numbers[0].second, 0);

    int target = 0;
    CTPairVector<int, int*> pointers;
    pointers.AddVector(1, &target);
    // Here null is a proper value and replaces the stored pointer, whereas in a list of chars it
    // leaves the found entry as it was.
    pointers.FindBeginAddVector(1, nullptr);
    EXPECT_EQ(pointers[0].second, nullptr);
}

TEST(PairVector, TakesAKeyOutOfItsOwnEntries) {
    // Forty characters are too long for the usual in-place buffer of a string, so a key read after
    // its entry was freed would not pass by luck.
    std::string const key(40, 'k');
    CTPairVector<std::string, int> list;
    list.AddVector(key, 1);
    int* value = nullptr;
    // Growing from 1 to 21 entries can move the very key that was passed by reference, and
    // CreateVector below discards it. Both calls have to secure the key first.
    EXPECT_TRUE(list.AddOverVector(20, list[0].first, &value));
    EXPECT_TRUE(list.CreateVector(2, list[20].first));
    EXPECT_EQ(list.FindEndVector(key), 1);
}

}  // namespace
