/*
 * Checks the placement functions of ToPosMake against one formula written out in the test. A table
 * pairs a call to one overload with a description of the rule it follows: which size it measures,
 * what lies above the sprite, whether the point is a corner or a centre, and how it scales. The
 * main test runs the table under several windows and texture settings and works out the expected
 * point and scale from the description alone. Later tests cover null nodes, scales of zero, plain
 * conversions and action sets. The settings are shared by the whole class, so a PortraitFit comes
 * before the calls that depend on it.
 */
#include "Library/Sprites/ToPosMake.h"

#include "Engine/Actions.h"
#include "Engine/Sprite.h"
#include "Tests/Library/Sprites/SpriteFixtures.h"
#include "Tests/Support/Plane.h"

namespace {

using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Size;
using engine::Sprite;
using P = ToPosMake;

// Different numbers for the picture's own size, the size handed in, the layer's size and the
// point, so that an overload mixing two of them up gives another result.
constexpr Size kPicture(80, 40);
constexpr Size kGiven(50, 30);
constexpr Size kLayer(200, 100);
constexpr Point kPos(60, 90);

// The size that places the sprite: the picture times the scale asked for, the picture at the scale
// it had before the call, or the size handed in, which isn't multiplied by the scale.
enum Box { kMeasured, kNow, kBox };
// The order counts, since the test asks for "kMeasuredLayer or above" to find layers. Under a
// plain parent the point still counts from the window; under a layer it counts from the layer's
// top left corner.
enum Under { kNothing, kParent, kMeasuredLayer, kSizedLayer };
// kOne and kBoth are multiplied by the window and texture scale, with one factor or one for each
// axis. With kDirect the sprite gets the bare 2.
enum Scale { kOne, kBoth, kDirect };

struct Row {
    // A plain function pointer is enough because the lambdas in the table capture nothing. They
    // share this signature and ignore the parent where their overload takes none.
    Point (*place)(Node* parent, Sprite* node);
    Box box;
    Under under;
    // Whether kPos is the middle of the box instead of its top left corner.
    bool centre;
    Scale scale;
    bool turns = false;  ///< Takes a rotation of -1 as an angle.
    // Takes opacity and flips too. Rows without it must leave the sprite opaque and unflipped.
    bool looks = false;
};

// The scale is 2, or 2 and 3; the rotation -1, opacity 100, both flips.
Row const kRows[] = {
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeChild(n, kPos, 2, -1); }, kMeasured, kNothing, false, kOne,
     true},
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeChild(n, kGiven, kPos, 2, -1); }, kBox, kNothing, false, kOne},
    {[](Node* p, Sprite* n) { return P::MakeResizePosNodeChild(p, n, kPos, 2, -1); }, kMeasured, kParent, false, kOne,
     true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosNodeChild(p, n, kGiven, kPos, 2, -1); }, kBox, kParent, false,
     kOne},
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeChildXY(n, kPos, 2, 3, -1); }, kMeasured, kNothing, false, kBoth,
     true},
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeChildXY(n, kGiven, kPos, 2, 3, -1); }, kBox, kNothing, false,
     kBoth},
    {[](Node* p, Sprite* n) { return P::MakeResizePosNodeChildXY(p, n, kPos, 2, 3, -1); }, kMeasured, kParent, false,
     kBoth, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosNodeChildXY(p, n, kGiven, kPos, 2, 3, -1); }, kBox, kParent, false,
     kBoth},
    {[](Node*, Sprite* n) { return P::MakeResizeCenterPosNodeChild(n, kPos, 2, -1); }, kMeasured, kNothing, true, kOne},
    {[](Node*, Sprite* n) { return P::MakeResizeCenterPosNodeChildXY(n, kPos, 2, 3, -1); }, kMeasured, kNothing, true,
     kBoth},
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeParent(n, kPos, 2, -1); }, kNow, kNothing, false, kDirect},
    {[](Node*, Sprite* n) { return P::MakeResizePosNodeParent(n, kGiven, kPos, 2, -1); }, kBox, kNothing, false,
     kDirect},
    {[](Node*, Sprite* n) { return P::MakeResizePosSprite(n, kPos, 2, -1, 100, 3); }, kMeasured, kNothing, false, kOne,
     false, true},
    {[](Node*, Sprite* n) { return P::MakeResizePosSpriteXY(n, kPos, 2, 3, -1, 100, 3); }, kMeasured, kNothing, false,
     kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosSprite(p, n, kPos, 2, -1, 100, 3); }, kMeasured, kParent, false,
     kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosSpriteXY(p, n, kPos, 2, 3, -1, 100, 3); }, kMeasured, kParent,
     false, kBoth, false, true},
    {[](Node*, Sprite* n) { return P::MakeResizeCenterPosSprite(n, kPos, 2, -1, 100, 3); }, kMeasured, kNothing, true,
     kOne, false, true},
    {[](Node*, Sprite* n) { return P::MakeResizeCenterPosSpriteXY(n, kPos, 2, 3, -1, 100, 3); }, kMeasured, kNothing,
     true, kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosSprite(p, n, kPos, 2, -1, 100, 3); }, kMeasured, kParent,
     true, kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosSpriteXY(p, n, kPos, 2, 3, -1, 100, 3); }, kMeasured,
     kParent, true, kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerNode(p, n, kPos, 2, -1); }, kMeasured, kMeasuredLayer, false,
     kOne},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerNode(p, kLayer, n, kPos, 2, -1); }, kMeasured, kSizedLayer,
     false, kOne},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerNodeXY(p, n, kPos, 2, 3, -1); }, kMeasured, kMeasuredLayer,
     false, kBoth},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerNodeXY(p, kLayer, n, kPos, 2, 3, -1); }, kMeasured,
     kSizedLayer, false, kBoth},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerNode(p, n, kPos, 2, -1); }, kMeasured, kMeasuredLayer,
     true, kOne},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerNode(p, kLayer, n, kPos, 2, -1); }, kMeasured,
     kSizedLayer, true, kOne},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerNodeXY(p, n, kPos, 2, 3, -1); }, kMeasured,
     kMeasuredLayer, true, kBoth},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerNodeXY(p, kLayer, n, kPos, 2, 3, -1); }, kMeasured,
     kSizedLayer, true, kBoth},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerSprite(p, n, kPos, 2, -1, 100, 3); }, kMeasured,
     kMeasuredLayer, false, kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerSprite(p, kLayer, n, kPos, 2, -1, 100, 3); }, kMeasured,
     kSizedLayer, false, kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerSpriteXY(p, n, kPos, 2, 3, -1, 100, 3); }, kMeasured,
     kMeasuredLayer, false, kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizePosLayerSpriteXY(p, kLayer, n, kPos, 2, 3, -1, 100, 3); }, kMeasured,
     kSizedLayer, false, kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerSprite(p, n, kPos, 2, -1, 100, 3); }, kMeasured,
     kMeasuredLayer, true, kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerSprite(p, kLayer, n, kPos, 2, -1, 100, 3); }, kMeasured,
     kSizedLayer, true, kOne, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerSpriteXY(p, n, kPos, 2, 3, -1, 100, 3); }, kMeasured,
     kMeasuredLayer, true, kBoth, false, true},
    {[](Node* p, Sprite* n) { return P::MakeResizeCenterPosLayerSpriteXY(p, kLayer, n, kPos, 2, 3, -1, 100, 3); },
     kMeasured, kSizedLayer, true, kBoth, false, true},
};

