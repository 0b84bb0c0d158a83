/*
 * Supplies the shared behaviour of views on top of a few getters and setters that concrete views
 * override. Placement calls arrive in design values, pass through `OnTransformView`, where
 * `gtResizeInfo` fits them, and end in the node-value `SetView`. Moves and transform keys start
 * from `GetAreaView`, so that getter must agree with what was last set.
 */
#include "Library/View/IView.h"

#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"

template <class N>
void CTIViewBase<N>::TransInfoUpdate(tagTransInfo change) {
    // The key's position is added to the present corner, so it must be a step: a corner at (10,
    // 20) and a step of (3, 0) give (13, 20). Scale and rotation come from this object's members,
    // not from `change`.
    SetView(GetBaseView(), GetAreaView().TopLeft() + change.m_ptPos, m_fScaleX, m_fScaleY, m_fRotate);
}

template <class N>
void CTIViewBase<N>::ClearView() {
    // The view survives this call, because a list that receives the message only queues the id.
    SendDBaseMessage(VIEWMESSAGE_CLEAR, 0, {GetBaseID(), GetBaseID()});
}

template <class N>
bool CTIViewBase<N>::IsAreaView(CFPoint point) const {
    return GetAreaView().PtInRect(point);
}

template <class N>
CFPoint CTIViewBase<N>::OnAreaView(float scaleX, float scaleY) const {
    return GetSizeView() * CFPoint(scaleX, scaleY);
}

template <class N>
CFRect CTIViewBase<N>::OnOriginView() const {
    return gtResizeInfo.Origin_LRTBFromLRBT(GetPosView(), GetAnchorView(), GetSizeView(), GetScaleView(),
                                            GetBaseSizeView(), false);
}

template <class N>
void CTIViewBase<N>::SetView(N* parent, CFPoint topLeft, float scaleX, float scaleY) {
    OnTransformView(parent, topLeft, scaleX, scaleY, false);
}

template <class N>
void CTIViewBase<N>::SetView(N* parent, CFPoint topLeft, float scaleX, float scaleY, float rotation) {
    OnTransformView(parent, topLeft, scaleX, scaleY, false);
    // The angle is set separately because the transform ends in a call that carries only position
    // and scale.
    SetView(rotation);
}

template <class N>
void CTIViewBase<N>::SetView(N* parent, tagObjectView* record, int) {
    OnTransformView(parent, record, false);
}

template <class N>
CFPoint CTIViewBase<N>::OnMoveView(CFPoint point, bool absolute) {
    return MoveAtScale(GetScaleView(), point, absolute);
}

template <class N>
CFPoint CTIViewBase<N>::OnMoveScaleView(float scale, CFPoint point, bool absolute) {
    return MoveAtScale({scale, scale}, point, absolute);
}

template <class N>
CFPoint CTIViewBase<N>::MoveAtScale(CFPoint scale, CFPoint point, bool absolute) {
    CFPoint corner = GetAreaView().TopLeft();
    // `MovePoint` changes `corner` in place and returns the step. From (10, 20) to an absolute
    // (15, 20) the step is (5, 0).
    CFPoint const step = corner.MovePoint(point, absolute);
    SetView(GetBaseView(), corner, scale.x, scale.y);
    return step;
}

template <class N>
void CTIViewBase<N>::OnTransformView(N*, CFPoint topLeft, float scaleX, float scaleY, bool force) {
    CFPoint scale(scaleX, scaleY);
    CFPoint const pos =
        gtResizeInfo.Transform(scale, topLeft, GetAnchorView(), GetSizeView(), GetBaseSizeView(), force);
    // Passes on `scale` as the fit left it, not the arguments.
    SetView(pos, scale.x, scale.y);
}

template <class N>
void CTIViewBase<N>::OnTransformView(N*, tagObjectView* record, bool force) {
    if (!record) return;
    // A copy, so that the record keeps its design scale and is not fitted again from an already
    // fitted one next time.
    CFPoint scale = record->m_ptScale;
    record->m_ptPos = gtResizeInfo.Transform(scale, record->m_rcArea, GetAnchorView(), GetBaseSizeView(), force);
    SetView(record->m_ptPos, scale.x, scale.y);
}

template <class N>
bool CTIViewBase<N>::OnTouch(int phase, CFPoint point) {
    double const now = CProcessSkip::GetProcess();
    return OnTouch(phase, point, now, now);
}

// The bodies are compiled for these two parent types only. Another one needs a line here and an
// `extern` line in the header, or it will not link.
template class CTIViewBase<engine::Node>;
template class CTIViewBase<CBase>;
