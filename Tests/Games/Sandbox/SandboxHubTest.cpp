/*
 * Drives the sandbox through the hub's entry points for drawing, commands and touches, and checks
 * what comes out. The drawing hooks are replaced by recorders that turn each figure into a line of
 * text in one shared list, so a test compares pictures as strings. Both random generators are
 * seeded before the hub is built, which lets a test repeat a run and expect the same figures. The
 * last two tests use harnesses of their own: one taps its way through the games, the other lets
 * random touches loose on the sandbox.
 */
#include "App/Hub/SelectionGames.h"
#include "App/Hub/ServiceKeys.h"
#include "Games/Sandbox/TempProcess.h"
#include "Library/Base/Java/Jni.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Base/ToRandom.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Monkey.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

using Byte = CFigure::Byte;

// The recorders capture nothing, so they can't reach the fixture and write here instead. Drawn()
// empties the list before it draws.
std::vector<std::string> g_drawn;

// %g leaves out needless decimals, so a whole number reads as one: "rect 0,10,255,255 at 600,400
// x25".
void Note(char const* what, CFPoint at, Byte r, Byte g, Byte b, Byte a, float measure) {
    g_drawn.push_back(ToString::Format("%s %d,%d,%d,%d at %g,%g x%g", what, r, g, b, a, at.x, at.y, measure));
}

/// A base that comes before the hub: laying the sandbox out draws when the first sparks fly.
struct Seeded {
    Seeded() { Seed(); }
    static void Seed() {
        // Both sources of chance are reset together; with one left out, a repeated run could draw
        // other numbers.
        srand48(SoakSeed());
        ToRandom::SRand(SoakSeed());
    }
};

/// The sandbox in a window of twice its design's size. Notes each figure: what, its colour, its first corner or its
/// middle, and its size or width.
class SandboxView : Seeded, public HubTest {
protected:
    SandboxView() { sandbox.PlayDelay(0); }

    using Seeded::Seed;
    // Returns a copy, so an earlier result stays whole when the next call clears the list.
    static std::vector<std::string> Drawn() {
        g_drawn.clear();
        EXPECT_EQ(CSelection::OnDraw_Temp(1), 0);
        return g_drawn;
    }
    static void Command(int code) { EXPECT_EQ(CSelection::OnValue_Temp(code, nullptr), 0); }
    void Run(double seconds) {
        // What is left of the time, however little, still gets a whole step: 0.025 seconds make
        // two steps of 1/60.
        for (double step = 1 / 60.0; seconds > 0; seconds -= step) sandbox.OnUpdate(step, step, nullptr);
    }
    void Drag(CFPoint from, CFPoint to) {
        sandbox.OnTouch(TOUCH_DOWN, from, 1, 1, nullptr);
        sandbox.OnTouch(TOUCH_MOVE, to, 1.05, 1.05, nullptr);
        sandbox.OnTouch(TOUCH_UP, to, 1.1, 1.1, nullptr);
    }