struct Window {
    float width, height;
    float scale;
    // What is left on each side, in window pixels, once the 480 x 800 screen is scaled to fit. At
    // 720 x 1280 the scale is 1.5, the screen takes 1200 of the height, and (1280 - 1200) / 2 = 40
    // stays above and below. At 1000 x 800 it is (1000 - 480) / 2 = 260 at the sides.
    CFPoint margin;
};
constexpr Window kWindows[] = {
    {480, 800, 1, {0, 0}}, {720, 1200, 1.5f, {0, 0}}, {720, 1280, 1.5f, {0, 40}}, {1000, 800, 1, {260, 0}}};

// Works in screen units with y downwards for as long as possible, and turns to window pixels with
// y upwards just before comparing. Texture scales of 1 and 0.5 are each tried as counted and as
// left out.
TEST(ToPosMakeTest, EveryPlacementFollowsItsRule) {
    for (Window const& window : kWindows) {
        for (float const tex : {1.f, 0.5f}) {
            for (bool const leftOut : {false, true}) {
                PortraitFit const fit(window.width, window.height, tex, leftOut);
                // The factor from picture size to window pixels: at a window scale of 1.5 and a
                // texture scale of 0.5 it is 0.75, or 1.5 if the texture scale is left out.
                float const resize = window.scale * (leftOut ? 1 : tex);
                for (Row const& row : kRows) {
                    SCOPED_TRACE(testing::Message() << "row " << &row - kRows << ", window " << window.width << " x "
                                                    << window.height << ", " << tex << (leftOut ? " left out" : ""));
                    // New nodes for each row, as the calls change scale, rotation and flips, and
                    // kNow rows depend on the scale before the call.
                    Node parent;
                    parent.setPosition({100, 70});
                    parent.setSize({300, 200});
                    Sprite sprite;
                    sprite.setSize(kPicture);
                    // A scale and an angle that no row asks for, so a value left alone can be told
                    // from one that was set.
                    sprite.setScale(1.25f);
                    sprite.setRotation(30);

                    Point const result = row.place(&parent, &sprite);

                    CFPoint const scale(2, row.scale == kBoth ? 3 : 2);
                    CFPoint const picture = ToFPoint(kPicture);
                    // Chosen so that box * tex is the size in screen units. With kNow, a window
                    // scale of 1.5 and a texture scale of 0.5, the width is 80 * 1.25 / 0.75 =
                    // 133.3, which times 0.5 and 1.5 is the 100 pixels the sprite covered before.
                    // When the texture scale is left out, dividing by it here cancels the
                    // multiplication further down.
                    CFPoint const box = row.box == kBox   ? ToFPoint(kGiven)
                                        : row.box == kNow ? picture * 1.25f / (leftOut ? tex : resize)
                                                          : picture * scale / (leftOut ? tex : 1);
                    CFPoint corner = ToFPoint(kPos);
                    if (row.under >= kMeasuredLayer) {
                        CFPoint const layer =
                            row.under == kSizedLayer ? ToFPoint(kLayer) : CFPoint(300, 200) / (leftOut ? tex : resize);
                        // Brings the parent's position back to screen units: y is turned round,
                        // the margin taken off and the scale divided out. The layer's top left
                        // corner lies half a layer from there. In the 480 x 800 window that is
                        // (100, 730) - (150, 100) = (-50, 630), and kPos is added to it.
                        CFPoint const middle = (CFPoint(100, window.height - 70) - window.margin) / window.scale;
                        corner += middle - layer / 2;
                        // Under a layer, half the box comes off without the texture scale, unlike
                        // in the branch below. For a box 160 wide at 0.5 that is 80 here and 40
                        // there.
                        if (row.centre) corner -= box / 2;
                    } else if (row.centre) {
                        corner -= box * tex / 2;
                    }
                    // The expected point is the middle of the sprite. For the first row in the 480
                    // x 800 window at texture scale 1 the box is 160 x 80, the middle (60 + 80, 90
                    // + 40) = (140, 130), and the result (140, 800 - 130) = (140, 670).
                    CFPoint const centre = (corner + box * tex / 2) * window.scale + window.margin;
                    EXPECT_TRUE(PointNear(ToFPoint(result), {centre.x, window.height - centre.y}, 1e-3f));
                    // The result is a window position even for a sprite with a parent, while the
                    // sprite's own position is relative to that parent. The two must differ by
                    // exactly the parent's position.
                    Point const offset = row.under == kNothing ? Point() : parent.position();
                    EXPECT_TRUE(PointNear(ToFPoint(sprite.position() + offset), ToFPoint(result), 1e-3f));
                    EXPECT_FLOAT_EQ(sprite.scaleX(), row.scale == kDirect ? 2 : 2 * resize);
                    EXPECT_FLOAT_EQ(sprite.scaleY(), row.scale == kDirect ? 2 : scale.y * resize);
                    EXPECT_EQ(sprite.anchor(), row.scale == kDirect ? Point() : Point(0.5f, 0.5f));
                    // For rows without turns, -1 means that no rotation is given, and the 30 from
                    // before has to survive.
                    EXPECT_EQ(sprite.rotation(), row.turns ? -1 : 30);
                    EXPECT_EQ(sprite.opacity(), row.looks ? 100 : 255);
                    EXPECT_EQ(sprite.isFlippedX() && sprite.isFlippedY(), row.looks);

                    // Reading an area back is compared where it must equal what was asked for:
                    // texture scale 1, no parent, kPos as a corner and the box measured from the
                    // picture. The first row then gives kPos with 160 x 80, a row with two scales
                    // 160 x 120.
                    if (tex == 1 && !leftOut && row.box == kMeasured && row.under == kNothing && !row.centre) {
                        Rect const area(kPos, {kPicture.width * scale.x, kPicture.height * scale.y});
                        EXPECT_TRUE(IsNear(ToPosMake::MakeOriginAreaNode(&sprite), area));
                        EXPECT_EQ(ToPosMake::MakeOriginPosSprite(&sprite), ToPosMake::MakeOriginPosNode(&sprite));
                    }
                }
            }
        }
    }
}

