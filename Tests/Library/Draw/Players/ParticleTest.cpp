// What descriptions of particles give, and emitters that play them.

#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <set>

#include "Library/Base/LRTB.h"
#include "Library/Draw/Players/ParticleMgr.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

// Both bits together mean a way to the far end and back, not a choice between the two orders.
constexpr unsigned int kThereAndBack = PARTICLERANGE_ASCEND | PARTICLERANGE_DESCEND;

// Bands add up as fractions of the area: half and quarter around the centre take 75 of 100 and 30
// of 40, which leaves 12.5 and 5 on either side. An edge without a band shrinks to a line, the
// centre without one to a point, and without an edge the whole area is kept.
TEST(Particle, CutsAreasAndLinesAlongEdges) {
    CFRect const area(0, 0, 100, 40);
    struct {
        unsigned int edge;
        CFRect cut;
    } const areas[] = {
        {0, area},
        {LRTB_LEFT | EDGEBAND_QUARTER, {0, 0, 25, 40}},
        {LRTB_BOTTOM | EDGEBAND_HALF, {0, 20, 100, 40}},
        {LRTB_CENTER | EDGEBAND_HALF | EDGEBAND_QUARTER, {12.5f, 5, 87.5f, 35}},
        {LRTB_RIGHT | LRTB_TOP | EDGEBAND_EIGHTH, {87.5f, 0, 100, 5}},
        {LRTB_LEFT | EDGEBAND_FULL, area},
        {LRTB_LEFT, {0, 0, 0, 40}},
        {LRTB_CENTER, {50, 20, 50, 20}},
    };
    for (auto const& [edge, cut] : areas) EXPECT_EQ(tagParticle::MakeEdgeArea(edge, area), cut) << edge;

    struct {
        unsigned int edge;
        // The upright line uses the horizontal part of the edge and the level one the vertical
        // part; the area comes back whole if there is no such part. Of two opposite edges one
        // wins: right over left, top over bottom. The centre wins over the left edge.
        CFRect upright, level;
    } const lines[] = {
        {0, area, area},
        {LRTB_LEFT | LRTB_RIGHT, {100, 0, 100, 40}, area},
        {LRTB_LEFT | LRTB_CENTER, {50, 0, 50, 40}, {0, 20, 100, 20}},
        {LRTB_TOP | LRTB_BOTTOM, area, {0, 0, 100, 0}},
        {LRTB_BOTTOM, area, {0, 40, 100, 40}},
    };
    for (auto const& [edge, upright, level] : lines) {
        EXPECT_EQ(tagParticle::MakeEdgeLineToPos(edge, area, true), upright) << edge;
        EXPECT_EQ(tagParticle::MakeEdgeLineToPos(edge, area, false), level) << edge;
    }
}

TEST(Particle, DrawsWholePointsOfAnArea) {
    std::set<float> seen;
    for (int i = 0; i < 200; ++i) {
        // The bounds 10.7 and 12.2 give 10, 11 and 12: both ends lose their fraction and both can
        // be drawn. With 200 draws, missing one of the three is practically impossible.
        seen.insert(tagParticle::RectToPos({10.7f, 0, 12.2f, 1}).x);
        CFPoint const off = tagParticle::CircleToPos({0, 0, 100, 20}) - CFPoint(50, 10);
        // The shorter side of 20 sets the radius of 10, and draws stay within one less than that;
        // the small addition allows for rounding.
        EXPECT_LT(std::hypot(off.x, off.y), 9.001f);
    }
    EXPECT_EQ(seen, (std::set<float>{10, 11, 12}));
    // An area without width is not drawn from at all. Its top-left corner comes back with its
    // fraction, although the height would leave room for a draw.
    EXPECT_EQ(tagParticle::RectToPos({7.5f, 3, 7.5f, 9}), CFPoint(7.5f, 3));
    EXPECT_EQ(tagParticle::CircleToPos({0, 0, 1, 1}), CFPoint(0.5f, 0.5f)) << "no room for a draw";
}

