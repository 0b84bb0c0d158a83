#pragma once

#include "Library/Base/Geometry/FRect.h"

class CMotionArc;
class CMotionArea;
struct tagObjectView;
struct tagVector3;

/// Draw records from shapes, and the outlines and colours with which test scenes draw such records.
class ToView {
public:
    ToView() = delete;

    // `CMotion::GetObjectView`, whatever a derived shape has put in its place. A null pointer gives an empty rectangle.
    static CFRect MotionArcToObjectView(CMotionArc* shape, tagObjectView* view);
    static CFRect MotionAreaToObjectView(CMotionArea* shape, tagObjectView* view);

    /// The four corners of the record's area, scaled and turned about its centre. A null pointer does nothing.
    static void MakeVecToObjectView(tagVector3* corners, tagObjectView* view);

    /// A colour of its own for the types 1 to 12, grey for 0 and white for the rest; always grey unless `colored`.
    /// Returns the type.
    static int TypeToColor(int type, unsigned char& red, unsigned char& green, unsigned char& blue, bool colored);
    /// Bit n - 1 paints the channels of type n that aren't 0, from the lowest bit up, over black.
    static void TypeToAndColor(int bits, unsigned char& red, unsigned char& green, unsigned char& blue, bool colored);
    static void InverseColor(unsigned char& red, unsigned char& green, unsigned char& blue);
};
