/*
 * Checks CObject_MoveDrawMgr, a row of cards whose places come from its layout m_cPosInfo. A
 * program given with a call decides whether one card or all take their places, at once or by
 * flying there as OnProcess advances time, and the owner hears when cards arrive, are tapped or
 * are thrown away. The fixture adds cards, runs time in small steps and reads back corners,
 * angles, keys and scales, mostly once before and once after a run. The last tests let the owner
 * delete cards or the whole manager from its handler, and then mix random calls to see that the
 * layout still recovers.
 */
#include "Library/Objects/ObjectMoveDrawMgr.h"

#include <cmath>
#include <random>

#include "Tests/Library/Objects/ButtonStage.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Cards of 20 x 20 in a row, 100 apart. A second takes them 100 far.
class ObjectMoveDrawMgrTest : public ButtonStage {
protected:
    // The layout starts at (0, 0) and goes on by (100, 0) for each card, so cards 0, 1 and 2
    // belong at x 0, 100 and 200. The manager reports to m_owner, whose log the tests read.
    ObjectMoveDrawMgrTest() {
        gtResizeInfo.m_fMoveVelocity = 100;
        m_cards.SetObject_Info(&m_owner);
        m_cards.SetObjectInfo(OBJECT_INFO_DRAW);
        m_cards.m_cPosInfo.SetPosInfo({0, 0, 400, 100}, InsertType_DiffToLeftRight, 0, {100, 0}, {}, 0);
    }
    /// The texture is the card's key. Without a program it stays at (0, 200).
    int Add(int texture, int program) {
        return m_cards.AddObject_MoveDraw(texture, CFPoint(0, 200), 20, 20, program, 0);
    }
    void AddThree(int program) {
        // The keys are out of order on purpose, so that sorting either way changes the row.
        for (int texture : {5, 9, 7}) Add(texture, program);
    }
    void Run(double seconds) {
        // Rounded because 1.1 * 100 comes out slightly above 110 in floating point and would add a
        // step.
        for (int step = 0; step < std::lround(seconds * 100); ++step) m_cards.OnProcess(0.01);
    }
    CObject_MoveDraw& Card(int index) { return *m_cards[index].second; }
    /// To the pixel.
    std::vector<CFPoint> Corners() {
        std::vector<CFPoint> corners;
        for (auto const& [key, card] : m_cards) {
            CFPoint const corner = card->GetObjectArea().TopLeft();
            corners.emplace_back(std::round(corner.x), std::round(corner.y));
        }
        return corners;
    }
    std::vector<float> Angles() {
        std::vector<float> angles;
        // Reads the angle the card has at this moment, not the one it is turning to.
        for (auto const& [key, card] : m_cards) angles.push_back(card->GettDrawImageVecTexInfoPtr()->m_fRotate);
        return angles;
    }
    std::vector<unsigned> Keys() {
        std::vector<unsigned> keys;
        for (auto const& [key, card] : m_cards) keys.push_back(key);
        return keys;
    }
    float Scale(int index) { return Card(index).GettDrawImageVecTexInfoPtr()->m_ptScale.x; }

    CObject_MoveDrawMgr m_cards;
};

