/*
 * Moves or clips the objects of a list as one group. A move first looks for a leader, which alone
 * is held by the limit, and what it really did goes to the others as their request. Clipping has
 * no leader: each object is cut by itself.
 */
#include "Library/Objects/AnyObjects.h"

#include "Library/Draw/Keys/MoveInfo.h"

CObject_Base* CAnyObjects::FindLeader(unsigned fixed) const {
    for (int i = 0; i < m_total; ++i) {
        CObject_Base* const object = (*this)[i];
        if (!(object->GetObjectInfo() & fixed) && object->IsObjectMoveArea()) return object;
    }
    return nullptr;
}

CFPoint CAnyObjects::Move(CFPoint point, bool to, CFRect const* limit, unsigned fixed) const {
    CObject_Pass const pass;
    CObject_Base* const leader = FindLeader(fixed);
    if (leader) {
        point = leader->OnMove(point, to, limit);
        // A leader that takes no step keeps the whole group in place. If it takes (4, 0) of a
        // requested (10, 0), the others get (4, 0).
        if (point.IsClear()) return {};
        // No limit holds the others: the group would come apart at it.
        to = false;
        limit = nullptr;
    }
    CObject_Pass::Forward(Entries(), [&](CObject_Base& object) {
        if (&object != leader && !(object.GetObjectInfo() & fixed)) object.OnMove(point, to, limit);
    });
    return point;
}

CFPoint CAnyObjects::MoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre, CFRect const* limit,
                              unsigned fixed) const {
    if (!key) return {};
    CObject_Pass const pass;
    CObject_Base* const leader = FindLeader(fixed);
    CFPoint result;
    tagMoveInfo step;
    // Without a leader, `applied` stays untouched and the result is clear.
    if (leader) {
        result = leader->OnMoveInfo(key, &step, centre, limit);
        if (applied) applied->SetMoveInfo(&step);
        key = &step;
    }
    CObject_Pass::Forward(Entries(), [&](CObject_Base& object) {
        if (&object != leader && !(object.GetObjectInfo() & fixed)) object.OnMoveInfo(key, nullptr, centre, limit);
    });
    return result;
}

int CAnyObjects::SetClipArea(CFRect clip) const {
    int result = 0;
    // Adds up the answers without stopping early, as the later objects must be cut too.
    CObject_Pass::Forward(Entries(),
                          [&](CObject_Base& object) { result |= object.SetClipArea(clip, OBJECT_CLIP_OUTER) != 0; });
    return result;
}
