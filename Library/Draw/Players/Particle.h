#pragma once

#include <cstdint>
#include <initializer_list>

#include "Library/Draw/Keys/MoveInfoMgr.h"

// The sides of an edge word are LRTB flags. These tell how deep a band is cut along them, as a share of the area; HALF
// and QUARTER together are three quarters. Without any it is a line, which needs PARTICLEPOS_LINE: only its first point
// is drawn otherwise.
inline constexpr int EDGEBAND_HALF = 0x20;
inline constexpr int EDGEBAND_QUARTER = 0x40;
inline constexpr int EDGEBAND_EIGHTH = 0x80;
inline constexpr int EDGEBAND_FULL = 0x100;

/// Bits of the flag words of `tagParticle`. Those of PARTICLERANGE_ are for all but the position.
enum {
    PARTICLEPOS_MOVE = 0x1,       ///< Travels from the start area to the end area. Without it, it stays in the latter.
    PARTICLEPOS_FIXX = 0x200,     ///< Travels upright, unless the middle has an edge of its own.
    PARTICLEPOS_FIXY = 0x400,     ///< The same, level.
    PARTICLEPOS_CIRCLE = 0x4000,  ///< Points lie in the circle within an area, denser towards its centre.
    PARTICLEPOS_LINE = 0x8000,    ///< With MOVE: points lie on an edge of each area.

    // Without these, scale, angle and colour are 1, 0 and opaque white.
    PARTICLESCALE_ON = 0x2,
    PARTICLEROTATE_ON = 0x4,
    PARTICLECOLOR_ON = 0x8,
    PARTICLECOLOR_ORDER = 0x4,  ///< The order bits count, by the colour words as signed numbers.

    PARTICLETIME_ORDER = 0x10,      ///< The order bits count. Otherwise both ways take the same time.
    PARTICLETIME_DISTANCE = 0x800,  ///< By the ways, at the move velocity of the fit.
    PARTICLETIME_DELAY = 0x1000,    ///< Starts later, by less than the shortest time.

    PARTICLERANGE_EXACT = 0x20,  ///< The ends as they are. Otherwise each is drawn from its half of the range.
    // The order of the three values. Without any all are the middle of the range.
    PARTICLERANGE_ASCEND = 0x40,   ///< From the smaller to the larger. With DESCEND: there and back, but not for times.
    PARTICLERANGE_DESCEND = 0x80,  ///< From the larger to the smaller.
    PARTICLERANGE_RANDOM = 0x100,  ///< One or the other.
};

/// A range, if `mid` is the same as `start`. Otherwise the three values as they are.
template <class T>
struct tagParticleRange {
    T start{};
    T mid{};
    T end{};

    bool IsRange() const { return start == mid; }
};

/// Describes particles: from which ranges the start, the middle and the end of each are drawn.
///
/// Draws come from `lrand48`, in whole units, degrees and thousandths.
struct tagParticle {
    CFRect m_rcArea;        ///< From which the edges cut the areas of start, middle and end.
    double m_dMinTime = 0;  ///< Seconds of each of the two ways. If both are the same, the start is held as long too.
    double m_dMaxTime = 0;
    tagParticleRange<float> m_tScale;
    tagParticleRange<float> m_tAngle;  ///< Radians.
    tagParticleRange<std::uint32_t> m_tColor;
    tagParticleRange<unsigned int> m_tEdge;  ///< 0: the whole area.
    unsigned int m_nTimeFlags = 0;
    unsigned int m_nPosFlags = 0;
    unsigned int m_nScaleFlags = 0;
    unsigned int m_nAngleFlags = 0;
    unsigned int m_nColorFlags = 0;

    /// Gives an animator three new keys. They show a random one of the first `images` images; with an `endure` time,
    /// the one of that index.
    ///
    /// The drawn delay joins `delay`, and counts only beside one: without, the animator keeps its own.
    void MakeMoveInfo(int images, CMoveInfoMgr* animator, double delay, double endure) const;

    // The parts of it. Those with SME are for three values as they are.

    void MakeMoveInfoPos(CFPoint& start, CFPoint& mid, CFPoint& end) const;
    void MakeMoveInfoSMEPos(CFPoint& start, CFPoint& mid, CFPoint& end) const;
    void MakeMoveInfoScale(float& start, float& mid, float& end) const;
    void MakeMoveInfoSMEScale(float& start, float& mid, float& end) const;
    void MakeMoveInfoRotate(float& start, float& mid, float& end) const;
    void MakeMoveInfoSMERotate(float& start, float& mid, float& end) const;
    void MakeMoveInfoColor(std::uint32_t& start, std::uint32_t& mid, std::uint32_t& end) const;
    void MakeMoveInfoSMEColor(std::uint32_t& start, std::uint32_t& mid, std::uint32_t& end) const;
    void MakeMoveInfoTime(double& delay, double& startTime, double& midTime, double& endTime, CFPoint start,
                          CFPoint mid, CFPoint end) const;

    /// What an edge word cuts out of an area.
    static CFRect MakeEdgeArea(unsigned int edge, CFRect area);
    /// The upright or level line along the edge that it names.
    static CFRect MakeEdgeLineToPos(unsigned int edge, CFRect area, bool upright);

    // Random points. An area that isn't usable gives its top-left corner.

    static CFPoint RectToPos(CFRect area);
    static CFPoint CircleToPos(CFRect area);
    static CFPoint LineToPos(CFPoint topLeft, CFPoint bottomRight);

private:
    struct Spot {
        unsigned int edge;
        CFPoint* point;
    };
    CFPoint PointIn(CFRect area) const;
    void DrawPoints(std::initializer_list<Spot> spots) const;
};
