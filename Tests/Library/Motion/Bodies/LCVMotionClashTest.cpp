/*
 * Checks what happens when moving balls meet pegs, areas, quads, a paddle or the bounds, and how
 * bodies enter and leave the lists. Update moves the bodies, a clash call finds the contacts and
 * reports them to the owner, and Take hands out the reports and empties the queue. The world's
 * balls list owns its bodies while m_UnFixed holds plain pointers to them, so a ball that goes has
 * to leave both. The layout tests compare rows of pegs and quads with written tables of places.
 */
#include "Library/Motion/Bodies/LCVMotionClash.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <sstream>
#include <string>
#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"
#include "Tests/Library/Motion/Bodies/World.h"
#include "Tests/Support/VectorChecks.h"

namespace {

/// One step of a second.
MotionReports StepOnce(World& world) {
    world.Update(1);
    world.ClashAll();
    return world.owner.Take();
}

MotionReport Clash(int kind, CBase const& body, CBase const& other) {
    return {VMOTIONMESSAGE_CLASH, kind, body.GetBaseID(), other.GetBaseID()};
}

MotionReport Remove(int kind, CBase const& body, unsigned index) {
    return {VMOTIONMESSAGE_REMOVE, kind, body.GetBaseID(), index};
}

/// Below a ball at (100, 100).
CVMotion& AddObstacle(World& world, int kind, bool contactDelete) {
    if (kind == VMOTIONTYPE_CIRCLE) return world.AddPeg({100, 120}, contactDelete);
    if (kind == VMOTIONTYPE_AREA) return world.AddArea({50, 112, 150, 150}, contactDelete);
    return world.AddQuad({100, 122}, {100, 20}, contactDelete);
}

}  // namespace

TEST(LCVMotionClash, TimedSpellsEndWithAReport) {
    World world;
    CVMotion& peg = world.AddPeg({50, 50});
    CVMotionArea& area = world.AddArea({100, 100, 120, 120});
    CVMotionVec& quad = world.AddQuad({200, 200}, {20, 20});
    CVMotion& ball = world.AddBall({300, 300}, {});
    for (CVMotion* body : {&peg, static_cast<CVMotion*>(&area), static_cast<CVMotion*>(&quad)})
        body->SetDelete(1, true);
    ball.AddVMovePos({10, 0}, 1);

    // The result combines the kinds that still have something running: 1 for peg and ball, 4 for
    // the area, 8 for the quad. A step of 0 uses up no time.
    EXPECT_EQ(world.Update(0), 1 | 4 | 8);
    EXPECT_EQ(world.Update(0.5f), 1 | 4 | 8);
    EXPECT_TRUE(world.owner.Take().empty());
    EXPECT_EQ(world.Update(0.5f), 0);
    // The reports come kind by kind. The ball's move merely ends, so the ball stays in m_UnFixed,
    // whereas the three timed bodies are gone.
    EXPECT_EQ(world.owner.Take(), (MotionReports{Remove(1, peg, 0),
                                                 {VMOTIONMESSAGE_MOVEEND, 1, ball.GetBaseID(), 0},
                                                 Remove(4, area, 0),
                                                 Remove(8, quad, 0)}));
    EXPECT_TRUE(world.IsEmpty());
    EXPECT_EQ(world.m_UnFixed.TotalVector(), 1);
}

TEST(LCVMotionClash, ABallGoesOnWhatItMayGoOn) {
    struct Case {
        int kind;
        bool ballGoes;
        bool otherGoes;
    };
    for (Case const& c : {Case{1, true, true}, Case{4, true, true}, Case{8, true, true}, Case{1, true, false},
                          Case{4, false, true}, Case{8, true, false}}) {
        SCOPED_TRACE(c.kind);
        World world;
        // This ball touches nothing. It takes index 0, so that the removal of the other one has to
        // report index 1.
        world.AddBall({400, 300}, {0, 1});
        CVMotion& ball = world.AddBall({100, 100}, {0, 5}, c.ballGoes);
        CVMotion& other = AddObstacle(world, c.kind, c.otherGoes);
        // The contact is reported in each case, but the ball goes only if both it and the body it
        // meets allow deletion on contact.
        bool const goes = c.ballGoes && c.otherGoes;
        MotionReports expected{Clash(c.kind, ball, other)};
        if (goes) expected.push_back(Remove(1, ball, 1));
        EXPECT_EQ(StepOnce(world), expected);
        // ClashAll takes the ball out of m_UnFixed only. It stays alive in the owning list until
        // CheckMotion, which reports the removal a second time.
        EXPECT_EQ(world.m_UnFixed.TotalVector(), goes ? 1 : 2);

        // Built before CheckMotion, because that call destroys the ball whose id is read here.
        MotionReports const again = goes ? MotionReports{Remove(1, ball, 1)} : MotionReports{};
        world.CheckMotion(&world.balls);
        EXPECT_EQ(world.owner.Take(), again);
        EXPECT_EQ(world.balls.TotalVector(), goes ? 1 : 2);
    }
}