TEST(Particle, TravelsBetweenItsAreas) {
    tagParticle particle;
    particle.m_rcArea = {0, 0, 100, 200};
    CFPoint start, mid, end;
    // Sets the flags and edges, then calls the function that fits the kind of range: one derives
    // the middle from the two ends, the other draws it from an edge of its own.
    auto const draw = [&](unsigned int flags, tagParticleRange<unsigned int> edges) {
        particle.m_nPosFlags = flags;
        particle.m_tEdge = edges;
        edges.IsRange() ? particle.MakeMoveInfoPos(start, mid, end) : particle.MakeMoveInfoSMEPos(start, mid, end);
    };
    constexpr tagParticleRange<unsigned int> kDown{LRTB_TOP, LRTB_TOP, LRTB_BOTTOM};
    for (int i = 0; i < 50; ++i) {
        draw(0, kDown);
        // Without PARTICLEPOS_MOVE the particle stands still, and it stands at the end edge, not
        // at the start edge.
        EXPECT_TRUE(start == end && mid == end && end.y == 200);
        draw(PARTICLEPOS_MOVE, {LRTB_TOP | EDGEBAND_QUARTER, LRTB_TOP | EDGEBAND_QUARTER, LRTB_BOTTOM | EDGEBAND_HALF});
        // A quarter of the height of 200 reaches down to 50, and the lower half begins at 100.
        EXPECT_TRUE(start.y <= 50 && end.y >= 100);
        EXPECT_EQ(mid, start + (end - start) / 2);
        draw(PARTICLEPOS_MOVE | PARTICLEPOS_LINE | PARTICLEPOS_FIXX, kDown);
        EXPECT_TRUE(start.y == 0 && mid.y == 100 && end.y == 200);
        // PARTICLEPOS_FIXX holds one x for the whole way, so the particle falls straight down.
        EXPECT_TRUE(start.x == mid.x && start.x == end.x);
        draw(PARTICLEPOS_MOVE | PARTICLEPOS_LINE, {LRTB_LEFT, LRTB_TOP, LRTB_RIGHT});
        // The middle has its own edge here, so it lies on the top and not halfway between left and
        // right.
        EXPECT_TRUE(start.x == 0 && mid.y == 0 && end.x == 100);
        // On one of the two edges that meet in the corner.
        draw(PARTICLEPOS_MOVE | PARTICLEPOS_LINE,
             {LRTB_LEFT | LRTB_TOP | EDGEBAND_FULL, LRTB_LEFT | LRTB_TOP | EDGEBAND_FULL, LRTB_RIGHT});
        EXPECT_TRUE(start.x == 0 || start.y == 0);
    }
}

TEST(Particle, OrdersItsScalesAndAngles) {
    struct {
        unsigned int flags;
        float start, mid, end;
    } const cases[] = {
        {0, 1, 1, 1},
        {PARTICLERANGE_ASCEND, 0.5f, 1, 1.5f},
        {PARTICLERANGE_DESCEND, 1.5f, 1, 0.5f},
    };
    for (bool const shrinks : {false, true}) {
        tagParticle particle;
        // The same range in both directions. The expected values do not change with it, since the
        // flags and not the order of the ends decide which comes first.
        particle.m_tScale = shrinks ? tagParticleRange{1.5f, 1.5f, 0.5f} : tagParticleRange{0.5f, 0.5f, 1.5f};
        particle.m_tAngle = particle.m_tScale;
        float start, mid, end;
        for (auto const& expected : cases) {
            // PARTICLERANGE_EXACT takes the ends as they are instead of drawing. With neither
            // order flag all three values are the middle, (0.5 + 1.5) / 2 = 1.
            particle.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_EXACT | expected.flags;
            particle.MakeMoveInfoScale(start, mid, end);
            EXPECT_TRUE(start == expected.start && mid == expected.mid && end == expected.end) << expected.flags;
            particle.m_nAngleFlags = PARTICLEROTATE_ON | PARTICLERANGE_EXACT | expected.flags;
            particle.MakeMoveInfoRotate(start, mid, end);
            EXPECT_TRUE(start == expected.start && mid == expected.mid && end == expected.end) << expected.flags;
        }
        particle.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_EXACT | kThereAndBack;
        particle.MakeMoveInfoScale(start, mid, end);
        // Going there and back does follow the order of the range: it begins and ends at its start
        // and turns at its end.
        EXPECT_TRUE(start == end && start == particle.m_tScale.start && mid == particle.m_tScale.end);

        // Each end is drawn from its half of the range.
        particle.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_ASCEND;
        for (int i = 0; i < 500; ++i) {
            particle.MakeMoveInfoScale(start, mid, end);
            // The halves meet at 1 but do not share it, so the particle always grows. The middle
            // is then taken from the two drawn values and not from the range.
            EXPECT_TRUE(start >= 0.5f && start < 0.9995f && end > 1.0005f && end <= 1.5f) << start << " " << end;
            EXPECT_FLOAT_EQ(mid, (start + end) / 2);
        }
    }
    tagParticle off;
    // PARTICLESCALE_ON is missing, so the range is ignored and the size stays at 1.
    off.m_tScale = {2, 3, 4};
    float start, mid, end;
    off.MakeMoveInfoSMEScale(start, mid, end);
    EXPECT_TRUE(start == 1 && mid == 1 && end == 1);
}

