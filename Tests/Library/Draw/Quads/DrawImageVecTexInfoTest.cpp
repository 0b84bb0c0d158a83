/*
 * Checks textured quads by giving design coordinates to their setters and comparing the corners,
 * texture coordinates and cut source pieces that come out. A setter keeps the area in m_rcDst, the
 * fit in the global gtResizeInfo turns it into window pixels, and scale, turn and matrix then
 * shape m_vertices. The fit is shared state, so the fixture starts from a default one, and tests
 * that need another call FitDirectly before they build a quad. Later tests go on to groups,
 * blending, vertex buffers and the lists that hold quads.
 */
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <functional>
#include <random>
#include <vector>

#include "Library/Base/Geometry/Matrix.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/VectorChecks.h"

namespace {

// In radians. Positive angles turn clockwise on the screen because y grows downwards: the offset
// (-100, 100) from the pivot becomes (-100, -100).
constexpr float kQuarterTurn = 1.5707964f;
constexpr int kCorner = LRTB_LEFT | LRTB_TOP;

/// A design area of 480 x 800 in the middle of a window of 720 x 1280: 1.5 times as large, and 40 pixels down.
void FitDirectly() { gtResizeInfo.SetReSizeInfo(480, 800, 720, 1280, LRTB_CENTER); }

// The texture size is passed as 0 x 0, so the size of the 64 x 32 piece stands in for it and the
// texture coordinates run from 0 to 1.
tagDrawImageVecTexInfo Quad() {
    tagDrawImageVecTexInfo quad;
    quad.SetDrawImageVecTexInfo(3, {10, 20}, {0, 0, 64, 32}, 0, 0, 0);
    return quad;
}

// Starts from a corner and not from an empty rectangle, which would pull the origin into the
// bounds.
CFRect BoundsOf(tagDrawVecInfo const& quad) {
    CFRect bounds(quad.m_vertices[0].x, quad.m_vertices[0].y, quad.m_vertices[0].x, quad.m_vertices[0].y);
    for (tagVector3 const& at : quad.m_vertices) {
        bounds = {std::min(bounds.left, at.x), std::min(bounds.top, at.y), std::max(bounds.right, at.x),
                  std::max(bounds.bottom, at.y)};
    }
    return bounds;
}

// With the default fit, window pixels equal design coordinates, so tests without FitDirectly can
// compare corners with the numbers they passed in.
class DrawImageVecTexInfo : public testing::Test {
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
};

TEST_F(DrawImageVecTexInfo, BuildsCornersAndCoordinates) {
    tagDrawImageVecTexInfo const quad = Quad();
    EXPECT_EQ(quad.m_rcResizeDst, CFRect(10, 20, 74, 52));
    // Corners are stored as a triangle strip: bottom left, bottom right, top left, top right. The
    // tests below rely on this order when they pick corner 2 as the origin of the quad.
    tagVector3 const corners[] = {{10, 52}, {74, 52}, {10, 20}, {74, 20}};
    tagVector2 const coords[] = {{0, 1}, {1, 1}, {0, 0}, {1, 0}};
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(quad.m_vertices[i], corners[i]);
        EXPECT_TRUE(IsAbout(quad.m_texCoords[i], coords[i]));
    }
}

// The area's centre is (200, 150). Scaling by 2 takes the bottom left offset (-100, 100) to (-200,
// 200), hence (0, 350). A scalePos of (100, 0) shifts the fixed point to (300, 150), hence (-100,
// 350). A relative rotatePos counts from the centre, so (-100, 100) makes the bottom left corner
// the pivot: it stays, and the top right one goes to (300, 450).
TEST_F(DrawImageVecTexInfo, TurnsAndScalesItsCorners) {
    struct {
        CFPoint scale, scalePos;
        float angle;
        CFPoint rotatePos;
        bool absolute;
        tagVector3 first, last;  // Bottom left and top right.
    } const cases[] = {
        {{1, 1}, {}, 0, {}, true, {100, 250}, {300, 50}},
        {{2, 2}, {}, 0, {}, true, {0, 350}, {400, -50}},
        {{2, 2}, {100, 0}, 0, {}, true, {-100, 350}, {300, -50}},
        {{1, 1}, {}, kQuarterTurn, {200, 150}, true, {100, 50}, {300, 250}},
        {{1, 1}, {}, kQuarterTurn, {0, 0}, false, {100, 50}, {300, 250}},
        {{1, 1}, {}, kQuarterTurn, {-100, 100}, false, {100, 250}, {300, 450}},
    };
    for (auto const& c : cases) {
        tagDrawVecInfo quad;
        quad.SetScale(c.scale.x, c.scale.y, c.scalePos);
        quad.SetRotate(c.angle, c.rotatePos, c.absolute);
        quad.SetDrawVecInfo(CFRect(100, 50, 300, 250));
        EXPECT_TRUE(IsAbout(quad.m_vertices[0], c.first));
        EXPECT_TRUE(IsAbout(quad.m_vertices[3], c.last));

        // The matrix does the same to a square.
        CMatrix matrix;
        // The square reaches from -1 to 1 on both axes, so (-1, 1) lands on the bottom left corner
        // and (1, -1) on the top right one.
        quad.MakeMatrix(&matrix, nullptr, quad.m_rcDst, 0, false);
        EXPECT_NEAR(matrix.VectorTransformCoord(CFPoint(-1, 1)).x, c.first.x, 1e-3);
        EXPECT_NEAR(matrix.VectorTransformCoord(CFPoint(1, -1)).y, c.last.y, 1e-3);
    }
}

