#pragma once

#include <array>

/// A pool of the ids 0 to SIZE − 1 that always hands out the smallest free one.
template <int SIZE>
class CTMappingID {
public:
    static constexpr int kNoId = -1;

    struct tagMappingTable {
        bool used = false;
        int nextFree = kNoId;       ///< The free ids are linked in ascending order.
        int previousTaken = kNoId;  ///< The last taken id at the time this one was taken.
    };

    CTMappingID() { InitMappingID(); }
    virtual ~CTMappingID() = default;

    /// Frees every id.
    void InitMappingID() {
        for (int id = 0; id < SIZE; ++id) m_table[id] = {.nextFree = id + 1 < SIZE ? id + 1 : kNoId};
        m_firstFree = 0;
        m_lastTaken = kNoId;
        m_usedCount = 0;
    }
    void FreeMappingID() {}

    /// Takes an id. False and `kNoId` when none is free.
    bool UsedMappingID(int& id) {
        id = m_firstFree == kNoId ? kNoId : FindEmptyMappingID(m_firstFree);
        if (id == kNoId) return false;
        tagMappingTable& entry = m_table[id];
        entry.used = true;
        entry.previousTaken = m_lastTaken;
        m_lastTaken = id;
        m_firstFree = IsUsed(entry.nextFree) ? kNoId : entry.nextFree;
        ++m_usedCount;
        return true;
    }

    /// Gives an id back; one that is free already is accepted. False for an id outside the pool.
    bool UnUsedMappingID(int id) {
        if (!IsUsed(id)) return IsInPool(id);
        m_table[id].used = false;
        if (id == m_lastTaken) {
            m_lastTaken = m_table[id].previousTaken;
        } else {
            FindPrev(id);
        }
        if (m_firstFree == kNoId || m_firstFree > id) {
            m_table[id].nextFree = m_firstFree;
            m_firstFree = id;
        } else if (!FindNext(m_firstFree, id)) {
            return false;
        }
        --m_usedCount;
        return true;
    }

    /// The first free id from `start` on, going round; `kNoId` when there is none.
    int FindEmptyMappingID(int start) const {
        if (!IsInPool(start)) start = 0;
        for (int step = 0; step < SIZE; ++step) {
            int const id = (start + step) % SIZE;
            if (!IsUsed(id)) return id;
        }
        return kNoId;
    }

    /// Links `id` into the free list at its place, which is searched from the free id `from`.
    bool FindNext(int from, int id) {
        if (!IsInPool(from) || !IsInPool(id)) return false;
        while (m_table[from].nextFree != kNoId && m_table[from].nextFree < id) {
            from = m_table[from].nextFree;
            if (IsUsed(from)) return false;
        }
        m_table[id].nextFree = m_table[from].nextFree;
        m_table[from].nextFree = id;
        return true;
    }

    /// Passes the `previousTaken` link of `id` on to the first used id from there upward.
    bool FindPrev(int id) {
        if (!IsInPool(id) || m_table[id].previousTaken == kNoId) return false;
        for (int heir = id; heir < SIZE; ++heir) {
            if (!IsUsed(heir)) continue;
            m_table[heir].previousTaken = m_table[id].previousTaken;
            return true;
        }
        return false;
    }

private:
    static bool IsInPool(int id) { return id >= 0 && id < SIZE; }
    bool IsUsed(int id) const { return IsInPool(id) && m_table[id].used; }

    std::array<tagMappingTable, SIZE> m_table;
    int m_firstFree = 0;
    int m_lastTaken = kNoId;
    int m_usedCount = 0;
};