TEST(LCVMotionClash, FindsWhatItListsWhateverTheGamesKeysAre) {
    World world;
    CVMotion* ball = nullptr;
    // The key 7 is chosen by the caller and has nothing to do with the ball's own id. The removal
    // must still find the entry in m_UnFixed, or a pointer to a destroyed ball would remain there.
    world.balls.AddVector(7, &ball);
    world.MakeUnFixed(&world.balls);
    ball->SetDelete(0, true);
    world.CheckMotion(&world.balls);
    EXPECT_TRUE(world.balls.IsEmpty());
    EXPECT_TRUE(world.m_UnFixed.IsEmpty());
}

TEST(LCVMotionClash, ALostBallMayStillBeAPartner) {
    // The first ball meets the second, and then is lost on the floor. The second one's partner is read after that.
    World world;
    world.AddArea({0, 112, 480, 150}, true);
    // This ball goes to 103, so its underside at 113 is below the floor's top at 112. The next one
    // goes to 85, and at a distance of 18 the two balls, each of radius 10, overlap.
    world.AddBall({100, 98}, {0, 5}, true);
    world.AddBall({100, 70}, {0, 15}, true);
    StepOnce(world);
    world.CheckMotion(&world.balls);
    EXPECT_EQ(world.balls.TotalVector(), 1);
    EXPECT_EQ(world.m_UnFixed.TotalVector(), 1);
    // Nothing is compared here. The step sends the remaining ball through the clash code once more
    // after its partner has been destroyed.
    StepOnce(world);
}

TEST(LCVMotionClash, ABallMeetsTheObstacleThatIsFirstOnItsWay) {
    World world;
    CVMotionArea& area = world.AddArea({50, 100, 150, 150});
    world.AddQuad({100, 120}, {100, 20});
    // The step would carry the underside from 90 to 115, past the area's top at 100 and the quad's
    // at 110. Only the nearer one is reported, and the ball is set back to 100 - 10 = 90.
    CVMotion& ball = world.AddBall({100, 80}, {0, 25});
    EXPECT_EQ(StepOnce(world), (MotionReports{Clash(4, ball, area)}));
    EXPECT_TRUE(IsAbout(ball.Pos(), {100, 90}));
}

TEST(LCVMotionClash, WithoutQuadsTheyAreNoObstacles) {
    World world;
    world.AddQuad({100, 120}, {100, 20});
    CVMotion& ball = world.AddBall({100, 80}, {0, 25});
    world.Update(1);
    // ClashCCA leaves out the quads, so the ball stays at 105 although it overlaps the quad there.
    world.ClashCCA();
    EXPECT_TRUE(world.owner.Take().empty());
    EXPECT_TRUE(IsAbout(ball.Pos(), {100, 105}));
}

TEST(LCVMotionClash, TheBoundsKeepBallsIn) {
    World world;
    CVMotion& ball = world.AddBall({465, 400}, {10, 0}, true);
    // The ball would reach 475. It is set back to 470, a radius of 10 from the bound at 480, and
    // its velocity is turned round. The bounds don't delete it, even with the contact flag set.
    EXPECT_EQ(StepOnce(world), (MotionReports{{VMOTIONMESSAGE_AREA, 1, ball.GetBaseID(), 0}}));
    EXPECT_TRUE(IsAbout(ball.Pos(), {470, 400}));
    EXPECT_TRUE(IsAbout(ball.m_vVelocity, {-10, 0}));
}

TEST(LCVMotionClash, BallsMeetAPaddle) {
    World world;
    CVMotionVecArcs paddle;
    paddle.SetVMotionVec({100, 120}, {100, 20}, false);
    CVMotion& ball = world.AddBall({100, 95}, {0, 10});
    world.Update(1);
    // The paddle belongs to no list of the world and is passed in for this one call.
    world.Clash(&paddle);
    EXPECT_EQ(world.owner.Take(), (MotionReports{Clash(VMOTIONTYPE_VECARCS, ball, paddle)}));
    // Null obstacles and areas are accepted and give no reports.
    world.Clash(nullptr);
    world.ClashAreaRange(nullptr);
    world.MoveOutArea(nullptr, {});
    EXPECT_TRUE(world.owner.Take().empty());
}