TEST(Particle, FadesChannelByChannel) {
    tagParticle particle;
    std::uint32_t start, mid, end;
    particle.m_tColor = {0xFF000000, 0xFF000000, 0x00FFFFFF};
    particle.m_nColorFlags = PARTICLECOLOR_ON | PARTICLERANGE_EXACT;
    particle.MakeMoveInfoColor(start, mid, end);
    // Half of each channel's difference, cut to a whole number, is added to the start: alpha gives
    // 255 - 127 = 0x80, the others 0 + 127 = 0x7F. Taking the colour as one number would let
    // channels spill into each other.
    EXPECT_TRUE(start == 0xFF000000 && mid == 0x807F7F7F && end == 0x00FFFFFF) << std::hex << mid;

    // As signed numbers, the opaque one is the smaller.
    particle.m_nColorFlags |= PARTICLECOLOR_ORDER | PARTICLERANGE_DESCEND;
    particle.MakeMoveInfoColor(start, mid, end);
    // 0xFF000000 is negative as a signed number, so descending puts the transparent white first.
    EXPECT_TRUE(start == 0x00FFFFFF && end == 0xFF000000);

    particle.m_tColor = {0xFFFFFFFF, 0xFFFFFFFF, 0x00FFFFFF};
    particle.m_nColorFlags = PARTICLECOLOR_ON;
    for (int i = 0; i < 500; ++i) {
        particle.MakeMoveInfoColor(start, mid, end);
        // Without PARTICLERANGE_EXACT the end is drawn, but here the start is still the full
        // colour in each round.
        EXPECT_EQ(start, 0xFFFFFFFF);
        EXPECT_LT(end >> 24, 127u) << "white that fades out";
        EXPECT_EQ(end & 0xFFFFFF, 0xFFFFFFu);
    }
}

TEST(Particle, TimesItsWays) {
    ScopedValue<float> const velocity(gtResizeInfo.m_fMoveVelocity, 50);
    tagParticle particle;
    double delay, hold, first, second;
    auto const draw = [&](double least, double most, unsigned int flags) {
        particle.m_dMinTime = least;
        particle.m_dMaxTime = most;
        particle.m_nTimeFlags = flags;
        // The first way is 100 units long and the second has no length, since middle and end
        // coincide.
        particle.MakeMoveInfoTime(delay, hold, first, second, {0, 0}, {100, 0}, {100, 0});
    };
    draw(0.5, 0.5, PARTICLETIME_DELAY);
    // With equal least and greatest times, PARTICLETIME_DELAY gives a hold of that time and no
    // delay. When they differ, as in the loop below, it gives a delay and no hold.
    EXPECT_TRUE(delay == 0 && hold == 0.5 && first == 0.5 && second == 0.5);
    draw(1, 3, PARTICLETIME_DISTANCE);
    // 100 units at 50 a second take 2 seconds, whatever the least and greatest times say; the way
    // without length takes none.
    EXPECT_TRUE(hold == 0 && first == 2 && second == 0);
    draw(1, 3, PARTICLETIME_ORDER | PARTICLERANGE_EXACT | kThereAndBack);
    EXPECT_TRUE(first == 1 && second == 3);
    draw(1, 3, PARTICLETIME_ORDER | PARTICLERANGE_EXACT);
    // Without a direction both parts get the mean of 1 and 3.
    EXPECT_TRUE(first == 2 && second == 2);
    for (int i = 0; i < 200; ++i) {
        // The second round passes 3 as the least and 1 as the greatest time. The drawn times still
        // lie between 1 and 3, while the delay is bounded by the value given as least.
        for (double const least : {1, 3}) {
            draw(least, 4 - least, PARTICLETIME_DELAY);
            EXPECT_TRUE(first == second && first >= 1 && first <= 3 && hold == 0) << first;
            EXPECT_TRUE(delay >= 0 && delay < least);
        }
    }
}

