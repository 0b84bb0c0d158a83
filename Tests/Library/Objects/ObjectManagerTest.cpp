/*
 * Checks how CObject_Manager hands starts, drawing, steps, touches, keys, timers and messages on
 * to its children. The info flags given on adding decide which passes a child takes part in, and
 * the children are kept from back to front: drawing and processing run in that order, touches and
 * keys against it. Three logging children in one place make the order visible, since their answers
 * or flags decide who hears an event and who is passed over. Later tests cover moving and laying
 * out, children that leave or are deleted in the middle of a pass, and a frame free of
 * allocations.
 */
#include "Library/Objects/ObjectManager.h"

#include "Library/Draw/Keys/MoveInfo.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/ObjectMgr.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/Allocations.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Inside the 10 x 10 area of each child, so position alone doesn't decide who is touched.
constexpr CFPoint kPoint(5, 5);

class ObjectManagerTest : public testing::Test {
protected:
    /// Three children, back to front, in the same place.
    void AddAll(unsigned info) {
        // Added in this order a lies at the back and c in front. Calling it again with other flags
        // gives the same children further roles and doesn't add them twice.
        for (CObject_Base* const child : {&a, &b, &c}) manager.AddObject_Manager(info, child, nullptr, nullptr);
    }
    int Touch(int phase, CFPoint point = kPoint) { return manager.OnTouch(phase, point, 0, 0); }
    /// What the log has grown by.
    CTestObject::Log Heard() { return std::exchange(log, {}); }

    CTestObject::Log log;
    CObject_Manager manager;
    // Declared after the manager, so the children are destroyed first, while the manager they take
    // themselves out of still exists.
    CTestObject a{log, "a", {0, 0, 10, 10}}, b{log, "b", {0, 0, 10, 10}}, c{log, "c", {0, 0, 10, 10}};
};

TEST_F(ObjectManagerTest, EachPassHasItsChildrenAndOrder) {
    // With no flags the children belong to the manager and hear the start, but are in none of the
    // four passes below.
    AddAll(0);
    manager.OnStart();
    EXPECT_THAT(Heard(), ElementsAre("a start", "b start", "c start"));
    manager.OnDraw(0);
    manager.OnProcess(1);
    Touch(TOUCH_DOWN);
    manager.OnKey(1, 2);
    EXPECT_THAT(log, IsEmpty());

    AddAll(OBJECT_INFO_TOPLEVEL);
    EXPECT_EQ(manager.TotalVector(), 3);
    // An answer other than 0 ends a pass. For keys c is first, so b and a hear nothing.
    c.m_react = [](std::string const& what) { return what == "process" || what == "key 1" ? 3 : 0; };
    // The level handed to the children is one more than the manager's own, 4 + 1.
    EXPECT_EQ(manager.OnDraw(4), 0);
    EXPECT_THAT(Heard(), ElementsAre("a draw 5", "b draw 5", "c draw 5"));
    EXPECT_EQ(manager.OnKey(1, 2), 3);
    EXPECT_THAT(Heard(), ElementsAre("c key 1"));
    // Now the order is c, a, b. In the process pass c therefore comes first, and its answer 3 ends
    // it there.
    manager.MoveBeginObject_Manager(&c);
    // A hidden child still gets touches and timers, while the disabled a gets neither.
    b.Show(false, false, 0);
    a.Enable(false, false, 0);
    EXPECT_EQ(manager.OnProcess(1), 3);
    Touch(TOUCH_DOWN);
    manager.OnTimer(b.GetObjectID(), 7, 0);
    manager.OnTimer(a.GetObjectID(), 8, 0);
    EXPECT_THAT(Heard(), ElementsAre("c process", "b touch 0", "c touch 0", "b timer 7"));
}

