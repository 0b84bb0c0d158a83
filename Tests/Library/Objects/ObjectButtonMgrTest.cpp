/*
 * Runs the same tests against CObject_ButtonMgr and CObject_TButtonMgr: which buttons end up
 * selected after a run of clicks, which position the owner is told, and whether the set withstands
 * changes made from within a click. The fixture fills m_set with four buttons and makes m_owner
 * its listener. Click() then sends a tap through the set, Selected() reads the outcome from the
 * buttons, and Heard() gives what the owner was told since the last look.
 */
#include "Library/Objects/ObjectButtonMgr.h"

#include "Tests/Library/Objects/ButtonStage.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

void Create(CObject_Button& button, CFPoint pos) { button.CreateButton(1, pos, 20, 20); }
void Create(CObject_TButton& button, CFPoint pos) { button.CreateTButton(1, pos, 20, 20); }

/// Four buttons in a row, 30 apart.
template <class Set>
class ObjectButtonMgrTest : public ButtonStage {
protected:
    ObjectButtonMgrTest() {
        for (int i = 0; i < 4; ++i) {
            // Keys start at 100, so a reported position such as 2 cannot be mistaken for the key
            // 102.
            m_set.AddObject_PMgr(100 + i, nullptr);
            Create(*m_set[i].second, Place(i));
        }
        m_set.SetObject_Info(&m_owner);
    }
    static CFPoint Place(int index) { return {index * 30.0f, 0}; }
    void Click(int index) { Tap(m_set, Place(index) + CFPoint(10, 10)); }
    /// A letter for each button that is selected.
    std::string Selected() const {
        std::string selected;
        for (int i = 0; i < m_set.TotalVector(); ++i) {
            if (m_set[i].second->IsSelect()) selected += static_cast<char>('a' + i);
        }
        return selected;
    }

    Set m_set;
};
using Sets = testing::Types<CObject_ButtonMgr, CObject_TButtonMgr>;
TYPED_TEST_SUITE(ObjectButtonMgrTest, Sets);

TYPED_TEST(ObjectButtonMgrTest, ClicksSelectByTheRule) {
    // Limit 0 sets no bound and a click turns its button over, so "aba" leaves b. With a limit the
    // earliest selection gives way: limit 2 and "abc" leave "bc". A click on a selected button
    // then keeps it, so "abb" ends with b under limit 1 as well as 2.
    struct Case {
        int limit;
        char const* clicks;
        char const* selected;
    } const cases[] = {
        {0, "aba", "b"}, {0, "abcd", "abcd"}, {1, "a", "a"},   {1, "ab", "b"},
        {1, "abb", "b"}, {2, "abc", "bc"},    {2, "abb", "b"}, {3, "abcd", "bcd"},
    };
    for (Case const& c : cases) {
        this->m_set.ClearSelect();
        this->m_set.m_nSelectLimit = c.limit;
        for (char const* click = c.clicks; *click; ++click) this->Click(*click - 'a');
        EXPECT_EQ(this->Selected(), c.selected) << c.limit << ' ' << c.clicks;
        EXPECT_EQ(this->m_set.FindBeginSelectButton(), c.selected[0] - 'a');
        // back() needs at least one character, so no case may expect an empty selection.
        EXPECT_EQ(this->m_set.FindEndSelectButton(), std::string(c.selected).back() - 'a');
    }
    this->m_set.ClearSelect();
    EXPECT_EQ(this->m_set.FindBeginSelectButton(), -1);
    EXPECT_EQ(this->m_set.FindEndSelectButton(), -1);
}

TYPED_TEST(ObjectButtonMgrTest, ReportsThePositionOfAClick) {
    this->Click(2);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 2 2"));
    this->Drag(this->m_set, {70, 10}, {70, 50});
    EXPECT_THAT(this->Heard(), IsEmpty());
    EXPECT_EQ(this->Selected(), "c");

    this->m_set.m_nSelectLimit = 1;
    EXPECT_TRUE(this->m_set.SetSelect(1, false));
    EXPECT_FALSE(this->m_set.SetSelect(7, true));
    // The later buttons move down one position but keep their places, so a click at place 3 now
    // reports position 2.
    this->m_set.DelObject_PMgr(0);
    this->Click(3);
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 2 2"));
    this->m_set.OnDestory();
    EXPECT_TRUE(this->m_set.IsEmpty());
}

