/*
 * Keeps a picked block and its half-transparent shadow together until the block has landed. The
 * touch handlers leave the movement to CTouchMove and then place the shadow anew. Both forms of
 * MakeTransInfo build the flight from timed keys, TransInfoUpdate applies each change to block and
 * shadow, and EndUpdate puts the block back to its plain state.
 */
#include "Games/Block/BlockTouch.h"

#include "Games/Block/BlockCodes.h"
#include "Library/Base/Alpha.h"

namespace {

constexpr unsigned char kShadowAlpha = 128;

}  // namespace

void CBlockTouch::CreateBlockTouch(int type, CFRect area, float scaleX, float scaleY, float angle) {
    CreateTouchTrans(area, scaleX, scaleY, angle);
    SetType(type);
    // Gives the shadow its type and area; PlaceShadow then only sets position, scale, angle and
    // the weaker alpha.
    m_cShadow.SetMoveArea(type, area, scaleX, scaleY, angle, kOpaqueAlpha);
    PlaceShadow();
}

void CBlockTouch::ClearBlockTouch() {
    ClearTouchTrans();
    m_cShadow.ClearMoveArea();
}

void CBlockTouch::PlaceShadow() {
    // The higher the block is lifted, the further away its shadow falls: an area of 80 x 60 at
    // scale 1.25 gives an offset of 20, 15, and at scale 1 there is none.
    m_cShadowOffset = Area().SizeScale(m_fScaleX - 1, m_fScaleY - 1);
    m_cShadow.SetMoveArea(Pos() + m_cShadowOffset, m_fScaleX, m_fScaleY, m_fRotate, kShadowAlpha);
}

// Dragging

int CBlockTouch::DragShadow(int touchResult) {
    if (touchResult != 0) PlaceShadow();
    return touchResult;
}

int CBlockTouch::TouchDiffDown(CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffDown(point, time, time2));
}

int CBlockTouch::TouchDiffMove(CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffMove(point, time, time2));
}

int CBlockTouch::TouchDiffUp(CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffUp(point, time, time2));
}

int CBlockTouch::TouchDiffDown(int id, CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffDown(id, point, time, time2));
}

int CBlockTouch::TouchDiffMove(int id, CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffMove(id, point, time, time2));
}

int CBlockTouch::TouchDiffUp(int id, CFPoint point, double time, double time2) {
    return DragShadow(CTouchMove::TouchDiffUp(id, point, time, time2));
}

// Flying. The position of a key is a displacement from where the block was let go.

void CBlockTouch::MakeTransInfo(CFPoint target, bool ontoOutline) {
    CFPoint const way = target - Pos();
    auto const beThere = [&](double time, int event) { AddTransInfoMgr(time, way, 1, 1, 0, kOpaqueAlpha, event); };

    // Keys of an earlier flight have to go first, or they would mix with the new ones.
    DelPVTransInfo();
    AddTransInfoMgrScale(0.1, 1, 1);
    beThere(0.15, BLOCKEVENT_NONE);
    // These keys repeat the same place and scale, so the block rests on the target for 0.2 s while
    // only its event changes, to LANDING and then to FILLED.
    if (ontoOutline) {
        beThere(0.15, BLOCKEVENT_LANDING);
        beThere(0.05, BLOCKEVENT_FILLED);
    }
    Play(0, 0, ontoOutline ? kOntoOutline : 0);
}

void CBlockTouch::MakeTransInfo(CFPoint target, float scaleX, float scaleY, float angle) {
    CFPoint const way = target - Pos();
    auto const bounce = [&](double time, CFPoint offset, float swell) {
        AddTransInfoMgr(time, way + offset, scaleX * swell, scaleY * swell, angle, kOpaqueAlpha, BLOCKEVENT_NONE);
    };

    DelPVTransInfo();
    AddTransInfoMgrScale(0.125, scaleX * 1.25f, scaleY * 1.25f);
    AddTransInfoMgrRotate(0.125, angle);
    // The swell dies down along with the offsets: for a final scale of 0.8 the keys give 1, 0.92,
    // 0.88 and 0.8. The last key has no offset, so the block ends exactly on the target.
    bounce(0.125, {10, -20}, 1.15f);
    bounce(0.2, {-4, -15}, 1.1f);
    bounce(0.125, {0, 0}, 1);
    Play(0, 0, 0);
}

void CBlockTouch::TransInfoUpdate(tagTransInfo change) {
    CTouchTrans::TransInfoUpdate(change);
    // The keys carry their event code in m_nReserved. A value outside this range leaves the Event
    // byte as it is.
    if (change.m_nReserved >= BLOCKEVENT_NONE && change.m_nReserved <= BLOCKEVENT_FILLED) Event(change.m_nReserved);

    // A scale of exactly 1 on either axis counts as lying flat and takes the shadow away. Other
    // scales keep it, even those below 1.
    bool const isLifted = m_fScaleX != 1 && m_fScaleY != 1;
    if (isLifted) {
        PlaceShadow();
    } else {
        m_cShadow.ClearMoveArea();
    }
}

int CBlockTouch::EndUpdate() {
    // After this the landing place is lost, so whoever needs the area has to read it before.
    m_rcArea.Clear();
    SetTransInfo(1, 1, 0, kOpaqueAlpha, BLOCKEVENT_NONE);
    return 0;
}
