/*
 * Checks messages and pages, the boxes that hold buttons, from opening and closing to drags,
 * countdowns and deletion by a listener. The typed tests run the same steps on both kinds: the
 * fixture puts a box into a container and a button into the box, a test starts something with
 * Show, Enable or a touch, and OnProcess then moves time on. What is seen is read from the drawn
 * records, what is reported from the owner's log, which Heard empties. Further tests cover the
 * message's own buttons and the keys of the closing animations.
 */
#include "Library/Base/LRTB.h"
#include "Library/Objects/ObjectMessage.h"
#include "Library/Objects/ObjectPage.h"
#include "Tests/Library/Objects/ButtonStage.h"
#include "Tests/Support/Allocations.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr CFRect kHome(100, 100, 160, 180);  // The diagonal takes a second.
constexpr CFPoint kBeside(150, 170), kBesideToo(155, 170), kOut(10, 10);

// The two overloads let the typed tests make either box with one call, as CreateMessage takes one
// argument more than CreatePage.
bool Create(CObject_Message& box, unsigned events) {
    return box.CreateMessage(1, kHome, CFRect(0, 0, 60, 80), 0, 0, 0, events, 0);
}
bool Create(CObject_Page& page, unsigned events) {
    return page.CreatePage(1, kHome, CFRect(0, 0, 60, 80), 0, 0, 0, events);
}

/// Each step of an animation is rounded.
void ExpectNear(CFRect actual, CFRect expected) {
    EXPECT_LT(actual.TopLeft().Length(expected.TopLeft()), 0.001);
    EXPECT_LT(actual.BottomRight().Length(expected.BottomRight()), 0.001);
}

/// A box with a button at (110, 110) to (130, 130).
template <class Box>
class ObjectBoxTest : public ButtonStage {
protected:
    ObjectBoxTest() { SetUpBox(*m_box, m_button, 0); }
    // The box goes while its container and button still exist, since members are destroyed after
    // this body.
    ~ObjectBoxTest() override { CObject_Base::DeleteObject(m_box); }

    void SetUpBox(Box& box, CObject_Button& button, unsigned events) {
        m_container.AddObject_Manager(OBJECT_INFO_TOPLEVEL, &box, &m_owner, nullptr);
        Create(box, events);
        // The place is given in the coordinates of the box's own area, not relative to it, so the
        // button lies 10 to the right of and 10 below the corner at (100, 100).
        button.CreateButton(2, CFPoint(110, 110), 20, 20);
        box.AddObject_Manager(OBJECT_INFO_TOPLEVEL, &button, nullptr, nullptr);
    }
    /// Steps until nothing plays. Returns how many it took.
    int Settle(auto check) {
        int steps = 0;
        // The limit of 1000 steps, 50 seconds in all, ends the loop if an animation doesn't stop
        // by itself.
        for (; m_box->IsMove(-1) && steps < 1000; ++steps) {
            m_container.OnProcess(0.05);
            check();
        }
        return steps;
    }
    void Settle() {
        Settle([] {});
    }

    CObject_Manager m_container;
    Box* m_box = new Box;
    CObject_Button m_button;
};
using Boxes = testing::Types<CObject_Message, CObject_Page>;
TYPED_TEST_SUITE(ObjectBoxTest, Boxes);

