/*
 * Counts ids up atomically; relaxed order is enough, since only uniqueness matters.
 */
#include "Library/Base/UniqueID.h"

#include <atomic>

unsigned MakeUniqueID() {
    static constinit std::atomic<unsigned> next = 0x10000;
    return next.fetch_add(1, std::memory_order_relaxed);
}
