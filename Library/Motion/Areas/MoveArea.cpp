#include "Library/Motion/Areas/MoveArea.h"

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"
#include "Library/Motion/Touch/ContactArea.h"
#include "Library/View/Records/ObjectView.h"

void CMoveArea::ClearMoveArea() {
    DelPVTransInfo();
    SetMoveArea(CFRect(), 1, 1, 0, kOpaqueAlpha);
}

void CMoveArea::SetMoveArea(CFPoint pos, CFPoint size, int flags) {
    EdgeArea(pos, size, flags);
    RebuildQuad();
}

void CMoveArea::SetMoveArea(CFRect rect, float scaleX, float scaleY, float angle, unsigned char alpha) {
    SetRect(rect);
    SetTransInfo(scaleX, scaleY, angle, alpha, 0);
    RebuildQuad();
}

void CMoveArea::SetMoveArea(int type, CFRect rect, float scaleX, float scaleY, float angle, unsigned char alpha) {
    SetType(type);
    SetMoveArea(rect, scaleX, scaleY, angle, alpha);
}

void CMoveArea::SetMoveArea(CFPoint center, float scaleX, float scaleY, float angle, unsigned char alpha) {
    SetMoveArea(Area().EdgeArea(center, Size(), LRTB_CENTER), scaleX, scaleY, angle, alpha);
}

void CMoveArea::MoveAreaVec(CFPoint offset) {
    MoveArea(offset, /*absolute=*/false);
    RebuildQuad();
}

void CMoveArea::SetVec(tagVector3 const* corners) {
    if (corners) std::copy_n(corners, m_tQuad.size(), m_tQuad.begin());
}

CFRect CMoveArea::GetTransArea() const { return ScaleCenter(m_fScaleX, m_fScaleY); }

CFRect CMoveArea::Contact() const { return ContactArea(Area(), m_ptContact); }

bool CMoveArea::Clash(CFRect rect) const { return rect.IsUsable() && !Contact().OutSideRect(rect); }

bool CMoveArea::Clash(CFRect rect, float share) const {
    if (!rect.IsUsable()) return false;
    CFRect const contact = Contact();
    CFRect const overlap = contact.IntersectRect(rect);
    return overlap.IsUsable() && overlap.AreaMath() / contact.AreaMath() >= share;
}

bool CMoveArea::TouchVec(CFPoint point) const { return CVertex::CollisionToClash(m_tQuad.data(), point); }

bool CMoveArea::ClashVec(tagVector3 const* quad) const { return quad && CVertex::IsClashVec(m_tQuad.data(), quad); }

CFRect CMoveArea::GetObjectView(tagObjectView* view, tagVector3* corners) const {
    if (!view) return {};
    CFRect const drawn = GetTransArea();
    view->SetType(GetType());
    view->m_bImageChange = true;
    view->m_rcArea = drawn;
    view->m_ptPos = drawn.TopLeft();
    view->m_nState = IsPlay();
    view->m_ptScale = {m_fScaleX, m_fScaleY};
    view->m_fRotate = m_fRotate;
    tagViewColor color = view->GetColor();
    color.alpha = m_nAlpha;
    view->SetColor(color);
    view->m_bVisible = drawn.IsUsable() && !IsNonShow() && Event() != kHiddenEvent;
    view->m_nBlend = m_nBright;
    view->SetUserFloat(0, m_ptContact.x);
    view->SetUserFloat(1, m_ptContact.y);
    if (corners) std::ranges::copy(m_tQuad, corners);
    return drawn;
}

int CMoveArea::StartUpdate() {
    int const result = CTransInfoMgr::StartUpdate();
    m_ptStartPos = Center();
    m_tEndTransInfo.m_ptPos += Center();
    return result;
}

int CMoveArea::EndUpdate() {
    int const result = CTransInfoMgr::EndUpdate();
    if (result & MOVEEND_CLEARAREA) ClearMoveArea();
    return result;
}

void CMoveArea::TransInfoUpdate(tagTransInfo change) {
    // A key without a code ends the hiding, but leaves alone any other event that the owner has set.
    if (change.m_nReserved != 0 || Event() == kHiddenEvent) Event(change.m_nReserved);
    MoveAreaVec(change.m_ptPos);
}

void CMoveArea::RebuildQuad() {
    CVertex::MakeScaleRotate(m_tQuad.data(), Area(), m_fScaleX, m_fScaleY, m_fRotate * kDegreeToRadian);
}