TEST(ToPosMakeTest, PlacesAbsolutelyWithoutALayerAndKeepsScalesThatAreNotGiven) {
    PortraitFit const fit(960, 1600);
    Sprite sprite;
    sprite.setSize({100, 50});
    // A null layer means the point counts from the window itself. At 960 x 1600 the scale is 2, so
    // (100, 100) becomes (200, 1600 - 200) = (200, 1400).
    EXPECT_EQ(ToPosMake::MakeResizeCenterPosLayerSprite(nullptr, &sprite, {100, 100}, 1, 0, 255, 0), Point(200, 1400));
    // Without a sprite there is nothing to place, and the point comes back as given, neither
    // scaled nor turned round.
    EXPECT_EQ(ToPosMake::MakeResizePosSprite(nullptr, {3, 4}, 1, 0, 255, 0), Point(3, 4));

    sprite.setScale(1);
    // A zero on one axis makes this call disregard the 5 on the other as well. It keeps the
    // present scale but multiplies it by the window's 2 each time, so two calls lead from 1 to 2
    // to 4.
    for (int i = 0; i < 2; ++i) ToPosMake::MakeResizePosSpriteXY(&sprite, {}, 5, 0, 0, 255, 0);
    EXPECT_EQ(sprite.scaleX(), 4);
    // Here the axes are judged one by one: x becomes 3 * 2 = 6, and y, given as 0, keeps its 4
    // without being doubled again.
    ToPosMake::MakeResizeScaleSpriteXY(&sprite, 3, 0, 0, 255, 0);
    EXPECT_EQ(Point(sprite.scaleX(), sprite.scaleY()), Point(6, 4));
    // This call has no "not given" values: the 0 is taken as a scale and the -1 as an angle.
    ToPosMake::MakeResizeScaleNode(&sprite, 0, -1);
    EXPECT_EQ(Point(sprite.scaleX(), sprite.rotation()), Point(0, -1));
}