TEST_F(ObjectMoveDrawMgrTest, AProgramLaysOutOneOrAllAtOnceOrByPlaying) {
    CFPoint const out(0, 200), first(0, 0), second(100, 0);
    struct Case {
        int program;
        // Where the two cards are right after the call, and where they are once time has run.
        // Programs that set differ from the start at once, programs that play differ later.
        std::vector<CFPoint> atOnce, later;
    } const cases[] = {
        {0, {out, out}, {out, out}},
        {MOVEPROGRAM_PLAY, {out, out}, {out, out}},
        {MOVEPROGRAM_SET | MOVEPROGRAM_ONE, {out, second}, {out, second}},
        {MOVEPROGRAM_SETALL, {first, second}, {first, second}},
        {MOVEPROGRAM_PLAY | MOVEPROGRAM_ONE, {out, out}, {out, second}},
        {MOVEPROGRAM_PLAYALL, {out, out}, {first, second}},
        {MOVEPROGRAM_PLAYALL | MOVEPROGRAM_SETALL, {out, out}, {first, second}},
        {MOVEPROGRAM_PLAY | MOVEPROGRAM_ONE | MOVEPROGRAM_AGAIN, {out, out}, {first, second}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.program);
        // Each case begins with two fresh cards at (0, 200), so nothing is left over from the
        // program before.
        m_cards.DelObject_MoveDraw();
        Add(1, 0);
        Add(2, 0);
        // Names the second card. With MOVEPROGRAM_ONE it moves alone, unless MOVEPROGRAM_AGAIN is
        // added, which brings the first along. Where playing and setting are both asked for,
        // playing wins.
        m_cards.MRSAToPosInfo(1, c.program, OBJECT_ACT_ONCE);
        EXPECT_EQ(Corners(), c.atOnce);
        // The longer way is that to (100, 0), about 224 units or 2.24 s, so 5 s are enough for
        // both.
        Run(5);
        EXPECT_EQ(Corners(), c.later);
    }
}

TEST_F(ObjectMoveDrawMgrTest, CardsAddedInOneFrameAllFlyToTheirPlaces) {
    AddThree(MOVEPROGRAM_PLAYALL);
    // The ways are 200, about 224 and about 283 long, so at 100 a second none has ended after 1 s,
    // and after 3 s all have. The cards report in that same order.
    Run(1);
    EXPECT_TRUE(m_cards.IsMoveMgr());
    EXPECT_THAT(Heard(), IsEmpty());
    Run(2);
    EXPECT_FALSE(m_cards.IsMoveMgr());
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(0, 0), CFPoint(100, 0), CFPoint(200, 0)));
    EXPECT_THAT(Heard(), ElementsAre("owner hears 51 0", "owner hears 51 1", "owner hears 51 2"));
}

TEST_F(ObjectMoveDrawMgrTest, TheyStandInAFan) {
    AddThree(0);
    // A spread of 2 for the whole fan makes steps of 2 / (3 - 1) = 1 for three cards, centred on
    // 0: -1, 0, 1.
    m_cards.m_tStyle.spread = 2;
    m_cards.m_tStyle.spreadWhole = true;
    m_cards.m_fTurn = 0.5F;
    // The turn of 0.5 goes to the named card alone, so the last stands at 1 + 0.5 = 1.5. The plain
    // layout call after it adds the turn to all three.
    m_cards.MRSAToPosInfo(2, MOVEPROGRAM_PLAYALL, OBJECT_ACT_ONCE);
    Run(5);
    EXPECT_THAT(Angles(), ElementsAre(-1, 0, 1.5F));
    m_cards.SetMoveToPosInfo();
    EXPECT_THAT(Angles(), ElementsAre(-0.5F, 0.5F, 1.5F));

    // A time of 0 turns them at once. The step is 1 from card to card, and the first one is the
    // one that stands at 0.
    m_cards.RotateToPosInfo(0, 1, 0, 0, CFPosInfo::kFanFirst, false);
    EXPECT_THAT(Angles(), ElementsAre(0, 1, 2));
    // With a time the angles stay as they are until time runs. Now the last card is to stand at 0,
    // so the others end at -2 and -1.
    m_cards.RotateToPosInfo(0.5, 1, 0, 0, CFPosInfo::kFanLast, false);
    EXPECT_THAT(Angles(), ElementsAre(0, 1, 2));
    Run(1);
    EXPECT_THAT(Angles(), ElementsAre(-2, -1, 0));
}