TEST_F(ObjectManagerTest, ChildrenChangePlacesInAllPasses) {
    AddAll(OBJECT_INFO_TOPLEVEL);
    // b leaves the process pass alone, so the moves below act on lists of different lengths.
    manager.DelObject_Manager(OBJECT_INFO_PROCESS, &b);
    // The swap turns a, b, c into c, b, a, and the move then puts c just in front of b: b, c, a.
    // In the process pass, which lacks b, c stays before a.
    EXPECT_TRUE(manager.SwapObject_Manager(&a, &c));
    EXPECT_TRUE(manager.MoveObject_Manager(&c, &b));
    EXPECT_FALSE(manager.MoveObject_Manager(&c, nullptr));
    manager.OnDraw(0);
    manager.OnProcess(0);
    EXPECT_THAT(Heard(), ElementsAre("b draw 1", "c draw 1", "a draw 1", "c process", "a process"));
}

TEST_F(ObjectManagerTest, FrontAndMovingChildrenAreDrawnLast) {
    AddAll(OBJECT_INFO_DRAW);
    struct Moving : CTestObject {
        using CTestObject::CTestObject;
        bool IsMove(int) const override { return true; }
    } moving{log, "moving"};
    manager.AddObject_Manager(OBJECT_INFO_DRAW | OBJECT_INFO_MOVEFRONT, &moving, nullptr, nullptr);
    // Put at the very back, so that its late drawing can't come from its place in the list.
    manager.MoveBeginObject_Manager(&moving);
    a.SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_ON);
    // The child logs its own manage message as well, so the log is emptied before the drawing is
    // checked.
    Heard();
    manager.OnDraw(0);
    EXPECT_THAT(Heard(), ElementsAre("b draw 1", "c draw 1", "moving draw 0", "a draw 2"));
    a.SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_OFF);
    // b now comes after a but before the moving child, and at the ordinary level 1, unlike a with
    // OBJECT_FRONT_ON, which was drawn after the moving child at level 2.
    b.SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_TOP);
    c.SendManageMessage(OBJECT_MESSAGE_HIDE, 0);
    Heard();
    manager.OnDraw(0);
    EXPECT_THAT(Heard(), ElementsAre("a draw 1", "b draw 1", "moving draw 0"));
}

// The child sits two containers deep. Whichever of the containers is put in front or taken back,
// it must be drawn exactly once, neither lost between the passes nor repeated.
TEST_F(ObjectManagerTest, WhatLiesInFrontIsDrawnWhole) {
    CObject_Manager box;
    CObject_Mgr list;
    list.SetObjectInfo(OBJECT_INFO_DRAW);
    list.AddObject_Mgr(&a);
    box.AddObject_Manager(OBJECT_INFO_DRAW, &list, nullptr, nullptr);
    manager.AddObject_Manager(OBJECT_INFO_DRAWFRONT, &box, nullptr, nullptr);
    manager.OnDraw(0);
    EXPECT_THAT(Heard(), ElementsAre("a draw 1"));
    box.SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_OFF);
    manager.OnDraw(0);
    EXPECT_THAT(Heard(), ElementsAre("a draw 1"));
    list.SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_ON);
    manager.OnDraw(0);
    EXPECT_THAT(Heard(), ElementsAre("a draw 2"));
}

TEST_F(ObjectManagerTest, TheFrontmostMayTakeTheTouchAndComeToTheFront) {
    AddAll(OBJECT_INFO_TOUCH);
    // c is asked first and declines with 0, then b takes the touch, so a never hears of it. The
    // answer also brings b to the front, which is why the second touch reaches b alone.
    b.m_react = [](std::string const&) { return OBJECT_ANSWER_FRONT; };
    EXPECT_EQ(Touch(TOUCH_DOWN), 0x11);
    EXPECT_THAT(Heard(), ElementsAre("c touch 0", "b touch 0"));
    b.m_react = [](std::string const&) { return 0x21; };
    EXPECT_EQ(Touch(TOUCH_DOWN), 0x21);
    EXPECT_THAT(Heard(), ElementsAre("b touch 0"));
}

