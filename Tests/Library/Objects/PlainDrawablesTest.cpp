/*
 * Checks the simple drawables one at a time: a coloured area, an invisible touch area, a picture,
 * a text and a picture that a finger can drag. Each is drawn into rows of letters, 10 units to a
 * letter, then touched, moved or hidden, and the log shows what its owner was told. Expected
 * places are mostly worked out from kArea, so they change along with it.
 */
#include "Library/Objects/PlainDrawables.h"

#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Objects/ObjectManager.h"
#include "Tests/Library/Objects/DrawnObjects.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr CFRect kArea(100, 50, 120, 70);
constexpr CFPoint kInside(105, 55), kBeside(125, 55);

class PlainDrawablesTest : public DrawnObjects {
protected:
    void Fill(tagDrawImageVecTexInfo& quad, CFRect area = kArea) {
        quad.SetDrawImageVecTexInfo(0, area, Piece('w'), kWidth, kSide, 0);
    }
};

TEST_F(PlainDrawablesTest, AreTouchedWhereTheyAreSeen) {
    CObject_Area area;
    area.m_rcDst = kArea;
    area.SetColor(255, 0, 0);
    area.SetReSize();
    CObject_AreaInMouse invisible;
    invisible.SetDrawVecInfo(kArea);
    CObject_Draw picture;
    Fill(picture);
    struct {
        CObject_Base& object;
        std::string seen;
        bool answersDisabled;
    } const cases[] = {{area, "..........rr", true}, {invisible, "", true}, {picture, "..........ww", false}};
    // The cases refer to the objects themselves, so what one step does to an object is still there
    // in the next.
    for (auto const& [object, seen, answersDisabled] : cases) {
        SCOPED_TRACE(seen);
        object.SetObject_Info(&owner);
        EXPECT_EQ(Row(object, 5), seen);
        EXPECT_EQ(object.GetCenter(), kArea.Center());
        EXPECT_TRUE(object.IsObjectArea(kInside));
        EXPECT_EQ(object.OnTouch(TOUCH_DOWN, kInside, 0, 0), 0x22);
        // A release beside the object is answered, but the owner isn't told.
        EXPECT_EQ(object.OnTouch(TOUCH_UP, kBeside, 0, 0), 0x48);
        EXPECT_THAT(log, IsEmpty());
        // No new press comes before this release, and the owner hears of it all the same.
        EXPECT_EQ(object.OnTouch(TOUCH_UP, kInside, 0, 0), 0x28);
        EXPECT_THAT(Heard(), ElementsAre("owner hears 2 40"));
        object.Enable(false, false, 0);
        object.OnTouch(TOUCH_UP, kInside, 0, 0);
        // Disabled, the two areas still tell their owner of a release, and the picture doesn't.
        EXPECT_EQ(!Heard().empty(), answersDisabled);

        // What is moved while it is hidden is in its place afterwards.
        object.Show(false, false, 0);
        // OnMove returns the step it made, here from (100, 50) to (0, 0).
        EXPECT_EQ(object.OnMove({0, 0}, true, nullptr), CFPoint(-100, -50));
        EXPECT_EQ(Row(object, 0), "");
        object.Show(true, false, 0);
        // At x = 0 the ten leading dots are gone. The minimum keeps the invisible area's empty row
        // from making substr throw.
        EXPECT_EQ(Row(object, 0), seen.substr(std::min<std::size_t>(seen.size(), 10)));
    }
}

TEST_F(PlainDrawablesTest, ATextIsSeenInItsPlaceAndNeverTouched) {
    ScopedValue<int> const start{CFontCoord::m_nTexStart, 0};
    ScopedValue<tagCoord_UniEng> const latin{CFontCoord::m_tCoord_UniEng, {}};
    CFontCoord::m_tCoord_UniEng.m_pages = {0, 0, kWidth, kSide};
    // Each letter is cut from the piece of its own colour, so the row drawn for a text spells the
    // text.
    for (char const letter : kColours) {
        CFRect const piece = Piece(letter);
        CFontCoord::m_tCoord_UniEng.m_pixels[letter] = {piece.left, piece.top, piece.right, piece.bottom};
    }
    CObject_Text text;
    text.SetObject_Info(&owner);
    text.m_strText = "wrg";
    text.SetScale(1.25f, 1.25f);
    text.OnMove({100, 50}, true, nullptr);
    EXPECT_EQ(Row(text, 5), "..........wrg");
    EXPECT_EQ(text.OnTouch(TOUCH_UP, kInside, 0, 0), 0);
    EXPECT_THAT(log, IsEmpty());

    // Each letter is 10 wide.
    text.SetClipText({111, 0, 240, 160}, 0);
    EXPECT_EQ(Row(text, 5), "...........rg");
    // The first letter is back, so this clip has taken the place of the one from 111 on.
    text.SetClipArea({0, 0, 114, 160}, 0);
    EXPECT_EQ(Row(text, 5), "..........w");
    text.SetClipText({}, 0);
    text.SetObject_Manage(&owner);  // Which doesn't clip.
    EXPECT_EQ(Row(text, 5), "..........wrg");

    tagMoveInfo key;
    CFPoint const centre(120, 50);
    // Doubled about x = 120, the text from 100 to 130 reaches from 80 to 140, which is columns 8
    // to 13.
    key.SetScale(2, 2, {});
    text.OnMoveInfo(&key, nullptr, &centre, nullptr);
    EXPECT_EQ(Row(text, 5), "........wwrrgg");
    text.OnMove({10, 0}, false, nullptr);
    EXPECT_EQ(Row(text, 5), ".........wwrrgg");
    // Back at its own size and without a centre, the text starts at 110: the step of 10 made while
    // it was enlarged is kept.
    key.SetScale(1, 1, {});
    text.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    EXPECT_EQ(Row(text, 5), "...........wrg");
    text.OnDestory();
    EXPECT_EQ(Row(text, 5), "");
}

