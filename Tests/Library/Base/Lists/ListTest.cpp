#include "Library/Base/Lists/List.h"

#include <gtest/gtest.h>

#include <climits>
#include <string>

#include "Library/Base/Lists/Vector.h"

namespace {

using Letters = CTVector<char>;

Letters Make(std::string const& text) {
    Letters list;
    list.assign(text.begin(), text.end());
    return list;
}

std::string Text(Letters const& list) { return {list.begin(), list.end()}; }

TEST(List, CountsWhatIsMissingUpToAnIndex) {
    struct {
        int index, missing;
    } const cases[] = {
        {INT_MIN, 0}, {-4, 0}, {2, 0}, {3, 1}, {7, 5}, {INT_MAX, INT_MAX - 2},
    };
    for (auto const& c : cases) EXPECT_EQ(Make("abc").OverArray(c.index), c.missing) << c.index;
    EXPECT_EQ(Letters().OverArray(0), 1);
    EXPECT_EQ(Letters().OverArray(INT_MAX), INT_MAX);
}

TEST(List, RemovesARangeAsFarAsItIsInTheList) {
    struct {
        int first, last;
        char const* left;
    } const cases[] = {
        {1, 2, "ad"},   {2, 2, "abd"},  {-5, 0, "bcd"},   {1, INT_MAX, "a"}, {INT_MIN, INT_MAX, ""},
        {2, 1, "abcd"}, {4, 4, "abcd"}, {-1, -1, "abcd"}, {4, 9, "abcd"},
    };
    for (auto const& c : cases) {
        Letters list = Make("abcd");
        EXPECT_EQ(list.DelVector(c.first, c.last), std::string(c.left) != "abcd") << c.first << ' ' << c.last;
        EXPECT_EQ(Text(list), c.left);
    }
}

TEST(List, DoesNothingWhileEmpty) {
    Letters list;
    char c = '?';
    EXPECT_FALSE(list.VectorBegin(c) || list.VectorNext(c) || list.VectorBeginCur(c) || list.VectorDelNext(c));
    EXPECT_FALSE(list.VectorEnd(c) || list.VectorPrev(c) || list.VectorDelPrev(c) || list.BeginToNextCircle(c));
    EXPECT_FALSE(list.DelBeginVector() || list.DelEndVector() || list.IsNextEnd() || list.IsVectorBegin());
    EXPECT_EQ(c, '?');
    EXPECT_EQ(list.CurIterater(), 0);
    EXPECT_EQ(list.RearRIterater(), -1);
}

TEST(List, WalksBothWaysAtOnceAndStaysAtTheEnds) {
    Letters list = Make("abc");
    char front = 0, back = 0;
    ASSERT_TRUE(list.VectorBegin(front) && list.VectorEnd(back));
    for (int step = 0; step < 3; ++step) {
        EXPECT_EQ(front, 'a' + step);
        EXPECT_EQ(back, 'c' - step);
        EXPECT_EQ(list.CurIterater(), step);
        EXPECT_EQ(list.RestIterater(), 3 - step);
        EXPECT_EQ(list.CurRIterater(), step);
        EXPECT_EQ(list.RearRIterater(), 2 - step);
        EXPECT_EQ(list.IsVectorBegin(), step == 0);
        EXPECT_EQ(list.IsNextEnd(), step == 2);
        EXPECT_EQ(list.VectorNext(front), step < 2);
        EXPECT_EQ(list.VectorPrev(back), step < 2);
    }
    EXPECT_FALSE(list.VectorNext(front) || list.VectorPrev(back) || list.VectorBeginCur(front));
    EXPECT_FALSE(list.VectorDel() || list.VectorDelPrev(back));
    EXPECT_EQ((std::string{front, back}), "ca");
    EXPECT_EQ(Text(list), "abc");
    EXPECT_EQ(list.CurIterater(), 3);
    EXPECT_EQ(list.RearRIterater(), -1);
    EXPECT_EQ(list.CurRIterater(), 3);

    list.AddVector('d');
    EXPECT_TRUE(list.VectorBeginCur(front)) << "failed steps must not have moved the cursor on";
    EXPECT_EQ(front, 'd');
}

TEST(List, VisitsEveryEntryOnceWhileSomeGo) {
    Letters forward = Make("XaXXbX"), reverse = forward;
    std::string seen;
    char c = 0;
    for (bool more = forward.VectorBegin(c); more; more = c == 'X' ? forward.VectorDelNext(c) : forward.VectorNext(c)) {
        seen += c;
    }
    for (bool more = reverse.VectorEnd(c); more; more = c == 'X' ? reverse.VectorDelPrev(c) : reverse.VectorPrev(c)) {
        seen += c;
    }
    EXPECT_EQ(seen, "XaXXbXXbXXaX");
    EXPECT_EQ(Text(forward), "ab");
    EXPECT_EQ(Text(reverse), "ab");
    EXPECT_TRUE(forward.IsVectorEnd());
}

TEST(List, DoesTheWorkOfAStepBeforeItMissesThePointer) {
    Letters list = Make("abcd");
    EXPECT_FALSE(list.VectorBegin(nullptr));
    EXPECT_FALSE(list.VectorNext(nullptr));
    EXPECT_FALSE(list.VectorDelNext(nullptr));
    char* inPlace = nullptr;
    ASSERT_TRUE(list.VectorNext(&inPlace));
    *inPlace = 'D';
    EXPECT_EQ(Text(list), "acD");
}

TEST(List, WalksInACircle) {
    Letters list = Make("abc");
    std::string seen(7, '?');
    list.BeginVector();
    for (char& c : seen) list.BeginToNextCircle(c);
    EXPECT_EQ(seen, "abcabca");
}

TEST(List, CopiesGoOnFromWhereTheirSourceStood) {
    Letters source = Make("abcd");
    source.VectorBegin();
    source.VectorNext();
    source.VectorEnd();
    Letters constructed = source, assigned = Make("vwxyz");
    assigned = source;
    source.DelVector();
    for (Letters* copy : {&constructed, &assigned}) {
        char next = 0, previous = 0;
        EXPECT_TRUE(copy->VectorNext(next) && copy->VectorPrev(previous));
        EXPECT_EQ((std::string{next, previous}), "cc");
    }
}

TEST(List, TakesACursorPastTheEndForTheEnd) {
    Letters list = Make("abcde");
    for (bool more = list.VectorBegin(); more;) more = list.VectorNext();
    list.VectorEnd();
    list.DelVector(2, 4);

    char c = 0;
    EXPECT_EQ(list.CurIterater(), 2);
    EXPECT_EQ(list.RestIterater(), 0);
    EXPECT_FALSE(list.VectorNext(c) || list.VectorDelNext(c) || list.VectorDelPrev(c));
    EXPECT_TRUE(list.VectorPrev(c));
    EXPECT_EQ(c, 'b');
}

TEST(List, MovesAnEntryToAnIndex) {
    struct {
        int to, from;
        bool done;
        char const* order;
    } const cases[] = {
        {1, 3, true, "psqr"},  {2, 0, true, "qrps"},   {0, 2, true, "rpqs"},  {10, 0, true, "qrsp"},
        {10, 3, true, "pqrs"}, {-1, 2, false, "pqrs"}, {1, 4, false, "pqrs"}, {5, 5, true, "pqrs"},
    };
    for (auto const& c : cases) {
        Letters list = Make("pqrs");
        EXPECT_EQ(list.MoveVector(c.to, c.from), c.done) << c.to << ' ' << c.from;
        EXPECT_EQ(Text(list), c.order);
    }
}

TEST(List, SettlesWhatNeedsNoMoveBeforeItChecksIndexes) {
    Letters empty, list = Make("pqr");
    EXPECT_TRUE(empty.SwapVector(5, 5) && empty.MoveBeginVector(0) && empty.MoveEndVector(-1));
    EXPECT_FALSE(empty.MoveEndVector(0));
    EXPECT_FALSE(list.SwapVector(0, 3) || list.SwapVector(-1, 0) || list.MoveBeginVector(3) || list.MoveEndVector(-1));
    EXPECT_EQ(Text(list), "pqr");
}

}  // namespace
