/*
 * Stores numbers and ciphered buffers through the class's plain reads and writes. The stream
 * operators choose a stored type of fixed width for each C++ type, and WriteAs() and ReadAs()
 * convert it to and from little-endian bytes. The file holds no type marks or separators, so
 * values must be read in the order and with the widths in which they were written. Ciphered
 * buffers pass through ToCode on their way.
 */
#include "Library/Base/Files/FileManage.h"

#include <bit>
#include <cstdint>
#include <type_traits>
#include <vector>

#include "Library/Base/Files/LittleEndian.h"
#include "Library/Base/Files/ToCode.h"

namespace {

/// `Stored` is the integer that stands for the value in the file.
template <class Stored, class Value>
void WriteAs(CFileManage& file, Value value) {
    // Sized by the stored type, not by the value's own type, which may be wider.
    unsigned char bytes[sizeof(Stored)];
    // The unsigned type keeps the bit pattern: -2 as a 16-bit value is 0xFFFE and is written as FE
    // FF.
    StoreLittleEndian(static_cast<std::make_unsigned_t<Stored>>(value), bytes);
    file.File_Write(bytes, sizeof bytes);
}

template <class Stored, class Value>
void ReadAs(CFileManage& file, Value& value) {
    // Without a file the caller's value stays as it was.
    if (!file.IsFile()) return;
    unsigned char bytes[sizeof(Stored)];
    file.File_Read(bytes, sizeof bytes);
    // Going through the signed type restores the sign: FF FF FF FF read into a 64-bit long gives
    // -1, not 4294967295.
    value = static_cast<Stored>(LoadLittleEndian<std::make_unsigned_t<Stored>>(bytes));
}

}  // namespace

bool CFileManage::Open(bool (*open)(FILE**, char const*), char const* path) {
    // Refused before the close, so a null path leaves the current file open. With any other path
    // the current file is closed even if the new one can't be opened.
    if (!path) return false;
    File_Close();
    return open(&m_pFile, path);
}

bool CFileManage::File_ReadDecode(void* buffer, int length) {
    int count = 0;
    return File_ReadDecode(buffer, length, count);
}

bool CFileManage::File_ReadDecode(void* buffer, int length, int& count) {
    if (!File_Read(buffer, length, count)) return false;
    // Deciphers in place. To take in a whole record of File_WriteEncode(), the length must be the
    // ciphered one, ToCode::EncodeLength() of the original.
    ToCode::Decode(buffer, buffer, length);
    return true;
}

bool CFileManage::File_WriteEncode(void const* data, int length) {
    int count = 0;
    return File_WriteEncode(data, length, count);
}

bool CFileManage::File_WriteEncode(void const* data, int length, int& count) {
    int const cipheredLength = ToCode::EncodeLength(length);
    // The buffer is sized by the ciphered length, so a result below the plain length would make it
    // too small. A refusal leaves count untouched.
    if (!data || length < 0 || cipheredLength < length) return false;

    std::vector<char> ciphered(cipheredLength + 1);  // Never empty, so that there is a buffer for no bytes too.
    ToCode::Encode(data, ciphered.data(), length);
    return File_Write(ciphered.data(), cipheredLength, count);
}

void CFileManage::operator<<(char value) { WriteAs<std::int8_t>(*this, value); }
void CFileManage::operator<<(unsigned char value) { WriteAs<std::uint8_t>(*this, value); }
void CFileManage::operator<<(short value) { WriteAs<std::int16_t>(*this, value); }
void CFileManage::operator<<(unsigned short value) { WriteAs<std::uint16_t>(*this, value); }
void CFileManage::operator<<(int value) { WriteAs<std::int32_t>(*this, value); }
void CFileManage::operator<<(unsigned int value) { WriteAs<std::uint32_t>(*this, value); }
// Four bytes even where long has eight, so the layout is the same on both; 4294967297 would come
// back as 1.
void CFileManage::operator<<(long value) { WriteAs<std::int32_t>(*this, value); }
void CFileManage::operator<<(unsigned long value) { WriteAs<std::uint32_t>(*this, value); }
void CFileManage::operator<<(long long value) { WriteAs<std::int64_t>(*this, value); }
void CFileManage::operator<<(unsigned long long value) { WriteAs<std::uint64_t>(*this, value); }
// Stored as its bit pattern, so the value comes back exactly: 1.0 is written as 0x3F800000.
void CFileManage::operator<<(float value) { *this << std::bit_cast<std::uint32_t>(value); }

void CFileManage::operator>>(char& value) { ReadAs<std::int8_t>(*this, value); }
void CFileManage::operator>>(unsigned char& value) { ReadAs<std::uint8_t>(*this, value); }
void CFileManage::operator>>(short& value) { ReadAs<std::int16_t>(*this, value); }
void CFileManage::operator>>(unsigned short& value) { ReadAs<std::uint16_t>(*this, value); }
void CFileManage::operator>>(int& value) { ReadAs<std::int32_t>(*this, value); }
void CFileManage::operator>>(unsigned int& value) { ReadAs<std::uint32_t>(*this, value); }
void CFileManage::operator>>(long& value) { ReadAs<std::int32_t>(*this, value); }
void CFileManage::operator>>(unsigned long& value) { ReadAs<std::uint32_t>(*this, value); }
void CFileManage::operator>>(long long& value) { ReadAs<std::int64_t>(*this, value); }
void CFileManage::operator>>(unsigned long long& value) { ReadAs<std::uint64_t>(*this, value); }

void CFileManage::operator>>(float& value) {
    // Without this check, bits would stay 0 and the caller's value would turn into 0.0 when there
    // is no file.
    if (!IsFile()) return;
    std::uint32_t bits = 0;
    *this >> bits;
    value = std::bit_cast<float>(bits);
}
