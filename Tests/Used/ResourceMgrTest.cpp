/*
 * Pins down which arguments of the table are positions and which are keys, and what a failed call
 * leaves in its outputs. The fixture builds two groups whose positions, group keys and entry keys
 * differ, so that a mix-up gives a wrong name or index instead of passing by luck.
 */
#include "Used/ResourceMgr.h"

#include <gmock/gmock.h>

#include "Library/Base/Time/VString.h"

namespace {

using testing::ElementsAre;

/// Positions and keys disagree on both levels.
class ResourceMgr : public testing::Test {
protected:
    // Position 0 gets group key 1 and entry keys 3, 3, 0. Position 1 has no folder, and 7 serves
    // as the key of both group and entry.
    ResourceMgr() {
        table.CreateResourceMgr("cards");
        table.AddResourceMgr(0, 1, 3, "first.png");
        table.AddResourceMgr(0, 1, 3, "second.png");
        table.AddResourceMgr(0, 1, 0, "third.png");
        table.AddResourceMgr(1, 7, "bare.png");
    }

    CResourceMgr table;
    std::string folder = "untouched";
    std::string name = "untouched";
};

}  // namespace

TEST_F(ResourceMgr, GetGoesByPlaceAndFindByTheFirstKey) {
    EXPECT_TRUE(table.GetResourceMgr(0, 1, name));
    EXPECT_EQ(name, "second.png");
    // Here the group is still given by position; only the entry goes by key. Key 3 occurs twice
    // and the first wins.
    EXPECT_EQ(table.FindResourceMgr(0, 3, name), 0);
    EXPECT_EQ(name, "first.png");
    EXPECT_EQ(table.FindResourceMgr(0, 0, folder, name), 2);
    EXPECT_EQ(folder + " " + name, "cards third.png");
    EXPECT_EQ(table.FindSResourceMgr(0, 0, name), 2);
    EXPECT_EQ(name, "cards/third.png");
    EXPECT_TRUE(table.GetSResourceMgr(1, 0, name));
    // The joined form puts in the slash even when the folder is empty.
    EXPECT_EQ(name, "/bare.png");
    EXPECT_EQ(table.FindResourceMgr(1, 7, name), 0);

    // Deletes by position despite its name: first.png goes, not third.png with key 0.
    EXPECT_TRUE(table.FindDelResourceMgr(0, 0));
    EXPECT_EQ(table.FindResourceMgr(0, 3, name), 0);
    EXPECT_EQ(name, "second.png");
}

TEST_F(ResourceMgr, WhatIsAbsentLeavesTheOutputsButTheFolderOfAGroupThatExists) {
    EXPECT_FALSE(table.GetResourceMgr(2, 0, folder, name));
    EXPECT_EQ(table.FindResourceMgr(-1, 3, folder, name), -1);
    EXPECT_FALSE(table.GetSResourceMgr(0, 3, name));
    EXPECT_EQ(table.FindSResourceMgr(0, 4, name), -1);
    // Key 3 exists but position 3 doesn't, so nothing is deleted.
    EXPECT_FALSE(table.FindDelResourceMgr(0, 3));
    EXPECT_EQ(folder, "untouched");

    // The group exists and the entry doesn't: the folder is written, the name is not.
    EXPECT_FALSE(table.GetResourceMgr(0, 3, folder, name));
    EXPECT_EQ(folder, "cards");
    EXPECT_EQ(name, "untouched");
}

TEST_F(ResourceMgr, GrowsUpToAPosition) {
    EXPECT_EQ(table.CreateResourceMgr(3, "late"), 3);
    EXPECT_EQ(table.CreateResourceMgr(-2, "none"), -2);
    EXPECT_FALSE(table.AddResourceMgr(-1, 0, "none.png"));
    // Fails for the null group, yet the table has already grown to position 5, and the new groups
    // at 4 and 5 both have key 9.
    EXPECT_FALSE(table.AddOverResourceMgr(5, 9, nullptr));

    std::vector<std::string> groups;
    for (auto const& [key, group] : table) groups.push_back(std::to_string(key) + group->Folder());
    EXPECT_THAT(groups, ElementsAre("1cards", "7", "0", "0late", "9", "9"));
}

TEST_F(ResourceMgr, AppendsAGroupsNamesToLists) {
    CVString names;
    EXPECT_TRUE(table.GetResourceMgr(1, &names));
    // With a list, Find takes the group's key: 1 is the "cards" group at position 0. Get above
    // took position 1.
    EXPECT_TRUE(table.FindResourceMgr(1, folder, &names));
    EXPECT_FALSE(table.FindResourceMgr(0, &names));
    EXPECT_THAT(names, ElementsAre("bare.png", "first.png", "second.png", "third.png"));
    EXPECT_EQ(folder, "cards");

    CVVString rows;
    // Group key 7, written to row 2 of the list.
    EXPECT_TRUE(table.FindResourceMgr(7, 2, folder, &rows));
    EXPECT_TRUE(rows.GetString(2, 0, name));
    EXPECT_EQ(name, "bare.png");
    EXPECT_EQ(folder, "");
    EXPECT_FALSE(table.FindResourceMgr(7, 2, nullptr));
}
