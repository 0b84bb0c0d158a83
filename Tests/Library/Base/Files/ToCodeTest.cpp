#include "Library/Base/Files/ToCode.h"

#include <gmock/gmock.h>

#include <climits>
#include <string>

#include "Library/Base/Files/CipherSettings.h"

// The bytes come from another implementation of the cipher. If this fails, every saved record has become unreadable.
TEST(ToCode, KeepsTheRecordKey) {
    std::string block = "TumbleTo";
    ToCode::Encode(block.data(), block.data(), 8);
    EXPECT_EQ(block, std::string("\xF0\x14\x9C\x9C\x70\x35\x5E\x0D", 8));
}

TEST(ToCode, ReplacesAHeapBufferByATerminatedOne) {
    for (auto const& [text, ciphered] : {std::pair<std::string, int>{"", 0}, {"8 bytes.", 8}, {"thirteen byte", 16}}) {
        char* buffer = new char[text.size()];
        text.copy(buffer, text.size());
        ASSERT_EQ(ToCode::Encode(&buffer, static_cast<int>(text.size())), ciphered);
        EXPECT_EQ(buffer[ciphered], '\0');
        ASSERT_EQ(ToCode::Decode(&buffer, ciphered), ciphered);
        EXPECT_EQ(buffer, text);
        delete[] buffer;
    }
}

TEST(ToCode, ChangesNothingWithoutABufferOrWithAnAbsurdLength) {
    char* none = nullptr;
    EXPECT_EQ(ToCode::Encode(nullptr, 8), 0);
    EXPECT_EQ(ToCode::Decode(&none, 8), 0);
    EXPECT_EQ(none, nullptr);

    char text[] = "text";
    char* buffer = text;
    for (int length : {-1, INT_MIN, INT_MAX}) {
        EXPECT_EQ(ToCode::Encode(&buffer, length), 0);
        EXPECT_EQ(ToCode::Decode(&buffer, length), 0);
        EXPECT_EQ(ToCode::Decode(text, text, length), 0);
    }
    EXPECT_EQ(buffer, text);
    EXPECT_STREQ(text, "text");
}

TEST(ToCode, ScramblesRowByRowFromTheKeyOn) {
    std::array<unsigned char, 20> bytes{};
    EXPECT_EQ(ToCode::Encode(5, bytes.data(), 20), 0);
    EXPECT_THAT(bytes, testing::Each(0));

    EXPECT_EQ(ToCode::Encode(250, bytes.data(), 20), 20);
    auto const& table = CipherSettings::ScramblerTable;
    EXPECT_EQ(bytes[0], table[122 * 16]);
    EXPECT_EQ(bytes[5], table[127 * 16 + 5]);
    EXPECT_EQ(bytes[6], table[6]);  // The key wraps, and the scrambler stays on.
    EXPECT_EQ(bytes[17], table[11 * 16 + 1]);

    EXPECT_EQ(ToCode::Decode(250, bytes.data(), 20), 20);
    EXPECT_THAT(bytes, testing::Each(0));
}
