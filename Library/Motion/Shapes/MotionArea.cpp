/*
 * Starts the rectangle centre-anchored, and shifts position and rectangle by the same offset.
 */
#include "Library/Motion/Shapes/MotionArea.h"

void CMotionArea::InitMotionArea() {
    Event(MOTIONSHAPE_AREA);
    m_nAnchor = LRTB_CENTER;
}

void CMotionArea::MoveArea(CFPoint offset) {
    SetPos(Pos() + offset);
    m_rtArea = m_rtArea + offset;
}
