/*
 * Drives two kinds of scrolling list through touches, frames, layouts and moves, and checks where
 * the children end up and what they were told. Most cases are typed tests that run once with
 * Pointers and once with Owner; where the two differ, the expectation branches on the type.
 * Children write what they hear into one static log, and the manager's callback adds its own
 * "says" lines, so the order between the two can be checked. The fixture empties that log before a
 * test, and Heard hands out and clears what has gathered since. After the typed tests come cases
 * for one manager alone, then a seeded random run with one manager inside the other.
 */
#include "Library/Objects/ObjectScroll.h"

#include <array>
#include <random>

#include "Library/Objects/ObjectManager.h"
#include "Library/Objects/ObjectMgr.h"
#include "Library/Objects/ObjectPMgr.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kCorner = LRTB_LEFT | LRTB_TOP;
constexpr int kRowX = POSINFO_BEGIN | POSINFO_HORIZONTAL;

/// 100 by 80. What all of them hear is in one log.
struct Card : CTestObject {
    // The name is a running number, so a log line such as "3 touch 0" begins with the place of the
    // card, provided that the cards are added in the order in which the test keeps them.
    Card() : CTestObject(s_log, std::to_string(s_made++), {0, 0, 100, 80}) {}
    bool IsMove(int) const override { return m_bMoves; }
    // Goes through OnMove, so that a limit cuts a step by key just as it cuts a plain one. What
    // goes into applied is the step that was really made, marked as relative, and not the target
    // in the key.
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const*, CFRect const* limit) override {
        CFPoint const step = OnMove(key->m_ptPos, key->m_bToPos, limit);
        if (applied) applied->SetMoveInfo(step, false);
        return m_rcArea.Center();
    }
    bool m_bMoves = false;

    static inline Log s_log;
    static inline int s_made = 0;
};

/// The two managers, used alike. Keys are no ids.
struct Pointers : CObject_Mgr {
    // The body runs before m_cards is destroyed, and the base class destructor after it.
    // FreeObject_Mgr is therefore called while the cards are still alive.
    ~Pointers() override { FreeObject_Mgr(); }
    Card& Add() {
        // Held by pointer, so that the returned reference stays good when the vector grows.
        Card& card = *m_cards.emplace_back(std::make_unique<Card>());
        // All cards get the same key 5, so a test that found its card by key would not know which
        // one it has.
        AddObject_Mgr(5, &card);
        return card;
    }
    std::vector<std::unique_ptr<Card>> m_cards;
};
struct Owner : CObject_PMgr<unsigned, Card> {
    Card& Add() {
        Card* card = nullptr;
        // The manager makes the card itself and hands it out through the pointer. It also deletes
        // it, so a test must not.
        AddObject_PMgr(5, &card);
        return *card;
    }
};

/// Cards in an area of 200 by 80 at (0, 0), where a second moves them by 1,000.
template <class Manager>
class ObjectScrollTest : public testing::Test {
protected:
    ObjectScrollTest() {
        // Both are static and outlive a test. Without the reset the numbers would run on, and the
        // first card of the next test would not be "0".
        Card::s_log.clear();
        Card::s_made = 0;
        manager.SetObjectInfo(OBJECT_INFO_DRAW);
        manager.SetObject_Base_CallBack([](unsigned, unsigned code, int value, CObject_Base*) {
            Card::s_log.push_back("says " + std::to_string(code) + " " + std::to_string(value));
        });
    }
    void SetUpRow(int mode, int count, int flags = kRowX, float width = 200) {
        for (int i = 0; i < count; ++i) cards.push_back(&manager.Add());
        // The cards are added first, so that this call already has children to lay out. A child
        // that a test has added before SetUpRow stays in front of the row.
        manager.SetPlayPosInfo(mode, {0, 0}, {0, 0}, kCorner, flags, width, 80);
    }
    // The height of 40 is the middle of a card, so only x matters. The one time is passed for both
    // time arguments.
    int Touch(int phase, float x, double time = 0) { return manager.OnTouch(phase, {x, 40}, time, time); }
    /// Too slow for a fling.
    void Drag(float from, float to) {
        // The move takes ten seconds: 100 units make 10 a second, far below the 200 set as fling
        // velocity. The release has the time and place of the last move, so it adds no step of its
        // own.
        Touch(TOUCH_DOWN, from, 1);
        Touch(TOUCH_MOVE, to, 11);
        Touch(TOUCH_UP, to, 11);
    }
    float X(int index) const { return cards[index]->m_rcArea.left; }
    std::vector<float> Places() const {
        std::vector<float> places;
        for (Card const* card : cards) places.push_back(card->m_rcArea.left);
        return places;
    }
    /// What the log has grown by, without what children are asked in every frame.
    CTestObject::Log Heard() {
        // Taking the log out leaves an empty one, so two calls in a row never give the same line
        // twice. This also gives away any room reserved in it.
        CTestObject::Log heard = std::exchange(Card::s_log, {});
        std::erase_if(heard, [](std::string const& line) { return line.ends_with("process"); });
        return heard;
    }
    /// Until it has said that it is at rest.
    void Settle() {
        // Looks through the whole log, not just what is new. A test that settles twice must call
        // Heard in between, or the old line ends the second loop before its first frame. The line
        // stays in the log for the test to check.
        for (int steps = 0; std::ranges::count(Card::s_log, "says 51 64") == 0; ++steps) {
            // Gives up after 1,000 frames of 0.02, which is 20 seconds of scrolling. The assertion
            // leaves Settle but not the test that called it.
            ASSERT_LT(steps, 1000);
            manager.OnProcess(0.02);
        }
    }

