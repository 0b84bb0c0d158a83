#pragma once

#include <concepts>
#include <cstring>
#include <type_traits>
#include <vector>

namespace engine {

/// A list that is written anew from its front, over what stood there, and knows whether that changed anything. Writing
/// the same again allocates nothing.
template <class Item>
class Rewritten {
public:
    void begin() {
        m_size = 0;
        m_changed = false;
    }

    void add(Item const& item) {
        if (m_size == m_items.size()) {
            m_items.push_back(item);
            m_changed = true;
        } else if (m_changed || !isSame(m_items[m_size], item)) {
            m_items[m_size] = item;
            m_changed = true;
        }
        ++m_size;
    }

    /// Drops what is left of before. Did anything change?
    bool end() {
        m_changed |= m_size < m_items.size();
        m_items.resize(m_size);
        return m_changed;
    }

    std::size_t size() const { return m_size; }
    Item const& operator[](std::size_t i) const { return m_items[i]; }
    Item const& back() const { return m_items[m_size - 1]; }
    /// With what is left of before.
    std::vector<Item>& all() { return m_items; }

private:
    static bool isSame(Item const& a, Item const& b) {
        if constexpr (std::equality_comparable<Item>) {
            return a == b;
        } else {
            static_assert(std::is_trivially_copyable_v<Item>);
            return std::memcmp(&a, &b, sizeof a) == 0;
        }
    }

    std::vector<Item> m_items;
    std::size_t m_size = 0;
    bool m_changed = false;
};

}  // namespace engine
