/*
 * Puts one CObject_MoveDraw through taps, drags, moves, keys and clock steps, and checks what it
 * draws and what its owner hears. The fixture gives it a main picture and a mark that shows once a
 * tap has turned it on; a test adds its own keys and further pictures. Playing needs OnProcess, as
 * that is what brings the time. Heard() hands over what came since the last call, so each list
 * that is checked covers just the steps before it.
 */
#include "Library/Objects/ObjectMoveDraw.h"

#include "Tests/Library/Objects/ButtonStage.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The picture covers 10 to 30 both ways, so the first two points are inside it and the third is to
// its right.
constexpr CFPoint kOn(15, 15), kOnToo(18, 15), kBeside(60, 15);
constexpr CFRect kPiece(0, 0, 20, 20);
enum { kMain = 1, kMark, kProcess, kOver };

/// A picture at (10, 10) to (30, 30), with a mark that sticks out.
class ObjectMoveDrawTest : public ButtonStage {
protected:
    ObjectMoveDrawTest() {
        m_draw.SetObject_Info(&m_owner);
        m_draw.CreateDrawImageVecTexInfoMgr(kMain, CFPoint(10, 10), 20, 20, 0);
        m_draw.SetDrawImageSelect(kMark, CFPoint(25, 5), kPiece, 0, 0);
    }
    /// Adds a key `way` beyond the last, after a second.
    void AddKey(CFPoint way) { m_draw.AddMoveInfoDrawMgr(1, way, false, 0); }
    /// Where mark and further picture stand, as seen from the main one.
    void ExpectTogether(CFPoint corner) {
        // Needs a mark that is on and one further picture, drawn in the order main, mark, further.
        // The offsets are those of the set-up: the mark at (25, 5) less (10, 10) is (15, -5), the
        // further picture at (5, 10) is (-5, 0).
        auto const drawn = Drawn(m_draw);
        ASSERT_EQ(drawn.size(), 3);
        EXPECT_EQ(drawn[0].m_rcDst.TopLeft(), corner);
        EXPECT_EQ(drawn[1].m_rcDst.TopLeft(), corner + CFPoint(15, -5));
        EXPECT_EQ(drawn[2].m_rcDst.TopLeft(), corner + CFPoint(-5, 0));
    }

    CObject_MoveDraw m_draw;
};

TEST_F(ObjectMoveDrawTest, TapsTurnTheMarkOnAndOff) {
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain));
    EXPECT_TRUE(Tap(m_draw, kOn) & TOUCHEVENT_TAKEN);
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain, kMark));
    EXPECT_THAT(Heard(), ElementsAre("owner hears 1 32", "owner hears 2 160"));
    Drag(m_draw, kOn, kOnToo);
    EXPECT_THAT(Heard(), ElementsAre("owner hears 1 32", "owner hears 7 32", "owner hears 2 65696"));
    Drag(m_draw, kOn, kBeside);
    EXPECT_THAT(Heard(), ElementsAre("owner hears 1 32", "owner hears 9 64", "owner hears 2 128"));
    EXPECT_FALSE(Drag(m_draw, kBeside, kOn) & TOUCHEVENT_TAKEN);
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_TRUE(m_draw.IsSelect());

    // A press that is cleared instead of lifted leaves the mark off, though it was on before.
    m_draw.OnTouch(TOUCH_DOWN, kOn, 0, 0);
    m_draw.OnTouchClear();
    EXPECT_FALSE(m_draw.IsSelect());

    // An owner that answers a tap by enabling it has turned the mark off for good.
    m_owner.m_react = [&](std::string const& what) {
        // The handler gets the message without the owner's name, which only the log puts in front.
        // It runs inside the tap, before the tap has returned.
        if (what.starts_with("hears 2")) m_draw.Enable(true, false, 0);
        return 0;
    };
    Tap(m_draw, kOn);
    EXPECT_FALSE(m_draw.IsSelect());
    m_draw.Enable(false, false, 0);
    EXPECT_EQ(Tap(m_draw, kOn), 0);
}

