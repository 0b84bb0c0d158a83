/*
 * Checks a single button, as CObject_Button and as CObject_TButton, from touch to picture.
 * Overloaded helpers hide the different method names of the two classes, so that one typed test
 * serves both. Touches go to m_button, m_owner records or answers its reports, and the drawn
 * textures, listed from back to front, tell which face, mark and extra pictures are visible. What
 * only CObject_TButton does is tested at the end, in a fixture of its own.
 */
#include "Tests/Library/Objects/ButtonStage.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The button spans 10 to 30 both ways, so kOn and kOnToo are on it. kBeside is off the button, but
// on the 100 x 40 back image that AddBack() lays.
constexpr CFPoint kOn(15, 15), kOnToo(20, 15), kBeside(50, 15);
constexpr CFRect kPiece(0, 0, 20, 20);

bool Create(CObject_Button& button, int texture) { return button.CreateButton(texture, CFPoint(10, 10), 20, 20); }
bool Create(CObject_TButton& button, int texture) { return button.CreateTButton(texture, CFPoint(10, 10), 20, 20); }
void AddMark(CObject_Button& button, int texture) {
    button.SetButtonImageSelect(texture, CFPoint(25, 10), kPiece, 0, 0);
}
void AddMark(CObject_TButton& button, int texture) {
    button.SetTButtonImageSelect(texture, CFPoint(25, 10), kPiece, 0, 0);
}
void AddBack(CObject_Button& button, int texture) {
    button.SetButtonImageBack(texture, CFPoint(0, 0), 100, 40, /*asArea=*/false);
}
void AddBack(CObject_TButton& button, int texture) { button.SetTButtonImageBack(texture, CFPoint(0, 0), 100, 40); }
void AddFace(CObject_Button& button, int index, int texture) { button.AddButtonImage(index, texture, kPiece, 0, 0); }
void AddFace(CObject_TButton& button, int index, int texture) { button.AddTButtonImage(index, texture, kPiece, 0, 0); }

/// At (10, 10) to (30, 30).
template <class Button>
class ObjectButtonTest : public ButtonStage {
protected:
    ObjectButtonTest() {
        Create(m_button, 1);
        m_button.SetObject_Info(&m_owner);
    }
    Button m_button;
};
using Buttons = testing::Types<CObject_Button, CObject_TButton>;
TYPED_TEST_SUITE(ObjectButtonTest, Buttons);

TYPED_TEST(ObjectButtonTest, ClicksTurnTheSelectionOverAndAreReported) {
    TypeParam& button = this->m_button;
    EXPECT_TRUE(this->Tap(button, kOn) & TOUCHEVENT_TAKEN);
    EXPECT_TRUE(button.IsSelect());
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 160"));
    // Press and release at two points of the button still make a click, reported with 65696
    // instead of 160. A release beside the button, as in the next drag, gives 128 and leaves the
    // selection alone.
    this->Drag(button, kOn, kOnToo);
    EXPECT_FALSE(button.IsSelect());
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 65696"));
    this->Drag(button, kOn, kBeside);
    EXPECT_FALSE(button.IsSelect());
    EXPECT_THAT(this->Heard(), ElementsAre("owner hears 1 32", "owner hears 2 128"));

    EXPECT_FALSE(this->Drag(button, kBeside, kOn) & TOUCHEVENT_TAKEN);
    button.Enable(false, false, 0);
    EXPECT_EQ(this->Tap(button, kOn), 0);
    button.EnableShow(true, false, false, 0);
    EXPECT_EQ(this->Tap(button, kOn), 0);
    EXPECT_FALSE(button.IsSelect());
    EXPECT_THAT(this->Heard(), IsEmpty());
}

TYPED_TEST(ObjectButtonTest, OwnersMayDoAnythingWithWhatWasClicked) {
    TypeParam& button = this->m_button;
    // Only reports that begin with 2 run the action; the press before it is reported with 1. The
    // action itself is copied, but what it captures by reference has to live until its last run.
    auto const react = [&](auto action) {
        this->m_owner.m_react = [action](std::string const& what) {
            if (what.starts_with("hears 2")) action();
            return 0;
        };
    };
    // The order matters: after false the button stays disabled, and another tap would do nothing.
    for (bool const on : {true, false}) {
        react([&] { button.Enable(on, false, 0); });
        button.SetSelect(false);
        this->Tap(button, kOn);
        EXPECT_TRUE(button.IsSelect()) << on;
        EXPECT_FALSE(button.IsObjectState(OBJECT_STATE_TOUCH));
    }

    // This button is deleted in the middle of its own click, so it has to be on the heap; m_button
    // is a member of the fixture and could not be used. The link is made before that and must read
    // as null afterwards.
    auto* const other = new TypeParam;
    Create(*other, 1);
    other->SetObject_Info(&this->m_owner);
    CObject_Link const link = other;
    react([&] { CObject_Base::DeleteObject(other); });
    this->Tap(*other, kOn);
    EXPECT_FALSE(link);
}

