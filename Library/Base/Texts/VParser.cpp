#include "Library/Base/Texts/VParser.h"

#include <cerrno>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <string_view>
#include <utility>

#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

using Table = CVParser::Table;
using Pairs = CVParser::Pairs;

constexpr auto kNotFound = std::string_view::npos;
constexpr std::string_view kEmptyMarker = "NULL";

int Count(auto const& list) { return static_cast<int>(list.size()); }

/// Takes the text up to the next separator, and that separator, off `rest`. False, changing nothing, without one.
bool TakeUpTo(std::string_view& rest, std::string_view separator, std::string_view& part) {
    auto const at = separator.empty() ? kNotFound : rest.find(separator);
    if (at == kNotFound) return false;
    part = rest.substr(0, at);
    rest.remove_prefix(at + separator.size());
    return true;
}

void AppendPart(Table& table, std::string_view part, bool keepEmpty) {
    if (!part.empty() || keepEmpty) table.emplace_back(part.empty() ? kEmptyMarker : part);
}

int AppendParts(Table& table, std::string_view text, std::string_view separator, bool keepEmpty) {
    if (text.empty()) return 0;
    for (std::string_view part; TakeUpTo(text, separator, part);) AppendPart(table, part, keepEmpty);
    AppendPart(table, text, keepEmpty);
    return Count(table);
}

void AppendCharacters(Table& table, std::string_view text, int (*lengthOf)(unsigned char lead)) {
    while (!text.empty()) text.remove_prefix(table.emplace_back(text.substr(0, lengthOf(text.front()))).size());
}

std::string AsUTF8(std::string const& text, bool isUTF8) {
    return isUTF8 ? std::string(text.c_str()) : UnicodeTo::AsciiToUTF8(text);
}

/// Of items that are left out the separator goes too.
enum class EmptyItems { Written, LeftOut };

std::string Join(auto const& list, std::string const& separator, EmptyItems emptyItems, auto toText) {
    std::string text;
    for (std::size_t i = 0; i < list.size(); ++i) {
        std::string const item = toText(list[i]);
        if (item.empty() && emptyItems == EmptyItems::LeftOut) continue;
        text += item;
        if (i + 1 < list.size()) text += separator;
    }
    return text;
}

std::string const& Itself(std::string const& entry) { return entry; }

int StoreTerminated(char** buffer, std::string const& text) {
    return !text.empty() && ToString::CharToString(buffer, text + '\0') > 0 ? Count(text) : 0;
}

int AppendPairs(Table const* table, Pairs* pairs, auto const&... separators) {
    if (!table || !pairs) return 0;
    for (std::string const& entry : *table) {
        std::string name;
        std::string value;
        CVParser::FindStringTable(name, value, entry, separators...);
        pairs->AddVector(name, value);
    }
    return Count(*pairs);
}

long long ReadSigned(std::string const& text) { return std::strtoll(text.c_str(), nullptr, 10); }

}  // namespace

int CVParser::MakeStringToTable(std::string text, std::string const& separator) {
    DelVector();
    return MakeStringToTableEmpty(std::move(text), separator, false);
}

int CVParser::MakeStringToTableEmpty(std::string text, std::string const& separator, bool keepEmpty) {
    m_source = std::move(text);
    m_keepEmpty = keepEmpty;
    return AppendParts(*this, m_source, separator, keepEmpty);
}

int CVParser::MakeStringToTable(std::string const& separator) {
    DelVector();
    return AppendParts(*this, m_source, separator, m_keepEmpty);
}

int CVParser::MakeStringToTable(std::string text, std::string const& open, std::string const& close) {
    m_source = std::move(text);
    if (m_source.empty()) return 0;
    std::string name;
    std::string value;
    FindStringTable(name, value, m_source, open, close);
    AppendPart(*this, name, false);
    AppendPart(*this, value, false);
    return Count(*this);
}

int CVParser::MakeStringToTableDivide(std::string text, std::string const& open, std::string const& close) {
    DelVector();
    return MakeStringToTableDivideEmpty(std::move(text), open, close, false);
}

