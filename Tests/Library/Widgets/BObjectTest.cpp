/*
 * Drives the widgets by calling their event methods directly and compares return values, messages
 * and looks. Child objects write their calls into one shared list, which shows the order in which
 * a CBObject_Manager asks its children, while a Listener keeps the messages of the widgets whose
 * base it is. Many cases change the tree in the middle of a touch: a widget is removed, disabled,
 * hidden or made anew between press and release, or from within its own message, and the next
 * touch must still work. The last cases play random input into a whole tree and look at the
 * painted colours.
 */
#include <gmock/gmock.h>

#include <random>

#include "Library/Base/Geometry/Figure.h"
#include "Library/Widgets/BObjectFlaxs.h"
#include "Library/Widgets/BObjectMgr.h"
#include "Library/Widgets/BObjectSet.h"
#include "Library/Widgets/BObjectUMove.h"
#include "Tests/Library/Widgets/Listener.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Key and timer are left out, so a child filed with this isn't asked by OnKey or OnTimer; the test
// of those two passes its own roles.
constexpr int kSeenAndTouched = OBJECTINFO_DRAW | OBJECTINFO_PROCESS | OBJECTINFO_TOUCH;

/// Writes what reaches it into one list.
struct Child : CBObject {
    // All children get the same area, so that order alone decides between them: (10, 10) hits each
    // one and (200, 200) misses each one.
    explicit Child(std::string name) : name(std::move(name)) {
        SetArea(CFRect(0, 0, 100, 100));
        ResetProcess();
    }
    int OnDraw(CFRect) override { return Log("draw"); }
    int OnProcess(double) override { return Log("step"); }
    bool OnKey(int, int) override { return Log("key"); }
    bool OnTimer(unsigned, unsigned, double) override { return Log("timer"); }
    void OnPause() override { Log("pause"); }
    void OnRemoveView() override { Log("removed"); }
    bool IsMove(int) const override { return moves; }
    // An entry means that the child was asked, not that it was hit: a press at (200, 200), outside
    // the area, still logs b and c. The base does the real work, so capture and messages stay
    // those of a plain widget.
    int UseTouch(tagWidgetTouch const& touch) override {
        Log("touch");
        return CBObject::UseTouch(touch);
    }

    // Returns 0 so that an override can log and answer in one statement. In OnKey and OnTimer it
    // becomes false, which lets the manager go on to the next child: that is how one key reaches c
    // and then b.
    int Log(char const* what) {
        calls.push_back(name + ' ' + what);
        return 0;
    }

    // Shared by all children, since separate lists couldn't show who was called first. It outlives
    // a test, and so the fixture clears it.
    static inline std::vector<std::string> calls;
    std::string name;
    bool moves = false;
};

class BObjectManager : public testing::Test {
protected:
    BObjectManager() {
        Child::calls.clear();
        root.SetArea(CFRect(0, 0, 400, 400));
        root.ResetProcess();
        root.SetBase(&listener);
    }
    // Empties the list as it hands it over, so each expectation sees just the calls since the last
    // one.
    std::vector<std::string> Take() { return std::exchange(Child::calls, {}); }

    Listener listener;
    Child a{"a"}, b{"b"}, c{"c"};
    // Declared after the children and therefore destroyed before them, so the pointers it holds
    // stay good to its end.
    CBObject_Manager root;
};