TYPED_TEST(ObjectButtonTest, TheFaceShowsTheState) {
    TypeParam& button = this->m_button;
    AddFace(button, BUTTONFACE_PRESSED, 2);
    AddFace(button, BUTTONFACE_HOVER, 3);
    AddFace(button, BUTTONFACE_DISABLED, 4);
    // Front images 0 to 3 belong to the normal, pressed, hover and disabled face, so texture 11 +
    // i is drawn together with face texture 1 + i.
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(button.AddFrontImage(i, 11 + i, CFPoint(10, 10), kPiece, 0, 0));
    EXPECT_FALSE(button.AddFrontImage(-1, 1, CFPoint(10, 10), kPiece, 0, 0));
    EXPECT_FALSE(button.AddFrontImage(8, 1, CFPoint(10, 10), kPiece, 0, 0));

    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(1, 11));
    EXPECT_TRUE(button.OnTouch(TOUCH_DOWN, kOn, 0, 0) & TOUCHEVENT_IMAGE);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(2, 12));
    button.OnTouch(TOUCH_UP, kOn, 0, 0);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(1, 11));
    // A touch that begins beside the button and slides onto it brings up the hover face, not the
    // pressed one.
    button.OnTouch(TOUCH_DOWN, kBeside, 0, 0);
    button.OnTouch(TOUCH_MOVE, kOn, 0, 0);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(3, 13));
    button.OnTouchClear();
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(1, 11));
    button.Enable(false, false, 0);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(4, 14));
    button.Show(false, false, 0);
    EXPECT_THAT(this->DrawnTextures(button), IsEmpty());
}

TYPED_TEST(ObjectButtonTest, PicturesLieInTheirOrder) {
    TypeParam& button = this->m_button;
    AddMark(button, 2);
    button.m_cUnder.AddDrawImageVecTexInfo(3, CFPoint(10, 10), 20, 20);
    button.m_cOver.AddDrawImageVecTexInfo(4, CFPoint(10, 10), 20, 20);
    button.AddFrontImage(0, 5, CFPoint(10, 10), kPiece, 0, 0);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(3, 1, 5, 4));
    EXPECT_TRUE(button.SetSelect(true));
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(3, 1, 2, 5, 4));
    // With a back image the mark changes sides: 2 was drawn over the face 1 and now lies under it.
    AddBack(button, 6);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(6, 3, 2, 1, 5, 4));
    EXPECT_EQ(button.GetObjectArea(), CFRect(0, 0, 100, 40));

    // Going through NoObject() costs the button its selection and its back image. The mark still
    // keeps its place under the face, as the last check shows.
    button.NoObject(true);
    EXPECT_THAT(this->DrawnTextures(button), IsEmpty());
    button.NoObject(false);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(3, 1, 5, 4));
    button.SetSelect(true);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(3, 2, 1, 5, 4));
}

TYPED_TEST(ObjectButtonTest, PicturesStayTogether) {
    TypeParam& button = this->m_button;
    AddMark(button, 2);  // Sticks out to 45.
    button.m_cOver.AddDrawImageVecTexInfo(4, CFPoint(5, 10), 20, 20);
    auto const expectAt = [&](CFPoint corner) {
        auto const drawn = this->Drawn(button);
        ASSERT_EQ(drawn.size(), 3);
        EXPECT_EQ(drawn[0].m_rcResizeDst.TopLeft(), corner);
        EXPECT_EQ(drawn[1].m_rcResizeDst.TopLeft(), corner + CFPoint(15, 0));
        EXPECT_EQ(drawn[2].m_rcResizeDst.TopLeft(), corner - CFPoint(5, 0));
    };
    CFRect const limit(0, 0, 100, 100);
    // Only the button's own 20 x 20 has to stay within the limit. It goes from 10 to 80 and so
    // ends at 100, although the mark then reaches to 115.
    EXPECT_EQ(button.OnMove({200, 0}, false, &limit), CFPoint(70, 0));
    EXPECT_EQ(button.OnMove({7, 8}, true, nullptr), CFPoint(-73, -2));
    // A move while the button is hidden has to carry the mark and the other pictures too, or they
    // would be out of place once shown.
    button.Show(false, false, 0);
    button.OnMove({40, 50}, true, nullptr);
    button.Show(true, false, 0);
    button.SetSelect(true);
    expectAt({40, 50});

    tagMoveInfo key, applied;
    key.SetMoveInfo({60, 10}, true);
    // The result is the new centre, (60, 10) plus 10 each way, while `applied` receives the step
    // that was made: (60, 10) minus (40, 50).
    EXPECT_EQ(button.OnMoveInfo(&key, &applied, nullptr, nullptr), CFPoint(70, 20));
    EXPECT_EQ(applied.m_ptPos, CFPoint(20, -40));
    expectAt({60, 10});
    EXPECT_EQ(button.OnMoveInfo(nullptr, &applied, nullptr, nullptr), CFPoint());

    // They are scaled and turned as one picture, and still are when it moves on.
    key.SetMoveInfo({80, 10}, true);
    key.SetScale(0.5f, 0.5f, {});
    key.SetRotate(3.1415927f, {5, 0}, false);
    button.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    button.OnMove({10, 0}, false, nullptr);
    auto const drawn = this->Drawn(button);
    // The mark lies 15 to the right of the face. Half the size makes that 7.5, and half a turn
    // puts it on the other side.
    EXPECT_NEAR(drawn[1].m_vertices[2].x - drawn[0].m_vertices[2].x, -7.5, 0.001);
    EXPECT_NEAR(drawn[1].m_vertices[2].y - drawn[0].m_vertices[2].y, 0, 0.001);
}

