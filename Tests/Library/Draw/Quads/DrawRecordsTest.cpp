// Keys, pictures, areas, texts and draw records.

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/Draw/Quads/AreaInfo.h"
#include "Library/Draw/Quads/DrawImageInfo.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/VectorChecks.h"

namespace {

// The top byte is the alpha value, so 0x80FFFFFF halves the opacity and leaves the other channels
// as they are.
tagMoveInfo KeyWithColor(std::uint32_t color) {
    tagMoveInfo key;
    key.SetAlphaColor(color);
    return key;
}

TEST(ImageInfo, TakesTheTextureSizeFromThePieceOrKeepsIt) {
    tagImageInfo image;
    // With a texture size of 0 x 0 the piece gives it: 42 - 10 = 32 and 84 - 20 = 64.
    image.SetImageInfo(3, CFRect(10, 20, 42, 84), 0, 0, VIEWFLIP_X);
    EXPECT_EQ(image.m_ptTexSize, CFPoint(32, 64));
    EXPECT_TRUE(image.IsFlipX() && !image.IsFlipY() && image.IsImage());

    tagImageInfo unsized;
    unsized.SetImageInfo("hero", CFRect(0, 0, 5, 5), 0);
    // The source has no texture size of its own, so the one already here must survive the copy.
    // The name is taken over, and it also outlives Clear, which removes the picture.
    image.SetImageInfo(&unsized);
    EXPECT_EQ(image.m_ptTexSize, CFPoint(32, 64));
    EXPECT_EQ(image.GetName(), "hero");
    image.Clear();
    EXPECT_EQ(image.GetName(), "hero");
    EXPECT_FALSE(image.IsImage());
}

TEST(ImageInfo, IsTheSameByTheOthersNameOrElseByTexture) {
    tagImageInfo a, b;
    a.SetImageInfo(1, 8, 8, 0);
    b.SetImageInfo(2, 8, 8, 0);
    // A null picture counts as the same. Below, equal names outweigh the different texture numbers
    // 1 and 2.
    EXPECT_TRUE(a.IsSameImage(nullptr));
    EXPECT_FALSE(a.IsSameImage(&b));
    a.m_strName = b.m_strName = "same";
    EXPECT_TRUE(a.IsSameImage(&b));
}

// Forwards, the first picture is shown up to and including 0.5 and the second one after it;
// backwards the two swap roles. A rate below 0 counts as arrived and shows the picture at the end.
TEST(ImageInfo, StepsOverInTheMiddleAndBlendsThePiece) {
    tagImageInfo from, to, shown;
    from.SetImageInfo(1, CFRect(0, 0, 10, 10), 64, 64, 0);
    to.SetImageInfo(2, CFRect(20, 0, 40, 10), 128, 64, VIEWFLIP_Y);
    struct {
        double rate;
        int forward, backward;
    } const cases[] = {{-0.1, 2, 1}, {0, 1, 2}, {0.5, 1, 2}, {0.5000001, 2, 1}, {1, 2, 1}};
    for (auto const& [rate, forward, backward] : cases) {
        shown.SetLerp(&from, &to, rate, false);
        EXPECT_EQ(shown.m_nTexture, forward) << rate;
        shown.SetLerp(&from, &to, rate, true);
        EXPECT_EQ(shown.m_nTexture, backward) << rate;
    }
    // Backwards from the second piece, a quarter of the way takes the left edge from 20 to 15 and
    // the right edge from 40 to 32.5.
    shown.SetLerpSize(&from, &to, 0.25, true);
    EXPECT_EQ(shown.m_rcSrc, CFRect(15, 0, 32.5, 10));
    EXPECT_EQ(shown.m_nTexture, 1);
    // Without a first key there is nothing to blend, so the second key is taken even at rate 0.
    shown.SetLerp(nullptr, &to, 0, false);
    EXPECT_EQ(shown.m_nTexture, 2);
}

// Numbers are blended in both directions, but the pivot, the flags and the reserved code come from
// the second key even in reverse. Half of 255 is cut down to 127, which gives 0x7F in the channels
// that differ. The time belongs to the target and stays 5.
TEST(MoveInfo, BlendsButTakesPointsAndCodeFromTheSecondKey) {
    tagMoveInfo from = KeyWithColor(0xFF000000), to = KeyWithColor(0x00FF00FF), shown;
    from.SetMoveInfo({0, 0}, false);
    to.SetMoveInfo({100, 40}, true);
    to.SetRotate(2, {3, 4}, false);
    to.SetReserved(7);
    to.SetTime(9);
    shown.SetTime(5);
    for (bool const reverse : {false, true}) {
        shown.SetLerp(&from, &to, 0.5, reverse);
        EXPECT_EQ(shown.m_nColor, 0x7F7F007Fu);
        EXPECT_EQ(shown.m_ptPos, CFPoint(50, 20));
        EXPECT_EQ(shown.m_fRotate, 1);
        EXPECT_EQ(shown.m_ptRotatePos, CFPoint(3, 4));
        EXPECT_TRUE(shown.m_bToPos && !shown.m_bToRotate && shown.m_nReserved == 7 && shown.m_dTime == 5);
    }
    shown.SetAlphaColor(0);
    EXPECT_EQ(shown.GetColor(), 0u);
}

// Relative positions count from the area's corner (100, 50) and relative pivots from its centre
// (200, 150), so (10, 5) becomes (110, 55). The way back is run with the same key as source and
// target, which has to work in place. An empty area has no corner or centre to count from, so both
// values stay relative.
TEST(MoveInfo, IsBroughtIntoTheFormsAskedFor) {
    CFRect const area(100, 50, 300, 250);
    tagMoveInfo key, out;
    key.SetMoveInfo({10, 5}, false);
    key.SetRotate(1, {0, 0}, false);
    out.SetMoveInfoMRTF(&key, area, true, true);
    EXPECT_EQ(out.m_ptPos, CFPoint(110, 55));
    EXPECT_EQ(out.m_ptRotatePos, CFPoint(200, 150));
    out.SetMoveInfoMRTF(&out, area, false, false);
    EXPECT_EQ(out.m_ptPos, CFPoint(10, 5));
    EXPECT_EQ(out.m_ptRotatePos, CFPoint(0, 0));
    out.SetMoveInfoMRTF(&key, CFRect(), true, true);
    EXPECT_FALSE(out.m_bToPos || out.m_bToRotate);
}

TEST(MoveInfoLists, AddInsertAndChangeKeys) {
    CVMoveInfo keys;
    EXPECT_EQ(keys.AddMoveInfo(1, {10, 20}, true), 0);
    // Inserting at the index just past the end appends, and a null key adds a default one.
    // Changing needs an entry that exists, so index 2 fails in a list of two.
    EXPECT_TRUE(keys.InsertMoveInfo(1, nullptr));
    EXPECT_FALSE(keys.InsertMoveInfo(3, nullptr));
    EXPECT_FALSE(keys.ChangeMoveInfo(-1, 2.0));
    EXPECT_FALSE(keys.ChangeMoveInfo(2, 2.0));
    EXPECT_TRUE(keys.ChangeMoveInfo(1, 2.0, {5, 5}, false));
    EXPECT_EQ(keys[1].m_dTime, 2);

    CPVMoveInfo timed;
    EXPECT_EQ(timed.AddMoveInfo(1.5, {10, 20}, true), 0);
    // The time in front of the pair and the key's own m_dTime are separate: changing the key
    // leaves 1.5 in place.
    EXPECT_TRUE(timed.ChangeMoveInfo(0, 3.0));
    EXPECT_EQ(timed[0].first, 1.5);
    EXPECT_EQ(timed[0].second.m_dTime, 3);

    // The second of two columns, from the area's corner.
    CFRect const area(100, 200, 300, 400);
    for (bool const absolute : {true, false}) {
        int const index = keys.AddMoveInfo(0, InsertType_AreaToCutLeftRight, InsertType_None, area, {1, 0}, {2, 1},
                                           CFPoint(), {20, 20}, true, true, absolute);
        // FindPos gives the expected place, so this checks just the form in which it is stored: as
        // it is, or less the area's corner.
        CFPoint const pos = CFPosInfo::FindPos(InsertType_AreaToCutLeftRight, InsertType_None, area, {1, 0}, {2, 1},
                                               CFPoint(), {20, 20}, true, true);
        EXPECT_EQ(keys[index].m_ptPos, absolute ? pos : pos - area.TopLeft());
    }
}

// Entries stay in the order in which they were added, so time 2 remains ahead of time 1. Writing
// to index 3 of a list of two fills the gap and makes four entries.
TEST(ImageLists, KeepTheirOrderAndGrow) {
    CPVImageInfo images;
    EXPECT_EQ(images.AddImageInfo(2.0, 4, 8, 8), 0);
    EXPECT_EQ(images.AddImageInfo(1.0, "b"), 1);
    tagImageInfo* image = nullptr;
    double time = 0;
    ASSERT_TRUE(images.BeginImageInfo(time, &image));
    EXPECT_EQ(time, 2);
    EXPECT_TRUE(images.AddOverImageInfo(3, &image));
    EXPECT_EQ(images.TotalImageInfo(), 4);
    EXPECT_TRUE(images.ChangeImageInfo(1, 5, {0, 0, 4, 4}, 0, 0));
    EXPECT_EQ(images[1].first, 1);
    EXPECT_EQ(images[1].second.m_nTexture, 5);
}

// The flags name the edges that are kept: with right and bottom, a size of 20 x 10 leaves (80, 90)
// as the top left corner. An axis without a flag keeps its extent, so 0 changes nothing, and
// LRTB_LEFT alone sets x to 10 and 40 but leaves y at 0 to 100.
TEST(DrawInfo, PlacesItselfByFlags) {
    struct {
        int flags;
        CFRect expected;
    } const sized[] = {
        {LRTB_RIGHT | LRTB_BOTTOM, {80, 90, 100, 100}}, {LRTB_CENTER, {40, 45, 60, 55}}, {0, {0, 0, 100, 100}}};
    for (auto const& [flags, expected] : sized) {
        tagDrawInfo record;
        record.SetDrawInfo(0, 0, 100, 100);
        record.SetDrawInfo(20, 10, flags);
        EXPECT_EQ(record.m_rcDst, expected);
    }
    tagDrawInfo record;
    record.SetDrawInfo(0, 0, 100, 100);
    record.SetDrawInfo({10, 20}, 30, 40, LRTB_LEFT);
    EXPECT_EQ(record.m_rcDst, CFRect(10, 0, 40, 100));
}

TEST(DrawInfo, FindsItsPoints) {
    tagDrawInfo record;
    EXPECT_EQ(record.GetRotateTrue(), CFPoint());
    record.SetDrawInfo(100, 50, 300, 250);
    record.SetRotate(0, {10, -20}, false);
    record.SetScale(2, 0.5, {});
    // The pivot's offset is scaled with the area: (200, 150) plus (10 * 2, -20 * 0.5) is (220,
    // 140). GetRotateFalse returns the offset as it was set.
    EXPECT_EQ(record.GetRotateTrue(), CFPoint(220, 140));
    EXPECT_EQ(record.GetRotateFalse(), CFPoint(10, -20));
    record.SetScale(2, 2, {});
    // Doubling 200 x 200 about the centre (200, 150) gives (0, -50, 400, 350). With the centre
    // moved to the top left corner, that corner stays put.
    EXPECT_EQ(record.GetScaleArea(), CFRect(0, -50, 400, 350));
    record.SetCenter({100, 50});
    EXPECT_EQ(record.GetScaleDstArea(), CFRect(100, 50, 500, 450));

    // These convert between the two forms about the centre (200, 150), without the scale. With no
    // area the point comes back unchanged and stays relative.
    EXPECT_EQ(record.SetRotateTrue(1, {5, 5}, false), CFPoint(205, 155));
    EXPECT_EQ(record.SetRotateFalse(1, {205, 155}, true), CFPoint(5, 5));
    record.Clear();
    EXPECT_EQ(record.SetRotateTrue(1, {5, 5}, false), CFPoint(5, 5));
    EXPECT_FALSE(record.m_bToRotate);
}

TEST(DrawInfo, TakesAKeyAndWritesOne) {
    tagDrawInfo record;
    tagMoveInfo key = KeyWithColor(0x80FFFFFF), out;
    // A record without an area ignores the key, including its colour.
    EXPECT_EQ(record.SetMove(&key, &out, nullptr, true), CFPoint());
    EXPECT_EQ(record.GetAlpha(), 255);

    record.SetDrawInfo(100, 50, 300, 250);
    record.SetAlphaColor(0xFF102030);
    // The absolute target (110, 60) is a step of (10, 10) from (100, 50), and the pivot at the
    // centre goes along. The alpha values are multiplied, and white leaves the record's other
    // channels as they are.
    key.SetMoveInfo({110, 60}, true);
    key.SetRotate(1, {}, false);
    EXPECT_EQ(record.SetMove(&key, &out, nullptr, true), CFPoint(210, 160));
    EXPECT_EQ(record.GetColor(), 0x80102030u);
    EXPECT_EQ(out.m_ptPos, CFPoint(10, 10));
    EXPECT_EQ(out.m_ptRotatePos, CFPoint(210, 160));
    // Colour 0 in a key means no change, so the record keeps its own. The step of 30 is held back
    // by the bounds: the right edge is at 310 and may reach 320, so it moves by 10.
    key.SetAlphaColor(0);
    key.SetMoveInfo({30, 0}, false);
    CFRect const bounds(0, 0, 320, 400);
    EXPECT_EQ(record.SetMove(&key, nullptr, &bounds, true), CFPoint(220, 160));
    EXPECT_EQ(record.GetColor(), 0x80102030u);

    record.SetDrawInfo(100, 50, 300, 250);
    record.SetRotate(1, {}, false);
    record.MakeMoveInfoMRTF(&out, false, true);
    EXPECT_EQ(out.m_ptPos, CFPoint());
    EXPECT_EQ(out.m_ptRotatePos, CFPoint(200, 150));
    // The extra step of (10, 0) goes into both the place and the pivot, and the position is now
    // written in absolute form.
    record.MakeMoveInfoMRTF(&out, {10, 0}, false, true, true);
    EXPECT_EQ(out.m_ptPos, CFPoint(110, 50));
    EXPECT_EQ(out.m_ptRotatePos, CFPoint(210, 150));
}

TEST(DrawInfo, BlendsOnlyWithAnArea) {
    tagDrawInfo from, to, shown;
    from.SetDrawInfo(0, 0, 100, 100);
    to.SetDrawInfo(100, 100, 300, 200);
    shown.SetLerp(&from, &to, 0.5, false);
    // Blending doesn't bring a record without an area into view. It needs a size first, and any
    // will do, since the blend replaces it.
    EXPECT_FALSE(shown.IsDraw());
    shown.SetDrawInfo(1, 1);
    shown.SetLerp(&from, &to, 0.5, false);
    EXPECT_EQ(shown.m_rcDst, CFRect(50, 50, 200, 150));
    shown.SetLerp(&from, &to, 0.25, true);
    EXPECT_EQ(shown.m_rcDst, CFRect(75, 75, 250, 175));
    shown.SetLerp(nullptr, &to, 0, false);
    EXPECT_EQ(shown.m_rcDst, to.m_rcDst);
}

TEST(AreaInfo, FollowsTheFitAndItsBounds) {
    // These tests have no fixture, so each one that depends on the global fit sets it up itself.
    // The object needs a name to last until the end of the test.
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    gtResizeInfo.SetReSizeInfo(480, 800, 720, 1280, LRTB_CENTER);
    tagAreaInfo area;
    EXPECT_EQ(area.SetMove({5, 5}, true, nullptr, false), CFPoint(5, 5));
    area.m_rcDst = {150, 0, 190, 40};
    // Writing to m_rcDst directly leaves the window area behind, so it has to be fitted by hand:
    // 150 * 1.5 = 225 and 40 * 1.5 + 40 = 100.
    area.SetReSize();
    EXPECT_EQ(area.GetDstResizeArea(), CFRect(225, 40, 285, 100));
    CFRect const bounds(0, 0, 200, 200);
    // The right edge at 190 may go no further than 200, which leaves 10 of the 30. The area then
    // spans 160 to 200, and cutting it at 180 gives 240 to 270 in the window.
    EXPECT_EQ(area.SetMove({30, 0}, false, &bounds, false), CFPoint(10, 0));
    EXPECT_FALSE(area.SetClipArea({0, 0, 180, 200}, false));
    EXPECT_TRUE(area.SetClipArea({0, 0, 180, 200}, true));
    EXPECT_EQ(area.GetDstResizeArea(), CFRect(240, 40, 270, 100));
    EXPECT_FALSE(area.SetClipArea({300, 300, 400, 400}, true));

    area.m_rcDst = {0, 0, 100, 50};
    area.SetScale(2, 2, {10, 0});
    // The offset (10, 0) is added to whichever centre is in use: (50, 25) from the area itself, or
    // (20, 20) once it has been set.
    EXPECT_EQ(area.GetScaleCenter(), CFPoint(60, 25));
    area.SetCenter({20, 20});
    EXPECT_EQ(area.GetScaleCenter(), CFPoint(30, 20));
}

TEST(TextInfo, IsPlacedByTheFitAndByKeys) {
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    gtResizeInfo.SetReSizeInfo(480, 800, 720, 1280, LRTB_CENTER);
    tagTextInfo text;
    text.m_nSecondTag = 4;
    text.SetClipArea({0, 0, 9, 9}, true);
    tagMoveInfo key = KeyWithColor(0x40FFFFFF);
    key.SetMoveInfo({10, 20}, true);
    key.SetScale(2, 3, {});
    // The text is placed at the key's absolute point, which the fit turns into 10 * 1.5 = 15 and
    // 20 * 1.5 + 40 = 70, although the step returned is zero. Clear removes the place but keeps
    // the tag and the clip area.
    EXPECT_EQ(text.SetMove(&key, nullptr, nullptr, false), CFPoint());
    EXPECT_EQ(text.GetResizePos(), CFPoint(15, 70));
    EXPECT_EQ(text.GetAlpha(), 0x40);
    EXPECT_EQ(text.GetScaleY(), 3);
    text.Clear();
    EXPECT_TRUE(text.m_nSecondTag == 4 && text.GetClipArea().IsUsable() && text.GetPos().IsClear());
}

TEST(DrawImageInfo, IsFittedWithItsPicture) {
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    tagDrawImageInfo from, to;
    from.SetDrawImageInfo(3, {10, 20}, {0, 0, 64, 32}, 0, 0, 0);
    EXPECT_EQ(from.m_rcResizeDst, CFRect(10, 20, 74, 52));
    EXPECT_EQ(from.m_ptTexSize, CFPoint(64, 32));
    EXPECT_FALSE(from.SetClipArea({0, 0, 5, 5}, true));
    EXPECT_FALSE(from.IsDraw());

    to.SetDrawImageInfoScale(4, {100, 100, 300, 200}, {0, 0, 64, 32}, 0, 0, 0);
    // The piece keeps its size of 64 x 32 from the area's corner, and the scale stays 1.
    EXPECT_EQ(to.m_rcDst, CFRect(100, 100, 164, 132));
    EXPECT_EQ(to.m_ptScale, CFPoint(1, 1));

    tagDrawImageInfo shown = from;
    shown.SetLerp(&from, &to, 0.6, false);
    EXPECT_EQ(shown.m_nTexture, 4);
    shown.SetLerp(&from, &to, 0.6, true);
    EXPECT_EQ(shown.m_nTexture, 3);
    // The picture is that of the key being approached, even this early. The hidden first record
    // still lends its m_rcDst: a quarter of the way from 10 to 100 is 32.5, and from 74 to 164 it
    // is 96.5.
    shown.SetLerpImageEnd(&from, &to, 0.25, false);
    EXPECT_EQ(shown.m_nTexture, 4);
    EXPECT_EQ(shown.m_rcResizeDst, CFRect(32.5, 40, 96.5, 72));
}

TEST(DrawLists, AddAndChangeRecords) {
    CPVDrawInfo places;
    // Equal times are allowed and make separate entries. Changing one leaves its time alone.
    EXPECT_EQ(places.AddDrawInfo(2.0, {1, 2}, 3, 4), 0);
    EXPECT_EQ(places.AddDrawInfo(2.0, {1, 2, 3, 4}), 1);
    EXPECT_FALSE(places.ChangeDrawInfo(2, CFRect()));
    EXPECT_TRUE(places.ChangeDrawInfo(1, {5, 6}, 7, 8));
    EXPECT_EQ(places[1].second.m_rcDst, CFRect(5, 6, 12, 14));
    EXPECT_EQ(places[1].first, 2);

    CPVDrawImageInfo pictures;
    EXPECT_EQ(pictures.AddDrawImageInfo(0.5, 3, {10, 20}, {0, 0, 64, 32}, 64, 32), 0);
    tagDrawImageInfo* added = nullptr;
    EXPECT_EQ(pictures.AddDrawImageInfo(0.5, &added), 1);
    EXPECT_EQ(added->m_nTexture, tagImageInfo::kNoTexture);
    EXPECT_TRUE(pictures[0].second.IsDraw());
    EXPECT_EQ(pictures[0].first, 0.5);
}

}  // namespace
