#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

struct tagVector2;
struct tagVector3;
template <class T>
class CTVector;

/// Draws the primitives of debug and tool overlays through whichever back end has installed its hooks. While a hook is
/// unset its operation does nothing.
///
/// Colours are red, green, blue and alpha from 0 to 255. Forms that end in L draw the outline, the others fill. Points
/// in space lose their z.
class CFigure {
public:
    using Byte = unsigned char;

    static void Point(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size);
    static void Point(tagVector3 const& pos, Byte r, Byte g, Byte b, Byte a, float size);
    static void Line(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width);
    static void Line(tagVector3 const& from, tagVector3 const& to, Byte r, Byte g, Byte b, Byte a, float width);
    static void Rect(CFRect area, Byte r, Byte g, Byte b, Byte a);
    static void RectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width);
    static void Circle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a);
    static void CircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width);
    // A quad is four corners: top-left, top-right, bottom-left, bottom-right.
    static void Vertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a);
    static void VertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width);
    // Polygons.
    static void Vertex2(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a);
    static void Vertex2L(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a, float width);
    static void Vertex3(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a);
    static void Vertex3L(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a, float width);
    static void VertexF(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a);
    static void VertexFL(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a, float width);
    /// Returns what the hook answers, 0 without one.
    static int Text(char const* text, CFPoint pos, CFPoint align, float scaleX, float scaleY, unsigned colour);

    // A back end sets all of these at once.
    static inline void (*pPoint_Ptr)(CFPoint, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pLine_Ptr)(CFPoint, CFPoint, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pRect_Ptr)(CFRect, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pRectL_Ptr)(CFRect, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pCircle_Ptr)(CFPoint, float, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pCircleL_Ptr)(CFPoint, float, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pVertex_Ptr)(tagVector3*, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pVertexL_Ptr)(tagVector3*, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pVertex2_Ptr)(tagVector2*, int, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pVertex2L_Ptr)(tagVector2*, int, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pVertex3_Ptr)(tagVector3*, int, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pVertex3L_Ptr)(tagVector3*, int, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pVertexF_Ptr)(CTVector<CFPoint>*, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pVertexFL_Ptr)(CTVector<CFPoint>*, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline int (*pText_Ptr)(char const*, CFPoint, CFPoint, float, float, unsigned) = nullptr;
};
