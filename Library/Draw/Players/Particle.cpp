/*
 * Turns ranges and flag words into three keys for one animator: start, middle and end, each with
 * its time, place, scale, angle, colour and image. `MakeMoveInfo` leads: it lets each part draw
 * its three values, then clears the animator and adds the keys. For a range the ends are varied
 * first and then put in order; three values as they are skip both steps. The draws share one
 * random sequence, so adding or moving one changes what is drawn after it.
 */
#include "Library/Draw/Players/Particle.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <tuple>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

template <class T>
using Three = std::tuple<T, T, T>;

constexpr bool Has(unsigned int flags, unsigned int bit) { return (flags & bit) != 0; }

bool DrawEven() { return RandomBelow(32767) % 2 == 0; }

int Thousandths(auto value) { return SaturateToInt(value * 1000); }

// Counted from `from`, so whole numbers lose their half towards it: 10 to 5 gives 8, but 5 to 10
// gives 7.
template <class T>
T Halfway(T from, T to) {
    return from + (to - from) / 2;
}

/// The ends of a range. Unless they are taken as they are, each but a 0 moves toward the other by less than half the
/// range.
template <class T>
std::pair<T, T> DrawEnds(T start, T end, unsigned int flags) {
    std::pair ends(start, end);
    if (Has(flags, PARTICLERANGE_EXACT)) return ends;
    // From 1 to 3 half the range is 1, so `steps` is 1000 and each end moves by 0 to 0.999. The
    // start stays below 2 and the end above it, so they can't pass each other.
    int const steps = Thousandths(std::abs(end - start) / 2);
    // The sign turns both moves inward: from 3 to 1 the start goes down and the end goes up.
    T const unit = start < end ? T{1000} : T{-1000};
    // A 0 stays exact, so a scale that ends at 0 really reaches it.
    if (start != 0) ends.first += static_cast<T>(RandomBelow(steps)) / unit;
    if (end != 0) ends.second -= static_cast<T>(RandomBelow(steps)) / unit;
    return ends;
}

/// The three values in the order that the flags ask for.
template <class T>
Three<T> InOrder(T start, T mid, T end, unsigned int flags) {
    bool ascends = Has(flags, PARTICLERANGE_ASCEND);
    if (Has(flags, PARTICLERANGE_DESCEND)) {
        // There and back keeps the ends as given, not sorted: 3 and 1 give 3, 1, 3.
        if (ascends) return {start, end, start};
    } else if (!ascends) {
        if (!Has(flags, PARTICLERANGE_RANDOM)) return {mid, mid, mid};
        ascends = DrawEven();
    }
    T const low = std::min(start, end), high = std::max(start, end);
    return ascends ? Three<T>(low, mid, high) : Three<T>(high, mid, low);
}

Three<float> DrawValues(tagParticleRange<float> const& range, unsigned int flags, unsigned int on, float off) {
    if (!Has(flags, on)) return {off, off, off};
    if (range.start == range.end) return {range.start, range.start, range.start};
    auto const [start, end] = DrawEnds(range.start, range.end, flags);
    return InOrder(start, Halfway(start, end), end, flags);
}

template <class T>
Three<T> ValuesAsTheyAre(tagParticleRange<T> const& range, unsigned int flags, unsigned int on, T off) {
    return Has(flags, on) ? Three<T>(range.start, range.mid, range.end) : Three<T>(off, off, off);
}

// Colours

using Color = std::uint32_t;

constexpr int kChannels[] = {16, 8, 0, 24};  // The shifts of red, green, blue and alpha, as they are drawn.

constexpr int Channel(Color color, int shift) { return static_cast<int>(color >> shift & 0xFF); }

/// White stays.
Color DrawToward(Color color, Color other) {
    if (color == tagLook::kOpaqueWhite) return color;
    Color drawn = 0;
    for (int const shift : kChannels) {
        int value = Channel(color, shift);
        // The move is less than half the way, so a channel stays within 0 to 255 and can't spill
        // into its neighbour when it is put back. From 200 toward 100 `half` is 50, and the result
        // lies between 151 and 200.
        int const way = Channel(other, shift) - value;
        int const half = std::abs(way) / 2;
        if (half > 0) value += way > 0 ? RandomBelow(half) : -RandomBelow(half);
        drawn |= static_cast<Color>(value) << shift;
    }
    return drawn;
}

