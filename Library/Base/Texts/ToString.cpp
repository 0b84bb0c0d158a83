#include "Library/Base/Texts/ToString.h"

#include <algorithm>
#include <cstdio>
#include <new>
#include <string_view>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Library/Base/Texts/VParser.h"

namespace {

constexpr std::size_t kMaxFormatted = 4095;
constexpr std::size_t kMaxExtension = 3;
constexpr int kThousandsWidth = 3;
constexpr int kKoreanWidth = 4;

// In CP949: the words for 10^4, 10^8, 10^12 and 10^16, and the currency.
constexpr char const* kUnitWords[] = {"\xB8\xB8", "\xBE\xEF", "\xC1\xB6", "\xB0\xE6"};
constexpr char const* kWon = "\xBF\xF8";

/// The first dot with at most `length` bytes after it.
std::size_t FindExtensionDot(std::string const& name, std::size_t length) {
    return name.find('.', name.size() > length ? name.size() - length - 1 : 0);
}

/// Lowest first.
std::vector<std::string> DigitGroups(long long value, int width) {
    std::string const digits = ToString::ValueToStr(value);
    if (width < 1) return {digits};
    std::vector<std::string> groups;
    for (int end = static_cast<int>(digits.size()); end > 0; end -= width) {
        int const start = std::max(end - width, 0);
        groups.push_back(digits.substr(start, end - start));
    }
    return groups;
}

template <class List>
int StoreGroups(long long value, int width, List* list, auto add) {
    if (!list) return 0;
    list->DelVector();
    for (std::string const& group : DigitGroups(value, width)) add(group);
    return static_cast<int>(list->size());
}

/// Calls `write(digits, isLast)` for each group of three, highest first.
void ForThousands(long long value, auto write) {
    auto const groups = DigitGroups(value, kThousandsWidth);
    for (auto i = groups.size(); i-- > 0;) write(groups[i], i == 0);
}

/// Calls `write(digits, unit)` for each group of four that is spoken, highest first. The lowest has the unit -1.
void ForKoreanGroups(long long value, auto write) {
    auto const groups = DigitGroups(value, kKoreanWidth);
    for (int i = static_cast<int>(groups.size()) - 1; i >= 0; --i) {
        int const group = CVParser::GetInt(groups[i]);
        if (group != 0 || groups.size() == 1) write(ToString::ValueToStr(group), i - 1);
    }
}

void AppendDigits(CTVector<int>& list, std::string const& digits) {
    for (char digit : digits) list.push_back(ctoi(digit));
}

int EndDigits(CTVector<int>& list, int endMarker) {
    if (endMarker != ToString::kNoMarker) list.push_back(endMarker);
    return static_cast<int>(list.size());
}

std::string Padded(long number, int width) { return ToString::Format("%0*d", width, static_cast<int>(number)); }

/// No item is empty, so an empty text means that this is the first.
void AppendItem(std::string& text, std::string const& item, std::string const& separator) {
    if (!text.empty()) text += separator;
    text += item;
}

template <class Number>
std::string Join(std::vector<Number> const* list, std::string const& separator, auto toText) {
    if (!list) return "0";
    std::string text;
    for (Number number : *list) AppendItem(text, toText(number), separator);
    return text;
}

}  // namespace

std::string ToString::vFormat(char const* format, va_list arguments) {
    char buffer[kMaxFormatted + 1] = {};
    if (format) std::vsnprintf(buffer, sizeof buffer, format, arguments);
    buffer[kMaxFormatted] = 0;
    return buffer;
}

std::string ToString::Format(char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string text = vFormat(format, arguments);
    va_end(arguments);
    return text;
}

std::string ToString::FormatUnicode(char const* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::string const text = vFormat(format, arguments);
    va_end(arguments);
    return FormatSUnicode(text);
}

std::string ToString::FormatSUnicode(std::string const& text) { return UnicodeTo::AsciiToUTF8(text); }

std::string ToString::ChangeExt(std::string const& name, std::string const& extension) {
    auto const dot = FindExtensionDot(name, extension.size());
    return dot == std::string::npos ? name : name.substr(0, dot + 1) + extension;
}

std::string ToString::GetExt(std::string const& name) {
    auto const dot = FindExtensionDot(name, kMaxExtension);
    return dot == std::string::npos ? name : name.substr(dot + 1);
}

std::string ToString::ValueToStr(int value) { return std::to_string(value); }
std::string ToString::ValueToStr(long long value) { return std::to_string(static_cast<unsigned long long>(value)); }

