/*
 * Makes followers go along with a quad that plays keys. Playing, stopping, resetting, updating and
 * keyed moves run inside Lead, which notes where the followers stand, changes the quad, and has
 * Follow turn the result into one key for OnMoveInfoProcess. A plain move skips that key and hands
 * its step to OnMoveProcess. They share m_followed, the quad corner that the followers' places are
 * reckoned from.
 */
#include "Library/Objects/KeyQuad.h"

#include "Library/Objects/ObjectManager.h"

template <class Object>
void CTObject_KeyQuad<Object>::Follow() {
    tagDrawInfo const& quad = *this;
    // Without an area there is no corner to go by. Dropping the old one keeps the followers from
    // jumping when the quad gets an area somewhere else.
    if (!quad.IsDrawArea()) return LeaveFollowers();
    CFPoint const corner = quad.m_rcDst.TopLeft();

    // What the quad shows, as a key, with its points as positions.
    tagMoveInfo key;
    // Only the offset is relative; scale, colour and rotation are the quad's present ones. From a
    // noted corner of (10, 10) to one of (15, 12) the followers go by (5, 2). With none noted they
    // go by nothing.
    key.SetMoveInfo(corner - m_followed.value_or(corner), false);
    key.SetScale(quad.m_ptScale.x, quad.m_ptScale.y, {});
    key.SetAlphaColor(quad.m_nColor);
    key.SetRotate(quad.m_fRotate, quad.GetRotateTrue(), true);
    CFPoint const centre = quad.GetScaleCenter();
    m_followed = corner;
    this->OnMoveInfoProcess(&key, nullptr, &centre, nullptr);
    this->ClipAgain();
}

template <class Object>
auto CTObject_KeyQuad<Object>::Lead(auto change) {
    CObject_Pass const pass;
    // This has to come before the change, which may move the corner. One that is noted already
    // stays, since the followers still stand by it.
    if (!m_followed && this->IsDrawArea()) m_followed = this->m_rcDst.TopLeft();
    auto const result = change();
    if (!this->IsPlayDelay()) Follow();  // Nothing is seen before.
    return result;
}

// The animation

template <class Object>
bool CTObject_KeyQuad<Object>::Play(double time, int mode, int act) {
    return Lead([&] { return CMoveInfoDrawMgr::Play(time, mode, act); });
}

template <class Object>
bool CTObject_KeyQuad<Object>::Stop() {
    return Lead([&] {
        bool const hasKey = CMoveInfoDrawMgr::Stop();
        this->ResetMFRT();
        return hasKey;
    });
}

template <class Object>
bool CTObject_KeyQuad<Object>::ReSet(bool last) {
    return Lead([&] {
        if (this->IsPlayDelay()) this->m_tDelay.Clear();  // It would hide the key.
        bool const hasKey = CMoveInfoDrawMgr::ReSet(last);
        this->ResetMFRT();
        return hasKey;
    });
}

template <class Object>
void CTObject_KeyQuad<Object>::Resume() {
    if (!this->IsPlay()) CMoveInfoDrawMgr::Resume();
}

template <class Object>
int CTObject_KeyQuad<Object>::Update(double dt, bool loop) {
    // An idle quad returns before Lead, so its followers aren't given the same key again in every
    // frame.
    if (!this->IsPlay() && !this->IsPlayDelay()) return 0;
    return Lead([&] { return CMoveInfoDrawMgr::Update(dt, loop); });
}

// Moves

template <class Object>
CFPoint CTObject_KeyQuad<Object>::OnMove(CFPoint point, bool to, CFRect const* limit) {
    // A zero step is no move, but a zero target is a real place.
    if (!to && point.IsClear()) return {};
    CFPoint const step = CMoveInfoDrawMgr::SetMove(point, to, limit, true);
    if (step.IsClear()) return step;
    // The noted corner goes along, or the next Follow would apply this step a second time.
    if (m_followed) *m_followed += step;
    // No limit holds them: the object would come apart at it.
    this->OnMoveProcess(step, false, nullptr);
    return step;
}

template <class Object>
CFPoint CTObject_KeyQuad<Object>::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                             CFRect const* limit) {
    if (!key) return {};
    return Lead([&] {
        tagMoveInfo step;
        CFPoint const placed = tagDrawImageVecTexInfo::SetMove(centre, key, &step, limit, true);
        // The keys shift by the step that came out under the limit, not by the one asked for.
        CMoveInfoMgr::SetMove(step.m_ptPos, false);
        if (applied) applied->SetMoveInfo(&step);
        return placed;
    });
}

// The member definitions are in this source file, so a further base class needs its own line here
// to link.
template class CTObject_KeyQuad<CObject_Base>;
template class CTObject_KeyQuad<CObject_Manager>;