TEST_F(ObjectMoveDrawMgrTest, ADraggedCardIsThrownAwayAndTheOthersCloseTheGap) {
    AddThree(MOVEPROGRAM_SETALL);
    m_cards.m_bThrow = true;
    // Picks up the second card, which covers 100 to 120, and lets it go 50 further right and down.
    Drag(m_cards, {110, 10}, {160, 60});
    Run(0.3);
    // No layout calls it back.
    m_cards.SetMoveToPosInfo();
    // Lays out all cards with -1 in place of a card's index. The thrown one must keep flying,
    // which its y above 35 shows after 0.6 s in total.
    m_cards.MRSAToPosInfo(-1, MOVEPROGRAM_PLAYALL, OBJECT_ACT_ONCE);
    Run(0.3);
    ASSERT_EQ(m_cards.TotalObject_PMgr(), 3);
    EXPECT_GT(Corners()[1].y, 35);
    // By 0.8 s the throw is over and the card with key 9 is gone from the list.
    Run(0.2);
    EXPECT_THAT(Keys(), ElementsAre(5, 7));
    // The last card has 100 units to go from 200 to 100, which takes 1 s.
    Run(1.1);
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(0, 0), CFPoint(100, 0)));
    EXPECT_THAT(Heard(), ElementsAre("owner hears 9 1"));

    // Taps still work after the throw, and the owner hears of them with the index of the card.
    Tap(m_cards, {10, 10});
    EXPECT_THAT(Heard(), ElementsAre("owner hears 2 0"));
}

TEST_F(ObjectMoveDrawMgrTest, APressedCardGrowsUntilItIsLetGo) {
    AddThree(MOVEPROGRAM_SETALL);
    m_cards.m_fPressScale = 1.5F;
    m_cards.m_fReleaseScale = 1;
    m_cards.OnTouch(TOUCH_DOWN, {110, 10}, 0, 0);
    // The scale is reached within 0.1 s, and the card keeps it while the finger stays down.
    Run(0.1);
    EXPECT_FLOAT_EQ(Scale(1), 1.5F);
    m_cards.OnTouch(TOUCH_UP, {110, 10}, 0, 0);
    Run(0.1);
    EXPECT_FLOAT_EQ(Scale(1), 1);
    EXPECT_FLOAT_EQ(Scale(0), 1);

    // A release scale of 0 means no change on release, not a scale of 0: the card stays at the 1.5
    // it got from the press.
    m_cards.m_fReleaseScale = 0;
    Tap(m_cards, {110, 10});
    Run(0.1);
    EXPECT_FLOAT_EQ(Scale(1), 1.5F);
}

TEST_F(ObjectMoveDrawMgrTest, SortingAndReorderingMoveThemToTheirNewPlaces) {
    AddThree(MOVEPROGRAM_SETALL);
    // Sorting moves the list entries, not the cards they point to, so this reference stays with
    // the card of key 9 wherever it goes.
    CObject_MoveDraw& nine = Card(1);
    m_cards.SortToPosInfo(true);
    EXPECT_THAT(Keys(), ElementsAre(9, 7, 5));
    Run(2);
    EXPECT_EQ(nine.GetObjectArea().TopLeft(), CFPoint(0, 0));
    m_cards.SortToPosInfo(false);
    EXPECT_THAT(Keys(), ElementsAre(5, 7, 9));

    // The first index is the destination and the second the source: of 5, 7, 9 the last goes to
    // the front, and MOVEPROGRAM_SETALL puts all in place without time passing.
    EXPECT_TRUE(m_cards.MoveObject_MoveDraw(0, 2, MOVEPROGRAM_SETALL));
    EXPECT_THAT(Keys(), ElementsAre(9, 5, 7));
    EXPECT_EQ(nine.GetObjectArea().TopLeft(), CFPoint(0, 0));
    // Moving a card to its own index is refused.
    EXPECT_FALSE(m_cards.MoveObject_MoveDraw(1, 1, MOVEPROGRAM_SETALL));
    // Deleting by key answers with the index the card had, or with -1 when no card has that key.
    EXPECT_EQ(m_cards.DelIDObject_MoveDraw(5, MOVEPROGRAM_SETALL), 1);
    EXPECT_EQ(m_cards.DelIDObject_MoveDraw(5, MOVEPROGRAM_SETALL), -1);
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(0, 0), CFPoint(100, 0)));
}