// The z values are 3, 0 and 0. Drawing goes by rising z, and by order of filing where z is equal:
// b, c, a. Stepping goes by order of filing alone: a, b, c. A touch starts from the front, at a,
// and goes no further once a child takes it.
TEST_F(BObjectManager, DrawsFromTheBackAndTouchesFromTheFront) {
    EXPECT_EQ(root.AddBObject_Manager(kSeenAndTouched, 3, &a), 0);
    EXPECT_EQ(root.AddBObject_Manager(kSeenAndTouched, 0, &b), 1);
    EXPECT_EQ(root.AddBObject_Manager(kSeenAndTouched, 0, &c), 2);
    // A child that is already filed and a null pointer both give -1 and leave the list as it was;
    // the calls below still name each child once.
    EXPECT_EQ(root.AddBObject_Manager(kSeenAndTouched, 0, &c), -1);
    EXPECT_EQ(root.AddBObject_Manager(kSeenAndTouched, 0, nullptr), -1);
    root.OnDraw(CFRect());
    EXPECT_THAT(Take(), ElementsAre("b draw", "c draw", "a draw"));
    root.OnProcess(0.1);
    EXPECT_THAT(Take(), ElementsAre("a step", "b step", "c step"));

    EXPECT_EQ(root.OnTouch(TOUCH_DOWN, {10, 10}, 0, 0), 0xA3);
    EXPECT_THAT(Take(), ElementsAre("a touch"));
    EXPECT_EQ(listener.Take(), (Listener::Messages{{1, 0x20}}));  // The container's own, whoever took it.
    // With a disabled, c would be next from the front, as it is drawn after b. Moving b to the end
    // puts it ahead of c, and since b takes the touch, c isn't asked.
    a.Enable(false);
    root.MoveEndBObject_Manager(&b);
    root.OnTouch(TOUCH_DOWN, {10, 10}, 0, 0);
    EXPECT_THAT(Take(), ElementsAre("b touch"));
    // Nobody is hit here, so the search runs on through both enabled children.
    EXPECT_EQ(root.OnTouch(TOUCH_DOWN, {200, 200}, 0, 0), 0x42);
    EXPECT_THAT(Take(), ElementsAre("b touch", "c touch"));

    // c still has its drawing role, but NODRAW keeps it out of the pass. b, which is to be drawn
    // last and says that it moves, comes after a in spite of a's higher z.
    b.InsertObjectInfo(OBJECTINFO_DRAWLAST);
    c.InsertObjectInfo(OBJECTINFO_NODRAW);
    b.moves = true;
    root.OnDraw(CFRect());
    EXPECT_THAT(Take(), ElementsAre("a draw", "b draw"));
}

// A child filed with OBJECTINFO_FRONT keeps touches from the others and from the container. All
// four presses and releases count as taken, even the two at (300, 300), outside b; b is asked
// twice, a not at all, and the container sends no message of its own.
TEST_F(BObjectManager, GivesAllToModalChildren) {
    root.AddBObject_Manager(kSeenAndTouched, 0, &a);
    root.AddBObject_Manager(OBJECTINFO_FRONT, 0, &b);
    EXPECT_EQ(root.OnTouch(TOUCH_MOVE, {10, 10}, 0, 0), 0x10021);
    EXPECT_THAT(Take(), ElementsAre("b touch"));
    for (CFPoint const& point : {CFPoint(10, 10), CFPoint(300, 300)}) {
        for (int const phase : {TOUCH_DOWN, TOUCH_UP}) EXPECT_EQ(root.OnTouch(phase, point, 0, 0), TOUCHEVENT_TAKEN);
    }
    EXPECT_THAT(Take(), ElementsAre("b touch", "b touch"));
    EXPECT_THAT(listener.Take(), IsEmpty());

    // A disabled modal child no longer holds the others back, though it is still filed.
    b.Enable(false);
    root.OnTouch(TOUCH_DOWN, {10, 10}, 0, 0);
    EXPECT_THAT(Take(), ElementsAre("a touch"));
}

// Finger 1 presses b, then finger 2 goes down and up outside it. If that release ended the
// capture, finger 1 could not complete its click and the second message would be missing.
TEST_F(BObjectManager, ASecondFingerDoesNotTakeTheModalChildFromTheFirst) {
    root.AddBObject_Manager(OBJECTINFO_FRONT, 0, &b);
    b.SetBase(&listener);
    root.OnTouch(1, TOUCH_DOWN, {10, 10}, 0, 0);
    for (int const phase : {TOUCH_DOWN, TOUCH_UP}) root.OnTouch(2, phase, {300, 300}, 0, 0);
    root.OnTouch(1, TOUCH_UP, {10, 10}, 0, 0);
    EXPECT_EQ(listener.Take(), (Listener::Messages{{1, 0x20}, {2, 0xA0}}));
    EXPECT_EQ(root.GetBTouchPtr()->Captured(), nullptr);
}

