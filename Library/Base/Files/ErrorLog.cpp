/*
 * Formats a message once into a fixed buffer and hands the text to one, two or three outputs. The
 * public functions differ only in the reach and the file name that they pass to Write(). Failures
 * to format or to open the file stop here, and the caller isn't told.
 */
#include "Library/Base/Files/ErrorLog.h"

#include <cstdarg>
#include <cstdio>
#include <string>

#include "Engine/Log.h"
#include "Library/Base/Files/FileManage.h"

namespace {

constexpr char const* kLineEnd = "\r\n";

void ToPlatform(char const* text) {
    if (*text) engine::log(engine::kLogDebug, "LogError", text);
}

void ToConsole(char const* text) {
    // Printed through %s, so that a percent sign in the finished text isn't read as a format
    // again.
    std::printf("%s%s", text, kLineEnd);
    std::fflush(stdout);
}

void ToLogFile(char const* fileName, char const* text) {
    CFileManage file;
    // The null check must come first, as the name is appended to a string. The file is opened even
    // for an empty text, so a failure to open is still logged.
    if (!fileName || !file.File_OpenContinueWrite((std::string("/sdcard/") + fileName).c_str())) {
        ToPlatform("Open Error");
    } else if (*text) {
        file.File_LineWrite(text);
        file.File_LineWrite(kLineEnd);
    }
}

enum class Reach { Platform, Console, File };  ///< Each includes those before it.

void Write(Reach reach, char const* fileName, char const* format, va_list arguments) {
    char text[2048];
    // A null format or a formatting error becomes an empty text: the console then gets a bare line
    // end, the file and the platform log nothing.
    if (!format || std::vsnprintf(text, sizeof text, format, arguments) < 0) text[0] = '\0';

    // Depends on the order of the enumerators.
    if (reach >= Reach::Console) ToConsole(text);
    if (reach >= Reach::File) ToLogFile(fileName, text);
    ToPlatform(text);
}

}  // namespace

void ErrorLog::Write_Platform(char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    Write(Reach::Platform, nullptr, format, arguments);
    va_end(arguments);
}

void ErrorLog::Write_Console(char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    Write(Reach::Console, nullptr, format, arguments);
    va_end(arguments);
}

void ErrorLog::Write_Console(int, int, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    Write(Reach::Console, nullptr, format, arguments);
    va_end(arguments);
}

void ErrorLog::Write_Error(char const* fileName, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    Write(Reach::File, fileName, format, arguments);
    va_end(arguments);
}

void ErrorLog::Write_Error(char const* fileName, int, int, char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    Write(Reach::File, fileName, format, arguments);
    va_end(arguments);
}
