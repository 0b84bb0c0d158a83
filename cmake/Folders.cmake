# tumbletop_folder(Library/Base) makes the sources in the folder and in its rooms one object library, Library_Base, and
# a part of `tumbletop`. A folder that needs more than that says so in .cmake files of its own, which see `target`.

# Precompiles the standard headers once for all folders. A target needs a source, so it gets an empty one.
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/Empty.cpp CONTENT "")
add_library(standard_headers OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
target_link_libraries(standard_headers PRIVATE tumbletop_options)
target_precompile_headers(standard_headers PRIVATE ${TUMBLETOP_STANDARD_HEADERS})

macro(tumbletop_include_extras folder)
    file(GLOB_RECURSE extras CONFIGURE_DEPENDS ${folder}/*.cmake)
    foreach(extra IN LISTS extras)
        include(${extra})
    endforeach()
endmacro()

function(tumbletop_folder folder)
    string(REPLACE "/" "_" target ${folder})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/Tools/")  # Programs that the build itself runs.
    add_library(${target} OBJECT ${sources})
    target_link_libraries(${target} PRIVATE tumbletop_options)
    target_precompile_headers(${target} REUSE_FROM standard_headers)
    target_link_libraries(tumbletop PRIVATE ${target})
    tumbletop_include_extras(${folder})
endfunction()
