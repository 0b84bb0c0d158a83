#pragma once

#include <span>
#include <string>

class CResourceMgr;

/// One name, or a format with the numbers from `first` to `last`. A single name is a format too: "%" is written "%%".
struct NameRun {
    constexpr NameRun(char const* name) : format(name) {}
    constexpr NameRun(char const* format, int first, int last) : format(format), first(first), last(last) {}

    char const* format;
    int first = 0;
    int last = 0;
};

struct NameGroup {
    char const* folder;
    std::span<NameRun const> runs;
};

enum class EntryKey { Index, Group };

/// Appends the names to a resource-name table. A group's key is its position, an entry's its index in `groups` or the
/// key of its group.
///
///     constexpr NameRun kCommon[] = {"bullet.png", {"boss_%02d.png", 1, 3}};
///     constexpr NameGroup kPictures[] = {{"common", kCommon}};
///     FillNames(CResourceID::m_cResourceMgr_Image, kPictures, EntryKey::Index);
void FillNames(CResourceMgr& table, std::span<NameGroup const> groups, EntryKey key);

std::string PictureName(int group, int index);

/// An entry of the picture table, whose groups the enumeration `Group` names.
template <class Group>
struct PictureEntry {
    Group group;
    int index;

    constexpr PictureEntry operator+(int offset) const { return {group, index + offset}; }
    /// The frame's name; empty when the table has no such entry.
    std::string Name() const { return PictureName(group, index); }
};

/// An entry of the sheet table.
struct SheetEntry {
    int group;
    int index;
};

void LoadSheets(std::span<SheetEntry const> sheets);
/// Drops their textures too.
void UnloadSheets(std::span<SheetEntry const> sheets);
