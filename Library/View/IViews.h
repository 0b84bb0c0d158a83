#pragma once

#include <string>

#include "Library/Base/Base.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/Base/Time/VString.h"
#include "Library/View/AlignView.h"
#include "Library/View/IView.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/ViewWalks.h"

/// The part of a view list that is the same for every class of view: image names, own group and deferred deletion.
class CTIViewsBase : public virtual CBase {
public:
    /// In place of a z order: the group's index.
    static constexpr int kGroupOrder = -1;

    /// Returns the new name's index.
    int AddString(std::string const& name) { return m_cVString.AddString(name); }
    void DelString() { m_cVString.DelString(); }
    int TotalString() const { return m_cVString.TotalVector(); }
    /// The image of a record: name `Type` - 1. Both forms fall back on name 0; false leaves a view its image.
    virtual bool TypeToString(tagType type, std::string& name);
    /// The image of a value in a row: name `value`.
    virtual bool TypeToString(int value, std::string& name);

    /// A group for records that no game process publishes.
    CObjectViewMgr* GetObjectViewMgr() { return &m_cObjectViewMgr; }

    /// Queues views on VIEWMESSAGE_CLEAR and VIEWMESSAGE_CLEAR_ALL. An override calls it first.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// Queues all views.
    virtual void MakeOnDelete() = 0;
    /// Drops the queued views. Every step, touch and drawing starts with this.
    virtual void OnDelete();
    /// Drops a view, with VIEWMESSAGE_DELETE. Returns the index that it had, but 0 too when there is no such view.
    virtual int FindDelTIViews(unsigned int id) = 0;

    CVString m_cVString;  ///< The image names.

protected:
    CTIViewsBase();
    ~CTIViewsBase() override;

    /// Tells the delegate, and then the list itself.
    void Notify(unsigned code, unsigned int id) {
        if (IsDBaseID()) {
            SendDBBaseMessage(code, 0, {id, id});
        } else {
            // All that the sender would do, without its detours: this goes out for every view in every frame.
            BaseMessage(GetBaseID(), GetBaseID(), code, 0, {id, id});
        }
    }

    /// The name that `TypeToString` gives unless it is overridden, as it lies in the list; null for none.
    std::string const* ListedName(tagType type) const { return NameOrFirst(type.Type() - 1); }
    static int OrderOf(int groupIndex, int z) { return z == kGroupOrder ? groupIndex : z; }

    CTVector<unsigned int> m_cDeleteIDs;

private:
    std::string const* NameOrFirst(int index) const;

    CObjectViewMgr m_cObjectViewMgr;
};

/// Shows one group of records as views of class T under a parent of type N. The views are keyed by their base ids.
///
///     m_cStars.AddString("star.png");                                 // once
///     m_cStars.MakeObjectTIViews(kStars, this, groups, kGroupOrder);  // each frame, after the process has stepped
///
/// Record i is shown by view i, so a view shows another record when one before it goes. Derived lists choose images in
/// `TypeToString` and dress views in `BaseMessage`: see VIEWMESSAGE_CREATE and those beside it.
template <class N, class T>
class CTIViews : public CTPairPVector<unsigned int, T>, public CTIViewsBase {
public:
    CTIViews() { InitTIViews(); }
    ~CTIViews() override { FreeTIViews(); }

    void InitTIViews() { m_bDelete = false; }
    void FreeTIViews() { DelTIViews(); }

    int TotalTIViews() const { return this->TotalVector(); }
    bool GetTIViews(int index, unsigned int& key, T** view) const { return this->GetVectorPtr(index, key, view); }
    /// The view's index, or -1.
    int FindTIViews(unsigned int id, T** view) const;
    /// Creates the view for the index after the last, and hangs it under `parent`.
    bool AddOverTIViews(int index, N* parent, T** view, int z);

    /// Whether dropped views are deleted, or left to whoever holds their pointers. Engine nodes are released either
    /// way.
    void SetDelOrRemove(bool deleteViews) { m_bDelete = deleteViews; }
    /// These two send no message. Both ends are included, and clipped to the list.
    void DelTIViews(int first, int last);
    void DelTIViews();
    int FindDelTIViews(unsigned int id) override;
    void MakeOnDelete() override;

    /// Makes the views match the records of a group. Without such a group they stay as they are. Handlers must leave
    /// the fit and the parent's size alone meanwhile: a change may show only in the next call.
    virtual void MakeObjectTIViews(int groupIndex, N* parent, CObjectViewMgrs* groups, int z);
    virtual void MakeObjectTIViews(int groupIndex, N* parent, CObjectViewMgr* group, int z);
    /// From the list's own group.
    virtual void MakeObjectTIViews(int groupIndex, N* parent, int z);
    /// The pairing behind them. `nameOf(type)` points to the image's name or is null; `shown(view)` follows each
    /// record.
    template <class NameOf, class Shown>
    void FollowGroup(N* parent, CObjectViewMgr& group, int z, NameOf nameOf, Shown shown);

