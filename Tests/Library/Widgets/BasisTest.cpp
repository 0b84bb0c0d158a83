/*
 * Plays touches into a complete scene of widgets on a stage and checks places, images, messages
 * and lifetimes, then tests sets and labels by themselves. WidgetScene builds one widget of each
 * kind in MakeInterface and may do so repeatedly, so its pointers change with each build.
 * PlayedWidgets converts between design units, counted from the top-left corner, and the window,
 * which is twice as large and counts from the bottom. Touches go through the stage, followed by
 * steps that let the scene catch up.
 */
#include <algorithm>
#include <random>

#include "Engine/View.h"
#include "Library/Widgets/BasisLabel.h"
#include "Library/Widgets/BasisLayer.h"
#include "Library/Widgets/BasisSet.h"
#include "Library/Widgets/BasisUMove.h"
#include "Tests/Library/Widgets/Listener.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Point;
using engine::Rect;
using testing::ElementsAre;
using testing::IsEmpty;

// Without the touch role, for what is just looked at; the modal widgets add OBJECTINFO_FRONT to it
// instead.
constexpr int kShown = OBJECTINFO_DRAW | OBJECTINFO_PROCESS;
constexpr int kTouched = kShown | OBJECTINFO_TOUCH;

/// A container that empties and fills itself anew when its button is released.
struct Refilled : CTSBasis_Manager {
    // Runs from within the touch of the very button it replaces, so the sender of the message is
    // gone when BaseMessage returns. The widgets are ended first and the nodes removed after that;
    // the new button is then the single child.
    void Fill() {
        CTBasis_Manager::OnRemoveBasis();
        removeChildren();
        button = new CTSBasis_Button;
        AddTSBasis_Manager(kTouched, 0, button, button);
        button->CreateButton({0, 0}, "green.png", "white.png", "");
        ++fills;
    }
    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
        if (code == WIDGETMESSAGE_UP) Fill();
        return 0;
    }

    CTSBasis_Button* button = nullptr;
    int fills = 0;
};

/// One widget of each kind. All design places are their top-left corners.
struct WidgetScene : CTBasisLayer {
    template <class T>
    T* Add(int info, T* widget) {
        m_pcRoot->AddTSBasis_Manager(info, 0, widget, widget);
        return widget;
    }

    // Called for each build, so everything is created here and no widget is carried over from the
    // last build.
    void MakeInterface(bool) override {
        m_pcRoot->SetTBasisArea({0, 0}, {480, 800});
        picture = Add(kTouched, new CTSBasis);
        picture->SetSpriteArea("white.png", {20, 20});
        picture->SetMoveInfo(true);
        button = Add(kTouched, new CTSBasis_Button);
        button->CreateButton({100, 20}, "white.png", "green.png", "");
        looks = Add(kTouched, new CTSBasis_UButton);
        looks->CreateUButton({200, 20}, "white.png", "green.png", "pair.png");
        refilled = Add(kTouched, new Refilled);
        refilled->SetSpriteArea("pair.png", {20, 100});
        // The button's {0, 0} is relative to the container, which puts it at (20, 100) in the
        // design.
        refilled->Fill();

        row = Add(kTouched, new CTSBasis_UMove);
        for (int i = 0; i < 7; ++i) {
            CTSBasis* unit = nullptr;
            if (row->AddIDTSBasis_UMove(&unit) >= 0) unit->SetSpriteArea("white.png", {20, 300});
        }
        row->SetPlayPosInfo(UNITSMOVE_CENTERSTART, {20, 300}, {10, 0}, LRTB_LEFT | LRTB_TOP,
                            POSINFO_BEGIN | POSINFO_HORIZONTAL, 200, 40);
        // Pages of 80 with gaps of 10 stand at 20, 110, 200, 290 and 380 in a window from 20 to
        // 280, so the last two are out of sight. The buttons are 10 further right, the first at
        // 30.
        pages = Add(kTouched, new CTMBasis_UMove);
        for (int i = 0; i < 5; ++i) {
            CTSBasis_Manager* page = nullptr;
            if (pages->AddIDTMBasis_UMove(&page) < 0) continue;
            page->SetSpriteArea("pair.png", {20, 400});
            auto* const inner = new CTSBasis_Button;
            page->AddTSBasis_Manager(kTouched, 0, inner, inner);
            inner->CreateButton({10, 5}, "green.png", "plain.png", "");
            // Kept apart from the scene's own messages, so a click on a page can be told from one
            // on the root.
            inner->SetBase(&fromPages);
            inners.push_back(inner);
        }
        pages->SetPlayPosInfo(UNITSMOVE_FREE, {20, 400}, {10, 0}, LRTB_LEFT | LRTB_TOP,
                              POSINFO_BEGIN | POSINFO_HORIZONTAL, 260, 40);
        label = Add(kShown, new CTLBasis);
        label->SetLabelInfo("Arial", 18, {100, 100}, LRTB_LEFT);
        label->SetLabelArea({20, 500});
        ++builds;
    }
    // The pointers belong to widgets that are about to go. Without this the next build would
    // append to them, and inners[0] would be a dead button.
    void FreeInterface() override { inners.clear(); }
    int BaseMessage(unsigned, unsigned sender, unsigned code, int value, tagHyperUInt) override {
        // Keeps what the root itself sends and drops the messages of its children. The root may be
        // missing, as it is after InitTBasisLayer.
        if (m_pcRoot && m_pcRoot->IsBaseID(sender)) fromRoot.emplace_back(code, value);
        return 0;
    }
    CTSBasis_Manager* Root() { return m_pcRoot; }

