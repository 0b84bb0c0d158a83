/*
 * Checks the life of nodes, their place in the window, the order in which they are drawn, and what
 * happens when the tree changes while it is being walked. Several tests have a node remove or
 * reorder others from within its own enter, leave or draw, since that is where a walk over the
 * children could go astray. Results are read from the journal, from pixels or from weak
 * references, which don't keep their node alive.
 */
#include "Engine/Node.h"

#include "Engine/Notices.h"
#include "Tests/Engine/Playground.h"

namespace engine {
namespace {

using EngineNode = Playground;

TEST_F(EngineNode, LivesExactlyAsLongAsItsReferences) {
    auto* const node = new Node;
    Weak<Node> const watch = node;
    scene->add(node);
    node->run(actions::delay(5));
    node->startUpdates();
    // One reference is from new and one from the scene. Neither the running action nor the updates
    // hold the node, so removing and releasing it is enough to delete it.
    EXPECT_EQ(node->references(), 2);
    scene->remove(node);
    node->release();
    EXPECT_FALSE(watch.get());

    Weak<Node> const loose = make<Node>();
    Held<Node> const kept = make<Node>();
    EXPECT_TRUE(loose.get());
    // What make returns lives until the step lets go of it, unless somebody else holds it by then.
    stage.Step();
    EXPECT_FALSE(loose.get());
    EXPECT_EQ(kept->references(), 1);
}

TEST_F(EngineNode, IsForgottenEverywhereOnceDeleted) {
    struct Doomed : Layer {
        ~Doomed() override { removeChildren(); }
        // A failed set-up must give no layer at all, and a scene without children.
        bool setUp() override { return false; }
        void fail(Ref*) { FAIL(); }
        void failLater(float) { FAIL(); }
    };
    auto* const doomed = make<Doomed>();
    doomed->add(make<Node>());
    doomed->run(Note("never"));
    doomed->startTimer(&Doomed::failLater, 0);
    notices::observe("news", {doomed, &Doomed::fail});
    // The step's deferred release, the action, the timer and the observer all still knew this
    // layer. Its deletion has to take it out of each, or the post and the steps below would reach
    // a dead object.
    delete doomed;
    notices::post("news");
    EXPECT_EQ(makeLayer<Doomed>(), nullptr);
    EXPECT_TRUE(stage.Show(makeScene<Doomed>())->children().empty());
    stage.Step(2);
    EXPECT_EQ(News(), Journal{});
}

TEST_F(EngineNode, SubtractsAnchorShearsScalesTurnsAndMovesInThatOrder) {
    struct {
        float skewX, skewY, scaleX, rotation;
        Point topRight;
    } const cases[] = {
        {0, 0, 1, 0, {120, 60}},  {0, 0, 2, 0, {140, 60}},  {0, 0, 1, 90, {110, 30}},  // clockwise
        {45, 0, 1, 0, {130, 60}}, {0, 45, 1, 0, {120, 80}}, {45, 0, 2, 90, {110, -10}},
    };
    Node* const node = Add(make<Node>(), {100, 50});
    node->setSize({40, 20});
    for (auto const& c : cases) {
        node->setSkewX(c.skewX);
        node->setSkewY(c.skewY);
        node->setScaleX(c.scaleX);
        node->setRotation(c.rotation);
        EXPECT_NEAR(node->toWindow({40, 20}).x, c.topRight.x, 1e-3);
        EXPECT_NEAR(node->toWindow({40, 20}).y, c.topRight.y, 1e-3);
        EXPECT_NEAR(node->fromWindow(c.topRight).x, 40, 1e-3);
        EXPECT_NEAR(node->fromWindow(c.topRight).y, 20, 1e-3);
    }
}

TEST_F(EngineNode, LayersHaveTheWindowsSizeAndArePlacedByTheirCorner) {
    view().setFrameSize({200.1f, 100});
    Layer layer;
    EXPECT_EQ(layer.size(), Size(200.1f, 100));
    // The scene was made before the frame size changed and keeps the size it had then.
    EXPECT_EQ(scene->size(), Size(200, 100));
    layer.setPosition({0.3f, 7});
    EXPECT_EQ(layer.toWindow({}), Point(0.3f, 7));
    // Placed by its corner but still scaled about its centre: halving 200 × 100 around {100, 50}
    // puts the corner at {50, 25}.
    scene->setScale(0.5f);
    EXPECT_EQ(scene->toWindow({}), Point(50, 25));
}

TEST_F(EngineNode, DrawsChildrenByZThenByAddingAndPassesOnNoLooks) {
    Sprite* const parent = Add(Square(kWhite), {50, 50});
    Sprite *red = Square(kRed), *green = Square(kGreen), *blue = Square(kBlue);
    parent->add(red, 1);
    parent->add(green);
    parent->add(blue);
    parent->setOpacity(0);
    // The parent covers 40 to 60 and the children, centred on its corner, 30 to 50. This pixel
    // therefore shows only children, of which red is on top with z 1, unaffected by the parent's
    // opacity.
    EXPECT_EQ(stage.Pixel({35, 35}), kRed) << "children count from the parent's corner";
    red->setZ(0);
    green->setZ(0);
    // With equal z the order of adding counts again, not the order of the calls to setZ.
    EXPECT_THAT(parent->children(), testing::ElementsAre(red, green, blue));
    EXPECT_EQ(stage.Pixel({35, 35}), kBlue);
    parent->setVisible(false);
    EXPECT_EQ(stage.Pixel({35, 35}), kBlack);
}

// A witness writes its entering after its children's and its leaving before theirs. "b" is removed
// before its turn and so hears neither. "c" is removed while the parent leaves, and "a" while it
// leaves itself, yet each writes "leave" once.
TEST_F(EngineNode, LeavesOnceForEachEnterWhoeverRemovesIt) {
    auto* const parent = make<Witness>(journal, "parent");
    auto *a = make<Witness>(journal, "a"), *b = make<Witness>(journal, "b"), *c = make<Witness>(journal, "c");
    for (Node* const child : {a, b, c}) parent->add(child);
    a->then["enter"] = [&] { parent->remove(b); };
    a->then["leave"] = [&] { a->removeFromParent(); };
    parent->then["leave"] = [&] { parent->remove(c); };
    scene->add(parent);
    EXPECT_EQ(News(), (Journal{"a enter", "c enter", "parent enter"}));
    scene->remove(a);
    EXPECT_EQ(a->parent(), parent) << "no child of the scene";
    scene->removeChildren();
    EXPECT_EQ(News(), (Journal{"parent leave", "c leave", "a leave"}));
}

TEST_F(EngineNode, EntersAndLeavesThoughASiblingReordersItMeanwhile) {
    auto* const parent = make<Node>();
    auto *a = make<Witness>(journal, "a"), *b = make<Witness>(journal, "b");
    for (Node* const child : {a, b}) parent->add(child);
    // Changing z makes the parent sort its children again while it is walking through them.
    a->then["enter"] = a->then["leave"] = [&] { b->setZ(b->z() + 1); };
    scene->add(parent);
    scene->remove(parent);
    EXPECT_EQ(News(), (Journal{"a enter", "b enter", "a leave", "b leave"}));
    scene->add(parent);
    parent->removeChildren();
    EXPECT_TRUE(parent->children().empty());
}

TEST_F(EngineNode, MayBeRemovedWhileItIsDrawn) {
    struct Vanishing : Sprite {
        void draw() override {
            Sprite::draw();
            parent()->remove(parent()->children().front());
            removeFromParent();
        }
    };
    Add(Square(kRed), {10, 10});
    Add(make<Vanishing>())->setPicture("redblue.png");
    Add(Square(kGreen), {50, 50});
    // This drops the references that make left behind. The scene then holds the only ones, so a
    // removal within draw could really delete the node.
    Ref::releaseDeferred();
    EXPECT_EQ(stage.Pixel({50, 50}), kGreen);
    EXPECT_EQ(scene->children().size(), 1u);
}

TEST_F(EngineNode, OwnTransformIsAskedBeforeTheLooksAndChildrenFollow) {
    struct Driven : Sprite {
        Transform transform() override {
            // The colour is set as late as this, so the transform must be asked before the colour
            // is read for drawing.
            setColor(kGreen);
            return {1, 0, 0, 1, x, 0};
        }
        float x = 0;
    };
    auto* const driven = Add(make<Driven>());
    driven->setPicture("white.png");
    driven->add(Square(kRed));
    driven->x = 100;
    // The driven transform leaves out the anchor, so the sprite covers 100 to 120. Its child is
    // centred on the corner at 100 and reaches from 90 to 110.
    EXPECT_EQ(stage.Pixel({115, 15}), kGreen);
    EXPECT_EQ(stage.Pixel({95, 5}), kRed);
}

// Registering the same observer twice still means hearing once. The first observer forgets the
// second in the middle of the post, which must keep the second from being called.
TEST_F(EngineNode, ObserversHearInsideThePostUntilForgotten) {
    struct Observer : Ref {
        void hear(Ref*) {
            ++heard;
            notices::forget(rival);
        }
        int heard = 0;
        Ref* rival = nullptr;
    } first, second;
    first.rival = &second;
    for (Observer* const observer : {&first, &first, &second}) notices::observe("news", {observer, &Observer::hear});
    notices::post("other");
    notices::post("news");
    EXPECT_EQ(first.heard, 1);
    EXPECT_EQ(second.heard, 0);
}

}  // namespace
}  // namespace engine
