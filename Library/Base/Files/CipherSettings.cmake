# Turns the cipher's settings file into the tables that CipherSettings.h declares.

set(TUMBLETOP_CIPHER_SETTINGS ${CMAKE_CURRENT_LIST_DIR}/CipherSettings.txt
    CACHE FILEPATH "The tables and the key of the record cipher")
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${TUMBLETOP_CIPHER_SETTINGS})

file(READ ${TUMBLETOP_CIPHER_SETTINGS} settings)
string(REGEX REPLACE "#[^\n]*" "" settings "${settings}")

# A table of the wrong length doesn't compile: std::to_array counts its numbers.
set(code "#include \"Library/Base/Files/CipherSettings.h\"\n")
foreach(table InitialPArray InitialSBoxes RecordKey ScramblerTable)
    if(NOT settings MATCHES "\\[${table}\\]([0-9A-Fa-f \t\r\n]+)(\\[|$)")
        message(FATAL_ERROR "${TUMBLETOP_CIPHER_SETTINGS} has no hexadecimal table [${table}]")
    endif()
    string(REGEX REPLACE "([0-9A-Fa-f]+)" "0x\\1," numbers "${CMAKE_MATCH_1}")
    set(type "decltype(CipherSettings::${table})")
    string(APPEND code "\n${type} CipherSettings::${table} = std::to_array<${type}::value_type>({${numbers}});\n")
endforeach()

file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/CipherSettings.cpp CONTENT "${code}")
target_sources(${target} PRIVATE ${PROJECT_BINARY_DIR}/CipherSettings.cpp)