// The manager doesn't own its children, so the test frees the child itself, after removing it. The
// removal has to drop the capture as well, or the release that follows would go to a freed object.
// Removing a child that isn't filed gives -1.
TEST_F(BObjectManager, LetsGoOfACapturedChildThatLeaves) {
    auto passing = std::make_unique<Child>("passing");
    root.AddBObject_Manager(OBJECTINFO_FRONT, 0, passing.get());
    root.OnTouch(TOUCH_DOWN, {10, 10}, 0, 0);
    EXPECT_TRUE(root.GetBTouchPtr()->IsTouchObject(passing.get()));
    EXPECT_EQ(root.RemoveBObject_Manager(passing.get()), 0);
    EXPECT_EQ(root.RemoveBObject_Manager(passing.get()), -1);
    passing.reset();
    root.OnTouch(TOUCH_UP, {10, 10}, 0, 0);
    EXPECT_EQ(root.GetBTouchPtr()->Captured(), nullptr);
}

// The capture sits in the inner container, while the finger comes through the outer one. The
// release arrives when the inner one is disabled, and b must not stay captured by a finger that
// has gone. The check comes after the enabling, so it leaves open which of the steps let go.
TEST_F(BObjectManager, LetsGoOfAFingerThatLeavesWhileItIsDisabled) {
    CBObject_Manager outer;
    outer.AddBObject_Manager(OBJECTINFO_TOUCH, 0, &root);
    root.AddBObject_Manager(OBJECTINFO_FRONT, 0, &b);
    outer.OnTouch(1, TOUCH_DOWN, {10, 10}, 0, 0);
    EXPECT_EQ(root.GetBTouchPtr()->Captured(), &b);
    root.Enable(false);
    outer.OnTouch(1, TOUCH_UP, {10, 10}, 0, 0);
    root.Enable(true);
    EXPECT_EQ(root.GetBTouchPtr()->Captured(), nullptr);
}

TEST_F(BObjectManager, RemovesRolesAndThenTheChild) {
    root.AddBObject_Manager(OBJECTINFO_DRAW | OBJECTINFO_TOUCH, 0, &a);
    root.AddBObject_Manager(OBJECTINFO_KEY | OBJECTINFO_TIMER, 0, &b);
    root.AddBObject_Manager(OBJECTINFO_KEY | OBJECTINFO_TIMER, 0, &c);
    EXPECT_FALSE(root.OnKey(1, 0));
    // A timer goes to the child with that ID alone, so c isn't asked. The container's own ID
    // counts as handled, without any child hearing of it.
    EXPECT_FALSE(root.OnTimer(b.GetBaseID(), 0, 0));
    EXPECT_TRUE(root.OnTimer(root.GetBaseID(), 0, 0));
    root.OnPause();
    EXPECT_THAT(Take(), ElementsAre("c key", "b key", "b timer", "a pause", "b pause", "c pause"));

    // Taking one role away leaves the others: a isn't touched any more but is still drawn.
    EXPECT_EQ(root.RemoveBObject_Manager(OBJECTINFO_TOUCH, &a), 0);
    root.OnTouch(TOUCH_DOWN, {10, 10}, 0, 0);
    root.OnDraw(CFRect());
    EXPECT_THAT(Take(), ElementsAre("a draw"));
    // Drawing was a's last role, so a leaves with it; b is removed with all its roles at once, and
    // c is left for OnDestory. Each is told a single time.
    EXPECT_EQ(root.RemoveBObject_Manager(OBJECTINFO_DRAW, &a), 0);
    EXPECT_EQ(root.RemoveBObject_Manager(&b), 0);
    root.OnDestory();
    EXPECT_THAT(Take(), ElementsAre("a removed", "b removed", "c removed"));
}

