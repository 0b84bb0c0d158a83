#pragma once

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

private:
    template <class List>
    CAnyObjects(List const* objects, bool owned)
        : m_list(objects),
          m_get(objects ? Get<List> : nullptr),
          m_total(objects ? objects->TotalVector() : 0),
          m_owned(owned) {}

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
