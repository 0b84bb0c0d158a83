#include "Library/Base/Java/JavaText.h"

#include <gmock/gmock.h>

#include "Tests/Support/DamagedText.h"
#include "Tests/Support/Soak.h"

using namespace std::string_literals;

TEST(JavaText, IsModifiedUTF8WhateverItWas) {
    struct {
        std::string text, java;
    } const cases[] = {
        {"", ""},
        {"plain é 가", "plain é 가"},
        {"a\0z"s, "a\xC0\x80z"},
        {"\xC0\x80\xED\xA0\xBD\xED\xB8\x80", "\xC0\x80\xED\xA0\xBD\xED\xB8\x80"},  // already modified
        {"가\U0001F600!", "가\xED\xA0\xBD\xED\xB8\x80!"},
        {"1\xB8\xB8\xBF\xF8", "1만원"},  // CP949
        {"\xC1\xB6", "조"},              // CP949, though it looks like an overlong "v"
    };
    for (auto const& c : cases) EXPECT_EQ(ToJavaText(c.text), c.java);
}

TEST(JavaText, LetsNoDamageThrough) {
    std::mt19937 random(SoakSeed());
    for (int round = 0; round < SoakCount(10'000); ++round) {
        std::string const java =
            ToJavaText(DamagedText(round % 2 ? "a é 가나 \U0001F600" : "a \xB0\xA1\xB3\xAA", random));
        for (std::size_t i = 0; i < java.size();) {
            auto const lead = static_cast<unsigned char>(java[i++]);
            ASSERT_TRUE((lead > 0 && lead < 0x80) || (lead >= 0xC0 && lead < 0xF0)) << testing::PrintToString(java);
            for (int more = (lead >= 0xC0) + (lead >= 0xE0); more > 0; --more) ASSERT_EQ(java.at(i++) & 0xC0, 0x80);
        }
    }
}
