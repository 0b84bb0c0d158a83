/*
 * Makes rectangles, enters each in the base manager under its own id and turns them into view
 * records; messages the manager sends itself about a shape that left or was removed make it delete
 * that shape.
 */
#include "Games/Sandbox/TempMotionMgr.h"

#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/Shapes/ToView.h"

int CTempMotionMgr::AddUMotionMgr() {
    CMotionArea* const shape = AddKeyedByID(m_cMotionAreas);
    return shape ? AddVector(shape->GetBaseID(), shape) : -1;
}

void CTempMotionMgr::Update(double dt, double rate) { UpdateAppear(dt, rate, LRTB_ALL, 0, 0); }

CFRect CTempMotionMgr::GetObjectView_Motion(int index, tagObjectView* view) const {
    CMotion* member = nullptr;
    if (!view || !GetMotionMgr(index, member)) return {};
    return ToView::MotionAreaToObjectView(dynamic_cast<CMotionArea*>(member), view);
}

int CTempMotionMgr::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (IsBaseID(receiver) && IsBaseID(sender) && (code == MOTIONMESSAGE_OUTAREA || code == MOTIONMESSAGE_REMOVE)) {
        DelUMotionMgr(payload.GetInt(0));
    }
    return 0;
}

void CTempMotionMgr::DropMembers() {
    // The base lets go of its members first, as they point to the shapes deleted next.
    CMotionMgr::DropMembers();
    m_cMotionAreas.DelVector();
}
