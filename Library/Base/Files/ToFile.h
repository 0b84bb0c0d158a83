#pragma once

#include <cstdio>

/// Single steps on stdio streams. Nothing is logged and nothing throws; without a stream (or a buffer) a step does
/// nothing and answers false or 0, unless it says otherwise. Line ends are never translated.
///
/// A path that begins with "/sdcard/" lies in the folder that the engine gives for it.
class ToFile {
public:
    /// The opens store the stream, or null when they fail. Without a place or a path they change nothing.
    static bool File_OpenRead(FILE** file, char const* path);
    /// Makes the file or empties it.
    static bool File_OpenWrite(FILE** file, char const* path);
    /// Makes the file when it is missing; every write goes to its end.
    static bool File_OpenContinueWrite(FILE** file, char const* path);
    static void File_Close(FILE** file);

    /// True when all `length` bytes were there; the missing ones are zero.
    static bool File_Read(FILE* file, void* buffer, int length);
    static bool File_Read(FILE* file, void* buffer, int length, int& count);
    /// True when all `length` bytes were written.
    static bool File_Write(FILE* file, void const* data, int length);
    static bool File_Write(FILE* file, void const* data, int length, int& count);

    /// The seeks return the position afterwards. A position that no int can hold reads as -1.
    static int File_Seek(FILE* file, int offset);
    static int File_Seek_Begin(FILE* file);
    static int File_Seek_Cur(FILE* file, int offset);
    static int File_Seek_End(FILE* file);
    static int File_Tell(FILE* file);
    /// Leaves the position at the start of the file.
    static int File_Size(FILE* file);

    /// Beware: these two answer true on failure, and false on success.
    static bool File_GetPos(FILE* file, long long* position);
    static bool File_SetPos(FILE* file, long long position);

    /// One line with its line end, or the first `size` - 1 bytes of it. False at the end of the file.
    static bool File_LineRead(FILE* file, char* buffer, int size);
    /// Adds no line end. A failed write shows only in File_Error().
    static bool File_LineWrite(FILE* file, char const* text);
    /// At the end of the file the byte is 0xFF, and the answer still true.
    static bool File_ByteRead(FILE* file, unsigned char& byte);
    /// A failed write shows only in File_Error().
    static bool File_ByteWrite(FILE* file, unsigned char byte);

    /// These two are also true without a stream.
    static bool IsFile_End(FILE* file);
    static bool File_Error(FILE* file);

    /// Whether a file or a folder is there.
    static bool File_Exists(char const* path);
    /// Saves safely, by way of path + ".new": whatever happens, a full disk or the death of the process, the file holds
    /// its old content or the new one, whole. False when it is the old one.
    static bool File_Replace(char const* path, void const* data, int length);
    /// Renames a damaged file to path + ".bad", so that the next save doesn't destroy it. A folder stays.
    static bool File_SetAside(char const* path);
};
