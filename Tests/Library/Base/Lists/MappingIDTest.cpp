/*
 * Checks a fixed pool of small ids against a std::set that models the free ones, then tries ids
 * outside the range and a search that wraps round.
 */
#include "Library/Base/Lists/MappingID.h"

#include <gtest/gtest.h>

#include <random>
#include <set>

#include "Tests/Support/Soak.h"

TEST(MappingID, AlwaysHandsOutTheSmallestFreeId) {
    constexpr int kSize = 8;
    CTMappingID<kSize> pool;
    std::set<int> free = {0, 1, 2, 3, 4, 5, 6, 7};
    std::mt19937 random(SoakSeed());
    for (int step = 0; step < SoakCount(100000); ++step) {
        // Draws 0 to 15: below 8 that id is given back, even if it is already free, otherwise an
        // id is taken.
        int id = static_cast<int>(random() % (2 * kSize));
        if (id < kSize) {
            ASSERT_TRUE(pool.UnUsedMappingID(id));
            free.insert(id);
            continue;
        }
        ASSERT_EQ(pool.UsedMappingID(id), !free.empty());
        ASSERT_EQ(id, free.empty() ? -1 : *free.begin());
        // With nothing free id is -1 here, and erasing that changes nothing.
        free.erase(id);
    }
}

TEST(MappingID, RefusesIdsOutsideThePoolAndSearchesRound) {
    CTMappingID<3> pool;
    for (int id = 0; pool.UsedMappingID(id);) continue;
    EXPECT_FALSE(pool.UnUsedMappingID(3) || pool.UnUsedMappingID(-1));
    EXPECT_EQ(pool.FindEmptyMappingID(1), -1);
    pool.UnUsedMappingID(0);
    EXPECT_EQ(pool.FindEmptyMappingID(1), 0);
}