TEST_F(ObjectMoveDrawMgrTest, TheGridProgramLetsOneMakeADetour) {
    AddThree(0);
    // Card 1 flies from (0, 200) to (100, 0) with a bend of (40, 0) on the way. The others go
    // straight.
    m_cards.MoveToPosInfo(0, 0, MOVEPROGRAM_PLAY, 1, {40, 0});
    // To the middle of its way, (50, 100), and the detour.
    Run(std::hypot(90, 100) / 100);
    EXPECT_NEAR(Corners()[1].x, 90, 1);
    EXPECT_NEAR(Corners()[1].y, 100, 1);
    // What is left from (90, 100) is about 100.5 units, a second of flight. The straight way of
    // the last card, 2.83 s, is also over by then.
    Run(2);
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(0, 0), CFPoint(100, 0), CFPoint(200, 0)));
}

TEST_F(ObjectMoveDrawMgrTest, ACardTurnsOverToAnotherImage) {
    m_cards.m_vImages.AddImageInfo(7, 20, 20);
    m_cards.m_vImages.AddImageInfo(8, 20, 20);
    m_cards.AddObject_MoveDraw_Image(0, CFPoint(), MOVEPROGRAM_SETALL, 0);
    // In the first half of the 0.4 s the card narrows to nothing, then the image is changed and it
    // widens again. At 0.1 s and at 0.3 s it is therefore half as wide, with the old image and
    // then with the new one.
    m_cards.ChangeToImage(0, 1, 0.4, 0, 1, CFPoint(), OBJECT_ACT_ONCE);
    Run(0.1);
    EXPECT_THAT(DrawnTextures(m_cards), ElementsAre(7));
    EXPECT_NEAR(Scale(0), 0.5F, 0.01F);
    Run(0.2);
    EXPECT_THAT(DrawnTextures(m_cards), ElementsAre(8));
    EXPECT_NEAR(Scale(0), 0.5F, 0.01F);
    Run(0.2);
    EXPECT_FLOAT_EQ(Scale(0), 1);
}

TEST_F(ObjectMoveDrawMgrTest, StepsGoBetweenTheKeysOfACard) {
    Add(1, MOVEPROGRAM_SETALL);
    m_cards.AddMoveInfoDrawMgr(0, 1.0, CFPoint(100, 0), false);
    // Goes in before the move, and the scaling at index 2 goes between the two, so the card waits,
    // grows and then moves.
    m_cards.InsertDelayInfoDrawMgr(0, 1, 0.5);
    m_cards.InsertScaleInfoDrawMgr(0, 2, 0.5, 2, 2, CFPoint());
    // The call still answers true and the card takes the new key 3, but no step is added: the
    // count stays at 4.
    EXPECT_TRUE(m_cards.InsertChangeToImageInfoDrawMgr(0, 9, 3, 1, 0, 0, CFPoint()));  // No such key.
    EXPECT_THAT(Keys(), ElementsAre(3));
    ASSERT_EQ(Card(0).TotalMoveInfo(), 4);

    // Waiting lasts until 0.5 s, growing until 1 s and moving until 2 s. That is why the scale is
    // still 1 at the first check, and x still about 0 at the second.
    m_cards.Play(0, 0, 0, OBJECT_ACT_ONCE);
    Run(0.5);
    EXPECT_FLOAT_EQ(Scale(0), 1);
    Run(0.5);
    EXPECT_NEAR(Scale(0), 2, 0.05);
    EXPECT_NEAR(Corners()[0].x, 0, 1);
    Run(1.1);
    EXPECT_THAT(Corners(), ElementsAre(CFPoint(100, 0)));
}