    /// Sends a message about the view at `index` to the delegate.
    virtual bool SetTIViewsMessage(int index, int code, int value);

    // Each answers as the last view that it reached, 0 without views.

    virtual int OnProcess(double dt);
    /// With the process clock for both times.
    virtual int OnTouch(int phase, CFPoint point);
    /// Reaches every view, from the last to the first.
    virtual int OnTouch(int phase, CFPoint point, double time, double time2);
    virtual int OnDraw();

    // Rows, laid out as by `CAlignView` with ALIGN_ flags

    virtual void AlignTIViews(N* parent, CFPoint start, CFPoint gap, float scaleX, float scaleY, int flags, int first,
                              int last);
    /// A view for each value, showing the name of that index.
    virtual void VectorTIViews(N* parent, CTVector<int>* values, CFPoint start, CFPoint gap, float scaleX, float scaleY,
                               int flags, int z);
    /// A number, whose digits are the names 0 to 9.
    virtual void ValueTIViews(N* parent, long long value, CFPoint start, CFPoint gap, float scaleX, float scaleY,
                              int flags, int z);
    /// With the name `separator` between groups of three digits, and the name `tail` at the end unless it is -1.
    virtual void ValueTIViews(N* parent, long long value, int separator, int tail, CFPoint start, CFPoint gap,
                              float scaleX, float scaleY, int flags, int z);

private:
    static constexpr bool IsCounted() {
        return requires(T * view) { view->retain(); };
    }
    static void Detach(T& view);
    void DropEntries(int first, int last);

    bool m_bDelete = false;
    int m_nShowing = 0;     ///< The index being updated: handlers look its id up for every view in every frame.
    std::string m_strName;  ///< Kept for its memory, since records may ask for their image in every frame.
};

template <class N, class T>
int CTIViews<N, T>::FindTIViews(unsigned int id, T** view) const {
    unsigned int key = 0;
    int const index = this->GetID(m_nShowing, key) && key == id ? m_nShowing : this->FindBeginVector(id);
    this->GetVectorPtr(index, view);
    return index;
}

template <class N, class T>
[[gnu::noinline]] bool CTIViews<N, T>::AddOverTIViews(int index, N* parent, T** view, int z) {
    if (!view || !this->AddOverVector(index, 0, view)) return false;
    unsigned int const id = (*view)->GetBaseID();
    this->ChangeID(index, id);
    (*view)->SetBaseView(parent, z);
    Notify(VIEWMESSAGE_CREATE, id);
    return true;
}

template <class N, class T>
void CTIViews<N, T>::Detach(T& view) {
    // An engine view gives up a reference as it leaves its parent, but the list's own must last as long as its entry.
    if constexpr (IsCounted()) {
        if (view.GetBaseView()) view.retain();
    }
    view.RemoveBaseView();
}

template <class N, class T>
void CTIViews<N, T>::DropEntries(int first, int last) {
    if (m_bDelete || IsCounted()) {
        this->DelVector(first, last);
    } else {
        this->RemoveVector(first, last);
    }
}

template <class N, class T>
[[gnu::noinline]] void CTIViews<N, T>::DelTIViews(int first, int last) {
    if (!this->ClipEntryRange(first, last)) return;
    for (int i = first; i <= last; ++i) {
        if (T* view = nullptr; this->GetVectorPtr(i, &view)) Detach(*view);
    }
    DropEntries(first, last);
}

template <class N, class T>
void CTIViews<N, T>::DelTIViews() {
    DelTIViews(0, TotalTIViews() - 1);
    m_cDeleteIDs.DelVector();
}

template <class N, class T>
int CTIViews<N, T>::FindDelTIViews(unsigned int id) {
    T* view = nullptr;
    int const index = FindTIViews(id, &view);
    if (!view) return 0;
    Detach(*view);
    Notify(VIEWMESSAGE_DELETE, id);
    // A handler may have dropped views itself.
    int const indexNow = this->FindBeginVector(id);
    DropEntries(indexNow, indexNow);
    return index;
}

template <class N, class T>
void CTIViews<N, T>::MakeOnDelete() {
    for (auto const& [id, view] : *this) m_cDeleteIDs.AddVector(id);
}

template <class N, class T>
void CTIViews<N, T>::MakeObjectTIViews(int groupIndex, N* parent, CObjectViewMgrs* groups, int z) {
    CObjectViewMgr* group = nullptr;
    if (groups && groups->GetObjectViewMgrsPtr(groupIndex, &group)) MakeObjectTIViews(groupIndex, parent, group, z);
}

