/*
 * Checks a button that works as a knob: it is dragged or tapped within an area and then slides to
 * a resting place that depends on its mode. The fixture measures places from the area's corner, so
 * 0 to 80 is the way across for a knob of 20 in a width of 100. A touch or a call starts a slide,
 * OnProcess() carries it on, and m_owner hears when it ends. The later tests cover interruptions,
 * moves of the whole button, and its pictures.
 */
#include <cmath>

#include "Tests/Library/Objects/ButtonStage.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A knob of 20 x 20 in an area from (100, 100), which is 100 wide.
class ObjectKnobTest : public ButtonStage {
protected:
    static constexpr CFRect kLow{100, 100, 200, 120}, kHigh{100, 100, 200, 180};
    static constexpr CFPoint kCentre{10, 10};

    ObjectKnobTest() {
        Create();
        m_knob.SetObject_Info(&m_owner);
    }
    void Create() { m_knob.CreateButton(1, CFPoint(0, 0), 20, 20); }
    CFPoint Corner() const { return m_knob.GetDstArea().TopLeft() - CFPoint(100, 100); }
    /// Lets a slide end, and tells where, to the pixel.
    CFPoint Rest() {
        // Forty steps of 0.05 make 2 seconds, well over the 0.8 that the full way of 80 takes.
        for (int i = 0; i < 40; ++i) m_knob.OnProcess(0.05);
        return {std::round(Corner().x), std::round(Corner().y)};
    }
    /// By its centre, from its place now to `corner` of the area.
    void DragTo(CFPoint corner) {
        // The finger starts at the centre, but what counts is the corner: the finger moves by just
        // the distance the corner has to go.
        CFPoint const from = m_knob.GetDstArea().Center();
        Drag(m_knob, from, from + corner - Corner());
    }

    CObject_Button m_knob;
};

TEST_F(ObjectKnobTest, RestsWhereItsModeSays) {
    // Five stops on a way of 80 are 20 apart, so 51 goes to 60, which is 9 away, and not to 40,
    // which is 11 away. Down the high area the way is 60, and four stops are again 20 apart. Near
    // an edge the bound is half a knob: 71 is 9 short of the end and goes there, 70 is 10 short
    // and goes back to 0.
    struct Case {
        char const* name;
        int mode, stops, axis;
        CFRect area;
        CFPoint dragged, rest;
    } const cases[] = {
        {"free", 0x8000, 0, 0, kHigh, {33, 7}, {33, 7}},
        {"one axis", 0x8000, 0, MOVEAXIS_X, kHigh, {33, 7}, {33, 0}},
        {"near the edge", BUTTONMOVE_EDGE, 0, MOVEAXIS_X, kLow, {9, 0}, {0, 0}},
        {"near the other edge", BUTTONMOVE_EDGE, 0, MOVEAXIS_X, kLow, {71, 0}, {80, 0}},
        {"half a knob from the edge", BUTTONMOVE_EDGE, 0, MOVEAXIS_X, kLow, {70, 0}, {0, 0}},
        {"the nearer end", BUTTONMOVE_TWOEND, 0, MOVEAXIS_X, kLow, {41, 0}, {80, 0}},
        {"in the middle", BUTTONMOVE_TWOEND, 0, MOVEAXIS_X, kLow, {40, 0}, {40, 0}},
        {"the nearest stop", BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X, kLow, {51, 0}, {60, 0}},
        {"the nearest stop in a high area", BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X, kHigh, {51, 0}, {60, 0}},
        {"the nearest stop of a column", BUTTONMOVE_DIVIDE, 4, MOVEAXIS_Y, kHigh, {0, 32}, {0, 40}},
        {"the only stop", BUTTONMOVE_DIVIDE, -1, MOVEAXIS_X, kLow, {51, 0}, {0, 0}},
        {"beyond the area", BUTTONMOVE_TWOEND, 0, MOVEAXIS_X, kLow, {81, 0}, {0, 0}},
        {"no mode", 0, 0, 0, kLow, {30, 0}, {-100, -100}},
    };
    for (Case const& c : cases) {
        // Clears the mode of the case before, so that the knob is created at (0, 0) without an
        // area. The last case depends on it: its knob never enters the area and stays at (-100,
        // -100) from the corner.
        m_knob.SetMoveArea({}, 0, 0, 0);
        Create();
        m_knob.SetMoveArea(c.area, c.mode, c.stops, c.axis);
        DragTo(c.dragged);
        EXPECT_EQ(Rest(), c.rest) << c.name;
    }
}

