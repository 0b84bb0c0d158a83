#include <gmock/gmock.h>

#include <cstdlib>

#include "Tests/Support/TempFolder.h"

// A Java machine handles its own segmentation faults, and never frees what it holds for good.
extern "C" char const* __asan_default_options() { return "handle_segv=0:allocator_may_return_null=1"; }
extern "C" char const* __ubsan_default_options() { return "print_stacktrace=1"; }
extern "C" char const* __lsan_default_options() { return "print_suppressions=0"; }
extern "C" char const* __lsan_default_suppressions() {
    return "leak:libjvm.so\nleak:libjava.so\nleak:libnio.so\nleak:libzip.so\nleak:libz.so\n";
}

/// Tests need no display and no sound card, and never touch the user's own saves.
int main(int argc, char** argv) {
    TempFolder const dataHome;
    setenv("XDG_DATA_HOME", dataHome.Path().c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    setenv("LP_NUM_THREADS", "0", 0);  // The tests run side by side: the software renderer needs no threads of its own.

    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