TEST(ToPosMakeTest, ConvertsPointsAndMeasuresPictures) {
    SpritePackage const package;
    WritePicture(package.folder.Path("loose.png"), 30, 10, {0xFFFFFFFF});
    PortraitFit const fit(720, 1280, 0.5f);
    // The scale is 1.5 with a margin of 40, so y is 1280 - (200 * 1.5 + 40) = 940. The texture
    // scale of 0.5 plays no part in points.
    EXPECT_EQ(ToPosMake::MakeResizePos({100, 200}), Point(150, 940));
    EXPECT_EQ(ToPosMake::MakeOriginPos({150, 940}), Point(100, 200));
    // With two sizes the point is carried over in proportion: 10 of 100 becomes 20 of 200, and 20
    // of 100 becomes 60 of 300, turned round to 240. An empty first size leaves the point
    // unscaled, so y is 300 - 20 = 280.
    EXPECT_EQ(ToPosMake::MakeResizePos({10, 20}, {100, 100}, {200, 300}), Point(20, 240));
    EXPECT_EQ(ToPosMake::MakeResizePos({10, 20}, {}, {200, 300}), Point(10, 280));
    // An area keeps its size and its y stays downwards: 200 * 1.5 + 40 = 340.
    EXPECT_EQ(ToPosMake::MakeResizeArea({100, 200, 5, 6}), Rect(150, 340, 5, 6));
    // The size of card.png is halved by the texture scale, while its area stays in the pixels of
    // the sheet. The picture written above keeps its full size.
    EXPECT_EQ(ToPosMake::GetSpriteSize("card.png"), Size(50, 25));
    EXPECT_EQ(ToPosMake::GetSpriteArea("card.png"), Rect(200, 0, 100, 50));
    EXPECT_EQ(ToPosMake::GetSpriteSize("loose.png"), Size(30, 10));
    EXPECT_TRUE(ToPosMake::IsPosType(POSTYPE_TRANS | POSTYPE_RESIZE));
    // One flag in common isn't enough: the translation flag was part of the combination that
    // passed, yet this one fails.
    EXPECT_FALSE(ToPosMake::IsPosType(POSTYPE_TRANS | POSTYPE_NOTEXSCALE));

    // Turns conversion off for the whole class, so it has to follow the checks that need it.
    ToPosMake::SetPosType(0);
    EXPECT_EQ(ToPosMake::MakeResizePos({100, 200}), Point(100, 200));
    EXPECT_EQ(ToPosMake::MakeOriginPos({100, 200}, {9, 9}), Point(100, 200));
}

