# How every source of the project is compiled and linked: the target `tumbletop_options`.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

add_library(tumbletop_options INTERFACE)
target_include_directories(tumbletop_options INTERFACE ${PROJECT_SOURCE_DIR})
# No fused multiply-add, and `char` has a sign: rounding and ranges are behaviour here, and must be the same on every
# machine.
target_compile_options(tumbletop_options INTERFACE
    -Wall -Wextra -ffp-contract=off -fsigned-char -fno-semantic-interposition)
# Part of -Wall since g++ 13. The framework's classes hide inherited overloads by design, and every class below
# `tagType` hides its virtual assignments merely by having an assignment of its own.
target_compile_options(tumbletop_options INTERFACE -Wno-overloaded-virtual)

# A player's compiler may know warnings that ours doesn't: only who works on the project stops at them.
if(TUMBLETOP_TESTS OR TUMBLETOP_BENCHMARKS)
    set(CMAKE_COMPILE_WARNING_AS_ERROR ON)
endif()

if(TUMBLETOP_SANITIZE)
    set(sanitizers -fsanitize=address,undefined,float-cast-overflow -fno-sanitize-recover=all)
    target_compile_options(tumbletop_options INTERFACE ${sanitizers} -fno-omit-frame-pointer)
    target_compile_definitions(tumbletop_options INTERFACE _GLIBCXX_ASSERTIONS)
    target_link_options(tumbletop_options INTERFACE ${sanitizers})
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # These settings let precompiled headers and other checkouts of the project hit the cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
        CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    # So that a failing test names its own file, also when the object comes from another checkout. The build folder comes
    # last, since the later option is tried first, and it lies in the source folder.
    target_compile_options(tumbletop_options INTERFACE
        -ffile-prefix-map=${PROJECT_SOURCE_DIR}/= -ffile-prefix-map=${PROJECT_BINARY_DIR}=.)
endif()

find_program(MOLD mold)
if(MOLD)
    target_link_options(tumbletop_options INTERFACE -fuse-ld=mold)
endif()

set(TUMBLETOP_STANDARD_HEADERS
    <algorithm> <array> <cmath> <cstdint> <cstdio> <cstdlib> <cstring> <functional> <limits> <map> <memory>
    <optional> <span> <string> <string_view> <unordered_map> <utility> <vector>)
