#include "Used/ResourceMgr.h"

using std::string;

CResString* CResourceMgr::Group(int position) const {
    CResString* group = nullptr;
    GetResourceMgrPtr(position, &group);
    return group;
}

CResString const* CResourceMgr::Group(int position, string& folder) const {
    CResString const* const group = Group(position);
    if (group) folder = group->Folder();
    return group;
}

int CResourceMgr::CreateResourceMgr(int position, string const& folder) {
    CResString* group = nullptr;
    if (AddOverResourceMgr(position, &group)) group->SetString(folder);
    return position;
}

bool CResourceMgr::AddResourceMgr(int position, int groupKey, int entryKey, string const& name) {
    CResString* group = nullptr;
    if (!AddOverResourceMgr(position, groupKey, &group)) return false;
    group->AddResString(entryKey, name);
    return true;
}

bool CResourceMgr::FindDelResourceMgr(int position, int index) {
    CResString* const group = Group(position);
    return group && group->DelResString(index);
}

bool CResourceMgr::GetResourceMgr(int position, int index, string& name) const {
    CResString const* const group = Group(position);
    return group && group->GetResString(index, name);
}

bool CResourceMgr::GetResourceMgr(int position, int index, string& folder, string& name) const {
    return Group(position, folder) && GetResourceMgr(position, index, name);
}

bool CResourceMgr::GetSResourceMgr(int position, int index, string& path) const {
    string folder, name;
    if (!GetResourceMgr(position, index, folder, name)) return false;
    path = folder + "/" + name;
    return true;
}

int CResourceMgr::FindResourceMgr(int position, int key, string& name) const {
    CResString const* const group = Group(position);
    return group ? group->FindResString(key, name) : -1;
}

int CResourceMgr::FindResourceMgr(int position, int key, string& folder, string& name) const {
    return Group(position, folder) ? FindResourceMgr(position, key, name) : -1;
}

int CResourceMgr::FindSResourceMgr(int position, int key, string& path) const {
    CResString const* const group = Group(position);
    int const index = group ? group->FindBeginVector(key) : -1;
    GetSResourceMgr(position, index, path);
    return index;
}

bool CResourceMgr::GetResourceMgr(int position, CVString* names) const {
    CResString const* const group = Group(position);
    return group && group->GetResString(names);
}

bool CResourceMgr::GetResourceMgr(int position, string& folder, CVString* names) const {
    return Group(position, folder) && GetResourceMgr(position, names);
}

bool CResourceMgr::FindResourceMgr(int key, CVString* names) const {
    return GetResourceMgr(FindBeginVector(key), names);
}

bool CResourceMgr::FindResourceMgr(int key, string& folder, CVString* names) const {
    return GetResourceMgr(FindBeginVector(key), folder, names);
}

bool CResourceMgr::FindResourceMgr(int key, int row, CVVString* names) const {
    CResString const* const group = Group(FindBeginVector(key));
    return group && group->GetResString(row, names);
}

bool CResourceMgr::FindResourceMgr(int key, int row, string& folder, CVVString* names) const {
    return Group(FindBeginVector(key), folder) && FindResourceMgr(key, row, names);
}