TEST_F(ObjectMoveDrawTest, PicturesStayTogether) {
    m_draw.AddDrawImageVecTexInfo(kOver, CFPoint(5, 10), kPiece, 0, 0);
    // Turns the mark on, as the helper wants three pictures.
    Tap(m_draw, kOn);
    ExpectTogether({10, 10});
    CFRect const limit(0, 0, 100, 100);
    // The right edge is at 30 and the limit at 100, so 70 of the 200 are left to go. The way
    // really gone is returned.
    EXPECT_EQ(m_draw.OnMove({200, 0}, false, &limit), CFPoint(70, 0));
    ExpectTogether({80, 10});
    tagMoveInfo key;
    key.SetMoveInfo({10, 20}, true);
    m_draw.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    ExpectTogether({10, 20});

    // The keys have come along. In steps, in a loop, back and forth.
    AddKey({30, 0});
    AddKey({0, 7});
    // The plus makes the enumerators int like the 0, since a braced list needs one type.
    for (int const mode : {0, +PLAYMODE_FRAME, +PLAYMODE_INVERSE}) {
        m_draw.Play(0, mode, OBJECT_ACT_REPLAY);
        // Thirty steps are 7.5 seconds against two seconds of keys, so the checks reach into
        // further rounds.
        for (int i = 0; i < 30; ++i) {
            m_draw.OnProcess(0.25);
            ExpectTogether(m_draw.GetObjectArea().TopLeft());
        }
    }
    m_draw.ReSet(true);
    // The last key's place is the sum of the ways: 10 + 30 + 0 and 20 + 0 + 7.
    ExpectTogether({40, 27});
    m_draw.Show(false, false, 0);
    m_draw.Show(true, true, 0);
    // This point is on the picture only at its first key, (10, 20). The tap also has to bring the
    // mark back, which is off by now.
    Tap(m_draw, {15, 25});
    ExpectTogether({10, 20});

    // What is added elsewhere goes on from there.
    m_draw.ReSet(true);
    // (55, 22) is (15, -5) from the corner (40, 27), so the helper's offsets still hold, and they
    // have to hold at the first key too.
    m_draw.SetDrawImageSelect(kMark, CFPoint(55, 22), kPiece, 0, 0);
    Tap(m_draw, {45, 30});
    ExpectTogether({40, 27});
    m_draw.ReSet(false);
    ExpectTogether({10, 20});
}

TEST_F(ObjectMoveDrawTest, PicturesAreTurnedAndScaledAsOne) {
    // A quarter turn about the corner (10, 10), at half the size: what was at (x, y) is at 10 - y / 2, 10 + x / 2 from
    // there.
    m_draw.ChangeDrawImageVecTexInfoMgr(0.5f, 0.5f, CFPoint(-10, -10));
    m_draw.ChangeDrawImageVecTexInfoMgr(1.5707964f, CFPoint(-20, -20), false);
    m_draw.Stop();
    // The turned picture covers 0 to 10 across and 10 to 20 down. The point is inside that, but
    // left of where the picture was before.
    Tap(m_draw, {8, 12});
    // By the formula above, -(-5) / 2 is 2.5 across and 15 / 2 is 7.5 down. Vertices are compared
    // because the quads are turned.
    auto const expectMarkAt = [&](CFPoint corner) {
        auto const drawn = Drawn(m_draw);
        ASSERT_EQ(drawn.size(), 2);
        // Of the picture's own corner to the mark's, (15, -5) becomes (2.5, 7.5).
        tagVector3 const main = drawn[0].m_vertices[2], mark = drawn[1].m_vertices[2];
        EXPECT_NEAR(main.x, corner.x, 0.001);
        EXPECT_NEAR(main.y, corner.y, 0.001);
        EXPECT_NEAR(mark.x - main.x, 2.5, 0.001);
        EXPECT_NEAR(mark.y - main.y, 7.5, 0.001);
    };
    expectMarkAt({10, 10});
    m_draw.OnMove({30, 0}, false, nullptr);
    expectMarkAt({40, 10});
    m_draw.SetClipArea(CFRect(0, 0, 200, 200), 0);
    // Neither a clip area around everything nor a new size may undo the move.
    m_draw.OnSize();
    expectMarkAt({40, 10});
}

TEST_F(ObjectMoveDrawTest, AMarkThatScrolledOutComesBack) {
    Tap(m_draw, kOn);
    EXPECT_FALSE(m_draw.SetClipArea(CFRect(), 0));
    // The edge at 20 cuts the main picture, from 10 to 30, and leaves out the mark, which begins
    // at 25. After the move by -10 the mark begins at 15 and is seen again.
    EXPECT_TRUE(m_draw.SetClipArea(CFRect(0, 0, 20, 100), 0));
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain));
    m_draw.OnMove({-10, 0}, false, nullptr);
    m_draw.SetClipArea(CFRect(0, 0, 20, 100), 0);
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain, kMark));
    m_draw.NoObject(true);
    EXPECT_THAT(DrawnTextures(m_draw), IsEmpty());
    m_draw.NoObject(false);
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain));
}

