#include "Used/NameTable.h"

#include "Library/Base/Texts/ToString.h"
#include "Used/ResourceMgr.h"

void FillNames(CResourceMgr& table, std::span<NameGroup const> groups, EntryKey key) {
    for (int position = 0; position < std::ssize(groups); ++position) {
        table.CreateResourceMgr(position, groups[position].folder);
        int index = 0;
        for (NameRun const& run : groups[position].runs) {
            for (int number = run.first; number <= run.last; ++number, ++index) {
                table.AddResourceMgr(position, position, key == EntryKey::Index ? index : position,
                                     ToString::Format(run.format, number));
            }
        }
    }
}
