/*
 * Keeps a rectangle and its body's position in step: setting the rectangle derives the centre and
 * radius from it, while a move changes the position first and then rebuilds the rectangle around
 * it.
 */
#include "Library/Motion/Bodies/VMotionArea.h"

#include <algorithm>

#include "Library/Base/LRTB.h"

void CVMotionArea::InitVMotionArea() {
    SetType(VMOTIONTYPE_AREA, VMOTIONEVENT_CONTACTDELETE, 0, LRTB_ALL);
    m_vArea.Clear();
}

void CVMotionArea::SetVMotionArea(tagVector4 rect, bool contactDelete) {
    m_vArea = rect;
    SetPos(rect.CenterLRTB());
    InsertRemoveEvent(VMOTIONEVENT_CONTACTDELETE, contactDelete);
    // Half the longer side: a rectangle of 40 by 20 gets a radius of 20.
    m_fRadius = std::max(rect.Width(), rect.Height()) / 2;
}

void CVMotionArea::SetVMotionArea(float left, float top, float right, float bottom, bool contactDelete) {
    SetVMotionArea({left, top, right, bottom}, contactDelete);
}

void CVMotionArea::SetVMotionAreaWH(float x, float y, float width, float height, bool contactDelete) {
    SetVMotionArea({x, y, x + width, y + height}, contactDelete);
}

bool CVMotionArea::IsAreaIn(tagVector3 p) const { return m_vArea.InSideVec3(p); }

void CVMotionArea::MovePos(tagVector3 p) {
    CVMotion::MovePos(p);
    CenterArea();
}

void CVMotionArea::MoveAddPos(tagVector3 offset) {
    CVMotion::MoveAddPos(offset);
    CenterArea();
}

void CVMotionArea::CenterArea() {
    // The old rectangle is the only record of the size, so both halves are read before it is
    // overwritten.
    float const halfWidth = m_vArea.Width() / 2;
    float const halfHeight = m_vArea.Height() / 2;
    m_vArea = {x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight};
}
