#include "Library/Base/Files/ToFile.h"

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <random>

#include "Engine/Files.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

using std::filesystem::exists;

bool Replace(std::string const& path, std::string const& content) {
    return ToFile::File_Replace(path.c_str(), content.data(), static_cast<int>(content.size()));
}

}  // namespace

TEST(ToFile, AnOpenWithoutAPathChangesNothingButAFailedOneStoresNull) {
    TempFolder const folder;
    FILE* file = stdin;
    EXPECT_FALSE(ToFile::File_OpenRead(nullptr, "any"));
    EXPECT_FALSE(ToFile::File_OpenWrite(&file, nullptr));
    EXPECT_EQ(file, stdin);
    EXPECT_FALSE(ToFile::File_OpenRead(&file, folder.Path("missing").c_str()));
    EXPECT_EQ(file, nullptr);
    EXPECT_FALSE(ToFile::File_OpenRead(&file, folder.Path().c_str()));
}

TEST(ToFile, PositionsAnswerFalseOnSuccess) {
    long long position = -1;
    EXPECT_TRUE(ToFile::File_GetPos(nullptr, &position));
    EXPECT_TRUE(ToFile::File_SetPos(nullptr, 0));

    FILE* file = std::tmpfile();
    EXPECT_TRUE(ToFile::File_SetPos(file, -1));
    EXPECT_FALSE(ToFile::File_SetPos(file, 5'000'000'000));
    EXPECT_FALSE(ToFile::File_GetPos(file, &position));
    EXPECT_EQ(position, 5'000'000'000);
    EXPECT_EQ(ToFile::File_Tell(file), -1);
    ToFile::File_Close(&file);
    EXPECT_EQ(file, nullptr);
}

TEST(ToFile, KeepsSdcardPathsInTheEnginesFolder) {
    ASSERT_TRUE(Replace("/sdcard/kept.dat", "content"));
    EXPECT_EQ(ReadFile(engine::sdcardPath() + "kept.dat"), "content");

    EXPECT_TRUE(ToFile::File_SetAside("/sdcard/kept.dat"));
    EXPECT_FALSE(ToFile::File_SetAside("/sdcard/kept.dat"));
    FILE* file = nullptr;
    EXPECT_TRUE(ToFile::File_OpenRead(&file, "/sdcard/kept.dat.bad"));
    EXPECT_EQ(ToFile::File_Size(file), 7);
    ToFile::File_Close(&file);
}

TEST(ToFile, ReplacesAFileWholeAndLeavesNothingBeside) {
    TempFolder const folder;
    WriteFile(folder.Path("save.new"), "what a killed save left behind");
    for (std::string const content : {"a long first content", "short", ""}) {
        EXPECT_TRUE(Replace(folder.Path("save"), content));
        EXPECT_EQ(ReadFile(folder.Path("save")), content);
        EXPECT_FALSE(exists(folder.Path("save.new")));
    }
    EXPECT_FALSE(Replace(folder.Path("missing/save"), "content"));

    std::filesystem::create_directory(folder.Path("folder"));
    EXPECT_FALSE(Replace(folder.Path("folder"), "content"));
    EXPECT_FALSE(exists(folder.Path("folder.new")));
}

TEST(ToFile, AFullDiskLeavesTheOldContent) {
    TempFolder const folder;
    WriteFile(folder.Path("save"), "old");
    // The small one fails only when it is flushed.
    for (int size : {100, 100'000}) {
        bool const replaced = (FullDisk(10), Replace(folder.Path("save"), std::string(size, 'n')));
        EXPECT_FALSE(replaced);
        EXPECT_EQ(ReadFile(folder.Path("save")), "old");
        EXPECT_FALSE(exists(folder.Path("save.new")));
    }
}

TEST(ToFile, AKilledSaveLeavesTheOldOrTheNewContent) {
    TempFolder const folder;
    std::string const path = folder.Path("save");
    std::string const contents[] = {std::string(300'000, 'a'), std::string(70'001, 'b')};
    WriteFile(path, contents[0]);

    std::mt19937 random(SoakSeed());
    for (int round = 0; round < SoakCount(1000); ++round) {
        int started[2];
        ASSERT_EQ(pipe(started), 0);
        pid_t const saver = fork();
        ASSERT_GE(saver, 0);
        if (saver == 0) {
            close(started[1]);
            for (unsigned i = round; Replace(path, contents[i % 2]); ++i) continue;
            _exit(1);
        }
        close(started[1]);
        char none;
        EXPECT_EQ(read(started[0], &none, 1), 0);
        close(started[0]);

        usleep(random() % 5000);
        kill(saver, SIGKILL);
        int status = 0;
        waitpid(saver, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "a save failed";

        std::string const left = ReadFile(path);
        ASSERT_TRUE(left == contents[0] || left == contents[1]) << left.size() << " bytes in round " << round;
    }
}
