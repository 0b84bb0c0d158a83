/*
 * Moves objects from one point to another over time, alone or through managers that drop a move
 * once it has ended. OnProcess brings the seconds, and the target's area and log show what came of
 * them. A move that is set up with true at the end runs at once, otherwise it waits for Play.
 * Several tests start, stop or delete moves from a message handler, which runs while the manager
 * is still inside OnProcess.
 */
#include "Library/Objects/ObjectMove.h"

#include "Library/Draw/Quads/DrawInfo.h"
#include "Tests/Library/Objects/TestObject.h"

namespace {

using testing::ElementsAre;

class ObjectMoveTest : public testing::Test {
protected:
    // The target writes to the log and the moves point to the target, so they are declared in this
    // order and destroyed in the reverse one.
    CTestObject::Log log;
    CTestObject target{log, "target", {0, 0, 10, 10}};
    CObject_MoveProcessMgr moves;
};

TEST_F(ObjectMoveTest, MovesItsTargetAndLeavesWhenItIsThere) {
    EXPECT_EQ(moves.AddObject_MoveProcessMgr(MOVEKIND_MOVING, 1, {0, 0}, {100, 0}, &target, true), 0);
    EXPECT_TRUE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    CObject_MoveProcess* move = nullptr;
    ASSERT_TRUE(moves.GetVectorPtr(0, &move));
    move->SetObject_Info(&target);

    // The result is 2 while the move is under way, 1 when it arrives and 0 when it isn't playing.
    // Half of one second is half of the way, 50.
    EXPECT_EQ(move->OnProcess(0.5), 2);
    EXPECT_EQ(target.GetObjectArea().left, 50);
    EXPECT_EQ(moves.OnDraw(1), 0);
    target.Show(false, false, 0);
    // Two calls of OnDraw leave one line in the log: with target and move hidden nothing is drawn.
    move->Show(false, false, 0);
    moves.OnDraw(1);
    EXPECT_THAT(log, ElementsAre("target draw 1"));
    log.clear();

    // 0.5 + 0.6 is more than the move's second, and the target still stops at 100.
    moves.OnProcess(0.6);
    EXPECT_EQ(target.GetObjectArea().left, 100);
    EXPECT_FALSE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    EXPECT_THAT(log, ElementsAre("target hears 69 0", "target hears itself 51 64", "target hears itself 51 64"));
    EXPECT_TRUE(moves.IsEmpty());
}

TEST_F(ObjectMoveTest, AMoveWithoutTargetMovesItself) {
    // Keeps the point it is given. With no target ever set, the move calls this on itself.
    struct : CObject_MoveProcess {
        CFPoint OnMoveProcess(CFPoint point, bool, CFRect const*) override { return at = point; }
        CFPoint at;
    } strip;
    strip.SetObject_MoveProcess(0, 1, {10, 0}, {20, 0}, nullptr, false);
    EXPECT_EQ(strip.OnProcess(1), 0);
    // Play puts it at its start at once, before any time has passed.
    strip.Play(0, 0);
    EXPECT_EQ(strip.at, CFPoint(10, 0));
    EXPECT_EQ(strip.OnProcess(1), 1);
    EXPECT_EQ(strip.at, CFPoint(20, 0));
    EXPECT_FALSE(strip.IsMove(-1));
}

TEST_F(ObjectMoveTest, AMoveThatIsStartedAgainAtItsEndGoesOn) {
    for (std::string const code : {"hears 69", "hears itself 51"}) {
        moves.AddObject_MoveProcessMgr(0, 1, {0, 0}, {100, 0}, &target, true);
        moves[0].second->SetObject_Info(&target);
        // Lets one message start the move again. The second end finds 0 here and is final.
        int restarts = 1;
        target.m_react = [&](std::string const& what) {
            if (what.starts_with(code) && restarts-- > 0) moves.Play(&target, 0, 0);
            return 0;
        };
        moves.OnProcess(1.5);
        EXPECT_TRUE(moves.IsMove(0)) << code;
        // The half second left over from the step of 1.5 isn't carried into the new run: 0.25
        // seconds lead to 25, not 75.
        moves.OnProcess(0.25);
        EXPECT_EQ(target.GetObjectArea().left, 25) << code;
        moves.OnProcess(1);
        EXPECT_TRUE(moves.IsEmpty()) << code;
    }
}

TEST_F(ObjectMoveTest, HandlersMayStopAndDeleteMoves) {
    CObject_MoveMgr tracks;
    for (int i = 0; i < 3; ++i) {
        CObject_Move* track = nullptr;
        EXPECT_EQ(tracks.AddObject_MoveMgr(&track, &target), i);
        track->AddMoveInfo(0, {0, 0}, true);
        track->AddMoveInfo(1, {10, 0}, true);
        track->SetObject_Info(&target);
        EXPECT_TRUE(track->Play(0, 0, 0));
    }
    target.m_react = [&](std::string const& what) {
        // The first track to end stops all three, as they share the target, while the manager is
        // going through them.
        if (what == "hears 69 0") tracks.Stop(&target);
        return 0;
    };
    tracks.OnProcess(2);
    EXPECT_TRUE(tracks.IsEmpty());
    // Without a place for the new track's pointer the result is -1 instead of an index.
    EXPECT_EQ(tracks.AddObject_MoveMgr(nullptr, &target), -1);
}

TEST_F(ObjectMoveTest, AMoveEndsWithItsTarget) {
    auto* const mortal = new CTestObject(log);
    moves.AddObject_MoveProcessMgr(0, 1, {0, 0}, {100, 0}, mortal, true);
    delete mortal;
    // The move has to notice that its target is gone and leave, without calling it.
    moves.OnProcess(0.1);
    EXPECT_TRUE(moves.IsEmpty());

    // One that is taken away under way, or while it is paused, doesn't leave its target invisible.
    for (bool const pauses : {false, true}) {
        moves.AddObject_MoveProcessMgr(MOVEKIND_MOVING, 1, {0, 0}, {100, 0}, &target, true);
        if (pauses) moves.Pause(&target);
        EXPECT_TRUE(target.IsObjectInfo(OBJECT_INFO_MOVING));
        EXPECT_EQ(moves.DelObject_MoveProcessMgr(&target), 0);
        EXPECT_FALSE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    }
}

TEST_F(ObjectMoveTest, AMoveMayChangeItsTargetAndBeResumedWhileItRuns) {
    CTestObject other(log, "other", {0, 0, 10, 10});
    CObject_MoveProcess move;
    move.SetObject_MoveProcess(MOVEKIND_MOVING, 1, {0, 0}, {100, 0}, &target, true);
    move.SetObject_MoveProcess(MOVEKIND_MOVING, 1, {0, 0}, {100, 0}, &other, true);
    // The old target must get its flag back when the move turns to another, or nothing would clear
    // it later.
    EXPECT_FALSE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    EXPECT_TRUE(other.IsObjectInfo(OBJECT_INFO_MOVING));
    move.Resume();
    move.OnProcess(0.5);
    EXPECT_EQ(other.GetObjectArea().left, 50);
}

TEST_F(ObjectMoveTest, AMoveThatIsSetUpAnewWaitsForItsPlay) {
    CObject_MoveProcess move;
    move.SetObject_MoveProcess(MOVEKIND_MOVING, 1, {0, 0}, {100, 0}, &target, true);
    move.OnProcess(0.5);
    // A null target keeps the one set before, which is why Play flags it again below. Until then
    // the move stands still, and the target stays at 50.
    move.SetObject_MoveProcess(MOVEKIND_MOVING, 1, {50, 0}, {0, 0}, nullptr, false);
    EXPECT_FALSE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    EXPECT_EQ(move.OnProcess(0.5), 0);
    EXPECT_EQ(target.GetObjectArea().left, 50);
    move.Play(0, 0);
    EXPECT_TRUE(target.IsObjectInfo(OBJECT_INFO_MOVING));
    move.OnProcess(0.5);
    // Halfway from 50 to 0.
    EXPECT_EQ(target.GetObjectArea().left, 25);
}

TEST_F(ObjectMoveTest, ATrackWhoseLastKeyHasACodeEndsToo) {
    CObject_MoveMgr tracks;
    CObject_Move* track = nullptr;
    tracks.AddObject_MoveMgr(&track, &target);
    track->AddMoveInfo(0, {0, 0}, true);
    track->AddMoveInfo(1, {10, 0}, true);
    // Gives the last key, at index 1, a code of its own, which must not keep the track from
    // ending.
    track->ChangeMoveInfoReserved(1, 5);
    track->Play(0, 0, 0);
    tracks.OnProcess(2);
    EXPECT_TRUE(tracks.IsEmpty());
}

TEST_F(ObjectMoveTest, ARecordIsTheStartOfAMove) {
    struct : CObject_Base {
        // Keeps a copy of the key, to be looked at after the call.
        CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo*, CFPoint const*, CFRect const*) override {
            last = *key;
            return {};
        }
        tagMoveInfo last;
    } object;
    tagDrawInfo record;
    record.SetDrawInfo(CFRect(10, 20, 30, 40));
    record.SetScale(2, 3, {7, 7});
    record.SetAlpha(100);
    record.SetRotate(1, {5, 6}, false);
    tagMoveInfo end;
    end.SetMoveInfo({50, 60}, true);
    moves.AddObject_MoveProcessMgr(0, 1, &record, &end, &object, false);
    moves.Play(&object, 0, 0);
    // Play hands over the first key at once. Its position is the top-left corner of the record's
    // rectangle.
    EXPECT_EQ(object.last.GetPos(), CFPoint(10, 20));
    EXPECT_EQ(object.last.GetScaleY(), 3);
    EXPECT_EQ(object.last.GetRotate(), 1);
    EXPECT_EQ(object.last.GetAlpha(), 100);
    moves.OnProcess(0.5);
    // The middle between (10, 20) and (50, 60).
    EXPECT_EQ(object.last.GetPos(), CFPoint(30, 40));
}

}  // namespace
