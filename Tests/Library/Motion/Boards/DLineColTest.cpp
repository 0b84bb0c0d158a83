/*
 * Exercises the base grid: creation, element access, check words, disable flags and copying. A
 * cell carries its element, check word and disable flag separately, and the tests pin down which
 * operation touches which. A flat index counts along the lines first, so it equals line + col *
 * lines.
 */
#include "Library/Motion/Boards/DLineCol.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

// Every member has to compile for numbers, pointers and classes.
template class CTDLineCol<int>;
template class CTDLineCol<char*>;
template class CTDLineCol<std::string>;

TEST(DLineCol, AFailedCreationLeavesNoCells) {
    auto const shared = std::make_shared<int>();
    CTDLineCol<std::shared_ptr<int>> grid;
    ASSERT_TRUE(grid.CreateLineCol(8, 8, shared));
    // 8 * 8 cells hold a copy each, plus `shared` itself: 65.
    EXPECT_EQ(shared.use_count(), 65);
    EXPECT_EQ(grid.InUsableLine(-5), 0);
    EXPECT_EQ(grid.InUsableCol(8), 7);

    EXPECT_FALSE(grid.CreateLineCol(3, 0));
    // The refused creation has already released the 64 old copies, yet the grid keeps the refused
    // extent of 3 by 0.
    EXPECT_EQ(shared.use_count(), 1);
    EXPECT_TRUE(grid.IsLineCol(3, 0));
    EXPECT_FALSE(grid.IsUsableLine(0));
    grid.DelLineCol();
    grid.ClearCheck();
    int check = 9;
    EXPECT_FALSE(grid.GetCheck(0, check));
    EXPECT_EQ(check, 9);
}

TEST(DLineCol, TheFlatIndexRunsAlongTheLines) {
    CTDLineCol<std::string> grid;
    grid.CreateLineCol(7, 9);
    grid.SetTType(3, 1, "a");
    grid.SetTType(6, 8, "b");
    grid.SetDisable(6, 8, true);
    std::string text;
    // 3 + 1 * 7 = 10 and 6 + 8 * 7 = 62, the last of the 63 cells.
    EXPECT_TRUE(grid.GetTType(10, text) && text == "a");
    EXPECT_TRUE(grid.GetTType(62, text) && text == "b");
    bool disabled = false;
    EXPECT_TRUE(grid.GetDisable(62, disabled) && disabled);
    for (int outside : {63, -1, -7}) EXPECT_FALSE(grid.GetTType(outside, text)) << outside;
    EXPECT_FALSE(grid.SetTType(7, 0, "c") || grid.SetTType(0, 9, "c") || grid.SetTType(-1, 0, "c"));
}

TEST(DLineCol, KeepsCheckWordsApartFromElements) {
    CTDLineCol<int> grid;
    grid.CreateLineCol(3, 4, 7);
    grid.InsertCheck(2, 3, 4);
    grid.InsertCheck(2, 3, 1);
    EXPECT_TRUE(grid.IsAndCheck(2, 3, 5));
    // All bits asked for must be set: 4 and 1 make 5, which lacks the 2 in 6.
    EXPECT_FALSE(grid.IsAndCheck(2, 3, 6));
    grid.ClearDLineCol();
    int check = 0;
    int* element = nullptr;
    ASSERT_TRUE(grid.GetTTypePtr(2, 3, check, &element));
    EXPECT_EQ(check, 5);
    EXPECT_EQ(*element, 0);

    std::vector<tagLineCol> const cells = {{0, 0}, {9, 9}, {1, 2}};
    // The range is cut to the list, and (9, 9) lies outside the grid and is skipped.
    grid.SetCheck(&cells, -3, 10, 8);
    grid.SetCheck(&cells, 1, 2, 6);
    EXPECT_TRUE(grid.IsCheck(0, 0, 8) && grid.IsCheck(1, 2, 6));
    grid.CreateLineCol(3, 4);
    EXPECT_TRUE(grid.IsCheck(0, 0, 0));
}

TEST(DLineCol, CopiesTheCommonCellsAndListsLineByLine) {
    CTDLineCol<int> source;
    source.CreateLineCol(3, 3, 1);
    source.SetCheck(2, 1, 4);
    source.SetDisable(2, 1, true);
    CTDLineCol<int> grid;
    grid.CreateLineCol(5, 2);
    grid.SetTType_Array(&source);
    EXPECT_TRUE(grid.IsCheck(2, 1, 0));
    grid.SetTTypeCheck_Array(&source);
    EXPECT_TRUE(grid.IsCheck(2, 1, 4));
    EXPECT_FALSE(grid.IsDisable(2, 1));

    std::vector<tagLineCol> cells = {{9, 9}};
    // Only 3 * 2 of the 10 cells overlap the source, which leaves four zeros. They are appended
    // behind the entry already there.
    EXPECT_EQ(grid.FindSameTType(0, &cells), 4);
    EXPECT_EQ(cells, (std::vector<tagLineCol>{{9, 9}, {3, 0}, {3, 1}, {4, 0}, {4, 1}}));
    EXPECT_EQ(grid.FindSameTType(1, nullptr), 6);
}
