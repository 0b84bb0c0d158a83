/*
 * Checks the text helpers for formatting, code page conversion, file extensions, digit grouping,
 * joining and searching, mostly with values at the edge of a rule. Several helpers fill a list
 * passed by pointer: the SeperatorValue family replaces its content, while ValueToVector appends
 * and returns the new length. Korean text comes out of some of them in code page 949 and goes
 * through FormatSUnicode before it is compared with UTF-8 literals.
 */
#include "Library/Base/Texts/ToString.h"

#include <gtest/gtest.h>

TEST(ToString, FormatCutsAt4095BytesAndAtAZero) {
    std::string const longest(4095, 'x');
    EXPECT_EQ(ToString::Format("%s", longest.c_str()), longest);
    // The text fills the room completely, so nothing of the number is left.
    EXPECT_EQ(ToString::Format("%s%d", longest.c_str(), 123), longest);
    EXPECT_EQ(ToString::Format("a%cb", 0), "a");
}

TEST(ToString, ConvertsLongTextsWhole) {
    std::string korean, utf8;
    // A syllable takes two bytes in code page 949 and three in UTF-8, so the 3000 bytes grow to
    // 4500, past the limit that Format has.
    for (int i = 0; i < 1500; ++i) korean += "\xB0\xA1", utf8 += "가";
    EXPECT_EQ(ToString::FormatUnicode("%d%s", 7, korean.c_str()), "7" + utf8);
    // FormatSUnicode converts without formatting, so the "%d" survives.
    EXPECT_EQ(ToString::FormatSUnicode(korean + "%d" + korean), utf8 + "%d" + utf8);
}

TEST(ToString, AnExtensionFollowsTheFirstDotNearTheEnd) {
    struct {
        // The dot counts only within the last four characters. "a.b.c" finds the one before "b",
        // while "a.jpeg" finds none, so GetExt returns the whole name and ChangeExt leaves it as
        // it is.
        char const *name, *extension, *changed;
    } const cases[] = {
        {"a.jpg", "jpg", "a.png"},   {"a.pn", "pn", "a.png"},         {"a.jpeg", "a.jpeg", "a.jpeg"},
        {"ab.c/d", "c/d", "ab.png"}, {"a.tar.gz", "gz", "a.tar.png"}, {"a.b.c", "b.c", "a.png"},
        {"a.", "", "a.png"},         {"readme", "readme", "readme"},  {"", "", ""},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(ToString::GetExt(c.name), c.extension);
        EXPECT_EQ(ToString::ChangeExt(c.name, "png"), c.changed);
    }
}

TEST(ToString, GroupsByThousandsAndByKoreanUnits) {
    struct {
        long long value;
        char const *thousands, *korean;
    } const cases[] = {
        {0, "0", "0"},
        {999, "999", "999"},
        {10000, "10,000", "1만"},
        {10005000, "10,005,000", "1000만5000"},
        {100000005, "100,000,005", "1억5"},
        {-1, "18,446,744,073,709,551,615", "1844경6744조737억955만1615"},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(ToString::ValueToStr(c.value, ",", false), c.thousands);
        EXPECT_EQ(ToString::FormatSUnicode(ToString::ValueToWonStr(c.value, false)), c.korean);
    }
    EXPECT_EQ(ToString::FormatSUnicode(ToString::ValueToStr(5, ",", true) + ToString::ValueToWonStr(0, true)),
              "5원0원");
    EXPECT_EQ(ToString::ValueToStr(-1), "-1");
}

TEST(ToString, DigitGroupsReplaceTheListLowestFirst) {
    CTVector<std::string> texts;
    EXPECT_EQ(ToString::SeperatorValueS(1205, &texts), 4);
    EXPECT_EQ(texts, (std::vector<std::string>{"5", "0", "2", "1"}));
    // Groups below the top one keep their leading zeros: 31005 in twos is 05, 10 and 3.
    ToString::SeperatorValueS(31005, 2, &texts);
    EXPECT_EQ(texts, (std::vector<std::string>{"05", "10", "3"}));

    CTVector<long long> values;
    // A group size of 0 stores the value whole, sign included.
    ToString::SeperatorValueLL(-5, 0, &values);
    EXPECT_EQ(values, std::vector{-5LL});
    EXPECT_EQ(ToString::SeperatorValueLL(5, 1, nullptr), 0);

    CTPairVector<long long, std::string> pairs;
    ASSERT_EQ(ToString::SeperatorValueLLS(1034567, 3, &pairs), 3);
    EXPECT_EQ(pairs.at(1).first, 34);
    EXPECT_EQ(pairs.at(1).second, "034");
}

