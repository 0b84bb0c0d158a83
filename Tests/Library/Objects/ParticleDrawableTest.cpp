/*
 * Plays a particle emitter in steps of a tenth of a second and checks when it counts as moving,
 * where its particles are drawn and what its owner hears.
 */
#include "Library/Objects/ParticleDrawable.h"

#include "Tests/Library/Objects/DrawnObjects.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Three particles that stay in one place for 1.5 seconds, for four seconds.
class ParticleDrawableTest : public DrawnObjects {
protected:
    ParticleDrawableTest() {
        emitter.SetObject_Info(&owner);
        emitter.SetObject_Manage(&owner);
        for (char const colour : {'w', 'r'}) emitter.AddImageInfo(0, Piece(colour), kWidth, kSide);
        // An area without width or height starts each particle at x = 50, which is column 5 of a
        // row with 10 units to a column.
        emitter.m_rcArea = {50, 0, 50, 0};
        emitter.m_dMinTime = emitter.m_dMaxTime = 0.5;
        emitter.SetParticleMgr(3, 4, 0, 0);
    }
    void Run(double seconds) {
        for (int i = 0; i < 10 * seconds; ++i) emitter.OnProcess(0.1);
    }

    CObject_ParticleMgr emitter;
};

TEST_F(ParticleDrawableTest, EndsWithItsEmissionAlone) {
    EXPECT_TRUE(emitter.Play(0, 0, OBJECT_ACT_FRONT));
    // 3.5 seconds lie within the four of the emission, 6.5 beyond them. A particle is still drawn
    // after the emitter has stopped moving.
    Run(3.5);
    EXPECT_TRUE(emitter.IsMove(-1));
    Run(3);
    EXPECT_FALSE(emitter.IsMove(-1));
    EXPECT_EQ(Row(emitter, 0), ".....w");
    EXPECT_THAT(Heard(), ElementsAre("owner hears 71 128"));

    emitter.Show(true, true, OBJECT_ACT_ONCE);
    Run(3.5);
    EXPECT_THAT(log, IsEmpty());
    Run(3);
    EXPECT_THAT(log, ElementsAre("owner hears 73 2"));
    EXPECT_FALSE(emitter.IsShow() || emitter.IsEnable());
    // Shown again without playing, it has no particles left over.
    emitter.Show(true, false, 0);
    EXPECT_EQ(Row(emitter, 0), "");
}

TEST_F(ParticleDrawableTest, NewParticlesComeWhereItWasMoved) {
    emitter.Show(true, true, 0);
    EXPECT_EQ(emitter.OnMove({100, 50}, true, nullptr), CFPoint(50, 50));
    // The first look comes before any time has passed, the others after one and two seconds.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Row(emitter, 5), "..........w");
        Run(1);
    }
    emitter.Pause();
    // Three seconds have run, so these five would end the emission if a pause didn't hold the
    // clock.
    Run(5);
    emitter.Resume();
    EXPECT_TRUE(emitter.IsMove(-1));
    // The clip area ends at x = 100, just where the particles begin.
    emitter.SetClipArea({0, 0, 100, 160}, 0);
    Run(0.5);
    EXPECT_EQ(Row(emitter, 5), "");
}

}  // namespace
