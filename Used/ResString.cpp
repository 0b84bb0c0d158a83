/*
 * Appends a group's names in their stored order to a flat list or to one row of a list of rows,
 * leaving the keys out and keeping what the list already holds.
 */
#include "Used/ResString.h"

#include "Library/Base/Time/VString.h"

bool CResString::GetResString(CVString* names) const {
    if (!names) return false;
    for (auto const& [key, name] : *this) names->AddString(name);
    return true;
}

bool CResString::GetResString(int row, CVVString* names) const {
    if (!names) return false;
    for (auto const& [key, name] : *this) names->AddString(row, name);
    return true;
}