    // Declared before manager, so both values are in force from before it is made until after it
    // is destroyed.
    ScopedValue<float> const base{gtResizeInfo.m_fBaseVelocity, 1000};
    ScopedValue<float> const fling{gtResizeInfo.m_fFlingVelocity, 200};
    Manager manager;
    std::vector<Card*> cards;
};
using Managers = testing::Types<Pointers, Owner>;
TYPED_TEST_SUITE(ObjectScrollTest, Managers);

TYPED_TEST(ObjectScrollTest, TellsTapsFromDragsAndSettles) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    EXPECT_THAT(this->Places(), ElementsAre(0, 100, 200, 300));
    // The third card spans 200 to 300 and does lie under 250, but the area ends at 200. The touch
    // is therefore not passed on to the children.
    EXPECT_EQ(this->Touch(TOUCH_DOWN, 250), 0);
    EXPECT_THAT(this->Heard(), IsEmpty());
    this->Touch(TOUCH_UP, 250);
    this->Heard();

    EXPECT_EQ(this->Touch(TOUCH_DOWN, 10), TOUCHEVENT_DOWN | TOUCHEVENT_IN | TOUCHEVENT_OWN | TOUCHEVENT_TAKEN);
    // Children are asked from the last to the first, the reverse of the order in which they are
    // drawn, so the one on top has the first word.
    EXPECT_THAT(this->Heard(), ElementsAre("3 touch 0", "2 touch 0", "1 touch 0", "0 touch 0", "says 1 32"));
    this->Touch(TOUCH_UP, 10);
    EXPECT_EQ(this->Heard().back(), "says 2 32");
    this->manager.OnProcess(0.1);
    EXPECT_EQ(this->X(0), 0);

    // Out of the area by half its width, a step has an eighth of its length.
    this->Drag(10, 110);
    EXPECT_FLOAT_EQ(this->X(0), 12.5f);
    // 65568 is 32 + 65536: the release after a drag carries one more bit than the "says 2 32" of
    // the tap on the same card.
    EXPECT_EQ(this->Heard().back(), "says 2 65568");
    this->Settle();
    EXPECT_THAT(this->Places(), ElementsAre(0, 100, 200, 300));
    EXPECT_THAT(this->Heard(), ElementsAre("says 51 64"));

    this->Drag(150, 250);
    EXPECT_EQ(this->Heard().back(), "says 2 128");
}

TYPED_TEST(ObjectScrollTest, AFlingRunsOnButNotOutOfTheArea) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 6);
    this->Touch(TOUCH_DOWN, 190, 1);
    this->Touch(TOUCH_MOVE, 140, 1.1);
    this->Touch(TOUCH_UP, 140, 1.1);
    EXPECT_EQ(this->X(0), -50);
    this->Heard();
    this->Settle();
    EXPECT_FLOAT_EQ(this->X(0), -80);  // 50 at 500 a second: 300 too fast, for a tenth.

    this->Touch(TOUCH_DOWN, 190, 3);
    this->Touch(TOUCH_MOVE, 10, 3.01);
    this->Touch(TOUCH_UP, 10, 3.01);
    // The flick made 180 in a hundredth of a second, and this asks for far more on top. Six cards
    // are 600 wide in an area of 200, so the row may go no further than 200 - 600 = -400.
    this->manager.PlayObject({-5000, 0}, false);
    // Drops the "at rest" line of the first Settle, which would end the next one at once.
    this->Heard();
    this->Settle();
    EXPECT_FLOAT_EQ(this->X(0), -400);
}

TYPED_TEST(ObjectScrollTest, ASingleStepFarOutDoesNotThrowTheContentBack) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    this->Touch(TOUCH_DOWN, 10, 1);
    this->Touch(TOUCH_MOVE, 610, 2);
    // The step of 600 counts for nothing at all. An eighth of it would have left the row at 75.
    EXPECT_EQ(this->X(0), 0);
}

