#pragma once

#include <cstdio>

#include "Library/Base/Files/ToFile.h"

/// One open file, closed with the object. Members that ToFile has too behave as they do there.
class CFileManage {
public:
    CFileManage() { InitFileManage(); }
    virtual ~CFileManage() { FreeFileManage(); }
    CFileManage(CFileManage const&) = delete;
    CFileManage& operator=(CFileManage const&) = delete;

    void InitFileManage() { m_pFile = nullptr; }
    void FreeFileManage() { File_Close(); }

    bool IsFile() const { return m_pFile != nullptr; }

    /// An open closes the file that the object held.
    bool File_OpenRead(char const* path) { return Open(ToFile::File_OpenRead, path); }
    bool File_OpenWrite(char const* path) { return Open(ToFile::File_OpenWrite, path); }
    bool File_OpenContinueWrite(char const* path) { return Open(ToFile::File_OpenContinueWrite, path); }
    void File_Close() { ToFile::File_Close(&m_pFile); }

    bool File_Read(void* buffer, int length) { return ToFile::File_Read(m_pFile, buffer, length); }
    bool File_Read(void* buffer, int length, int& count) { return ToFile::File_Read(m_pFile, buffer, length, count); }
    bool File_Write(void const* data, int length) { return ToFile::File_Write(m_pFile, data, length); }
    bool File_Write(void const* data, int length, int& count) {
        return ToFile::File_Write(m_pFile, data, length, count);
    }

    /// Reads and deciphers what File_WriteEncode wrote; `length` is the ciphered length.
    bool File_ReadDecode(void* buffer, int length);
    bool File_ReadDecode(void* buffer, int length, int& count);
    /// Writes the data enciphered with the record key: ToCode::EncodeLength(length) bytes.
    bool File_WriteEncode(void const* data, int length);
    bool File_WriteEncode(void const* data, int length, int& count);

    int File_Seek(int offset) { return ToFile::File_Seek(m_pFile, offset); }
    int File_Seek_Begin() { return ToFile::File_Seek_Begin(m_pFile); }
    int File_Seek_Cur(int offset) { return ToFile::File_Seek_Cur(m_pFile, offset); }
    int File_Seek_End() { return ToFile::File_Seek_End(m_pFile); }
    int File_Size() { return ToFile::File_Size(m_pFile); }
    int File_Tell() const { return ToFile::File_Tell(m_pFile); }

    bool File_LineRead(char* buffer, int size) { return ToFile::File_LineRead(m_pFile, buffer, size); }
    bool File_LineWrite(char const* text) { return ToFile::File_LineWrite(m_pFile, text); }
    bool File_ByteRead(unsigned char& byte) { return ToFile::File_ByteRead(m_pFile, byte); }
    bool File_ByteWrite(unsigned char byte) { return ToFile::File_ByteWrite(m_pFile, byte); }

    bool IsFile_End() const { return ToFile::IsFile_End(m_pFile); }
    bool File_Error() const { return ToFile::File_Error(m_pFile); }

    // Raw little-endian values. A long takes 4 bytes on every machine, and int64_t may be a long: use long long for 8.
    void operator<<(char value);
    void operator<<(unsigned char value);
    void operator<<(short value);
    void operator<<(unsigned short value);
    void operator<<(int value);
    void operator<<(unsigned int value);
    void operator<<(long value);
    void operator<<(unsigned long value);
    void operator<<(float value);
    void operator<<(long long value);
    void operator<<(unsigned long long value);

    // Bytes missing at the end of the file read as zero. Without an open file the value stays as it was.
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
    bool Open(bool (*open)(FILE**, char const*), char const* path);

    FILE* m_pFile;
};