TEST(LCVMotionClash, EigenValuesAddUp) {
    World world;
    CVMotion& peg = world.AddPeg({100, 120});
    CVMotion& ball = world.AddBall({100, 100}, {0, 5});
    auto const setEigen = [](CVMotion& body, float value, float full) {
        body.m_tEigenValue.SetTValue(0, full);
        body.m_tEigenValue.SetTRate(value);
    };
    setEigen(peg, 3, 10);
    setEigen(ball, 10, 4);
    // Copies the entries, not the balls, so the list refers to the same ball as the world does.
    TBodies<CVMotion> list = world.m_UnFixed;
    world.Update(1);
    // The first argument selects the kinds of obstacle. With 0 there are none, so the overlapping
    // peg is left alone.
    world.ClashEigen(0, &list);
    EXPECT_TRUE(world.owner.Take().empty());
    world.ClashEigen(VMOTIONTYPE_CIRCLE, &list);
    EXPECT_EQ(world.owner.Take(), (MotionReports{Clash(1, ball, peg), Remove(1, peg, 0)}));
    // The ball ends with 3, the value the peg was given, and the peg is removed.
    EXPECT_EQ(ball.m_tEigenValue.TCur(), 3);
    EXPECT_TRUE(world.IsEmpty());
    EXPECT_EQ(list.TotalVector(), 1);
}

TEST(LCVMotionClash, PicksBodiesAtAPoint) {
    World world;
    world.AddBall({300, 300}, {});
    CVMotion& ball = world.AddBall({100, 100}, {});
    CVMotion* found = nullptr;
    // The result is the index in the list. A point exactly 10 from the centre is still in the
    // ball, while (109, 109) is about 12.7 away and lies only in the square around it.
    EXPECT_EQ(world.TouchC({110, 100}, &found), 1);
    EXPECT_EQ(found, &ball);
    EXPECT_EQ(world.TouchC({109, 109}, nullptr), -1);
    EXPECT_EQ(world.TouchCA({109, 109}, nullptr), 1) << "in its square";
    found = nullptr;
    // Without a hit the pointer is not written, so a caller has to clear it before the call.
    EXPECT_EQ(world.TouchCA({111, 100}, &found), -1);
    EXPECT_EQ(found, nullptr);

    world.AddQuad({200, 200}, {20, 10});
    EXPECT_EQ(world.TouchV({209, 203}, nullptr), 0);
    EXPECT_EQ(world.TouchA({209, 203}, nullptr), -1);
}

TEST(LCVMotionClash, AScrollingRowEntersAndLeaves) {
    World world({0, 0, 100, 200});
    tagVector3 const size(40, 20);
    int const edge = LRTB_BOTTOM | EDGE_OUTSIDE;
    world.AddArea({0, 200, 40, 220}, true);
    auto const check = [&] { world.CheckMotionArea(&world.areas, 10, 0, {}, size, {}, edge, true); };
    // One area of width 40 doesn't cover the edge of length 100. Two more are added at 40 and 80,
    // and the row then reaches 120.
    check();
    ASSERT_EQ(world.areas.TotalVector(), 3);
    EXPECT_EQ(world.owner.Take(), (MotionReports{{VMOTIONMESSAGE_ADD, 4, world.areas[1].second->GetBaseID(), 1},
                                                 {VMOTIONMESSAGE_ADD, 4, world.areas[2].second->GetBaseID(), 2}}));
    EXPECT_EQ(world.m_Area.TotalVector(), 3);
    check();
    EXPECT_TRUE(world.owner.Take().empty());

    // The id is read first, because the check destroys this area.
    unsigned const first = world.areas[0].second->GetBaseID();
    // The area's right end goes from 40 to -1, just out of the bounds, so it is removed. Nothing
    // is added, as the other two still reach 120.
    world.areas[0].second->MoveAddPos({-41, 0});
    check();
    EXPECT_EQ(world.owner.Take(), (MotionReports{{VMOTIONMESSAGE_REMOVE, 4, first, 0}}));
    EXPECT_EQ(world.m_Area.TotalVector(), 2);
}

