#pragma once

#include <cstdarg>
#include <string>
#include <vector>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// Builds texts: printf formatting, file extensions, and numbers as text, groups or single digits.
///
/// Texts are bytes, with Korean words in CP949. Every 64-bit value is written as unsigned.
class ToString {
public:
    /// An end marker that isn't appended.
    static constexpr int kNoMarker = -1;

    // The result is cut at 4,095 bytes and at its first zero byte.
    [[gnu::format(printf, 1, 0)]] static std::string vFormat(char const* format, va_list arguments);
    [[gnu::format(printf, 1, 2)]] static std::string Format(char const* format, ...);
    /// Formats, then converts from CP949 to UTF-8.
    [[gnu::format(printf, 1, 2)]] static std::string FormatUnicode(char const* format, ...);
    /// Converts from CP949 to UTF-8.
    static std::string FormatSUnicode(std::string const& text);

    /// Replaces what follows the first dot that has no more bytes after it than `extension` has. Without such a dot
    /// the name stays.
    static std::string ChangeExt(std::string const& name, std::string const& extension);
    /// What follows the first dot that has at most three bytes after it; without such a dot the whole name.
    static std::string GetExt(std::string const& name);

    static std::string ValueToStr(int value);
    static std::string ValueToStr(long long value);
    /// In groups of three, as 1,234,567; with `won` the currency sign follows.
    static std::string ValueToStr(long long value, std::string const& separator, bool won);
    /// In groups of four with their Korean unit words; groups that are 0 are left out.
    static std::string ValueToWonStr(long long value, bool won);
    /// Answers the number of digits and, for a `count` above 0, writes the number that the first `count` digits make.
    static int ValueToPositionalNumber(long long value, long long& leading, int count);

    // Digit groups, cut from the right and stored lowest first in place of the list's entries. A width below 1 gives
    // one group. Texts keep their leading zeros. All answer the number of groups, 0 for null.
    static int SeperatorValueS(long long value, CTVector<std::string>* digits);
    static int SeperatorValueS(long long value, int width, CTVector<std::string>* groups);
    static int SeperatorValueLL(long long value, int width, CTVector<long long>* groups);
    static int SeperatorValueLLS(long long value, int width, CTPairVector<long long, std::string>* groups);

    // Digits for drawing, appended highest first. All answer the list's count, 0 for null.
    static int ValueToVector(long long value, CTVector<int>* digits);
    /// With `separator` between groups of three.
    static int ValueToVector(long long value, CTVector<int>* digits, int separator, int endMarker);
    /// As `ValueToWonStr`, with four markers (or null) in place of the unit words.
    static int ValueToVector(long long value, CTVector<int>* digits, int const* units, int endMarker);

    // Numbers joined, each padded with zeros to `width`. A null list gives "0".
    static std::string VectorToString(std::vector<int> const* list, int width, std::string const& separator);
    /// The longs count as 32 bits wide.
    static std::string VectorToStringL(std::vector<long> const* list, int width, std::string const& separator);
    static std::string VectorToStringLL(std::vector<long long> const* list, std::string const& separator);
    /// Moves the list's forward cursor.
    static std::string VectorToString(CTVector<int>* list, int width, std::string const& separator);
    /// Moves the list's forward cursor. With an empty `pairSeparator` the keys are left out.
    static std::string VectorToString(CTPairVector<int, int>* list, int width, std::string const& pairSeparator,
                                      std::string const& itemSeparator);

    /// Where the first `length` bytes of `pattern` first stand in `text`, or -1.
    static int SearchStringLocR(char const* text, char const* pattern, int length);

    /// Replaces `*buffer` (null or from `new[]`) by a copy of the text WITHOUT a terminator, and answers its length.
    /// An empty text changes nothing. The caller owns the buffer.
    static int CharToString(char** buffer, std::string const& text);
};
