/*
 * Saves animations, singly or as a set, as little-endian records and loads them again. The `Pass`
 * functions hold each layout once and run with a `Writer` or a `Reader`, so saving and loading
 * can't drift apart. Saving builds all bytes in memory and hands them over in one write. Loading
 * reads into local objects and changes the animation or the set only after everything was read and
 * found sound, so a failed load leaves it as it was.
 */
#include <bit>
#include <cmath>
#include <utility>
#include <vector>

#include "Library/Base/Files/FileManage.h"
#include "Library/Base/Files/LittleEndian.h"
#include "Library/Flax/FlaxMgr.h"
#include "Library/Flax/FlaxMgrs.h"

// A set's file is a header with the number of animations and the file's length, and then their records. A record is a
// header with the number of keys and the record's start and end in the file, the animation itself, and a part for each
// key. The file of one animation is a single record. Words that are not named here mean nothing.

namespace {

constexpr int kSetHeaderSize = 8;
constexpr int kHeaderSize = 12;
// The fields before the key take 40 bytes and the key 128, its last word starting at 124. A part
// has 16 before its key, which gives 144. A change in `PassKey` changes both sizes.
constexpr int kInfoSize = 168;
constexpr int kPartSize = 144;

/// What an animation's record holds beside its keys.
struct tagFlaxInfo {
    double length = 0;  ///< Of the clock.
    CFPoint move;
    CFRect area;
    tagFlax live;
};

struct tagFlaxPart {
    int index = 0;
    double time = 0;
    tagFlax key;
};

// The unsigned integer with the same size as the value, as `std::bit_cast` demands. A type of
// neither 4 nor 8 bytes won't compile.
template <class Value>
using WordOf = std::conditional_t<sizeof(Value) == 8, std::uint64_t, std::uint32_t>;

// Writes at offsets from a start it doesn't own. It points into the vector, so it must not be used
// after the next `Grow`, which may move the bytes.
class Writer {
public:
    explicit Writer(unsigned char* bytes) : m_bytes(bytes) {}
    Writer At(int offset) const { return Writer(m_bytes + offset); }

    template <class Value>
    void operator()(int offset, Value value) {
        StoreLittleEndian(std::bit_cast<WordOf<Value>>(value), m_bytes + offset);
    }
    void Id(int offset, tagFlax const& key) { (*this)(offset, key.GetID()); }
    void Name(int offset, tagFlax const& key) { std::ranges::copy(key.m_szName, m_bytes + offset); }

private:
    unsigned char* m_bytes;
};

// Copies and the readers from `At` share one flag by reference, so a bad number deep in a key is
// still seen by the caller.
class Reader {
public:
    /// `isSound` becomes false at a number that is none.
    Reader(unsigned char const* bytes, bool& isSound) : m_bytes(bytes), m_isSound(isSound) {}
    Reader At(int offset) const { return Reader(m_bytes + offset, m_isSound); }

    template <class Value>
    void operator()(int offset, Value& value) {
        value = std::bit_cast<Value>(LoadLittleEndian<WordOf<Value>>(m_bytes + offset));
        // NaN or infinity clears the flag for good, and later sound numbers don't set it again.
        // Integers pass with any value.
        if constexpr (std::is_floating_point_v<Value>) m_isSound = m_isSound && std::isfinite(value);
    }
    void Id(int offset, tagFlax& key) {
        int id = 0;
        (*this)(offset, id);
        key.SetID(id);
    }
    void Name(int offset, tagFlax& key) { std::copy_n(m_bytes + offset, key.m_szName.size(), key.m_szName.begin()); }

private:
    unsigned char const* m_bytes;
    bool& m_isSound;
};

// The layouts, for writing and for reading.

void PassKey(auto pass, auto& key) {
    pass.Id(4, key);
    // The name is copied as a whole array and has to end before the position at 68, so it may be
    // 56 bytes long at most.
    pass.Name(12, key);
    pass(68, key.m_ptPos.x);
    pass(72, key.m_ptPos.y);
    pass(80, key.m_ptAnchor.x);
    pass(84, key.m_ptAnchor.y);
    pass(92, key.m_ptScale.x);
    pass(96, key.m_ptScale.y);
    pass(104, key.m_ptSkew.x);
    pass(108, key.m_ptSkew.y);
    pass(112, key.m_fRotate);
    pass(116, key.m_nFlip);
    pass(120, key.m_nColor);
    pass(124, key.m_nReserved);
}

void PassInfo(auto pass, auto& info) {
    pass(0, info.length);
    pass(12, info.move.x);
    pass(16, info.move.y);
    pass(24, info.area.left);
    pass(28, info.area.top);
    pass(32, info.area.right);
    pass(36, info.area.bottom);
    PassKey(pass.At(40), info.live);
}

void PassPart(auto pass, auto& part) {
    // The index is written for each part but not used in loading, where the time alone goes to the
    // track.
    pass(0, part.index);
    pass(8, part.time);
    PassKey(pass.At(16), part.key);
}

using Bytes = std::vector<unsigned char>;

/// Appends `size` zeros to be written over.
Writer Grow(Bytes& bytes, int size) {
    // The writer is made after the resize, because growing may move the whole buffer.
    bytes.resize(bytes.size() + size);
    return Writer(bytes.data() + bytes.size() - size);
}

/// `start` is the record's place in the file.
void AppendRecord(Bytes& bytes, CFlaxMgr const& flax, int start) {
    int const count = flax.TotalPVFlax();
    Writer header = Grow(bytes, kHeaderSize);
    header(0, count);
    header(4, start);
    // The end of the record counts from the start of the file: with two keys and a start of 0 it
    // is 12 + 168 + 2 * 144 = 468.
    header(8, start + kHeaderSize + kInfoSize + count * kPartSize);

    tagFlaxInfo info{flax.EndProcess(), flax.m_ptMove, *flax.GetRect(), {}};
    // `SettFlax` passes over an id that isn't above 0, so the record then holds that of a fresh
    // key.
    info.live.SettFlax(flax.GetFlaxPtr());
    PassInfo(Grow(bytes, kInfoSize), info);

    tagFlaxPart part;  // One for all: a key without an id carries on that of the key before it.
    for (auto const& [time, key] : static_cast<CPVFlax const&>(flax)) {
        part.time = time;
        part.key.SettFlax(&key);
        PassPart(Grow(bytes, kPartSize), part);
        ++part.index;
    }
}

bool Replace(std::string const& path, Bytes const& bytes) {
    return ToFile::File_Replace(path.c_str(), bytes.data(), static_cast<int>(bytes.size()));
}

int BytesLeft(CFileManage& file) {
    // Finds the length by going to the end, then returns to where it was, so the caller reads on
    // undisturbed.
    int const position = file.File_Tell();
    int const left = file.File_Seek_End() - position;
    file.File_Seek(position);
    return left;
}

}  // namespace

