/*
 * Plays the widget demo by touches and compares what the widgets report with where they are drawn.
 * The fixture starts the game and takes the process from the global selection, and MiddleOf turns
 * a widget's drawn corners into the point to touch. So buttons and lists are tried where they are
 * seen, even when the tree around them has turned.
 */
#include "Games/WidgetDemo/UIProcess.h"

#include "App/Hub/Selection.h"
#include "Tests/Support/Monkey.h"

using engine::Point;

namespace {

class WidgetFigures : public testing::Test {
protected:
    /// The middle of a widget on the screen.
    static Point MiddleOf(CFlax const& widget) {
        // Corners 0 and 3 lie opposite each other, so the point halfway between them is the middle
        // even of a turned widget.
        tagVector3 corners[4];
        widget.GetTransformView(corners);
        return {(corners[0].x + corners[3].x) / 2, (corners[0].y + corners[3].y) / 2};
    }

    PlayedGame game{SELECTIONTYPE_UI, {.width = 1000, .height = 700, .test = TESTTYPE_SHOW}};
    CUIProcess& process = gcSelection.m_cUIProcess;
};

}  // namespace

TEST_F(WidgetFigures, EveryButtonChangesUnderTheFingerWhereItIsSeen) {
    game.Run(2);  // The whole tree has turned by now.
    for (int i = 0; i < 3; ++i) {
        SCOPED_TRACE(i);
        CFlaxMgr* fLook = nullptr;
        CBObject* uLook = nullptr;
        ASSERT_TRUE(process.m_cFButton[i].GetNormalButton(&fLook) && process.m_cUButton[i].GetNormalButton(&uLook));
        auto const looks = [&] {
            // The plain button counts its looks from 1 and the other two from 0. Taking 1 off
            // makes all three read 0 at rest.
            return std::array{process.m_cButton[i].ID() - 1, process.m_cFButton[i].GetSelect(),
                              process.m_cUButton[i].GetSelect()};
        };
        CFlax const* const widgets[] = {&process.m_cButton[i], fLook, uLook};
        for (int kind = 0; kind < 3; ++kind) {
            Point const at = MiddleOf(*widgets[kind]);
            std::array expected{0, 0, 0};
            // Checked before each press, this also shows that the button pressed before has gone
            // back to rest.
            EXPECT_EQ(looks(), expected);
            game.Down(at);
            expected[kind] = WIDGETLOOK_CLICK;
            EXPECT_EQ(looks(), expected);
            game.Up(at);
        }
    }
}

TEST_F(WidgetFigures, TheListsScrollWhereTheyAreSeen) {
    struct {
        CBObject_UMove<CBObject>& list;
        Point from;
        Point to;
    } const drags[] = {{process.m_cUMove1, {450, 410}, {250, 410}},
                       {process.m_cUMove2, {540, 230}, {540, 130}},
                       {process.m_cUMove3, {750, 300}, {620, 300}}};
    for (int index = 0; auto const& [list, from, to] : drags) {
        SCOPED_TRACE(index++);
        CBObject* unit = nullptr;
        ASSERT_TRUE(list.BeginBObject_UMove(&unit));
        // The first unit must lie within the part of the list that shows, or its movement would
        // say nothing about what is seen.
        EXPECT_TRUE(list.GetAreaView().PtInRect(unit->GetAreaView().Center()));
        Point const before = MiddleOf(*unit);
        game.DragDesign(from, to);
        game.Run(1);
        Point const way = MiddleOf(*unit) - before;
        Point const drag = PlayedGame::ToWindow(to) - PlayedGame::ToWindow(from);
        // The unit must follow the finger for more than half of the way. For a drag of 200 to the
        // left, the product has to pass 20000, which is 100 to the left; movement across the drag
        // adds nothing.
        EXPECT_GT(way.x * drag.x + way.y * drag.y, 0.5f * (drag.x * drag.x + drag.y * drag.y));
    }
}

TEST_F(WidgetFigures, ANewPlayForgetsAFingerLiftedMeanwhile) {
    game.Run(2);
    CBObject_Button const& button = process.m_cButton[1];
    Point const at = MiddleOf(button);
    game.Down(at);
    // The process stops while the finger is down, so the lift goes unheard and the button keeps
    // its pressed look until the next play resets it.
    process.Stop(0);
    game.Up(at);
    EXPECT_EQ(button.ID(), 2);
    process.PlayDelay(0);
    EXPECT_EQ(button.ID(), 1);
}

TEST_F(WidgetFigures, AreLaidOutOnce) {
    // Two more resets must not add the units again: there are still 7, not 14 or 21.
    for (int i = 0; i < 2; ++i) gcSelection.ResetSelection({1000, 700});
    EXPECT_EQ(process.m_cUMove1.TotalUnits_Move(), 7);
    EXPECT_EQ(process.m_cUMove3.TotalUnits_Move(), 7);
    EXPECT_EQ(process.m_cBObject_Manager.ID(), 3);
}

TEST(WidgetFiguresSoak, RandomTouchesLeaveThemPlayable) {
    Monkey game(SELECTIONTYPE_UI, TESTTYPE_SHOW | TESTTYPE_FIXED);
    auto& button = gcSelection.m_cUIProcess.m_cButton[0];
    for (int round = 0; round < SoakCount(100); ++round) {
        for (int event = 0; event < 200; ++event) game.Act();
        // All fingers must be up before "Play" is tapped, as the first button is then expected at
        // rest with its look 1.
        game.LetGo();
        game.TapText("Play");
        game.Run(0.5f);
        ASSERT_TRUE(button.IsOnProcess());
        ASSERT_EQ(button.ID(), 1) << round;
    }
}
