/*
 * Checks CVParser, a table of texts that is cut from a string, read as numbers or key and value
 * pairs, and joined again. Most tests walk through rows of input with the expected result of the
 * cutting or reading functions. Empty parts are the recurring theme: they are either dropped or
 * kept as the text "NULL", which joining turns back into nothing. The last test damages a sample
 * text at random and checks relations that must hold for whatever comes out.
 */
#include "Library/Base/Texts/VParser.h"

#include <gtest/gtest.h>

#include <climits>
#include <cmath>

#include "Tests/Support/DamagedText.h"
#include "Tests/Support/Soak.h"

namespace {

using Texts = std::vector<std::string>;

}  // namespace

TEST(VParser, DropsOrMarksEmptyParts) {
    // An empty text gives no entry at all, while a lone separator gives two empty ones. Separators
    // are matched from the left, so "b:::c" leaves its third colon with the "c", and an empty
    // separator cuts nothing.
    struct {
        char const *text, *separator;
        Texts dropped, kept;
    } const cases[] = {
        {"a||b|", "|", {"a", "b"}, {"a", "NULL", "b", "NULL"}},
        {"|", "|", {}, {"NULL", "NULL"}},
        {"a:b:::c", "::", {"a:b", ":c"}, {"a:b", ":c"}},
        {"a|b", "", {"a|b"}, {"a|b"}},
        {"", "|", {}, {}},
    };
    for (auto const& c : cases) {
        CVParser parser;
        parser.MakeStringToTableEmpty(c.text, c.separator, true);
        EXPECT_EQ(parser, c.kept);
        // This works only with the empty parts kept, since dropped ones could not be put back.
        EXPECT_EQ(parser.MakeStringFromTable(c.separator), c.text);
        // This cut replaces the table instead of adding to it.
        EXPECT_EQ(parser.MakeStringToTable(c.text, c.separator), std::ssize(c.dropped));
        EXPECT_EQ(parser, c.dropped);
    }
}

TEST(VParser, TheMarkerMeansMissingOnlyWhileEmptyPartsAreKept) {
    CVParser parser;
    parser.MakeStringToTableEmpty("1,,2|3", "|", true);
    // Without a text argument the parser cuts its own first entry, "1,,2", and the result takes
    // the place of the table.
    EXPECT_EQ(parser.MakeStringToTable(","), 3);
    // The marker counts as missing here, so the default is returned, as it is for an index outside
    // the table.
    EXPECT_EQ(parser.GetInt(1, 9), 9);
    EXPECT_EQ(parser.GetInt(2, 9), 2);
    EXPECT_EQ(parser.GetInt(3, 9), 9);
    EXPECT_EQ(parser.GetString(-1, "none"), "none");
    // This call appends, hence 4 entries, and switches the keeping of empty parts off. The marker
    // at index 1 then reads as ordinary text.
    EXPECT_EQ(parser.MakeStringToTableEmpty("4", ",", false), 4);
    EXPECT_EQ(parser.GetString(1, "none"), "NULL");
}

TEST(VParser, CutsItsOwnEntry) {
    CVParser parser;
    parser.MakeStringToTable("a rather long first part,b|c", "|");
    // The text passed in lives in the table that the call replaces, so it must be read before the
    // old entries go. Its 26 characters are more than common string libraries store inside the
    // object, so a late read would touch freed memory.
    parser.MakeStringToTable(parser.front(), ",");
    EXPECT_EQ(parser, (Texts{"a rather long first part", "b"}));
}

TEST(VParser, CutsAtBrackets) {
    // nameAndValue holds the text before the first bracket and the text inside it, without empty
    // ones. enclosed collects the bracketed parts alone; the "c" of the last row is missing
    // because its bracket is not closed.
    struct {
        char const* text;
        Texts nameAndValue, enclosed;
    } const cases[] = {
        {"a(b)c", {"a", "b"}, {"b"}},
        {"(b)", {"b"}, {"b"}},
        {"a(b", {"a"}, {}},
        {"a)b", {"a)b"}, {}},
        {"(a)()x(b)(c", {"a"}, {"a", "NULL", "b"}},
    };
    for (auto const& c : cases) {
        CVParser first, all;
        first.MakeStringToTable(c.text, "(", ")");
        all.MakeStringToTableDivideEmpty(c.text, "(", ")", true);
        EXPECT_EQ(first, c.nameAndValue);
        EXPECT_EQ(all, c.enclosed);
    }
}

