/*
 * Checks how a list of views follows the records of a group, drops views, passes on steps, touches
 * and messages, and lays out rows of digits. The fixture is itself the list, so its BaseMessage()
 * sees what the list reports about its views and logs it before the base class acts. Show()
 * refills the list's own group and matches the views to it. Views cleared by a message are only
 * queued, and leave at the next walk or OnDelete().
 */
#include "Library/View/IViews.h"

#include <gmock/gmock.h>

#include <functional>

#include "Tests/Library/View/ViewFixtures.h"

namespace {

using testing::ElementsAre;

class ViewList : public testing::Test, public CTIViews<CBase, ProbeView> {
protected:
    ViewList() {
        // Makes the list delete the views it drops, since nothing else in the fixture owns them.
        SetDelOrRemove(true);
        for (char const* name : {"a", "b", "c"}) AddString(name);
        ProbeView::calls.clear();
    }

    /// Logs a letter for the message, and the index at which its view is found.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override {
        char const* const letter = code == VIEWMESSAGE_CREATE   ? "C"
                                   : code == VIEWMESSAGE_UPDATE ? "U"
                                   : code == VIEWMESSAGE_DELETE ? "D"
                                                                : nullptr;
        // The second half of the payload is the id of the view, looked up while the message is
        // handled. A delete is thus seen to be announced before its view has left the list.
        if (letter) messages += letter + std::to_string(FindTIViews(payload.GetInt(1), nullptr));
        // The handler is taken out before it runs, so a delete that it causes itself does not call
        // it again.
        if (code == VIEWMESSAGE_DELETE && onDelete) std::exchange(onDelete, {})();
        return CTIViews::BaseMessage(receiver, sender, code, value, payload);
    }

    void Show(std::initializer_list<int> types) {
        messages.clear();
        FillGroup(*GetObjectViewMgr(), types);
        MakeObjectTIViews(4, &owner, kGroupOrder);
    }
    ProbeView& View(int index) { return *at(index).second; }
    std::string Images() {
        std::string images;
        for (auto const& [id, view] : *this) images += view->image;
        return images;
    }
    // Queues the view by sending the list a message with the id of the view, without dropping it
    // yet.
    void Queue(int index) { SendBBaseMessage(VIEWMESSAGE_CLEAR, 0, {View(index).GetBaseID(), 0}); }

    CBase owner;
    std::string messages;
    std::function<void()> onDelete;
};

TEST_F(ViewList, PairsRecordsAndViewsByOrder) {
    GetObjectViewMgr()->SetReserved(9);
    Show({0x102, 3, 0, 4});
    EXPECT_EQ(messages, "C0U0C1U1C2U2C3U3");
    // Type 1 gets the first name. 0x102 gets the same name as type 2, and 0 and 4, which have no
    // name of their own, fall back to the first.
    EXPECT_EQ(Images(), "bcaa");
    EXPECT_EQ(View(0).GetType(), 0x102);
    EXPECT_EQ(View(3).parent, &owner);
    // With kGroupOrder the views take the group index, here 4, as their z; an order such as the 13
    // below is used as it is.
    EXPECT_EQ(View(3).z, 4);
    EXPECT_EQ(View(3).reserved, 9);

    Show({1, 1});
    EXPECT_EQ(messages, "U0U1") << "surplus views go without a message";
    EXPECT_EQ(Images(), "bc") << "no record asked for its image";
    EXPECT_EQ(View(0).GetType(), 1);

    GetObjectViewMgr()->at(1).second.m_bImageChange = 1;
    MakeObjectTIViews(4, &owner, kGroupOrder);
    EXPECT_EQ(Images(), "ba");

    DelString();
    GetObjectViewMgr()->AddVector(0, RecordOf(2));
    MakeObjectTIViews(4, &owner, 13);
    EXPECT_EQ(Images(), "ba") << "without names nothing changes its image";
    EXPECT_EQ(View(2).z, 13);
}

TEST_F(ViewList, KeepsItsViewsForAMissingGroupButNotForAnEmptyOne) {
    CObjectViewMgrs groups;
    groups.CreateObjectViewMgrs(2);
    Show({1, 2});
    // The set has groups 0 and 1, so 2 is missing and the views stay, as they do for the null
    // pointers. Group 1 exists but is empty, which clears the list.
    MakeObjectTIViews(2, &owner, &groups, kGroupOrder);
    MakeObjectTIViews(1, &owner, static_cast<CObjectViewMgrs*>(nullptr), kGroupOrder);
    MakeObjectTIViews(1, &owner, static_cast<CObjectViewMgr*>(nullptr), kGroupOrder);
    EXPECT_EQ(TotalTIViews(), 2);
    MakeObjectTIViews(1, &owner, &groups, kGroupOrder);
    EXPECT_EQ(TotalTIViews(), 0);
}

