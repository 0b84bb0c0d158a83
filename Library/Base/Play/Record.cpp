/*
 * Moves an object's save data between its hooks and a file. Loading picks the shape, reads the
 * file into one text or into lines, and hands the result to the matching hook; saving asks the
 * hook first and then replaces the file. Pairs travel as lines and are split or joined at the key
 * separator on the way. The file stores neither its shape nor whether it is enciphered, so loading
 * must use the same settings as saving.
 */
#include "Library/Base/Play/Record.h"

#include <algorithm>
#include <memory>
#include <new>
#include <string_view>
#include <utility>

#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Files/FileManage.h"
#include "Library/Base/Files/ToCode.h"
#include "Library/Base/Files/ToFile.h"
#include "Library/Base/Texts/VParser.h"

namespace {

using Lines = CRecord::RecordLines;

constexpr char kLineSeparator[] = "|";
constexpr char kValueSeparator[] = ",";
constexpr std::string_view kPlainLineEnd = "\r\n";
constexpr int kPlainLineBuffer = 1024;

// Damaged makes ReadRecordFile set the file aside and call NoRecord. TooLarge, which also stands
// for a failed allocation, leaves the file in place and calls no hook.
enum class Reading { Done, Damaged, TooLarge };

int Length(std::string const& text) { return static_cast<int>(text.size()); }

Reading Read(CFileManage& file, bool cipher, std::string& text) {
    int const size = file.File_Size();
    // An empty file counts as an empty text, so the load hook still runs.
    if (size == 0) return Reading::Done;
    if (size < 0) return Reading::TooLarge;
    // Saving pads an enciphered text to whole blocks, so a size that EncodeLength would still
    // change can't be that of a complete file.
    if (cipher && ToCode::EncodeLength(size) != size) return Reading::Damaged;

    // The extra zeroed byte ends the text even when the file's own bytes hold no zero.
    std::unique_ptr<char[]> const bytes(new (std::nothrow) char[static_cast<std::size_t>(size) + 1]());
    if (!bytes) return Reading::TooLarge;
    if (!(cipher ? file.File_ReadDecode(bytes.get(), size) : file.File_Read(bytes.get(), size)))
        return Reading::Damaged;
    // Copying as a C string stops at the first zero, which drops the padding that WriteText added.
    text = bytes.get();
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Success Txt OpenRead %d", Length(text));
    return Reading::Done;
}

Reading ReadPlainLines(CFileManage& file, Lines& lines) {
    // The body runs at least once, so even an empty file gives one line unless an error is
    // reported.
    do {
        char buffer[kPlainLineBuffer];
        std::string_view line = file.File_LineRead(buffer, sizeof buffer) ? buffer : "";
        if (file.File_Error()) return Reading::Damaged;
        // Only the full pair is removed; a lone "\n" stays part of the line.
        if (line.ends_with(kPlainLineEnd)) line.remove_suffix(kPlainLineEnd.size());
        // This copies the characters, as the view points into a buffer that ends with this pass.
        lines.emplace_back(line);
    } while (!file.IsFile_End());
    return Reading::Done;
}

Reading Read(CFileManage& file, bool cipher, Lines& lines) {
    if (!cipher) return ReadPlainLines(file, lines);
    std::string text;
    Reading const reading = Read(file, cipher, text);
    // After a failed read the text is empty, and the lines made from it reach no hook, because
    // ReadRecordFile then answers false.
    CVParser::MakeStringToTable(&lines, std::move(text), kLineSeparator);
    return reading;
}

bool WriteBytes(std::string const& path, std::string const& bytes) {
    if (ToFile::File_Replace(path.c_str(), bytes.data(), Length(bytes))) return true;
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Error Txt File_OpenWrite %s", path.c_str());
    return false;
}

bool WriteText(std::string const& path, bool cipher, std::string text) {
    int const length = Length(text);
    if (cipher) {
        // Growing the string appends zeros, which become the padding. It must have its full size
        // before Encode, which works in place; `length` remains the unpadded size.
        text.resize(ToCode::EncodeLength(length));
        ToCode::Encode(text.data(), text.data(), length);
    }
    if (!WriteBytes(path, text)) return false;
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Success Txt OpenWrite %d", length);
    return true;
}

/// Only a plain file heeds `count`, the number of lines that the hook answered.
bool WriteLines(std::string const& path, bool cipher, Lines const& lines, int count) {
    if (cipher) {
        char* joined = nullptr;
        int const length = CVParser::MakeBufferFromTable(&joined, &lines, kLineSeparator);
        // Takes over the joined buffer, which is freed on return, after its characters have been
        // copied into the string.
        std::unique_ptr<char[]> const owner(joined);
        return WriteText(path, cipher, std::string(joined, joined + length));
    }
    std::string text;
    // The smaller number guards against a hook that answers more lines than it gave. With three
    // lines and a count of 2, the first two are written with one line end between them.
    for (int i = 0; i < std::min(count, lines.TotalVector()); ++i) {
        text += lines[i];
        if (i != count - 1) text += kPlainLineEnd;
    }
    return WriteBytes(path, text);
}

}  // namespace