TYPED_TEST(ObjectScrollTest, APressStopsAScrollAndSettlesAfterwards) {
    this->SetUpRow(OBJECT_SCROLL_SNAP, 4);
    this->manager.PlayObject({-120, 0}, false);
    this->manager.OnProcess(0.05);
    // Read while the scroll is under way. The frame after the press must not add to it, though 120
    // had been asked for.
    float const there = this->X(0);
    EXPECT_LT(there, 0);
    this->Touch(TOUCH_DOWN, 10, 1);
    this->manager.OnProcess(0.05);
    EXPECT_EQ(this->X(0), there);
    this->Touch(TOUCH_UP, 10, 2);
    this->Heard();
    this->Settle();
    // The middle of the area is 100, so a card of 100 is centred when its left edge is at 50. With
    // the second card there, the first is at -50. As fmod keeps the sign of its first argument,
    // -150 gives -50 as well.
    EXPECT_FLOAT_EQ(std::fmod(this->X(0), 100), -50);  // One of them is in the middle.
}

TYPED_TEST(ObjectScrollTest, ResumesOnlyWhatWasPaused) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 6);
    this->manager.PlayObject({-200, 0}, false);
    this->manager.Pause();
    this->manager.OnProcess(0.1);
    // A paused scroll keeps its target: the frame moves nothing, and after Resume the full 200 are
    // still made.
    EXPECT_EQ(this->X(0), 0);
    this->manager.Resume();
    this->Settle();
    EXPECT_FLOAT_EQ(this->X(0), -200);

    // The scroll has ended and nothing is paused, so this must not start it again.
    this->manager.Resume();
    this->manager.OnProcess(0.1);
    EXPECT_FLOAT_EQ(this->X(0), -200);
    this->manager.PlayObject({-200, 0}, false);
    this->manager.OnProcess(0.05);
    float const there = this->X(0);
    // Stop drops the rest of the way, in contrast to Pause, so the Resume after it has nothing to
    // take up.
    this->manager.Stop();
    this->manager.Resume();
    this->manager.OnProcess(0.1);
    EXPECT_EQ(this->X(0), there);
}

TYPED_TEST(ObjectScrollTest, ALayoutLeavesTheFirstChildWhereItStands) {
    for (int const flags : {POSINFO_BEGIN, POSINFO_CENTER, POSINFO_END}) {
        // The plus turns the enumerator into an int like the other two values. A braced list in a
        // range-for needs one type for all its elements.
        for (int const edge : {kCorner, LRTB_RIGHT | LRTB_BOTTOM, +LRTB_CENTER}) {
            SCOPED_TRACE(testing::Message() << flags << " " << edge);
            // Hides the manager of the fixture, so that every pair of flags and edge starts with a
            // fresh list.
            TypeParam manager;
            Card& first = manager.Add();
            Card& second = manager.Add();
            first.m_rcArea = CFRect(CFPoint(30, 40), 100, 80);
            // No area, so that it doesn't settle.
            manager.SetPlayPosInfo(OBJECT_SCROLL_FREE, {}, {10, 0}, edge, flags | POSINFO_HORIZONTAL, 0, 0);
            manager.GetPosInfoPtr()->m_rcArea = {};
            manager.Show(true, false, 0);
            manager.Enable(true, false, 0);
            manager.Stop();
            EXPECT_EQ(first.m_rcArea, CFRect(30, 40, 130, 120));
            // The first card ends at 130, and the spacing given to SetPlayPosInfo is 10.
            EXPECT_EQ(second.m_rcArea.left, 140);
            // Adds to the place where the content is: 30 + 5 and 40 + 6. It doesn't move it to (5,
            // 6).
            manager.SetPos({5, 6});
            EXPECT_EQ(first.m_rcArea, CFRect(35, 46, 135, 126));
        }
    }
}

TYPED_TEST(ObjectScrollTest, AHardEdgeHolds) {
    constexpr bool kCuts = std::is_same_v<TypeParam, Pointers>;
    // Three cards of 100 in an area 100 wide leave the first card a range from -200 to 0. A width
    // of 0 is not taken as it is: the area comes out 100 wide.
    this->SetUpRow(OBJECT_SCROLL_HARD, 3, kRowX, 0);
    EXPECT_EQ(this->manager.GetPosInfoPtr()->m_rcArea, CFRect(0, 0, 100, 160));
    this->Touch(TOUCH_DOWN, 90, 1);
    this->Touch(TOUCH_MOVE, 60, 2);
    EXPECT_EQ(this->X(0), -30);
    this->Touch(TOUCH_MOVE, 99, 3);
    // From -30 the finger goes 39 to the right, which would end at 9. Pointers shortens the step
    // so that it ends at 0, Owner drops the whole step and stays at -30.
    EXPECT_EQ(this->X(0), kCuts ? 0 : -30);
    this->Touch(TOUCH_MOVE, -400, 4);
    // The same at the other end: -499 is cut to reach -200 by Pointers and dropped by Owner.
    EXPECT_EQ(this->X(0), kCuts ? -200 : -30);
}

