/*
 * Lays out quads one after another, at a point or in lines within an area, and also measures them
 * and appends texts and numbers. `Line` joins a range of quads to `CAlignRow`, which asks it for
 * the room of each quad and hands back the points to place them at. Placing writes the scaled area
 * back into the quad, so sizes and line ends must be found before that. Texts and numbers are
 * first appended to the list and then laid out from there.
 */
#include "Library/Draw/Texts/EdgeAlignVector.h"

#include "Library/Base/Texts/ToString.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Draw/Texts/GlyphText.h"
#include "Library/View/AlignView.h"

namespace {

/// The quads `first` to `last` as a row.
class Line final : public CAlignRow {
public:
    // Stands for the last quad, however many there are.
    static constexpr int kEnd = kLastOfAll;

    // The row gets the number of quads here, so a `Line` is made anew for each call and not kept
    // while quads are added. The colour matters just for placing, and measuring leaves it out.
    Line(CAnyQuads quads, int first, int last, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
         std::uint32_t color = 0)
        : CAlignRow(quads.Total(), gap, align, first, last, anchor),
          m_quads(quads),
          m_scale(scaleX, scaleY),
          m_anchor(anchor),
          m_color(color) {}

    // `place` decides whether the row begins at `pos`, ends there or lies around it.
    CFPoint LayOut(void (CAlignRow::*place)(CFPoint), CFPoint pos) {
        CFPoint const size = LaidOutSize();  // Before the quads are scaled.
        (this->*place)(pos);
        return size;
    }

private:
    // Reads the area the quad has now, so the answer changes once the quad has been placed.
    CFRect ScaledArea(int index) const { return m_quads[index].GetDstArea().ScaleArea(m_scale.x, m_scale.y, m_anchor); }
    bool GetRoom(int index, CFPoint& room) const override {
        // A quad that isn't an area takes no room, but isn't refused.
        room = m_quads[index].IsArea() ? ScaledArea(index).Size() : CFPoint();
        return true;
    }
    void Place(int index, CFPoint point) override {
        m_quads[index].SetAlphaColor(m_color);
        // Scales first and then puts the anchor of the scaled area on the point. Placing a quad 10
        // wide twice at a scale of 2 leaves it 40 wide, so a layout may place it just once.
        m_quads[index].SetDstArea(ScaledArea(index).EdgeArea(point, m_anchor));
    }

    // Refers to the caller's list, though it is passed by value: what is set here is set there.
    CAnyQuads m_quads;
    CFPoint m_scale;
    int m_anchor;
    std::uint32_t m_color;
};

/// Where in `area` a line begins, has its middle or ends.
CFPoint PointIn(CFRect const& area, int align) {
    bool const alongX = align & POSINFO_HORIZONTAL;
    // Begin wins over end, and end over centre, as in `SetPos`; without any of them it is begin.
    // In an area of 200 by 40 at (0, 0), a horizontal line begins at (0, 20), ends at (200, 20) or
    // has its middle at (100, 20).
    if (align & POSINFO_BEGIN || !(align & (POSINFO_END | POSINFO_CENTER))) {
        return alongX ? area.LeftCenter() : area.TopCenter();
    }
    if (align & POSINFO_END) return alongX ? area.RightCenter() : area.BottomCenter();
    return area.Center();
}

}  // namespace

