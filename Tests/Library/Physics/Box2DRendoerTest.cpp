/*
 * Checks what the debug drawing of a physics world sends to the drawing functions of CFigure. The
 * fixture puts lambdas into the static function pointers of CFigure, and each lambda turns its
 * call into a line of text in g_drawn. A test then draws, either through m_cDebugDraw directly or
 * through OnDraw of a whole world, and compares the lines in order.
 */
#include "Library/Physics/Box2DRendoer.h"

#include <gmock/gmock.h>

#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Tests/Library/Physics/World.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using Byte = CFigure::Byte;

// Global because a lambda that becomes a plain function pointer captures nothing and so cannot
// reach the fixture.
std::vector<std::string> g_drawn;

void Note(char const* what, Byte r, Byte g, Byte b, Byte a, float measure) {
    // The cast drops the fraction of the measure, so widths of 1 and 1.5 would look the same.
    g_drawn.push_back(std::string(what) + ' ' + std::to_string(r) + ',' + std::to_string(g) + ',' + std::to_string(b) +
                      ',' + std::to_string(a) + " x" + std::to_string(static_cast<int>(measure)));
}

/// Notes what is drawn: what, its colour, and its width, or else its number of corners or its radius.
struct PhysicsDrawing : PhysicsWorld {
    // The list outlives a fixture, so each test has to start by emptying it.
    PhysicsDrawing() { g_drawn.clear(); }

    ScopedValue<decltype(CFigure::pVertex2_Ptr)> polygon{
        CFigure::pVertex2_Ptr,
        [](tagVector2*, int count, Byte r, Byte g, Byte b, Byte a) { Note("polygon", r, g, b, a, count); }};
    ScopedValue<decltype(CFigure::pVertex2L_Ptr)> outline{
        CFigure::pVertex2L_Ptr,
        [](tagVector2*, int, Byte r, Byte g, Byte b, Byte a, float width) { Note("outline", r, g, b, a, width); }};
    ScopedValue<decltype(CFigure::pCircle_Ptr)> disc{
        CFigure::pCircle_Ptr,
        [](CFPoint, float radius, Byte r, Byte g, Byte b, Byte a) { Note("disc", r, g, b, a, radius); }};
    ScopedValue<decltype(CFigure::pCircleL_Ptr)> circle{
        CFigure::pCircleL_Ptr,
        [](CFPoint, float, Byte r, Byte g, Byte b, Byte a, float width) { Note("circle", r, g, b, a, width); }};
    ScopedValue<decltype(CFigure::pLine_Ptr)> line{
        CFigure::pLine_Ptr,
        [](CFPoint, CFPoint, Byte r, Byte g, Byte b, Byte a, float width) { Note("line", r, g, b, a, width); }};
    ScopedValue<decltype(CFigure::pPoint_Ptr)> point{
        CFigure::pPoint_Ptr,
        [](CFPoint, Byte r, Byte g, Byte b, Byte a, float size) { Note("point", r, g, b, a, size); }};
};

}  // namespace

TEST_F(PhysicsDrawing, SolidShapesHaveADarkerInside) {
    b2Vec2 const corners[] = {{0, 0}, {1, 0}, {0, 1}};
    // Channels are cut, not rounded: 0.9 * 255 = 229.5 gives 229 for the outline, and half of 0.9
    // gives 114 inside.
    world.m_cDebugDraw.DrawSolidPolygon(corners, 3, {0.5f, 0.9f, 0.5f});
    world.m_cDebugDraw.DrawSolidCircle({0, 0}, 2, {1, 0}, {1, 0, 0});
    EXPECT_THAT(g_drawn, testing::ElementsAre("polygon 63,114,63,255 x3", "outline 127,229,127,255 x1",
                                              "disc 127,0,0,255 x2", "circle 255,0,0,255 x1", "line 0,255,255,255 x1"));
}

TEST_F(PhysicsDrawing, AWorldShowsContactsAndThePullOfAFinger) {
    Crate({240, 575});
    world.SetFlags(false, false, false, false, false);
    // The contact points come from a step; without one the two green points of the crate on the
    // floor would be missing.
    Steps(1);
    world.TouchJoinDown({240, 575});
    world.OnDraw(true);
    EXPECT_THAT(g_drawn, testing::ElementsAre("point 0,255,0,255 x4", "point 0,255,0,255 x4", "line 204,204,204,255 x3",
                                              "point 76,242,76,255 x10", "line 229,229,229,255 x3",
                                              "point 76,242,76,255 x10", "line 229,229,229,255 x3"));
}
