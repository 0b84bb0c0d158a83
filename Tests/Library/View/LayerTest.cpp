/*
 * Checks the layer that connects the engine to the hub: frames, keys and touches go in, and the
 * layer keeps the hub's design area fitted to the surface and its margins black. CountingLayer
 * logs the layer's own callbacks in events, while calls collects what reaches the game. With the
 * stage of 960 by 1600 and a design of 480 by 800, stage points are halved and y is turned round
 * on the way to the game.
 */
#include "Library/View/Layer.h"

#include <sys/mman.h>
#include <unistd.h>

#include "App/Hub/SelectionGames.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Stage.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct CountingLayer : CLayer {
    void MakeInterface(bool portrait) override { events.push_back(portrait ? "make portrait" : "make landscape"); }
    // Records whether the layer is still on stage, since the interface has to be freed before it
    // has left.
    void FreeInterface() override { events.push_back(isOnStage() ? "free on stage" : "free"); }
    void OnKeyBack() override { events.push_back("back"); }
    void OnKeyMenu() override { events.push_back("menu"); }
    using CLayer::TouchDown;
    // Notes the local point and passes the touch on, as the hub would otherwise not get it. The
    // override hides the base class's other overloads, hence the using declaration.
    void TouchDown(engine::Point local, engine::Point screen) override {
        lastLocal = local;
        CLayer::TouchDown(local, screen);
    }

    std::vector<std::string> events;
    engine::Point lastLocal;
};

/// A row of the table of games, to try what none of them has. The table is constant, so its memory has to be opened.
tagSelectionGame& OpenRow(int type) {
    auto& row = const_cast<tagSelectionGame&>(SelectionGame(type));
    // mprotect() needs the start of a page. The page size is a power of two, so its negative masks
    // off the offset: with pages of 4096, 0x12345 becomes 0x12000.
    auto const from = reinterpret_cast<std::uintptr_t>(&row) & -sysconf(_SC_PAGESIZE);
    // The length runs to the end of the row, so a row that crosses into the next page is opened as
    // a whole.
    mprotect(reinterpret_cast<void*>(from), reinterpret_cast<std::uintptr_t>(&row + 1) - from, PROT_READ | PROT_WRITE);
    return row;
}

class HubLayer : public HubTest {
protected:
    Stage stage{960, 1600};
    CountingLayer* layer = engine::makeLayer<CountingLayer>();
};

TEST_F(HubLayer, StepsTheGameOnceAFrameWhileOnStage) {
    // Keeps the layer alive while it has no parent.
    engine::Held<CountingLayer> const held(layer);
    stage.Show(layer);
    engine::Node* const parent = layer->parent();
    stage.Step(1, 0.01f);
    layer->removeFromParent();
    stage.Step(1, 0.5f);
    EXPECT_THAT(calls, IsEmpty());

    parent->add(layer);
    stage.Step(1, 0.24f);
    stage.Press(engine::input::Key::kBack);
    stage.Press(engine::input::Key::kMenu);
    // The single step of 0.25 is the 0.01 from before the layer left and the 0.24 from after its
    // return. The 0.5 spent off stage is not in it.
    EXPECT_THAT(calls, ElementsAre("game step 0.25 0.25"));
    EXPECT_THAT(layer->events, ElementsAre("make portrait", "free on stage", "back", "menu"));
}

TEST_F(HubLayer, HandsTheHubSingleTouchesAtTheirScreenPoints) {
    layer->SetTouchOnly(true);
    layer->setPosition({300, 0});
    stage.Show(layer);
    stage.Down({100, 200});
    stage.Move({120, 200});
    stage.Up({120, 200});
    EXPECT_THAT(calls, ElementsAre("game touch 0 at 50,700", "game touch 2 at 60,700", "game touch 1 at 60,700"));
    // The layer is shifted by 300, so its local x is 100 - 300. The points given to the game come
    // from the screen and ignore the shift.
    EXPECT_EQ(layer->lastLocal, (engine::Point{-200, 200}));
}

TEST_F(HubLayer, HandsTheHubEveryFingerWithItsId) {
    layer->SetTouchOnly(false);
    stage.Show(layer);
    stage.Down({100, 200}, 0);
    stage.Down({200, 400}, 1);
    stage.Move({220, 400}, 1);
    stage.Up({100, 200}, 0);
    EXPECT_THAT(calls, ElementsAre("game finger 0 touch 0 at 50,700", "game finger 1 touch 0 at 100,600",
                                   "game finger 1 touch 2 at 110,600", "game finger 0 touch 1 at 50,700"));
}