bool CFlaxMgr::SaveFlash(std::string const& path) const {
    Bytes bytes;
    AppendRecord(bytes, *this, 0);
    return Replace(path, bytes);
}

bool CFlaxMgr::SaveFlash(CFileManage* file) const {
    if (!file || !file->IsFile()) return false;
    Bytes bytes;
    // The record may lie in the middle of a file, so its start is the present position.
    AppendRecord(bytes, *this, file->File_Tell());
    return file->File_Write(bytes.data(), static_cast<int>(bytes.size()));
}

bool CFlaxMgr::LoadFlash(std::string const& path) {
    CFileManage file;
    return file.File_OpenRead(path.c_str()) && LoadFlash(&file);
}

bool CFlaxMgr::LoadFlash(CFileManage* file) {
    if (!file) return false;
    bool isSound = true;
    // Large enough for header, info and part in turn, the info being the largest of the three.
    unsigned char bytes[kInfoSize];
    int count = 0;
    // Worked out before the header is read, hence the subtraction of both fixed pieces: 468 bytes
    // left give room for 2 keys. Dividing the room instead of multiplying `count` keeps a damaged
    // count from overflowing.
    int const room = (BytesLeft(*file) - kHeaderSize - kInfoSize) / kPartSize;
    if (!file->File_Read(bytes, kHeaderSize)) return false;
    Reader(bytes, isSound)(0, count);
    if (count < 0 || count > room || !file->File_Read(bytes, kInfoSize)) return false;
    tagFlaxInfo info;
    PassInfo(Reader(bytes, isSound), info);

    CPVFlax keys;
    for (int i = 0; i < count; ++i) {
        // Fresh for each key, so nothing of the one before remains in it.
        tagFlaxPart part;
        if (!file->File_Read(bytes, kPartSize)) return false;
        PassPart(Reader(bytes, isSound), part);
        tagFlax* key = nullptr;
        keys.AddPVFlax(part.time, &key);
        // Copying through `SettFlax` works out the skew bits of the flip word again instead of
        // taking them from the file.
        key->SettFlax(&part.key);
    }
    if (!isSound) return false;

    // Starts from the present key, so an id that the file lacks is kept. A record without keys
    // keeps the present track in the same way.
    tagFlax live = *GetFlaxPtr();
    live.SettFlax(&info.live);
    TakeOver(live, info.area, count > 0 ? std::move(keys) : CPVFlax(*this));
    SetMovePos(info.move);
    SetProcess(info.length);
    return true;
}

bool CFlaxMgrs::SaveFlashs(std::string const& path) const {
    Bytes bytes;
    Grow(bytes, kSetHeaderSize);
    // The size before appending is the record's start, so the first lies at 8 and, if that has no
    // keys, the second at 188.
    for (auto const& [key, flax] : *this) AppendRecord(bytes, *flax, static_cast<int>(bytes.size()));
    // The header can be filled only now that the length is known, through a new writer because the
    // buffer may have moved.
    Writer header(bytes.data());
    header(0, TotalFlaxMgrs());
    header(4, static_cast<int>(bytes.size()));
    return Replace(path, bytes);
}

bool CFlaxMgrs::LoadFlashs(std::string const& path) {
    CFileManage file;
    unsigned char header[kSetHeaderSize];
    if (!file.File_OpenRead(path.c_str()) || !file.File_Read(header, kSetHeaderSize)) return false;
    int const count = std::bit_cast<int>(LoadLittleEndian<std::uint32_t>(header));
    // Each record takes at least 180 bytes, which bounds the count before anything is made for it.
    if (count < 0 || count > BytesLeft(file) / (kHeaderSize + kInfoSize)) return false;

    CFlaxMgrs loaded;
    for (int i = 0; i < count; ++i) {
        CFlaxMgr* flax = nullptr;
        if (loaded.AddFlaxMgrsID(&flax) < 0 || !flax->LoadFlash(&file)) return false;
    }
    // From here on nothing can make the load fail. `Areas` has to follow the swap to work on the
    // loaded animations.
    swap(loaded);
    Areas();
    return true;
}