template <class N, class T>
void CTIViews<N, T>::MakeObjectTIViews(int groupIndex, N* parent, int z) {
    MakeObjectTIViews(groupIndex, parent, GetObjectViewMgr(), z);
}

template <class N, class T>
void CTIViews<N, T>::MakeObjectTIViews(int groupIndex, N* parent, CObjectViewMgr* group, int z) {
    if (!group) return;
    FollowGroup(
        parent, *group, OrderOf(groupIndex, z),
        [this](tagType const& type) { return TypeToString(type, m_strName) ? &m_strName : nullptr; },
        [this](T& view) { Notify(VIEWMESSAGE_UPDATE, view.GetBaseID()); });
}

// Every record passes here in every frame, so all that this calls is inlined (see Inlining.cmake). What is seldom
// needed is marked `noinline`, to keep the loop small.
template <class N, class T>
template <class NameOf, class Shown>
[[gnu::flatten]] void CTIViews<N, T>::FollowGroup(N* parent, CObjectViewMgr& group, int z, NameOf nameOf, Shown shown) {
    int const count = group.TotalObjectViewMgr();
    int const reserved = group.GetReserved();
    auto const preparedParent = T::PrepareParent(parent);
    for (int i = 0; i < count; ++i) {
        m_nShowing = i;
        T* view = nullptr;
        tagObjectView* record = nullptr;
        bool const isNew = !this->GetVectorPtr(i, &view);
        if ((isNew && !AddOverTIViews(i, parent, &view, z)) || !group.GetObjectViewMgrPtr(i, &record)) continue;

        view->TakeType(*record);
        if (isNew || record->m_bImageChange) {
            if (std::string const* const name = nameOf(*record)) view->ChangeView(*name);
        }
        view->SetView(preparedParent, record, reserved);
        shown(*view);
    }
    DelTIViews(count, TotalTIViews() - 1);
}

template <class N, class T>
bool CTIViews<N, T>::SetTIViewsMessage(int index, int code, int value) {
    T* view = nullptr;
    if (!this->GetVectorPtr(index, &view)) return false;
    SendDBaseMessage(static_cast<unsigned>(code), value, {view->GetBaseID(), view->GetBaseID()});
    return true;
}

template <class N, class T>
int CTIViews<N, T>::OnProcess(double dt) {
    OnDelete();
    return viewwalks::Step(*this, dt);
}

template <class N, class T>
int CTIViews<N, T>::OnTouch(int phase, CFPoint point) {
    double const now = CProcessSkip::GetProcess();
    return OnTouch(phase, point, now, now);
}

template <class N, class T>
int CTIViews<N, T>::OnTouch(int phase, CFPoint point, double time, double time2) {
    OnDelete();
    return viewwalks::Touch(*this, phase, point, time, time2);
}

template <class N, class T>
int CTIViews<N, T>::OnDraw() {
    OnDelete();
    return viewwalks::Draw(*this);
}

template <class N, class T>
void CTIViews<N, T>::AlignTIViews(N* parent, CFPoint start, CFPoint gap, float scaleX, float scaleY, int flags,
                                  int first, int last) {
    CAlignView<N, T>::SetPos(parent, this, start, gap, scaleX, scaleY, flags, first, last);
}

template <class N, class T>
void CTIViews<N, T>::VectorTIViews(N* parent, CTVector<int>* values, CFPoint start, CFPoint gap, float scaleX,
                                   float scaleY, int flags, int z) {
    if (!values) return;
    for (int i = 0; i < values->TotalVector(); ++i) {
        T* view = nullptr;
        if (!this->GetVectorPtr(i, &view) && !AddOverTIViews(i, parent, &view, z)) continue;
        if (TypeToString((*values)[i], m_strName)) view->ChangeView(m_strName);
        Notify(VIEWMESSAGE_UPDATE, view->GetBaseID());
    }
    DelTIViews(values->TotalVector(), TotalTIViews() - 1);
    AlignTIViews(parent, start, gap, scaleX, scaleY, flags, 0, 0);
}

template <class N, class T>
void CTIViews<N, T>::ValueTIViews(N* parent, long long value, CFPoint start, CFPoint gap, float scaleX, float scaleY,
                                  int flags, int z) {
    CTVector<int> digits;
    ToString::ValueToVector(value, &digits);
    VectorTIViews(parent, &digits, start, gap, scaleX, scaleY, flags, z);
}

template <class N, class T>
void CTIViews<N, T>::ValueTIViews(N* parent, long long value, int separator, int tail, CFPoint start, CFPoint gap,
                                  float scaleX, float scaleY, int flags, int z) {
    CTVector<int> digits;
    ToString::ValueToVector(value, &digits, separator, tail);
    VectorTIViews(parent, &digits, start, gap, scaleX, scaleY, flags, z);
}
