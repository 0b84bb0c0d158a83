/*
 * Wraps stdio so that each step tolerates a missing stream and reports failure by its return
 * value. Paths go through RealPath before they reach the system; the open functions then store a
 * stream that the other steps take as an argument. Two functions work on paths instead:
 * File_Replace writes a second file and renames it over the target, and File_SetAside moves a file
 * out of the way.
 */
#include "Library/Base/Files/ToFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstring>
#include <string>
#include <string_view>
#include <utility>

#include "Engine/Files.h"

namespace {

// "/sdcard/a/b.txt" becomes engine::sdcardPath() plus "a/b.txt". The slash is cut off with the
// prefix, so the join relies on the folder ending with one.
std::string RealPath(std::string_view path) {
    constexpr std::string_view sdcard = "/sdcard/";
    if (!path.starts_with(sdcard)) return std::string(path);
    return engine::sdcardPath().append(path.substr(sdcard.size()));
}

bool IsFolder(FILE* file) {
    struct stat status;
    return fstat(fileno(file), &status) == 0 && S_ISDIR(status.st_mode);
}

// Overwrites `*file` without closing what was there; a caller that still holds a stream must close
// it first.
bool Open(FILE** file, char const* path, char const* mode) {
    if (!file || !path) return false;
    *file = std::fopen(RealPath(path).c_str(), mode);
    // stdio opens a folder for reading, and then reports an absurd size for it.
    if (*file && IsFolder(*file)) ToFile::File_Close(file);
    return *file != nullptr;
}

// A failed fseek isn't reported as such: the answer is then the position where the stream still
// stands.
int Seek(FILE* file, int offset, int origin) {
    if (file) std::fseek(file, offset, origin);
    return ToFile::File_Tell(file);
}

bool WriteToMedium(std::string const& path, void const* data, int length) {
    FILE* file = std::fopen(path.c_str(), "wb");
    if (!file) return false;
    // The order matters: fflush hands stdio's buffer to the system, and only then can fsync bring
    // it to the disk. Length 0 skips File_Write, so that empty content may come with null data.
    bool const written =
        (length == 0 || ToFile::File_Write(file, data, length)) && std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    // fclose stands first so that the stream is closed even when the writing failed.
    return std::fclose(file) == 0 && written;
}

/// Makes a renaming outlast a power cut. Should that fail, the old content comes back at worst, and whole.
void FlushFolderOf(std::string const& path) {
    // "a/b.txt" gives "a/."; a bare "b.txt" gives ".", because npos + 1 is 0.
    int const folder = open((path.substr(0, path.rfind('/') + 1) + '.').c_str(), O_RDONLY | O_CLOEXEC);
    if (folder < 0) return;
    fsync(folder);
    close(folder);
}

}  // namespace

bool ToFile::File_OpenRead(FILE** file, char const* path) { return Open(file, path, "rb"); }

// This mode and the next also allow reading. Between a write and a read on such a stream C demands
// a seek or a flush.
bool ToFile::File_OpenWrite(FILE** file, char const* path) { return Open(file, path, "wb+t"); }

bool ToFile::File_OpenContinueWrite(FILE** file, char const* path) { return Open(file, path, "a+t"); }

void ToFile::File_Close(FILE** file) {
    // The caller's pointer is null before the stream is closed, so closing twice does nothing.
    if (file && *file) std::fclose(std::exchange(*file, nullptr));
}

bool ToFile::File_Read(FILE* file, void* buffer, int length) {
    int count = 0;
    return File_Read(file, buffer, length, count);
}

bool ToFile::File_Read(FILE* file, void* buffer, int length, int& count) {
    if (!file || !buffer || length < 0) return false;
    // Clearing first is what makes the missing bytes zero. With 5 bytes left and a length of 8,
    // `count` is 5, the last 3 bytes are 0 and the answer is false.
    std::memset(buffer, 0, length);
    count = static_cast<int>(std::fread(buffer, 1, length, file));
    return count == length;
}

bool ToFile::File_Write(FILE* file, void const* data, int length) {
    int count = 0;
    return File_Write(file, data, length, count);
}

