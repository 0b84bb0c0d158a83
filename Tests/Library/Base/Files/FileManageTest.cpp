/*
 * Checks the file class against real files in a temporary folder: typed values, raw and enciphered
 * blocks, lines and seeking. One object is used throughout a test, and opening it again closes the
 * previous stream. Reads and writes share one position, which several calls move, so the order of
 * calls matters. The last test feeds it randomly damaged files to check that nothing runs past its
 * bounds or loops without end.
 */
#include "Library/Base/Files/FileManage.h"

#include <gmock/gmock.h>

#include "Library/Base/Files/ToCode.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

using namespace std::string_literals;

namespace {

class FileManage : public testing::Test {
protected:
    // A failed ASSERT leaves only this function, and it needs a void return type to do so.
    void OpenWith(std::string const& content) {
        WriteFile(path, content);
        ASSERT_TRUE(file.File_OpenRead(path.c_str()));
    }

    template <class Value>
    Value Next() {
        // Stays 99 when the operator doesn't touch it, which tells a missing file from a read that
        // gives zero.
        Value value = 99;
        file >> value;
        return value;
    }

    // Declared before the file, and so destroyed after it: the stream is closed before its folder
    // goes.
    TempFolder const folder;
    std::string const path = folder.Path("file");
    CFileManage file;
};

}  // namespace