/// Five particles that cross from left to right in a second.
class ParticleMgr : public testing::Test {
protected:
    ParticleMgr() {
        m_emitter.m_rcArea = {0, 0, 100, 100};
        m_emitter.m_nPosFlags = PARTICLEPOS_MOVE | PARTICLEPOS_LINE;
        m_emitter.m_tEdge = {LRTB_LEFT, LRTB_LEFT, LRTB_RIGHT};
        // With ORDER and EXACT but no direction, each half of the way takes the mean of 0.25 and
        // 0.75. That makes one second for 100 units, or 12.5 units for a step of 0.125, the figure
        // on which the tests below count.
        m_emitter.m_dMinTime = 0.25;
        m_emitter.m_dMaxTime = 0.75;
        m_emitter.m_nTimeFlags = PARTICLETIME_ORDER | PARTICLERANGE_EXACT;
        // The last image is set apart for particles with an endure time; the others choose among
        // the first three.
        for (int const texture : {10, 11, 12, 13}) m_emitter.AddImageInfo(texture, 8, 8);
    }
    CMoveInfoDrawMgr& At(int index) {
        CMoveInfoDrawMgr* particle = nullptr;
        EXPECT_TRUE(m_emitter.GetMoveInfoDrawMgr(index, &particle));
        return *particle;
    }
    int Count() { return m_emitter.CTMoveInfoDrawSet::TotalVector(); }

    // Stands before m_emitter so that the emitter is built under the default fit.
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    CParticleMgr m_emitter;
};

TEST_F(ParticleMgr, PlaysABurstOnce) {
    // The arguments are the number of particles, the seconds of emission, the delay from one
    // particle to the next and the endure time. Here particle 4 waits 4 * 0.1 = 0.4 seconds.
    m_emitter.SetParticleMgr(5, 0, 0.1, 0);
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(At(i).m_vertices[2].x, 0) << "shown before the play";
        EXPECT_TRUE(At(i).m_nTexture >= 10 && At(i).m_nTexture < 13) << "all images but the last";
    }
    ASSERT_TRUE(m_emitter.Play(-1, 0, 0, 0));
    // Particle 1 still has its delay of 0.1 before it and is not drawn yet.
    EXPECT_TRUE(At(0).IsDraw() && !At(1).IsDraw());
    for (int step = 1; step <= 4; ++step) {
        EXPECT_EQ(m_emitter.Update(0.125, false), PLAYUPDATE_ING);
        EXPECT_NEAR(At(0).m_vertices[2].x, 12.5f * step, 1e-3);
    }
    EXPECT_LT(At(4).m_vertices[2].x, 1);
    // Particle 4 starts with the step after its 0.4 seconds.
    for (int step = 5; step < 12; ++step) EXPECT_EQ(m_emitter.Update(0.125, false), PLAYUPDATE_ING) << step;
    // Particle 4 uses up its delay in step 4 and needs eight steps of 0.125 for its second, so the
    // burst ends with step 12.
    EXPECT_EQ(m_emitter.Update(0.125, false), PLAYUPDATE_END);
    EXPECT_FALSE(m_emitter.IsPlay(-1));
    EXPECT_EQ(At(4).m_vertices[2].x, 100);
}

TEST_F(ParticleMgr, DoesNotEndBeforeThoseThatWait) {
    m_emitter.SetParticleMgr(2, 0, 3, 0);
    m_emitter.Play(-1, 0, 0, 0);
    int steps = 0;
    while (m_emitter.Update(0.25, false) == PLAYUPDATE_ING && steps < 100) ++steps;
    // The second particle waits 3 seconds and plays for one, which makes 16 steps of 0.25. The
    // last of them may already report the end and is then not counted, hence 15. The limit of 100
    // keeps a play that does not end from hanging the test.
    EXPECT_GE(steps, 15);
}