TYPED_TEST(ObjectScrollTest, OffItStaysAndTouchesGoOn) {
    this->SetUpRow(OBJECT_SCROLL_OFF, 2);
    // In this mode the children are not laid out, so both keep the place they were made with.
    EXPECT_THAT(this->Places(), ElementsAre(0, 0));
    EXPECT_EQ(this->manager.SetPos({5, 5}), CFPoint());
    EXPECT_EQ(this->manager.PlayObjectPos({5, 5}, false), CFPoint());
    this->cards[1]->m_react = [](std::string const&) { return +OBJECT_ANSWER_TAKEN; };
    EXPECT_EQ(this->Touch(TOUCH_DOWN, 10), 0);
    // The card on top takes the touch, so the one behind it is told to clear in place of being
    // asked.
    EXPECT_THAT(this->Heard(), ElementsAre("1 touch 0", "0 clear"));

    constexpr bool kHeeds = std::is_same_v<TypeParam, Pointers>;
    this->cards[0]->m_react = [](std::string const&) { return +OBJECT_ANSWER_FRONT; };
    this->cards[1]->m_react = nullptr;
    EXPECT_EQ(this->Touch(TOUCH_DOWN, 10), kHeeds ? 0x11 : 0);
    this->Heard();
    this->manager.OnDraw(0);
    // The last line is the card drawn on top. With Pointers the answer to the touch has brought
    // card 0 in front of card 1, with Owner the order is unchanged.
    EXPECT_EQ(this->Heard().back(), kHeeds ? "0 draw 0" : "1 draw 0");
}

TYPED_TEST(ObjectScrollTest, WithoutAnAreaATakenTouchIsTaken) {
    Card& behind = this->manager.Add();
    this->manager.Add().m_react = [](std::string const&) { return TOUCHEVENT_TAKEN | TOUCHEVENT_DOWN; };
    EXPECT_EQ(this->Touch(TOUCH_DOWN, 10), 3);
    // The child behind hears "clear" because the touch was taken in front of it. What it answers
    // to that must not get into the result of the touch.
    behind.m_react = [](std::string const& what) { return what == "clear" ? +OBJECT_ANSWER_IMAGE : 0; };
    EXPECT_EQ(this->Touch(TOUCH_DOWN, 10), 3);
}

TYPED_TEST(ObjectScrollTest, DrawsMovingAndPressedChildrenInTheirTurn) {
    constexpr bool kOwner = std::is_same_v<TypeParam, Owner>;
    // Gives the order of drawing as a string of card numbers. It takes the first character of each
    // line, so it works for up to ten cards and as long as the manager says nothing while it
    // draws.
    auto const drawn = [&](unsigned info, int flags) {
        this->manager.SetObjectInfo(info);
        this->Heard();
        this->manager.OnDraw(flags);
        std::string order;
        for (std::string const& line : this->Heard()) order += line.front();
        return order;
    };
    for (int i = 0; i < 4; ++i) this->cards.push_back(&this->manager.Add());
    this->cards[0]->m_bMoves = true;
    this->cards[1]->InsertObjectState(OBJECT_STATE_TOUCH);
    this->cards[2]->InsertObjectInfo(OBJECT_INFO_NOMOVE);
    // Owner leaves out card 2 while card 0 moves. In the last loop, where nothing moves any more,
    // card 2 is back.
    EXPECT_EQ(drawn(OBJECT_INFO_DRAW, 0), kOwner ? "013" : "0123");
    // With OBJECT_INFO_MOVEFRONT the moving card 0 is drawn after the resting ones. Owner also
    // puts the touched card 1 behind them in the order, even after card 0; for Pointers the touch
    // changes nothing.
    EXPECT_EQ(drawn(OBJECT_INFO_DRAW | OBJECT_INFO_MOVEFRONT, 0), kOwner ? "301" : "1230");
    unsigned const twoPasses = OBJECT_INFO_DRAW | OBJECT_INFO_DRAWFRONT | OBJECT_INFO_MOVEFRONT;
    // With two passes the moving card is missing from the plain one and comes in the front one, so
    // that between them it is drawn once.
    EXPECT_EQ(drawn(twoPasses, OBJECT_DRAW_PLAIN), kOwner ? "13" : "123");
    EXPECT_EQ(drawn(twoPasses, OBJECT_DRAW_FRONT), "0");
    // In front for two reasons, and drawn once.
    this->cards[0]->SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_ON);
    EXPECT_EQ(drawn(twoPasses, OBJECT_DRAW_FRONT), "0");
    // Card 1 got its state before the manager had two passes, and Owner did not draw it in front.
    // Getting it again under the new flags puts it into the front pass of Owner.
    this->cards[1]->RemoveObjectState(OBJECT_STATE_TOUCH);
    this->cards[1]->InsertObjectState(OBJECT_STATE_TOUCH);
    EXPECT_EQ(drawn(twoPasses, OBJECT_DRAW_FRONT), kOwner ? "01" : "0");

    this->cards[3]->SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_TOP);
    this->cards[0]->m_bMoves = false;
    // Answered to the draw too: Pointers stops after card 2 and never reaches card 3, Owner goes
    // on to the end.
    this->cards[2]->m_react = [](std::string const&) { return +OBJECT_ANSWER_TAKEN; };
    // A manager that is in one pass only draws them all there.
    for (unsigned const info : {OBJECT_INFO_DRAW, OBJECT_INFO_DRAWFRONT}) {
        EXPECT_EQ(drawn(info, info == OBJECT_INFO_DRAW ? 0 : +OBJECT_DRAW_FRONT), kOwner ? "0123" : "012");
    }
}