TEST(ToString, LeadingDigits) {
    long long leading = -1;
    // The result is the number of digits. Asking for 0 leading digits leaves the output alone, and
    // asking for more than there are gives the whole value.
    EXPECT_EQ(ToString::ValueToPositionalNumber(7, leading, 0), 1);
    EXPECT_EQ(leading, -1);
    EXPECT_EQ(ToString::ValueToPositionalNumber(123456, leading, 2), 6);
    EXPECT_EQ(leading, 12);
    ToString::ValueToPositionalNumber(7, leading, 3);
    EXPECT_EQ(leading, 7);
}

TEST(ToString, DigitsAndMarkersAreAppended) {
    int const units[] = {20, 21, 22, 23};
    CTVector<int> digits;
    EXPECT_EQ(ToString::ValueToVector(90, &digits), 2);
    // 10 marks the thousands, giving 1,10,0,0,5, and a marker of -1 is left out.
    EXPECT_EQ(ToString::ValueToVector(1005, &digits, 10, -1), 7);
    // The unit for 100,000,000 is units[1], the empty group in the middle adds nothing, and 30
    // closes the number: 1,21,5,30.
    EXPECT_EQ(ToString::ValueToVector(100000005, &digits, units, 30), 11);
    EXPECT_EQ(ToString::ValueToVector(20003, &digits, nullptr, -1), 13);
    EXPECT_EQ(digits, (std::vector{9, 0, 1, 10, 0, 0, 5, 1, 21, 5, 30, 2, 3}));
}

TEST(ToString, JoinsNumbers) {
    std::vector const ints = {1, -2, 345};
    std::vector const longs = {0x100000007L};
    std::vector const hypers = {1LL, -1LL};
    EXPECT_EQ(ToString::VectorToString(&ints, 2, ", "), "01, -2, 345");
    // Just the low 32 bits are printed.
    EXPECT_EQ(ToString::VectorToStringL(&longs, 0, ","), "7");
    EXPECT_EQ(ToString::VectorToStringLL(&hypers, ":"), "1:18446744073709551615");
    // A missing list gives "0", but an empty one gives "".
    EXPECT_EQ(ToString::VectorToStringLL(nullptr, ":"), "0");

    CTVector<int> list;
    EXPECT_EQ(ToString::VectorToString(&list, 0, ","), "");
    ToString::ValueToVector(12, &list);
    EXPECT_EQ(ToString::VectorToString(&list, 2, ""), "0102");

    CTPairVector<int, int> pairs;
    pairs.AddVector(1, 2);
    pairs.AddVector(3, 4);
    EXPECT_EQ(ToString::VectorToString(&pairs, 0, ":", ","), "1:2,3:4");
    // Without a separator inside the pairs, the second values are printed alone.
    EXPECT_EQ(ToString::VectorToString(&pairs, 0, "", ","), "2,4");
}

TEST(ToString, SearchesTheLeftmostMatch) {
    // The 3 limits the comparison to "wor", which already matches in "world".
    EXPECT_EQ(ToString::SearchStringLocR("a world, a word", "word", 3), 2);
    EXPECT_EQ(ToString::SearchStringLocR("wo", "word", 4), -1);
    EXPECT_EQ(ToString::SearchStringLocR("word", "word", 0), -1);
    EXPECT_EQ(ToString::SearchStringLocR(nullptr, "word", 4), -1);
}

TEST(ToString, ReplacesABufferUnlessTheTextIsEmpty) {
    char* buffer = new char[1];
    // One byte cannot hold "abc", so the call has to put another array behind the pointer; the
    // test owns that one and deletes it.
    EXPECT_EQ(ToString::CharToString(&buffer, "abc"), 3);
    EXPECT_EQ(ToString::CharToString(&buffer, ""), 0);
    EXPECT_EQ(std::string(buffer, 3), "abc");
    delete[] buffer;
}
