/*
 * Steps motion pieces by hand and compares their scale, alpha, turn and place with values worked
 * out beforehand. Spark supplies a piece with a fixed area and a slow drift. Live steps it by
 * quarter seconds until an update reports its end.
 */
#include "Library/Motion/Shapes/PMotion.h"

#include <gtest/gtest.h>

#include <tuple>
#include <vector>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

struct Spark : CPMotion {
    explicit Spark(float scale) {
        SetArea({90, 90, 110, 110});
        SetFactor(scale, 0);
        SetVelocity({4, 0}, 0);
    }
};

using Life = std::vector<std::tuple<float, int>>;

/// Scale and alpha after each quarter of a second that the piece survives, eight at most.
Life Live(CPMotion& piece) {
    Life life;
    // The update comes first, so the step that reports the deletion leaves no entry.
    while (life.size() < 8 && !(piece.UpdateMotion(0.25, 0) & MOTIONUPDATE_DELETE)) {
        tagObjectView view;
        piece.GetObjectView(&view, nullptr);
        life.emplace_back(view.m_ptScale.x, view.m_nColor >> 24);
    }
    return life;
}

TEST(PMotion, EndsAtItsScaleLimitOnlyWhenAskedTo) {
    Spark fading(0.5f), sudden(0.5f), lasting(0.5f);
    // At 1.5 a second a step adds 0.375: 0.5, 0.875, 1.25. The ramp passes its limit of 1 for one
    // step and then settles there, which is where SCALEEND begins the end.
    for (Spark* s : {&fading, &sudden, &lasting}) s->AddScale(1.5f, 1);
    for (Spark* s : {&fading, &sudden}) s->SetInsertState(PMOTIONSTATE_SCALEEND);
    for (Spark* s : {&fading, &lasting}) s->SetDisappear(0.5);

    EXPECT_EQ(Live(fading), (Life{{0.875f, 255}, {1.25f, 255}, {1, 255}, {1, 127}}));
    EXPECT_EQ(Live(sudden), (Life{{0.875f, 255}, {1.25f, 255}}));
    EXPECT_EQ(Live(lasting).size(), 8u);
    EXPECT_EQ(lasting.Scale(), 1);
}

TEST(PMotion, FadesInDuringItsMoveAndOutAfterIt) {
    Spark s(1);
    s.MoveTimer(1);
    s.SetTimerEnd(0.5);
    s.AddScale(77, 2);
    // 55 + 200 sin(22.5, 45 and 67.5 degrees). In the step that ends the move, the first scale serves as a rate.
    EXPECT_EQ(Live(s), (Life{{1.25f, 131}, {1.5f, 196}, {1.75f, 239}, {2, 255}, {2, 127}}));
    EXPECT_EQ(s.Pos(), CFPoint(104, 100));
}

TEST(PMotion, RampsStepOnceInEveryFormOfTheUpdate) {
    Spark s(1);
    s.AddScale(-0.2f, 0.5f);
    s.AddRotate(-40, 0);
    s.UpdateMotion(0.25, 0);
    EXPECT_EQ(s.Scale(), 0.5f) << "a falling ramp jumps to its limit";
    s.UpdateMotion(0.25, CFPoint(), 0);
    s.UpdateMotion(0.25, CFRect(0, 0, 200, 200), CFPoint(), 0);
    // Three updates of 0.25 at -40 a second give -30; a form that stepped twice would show -40.
    EXPECT_EQ(s.Rotate(), -30);
    s.AddRotate(400, 45);
    for (int i = 0; i < 2; ++i) s.UpdateMotion(0.25, 0);
    EXPECT_EQ(s.Rotate(), 45);
}

TEST(PMotion, AreaTestsAndRecordTakeTheScaledRectangle) {
    Spark big(2), small(0.5f);
    // At twice its size the piece spans 80 to 120 and reaches into left; at half, 95 to 105, it
    // fits into around. The plain 90 to 110 would do neither.
    CFRect const left(0, 0, 85, 200), around(94, 94, 106, 106);
    EXPECT_FALSE(big.IsOutArea(left) || big.IsOutArea(left, LRTB_RIGHT) || big.IsInArea(around));
    EXPECT_TRUE(small.IsOutArea(left) && small.IsInArea(around));
    tagObjectView view;
    EXPECT_EQ(big.GetObjectView(&view, nullptr), CFRect(80, 80, 120, 120));
    EXPECT_EQ(big.Area(), CFRect(90, 90, 110, 110));
}

}  // namespace
