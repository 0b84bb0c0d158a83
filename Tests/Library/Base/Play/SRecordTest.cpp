/*
 * Checks a single record, a name with a list of values that may carry a second value in brackets,
 * by parsing text, applying one operation and printing the result. The first table covers the
 * operations that add, find, raise, rank and replace values, together with the bound on their
 * number. The second covers reading and writing a whole line, including malformed ones.
 */
#include "Library/Base/Play/SRecord.h"

#include <gtest/gtest.h>

#include <climits>
#include <cstdarg>
#include <string>

namespace {

std::string ValuesOf(CSRecord const& record) {
    std::string name;
    std::string values;
    record.StringsFromRecord(name, values, ",");
    return values;
}

// ChangeRecords takes a va_list that has already been started, which takes a variadic function to
// make. The first value travels separately because va_start needs a named parameter before the
// rest.
void ChangeTo(CSRecord& record, double first, ...) {
    va_list more;
    va_start(more, first);
    record.ChangeRecords(first, more);
    va_end(more);
}

TEST(SRecord, ValueOperations) {
    // A maxCount of 0 means no bound. MaxRecord ranks by the bracketed value where there is one,
    // so 3(60) lands between 2(80) and 1(50). IncreaseRecord stops at INT_MAX instead of wrapping,
    // and a -1 ends the lists given to AddRecords and ChangeRecords, while 0 is an ordinary value.
    struct {
        int maxCount;
        char const* before;
        void (*operate)(CSRecord&);
        char const* after;
    } const cases[] = {
        {3, "1,2,3", [](CSRecord& r) { EXPECT_EQ(r.AddRecord(4), 3); }, "2,3,4"},
        {1, "1", [](CSRecord& r) { r.AddRecord(2.5, 1.0); }, "2.500000(1.000000)"},
        {1, "1", [](CSRecord& r) { r.AddRecord("a", "b"); }, "1,a(b)"},  // two texts never bound
        {1, "1", [](CSRecord& r) { r.AddRecord("a"); }, "a"},
        {0, "7(5),7(6)", [](CSRecord& r) { EXPECT_EQ(r.FindAddRecord(7), 0); }, "7,7(6)"},
        {2, "1,7(5)", [](CSRecord& r) { r.FindAddRecord(8, 9); }, "7(5),8(9)"},
        {1, "1,7(5)", [](CSRecord& r) { EXPECT_EQ(r.FindAddIncreaseRecord(7, 5), 1); }, "1,7(10)"},
        {1, "1", [](CSRecord& r) { r.FindAddIncreaseRecord(7, 5); }, "7(5)"},
        {0, "", [](CSRecord& r) { r.IncreaseRecord(3); }, "3"},
        {0, "3(1),9", [](CSRecord& r) { r.IncreaseRecord(4); }, "7"},
        {0, "3", [](CSRecord& r) { r.IncreaseRecord(INT_MAX); }, "2147483647"},
        {0, "10(20)", [](CSRecord& r) { r.IncreaseRecord(1.5, 2.0); }, "11.500000(22.000000)"},
        {3, "9,7,5", [](CSRecord& r) { r.MaxRecord(8); }, "9,8,7"},
        {3, "9,7,5", [](CSRecord& r) { r.MaxRecord(1); }, "9,7,5"},
        {0, "-2,nan,9", [](CSRecord& r) { r.MaxRecord(10); }, "10,9,nan,-2"},
        {0, "1(50),2(80)", [](CSRecord& r) { r.MaxRecord(3, 60); }, "2(80),3(60),1(50)"},
        {0, "1,2", [](CSRecord& r) { r.OnlyRecord(3, 4); }, "3(4)"},
        {0, "1(2)", [](CSRecord& r) { EXPECT_TRUE(r.ChangeRecord(0, 5)); }, "5(2)"},
        {0, "1(2)", [](CSRecord& r) { EXPECT_TRUE(r.ChangeRecord(0, 5, 6)); }, "5(6)"},
        {0, "1,2,3", [](CSRecord& r) { EXPECT_FALSE(r.ChangeRecord(5, 1)); }, "1,2,3"},
        {0, "1", [](CSRecord& r) { r.AddRecords(4, 6, -1, 8); }, "1,4,6"},
        {0, "1", [](CSRecord& r) { r.AddRecords(4, 0); }, "1,4,0"},
        {1, "1,2", [](CSRecord& r) { r.AddRecords(-1); }, "2"},
        {0, "1", [](CSRecord& r) { r.ChangeRecords(4, 6, -1, 8); }, "4,6"},
        {0, "1", [](CSRecord& r) { ChangeTo(r, 0.5, 2.0, -1.0, 3.0); }, "0.500000,2.000000"},
    };
    for (auto const& c : cases) {
        CSRecord record;
        record.StringsToRecord("name", c.before, ",");
        // The bound is set after parsing, so a row may start with more values than it allows.
        // Raising a found value leaves such a list alone, but AddRecords trims it even when it
        // adds nothing: "1,2" becomes "2".
        record.SetMaxCnt(c.maxCount);
        c.operate(record);
        EXPECT_EQ(ValuesOf(record), c.after) << "case " << &c - cases;
    }
}

TEST(SRecord, ReadsAndWritesItsLine) {
    // In the third row "a(b" loses its unclosed bracket, the empty part vanishes, "a(b)c" loses
    // what follows the bracket, "d()" becomes "d", and the text after the second "=" is ignored.
    struct {
        char const* line;
        int count;
        char const* written;
    } const cases[] = {
        {"playpoint=5(120),6(95)", 2, "playpoint=5(120),6(95)"},
        {"name=", 1, "name=-"},
        {"n=a(b,,(b),a(b)c,d()=ignored", 4, "n=a,(b),a(b),d"},
        {"==", 0, "old=1"},
    };
    for (auto const& c : cases) {
        CSRecord record;
        // The record starts out filled, so that the "==" row can show that a line without a name
        // and values leaves the old content in place.
        record.StringsToRecord("old", "1", ",");
        EXPECT_EQ(record.StringToRecord(c.line, "=", ","), c.count) << c.line;
        std::string written;
        record.StringFromRecord(written, "=", ",");
        EXPECT_EQ(written, c.written);
    }
}

}  // namespace
