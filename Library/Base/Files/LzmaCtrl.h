#pragma once

#include <memory>
#include <string>

/// Reads a packed data file: unpacks it whole and hands the bytes out in order.
///
/// The file holds the packed and the unpacked size as 32-bit words, five bytes of LZMA properties, and the raw stream.
class CLzmaCtrl {
public:
    /// A file that unpacks to more is refused.
    static constexpr int kMostBytes = 128 << 20;

    CLzmaCtrl() { InitLzmaCtrl(); }
    CLzmaCtrl(CLzmaCtrl const&) = delete;
    CLzmaCtrl& operator=(CLzmaCtrl const&) = delete;
    virtual ~CLzmaCtrl() { FreeLzmaCtrl(); }

    void InitLzmaCtrl();
    void FreeLzmaCtrl() { InitLzmaCtrl(); }

    /// False, with nothing held, when the file is missing, incomplete or damaged.
    bool DecordFile(std::string const& path);

    int GetSize() const { return m_nSize; }
    int GetPos() const { return m_nPos; }
    /// Copies the next `count` bytes, or all that are left if these are fewer or the count is -1.
    void ReadData(void* out, int count);

    // Little-endian values; a long takes 4 bytes, as in `CFileManage`. What is missing at the end stays as it was.
    void operator>>(char& value);
    void operator>>(unsigned char& value);
    void operator>>(short& value);
    void operator>>(unsigned short& value);
    void operator>>(int& value);
    void operator>>(unsigned int& value);
    void operator>>(long& value);
    void operator>>(unsigned long& value);
    void operator>>(float& value);
    void operator>>(long long& value);
    void operator>>(unsigned long long& value);

private:
    std::unique_ptr<unsigned char[]> m_pData;
    int m_nPos = 0;
    int m_nSize = 0;
};