TYPED_TEST(ObjectBoxTest, ItClosesAndOpensWithItsChildren) {
    TypeParam& box = *this->m_box;
    box.MoveType2(LRTB_LEFT);
    auto const expectTogether = [&] {
        auto const drawn = this->Drawn(this->m_container);
        // Once the box has closed there is nothing to compare. Before that the box is drawn first
        // and the button second, 110 - 100 = 10 apart and equally faded at every step.
        if (drawn.empty()) return;
        ASSERT_EQ(drawn.size(), 2);
        EXPECT_NEAR(drawn[1].m_rcDst.left - drawn[0].m_rcDst.left, 10, 0.001);
        EXPECT_EQ(drawn[1].GetAlpha(), drawn[0].GetAlpha());
    };

    box.EnableShow(false, false, true, 0);
    EXPECT_TRUE(box.IsShow());  // It is seen until it has closed.
    // Disabling takes hold at once although the box is still drawn, so a tap on the button gets no
    // answer.
    EXPECT_EQ(this->Tap(this->m_container, {120, 120}), 0);
    // More than 10 steps of 0.05 means that the closing really played for over half a second.
    EXPECT_GT(this->Settle(expectTogether), 10);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 51 64"));
    EXPECT_FALSE(box.IsShow() || this->m_button.IsShow() || this->m_button.IsEnable());
    EXPECT_THAT(this->DrawnTextures(this->m_container), IsEmpty());

    // What is put into a closed box lies where it opens.
    ExpectNear(box.GetObjectArea(), kHome);
    // Moved while the box is shut, the button has to end up at 115 after the opening, without any
    // offset from the slide.
    this->m_button.OnMove({110, 115}, true, nullptr);

    box.EnableShow(true, true, true, 0);
    // The opening starts from the closed place, which MoveType2 put to the left of home.
    EXPECT_LT(this->Drawn(this->m_container)[0].m_rcDst.left, kHome.left);
    EXPECT_FALSE(this->m_button.IsEnable());
    EXPECT_EQ(this->Tap(this->m_container, {120, 120}), 0);
    // With this event the box answers for a tap that comes while it is still opening.
    box.InsertObjectEvent(OBJECT_EVENT_TOUCHOBJECT);
    EXPECT_EQ(this->Tap(this->m_container, {120, 120}), OBJECT_ANSWER_TAKEN);
    this->Settle(expectTogether);
    EXPECT_TRUE(this->m_button.IsShow() && this->m_button.IsEnable());
    ExpectNear(box.GetObjectArea(), kHome);
    ExpectNear(this->m_button.GetObjectArea(), CFRect(110, 115, 130, 135));
    EXPECT_EQ(this->Drawn(this->m_container)[1].GetAlpha(), 255);
}

TYPED_TEST(ObjectBoxTest, AStepAllocatesNothing) {
    this->m_box->MoveType1();
    this->m_box->Show(false, true, 0);
    // The first step runs before the counter starts, so anything set up once at the beginning
    // isn't counted.
    this->m_container.OnProcess(0.05);
    AllocationCounter const allocations;
    for (int i = 0; i < 10; ++i) this->m_container.OnProcess(0.05);
    EXPECT_EQ(allocations.Count(), 0u);
    // Still playing after 11 steps, so the counted ones had an animation to move.
    EXPECT_TRUE(this->m_box->IsMove(-1));
}

TYPED_TEST(ObjectBoxTest, WithoutAnimationItHappensAtOnce) {
    TypeParam& box = *this->m_box;
    box.EnableShow(false, false, true, 0);  // There are no keys to play.
    EXPECT_FALSE(box.IsShow() || this->m_button.IsShow());
    box.EnableShow(true, true, true, 0);
    EXPECT_TRUE(box.IsShow() && this->m_button.IsShow() && this->m_button.IsEnable());

    box.MoveType2(LRTB_RIGHT);
    box.Show(false, true, 0);
    this->m_container.OnProcess(0.5);
    // Hiding without animation cuts the closing short. That the box is drawn at kHome afterwards
    // shows that nothing of the half-done slide is left over.
    box.Show(false, false, 0);
    EXPECT_FALSE(box.IsShow() || this->m_button.IsShow());
    box.Show(false, true, 0);  // It doesn't come back in order to close.
    EXPECT_FALSE(box.IsShow());
    box.Show(true, false, 0);
    EXPECT_EQ(this->Drawn(box)[0].m_rcDst, kHome);
    EXPECT_EQ(this->m_button.GetObjectArea().left, 110);

    // Enabled where it is open already, it doesn't leave its children waiting for an opening.
    box.Enable(false, true, 0);
    box.Enable(true, true, 0);
    EXPECT_FALSE(this->m_button.IsEnable());
    // The children are enabled by the next step, even by one of no length.
    this->m_container.OnProcess(0);
    EXPECT_TRUE(this->m_button.IsEnable());

    // A start delay ends too.
    box.SetProcessDelay(1);
    box.Show(true, true, 0);
    // Nothing is drawn while the delay of 1 lasts. Showing the box without animation drops the
    // delay, and both textures appear.
    EXPECT_THAT(this->DrawnTextures(box), IsEmpty());
    box.Show(true, false, 0);
    EXPECT_THAT(this->DrawnTextures(box), ElementsAre(1, 2));
}