TEST_F(FileManage, StoresValuesLittleEndianInFixedWidths) {
    ASSERT_TRUE(file.File_OpenWrite(path.c_str()));
    file << 'a';
    file << static_cast<unsigned char>(200);
    file << short{-2};
    file << static_cast<unsigned short>(513);
    file << -3;
    file << 0x01020304u;
    // Longs take four bytes whatever their size in memory, so the next value loses its upper part
    // and comes back as 0xFFFFFFFE.
    file << -4L;
    file << 0x7'FFFF'FFFEuL;
    file << 1.0f;
    file << -5LL;
    file << 0x0102030405060708uLL;

    ASSERT_TRUE(file.File_OpenRead(path.c_str()));  // Closes the first stream, and so flushes it.
    EXPECT_EQ(ReadFile(path),
              "a\xC8\xFE\xFF\1\2\xFD\xFF\xFF\xFF\4\3\2\1\xFC\xFF\xFF\xFF\xFE\xFF\xFF\xFF\0\0\x80\x3F"
              "\xFB\xFF\xFF\xFF\xFF\xFF\xFF\xFF\x08\7\6\5\4\3\2\1"s);
    EXPECT_EQ(Next<char>(), 'a');
    EXPECT_EQ(Next<unsigned char>(), 200);
    EXPECT_EQ(Next<short>(), -2);
    EXPECT_EQ(Next<unsigned short>(), 513);
    EXPECT_EQ(Next<int>(), -3);
    EXPECT_EQ(Next<unsigned>(), 0x01020304u);
    EXPECT_EQ(Next<long>(), -4);
    EXPECT_EQ(Next<unsigned long>(), 0xFFFF'FFFEu);
    EXPECT_EQ(Next<float>(), 1.0f);
    EXPECT_EQ(Next<long long>(), -5);
    EXPECT_EQ(Next<unsigned long long>(), 0x0102030405060708u);
}

TEST_F(FileManage, AShortReadLeavesZeros) {
    OpenWith("abcd");
    std::string buffer(10, '?');
    int count = 0;
    // Only 4 of the 10 bytes exist, so the read reports failure but still delivers them, and
    // clears the rest.
    EXPECT_FALSE(file.File_Read(buffer.data(), 10, count));
    EXPECT_EQ(count, 4);
    EXPECT_EQ(buffer, "abcd\0\0\0\0\0\0"s);

    file.File_Seek(2);
    EXPECT_FALSE(file.IsFile_End());
    // Two bytes remain for a four-byte int; the missing upper ones count as zero.
    EXPECT_EQ(Next<int>(), 'c' + 256 * 'd');
    EXPECT_TRUE(file.IsFile_End());

    unsigned char byte = 0;
    // At the end a byte read still succeeds and gives 0xFF, so only IsFile_End can tell it from a
    // real 0xFF.
    EXPECT_TRUE(file.File_ByteRead(byte));
    EXPECT_EQ(byte, 0xFF);
    EXPECT_FALSE(file.File_Read(buffer.data(), -1));
}

TEST_F(FileManage, DoesNothingWithoutAFile) {
    EXPECT_FALSE(file.File_OpenRead(path.c_str()));
    EXPECT_FALSE(file.IsFile());
    char buffer[8] = "kept";
    EXPECT_FALSE(file.File_Read(buffer, 8));
    EXPECT_FALSE(file.File_LineRead(buffer, 8));
    EXPECT_FALSE(file.File_WriteEncode(buffer, 8));
    EXPECT_FALSE(file.File_LineWrite(buffer));
    EXPECT_FALSE(file.File_ByteWrite(1));
    EXPECT_STREQ(buffer, "kept");
    EXPECT_EQ(Next<int>(), 99);
    EXPECT_EQ(Next<float>(), 99);
    EXPECT_EQ(file.File_Size(), 0);
    EXPECT_TRUE(file.IsFile_End());
    EXPECT_TRUE(file.File_Error());
}

TEST_F(FileManage, SeeksAnswerThePositionAndTheSizeRewinds) {
    OpenWith("0123456789");
    EXPECT_EQ(file.File_Seek(4), 4);
    EXPECT_EQ(file.File_Seek_Cur(-1), 3);
    // A target before the start is refused, and the position stays at 3.
    EXPECT_EQ(file.File_Seek(-7), 3);
    EXPECT_EQ(file.File_Size(), 10);
    // File_Size has moved the position back to the start, so a caller who is in the middle of
    // reading must seek again.
    EXPECT_EQ(Next<char>(), '0');
    EXPECT_EQ(file.File_Seek_End(), 10);
    EXPECT_EQ(file.File_Seek_Begin(), 0);
}

TEST_F(FileManage, AppendsAndReadsLongLinesInPieces) {
    WriteFile(path, "abcde");
    ASSERT_TRUE(file.File_OpenContinueWrite(path.c_str()));
    // Doesn't affect the writes that follow: in append mode they go to the end anyway.
    file.File_Seek_Begin();
    file.File_LineWrite("fghij\r");
    file.File_ByteWrite('\n');

    file.File_Seek_Begin();
    std::vector<std::string> pieces;
    // The buffer holds 7 characters and the closing zero, so the 12-byte line comes in pieces of 7
    // and 5, the line end kept.
    for (char line[8]; file.File_LineRead(line, sizeof line);) pieces.push_back(line);
    EXPECT_THAT(pieces, testing::ElementsAre("abcdefg", "hij\r\n"));
}

TEST_F(FileManage, EnciphersACopyOfTheData) {
    std::vector<char> const data(13, 'd');
    int count = 0;
    ASSERT_TRUE(file.File_OpenWrite(path.c_str()));
    EXPECT_TRUE(file.File_WriteEncode(data.data(), 13, count));
    // 13 bytes are padded to two blocks of 8.
    EXPECT_EQ(count, 16);
    EXPECT_THAT(data, testing::Each('d'));

    // Also rewinds for the read below, which works although the file was opened for writing.
    ASSERT_EQ(file.File_Size(), 16);
    std::string buffer(16, '?');
    ToCode::Encode(data.data(), buffer.data(), 13);
    EXPECT_EQ(ReadFile(path), buffer);
    EXPECT_TRUE(file.File_ReadDecode(buffer.data(), 16));
    EXPECT_EQ(buffer, "ddddddddddddd\0\0\0"s);
    // The 16 bytes are used up, so nothing is left to decipher.
    EXPECT_FALSE(file.File_ReadDecode(buffer.data(), 8));
}

TEST_F(FileManage, ReadsDamagedFilesWithinTheirBounds) {
    std::string whole = "first=1|second=2.5|third=some text\r\n....";
    // The text before the dots is 36 bytes, which are padded to 40; the four dots make room for
    // that.
    ToCode::Encode(whole.data(), whole.data(), 36);

    std::mt19937 random(SoakSeed());
    for (int round = 0; round < SoakCount(10'000); ++round) {
        std::string const damaged = DamagedText(whole, random);
        OpenWith(damaged);
        int const size = file.File_Size();
        ASSERT_EQ(size, std::ssize(damaged));

        // Allocated at exactly the file's size, so that a memory checker notices a single byte too
        // many.
        char* record = new char[size];
        ASSERT_TRUE(file.File_ReadDecode(record, size));
        // Takes the pointer's address and may replace the block: the closing zero at record[size]
        // lies outside the one allocated above. The delete below must use the pointer as it is
        // afterwards.
        ASSERT_EQ(ToCode::Decode(&record, size), size);
        ASSERT_EQ(record[size], '\0');
        delete[] record;

        file.File_Seek_Begin();
        // Uses the file's own first bytes as the distance, so the seek may ask for a place far
        // outside the file.
        file.File_Seek_Cur(Next<int>());
        int pieces = 0;
        // Each piece holds at least one byte, so more pieces than bytes would mean that reading
        // makes no progress.
        for (char line[8]; file.File_LineRead(line, sizeof line);) ASSERT_LE(++pieces, size);
        ASSERT_EQ(Next<long long>(), 0);
    }
}