bool CRecord::IsRecord(std::string const& path) const { return ToFile::File_Exists(path.c_str()); }

// The default hooks for a single text hold nothing: unless they are overridden, a load drops the
// text and a save writes an empty one.
int CRecord::StringToRecord(std::string) { return 0; }

int CRecord::StringFromRecord(std::string&) { return 0; }

int CRecord::StringToRecord(RecordLines* lines) {
    // A line such as "a=1,2(3)" becomes the record "a" with the entries 1 and 2(3).
    return m_cRecordMgr.StringToRecordMgr(lines, kKeySeparator, kValueSeparator);
}

int CRecord::StringFromRecord(RecordLines* lines) {
    return m_cRecordMgr.StringFromRecordMgr(lines, kKeySeparator, kValueSeparator);
}

int CRecord::StringToRecord(RecordPairs* pairs) { return m_cRecordMgr.StringToRecordMgr(pairs, kValueSeparator); }

int CRecord::StringFromRecord(RecordPairs* pairs) { return m_cRecordMgr.StringFromRecordMgr(pairs, kValueSeparator); }

bool CRecord::LoadRecord(std::string const& path) {
    if (m_nRecords & RECORDS_STRINGSS) return LoadRecord_Stringss(path, m_bCipher);
    return m_nRecords & RECORDS_STRINGS ? LoadRecord_Strings(path, m_bCipher) : LoadRecord_String(path, m_bCipher);
}

bool CRecord::SaveRecord(std::string const& path) {
    if (m_nRecords & RECORDS_STRINGSS) return SaveRecord_Stringss(path, m_bCipher);
    return m_nRecords & RECORDS_STRINGS ? SaveRecord_Strings(path, m_bCipher) : SaveRecord_String(path, m_bCipher);
}

// Answers whether the caller may run its load hook. On false NoRecord has already been called
// where it applies, so callers just return. The type of `content` selects the overload of Read.
template <class Content>
bool CRecord::ReadRecordFile(std::string const& path, bool cipher, Content& content) {
    if (path.empty()) return false;

    CFileManage file;
    if (!file.File_OpenRead(path.c_str())) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Error Txt File_OpenRead %s", path.c_str());
        ToFile::File_SetAside(path.c_str());  // If it is there after all, the next save would replace it unread.
        NoRecord();
        return false;
    }
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Success Txt OpenRead");

    Reading const reading = Read(file, cipher, content);
    // Closed first, so that the file is no longer held open here when it is set aside.
    file.File_Close();
    if (reading == Reading::Damaged) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Error Txt File_Read %s", path.c_str());
        ToFile::File_SetAside(path.c_str());
        NoRecord();
    }
    return reading == Reading::Done;
}

bool CRecord::LoadRecord_String(std::string const& path, bool cipher) {
    std::string text;
    if (!ReadRecordFile(path, cipher, text)) return false;
    // The hook's answer is ignored: true only says that the file was read.
    StringToRecord(std::move(text));
    return true;
}

bool CRecord::LoadRecord_Strings(std::string const& path, bool cipher) {
    RecordLines lines;
    if (!ReadRecordFile(path, cipher, lines)) return false;
    StringToRecord(&lines);
    return true;
}

bool CRecord::LoadRecord_Stringss(std::string const& path, bool cipher) {
    RecordLines lines;
    if (!ReadRecordFile(path, cipher, lines)) return false;
    RecordPairs pairs;
    CVParser::MakeTableToDivideTable(&lines, &pairs, kKeySeparator);
    StringToRecord(&pairs);
    return true;
}

bool CRecord::SaveRecord_String(std::string const& path, bool cipher) {
    if (path.empty()) return false;
    std::string text;
    // The hook runs before the file is touched, so the old file is still there while the new text
    // is being made.
    StringFromRecord(text);
    return WriteText(path, cipher, std::move(text));
}

bool CRecord::SaveRecord_Strings(std::string const& path, bool cipher) {
    if (path.empty()) return false;
    RecordLines lines;
    // The hook's answer matters only for a plain file; an enciphered one takes all the lines in
    // the list.
    int const count = StringFromRecord(&lines);
    return WriteLines(path, cipher, lines, count);
}

bool CRecord::SaveRecord_Stringss(std::string const& path, bool cipher) {
    if (path.empty()) return false;
    RecordPairs pairs;
    int const count = StringFromRecord(&pairs);
    RecordLines lines;
    // Each pair gives exactly one line, so the hook's count of pairs also serves as the count of
    // lines.
    for (auto const& [key, value] : pairs) lines.AddVector(CVParser::MakeStringTable(key, value, kKeySeparator));
    return WriteLines(path, cipher, lines, count);
}
