#include "Library/Motion/Bodies/VMotionClash.h"

bool CVMotionClash::IsLinesClash(tagVector3& move, tagVector3& contact, tagVector3 a, tagVector3 b, tagVector3 position,
                                 tagVector3 previous, float radius, tagVector3 /*direct*/) {
    tagVector3 offset;
    tagVector3 previousOffset;
    previousOffset.Perpendicular(a, b, previous);
    contact = offset.Perpendicular(a, b, position);
    bool const approaches = previousOffset.Length() > offset.Length();
    if (!approaches || offset.Length() > radius || tagVector3::LinesIn(a, b, position) != tagVector2::ON_SEGMENT) {
        return false;
    }

    auto const sideOf = [&](tagVector3 p) {
        return tagVector2::DirectionToDir(a.ToVector2(), b.ToVector2(), p.ToVector2());
    };
    int const side = sideOf(position);
    if (side == 0) {
        contact = position;
        move = (previous - position).Unit() * radius;
        return true;
    }
    bool const crossed = side * sideOf(previous) <= 0;
    tagVector3 const away = position - contact;
    move = crossed ? -away.Unit() * (away.Length() + radius) : away.Unit() * (radius - away.Length());
    return true;
}