// Whole turns are taken off and the sign is kept: 7 - 6.2831853 gives 0.7168, and -7 gives
// -0.7168. An infinite angle has no remainder, so it is stored as 0.
TEST_F(DrawImageVecTexInfo, BringsAnglesUnderAWholeTurn) {
    for (auto const& [angle, stored] :
         {std::pair(7.0f, 0.7168145f), {-7.0f, -0.7168145f}, {6.2831855f, 0.0f}, {INFINITY, 0.0f}}) {
        tagDrawVecInfo quad;
        quad.SetRotate(angle, {}, true);
        quad.SetDrawVecInfo(0, 0, 10, 10);
        EXPECT_NEAR(quad.m_fRotate, stored, 1e-6);
    }
}

// The stored angle adds up to a quarter turn, but the second call turns the already turned corners
// by that whole sum. The top right corner (10, -10) therefore goes through 45 + 90 = 135 degrees
// and ends straight below the centre, at a distance of 10 * sqrt(2).
TEST_F(DrawImageVecTexInfo, TurnsByTheWholeAngleAgain) {
    tagDrawVecInfo quad;
    quad.SetDrawVecInfo(-10, -10, 10, 10);
    quad.SetRotateVertex(quad.m_rcDst, kQuarterTurn / 2, {}, true);
    quad.SetRotateVertex(quad.m_rcDst, kQuarterTurn / 2, {}, true);
    EXPECT_NEAR(quad.m_fRotate, kQuarterTurn, 1e-6);
    EXPECT_TRUE(IsAbout(quad.m_vertices[3], {0, 14.142136f}));
}

TEST_F(DrawImageVecTexInfo, AppliesAMatrixLast) {
    CMatrix matrix;
    matrix.SetTranslate(5, 7, 9);
    tagDrawImageVecTexInfo quad = Quad();
    quad.SetMatrix(&matrix);
    // The matrix shifts the finished corner (10, 20) by (5, 7). Its shift of 9 in depth leaves z
    // at 0.
    EXPECT_EQ(quad.m_vertices[2], tagVector3(15, 27, 0));
}

TEST_F(DrawImageVecTexInfo, IsHitWhereItIsSeen) {
    tagDrawImageVecTexInfo quad;
    quad.SetDrawImageVecTexInfo(3, {0, 0, 100, 20}, {0, 0, 10, 10}, 0, 0, 0);
    // Turned about its centre (50, 10), the 100 x 20 quad covers x from 40 to 60 and y from -40 to
    // 60. That takes in the first point and leaves out the second, the reverse of the upright quad
    // for the second one.
    CFPoint const above(50, -30), atTheSide(95, 10);
    EXPECT_TRUE(quad.IsInDrawArea(atTheSide));
    quad.SetDrawImageVecTexInfo(kQuarterTurn, CFPoint(), false);
    EXPECT_TRUE(quad.IsInDrawArea(above));
    EXPECT_FALSE(quad.IsInDrawArea(atTheSide));
    EXPECT_TRUE(quad.IsInVertexClash(above) && quad.IsInVertexDimension(above));
}