TEST_F(ObjectManagerTest, AModalChildHasAllTouches) {
    AddAll(OBJECT_INFO_TOUCH);
    // a lies at the back and would be asked last, but this role puts it before the others.
    manager.AddObject_Manager(OBJECT_INFO_TOUCHFRONT, &a, nullptr, nullptr);
    EXPECT_EQ(Touch(TOUCH_DOWN), 1);
    // Once pressed inside its area, a keeps hearing the moves and the release outside it.
    EXPECT_EQ(Touch(TOUCH_MOVE, {50, 50}), 1);
    EXPECT_EQ(Touch(TOUCH_UP, {50, 50}), 1);
    EXPECT_THAT(Heard(), ElementsAre("a touch 0", "a hears itself 72 1024", "a touch 2", "a touch 1"));
    // A press outside is swallowed: the answer is 1, yet neither a nor the children behind the
    // point hear it.
    EXPECT_EQ(Touch(TOUCH_DOWN, {50, 50}), 1);
    EXPECT_THAT(log, IsEmpty());

    // When the modal child is disabled the touches go to the others again, front to back.
    a.Enable(false, false, 0);
    Touch(TOUCH_DOWN);
    EXPECT_THAT(Heard(), ElementsAre("c touch 0", "b touch 0"));
}

TEST_F(ObjectManagerTest, AChildThatLeavesIsNeitherCapturedNorMoved) {
    AddAll(OBJECT_INFO_TOPLEVEL | OBJECT_INFO_TOUCHFRONT);
    // Gives c both ties that leaving must cut: a running move here and the captured touch below.
    manager.GetMoves().AddObject_MoveProcessMgr(MOVEKIND_MOVING, 1, {0, 0}, {10, 0}, &c, true);
    Touch(TOUCH_DOWN);
    EXPECT_EQ(manager.GetTouchEventPtr()->GetTouchObject(), &c);
    EXPECT_EQ(manager.DelObject_Manager(&c), 2);
    EXPECT_EQ(manager.GetTouchEventPtr()->GetTouchObject(), nullptr);
    EXPECT_FALSE(c.IsObjectInfo(OBJECT_INFO_MOVING));
    manager.OnProcess(0.5);
    // Had the move survived the removal, half a second of it would have shifted c from 0.
    EXPECT_EQ(c.GetObjectArea().left, 0);

    // Out of one role it stays in the others.
    EXPECT_EQ(manager.DelObject_Manager(OBJECT_INFO_PROCESS | OBJECT_INFO_DRAW, &b), 1);
    Heard();
    manager.OnProcess(0.5);
    manager.OnDraw(0);
    manager.OnKey(1, 2);
    EXPECT_THAT(Heard(), ElementsAre("a process", "a draw 1", "b key 1", "a key 1"));

    // What another container takes out of itself without having it stays here.
    CObject_Manager other;
    // Runs in the middle of the manager's own passes. b is no child of the other container, so
    // asking that one to remove it must change nothing here: b still hears the start after a.
    a.m_react = [&](std::string const&) { return other.DelObject_Manager(&b), 0; };
    manager.OnKey(1, 2);
    manager.OnStart();
    EXPECT_THAT(Heard(), ElementsAre("b key 1", "a key 1", "a start", "b start"));

    // Into another container it leaves this one.
    other.AddObject_Manager(OBJECT_INFO_DRAW, &b, nullptr, nullptr);
    EXPECT_EQ(manager.TotalVector(), 1);
}