// The container passes both switches down, enabling first and showing second. OWNENABLE and
// OWNSHOW exempt a child from one of them: b stays enabled but is hidden, c stays shown but is
// disabled.
TEST_F(BObjectManager, EnablesAndShowsItsChildren) {
    root.AddBObject_Manager(kSeenAndTouched, 0, &a);
    root.AddBObject_Manager(kSeenAndTouched | OBJECTINFO_OWNENABLE, 0, &b);
    root.AddBObject_Manager(kSeenAndTouched | OBJECTINFO_OWNSHOW, 0, &c);
    root.EnableShow(false, false);
    EXPECT_FALSE(a.IsEnable() || a.IsShow() || b.IsShow() || c.IsEnable());
    EXPECT_TRUE(b.IsEnable() && c.IsShow());

    root.EnableShow(true, true);
    // A child hidden by itself must stay so when the container works out its view again.
    a.Show(false);
    root.OnTransformView(CFRect());
    EXPECT_TRUE(root.IsShow() && b.IsShow());
    EXPECT_FALSE(a.IsShow());
}

// Buttons

/// Presses, releases, disables and enables a button, and tells its look each time.
template <class Button, class Look>
std::vector<int> Looks(Button& button, Look look) {
    // Gives six looks: at rest, pressed, dragged far off, released, disabled and enabled. The
    // button covers 10 to 60 by 10 to 30, so (20, 15) hits it and (500, 500) doesn't. With looks
    // 1, 2 and 3 the result is 1, 2, 2, 1, 3, 1: leaving the area with the finger down keeps the
    // pressed look.
    std::vector<int> looks{look()};
    button.OnTouch(TOUCH_DOWN, {20, 15}, 0, 0), looks.push_back(look());
    button.OnTouch(TOUCH_MOVE, {500, 500}, 0, 0), looks.push_back(look());
    button.OnTouch(TOUCH_UP, {20, 15}, 0, 0), looks.push_back(look());
    button.Enable(false), looks.push_back(look());
    button.Enable(true), looks.push_back(look());
    return looks;
}

class BObjectButton : public testing::Test {
protected:
    template <class Button>
    Button& Filed(Button& button) {
        // Hands the button back so that its creation can follow in the same statement. It isn't
        // added to the root here; tests that need that do it themselves.
        root.SetBObjectArea({0, 0}, {400, 400});
        button.SetBase(&listener);
        return button;
    }

    Listener listener;
    CBObject_Manager root;
    Listener::Messages const kClick{{1, 0x20}, {2, 0xA0}};
};

// This kind has no members: it changes its own ID with its state. Made with a single ID, it keeps
// that one in all six states.
TEST_F(BObjectButton, ChangesItsID) {
    CBObject_Button button;
    Filed(button).CreateButton({10, 10}, {50, 20}, 1, 2, 3, -1);
    button.ResetProcess();
    EXPECT_THAT(Looks(button, [&] { return button.tagID::ID(); }), ElementsAre(1, 2, 2, 1, 3, 1));
    EXPECT_EQ(listener.Take(), kClick);
    button.CreateButton({10, 10}, {50, 20}, 4);
    EXPECT_THAT(Looks(button, [&] { return button.tagID::ID(); }), ElementsAre(4, 4, 4, 4, 4, 4));
}

TEST_F(BObjectButton, ShowsOneMember) {
    CBObject_UButton button;
    auto const look = [&button] {
        int shown = 0;
        CBObject* member = nullptr;
        for (bool more = button.BeginBObject_PMgr(&member); more; more = button.NextBObject_PMgr(&member)) {
            // Each shown member adds a decimal digit, so a result of one digit proves that just
            // one is visible; members 1 and 2 together would give 12.
            if (member->IsShow()) shown = 10 * shown + member->tagID::ID();
        }
        return shown;
    };
    Filed(button).CreateUButton({10, 10}, {50, 20}, 1, 2, 3, -1);
    EXPECT_THAT(Looks(button, look), ElementsAre(1, 2, 2, 1, 3, 1));
    EXPECT_EQ(listener.Take(), kClick);
    // Made anew without a third ID, it shows its normal member while disabled.
    button.CreateUButton({10, 10}, {50, 20}, 1, 2);
    EXPECT_THAT(Looks(button, look), ElementsAre(1, 2, 2, 1, 1, 1));
}

