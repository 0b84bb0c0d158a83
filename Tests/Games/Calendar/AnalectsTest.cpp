/*
 * Walks the table of sayings through its static getters, category by category and index by index,
 * checking totals, the form of text and author, and uniqueness. It then asks just past both ends,
 * where the getters answer with null or 0. The second test lets a calendar choose a saying in each
 * language and looks at the quote it builds. Korean text is stored as bytes that have to pass
 * through UnicodeTo before they can be printed or counted.
 */
#include "Games/Calendar/Analects.h"

#include <gmock/gmock.h>

#include <set>

#include "Games/Calendar/Calendar.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

TEST(Analects, EverySayingIsThereOnceInBothLanguages) {
    constexpr int kCounts[] = {189, 279, 132, 207, 101, 72, 2123, 130, 111, 92, 96};
    // What the calendar shows has three lines for the text and its author.
    constexpr std::size_t kShownEnglish = 90, kShownKorean = 50;
    // Declared outside the loop and shared by both languages, so a saying repeated in another
    // category fails too.
    std::set<std::string> texts;
    for (int type = 0; type < ToAnalects::kTypes; ++type) {
        ASSERT_EQ(ToAnalects::GetAnalectsTotal(type), kCounts[type]);
        bool const isShown = type == ANALECTSTYPE_SUCCESS || type == ANALECTSTYPE_EFFORT || type == ANALECTSTYPE_HOPE ||
                             type == ANALECTSTYPE_SELF;
        for (int i = 0; i < kCounts[type]; ++i) {
            SCOPED_TRACE(testing::Message() << "category " << type << ", saying " << i);
            tagAnalects const& saying = *ToAnalects::GetAnalects(type, i);
            std::string const english = saying.m_szEnglish, korean = saying.m_szKorean;
            std::string const author = saying.m_szEnglishAuthor, koreanAuthor = saying.m_szKoreanAuthor;
            ASSERT_FALSE(english.empty() || korean.empty());
            for (char const c : english + author) ASSERT_TRUE(c >= ' ' && c <= '~') << english;
            ASSERT_TRUE(author.starts_with('(') && author.ends_with(')')) << author;
            ASSERT_TRUE(koreanAuthor.empty() || (koreanAuthor.starts_with('(') && koreanAuthor.ends_with(')')));
            std::string const shown = UnicodeTo::AsciiToUTF8(korean);
            ASSERT_EQ(UnicodeTo::UTF8ToAscii(shown), korean);
            ASSERT_TRUE(texts.insert(english).second) << "twice: " << english;
            ASSERT_TRUE(texts.insert(korean).second) << "twice: " << shown;
            if (!isShown) continue;
            // The check above proved the English text to be plain ASCII, so its bytes are its
            // characters.
            ASSERT_LE(english.size(), kShownEnglish) << english;
            // Characters, not bytes.
            auto const length = std::ranges::count_if(shown, [](char c) { return (c & 0xC0) != 0x80; });
            ASSERT_LE(static_cast<std::size_t>(length), kShownKorean) << shown;
        }
        EXPECT_EQ(ToAnalects::GetAnalects(type, kCounts[type]), nullptr);
        EXPECT_EQ(ToAnalects::GetAnalects(type, -1), nullptr);
    }
    EXPECT_EQ(ToAnalects::GetAnalects(ToAnalects::kTypes, 0), nullptr);
    EXPECT_EQ(ToAnalects::GetAnalectsTotal(-1), 0);
    // Entry 95 must lie 95 places after entry 0, in one unbroken array.
    EXPECT_EQ(ToAnalects::GetAnalects_Self(0) + 96, ToAnalects::GetAnalects_Self(95) + 1);
}

TEST(Analects, TheCalendarDrawsOneWithItsAuthor) {
    CCalendar calendar;
    calendar.MakeAnalects(/*korean=*/false);
    EXPECT_THAT(calendar.m_strQuote, testing::EndsWith(")"));
    calendar.MakeAnalects(/*korean=*/true);
    // The loop above allows an empty Korean author, so no closing bracket is asked for.
    EXPECT_NE(UnicodeTo::AsciiToUTF8(calendar.m_strQuote), "");
}

}  // namespace
