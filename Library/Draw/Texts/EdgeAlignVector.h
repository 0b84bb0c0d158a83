#pragma once

#include "Library/Draw/Quads/AnyQuads.h"
#include "Library/Draw/Quads/DrawGroup.h"

/// Lays quads out as a line, one after another with `gap` between neighbours, and writes texts and numbers with them.
///
/// Each quad is scaled, coloured (0 leaves it its colour), and put with its `anchor`, LRTB flags, on the running point.
/// What is scaled is its area itself, so a second layout scales once more. A quad without an area stays and takes no
/// room, but the gap behind it counts.
///
/// `align` is of POSINFO_ bits: where `pos` lies in the line, and the axis along which it runs; without an axis that is
/// both at once. The layouts return its size: 0 across it, but for the gaps, which count both ways.
///
/// Runs are the quads `first` to `last`, as far as there are such. Lists may be null; their cursors stay.
class CEdgeAlignVector : public CDrawGroup {
public:
    /// One of the next three. Begin wins over end, and end over centre.
    static CFPoint SetPos(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
                          std::uint32_t color);
    static CFPoint SetPos(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                          int anchor, int align, std::uint32_t color);
    /// As the record says, its position moved by `offset`.
    static CFPoint SetPos(CAnyQuads quads, tagPosInfo const* info, CFPoint offset, float scaleX, float scaleY,
                          std::uint32_t color);

    /// The first quad starts at `pos`.
    static CFPoint SetPosBegin(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                               int align, std::uint32_t color);
    static CFPoint SetPosBegin(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                               float scaleY, int anchor, int align, std::uint32_t color);
    /// The last quad ends at `pos`.
    static CFPoint SetPosEnd(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                             int align, std::uint32_t color);
    static CFPoint SetPosEnd(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                             int anchor, int align, std::uint32_t color);
    static CFPoint SetPosCenter(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                                int align, std::uint32_t color);
    static CFPoint SetPosCenter(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                float scaleY, int anchor, int align, std::uint32_t color);

    /// Within `area`: as one line through its middle if that fits, else in as many lines as it takes, which share the
    /// area equally. Lines are rows for an `align` along x, else columns. Returns the size of the one line, and for
    /// several what `GetSize` gives as scaled.
    static CFPoint SetPos(CAnyQuads quads, int first, int last, CFRect area, CFPoint gap, float scaleX, float scaleY,
                          int anchor, int align, std::uint32_t color);

    /// The sizes of all quads and the gaps between them, added up on both axes: unscaled as the result, and scaled in
    /// `scaled` unless that is null.
    static CFPoint GetSize(CAnyQuads quads, CFPoint gap, float scaleX, float scaleY, int anchor, CFPoint* scaled);
    static CFPoint GetSize(CAnyQuads quads, int first, int last, CFPoint gap, float scaleX, float scaleY, int anchor,
                           CFPoint* scaled);
    /// The index of the first quad that reaches `length` into the line; without one the count, or the run's last index.
    /// `offset` becomes the way from there to that quad's far edge, unless the list is empty.
    static int FindSize(CFPoint& offset, CAnyQuads quads, CFPoint length, CFPoint gap, float scaleX, float scaleY,
                        int anchor, int align);
    static int FindSize(CFPoint& offset, CAnyQuads quads, int first, int last, CFPoint length, CFPoint gap,
                        float scaleX, float scaleY, int anchor, int align);

    // These append quads, and lay only those out.

    /// A CP949 text in the glyph coordinate font (`CFontCoord`), a quad a character. Nothing without that font.
    static CFPoint SetUTFString(CAnyQuads quads, char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                                int anchor, int align, std::uint32_t color);
    static CFPoint SetUTFString(CAnyQuads quads, char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY,
                                int anchor, int align, std::uint32_t color);
    /// A number in groups of `groupSize` digits; below 1 it is one group. `images` has the digits 0 to 9, and then, as
    /// far as they are to be shown:
    /// - for groups of 3 the separator, the suffix, plus and minus;
    /// - for groups of 4 the units of 10^16, 10^12, 10^8 and 10^4, the suffix, plus and minus;
    /// - for all others the suffix, plus and minus.
    ///
    /// `skipZeros` leaves out groups that are 0, with separator or unit: 1,000,005 reads 1,005. `mostGroups` shows only
    /// so many groups of 4; 0 shows all.
    static CFPoint SetValue(CAnyQuads quads, CTVector<tagImageInfo> const* images, long long value, int groupSize,
                            int mostGroups, bool skipZeros, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                            int anchor, int align, std::uint32_t color);
};