TEST_F(BObjectButton, MayBeMadeAnewByItsOwnMessage) {
    CBObject_UButton button;
    // The members get the set's parent, and so their messages reach the listener too.
    Filed(button).CreateUButton({10, 10}, {50, 20}, 1, 2, 3);
    // Replaces the button's members from within the touch that sent the message, so the set must
    // not go on using the member it was asking. The pointer has no initial value and has to be set
    // before the first touch.
    struct Owner : CBObject {
        int BaseMessage(unsigned, unsigned, unsigned, int, tagHyperUInt) override {
            button->CreateUButton({10, 10}, {50, 20}, 1, 2, 3);
            return 0;
        }
        CBObject_UButton* button;
    } parent;
    parent.button = &button;
    button.SetParent(&parent);
    for (int const phase : {TOUCH_DOWN, TOUCH_MOVE, TOUCH_UP}) button.OnTouch(phase, {20, 15}, 0, 0);
    CBObject* normal = nullptr;
    ASSERT_TRUE(button.GetNormalButton(&normal));
    EXPECT_TRUE(normal->IsShow());
}

TEST_F(BObjectButton, IsNotThereWhileItIsHidden) {
    CBObject_UButton button;
    Filed(button).CreateUButton({10, 10}, {50, 20}, 1, 2, 3);
    button.Show(false);
    EXPECT_EQ(button.OnTouch(TOUCH_DOWN, {20, 15}, 0, 0), 0);
    EXPECT_THAT(listener.Take(), IsEmpty());
}

// The press message hides the button, so the release brings no second message. The press must be
// forgotten as well, or the button would come back with ID 2.
TEST_F(BObjectButton, ComesBackUnpressedAfterItHasHiddenItself) {
    CBObject_Button button;
    root.AddBObject_Manager(OBJECTINFO_FRONT, 0, &button);
    Filed(button).CreateButton({10, 10}, {50, 20}, 1, 2, 3);
    button.ResetProcess();
    listener.onMessage = [&button](unsigned, unsigned) { button.Show(false); };
    for (int const phase : {TOUCH_DOWN, TOUCH_UP}) root.OnTouch(phase, {20, 15}, 0, 0);
    EXPECT_EQ(listener.Take().size(), 1u);
    button.Show(true);
    EXPECT_EQ(button.tagID::ID(), 1);
    // The button is local and dies before the fixture's root, which would otherwise be left with a
    // pointer to it.
    root.RemoveBObject_Manager();
}

// The press counts as taken even though its own message disables the button. Finger 1 is never
// lifted, and still finger 2 must be able to press after the enabling.
TEST_F(BObjectButton, MayDisableItselfWhenPressed) {
    CBObject_UButton button;
    Filed(button).CreateUButton({10, 10}, {50, 20}, 1);
    listener.onMessage = [&button](unsigned, unsigned) { button.Enable(false); };
    EXPECT_TRUE(button.OnTouch(1, TOUCH_DOWN, {20, 15}, 0, 0) & TOUCHEVENT_TAKEN);
    // Otherwise the second press would disable the button again.
    listener.onMessage = nullptr;
    button.Enable(true);
    EXPECT_TRUE(button.OnTouch(2, TOUCH_DOWN, {20, 15}, 0, 0) & TOUCHEVENT_TAKEN);
}

TEST_F(BObjectButton, SelectsAnAnimation) {
    CBObject_FButton alone;
    alone.CreateFButton({10, 10}, {50, 20}, 1, 2, 3, -1);
    alone.ResetProcess();
    EXPECT_THAT(Looks(alone, [&] { return alone.GetSelectID(); }), ElementsAre(1, 2, 2, 1, 3, 1));

    root.SetBObjectArea({100, 100}, {400, 400});
    root.ResetProcess();
    CBObject_FButton filed;
    root.AddBObject_Manager(kSeenAndTouched, 0, &filed);
    filed.CreateFButton({10, 10}, {50, 20}, 1, 2);
    filed.ResetProcess();
    CFlaxMgr* normal = nullptr;
    ASSERT_TRUE(filed.GetNormalButton(&normal));
    EXPECT_EQ(normal->Size(), CFPoint(50, 20));
    EXPECT_FALSE(filed.GetDisableButton(&normal));
    EXPECT_EQ(filed.OnProcess(0.1), 0);
    root.RemoveBObject_Manager();
}

