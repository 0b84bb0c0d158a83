/*
 * Turns compact runs of names into table entries and uses table entries to load and drop sheets.
 * Positions in the groups become positions in the table, so callers can reach a name by group and
 * index.
 */
#include "Used/NameTable.h"

#include "Library/Base/Texts/ToString.h"
#include "Used/ResourceID.h"
#include "Used/ResourceManager.h"

namespace {

// Fresh strings for each entry keep an absent one from repeating the last. Its name stays empty,
// and the resource manager ignores empty names.
void ForEachSheet(std::span<SheetEntry const> sheets, auto use) {
    for (auto const& [group, index] : sheets) {
        std::string folder;
        std::string name;
        CResourceID::m_cResourceMgr_pList.GetResourceMgr(group, index, folder, name);
        use(folder, name);
    }
}

}  // namespace

void FillNames(CResourceMgr& table, std::span<NameGroup const> groups, EntryKey key) {
    for (int position = 0; position < std::ssize(groups); ++position) {
        table.CreateResourceMgr(position, groups[position].folder);
        int index = 0;
        for (NameRun const& run : groups[position].runs) {
            // `index` runs on across the runs of a group, while `number` starts anew. A single
            // name has the range 0 to 0 and so passes once; a range whose end lies before its
            // start adds nothing.
            for (int number = run.first; number <= run.last; ++number, ++index) {
                table.AddResourceMgr(position, position, key == EntryKey::Index ? index : position,
                                     ToString::Format(run.format, number));
            }
        }
    }
}

std::string PictureName(int group, int index) {
    std::string name;
    CResourceID::m_cResourceMgr_Image.GetResourceMgr(group, index, name);
    return name;
}

void LoadSheets(std::span<SheetEntry const> sheets) {
    ForEachSheet(sheets, [](auto const& folder, auto const& name) { gcResourceManager.Set_PlistFile(folder, name); });
}

void UnloadSheets(std::span<SheetEntry const> sheets) {
    ForEachSheet(sheets, [](auto const& folder, auto const& name) {
        gcResourceManager.Remove_File(folder, name);
        gcResourceManager.Remove_PlistFile(folder, name);
    });
}
