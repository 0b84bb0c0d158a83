/*
 * Draws figures through the static CFigure calls and checks single pixels of the result. A figure
 * travels as a std::function into a layer, whose draw() runs it when the stage renders, and the
 * finished picture comes back to the test. EngineFigure::Install() is called before the stage is
 * built.
 */
#include "Library/View/EngineFigure.h"

#include <gtest/gtest.h>

#include "Engine/Layer.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::kBlack;
using engine::kWhite;

struct Sketch : engine::Layer {
    explicit Sketch(std::function<void()> figures) : figures(std::move(figures)) {}
    void draw() override { figures(); }
    std::function<void()> figures;
};

// Figures may capture the caller's locals by reference, since they are run before this returns. A
// fresh stage per call keeps the pixels of one figure out of the next picture.
engine::window::Picture Draw(std::function<void()> figures) {
    EngineFigure::Install();
    Stage stage(200, 200);
    stage.Show(engine::make<Sketch>(std::move(figures)));
    return stage.Picture();
}

TEST(EngineFigure, SquaresAreFilledOrOutlinedAllRound) {
    // The strip zigzags between two opposite sides, while the other lists follow the border, so
    // swapping the last two corners turns one order into the other. In the wrong order the sides
    // would cross in the middle. The third coordinate must not shift the figure.
    tagVector3 strip[] = {{50, 50, 9}, {150, 50, 9}, {50, 150, 9}, {150, 150, 9}};
    tagVector3 around3[] = {strip[0], strip[1], strip[3], strip[2]};
    tagVector2 around2[] = {{50, 50}, {150, 50}, {150, 150}, {50, 150}};
    CTVector<CFPoint> list;
    for (auto const& p : around2) list.AddVector(CFPoint(p.x, p.y));
    CFRect const square(50, 50, 150, 150);

    struct {
        std::function<void()> figure;
        bool filled;
    } const cases[] = {
        {[&] { CFigure::Rect(square, 255, 255, 255, 255); }, true},
        {[&] { CFigure::Vertex(strip, 255, 255, 255, 255); }, true},
        {[&] { CFigure::Vertex2(around2, 4, 255, 255, 255, 255); }, true},
        {[&] { CFigure::Vertex3(around3, 4, 255, 255, 255, 255); }, true},
        {[&] { CFigure::VertexF(&list, 255, 255, 255, 255); }, true},
        {[&] { CFigure::RectL(square, 255, 255, 255, 255, 8); }, false},
        {[&] { CFigure::VertexL(strip, 255, 255, 255, 255, 8); }, false},
        {[&] { CFigure::Vertex2L(around2, 4, 255, 255, 255, 255, 8); }, false},
        {[&] { CFigure::Vertex3L(around3, 4, 255, 255, 255, 255, 8); }, false},
        {[&] { CFigure::VertexFL(&list, 255, 255, 255, 255, 8); }, false},
    };
    for (auto const& c : cases) {
        // The pointer difference is the index of the case, so a failure tells which figure it was.
        SCOPED_TRACE(&c - cases);
        auto const picture = Draw(c.figure);
        // An outline 8 wide covers 46 to 54 if it is centred on the edge at 50, and 50 to 58 if it
        // grows inwards. 52 lies in both, as 147 does at the far edge.
        for (engine::Point const edge : {engine::Point(52, 100), {147, 100}, {100, 52}, {100, 147}}) {
            EXPECT_EQ(picture.at(edge), kWhite);
        }
        EXPECT_EQ(picture.at({100, 100}), c.filled ? kWhite : kBlack);
        EXPECT_EQ(picture.at({40, 100}), kBlack);
    }
}

TEST(EngineFigure, DrawsPointsLinesAndCirclesInTheirColour) {
    auto const picture = Draw([] {
        CFigure::Point(CFPoint(20, 20), 255, 0, 0, 128, 10);
        CFigure::Line(CFPoint(0, 180), CFPoint(200, 180), 0, 255, 0, 255, 8);
        CFigure::Circle({100, 100}, 30, 0, 0, 255, 255);
        CFigure::CircleL({100, -950}, 1000, 255, 255, 255, 255, 6);
    });
    // The point is 10 wide, so 3 away from its centre is still inside. Alpha 128 over black leaves
    // 255 * 128 / 255 = 128 of the red.
    EXPECT_TRUE(IsNear(picture.at({23, 23}), {128, 0, 0}));
    EXPECT_EQ(picture.at({100, 182}), (engine::Color{0, 255, 0}));
    EXPECT_EQ(picture.at({118, 118}), (engine::Color{0, 0, 255}));
    // 25 each way is about 35.4 from the centre, outside the radius of 30 but inside its bounding
    // square. 18 each way, above, is about 25.5 and inside.
    EXPECT_EQ(picture.at({125, 125}), kBlack);
    // The big circle peaks at y = -950 + 1000 = 50 and is still at about 49.99 for x = 105. A
    // circle made of too few sides could cut below the arc here.
    EXPECT_EQ(picture.at({105, 50}), kWhite);
    EXPECT_EQ(picture.at({105, 40}), kBlack);
}

TEST(EngineFigure, LeavesOutWhatIsMissingTooSmallOrTooMany) {
    std::vector<tagVector2> points(1000, {20, 20});
    // Points past the limit lie next to the probed pixel and the others far from it, so drawing
    // beyond the limit would show. The limit must not exceed the 1000 points, or the fill starts
    // past the end.
    std::fill(points.begin() + EngineFigure::kMaxPolygonPoints, points.end(), tagVector2{100, 100});
    auto const picture = Draw([&] {
        // The outline is 20 wide, so it would cover the probe if the radius below 1 did not rule
        // the circle out.
        CFigure::CircleL({100, 100}, 0.9f, 255, 255, 255, 255, 20);
        CFigure::Vertex2(nullptr, 3, 255, 255, 255, 255);
        CFigure::VertexF(nullptr, 255, 255, 255, 255);
        CFigure::Vertex2L(points.data(), -1, 255, 255, 255, 255, 20);
        CFigure::Vertex2L(points.data(), 1000, 255, 255, 255, 255, 20);
        EXPECT_EQ(CFigure::Text("text", {100, 100}, {}, 50, 50, 0xFFFFFFFF), 1);
    });
    EXPECT_EQ(picture.at({99, 99}), kBlack);
}

}  // namespace