TYPED_TEST(ObjectBoxTest, PressesBesideTheChildrenAreItsOwn) {
    TypeParam& box = *this->m_box;
    EXPECT_TRUE(this->Tap(box, kBeside) & OBJECT_ANSWER_TAKEN);
    // A tap ends with 160, which is 128 + 32. A drag to another point inside adds 65536 and gives
    // 65696; one that is let go outside leaves 128 alone.
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 160"));
    this->Drag(box, kBeside, kBesideToo);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 65696"));
    this->Drag(box, kBeside, kOut);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 128"));
    // Without OBJECT_EVENT_DRAG the drags above haven't moved the box.
    EXPECT_EQ(box.GetObjectArea(), kHome);
    EXPECT_FALSE(this->Drag(box, kOut, kOut) & OBJECT_ANSWER_TAKEN);
    EXPECT_THAT(this->Heard(), IsEmpty());

    box.InsertObjectEvent(OBJECT_EVENT_FRONT);
    EXPECT_TRUE(this->Tap(box, kBeside) & OBJECT_ANSWER_FRONT);
    // OBJECT_EVENT_FRONT mustn't take presses away from the button.
    this->Tap(box, {120, 120});
    EXPECT_TRUE(this->m_button.IsSelect());
}

TYPED_TEST(ObjectBoxTest, ItIsDraggedWithAllThatIsInIt) {
    TypeParam& box = *this->m_box;
    box.InsertObjectEvent(OBJECT_EVENT_DRAG);
    box.MoveType2(LRTB_TOP);
    // The box goes from (100, 100) to (107, 80) and the button from (110, 110) to (117, 90). The
    // keys were made before the drag and hold places, so they have to move along, or the box would
    // open where it was before.
    this->Drag(box, kBeside, kBeside + CFPoint(7, -20));
    EXPECT_EQ(box.GetObjectArea(), kHome + CFPoint(7, -20));
    EXPECT_EQ(this->m_button.GetObjectArea().TopLeft(), CFPoint(117, 90));
    // It closes and opens in its new place.
    box.Show(false, true, 0);
    this->Settle();
    box.Show(true, true, 0);
    this->Settle();
    ExpectNear(box.GetObjectArea(), kHome + CFPoint(7, -20));
    ExpectNear(this->m_button.GetObjectArea(), CFRect(117, 90, 137, 110));

    // A press that the program overtakes is forgotten: the next tap reaches the button.
    box.OnTouch(TOUCH_DOWN, kBeside, 0, 0);
    // The press above has no release. Unless disabling drops it, the next tap, inside the button's
    // new area of (117, 90) to (137, 110), could be taken for the rest of that press.
    box.EnableShow(false, false, false, 0);
    box.EnableShow(true, true, false, 0);
    this->Tap(box, {125, 100});
    EXPECT_TRUE(this->m_button.IsSelect());
}