TEST_F(ObjectKnobTest, TapsSendItAsItsModeSays) {
    // A tap is matched with the stop whose 20 wide place it falls in: 75 lies between 60 and 80
    // and leads to 60. With BUTTONMOVE_STEP it only gives the direction, so a tap at 95 moves the
    // knob from 20 to 40, and from 72 to the next stop at 80.
    struct Case {
        char const* name;
        int mode;
        CFPoint tap;
        float from, rest;
    } const cases[] = {
        {"beside", BUTTONMOVE_TWOEND, {30, 10}, 0, 80},
        {"on it", BUTTONMOVE_TWOEND, {5, 10}, 0, 80},
        {"on it at the far end", BUTTONMOVE_TWOEND, {90, 10}, 80, 0},
        {"not beside", BUTTONMOVE_TWOEND | BUTTONMOVE_NOAREATAP, {30, 10}, 0, 0},
        {"not on it", BUTTONMOVE_TWOEND | BUTTONMOVE_NOKNOBTAP, {5, 10}, 0, 0},
        {"a stop after it", BUTTONMOVE_DIVIDE, {75, 10}, 0, 60},
        {"a stop before it", BUTTONMOVE_DIVIDE, {25, 10}, 80, 20},
        {"on it, with stops", BUTTONMOVE_DIVIDE, {5, 10}, 0, 0},
        {"the next stop", BUTTONMOVE_DIVIDE | BUTTONMOVE_STEP, {95, 10}, 20, 40},
        {"the stop before", BUTTONMOVE_DIVIDE | BUTTONMOVE_STEP, {5, 10}, 60, 40},
        {"the last stop, from just before it", BUTTONMOVE_DIVIDE | BUTTONMOVE_STEP, {95, 10}, 72, 80},
        {"no stop", BUTTONMOVE_DIVIDE | BUTTONMOVE_NOAREATAP, {75, 10}, 0, 0},
    };
    for (Case const& c : cases) {
        // Stops are 20 apart, also where the area has room across their way.
        for (CFRect const& area : {kLow, kHigh}) {
            m_knob.SetMoveArea(area, c.mode, 5, MOVEAXIS_X);
            // This step is relative, so it counts on SetMoveArea() having put the knob back at the
            // start of the area after the last case.
            m_knob.OnMoveProcess({c.from, 0}, false, nullptr);
            Tap(m_knob, area.TopLeft() + c.tap);
            EXPECT_EQ(Rest(), CFPoint(c.rest, 0)) << c.name;
        }
    }
    // The last case starts no slide, so its tap is the final entry and no report of a slide's end
    // follows it.
    EXPECT_EQ(Heard().back(), "owner hears 2 512");
}

TEST_F(ObjectKnobTest, ATapInTheCornerLeadsToTheLastStop) {
    m_knob.SetMoveArea(kHigh, BUTTONMOVE_DIVIDE, 5, 0);
    // The tap is at (95, 78) from the corner. The knob has to end at (80, 60), the last place
    // where it still fits into 100 x 80.
    Tap(m_knob, {195, 178});
    EXPECT_EQ(Rest(), CFPoint(80, 60));
}