TEST(VParser, CutsIntoCharacters) {
    CVParser::Table table;
    table.push_back("old");
    EXPECT_EQ(CVParser::MakeStringToTable(&table, "", ","), 0);
    // This overload appends, so "old" stays. A two-byte character forms one entry, and the lead
    // byte left over at the end forms its own.
    CVParser::MakeStringToTable(&table, "A\xB0\xA1\xB0");
    EXPECT_EQ(table, (Texts{"old", "A", "\xB0\xA1", "\xB0"}));
    // The UTF-8 variant replaces the table. The flag tells whether the input is UTF-8 already;
    // with false it is converted from code page 949 first.
    EXPECT_EQ(CVParser::MakeStringToTableUTF8(&table, "A\xB0\xA1", false), "A가");
    EXPECT_EQ(table, (Texts{"A", "가"}));
    CVParser::MakeStringToTableUTF8(&table, "é\xEA\xB0", true);
    EXPECT_EQ(table, (Texts{"é", "\xEA\xB0"}));

    std::string const filler(2000, 'x');
    CVParser::MakeStringToTableUTF8(&table, filler + ",\xB0\xA1", ",", false);
    EXPECT_EQ(table, (Texts{filler, "가"}));
}

TEST(VParser, FindsTheFirstValueOfAKey) {
    CVParser parser;
    // The first entry has no separator, the second has a longer key and the third has an empty
    // value, so the search passes them all and stops at 15. The value starts after the first "=",
    // which is why "a=b" stays whole.
    parser.MakeStringToTable("gametype|gametypes=1|gametype=|gametype=15|gametype=16|url=a=b", "|");
    EXPECT_EQ(parser.FindStringTable("gametype", "="), "15");
    EXPECT_EQ(parser.FindStringTable("url", "="), "a=b");
    EXPECT_EQ(parser.FindStringTable("url=a", "="), "");
    EXPECT_EQ(parser.FindStringTable("game", "="), "");
    EXPECT_EQ(CVParser::FindStringTable("k=xy", "k", ":="), "y");
}

TEST(VParser, WithoutASeparatorTheValueStays) {
    std::string name = "n", value = "v";
    EXPECT_FALSE(CVParser::FindStringTable(name, value, "", "="));
    EXPECT_EQ(name + value, "nv");
    // With no opening bracket the whole text becomes the name, and the value keeps what it held.
    EXPECT_FALSE(CVParser::FindStringTable(name, value, "a]", "[", "]"));
    EXPECT_EQ(name + value, "a]v");
    // An opening bracket is enough for success, but without the closing one the value becomes
    // empty.
    EXPECT_TRUE(CVParser::FindStringTable(name, value, "a[5", "[", "]"));
    EXPECT_EQ(name + value, "a");
}

TEST(VParser, JoinsPairsAndTablesIntoBuffers) {
    CVParser parser;
    parser.MakeStringToTable("a=1|b|=|=3", "|");
    CVParser::Pairs pairs;
    // The entry "=" becomes a pair of two empty texts. It is counted here but skipped when
    // joining, and ":" is written only between two filled sides.
    ASSERT_EQ(parser.MakeTableToDivideTable(&pairs, "="), 4);
    char* buffer = nullptr;
    EXPECT_EQ(CVParser::MakeBufferFromTable(&buffer, &pairs, ";", ":"), 7);
    EXPECT_STREQ(buffer, "a:1;b;3");

    CVParser::Table table;
    table.resize(3);
    // Three empty entries give no text, so the call returns 0 and leaves the buffer with its
    // previous content.
    EXPECT_EQ(CVParser::MakeBufferFromTable(&buffer, &table, "|"), 0);
    EXPECT_STREQ(buffer, "a:1;b;3");
    table.at(1) = "x";
    // The buffer variant writes no separator before the first filled entry, giving "x|", while
    // MakeStringFromTable below keeps it and gives "|x|".
    EXPECT_EQ(CVParser::MakeBufferFromTable(&buffer, &table, "|"), 2);
    EXPECT_STREQ(buffer, "x|");
    EXPECT_EQ(CVParser::MakeStringFromTable(&table, "|"), "|x|");
    delete[] buffer;
}

TEST(VParser, ReadsTheNumberThatATextStartsWith) {
    // The default of 9 applies to an empty text alone; a text that starts with no number reads as
    // 0. GetHyper takes values up to the unsigned 64-bit range and wraps them, so
    // 18446744073709551611 is -5, and clamps beyond that. GetDouble turns anything that is not
    // finite into 0, as for 1e999.
    struct {
        char const* text;
        int asInt;
        long long asHyper;
        double asDouble;
    } const cases[] = {
        {"", 9, 9, 9},
        {" -15.5x", -15, -15, -15.5},
        {"true", 0, 0, 0},
        {"nan", 0, 0, 0},
        {"-inf", 0, 0, 0},
        {"1e999", 1, 1, 0},
        {"4294967296", INT_MAX, 4294967296, 4294967296.0},
        {"9223372036854775807", INT_MAX, LLONG_MAX, 0x1p63},
        {"18446744073709551611", INT_MAX, -5, 0x1p64},
        {"100000000000000000000", INT_MAX, LLONG_MAX, 1e20},
        {"-100000000000000000000", INT_MIN, LLONG_MIN, -1e20},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(CVParser::GetInt(c.text, 9), c.asInt);
        EXPECT_EQ(CVParser::GetLong(c.text, 9), c.asInt);
        // 4294967296 has 32 zero bits at the bottom and still has to read as true.
        EXPECT_EQ(CVParser::GetBool(c.text, true), c.asInt != 0);
        EXPECT_EQ(CVParser::GetHyper(c.text, 9), c.asHyper);
        EXPECT_EQ(CVParser::GetDouble(c.text, 9), c.asDouble);
    }
    // Positions outside the text and characters that are not digits both give -1.
    for (auto [position, digit] : {std::pair{-1, -1}, {0, 1}, {1, -1}, {2, 9}, {3, -1}}) {
        EXPECT_EQ(CVParser::GetIntArray("1a9", position), digit);
    }
}

