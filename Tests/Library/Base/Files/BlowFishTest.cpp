/*
 * Checks the Blowfish cipher from single blocks up to whole buffers: known results for given keys,
 * byte order, padding and the keying that changes the caller's key. Blocks are 8 bytes, so buffers
 * for enciphered data need room up to the next multiple of 8.
 */
#include "Library/Base/Files/BlowFish.h"

#include <gmock/gmock.h>

#include <array>
#include <cstring>
#include <string>

using namespace std::string_literals;

TEST(BlowFish, GivesThePublishedResults) {
    struct {
        std::string key;
        std::array<std::uint32_t, 2> plain, ciphered;
    } const cases[] = {
        {std::string(8, '\0'), {0, 0}, {0x4EF99745, 0x6198DD78}},
        {std::string(8, '\xFF'), {0xFFFFFFFF, 0xFFFFFFFF}, {0x51866FD5, 0xB85ECB8A}},
        {"\x01\x23\x45\x67\x89\xAB\xCD\xEF", {0x11111111, 0x11111111}, {0x61F9C380, 0x2281B096}},
        {"\xF0", {0xFEDCBA98, 0x76543210}, {0xF9AD597C, 0x49DB005E}},
        {"\xF0\xE1\xD2", {0xFEDCBA98, 0x76543210}, {0xE9C2B70A, 0x1BC65CF3}},
        {"abcdefghijklmnopqrstuvwxyz", {0x424C4F57, 0x46495348}, {0x324ED0FE, 0xF413A203}},
    };
    // One cipher serves all cases, so each Initialize must fully replace the key before it.
    CBlowFish cipher;
    for (auto const& c : cases) {
        cipher.Initialize(c.key.data(), static_cast<int>(c.key.size()));
        auto block = c.plain;
        cipher.Blowfish_encipher(block[0], block[1]);
        EXPECT_EQ(block, c.ciphered);
        cipher.Blowfish_decipher(block[0], block[1]);
        EXPECT_EQ(block, c.plain);
    }
}

TEST(BlowFish, StoresTheWordsOfABlockLowestByteFirst) {
    CBlowFish cipher;
    cipher.Initialize("abcdefghijklmnopqrstuvwxyz", 26);
    // The words of the last case above, with the same key: 0x424C4F57 is stored as 57 4F 4C 42,
    // which reads "WOLB". The result 0x324ED0FE likewise begins with FE.
    std::string block = "WOLBHSIF";
    cipher.Encode(block.data(), block.data(), 8);
    EXPECT_EQ(block, "\xFE\xD0\x4E\x32\x03\xA2\x13\xF4");
}

TEST(BlowFish, PadsWithZerosAndReadsNothingPastTheInput) {
    CBlowFish cipher;
    cipher.SetBlowFishKey();
    for (auto const& [length, padded] : {std::pair{0u, 0u}, {1, 8}, {3, 8}, {8, 8}, {9, 16}, {13, 16}, {16, 16}}) {
        std::vector<char> const plain(length, 'p');
        std::string apart(padded, '?');
        EXPECT_EQ(cipher.EncryptStream(plain.data(), length, apart.data()), padded);

        // The question marks fill the room for padding; if they were enciphered instead of zeros,
        // the result would differ from `apart`.
        std::string inPlace = std::string(length, 'p') + std::string(padded - length, '?');
        EXPECT_EQ(cipher.Encode(inPlace.data(), inPlace.data(), length), padded);
        EXPECT_EQ(inPlace, apart);

        EXPECT_EQ(cipher.DecryptStream(apart.data(), padded, apart.data()), padded);
        EXPECT_EQ(apart, std::string(length, 'p') + std::string(padded - length, '\0'));
    }
}

TEST(BlowFish, LeavesAPartOfABlockUndeciphered) {
    CBlowFish cipher;
    cipher.SetBlowFishKey();
    std::vector<char> bytes(11, 'x');
    cipher.Encode("12345678", bytes.data(), 8);
    // 11 bytes are one block and 3 more; those 3 are kept as they are but still counted.
    EXPECT_EQ(cipher.Decode(bytes.data(), bytes.data(), 11), 11u);
    EXPECT_EQ(std::string(bytes.begin(), bytes.end()), "12345678xxx");
}

TEST(BlowFish, CountsItsKeyingsIntoTheCallersKey) {
    CBlowFish counted;
    std::string key(10, '\0');
    counted.SetKeyWithCount(key.data(), 10);
    EXPECT_EQ(key, "\1\0\0\0\1\0\0\0\0\0"s);
    counted.SetKeyWithCount(key.data(), 10);
    // The count is added at bytes 0 and 4 rather than stored: the second keying adds 2 to the 1
    // already there.
    EXPECT_EQ(key, "\3\0\0\0\3\0\0\0\0\0"s);

    CBlowFish plain;
    // The changed key is the one in force, so a plain cipher given it can decipher the block.
    plain.Initialize(key.data(), 10);
    char block[9] = "12345678";
    counted.Encode(block, block, 8);
    plain.Decode(block, block, 8);
    EXPECT_STREQ(block, "12345678");
}
