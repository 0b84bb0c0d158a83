/*
 * Runs the build preparation script in a temporary project whose CMake cache names another folder,
 * as after a move. The cache must then name the new folder, and the old build rules must be gone.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

#include "Tests/Support/TempFolder.h"

namespace {

namespace fs = std::filesystem;

/// Does to `folder` what ./play and ./test do before they build there.
int Prepare(std::string const& folder) {
    std::string const script = fs::absolute("scripts/prepare.sh");
    // The -e and -u stop the script at a failing command or an unset variable, which makes the
    // result nonzero.
    return std::system(("cd '" + folder + "' && bash -euc \"source '" + script + "'\"").c_str());
}

/// The last path lies beside the old place.
std::string CacheOf(std::string const& home) {
    // "/old place 2" begins with the old path but is another folder, so it must stay as it is.
    return "A:FILEPATH=" + home + "/a&b\nCMAKE_HOME_DIRECTORY:INTERNAL=" + home + "\nZ:FILEPATH=/old place 2/z\n";
}

}  // namespace

TEST(Scripts, ABuildThatCameAlongWithItsProjectFollowsIt) {
    TempFolder const place;
    // An & stands for the matched text in a sed replacement, so this name shows whether the path
    // is inserted literally.
    std::string const project = fs::canonical(place.Path()) / "R&D";
    fs::create_directories(project);
    EXPECT_EQ(Prepare(project), 0) << "there is no build yet";

    std::string const cache = project + "/build/release/CMakeCache.txt", rules = project + "/build/release/build.ninja";
    fs::create_directories(fs::path(cache).parent_path());
    WriteFile(rules, "of the old place");
    WriteFile(cache, CacheOf("/old place"));
    EXPECT_EQ(Prepare(project), 0);
    EXPECT_EQ(ReadFile(cache), CacheOf(project));
    EXPECT_FALSE(fs::exists(rules)) << "the next build must set itself up anew";

    WriteFile(rules, "of this place");
    // The cache already fits, so a second run must keep the rules.
    EXPECT_EQ(Prepare(project), 0);
    EXPECT_EQ(ReadFile(rules), "of this place");
}
