# The libraries that the project calls. packages.txt names the Debian packages that hold them.

find_package(PkgConfig REQUIRED)
pkg_check_modules(SDL REQUIRED IMPORTED_TARGET sdl2 SDL2_image SDL2_ttf SDL2_mixer)
pkg_check_modules(XML REQUIRED IMPORTED_TARGET tinyxml2)
pkg_check_modules(LZMA REQUIRED IMPORTED_TARGET liblzma)
find_package(box2d 2.4 CONFIG REQUIRED)
# The definition that comes with it marks what is exported, which everything is here.
set_property(TARGET box2d::box2d PROPERTY INTERFACE_COMPILE_DEFINITIONS)

find_package(Java REQUIRED COMPONENTS Runtime Development)
if(NOT JAVA_HOME)
    # Headers and virtual machine must come from the same JDK as the compiler.
    file(REAL_PATH ${Java_JAVAC_EXECUTABLE} javac)
    cmake_path(GET javac PARENT_PATH jdk_bin)
    cmake_path(GET jdk_bin PARENT_PATH JAVA_HOME)
endif()
find_package(JNI REQUIRED COMPONENTS JVM)

target_link_libraries(tumbletop_options INTERFACE PkgConfig::SDL PkgConfig::XML PkgConfig::LZMA box2d::box2d JNI::JNI)