    // The hub's own sandbox, the one that the static calls in Drawn() and Command() act on, so a
    // test can send a command there and read its effect here.
    CTempProcess& sandbox = hub.m_cTempProcess;

private:
    ScopedValue<decltype(CFigure::pPoint_Ptr)> m_point{
        CFigure::pPoint_Ptr,
        [](CFPoint at, Byte r, Byte g, Byte b, Byte a, float size) { Note("point", at, r, g, b, a, size); }};
    // The far end isn't noted: two lines that differ only there give the same text.
    ScopedValue<decltype(CFigure::pLine_Ptr)> m_line{
        CFigure::pLine_Ptr, [](CFPoint from, CFPoint, Byte r, Byte g, Byte b, Byte a, float width) {
            Note("line", from, r, g, b, a, width);
        }};
    ScopedValue<decltype(CFigure::pRect_Ptr)> m_rect{
        CFigure::pRect_Ptr,
        [](CFRect area, Byte r, Byte g, Byte b, Byte a) { Note("rect", area.TopLeft(), r, g, b, a, area.Width()); }};
    ScopedValue<decltype(CFigure::pRectL_Ptr)> m_frame{CFigure::pRectL_Ptr,
                                                       [](CFRect area, Byte r, Byte g, Byte b, Byte a, float width) {
                                                           Note("frame", area.TopLeft(), r, g, b, a, width);
                                                       }};
    ScopedValue<decltype(CFigure::pCircle_Ptr)> m_disc{
        CFigure::pCircle_Ptr,
        [](CFPoint at, float radius, Byte r, Byte g, Byte b, Byte a) { Note("disc", at, r, g, b, a, radius); }};
    // The measure is the radius, as for the disc; the width of the stroke is dropped.
    ScopedValue<decltype(CFigure::pCircleL_Ptr)> m_circle{
        CFigure::pCircleL_Ptr, [](CFPoint at, float radius, Byte r, Byte g, Byte b, Byte a, float) {
            Note("circle", at, r, g, b, a, radius);
        }};
    // The measure is the number of corners, as for the polygon, and the place is the first corner.
    ScopedValue<decltype(CFigure::pVertex_Ptr)> m_quad{
        CFigure::pVertex_Ptr,
        [](tagVector3* quad, Byte r, Byte g, Byte b, Byte a) { Note("quad", quad[0].ToFPoint(), r, g, b, a, 4); }};
    ScopedValue<decltype(CFigure::pVertexL_Ptr)> m_outline{
        CFigure::pVertexL_Ptr, [](tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width) {
            Note("outline", quad[0].ToFPoint(), r, g, b, a, width);
        }};
    ScopedValue<decltype(CFigure::pVertex3_Ptr)> m_polygon{
        CFigure::pVertex3_Ptr, [](tagVector3* corners, int count, Byte r, Byte g, Byte b, Byte a) {
            Note("polygon", corners[0].ToFPoint(), r, g, b, a, count);
        }};
    // Texts have a form of their own: the text first, then the colour as one hexadecimal number,
    // then the place.
    ScopedValue<decltype(CFigure::pText_Ptr)> m_text{
        CFigure::pText_Ptr, [](char const* text, CFPoint at, CFPoint, float, float, unsigned colour) {
            g_drawn.push_back(ToString::Format("%s %x at %g,%g", text, colour, at.x, at.y));
            return 1;
        }};
};

}  // namespace

TEST_F(SandboxView, ShowsTheSpecimensInTheirColours) {
    sandbox.AddVMotion({200, 200});
    sandbox.AddVMotionNonAcc({300, 300});
    // Fills the number grid with a square of 5 by 5 that winds inward, so 25 stands in the middle,
    // two cells of 25 from the first: 600 + 2 * 25 = 650 and 400 + 2 * 25 = 450.
    Command(12);
    auto const drawn = Drawn();
    // The hexadecimal colours run alpha, blue, green, red: ffff0a00 is the opaque 0,10,255 of the
    // rect at the same place.
    for (char const* const figure : {
             "point 255,255,255,255 at 150,550 x10",                        // The grid.
             "point 255,128,0,255 at 200,200 x10",                          // An extra body that falls,
             "point 0,128,255,255 at 300,300 x10",                          // and one that doesn't.
             "rect 0,10,255,255 at 600,400 x25", "01 ffff0a00 at 600,400",  // The number grid.
             "rect 0,255,255,255 at 650,450 x25", "25 ffffff00 at 650,450", "rect 0,0,255,100 at 100,500 x300",
             "123456789 ffff0000 at 400,700"  // The splitter.
         }) {
        EXPECT_THAT(drawn, Contains(figure));
    }
    sandbox.DelVMotion();
}

TEST_F(SandboxView, PhysicsLieWhereTheyAreOnTheScreen) {
    auto const drawn = Drawn();
    // The octagon's first corner is the right one: (350, 475) in design units, y upward on the screen.
    EXPECT_THAT(drawn, Contains("polygon 200,200,200,255 at 700,650 x8"));
    // All three figures share one height: 475 in design units, doubled and counted from the bottom
    // of a window 1600 high, is 1600 - 2 * 475 = 650.
    EXPECT_THAT(drawn, Contains("circle 255,0,0,255 at 650,650 x25"));
    EXPECT_THAT(drawn, Contains("disc 200,200,200,255 at 840,650 x50"));
}