TEST(VParser, ReadsBackWhatItsSettersWrite) {
    CVParser parser;
    // SetHyper writes the value as unsigned, and GetHyper gets -5 back through the wrapping shown
    // above.
    parser.SetHyper(-5);
    parser.SetLong(-6);
    parser.Setbool(true);
    parser.SetDouble(1.5);
    // The text is stored as it is and not taken as a format.
    parser.SetString("%d");
    EXPECT_EQ(parser.MakeStringFromTable(","), "18446744073709551611,-6,1,1.500000,%d");
    EXPECT_EQ(parser.GetHyper(0), -5);
    EXPECT_EQ(parser.GetLong(1), -6);
    EXPECT_TRUE(parser.GetBool(2));
    EXPECT_EQ(parser.GetDouble(3), 1.5);
}

TEST(VParser, ReplacingAlwaysEnds) {
    // A maxCount of 0 means no limit. In the "abbb" row a replacement can complete a new match, so
    // the text shrinks through "abb" and "ab" to "a". A replacement that contains the search text
    // is not searched again without a limit; with a limit of 2 the first "-" is found twice,
    // giving "x---y-".
    struct {
        char const *text, *search, *replacement;
        int maxCount;
        char const* result;
    } const cases[] = {
        {"x-y-z", "-", "+", 1, "x+y-z"},  {"x-y-z", "-", "+", 0, "x+y+z"},  {"abbb", "ab", "a", 0, "a"},
        {"x-y-", "-", "--", 0, "x--y--"}, {"x-y-", "-", "--", 2, "x---y-"}, {"xy", "", "-", 0, "xy"},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(CVParser::StringReplace(c.text, c.search, c.replacement, c.maxCount), c.result);
    }
}

TEST(VParser, DamagedTextsGivePlainAnswers) {
    std::mt19937 random(SoakSeed());
    for (int round = SoakCount(10000); round > 0; --round) {
        std::string const text = DamagedText("PT=1.5|PC=3||name[5][]|\xB0\xA1=가|-7|18446744073709551611", random);
        SCOPED_TRACE(testing::PrintToString(text));
        CVParser parser;
        int const count = parser.MakeStringToTableEmpty(text, "|", true);
        // With empty parts kept, cutting loses nothing, so joining must restore the damaged text
        // byte for byte.
        ASSERT_EQ(parser.MakeStringFromTable("|"), text);
        ASSERT_TRUE(std::isfinite(CVParser::GetDouble(parser.FindStringTable("PT", "="))));
        // Starts one before the table and ends one past it, so both kinds of invalid index are
        // read as well.
        for (int i = -1; i <= count; ++i) {
            ASSERT_TRUE(std::isfinite(parser.GetDouble(i)));
            ASSERT_EQ(parser.GetBool(i), parser.GetHyper(i) != 0);
        }

        CVParser::Pairs pairs;
        parser.MakeTableToDivideTable(&pairs, "=");
        // The pairs are appended to those of the call before, one per entry, hence twice the
        // count.
        ASSERT_EQ(parser.MakeTableToDivideTable(&pairs, "[", "]"), 2 * count);
        // A part that is kept needs both brackets and at least one byte between them, so three
        // bytes at the least.
        ASSERT_LE(parser.MakeStringToTableDivide(text, "[", "]"), std::ssize(text) / 3);
        ASSERT_EQ(CVParser::StringReplace(text, "|", "").find('|'), std::string::npos);

        CVParser::Table characters;
        CVParser::MakeStringToTable(&characters, text);
        ASSERT_EQ(CVParser::MakeStringFromTable(&characters, ""), text);
        // The returned text and the characters cut from it must agree, whichever encoding the flag
        // declares for the input.
        std::string const utf8 = CVParser::MakeStringToTableUTF8(&characters, text, round % 2 == 0);
        ASSERT_EQ(CVParser::MakeStringFromTable(&characters, ""), utf8);
    }
}