TEST_F(ParticleMgr, StartsParticlesAnewWhileItEmits) {
    m_emitter.SetParticleMgr(5, 2.5, 0, 0);
    m_emitter.Play(-1, 0, 0, 0);
    // All start anew in the fourth step.
    for (int const result : {2, 2, 2, 64, 2, 2, 2, 64, 2, 64, 64}) {
        // Particles last four steps, so they start anew in steps 4 and 8. Step 10 reaches the 2.5
        // seconds of emission.
        EXPECT_EQ(m_emitter.Update(0.25, false), result);
    }
    EXPECT_TRUE(m_emitter.IsPlay(0)) << "updated beyond its end";

    m_emitter.Stop(3);
    // Stopping removes the particles themselves, not just their play, and does so for the whole
    // emitter although a number was given. ReSetPlay makes them again.
    EXPECT_EQ(Count(), 0);
    EXPECT_FALSE(m_emitter.IsPlay(-1));
    EXPECT_EQ(m_emitter.Update(0.25, false), PLAYUPDATE_END);
    EXPECT_TRUE(m_emitter.ReSetPlay(-1));
    EXPECT_EQ(Count(), 5);
}

TEST_F(ParticleMgr, StartsAnewForAnActBitOrALoop) {
    // Either one is enough to keep an emitter going that has no emission time.
    for (auto const& [mode, act] : {std::pair(0, +MOVEACT_RESPAWN), {+PLAYMODE_LOOP, 0}}) {
        m_emitter.SetParticleMgr(5, 0, 0, 0);
        m_emitter.Play(-1, 0, mode, act);
        std::set<float> ends;
        for (int i = 0; i < 40; ++i) {
            m_emitter.Update(0.25, false);
            // Key 2 is the end of the way. Its y is drawn anew with each start, so ten seconds
            // with a start about every second give many different values, whereas replaying the
            // old keys would give just one.
            ends.insert(At(0)[2].m_ptPos.y);
        }
        EXPECT_GT(ends.size(), 5u) << mode;
        EXPECT_TRUE(m_emitter.IsPlay(-1));
    }
}

TEST_F(ParticleMgr, StandsStillWhilePaused) {
    m_emitter.SetParticleMgr(2, 1.5, 0.5, 0);
    m_emitter.Play(-1, 0, 0, 0);
    for (int step = 0; step < 2; ++step) {
        m_emitter.Pause(-1);
        // Thirty steps are 7.5 seconds, longer than the whole emission. If paused time counted,
        // for a particle, its delay or the emission, the values below would be wrong.
        for (int i = 0; i < 30; ++i) EXPECT_EQ(m_emitter.Update(0.25, false), PLAYUPDATE_ING);
        EXPECT_EQ(At(0).m_vertices[2].x, 25 * step);
        m_emitter.Resume(-1);
        m_emitter.Update(0.25, false);
    }
    // The second one has waited for half a second now, and so long the emission has lasted.
    m_emitter.Update(0.25, false);
    EXPECT_EQ(At(0).m_vertices[2].x, 75);
    // Three steps have counted, 0.75 seconds. The delay of 0.5 leaves a quarter of a second, thus
    // 25 units.
    EXPECT_EQ(At(1).m_vertices[2].x, 25);
    // These steps go from 0.75 to 1.5 seconds, where the emission is over.
    for (int const result : {2, 2, 64}) EXPECT_EQ(m_emitter.Update(0.25, false), result);
}

TEST_F(ParticleMgr, ResumesNoneThatHasEnded) {
    m_emitter.SetParticleMgr(2, 0, 0.5, 0);
    m_emitter.Play(-1, 0, 0, 0);
    for (int step = 0; step < 4; ++step) m_emitter.Update(0.25, false);
    m_emitter.Pause(-1);
    m_emitter.Resume(-1);
    // After one second the first particle has arrived, while the second is halfway. Resume must
    // wake only those that were still playing.
    EXPECT_TRUE(!m_emitter.IsPlay(0) && m_emitter.IsPlay(1));
}

