set(TUMBLETOP_JAVA_PACKAGE "org.example" CACHE STRING "The Java package before the host's `tumbletop` and `engine`")

string(REPLACE "." "/" package_path ${TUMBLETOP_JAVA_PACKAGE})
set_source_files_properties(${CMAKE_CURRENT_LIST_DIR}/HostClasses.cpp PROPERTIES
    COMPILE_DEFINITIONS JAVA_PACKAGE_PATH="${package_path}" SKIP_PRECOMPILE_HEADERS ON)