TYPED_TEST(ObjectBoxTest, ItsTimeRunsOut) {
    TypeParam& box = *this->m_box;
    box.MoveType3(LRTB_TOP);
    box.m_cDisplayProcess.PlayFor(1);
    this->m_container.OnProcess(0.9);
    EXPECT_THAT(this->Heard(), IsEmpty());
    // 0.9 + 0.2 passes the full second and is reported. The 5 seconds after it add nothing, so the
    // countdown reports once.
    this->m_container.OnProcess(0.2);
    this->m_container.OnProcess(5);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 73 64"));
    EXPECT_TRUE(box.IsShow());

    box.InsertObjectEvent(OBJECT_EVENT_AUTOCLOSE);
    box.m_cDisplayProcess.PlayFor(1);
    // Reaching the time exactly is enough. The countdown is reported before the closing, whose own
    // report follows when it has played.
    this->m_container.OnProcess(1);
    EXPECT_TRUE(box.IsMove(-1));
    this->Settle();
    EXPECT_FALSE(box.IsShow() || box.IsEnable());
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 73 64", "owner hears 51 64"));

    // One that was closed before doesn't close again when it is shown anew.
    box.EnableShow(true, true, false, 0);
    box.m_cDisplayProcess.PlayFor(1);
    // Hiding the box drops the countdown, so the 5 seconds after the new showing bring neither a
    // report nor a closing.
    box.Show(false, false, 0);
    box.Show(true, false, 0);
    this->m_container.OnProcess(5);
    EXPECT_TRUE(box.IsShow() && !box.IsMove(-1));
    EXPECT_THAT(this->Heard(), IsEmpty());
}

