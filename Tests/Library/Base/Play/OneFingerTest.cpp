/*
 * Checks that a game wrapped in CTOneFinger hears one finger at a time, from the down it accepts
 * to that finger's up. The game notes each touch that reaches it as a letter for the phase and the
 * point's x, and the tests compare these notes and OnTouch's results.
 */
#include "Library/Base/Play/OneFinger.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Knows only the plain handlers, and doesn't use the tracker.
struct Pipes : CBaseProcess {
    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint at, double, double) override { return Note('d', at), TOUCHRESULT_DOWN; }
    int TouchMove(CFPoint at, double, double) override { return Note('m', at), TOUCHRESULT_MOVE; }
    int TouchUp(CFPoint at, double, double) override { return Note('u', at), TOUCHRESULT_UP; }
    // As x is ten times the id, "d20" is the down of finger 2.
    void Note(char phase, CFPoint at) { touches.push_back(phase + std::to_string(static_cast<int>(at.x))); }

    std::vector<std::string> touches;
};

struct OneFinger : testing::Test {
    OneFinger() {
        game.SetDelay(0);
        game.SetProcess(PROCESSTIME_ENDLESS);
        game.PlayDelay(0);
    }
    /// Each touch lies at ten times its finger's id.
    int Touch(int finger, int phase) {
        return static_cast<tagIPlay&>(game).OnTouch(finger, phase, {10.f * finger, 0}, 0, 0, nullptr);
    }
    // Empties the notes, so that the next check sees only later touches.
    auto Take() { return std::exchange(game.touches, {}); }

    CTOneFinger<Pipes> game;
};

TEST_F(OneFinger, TheFirstFingerPlaysFromItsDownToItsUp) {
    EXPECT_EQ(Touch(2, TOUCH_MOVE), 0);
    EXPECT_EQ(Touch(1, TOUCH_DOWN), TOUCHRESULT_DOWN);
    EXPECT_EQ(Touch(2, TOUCH_DOWN), 0);
    EXPECT_EQ(Touch(1, TOUCH_MOVE), TOUCHRESULT_MOVE);
    EXPECT_EQ(Touch(2, TOUCH_MOVE), 0);
    // Finger 2 went down while finger 1 was playing, so its up doesn't count; it needs a new down
    // to play.
    EXPECT_EQ(Touch(2, TOUCH_UP), 0);
    EXPECT_EQ(Touch(1, TOUCH_UP), TOUCHRESULT_UP);
    EXPECT_EQ(Touch(1, TOUCH_MOVE), 0);
    EXPECT_EQ(Touch(2, TOUCH_DOWN), TOUCHRESULT_DOWN);
    EXPECT_THAT(Take(), ElementsAre("d10", "m10", "u10", "d20"));
}

TEST_F(OneFinger, AFingerThatNeverCameUpBlocksNoOtherInTheNextPlay) {
    Touch(1, TOUCH_DOWN);
    // Clear has to forget the finger that is still down, or finger 2 would be refused below.
    game.Clear();
    EXPECT_EQ(Touch(1, TOUCH_MOVE), 0);
    game.PlayDelay(0, PROCESSTIME_ENDLESS, 0);
    Take();
    EXPECT_EQ(Touch(1, TOUCH_MOVE), 0);
    EXPECT_THAT(Take(), IsEmpty());
    EXPECT_EQ(Touch(2, TOUCH_DOWN), TOUCHRESULT_DOWN);
}

}  // namespace