std::string ToString::ValueToStr(long long value, std::string const& separator, bool won) {
    std::string text;
    ForThousands(value, [&](std::string const& digits, bool isLast) { text += isLast ? digits : digits + separator; });
    return won ? text + kWon : text;
}

std::string ToString::ValueToWonStr(long long value, bool won) {
    std::string text;
    ForKoreanGroups(value, [&](std::string const& digits, int unit) {
        text += digits;
        if (unit >= 0) text += kUnitWords[unit];
    });
    return won ? text + kWon : text;
}

int ToString::ValueToPositionalNumber(long long value, long long& leading, int count) {
    std::string const digits = ValueToStr(value);
    if (count > 0) leading = CVParser::GetHyper(digits.substr(0, count));
    return static_cast<int>(digits.size());
}

int ToString::SeperatorValueS(long long value, CTVector<std::string>* digits) {
    return SeperatorValueS(value, 1, digits);
}

int ToString::SeperatorValueS(long long value, int width, CTVector<std::string>* groups) {
    return StoreGroups(value, width, groups, [&](std::string const& group) { groups->push_back(group); });
}

int ToString::SeperatorValueLL(long long value, int width, CTVector<long long>* groups) {
    return StoreGroups(value, width, groups,
                       [&](std::string const& group) { groups->push_back(CVParser::GetHyper(group)); });
}

int ToString::SeperatorValueLLS(long long value, int width, CTPairVector<long long, std::string>* groups) {
    return StoreGroups(value, width, groups,
                       [&](std::string const& group) { groups->AddVector(CVParser::GetHyper(group), group); });
}

int ToString::ValueToVector(long long value, CTVector<int>* digits) {
    if (!digits) return 0;
    AppendDigits(*digits, ValueToStr(value));
    return EndDigits(*digits, kNoMarker);
}

int ToString::ValueToVector(long long value, CTVector<int>* digits, int separator, int endMarker) {
    if (!digits) return 0;
    ForThousands(value, [&](std::string const& group, bool isLast) {
        AppendDigits(*digits, group);
        if (!isLast) digits->push_back(separator);
    });
    return EndDigits(*digits, endMarker);
}

int ToString::ValueToVector(long long value, CTVector<int>* digits, int const* units, int endMarker) {
    if (!digits) return 0;
    ForKoreanGroups(value, [&](std::string const& group, int unit) {
        AppendDigits(*digits, group);
        if (units && unit >= 0) digits->push_back(units[unit]);
    });
    return EndDigits(*digits, endMarker);
}

std::string ToString::VectorToString(std::vector<int> const* list, int width, std::string const& separator) {
    return Join(list, separator, [&](int number) { return Padded(number, width); });
}

std::string ToString::VectorToStringL(std::vector<long> const* list, int width, std::string const& separator) {
    return Join(list, separator, [&](long number) { return Padded(number, width); });
}

std::string ToString::VectorToStringLL(std::vector<long long> const* list, std::string const& separator) {
    return Join(list, separator, [](long long number) { return ValueToStr(number); });
}

std::string ToString::VectorToString(CTVector<int>* list, int width, std::string const& separator) {
    if (!list) return "0";
    std::string text;
    int number = 0;
    for (bool more = list->VectorBegin(number); more; more = list->VectorNext(number)) {
        AppendItem(text, Padded(number, width), separator);
    }
    return text;
}

std::string ToString::VectorToString(CTPairVector<int, int>* list, int width, std::string const& pairSeparator,
                                     std::string const& itemSeparator) {
    if (!list) return "0";
    std::string text;
    int key = 0;
    int value = 0;
    for (bool more = list->VectorBegin(key, value); more; more = list->VectorNext(key, value)) {
        std::string const prefix = pairSeparator.empty() ? "" : Padded(key, width) + pairSeparator;
        AppendItem(text, prefix + Padded(value, width), itemSeparator);
    }
    return text;
}

int ToString::SearchStringLocR(char const* text, char const* pattern, int length) {
    if (!text || !pattern || length < 1) return -1;
    auto const at = std::string_view(text).find(pattern, 0, length);
    return at == std::string_view::npos ? -1 : static_cast<int>(at);
}

int ToString::CharToString(char** buffer, std::string const& text) {
    if (!buffer || text.empty()) return 0;
    delete[] * buffer;
    *buffer = new (std::nothrow) char[text.size()];
    return *buffer ? static_cast<int>(text.copy(*buffer, text.size())) : 0;
}
