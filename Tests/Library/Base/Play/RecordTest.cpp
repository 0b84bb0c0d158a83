/*
 * Checks how records are saved to files and loaded again through hooks. The kind given to
 * SetRecords decides whether one text, a list of lines or a list of pairs passes between the file
 * and the hooks. The tests read and write the file's bytes themselves to pin the format, and use
 * hook counts and the log to see how far a call got. Unreadable files must end up under another
 * name, not be overwritten by the next save. The last test feeds damaged files to the loaders and
 * then uses what they loaded.
 */
#include "Library/Base/Play/Record.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

#include <cmath>
#include <cstdio>
#include <filesystem>
#include <random>
#include <string>

#include "Engine/Files.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Files/ToCode.h"
#include "Library/Base/Play/SBaseProcess.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::Pair;

std::string Enciphered(std::string text) {
    // The cipher works on blocks of 8 bytes, so the text is filled up with zero bytes first: 13
    // characters become (13 + 7) / 8 * 8 = 16.
    text.resize((text.size() + 7) / 8 * 8);
    ToCode::Encode(text.data(), text.data(), static_cast<int>(text.size()));
    return text;
}

/// Saves what its members hold and loads into them.
struct Saved : CRecord {
    // All six hooks raise the same counter, so a count of 0 proves that a call reached none of
    // them.
    int StringToRecord(std::string loaded) override { return text = loaded, ++hookCalls; }
    int StringFromRecord(std::string& saved) override { return saved = text, ++hookCalls; }
    int StringToRecord(RecordLines* loaded) override { return ++hookCalls, lines.SetVector(loaded); }
    int StringFromRecord(RecordLines* saved) override { return ++hookCalls, saved->SetVector(&lines); }
    int StringToRecord(RecordPairs* loaded) override { return ++hookCalls, pairs.SetVector(loaded); }
    int StringFromRecord(RecordPairs* saved) override { return ++hookCalls, saved->SetVector(&pairs); }
    void NoRecord() override { ++noRecordCalls; }

    std::string text;
    RecordLines lines;
    RecordPairs pairs;
    int hookCalls = 0;
    int noRecordCalls = 0;
};

/// Keeps the default hooks.
struct Named : CRecord {
    using CRecord::m_bCipher;
    using CRecord::m_cRecordMgr;
};

struct RecordFile : testing::Test {
    static std::string Log() { return ReadFile(engine::sdcardPath() + ErrorLog::kGeneralFile); }

    TempFolder folder;
    // Made from the folder, which must therefore be declared above it.
    std::string const path = folder.Path("game.dat");
    Saved record;
};

TEST_F(RecordFile, HoldsLinesEncipheredOrPlain) {
    record.lines.assign({"PT=1.000", "", "PC=3"});
    ASSERT_TRUE(record.SaveRecord_Strings(path, false));
    // Plain files keep the empty line and have no line end after the last line. Enciphered ones
    // are joined with | and lose empty lines.
    EXPECT_EQ(ReadFile(path), "PT=1.000\r\n\r\nPC=3");
    ASSERT_TRUE(record.LoadRecord_Strings(path, false));
    EXPECT_THAT(record.lines, ElementsAre("PT=1.000", "", "PC=3"));

    ASSERT_TRUE(record.SaveRecord(path));
    EXPECT_EQ(ReadFile(path), Enciphered("PT=1.000|PC=3"));
    ASSERT_TRUE(record.LoadRecord(path));
    EXPECT_THAT(record.lines, ElementsAre("PT=1.000", "PC=3"));

    // 13 is the length of the text without the three bytes of padding. The contents themselves
    // must stay out of the log.
    EXPECT_THAT(Log(), HasSubstr("Success Txt OpenWrite 13"));
    EXPECT_THAT(Log(), HasSubstr("Success Txt OpenRead 13"));
    EXPECT_THAT(Log(), Not(HasSubstr("PT=")));
}

TEST_F(RecordFile, HoldsPairs) {
    // With both kinds set, pairs win.
    record.SetRecords(RECORDS_STRINGSS | RECORDS_STRINGS);
    // Only the first = divides key from value. An empty key or value is written without =, so "ef"
    // comes back as a key, and the pair with nothing in it is dropped on loading.
    record.pairs.assign({{"K", "x=y"}, {"cd", ""}, {"", "ef"}, {"", ""}});
    ASSERT_TRUE(record.SaveRecord_Stringss(path, false));
    EXPECT_EQ(ReadFile(path), "K=x=y\r\ncd\r\nef\r\n");

    ASSERT_TRUE(record.SaveRecord(path));
    EXPECT_EQ(ReadFile(path), Enciphered("K=x=y|cd|ef|"));
    ASSERT_TRUE(record.LoadRecord(path));
    EXPECT_THAT(record.pairs, ElementsAre(Pair("K", "x=y"), Pair("cd", ""), Pair("ef", "")));
}