// Whatever is cut off, each texel that is left stays where it was; and nothing is left outside.
TEST_F(DrawImageVecTexInfo, CuttingMovesNoTexel) {
    // The fixed seed repeats the same sequence, so the round number printed on failure leads back
    // to the same quad.
    std::mt19937 random(5);
    auto const pick = [&](float low, float high) { return std::uniform_real_distribution(low, high)(random); };
    auto const placeOf = [](tagDrawImageVecTexInfo const& quad, tagVector2 coord) {
        // The quad is a parallelogram: corner 2 and the ways from there to corners 3 and 0.
        tagVector2 const origin = quad.m_texCoords[2];
        // A flipped picture makes both the difference above and the one below the line negative,
        // so u and v still run from 0 to 1 across the quad.
        float const u = (coord.x - origin.x) / (quad.m_texCoords[3].x - origin.x);
        float const v = (coord.y - origin.y) / (quad.m_texCoords[0].y - origin.y);
        return quad.m_vertices[2] + (quad.m_vertices[3] - quad.m_vertices[2]) * u +
               (quad.m_vertices[0] - quad.m_vertices[2]) * v;
    };
    int cut = 0;
    for (int i = 0; i < 2000; ++i) {
        bool const fitted = i % 2;
        // The fit would otherwise carry over from the round before, since odd rounds set it and
        // even ones must run without it.
        gtResizeInfo.Clear();
        if (fitted) FitDirectly();
        // Two rounds out of three stay upright, as the rectangle comparison at the end of the loop
        // needs. A negative vertical scale, in some of the scaled rounds, turns the quad upside
        // down.
        float const angle = i % 3 ? 0 : pick(-3, 3);
        CFPoint const scale = i % 5 ? CFPoint(pick(0.3f, 2), pick(0.3f, 2) * (i % 7 ? 1 : -1)) : CFPoint(1, 1);
        tagDrawImageVecTexInfo quad;
        quad.SetDrawImageVecTexInfo(3, CFRect(CFPoint(pick(100, 200), pick(200, 300)), pick(40, 90), pick(40, 90)),
                                    CFRect(8, 16, 40, 32), 64, 64, i % 4);
        quad.SetDrawImageVecTexInfo(quad.m_rcDst, angle, {pick(-9, 9), 4}, false, scale.x, scale.y, {3, pick(-9, 9)},
                                    255);
        if (i % 11 == 0) {  // As a part of a group, which is scaled about its own centre.
            CFPoint const center(170, 270);
            tagMoveInfo key;
            // The key takes over the quad's own scale and turn in relative form, so that SetMove
            // applies them again about the group's centre.
            quad.MakeMoveInfoMRTF(&key, false, false);
            quad.SetMove(&center, &key, nullptr, nullptr, true);
        }
        // Copied before the cut, because it is the reference for where each texel belongs.
        tagDrawImageVecTexInfo const whole = quad;
        CFRect const clip(CFPoint(pick(100, 250), pick(200, 350)), 60, 60);
        if (!quad.SetClipArea(clip, true)) continue;

        // Counts the rounds in which the source piece really shrank. The check after the loop
        // keeps the test from passing on quads that were merely left whole.
        cut += quad.m_rcClipSrc != whole.m_rcClipSrc;
        for (int corner = 0; corner < 4; ++corner) {
            tagVector3 const expected = placeOf(whole, quad.m_texCoords[corner]);
            ASSERT_LT(quad.m_vertices[corner].Distance(expected), 0.02f) << i;
        }
        // A turned quad's bounding box is not the intersection of two rectangles, so it can't be
        // compared this way.
        if (angle != 0) continue;
        // The clip area is in design coordinates and the corners are in window pixels. The fit is
        // undone first, by taking off 40 and dividing by 1.5, then the rectangles are intersected
        // and the result is fitted again.
        CFRect const expected = gtResizeInfo.GetReSize(
            clip.IntersectRect(fitted ? (BoundsOf(whole) - CFPoint(0, 40)) / 1.5f : BoundsOf(whole)));
        CFRect const seen = BoundsOf(quad);
        ASSERT_TRUE(
            IsAbout((seen - expected.TopLeft()) * 0.01f, {0, 0, expected.Width() * 0.01f, expected.Height() * 0.01f}))
            << i;
    }
    EXPECT_GT(cut, 800);
}

TEST_F(DrawImageVecTexInfo, IsCutAtTheEdgesOfTheDesignArea) {
    FitDirectly();
    tagDrawImageVecTexInfo quad;
    // Twice its size, and half outside.
    quad.SetDrawImageVecTexInfo(3, {416, 0, 544, 128}, {0, 0, 64, 64}, 64, 64, 0);
    EXPECT_EQ(quad.m_rcResizeDst, CFRect(624, 40, 720, 232));
    EXPECT_EQ(quad.m_rcClipSrc, CFRect(0, 0, 32, 64));
    quad.SetDrawImageVecTexInfo(3, {416, 0, 544, 128}, {0, 0, 64, 64}, 64, 64, VIEWFLIP_X);
    EXPECT_EQ(quad.m_rcClipSrc, CFRect(32, 0, 64, 64));
}