TEST_F(PlainDrawablesTest, AMarginGoesWithItsPicture) {
    CObject_Draw picture;
    Fill(picture);
    picture.SetObject_Info(&owner);
    picture.OnTouch(TOUCH_UP, {0, 0}, 0, 0);  // Without a margin.
    EXPECT_THAT(log, IsEmpty());
    // The margin reaches 10 units beyond the picture on each side, so kBeside, 5 units off, now
    // counts.
    picture.m_rcMargin = {90, 40, 130, 80};
    picture.OnTouch(TOUCH_UP, kBeside, 0, 0);
    EXPECT_THAT(Heard(), ElementsAre("owner hears 2 584"));

    CFRect const limit(0, 0, 200, 160);
    // The limit stops the picture, 20 wide, at 180 instead of 195. The margin goes the same 80
    // units and may reach past the limit, to 210.
    picture.OnMove({195, 50}, true, &limit);
    EXPECT_EQ(picture.m_rcMargin, CFRect(170, 40, 210, 80));
    tagMoveInfo key;
    // The picture now starts at (20, 20), and the margin is still 10 units larger all round.
    key.SetMoveInfo({20, 20}, true);
    picture.OnMoveInfo(&key, nullptr, nullptr, nullptr);
    EXPECT_EQ(picture.m_rcMargin, CFRect(10, 10, 50, 50));
}

TEST_F(PlainDrawablesTest, AFingerDragsAPicture) {
    CObject_Manager container;
    auto* const picture = new CObject_MouseMoveDraw;
    Fill(*picture);
    container.AddObject_Manager(OBJECT_INFO_TOPLEVEL, picture, &owner, nullptr);
    // The first point is a press, the last a release, and those between are moves. The result is
    // nonzero if the release was taken.
    auto const play = [&](std::vector<CFPoint> const& way) {
        for (std::size_t i = 0; i + 1 < way.size(); ++i) {
            container.OnTouch(i == 0 ? TOUCH_DOWN : TOUCH_MOVE, way[i], 0, 0);
        }
        return container.OnTouch(TOUCH_UP, way.back(), 0, 0) & TOUCHEVENT_TAKEN;
    };
    struct {
        std::vector<CFPoint> way;
        CFPoint step;
        std::string heard;
    } const cases[] = {
        {{kInside, kInside}, {0, 0}, "owner hears 2 160"},
        {{kInside, {105, 75}, {105, 75}}, {0, 20}, "owner hears 2 65696"},
        {{{105, 75}, {105, 55}, kBeside}, {0, -20}, "owner hears 2 128"},
        {{kBeside, kInside, kInside}, {0, 0}, ""},
        // Into the bar above the design area, where it isn't seen, and back.
        {{kInside, {105, -20}, {105, -20}, {105, 85}, {105, 85}}, {0, 30}, "owner hears 2 65696"},
    };
    // The picture isn't put back between cases, so this area adds up the steps: 20 down, 20 up,
    // then 30 down. Each way must start where the last case left the picture.
    CFRect area = kArea;
    for (auto const& [way, step, heard] : cases) {
        SCOPED_TRACE(&heard - &cases[0].heard);
        EXPECT_EQ(play(way) != 0, !heard.empty());
        area.MoveArea(step, false);
        EXPECT_EQ(picture->GetObjectArea(), area);
        EXPECT_EQ(Heard(), heard.empty() ? CTestObject::Log() : CTestObject::Log{heard});
        EXPECT_FALSE(picture->IsObjectState(OBJECT_STATE_TOUCH));
    }
    // The owner deletes the picture from within the message about its release, so the container's
    // touch pass has to get through the loss of the object it is handling. The pointer must not be
    // used after this.
    owner.m_react = [&](std::string const&) { return CObject_Base::DeleteObject(picture), 0; };
    play({area.Center(), area.Center()});
    EXPECT_THAT(log, ElementsAre("owner hears 2 160"));
}

}  // namespace