TEST_F(SpriteScene, ActionSetsEndWhereAPlacementPuts) {
    auto const together = [](ToPosMake::ActionSet const& set) { return engine::actions::together(set); };
    auto* const sprite = Add<CSprite>();
    sprite->CreateSprite("card.png");
    // Starts from a scale and an angle unlike the target's, so that the action sets have something
    // to change.
    sprite->SetSpritePos({0, 0}, 2, 45, 255, 0);
    EXPECT_TRUE(ToPosMake::MakeArrayNodeChild(nullptr, 1, {}, 1, 0, 0).empty());
    EXPECT_EQ(ToPosMake::MakeArrayNodeChild(sprite, 1, {}, 1, 0, FADETYPE_NONE).size(), 3u);
    EXPECT_EQ(ToPosMake::MakeArrayChild(1, 1, 0, FADETYPE_OUT).size(), 3u);

    sprite->run(together(ToPosMake::MakeArrayFadeNodeChild(sprite, 0.5f, {40, 60}, 2, 0, 80)));
    // Runs a little beyond the 0.5 s of the actions, so the end state is compared and not a step
    // on the way: the 100 x 50 card at scale 2, with its corner on the point.
    stage.Run(0.6f);
    EXPECT_TRUE(IsNear(Seen(*sprite), {40, 60, 200, 100}));
    EXPECT_EQ(sprite->opacity(), 80);
    sprite->run(together(ToPosMake::MakeArrayParent(0.5f, 1, 0, FADETYPE_NONE)));
    stage.Run(0.6f);
    EXPECT_EQ(sprite->scaleX(), 1);
}

}  // namespace