TEST_F(ObjectMoveDrawTest, ItPlaysInItsContainersClipArea) {
    m_draw.SetClipArea(CFRect(0, 0, 32, 100), 0);
    Tap(m_draw, kOn);
    AddKey({10, 0});
    m_draw.Play(0, 0, 0);
    // Halfway the pictures reach from 15 to 35 and from 30 to 50, so both pass the edge at 32 and
    // both have to be cut there. At the start the main one ended before it.
    m_draw.OnProcess(0.5);
    auto const drawn = Drawn(m_draw);
    ASSERT_EQ(drawn.size(), 2);
    for (auto const& quad : drawn) EXPECT_EQ(quad.m_rcResizeDst.right, 32);
}

TEST_F(ObjectMoveDrawTest, ItReportsHowFarItHasPlayed) {
    AddKey({10, 0});
    AddKey({10, 0});
    m_draw.ChangeMoveInfoDrawMgrReserverd(2, 5);
    m_draw.SetProcessDelay(0.5);
    m_draw.Show(true, true, 4);
    // The delay of 0.5 isn't over at 0.4: the object counts as shown but draws nothing. The next
    // step passes it.
    m_draw.OnProcess(0.4);
    EXPECT_TRUE(m_draw.IsShow());
    EXPECT_THAT(DrawnTextures(m_draw), IsEmpty());
    m_draw.OnProcess(0.2);
    EXPECT_THAT(Heard(), ElementsAre("owner hears 33 4"));
    for (int i = 0; i < 30; ++i) m_draw.OnProcess(0.1);
    EXPECT_THAT(Heard(),
                ElementsAre("owner hears 75 16384", "owner hears 39 4096", "owner hears 75 16384", "owner hears 51 4"));
    EXPECT_EQ(m_draw.GetObjectArea().left, 30);

    m_draw.Play(0, PLAYMODE_INVERSE, OBJECT_ACT_ONCE | OBJECT_ACT_REPLAY);
    for (int i = 0; i < 50; ++i) m_draw.OnProcess(0.1);
    CTestObject::Log const heard = Heard();
    EXPECT_EQ(std::ranges::count(heard, "owner hears 38 2048"), 4);
    EXPECT_EQ(std::ranges::count(heard, "owner hears 51 18"), 0);
}

TEST_F(ObjectMoveDrawTest, KeysThatPlayOnceAreGoneAtTheirEnd) {
    AddKey({10, 0});
    int rounds = 0;
    m_owner.m_react = [&](std::string const& what) {
        // The keys are already gone when the end is reported, so the handler may add one and play
        // again from inside OnProcess. It does so at the first two ends; three ways of 10 lead
        // from 10 to 40.
        if (what == "hears 73 2" && ++rounds < 3) {
            EXPECT_TRUE(m_draw.IsEmptyMoveInfo());
            AddKey({10, 0});
            m_draw.Play(0, 0, OBJECT_ACT_ONCE);
        }
        return 0;
    };
    m_draw.Play(0, 0, OBJECT_ACT_ONCE);
    for (int i = 0; i < 40; ++i) m_draw.OnProcess(0.1);
    EXPECT_EQ(rounds, 3);
    EXPECT_EQ(m_draw.GetObjectArea().left, 40);
    EXPECT_FALSE(m_draw.IsMove(-1));

    Heard();
    m_draw.Show(true, true, OBJECT_ACT_ONCE);  // There is nothing to play.
    EXPECT_THAT(Heard(), ElementsAre("owner hears 73 2"));

    // A play that is resumed while it runs goes on.
    AddKey({10, 0});
    m_draw.Play(0, 0, 0);
    m_draw.Resume();
    EXPECT_TRUE(m_draw.IsMove(-1));
}

TEST_F(ObjectMoveDrawTest, TheProcessImageIsSeenWhileItsClockRuns) {
    EXPECT_FALSE(m_draw.PlayProcess(0, 0));
    m_draw.SetDrawImageProcess(1, kProcess, CFPoint(10, 10), kPiece, 0, 0, true);
    EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain, kProcess));
    // The first round only hides the image at its end, as the second can play it again.
    for (int const event : {0, 2}) {
        EXPECT_TRUE(m_draw.PlayProcess(0.5, event));
        m_draw.OnProcess(0.4);
        EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain, kProcess));
        m_draw.OnProcess(0.2);
        EXPECT_THAT(DrawnTextures(m_draw), ElementsAre(kMain));
    }
    EXPECT_FALSE(m_draw.PlayProcess(0, 0));  // The last one has removed it.
}

}  // namespace