TEST_F(DrawImageVecTexInfo, ComesInWholeFromBehindAnEdge) {
    FitDirectly();
    tagDrawInfo inside;
    inside.SetDrawInfo(100, 0, 164, 64);
    tagImageInfo other;
    other.SetImageInfo(4, 64, 64, 0);
    // Every setter here brings the quad fully inside the design area, by a new place, a smaller
    // size or both. The last one also cuts it on purpose, and the new picture must undo that cut.
    std::function<void(tagDrawImageVecTexInfo&)> const setters[] = {
        [&](auto& quad) { quad.SetDrawInfo(&inside); },
        [&](auto& quad) { quad.SetDrawVecInfo(Quad().GetDrawVecInfoPtr()); },
        [&](auto& quad) {
            quad.SetDrawImageVecTexInfo({100, 0}, 64, 64, kCorner);
        },
        [&](auto& quad) { quad.SetDrawImageVecTexInfo(8, 8, kCorner); },
        [&](auto& quad) {
            quad.SetDstArea({100, 0, 164, 64});
            quad.SetClipArea({100, 0, 120, 64}, true);
            quad.SetImageInfo(&other);
        },
    };
    for (auto const& set : setters) {
        SCOPED_TRACE(&set - setters);
        tagDrawImageVecTexInfo quad;
        quad.SetDrawImageVecTexInfo(3, CFPoint(460, 0), {0, 0, 64, 64}, 64, 64, 0);
        // From 460 to the edge at 480 there is room for 20 of the 64 units, so the quad starts out
        // cut.
        EXPECT_FLOAT_EQ(quad.m_texCoords[3].x, 20 / 64.0f);
        set(quad);
        tagDrawImageVecTexInfo whole = quad;
        // Rebuilds the corners from the stored values. Equal corners mean that the setter had
        // already brought them up to date.
        whole.SetSize();
        EXPECT_EQ(quad.m_vertices, whole.m_vertices);
        EXPECT_EQ(quad.m_texCoords[2].x, 0);
        EXPECT_EQ(quad.m_texCoords[3].x, 1);
    }
}

TEST_F(DrawImageVecTexInfo, SurvivesAScaleOfZero) {
    FitDirectly();
    tagDrawImageVecTexInfo quad = Quad();
    // Nothing may be lost at zero width: the next call starts from m_rcDst, which is still (10,
    // 20, 74, 52), and yields 10 * 1.5 = 15 and 20 * 1.5 + 40 = 70 for the top left corner.
    quad.SetDrawImageVecTexInfo(quad.m_rcDst, 0, {}, true, 0, 1, {}, 255);
    EXPECT_EQ(BoundsOf(quad).Width(), 0);
    quad.SetDrawImageVecTexInfo(quad.m_rcDst, 0, {}, true, 1, 1, {}, 255);
    EXPECT_EQ(BoundsOf(quad), CFRect(15, 70, 111, 118));
}

TEST_F(DrawImageVecTexInfo, HidesAndComesBack) {
    tagDrawImageVecTexInfo quad = Quad();
    quad.NoDraw(true);
    EXPECT_FALSE(quad.IsDraw());
    EXPECT_TRUE(quad.m_vertices[0].IsClear());
    // Rebuilding must not bring a hidden quad back; NoDraw(false) does that, and restores the
    // corners as well.
    quad.SetSize();
    EXPECT_FALSE(quad.IsDraw());
    quad.NoDraw(false);
    EXPECT_EQ(quad.m_vertices, Quad().m_vertices);
    // The clip area misses the quad, hence the false result. With false as the second argument the
    // quad is tested but stays drawn.
    EXPECT_FALSE(quad.SetClipArea({0, 0, 5, 5}, false));
    EXPECT_TRUE(quad.IsDraw());
}