// Each channel is halved by itself, as a difference of whole words would borrow from one channel
// to the next. 255 and 0 give 128.
Color HalfwayColor(Color from, Color to) {
    Color mid = 0;
    for (int const shift : kChannels) {
        mid |= static_cast<Color>(Halfway(Channel(from, shift), Channel(to, shift))) << shift;
    }
    return mid;
}

// Areas

float BandDepth(unsigned int edge) {
    if (Has(edge, EDGEBAND_HALF)) return Has(edge, EDGEBAND_QUARTER) ? 0.75f : 0.5f;
    if (Has(edge, EDGEBAND_QUARTER)) return 0.25f;
    return Has(edge, EDGEBAND_EIGHTH) ? 0.125f : 0;
}

/// Along the edges that the word names; at a corner one of its two.
bool DrawUpright(unsigned int edge) {
    if (!Has(edge, LRTB_VERTICAL)) return true;
    // The coin is tossed only if the word names both directions; other words use up no draw.
    return Has(edge, LRTB_HORIZONTAL) && DrawEven();
}

}  // namespace

void tagParticle::MakeMoveInfo(int images, CMoveInfoMgr* animator, double delay, double endure) const {
    if (!animator) return;
    CFPoint pos[3];
    float scale[3], angle[3];
    Color color[3];
    double drawnDelay, time[3];
    // The order of the draws.
    m_tEdge.IsRange() ? MakeMoveInfoPos(pos[0], pos[1], pos[2]) : MakeMoveInfoSMEPos(pos[0], pos[1], pos[2]);
    m_tScale.IsRange() ? MakeMoveInfoScale(scale[0], scale[1], scale[2])
                       : MakeMoveInfoSMEScale(scale[0], scale[1], scale[2]);
    m_tAngle.IsRange() ? MakeMoveInfoRotate(angle[0], angle[1], angle[2])
                       : MakeMoveInfoSMERotate(angle[0], angle[1], angle[2]);
    m_tColor.IsRange() ? MakeMoveInfoColor(color[0], color[1], color[2])
                       : MakeMoveInfoSMEColor(color[0], color[1], color[2]);
    // Times come last because with `PARTICLETIME_DISTANCE` they are worked out from the points.
    MakeMoveInfoTime(drawnDelay, time[0], time[1], time[2], pos[0], pos[1], pos[2]);

    if (delay != 0 && drawnDelay + delay != 0) animator->SetProcessDelay(drawnDelay + delay);
    // With `endure` this index is kept, so `images` must then be the index of an image itself, one
    // past those that are drawn otherwise.
    int image = images;
    if (endure != 0) {
        animator->SetProcessEndure(endure);
    } else if (images > 0) {
        image = RandomBelow(images);
    }
    // The old keys go first, so a second call replaces the movement and doesn't lengthen it.
    animator->DelMoveInfo();
    for (int i = 0; i < 3; ++i) {
        // A key of colour 0 would leave the quad as faint as it was last, but not unseen.
        Color const seen = color[i] != 0 ? color[i] : 1;
        animator->AddMoveInfo(time[i], pos[i], true, scale[i], scale[i], CFPoint(), seen, angle[i], CFPoint(), false,
                              image);
    }
}

// Points

CFPoint tagParticle::PointIn(CFRect area) const {
    return Has(m_nPosFlags, PARTICLEPOS_CIRCLE) ? CircleToPos(area) : RectToPos(area);
}

/// Each in the area of its edge; those that don't move in that of the last.
void tagParticle::DrawPoints(std::initializer_list<Spot> spots) const {
    // Without a move one point serves all spots, so the callers must list the end last.
    if (!Has(m_nPosFlags, PARTICLEPOS_MOVE)) {
        CFPoint const point = PointIn(MakeEdgeArea(std::rbegin(spots)->edge, m_rcArea));
        for (Spot const& spot : spots) *spot.point = point;
    } else if (!Has(m_nPosFlags, PARTICLEPOS_LINE)) {
        for (Spot const& spot : spots) *spot.point = PointIn(MakeEdgeArea(spot.edge, m_rcArea));
    } else {
        CFRect lines[3];  // All of them are drawn before the first point.
        CFRect* line = lines;
        for (Spot const& spot : spots) {
            bool const upright = DrawUpright(spot.edge);
            *line++ = MakeEdgeLineToPos(spot.edge, MakeEdgeArea(spot.edge, m_rcArea), upright);
        }
        line = lines;
        for (Spot const& spot : spots) {
            *spot.point = LineToPos(line->TopLeft(), line->BottomRight());
            ++line;
        }
    }
}

