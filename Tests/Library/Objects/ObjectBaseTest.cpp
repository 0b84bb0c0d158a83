/*
 * Checks what CObject_Base does for the objects built on it: passing reports to owner and
 * container, timers, posted messages, deletion during a walk, and the hooks that draw. Test
 * objects write what they hear into a shared log, and their m_react lets a test step in at that
 * very moment to delete or add something. Log lines are compared in order, so the sequence of
 * reports is checked too.
 */
#include "Library/Objects/ObjectBase.h"

#include "Library/Draw/Quads/AreaInfo.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ObjectBaseTest : public testing::Test {
protected:
    CTestObject::Log log;
};

TEST_F(ObjectBaseTest, ReportsToItselfUntilItHasAnOwner) {
    CTestObject object(log);
    object.SetObject_Base_CallBack([](unsigned, unsigned code, int value, CObject_Base* sender) {
        static_cast<CTestObject*>(sender)->m_react("called " + std::to_string(code) + " " + std::to_string(value));
    });
    std::string called;
    // Each report overwrites the string, so its final value shows that the callback ran after the
    // object's own handling.
    object.m_react = [&](std::string const& what) { return called = what, 0; };
    object.SendAllMessage(7, 8);
    EXPECT_THAT(log, ElementsAre("a hears itself 7 8", "a hears itself 7 8"));
    EXPECT_EQ(called, "called 7 8");

    log.clear();
    CTestObject base(log, "base"), container(log, "container");
    object.SetObject_Info(&base);
    object.SetObject_Manage(&container);
    // SendAllMessage goes to the object itself and then to its owner. Until now the object was its
    // own owner, hence the two equal lines above. The container isn't told.
    object.SendAllMessage(1, 2);
    object.SendBaseMessage(3, 4);
    object.SendManageMessage(5, 6);
    EXPECT_THAT(log, ElementsAre("a hears itself 1 2", "base hears 1 2", "base hears 3 4", "container hears 5 6"));
    EXPECT_EQ(object.GetObjectBaseToInt(), base.GetObjectID());
}

TEST_F(ObjectBaseTest, TellsItsContainerOfPressesAlone) {
    CTestObject container(log, "container"), object(log);
    object.SetObject_Manage(&container);
    object.RemoveObjectState(OBJECT_STATE_TOUCH);
    object.Show(true, true, 5);
    EXPECT_TRUE(object.IsObjectState(OBJECT_STATE_SHOW));
    EXPECT_THAT(log, IsEmpty());

    // Setting the state twice reports 1024 twice, while the removal further up, with nothing set,
    // reported nothing.
    object.InsertObjectState(OBJECT_STATE_TOUCH);
    object.InsertObjectState(OBJECT_STATE_TOUCH);
    object.RemoveObjectState(OBJECT_STATE_TOUCH | OBJECT_STATE_SHOW);
    EXPECT_THAT(log, ElementsAre("container hears 72 1024", "container hears 72 1024", "container hears 72 2048"));
    EXPECT_FALSE(object.IsObjectState(OBJECT_STATE_SHOW));
    EXPECT_TRUE(object.IsShow());
}

TEST_F(ObjectBaseTest, LinksTimersAndMessagesEndWithTheObject) {
    int const before = CObject_Base::TotalObjects();
    CTestObject sender(log);
    auto* const base = new CTestObject(log, "base");
    unsigned const id = base->GetObjectID();
    CObject_Link const link(base);
    sender.SetObject_Info(base);
    sender.SetObject_Manage(base);
    CObject_Base::SetTimer(1, base, 1);
    CObject_Base::SetMessage(sender.GetObjectID(), id, 3, 4);
    // The deletion has to clear the link, both references in the sender, the timer and the message
    // that carries the id. Otherwise the calls below would reach a dead object or show up in the
    // log.
    delete base;

    EXPECT_EQ(link.Get(), nullptr);
    EXPECT_TRUE(link.IsLost());
    sender.SendBaseMessage(1, 2);
    sender.SendManageMessage(1, 2);
    CObject_Base::m_cObject_Timer.Update(2);
    CObject_Base::m_cMessage.Deliver(sender);
    EXPECT_THAT(log, IsEmpty());
    EXPECT_EQ(CObject_Base::TotalObjects(), before + 1);
}