TEST_F(ObjectKnobTest, IsDeafWhileItSlidesAndReportsItsEnd) {
    m_knob.SetMoveArea(kLow, BUTTONMOVE_TWOEND, 0, MOVEAXIS_X);
    m_knob.AddFrontImage(0, 2, CFPoint(100, 100), {0, 0, 20, 20}, 0, 0);
    // Front image 0 is drawn while the knob is at its first end, and image 4 takes over once it
    // rests at the other.
    m_knob.AddFrontImage(4, 3, CFPoint(100, 100), {0, 0, 20, 20}, 0, 0);
    EXPECT_TRUE(m_knob.IsFront());
    EXPECT_THAT(DrawnTextures(m_knob), ElementsAre(1, 2));
    m_knob.SetHalfPos(false);
    m_knob.OnProcess(0.4);  // Of 0.8 seconds.
    EXPECT_TRUE(m_knob.IsMove(-1));
    EXPECT_GT(Corner().x, 0);
    EXPECT_LT(Corner().x, 80);
    // In the middle of a slide even a tap on the knob itself is neither answered nor reported.
    EXPECT_EQ(Tap(m_knob, m_knob.GetDstArea().Center()), 0);
    EXPECT_THAT(Heard(), IsEmpty());
    m_knob.OnProcess(0.5);
    EXPECT_EQ(Corner(), CFPoint(80, 0));
    EXPECT_EQ(Heard().back(), "owner hears 51 0");
    EXPECT_FALSE(m_knob.IsFront());
    EXPECT_THAT(DrawnTextures(m_knob), ElementsAre(1, 3));
    m_knob.SetHalfPos(true);
    EXPECT_EQ(Rest(), CFPoint(0, 0));

    for (CFRect const& area : {kHigh, kLow}) {
        m_knob.SetMoveArea(area, BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X);
        m_knob.SetScrollPos(3);
        EXPECT_EQ(Rest(), CFPoint(60, 0));
    }
    // Five stops are numbered 0 to 4, so these are the nearest numbers outside the range, and
    // neither may start a slide.
    for (int const none : {-1, 5}) {
        m_knob.SetScrollPos(none);
        EXPECT_FALSE(m_knob.IsMove(-1));
    }
}

TEST_F(ObjectKnobTest, ItsOwnerMayHoldASwitchThatIsClicked) {
    m_knob.SetMoveArea(kLow, BUTTONMOVE_TWOEND, 0, MOVEAXIS_X);
    // By itself the tap would send the knob from 0 to 80. The owner asks for the first end during
    // the report, and that has to win over the slide the tap would start.
    m_owner.m_react = [this](std::string const&) {
        m_knob.SetHalfPos(true);
        return 0;
    };
    Tap(m_knob, {110, 110});
    EXPECT_FALSE(m_knob.IsMove(-1));
    EXPECT_EQ(Rest(), CFPoint(0, 0));
}

TEST_F(ObjectKnobTest, ASlideReportsItsEndAlsoWhenItIsAskedForAgain) {
    m_knob.SetMoveArea({100, 100, 140, 120}, BUTTONMOVE_TWOEND, 0, MOVEAXIS_X);
    m_knob.SetHalfPos(false);
    for (int i = 0; i < 2; ++i) m_knob.OnProcess(0.1);  // Of a little more than 0.2 seconds.
    ASSERT_TRUE(m_knob.IsMove(-1));
    ASSERT_EQ(Corner(), CFPoint(20, 0));
    // The knob is already at its goal, yet the slide is not over. Asking for the same end again
    // leaves no way to go, and the report of the end must still come.
    m_knob.SetHalfPos(false);
    m_knob.OnProcess(0.1);
    EXPECT_THAT(Heard(), testing::Contains("owner hears 51 0"));
}

TEST_F(ObjectKnobTest, AStopThatItHasNotDoesNotDisturbASlide) {
    m_knob.SetMoveArea(kLow, BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X);
    m_knob.SetScrollPos(4);
    m_knob.OnProcess(0.4);  // Of 0.8 seconds.
    // Stop 5 does not exist, so the slide to stop 4 goes on and is over after 0.9 seconds in all.
    m_knob.SetScrollPos(5);
    m_knob.OnProcess(0.5);
    EXPECT_EQ(Corner(), CFPoint(80, 0));
}

TEST_F(ObjectKnobTest, APressDuringWhichTheProgramMovesItIsNoClick) {
    m_knob.SetMoveArea(kLow, BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X);
    m_knob.OnTouch(TOUCH_DOWN, {110, 110}, 0, 0);
    // Moving the knob while the finger is down ends the press, so the release below is not
    // answered and selects nothing.
    m_knob.SetScrollPos(3);
    EXPECT_EQ(m_knob.OnTouch(TOUCH_UP, {110, 110}, 0, 0), 0);
    EXPECT_EQ(Rest(), CFPoint(60, 0));
    m_knob.Enable(true, false, 0);
    EXPECT_FALSE(m_knob.IsSelect());
}