void tagParticle::MakeMoveInfoPos(CFPoint& start, CFPoint& mid, CFPoint& end) const {
    DrawPoints({{m_tEdge.start, &start}, {m_tEdge.end, &end}});
    // The middle is taken before an axis is fixed, so the other axis still passes its halfway
    // point. From (10, 20) to (50, 80) it is (30, 50); `PARTICLEPOS_FIXX` then makes the keys (10,
    // 20), (10, 50) and (10, 80).
    mid = start + (end - start) / 2;
    if (Has(m_nPosFlags, PARTICLEPOS_FIXX)) mid.x = end.x = start.x;
    if (Has(m_nPosFlags, PARTICLEPOS_FIXY)) mid.y = end.y = start.y;
}

void tagParticle::MakeMoveInfoSMEPos(CFPoint& start, CFPoint& mid, CFPoint& end) const {
    DrawPoints({{m_tEdge.start, &start}, {m_tEdge.mid, &mid}, {m_tEdge.end, &end}});
}

CFRect tagParticle::MakeEdgeArea(unsigned int edge, CFRect area) {
    if (edge == 0 || Has(edge, EDGEBAND_FULL)) return area;
    // Each axis is cut by itself, and one whose side isn't named keeps its whole span.
    return RectByAxis([&](Axis const& axis) -> Span {
        Span const whole = axis.Of(area);
        // A span from 0 to 200 with `EDGEBAND_QUARTER` has a depth of 50: 0 to 50 at the low side,
        // 150 to 200 at the high one, 75 to 125 at the centre.
        float const depth = whole.Size() * BandDepth(edge);
        switch (axis.SideOf(static_cast<int>(edge))) {
            case Axis::Side::Low: return {whole.low, whole.low + depth};
            case Axis::Side::High: return {whole.high - depth, whole.high};
            case Axis::Side::Center: return {whole.Center() - depth / 2, whole.Center() + depth / 2};
            default: return whole;
        }
    });
}

// Lays two opposite sides on each other, so that `LineToPos` varies along one axis only. If the
// word names no edge in the chosen direction, the area comes back as it was and points spread over
// all of it.
CFRect tagParticle::MakeEdgeLineToPos(unsigned int edge, CFRect area, bool upright) {
    CFRect line = area;
    if (upright) {
        if (Has(edge, LRTB_LEFT)) line.left = line.right = area.left;
        // These win over the left edge.
        if (Has(edge, LRTB_RIGHT)) {
            line.left = line.right = area.right;
        } else if (Has(edge, LRTB_CENTER)) {
            line.left = line.right = area.CenterX();
        }
    } else if (Has(edge, LRTB_TOP)) {
        line.bottom = area.top;
    } else if (Has(edge, LRTB_BOTTOM)) {
        line.top = area.bottom;
    } else if (Has(edge, LRTB_CENTER)) {
        line.top = line.bottom = area.CenterY();
    }
    return line;
}

CFPoint tagParticle::RectToPos(CFRect area) {
    return area.IsUsable() ? LineToPos(area.TopLeft(), area.BottomRight()) : area.TopLeft();
}

CFPoint tagParticle::CircleToPos(CFRect area) {
    if (!area.IsUsable()) return area.TopLeft();
    // The smaller half keeps the circle inside the area: 200 by 100 gives a radius of 50.
    return CFPoint().CircleC(area.Center(), std::min(area.HalfXSize(), area.HalfYSize()));
}

CFPoint tagParticle::LineToPos(CFPoint topLeft, CFPoint bottomRight) {
    return PointByAxis([&](Axis const& axis) {
        // Both ends can be hit: from 10 to 14 there are 5 steps, so the result is 10 to 14. The
        // axes draw apart from each other, which suits a rectangle as well as a line.
        int const from = SaturateToInt(axis.Of(topLeft));
        int const to = SaturateToInt(axis.Of(bottomRight));
        // The `1LL` makes the sum 64 bits wide; in `int` it would overflow for ends that are far
        // apart.
        return static_cast<float>(from) + static_cast<float>(RandomBelow(SaturateToInt(1LL + to - from)));
    });
}

// Scale, angle and colour