TYPED_TEST(ObjectBoxTest, WhoeverHearsFromItMayDeleteIt) {
    int const before = CObject_Base::TotalObjects();
    // The fixture's own box lies in the same place and could take the tap, so it is put out of the
    // way.
    this->m_box->EnableShow(false, false, false, 0);
    // The blank at the end keeps "hears 1 " from matching a longer code that begins with 1.
    for (std::string const message : {"hears 1 ", "hears 2 ", "hears 51 ", "hears 73 "}) {
        auto* const box = new TypeParam;
        CObject_Link const link = box;
        CObject_Button button;
        this->SetUpBox(*box, button, OBJECT_EVENT_AUTOCLOSE | OBJECT_EVENT_FRONT);
        box->MoveType1();
        this->m_owner.m_react = [&](std::string const& what) {
            if (what.starts_with(message)) CObject_Base::DeleteObject(link);
            return 0;
        };
        this->Tap(this->m_container, kBeside);
        // For the first two messages the tap has already deleted the box, so the plain pointer may
        // be used only while the link holds.
        if (link) box->m_cDisplayProcess.PlayFor(0.1);
        // These 10 seconds leave room for the countdown of 0.1 and the closing that follows it.
        for (int i = 0; i < 100; ++i) this->m_container.OnProcess(0.1);
        EXPECT_FALSE(link) << message;
    }
    // The reaction refers to variables of the loop and mustn't be called once they are gone.
    this->m_owner.m_react = nullptr;
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

class ObjectMessageTest : public ButtonStage {
protected:
    ObjectMessageTest() {
        // There is no container here: the tests touch and step the message directly, so its owner
        // is set by hand.
        m_message.SetObject_Info(&m_owner);
        m_message.CreateMessage(1, CFPoint(100, 100), 100, 50, 0, 0, 0);
    }
    void CreateButtons(int buttons) {
        m_message.CreateButtonAll(buttons, 2, CFPoint(0, 0), CFRect(0, 0, 20, 20), CFPoint(-1, -1), CFPoint(-1, -1),
                                  CFPoint(-1, -1), 20, 20);
    }

    CObject_Message m_message;
};

TEST_F(ObjectMessageTest, EachButtonClosesItAndSaysWhich) {
    for (int i = 0; i < 3; ++i) {
        CreateButtons(1 << i);
        // Four columns share the width of 100, which makes 25 for each, so the taps at 112, 137
        // and 162 hit one button apiece.
        m_message.SetButtonArea(1 << i, i, 0, 4, 1);
    }
    m_message.MoveType5(0.5f, 0.5f);
    for (int i = 0; i < 3; ++i) {
        // Opens the message again after the tap before, and without animation, so the buttons can
        // be pressed straight away.
        m_message.EnableShow(true, true, false, 0);
        Tap(m_message, CFPoint(112 + 25 * i, 110));
        EXPECT_THAT(Heard(), ElementsAre("owner hears " + std::to_string(OBJECT_MESSAGE_BUTTON1 + i) + " 0"));
        EXPECT_FALSE(m_message.IsEnable());
        EXPECT_TRUE(m_message.IsMove(-1));
        EXPECT_TRUE(m_message.m_cButtons[i].IsSelect());
    }
    m_message.EnableShow(true, true, false, 0);
    // The second button is taken out, so the tap at 137 falls to the box and is reported like one
    // beside the children.
    m_message.SetButtonType(MESSAGEBUTTON_1 | MESSAGEBUTTON_3);
    Tap(m_message, {137, 110});
    EXPECT_THAT(Heard(), ElementsAre("owner hears 1 32", "owner hears 2 160"));
}

TEST_F(ObjectMessageTest, TheEndOfASlideOfTheFirstButtonClosesItToo) {
    CreateButtons(MESSAGEBUTTON_1);
    m_message.m_cButtons[0].SetMoveArea(CFRect(110, 110, 190, 130), BUTTONMOVE_TWOEND, 0, MOVEAXIS_X);
    // Nobody presses the button: this alone sets it off along its slide. Its arrival closes the
    // message without telling the owner, unlike a tap.
    m_message.m_cButtons[0].SetHalfPos(/*front=*/false);
    for (int i = 0; i < 20; ++i) m_message.OnProcess(0.1);
    EXPECT_FALSE(m_message.IsShow());
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(ObjectMessageTest, ItIsCentredInTheAreaThatHoldsIt) {
    CreateButtons(MESSAGEBUTTON_1);
    m_message.m_cButtons[0].OnMove({190, 90}, true, nullptr);  // Sticks out.
    m_message.InsertObjectEvent(OBJECT_EVENT_DRAG);
    m_message.MoveType2(LRTB_RIGHT);
    m_message.Show(false, true, 0);
    m_message.OnProcess(0.5);
    // Though half closed, the message is centred by its open area and without regard to the
    // button: (300 - 100) / 2 = 100 and (300 - 50) / 2 = 125. The button goes down by the same 25,
    // from 90 to 115.
    m_message.SetCenterArea(CFRect(0, 0, 300, 300));
    m_message.Show(true, false, 0);
    EXPECT_EQ(m_message.GetObjectArea(), CFRect(100, 125, 200, 175));
    EXPECT_EQ(m_message.m_cButtons[0].GetObjectArea().TopLeft(), CFPoint(190, 115));

    // The drag covers 290, but the area stops the right edge at 300, so box and button move by
    // 100. The button itself may stick out, up to 310.
    Drag(m_message, {110, 170}, {400, 170});
    EXPECT_EQ(m_message.GetObjectArea(), CFRect(200, 125, 300, 175));
    EXPECT_EQ(m_message.m_cButtons[0].GetObjectArea().TopLeft(), CFPoint(290, 115));
}

// Closing animations

struct Key {
    // The length of this key's own step, not the time since the start: two keys in a row can both
    // have 0.1.
    double time;
    CFPoint pos;
    int alpha;
    float scale = 1;
    CFPoint scalePos = {};
    float angle = 0;
};

TEST(ClosingAnimationTest, EachHasItsKeys) {
    ScopedValue<tagResizeInfo> const fit(gtResizeInfo, tagResizeInfo());
    // At this speed distances turn into times: 30 units take 0.3 and the box's diagonal of 100
    // takes 1.
    gtResizeInfo.m_fBaseVelocity = 100;
    CObject_Message message;
    CObject_Page page;
    Create(message, 0);
    Create(page, 0);
    CFPoint const home = kHome.TopLeft();
    // The centres, (130, 140) and (15, 20), are about 166.21 apart, hence 1.6621 in the table.
    // Half of 60 by 80 fits the target, so the scale is 0.5, and the unscaled box has its centre
    // there when its corner is at (15 - 30, 20 - 40) = (-15, -20).
    CFRect const target(0, 0, 30, 40);  // 160 away.
    float const turn = 6.2831855f;

    // Where MoveType2 gets left and bottom together, only bottom counts: 20 down in 0.2, then 80
    // more in 0.8. The last argument of the page's MoveType5 is added to both steps of the slide,
    // 0.3 + 1 = 1.3.
    struct {
        CMoveInfoMgr& animator;
        std::function<void()> make;
        double power;
        std::vector<Key> keys;
    } const cases[] = {
        {message,
         [&] { message.MoveType1(); },
         2,
         {{0.2, home, 255, 1.1f}, {0.2, home, 150}, {1.6, home, 70, 0.2f, {-30, -40}, turn}}},
        {message,
         [&] { message.MoveType2(LRTB_LEFT | LRTB_BOTTOM); },
         2,
         {{0.1, home, 255}, {0.1, home, 150}, {0.2, home + CFPoint(0, 20), 120}, {0.8, home + CFPoint(0, 100), 70}}},
        {message,
         [&] { message.MoveType3(LRTB_RIGHT); },
         2,
         {{0.1, home, 255}, {0.1, home, 150}, {0.9, home, 70, 0.1f, {30, 0}}}},
        {message,
         [&] { message.MoveType4(target); },
         0.125,
         {{0.1, home, 255}, {0.1, home, 150}, {1.6621, {-15, -20}, 70, 0.5f}}},
        {message,
         [&] { message.MoveType5(0.3f, 0.3f); },
         2,
         {{0.1, home, 255}, {0.1, home, 150}, {0.9, home, 70, 0.3f}}},
        {page,
         [&] { page.MoveType1(); },
         2,
         {{0.1, home, 255, 1.1f}, {0.2, home, 150}, {1.6, home, 70, 0.2f, {}, turn}}},
        {page,
         [&] { page.MoveType2(LRTB_LEFT); },
         0.125,
         {{0.1, home, 255}, {0.1, home, 250}, {0.3, home - CFPoint(30, 0), 150}, {0.3, home - CFPoint(60, 0), 70}}},
        {page,
         [&] { page.MoveType3(LRTB_TOP); },
         2,
         {{0.1, home, 255}, {0.1, home, 250}, {0.9, home, 70, 0.1f, {0, -40}}}},
        {page, [&] { page.MoveType4(0, 0); }, 2, {{0.1, home, 255}, {0.1, home, 150}, {0.9, home, 70, 0}}},
        {page,
         [&] { page.MoveType5(LRTB_RIGHT, 1); },
         0.125,
         {{0.1, home, 255}, {0.1, home, 250}, {1.3, home + CFPoint(30, 0), 150}, {1.3, home + CFPoint(60, 0), 70}}},
        {page,
         [&] { page.MoveType6(target); },
         0.125,
         {{0.1, home, 255}, {0.1, home, 150}, {1.6621, {-15, -20}, 70, 0.5f}}},
    };
    int number = 0;
    for (auto const& [animator, make, power, keys] : cases) {
        SCOPED_TRACE(++number);
        // The cases share one message and one page, so the exact count below also shows that a new
        // animation replaces the keys of the one before.
        make();
        EXPECT_EQ(animator.m_tProcess.m_dPow, power);
        // Key 0 comes before the listed ones and isn't compared, hence the one more here and the i
        // + 1 below.
        ASSERT_EQ(animator.TotalMoveInfo(), static_cast<int>(keys.size()) + 1);
        for (int i = 0; i < static_cast<int>(keys.size()); ++i) {
            tagMoveInfo* key = nullptr;
            animator.GetMoveInfoPtr(i + 1, &key);
            EXPECT_NEAR(key->GetTime(), keys[i].time, 0.0001);
            EXPECT_EQ(key->GetPos(), keys[i].pos);
            EXPECT_EQ(key->GetAlpha(), keys[i].alpha);
            EXPECT_EQ(key->m_ptScale, CFPoint(keys[i].scale));
            EXPECT_EQ(key->m_ptScalePos, keys[i].scalePos);
            EXPECT_EQ(key->m_fRotate, keys[i].angle);
        }
    }
}

}  // namespace
