#pragma once

/// The logger of the whole system. Messages are formatted as by printf and cut after 2,047 bytes; in the platform log
/// they have debug priority and the tag "LogError". Logging never fails towards its caller.
class ErrorLog {
public:
    /// The file name of the general log.
    static constexpr char const* kGeneralFile = "ErrorLogFile.txt";

    /// To the platform log alone.
    [[gnu::format(printf, 1, 2)]] static void Write_Platform(char const* format, ...);

    /// To the console and the platform log. The two ints are not used.
    [[gnu::format(printf, 1, 2)]] static void Write_Console(char const* format, ...);
    [[gnu::format(printf, 3, 4)]] static void Write_Console(int, int, char const* format, ...);

    /// To the console, the end of the file of that name under "/sdcard/", and the platform log.
    [[gnu::format(printf, 2, 3)]] static void Write_Error(char const* fileName, char const* format, ...);
    [[gnu::format(printf, 4, 5)]] static void Write_Error(char const* fileName, int, int, char const* format, ...);
};