TEST_F(ObjectManagerTest, MessagesOfAChildAreAppliedToIt) {
    AddAll(0);
    a.SendManageMessage(OBJECT_MESSAGE_DISABLE, 0);
    EXPECT_FALSE(a.IsEnable());
    a.SendManageMessage(OBJECT_MESSAGE_ENABLE, 0);
    EXPECT_TRUE(a.IsEnable());
    EXPECT_THAT(Heard(), ElementsAre("a hears itself 37 0", "a hears itself 36 0"));
    // The same answer as for a touch brings a to the front, which is the end of the list.
    a.m_react = [](std::string const&) { return OBJECT_ANSWER_FRONT; };
    EXPECT_EQ(manager.OnUserMessage(manager.GetObjectID(), a.GetObjectID(), 99, 0), OBJECT_ANSWER_FRONT);
    EXPECT_EQ(manager.back().second, &a);
    // b sets no reaction of its own, but a message that finds its child is still reported as
    // taken. The two calls below have a wrong container or child id and give 0.
    EXPECT_EQ(manager.OnUserMessage(manager.GetObjectID(), b.GetObjectID(), 99, 0), OBJECT_ANSWER_TAKEN);
    EXPECT_EQ(manager.OnUserMessage(1, b.GetObjectID(), 99, 0), 0);
    EXPECT_EQ(manager.OnUserMessage(manager.GetObjectID(), 1, 99, 0), 0);
}

// a has an empty area and can't lead, so b does. c is marked as not to be moved and stays where it
// is.
TEST_F(ObjectManagerTest, ChildrenFollowTheFirstThatHasAnArea) {
    a.m_rcArea = {};
    c.InsertObjectInfo(OBJECT_INFO_NOMOVE);
    CTestObject d(log, "d", {90, 0, 99, 10});
    AddAll(0);
    manager.AddObject_Manager(0, &d, nullptr, nullptr);
    CFRect const limit(0, 0, 30, 30);
    // b is 10 wide, so within 0 to 30 its left edge can get to 20 at most. Of the 50 asked for, 20
    // are done, and the result is the step really taken.
    EXPECT_EQ(manager.OnMove({50, 0}, false, &limit), CFPoint(20, 0));
    EXPECT_EQ(b.m_rcArea.left, 20);
    EXPECT_EQ(d.m_rcArea.left, 110);  // The limit is the leader's.
    EXPECT_EQ(c.m_rcArea.left, 0);
    EXPECT_EQ(manager.OnMove({50, 0}, false, &limit), CFPoint());  // At its limit.
    EXPECT_EQ(manager.OnMove({}, false, nullptr), CFPoint());
    // With true the point is a target for the leader: from (20, 0) to (0, 5) is a step of (-20,
    // 5), and d goes back from 110 to 90 with it.
    EXPECT_EQ(manager.OnMove({0, 5}, true, nullptr), CFPoint(-20, 5));
    EXPECT_EQ(b.m_rcArea.left, 0);

    // So does a container behind it.
    CObject_Manager inner;
    inner.AddObject_Manager(0, &d, nullptr, nullptr);
    manager.AddObject_Manager(0, &inner, nullptr, nullptr);
    // Although inner is now the rearmost, b still leads: its step from 0 to 7 also takes d, inside
    // inner, from 90 to 97.
    manager.MoveBeginObject_Manager(&inner);
    manager.OnMove({7, 5}, true, nullptr);
    EXPECT_EQ(b.m_rcArea.left, 7);
    EXPECT_EQ(d.m_rcArea.left, 97);
}

TEST_F(ObjectManagerTest, LaysOutWhatIsDrawn) {
    AddAll(OBJECT_INFO_DRAW);
    manager.DelObject_Manager(OBJECT_INFO_DRAW, &b);
    // Two drawn children of 10 with a gap of 5 make a width of 25. c starts at 100 + 10 + 5 = 115,
    // and b, which isn't drawn, takes up no room and stays put.
    EXPECT_EQ(manager.SetPos({100, 50}, {5, 0}, LRTB_LEFT | LRTB_TOP, POSINFO_HORIZONTAL), CFPoint(25, 0));
    EXPECT_EQ(a.m_rcArea.TopLeft(), CFPoint(100, 50));
    EXPECT_EQ(b.m_rcArea.TopLeft(), CFPoint(0, 0));
    EXPECT_EQ(c.m_rcArea.TopLeft(), CFPoint(115, 50));
}

