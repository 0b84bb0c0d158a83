/*
 * Tests the fly, drop and follow games through the hub, by the numbers of their commands and by
 * what their draw functions put out. The fixture selects the fly game, and a test can call Select
 * again for another one. Commands go through OnValue, whose result tells whether the design was
 * turned. For drawing, the function pointers of CFigure are replaced for the length of a test by
 * functions that record or count the calls.
 */
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using testing::ElementsAre;

struct SelectionFly : HubTest {
    SelectionFly() { Select(SELECTIONTYPE_FLY); }

    void Select(int type) {
        // The type is set before the reset, so that the reset takes up the new game.
        hub.m_nGameType = type;
        hub.ResetSelection({});
    }

    CFlyProcess& fly = hub.m_cFlyProcess;
};

TEST_F(SelectionFly, CommandsTurnTheDesignWithTheFlight) {
    EXPECT_FALSE(hub.IsPortraitOrLandscape());
    struct Case {
        int code, direction, result;
        bool level;
    };
    // The rows depend on their order. The design starts as landscape, so 1 and 2 turn nothing; 3
    // turns it to portrait, 4 keeps that, and the second 2 turns it back. IsLevel doesn't follow
    // from the direction: 3 and 4 both fly vertically and differ in it.
    for (Case const& c : {Case{1, LRTB_RIGHT, 0, false},
                          {2, LRTB_LEFT, 0, false},
                          {3, LRTB_TOP, SELECTION_TURNED, true},
                          {4, LRTB_BOTTOM, 0, false},
                          {2, LRTB_LEFT, SELECTION_TURNED, false}}) {
        EXPECT_EQ(hub.OnValue(c.code, nullptr), c.result) << c.code;
        EXPECT_EQ(fly.m_nDirection, c.direction);
        EXPECT_EQ(fly.IsLevel(), c.level);
        EXPECT_EQ(hub.IsPortraitOrLandscape(), fly.m_rtArea.IsPortraitOrLandscape());
    }
}

TEST_F(SelectionFly, CommandsChangeCountsWithinTheirLimits) {
    // The lambda returns a copy, so the results stay apart although they come from the same
    // variable. The braces of the arrays evaluate their calls from left to right.
    auto const after = [&](auto& value, auto start, int code) {
        value = start;
        EXPECT_EQ(hub.OnValue(code, nullptr), 0);
        return value;
    };
    int& bullets = fly.m_cMover.m_nBulletLevel;
    EXPECT_THAT((std::array{after(bullets, 5, 5), after(bullets, 99, 5), after(bullets, 100, 5), after(bullets, 0, 6)}),
                ElementsAre(6, 100, 99, 0));
    EXPECT_THAT((std::array{after(fly.m_nStageCount, 100, 7), after(fly.m_nStageCount, 1, 8),
                            after(fly.m_nStageCount, 1, 9), after(fly.m_nStageCount, 0, 9)}),
                ElementsAre(99, 1, 0, 0));
    // The speed changes by 1 and is held between 1 and 10: 9.5 becomes 10 and not 10.5, and 1
    // stays 1.
    EXPECT_THAT((std::array{after(fly.m_dSpeed, 1.0, 10), after(fly.m_dSpeed, 9.5, 10), after(fly.m_dSpeed, 2.5, 11),
                            after(fly.m_dSpeed, 1.0, 11)}),
                ElementsAre(2, 10, 1.5, 1));
}

// The replaced pointers take plain functions, so the lambdas below can't capture anything and
// reach the current list through this pointer.
std::vector<std::string>* drawn = nullptr;

