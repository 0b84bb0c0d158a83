#pragma once

#include <cstdint>
#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Used/ResString.h"

/// A record that a table can keep beside its names. None does so far.
struct tagResInfo {
    CFPoint pos;
    std::uint32_t words[2] = {};
};

/// A resource-name table: a list of groups, which it owns, each a folder with file names.
///
/// There are two separate ways of addressing, on both levels: by *position* (of a group) or *index* (of an entry),
/// from 0, and by *key*, of which the first from the front is found. A group made without a key has key 0.
///
/// An absent group leaves all outputs as they were. `folder` is given whenever the group exists; a `path` is the
/// folder, "/" and the name; lists of names are appended to.
class CResourceMgr : public CTPairPVector<int, CResString> {
public:
    CResourceMgr& InitResourceMgr() { return *this; }
    CResourceMgr& FreeResourceMgr() { return *this; }

    // Filling. Whatever takes a position appends empty groups until there is one; a negative position adds nothing.

    /// Appends a group and returns its position. `group` is optional.
    int AddResourceMgr(CResString** group) { return AddVector(group); }
    /// With a null `group` the work is done, but the result is false.
    bool AddOverResourceMgr(int position, CResString** group) { return AddOverVector(position, group); }
    /// The key goes to the group at the position, and to all that are appended.
    bool AddOverResourceMgr(int position, int key, CResString** group) { return AddOverVector(position, key, group); }
    /// Appends a group and returns its position.
    int CreateResourceMgr(std::string const& folder) { return CreateResourceMgr(TotalVector(), folder); }
    /// Sets the folder of a group, and returns `position`, whatever it is.
    int CreateResourceMgr(int position, std::string const& folder);
    /// Appends an entry. The key is both the group's and the entry's.
    bool AddResourceMgr(int position, int key, std::string const& name) {
        return AddResourceMgr(position, key, key, name);
    }
    bool AddResourceMgr(int position, int groupKey, int entryKey, std::string const& name);
    /// Removes an entry. In spite of the name, by its index.
    bool FindDelResourceMgr(int position, int index);

    // A group

    bool GetResourceMgrPtr(int position, CResString** group) const { return GetVectorPtr(position, group); }
    /// Returns its position, or -1. `group` is optional.
    int FindResourceMgr(int key, CResString** group) const { return FindBeginVector(key, group); }

    // An entry by its index

    bool GetResourceMgr(int position, int index, std::string& name) const;
    bool GetResourceMgr(int position, int index, std::string& folder, std::string& name) const;
    bool GetSResourceMgr(int position, int index, std::string& path) const;

    // An entry by its key: its index, or -1.

    int FindResourceMgr(int position, int key, std::string& name) const;
    int FindResourceMgr(int position, int key, std::string& folder, std::string& name) const;
    int FindSResourceMgr(int position, int key, std::string& path) const;

    // All names of a group

    bool GetResourceMgr(int position, CVString* names) const;
    bool GetResourceMgr(int position, std::string& folder, CVString* names) const;
    bool FindResourceMgr(int key, CVString* names) const;
    bool FindResourceMgr(int key, std::string& folder, CVString* names) const;
    bool FindResourceMgr(int key, int row, CVVString* names) const;
    bool FindResourceMgr(int key, int row, std::string& folder, CVVString* names) const;

    CTPairVector<int, tagResInfo> m_cResInfo;

private:
    /// Null when there is none.
    CResString* Group(int position) const;
    /// Gives its folder too.
    CResString const* Group(int position, std::string& folder) const;
};
