/*
 * Keeps the chain of running passes and the objects that wait for deletion. All walks lie one
 * behind another in one shared row, so passes must end in the reverse order of their start.
 */
#include "Library/Objects/ObjectPass.h"

#include <algorithm>
#include <utility>

#include "Engine/Lasting.h"
#include "Library/Objects/ObjectBase.h"

namespace {

/// Objects die while the process ends too, so this outlives them.
struct Passes {
    std::vector<CObject_Base*> row;
    std::vector<CObject_Base*> deleted;
    CObject_Pass* innermost = nullptr;
};

Passes& passes() { return engine::lasting<Passes>(); }

}  // namespace

CObject_Pass::CObject_Pass(void const* list)
    : m_row(passes().row), m_first(m_row.size()), m_list(list), m_outer(std::exchange(passes().innermost, this)) {}

CObject_Pass::~CObject_Pass() {
    m_row.resize(m_first);
    passes().innermost = m_outer;
    if (m_outer) return;
    // What dies may delete more.
    std::vector<CObject_Base*>& deleted = passes().deleted;
    while (!deleted.empty()) {
        CObject_Base* const object = deleted.back();
        // It leaves the list first, because a destructor may open a pass of its own, which is then
        // the outermost and empties the same list.
        deleted.pop_back();
        delete object;
    }
}

void CObject_Pass::Skip(CObject_Base const* object, void const* list) {
    std::vector<CObject_Base*>& row = passes().row;
    std::size_t end = row.size();
    // Walks of three and two objects make a row of five: the inner one covers 3 to 4, then `end`
    // becomes 3 and the outer one covers 0 to 2.
    for (CObject_Pass const* pass = passes().innermost; pass; pass = pass->m_outer) {
        if (!list || pass->m_list == list) {
            std::replace(row.begin() + pass->m_first, row.begin() + end, const_cast<CObject_Base*>(object),
                         static_cast<CObject_Base*>(nullptr));
        }
        end = pass->m_first;
    }
}

void CObject_Pass::Delete(CObject_Base* object) {
    if (passes().innermost) {
        passes().deleted.push_back(object);
    } else {
        delete object;
    }
}