TEST_F(SandboxView, LooksTheSameWhenItsTurnComesAgain) {
    // Cleared before the first look, or its bodies would have moved on by the second and the two
    // could not match.
    sandbox.m_cCollisionFiltering.ClearBox2D();  // The physics world isn't set up anew.
    // Draws at the start and again after a second, so two looks are equal only if the scene both
    // begins and moves on in the same way.
    auto const look = [this] {
        Seed();
        auto drawn = Drawn();
        Run(1);
        for (auto const& figure : Drawn()) drawn.push_back(figure);
        return drawn;
    };
    auto const first = look();

    // From here to the last drag the scene is taken away from its first state by another preset,
    // five commands and two strokes. The comparison at the end means something only because of
    // this.
    sandbox.m_cPMotionMgr.ExampleSetting(5);
    for (int command = 6; command < 11; ++command) {
        Command(command);
        Run(1.7);
    }
    Drag({250, 130}, {60, 130});
    Drag({100, 110}, {100, 160});
    Run(0.1);
    // Seeded before the reset too, not just inside look(), because the layout already draws random
    // numbers. The hub was built right after a seed as well, so both layouts draw the same ones.
    Seed();
    hub.ResetSelection({960, 1600});
    EXPECT_EQ(look(), first);
}

// Commands

TEST_F(SandboxView, CommandsReachTheHost) {
    JavaHost host;
    // Gives the Java bridge the engine's virtual machine, so that its calls arrive at the host,
    // which notes them.
    CJni::pcJni()->SetJavaVM(engine::javaVM());
    // "unit" and "a.sibling" come back as arguments in the calls below, which shows that the
    // commands read these keys.
    ScopedValue const keys(gtServiceKeys, {"", "", "unit", "", "wall", "", "a.sibling"});
    hub.m_nAdService = AD_SERVICE_BANNER | AD_SERVICE_SECOND | AD_SERVICE_OFFERWALL;
    // Command 0 takes turns: the sibling's page, the game's own, then the sibling's again.
    for (int i = 0; i < 3; ++i) Command(0);
    EXPECT_THAT(host.TakeCalls(),
                ElementsAre("OpenPackageLink(a.sibling)", "OpenPackageLinkOwn()", "OpenPackageLink(a.sibling)"));
    hub.m_sAdState = 0;  // Back from the store.
    // Five commands lead to six calls, so they don't pair off one to one. ElementsAre checks the
    // order of the calls as well as their number. Command 1 is given twice because it takes turns
    // too, with 10 and then 12.
    for (int const command : {1, 1, 2, 4, 3}) Command(command);
    EXPECT_THAT(host.TakeCalls(), ElementsAre("MakeAd(10, unit)", "MakeAd(12, unit)", "ClearAd()", "HideAdfresca()",
                                              "ShowAdfresca()", "ShowTnkFactory(Temp)"));
}

TEST_F(SandboxView, ACommandLoadsTheNextPreset) {
    // Reduces a spawner to four of its settings, since only what a preset loads is to be compared,
    // not the particles in flight.
    auto const look = [](CPMotionMgr const& spawner) {
        return std::array{spawner.m_cVelocity.m_cVelX, spawner.m_cVelocity.m_cVelY, spawner.m_cVelocity.m_cGraY,
                          spawner.m_cFactor.m_cRangeX};
    };
    // Command 5 goes through nine presets, 0 to 8, and then starts over. The round begins at 7
    // because that is the next one after the layout, and ends at 7 to show the wrap twice over.
    for (int const preset : {7, 8, 0, 1, 2, 3, 4, 5, 6, 7}) {
        // A fresh spawner each time: the loaded preset must not keep anything, in these four
        // settings, from the one before it.
        CPMotionMgr expected;
        expected.ExampleSetting(preset);
        Command(5);
        EXPECT_EQ(look(sandbox.m_cPMotionMgr), look(expected)) << preset;
    }
}

