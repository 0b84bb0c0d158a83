#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace engine {

/// A list of pointers that may be changed while it is walked. A walk meets each item that stays in the list once, no
/// item after its removal, and none that was appended meanwhile. It allocates nothing.
template <class T>
class WalkList {
public:
    std::vector<T*> const& items() const { return m_items; }

    void append(T* item) { m_items.push_back(item); }

    void insert(std::size_t index, T* item) {
        m_items.insert(m_items.begin() + index, item);
        for (Walk* walk = m_walks; walk; walk = walk->outer) {
            if (index < walk->next) ++walk->next;
            if (index < walk->end) ++walk->end;
        }
    }

    /// False when the item is not in the list.
    bool remove(T const* item) {
        auto const found = std::find(m_items.begin(), m_items.end(), item);
        if (found == m_items.end()) return false;
        std::size_t const index = found - m_items.begin();
        m_items.erase(found);
        for (Walk* walk = m_walks; walk; walk = walk->outer) {
            if (index < walk->next) --walk->next;
            if (index < walk->end) --walk->end;
        }
        return true;
    }

    /// The list itself must outlive the walk.
    template <class Visit>
    void forEach(Visit visit) {
        Walk walk{m_walks, 0, m_items.size()};
        Restore const restore{m_walks, m_walks};
        m_walks = &walk;
        while (walk.next < walk.end) visit(*m_items[walk.next++]);
    }

private:
    struct Walk {
        Walk* outer;
        std::size_t next;
        std::size_t end;
    };

    struct Restore {
        Walk*& walks;
        Walk* before;
        ~Restore() { walks = before; }
    };

    std::vector<T*> m_items;
    Walk* m_walks = nullptr;
};

}  // namespace engine