TYPED_TEST(ObjectScrollTest, ExclusiveChildrenTakeTurns) {
    for (int i = 0; i < 4; ++i) this->cards.push_back(&this->manager.Add());
    auto const enabled = [&] {
        std::string all;
        for (Card const* card : this->cards) all += card->IsEnable() ? '+' : '-';
        return all;
    };
    this->manager.Enable(1, false, false, 0);
    EXPECT_EQ(enabled(), "+-++");
    this->Heard();
    // There is no child 7, so nothing changes and nothing is said.
    this->manager.Enable(7, true, false, 0);
    EXPECT_THAT(this->Heard(), IsEmpty());
    EXPECT_EQ(enabled(), "+-++");
    this->manager.InsertObjectInfo(OBJECT_INFO_EXCLUSIVE);
    // Once children are exclusive, -1 fits none of them, so all go off although the call says
    // true.
    this->manager.Enable(-1, true, false, 0);
    EXPECT_THAT(this->Heard(), ElementsAre("says 54 128"));
    EXPECT_EQ(enabled(), "----");
    this->manager.Enable(2, true, false, 0);
    EXPECT_EQ(enabled(), "--+-");
    this->Heard();
    this->manager.Enable(2, false, false, OBJECT_VALUE_NOLAYOUT);
    // Owner keeps quiet here and Pointers does not. The inner parentheses keep the comma of the
    // template arguments from splitting those of the macro.
    EXPECT_EQ(this->Heard().empty(), (std::is_same_v<TypeParam, Owner>));
    EXPECT_EQ(enabled(), "----");
}

TYPED_TEST(ObjectScrollTest, AContainerTakesItAlongBothWays) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 3);
    CObject_Manager box;
    box.AddObject_Manager(0, &this->manager, nullptr, nullptr);
    this->Drag(150, 120);
    box.OnMove({7, 9}, false, nullptr);
    // The drag has left the first card at -30, and the container's step is added to that: -30 + 7
    // = -23. The area takes the same step, so the row stays scrolled by 30.
    EXPECT_EQ(this->cards[0]->m_rcArea, CFRect(-23, 9, 77, 89));
    EXPECT_EQ(this->manager.GetPosInfoPtr()->m_rcArea, CFRect(7, 9, 207, 89));
    this->manager.OnMoveProcess({-10, 9}, false, nullptr);
    // This scrolls inside the area instead: -23 - 10 = -33, with the area left alone. The 9 in y
    // has no effect, since the row is horizontal.
    EXPECT_EQ(this->cards[0]->m_rcArea, CFRect(-33, 9, 67, 89));
    EXPECT_EQ(this->manager.GetPosInfoPtr()->m_rcArea, CFRect(7, 9, 207, 89));
}

TYPED_TEST(ObjectScrollTest, MovesWithinALimitAsItIsScrolled) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    this->Drag(190, 40);
    EXPECT_EQ(this->X(0), -150);
    CFRect const limit(0, 0, 230, 100);
    // An area 200 wide fits into 230 with 30 to spare, so 50 is cut to 30. The area is what is
    // held within the limit; the first card is far outside of it at -150.
    EXPECT_EQ(this->manager.OnMove({50, 5}, false, &limit), CFPoint(30, 5));
    EXPECT_EQ(this->cards[0]->m_rcArea, CFRect(-120, 5, -20, 85));
    // The target is a place for the area, not for the first card. That card comes to -150 and not
    // to 0, so the scrolled distance survives.
    this->manager.OnMove({0, 0}, true, nullptr);
    EXPECT_EQ(this->cards[0]->m_rcArea, CFRect(-150, 0, -50, 80));
}

TYPED_TEST(ObjectScrollTest, MovesByKeysAsItIsScrolled) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    this->Drag(190, 40);
    tagMoveInfo key;
    key.SetMoveInfo({30, 5}, true);
    this->manager.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    // The key puts the area at 30, so the cards go from -150, -50, 50 and 150 by 30.
    EXPECT_THAT(this->Places(), ElementsAre(-120, -20, 80, 180));
    EXPECT_EQ(this->manager.GetPosInfoPtr()->m_rcArea, CFRect(30, 5, 230, 85));
}

