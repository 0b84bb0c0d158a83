/*
 * Points XDG_DATA_HOME at a temporary folder and checks that the two data paths differ, lie inside
 * it and exist once asked for.
 */
#include "Engine/Files.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "Tests/Support/TempFolder.h"

TEST(EngineFiles, DataFoldersFollowTheUsersAndAreMadeWhenAskedFor) {
    // Copied, since setenv may invalidate what getenv returned.
    std::string const before = std::getenv("XDG_DATA_HOME");
    TempFolder const home;
    setenv("XDG_DATA_HOME", home.Path().c_str(), 1);
    for (std::string const& folder : {engine::writablePath(), engine::sdcardPath()}) {
        EXPECT_THAT(folder, testing::AllOf(testing::StartsWith(home.Path()), testing::EndsWith("/")));
        EXPECT_TRUE(std::filesystem::is_directory(folder));
    }
    EXPECT_NE(engine::writablePath(), engine::sdcardPath());
    setenv("XDG_DATA_HOME", before.c_str(), 1);
}
