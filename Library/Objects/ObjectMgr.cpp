/*
 * Keeps a keyed list of child pointers in step with adoption: adding adopts the child and appends
 * it, removing drops the entry and lets the child go. A child's index is its place in the list and
 * shifts as others come and go, so methods that are given a child look its place up anew.
 */
#include "Library/Objects/ObjectMgr.h"

CObject_Mgr::~CObject_Mgr() { FreeObject_Mgr(); }

int CObject_Mgr::AddObject_Mgr(CObject_Base* child) { return child ? AddObject_Mgr(child->GetObjectID(), child) : -1; }

int CObject_Mgr::AddObject_Mgr(unsigned key, CObject_Base* child) {
    if (!child) return -1;
    // Taken out first, so that a child is listed once, under its new key and at the end.
    if (FindChild(child) >= 0) DelObject_Mgr(child);
    AdoptChild(child);
    return AddVector(key, child);
}

bool CObject_Mgr::AddOverObject_Mgr(int index, CObject_Base* child) {
    return child && AddOverObject_Mgr(index, child->GetObjectID(), child);
}

bool CObject_Mgr::AddOverObject_Mgr(int index, unsigned key, CObject_Base* child) {
    if (!child || index < 0) return false;
    CObject_Base* replaced = nullptr;
    GetVector(index, replaced);
    int const added = AddObject_Mgr(key, child);
    bool const replaces = replaced && replaced != child;
    // The place is looked up again because adding may have shifted it. With A, B, C and index 2,
    // adding A gives B, C, A; C is now at 1, so A goes there and C is removed, which leaves B, A.
    MoveVector(replaces ? FindChild(replaced) : index, added);
    if (replaces) DelObject_Mgr(replaced);
    return true;
}

bool CObject_Mgr::MoveObject_Mgr(CObject_Base const* a, CObject_Base const* b) {
    return a && b && MoveVector(FindChild(a), FindChild(b));
}
bool CObject_Mgr::MoveBeginObject_Mgr(CObject_Base const* child) { return child && MoveBeginVector(FindChild(child)); }
bool CObject_Mgr::MoveEndObject_Mgr(CObject_Base const* child) { return child && MoveEndVector(FindChild(child)); }
bool CObject_Mgr::SwapObject_Mgr(CObject_Base const* a, CObject_Base const* b) {
    return a && b && SwapVector(FindChild(a), FindChild(b));
}

int CObject_Mgr::DelObject_Mgr(CObject_Base* child) {
    int const index = FindChild(child);
    if (index < 0) return -1;
    // The entry goes before the child is let go, so a call that comes back here for the same child
    // finds nothing and gets -1.
    DelVector(index);
    LetGoObject(child);
    return index;
}

void CObject_Mgr::DelObject_Mgr() {
    while (!IsEmpty()) DelObject_Mgr(back().second);
}

void CObject_Mgr::SetReserved(int index, int value) {
    if (IsUsableArray(index)) (*this)[index].second->SetObjectReserved(value);
}

int CObject_Mgr::GetReserved(int index) const {
    // A child whose own value is -1 gives the same answer as an unused index.
    return IsUsableArray(index) ? (*this)[index].second->GetObjectReserved() : -1;
}