TEST_F(RecordFile, HoldsOneTextInWholeBlocks) {
    record.SetRecords(RECORDS_STRING);
    // Sizes are rounded up to whole blocks, so 9 characters take 16 bytes, and the padding must be
    // gone after loading. The | is ordinary text in this kind.
    for (auto const& [text, size] : {std::pair{"", 0u}, {"1234|678", 8u}, {"123456789", 16u}}) {
        record.text = text;
        ASSERT_TRUE(record.SaveRecord(path));
        EXPECT_EQ(ReadFile(path).size(), size);
        // Makes a load that leaves the text alone show up, even where the saved text is empty.
        record.text = "stale";
        ASSERT_TRUE(record.LoadRecord(path));
        EXPECT_EQ(record.text, text);
    }
}

TEST_F(RecordFile, ReadsEmptyFilesAndLongPlainLines) {
    ASSERT_TRUE(record.SaveRecord(path));
    ASSERT_TRUE(record.LoadRecord_Strings(path, false));
    // The same empty file is one empty line when read as plain text, but no lines at all when read
    // as enciphered.
    EXPECT_THAT(record.lines, ElementsAre(""));
    ASSERT_TRUE(record.LoadRecord(path));
    EXPECT_THAT(record.lines, IsEmpty());

    WriteFile(path, std::string(1025, 'x') + "\r\n");
    ASSERT_TRUE(record.LoadRecord_Strings(path, false));
    // A line is read in pieces of at most 1023 characters, so 1025 leave a second piece of 2. The
    // line end at the close of the file yields the empty last entry.
    EXPECT_THAT(record.lines, ElementsAre(std::string(1023, 'x'), "xx", ""));
}

TEST_F(RecordFile, AMissingFileIsNoRecordAndAnEmptyPathIsNothing) {
    for (int kind : {RECORDS_STRING, RECORDS_STRINGS, RECORDS_STRINGSS}) {
        record.SetRecords(kind);
        EXPECT_FALSE(record.LoadRecord(""));
        EXPECT_FALSE(record.SaveRecord(""));
        EXPECT_FALSE(record.LoadRecord(path));
    }
    EXPECT_EQ(record.hookCalls, 0);
    // One call for each kind, from the missing file alone; an empty path doesn't count as a
    // missing record.
    EXPECT_EQ(record.noRecordCalls, 3);
    EXPECT_FALSE(record.IsRecord(path));
    // A folder passes IsRecord, though it can't be loaded.
    EXPECT_TRUE(record.IsRecord(folder.Path()));
    EXPECT_THAT(Log(), HasSubstr("Error Txt File_OpenRead " + path));
}

TEST_F(RecordFile, AFailedSaveSaysSoAndKeepsTheOldFile) {
    WriteFile(path, "old");
    // A folder under this name makes the save fail before it touches the old file. By then the
    // hook has already been asked for the lines, hence the one call.
    std::filesystem::create_directory(path + ".new");
    EXPECT_FALSE(record.SaveRecord(path));
    EXPECT_EQ(record.hookCalls, 1);
    EXPECT_EQ(ReadFile(path), "old");
    EXPECT_THAT(Log(), HasSubstr("Error Txt File_OpenWrite " + path));
}

TEST_F(RecordFile, AFileCutShortIsSetAside) {
    // 11 bytes are no whole number of blocks, so the file is refused before any hook sees its
    // contents.
    std::string const cut = Enciphered("PT=1.000|PC=3").substr(0, 11);
    WriteFile(path, cut);
    EXPECT_FALSE(record.LoadRecord(path));
    EXPECT_EQ(record.hookCalls, 0);
    EXPECT_EQ(record.noRecordCalls, 1);
    ASSERT_TRUE(record.SaveRecord(path));
    // The set-aside file must hold the damaged bytes unchanged.
    EXPECT_EQ(ReadFile(path + ".bad"), cut);
}

TEST_F(RecordFile, AFileThatCannotBeOpenedIsSetAside) {
    // Permissions don't stop root, but nobody can open a socket.
    ASSERT_EQ(mknod(path.c_str(), S_IFSOCK | S_IRUSR | S_IWUSR, 0), 0);
    EXPECT_FALSE(record.LoadRecord(path));
    EXPECT_EQ(record.hookCalls, 0);
    EXPECT_EQ(record.noRecordCalls, 1);
    ASSERT_TRUE(record.SaveRecord(path));
    // It is still a socket, so it was renamed and not copied.
    EXPECT_TRUE(std::filesystem::is_socket(path + ".bad"));
}

