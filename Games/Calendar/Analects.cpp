/*
 * Serves sayings from one flat array, in which each category owns a fixed run of records as long
 * as its count in kCategories. The first valid request reads the whole file into the array; later
 * ones only work out a position. The file may have its categories in any order, since a heading
 * looks up where its run begins.
 */
#include "Games/Calendar/Analects.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <fstream>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Files.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

constexpr char kFile[] = "Calendar/sayings.txt";
constexpr char kOwnAuthor[] = "(Tumble Top)";

struct Category {
    std::string_view name;
    int count;
};

// The order must be that of ANALECTSTYPE, because the type is the index. The counts also decide
// what GetAnalectsTotal answers, whatever the file holds.
constexpr std::array<Category, ToAnalects::kTypes> kCategories{{
    {"love", 189},
    {"life", 279},
    {"study", 132},
    {"success", 207},
    {"friend", 101},
    {"read", 72},
    {"separation", 2123},
    {"effort", 130},
    {"hope", 111},
    {"challenge", 92},
    {"self", 96},
}};

constexpr bool IsType(int type) { return type >= 0 && type < ToAnalects::kTypes; }

constexpr int FirstRecord(int type) {
    // For hope, type 8, the eight counts before it add up to 3233, so its 111 records are 3233 to
    // 3343.
    int first = 0;
    for (int i = 0; i < type; ++i) first += kCategories[i].count;
    return first;
}

/// Cuts the next field off a line.
std::string TakeField(std::string_view& line) {
    std::string_view const field = line.substr(0, line.find('\t'));
    // The last field has no tab after it, so the cut is limited to what is left; further calls
    // then give empty fields.
    line.remove_prefix(std::min(field.size() + 1, line.size()));
    return std::string(field);
}

template <std::size_t kWidth>
void Store(char (&field)[kWidth], std::string const& text) {
    // Longer text is cut. The records start out zeroed, so the last byte stays the terminator.
    std::memcpy(field, text.data(), std::min(text.size(), kWidth - 1));
}

void Store(tagAnalects& record, std::string_view line) {
    Store(record.m_szEnglish, TakeField(line));
    Store(record.m_szKorean, UnicodeTo::UTF8ToAscii(TakeField(line)));
    std::string const origin = TakeField(line);
    Store(record.m_szEnglishAuthor, origin.empty() ? kOwnAuthor : origin);
    Store(record.m_szKoreanAuthor, UnicodeTo::UTF8ToAscii(TakeField(line)));
}

using Records = std::vector<tagAnalects>;

Records ReadRecords() {
    Records records(FirstRecord(ToAnalects::kTypes));
    std::ifstream file(engine::packagePath(kFile));
    if (!file) ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Error Txt File_OpenRead %s", kFile);

    int next = 0, end = 0;  // Of the category that is being read.
    for (std::string line; std::getline(file, line);) {
        if (line.starts_with('[')) {
            std::string_view const name = std::string_view(line).substr(1, line.find(']') - 1);
            auto const category = std::ranges::find(kCategories, name, &Category::name);
            int const type = static_cast<int>(category - kCategories.begin());
            next = FirstRecord(type);
            // An unknown heading gets an empty run, so its lines are skipped, as are lines beyond
            // a category's count.
            end = IsType(type) ? next + category->count : next;
        } else if (!line.empty() && next < end) {
            Store(records[next++], line);
        }
    }
    return records;
}

}  // namespace

int ToAnalects::GetAnalectsTotal(int type) { return IsType(type) ? kCategories[type].count : 0; }

tagAnalects const* ToAnalects::GetAnalects(int type, int index) {
    // Bad requests leave before the static is made, so they don't cause the file to be read.
    if (index < 0 || index >= GetAnalectsTotal(type)) return nullptr;
    static Records const records = ReadRecords();
    return &records[FirstRecord(type) + index];
}
