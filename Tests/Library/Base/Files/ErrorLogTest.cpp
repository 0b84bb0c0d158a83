/*
 * Checks which outputs each logging function reaches, by capturing standard output, recording the
 * engine's log and reading the written file. Console messages go to the first two, platform
 * messages to the log alone.
 */
#include "Library/Base/Files/ErrorLog.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Tests/Support/TempFolder.h"

using testing::ElementsAre;
using testing::internal::CaptureStdout;
using testing::internal::GetCapturedStdout;

TEST(ErrorLog, EachFormReachesItsOutputs) {
    engine::LogRecorder const log;
    CaptureStdout();
    ErrorLog::Write_Error("forms.txt", "Pause");
    // The two numbers leave no trace in the output, and percent signs inside an argument aren't
    // expanded again.
    ErrorLog::Write_Error("forms.txt", 1, 2, "%s %d", "100%d%s", 7);
    ErrorLog::Write_Console("console %d", 1);
    ErrorLog::Write_Console(0, 0, "console %d", 2);
    ErrorLog::Write_Platform("platform");

    EXPECT_EQ(GetCapturedStdout(), "Pause\r\n100%d%s 7\r\nconsole 1\r\nconsole 2\r\n");
    EXPECT_EQ(ReadFile(engine::sdcardPath() + "forms.txt"), "Pause\r\n100%d%s 7\r\n");
    EXPECT_THAT(log.texts(), ElementsAre("Pause", "100%d%s 7", "console 1", "console 2", "platform"));
    EXPECT_EQ(log.entries().at(0), (engine::LogEntry{3, "LogError", "Pause"}));
}

TEST(ErrorLog, CutsALongMessageAlikeEverywhere) {
    engine::LogRecorder const log;
    // 2047 characters and the closing zero make 2048, so the y after them is cut off.
    std::string const kept(2047, 'x');
    CaptureStdout();
    ErrorLog::Write_Error("long.txt", "%sy", kept.c_str());

    EXPECT_EQ(GetCapturedStdout(), kept + "\r\n");
    EXPECT_EQ(ReadFile(engine::sdcardPath() + "long.txt"), kept + "\r\n");
    EXPECT_THAT(log.texts(), ElementsAre(kept));
}

TEST(ErrorLog, AnEmptyMessageStillMakesTheFile) {
    engine::LogRecorder const log;
    CaptureStdout();
    ErrorLog::Write_Error("empty.txt", "%s", "");

    EXPECT_EQ(GetCapturedStdout(), "\r\n");
    // Only standard output gets the line end here; the file stays at zero bytes and the log gets
    // no entry.
    EXPECT_EQ(std::filesystem::file_size(engine::sdcardPath() + "empty.txt"), 0u);
    EXPECT_THAT(log.texts(), ElementsAre());
}

TEST(ErrorLog, ReportsAFileThatDoesNotOpenBeforeTheMessage) {
    engine::LogRecorder const log;
    ErrorLog::Write_Error("no folder/log.txt", "message");
    // The message still reaches the log when its file can't be opened.
    EXPECT_THAT(log.texts(), ElementsAre("Open Error", "message"));
}