TEST(LCVMotionClash, BallsSplitAndGo) {
    World world;
    world.AddBall({300, 300}, {});
    CVMotion& old = world.AddBall({100, 100}, {0, 5}, true);
    // The new ball is put in at the index of the old one, which moves up to 2. Each is pushed by
    // its radius along its own velocity, the old one to 110 and the new one to 90, so they only
    // touch.
    EXPECT_EQ(world.MakeArc(&world.balls, 1, {3, 0}, 0, {}, {-4, 0}, -5, {0, 6}), 1);
    ASSERT_EQ(world.m_UnFixed.TotalVector(), 3);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(world.m_UnFixed[i].second, world.balls[i].second.get());
    EXPECT_TRUE(IsAbout(old.Pos(), {110, 100}));
    CVMotion const& added = *world.balls[1].second;
    EXPECT_TRUE(IsAbout(added.Pos(), {90, 100}));
    // The acceleration -5 acts along the velocity's direction (-1, 0), which gives (5, 0). With
    // the gravity (0, 6) that makes (5, 6).
    EXPECT_TRUE(IsAbout(added.m_vAccelerate, {5, 6}));
    EXPECT_EQ(world.MakeArc(&world.balls, 3, {3, 0}, {}), -1);
    EXPECT_EQ(world.MakeArc(nullptr, 0, {3, 0}, {}), -1);

    world.DelArc(&world.balls, 1);
    // An index past the end removes nothing.
    world.DelArc(&world.balls, 7);
    EXPECT_EQ(world.balls.TotalVector(), 2);
    EXPECT_EQ(world.m_UnFixed[1].second, &old);
}

// Layouts

namespace {

/// Where the bodies stand, as "kind x y" in steps, in the order of making. The steps are 10 by 20, from (100, 50).
std::string Places(World const& world) {
    struct Made {
        unsigned id;
        char kind;
        tagVector3 pos;
    };
    std::vector<Made> all;
    for (auto const& [id, arc] : world.pegs) all.push_back({id, 'o', arc->Pos()});
    for (auto const& [id, quad] : world.quads) all.push_back({id, 'q', quad->Pos()});
    // Pegs and quads come from two lists, so sorting by id restores the common order in which they
    // were made.
    std::sort(all.begin(), all.end(), [](Made const& a, Made const& b) { return a.id < b.id; });
    std::ostringstream text;
    for (Made const& m : all) text << m.kind << (m.pos.x - 100) / 10 << ',' << (m.pos.y - 50) / 20 << ' ';
    return text.str();
}

}  // namespace

TEST(LCVMotionClashLayout, StaggeredRows) {
    struct Case {
        int type;
        int cols;
        int rows;
        char const* places;
    };
    // Odd rows start half a step to the left and hold one body more: 3 columns give 3 and then 4.
    // Type 0 makes pegs and type 1 quads, 2 and 3 change the kind from row to row, and 4 to 6 mix
    // them within a row. Type 7 makes nothing.
    Case const cases[] = {
        {0, 3, 2, "o0,0 o1,0 o2,0 o-0.5,1 o0.5,1 o1.5,1 o2.5,1 "},
        {1, 0, 0, "q0,0 "},
        {2, 1, 2, "o0,0 q-0.5,1 q0.5,1 "},
        {3, 1, 2, "q0,0 o-0.5,1 o0.5,1 "},
        {4, 3, 1, "q0,0 o1,0 q2,0 "},
        {5, 3, 1, "q0,0 q2,0 o1,0 "},
        {5, 1, 2, "q0,0 q0,0 q-0.5,1 q0.5,1 "},
        {6, 3, 2, "q0,0 q2,0 o1,0 q-0.5,1 o0.5,1 q2.5,1 o1.5,1 "},
        {7, 3, 2, ""},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.type);
        World world;
        world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, {}, c.cols, c.rows, {100, 50}, {10, 20}, 4, {6, 6},
                                       c.type);
        EXPECT_EQ(Places(world), c.places);
        EXPECT_EQ(world.TotalVector(), world.pegs.TotalVector());
        EXPECT_EQ(world.m_Vec.TotalVector(), world.quads.TotalVector());
        EXPECT_TRUE(IsAbout(world.m_vPosVecSpace, {10, 20}));
        // Both lists are needed. With one missing, nothing is deleted.
        world.DelLCVMotion_ClashPosVec(&world.pegs, nullptr);
        EXPECT_EQ(Places(world), c.places);
        world.DelLCVMotion_ClashPosVec(&world.pegs, &world.quads);
        EXPECT_TRUE(world.IsEmpty() && world.m_Vec.IsEmpty());
    }
}