TEST_F(ObjectManagerTest, StateGoesToTheChildrenUnlessTheyHaveTheirOwn) {
    a.InsertObjectInfo(OBJECT_INFO_NOSHOW);
    b.InsertObjectInfo(OBJECT_INFO_NOENABLE);
    AddAll(0);
    // Hides and disables at once. Each flag guards one state: a stays shown but is disabled, b
    // stays enabled but is hidden.
    manager.EnableShow(false, false, false, 0);
    EXPECT_TRUE(a.IsShow() && !b.IsShow() && !c.IsShow() && !manager.IsShow());
    EXPECT_TRUE(!a.IsEnable() && b.IsEnable() && !c.IsEnable() && !manager.IsEnable());
}

TEST_F(ObjectManagerTest, AnyHandlerMayDeleteAnyChild) {
    // In each pass the middle one of three deletes a child: the one before, itself, or the one behind.
    std::pair<std::string, std::function<void(CObject_Manager&)>> const passes[] = {
        {"start", [](CObject_Manager& manager) { manager.OnStart(); }},
        {"draw 1", [](CObject_Manager& manager) { manager.OnDraw(0); }},
        {"process", [](CObject_Manager& manager) { manager.OnProcess(1); }},
        {"touch 0", [](CObject_Manager& manager) { manager.OnTouch(TOUCH_DOWN, kPoint, 0, 0); }},
        {"clear", [](CObject_Manager& manager) { manager.OnTouchClear(); }},
        {"key 1", [](CObject_Manager& manager) { manager.OnKey(1, 0); }},
        {"destroy", [](CObject_Manager& manager) { manager.OnDestory(); }},
    };
    int const before = CObject_Base::TotalObjects();
    for (auto const& [what, run] : passes) {
        for (int doomed = 0; doomed < 3; ++doomed) {
            CObject_Manager container;
            CTestObject* children[3];
            for (int i = 0; i < 3; ++i) {
                children[i] = new CTestObject(log, std::string(1, 'x' + i), {0, 0, 10, 10});
                container.AddObject_Manager(OBJECT_INFO_TOPLEVEL, children[i], nullptr, nullptr);
            }
            // The middle child deletes in its own handler, so with doomed at 1 it deletes itself
            // while the container is still calling it.
            children[1]->m_react = [&](std::string const&) { return CObject_Base::DeleteObject(children[doomed]), 0; };
            run(container);
            CTestObject::Log const heard = Heard();
            // Touches and keys run from the front, so there child 0 comes after the middle one. In
            // the other passes it is child 2.
            bool const isBackward = what[0] == 't' || what[0] == 'k';
            int const passedOver = doomed == (isBackward ? 0 : 2);
            // Whoever is deleted before its turn must not be called any more, which leaves 2
            // entries. One that was already called leaves 3.
            EXPECT_EQ(heard.size(), 3 - passedOver) << what << doomed;
            for (int i = 0; i < 3; ++i) {
                // The container doesn't own its children, so the survivors are deleted here. Each
                // takes itself out, which the check for emptiness relies on.
                if (i != doomed) delete children[i];
            }
            EXPECT_TRUE(container.IsEmpty());
        }
    }
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

TEST_F(ObjectManagerTest, AFrameAllocatesNothing) {
    struct Quiet : CObject_Base {
        // Always moving, so with OBJECT_INFO_MOVEFRONT the drawing also goes through the handling
        // of moving children.
        bool IsMove(int) const override { return true; }
    };
    // Sized once and never grown, because the container keeps pointers to the elements.
    std::vector<Quiet> children(50);
    CObject_Manager inner;
    for (Quiet& child : children) {
        inner.AddObject_Manager(OBJECT_INFO_TOPLEVEL | OBJECT_INFO_MOVEFRONT, &child, nullptr, nullptr);
    }
    manager.AddObject_Manager(OBJECT_INFO_TOPLEVEL, &inner, nullptr, nullptr);
    auto const frame = [&] {
        manager.OnProcess(0.1);
        manager.OnDraw(0);
    };
    // The first frame may still let buffers grow. The counter starts after it, so what is measured
    // is a frame that repeats.
    frame();
    AllocationCounter const allocations;
    frame();
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