    Listener::Messages fromRoot;
    Listener fromPages;
    int builds = 0;
    // Valid from one build to the next. A test has to read them from the scene again after a
    // rebuild instead of keeping a copy.
    CTSBasis* picture;
    CTSBasis_Button* button;
    CTSBasis_UButton* looks;
    Refilled* refilled;
    CTSBasis_UMove* row;
    CTMBasis_UMove* pages;
    std::vector<CTSBasis_Button*> inners;
    CTLBasis* label;
};

/// A design area of 480 x 800 at twice its size.
class PlayedWidgets : public HubTest {
protected:
    // The scene builds its interface while the stage runs, so the pointers can be used from here
    // on.
    PlayedWidgets() {
        stage.Show(scene);
        stage.Run(0.1f);
    }
    // Doubles and turns y over: (20, 20) becomes (40, 1560).
    static Point OnScreen(float x, float y) { return {2 * x, 1600 - 2 * y}; }
    /// In design units, from the top-left corner.
    static Rect Place(engine::Node& node) {
        // The reverse of OnScreen, for a box whose origin is its lower-left corner, so the height
        // has to be added to find the top. A box at (40, 1480) of 120 x 80 gives x = 20, y = 800 -
        // 1560 / 2 = 20 and a size of 60 x 40.
        Rect const box = Stage::BoundsOf(node);
        return {{box.origin.x / 2, 800 - (box.origin.y + box.size.height) / 2},
                {box.size.width / 2, box.size.height / 2}};
    }
    void Touch(int phase, float x, float y) {
        Point const at = OnScreen(x, y);
        phase == TOUCH_DOWN ? stage.Down(at) : phase == TOUCH_UP ? stage.Up(at) : stage.Move(at);
        // Lets the scene act on the touch before the test looks at it.
        stage.Step(2);
    }
    void Tap(float x, float y) { Touch(TOUCH_DOWN, x, y), Touch(TOUCH_UP, x, y); }

    SamplePackage package;
    Stage stage{960, 1600};
    WidgetScene* scene = engine::makeLayer<WidgetScene>();
};

TEST_F(PlayedWidgets, StandWhereTheirAreasAre) {
    EXPECT_EQ(Place(*scene->picture), Rect(20, 20, 60, 40));
    EXPECT_EQ(Place(*scene->refilled), Rect(20, 100, 80, 40));
    EXPECT_EQ(Place(*scene->refilled->button), Rect(20, 100, 20, 30));
    EXPECT_EQ(Place(*scene->inners[0]).origin.y, 405);
}