TEST_F(ObjectMoveDrawMgrTest, TheLayoutMovesWithItsCards) {
    m_cards.m_cPosInfo.SetInsertType(InsertType_PointList, 0);
    m_cards.m_cPosInfo.AddPointList({10, 10});
    m_cards.m_cPosInfo.AddPointList({50, 0});
    Add(1, MOVEPROGRAM_SETALL);
    Add(2, MOVEPROGRAM_SETALL);
    // Compares twice: first the cards as moved, then after a new layout. The second check fails if
    // the cards were moved but the layout's own origin was left behind.
    auto const expectAt = [&](char const* name, CFPoint corner) {
        SCOPED_TRACE(name);
        std::vector<CFPoint> const places{corner + CFPoint(10, 10), corner + CFPoint(50, 0)};
        EXPECT_EQ(Corners(), places);
        m_cards.SetMoveToPosInfo();
        EXPECT_EQ(Corners(), places);
    };
    m_cards.OnMove({30, 0}, false, nullptr);
    expectAt("by a step", {30, 0});
    // The target is for the corner of the layout, not for the first card, which comes to (210,
    // 110).
    m_cards.OnMove({200, 100}, true, nullptr);
    expectAt("to a point", {200, 100});
    // The lower card reaches 10 + 20 = 30 below the corner. With the corner at 100 and a limit of
    // 150, just 20 of the 50 are possible.
    CFRect const limit(0, 0, 400, 150);
    m_cards.OnMove({0, 50}, false, &limit);
    expectAt("up to a limit", {200, 120});
    tagMoveInfo key;
    // The position in the key counts as a target and not as a step, so the corner ends at (5, 5)
    // from wherever it was.
    key.SetMoveInfo({5, 5}, true);
    m_cards.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    expectAt("by a key", {5, 5});
}

TEST_F(ObjectMoveDrawMgrTest, PicturesAndCellsAreStretched) {
    m_cards.m_vImages.AddImageInfo(7, 20, 10);
    // An image of 20 x 10 then makes a card of 40 x 20.
    m_cards.SetDstScale({2, 2});
    m_cards.AddObject_MoveDraw_Image(0, CFPoint(), 0, 0);
    EXPECT_EQ(Card(0).GetObjectArea(), CFRect(0, 0, 40, 20));
    EXPECT_EQ(m_cards.m_cPosInfo.m_cPosSize, CFPoint(80, 40));

    // There is one card so far, so asking for index 2 also fills index 1 and makes three.
    m_cards.AddSetObject_MoveDraw_Image(2, 0);
    ASSERT_EQ(m_cards.TotalObject_PMgr(), 3);
    EXPECT_EQ(Card(2).GetObjectArea(), CFRect(200, 0, 240, 20));

    // One that has been given an area keeps its size there.
    m_cards.AddObject_MoveDraw_Image(0, CFRect(0, 0, 7, 9), MOVEPROGRAM_SETALL, 0);
    EXPECT_EQ(Card(3).GetObjectArea(), CFRect(300, 0, 307, 9));
    // This time index 3 exists, so no card is added. Setting its image gives it the stretched
    // image size in place of the 7 x 9.
    m_cards.AddSetObject_MoveDraw_Image(3, 0);
    EXPECT_EQ(Card(3).GetObjectArea(), CFRect(300, 0, 340, 20));
}