TEST_F(ParticleMgr, ResumesNothingThatHasNotPlayed) {
    m_emitter.SetParticleMgr(2, 1, 0, 0);
    m_emitter.Resume(-1);
    EXPECT_FALSE(m_emitter.IsPlay(-1));
}

TEST_F(ParticleMgr, StartsAnewInItsFirstColour) {
    m_emitter.m_tColor = {0xFFFFFFFF, 0xFFFFFFFF, 0xFFFF0000};
    m_emitter.m_nColorFlags = PARTICLECOLOR_ON | PARTICLERANGE_EXACT;
    m_emitter.SetParticleMgr(1, 0, 0, 0);
    m_emitter.Play(-1, 0, 0, MOVEACT_RESPAWN);
    // Green and blue fall from 255 to 128 in the first half second and to 0 in the second, which
    // gives 0xBF, 0x80 and 0x40. The fourth step starts the particle anew and already shows white;
    // the red of the end must not remain for that step.
    for (std::uint32_t const color : {0xFFFFBFBF, 0xFFFF8080, 0xFFFF4040, 0xFFFFFFFF}) {
        m_emitter.Update(0.25, false);
        EXPECT_EQ(At(0).tagDrawInfo::GetColor(), color);
    }
}

TEST_F(ParticleMgr, FadesOutWholly) {
    m_emitter.m_tColor = {0xFFFFFFFF, 0xFFFFFFFF, 0};
    m_emitter.m_nColorFlags = PARTICLECOLOR_ON | PARTICLERANGE_EXACT;
    m_emitter.SetParticleMgr(1, 0, 0, 0);
    m_emitter.Play(-1, 0, 0, 0);
    while (m_emitter.Update(0.125, false) != PLAYUPDATE_END) EXPECT_GT(At(0).tagDrawInfo::GetAlpha(), 0);
    // The last step has to reach the end key exactly, or a faint particle would be left on the
    // screen.
    EXPECT_EQ(At(0).tagDrawInfo::GetAlpha(), 0);
}

TEST_F(ParticleMgr, ShowsTheLastImageWithAnEndureTime) {
    m_emitter.SetParticleMgr(3, 0, 0, 2);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(At(i).m_nTexture, 13);
        EXPECT_EQ(At(i).m_tEndure.EndProcess(), 2);
    }
}

TEST_F(ParticleMgr, AddsTheDrawnDelayOnlyToOneThatItWasGiven) {
    m_emitter.m_nTimeFlags |= PARTICLETIME_DELAY;
    m_emitter.SetParticleMgr(2, 0, 1, 0);
    EXPECT_EQ(At(0).m_tDelay.EndProcess(), 0);
    EXPECT_GE(At(1).m_tDelay.EndProcess(), 1);
    // Particle 1 has its given second plus a draw below the least time of 0.25. Particle 0 was
    // given no delay, so it gets no draw and starts at once.
    EXPECT_LT(At(1).m_tDelay.EndProcess(), 1.25);
}

TEST_F(ParticleMgr, DrawsByTheSecondsOfTheFit) {
    std::set<float> places;
    // The draws depend on the whole seconds only: 7.0 and 7.9 give the same particle, 8.0 another
    // one.
    for (double const seconds : {7.0, 7.9, 8.0}) {
        gtResizeInfo.SetProcess(seconds);
        m_emitter.SetParticleMgr(1, 0, 0, 0);
        // Packs the start and end heights into one number. Both are whole and at most 100, so the
        // sum is unique for each pair and exact in a float.
        places.insert(At(0)[0].m_ptPos.y * 1000 + At(0)[2].m_ptPos.y);
    }
    EXPECT_EQ(places.size(), 2u);
}

TEST_F(ParticleMgr, StartsAnewWithoutAllocating) {
    m_emitter.SetParticleMgr(50, 0, 0, 0);
    m_emitter.Play(-1, 0, 0, MOVEACT_RESPAWN);
    // Counting begins after Play, so the memory for the 50 particles and their keys is not
    // included. The ten seconds that follow contain many new starts, which have to reuse it.
    AllocationCounter const allocations;
    for (int i = 0; i < 100; ++i) m_emitter.Update(0.1, false);
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