// Touches are tested against m_tVertices, while the screen shows what the node's transform gives,
// and both must agree. The button is turned inside a container that is itself turned and
// stretched, so the parent's transform has to be part of its corners.
TEST_F(PlayedWidgets, AreTouchedWhereTheyAreSeen) {
    for (CBasis* const turned : {static_cast<CBasis*>(scene->picture), static_cast<CBasis*>(scene->refilled)}) {
        turned->SetRotate(30);
        turned->SetScale({1.5f, 0.5f});
    }
    scene->refilled->button->SetRotate(-70);
    stage.Step(2);
    for (CTSBasis* const widget : {scene->picture, static_cast<CTSBasis*>(scene->refilled->button)}) {
        auto const [width, height] = widget->size();
        // In the order of m_tVertices: top-left, top-right, bottom-left, bottom-right. Node
        // coordinates grow upwards, so the top is at the full height.
        Point const corners[] = {{0, height}, {width, height}, {0, 0}, {width, 0}};
        for (int i = 0; i < 4; ++i) {
            Point const seen = widget->toWindow(corners[i]);
            EXPECT_NEAR(seen.x / 2, widget->m_tVertices[i].x, 0.01);
            EXPECT_NEAR(800 - seen.y / 2, widget->m_tVertices[i].y, 0.01);
        }
    }
}

TEST_F(PlayedWidgets, AreDraggedAndReleased) {
    Touch(TOUCH_DOWN, 30, 30);
    Touch(TOUCH_MOVE, 50, 40);
    Touch(TOUCH_MOVE, 130, 230);
    // The finger has gone from (30, 30) to (130, 230), so the picture moves by (100, 200) from
    // (20, 20). After the release a further move changes nothing.
    EXPECT_EQ(Place(*scene->picture), Rect(120, 220, 60, 40));
    Touch(TOUCH_UP, 130, 230);
    Touch(TOUCH_MOVE, 300, 300);
    EXPECT_EQ(Place(*scene->picture), Rect(120, 220, 60, 40));

    EXPECT_THAT(scene->fromRoot, IsEmpty());
    // There is no widget here, so the root answers the touch itself; the drag before it gave the
    // root no message.
    Tap(400, 700);
    EXPECT_EQ(scene->fromRoot, (Listener::Messages{{1, 0x20}, {2, 0xA0}}));
}

TEST_F(PlayedWidgets, ShowTheStatesOfButtons) {
    auto const look = [this] {
        CTSBasis* member = nullptr;
        return scene->looks->GetSelectes(&member) && member->isVisible() ? member->GetImageName() : "";
    };
    EXPECT_EQ(look(), "white.png");
    Touch(TOUCH_DOWN, 110, 30);
    EXPECT_EQ(scene->button->GetImageName(), "green.png");
    // The finger is lifted far from the button, which must lose its pressed look all the same.
    Touch(TOUCH_UP, 400, 700);
    EXPECT_EQ(scene->button->GetImageName(), "white.png");

    Touch(TOUCH_DOWN, 205, 25);
    EXPECT_EQ(look(), "green.png");
    Touch(TOUCH_UP, 400, 700);
    EXPECT_EQ(look(), "white.png");
    scene->looks->Enable(false);
    EXPECT_EQ(look(), "pair.png");
}

// Press and release arrive without a step in between, unlike in Tap. Both messages must still
// come, in order.
TEST_F(PlayedWidgets, TakeAQuickTapAsAClick) {
    Listener listener;
    scene->looks->SetBase(&listener);
    stage.Down(OnScreen(205, 25));
    stage.Up(OnScreen(205, 25));
    EXPECT_EQ(listener.Take(), (Listener::Messages{{1, 0x20}, {2, 0xA0}}));
}

