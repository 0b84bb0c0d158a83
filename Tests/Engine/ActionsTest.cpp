/*
 * Checks how actions, timers and updates advance with the frames. The tests start them on nodes,
 * step the stage by a number of frames, which last a sixtieth of a second unless a length is
 * given, and compare positions or the journal. Notes and witnesses write to that journal, and
 * News() hands it over and empties it, so each check covers only what happened since the last.
 */
#include "Engine/Actions.h"

#include "Engine/RadialProgress.h"
#include "Tests/Engine/Playground.h"

namespace engine {
namespace {

using namespace actions;
using EngineActions = Playground;
using EngineSchedule = Playground;

TEST_F(EngineActions, StartFromWhereTheNodeIsAndEndExactly) {
    Node* const node = Add(make<Node>());
    node->run(sequence(
        {together({moveTo(1, {0.3f, 100}), scaleTo(0.5f, 3, 5), rotateTo(1, 400), fadeOut(1)}), Note("done")}));
    // Set after run() and yet the start of the move, because an action reads its starting values
    // when it begins. After a quarter of a second y is 20 + 80 / 4 = 40.
    node->setPosition({0.3f, 20});
    stage.Step(1, 0.25f);
    EXPECT_EQ(node->position(), Point(0.3f, 40));
    // The scaling takes half a second and is halfway: from 1 to 3 gives 2, and from 1 to 5 gives
    // 3.
    EXPECT_EQ(Point(node->scaleX(), node->scaleY()), Point(2, 3));
    EXPECT_EQ(node->rotation(), 100);
    EXPECT_EQ(node->opacity(), 191);
    // 0.25 s and 44 frames make about 0.98 s, so the end comes with one more frame.
    stage.Step(44);
    EXPECT_EQ(News(), Journal{});
    stage.Step();
    EXPECT_EQ(News(), Journal{"done"});
    EXPECT_EQ(node->position(), Point(0.3f, 100));
    EXPECT_EQ(node->opacity(), 0);
    EXPECT_EQ(node->actionCount(), 0);
}

TEST_F(EngineActions, CallsComeOnALaterFrameInOrderHiddenOrNot) {
    Witness *early = AddWitness("early"), *late = AddWitness("late");
    early->run(Note("1"));
    early->run(call({early, &Witness::called}));
    early->setVisible(false);
    // Started in the middle of a frame, this note has to wait for the next one, even though its
    // node already has an action under way.
    early->then["called"] = [&] { late->run(Note("2")); };
    late->run(delay(9));
    EXPECT_EQ(News(), Journal{});
    stage.Step();
    EXPECT_EQ(News(), (Journal{"1", "early called"}));
    stage.Step();
    EXPECT_EQ(News(), Journal{"2"});
}

TEST_F(EngineActions, WaitForTheStageAndKeepTheirProgressWhilePaused) {
    // Held keeps the node alive while it has no parent.
    Held<Node> const node = make<Node>();
    node->run(moveTo(1, {100, 0}));
    stage.Step(1, 5);
    EXPECT_EQ(node->actionCount(), 1);
    scene->add(node);
    stage.Step(1, 0.25f);
    node->pauseActions();
    stage.Step(1, 5);
    node->resumeActions();
    stage.Step(1, 0.25f);
    // Only the two quarters of a second on the stage and unpaused count; the two steps of 5 s add
    // nothing.
    EXPECT_EQ(node->position().x, 50);
}

TEST_F(EngineActions, ACallMayStopAllAndRunAnew) {
    Node* const node = Add(make<Node>());
    node->run(sequence({call([&] {
                            // This stops the very sequence that is making the call, along with the
                            // node's other action; what is run afterwards belongs to the new set
                            // and stays.
                            node->stopActions();
                            node->run(Note("new"));
                        }),
                        Note("rest of the old")}));
    node->run(Note("other old"));
    stage.Step(3);
    EXPECT_EQ(News(), Journal{"new"});
}

TEST_F(EngineActions, NodesAreSteppedOnceEachInTheOrderTheyBeganEvenAsTheyGo) {
    std::vector<Node*> nodes;
    // The last argument runs against the order of creation, and the actions start in a third
    // order, so the journal shows which one counts.
    for (int i = 0; i < 5; ++i) nodes.push_back(Add(make<Node>(), {}, 5 - i));
    for (int const i : {3, 0, 4, 1, 2}) {
        nodes[i]->run(sequence({delay(0.1f), Note(std::to_string(i)), call([&, i] {
                                    nodes[i]->removeFromParent();
                                    // Node 4 is due in this same frame but after node 0, so it is
                                    // gone before its turn and "4" is missing below.
                                    if (i == 0) nodes[4]->removeFromParent();
                                }),
                                Note("after its removal")}));
    }
    stage.Step(6);
    EXPECT_EQ(News(), (Journal{"3", "0", "1", "2"}));
}

TEST_F(EngineActions, LoopsLoseNoTimeAndOneActionServesManyUses) {
    Held<Action> const tick = Note("tick");
    Add(make<Node>())->run(forever(sequence({delay(0.25f), tick, delay(0.25f), tick})));
    // Ten frames of 0.3 s are 3 s, which hold 12 ticks 0.25 s apart. The time by which a frame
    // overshoots a delay must carry over, or ticks would be lost.
    stage.Step(10, 0.3f);
    EXPECT_EQ(News().size(), 12u);
    scene->removeChildren();
    // The loop takes no time at all, so within one frame it would never end if it were not held to
    // one round.
    scene->run(forever(tick));
    stage.Step(3);
    EXPECT_EQ(News().size(), 3u) << "what takes no time runs once a frame";
}

TEST_F(EngineActions, ACallToADeadTargetIsLeftOut) {
    Witness* const target = AddWitness("target");
    scene->run(sequence({delay(0.1f), call({target, &Witness::called})}));
    scene->remove(target);
    stage.Run(1);
    EXPECT_EQ(News(), Journal{"target leave"});
}

TEST_F(EngineActions, ProgressSweepsClockwiseFromTheTop) {
    auto* const radial = Add(make<RadialProgress>(Square(kRed)), {50, 50});
    auto const quarters = [&] {
        std::string shown;
        // Clockwise from the upper right quarter, in coordinates whose y grows upwards.
        for (Point const at : {Point(58, 58), Point(58, 42), Point(42, 42), Point(42, 58)}) {
            shown += stage.Pixel(at) == kRed ? '#' : '.';
        }
        return shown;
    };
    EXPECT_EQ(quarters(), "....");
    radial->run(progress(1, 0, 100));
    stage.Step(1, 0.25f);
    EXPECT_EQ(quarters(), "#...");
    stage.Step(1, 0.5f);
    EXPECT_EQ(quarters(), "###.");
    // The same 75 percent, now swept the other way, leave out the upper right quarter instead of
    // the upper left.
    radial->setReversed(true);
    EXPECT_EQ(quarters(), ".###");
    stage.Step(1, 0.5f);
    EXPECT_EQ(quarters(), "####");
}

TEST_F(EngineSchedule, AFrameRunsActionsThenTimersThenUpdates) {
    Witness* const layer = AddWitness("a");
    layer->stopUpdates();
    // Starting twice must still give one update a frame.
    layer->startUpdates();
    layer->startUpdates();
    // A wait of 0 rings on each frame.
    layer->startTimer(&Witness::ring, 0);
    layer->run(Note("action"));
    layer->setVisible(false);
    layer->then["update"] = [&] { layer->removeFromParent(); };
    stage.Step(2);
    EXPECT_EQ(News(), (Journal{"action", "a ring", "a update", "a leave"}));
}

TEST_F(EngineSchedule, StartingATimerAgainRestartsItsWait) {
    Witness* const layer = AddWitness("a");
    layer->startTimer(&Witness::ring, 1);
    stage.Step(40);
    layer->startTimer(&Witness::ring, 1);
    // 99 frames have passed since the first start but only 59 since the second, so the first wait
    // of 60 is not over.
    stage.Step(59);
    EXPECT_EQ(News().size(), 0u);
    // 59 and 61 make 120 frames, enough for two rings.
    stage.Step(61);
    EXPECT_EQ(News().size(), 2u);
    layer->then["ring"] = [&] { layer->stopTimer(&Witness::ring); };
    stage.Run(5);
    EXPECT_EQ(News().size(), 1u);
}

}  // namespace
}  // namespace engine