TYPED_TEST(ObjectScrollTest, WithoutAnAreaTheClipAreaGoesWithTheContent) {
    this->manager.Add().m_rcArea = {50, 0, 150, 80};
    CFRect& clip = this->manager.GetPosInfoPtr()->m_rcClip;
    this->manager.SetClipArea({50, 0, 300, 100}, 0);
    // With no area the place of the content counts. The card goes from 50 to 60, so the clip area
    // goes along by 10.
    this->manager.OnMove({60, 0}, true, nullptr);
    EXPECT_EQ(clip, CFRect(60, 0, 310, 100));
    tagMoveInfo key;
    key.SetMoveInfo({80, 0}, true);
    this->manager.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    EXPECT_EQ(clip, CFRect(80, 0, 330, 100));
}

TYPED_TEST(ObjectScrollTest, ALayoutDoesNotPullTheContentFromUnderTheFinger) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    this->Touch(TOUCH_DOWN, 10, 1);
    this->Touch(TOUCH_MOVE, 110, 11);
    // Changes the children while the finger holds the row past its edge. The row may go back to 0
    // only once the finger is up.
    this->manager.Show(1, true, false, 0);
    this->manager.OnProcess(0.01);
    EXPECT_FLOAT_EQ(this->X(0), 12.5f);
    this->Touch(TOUCH_UP, 110, 11);
    this->Settle();
    EXPECT_EQ(this->X(0), 0);
}

TYPED_TEST(ObjectScrollTest, WhatHasNoAreaGoesAlong) {
    this->cards.push_back(&this->manager.Add());
    // A card of size zero gets no place in the row: it keeps 20 while the other four start at 0.
    // It still takes part in each scroll, here from 20 to -130.
    this->cards[0]->m_rcArea = CFRect(CFPoint(20, 10), 0, 0);
    this->SetUpRow(OBJECT_SCROLL_FREE, 4);
    this->manager.PlayObject({-150, 0}, false);
    this->Settle();
    EXPECT_THAT(this->Places(), testing::Pointwise(testing::FloatNear(0.01f), {-130, -150, -50, 50, 150}));
    this->manager.PlayObject({150, 0}, false);
    // Needed before the second Settle, for the log still has the line that ended the first.
    this->Heard();
    this->Settle();
    this->Drag(10, 110);  // Against the edge too.
    EXPECT_FLOAT_EQ(this->X(0) - this->X(1), 20);
}

TYPED_TEST(ObjectScrollTest, MayDieInAnyHandler) {
    // Includes the manager of the fixture, which lives through the whole test. The lists made
    // below must leave no trace in the count.
    int const before = CObject_Base::TotalObjects();
    std::function<void(CObject_Scroll&)> const events[] = {
        [](CObject_Scroll& list) { list.OnDraw(0); },
        [](CObject_Scroll& list) { list.OnProcess(0.1); },
        [](CObject_Scroll& list) {
            list.OnTouchMove(TOUCH_DOWN, {5, 5}, 0, 0);
        },
        [](CObject_Scroll& list) {
            list.OnTouchNonMove(TOUCH_DOWN, {5, 5}, 0, 0);
        },
        [](CObject_Scroll& list) { list.OnTouchClear(); },
        [](CObject_Scroll& list) { list.OnKey(0, 0); },
        [](CObject_Scroll& list) { list.SendAllMessage(OBJECT_MESSAGE_DOWN, 0); },
        [](CObject_Scroll& list) { list.OnDestory(); },
    };
    for (auto const& event : events) {
        auto* const list = new TypeParam;
        list->SetObjectInfo(OBJECT_INFO_DRAW);
        list->SetObject_Base_CallBack(
            [](unsigned, unsigned, int, CObject_Base* sender) { CObject_Base::DeleteObject(sender); });
        for (int i = 0; i < 2; ++i) {
            // The first child that is asked deletes the list, which takes both cards with it.
            // Whatever called the handler comes back into a list that is gone, and the loop over
            // its children has to end there.
            list->Add().m_react = [list](std::string const&) {
                CObject_Base::DeleteObject(list);
                return 0;
            };
        }
        event(*list);
        EXPECT_EQ(CObject_Base::TotalObjects(), before);
    }
}

TYPED_TEST(ObjectScrollTest, AFrameAllocatesNothing) {
    this->SetUpRow(OBJECT_SCROLL_FREE, 6);
    this->manager.InsertObjectInfo(OBJECT_INFO_MOVEFRONT);
    auto const frame = [&] {
        this->manager.OnProcess(0.01);
        this->manager.OnDraw(0);
    };
    // Keeps the growth of the log out of the count. Heard must not be called after this, as it
    // would take the reserved room away.
    Card::s_log.reserve(1000);
    this->manager.PlayObject({-300, 0}, false);
    // The first frame may still allocate, so the counter starts after it.
    frame();
    AllocationCounter const counter;
    for (int i = 0; i < 5; ++i) frame();
    EXPECT_EQ(counter.Count(), 0);
    // Shows that the counted frames did scroll; a list at rest would prove little.
    EXPECT_LT(this->X(0), 0);
}