int CVParser::MakeStringToTableDivideEmpty(std::string text, std::string const& open, std::string const& close,
                                           bool keepEmpty) {
    m_source = std::move(text);
    m_keepEmpty = keepEmpty;
    if (m_source.empty()) return 0;
    std::string_view rest = m_source;
    std::string_view outside;
    std::string_view part;
    while (TakeUpTo(rest, open, outside) && TakeUpTo(rest, close, part)) AppendPart(*this, part, keepEmpty);
    return Count(*this);
}

int CVParser::MakeStringToTable(Table* table, std::string text, std::string const& separator) {
    if (!table || text.empty()) return 0;
    table->DelVector();
    return AppendParts(*table, text, separator, false);
}

int CVParser::MakeStringToTable(Table* table, std::string text) {
    if (!table || text.empty()) return 0;
    AppendCharacters(*table, text, UnicodeTo::AsciiCharLen);
    return Count(*table);
}

std::string CVParser::MakeStringToTableUTF8(Table* table, std::string text, std::string const& separator, bool isUTF8) {
    if (!table || text.empty()) return text;
    text = AsUTF8(text, isUTF8);
    MakeStringToTable(table, text, separator);
    return text;
}

std::string CVParser::MakeStringToTableUTF8(Table* table, std::string text, bool isUTF8) {
    if (!table || text.empty()) return text;
    text = AsUTF8(text, isUTF8);
    table->DelVector();
    AppendCharacters(*table, text, UnicodeTo::UTF8CharLen);
    return text;
}

std::string CVParser::MakeStringFromTable(std::string const& separator) const {
    return Join(*this, separator, EmptyItems::Written,
                [this](std::string const& entry) { return IsKeptEmpty(entry) ? std::string() : entry; });
}

std::string CVParser::MakeStringFromTable(Table const* table, std::string const& separator) {
    return table ? Join(*table, separator, EmptyItems::Written, Itself) : std::string();
}

std::string CVParser::MakeStringTable(std::string const& first, std::string const& second,
                                      std::string const& separator) {
    return MakeStringTable(first, second, separator, "");
}

std::string CVParser::MakeStringTable(std::string const& first, std::string const& second, std::string const& open,
                                      std::string const& close) {
    return first.empty() || second.empty() ? first + second : first + open + second + close;
}

int CVParser::MakeBufferFromTable(char** buffer, Table const* table, std::string const& separator) {
    return table ? StoreTerminated(buffer, Join(*table, separator, EmptyItems::LeftOut, Itself)) : 0;
}

int CVParser::MakeBufferFromTable(char** buffer, Pairs const* pairs, std::string const& itemSeparator,
                                  std::string const& pairSeparator) {
    auto const toText = [&](auto const& pair) { return MakeStringTable(pair.first, pair.second, pairSeparator); };
    return pairs ? StoreTerminated(buffer, Join(*pairs, itemSeparator, EmptyItems::LeftOut, toText)) : 0;
}

std::string CVParser::FindStringTable(std::string const& key, std::string const& separator) const {
    for (std::string const& entry : *this) {
        std::string value = FindStringTable(entry, key, separator);
        if (!value.empty()) return value;
    }
    return {};
}

std::string CVParser::FindStringTable(std::string const& entry, std::string const& key, std::string const& separator) {
    auto const valueStart = key.size() + separator.size();
    bool const matches = entry.starts_with(key) && entry.find_first_of(separator) == key.size();
    return matches && valueStart < entry.size() ? entry.substr(valueStart) : std::string();
}

bool CVParser::FindStringTable(std::string& name, std::string& value, std::string entry, std::string const& separator) {
    std::string_view rest = entry;
    std::string_view before;
    if (!TakeUpTo(rest, separator, before)) {
        if (!entry.empty()) name = std::move(entry);
        return false;
    }
    name = before;
    value = rest;
    return true;
}