// The first fill comes from the build and each tap adds one, which makes three. The second tap
// shows that the new button works, and the child count that no old one is left behind.
TEST_F(PlayedWidgets, MayEmptyTheirContainerFromAMessage) {
    Tap(25, 105);
    Tap(25, 105);
    EXPECT_EQ(scene->refilled->fills, 3);
    EXPECT_EQ(scene->refilled->children().size(), 1u);
}

// A tap on a button clicks it and leaves the list where it was. The drag starts at x = 150, on the
// second page but beside its button, which covers 120 to 140, and moves the list by 50 - 150 =
// -100. The first page then ends at 0, outside the window.
TEST_F(PlayedWidgets, ScrollWithTheButtonsOnThem) {
    float const before = Place(*scene->inners[2]).origin.x;
    Rect const button = Place(*scene->inners[1]);
    Tap(button.origin.x + 5, button.origin.y + 5);
    EXPECT_EQ(scene->fromPages.Take(), (Listener::Messages{{1, 0x20}, {2, 0xA0}}));
    EXPECT_EQ(Place(*scene->inners[2]).origin.x, before);

    Touch(TOUCH_DOWN, 150, 420);
    for (int const x : {140, 100, 50}) Touch(TOUCH_MOVE, x, 420);
    EXPECT_EQ(Place(*scene->inners[2]).origin.x, before - 100);
    EXPECT_FALSE(scene->inners[0]->isShown());
    Touch(TOUCH_UP, 50, 420);
}

// The last page stands at 380, beyond the window's end at 280. Its button still has a place, but a
// tap there must not reach it.
TEST_F(PlayedWidgets, AreOutOfReachOnPagesThatHaveScrolledAway) {
    CTSBasis_Button* const hidden = scene->inners.back();
    EXPECT_FALSE(hidden->isShown());
    Rect const place = Place(*hidden);
    Tap(place.origin.x + 5, place.origin.y + 5);
    EXPECT_THAT(scene->fromPages.Take(), IsEmpty());
}

// Disabling the list in the middle of a press puts the button inside it back to its normal image,
// and the release then sends no second message.
TEST_F(PlayedWidgets, LookUntouchedAfterTheirListIsDisabled) {
    Rect const button = Place(*scene->inners[1]);
    Touch(TOUCH_DOWN, button.origin.x + 5, button.origin.y + 5);
    EXPECT_EQ(scene->inners[1]->GetImageName(), "plain.png");
    scene->pages->Enable(false);
    EXPECT_EQ(scene->inners[1]->GetImageName(), "green.png");
    Touch(TOUCH_UP, button.origin.x + 5, button.origin.y + 5);
    EXPECT_EQ(scene->fromPages.Take(), (Listener::Messages{{1, 0x20}}));
}

// The tap on the button of the refilled container does nothing, so its count stays at the 1 of the
// build.
TEST_F(PlayedWidgets, WaitBehindAModalOne) {
    auto* const modal = scene->Add(kShown | OBJECTINFO_FRONT, new CTSBasis);
    modal->SetSpriteArea("pair.png", {300, 600});
    stage.Step(2);
    Tap(25, 105);
    EXPECT_EQ(scene->refilled->fills, 1);
    Touch(TOUCH_DOWN, 310, 610);
    EXPECT_TRUE(scene->Root()->GetTTouchPtr()->IsTouchBasis(modal));
    // Empties the root while the finger is still on the modal widget; the release must not go to
    // what was removed.
    scene->Root()->CTBasis_Manager::OnRemoveBasis();
    Touch(TOUCH_UP, 310, 610);
}

TEST_F(PlayedWidgets, FollowTheSurface) {
    engine::view().setFrameSize({480, 800});
    stage.Step(2);
    EXPECT_EQ(scene->builds, 2);
    // The surface now has the design's own size, so Place, which halves, doesn't fit here. The
    // lower edge is at 800 - 20 - 40 = 740.
    EXPECT_EQ(Stage::BoundsOf(*scene->picture), Rect(20, 740, 60, 40));
}

