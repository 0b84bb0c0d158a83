/*
 * Checks pictures and strips built from keyed images by drawing them into rows of letters, one for
 * each 10 units. The first test adds pictures in several ways and follows their indices into
 * touches and deletion. The strip tests write a number as a line of pictures, scroll it through a
 * clip window, touch it, and write it with font letters when there are no images.
 */
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/ObjectDrawMgr.h"
#include "Library/Objects/StripDrawable.h"
#include "Tests/Library/Objects/DrawnObjects.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kCorner = LRTB_LEFT | LRTB_TOP;

using PicturesTest = DrawnObjects;

TEST_F(PicturesTest, AreMadeFromImages) {
    CObject_DrawMgr pictures;
    pictures.SetObject_Info(&owner);
    for (char const colour : {'w', 'r', 'g'}) pictures.AddImageInfo(0, Piece(colour), kWidth, kSide);
    EXPECT_EQ(pictures.AddObject_DrawMgr_Image(0, CFRect(0, 0, 30, 20)), 0);
    // There is no image 7, yet the picture takes index 1 and shows nothing, so the next one gets
    // 2. A fill with a missing image gives -1 instead.
    EXPECT_EQ(pictures.AddObject_DrawMgr_Image(7, CFPoint(0, 0)), 1);
    EXPECT_EQ(pictures.AddObject_DrawMgr_Image(1, CFRect(20, 0, 50, 20)), 2);
    // The image is 8 units wide, so 2.5 times that covers 60 to 80. The next one is halved about
    // the middle of its rectangle, to 100 to 120 across and 10 to 30 down, and so is missing from
    // row 0.
    EXPECT_EQ(pictures.AddObject_DrawMgr_ImageSRA(2, CFPoint(60, 0), 2.5f, 2.5f, 0, 255), 3);
    EXPECT_EQ(pictures.AddObject_DrawMgr_ImageSRA(2, CFRect(90, 0, 130, 40), 0.5f, 0.5f, 0, 255), 4);
    // The fill lays tiles of 8 at 160, 168 and 176, the last one cut to 4. They take indices 5 to
    // 7, and the last is returned.
    EXPECT_EQ(pictures.AddObject_DrawMgr_ImageFill(0, CFRect(160, 0, 180, 8)), 7);
    EXPECT_EQ(pictures.AddObject_DrawMgr_ImageFill(7, CFRect(160, 0, 180, 8)), -1);
    EXPECT_EQ(Row(pictures, 1), "wwrrr.gg..gg");
    EXPECT_EQ(Row(pictures, 0), "wwrrr.gg........ww");
    EXPECT_EQ(pictures.GetDrawImageVecTexInfoPtr()->back().GetDstArea(), CFRect(176, 0, 180, 8));

    // x = 25 lies in pictures 0 and 2: the earlier one gets the touch, though the later one is
    // drawn over it. 45 is only in picture 2, and 55 is in none.
    for (CFPoint const& point : {CFPoint(25, 5), CFPoint(45, 5), CFPoint(55, 5)}) {
        pictures.OnTouch(TOUCH_UP, point, 0, 0);
    }
    EXPECT_THAT(Heard(), ElementsAre("owner hears 2 0", "owner hears 2 2"));
    EXPECT_TRUE(pictures.DelObject_DrawMgr_Image(0));
    EXPECT_EQ(Row(pictures, 1), "..rrr.gg..gg");
}

/// A strip of nine pictures of 10 units, behind a window of 50.
class StripTest : public DrawnObjects {
protected:
    StripTest() {
        strip.SetObject_Info(&owner);
        // Images 0 to 9 are the digits, green for even and red for odd, and image 10 is the comma.
        // 1,234,567 thus reads rbgrgbrgr.
        for (int i = 0; i < 11; ++i) strip.AddImageInfo(0, Piece(i == 10 ? 'b' : i % 2 ? 'r' : 'g'), kWidth, kSide);
    }
    CFRect Create(long long value) {
        return strip.CreateMoveDrawMgr(value, {100, 50}, 3, 0, false, {}, 1.25f, 1.25f, kCorner, POSINFO_HORIZONTAL, 0);
    }