bool CVParser::FindStringTable(std::string& name, std::string& value, std::string entry, std::string const& open,
                               std::string const& close) {
    if (!FindStringTable(name, value, std::move(entry), open)) return false;
    std::string_view rest = value;
    std::string_view enclosed;
    TakeUpTo(rest, close, enclosed);
    value.resize(enclosed.size());
    return true;
}

int CVParser::MakeTableToDivideTable(Pairs* pairs, std::string const& separator) const {
    return AppendPairs(this, pairs, separator);
}

int CVParser::MakeTableToDivideTable(Pairs* pairs, std::string const& open, std::string const& close) const {
    return AppendPairs(this, pairs, open, close);
}

int CVParser::MakeTableToDivideTable(Table const* table, Pairs* pairs, std::string const& separator) {
    return AppendPairs(table, pairs, separator);
}

int CVParser::MakeTableToDivideTable(Table const* table, Pairs* pairs, std::string const& open,
                                     std::string const& close) {
    return AppendPairs(table, pairs, open, close);
}

int CVParser::GetInt(std::string const& text, int fallback) {
    return text.empty() ? fallback : SaturateToInt(ReadSigned(text));
}

long CVParser::GetLong(std::string const& text, long fallback) { return text.empty() ? fallback : GetInt(text); }

long long CVParser::GetHyper(std::string const& text, long long fallback) {
    if (text.empty()) return fallback;
    long long const nearest = ReadSigned(text);
    if (nearest != std::numeric_limits<long long>::max()) return nearest;
    errno = 0;
    unsigned long long const bits = std::strtoull(text.c_str(), nullptr, 10);
    return errno == ERANGE ? nearest : static_cast<long long>(bits);
}

bool CVParser::GetBool(std::string const& text, bool fallback) { return GetInt(text, fallback) != 0; }

double CVParser::GetDouble(std::string const& text, double fallback) {
    if (text.empty()) return fallback;
    double const number = std::strtod(text.c_str(), nullptr);
    return std::isfinite(number) ? number : 0;
}

bool CVParser::IsKeptEmpty(std::string const& entry) const { return m_keepEmpty && entry == kEmptyMarker; }
bool CVParser::HasEntry(int index) const { return IsUsableArray(index) && !IsKeptEmpty((*this)[index]); }

std::string CVParser::GetString(int index, std::string const& fallback) const {
    return HasEntry(index) ? (*this)[index] : fallback;
}

int CVParser::GetInt(int index, int fallback) const { return HasEntry(index) ? GetInt((*this)[index]) : fallback; }
long CVParser::GetLong(int index, long fallback) const { return HasEntry(index) ? GetLong((*this)[index]) : fallback; }
bool CVParser::GetBool(int index, bool fallback) const { return HasEntry(index) ? GetBool((*this)[index]) : fallback; }

long long CVParser::GetHyper(int index, long long fallback) const {
    return HasEntry(index) ? GetHyper((*this)[index]) : fallback;
}

double CVParser::GetDouble(int index, double fallback) const {
    return HasEntry(index) ? GetDouble((*this)[index]) : fallback;
}

void CVParser::SetInt(int value) { push_back(ToString::ValueToStr(value)); }
void CVParser::SetHyper(long long value) { push_back(ToString::ValueToStr(value)); }
void CVParser::SetDouble(double value) { push_back(ToString::Format("%f", value)); }

int CVParser::GetIntArray(std::string const& text, int position) {
    return position >= 0 && position < Count(text) ? ctoi(text[position]) : -1;
}

std::string CVParser::StringReplace(std::string text, std::string const& search, std::string const& replacement,
                                    int maxCount) {
    if (search.empty()) return text;
    bool const onePass = maxCount <= 0 && replacement.find(search) != kNotFound;
    int count = 0;
    for (auto at = text.find(search); at != kNotFound; at = text.find(search, onePass ? at + replacement.size() : at)) {
        text.replace(at, search.size(), replacement);
        if (++count == maxCount) break;
    }
    return text;
}
