# Makes the table that CodeTable949.h declares.

add_executable(MakeCodeTable949 ${CMAKE_CURRENT_LIST_DIR}/Tools/MakeCodeTable949.cpp)
target_include_directories(MakeCodeTable949 PRIVATE ${PROJECT_SOURCE_DIR})
target_compile_features(MakeCodeTable949 PRIVATE cxx_std_20)

set(table ${PROJECT_BINARY_DIR}/CodeTable949.cpp)
add_custom_command(OUTPUT ${table} COMMAND MakeCodeTable949 ${table} DEPENDS MakeCodeTable949 VERBATIM)
target_sources(${target} PRIVATE ${table})