TYPED_TEST(ObjectButtonMgrTest, ARadioGroupHasOneSelectedButton) {
    TypeParam& set = this->m_set;
    for (int i = 0; i < 2; ++i) this->Click(1);
    set.m_nSelectLimit = 1;
    set[0].second->SetSelect(true);
    // A press that is cut off is no click.
    for (int const pressed : {0, 1}) {
        auto const press = [&] { set.OnTouch(TOUCH_DOWN, this->Place(pressed) + CFPoint(10, 10), 0, 0); };
        press();
        set.OnTouchClear();
        EXPECT_EQ(this->Selected(), "a") << pressed;
        press();
        set[pressed].second->Enable(false, false, 0);
        EXPECT_EQ(this->Selected(), "a") << pressed;
        set[pressed].second->Enable(true, false, 0);
    }
    // Clicks are by the place on the screen, letters by that in the set.
    set.MoveEndObject_PMgr(0);
    // The order is now b, c, d, a, so place 1 is position 0. After the delete below it is c, d, a:
    // place 2 is position 0, and d, which was selected at position 2, has to be released at
    // position 1.
    this->Click(1);
    EXPECT_EQ(this->Selected(), "a") << "after another was brought to the front";
    this->Click(3);
    set.DelObject_PMgr(0);
    this->Click(2);
    EXPECT_EQ(this->Selected(), "a") << "after another was deleted";
    // Now c and a are both selected, past the limit of 1, and the click on d has to release both.
    set[2].second->SetSelect(true);
    this->Click(3);
    EXPECT_EQ(this->Selected(), "b") << "after the program has selected one by itself";
}

TYPED_TEST(ObjectButtonMgrTest, OwnersMayChangeTheSetAtAnyClick) {
    int const before = CObject_Base::TotalObjects();
    std::mt19937 random(SoakSeed());
    auto const below = [&](int count) { return static_cast<int>(random() % count); };
    TypeParam& set = this->m_set;
    int clicks = 0;
    this->m_owner.m_react = [&](std::string const&) {
        ++clicks;
        int const index = below(4);
        switch (below(8)) {
            case 0: set.DelObject_PMgr(index); break;
            case 1: set.MoveEndObject_PMgr(index); break;
            case 2: set.Enable(below(2), false, OBJECT_VALUE_NOLAYOUT); break;
            case 3: set.CObject_Scroll::Show(index, below(2), false, OBJECT_VALUE_NOLAYOUT); break;
            case 4: set.SetSelect(index, true); break;
            case 5: set.OnTouchClear(); break;
            default: break;
        }
        return 0;
    };
    CFPoint finger;
    int const count = SoakCount(50000);
    for (int i = 0; i < count; ++i) {
        set.m_nSelectLimit = below(4);
        // The finger stays put about three times out of four, so that a press and its release
        // often meet the same button and make a click.
        if (below(4) == 0) finger = {static_cast<float>(below(120)), 10};
        set.OnTouch(below(8) == 0 ? TOUCH_MOVE : i % 2, finger, 0, 0);
        set.OnProcess(0.1);
        this->Drawn(set);
        // Undoes what cases 2 and 3 have disabled or hidden; otherwise the clicks would dry up.
        if (below(8) == 0) set.EnableShow(true, true, false, OBJECT_VALUE_NOLAYOUT);
        while (set.TotalVector() < 4) {
            // decltype does not evaluate set[0], so this line is fine even when the set has just
            // lost its last button.
            decltype(set[0].second.get()) button = nullptr;
            set.AddObject_PMgr(0, &button);
            Create(*button, this->Place(below(4)));
        }
    }
    // Keeps the run from passing without hitting anything: a count of 50000 has to bring more than
    // 2500 clicks.
    EXPECT_GT(clicks, count / 20);
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

}  // namespace
