#include "Library/Base/Files/LzmaCtrl.h"

#include <gtest/gtest.h>

#include <random>
#include <string>

#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

std::string const kSample = [] {
    std::string text;
    for (int i = 0; i < 30; ++i) text += std::to_string(i * i) + (i % 7 ? ", " : "\n");
    return text;
}();

class LzmaCtrl : public testing::Test {
protected:
    bool Decode(std::string const& file) {
        WriteFile(m_folder.Path("data.lzm"), file);
        return m_data.DecordFile(m_folder.Path("data.lzm"));
    }
    std::string ReadAll() {
        std::string text(m_data.GetSize() - m_data.GetPos(), 0);
        m_data.ReadData(text.data(), -1);
        return text;
    }

    TempFolder m_folder;
    CLzmaCtrl m_data;
};

TEST_F(LzmaCtrl, HandsTheBytesOutInOrder) {
    ASSERT_TRUE(Decode(PackedFile(kSample)));
    char start[11] = {};
    m_data.ReadData(start, 10);
    EXPECT_EQ(start, kSample.substr(0, 10));
    m_data.ReadData(start, 0);
    m_data.ReadData(start, -2);
    EXPECT_EQ(m_data.GetPos(), 10);
    EXPECT_EQ(ReadAll(), kSample.substr(10));
    m_data.ReadData(start, 4);
    EXPECT_EQ(start, kSample.substr(0, 10));
    EXPECT_EQ(m_data.GetPos(), m_data.GetSize());
}

TEST_F(LzmaCtrl, ReadsValues) {
    std::string const bytes("\x80\xFF\xFE\xFF\xFF\xFF\x01\0\0\0\0\0\0\x80\0\0\xC0\x3F\x01\x02", 20);
    ASSERT_TRUE(Decode(PackedFile(bytes)));
    char c;
    unsigned char u;
    long l;
    long long ll;
    float f;
    int i = -1;
    m_data >> c, m_data >> u, m_data >> l, m_data >> ll, m_data >> f, m_data >> i;
    EXPECT_EQ(c, '\x80');
    EXPECT_EQ(u, 255);
    EXPECT_EQ(l, -2);
    EXPECT_EQ(ll, static_cast<long long>(0x8000000000000001));
    EXPECT_EQ(f, 1.5f);
    EXPECT_EQ(i, -65023);  // two of four bytes were left
    long long untouched = 1LL << 40;
    m_data >> untouched;
    EXPECT_EQ(untouched, 1LL << 40);
}

TEST_F(LzmaCtrl, IncompleteFilesAreRefused) {
    std::string const file = PackedFile(kSample);
    for (std::size_t length = 0; length < file.size(); ++length) {
        ASSERT_FALSE(Decode(file.substr(0, length))) << length;
        // Cut short with a header that says so: the stream doesn't yield every byte. The last few add nothing.
        if (length < 14 || length + 5 > file.size()) continue;
        ASSERT_FALSE(Decode(FileBytes(static_cast<std::uint32_t>(length - 13)) + file.substr(4, length - 4))) << length;
    }
    EXPECT_FALSE(Decode(FileBytes(0) + file.substr(4)));
    EXPECT_FALSE(Decode(file.substr(0, 4) + FileBytes(0) + file.substr(8)));
    EXPECT_FALSE(Decode(file.substr(0, 4) + FileBytes(CLzmaCtrl::kMostBytes + 1) + file.substr(8)));
    EXPECT_FALSE(Decode(file.substr(0, 8) + '\xE1' + file.substr(9)));  // no such properties
    EXPECT_FALSE(m_data.DecordFile(m_folder.Path("missing")));
    EXPECT_FALSE(m_data.DecordFile(m_folder.Path()));

    ASSERT_TRUE(Decode(file));
    EXPECT_FALSE(Decode("short"));
    EXPECT_EQ(m_data.GetSize(), 0);  // holds nothing from before
}

TEST_F(LzmaCtrl, DamageGivesFalseOrAllBytes) {
    std::string const file = PackedFile(kSample);
    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(20'000); i > 0; --i) {
        if (!Decode(DamagedText(file, random))) {
            ASSERT_EQ(m_data.GetSize(), 0);
            continue;
        }
        ASSERT_LE(m_data.GetSize(), CLzmaCtrl::kMostBytes);
        ASSERT_EQ(static_cast<int>(ReadAll().size()), m_data.GetSize());
    }
}

}  // namespace
