#pragma once

#include "Library/Objects/AnyObjects.h"

struct tagPosInfo;

/// Lays objects out as a row, one after another with `gap` between neighbours. `edge` tells which LRTB edges of each,
/// or its centre, are put on the running point; 0 leaves all where they are. `flags` are POSINFO_ bits: where `start`
/// lies in the row, and the axis along which it runs; without an axis that is both at once.
///
/// The result is the size of the row: 0 across it, but for the gaps, which count both ways. An object without an area
/// stays where it is and takes no room, but the gap behind it counts.
class CEdgeAlignObject {
public:
    CEdgeAlignObject() = delete;

    /// As the record says, its position moved by `offset`. Null gives (0, 0).
    static CFPoint SetPos(CAnyObjects objects, tagPosInfo const* info, CFPoint offset);
    /// One of the next three. Begin wins over end, and end over centre.
    static CFPoint SetPos(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags);
    /// The first object starts at `start`.
    static CFPoint SetPosBegin(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags);
    /// In a list that owns its objects the last one ends at `start`. In any other the first one does, and the rest lie
    /// before it, in reverse.
    static CFPoint SetPosEnd(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags);
    static CFPoint SetPosCenter(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags);

    /// The size of a row along both axes.
    static CFPoint GetSize(CAnyObjects objects, CFPoint gap);
    /// The index of the object that reaches `length` into the row, or the list's count. `over` becomes the way from
    /// there to that object's far edge, unless the list is empty.
    static int FindSize(CFPoint& over, CAnyObjects objects, CFPoint length, CFPoint gap, int edge, int flags);
};