// What each has for itself

TEST(ObjectMgrTest, ScrollsAgainAfterItsInit) {
    Pointers manager;
    // The card belongs to m_cards, so the reference outlives the call of InitObject_Mgr.
    Card const& first = manager.Add();
    manager.Add();
    manager.SetPlayPosInfo(OBJECT_SCROLL_OFF, {}, {}, kCorner, kRowX, 200, 80);
    manager.InitObject_Mgr();
    manager.SetPlayPosInfo(OBJECT_SCROLL_FREE, {}, {}, kCorner, kRowX, 200, 80);
    manager.OnTouch(TOUCH_DOWN, {10, 10}, 1, 1);
    manager.OnTouch(TOUCH_MOVE, {110, 10}, 2, 2);
    EXPECT_GT(first.m_rcArea.left, 0);
}

TEST(ObjectMgrTest, AChildIsThereOnce) {
    CObject_Mgr manager;
    // Declared after the manager, so they are destroyed before it, while it still holds some of
    // them.
    CObject_Base a, b, c, d;
    auto const order = [&] {
        std::string all;
        for (auto const& [key, child] : manager) all += child == &a ? 'a' : child == &b ? 'b' : child == &c ? 'c' : 'd';
        return all;
    };
    EXPECT_EQ(manager.AddObject_Mgr(nullptr), -1);
    for (CObject_Base* const child : {&a, &b, &c}) manager.AddObject_Mgr(child);
    // A child that is added again moves to the end, so the last index is 2 and not 3.
    EXPECT_EQ(manager.AddObject_Mgr(&a), 2);
    EXPECT_EQ(order(), "bca");
    EXPECT_TRUE(manager.AddOverObject_Mgr(1, &d));
    EXPECT_EQ(order(), "bda");
    // The index counts before b leaves its old place: in "bda" slot 2 is a, which b replaces, and
    // then the first b goes.
    EXPECT_TRUE(manager.AddOverObject_Mgr(2, &b));
    EXPECT_EQ(order(), "db");
    // An index past the end appends, a negative one is refused.
    EXPECT_TRUE(manager.AddOverObject_Mgr(9, &c));
    EXPECT_FALSE(manager.AddOverObject_Mgr(-1, &a));
    EXPECT_EQ(order(), "dbc");
    // The second child comes to the place of the first, and those between move up by one.
    manager.MoveObject_Mgr(&d, &c);
    EXPECT_EQ(order(), "cdb");
    manager.SwapObject_Mgr(&c, &b);
    EXPECT_EQ(order(), "bdc");

    CObject_Mgr other;
    // A child has one manager at most, so adding it here takes it out of the first list.
    other.AddObject_Mgr(&d);
    EXPECT_EQ(order(), "bc");
    manager.SetReserved(1, 8);
    EXPECT_EQ(manager.GetReserved(1), 8);
    EXPECT_EQ(manager.GetReserved(2), -1);
}