TEST_F(SelectionFly, DropIsDrawnLikeAFlyGameFromBelow) {
    Calls figures;
    drawn = &figures;
    ScopedValue const rect(
        CFigure::pRect_Ptr,
        +[](CFRect r, CFigure::Byte red, CFigure::Byte green, CFigure::Byte blue, CFigure::Byte alpha) {
            drawn->push_back(ToString::Format("%gx%g in %d %d %d %d", r.Width(), r.Height(), red, green, blue, alpha));
        });
    ScopedValue const text(
        CFigure::pText_Ptr, +[](char const* line, CFPoint pos, CFPoint, float, float, unsigned) {
            drawn->push_back(ToString::Format("%s at %g %g", line, pos.x, pos.y));
            return 0;
        });
    Select(SELECTIONTYPE_DROP);
    auto const draw = [&](CFlyProcess& process, int (*onDraw)(int)) {
        // Both games are created with the same values and set to the same pattern step, so a
        // difference in the output can come only from the process or its draw function.
        process.CreateFly(0, 0, {0, 0, 480, 800}, {30, 30}, 5, LRTB_BOTTOM);
        process.m_nPattern = process.m_nPatternStep = 0;
        for (int const type : {1, 6, 13, 31}) {
            CFMotionObject* object = nullptr;
            process.AddUMotionMgr(&object);
            process.AddMotionMgr(object, type, CFPoint(100, 100), CFPoint(), 2, 0, 0);
        }
        onDraw(0);
        // The exchange hands out the recorded calls and leaves an empty list for the next game.
        return std::exchange(figures, {});
    };
    Calls const ofDrop = draw(hub.m_cDropProcess, CSelection::OnDraw_Drop);
    EXPECT_EQ(ofDrop, draw(fly, CSelection::OnDraw_Fly));
    // Two empty drawings would also be equal, so some figures are named that must be there.
    EXPECT_THAT(ofDrop, testing::IsSupersetOf({"70x96 in 255 0 51 255", "70x96 in 0 0 0 255", "70x96 in 51 0 0 255",
                                               "70x96 in 51 51 0 255", "2000 : 0 : 0 at 10 110"}));
    // In the fly game command 5 raises the bullet level, so a level that is still 0 shows that the
    // drop game ignores it.
    EXPECT_EQ(hub.OnValue(5, nullptr), 0);
    EXPECT_EQ(hub.m_cDropProcess.m_cMover.m_nBulletLevel, 0) << "the drop game has no commands";
}

TEST_F(SelectionFly, FollowHasFourWaysOfPlayingAndFourCameras) {
    Select(SELECTIONTYPE_FOLLOW);
    CFollowProcess& follow = hub.m_cFollowProcess;
    EXPECT_EQ(follow.m_nScoreType, 0x480);
    std::vector<int> types;
    // Command 99 is unknown and leaves the 0x200 that command 3 had set.
    for (int const code : {0, 1, 2, 3, 99}) {
        hub.OnValue(code, nullptr);
        types.push_back(follow.m_nScoreType);
    }
    EXPECT_THAT(types, ElementsAre(0x480, 0x80, 0x600, 0x200, 0x200));
    EXPECT_EQ(follow.m_fRange, 175);
    hub.OnValue(7, nullptr);
    EXPECT_EQ(follow.m_cView.BaseView(), CFRect(100, 50, 700, 430));
    EXPECT_EQ(follow.m_cView.m_nFlags, 24);
}

TEST_F(SelectionFly, FollowShowsWhatComesBesideItsViewToo) {
    // The counter is static because a lambda without captures can still use it.
    static int discs;
    ScopedValue const circle(
        CFigure::pCircle_Ptr,
        +[](CFPoint, float, CFigure::Byte, CFigure::Byte, CFigure::Byte, CFigure::Byte) { ++discs; });
    Select(SELECTIONTYPE_FOLLOW);
    CFollowProcess& follow = hub.m_cFollowProcess;
    auto const draw = [] {
        discs = 0;
        CSelection::OnDraw_Follow(0);
        return discs;
    };
    int const before = draw();
    CFMotionObject* object = nullptr;
    follow.AddUMotionMgr(&object);
    // The place is reckoned from the base of the view, so it keeps its distance from the view
    // wherever the camera stands.
    follow.AddMotionMgr(object, 0, follow.m_cView.AreaBase() + CFPoint(20, 400), CFPoint(), 2, 0, 0);
    EXPECT_EQ(draw(), before + 1);
}

}  // namespace