TEST_F(PlayedWidgets, AreBuiltAnewOnDemand) {
    scene->SetChangeResize();
    stage.Run(0.3f);
    EXPECT_EQ(scene->builds, 2);
    EXPECT_EQ(Place(*scene->picture), Rect(20, 20, 60, 40));
    Tap(25, 105);
    // The container is a new one too: its count starts again, with 1 from the build and 1 from the
    // tap.
    EXPECT_EQ(scene->refilled->fills, 2);
}

// Takes down the whole interface, including a node that the test added itself. A tap on the empty
// scene must do no harm, and setUp builds everything again.
TEST_F(PlayedWidgets, AreGoneAfterInit) {
    engine::Weak<engine::Node> const picture = scene->picture;
    scene->add(engine::make<engine::Node>());
    scene->InitTBasisLayer();
    EXPECT_FALSE(picture.get());
    EXPECT_FALSE(scene->Root());
    EXPECT_THAT(scene->children(), IsEmpty());
    EXPECT_THAT(scene->inners, IsEmpty());
    Tap(25, 105);
    EXPECT_TRUE(scene->setUp());
    stage.Step(2);
    EXPECT_EQ(Place(*scene->picture), Rect(20, 20, 60, 40));
}

// Removing the members destroys them here, without a call of SetDelOrRemove, unlike in the sets of
// BasisSet below.
TEST_F(PlayedWidgets, ShowAndEndTheMembersOfASet) {
    CTSBasises* const set = scene->Add(kTouched, new CTSBasises);
    CTSBasis* member = nullptr;
    ASSERT_EQ(set->AddIDTBasises(&member), 0);
    member->SetSpriteArea("white.png", {20, 200});
    stage.Step(2);
    EXPECT_EQ(Place(*member), Rect(20, 200, 60, 40));
    EXPECT_THAT(stage.Nodes<CTSBasis>(), testing::Contains(member));
    engine::Weak<CTSBasis> const watched = member;
    set->RemoveTBasises();
    EXPECT_FALSE(watched.get());
}

// Watches every node weakly, so the test itself keeps none alive. The minimum of 30 makes sure
// that there was something to destroy.
TEST_F(PlayedWidgets, EndWithTheirScene) {
    std::vector<engine::Weak<engine::Node>> nodes;
    for (auto* const node : stage.Nodes<engine::Node>(Stage::Which::kAll)) nodes.emplace_back(node);
    EXPECT_GT(nodes.size(), 30u);
    stage.Show(engine::make<engine::Scene>());
    stage.Step();
    EXPECT_TRUE(std::ranges::none_of(nodes, [](auto const& node) { return node.get(); }));
}

