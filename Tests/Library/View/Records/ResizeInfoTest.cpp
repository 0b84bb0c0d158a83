/*
 * Checks how a design area is fitted into a window and how points, areas, scales and touches are
 * converted between the two. Most tests start from Portrait, whose numbers can be followed by
 * hand: a design point is multiplied by 1.5, moved down by 40 and, for coordinates that run
 * upwards, subtracted from 1280, so (100, 200) becomes (150, 340) and then (150, 940). Inverse
 * conversions are fed such results and must return the starting values. Tables keep the cases
 * short, and the trace or message names the failing entry.
 */
#include "Library/View/Records/ResizeInfo.h"

#include <gtest/gtest.h>

#include "Tests/Support/Plane.h"

namespace {

// kNone stands for a zero point and also for "no parent size" or "no anchor" in the calls below.
constexpr CFPoint kPos(100, 200), kSize(50, 60), kMiddle(0.5, 0.5), kOne(1, 1), kNone;
/// Differs from the centre on both axes, and between them.
constexpr CFPoint kAnchor(0.25, 0.75);
// Its height of 100 is less than the y of kPos, so flipping within the parent gives negative
// results, such as 100 - 200 = -100.
constexpr CFPoint kParent(200, 100);

/// 480 x 800 in 720 x 1280: scale 1.5, with margins of 40 above and below.
tagResizeInfo Portrait() {
    tagResizeInfo fit;
    fit.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
    fit.SetTransInfo(480, 800, 720, 1280, LRTB_CENTER);
    return fit;
}

/// The same fit in direct mode.
tagResizeInfo Direct() {
    tagResizeInfo fit;
    // After this call GetReSize, ResizePos and TouchPos do the fitting themselves; after
    // SetTransInfo they return design coordinates, as ASavedFitEndsDirectMode checks.
    fit.SetReSizeInfo(480, 800, 720, 1280, LRTB_CENTER);
    return fit;
}

TEST(ResizeInfo, FitsTheDesignAreaByItsFlags) {
    struct {
        CFPoint design, window;
        int flags;
        CFRect fitted;
        CFPoint scale;
    } const cases[] = {
        {{480, 800}, {720, 1280}, LRTB_CENTER, {0, 40, 720, 1240}, {1.5, 1.5}},
        {{480, 800}, {1280, 720}, LRTB_CENTER, {424, 0, 856, 720}, {0.9, 0.9}},
        {{480, 800}, {480, 800}, LRTB_CENTER, {0, 0, 480, 800}, {1, 1}},
        {{480, 800}, {720, 1280}, 0, {0, 0, 720, 1280}, {1.5, 1.6}},
        {{480, 800}, {720, 1280}, LRTB_ALL, {0, 0, 720, 1200}, {1.5, 1.5}},
        {{480, 800}, {720, 1280}, LRTB_BOTTOM, {0, 80, 720, 1280}, {1.5, 1.5}},
        {{480, 800}, {1280, 720}, LRTB_RIGHT | LRTB_BOTTOM, {848, 0, 1280, 720}, {0.9, 0.9}},
        {{320, 480}, {480, 800}, RESIZE_UNSCALED | LRTB_CENTER, {80, 160, 400, 640}, {1, 1}},
        {{320, 480}, {480, 800}, RESIZE_UNSCALED | LRTB_RIGHT | LRTB_TOP, {160, 0, 480, 480}, {1, 1}},
        {{960, 640}, {480, 800}, RESIZE_UNSCALED, {0, 240, 480, 560}, {0.5, 0.5}},  // too large to stay unscaled
        {{0, 0}, {720, 1280}, LRTB_CENTER, {0, 0, 720, 1280}, {1, 1}},
        {{480, 800}, {0, 0}, LRTB_CENTER, {0, 0, 480, 800}, {1, 1}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        tagResizeInfo fit;
        // With an edge or centre flag both axes share the smaller ratio: 480 x 800 in 1280 x 720
        // gives min(2.67, 0.9) = 0.9, an area 432 wide and a margin of (1280 - 432) / 2 = 424.
        // Flags of 0 stretch each axis by its own ratio. RESIZE_UNSCALED keeps scale 1 as long as
        // the design fits, and a zero size on either side also gives scale 1.
        fit.SetTransInfo(c.design.x, c.design.y, c.window.x, c.window.y, c.flags);
        EXPECT_TRUE(PointNear(fit.m_cTransResizeArea.TopLeft(), c.fitted.TopLeft(), 1e-3f));
        EXPECT_TRUE(PointNear(fit.m_cTransResizeArea.BottomRight(), c.fitted.BottomRight(), 1e-3f));
        EXPECT_TRUE(PointNear(fit.m_cTransResizeScale, c.scale));
        // Where the sizes agree or one is missing there is nothing to convert, and the position
        // type stays 0.
        bool const sameSize = c.design == c.window || c.design.IsClear() || c.window.IsClear();
        EXPECT_EQ(fit.GetPosType(), sameSize ? 0 : POSTYPE_RESIZE);
    }
}

TEST(ResizeInfo, RefitsWithOneNewSize) {
    tagResizeInfo fit = Portrait();
    EXPECT_EQ(fit.ResizeInfo(),
              "O[480.000000:800.000000],W[720.000000:1280.000000],R[0.000000:40.000000:720.000000:1240.000000]");
    fit.InsertPosType(POSTYPE_NOTEXSCALE);
    fit.ChangeWinArea(480, 1000, LRTB_BOTTOM);
    // The ratios are 1 and 1.25, so the area stays 800 high and, at the bottom of 1000, starts at
    // 200. The refit also drops the POSTYPE_NOTEXSCALE inserted before.
    EXPECT_EQ(fit.m_cTransResizeArea.TopLeft().GetIntPointY(), 200);
    EXPECT_EQ(fit.GetPosType(), POSTYPE_RESIZE);
    fit.ChangeOriginArea(960, 480, 0);
    // Flags of 0 keep the earlier LRTB_BOTTOM here instead of stretching: 960 x 480 is halved to
    // 480 x 240 and ends at 1000.
    EXPECT_EQ(fit.m_cTransResizeArea, CFRect(0, 760, 480, 1000));
    EXPECT_FALSE(fit.IsPortraitOrLandscape());
    EXPECT_TRUE(fit.IsWinPortraitOrLandscape());
}

TEST(ResizeInfo, OnlyTheFirstPlainFitIsSaved) {
    tagResizeInfo fit = Direct();
    fit.SetReSizeInfo(480, 800, 960, 1600, LRTB_CENTER);
    // GetTransformPos follows the latest fit, scale 2 without margins, while PosResize_LRTBTo
    // still uses the first one: 200 * 1.5 + 40 = 340.
    EXPECT_EQ(fit.GetTransformPos(kPos), CFPoint(200, 400));
    EXPECT_EQ(fit.PosResize_LRTBTo(kPos), CFPoint(150, 340));
}

TEST(ResizeInfo, PlacesBothAreasInTheFrame) {
    tagResizeInfo fit;
    fit.SetWinInfo(1000, 1000, LRTB_CENTER);
    fit.SetReSizeInfo(200, 200, 800, 400, LRTB_CENTER);
    EXPECT_EQ(fit.m_cOriginArea, CFRect(400, 400, 600, 600));
    // The design is doubled to 400 x 400, limited by the height of 400, and centred in the frame
    // of 1000, hence 300 to 700 on both axes.
    EXPECT_EQ(fit.m_cResizeArea, CFRect(300, 300, 700, 700));
}

TEST(ResizeInfo, AZeroExtentClearsTheRecord) {
    tagResizeInfo fit = Portrait();
    fit.SetReSizeInfo(480, 0, 720, 1280, LRTB_TOP);
    EXPECT_TRUE(fit.m_cTransResizeArea.IsEmpty());
    // The LRTB_TOP passed in is not kept: clearing puts back the default flags, and the transform
    // set by Portrait is lost too.
    EXPECT_EQ(fit.m_nResizeFlags, LRTB_CENTER);
    EXPECT_EQ(fit.GetTransform(), TRANSFORM_LEFTTOP_LRTB);
    EXPECT_FALSE(fit.IsResize());
    EXPECT_TRUE(fit.IsTransResize());
    EXPECT_NEAR(fit.m_fFlingVelocity, 1194.90, 0.01);
}

TEST(ResizeInfo, DirectModeClipsAndMaps) {
    tagResizeInfo fit = Direct();
    CFRect const area(-20, 0, 80, 100), texture(0, 0, 100, 100), clip(0, 0, 480, 50);
    CFRect out;
    // An empty area comes back empty, without the top margin of 40 being added to it.
    EXPECT_EQ(fit.GetReSize(CFRect()), CFRect());
    EXPECT_EQ(fit.GetReSize(area), CFRect(0, 40, 120, 190));
    // An area wholly outside the design collapses to no size at the fitted origin instead of
    // turning inside out.
    EXPECT_EQ(fit.GetReSize(CFRect(500, 0, 600, 10)), CFRect(0, 40, 0, 40));
    EXPECT_EQ(fit.GetReSize(area, clip), CFRect(0, 40, 120, 115));
    EXPECT_EQ(fit.GetReSize(area, texture, out), CFRect(0, 40, 120, 190));
    // The 20 units cut off at the left of the area are cut off the texture as well, so the two
    // still match.
    EXPECT_EQ(out, CFRect(20, 0, 100, 100));
    EXPECT_EQ(fit.GetReSize(area, texture, clip, out), CFRect(0, 40, 120, 115));
    EXPECT_EQ(out, CFRect(20, 0, 100, 50));
    // Halved about its right edge, the area lies wholly inside.
    EXPECT_EQ(fit.GetReSize(area, texture, 0.5f, 0.5f, {80, 0}, out), CFRect(-30, 40, 120, 190));
    // The scale serves only to decide what to clip: about x = 80 the area shrinks to 30 to 80,
    // inside the design, so nothing is cut. The returned area is fitted without the halving, -20 *
    // 1.5 = -30.
    EXPECT_EQ(out, texture);

    // The last argument decides whether the margin is added: 200 * 1.5 is 300 without it and 340
    // with it.
    EXPECT_EQ(fit.ResizePos(kPos, false), CFPoint(150, 300));
    EXPECT_EQ(fit.ResizePos(kPos, {2, 1}, true), CFPoint(300, 340));
    EXPECT_EQ(fit.TouchWinPos(kPos), CFPoint(150, 340));
    // Touches arrive in design units stretched over the whole window, 1.5 across and 1.6 down. The
    // fitted point (150, 340) is therefore touched at (150 / 1.5, 340 / 1.6) = (100, 212.5);
    // TouchPos goes the other way and leaves the window point in m_cTouchWinPos.
    EXPECT_TRUE(PointNear(fit.TouchOriginPos(kPos), {100, 212.5}));
    EXPECT_TRUE(PointNear(fit.TouchPos({100, 212.5}), kPos));
    EXPECT_TRUE(PointNear(fit.m_cTouchWinPos, {150, 340}));
}

TEST(ResizeInfo, ASavedFitEndsDirectMode) {
    tagResizeInfo fit = Portrait();
    CFRect const area(-20, 0, 80, 100), texture(0, 0, 100, 100), clip(-50, 0, 480, 50);
    CFRect out;
    EXPECT_EQ(fit.GetReSize(area), area);
    EXPECT_EQ(fit.GetReSize(area, texture, out), area);
    EXPECT_EQ(out, texture);
    // The clip reaches out to -50, but the result starts at 0: it is cut by the design area too.
    // Without a clip, as above, the area stays whole.
    EXPECT_EQ(fit.GetReSize(area, clip), CFRect(0, 0, 80, 50));
    EXPECT_EQ(fit.GetReSize(area, texture, clip, 0.5f, 0.5f, {80, 0}, out), CFRect(0, 0, 80, 50));
    EXPECT_EQ(fit.ResizePos(kPos, true), kPos);
    EXPECT_EQ(fit.TouchPos(kPos), kPos);
}

TEST(ResizeInfo, ConvertsPoints) {
    tagResizeInfo const fit = Portrait();
    CFPoint const twice(2, 2), window(720, 1280);
    struct {
        CFPoint actual, expected;
    } const cases[] = {
        {fit.GetTransformPos_LRTBToLRBT(kPos), {150, 940}},
        {fit.GetOriginalPos_LRTBFromLRBT({150, 940}), kPos},
        {fit.GetTransformPos_LRTBToLRBT(kPos, {400, 400}, {800, 1200}), {200, 600}},
        {fit.GetOriginalPos_LRTBFromLRBT({200, 600}, {400, 400}, {800, 1200}), kPos},
        {fit.GetTransformPos_LRTBToLRBT(CFRect(kPos, kSize), LRTB_CENTER), {187.5, 895}},
        {fit.GetTransformPos_LRTBToLRBT(kPos, kSize, LRTB_CENTER), {175, 910}},
        {fit.GetOriginalPos_LRTBFromLRBT({187.5, 895}, kSize, LRTB_CENTER), kPos},
        {fit.GetOriginalPos_LRTBFromLRBT(CFRect(150, 850, 225, 940), 0), kPos},
        {fit.GetPos_LRTBToLRBT({10, 20}), {10, 1260}},
        {fit.GetPos_LRTBToLRBT(kPos, kSize, LRTB_CENTER), {125, 570}},
        {fit.GetPos_LRTBFromLRBT({125, 570}, kSize, LRTB_CENTER), kPos},
        {fit.ConvertPos_LRTBToLRBT(kNone, {100, 50}, {480, 800}), {50, 775}},
        {fit.ConvertPos_LRTBFromLRBT({50, 775}, {100, 50}, {480, 800}), kNone},
        {fit.Pos_LRTBToLRBT(kPos), {100, 640}},
        {fit.Pos_LRTBFromLRBT({100, 640}), kPos},
        {fit.PosAnchorScale(CFRect(kPos, kSize), kAnchor, twice), {125, 290}},
        {fit.AreaAnchorScale(CFRect(kPos, kSize), kAnchor, twice).TopLeft(), {75, 110}},
        {fit.PosLeftTop_LRTBToLRBT(kPos, kMiddle, kSize, false), {125, 610}},
        {fit.PosScaleCenter_LRTBToLRBT(kPos, kNone, kSize, twice, CFPoint(300, 300), true), {50, 40}},
        {fit.TransPos(kPos), {150, 940}},
        {fit.OriginPos({150, 940}), kPos},
        {fit.Origin_LRTB({150, 340}, kNone, false), kPos},
        {fit.Origin_LRTBFromLRBT({150, 940}, window, false), {100, 680}},
        {fit.Origin_LRTBFromLRBT({100, 640}, kNone, false), kPos},  // not fitted: no size means the design size
    };
    // Conversions that look alike differ in what they scale. For the centre of an area, the
    // rectangle form fits the size too, 100 * 1.5 + 75 / 2 = 187.5, while the form with a separate
    // size adds it unscaled, 150 + 25 = 175. GetPos_LRTBToLRBT flips a bare point in the window
    // height, 1280 - 20, but a sized one in the design height, 800 - 230.
    for (auto const& c : cases) EXPECT_TRUE(PointNear(c.actual, c.expected)) << "case " << &c - cases;
}

TEST(ResizeInfo, TakesPlacedAreasBack) {
    tagResizeInfo const fit = Portrait();
    CFPoint const scale(2, 3);
    // Unequal scales and an off-centre anchor make swapped axes show up.
    CFRect const area(kPos, kSize), scaled(kPos, kSize * scale);
    EXPECT_EQ(fit.Area_LRTB(fit.PosLeftTop_LRTB(kPos, kAnchor, kSize, false), kAnchor, kSize), area);
    EXPECT_EQ(fit.AreaResize_LRTBFromLRBT({187.5, 895}, kMiddle, kSize), area);
    EXPECT_EQ(
        fit.AreaResizeScale_LRTB(fit.PosResizeScaleLeftTop_LRTB(kPos, kAnchor, kSize, scale), kAnchor, kSize, scale),
        scaled);

    CFPoint const fitted = fit.PosResizeScaleLeftTop_LRTBToLRBT(kPos, kAnchor, kSize, scale);
    EXPECT_EQ(fit.Origin_LRTBFromLRBT(fitted, kAnchor, kSize, scale, kNone, false), scaled);
    // With true as the last argument the parent size has no effect, so the result equals that of
    // the call without a parent.
    EXPECT_EQ(fit.Origin_LRTBFromLRBT(fitted, kAnchor, kSize, scale, kParent, true), scaled);
    CFPoint const inParent = fit.PosLeftTop_LRTBToLRBT(kPos, kAnchor, kSize, kParent, false);
    EXPECT_EQ(fit.Origin_LRTBFromLRBT(inParent, kAnchor, kSize, kNone, kParent, false), area);

    // In upward coordinates the top edge has the larger y: 1280 - 340 = 940 for the top and 1280 -
    // 430 = 850 for the bottom.
    EXPECT_EQ(fit.TransArea(area), CFRect(150, 850, 225, 940));
    EXPECT_EQ(fit.OriginArea({150, 850, 225, 940}), area);
}

TEST(ResizeInfo, TransformsByEveryType) {
    struct {
        int type;
        CFPoint fitted, inParent, unfitted;
    } const cases[] = {
        {TRANSFORM_LEFTTOP_LRTB, {168.75, 407.5}, {112.5, 285}, {112.5, 245}},
        {TRANSFORM_LEFTTOP_LRTBTOLRBT, {168.75, 917.5}, {112.5, -115}, {112.5, 1065}},
        {TRANSFORM_CENTER_LRTBTOLRBT, {131.25, 962.5}, {87.5, -85}, {87.5, 1095}},
        {TRANSFORM_CENTER_LRBT, {131.25, 317.5}, {87.5, 185}, {87.5, 185}},
        {TRANSFORM_LEFTBOTTOM_LRBT, {168.75, 272.5}, {112.5, 155}, {112.5, 155}},
        {9, {168.75, 407.5}, {112.5, 285}, {112.5, 245}},
    };
    tagResizeInfo const fit = Portrait();
    for (auto const& c : cases) {
        SCOPED_TRACE(c.type);
        CFPoint scale = kOne;
        // The type says which point of the area kPos is and which way y runs. For
        // TRANSFORM_LEFTTOP_LRTBTOLRBT the anchor lies at (100 + 0.25 * 50, 200 + 0.25 * 60) =
        // (112.5, 215), and flipping in the parent gives 100 - 215 = -115. An unknown type such as
        // 9 acts as TRANSFORM_LEFTTOP_LRTB.
        EXPECT_EQ(fit.Transform(c.type, scale, kPos, kAnchor, kSize, kParent, false), c.inParent);
        EXPECT_EQ(fit.TransformNoResize(c.type, scale, CFRect(kPos, kSize), kAnchor, kNone), c.unfitted);
        // Neither a parent size nor TransformNoResize may touch the scale. The next calls share
        // this variable, so their check relies on it still being 1.
        EXPECT_EQ(scale, kOne);
        EXPECT_EQ(fit.Transform(c.type, scale, kPos, kAnchor, kSize, kNone, false), c.fitted);
        // Handed back, the fit scale is not applied twice.
        EXPECT_EQ(fit.Transform(c.type, scale, CFRect(kPos, kSize), kAnchor, kParent, true), c.fitted);
        EXPECT_EQ(scale, CFPoint(1.5, 1.5));
    }
}

TEST(ResizeInfo, TransformsBarePoints) {
    tagResizeInfo fit = Portrait();
    CFPoint scale;
    EXPECT_EQ(fit.Transform(scale, kPos, kNone, false), CFPoint(150, 940));
    // A parent size switches the fit off and flips within the parent, 100 - 200 = -100.
    EXPECT_EQ(fit.Transform(scale, kPos, kParent, false), CFPoint(100, -100));
    EXPECT_EQ(fit.Transform(TRANSFORM_LEFTTOP_LRTB, scale, kPos, kNone, false), CFPoint(150, 340));
    EXPECT_EQ(fit.TransformNoResize(TRANSFORM_LEFTTOP_LRTB, scale, kPos, kNone), CFPoint(100, 240));
    fit.SetPosType(0);
    // With position type 0 the point is only flipped in the window: 1280 - 200 = 1080.
    EXPECT_EQ(fit.Transform(scale, kPos, kNone, false), CFPoint(100, 1080));
}

TEST(ResizeInfo, TheTextureScaleAlwaysSizesButScalesOnlyWhenAllowed) {
    tagResizeInfo fit = Portrait();
    fit.SetTexInfo(0.5f, 0.5f);
    for (bool const leftOut : {false, true}) {
        // The flag stays set once inserted, so the round without it has to run first.
        if (leftOut) fit.InsertPosType(POSTYPE_NOTEXSCALE);
        CFPoint const expected = leftOut ? CFPoint(3, 1.5) : CFPoint(1.5, 0.75);
        CFPoint scale(2, 0);
        // The texture scale counts towards the size in both rounds: 50 * 0.5 * 2 * 1.5 = 75, half
        // of which is added to 150. A scale of 0 is taken as 1, so the height is 60 * 0.5 * 1.5 =
        // 45.
        EXPECT_EQ(fit.Transform(scale, kPos, kMiddle, kSize, kNone, false), CFPoint(187.5, 917.5));
        EXPECT_EQ(scale, expected);
        // Transform has written its result into the scale, so the input is set again.
        scale = {2, 0};
        EXPECT_EQ(fit.TransformScale(scale, kNone, false), CFPoint(leftOut ? 0.75 : 1.5));
        EXPECT_EQ(scale, expected);
        EXPECT_EQ(fit.ScaleResizeScale_LRBT({2, 1}), expected);
    }
}

TEST(ResizeInfo, ThePositionTypeChoosesTheConversion) {
    struct {
        int posType;
        CFPoint centre;
        float scale;
    } const cases[] = {
        {POSTYPE_RESIZE | POSTYPE_TRANS, {168.75, 917.5}, 0.75},
        {POSTYPE_RESIZE | POSTYPE_NOTEXSCALE, {168.75, 917.5}, 1.5},
        {POSTYPE_TRANSPOS, {162.5, 925}, 0.5},
        {POSTYPE_TRANS | POSTYPE_NOTEXSCALE, {112.5, 585}, 1},
        {0, kPos, 1},
    };
    tagResizeInfo fit = Portrait();
    fit.SetTexInfo(0.5f, 0.5f);
    for (auto const& c : cases) {
        SCOPED_TRACE(c.posType);
        fit.SetPosType(c.posType);
        CFPoint centre, scale;
        // (112.5, 215) is the centre of a 25 x 30 image, kSize at texture scale 0.5, with its
        // corner at kPos. POSTYPE_TRANSPOS fits only the corner and adds the unscaled half size,
        // 150 + 12.5 = 162.5, whereas POSTYPE_RESIZE fits the centre itself, 112.5 * 1.5 = 168.75.
        // Type 0 returns the corner.
        EXPECT_EQ(fit.MakeResizeCenterPos({112.5, 215}, kSize, centre, scale.x, scale.y), kSize);
        EXPECT_EQ(centre, c.centre);
        EXPECT_EQ(scale, CFPoint(c.scale));
        // Any of the types but 0 moves the corner to its fitted place; the size is never scaled
        // here.
        EXPECT_EQ(fit.MakeResizeArea({kPos, kSize}), CFRect(c.posType ? CFPoint(150, 340) : kPos, kSize));
    }
}

TEST(ResizeInfo, TimesMovesByTwoVelocities) {
    tagResizeInfo fit = Portrait();
    CFPoint const design(480, 800);
    // Sets a velocity at which the design diagonal takes a time of 1. MoveTime keeps its own
    // velocity, which is why it gives another time for the same distance.
    fit.MakeSetVelocity(1, design);
    EXPECT_FLOAT_EQ(fit.MoveSetTime(design), 1);
    EXPECT_FLOAT_EQ(fit.MoveSetTime(CFRect(kPos, design), 3, 3), 2);
    // A velocity of 0 falls back to the one set above; a given one is used directly, as in 50 / 10
    // = 5 on the next line.
    EXPECT_FLOAT_EQ(fit.MoveVelocityTime(0, kPos, kPos + design), 1);
    EXPECT_FLOAT_EQ(fit.MoveVelocityTime(10, {30, 40}), 5);
    EXPECT_NEAR(fit.MoveTime(design), 0.1952, 1e-4);
    EXPECT_NEAR(fit.SetMoveVelocity(0.05f), 238.98, 0.01);
    fit.ReSetMoveVelocity();
    EXPECT_NEAR(fit.MoveSetTime(design), 0.1952, 1e-4);
    EXPECT_EQ(fit.MakeVelocity(0, design), 0);
    // A time of 0 made the velocity 0, and a move then takes 0 instead of being divided by it.
    EXPECT_EQ(fit.MoveTime(100), 0);
}

TEST(ResizeInfo, MovesPointsBetweenResolutions) {
    tagResizeInfo const fit = Portrait();
    CFPoint const p(100, 100);
    struct {
        CFPoint actual, expected;
    } const cases[] = {
        {fit.TransPos(fit.FindResolution({0, 800}, LRTB_BOTTOM)), {0, 0}},
        {fit.TransPos(fit.FindResolution(kNone, LRTB_LEFT | LRTB_TOP)), {0, 1280}},
        {fit.Resolution(p, LRTB_LEFT | LRTB_BOTTOM), {109, 153.33}},
        {fit.Resolution(p, LRTB_RIGHT | LRTB_TOP), {91, 46.67}},
        {fit.FindResizeResolution(p), {100, 80}},
        {fit.FindOriginResolution(p, {320, 480}), {150, 151.11}},
        {fit.FindOriginResolution(p, {480, 800}), p},
        {fit.PosResolution(p, kNone, kSize), p},
        {fit.PosResolution(p, kParent, CFRect(kPos, kSize)), {125, 260}},
        {fit.PosResolution(p, kParent, kSize, kNone, false), {695, 1200}},
    };
    // FindResolution yields the design point that lands on the window's own edge: the bottom is at
    // 800 + 40 / 1.5 = 826.67, which TransPos maps to 0. PosResolution keeps the relative place:
    // (100, 100) in 200 x 100 is half across and fully down, so (125, 260) in the area at kPos.
    for (auto const& c : cases) EXPECT_TRUE(PointNear(c.actual, c.expected, 0.01f)) << "case " << &c - cases;
}

}  // namespace
