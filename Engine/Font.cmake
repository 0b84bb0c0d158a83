# The one face of all labels. It must have Latin and Hangul.

list(TRANSFORM CMAKE_SYSTEM_PREFIX_PATH APPEND /share/fonts OUTPUT_VARIABLE font_folders)
find_file(TUMBLETOP_FONT NAMES NanumGothicBold.ttf NanumGothic.ttf
    PATHS ${font_folders} PATH_SUFFIXES truetype/nanum nanum TTF
    DOC "The TrueType font of all text" REQUIRED)
set_source_files_properties(${CMAKE_CURRENT_LIST_DIR}/Font.cpp
    PROPERTIES COMPILE_DEFINITIONS TUMBLETOP_FONT="${TUMBLETOP_FONT}")
