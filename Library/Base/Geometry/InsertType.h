#pragma once

/// The placement rules of CFPosInfo, combined by bitwise or. Each rule that is set adds an offset from the area's
/// top-left corner for object i of n. LeftRight rules move along x, TopBottom rules along y.
enum InsertType : int {
    InsertType_None = 0,

    // Equal gaps between the objects and at both ends; one object is centred.
    InsertType_AreaLeftRight = 0x1,
    InsertType_AreaTopBottom = 0x2,
    InsertType_AreaBoth = 0x3,

    // One step for each object.
    InsertType_DiffToLeftRight = 0x4,
    InsertType_DiffToTopBottom = 0x8,
    InsertType_DiffToBoth = 0xC,

    // The first object at the near edge; one more than there are would touch the far edge.
    InsertType_AreaToCutLeftRight = 0x10,
    InsertType_AreaToCutTopBottom = 0x20,
    InsertType_AreaToCutBoth = 0x30,

    // The first object at the near edge, the last at the far edge.
    InsertType_AreaFillToLeftRight = 0x40,
    InsertType_AreaFillToTopBottom = 0x80,
    InsertType_AreaFillToBoth = 0xC0,

    // As DiffTo while the objects fit, else as AreaFillTo.
    InsertType_MixAreaDiffLeftRight = 0x100,
    InsertType_MixAreaDiffTopBottom = 0x200,
    InsertType_MixAreaDiffBoth = 0x300,

    // At the near edges of n equal cells, whatever the size of the objects.
    InsertType_LineColLeftRight = 0x400,
    InsertType_LineColTopBottom = 0x800,
    InsertType_LineColBoth = 0xC00,

    // Rows, or columns, of a fixed number of objects, one step apart.
    InsertType_LineColSizeLeftRight = 0x1000,
    InsertType_LineColSizeTopBottom = 0x2000,

    // Lines of listed lengths that fill the area from the named corner, each centred on the longest.
    InsertType_LineColLeftTop = 0x4000,
    InsertType_LineColRightTop = 0x8000,
    InsertType_LineColLeftBottom = 0x10000,
    InsertType_LineColRightBottom = 0x20000,

    InsertType_PointList = 0x40000,  ///< The listed offsets, over and over.
    InsertType_Random = 0x80000,     ///< Anywhere inside the area; objects may overlap.
};