void tagParticle::MakeMoveInfoScale(float& start, float& mid, float& end) const {
    std::tie(start, mid, end) = DrawValues(m_tScale, m_nScaleFlags, PARTICLESCALE_ON, 1);
}

void tagParticle::MakeMoveInfoSMEScale(float& start, float& mid, float& end) const {
    std::tie(start, mid, end) = ValuesAsTheyAre(m_tScale, m_nScaleFlags, PARTICLESCALE_ON, 1.0f);
}

void tagParticle::MakeMoveInfoRotate(float& start, float& mid, float& end) const {
    std::tie(start, mid, end) = DrawValues(m_tAngle, m_nAngleFlags, PARTICLEROTATE_ON, 0);
}

void tagParticle::MakeMoveInfoSMERotate(float& start, float& mid, float& end) const {
    std::tie(start, mid, end) = ValuesAsTheyAre(m_tAngle, m_nAngleFlags, PARTICLEROTATE_ON, 0.0f);
}

void tagParticle::MakeMoveInfoColor(Color& start, Color& mid, Color& end) const {
    start = mid = end = tagLook::kOpaqueWhite;
    if (!Has(m_nColorFlags, PARTICLECOLOR_ON)) return;
    start = end = m_tColor.start;
    if (m_tColor.start != m_tColor.end) {
        bool const exact = Has(m_nColorFlags, PARTICLERANGE_EXACT);
        start = exact ? m_tColor.start : DrawToward(m_tColor.start, m_tColor.end);
        end = exact ? m_tColor.end : DrawToward(m_tColor.end, m_tColor.start);
    }
    // Taken before the ends are ordered, so it is the middle key in either direction.
    mid = HalfwayColor(start, end);
    if (m_tColor.start == m_tColor.end || !Has(m_nColorFlags, PARTICLECOLOR_ORDER)) return;
    // As signed numbers, colours with an alpha of 128 or more are negative and so the smaller
    // ones: ends of 0x00FFFFFF and 0xFF000000, ascending, start with the opaque black.
    std::tie(start, mid, end) = InOrder(static_cast<std::int32_t>(start), static_cast<std::int32_t>(mid),
                                        static_cast<std::int32_t>(end), m_nColorFlags);
}

void tagParticle::MakeMoveInfoSMEColor(Color& start, Color& mid, Color& end) const {
    std::tie(start, mid, end) = ValuesAsTheyAre(m_tColor, m_nColorFlags, PARTICLECOLOR_ON, tagLook::kOpaqueWhite);
}

void tagParticle::MakeMoveInfoTime(double& delay, double& startTime, double& midTime, double& endTime, CFPoint start,
                                   CFPoint mid, CFPoint end) const {
    delay = startTime = midTime = endTime = 0;
    // Returns before the draws, so `PARTICLETIME_DELAY` has no effect on equal times.
    if (m_dMinTime == m_dMaxTime) {
        startTime = midTime = endTime = m_dMinTime;
        return;
    }
    auto const [first, last] = DrawEnds(m_dMinTime, m_dMaxTime, m_nTimeFlags);
    if (Has(m_nTimeFlags, PARTICLETIME_DELAY)) delay = RandomBelow(Thousandths(m_dMinTime)) / 1000.0;
    if (Has(m_nTimeFlags, PARTICLETIME_DISTANCE)) {
        midTime = gtResizeInfo.MoveSetTime(start, mid);
        endTime = gtResizeInfo.MoveSetTime(mid, end);
    } else if (Has(m_nTimeFlags, PARTICLETIME_ORDER)) {
        // Ascending wins when both bits are set. There and back would give both ways the same
        // time, as the value between them is ignored.
        bool const ascends = Has(m_nTimeFlags, PARTICLERANGE_ASCEND);
        unsigned int const order = ascends ? +PARTICLERANGE_ASCEND : m_nTimeFlags;
        // The first value is the time to the middle and the third that from there to the end: 1
        // and 3 ascending give 1 second, then 3.
        std::tie(midTime, std::ignore, endTime) = InOrder(first, Halfway(first, last), last, order);
    } else {
        // Less than a quarter of the range. From 1 to 3 `first` is at most 1.999 and `way` at most
        // 0.4995, so each way takes less than 2.5 seconds.
        double const way = RandomBelow(Thousandths(std::abs(m_dMaxTime - m_dMinTime) / 2)) / 2000.0;
        midTime = endTime = first + std::copysign(way, m_dMaxTime - m_dMinTime);
    }
}
