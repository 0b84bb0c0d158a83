/*
 * Checks how a tagFlax key stores, mirrors, blends and compares its values, and how a CPVFlax
 * track keeps such keys beside their times. Most tests fill keys through setters and read the
 * public members back, because the stored form can differ from the value passed in, as with flips
 * and angles. The geometry test goes further: key to affine or matrix, then to four vertices,
 * whose first corner is compared. Tests share no changing state, just the constant area.
 */
#include "Library/Flax/FlaxKey.h"

#include <string_view>

#include "Library/Base/Geometry/Affine.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

constexpr CFRect kArea(100, 100, 140, 120);

TEST(FlaxKey, SkewTurnsTheObjectOver) {
    struct {
        CFPoint skew;
        int flip;
        // `word` is the raw m_nFlip with its skew bits, `shown` is what GetFlip makes of both. A
        // skew bit cancels a view flip on the same axis: VIEWFLIP_Y with FLAXFLIP_SKEW_Y shows 0.
        int word, shown;
    } const cases[] = {
        {{90, 0}, 0, 0, 0},
        {{100, 0}, 0, FLAXFLIP_SKEW_Y, VIEWFLIP_Y},
        {{-100, 0}, VIEWFLIP_Y, VIEWFLIP_Y | FLAXFLIP_SKEW_Y, 0},
        {{-270, 180}, VIEWFLIP_X, VIEWFLIP_X, VIEWFLIP_X},
        {{0, 271}, 0, FLAXFLIP_SKEW_X, VIEWFLIP_X},
        {{0, 0}, FLAXFLIP_SKEW_X | FLAXFLIP_SKEW_Y, 0, 0},
    };
    // Skew x drives the Y bit and skew y the X bit. 100, -100 and 271 set their bit, while exactly
    // 90, 180 and -270 set none. The last row passes both skew bits in through the flip, and a
    // zero skew must leave neither behind.
    for (auto const& c : cases) {
        tagFlax key;
        key.SetFlip(c.flip);
        key.SetSkew(c.skew);
        EXPECT_EQ(key.m_nFlip, c.word) << c.skew;
        EXPECT_EQ(key.GetFlip(), c.shown) << c.skew;
    }
}

TEST(FlaxKey, MirrorsPositionAnchorAndAngles) {
    struct {
        int flip;
        CFPoint pos, anchor;
        float rotate;
    } const cases[] = {
        {0, {10, 20}, {0.25f, 0.5f}, 30},
        {VIEWFLIP_X, {-10, 20}, {0.75f, 0.5f}, -30},
        {VIEWFLIP_Y, {10, -20}, {0.25f, 0.5f}, -30},
        {VIEWFLIP_X | VIEWFLIP_Y, {-10, -20}, {0.75f, 0.5f}, 30},
    };
    // Mirroring x negates position x and turns anchor x into 1 - x, so 0.25 becomes 0.75. One
    // mirrored axis reverses the angle, two cancel out, so the last row is back at 30.
    for (auto const& c : cases) {
        tagFlax const source(7, {10, 20}, {2, 3}, 30, 0x11223344, {0.25f, 0.5f}, {5, 6}, 9);
        tagFlax copy;
        copy.SettFlax(c.flip, &source);
        tagFlax inPlace = source;
        inPlace.SettFlax(c.flip);
        EXPECT_EQ(copy.m_ptPos, c.pos);
        EXPECT_EQ(copy.m_ptAnchor, c.anchor);
        EXPECT_EQ(copy.m_fRotate, c.rotate);
        // The factor is 1 or -1, so the skew must change sign together with the rotation.
        EXPECT_EQ(copy.m_ptSkew, CFPoint(5, 6) * (c.rotate / 30));
        EXPECT_EQ(copy.m_nFlip, c.flip);
        EXPECT_EQ(copy.GetID(), 7);
        // The copying and the in-place form have to agree for the same flip.
        EXPECT_FALSE(copy.IsDiffFlax(&inPlace));
    }
}

TEST(FlaxKey, NamesFillTheirFieldAndNoMore) {
    tagFlax key;
    key.SetSFlax(std::string(60, 'x').c_str());
    // A name that is too long fills the field to its last character and leaves no terminator, so
    // such a name can't be read as a C string.
    EXPECT_EQ(key.m_szName.back(), 'x');
    key.SetSFlax("ab");
    EXPECT_EQ(std::string_view(key.m_szName.data()), "ab");
    // The shorter name must also wipe the rest of the field, or the old 'x' would still stand at
    // its end.
    EXPECT_EQ(key.m_szName.back(), 0);
}

TEST(FlaxKey, BlendsEachChannelAndFoldsTheRotation) {
    tagFlax from, to, live;
    from.SetColor(0xFF000000);
    to.SetColor(0x00FFFFFF);
    live.SetLerp(&from, &to, 0.5);
    // Alpha falls from 255 to 0 while the colours rise from 0 to 255. Both meet at 127.5, which is
    // cut to 127, or 0x7F.
    EXPECT_EQ(live.m_nColor, 0x7F7F7F7Fu);

    struct {
        float from, to;
        double rate;
        float rotate;
    } const turns[] = {{350, 10, 0.5, 180}, {300, 500, 1, 140}, {-100, -500, 1, -140}, {0, 1e10f, 1, 280}};
    // 350 to 10 passes through 180, so the blend doesn't take the short way round. Results are
    // folded below a full turn with their sign kept: 500 gives 140, -500 gives -140, and 1e10
    // leaves 280.
    for (auto const& c : turns) {
        from.SetRotate(c.from);
        to.SetRotate(c.to);
        live.SetLerp(&from, &to, c.rate);
        EXPECT_EQ(live.m_fRotate, c.rotate) << c.to;
    }
}