// IsObjectArea is more than a question: it selects what it hits. The areas are 0 to 50 and 100 to
// 150, so x = 120 selects index 1, and x = 70 falls into the gap and clears the selection.
TEST(BObjectFlaxs, SelectsWhatIsHit) {
    CBObject_Flaxs flaxs;
    for (float const x : {0.f, 100.f}) {
        CFlaxMgr* flax = nullptr;
        ASSERT_GE(flaxs.AddBObject_Flaxs(&flax), 0);
        flax->SetArea(CFRect(x, 0, x + 50, 50));
        flax->AddFlaxMgrPos(1, {0, 0});
    }
    flaxs.ResetProcess();
    EXPECT_TRUE(flaxs.IsObjectArea({120, 20}));
    EXPECT_EQ(flaxs.CFlaxMgrs::GetSelect(), 1);
    EXPECT_FALSE(flaxs.IsObjectArea({70, 20}));
    EXPECT_FALSE(flaxs.CFlaxMgrs::IsSelect());

    flaxs.CFlaxMgrs::PlayFactor(false, false);
    EXPECT_TRUE(flaxs.IsOnProcess());
    // Both animations run at first. They don't loop, and after 0.5 + 3 * 0.6 = 2.3 none is left,
    // which gives 0.
    EXPECT_EQ(flaxs.OnProcess(0.5), 2);
    for (int i = 0; i < 3; ++i) flaxs.OnProcess(0.6);
    EXPECT_EQ(flaxs.OnProcess(0.5), 0);
}

// Rows

class BObjectRow : public testing::Test {
protected:
    // Seven units of 80 with gaps of 10 stand at 100, 190, 280, 370, 460, 550 and 640. The window
    // runs from 100 to 500, so the first five show, the fifth only in part.
    BObjectRow() {
        for (int id = 1; id <= 7; ++id) {
            CBObject* unit = nullptr;
            row.AddIDBObject_UMove(&unit);
            unit->SetBObjectArea(id, {100, 400}, {80, 80});
            units.push_back(unit);
        }
        row.SetPlayPosInfo(UNITSMOVE_FREE, {100, 400}, {10, 0}, LRTB_LEFT | LRTB_TOP,
                           POSINFO_BEGIN | POSINFO_HORIZONTAL, 400, 0);
        row.ResetProcess();
        row.OnTransformView(CFRect());
    }
    std::vector<int> Shown() const {
        std::vector<int> ids;
        for (CBObject* const unit : units) {
            if (unit->IsShow()) ids.push_back(unit->tagID::ID());
        }
        return ids;
    }

    // Made by the row, which also ends them; EndsItsUnits therefore doesn't read them after
    // emptying the row.
    std::vector<CBObject*> units;
    CBObject_UMove<CBObject> row;
};

TEST_F(BObjectRow, DragsItsUnitsAndCullsThem) {
    EXPECT_TRUE(row.IsShow());
    EXPECT_THAT(Shown(), ElementsAre(1, 2, 3, 4, 5));
    EXPECT_TRUE(row.OnTouch(TOUCH_DOWN, {300, 440}, 0, 0) & TOUCHEVENT_TAKEN);
    // Two moves of -50 take the second unit from 190 to 90. Moved on from there, it ends left of
    // the window's edge at 100, and the unit before it is culled.
    row.OnTouch(TOUCH_MOVE, {250, 440}, 1, 1);
    row.OnTouch(TOUCH_MOVE, {200, 440}, 2, 2);
    EXPECT_EQ(units[1]->GetAreaView().left, 90);
    row.OnMoveScaleView(3, {-100, 0}, false);
    row.OnTransformView(CFRect());
    EXPECT_LT(units[1]->GetAreaView().right, 100);
    EXPECT_FALSE(units[0]->IsShow());
}

