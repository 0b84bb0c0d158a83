#include <gmock/gmock.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "Tests/Support/TempFolder.h"

// A Java machine handles its own segmentation faults, and never frees what it holds for good. The sanitizer guesses the
// size of a library's thread-local data from what lies before it; a wrong guess crashes the leak checker, so it doesn't
// look there.
extern "C" char const* __asan_default_options() {
    return "handle_segv=0:allocator_may_return_null=1:intercept_tls_get_addr=0";
}
extern "C" char const* __ubsan_default_options() { return "print_stacktrace=1"; }
extern "C" char const* __lsan_default_options() { return "print_suppressions=0"; }
extern "C" char const* __lsan_default_suppressions() {
    return "leak:libjvm.so\nleak:libjava.so\nleak:libnio.so\nleak:libzip.so\nleak:libz.so\nleak:libdbus-1.so\n";
}

namespace {

/// The tests in these files start one by one: they take long and had better run side by side, or are skipped now and
/// then, for which CTest would take the whole suite.
constexpr std::string_view kSingleTests[] = {
    "Tests/App/EntryTest",   "Tests/Games/Balls/BallGamesTest",       "Tests/Games/Block/PlayedThroughTest",
    "Tests/Games/Calendar/", "Tests/Games/Poker/Rules/HandLevelTest", "Tests/Games/Target/TargetGameTest",
    "Tests/Host/",
};

/// Google Test's list of tests, from which CTest takes what to start, but with a single "*" in place of the tests of a
/// suite that runs as a whole, since a start takes longer than most tests.
void ListTests() {
    testing::UnitTest const& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        testing::TestSuite const& suite = *all.GetTestSuite(i);
        std::string_view const file = suite.GetTestInfo(0)->file();
        bool const whole = std::ranges::none_of(kSingleTests, [&](auto path) { return file.find(path) != file.npos; });
        std::printf("%s.\n", suite.name());
        for (int test = 0; test < (whole ? 1 : suite.total_test_count()); ++test) {
            std::printf("  %s\n", whole ? "*" : suite.GetTestInfo(test)->name());
        }
    }
}

/// Lets Google Test run no round when the filter, which it has just applied, leaves more than one suite.
struct OneSuiteOnly : testing::EmptyTestEventListener {
    void OnTestProgramStart(testing::UnitTest const& all) override {
        if (all.test_suite_to_run_count() > 1) GTEST_FLAG_SET(repeat, 0);
    }
};

/// The chosen tests of a suite, as a flag.
std::string FilterFor(testing::TestSuite const& suite) {
    std::string const start = std::string(suite.name()) + ".";
    if (suite.test_to_run_count() == suite.total_test_count()) return "--gtest_filter=" + start + "*";
    std::string filter = "--gtest_filter=";
    for (int i = 0; i < suite.total_test_count(); ++i) {
        testing::TestInfo const& test = *suite.GetTestInfo(i);
        if (test.should_run()) filter += start + test.name() + ":";
    }
    return filter;
}

/// Starts this program once more; true when it succeeds.
bool Start(std::vector<char*> arguments, std::string lastArgument) {
    arguments.push_back(lastArgument.data());
    arguments.push_back(nullptr);
    pid_t process = 0;
    int status = 0;
    return posix_spawn(&process, "/proc/self/exe", nullptr, nullptr, arguments.data(), environ) == 0 &&
           waitpid(process, &status, 0) == process && status == 0;
}

/// Each suite leaves its games, files and name tables behind, so the next one gets a process of its own.
int StartEachSuite(std::vector<char*> const& arguments) {
    testing::UnitTest const& all = *testing::UnitTest::GetInstance();
    std::string failed;
    int failures = 0;
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        testing::TestSuite const& suite = *all.GetTestSuite(i);
        if (!suite.should_run() || Start(arguments, FilterFor(suite))) continue;
        failed += std::string("\n  ") + suite.name();
        ++failures;
        if (GTEST_FLAG_GET(fail_fast)) break;
    }
    if (failures == 0) {
        std::printf("\nAll %d suites passed.\n", all.test_suite_to_run_count());
        return EXIT_SUCCESS;
    }
    std::printf("\n%d of %d suites failed:%s\n", failures, all.test_suite_to_run_count(), failed.c_str());
    return EXIT_FAILURE;
}

}  // namespace

/// Tests need no display and no sound card, and never touch the user's own saves.
int main(int argc, char** argv) {
    if (!std::filesystem::exists("Resources")) {
        std::fputs("There is no folder Resources here: start the tests in the project's root.\n", stderr);
        return EXIT_FAILURE;
    }
    TempFolder const dataHome;
    setenv("XDG_DATA_HOME", dataHome.Path().c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_RENDER_VSYNC", "0", 0);  // Nobody watches, so no frame need wait.
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    setenv("LP_NUM_THREADS", "0", 0);  // The tests run side by side: the software renderer needs no threads of its own.

    std::vector<char*> const arguments(argv, argv + argc);
    testing::InitGoogleMock(&argc, argv);
    if (GTEST_FLAG_GET(list_tests)) {
        ListTests();
        return 0;
    }
    testing::UnitTest& all = *testing::UnitTest::GetInstance();
    all.listeners().Append(new OneSuiteOnly);
    int const result = RUN_ALL_TESTS();
    return all.test_suite_to_run_count() > 1 ? StartEachSuite(arguments) : result;
}
