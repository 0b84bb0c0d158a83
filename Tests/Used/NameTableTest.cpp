/*
 * Fills two tables from the same groups, once with each kind of key, and checks that names, order
 * and folders agree while a search by key does not.
 */
#include "Used/NameTable.h"

#include <gmock/gmock.h>

#include "Library/Base/Time/VString.h"
#include "Used/ResourceMgr.h"

TEST(NameTable, RunsBecomeNumberedNamesWithTheKeysAskedFor) {
    // Three runs make four names: the index runs on from back.png at 0 through mon_09.png at 1 and
    // mon_10.png at 2 to 50%.png at 3.
    static constexpr NameRun kSky[] = {"back.png", {"mon_%02d.png", 9, 10}, "50%%.png"};
    static constexpr NameRun kDigits[] = {{"no_%d.png", 0, 1}};
    static constexpr NameGroup kGroups[] = {{"sky", kSky}, {"", kDigits}};

    CResourceMgr byIndex, byGroup;
    FillNames(byIndex, kGroups, EntryKey::Index);
    FillNames(byGroup, kGroups, EntryKey::Group);
    for (CResourceMgr const* const table : {&byIndex, &byGroup}) {
        std::string folder;
        CVString sky, digits;
        EXPECT_TRUE(table->FindResourceMgr(0, folder, &sky));
        EXPECT_TRUE(table->FindResourceMgr(1, &digits));
        EXPECT_EQ(folder, "sky");
        EXPECT_THAT(sky, testing::ElementsAre("back.png", "mon_09.png", "mon_10.png", "50%.png"));
        EXPECT_THAT(digits, testing::ElementsAre("no_0.png", "no_1.png"));
    }
    std::string name;
    EXPECT_EQ(byIndex.FindResourceMgr(0, /*key=*/2, name), 2);
    EXPECT_EQ(byIndex.FindResourceMgr(1, /*key=*/1, name), 1);
    // With group keys the entries of group 0 carry key 0, so key 2 finds nothing.
    EXPECT_EQ(byGroup.FindResourceMgr(0, /*key=*/2, name), -1);
    EXPECT_EQ(byGroup.FindResourceMgr(1, /*key=*/1, name), 0);
}
