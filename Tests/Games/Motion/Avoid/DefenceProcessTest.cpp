/*
 * Tests the maze game in which walkers go from an entrance to an exit, over a map with cells of 32
 * units. The fixture creates a map whose ends and way are ready, so walkers can be added at once.
 * When the ends are cleared or a map is loaded, the order is: set both ends, find the way, add
 * walkers, and then let OnUpdate move them until their list is empty. Mazes are compared by their
 * text, which is also what a saved record has to bring back.
 */
#include "Games/Motion/Avoid/DefenceProcess.h"

#include <gmock/gmock.h>

#include "Tests/Support/TempFolder.h"

namespace {

using testing::ElementsAre;

constexpr double kStep = 1.0 / 32;

struct Defence : CDefenceProcess {
    Defence() {
        srand48(1);
        CreateDefence(0, 0, 7, {0, 0, 480, 800}, {32, 32});
        PlayDelay(0);
    }

    std::string Text() {
        std::string text;
        MakeTileToString(text);
        return text;
    }
    void Tap(tagLineCol cell) {
        CFPoint const at = GetLineColArea(cell.line, cell.col).Center();
        TouchDown(at, 0, 0);
        TouchUp(at, 0.1, 0.1);
    }
    /// Until all walkers have gone.
    double SecondsToExit() {
        double seconds = 0;
        // The limit of 200 seconds ends the loop for a walker that never arrives. With no walker
        // at all the answer is 0, so a test that expects more than some seconds also proves that
        // one had started.
        for (; !m_cWalkers.IsEmpty() && seconds < 200; seconds += kStep) OnUpdate(kStep, kStep, nullptr);
        return seconds;
    }
};

TEST(DefenceProcess, WalkersStartOnThreeLanesInTurn) {
    Defence defence;
    for (int i = 0; i < 6; ++i) defence.AddMotion(false);
    std::vector<CFPoint> starts;
    std::vector<int> types;
    for (auto const& [id, walker] : defence.m_cWalkers) {
        starts.push_back(walker->Pos());
        types.push_back(walker->Type());
        EXPECT_EQ(walker->Area().Size(), CFPoint(16, 16));
    }
    EXPECT_THAT(types, ElementsAre(1, 2, 3, 1, 2, 3));
    // Walkers 4 to 6 must start where 1 to 3 did, so the lanes repeat after three.
    EXPECT_TRUE(std::equal(starts.begin(), starts.begin() + 3, starts.begin() + 3));
    starts.resize(3);
    // Cell (1, 1) reaches from 32 to 64, so its middle is (48, 48), and the outer lanes lie 8
    // units from it on both axes. The order of the lanes is left open.
    EXPECT_THAT(starts, testing::UnorderedElementsAre(CFPoint(56, 40), CFPoint(48, 48), CFPoint(40, 56)));
}

TEST(DefenceProcess, WalkersLeaveAtTheExit) {
    for (bool const shortest : {false, true}) {
        Defence defence;
        // The cells of the way times 32 units, divided by a speed of hypot(50, 50), about 70.7
        // units a second: 50 cells would take about 22.6 seconds. A quarter is allowed because
        // lanes and corners change the length.
        double const way = defence.m_cvWay.TotalVector() * 32 / std::hypot(50, 50);
        defence.AddMotion(shortest);
        EXPECT_NEAR(defence.SecondsToExit(), way, way / 4) << shortest;
        EXPECT_EQ(defence.m_cWalkers.TotalTMotionMgr(), 0);
    }
}

TEST(DefenceProcess, TwoTapsSetAnEntranceAndAnExit) {
    Defence defence;
    defence.Tap({5, 5});
    EXPECT_EQ(defence.m_tEntrance, tagLineCol(1, 1)) << "both are set already";

    defence.ClearFindMaze();
    defence.AddMotion(false);
    EXPECT_TRUE(defence.m_cWalkers.IsEmpty());
    defence.Tap({13, 1});
    defence.Tap({1, 13});
    // With both ends set again, a third tap must change neither of them.
    defence.Tap({5, 5});
    EXPECT_EQ(defence.m_tEntrance, tagLineCol(13, 1));
    EXPECT_EQ(defence.m_tExit, tagLineCol(1, 13));
    defence.FindMaze();
    defence.AddMotion(false);
    EXPECT_GT(defence.SecondsToExit(), 10);
    EXPECT_TRUE(defence.m_cWalkers.IsEmpty());
}

TEST(DefenceProcess, AMapIsReadBackAsItWasWritten) {
    Defence defence;
    std::string const maze = defence.Text();
    EXPECT_TRUE(maze.starts_with("1,1,1,"));
    // Commas part the cells of a line and colons the lines. IsLineCol is asked with the counts 2
    // and 2, while GetLineColArea counts from 0, so (1, 1) begins at 32.
    defence.MakeTileFromString("1,0:0,1");
    EXPECT_TRUE(defence.IsLineCol(2, 2));
    EXPECT_EQ(defence.Text(), "1,0:0,1");
    EXPECT_EQ(defence.GetLineColArea(1, 1), CFRect(32, 32, 64, 64));
    // The first line makes the map three wide. The empty line between the two colons is dropped,
    // "2" is filled up to "2,0,0" and "1,0" to "1,0,0".
    defence.MakeTileFromString("1,1,1::2:1,0");
    EXPECT_EQ(defence.Text(), "1,1,1:2,0,0:1,0,0") << "what is missing is open";
    defence.MakeTileFromString(maze);
    EXPECT_EQ(defence.Text(), maze);
}

TEST(DefenceProcess, WhatIsNoMapChangesNothing) {
    // A first line of 4096 cells and 16 more lines make 17 * 4096 = 69632 cells. In the list
    // below, "1,0:0,1,1" fails because a later line is longer than the first, whereas a shorter
    // one would be filled up.
    std::string tall = "1";
    for (int i = 1; i < 4096; ++i) tall += ",1";
    for (int i = 0; i < 16; ++i) tall += ":1";
    for (std::string const& text :
         {std::string(), std::string(":"), std::string(","), std::string("1,0:0,1,1"), tall}) {
        Defence defence;
        std::string const before = defence.Text();
        defence.MakeTileFromString(text);
        EXPECT_EQ(defence.Text(), before) << text.substr(0, 20);
    }
}

TEST(DefenceProcess, TheRecordIsTheMap) {
    TempFolder const folder;
    std::string const file = folder.Path("defence.txt");
    Defence defence;
    // A new maze is made before saving because later starts from the same seed, and could
    // otherwise hold the wanted map without reading the record.
    defence.MakeMaze();
    std::string const maze = defence.Text();
    EXPECT_TRUE(defence.SaveRecord(file));
    defence.MakeMaze();
    ASSERT_NE(defence.Text(), maze);

    Defence later;
    EXPECT_TRUE(later.LoadRecord(file));
    EXPECT_EQ(later.Text(), maze);
    EXPECT_TRUE(later.IsEntrance() && later.IsExit());
    // The way is sought for the loaded map before a walker is sent along it.
    later.FindRHMaze();
    later.AddMotion(false);
    EXPECT_GT(later.SecondsToExit(), 5);
    EXPECT_TRUE(later.m_cWalkers.IsEmpty());
}

}  // namespace
