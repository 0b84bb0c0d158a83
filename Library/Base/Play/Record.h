#pragma once

#include <string>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/SRecordMgr.h"

/// The shapes of a record. They are tested as bits, pairs first.
enum {
    RECORDS_STRING = 0,    ///< One text.
    RECORDS_STRINGS = 1,   ///< Lines.
    RECORDS_STRINGSS = 2,  ///< Pairs of key and value.
};

/// Gives an object a save file. Choose a shape with `SetRecords` and override that shape's two hooks.
///
/// An enciphered file holds the text, or the lines or `key=value` pairs joined with "|", padded with zeros to whole
/// cipher blocks. A plain one has "\r\n" between lines. Nothing is escaped: the hooks keep these separators and zero
/// bytes out of what they write, and "=" out of keys.
class CRecord {
public:
    using RecordLines = CTVector<std::string>;
    using RecordPairs = CTPairVector<std::string, std::string>;

    virtual ~CRecord() = default;

    void SetRecords(int kind) { m_nRecords = kind; }
    /// Whether a file or folder is there.
    virtual bool IsRecord(std::string const& path) const;

    // The hooks: To takes what was loaded, From gives what is to be saved and answers the number of lines or pairs.
    // The list forms keep `m_cRecordMgr` unless they are overridden.
    virtual int StringToRecord(std::string text);
    virtual int StringFromRecord(std::string& text);
    virtual int StringToRecord(RecordLines* lines);
    virtual int StringFromRecord(RecordLines* lines);
    virtual int StringToRecord(RecordPairs* pairs);
    virtual int StringFromRecord(RecordPairs* pairs);
    /// Called in place of a load hook when there is nothing to load.
    virtual void NoRecord() {}

    /// False without a file. One that can't be opened or is visibly damaged is set aside (`ToFile::File_SetAside`) and
    /// counts as missing.
    virtual bool LoadRecord(std::string const& path);
    /// When this fails, the old file is still whole.
    virtual bool SaveRecord(std::string const& path);

    // The same for one shape. An empty path gives false and calls no hook.
    bool LoadRecord_String(std::string const& path, bool cipher);
    bool LoadRecord_Strings(std::string const& path, bool cipher);
    bool LoadRecord_Stringss(std::string const& path, bool cipher);
    bool SaveRecord_String(std::string const& path, bool cipher);
    bool SaveRecord_Strings(std::string const& path, bool cipher);
    bool SaveRecord_Stringss(std::string const& path, bool cipher);

protected:
    /// Between the key and the value of a line.
    static constexpr char kKeySeparator[] = "=";

    // Whether what a file held, as one text or as lines, can have been saved by this object. If not, the file counts as
    // damaged.
    virtual bool IsIntact(std::string const& /*text*/) { return true; }
    virtual bool IsIntact(RecordLines const& /*lines*/) { return true; }

    int m_nRecords = RECORDS_STRINGS;
    bool m_bCipher = true;
    CSRecordMgr m_cRecordMgr;

private:
    /// Reads a text or lines, and deals with a file that is missing or damaged.
    template <class Content>
    bool ReadRecordFile(std::string const& path, bool cipher, Content& content);
};