TEST_F(ViewList, DropsQueuedViewsAtItsNextWalk) {
    std::function<void()> const walks[] = {[this] { OnProcess(0); }, [this] { OnTouch(0, {}); }, [this] { OnDraw(); }};
    for (auto const& walk : walks) {
        Show({1, 2, 3});
        messages.clear();
        View(1).SetBase(this);
        View(1).ClearView();
        // This is addressed to the owner and not to the list, so it must queue nothing: only view
        // 1 goes at the walk.
        BaseMessage(owner.GetBaseID(), 0, VIEWMESSAGE_CLEAR_ALL, 0, {});
        EXPECT_EQ(Images(), "abc");
        walk();
        EXPECT_EQ(Images(), "ac");
        EXPECT_EQ(FindDelTIViews(owner.GetBaseID()), 0);
        EXPECT_EQ(messages, "D1");

        SendBBaseMessage(VIEWMESSAGE_CLEAR_ALL, 0);
        EXPECT_EQ(Images(), "ac");
        walk();
        // Both remaining deletes report index 0, because the second view has moved up by the time
        // its turn comes.
        EXPECT_EQ(messages, "D1D0D0");
    }
}

TEST_F(ViewList, LetsDeleteHandlersQueueAndDropMore) {
    Show({1, 2, 3, 1, 2});
    // Queues the first view while the last is being dropped. One OnDelete() must take both,
    // turning "abcab" into "bca".
    onDelete = [this] { Queue(0); };
    Queue(4);
    OnDelete();
    EXPECT_EQ(Images(), "bca");

    // Dropping view 0 from within the delete of view 1 shifts the latter to index 0. Going on with
    // the old index would remove "a" and leave "c".
    onDelete = [this] { DelTIViews(0, 0); };
    EXPECT_EQ(FindDelTIViews(View(1).GetBaseID()), 1);
    EXPECT_EQ(Images(), "a");
}

TEST_F(ViewList, LeavesDroppedViewsAliveUnlessToldToDelete) {
    Show({1});
    // Takes over the ownership, which is sound only because the list is told not to delete before
    // it drops the view.
    std::unique_ptr<ProbeView> const view(&View(0));
    SetDelOrRemove(false);
    DelTIViews();
    EXPECT_EQ(view->parent, nullptr);
}

TEST_F(ViewList, StepsUntilABreakAndTouchesAllFromTheLast) {
    Show({1, 2, 3});
    View(1).answer = VIEWPROCESS_BREAK;
    EXPECT_EQ(OnProcess(0.1), VIEWPROCESS_BREAK);
    EXPECT_EQ(OnTouch(0, {}), 0);
    EXPECT_EQ(OnDraw(), 0);
    EXPECT_EQ(ProbeView::calls,
              "p1p2"
              "t3t2t1"
              "d1d2d3");
    // View 0 is touched last, and its answer becomes the result of OnTouch(), while OnDraw() still
    // returns 0.
    View(0).answer = 1;
    EXPECT_EQ(OnTouch(0, {}), 1);
    EXPECT_EQ(OnDraw(), 0);
}

TEST_F(ViewList, SendsMessagesAboutAViewToItsDelegateAlone) {
    struct Delegate : CBase {
        int BaseMessage(unsigned, unsigned, unsigned code, int value, tagHyperUInt payload) override {
            got.insert(got.end(), {code, static_cast<unsigned>(value), payload.GetInt(0), payload.GetInt(1)});
            return 0;
        }
        std::vector<unsigned> got;
    } delegate;
    // The view is made before the delegate is set, so its create and update messages do not end up
    // in the delegate's log.
    Show({1});
    SetBase(&delegate);
    EXPECT_FALSE(SetTIViewsMessage(1, VIEWMESSAGE_CLEAR, 7));
    EXPECT_TRUE(SetTIViewsMessage(0, VIEWMESSAGE_CLEAR, 7));
    OnDelete();
    // The id stands in both halves of the payload. The view is still there after OnDelete(), as
    // the message went to the delegate and the list queued nothing.
    EXPECT_THAT(delegate.got, ElementsAre(VIEWMESSAGE_CLEAR, 7, View(0).GetBaseID(), View(0).GetBaseID()));
}

TEST_F(ViewList, ShowsNumbersAsRows) {
    DesignFit const fit(960, 640);
    DelString();
    // Each character becomes a name of its own, so a digit is its own index, the comma is 10 and
    // the currency sign 11, as passed below.
    for (char const name : std::string("0123456789,$")) AddString({name});

    ValueTIViews(&owner, 1234, 10, 11, {100, 50}, {}, 1, 1, ALIGN_BEGIN | ALIGN_AXIS_X, -1);
    EXPECT_EQ(Images(), "1,234$");
    // Five views of 10 stand before the sixth, which therefore starts at 100 + 50.
    EXPECT_EQ(View(5).GetAreaView(), CFRect(150, 50, 160, 60));
    EXPECT_EQ(View(5).z, -1);

    messages.clear();
    ValueTIViews(&owner, 56, {100, 50}, {1, 0}, 2, 2, ALIGN_END | ALIGN_AXIS_X, 0);
    EXPECT_EQ(Images(), "56");
    EXPECT_EQ(messages, "U0U1");
    // The row ends at 100: two views of 20 and a gap of 1 make 41, so it starts at 59.
    EXPECT_EQ(View(0).GetAreaView(), CFRect(59, 50, 79, 70));

    // A missing vector leaves the row as it was, whereas the value 0 below still shows one digit.
    VectorTIViews(&owner, nullptr, {}, {}, 1, 1, 0, 0);
    EXPECT_EQ(Images(), "56");
    ValueTIViews(&owner, 0, {}, {}, 1, 1, 0, 0);
    EXPECT_EQ(Images(), "0");
}

}  // namespace