TEST_F(SandboxView, ACommandChangesTheBursts) {
    CPMotionMgr const& spawner = sandbox.m_cPMotionMgr;
    // The kind of burst at the start isn't taken for granted; what follows is told relative to it.
    bool const ring = spawner.IsAtOnceRandom();
    // Turns bursts on and switches between the two kinds, random and of the same type, of which
    // just one holds at a time. A second command switches back.
    Command(7);
    EXPECT_TRUE(spawner.IsAtOnce());
    EXPECT_EQ(spawner.IsAtOnceRandom(), !ring);
    EXPECT_EQ(spawner.IsAtOnceTypeSame(), ring);
    Command(7);
    EXPECT_EQ(spawner.IsAtOnceRandom(), ring);
    Command(6);
    EXPECT_FALSE(spawner.IsAtOnce());
}

TEST_F(SandboxView, ACommandPlaysTheFirstMotionsJustOnce) {
    auto& [first, second, third, fourth] = sandbox.m_cFlaxMgrs;
    CFRect const before = first.Areas();
    Run(0.7);
    Command(10);
    EXPECT_EQ(first.TotalFlaxMgr(), 14);
    // Long enough for the 14 motions, played once, to end. The second group didn't get the command
    // and still plays all of its own.
    Run(10);
    EXPECT_EQ(first.TotalFlaxMgr(), 0);
    EXPECT_EQ(second.TotalFlaxMgr(), 14);
    // The area was taken before the 0.7 seconds of movement, so the command must lead back to the
    // start and not to where the motions were when it came.
    EXPECT_NEAR(first.Areas().left, before.left, 5);
    EXPECT_NEAR(first.Areas().top, before.top, 5);
}

TEST_F(SandboxView, NumbersWindToTheMiddleAndTurn) {
    auto const numbers = [this] {
        std::string text;
        CTDLineCol<int> const& grid = sandbox.m_cNumberLineCol;
        for (int line = 0; line < grid.GetLine(); ++line) {
            for (int col = 0; col < grid.GetCol(); ++col) text += std::to_string(grid.GetTType(line, col)) + ' ';
        }
        return text;
    };
    Command(14);  // There are none to turn.
    Command(13);
    // Read line by line, 6 to a line: 1 to 6 along the first line, down the last column to 11,
    // back along the last line to 16, up to 20, and 21 begins the next ring inward.
    EXPECT_EQ(numbers(),
              "1 2 3 4 5 6 20 21 22 23 24 7 19 32 33 34 25 8 18 31 36 35 26 9 17 30 29 28 27 10 16 15 14 13 12 11 ");
    Command(12);
    std::string const small = "1 2 3 4 5 16 17 18 19 6 15 24 25 20 7 14 23 22 21 8 13 12 11 10 9 ";
    EXPECT_EQ(numbers(), small);
    Command(14);
    EXPECT_NE(numbers(), small);
    // Command 15 turns the other way from 14, so one of each restores the square.
    Command(15);
    EXPECT_EQ(numbers(), small);
}

TEST(TestSceneRound, NextLeadsThroughAllTypesTwiceAndBackToTheSandbox) {
    PlayedGame game(SELECTIONTYPE_TEMP, {.width = 1000, .height = 700});
    for (int round = 0; round < 2; ++round) {
        // Next leads from the sandbox to the highest type and then counts down to 0. The second
        // round shows that 0 leads to the highest again.
        for (int type = SELECTIONTYPE_LAST; type >= 0; --type) {
            SCOPED_TRACE(type);
            game.TapText("Next");
            game.Run(0.3f);
            ASSERT_EQ(gcSelection.m_nGameType, type);
            // Compares addresses: the current play must be the very object that belongs to this
            // type.
            ASSERT_EQ(gcSelection.m_pPlay, &SelectionGame(type).play(gcSelection));
            game.TapText("Play");
            ASSERT_GE(gcSelection.m_dSpeed, 0.99) << "a game that was left slows no other";
        }
    }
}

TEST(SandboxSoak, RandomTouchesLeaveItPlayable) {
    Monkey::Soak(SELECTIONTYPE_TEMP, {"Play"}, [](Monkey& game) {
        CTempProcess const& sandbox = gcSelection.m_cTempProcess;
        // The random touches leave an unknown number of entries, so the count is taken just before
        // the tap, which must add exactly one.
        int const before = sandbox.m_cTouchUpPos.TotalVector();
        game.TapDesign({240, 300});
        ASSERT_TRUE(sandbox.IsPlay());
        ASSERT_EQ(sandbox.m_cTouchUpPos.TotalVector(), before + 1);
    });
}
