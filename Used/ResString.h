#pragma once

#include <string>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Type.h"

class CVString;
class CVVString;

/// One group of a resource-name table: a folder, and file names in the order of adding.
///
/// `Get` goes by an entry's index, `Find` by its key. Keys may repeat; the first one is found.
class CResString : public CTPairVector<int, std::string>, public tagType {
public:
    CResString& InitResString() { return *this; }
    CResString& FreeResString() { return *this; }

    std::string const& Folder() const { return m_strFolder; }
    /// Sets the folder.
    void SetString(std::string const& folder) { m_strFolder = folder; }

    /// Returns the new entry's index.
    int AddResString(int key, std::string const& name) { return AddVector(key, name); }
    bool DelResString(int index) { return DelVector(index); }
    int TotalResString() const { return TotalVector(); }

    bool GetResString(int index, std::string& name) const { return GetVector(index, name); }
    /// Returns the entry's index, or -1.
    int FindResString(int key, std::string& name) const { return FindBeginVector(key, name); }

    /// These two append all names. False for a null list.
    bool GetResString(CVString* names) const;
    bool GetResString(int row, CVVString* names) const;

private:
    std::string m_strFolder;
};