TEST_F(PlayedWidgets, BearRandomTouches) {
    std::mt19937 random(SoakSeed());
    auto const draw = [&random](int count) { return static_cast<int>(random() % count); };
    // Keeps the input possible: a finger goes down and up in turn and moves only while it is down.
    bool isDown[3] = {};
    for (int i = SoakCount(50'000); i > 0; --i) {
        int const finger = draw(3);
        Point const at = OnScreen(draw(300), draw(550));
        switch (draw(4)) {
            case 0:
                isDown[finger] ? stage.Up(at, finger) : stage.Down(at, finger);
                isDown[finger] = !isDown[finger];
                break;
            case 1:
            case 2:
                if (isDown[finger]) stage.Move(at, finger);
                break;
            // Between 0 and 3 frames pass, so several touches may fall into the same frame.
            default: stage.Step(draw(4));
        }
        if (draw(500) == 0) scene->SetChangeResize();
        if (draw(1000) == 0) {
            scene->Add(kShown | OBJECTINFO_FRONT, new CTSBasis)->SetSpriteArea("pair.png", {100, 100});
        }
        if (draw(200) == 0) scene->looks->Enable(draw(2));
        if (draw(300) == 0) scene->looks->CreateUButton({200, 20}, "white.png", "green.png", "");
    }
    EXPECT_GT(scene->refilled->fills, 0);
}

// Sets

class BasisSet : public testing::Test {
protected:
    // Such a set leaves its members alive unless told otherwise. The tests therefore end with
    // SetDelOrRemove(true), or release the members by hand.
    struct Members : CTBasises<CTSprite, CTSBasis> {};

    BasisSet() {
        for (int i = 0; i < 3; ++i) {
            CTSBasis* member = nullptr;
            set->AddIDTBasises(&member);
            // Three squares of 50 at 0, 100 and 200, with gaps between them; x = 120 hits the
            // second.
            member->SetTBasisArea({100.f * i, 0}, {50, 50});
            member->ResetProcess();
            members.push_back(member);
        }
    }
    std::vector<bool> Shown() const { return {members[0]->IsShow(), members[1]->IsShow(), members[2]->IsShow()}; }

    SamplePackage package;
    engine::Held<Members> set = engine::makeHeld<Members>();
    std::vector<CTSBasis*> members;
};

TEST_F(BasisSet, SelectsWhatIsClicked) {
    for (int const phase : {TOUCH_DOWN, TOUCH_UP}) EXPECT_TRUE(set->OnTouch(phase, {120, 20}, 0, 0) & TOUCHEVENT_TAKEN);
    EXPECT_EQ(set->GetSelect(), 1);
    // Without OBJECTINFO_SELECT a selection hides nobody.
    EXPECT_THAT(Shown(), ElementsAre(true, true, true));
    set->SetDelOrRemove(true);
}

// Switching the set off must clear the pressed state of the member as well as the finger, so that
// another finger can press it.
TEST_F(BasisSet, LetsGoOfTheFingerWhenSwitchedOff) {
    set->OnTouch(1, TOUCH_DOWN, {120, 20}, 0, 0);
    set->Enable(false);
    set->Enable(true);
    EXPECT_FALSE(members[1]->IsAndState(WIDGETSTATE_PRESSED));
    EXPECT_TRUE(set->OnTouch(2, TOUCH_DOWN, {120, 20}, 0, 0) & TOUCHEVENT_TAKEN);
    set->SetDelOrRemove(true);
}

// With OBJECTINFO_SELECT the set shows and hits just its selected member, and nothing before one
// is selected. Selecting another in the middle of a press hands the pressed state on to it, and
// the set's area becomes that of the new member.
TEST_F(BasisSet, StandsForItsSelectedMember) {
    set->InsertObjectInfo(OBJECTINFO_SELECT);
    EXPECT_FALSE(set->IsBasisArea({20, 20}));
    EXPECT_TRUE(set->SetSelectes(0));
    EXPECT_THAT(Shown(), ElementsAre(true, false, false));
    set->OnTouch(TOUCH_DOWN, {20, 20}, 0, 0);
    EXPECT_TRUE(set->SetSelectes(1));
    // False means that nothing changed: the first is already selected, and 3 is past the last
    // index, 2.
    EXPECT_FALSE(set->SetSelectes(1));
    EXPECT_FALSE(set->SetSelectes(3));
    EXPECT_THAT(Shown(), ElementsAre(false, true, false));
    EXPECT_TRUE(members[1]->IsAndState(WIDGETSTATE_PRESSED));
    EXPECT_EQ(members[0]->Action(), 0);
    EXPECT_EQ(set->GetAreaView(), CFRect(100, 0, 150, 50));
    EXPECT_TRUE(set->IsBasisArea({120, 20}));
    set->SetDelOrRemove(true);
}

TEST_F(BasisSet, LeavesItsMembersAliveUnlessItDeletesThem) {
    engine::Weak<CTSBasis> const first = members[0];
    set->RemoveTBasises();
    ASSERT_TRUE(first.get());
    // After the removal the set no longer looks after them, so their last references are given up
    // here.
    for (CTSBasis* const member : members) member->release();
    EXPECT_FALSE(first.get());

    CTSBasis* member = nullptr;
    set->AddIDTBasises(&member);
    engine::Weak<CTSBasis> const last = member;
    set->SetDelOrRemove(true);
    set->RemoveTBasises();
    EXPECT_FALSE(last.get());
}

// Labels

class BasisLabel : public testing::Test {
protected:
    /// The text after each step of a tenth of a second.
    std::vector<std::string> Texts(int steps) {
        // The text before the first step is included, so n steps give n + 1 entries.
        std::vector<std::string> texts{label->text()};
        for (int i = 0; i < steps; ++i) {
            label->OnProcess(0.1);
            texts.push_back(label->text());
        }
        return texts;
    }

    engine::Held<CTLBasis> label = engine::makeHeld<CTLBasis>();
};

TEST_F(BasisLabel, RevealsItsTextPieceByPiece) {
    label->SetLabelStep(0.1, "A,B,C", ",");
    label->PlayStep(false);
    EXPECT_THAT(Texts(4), ElementsAre("", "AB", "A,B,C", "A,B,C", "A,B,C"));
    // Without a separator the text is split into characters. Two of them take two bytes each, so
    // five bytes make three pieces, and the label holds them as UTF-8. In a loop the first piece
    // follows the complete text.
    label->SetLabelStep(0.1, "\xB0\xA1x\xB3\xAA", "");
    label->PlayStep(true);
    EXPECT_THAT(Texts(4), ElementsAre("", "가x", "가x나", "가", "가x"));
    // Stopping completes the text, and later steps leave it alone.
    label->StopStep();
    EXPECT_EQ(label->text(), "가x나");
    EXPECT_THAT(Texts(2), ElementsAre("가x나", "가x나", "가x나"));
}

TEST_F(BasisLabel, RevealsASinglePieceAndStepsWithoutALength) {
    label->SetLabelStep(0.1, "A", "");
    label->PlayStep(false);
    EXPECT_THAT(Texts(2), ElementsAre("", "A", "A"));
    // A step of length 0 can't be waited for, so the whole text appears at once, even in a loop.
    label->SetLabelStep(0, "A,B", ",");
    label->PlayStep(true);
    EXPECT_EQ(label->text(), "A,B");
}

TEST_F(BasisLabel, AlignsInItsBox) {
    using engine::Align;
    using engine::VerticalAlign;
    struct Case {
        int align;
        Align horizontal;
        VerticalAlign vertical;
    };
    // Where opposite sides are both set, left wins over right and top over bottom; no side at all
    // means the centre.
    for (auto const& [align, horizontal, vertical] : {
             Case{0, Align::kCenter, VerticalAlign::kCenter},
             Case{17, Align::kLeft, VerticalAlign::kCenter},
             Case{LRTB_LEFT | LRTB_RIGHT | LRTB_TOP | LRTB_BOTTOM, Align::kLeft, VerticalAlign::kTop},
             Case{LRTB_RIGHT | LRTB_BOTTOM, Align::kRight, VerticalAlign::kBottom},
         }) {
        label->SetLabelInfo("Arial", 18, {100, 60}, align);
        EXPECT_EQ(label->style().align, horizontal);
        EXPECT_EQ(label->style().verticalAlign, vertical);
    }
    label->SetLabelArea({10, 20});
    EXPECT_EQ(label->GetAreaView(), CFRect(10, 20, 110, 80));
}

// The values of the animation reach the label when transform() is called, and they replace an
// opacity set by hand: 10 gives way to 0x80, the top byte of the colour. The other three bytes are
// red, green and blue.
TEST_F(BasisLabel, LooksLikeItsAnimation) {
    label->SetColor(0x80FF0000);
    label->SetFlip(VIEWFLIP_X);
    label->setOpacity(10);
    label->transform();
    EXPECT_EQ(label->opacity(), 0x80);
    EXPECT_EQ(label->color(), (engine::Color{255, 0, 0}));
    EXPECT_TRUE(label->isFlippedX());
    label->SetFlip(0);
    label->transform();
    EXPECT_FALSE(label->isFlippedX());
}

}  // namespace
