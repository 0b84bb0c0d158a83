#pragma once

#include <string>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// The value of a decimal digit, or -1.
constexpr int ctoi(char digit) { return digit >= '0' && digit <= '9' ? digit - '0' : -1; }

/// A string table: a text cut at separators, read back as typed values, searched by key and joined again.
///
///     CVParser settings;
///     settings.MakeStringToTable("gametype=15|language=1", "|");
///     int language = CVParser::GetInt(settings.FindStringTable("language", "="), 0);
///
/// Separators match as whole texts; an empty one is never found. Empty parts are dropped, unless a split is told to
/// keep them: then they are stored as "NULL", which the index getters and the join take for missing.
///
/// Splits answer the table's count, and 0 for an empty text or a null table. They take their text by value, so it may
/// be an entry of the very table.
class CVParser : public CTVector<std::string> {
public:
    using Table = CTVector<std::string>;
    using Pairs = CTPairVector<std::string, std::string>;

    void InitVParser() { m_keepEmpty = false; }
    void FreeVParser() { DelVector(); }

    /// Replaces the table by the parts between separators.
    int MakeStringToTable(std::string text, std::string const& separator);
    /// Appends the parts between separators.
    int MakeStringToTableEmpty(std::string text, std::string const& separator, bool keepEmpty);
    /// Cuts the text of the last split anew, keeping empty parts if that did.
    int MakeStringToTable(std::string const& separator);
    /// Appends the name and the value of "name(value)".
    int MakeStringToTable(std::string text, std::string const& open, std::string const& close);
    /// Replaces the table by the enclosed parts of "[a][b]".
    int MakeStringToTableDivide(std::string text, std::string const& open, std::string const& close);
    /// Appends the enclosed parts.
    int MakeStringToTableDivideEmpty(std::string text, std::string const& open, std::string const& close,
                                     bool keepEmpty);

    /// Replaces `table` by the parts between separators.
    static int MakeStringToTable(Table* table, std::string text, std::string const& separator);
    /// Appends each CP949 character.
    static int MakeStringToTable(Table* table, std::string text);
    // These convert from CP949 unless `isUTF8`, replace `table` by the parts or by the single characters, and answer
    // the UTF-8 text.
    static std::string MakeStringToTableUTF8(Table* table, std::string text, std::string const& separator, bool isUTF8);
    static std::string MakeStringToTableUTF8(Table* table, std::string text, bool isUTF8);

    std::string MakeStringFromTable(std::string const& separator) const;
    static std::string MakeStringFromTable(Table const* table, std::string const& separator);
    // "first=second" and "first(second)"; where one text is empty, the other alone.
    static std::string MakeStringTable(std::string const& first, std::string const& second,
                                       std::string const& separator);
    static std::string MakeStringTable(std::string const& first, std::string const& second, std::string const& open,
                                       std::string const& close);

    // These replace `*buffer` (null or from `new[]`) by the entries that aren't empty, joined and zero-terminated, and
    // answer the length. With nothing to write it stays. The caller owns the buffer.
    static int MakeBufferFromTable(char** buffer, Table const* table, std::string const& separator);
    static int MakeBufferFromTable(char** buffer, Pairs const* pairs, std::string const& itemSeparator,
                                   std::string const& pairSeparator);

    /// The first value that isn't empty among the entries "key=value", or an empty text.
    std::string FindStringTable(std::string const& key, std::string const& separator) const;
    /// The value if `entry` has this key, else an empty text. The name ends at ANY byte of the separator.
    static std::string FindStringTable(std::string const& entry, std::string const& key, std::string const& separator);
    // These cut "name=value" and "name[value]". Without the (open) separator they answer false: the entry, unless
    // empty, is then the name, and `value` stays.
    static bool FindStringTable(std::string& name, std::string& value, std::string entry, std::string const& separator);
    static bool FindStringTable(std::string& name, std::string& value, std::string entry, std::string const& open,
                                std::string const& close);

    // These append every entry, cut as above, to `pairs` and answer its count.
    int MakeTableToDivideTable(Pairs* pairs, std::string const& separator) const;
    int MakeTableToDivideTable(Pairs* pairs, std::string const& open, std::string const& close) const;
    static int MakeTableToDivideTable(Table const* table, Pairs* pairs, std::string const& separator);
    static int MakeTableToDivideTable(Table const* table, Pairs* pairs, std::string const& open,
                                      std::string const& close);

    // The number that a text starts with, 0 if there is none; `fallback` only for an empty text.
    /// Held within 32 bits, as is `GetLong`.
    static int GetInt(std::string const& text, int fallback = 0);
    static long GetLong(std::string const& text, long fallback = 0);
    /// Reads the unsigned form in which `SetHyper` writes negative numbers too.
    static long long GetHyper(std::string const& text, long long fallback = 0);
    static bool GetBool(std::string const& text, bool fallback = false);
    /// What isn't finite is no number.
    static double GetDouble(std::string const& text, double fallback = 0);

    // An entry read in the same way; `fallback` only for a missing one.
    std::string GetString(int index, std::string const& fallback = {}) const;
    int GetInt(int index, int fallback = 0) const;
    long GetLong(int index, long fallback = 0) const;
    long long GetHyper(int index, long long fallback = 0) const;
    bool GetBool(int index, bool fallback = false) const;
    double GetDouble(int index, double fallback = 0) const;

    // Each appends an entry.
    void SetString(std::string const& text) { push_back(text); }
    void SetInt(int value);
    void SetLong(long value) { SetInt(static_cast<int>(value)); }
    void SetHyper(long long value);
    void Setbool(bool value) { SetInt(value); }
    /// With six decimals.
    void SetDouble(double value);

    /// The digit at a position, or -1.
    static int GetIntArray(std::string const& text, int position);
    /// Replaces at most `maxCount` occurrences, all for 0. What a replacement brings about is searched again, except
    /// where that would never end.
    static std::string StringReplace(std::string text, std::string const& search, std::string const& replacement,
                                     int maxCount = 0);

private:
    bool IsKeptEmpty(std::string const& entry) const;
    bool HasEntry(int index) const;

    std::string m_source;
    bool m_keepEmpty = false;
};