TYPED_TEST(ObjectButtonTest, WhatScrolledOutComesBackAndWhatChangesStaysClipped) {
    TypeParam& button = this->m_button;
    AddFace(button, BUTTONFACE_PRESSED, 2);
    AddMark(button, 3);
    button.SetObject_Manage(&this->m_owner);
    button.SetSelect(true);
    EXPECT_FALSE(button.SetClipArea(CFRect(), 0));
    EXPECT_TRUE(button.SetClipArea(CFRect(0, 0, 20, 100), 0));
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(1));
    // Two taps turn the selection off and on again. That must not bring back the mark, which
    // begins at 25 and is outside the clip area, nor may the pressed face come up wider than the
    // part from 10 to 20.
    this->Tap(button, kOn);
    this->Tap(button, kOn);
    button.OnTouch(TOUCH_DOWN, kOn, 0, 0);
    EXPECT_TRUE(button.IsSelect());
    ASSERT_THAT(this->DrawnTextures(button), ElementsAre(2));
    EXPECT_EQ(this->Drawn(button)[0].m_rcResizeDst, CFRect(10, 10, 20, 30));

    // The button now spans 0 to 20 and the mark begins at 15, so clipping by the same area has to
    // bring both back.
    button.OnMove({-10, 0}, false, nullptr);
    button.SetClipArea(CFRect(0, 0, 20, 100), 0);
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(2, 3));

    // Of a button with a back image the face may go alone.
    AddBack(button, 4);
    EXPECT_TRUE(button.SetClipArea(CFRect(60, 0, 100, 100), 0));
    EXPECT_THAT(this->DrawnTextures(button), ElementsAre(4));
    EXPECT_FALSE(button.SetClipArea(CFRect(200, 0, 300, 100), 0));
    EXPECT_FALSE(button.IsShow());
}

class ObjectTButtonTest : public ObjectButtonTest<CObject_TButton> {};

TEST_F(ObjectTButtonTest, ATapOnTheBackCountsToo) {
    AddBack(m_button, 2);
    // A tap on the back image selects the button without being taken, and the owner hears no
    // report of a press. At 150, beyond the image's width of 100, nothing happens at all.
    EXPECT_FALSE(Tap(m_button, kBeside) & TOUCHEVENT_TAKEN);
    EXPECT_TRUE(m_button.IsSelect());
    EXPECT_THAT(Heard(), ElementsAre("owner hears 2 512"));
    Tap(m_button, {150, 15});
    EXPECT_TRUE(m_button.IsSelect());
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(ObjectTButtonTest, HasPicturesForPressAndSelection) {
    m_button.CreateTButtonAll(1, CFPoint(10, 10), kPiece, {20, 0}, {-1, -1}, 64, 64);
    m_button.SetTButtonImageClick(2, CFPoint(10, 10), 20, 20);
    m_button.m_cClicks.AddDrawImageVecTexInfo(3, CFPoint(10, 10), 20, 20);
    m_button.m_cSelected.AddDrawImageVecTexInfo(4, CFPoint(10, 10), 20, 20);
    m_button.OnTouch(TOUCH_DOWN, kOn, 0, 0);
    EXPECT_THAT(DrawnTextures(m_button), ElementsAre(1, 3, 2));
    // The press keeps its pictures while the finger is off the button; sliding back and lifting it
    // there still makes a click.
    m_button.OnTouch(TOUCH_MOVE, kBeside, 0, 0);
    EXPECT_THAT(DrawnTextures(m_button), ElementsAre(1, 3, 2));
    m_button.OnTouch(TOUCH_MOVE, kOn, 0, 0);
    m_button.OnTouch(TOUCH_UP, kOn, 0, 0);
    EXPECT_THAT(DrawnTextures(m_button), ElementsAre(4, 1));

    m_button.OnTouch(TOUCH_DOWN, kOn, 0, 0);
    // Disabling ends the press without a click: the pictures of the press go, and the earlier
    // selection stays.
    m_button.Enable(false, false, 0);
    EXPECT_TRUE(m_button.IsSelect());
    EXPECT_THAT(DrawnTextures(m_button), ElementsAre(4, 1));
}

}  // namespace
