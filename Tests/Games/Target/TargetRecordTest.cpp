/*
 * Checks how scores are kept, written as text and stored in a file. Record puts the total into the
 * list chosen by type and level, StringFromRecord and StringToRecord turn all lists into text and
 * back, and SaveRecord and LoadRecord do the same with a file. Bad text or a failed save must not
 * cost any earlier scores.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "Games/Target/TargetProcess.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

using testing::ElementsAre;

// Lists are parted by "|" and padded with zeros to three entries. Those of NeverEnding are pairs
// of seconds and points.
constexpr char kEmpty[] =
    "TimeEasy=0,0,0|TimeNormal=0,0,0|TimeHard=0,0,0|SurvivalEasy=0,0,0|SurvivalNormal=0,0,0|SurvivalHard=0,0,0|"
    "TimeSurvival=0,0,0|NeverEnding=0:0,0:0,0:0";
// No two lists share their numbers, so a mix-up would show. NeverEnding is in order of points, not
// of seconds: 60:40 stands before 61:7.
constexpr char kFull[] =
    "TimeEasy=9,8,7|TimeNormal=6,5,4|TimeHard=3,2,1|SurvivalEasy=19,18,17|SurvivalNormal=16,15,14|"
    "SurvivalHard=13,12,11|TimeSurvival=29,28,27|NeverEnding=75:1200,60:40,61:7";

std::string TextOf(CTargetProcess& process) {
    std::string text;
    int const length = process.StringFromRecord(text);
    EXPECT_EQ(length, static_cast<int>(text.size()));
    return text;
}

// Stands in for a played round: Record reads type, level and total, so they must be set first.
void Finish(CTargetProcess& process, int type, int level, int total) {
    process.SetTargetType(type);
    process.SetTargetLevel(level);
    process.m_nTotal = total;
    process.Record();
}

TEST(TargetRecord, KeepsTheBestThreeOfEachList) {
    CTargetProcess process;
    EXPECT_EQ(TextOf(process), kEmpty);
    for (int const total : {500, 1500, 900, 700}) Finish(process, TARGETTYPE_TIME, TARGETLEVEL_EASY, total);
    // Memory keeps all four scores in falling order, and only the text is cut to three.
    EXPECT_THAT(process.m_cTimeEasy, ElementsAre(1500, 900, 700, 500));
    EXPECT_THAT(TextOf(process), testing::StartsWith("TimeEasy=1500,900,700|"));
    EXPECT_FALSE(process.IsRecordMax());
    // Starts at 1 so that it shows whether the call really writes the 0 of a mode without seconds.
    int seconds = 1;
    EXPECT_EQ(process.GetRecordMax(seconds), 1500);
    EXPECT_EQ(seconds, 0);
    int score = 1;
    EXPECT_FALSE(process.GetRecord(4, score));
    EXPECT_EQ(score, 0);

    EXPECT_TRUE(process.StringToRecord(kFull));
    EXPECT_EQ(TextOf(process), kFull);
    process.SetTargetType(TARGETTYPE_NEVERENDING);
    EXPECT_EQ(process.GetRecordMax(seconds), 1200);
    EXPECT_EQ(seconds, 75);
}

TEST(TargetRecord, AThousandPointsOpenWhatComesNext) {
    CTargetProcess process;
    auto const open = [&] {
        std::string names;
        if (process.IsTimeNormal()) names += "TN ";
        if (process.IsTimeHard()) names += "TH ";
        if (process.IsSurvivalNormal()) names += "SN ";
        if (process.IsSurvivalHard()) names += "SH ";
        if (process.IsCrazy()) names += "C ";
        return names;
    };
    Finish(process, TARGETTYPE_TIME, TARGETLEVEL_EASY, 999);
    EXPECT_EQ(open(), "");
    Finish(process, TARGETTYPE_TIME, TARGETLEVEL_EASY, 1000);
    EXPECT_TRUE(process.IsNormal());
    EXPECT_FALSE(process.IsHard());
    Finish(process, TARGETTYPE_TIME, TARGETLEVEL_NORMAL, 1000);
    Finish(process, TARGETTYPE_SURVIVAL, TARGETLEVEL_NORMAL, 1000);
    // Each list opens the next level of its own mode. "SN" is missing because nothing was scored
    // in easy survival, although hard survival is open.
    EXPECT_EQ(open(), "TN TH SH ");
    Finish(process, TARGETTYPE_TIME, TARGETLEVEL_HARD, 1000);
    EXPECT_EQ(open(), "TN TH SH ") << "both hard lists need an entry";
    Finish(process, TARGETTYPE_SURVIVAL, TARGETLEVEL_HARD, 1);
    // With 1000 points in the hard time mode, a single point in hard survival is enough.
    EXPECT_EQ(open(), "TN TH SH C ");
}

TEST(TargetRecord, ReadsWhateverTheFileHolds) {
    CTargetProcess process;
    // Odd fields don't spoil the rest: "12x" still counts as 12, no negative score gets in, and
    // the pair 75:9 is found between two broken ones.
    EXPECT_TRUE(process.StringToRecord("TimeEasy=5,-7,,12x|NeverEnding=61,75:9,:3|Other=1"));
    EXPECT_THAT(process.m_cTimeEasy, ElementsAre(12, 5, 0));
    EXPECT_EQ(process.m_cNeverEnding.front(), std::pair(75, 9));
    EXPECT_TRUE(process.m_cTimeHard.IsEmpty());

    for (char const* foreign : {"", "rubbish", "TimeEasy", "a=b|c=d"}) {
        EXPECT_FALSE(process.StringToRecord(foreign)) << foreign;
        // Text without a known list is refused, and the three scores read before stay as they
        // were.
        EXPECT_EQ(process.m_cTimeEasy.TotalVector(), 3) << foreign;
    }

    std::string rising = "TimeEasy=0";
    for (int score = 1; score < 200'000; ++score) rising += "," + std::to_string(score);
    EXPECT_TRUE(process.StringToRecord(rising));
    // Only the first hundred entries are read, here 0 to 99. This bounds the work, as each number
    // in this text is a new best.
    EXPECT_EQ(process.m_cTimeEasy.front(), 99);

    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(50'000); i > 0; --i) {
        process.StringToRecord(DamagedText(kFull, random));
        CTargetProcess again;
        // Whatever was made of the damaged text, writing it, reading it into a new process and
        // writing it again must change nothing.
        std::string const text = TextOf(process);
        again.StringToRecord(text);
        ASSERT_EQ(TextOf(again), text);
    }
}

TEST(TargetRecord, AFileIsWholeOrSetAside) {
    TempFolder const folder;
    std::string const path = folder.Path() + "/scores.dat";
    CTargetProcess process;
    process.StringToRecord(kFull);
    ASSERT_TRUE(process.SaveRecord(path));
    bool saved;
    {
        // The disk is full only within this block, so the checks and their messages come after it.
        // The changed score would show if the failed save had touched the old file.
        FullDisk const full(40);
        process.m_cTimeEasy.front() = 10;
        saved = process.SaveRecord(path);
    }
    EXPECT_FALSE(saved);
    CTargetProcess next;
    EXPECT_TRUE(next.LoadRecord(path));
    EXPECT_EQ(TextOf(next), kFull);

    std::ofstream(path) << std::string(std::filesystem::file_size(path), 'x');
    // A file that can't be used leaves the scores in memory alone and is moved to ".bad", so the
    // next save finds the path free.
    EXPECT_FALSE(next.LoadRecord(path));
    EXPECT_EQ(TextOf(next), kFull);
    EXPECT_FALSE(std::filesystem::exists(path));
    EXPECT_TRUE(std::filesystem::exists(path + ".bad"));
}

}  // namespace