CFPoint CEdgeAlignVector::SetPos(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                                 int align, std::uint32_t color) {
    return SetPos(quads, 0, Line::kEnd, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetPos(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                 float scaleY, int anchor, int align, std::uint32_t color) {
    // The type is written out because `SetPosBegin` and the others are overloaded, and it picks
    // those with a range. The later checks overrule the earlier ones, so begin wins if several
    // flags are set.
    CFPoint (*layOut)(CAnyQuads, int, int, CFPoint, CFPoint, float, float, int, int, std::uint32_t) = SetPosBegin;
    if (align & POSINFO_CENTER) layOut = SetPosCenter;
    if (align & POSINFO_END) layOut = SetPosEnd;
    if (align & POSINFO_BEGIN) layOut = SetPosBegin;
    return layOut(quads, first, last, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetPos(CAnyQuads quads, tagPosInfo const* info, CFPoint offset, float scaleX, float scaleY,
                                 std::uint32_t color) {
    // Without a description nothing is moved, and the size is zero.
    if (!info) return {};
    return SetPos(quads, info->m_ptPos + offset, info->m_ptGap, scaleX, scaleY, info->m_nEdge, info->m_nFlags, color);
}

CFPoint CEdgeAlignVector::SetPosBegin(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                                      int align, std::uint32_t color) {
    return SetPosBegin(quads, 0, Line::kEnd, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetPosBegin(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                      float scaleY, int anchor, int align, std::uint32_t color) {
    return Line(quads, first, last, gap, scaleX, scaleY, anchor, align, color).LayOut(&CAlignRow::PlaceFromBegin, pos);
}

CFPoint CEdgeAlignVector::SetPosEnd(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                                    int align, std::uint32_t color) {
    return SetPosEnd(quads, 0, Line::kEnd, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetPosEnd(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                    float scaleY, int anchor, int align, std::uint32_t color) {
    return Line(quads, first, last, gap, scaleX, scaleY, anchor, align, color).LayOut(&CAlignRow::PlaceFromEnd, pos);
}

CFPoint CEdgeAlignVector::SetPosCenter(CAnyQuads quads, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                                       int anchor, int align, std::uint32_t color) {
    return SetPosCenter(quads, 0, Line::kEnd, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetPosCenter(CAnyQuads quads, int first, int last, CFPoint pos, CFPoint gap, float scaleX,
                                       float scaleY, int anchor, int align, std::uint32_t color) {
    return Line(quads, first, last, gap, scaleX, scaleY, anchor, align, color).LayOut(&CAlignRow::PlaceAround, pos);
}

CFPoint CEdgeAlignVector::SetPos(CAnyQuads quads, int first, int last, CFRect area, CFPoint gap, float scaleX,
                                 float scaleY, int anchor, int align, std::uint32_t color) {
    auto const layOut = [&](int from, int to, CFRect const& part) {
        return SetPos(quads, from, to, PointIn(part, align), gap, scaleX, scaleY, anchor, align, color);
    };
    // Measured while the quads are unscaled. If the quads are split into lines, this is still what
    // comes back, not the size of the lines.
    CFPoint const size = Line(quads, first, last, gap, scaleX, scaleY, anchor, 0).Size();
    // Has to be smaller in both directions; quads that just fill the area take the way through the
    // lines.
    if (area.Width() > size.x && area.Height() > size.y) return layOut(first, last, area);

    // `kEnd` and negative positions become real ones here, since the loops below count with them.
    // An empty range has `last` before `first`, and gives no lines.
    first = std::max(first, 0);
    last = std::min(last, quads.Total() - 1);
    // A quad that crosses the edge opens the next line, unless it is its line's first.
    auto const endOfLine = [&](int from) {
        CFPoint beyond;
        int const reaching = FindSize(beyond, quads, from, last, area.Size(), gap, scaleX, scaleY, anchor, align);
        // Keeps the loops moving: if quad 3 alone is longer than the area, 3 - 1 would end the
        // line before it began, so it gets a line of its own.
        return beyond.IsClear() ? reaching : std::max(from, reaching - 1);
    };
    int lines = 0;
    // Just counts, as the share of the area for each line depends on how many there are.
    for (int from = first; from <= last; from = endOfLine(from) + 1) ++lines;

    // The layout scales a line's quads, but those of the next lines are still as they were counted.
    for (int line = 0; line < lines; ++line) {
        // Found before this line is placed, since its quads are scaled by that.
        int const to = endOfLine(first);
        // Horizontal lines lie below one another and vertical ones side by side, each in an equal
        // part of the area.
        layOut(
            first, to,
            align & POSINFO_HORIZONTAL ? area.SeperateArea(0, line, 1, lines) : area.SeperateArea(line, 0, lines, 1));
        first = to + 1;
    }
    return size;
}

CFPoint CEdgeAlignVector::GetSize(CAnyQuads quads, CFPoint gap, float scaleX, float scaleY, int anchor,
                                  CFPoint* scaled) {
    return GetSize(quads, 0, Line::kEnd, gap, scaleX, scaleY, anchor, scaled);
}

CFPoint CEdgeAlignVector::GetSize(CAnyQuads quads, int first, int last, CFPoint gap, float scaleX, float scaleY,
                                  int anchor, CFPoint* scaled) {
    if (scaled) *scaled = Line(quads, first, last, gap, scaleX, scaleY, anchor, 0).Size();
    // The result is the size without the scale; the scaled one goes to `scaled` if that is wanted.
    // Neither moves a quad.
    return Line(quads, first, last, gap, 1, 1, LRTB_LEFT | LRTB_TOP, 0).Size();
}

int CEdgeAlignVector::FindSize(CFPoint& offset, CAnyQuads quads, CFPoint length, CFPoint gap, float scaleX,
                               float scaleY, int anchor, int align) {
    return Line(quads, 0, Line::kEnd, gap, scaleX, scaleY, anchor, align).FindMiddle(offset, length);
}

int CEdgeAlignVector::FindSize(CFPoint& offset, CAnyQuads quads, int first, int last, CFPoint length, CFPoint gap,
                               float scaleX, float scaleY, int anchor, int align) {
    int const found = Line(quads, first, last, gap, scaleX, scaleY, anchor, align).FindMiddle(offset, length);
    // A place behind the last quad is brought back into the range: with 5 quads and `last` at 3, 5
    // becomes 3. An empty list gives 0. The overload without a range passes such a place on as it
    // is.
    return found < quads.Total() ? found : std::max(std::min(last, found - 1), 0);
}

CFPoint CEdgeAlignVector::SetUTFString(CAnyQuads quads, char const* text, CFPoint pos, CFPoint gap, float scaleX,
                                       float scaleY, int anchor, int align, std::uint32_t color) {
    // Without `CFontCoord` nothing is appended. Texts in the picture font go through
    // `C2DFont::SetUTFString`.
    if (!quads || !CFontCoord::IsUsed()) return {};
    return AppendText<CFontCoord>(quads, text, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetUTFString(CAnyQuads quads, char const* text, CFRect area, CFPoint gap, float scaleX,
                                       float scaleY, int anchor, int align, std::uint32_t color) {
    if (!quads || !CFontCoord::IsUsed()) return {};
    return AppendText<CFontCoord>(quads, text, area, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint CEdgeAlignVector::SetValue(CAnyQuads quads, CTVector<tagImageInfo> const* images, long long value,
                                   int groupSize, int mostGroups, bool skipZeros, CFPoint pos, CFPoint gap,
                                   float scaleX, float scaleY, int anchor, int align, std::uint32_t color) {
    if (!quads || !images) return {};
    // Remembered so that the layout at the end leaves the quads before the number alone.
    int const first = quads.Total();
    auto const add = [&](int image) {
        // An image the list doesn't have is left out, so a short list simply shows no sign or
        // suffix.
        if (!images->IsUsableArray(image)) return;
        tagDrawImageVecTexInfo& quad = quads.Add();
        quad.SetImageInfo(&(*images)[image]);
        // The quad takes the size of its source; the scale comes with the layout.
        quad.SetDrawInfo(quad.GetSrcArea().Width(), quad.GetSrcArea().Height());
    };

    constexpr int kSeparator = 10;
    // Images 0 to 9 are the digits. With groups of 3, 10 is the separator, 11 the suffix, 12 plus
    // and 13 minus. With groups of 4, the units lie before the suffix at 14, and 15 and 16 are the
    // signs. Otherwise the suffix is 10, with the signs behind it.
    int const suffix = groupSize == 3 ? 11 : groupSize == 4 ? 14 : 10;
    int const plus = suffix + 1;
    int const minus = suffix + 2;
    // Zero gets no sign.
    if (value != 0) add(value > 0 ? plus : minus);

    // Subtracted as unsigned, since negating the lowest `long long` would overflow.
    auto const magnitude = value < 0 ? 0 - static_cast<unsigned long long>(value) : value;
    CTPairVector<long long, std::string> groups;
    int const count = ToString::SeperatorValueLLS(static_cast<long long>(magnitude), groupSize, &groups);
    int shown = 0;
    // From the highest group down. With groups of 4, 12345678 becomes 1234, image 13, 5678 and the
    // suffix 14, after the plus 15.
    for (int group = count - 1; group >= 0; --group) {
        auto const& [number, digits] = groups[group];
        // Skips the group's unit with it: 100000000 in groups of 4 gives 1, image 12 and the
        // suffix. A number with a single group is kept, so that 0 still shows.
        if (skipZeros && count > 1 && number == 0) continue;
        // Skipped groups don't count towards the limit, and a limit of 0 means none. With 2,
        // 123456789012 stops after 5678 and its unit.
        if (groupSize == 4 && mostGroups != 0 && shown++ == mostGroups) break;
        for (char digit : digits) add(digit - '0');
        if (groupSize == 3 && group > 0) add(kSeparator);
        if (groupSize == 4 && group > 0) add(suffix - group);  // The unit.
    }
    // Also added when the limit has cut the lower groups off.
    add(suffix);
    return SetPos(quads, first, Line::kEnd, pos, gap, scaleX, scaleY, anchor, align, color);
}
