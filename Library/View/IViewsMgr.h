#pragma once

#include <string>

#include "Library/Base/Base.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/View/IViews.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/ViewWalks.h"

/// Shows a whole set of groups: view list i follows group i. It owns its lists, keyed by their base ids, and is their
/// delegate. Used with `CTIViewDraw`.
template <class N, class T>
class CTIViewsMgr : public CTPairPVector<unsigned int, CTIViews<N, T>>, public virtual CBase {
public:
    using Views = CTIViews<N, T>;

    CTIViewsMgr() { InitTIViewsMgr(); }
    ~CTIViewsMgr() override { FreeTIViewsMgr(); }

    void InitTIViewsMgr() {}
    void FreeTIViewsMgr() {}

    int TotalTIViewsMgr() const { return this->TotalVector(); }
    bool GetTIViewsMgr(int index, unsigned int& key, Views** views) const {
        return this->GetVectorPtr(index, key, views);
    }
    /// Appends lists until `index` exists. `deleteViews` is for that list's `SetDelOrRemove`.
    bool AddOverTIViewsMgr(int index, Views** views, bool deleteViews);
    /// Both ends are included, and clipped.
    bool DelTIViewsMgr(int first, int last) { return this->DelVector(first, last); }

    /// Makes lists and views match the groups, and keys each group with the id of its list. Null changes nothing.
    virtual void MakeObjectViewMgrs(N* owner, CObjectViewMgrs* groups);
    virtual void MakeObjectViewMgr(int groupIndex, N* owner, Views* views, CObjectViewMgr* group);
    /// The image of a record; false for none.
    virtual bool TypeToString(int /*groupIndex*/, tagType /*type*/, std::string& /*name*/) { return false; }

    // These walk the lists as a list walks its views.

    virtual int OnProcess(double dt);
    virtual int OnTouch(int phase, CFPoint point, double time, double time2);
    virtual int OnDraw();

private:
    std::string m_strName;  ///< Kept for its memory.
};

template <class N, class T>
bool CTIViewsMgr<N, T>::AddOverTIViewsMgr(int index, Views** views, bool deleteViews) {
    if (!this->AddOverVector(index, views)) return false;
    this->ChangeID(index, (*views)->GetBaseID());
    (*views)->SetBase(this);
    (*views)->SetDelOrRemove(deleteViews);
    return true;
}

template <class N, class T>
void CTIViewsMgr<N, T>::MakeObjectViewMgrs(N* owner, CObjectViewMgrs* groups) {
    if (!groups) return;
    for (int i = 0; i < groups->TotalObjectViewMgrs(); ++i) {
        CObjectViewMgr* group = nullptr;
        Views* views = nullptr;
        if (!groups->GetObjectViewMgrsPtr(i, &group)) continue;
        if (!this->GetVectorPtr(i, &views) && !AddOverTIViewsMgr(i, &views, true)) continue;
        MakeObjectViewMgr(i, owner, views, group);
        groups->ChangeIDObjectViewMgrs(i, views->GetBaseID());
    }
    DelTIViewsMgr(groups->TotalObjectViewMgrs(), TotalTIViewsMgr() - 1);
}

template <class N, class T>
void CTIViewsMgr<N, T>::MakeObjectViewMgr(int groupIndex, N* owner, Views* views, CObjectViewMgr* group) {
    if (!views || !group) return;
    auto const nameOf = [&](tagType const& type) {
        return TypeToString(groupIndex, type, m_strName) ? &m_strName : nullptr;
    };
    views->FollowGroup(owner, *group, 0, nameOf, [](T&) {});
}

template <class N, class T>
int CTIViewsMgr<N, T>::OnProcess(double dt) {
    return viewwalks::Step(*this, dt);
}

template <class N, class T>
int CTIViewsMgr<N, T>::OnTouch(int phase, CFPoint point, double time, double time2) {
    return viewwalks::Touch(*this, phase, point, time, time2);
}

template <class N, class T>
int CTIViewsMgr<N, T>::OnDraw() {
    return viewwalks::Draw(*this);
}