TEST(ObjectPMgrTest, MakesItsChildrenAndDeletesThem) {
    int const before = CObject_Base::TotalObjects();
    {
        Owner manager;
        manager.SetObjectInfo(OBJECT_INFO_DRAW | OBJECT_INFO_DRAWFRONT);
        Card* card = nullptr;
        EXPECT_TRUE(manager.AddOverObject_PMgr(3, 7, &card));
        // An empty list that gets a child at place 3 makes the three before it as well. They have
        // the id 7 too, which is why the search finds place 0.
        EXPECT_EQ(manager.TotalObject_PMgr(), 4);
        EXPECT_EQ(card->GetObjectInfo(), +OBJECT_INFO_DRAW);
        EXPECT_EQ(manager.FindIDObject_PMgr(7), 0);
        EXPECT_FALSE(manager.MoveObject_PMgr(3, 3));
        EXPECT_FALSE(manager.SwapObject_PMgr(1, 1));
        EXPECT_EQ(manager.DelIDObject_PMgr(7), 0);
        CObject_Base::DeleteObject(card);
        EXPECT_EQ(manager.TotalObject_PMgr(), 2);
        // The manager and the two cards left: one of four went by its id, one by DeleteObject.
        EXPECT_EQ(CObject_Base::TotalObjects(), before + 3);

        // One that deletes itself, and then all.
        manager.GetObject_PMgr(1, &card);
        card->m_react = [&](std::string const&) {
            CObject_Base::DeleteObject(card);
            manager.DelObject_PMgr();
            return 0;
        };
        Card::s_log.clear();
        manager.OnProcess(0.1);
        // Card 0 and card 1 were asked once each. The loop has to end there, with the list emptied
        // under it.
        EXPECT_THAT(Card::s_log, testing::SizeIs(2));
    }
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

/// Both managers, one in the other, under random touches. Whatever is asked or told does something to any of them.
class WildLists {
public:
    explicit WildLists(unsigned seed) : m_random(seed) {
        s_wild = this;
        m_pointers.AddObject_Mgr(&m_owner);
        for (CObject_Scroll* const manager : Lists()) {
            manager->SetObject_Base_CallBack([](unsigned, unsigned, int, CObject_Base*) { s_wild->React(); });
            manager->SetObjectInfo(OBJECT_INFO_TOPLEVEL);
        }
    }
    ~WildLists() {
        // From here on the cards answer 0 and no longer act on lists that are being taken down.
        s_wild = nullptr;
        // Cards under m_pointers have no other owner. A link is empty once its card has died,
        // which is also how Frame sees what to replace.
        for (CObject_Link const& card : m_cards) CObject_Base::DeleteObject(card);
    }

    void Frame() {
        Card::s_log.clear();
        for (CObject_Link& card : m_cards) {
            if (!card) File(card);
        }
        // Mostly a walk of up to 20 across and 10 down in a frame, and one time in twenty a jump
        // to anywhere. Both drags and far steps come up this way.
        m_point += CFPoint(Below(41) - 20, Below(21) - 10);
        if (Below(20) == 0) m_point = CFPoint(Below(300), Below(100));
        m_now += 0.02;
        m_pointers.OnTouch(Below(4), m_point, m_now, m_now);
        m_pointers.OnProcess(0.02);
        m_pointers.OnDraw(Below(4));
        for (CObject_Link const& card : m_cards) {
            // Catches places that run away, and also NaN, for which the comparison is false.
            ASSERT_LT(card ? card->GetObjectArea().TopLeft().Length() : 0, 100'000);
        }
    }

private:
    int Below(int count) { return static_cast<int>(m_random() % count); }
    std::array<CObject_Scroll*, 2> Lists() { return {&m_pointers, &m_owner}; }

    void File(CObject_Link& link) {
        Card* card = nullptr;
        if (Below(2) == 0) {
            m_owner.AddObject_PMgr(Below(5), &card);
        } else {
            // May push out the child in that place, even m_owner. A card pushed out is not lost,
            // since its link in m_cards still leads to it.
            m_pointers.AddOverObject_Mgr(Below(12), card = new Card);
        }
        card->m_react = [](std::string const&) { return s_wild ? s_wild->React() : 0; };
        link = card;
    }

    int React() {
        // What is done below can call handlers again, and those come back here. Three levels allow
        // changes within changes but keep them finite.
        if (m_depth == 3) return 0;
        ++m_depth;
        CObject_Scroll& list = *Lists()[Below(2)];
        CObject_Base* const card = m_cards[Below(std::size(m_cards))];
        // Twelve of the sixty values do something, so about one call in five changes a list. The
        // card may be null or in the other list than the one chosen.
        switch (Below(60)) {
            case 0: CObject_Base::DeleteObject(card); break;
            case 1: list.Enable(Below(6), Below(3) != 0, false, Below(2) * OBJECT_VALUE_NOLAYOUT); break;
            case 2: list.Show(Below(3) != 0, false, 0); break;
            case 3: list.Stop(); break;
            case 4: list.Pause(); break;
            case 5: list.Resume(); break;
            case 6: list.PlayObject(CFPoint(Below(400) - 200, 0), false); break;
            case 7: list.SetPlayPosInfo(Below(4), {}, {5, 5}, kCorner, 1 << Below(3) | 8 << Below(2), 200, 80); break;
            case 8: list.OnTouchClear(); break;
            case 9: m_owner.DelObject_PMgr(Below(6)); break;
            case 10:
                if (card) card->SendManageMessage(OBJECT_MESSAGE_FRONT, 0x10 << Below(5));
                break;
            case 11: list.OnTouch(Below(4), m_point, m_now, m_now); break;
            default: break;
        }
        --m_depth;
        // The other 17 entries are 0, so most answers leave things to the manager.
        constexpr int kAnswers[20] = {OBJECT_ANSWER_FRONT, OBJECT_ANSWER_TAKEN, OBJECT_ANSWER_IMAGE};
        return kAnswers[Below(20)];
    }

    static inline WildLists* s_wild = nullptr;
    std::mt19937 m_random;
    CObject_Mgr m_pointers;
    Owner m_owner;
    CObject_Link m_cards[10];
    CFPoint m_point;
    double m_now = 0;
    int m_depth = 0;
};

TEST(ObjectScrollSoakTest, NoHandlerCanHarmAList) {
    ScopedValue<float> const base{gtResizeInfo.m_fBaseVelocity, 1000};
    int const before = CObject_Base::TotalObjects();
    for (int play = 0; play < 10; ++play) {
        // A seed for each play, so that a failing one can be run again with the same course.
        WildLists lists(SoakSeed() + play);
        // The assertion in Frame only leaves Frame, so the loop has to look for a failure itself.
        for (int i = SoakCount(10'000); i > 0 && !testing::Test::HasFailure(); --i) lists.Frame();
    }
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

}  // namespace
