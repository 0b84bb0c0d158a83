/*
 * Unpacks an LZMA file into memory and serves its bytes as numbers or raw blocks. DecordFile
 * checks the header, reads the packed part through CFileManage and has Unpack fill a buffer of the
 * promised size; the members are set only when all of it succeeded. From then on the read position
 * moves forward through ReadData alone, which the `>>` operators reach by way of ReadAs. A failed
 * load leaves the object empty, and reads then change nothing.
 */
#include "Library/Base/Files/LzmaCtrl.h"

#include <lzma.h>

#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstdlib>
#include <cstring>
#include <new>
#include <type_traits>
#include <utility>

#include "Library/Base/Files/FileManage.h"
#include "Library/Base/Files/LittleEndian.h"

namespace {

using Bytes = std::unique_ptr<unsigned char[]>;

constexpr int kProperties = 5;
// 2 * 4 + 5 = 13 bytes; the properties begin at offset 8.
constexpr int kHeader = 2 * sizeof(std::uint32_t) + kProperties;

/// Null when the memory can't be had. Untouched, so that a size that is a lie costs no real memory.
Bytes NewBytes(std::size_t size) { return Bytes(new (std::nothrow) unsigned char[size]); }

/// True when the stream yields all `size` bytes. It needs no end mark.
bool Unpack(unsigned char const* properties, unsigned char const* packed, std::size_t packedSize, unsigned char* out,
            std::size_t size) {
    // The entry with LZMA_VLI_UNKNOWN ends the filter chain; liblzma goes through the array until
    // it meets it.
    lzma_filter filters[] = {{LZMA_FILTER_LZMA1, nullptr}, {LZMA_VLI_UNKNOWN, nullptr}};
    if (lzma_properties_decode(filters, nullptr, properties, kProperties) != LZMA_OK) return false;
    auto* const options = static_cast<lzma_options_lzma*>(filters[0].options);
    // What is unpacked never refers further back than to its own beginning, whatever the file asks for.
    options->dict_size = std::max<std::uint32_t>(static_cast<std::uint32_t>(size), LZMA_DICT_SIZE_MIN);

    lzma_stream stream = LZMA_STREAM_INIT;
    lzma_ret result = lzma_raw_decoder(&stream, filters);
    // lzma_properties_decode got no allocator, so it took the options from malloc and the caller
    // has to free them. The decoder needs them only while it is being set up.
    std::free(options);
    stream.next_in = packed;
    stream.avail_in = packedSize;
    stream.next_out = out;
    stream.avail_out = size;
    while (result == LZMA_OK && stream.avail_out > 0) result = lzma_code(&stream, LZMA_RUN);
    // Only a full output counts, not the last result code. Input that ends too early can't hang
    // the loop: lzma_code answers LZMA_BUF_ERROR once it can make no more progress. If the decoder
    // couldn't be set up, the loop never ran and avail_out is still `size`.
    bool const whole = stream.avail_out == 0;
    lzma_end(&stream);
    return whole;
}

/// `Stored` is the integer that stands for the value in the data.
template <class Stored, class Value>
void ReadAs(CLzmaCtrl& data, Value& value) {
    if (data.GetPos() >= data.GetSize()) return;
    unsigned char bytes[sizeof(Stored)];
    // The bytes start out as the old value, so that those missing at the end of the data keep it.
    // With 0x11223344 in an int and only AA BB left, the result is 0x1122BBAA.
    StoreLittleEndian(static_cast<std::make_unsigned_t<Stored>>(value), bytes);
    data.ReadData(bytes, sizeof bytes);
    // The cast to Stored carries the sign into a wider Value: four bytes FF give -1 in a long of 8
    // bytes.
    value = static_cast<Stored>(LoadLittleEndian<std::make_unsigned_t<Stored>>(bytes));
}

}  // namespace

void CLzmaCtrl::InitLzmaCtrl() {
    m_pData.reset();
    m_nPos = m_nSize = 0;
}

bool CLzmaCtrl::DecordFile(std::string const& path) {
    // Comes first, so that every early return below leaves nothing held from an earlier file.
    InitLzmaCtrl();
    CFileManage file;
    if (!file.File_OpenRead(path.c_str())) return false;
    // File_Size also puts the position back to the start, where the header is read next.
    int const fileSize = file.File_Size();
    unsigned char header[kHeader];
    if (!file.File_Read(header, kHeader)) return false;
    auto const packedSize = LoadLittleEndian<std::uint32_t>(header);
    auto const size = LoadLittleEndian<std::uint32_t>(header + sizeof packedSize);
    // A file of 100 bytes can hold at most 87 packed ones. Fewer are accepted, and what follows
    // them is ignored.
    if (packedSize == 0 || packedSize > static_cast<std::uint32_t>(fileSize - kHeader)) return false;
    // The limit also makes the casts of the size to int lossless.
    if (size == 0 || size > kMostBytes) return false;

    Bytes const packed = NewBytes(packedSize);
    Bytes data = NewBytes(size);
    if (!packed || !data || !file.File_Read(packed.get(), static_cast<int>(packedSize))) return false;
    if (!Unpack(header + kHeader - kProperties, packed.get(), packedSize, data.get(), size)) return false;
    m_pData = std::move(data);
    m_nSize = static_cast<int>(size);
    return true;
}

void CLzmaCtrl::ReadData(void* out, int count) {
    // With 10 bytes held and the position at 8, a request for 4 copies 2 and leaves the position
    // at 10. The caller learns of the shortfall only from GetPos.
    int const left = m_pData ? m_nSize - m_nPos : 0;
    if (count == -1) count = left;
    count = std::min(count, left);
    if (count <= 0) return;
    std::memcpy(out, m_pData.get() + m_nPos, count);
    m_nPos += count;
}

void CLzmaCtrl::operator>>(char& value) { ReadAs<std::int8_t>(*this, value); }
void CLzmaCtrl::operator>>(unsigned char& value) { ReadAs<std::uint8_t>(*this, value); }
void CLzmaCtrl::operator>>(short& value) { ReadAs<std::int16_t>(*this, value); }
void CLzmaCtrl::operator>>(unsigned short& value) { ReadAs<std::uint16_t>(*this, value); }
void CLzmaCtrl::operator>>(int& value) { ReadAs<std::int32_t>(*this, value); }
void CLzmaCtrl::operator>>(unsigned int& value) { ReadAs<std::uint32_t>(*this, value); }
void CLzmaCtrl::operator>>(long& value) { ReadAs<std::int32_t>(*this, value); }
void CLzmaCtrl::operator>>(unsigned long& value) { ReadAs<std::uint32_t>(*this, value); }
void CLzmaCtrl::operator>>(long long& value) { ReadAs<std::int64_t>(*this, value); }
void CLzmaCtrl::operator>>(unsigned long long& value) { ReadAs<std::uint64_t>(*this, value); }
void CLzmaCtrl::operator>>(float& value) {
    // Goes through the integer operator with the old bits, so a float cut off at the end keeps its
    // old upper bytes like the other types.
    auto bits = std::bit_cast<std::uint32_t>(value);
    *this >> bits;
    value = std::bit_cast<float>(bits);
}