TEST_F(RecordFile, AFolderIsNoRecordAndStaysWhereItIs) {
    std::filesystem::create_directory(path);
    EXPECT_FALSE(record.LoadRecord(path));
    EXPECT_EQ(record.noRecordCalls, 1);
    // Unlike other unreadable things, a folder isn't moved out of the way, so the save has to
    // fail.
    EXPECT_FALSE(record.SaveRecord(path));
    EXPECT_TRUE(std::filesystem::is_directory(path));
}

TEST_F(RecordFile, TheDefaultHooksKeepTheNamedRecords) {
    for (int kind : {RECORDS_STRINGS, RECORDS_STRINGSS}) {
        Named saved;
        Named loaded;
        saved.SetRecords(kind);
        loaded.SetRecords(kind);
        saved.m_cRecordMgr.AddRecordMgr("playday", 5, 125);
        saved.m_cRecordMgr.AddRecordMgr("playday", 6, 305);
        ASSERT_TRUE(saved.SaveRecord(path));
        // Both kinds give the same bytes, because a single name with its list of entries is one
        // line or one pair.
        EXPECT_EQ(ReadFile(path), Enciphered("playday=5(125),6(305)"));

        ASSERT_TRUE(loaded.LoadRecord(path));
        std::string day;
        std::string time;
        // Index 1 is the second entry added under the name.
        EXPECT_EQ(loaded.m_cRecordMgr.GetRecordsMgr("playday", 1, day, time), 0);
        EXPECT_EQ(day + ' ' + time, "6 305");
    }
}

// The sanitizers are the main judge here: what was loaded is also used.
TEST_F(RecordFile, DamagedFilesPassThroughEveryReader) {
    std::string const common = "PT=95.500|PC=3|PO=120|FY=20120305070809|DY=20120306070809|WY=20120307070809";
    // Holds both separators, | for enciphered files and line ends for plain ones, because this
    // text is read either way.
    std::string const named = "playtime=7|\r\nplayday=5(125),6(305)|\r\nmaxpoint=9.5,3";
    std::mt19937 random(SoakSeed());
    // Thousands of rounds print a lot, so the output is held back and shown only after a failure.
    testing::internal::CaptureStdout();
    for (int round = SoakCount(10000); round > 0; --round) {
        int const kind = round % 3;
        auto const damagedFile = [&](std::string const& text, bool cipher) {
            std::string bytes = DamagedText(text, random);
            // Three times in four the damage is done before enciphering, so that it survives
            // deciphering and reaches the parsers. Otherwise the enciphered bytes are damaged,
            // which can also change the length.
            if (cipher) bytes = random() % 4 ? Enciphered(bytes) : DamagedText(Enciphered(text), random);
            WriteFile(path, bytes);
            // A plain file can be read whatever it holds, an enciphered one only in whole blocks.
            return !cipher || bytes.size() % 8 == 0;
        };

        CSBaseProcess game;
        game.SetRecords(kind);
        bool readable = damagedFile(common, true);
        EXPECT_EQ(game.LoadPlay(path), readable);
        EXPECT_EQ(game.IsRecord(path), readable);
        game.IsDayPlay();
        game.IsWriteReview();
        // More points are taken than were just added, so loaded values near either limit meet the
        // range checks.
        game.AddPlayPoints(1000);
        game.DecPlayPoints(2000);
        game.PlayDelay(0);
        game.Stop(0);
        // A damaged number must not leave the clock infinite or NaN.
        EXPECT_TRUE(std::isfinite(game.GetProcessTime()));
        CRecord::RecordLines lines;
        game.StringFromRecord(&lines);
        // Whatever was loaded, the lines the game writes itself must be read back with the same
        // full result.
        EXPECT_EQ(game.StringToRecord(&lines), 7);

        Named statistics;
        statistics.SetRecords(kind);
        statistics.m_bCipher = random() % 2;
        readable = damagedFile(named, statistics.m_bCipher);
        EXPECT_EQ(statistics.LoadRecord(path), readable);
        statistics.m_cRecordMgr.IncreaseRecordMgr("playtime", 1000);
        statistics.m_cRecordMgr.FindAddIncreaseRecordMgr("playday", 6, 1000);
        statistics.m_cRecordMgr.Make_playpoint("", 5);
    }
    std::string const output = testing::internal::GetCapturedStdout();
    if (HasFailure()) std::fputs(output.c_str(), stdout);
}

}  // namespace
