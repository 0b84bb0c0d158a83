/*
 * Drives a set of named records through its operations and compares the outcome as text. LinesOf
 * renders the set with one "name=values" line per record, so the expectations fix the order of the
 * records as well as their values. The tests go from creating records on demand, through replacing
 * the set with parsed input, to collecting play statistics under a fixed process time.
 */
#include "Library/Base/Play/SRecordMgr.h"

#include <gmock/gmock.h>

#include <string>

#include "Library/Base/Time/ProcessSkip.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using testing::ElementsAre;
using testing::MatchesRegex;
using testing::Pair;

CSRecordMgr::Lines LinesOf(CSRecordMgr const& records) {
    CSRecordMgr::Lines lines;
    records.StringFromRecordMgr(&lines, "=", ",");
    return lines;
}

TEST(SRecordMgr, NamedOperationsFindOrAddTheRecordAndBoundIt) {
    CSRecordMgr records;
    records.SetMaxCnt(2);
    // The -1 ends the argument list and is not stored. With room for two values the 1 is pushed
    // out, leaving 2,3; the text pair added below does not trim, so the record grows to three.
    EXPECT_EQ(records.AddRecordsMgr("history", 1, 2, 3, -1), 0);
    EXPECT_EQ(records.OnlyRecordMgr("name", "a", std::string("b")), 1);
    EXPECT_EQ(records.AddRecordMgr("history", "x", "y"), 0);
    records.ChangeRecordMgr("history", 1, 0.5);
    records.AddFindRecordMgr("set", 4, 1);
    records.AddFindRecordMgr("set", 4, 2);
    // The end marker comes first, so the record is created without values and prints as "none=".
    records.ChangeRecordsMgr("none", -1.0);
    EXPECT_THAT(LinesOf(records), ElementsAre("history=2,0.500000,x(y)", "name=a(b)", "set=4(2)", "none="));

    std::string first;
    std::string second;
    EXPECT_EQ(records.GetRecordsMgr("set", first, second), 2);
    EXPECT_EQ(first + second, "42");
    // A record without values answers -1, just like an unknown name, and asking for an unknown
    // name does not create it.
    EXPECT_EQ(records.GetRecordsMgr("none", first, second), -1);
    EXPECT_EQ(records.GetRecordsMgr("missing", first, second), -1);
    EXPECT_EQ(records.TotalVector(), 4);
}

TEST(SRecordMgr, ReadingReplacesTheSetAndWritingAppends) {
    CSRecordMgr records;
    records.AddRecordMgr("old", 1);
    CSRecordMgr::Lines lines;
    // The empty line becomes a record with an empty name, and the second "a" stays a record of its
    // own. Later additions to "a" go to the first one.
    lines.assign({"a=1(2),3", "", "a=9"});
    EXPECT_EQ(records.StringToRecordMgr(&lines, "=", ","), 3);
    records.AddRecordMgr("a", 4);

    CSRecordMgr::Pairs pairs;
    pairs.AddVector("kept", "");
    EXPECT_EQ(records.StringFromRecordMgr(&pairs, ","), 4);
    EXPECT_THAT(pairs, ElementsAre(Pair("kept", ""), Pair("a", "1(2),3,4"), Pair("", ""), Pair("a", "9")));

    EXPECT_EQ(records.StringToRecordMgr(&pairs, ","), 4);
    // A null source gives 0 and leaves the set as the pairs filled it.
    EXPECT_EQ(records.StringToRecordMgr(nullptr, ","), 0);
    EXPECT_THAT(LinesOf(records), ElementsAre("kept=", "a=1(2),3,4", "=", "a=9"));
}

TEST(SRecordMgr, KeepsPlayStatistics) {
    ScopedValue const processTime(CProcessSkip::m_dProcess, 2.5);
    CSRecordMgr records;
    // Two rounds at 2.5 give a playtime of 2 * 250 = 500, while the single Make_playday call gives
    // 250.
    for (int points : {50, 80}) {
        records.Make_recenttime();
        records.Make_playtime();
        records.Make_playpoint("easy", points);
    }
    records.Make_playday();

    EXPECT_THAT(LinesOf(records), ElementsAre(MatchesRegex("recenttime=[0-9]{14}"), "playtime=500",
                                              MatchesRegex(R"(easyplaypoint=[0-9]{8}\(80\),[0-9]{8}\(50\))"),
                                              "easymaxpoint=80", MatchesRegex(R"(playday=[0-9]{8}\(250\))")));
}

}  // namespace