    CObject_MoveDrawProcess strip;
};

TEST_F(StripTest, RunsThroughItsWindow) {
    strip.SetScrollMoveDrawMgr(LRTB_LEFT, 2, 1);
    // Scrolling is set up, but there are no pictures to move yet.
    EXPECT_FALSE(strip.IsMove(-1));
    EXPECT_EQ(Create(1234567), CFRect(100, 50, 190, 60));
    EXPECT_EQ(Row(strip, 5), "..........rbgrgbrgr");
    strip.SetClipArea({100, 50, 150, 60}, 0);
    EXPECT_EQ(Row(strip, 5), "..........rbgrg");

    // The way is the strip's 90 units and the window's 50, so 140 in 1.4 seconds. After 0.2
    // seconds the strip has come from 150 to 130, and after 0.7 it is at 80, with its third
    // picture at the window's left edge.
    strip.SetScrollMoveDrawMgr(LRTB_LEFT, 2, 1.4);  // 100 units a second.
    for (int round = 0; round < 2; ++round) {
        SCOPED_TRACE(round);
        strip.OnProcess(0.2);
        EXPECT_EQ(Row(strip, 5), ".............rb");
        strip.OnProcess(0.5);
        EXPECT_EQ(Row(strip, 5), "..........grgbr");
        strip.OnMove({10, 10}, false, nullptr);
        EXPECT_EQ(Row(strip, 6), "...........grgbr");
        strip.OnProcess(0.2);
        EXPECT_EQ(Row(strip, 6), "...........gbrgr");
        strip.OnMove({100, 50}, true, nullptr);
        EXPECT_EQ(Row(strip, 5), "..........gbrgr");
        EXPECT_THAT(log, IsEmpty());
        // This makes 1.5 seconds. The second round shows the same rows at the same times, so the
        // extra tenth isn't carried over.
        strip.OnProcess(0.6);
        EXPECT_THAT(Heard(), Contains("owner hears 51 64"));
        EXPECT_EQ(Row(strip, 5), "");
        EXPECT_EQ(strip.IsMove(-1), round == 0);
    }
    strip.SetScrollMoveDrawMgr(LRTB_RIGHT, -1, 1.4);
    // Ten seconds hold several runs, and with -1 rounds it still moves.
    for (int i = 0; i < 20; ++i) strip.OnProcess(0.5);
    EXPECT_TRUE(strip.IsMove(-1));
}

TEST_F(StripTest, IsTouchedInItsWindow) {
    Create(1);
    strip.SetClipArea({100, 50, 150, 60}, 0);
    // The only picture covers 100 to 110, so 145 is outside the object's area, but a release there
    // still counts because it is inside the window.
    EXPECT_FALSE(strip.IsObjectArea({145, 55}));
    strip.OnTouch(TOUCH_UP, {145, 55}, 0, 0);
    strip.OnTouch(TOUCH_UP, {155, 55}, 0, 0);
    EXPECT_THAT(log, ElementsAre("owner hears 2 40"));
}

TEST_F(StripTest, WritesNumbersAsTextWithoutImages) {
    ScopedValue<int> const start{CFontCoord::m_nTexStart, 0};
    ScopedValue<tagCoord_UniEng> const latin{CFontCoord::m_tCoord_UniEng, {}};
    CFontCoord::m_tCoord_UniEng.m_pages = {0, 0, kWidth, kSide};
    for (char const letter : std::string_view("0123456789,-")) {
        CFontCoord::m_tCoord_UniEng.m_pixels[letter] = {0, 0, kSide, kSide};
    }
    strip.DelImageInfo();
    struct {
        // Signs and commas count as letters, each 8 wide and scaled to 10. The smallest value has
        // 19 digits, six commas and a minus, 26 in all, and its magnitude doesn't fit a long long.
        long long value;
        int length;
    } const cases[] = {{999, 3}, {1234567, 9}, {-1000, 6}, {std::numeric_limits<long long>::min(), 26}};
    for (auto const& [value, length] : cases) {
        strip.FreeObject_MoveDrawProcess();
        EXPECT_EQ(Create(value).Width(), 10 * length) << value;
    }
}

}  // namespace