TEST(LCVMotionClashLayout, PairsStandWhereTheyAreLookedUp) {
    // The places of the even types are fixed. The odd types have no entry, as two calls may give
    // different places; for them just the row and its margins are checked.
    char const* const places[] = {
        "o-0.5,1 q-0.5,1 o0.5,1 q0.5,1 o1.5,1 q1.5,1 o0,2 q0,2 o1,2 q1,2 ",
        nullptr,
        "o0.5,1 q0.5,1 o0,2 q0,2 o1,2 q1,2 ",
        nullptr,
        "o0,1 q0,1 o1,1 q1,1 o0,2 q0,2 o1,2 q1,2 ",
        nullptr,
        "o0.5,1 q0.5,1 o0,2 q0,2 o1,2 q1,2 ",
        nullptr,
        "o0,1 q0,1 o1,1 q1,1 o0.5,2 q0.5,2 ",
        nullptr,
    };
    // Three rows share a height of 300, so each is 100 high. The size (6, 8) has the half diagonal
    // 5, which gives the range from 5 to 95 below.
    tagVector4 const bounds(100, 50, 300, 350);
    tagVector3 const size(6, 8);
    for (int type = 0; type < 10; ++type) {
        SCOPED_TRACE(type);
        World world;
        world.SetLCVMotion_ClashPosVecSamePos(&world.pegs, &world.quads, bounds, 2, 3, {100, 50}, {10, 20}, 4, size,
                                              type);
        if (places[type]) {
            EXPECT_EQ(Places(world), places[type]);
        }
        int const count = world.pegs.TotalVector();
        ASSERT_EQ(world.quads.TotalVector(), count);
        for (int i = 0; i <= count; ++i) {
            tagVector3 const p = CLCVMotion_Clash::MakePosVec(type, bounds, 2, 3, i, {100, 50}, {10, 20}, size);
            // An index past the last pair gives a clear vector, and so does -1.
            if (i == count) {
                EXPECT_TRUE(p.IsClear());
            } else if (places[type]) {
                EXPECT_TRUE(IsAbout(p, world.pegs[i].second->Pos()));
            } else {
                // In the same row of cells, 5 (half the diagonal) off its edges.
                EXPECT_EQ(std::floor((p.y - 50) / 100), std::floor((world.pegs[i].second->y - 50) / 100));
                EXPECT_GE(std::fmod(p.y - 50, 100), 5);
                EXPECT_LE(std::fmod(p.y - 50, 100), 95);
            }
        }
        EXPECT_TRUE(CLCVMotion_Clash::MakePosVec(type, bounds, 2, 3, -1, {100, 50}, {10, 20}, size).IsClear());
    }
}

TEST(LCVMotionClashLayout, APyramidOnItsBase) {
    World world;
    // Each row has one pair more than the row above, up to the 4 columns of the base: 2, 3 and 4.
    world.SetLCVMotion_ClashPosVecSamePos(&world.pegs, &world.quads, {}, 4, 3, {100, 50}, {10, 20}, 4, {6, 6}, 6);
    EXPECT_EQ(Places(world),
              "o1,0 q1,0 o2,0 q2,0 o0.5,1 q0.5,1 o1.5,1 q1.5,1 o2.5,1 q2.5,1 "
              "o0,2 q0,2 o1,2 q1,2 o2,2 q2,2 o3,2 q3,2 ");
    // The row above the pyramid counts here, though it has no pair.
    tagVector4 const bounds(0, 0, 400, 300);
    EXPECT_LT(CLCVMotion_Clash::MakePosVec(7, bounds, 4, 3, 0, {}, {}, {6, 6}).y, 100);
}

TEST(LCVMotionClashLayout, GridsAndSinglePairs) {
    World world;
    world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, 2, 2, {100, 50}, {10, 20}, 4, {6, 6}, 1);
    // This form takes 0 columns literally and adds nothing.
    world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, 0, 2, {100, 50}, {10, 20}, 4, {6, 6}, 0);
    world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, {130, 50}, 4, {6, 6});
    EXPECT_EQ(Places(world), "q0,0 q1,0 q0,1 q1,1 o3,0 q3,0 ");
    // MakeVec starts the list afresh, so 3 quads remain and not 8. It places them by their top
    // left corner: 100 + 2 * 10 = 120.
    world.MakeVec(&world.quads, {100, 50}, {10, 20}, {}, 3, 1, true);
    EXPECT_EQ(world.m_Vec.TotalVector(), 3);
    EXPECT_TRUE(IsAbout(world.quads[2].second->AreaTL(), {120, 50}));
}