// The last argument decides whether the corners follow at once. The first move changes the stored
// area alone, so the second one shows both: 10 + 5 + 5 = 20. A quad without an area doesn't move
// and reports a zero step.
TEST_F(DrawImageVecTexInfo, MovesWithOrWithoutItsCorners) {
    tagDrawImageVecTexInfo quad = Quad();
    EXPECT_EQ(quad.SetMove({5, 0}, false, nullptr, false), CFPoint(5, 0));
    EXPECT_EQ(quad.m_vertices[2], tagVector3(10, 20));
    EXPECT_EQ(quad.SetMove({5, 0}, false, nullptr, true), CFPoint(5, 0));
    EXPECT_EQ(quad.m_vertices[2], tagVector3(20, 20));
    EXPECT_EQ(tagDrawImageVecTexInfo().SetMove({5, 0}, false, nullptr, true), CFPoint());
}

// Halving the distance of 100 from the centre at x = 110 puts the left edge at 60. That centre has
// to outlast rebuilding, hiding and copying, and it travels with a move, which is not scaled
// itself. SetDstArea drops it: about the quad's own centre (42, 36), half the size gives (26, 28).
TEST_F(DrawImageVecTexInfo, StaysWithItsGroup) {
    tagMoveInfo key;
    key.SetScale(0.5, 0.5, {});
    CFPoint const center(110, 20);
    tagDrawImageVecTexInfo quad = Quad();
    quad.SetMove(&center, &key, nullptr, nullptr, true);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(60, 20));
    quad.SetSize();
    quad.NoDraw(true);
    quad.NoDraw(false);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(60, 20));
    quad.SetMove({5, 7}, false, nullptr, true);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(65, 27));
    tagDrawImageVecTexInfo copy;
    copy.SetDrawImageVecTexInfo(&quad);
    copy.SetSize();
    EXPECT_EQ(copy.m_vertices, quad.m_vertices);
    quad.SetDstArea({10, 20, 74, 52});
    EXPECT_EQ(quad.m_vertices[2], tagVector3(26, 28)) << "in a new place, about its own centre";

    // A group may also be scaled about the corner of the design area, which otherwise stands for no centre.
    CFPoint const corner;
    quad.SetMove(&corner, &key, nullptr, nullptr, true);
    // An empty clip area cuts nothing, but the corners are still built about the group's centre:
    // half of (10, 20) is (5, 10).
    quad.SetClipArea({}, true);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(5, 10));
}

TEST_F(DrawImageVecTexInfo, BlendsPicturesAndPlaces) {
    tagDrawImageInfo from, to;
    from.SetDrawImageInfo(1, {0, 0}, {0, 0, 10, 10}, 100, 100, 0);
    to.SetDrawImageInfo(2, {100, 0}, {20, 0, 40, 10}, 100, 100, 0);
    tagDrawImageVecTexInfo quad;
    quad.SetLerp(&from, &to, 0.5, false);
    EXPECT_FALSE(quad.IsDraw()) << "without an area";
    // The cast picks the overload, which a bare nullptr would leave open.
    quad.SetLerp(static_cast<tagDrawImageInfo*>(nullptr), &to, 0.5, false);
    quad.SetDrawImageVecTexInfo(&from);
    EXPECT_EQ(quad.m_vertices[1], tagVector3(10, 10));

    // Halfway, the left edge lies between 0 and 100 at 50, and the right edge of the piece between
    // 10 and 40 at 25, which is 0.25 of the texture's width of 100.
    quad.SetLerpSize(&from, &to, 0.5, false);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(50, 0));
    EXPECT_TRUE(IsAbout(quad.m_texCoords[3], {0.25f, 0}));
    // Backwards the blend starts at the second key, so a quarter of the way from 100 to 0 is 75,
    // while the picture is already that of the key it is heading for.
    quad.SetLerpImageEnd(&from, &to, 0.25, true);
    EXPECT_EQ(quad.m_nTexture, 1);
    EXPECT_EQ(quad.m_rcDst.left, 75);
    quad.SetLerpImageEnd(&to, &to, 0.3, true);
    EXPECT_EQ(quad.m_vertices[2], tagVector3(100, 0));
}

TEST_F(DrawImageVecTexInfo, FillsVertexBuffers) {
    tagDrawImageVecTexInfo const quad = Quad();
    // Two triangles of three vertices with x, y, z, w, u and v make 36 floats. The corners follow
    // as 0, 1, 2 and 1, 3, 2.
    std::array<float, 36> list;
    quad.GetVertexWTList(list.data());
    EXPECT_EQ(list, (std::array<float, 36>{10, 52, 0, 1, 0, 1, 74, 52, 0, 1, 1, 1, 10, 20, 0, 1, 0, 0,
                                           74, 52, 0, 1, 1, 1, 74, 20, 0, 1, 1, 0, 10, 20, 0, 1, 0, 0}));
    std::array<tagVertexWCT, 4> fan;
    static_assert(sizeof fan == 112);
    // A fan goes round the outline, so its third vertex is the top right corner, where the strip
    // has the top left one.
    quad.GetVertexWCTPan(fan.data());
    EXPECT_EQ(fan[0].color, tagLook::kOpaqueWhite);
    EXPECT_EQ(fan[2].x, 74);
    EXPECT_EQ(fan[2].y, 20);
    EXPECT_EQ(fan[2].u, 1);
}

