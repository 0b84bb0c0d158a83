/*
 * Forwards each drawing call to the function pointer of the matching name and tests that pointer
 * right before the call, so a back end that installs only some hooks still gets those calls.
 * Arguments go through unchanged: counts, sizes and array pointers are not checked here, and a
 * hook receives the caller's own array. The overloads for points in space convert first and then
 * call the plane overload, which keeps the hook test in one place.
 */
#include "Library/Base/Geometry/Figure.h"

#include "Library/Base/Geometry/FloatVector.h"

void CFigure::Point(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size) {
    if (pPoint_Ptr) pPoint_Ptr(pos, r, g, b, a, size);
}

// The converted argument is a CFPoint, so the call resolves to the overload above and does not
// recurse.
void CFigure::Point(tagVector3 const& pos, Byte r, Byte g, Byte b, Byte a, float size) {
    Point(pos.ToFPoint(), r, g, b, a, size);
}

void CFigure::Line(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pLine_Ptr) pLine_Ptr(from, to, r, g, b, a, width);
}

void CFigure::Line(tagVector3 const& from, tagVector3 const& to, Byte r, Byte g, Byte b, Byte a, float width) {
    Line(from.ToFPoint(), to.ToFPoint(), r, g, b, a, width);
}

void CFigure::Rect(CFRect area, Byte r, Byte g, Byte b, Byte a) {
    if (pRect_Ptr) pRect_Ptr(area, r, g, b, a);
}

void CFigure::RectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pRectL_Ptr) pRectL_Ptr(area, r, g, b, a, width);
}

void CFigure::Circle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a) {
    if (pCircle_Ptr) pCircle_Ptr(centre, radius, r, g, b, a);
}

void CFigure::CircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pCircleL_Ptr) pCircleL_Ptr(centre, radius, r, g, b, a, width);
}

// No count is passed, so the array must hold all four corners.
void CFigure::Vertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a) {
    if (pVertex_Ptr) pVertex_Ptr(quad, r, g, b, a);
}

void CFigure::VertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pVertexL_Ptr) pVertexL_Ptr(quad, r, g, b, a, width);
}

// A zero or negative count still reaches the hook.
void CFigure::Vertex2(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a) {
    if (pVertex2_Ptr) pVertex2_Ptr(points, count, r, g, b, a);
}

void CFigure::Vertex2L(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pVertex2L_Ptr) pVertex2L_Ptr(points, count, r, g, b, a, width);
}

void CFigure::Vertex3(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a) {
    if (pVertex3_Ptr) pVertex3_Ptr(points, count, r, g, b, a);
}

void CFigure::Vertex3L(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pVertex3L_Ptr) pVertex3L_Ptr(points, count, r, g, b, a, width);
}

void CFigure::VertexF(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a) {
    if (pVertexF_Ptr) pVertexF_Ptr(points, r, g, b, a);
}

void CFigure::VertexFL(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a, float width) {
    if (pVertexFL_Ptr) pVertexFL_Ptr(points, r, g, b, a, width);
}

// A result of 0 does not tell a missing hook from a hook that answered 0.
int CFigure::Text(char const* text, CFPoint pos, CFPoint align, float scaleX, float scaleY, unsigned colour) {
    return pText_Ptr ? pText_Ptr(text, pos, align, scaleX, scaleY, colour) : 0;
}
