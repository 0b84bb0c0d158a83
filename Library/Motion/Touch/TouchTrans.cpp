/*
 * Joins a draggable area to an animated transform. Drags and transform keys both move `m_rcArea`,
 * while scale and rotation live in the transform. The corners are worked out from all of these,
 * and `GetObjectView` does so anew before it hands them out.
 */
#include "Library/Motion/Touch/TouchTrans.h"

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/View/Records/ObjectView.h"

CTouchTrans::~CTouchTrans() { FreeTouchTrans(); }

void CTouchTrans::CreateTouchTrans(CFRect area, float scaleX, float scaleY, float angle) {
    CreateTouchMove(area);
    SetTransInfo(scaleX, scaleY, angle, kOpaqueAlpha, 0);
}

void CTouchTrans::CreateTouchTrans(CFPoint pos, CFPoint size, int anchor, float scaleX, float scaleY, float angle) {
    CreateTouchMove(pos, size, anchor);
    SetTransInfo(scaleX, scaleY, angle, kOpaqueAlpha, 0);
}

void CTouchTrans::ClearTouchTrans() {
    DelPVTransInfo();
    CTouchMove::Clear();
    MakeTransVec();
}

void CTouchTrans::MakeTransVec() {
    CVertex::MakeScaleRotate(m_tVertices.data(), m_rcArea, m_fScaleX, m_fScaleY, m_fRotate * kDegreeToRadian);
}

void CTouchTrans::TransInfoUpdate(tagTransInfo change) {
    // The change holds an offset: (5, 0) shifts the area by 5 from wherever a drag left it.
    m_rcArea.MoveArea(change.m_ptPos, false);
    MakeTransVec();
}

CFRect CTouchTrans::GetObjectView(tagObjectView* view, tagVector3* vertices) {
    if (!view) return {};
    CTouchMove::GetObjectView(view);
    if (IsPlay()) view->m_bVisible = true;
    view->m_ptScale = {m_fScaleX, m_fScaleY};
    view->m_fRotate = m_fRotate;
    view->m_nBlend = m_nBright;

    // Needed because a drag moves the area without touching the corners.
    MakeTransVec();
    if (vertices) std::ranges::copy(m_tVertices, vertices);
    return view->m_rcArea;
}