TEST_F(DrawImageVecTexInfo, BecomesAViewRecord) {
    tagObjectView view;
    EXPECT_EQ(Quad().GetObjectView(&view), CFRect(10, 20, 74, 52));
    EXPECT_EQ(view.GetType(), 3);
    EXPECT_EQ(view.m_ptPos, CFPoint(10, 20));
    EXPECT_EQ(Quad().GetObjectView(nullptr), CFRect());
}

// Four columns and two rows cover 100 x 50, and the result is the last index, 7. Tiles at the edge
// are cut along with their source and not squeezed: the fourth is 4 wide, the second row 18 high.
// An exact fit of 96 x 64 adds no empty tiles and ends at index 5.
TEST_F(DrawImageVecTexInfo, ListsTileAnArea) {
    CVDrawImageVecTexInfo quads;
    EXPECT_EQ(quads.AddDrawImageVecTexInfoFill(3, {0, 0, 100, 50}, {0, 0, 32, 32}, 64, 64), 7);
    EXPECT_EQ(quads[3].m_rcDst, CFRect(96, 0, 100, 32));
    EXPECT_EQ(quads[3].m_rcSrc, CFRect(0, 0, 4, 32));
    EXPECT_EQ(quads[4].m_rcDst, CFRect(0, 32, 32, 50));
    quads.DelDrawImageVecTexInfo();
    EXPECT_EQ(quads.AddDrawImageVecTexInfoFill(3, {0, 0, 96, 64}, {0, 0, 32, 32}, 64, 64), 5);
    // A source that is empty, narrower than one texel or the wrong way round is refused with -1,
    // before anything is added.
    for (CFRect const& source : {CFRect(), CFRect(0, 0, 0.5, 32), CFRect(9, 0, 3, 32)}) {
        EXPECT_EQ(quads.AddDrawImageVecTexInfoFill(3, {0, 0, 96, 64}, source, 64, 64), -1);
    }
    EXPECT_EQ(quads.AddDrawImageVecTexInfoFill(3, {9, 0, 4, 64}, {0, 0, 32, 32}, 64, 64), 0) << "the wrong way round";
    EXPECT_EQ(quads.TotalDrawImageVecTexInfo(), 6);
}

TEST_F(DrawImageVecTexInfo, ListsAddAndChangeQuads) {
    CPVDrawImageVecTexInfo quads;
    EXPECT_EQ(quads.AddDrawImageVecTexInfo(2.0, 3, {10, 20}, {0, 0, 64, 32}, 64, 32), 0);
    EXPECT_EQ(quads.AddDrawImageVecTexInfo(3, CFPoint(10, 20), {0, 0, 8, 8}, 2.0f, 2.0f, 0.0f, 9, 8, 8, VIEWFLIP_X), 1);
    EXPECT_EQ(quads[0].first, 2);
    // The 8 x 8 quad has its centre at (14, 24). Doubled, it reaches 8 to each side, so its corner
    // is at (6, 16); a scale of 1 puts it back at (10, 20).
    EXPECT_EQ(quads[1].second.m_vertices[2], tagVector3(6, 16));
    EXPECT_EQ(quads[1].second.GetAlpha(), 9);
    EXPECT_TRUE(quads.ChangeDrawImageVecTexInfo(1, 1.0f, 1.0f, 0.0f, 77));
    EXPECT_EQ(quads[1].second.m_vertices[2], tagVector3(10, 20));
    EXPECT_FALSE(quads.ChangeDrawImageVecTexInfo(2, 3, {1, 2}, 3, 4));

    tagImageInfo image;
    image.SetImageInfo(5, CFRect(0, 0, 16, 16), 64, 64, 0);
    CVDrawImageVecTexInfo plain;
    EXPECT_EQ(plain.AddDrawImageVecTexInfo({1, 2}, &image), 0);
    EXPECT_EQ(plain[0].m_rcResizeDst, CFRect(1, 2, 17, 18));
}

}  // namespace
