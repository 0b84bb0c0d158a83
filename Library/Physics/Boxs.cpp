/*
 * Takes records and their bodies out of a set without disturbing a step that is under way.
 * Requests to remove go through `Remove`, which acts at once or, while the records are stepped or
 * the body can't be changed, puts the id into `m_cDeleteID`. `Update` works off that queue first
 * and only then steps the records, destroying those that report their end. Deleting leaves the
 * body in the world and merely cuts its link to the record.
 */
#include "Library/Physics/Boxs.h"

#include "Library/Physics/Box2D.h"

namespace {

/// Box2D's world finds the record through the body's user data, which must not outlive it.
void ForgetRecord(CBox const& box) {
    if (box.m_pBody) box.m_pBody->GetUserData().pointer = 0;
}

// The record lets go of the body, so that it holds no dangling pointer.
void DestroyBody(CBox& box) {
    if (box.m_pBody) box.m_pBody->GetWorld()->DestroyBody(box.m_pBody);
    box.SetBox(nullptr);
}

}  // namespace

CBoxs::~CBoxs() = default;

bool CBoxs::DelBoxs(int index) {
    CBox* box = nullptr;
    if (GetVectorPtr(index, &box)) ForgetRecord(*box);
    return DelVector(index);
}

void CBoxs::DelBoxs() {
    // An empty set gives index -1, whose failed deletion ends the loop.
    while (DelBoxs(TotalBoxs() - 1)) {
    }
}

int CBoxs::FindDelBoxs(unsigned int id) {
    int const index = FindBeginVector(id);
    DelBoxs(index);
    return index;
}

bool CBoxs::NextDelBoxs(CBox** out) {
    int const index = CurIterater();
    return DelBoxs(index) && GetVectorPtr(index, out);
}

int CBoxs::Update(double dt) {
    OnDelete();
    int result = 0;
    // While this is set `Remove` only queues, so a record that asks for removals in its own update
    // can't shift the list under the loop.
    m_bStepping = true;
    for (int i = 0; i < TotalBoxs();) {
        CBox* box = nullptr;
        if (GetVectorPtr(i, &box)) result = box->Update(dt);
        // The index stays after a removal, because the next record has moved into its place.
        if (box && box->m_pBody && result & PROCESS_END) {
            DestroyBody(*box);
            DelVector(i);
        } else {
            ++i;
        }
    }
    m_bStepping = false;
    return result;
}

void CBoxs::MakeOnDelete() {
    for (auto const& [id, box] : *this) m_cDeleteID.AddVector(id);
}

void CBoxs::OnDelete() {
    // Each removal queues its id once more: the world reports the body that goes.
    for (int i = 0, count = m_cDeleteID.TotalVector(); i < count; ++i) RemoveIDBoxs(m_cDeleteID[i]);
    m_cDeleteID.DelVector();
}

int CBoxs::SetTimerBoxs(b2Body* body, double seconds, int action) {
    CBox* box = nullptr;
    return FindBoxs(body, &box) < 0 ? 0 : box->PlayTimer(seconds, 0, action);
}

int CBoxs::DelTimerBoxs(b2Body* body, double seconds) { return SetTimerBoxs(body, seconds, BOXACTION_DELETE); }

int CBoxs::SetTransformBoxs(b2Body* body, bool on) {
    CBox* box = nullptr;
    if (FindBoxs(body, &box) < 0) return 0;
    box->SetTransform(on);
    return 1;
}

// The body leads to its record, whose id is then looked up here, so that a record of another set
// isn't taken for one of this set by its body alone.
int CBoxs::FindBoxs(b2Body* body, CBox** out) const {
    CBox const* const box = CBox::OfBody(body);
    return box ? FindBoxs(box->GetBaseID(), out) : -1;
}

int CBoxs::RemoveBoxs(b2Body* body) {
    CBox const* const box = CBox::OfBody(body);
    return box ? RemoveIDBoxs(box->GetBaseID()) : -1;
}

int CBoxs::RemoveIDBoxs(unsigned int id) {
    int const index = FindBeginVector(id);
    return index >= 0 && Remove(index) ? index : 0;
}

int CBoxs::RemoveBoxs(unsigned int index) { return Remove(static_cast<int>(index)); }

void CBoxs::RemoveBoxs() {
    // From the back, so that removals don't shift the records still to come. Those merely queued
    // stay in the list, and then the queue must stay too.
    for (int i = TotalBoxs() - 1; i >= 0; --i) Remove(i);
    if (IsEmpty()) m_cDeleteID.DelVector();
}

// True also when the removal is only queued.
bool CBoxs::Remove(int index) {
    CBox* box = nullptr;
    if (!GetVectorPtr(index, &box)) return false;
    if (m_bStepping || (box->m_pBody && !CBox2D::IsChangeable(box->m_pBody))) {
        m_cDeleteID.AddVector(box->GetBaseID());
    } else {
        DestroyBody(*box);
        DelVector(index);
    }
    return true;
}

CFRect CBoxs::GetObjectView_Box(int index, tagObjectView* view, tagVector3* vertices, int& count) const {
    CBox* box = nullptr;
    return GetVectorPtr(index, &box) ? box->GetObjectView_Box(view, vertices, count) : CFRect();
}

int CBoxs::BaseMessage(unsigned receiver, unsigned /*sender*/, unsigned code, int /*value*/, tagHyperUInt payload) {
    if (IsBaseID(receiver) && code == BOXMESSAGE_REMOVE) m_cDeleteID.AddVector(payload.GetInt(0));
    return 0;
}
