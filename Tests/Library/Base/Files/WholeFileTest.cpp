#include "Library/Base/Files/WholeFile.h"

#include <gtest/gtest.h>

#include <bit>
#include <limits>

#include "Tests/Support/FileBytes.h"
#include "Tests/Support/TempFolder.h"

namespace {

std::uint32_t Bits(float number) { return std::bit_cast<std::uint32_t>(number); }

class WholeFile : public testing::Test {
protected:
    char const* Write(std::string const& bytes) {
        WriteFile(m_path, bytes);
        return m_path.c_str();
    }

    TempFolder m_folder;
    std::string const m_path = m_folder.Path("data");
    CWholeFile m_file;
};

TEST_F(WholeFile, HandsOutNumbersAndBytesInOrder) {
    std::string const bytes = FileBytes(std::uint8_t{200}, std::int16_t{-2}, 0x12345678, Bits(-1.5f)) + "rest";
    for (bool const packed : {false, true}) {
        ASSERT_TRUE(packed ? m_file.ReadPacked(Write(PackedFile(bytes))) : m_file.Read(Write(bytes)));
        EXPECT_EQ(m_file.Take<std::uint8_t>(), 200);
        EXPECT_EQ(m_file.Take<std::int16_t>(), -2);
        EXPECT_EQ(m_file.Take<std::int32_t>(), 0x12345678);
        EXPECT_EQ(m_file.Take<float>(), -1.5f);
        EXPECT_EQ(m_file.Left(), 4u);
        auto const rest = m_file.TakeBytes(4);
        EXPECT_EQ(std::string(rest.begin(), rest.end()), "rest");
        EXPECT_TRUE(m_file.TakeBytes(0).empty());
        EXPECT_TRUE(m_file.IsSound());
    }
}

TEST_F(WholeFile, GivesNothingMoreOnceSomethingWasMissing) {
    for (std::uint64_t const size : {std::uint64_t{6}, std::numeric_limits<std::uint64_t>::max()}) {
        ASSERT_TRUE(m_file.Read(Write("12345")));
        EXPECT_TRUE(m_file.TakeBytes(size).empty());
        EXPECT_FALSE(m_file.IsSound());
        EXPECT_EQ(m_file.Take<std::uint8_t>(), 0);
        EXPECT_TRUE(m_file.TakeBytes(0).empty());
        EXPECT_FALSE(m_file.IsSound());
    }
    for (float const number : {std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN()}) {
        ASSERT_TRUE(m_file.Read(Write(FileBytes(Bits(number), 1))));
        EXPECT_EQ(m_file.Take<float>(), 0);
        EXPECT_FALSE(m_file.IsSound());
    }
}

TEST_F(WholeFile, IsUnsoundWithoutAFile) {
    ASSERT_TRUE(m_file.Read(Write("")));
    EXPECT_TRUE(m_file.IsSound());
    std::string const folder = m_folder.Path();
    for (char const* const path : {"/no/such/file", folder.c_str(), static_cast<char const*>(nullptr)}) {
        ASSERT_TRUE(m_file.Read(Write("12345")));
        EXPECT_FALSE(m_file.Read(path));
        EXPECT_FALSE(m_file.IsSound());
        EXPECT_EQ(m_file.Left(), 0u);
        EXPECT_FALSE(m_file.ReadPacked(path));
    }
    EXPECT_FALSE(m_file.ReadPacked(Write("not packed")));
}

}  // namespace