TEST(FlaxKey, BlendTakesIdNameAndCodeFromWhereItLeads) {
    tagFlax from(3, {10, 0}, {1, 1}, 0, tagFlax::kOpaqueWhite, {0.5f, 0.5f}, {}, 1), to, live;
    to.SetReserved(2);
    live.SetID(5);
    live.SetSFlax("walk");
    // A quarter of the way from 10 to 0 is 7.5. `to` brings no id or name, so `live` keeps its own
    // 5 and "walk" instead of taking the 3 of `from`.
    live.SetLerp(&from, &to, 0.25);
    EXPECT_EQ(live.GetID(), 5);
    EXPECT_EQ(live.m_szName[0], 'w');
    EXPECT_EQ(live.m_nReserved, 2);
    EXPECT_EQ(live.m_ptPos, CFPoint(7.5f, 0));

    from.SetFlip(VIEWFLIP_X);
    // Without a second key the rate has no effect: the position is 10, not 7.5, and id and flip
    // come from `from`.
    live.SetLerp(&from, nullptr, 0.25);
    EXPECT_EQ(live.m_ptPos, CFPoint(10, 0));
    EXPECT_EQ(live.m_nFlip, VIEWFLIP_X);
    EXPECT_EQ(live.GetID(), 3);
}

TEST(FlaxKey, DifferenceSubtractsWholeColourWords) {
    tagFlax a, b;
    EXPECT_TRUE(a.IsClearFlax());
    a.SetColor(1);
    b.SetColor(2);
    b.SetPos({5, 5});
    b.SetID(4);
    a.SetReserved(6);
    // The colour is subtracted as one number, so 1 - 2 borrows through all channels and gives
    // 0xFFFFFFFF. The id is not subtracted: 4 comes from `b`, where a difference would be -4.
    tagFlax const change = a.DiffFlax(&b);
    EXPECT_EQ(change.m_nColor, 0xFFFFFFFFu);
    EXPECT_EQ(change.m_ptPos, CFPoint(-5, -5));
    EXPECT_EQ(change.GetID(), 4);
    EXPECT_EQ(change.m_nReserved, 6);
    EXPECT_FALSE(a.IsClearFlax());
}

CFPoint Corner(tagVector3 const& v) { return {v.x, v.y}; }

TEST(FlaxKey, MatrixAndAffineShowTheAreaAboutItsCentre) {
    // By the rules: a positive angle turns the matrix's quad with the clock, and the affine's against it.
    struct {
        CFPoint scale;
        float rotate;
        CFPoint matrixTopLeft, affineTopLeft;
    } const cases[] = {
        {{1, 1}, 0, {100, 100}, {100, 100}},
        {{2, 2}, 0, {80, 90}, {80, 90}},
        {{0, 0}, 0, {100, 100}, {120, 110}},
        {{1, 1}, 90, {130, 90}, {110, 130}},
        {{1, 1}, 725, {100.948f, 98.295f}, {99.204f, 101.781f}},
    };
    // The area's centre is (120, 110) and its top left lies at (-20, -10) from there. Scale 2
    // doubles that to (80, 90). At scale 0 the affine collapses to the centre, but the matrix acts
    // as if the scale were 1. A quarter turn takes the offset to (10, -20) in the matrix and to
    // (-10, 20) in the affine.
    for (auto const& c : cases) {
        tagFlax key;
        key.SetScale(c.scale);
        key.SetRotate(c.rotate);
        CAffine affine;
        CMatrix matrix;
        tagVector3 byAffine[4], byMatrix[4];
        key.MakeAffine(&affine, kArea, /*invert=*/false);
        key.MakeMatrix(&matrix, kArea);
        tagFlax::MakeVertex(&affine, kArea, byAffine);
        tagFlax::MakeVertex(&matrix, kArea, byMatrix);
        EXPECT_TRUE(PointNear(Corner(byMatrix[0]), c.matrixTopLeft, 2e-3f)) << c.rotate;
        EXPECT_TRUE(PointNear(Corner(byAffine[0]), c.affineTopLeft, 2e-3f)) << c.rotate;
        // 725 is held as 5 degrees.
        EXPECT_LT(key.m_fRotate, 360);
    }
}

TEST(FlaxKey, TrackFormsFillTheSameKey) {
    CPVFlax track;
    EXPECT_EQ(track.AddPVFlaxAlpha(0.5, 3, {1, 2}, {2, 2}, 45, 128, {0, 0}, {100, 0}, 6), 0);
    EXPECT_TRUE(track.InsertPVFlax(0, 0.25, "in", {1, 2}, {2, 2}, 45, 0x80FFFFFF, {0, 0}, {100, 0}, 6));
    EXPECT_FALSE(track.InsertPVFlaxAlpha(3, 1, {}, {}, 0, 1, {}, {}, 0));
    ASSERT_EQ(track.TotalPVFlax(), 2);
    // Alpha 128 equals the colour 0x80FFFFFF, so the keys match although their ids and names
    // differ; the comparison passes over those. The inserted key stands first and pushes the added
    // one to place 1.
    EXPECT_FALSE(track[0].second.IsDiffFlax(&track[1].second));
    EXPECT_EQ(track[0].second.m_nFlip, FLAXFLIP_SKEW_Y);
    EXPECT_EQ(track[0].second.GetID(), 0);
    EXPECT_EQ(track[1].second.GetID(), 3);

    // Changing the skew in the track leaves the flip word alone, so the bit set by the earlier
    // skew of 100 stays, unlike with SetSkew.
    EXPECT_TRUE(track.ChangePVFlaxSkew(1, {}));
    EXPECT_EQ(track[1].second.m_nFlip, FLAXFLIP_SKEW_Y);
    EXPECT_FALSE(track.ChangePVFlaxAlpha(2, 1));
}

}  // namespace