// The member covers 200 to 400 by 400 to 500, so the same points hit both the row and the set.
// Each is switched off once by disabling and once by hiding. The first finger is then ignored
// until the end, and a second one can press afterwards.
TEST_F(BObjectRow, LetsGoOfTheFingerWhenSwitchedOff) {
    // So does a set. One without an area of its own is hit where its members are.
    CBObject_PMgr<CBObject> set;
    CBObject* member = nullptr;
    set.AddIDBObject_PMgr(&member);
    member->SetArea(CFRect(200, 400, 400, 500));
    member->ResetProcess();
    for (CBObject* const widget : {static_cast<CBObject*>(&row), static_cast<CBObject*>(&set)}) {
        for (bool const hides : {false, true}) {
            EXPECT_TRUE(widget->OnTouch(1, TOUCH_DOWN, {300, 440}, 0, 0) & TOUCHEVENT_TAKEN);
            widget->EnableShow(hides, !hides);
            EXPECT_EQ(widget->OnTouch(1, TOUCH_MOVE, {250, 440}, 0, 0), 0);
            EXPECT_EQ(widget->OnTouch(1, TOUCH_UP, {250, 440}, 0, 0), 0);
            widget->EnableShow(true, true);
            EXPECT_TRUE(widget->OnTouch(2, TOUCH_DOWN, {300, 440}, 0, 0) & TOUCHEVENT_TAKEN);
            widget->OnTouch(2, TOUCH_UP, {300, 440}, 0, 0);
        }
    }
}

// The message of the third unit, at 280 to 360, disables the row while the row is still handling
// the press. Later that unit is disabled and sends nothing, yet the row takes the touch; x = 400
// then hits the fourth unit, whose message must come at once.
TEST_F(BObjectRow, MayBeSwitchedOffByItsUnits) {
    Listener listener;
    listener.onMessage = [this](unsigned, unsigned) { row.Enable(false); };
    units[2]->SetBase(&listener);
    EXPECT_TRUE(row.OnTouch(1, TOUCH_DOWN, {300, 440}, 0, 0) & TOUCHEVENT_TAKEN);
    EXPECT_EQ(listener.Take().size(), 1u);
    row.Enable(true);
    units[2]->Enable(false);
    EXPECT_TRUE(row.OnTouch(2, TOUCH_DOWN, {300, 440}, 0, 0) & TOUCHEVENT_TAKEN);
    row.OnTouch(2, TOUCH_UP, {300, 440}, 0, 0);

    units[3]->SetBase(&listener);
    row.OnTouch(2, TOUCH_DOWN, {400, 440}, 0, 0);
    EXPECT_EQ(listener.Take().size(), 1u) << "it doesn't wait for the end of the first touch";
}

// Finger 1 hits the first member and finger 2 the second. Each message disables the whole set,
// which is enabled again in between, without finger 1 being lifted.
TEST(BObjectSet, MayBeSwitchedOffByItsMembers) {
    Listener listener;
    CBObject_PMgr<CBObject> set;
    for (float const left : {0.0f, 100.0f}) {
        CBObject* member = nullptr;
        set.AddIDBObject_PMgr(&member);
        member->SetArea(CFRect(left, 0, left + 50, 50));
        member->SetBase(&listener);
    }
    set.ResetProcess();
    listener.onMessage = [&set](unsigned, unsigned) { set.Enable(false); };
    set.OnTouch(1, TOUCH_DOWN, {20, 20}, 0, 0);
    set.Enable(true);
    set.OnTouch(2, TOUCH_DOWN, {120, 20}, 0, 0);
    EXPECT_EQ(listener.Take().size(), 2u) << "the second doesn't wait for the end of the first touch";
}

TEST_F(BObjectRow, EndsItsUnits) {
    row.RemoveBObject_UMove();
    EXPECT_EQ(row.TotalUnits_Move(), 0);
    CBObject* unit = nullptr;
    EXPECT_FALSE(row.BeginBObject_UMove(&unit));
    // Nothing is expected of the result: the touch must simply not reach a unit that has gone.
    row.OnTouch(TOUCH_DOWN, {300, 440}, 0, 0);
}