TEST_F(ObjectBaseTest, ADeletedObjectOutlivesThePass) {
    auto* const object = new CTestObject(log);
    CObject_Link const link(object);
    object->m_react = [&](std::string const&) {
        CObject_Base::DeleteObject(object);
        // A second request for the same object must not delete it twice: the count falls by one.
        CObject_Base::DeleteObject(object);
        return 0;
    };
    int const before = CObject_Base::TotalObjects();
    {
        CObject_Pass const pass;
        // An object without an owner would log this twice. It is deleted during the first report,
        // so the second isn't sent.
        object->SendAllMessage(1, 2);
        EXPECT_FALSE(link);
        object->SetObjectReserved(3);  // Still there for whoever runs in it.
    }
    EXPECT_THAT(log, ElementsAre("a hears itself 1 2"));
    EXPECT_EQ(CObject_Base::TotalObjects(), before - 1);
}

TEST_F(ObjectBaseTest, WalksVisitWhatWasThereAndStillIs) {
    CTPairVector<unsigned, CObject_Base*> list;
    std::array<CTestObject*, 5> objects;
    for (CTestObject*& object : objects) {
        object = new CTestObject(log, std::to_string(&object - objects.data()));
        list.AddVector(object->GetObjectID(), object);
    }
    std::vector<int> visited;
    // The list changes under the walk while it is at object 1. 3 is skipped because it has been
    // deleted, 2 is visited once although it is added anew, and 4 still follows.
    CObject_Pass::Forward(list, [&](CObject_Base& object) {
        int const index = std::find(objects.begin(), objects.end(), &object) - objects.begin();
        visited.push_back(index);
        if (index != 1) return;
        CObject_Base::DeleteObject(objects[0]);  // Behind, here and ahead.
        CObject_Base::DeleteObject(objects[1]);
        CObject_Base::DeleteObject(objects[3]);
        list.DelVector(0, 1);
        list.DelVector(1);
        list.MoveEndVector(0);
        list.AddVector(0, objects[2]);
        CObject_Pass::Backward(list, [&](CObject_Base& inner) { return &inner == objects[2]; });
    });
    EXPECT_THAT(visited, ElementsAre(0, 1, 2, 4));
    // These two outlived the walk, and the list doesn't own what it points to.
    delete objects[2];
    delete objects[4];
}

TEST_F(ObjectBaseTest, TimersRunOutOnceAndInOrder) {
    CTestObject object(log);
    CObject_Timer timers;
    // Timers are served in the order they were added, not by when they end: 1 with 0.5 is heard
    // before 2 with 0.4.
    timers.AddObject_Timer(0.5, &object, 1);
    timers.AddObject_Timer(0.4, &object, 2);
    timers.AddObject_Timer(0, &object, 3);
    timers.AddObject_Timer(0.3, &object, 4);
    object.m_react = [&](std::string const& what) {
        if (what == "timer 1") {
            timers.FindDelObject_Timer(&object, 4);
            // Added while an update runs, this timer isn't served in it. The next step of 0.25
            // exceeds its 0.1, so it is heard then.
            timers.AddObject_Timer(0.1, &object, 5);
        }
        return 0;
    };
    timers.Update(0);
    timers.Update(0.25);
    EXPECT_THAT(log, IsEmpty());
    timers.Update(0.25);  // Three are due, and the first takes the last one out.
    EXPECT_THAT(log, ElementsAre("a timer 1", "a timer 2"));
    timers.Update(0.25);
    EXPECT_THAT(log, ElementsAre("a timer 1", "a timer 2", "a timer 5"));
    EXPECT_EQ(timers.FindObject_Timer(&object, CObject_Timer::kAnyTimer), 0);  // The one without length.
    EXPECT_EQ(timers.AddObject_Timer(1, nullptr, 1), -1);
}