TEST_F(ObjectKnobTest, TakesItsWayAlongWhenTheButtonMoves) {
    // Here the back image provides the area, so SetMoveArea() is not called. CreateButton() asks
    // for (0, 0), but the knob lands in the corner of that area.
    m_knob.SetButtonImageBack(2, kLow, {0, 0, 100, 20}, 0, 0, /*asArea=*/true);
    m_knob.CreateButton(1, CFPoint(0, 0), 20, 20);
    EXPECT_EQ(Corner(), CFPoint());
    Tap(m_knob, {105, 110});
    m_knob.OnProcess(0.1);
    // The slide is under way when the button moves by 40 and then by 10. Its goal has to move too,
    // so it ends at (80, 50) and not at the old height.
    m_knob.OnMove({0, 40}, false, nullptr);
    tagMoveInfo key;
    key.SetMoveInfo({0, 10}, false);
    m_knob.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    EXPECT_EQ(Rest(), CFPoint(80, 50));
    EXPECT_EQ(m_knob.GetObjectArea(), kLow + CFPoint(0, 50));
    Tap(m_knob, {105, 160});
    EXPECT_EQ(Rest(), CFPoint(0, 50));
}

TEST_F(ObjectKnobTest, StaysOnItsTrackWhileThatShrinksAndTurns) {
    m_knob.SetButtonImageBack(2, kLow, {0, 0, 100, 20}, 0, 0, /*asArea=*/true);
    m_knob.SetButtonImageSelect(3, CFPoint(), 20, 20);
    Create();
    // Selected, the button also draws its mark, which makes three pictures: back, mark and knob,
    // in that order.
    m_knob.SetSelect(true);
    CFPoint const page(300, 300);
    tagMoveInfo key;
    key.SetScale(0.5f, 0.5f, {});
    key.SetRotate(0.5f, page, true);
    m_knob.OnMoveInfo(&key, nullptr, &page, nullptr);
    // Knob and back are equally high and start at the same left edge, so their left corners must
    // still coincide after the track has been scaled and turned. Different centres for the
    // pictures would pull them apart.
    auto const expectSameLeftSide = [&](int one, int other) {
        auto const drawn = Drawn(m_knob);
        ASSERT_EQ(drawn.size(), 3u);
        for (int const corner : {0, 2}) {
            EXPECT_NEAR(drawn[one].m_vertices[corner].x, drawn[other].m_vertices[corner].x, 0.001);
            EXPECT_NEAR(drawn[one].m_vertices[corner].y, drawn[other].m_vertices[corner].y, 0.001);
        }
    };
    expectSameLeftSide(0, 1);
    expectSameLeftSide(0, 2);

    // By itself it takes its mark along.
    key.SetRotate(1, {}, false);
    // This call is for the knob without its back, so only mark and knob are compared from here on.
    m_knob.OnMoveInfoProcess(&key, nullptr, nullptr, nullptr);
    expectSameLeftSide(1, 2);
}

TEST_F(ObjectKnobTest, AClickFlashesTheDisabledFace) {
    m_knob.CreateButtonAll(1, CFPoint(0, 0), {0, 0, 20, 20}, {20, 0}, {40, 0}, 64, 64);
    m_knob.m_cClickProcess.SetProcess(0.5);
    // The pieces for the normal, pressed and disabled face begin at 0, 20 and 40 in the texture,
    // so the left edge of the source tells which face is drawn.
    auto const piece = [&] { return Drawn(m_knob).at(0).m_rcSrc.left; };
    Tap(m_knob, kCentre);
    EXPECT_EQ(piece(), 40);
    m_knob.OnProcess(0.4);
    EXPECT_EQ(piece(), 40);
    m_knob.OnProcess(0.2);
    EXPECT_EQ(piece(), 0);

    Tap(m_knob, kCentre);
    m_knob.OnTouch(TOUCH_DOWN, kCentre, 0, 0);
    // The flash of 0.5 seconds has run out, and what shows is the new press.
    m_knob.OnProcess(1);
    EXPECT_EQ(piece(), 20);
    m_knob.Enable(false, false, 0);  // Completes the click.
    // After a full second the flash is over again, so 40 now comes from the disabled state.
    m_knob.OnProcess(1);
    EXPECT_EQ(piece(), 40);
}

TEST_F(ObjectKnobTest, AButtonWithoutAreaLeavesTheFirstPixelToOthers) {
    m_knob.OnMove({50, 50}, true, nullptr);
    // No area has been set, and (0, 0) must not count as a point of an empty one.
    EXPECT_FALSE(Tap(m_knob, {0, 0}) & TOUCHEVENT_TAKEN);
    EXPECT_THAT(Heard(), IsEmpty());
}

}  // namespace