// Phases are drawn without regard to what a finger did before, so there are releases without a
// press and repeated presses, on a tree that turns, is rebuilt and gains and loses a modal child.
// The root is declared last and so goes before its children.
TEST(BObjectTree, BearsRandomTouches) {
    CBObject_Button button;
    CBObject_FButton animated;
    CBObject_UButton membered;
    CBObject_UMove<CBObject> row;
    CBObject modal;
    CBObject_Manager root;
    root.SetBObjectArea({100, 100}, {400, 400});
    root.AddFlaxMgrRotate(3, 12);
    root.AddFlaxMgrRotate(3, 0);
    root.PlayFactor(/*inverse=*/false, /*loop=*/true);
    for (CBObject* const child : {static_cast<CBObject*>(&button), static_cast<CBObject*>(&animated),
                                  static_cast<CBObject*>(&membered), static_cast<CBObject*>(&row)}) {
        root.AddBObject_Manager(kSeenAndTouched, 0, child);
    }
    modal.SetBObjectArea({0, 0}, {50, 50});
    button.CreateButton({10, 10}, {50, 20}, 1, 2, 3);
    animated.CreateFButton({110, 10}, {50, 20}, 1, 2, 3);
    membered.CreateUButton({210, 10}, {50, 20}, 1, 2, 3);
    for (int i = 0; i < 7; ++i) {
        CBObject* unit = nullptr;
        if (row.AddIDBObject_UMove(&unit) >= 0) unit->SetBObjectArea({0, 200}, {80, 80});
    }
    row.SetPlayPosInfo(UNITSMOVE_CENTERSTART, {0, 200}, {10, 0}, LRTB_LEFT | LRTB_TOP,
                       POSINFO_BEGIN | POSINFO_HORIZONTAL, 300, 0);

    std::mt19937 random(SoakSeed());
    auto const draw = [&random](int count) { return static_cast<int>(random() % count); };
    int taken = 0;
    for (int i = SoakCount(100'000); i > 0; --i) {
        int const id = draw(3), phase = draw(4);
        CFPoint const point(draw(600), draw(500));
        taken += root.OnTouch(id, phase, point, i / 60., i / 60.) & TOUCHEVENT_TAKEN;
        if (draw(2)) root.OnProcess(1 / 60.);
        if (draw(10) == 0) root.OnDraw(CFRect());
        if (draw(20) == 0) root.OnTransformView(CFRect());
        if (draw(50) == 0) root.EnableShow(true, true);
        if (draw(100) == 0) membered.CreateUButton({210, 10}, {50, 20}, 1, 2, 3);
        // Removal is drawn five times as often as filing, so the modal child blocks the others for
        // a while but not for good. Filing it twice or removing it when absent is refused.
        if (draw(100) == 0) root.AddBObject_Manager(OBJECTINFO_FRONT, 0, &modal);
        if (draw(20) == 0) root.RemoveBObject_Manager(&modal);
    }
    // Without this the test would also pass if no touch ever hit anything.
    EXPECT_GT(taken, 0);
}

// The replaced function pointer can't take a lambda with captures, hence the static list, which is
// cleared first. Red, green and blue are packed into one number: 255, 128 and 0 give 0xFF8000. Of
// three members one is painted, and drawing for the region from 500 to 600, away from the button,
// adds nothing.
TEST(BObjectTestDrawing, PaintsTheTransformedArea) {
    static std::vector<int> colours;
    colours.clear();
    ScopedValue const quads(
        CFigure::pVertex_Ptr, +[](tagVector3*, CFigure::Byte r, CFigure::Byte g, CFigure::Byte b, CFigure::Byte) {
            colours.push_back(r << 16 | g << 8 | b);
        });
    CBObject_UButton button;
    button.CreateUButton({10, 10}, {50, 20}, 7, 2, 3);
    button.OnDraw(CFRect());
    button.OnDraw(CFRect(500, 500, 600, 600));
    EXPECT_THAT(colours, ElementsAre(0xFF8000));
}

}  // namespace
