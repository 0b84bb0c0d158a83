/*
 * Fills draw records from shapes and works out corners and colours for drawing them. The two calls
 * that turn types into colours share one table and give grey when colours are off; results go
 * straight into the caller's variables.
 */
#include "Library/Motion/Shapes/ToView.h"

#include <iterator>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/View/Records/ObjectView.h"

namespace {

struct Color {
    unsigned char red, green, blue;
};

constexpr Color kGrey{128, 128, 128};
constexpr Color kWhite{255, 255, 255};
// The index is the type, so the order must not change. kTypeCount follows the length, but
// ColorOfBits needs a bit of an int for each type above 0.
constexpr Color kTypeColors[] = {
    kGrey,         {255, 0, 0},   {0, 255, 0},   {0, 0, 255},   {255, 255, 0}, {255, 0, 255}, {0, 255, 255},
    {255, 128, 0}, {255, 0, 128}, {128, 255, 0}, {0, 255, 128}, {128, 0, 255}, {0, 128, 255},
};
constexpr int kTypeCount = std::ssize(kTypeColors);

Color ColorOfType(int type) { return type >= 0 && type < kTypeCount ? kTypeColors[type] : kWhite; }

// A later type overwrites a channel and does not add to it. Bits 66 are types 2 and 7: type 2 sets
// green to 255, then type 7 sets red to 255 and green to 128, which gives 255, 128, 0.
Color ColorOfBits(int bits) {
    Color mixed{};
    for (int type = 1; type < kTypeCount; ++type) {
        if (!(bits & (1 << (type - 1)))) continue;
        for (auto channel : {&Color::red, &Color::green, &Color::blue}) {
            if (kTypeColors[type].*channel) mixed.*channel = kTypeColors[type].*channel;
        }
    }
    return mixed;
}

void Give(Color color, unsigned char& red, unsigned char& green, unsigned char& blue) {
    red = color.red;
    green = color.green;
    blue = color.blue;
}

CFRect ShapeToView(CMotion* shape, tagObjectView* view) {
    return shape ? shape->CMotion::GetObjectView(view, nullptr) : CFRect();
}

}  // namespace

CFRect ToView::MotionArcToObjectView(CMotionArc* shape, tagObjectView* view) { return ShapeToView(shape, view); }

CFRect ToView::MotionAreaToObjectView(CMotionArea* shape, tagObjectView* view) { return ShapeToView(shape, view); }

void ToView::MakeVecToObjectView(tagVector3* corners, tagObjectView* view) {
    if (!corners || !view) return;
    // The record's angle is in degrees, so it is converted to radians here.
    CVertex::MakeScaleRotate(corners, view->m_rcArea, view->m_ptScale.x, view->m_ptScale.y,
                             view->m_fRotate * kDegreeToRadian);
}

int ToView::TypeToColor(int type, unsigned char& red, unsigned char& green, unsigned char& blue, bool colored) {
    Give(colored ? ColorOfType(type) : kGrey, red, green, blue);
    return type;
}

void ToView::TypeToAndColor(int bits, unsigned char& red, unsigned char& green, unsigned char& blue, bool colored) {
    Give(colored ? ColorOfBits(bits) : kGrey, red, green, blue);
}

void ToView::InverseColor(unsigned char& red, unsigned char& green, unsigned char& blue) {
    red = 255 - red;
    green = 255 - green;
    blue = 255 - blue;
}