TEST_F(HubLayer, FollowsANewSurfaceOnce) {
    stage.Show(layer);
    EXPECT_FALSE(layer->FollowSurface());

    // Twice as wide as the design area is at that height.
    engine::view().setFrameSize({960, 800});
    EXPECT_TRUE(layer->FollowSurface());
    EXPECT_EQ(layer->size(), engine::Size(960, 800));
    // The design fits the height at scale 1 and leaves (960 - 480) / 2 = 240 on either side.
    EXPECT_TRUE(PointNear(hub.ReSizeArea().TopLeft(), {240, 0}));
    EXPECT_FALSE(layer->FollowSurface());

    engine::view().setFrameSize({480, 800});
    auto* const next = engine::makeLayer<CountingLayer>();
    EXPECT_TRUE(PointNear(hub.ReSizeArea().TopLeft(), {0, 0})) << "a new layer is built for the surface that there is";
    EXPECT_FALSE(next->FollowSurface());
    EXPECT_TRUE(layer->FollowSurface()) << "the fit is right already, but not the layer";
}

TEST_F(HubLayer, ANewSurfaceGetsItsDesignUnlessACommandHasTurnedIt) {
    auto const designIn = [&](engine::Size surface) {
        engine::view().setFrameSize(surface);
        // The layer is made for its effect alone, as building it fits the hub to the surface.
        engine::makeLayer<CountingLayer>();
        return hub.OriginSize();
    };
    CFPoint const high(480, 800), wide(800, 480);
    EXPECT_EQ(designIn({900, 600}), high);
    hub.ChangeView(0);
    EXPECT_EQ(designIn({960, 640}), wide);
    EXPECT_EQ(designIn({640, 960}), wide);

    // The plus turns the lambda into a plain function pointer. It cannot capture, so it works on
    // the hub passed to it.
    ScopedValue const fit(
        OpenRow(hub.m_nGameType).fit, +[](CSelection& hub, CFPoint window, CFPoint design) {
            return FitDesign(hub, window, window.x > window.y ? design.Swap() : design);
        });
    hub.MakeResize({640, 960});
    // The row's fit now goes by the shape of the surface, and 600 by 900 gives the high design
    // again. After the next command the wide one holds even on a high surface.
    EXPECT_EQ(designIn({960, 640}), wide);
    EXPECT_EQ(designIn({900, 600}), wide);
    EXPECT_EQ(designIn({600, 900}), high);
    hub.ChangeView(0);
    EXPECT_EQ(designIn({640, 960}), wide);
}

TEST_F(HubLayer, MarginsStayBlackWhateverSlidesOut) {
    hub.m_nGameType = SELECTIONTYPE_PUZZLE;  // One whose row asks for it.
    struct Case {
        engine::Size surface;
        engine::Point inside, beside;  ///< To both edges of the design area, a pixel away.
    };
    // At 960 by 800 the design area starts at x = 240. At 960 by 1700 it is doubled to 1600 high,
    // which leaves 50 below and above.
    for (auto const& [surface, inside, beside] :
         {Case{{960, 800}, {241, 400}, {238, 400}}, Case{{960, 1700}, {480, 51}, {480, 48}}}) {
        engine::view().setFrameSize(surface);
        auto* const game = engine::makeLayer<CountingLayer>();
        stage.Show(game);
        auto* const sliding = engine::make<engine::ColorLayer>(engine::kWhite, engine::kOpaque);
        // The white layer has a high order and reaches into the margins, so black there proves
        // that the margins are drawn above it.
        game->add(sliding, 1000);
        sliding->setPosition({0, -20});
        stage.Step();

        engine::Point const corner(surface.width, surface.height);
        auto picture = stage.Picture();
        EXPECT_EQ(picture.at(inside), engine::kWhite);
        EXPECT_EQ(picture.at(beside), engine::kBlack);
        // Subtracting from the far corner mirrors the probe into the opposite margin.
        EXPECT_EQ(picture.at(corner - beside), engine::kBlack);

        // They outlast a rebuilding, and go with the layer.
        game->removeChildren();
        game->add(engine::make<engine::ColorLayer>(engine::kWhite, engine::kOpaque));
        EXPECT_EQ(stage.Pixel(beside), engine::kBlack);
        // A white layer next to the game makes the check meaningful: without it, a margin that is
        // gone would look as black as one that is still there.
        game->parent()->add(engine::make<engine::ColorLayer>(engine::kWhite, engine::kOpaque));
        game->removeFromParent();
        EXPECT_EQ(stage.Pixel(beside), engine::kWhite);
    }
}

TEST_F(HubLayer, StopsBeingTheDelegateWhenItDies) {
    stage.Show(layer);
    auto* const next = engine::makeLayer<CountingLayer>();
    // The first layer dies when the second is shown, but it is not the delegate, so the hub keeps
    // the second. Once that one is replaced as well, the hub must not be left with a dangling
    // pointer.
    hub.SetBase(next);
    stage.Show(next);
    EXPECT_EQ(hub.GetDBaseIDPtr(), next);

    stage.Show(engine::make<engine::Scene>());
    EXPECT_EQ(hub.GetDBaseIDPtr(), nullptr);
}

}  // namespace
