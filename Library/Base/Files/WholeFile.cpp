/*
 * Loads a plain or packed file into one buffer and hands out views of it from front to back. Both
 * readers drop the old state first and end in Hold, which alone marks the content as sound.
 * TakeBytes then shortens `m_left` until a request exceeds it and Fail makes the object unsound.
 */
#include "Library/Base/Files/WholeFile.h"

#include <new>
#include <utility>

#include "Library/Base/Files/FileManage.h"
#include "Library/Base/Files/LzmaCtrl.h"

namespace {

/// Null when the memory can't be had.
std::unique_ptr<unsigned char[]> NewBytes(int size) {
    return std::unique_ptr<unsigned char[]>(new (std::nothrow) unsigned char[size]);
}

}  // namespace

bool CWholeFile::Read(char const* path) {
    Fail();
    CFileManage file;
    if (!file.File_OpenRead(path)) return false;
    int const size = file.File_Size();
    if (size < 0) return false;
    // An empty file gets a buffer of length 0, which isn't null, and so counts as sound.
    auto bytes = NewBytes(size);
    return bytes && file.File_Read(bytes.get(), size) && Hold(std::move(bytes), size);
}

bool CWholeFile::ReadPacked(char const* path) {
    Fail();
    CLzmaCtrl file;
    if (!path || !file.DecordFile(path)) return false;
    auto bytes = NewBytes(file.GetSize());
    if (!bytes) return false;
    file.ReadData(bytes.get(), file.GetSize());
    return Hold(std::move(bytes), file.GetSize());
}

std::span<unsigned char const> CWholeFile::TakeBytes(std::uint64_t size) {
    if (size > m_left.size()) {
        Fail();
        return {};
    }
    auto const taken = m_left.first(size);
    m_left = m_left.subspan(size);
    return taken;
}

bool CWholeFile::Hold(std::unique_ptr<unsigned char[]> bytes, int size) {
    m_bytes = std::move(bytes);
    m_left = {m_bytes.get(), static_cast<std::size_t>(size)};
    return m_isSound = true;
}

void CWholeFile::Fail() {
    // With nothing left, later requests for a byte or more fail too. `m_bytes` stays, so pieces
    // taken earlier can still be read.
    m_left = {};
    m_isSound = false;
}