TEST_F(ObjectMoveDrawMgrTest, ItsOwnerMayDeleteAnythingWhenItHearsOfAnEnd) {
    int const before = CObject_Base::TotalObjects();
    // On the heap because the handler below deletes the manager from within its own OnProcess.
    auto* cards = new CObject_MoveDrawMgr;
    cards->SetObject_Info(&m_owner);
    cards->m_cPosInfo = m_cards.m_cPosInfo;
    for (int i = 0; i < 3; ++i) cards->AddObject_MoveDraw(i, CFPoint(0, 100), 20, 20, MOVEPROGRAM_PLAYALL, 0);
    m_owner.m_react = [&](std::string const& /*what*/) {
        // At the first end one card is deleted and the rest are sent to new places. At the next
        // end the manager goes too. The pointer is cleared before the deletion, so the loop below
        // stops instead of calling a deleted object.
        if (cards->TotalObject_PMgr() == 3) {
            cards->DelObject_MoveDraw(0, MOVEPROGRAM_PLAYALL);
        } else {
            CObject_Base::DeleteObject(std::exchange(cards, nullptr));
        }
        return 0;
    };
    for (int i = 0; i < 500 && cards; ++i) cards->OnProcess(0.01);
    // Equal counts show that the manager and its cards are gone. Had the loop run out after its 5
    // s instead, they would still be counted.
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

/// Random calls between the frames and in the owner's handler.
TEST_F(ObjectMoveDrawMgrTest, WhateverIsDoneToThemTheyFindTheirPlacesAgain) {
    std::mt19937 random(SoakSeed());
    auto const below = [&](int count) { return static_cast<int>(random() % count); };
    for (int texture : {1, 2, 3}) m_cards.m_vImages.AddImageInfo(texture, 20, 20);
    auto const act = [&] {
        // Five indices are drawn although there may be fewer cards, so calls with an index that
        // has no card are part of the test.
        int const index = below(5), program = below(32), key = below(4), bits = below(128);
        double const time = below(4) / 10.0;
        CFPoint const way(below(50), below(50));
        // Some of the calls return a value, and the casts to void drop it, so that every branch
        // fits a lambda returning nothing.
        switch (below(20)) {
            case 0:
            // Adding stops at six cards, or the row would grow with the number of frames.
            case 1: return void(m_cards.TotalObject_PMgr() < 6 && Add(below(9), program));
            case 2: return m_cards.AddSetObject_MoveDraw_Image(index, below(4));
            case 3: return m_cards.MRSAToPosInfo(index, program, bits);
            case 4: return void(m_cards.DelObject_MoveDraw(index, program));
            case 5: return void(m_cards.MoveObject_MoveDraw(index, below(5), program));
            case 6: return m_cards.SortToPosInfo(below(2));
            case 7: return m_cards.MoveToPosInfo(below(3), below(3), program, index, way);
            case 8: return void(m_cards.MoveToPosInfo(index, time, way, 1, 1, way, 1, way, 9, bits));
            case 9: return m_cards.RotateToPosInfo(index, time, 1, 0, LRTB_LEFT, below(5), below(2));
            case 10: return m_cards.ScaleToPosInfo(time, 2, 2, way);
            case 11: return m_cards.ChangeToImage(index, below(4), time, 0, 1, way, bits);
            case 12: return void(m_cards.InsertChangeToImageInfoDrawMgr(index, key, below(4), time, 0, 1, way));
            case 13: return m_cards.InsertDelayInfoDrawMgr(index, key, time);
            case 14: return m_cards.DelMoveInfoDrawMgr(index);
            case 15: return void(below(2) ? m_cards.PauseAll() : m_cards.ResumeAll());
            case 16: return void(m_cards.Play(index, time, 0, bits));
            case 17: return void(m_cards.ReSet(index, below(2)));
            case 18: return m_cards.Show(below(2), below(2), bits);
            default: m_cards.m_bThrow = below(2); m_cards.m_fPressScale = below(3);
        }
    };
    // The owner acts in the middle of whatever the manager is doing when it reports, which is
    // harder on it than the calls between the frames.
    m_owner.m_react = [&](std::string const&) {
        act();
        return 0;
    };
    for (int frame = SoakCount(100'000); frame > 0; --frame) {
        act();
        m_cards.OnTouch(below(4), CFPoint(below(400), below(50)), 0, 0);
        m_cards.OnProcess(0.05);
        // Drawing is part of the frame, though its result isn't looked at here.
        DrawnTextures(m_cards);
        m_log.clear();
    }
    // First the random handler goes, so that nothing disturbs the cards any more. Then touches and
    // running moves are ended before the final layout.
    m_owner.m_react = nullptr;
    m_cards.OnTouchClear();
    m_cards.StopAll();
    // Makes sure there are cards to check, even if the random calls have deleted all of them.
    AddThree(0);
    m_cards.MRSAToPosInfo(-1, MOVEPROGRAM_PLAYALL, OBJECT_ACT_ONCE);
    Run(60);
    for (int i = 0; i < m_cards.TotalObject_PMgr(); ++i) {
        // The expected place is asked of the manager, because the number of cards left is random.
        EXPECT_EQ(Card(i).GetObjectArea().TopLeft(), m_cards.GetMoveToPosInfo(i, -1));
    }
}

}  // namespace
