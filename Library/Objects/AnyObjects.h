#pragma once

#include <ranges>
#include <utility>

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Objects/ObjectBase.h"

/// The objects of a keyed list, whatever their type, and whether or not the list owns them. Good for one call: it
/// refers to the list, which may be null.
class CAnyObjects {
public:
    // Implicit, so that what works on objects takes any list.
    template <class ID, class T>
    CAnyObjects(CTPairVector<ID, T*> const* objects) : CAnyObjects(objects, /*owned=*/false) {}
    template <class ID, class T>
    CAnyObjects(CTPairPVector<ID, T> const* objects) : CAnyObjects(objects, /*owned=*/true) {}

    int Total() const { return m_total; }
    /// Null when there is none, or none any more.
    CObject_Base* operator[](int index) const { return m_get ? m_get(m_list, index) : nullptr; }
    bool IsOwned() const { return m_owned; }
    /// For `CObject_Pass`.
    auto Entries() const {
        return std::views::iota(0, m_total) |
               std::views::transform([objects = *this](int i) { return std::pair(i, objects[i]); });
    }

    // They move as one: the first that has an area leads, and the others take its step, wherever in the list they are.
    // Without a leader each moves by itself. Those with any of the OBJECT_INFO_ bits `fixed` stay. See `CObject_Base`.

    CFPoint Move(CFPoint point, bool to, CFRect const* limit, unsigned fixed = 0) const;
    CFPoint MoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre, CFRect const* limit,
                     unsigned fixed = 0) const;

    /// For their container: cuts all by the same area. Whether anything is left to be seen.
    int SetClipArea(CFRect clip) const;

private:
    template <class List>
    CAnyObjects(List const* objects, bool owned)
        : m_list(objects),
          m_get(objects ? Get<List> : nullptr),
          m_total(objects ? objects->TotalVector() : 0),
          m_owned(owned) {}

    CObject_Base* FindLeader(unsigned fixed) const;

    template <class List>
    static CObject_Base* Get(void const* list, int index) {
        List const& objects = *static_cast<List const*>(list);
        return objects.IsUsableArray(index) ? &*objects[index].second : nullptr;
    }

    void const* m_list;
    CObject_Base* (*m_get)(void const* list, int index);
    int m_total;
    bool m_owned;
};