TEST_F(ObjectBaseTest, PostedMessagesComeAgainUntilTheyAreRemoved) {
    CTestObject receiver(log);
    CMessage messages;
    // Values 1 and 3 get code 6, value 2 gets code 7. The first report removes code 7 before its
    // turn comes, so 2 isn't heard.
    for (int value : {1, 2, 3}) messages.AddMessage(9, 8, value == 2 ? 7 : 6, value);
    receiver.m_react = [&](std::string const& what) {
        if (what == "hears 6 1") messages.FindDelMessage(9, 8, 7);
        if (what == "hears 6 3") messages.AddMessage(9, 5, 4, 4);
        return 0;
    };
    messages.Deliver(receiver);
    EXPECT_THAT(log, ElementsAre("a hears 6 1", "a hears 6 3"));
    // Delivery leaves messages in place, so without this the two posted with 8 would come again.
    // The one added during the first delivery is heard only in the second.
    messages.FindDelMessage(8);
    messages.Deliver(receiver);
    EXPECT_THAT(log, ElementsAre("a hears 6 1", "a hears 6 3", "a hears 4 4"));
}

TEST_F(ObjectBaseTest, ARecordThatIsClippedAwayHidesItsObject) {
    CObject_Base object;
    tagDrawImageVecTexInfo quad;
    EXPECT_TRUE(object.IsShowToInfo(&quad));  // It has no area, so only the flag counts.
    quad.SetDrawImageVecTexInfo(0, CFPoint(10, 10), CFRect(0, 0, 5, 5), 5, 5, 0);
    EXPECT_TRUE(object.IsShowToInfo(&quad));
    quad.NoDraw(true);
    EXPECT_FALSE(object.IsShowToInfo(&quad));
    quad.NoDraw(false);
    // Hiding leaves the object enabled, so the two questions get different answers.
    object.Show(false, false, 0);
    EXPECT_FALSE(object.IsShowToInfo(&quad));
    EXPECT_TRUE(object.IsEnableToInfo(&quad));
}

TEST_F(ObjectBaseTest, RecordsAreHandedToTheHooks) {
    // The hooks' lambdas capture nothing and reach this list only because it is static. It keeps
    // its content when the test is repeated, hence the clear.
    static std::vector<std::string> drawn;
    drawn.clear();
    CObject_Base::DrawRect(CFRect(0, 0, 1, 1), 0, 0, 0, 0);  // No hook, no picture.
    ScopedValue const rect(CObject_Base::pDrawRect_Ptr, [](CFRect area, auto, auto green, auto, auto) {
        drawn.push_back("rect " + std::to_string(int(area.left)) + " " + std::to_string(green));
    });
    ScopedValue const text(CObject_Base::pDrawText_Ptr,
                           [](char const* string, CFPoint pos, CFPoint, float scaleX, float, unsigned) {
                               drawn.push_back(string + std::to_string(int(pos.x)) + " " + std::to_string(int(scaleX)));
                               return 5;
                           });
    // The two places differ so that the output tells which one is used: the rectangle is drawn at
    // the resized 10, the text at its plain 1.
    tagAreaInfo area;
    area.m_rcDst = {1, 1, 2, 2};
    area.m_rcResizeDst = {10, 10, 20, 20};
    area.SetColor(1, 2, 3);
    CObject_Base::DrawRect(&area);
    tagTextInfo line;
    line.m_strText = "text ";
    line.m_ptPos = {1, 1};
    line.m_ptResizePos = {10, 10};  // The font fits what it draws itself.
    line.SetScale(3, 3);
    EXPECT_EQ(CObject_Base::DrawText(&line), 5);
    EXPECT_EQ(CObject_Base::DrawText(nullptr), 0);
    EXPECT_THAT(drawn, ElementsAre("rect 10 2", "text 1 3"));
}

}  // namespace