bool ToFile::File_Write(FILE* file, void const* data, int length, int& count) {
    if (!file || !data || length < 0) return false;
    // Counts what stdio accepted. The bytes may still be in its buffer, so a full disk may show
    // only at a later flush or close.
    count = static_cast<int>(std::fwrite(data, 1, length, file));
    return count == length;
}

int ToFile::File_Seek(FILE* file, int offset) { return Seek(file, offset, SEEK_SET); }

int ToFile::File_Seek_Begin(FILE* file) { return Seek(file, 0, SEEK_SET); }

int ToFile::File_Seek_Cur(FILE* file, int offset) { return Seek(file, offset, SEEK_CUR); }

int ToFile::File_Seek_End(FILE* file) { return Seek(file, 0, SEEK_END); }

int ToFile::File_Tell(FILE* file) {
    if (!file) return 0;
    auto const position = ftello(file);
    // The -1 of a failed ftello fits an int and passes through unchanged, so both failures look
    // alike to the caller.
    return std::in_range<int>(position) ? static_cast<int>(position) : -1;
}

int ToFile::File_Size(FILE* file) {
    int const size = File_Seek_End(file);
    File_Seek_Begin(file);
    return size;
}

bool ToFile::File_GetPos(FILE* file, long long* position) {
    // Without a stream or a place for the result, -1 leads to the same failure answer as a failed
    // ftello.
    auto const current = file && position ? ftello(file) : -1;
    if (current < 0) return true;
    *position = current;
    return false;
}

bool ToFile::File_SetPos(FILE* file, long long position) { return !file || fseeko(file, position, SEEK_SET) != 0; }

bool ToFile::File_LineRead(FILE* file, char* buffer, int size) {
    // With a size of 4, the line "hello" is read as "hel" and then as "lo" with its line end.
    return file && buffer && size > 0 && std::fgets(buffer, size, file);
}

bool ToFile::File_LineWrite(FILE* file, char const* text) {
    if (!file || !text) return false;
    std::fputs(text, file);
    return true;
}

bool ToFile::File_ByteRead(FILE* file, unsigned char& byte) {
    if (!file) return false;
    // fgetc gives EOF, which is -1, and the cast makes it 0xFF. A real 0xFF looks the same;
    // IsFile_End tells them apart afterwards.
    byte = static_cast<unsigned char>(std::fgetc(file));
    return true;
}

bool ToFile::File_ByteWrite(FILE* file, unsigned char byte) {
    if (!file) return false;
    std::fputc(byte, file);
    return true;
}

// Turns true only after a read has run into the end, not when the last byte has been read.
bool ToFile::IsFile_End(FILE* file) { return !file || std::feof(file); }

bool ToFile::File_Error(FILE* file) { return !file || std::ferror(file); }

bool ToFile::File_Exists(char const* path) { return path && access(RealPath(path).c_str(), F_OK) == 0; }

bool ToFile::File_Replace(char const* path, void const* data, int length) {
    if (!path || !*path) return false;

    std::string const target = RealPath(path);
    // In the same folder, and so on the same file system, as rename needs to swap the files in one
    // step.
    std::string const fresh = target + ".new";
    // The renaming waits until the content is on the disk; otherwise a power cut could leave the
    // target's name on a file that is incomplete.
    if (!WriteToMedium(fresh, data, length) || std::rename(fresh.c_str(), target.c_str()) != 0) {
        unlink(fresh.c_str());
        return false;
    }
    FlushFolderOf(target);
    return true;
}

bool ToFile::File_SetAside(char const* path) {
    if (!path) return false;
    std::string const damaged = RealPath(path);
    struct stat status;
    // lstat looks at a symbolic link itself, and rename moves the link too, not the file it points
    // to.
    if (lstat(damaged.c_str(), &status) != 0 || S_ISDIR(status.st_mode)) return false;
    // Replaces an older ".bad" file, so only the latest damaged one is kept.
    return std::rename(damaged.c_str(), (damaged + ".bad").c_str()) == 0;
}
