// The commands of the avoid game and of the defence game, by their buttons.

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Games/Motion/Avoid/DefenceProcess.h"
#include "Tests/Support/PlayedGame.h"

namespace {

// The rows run on one game in sequence, so each button must also undo what the one before it set:
// Opt3 widens the design from 480 to 800, Opt4 keeps it, and Opt1 brings it back to 480.
TEST(SelectionAvoid, EachLevelTurnsTheWindowItsWay) {
    PlayedGame game(SELECTIONTYPE_AVOID, {600, 800});
    CAvoidProcess const& avoid = gcSelection.m_cAvoidProcess;
    struct Case {
        char const* button;
        int droppers;
        float width;
    };
    for (Case const& c : {Case{"Opt2", 4, 480}, {"Opt3", 5, 800}, {"Opt4", 5, 800}, {"Opt1", 3, 480}}) {
        SCOPED_TRACE(c.button);
        game.TapText(c.button);
        game.Run(0.2f);
        EXPECT_EQ(avoid.GetObjectViewTopTotal(), c.droppers);
        EXPECT_EQ(avoid.m_rtArea.Width(), c.width);
        EXPECT_EQ(gcSelection.IsPortraitOrLandscape(), c.width == 480);
        // The window gets the opposite shape, 700 by 600 for a portrait design and 600 by 900 for
        // a landscape one, so a design that followed the window would change its width here.
        game.ChangeSurface(c.width == 480 ? engine::Size(700, 600) : engine::Size(600, 900));
        game.Run(0.2f);
        EXPECT_EQ(gcSelection.OriginSize().x, c.width) << "another window leaves the design as it lies";
    }
}

struct DefenceGame : PlayedGame {
    DefenceGame() : PlayedGame(SELECTIONTYPE_DEFENCE, {900, 800}) {}

    /// The maze without its marks for entrance and exit.
    std::string Maze() {
        std::string text;
        defence.MakeTileToString(text);
        // Both marks become open ground, so two texts compare equal when their walls agree,
        // wherever the ends lie.
        for (char& type : text) {
            if (type == '2' || type == '3') type = '0';
        }
        return text;
    }
    /// Sends a walker, and answers the cell from which it left.
    tagLineCol Arrival() {
        TapText("Opt2");
        CFPoint last;
        RunUntil(
            [&] {
                // The position is noted while the walker exists, because it can't be asked for
                // once the list is empty. What remains is the last place seen. If no walker had
                // started, the answer would be the cell of a default point.
                if (defence.m_cWalkers.IsEmpty()) return true;
                last = defence.m_cWalkers[0].second->Pos();
                return false;
            },
            100);
        return defence.GetTileToLineCol(last);
    }
    void TapCell(tagLineCol cell) {
        CFPoint const center = defence.GetLineColArea(cell.line, cell.col).Center();
        TapDesign({center.x, center.y});
    }

    CDefenceProcess& defence = gcSelection.m_cDefenceProcess;
};

TEST(SelectionDefence, TheLastNewMazeIsBroughtBack) {
    DefenceGame game;
    std::string const first = game.Maze();
    game.TapText("Opt1");
    std::string const kept = game.Maze();
    EXPECT_NE(kept, first);
    EXPECT_EQ(game.Arrival(), tagLineCol(13, 13));

    // The maze is made directly and not by Opt1, so the maze that Opt6 has to bring back is still
    // the one in kept. Without the check that the two differ, the comparison below would prove
    // nothing.
    game.defence.MakeMaze();
    ASSERT_NE(game.Maze(), kept);
    game.defence.SetEntrance({1, 1});
    game.defence.SetExit({13, 13});
    game.TapText("Opt6");
    EXPECT_EQ(game.Maze(), kept);
    EXPECT_EQ(game.defence.GetTType(1, 1).Type(), TILETYPE_ENTRANCE);
    EXPECT_EQ(game.defence.GetTType(13, 13).Type(), TILETYPE_EXIT);
    EXPECT_EQ(game.Arrival(), tagLineCol(13, 13));
}

TEST(SelectionDefence, TapsOnTheMapSetNewEnds) {
    DefenceGame game;
    game.TapText("Opt5");
    game.TapText("Opt2");
    EXPECT_TRUE(game.defence.m_cWalkers.IsEmpty()) << "there is no entrance";
    // The first tap becomes the entrance and the second the exit, so the walker must leave at (1,
    // 13).
    game.TapCell({13, 1});
    game.TapCell({1, 13});
    game.TapText("Opt4");
    EXPECT_EQ(game.Arrival(), tagLineCol(1, 13));

    struct Case {
        int command;
        tagLineCol entrance, exit;
    };
    // Each row asks for other ends than the state before it. Command 7 repeats the ends that were
    // tapped, but runs after 6 has replaced them, so a command without effect would fail.
    for (Case const& c :
         {Case{0, {1, 1}, {13, 13}}, {6, {13, 13}, {1, 1}}, {7, {13, 1}, {1, 13}}, {8, {1, 13}, {13, 1}}}) {
        gcSelection.OnValue(c.command, nullptr);
        EXPECT_EQ(game.defence.m_tEntrance, c.entrance) << c.command;
        EXPECT_EQ(game.defence.m_tExit, c.exit) << c.command;
        EXPECT_FALSE(game.defence.m_cvWay.IsEmpty()) << c.command;
    }
}

}  // namespace
