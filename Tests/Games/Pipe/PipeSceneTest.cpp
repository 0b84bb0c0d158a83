// The pipe game and the drag game as they are played under the default test scene.
#include <random>

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionTypes.h"
#include "Games/Drag/DragProcess.h"
#include "Games/Pipe/PipeProcess.h"
#include "Library/View/EngineGeometry.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

namespace {

// Both tests pass 0 to 5 to OnValue and follow each value with a start command and a burst of
// random drags.
constexpr int kOptions = 6;

/// Everywhere in the window, so on the buttons too.
void TouchAtRandom(PlayedGame& game, int count) {
    // The generator is built inside the call, so a burst depends on SoakSeed() and not on how many
    // drags came before it.
    std::mt19937 chance(SoakSeed());
    auto const anywhere = [&] {
        // The remainders keep x within 0 to 479 and y within 0 to 739.
        return engine::Point(static_cast<float>(chance() % 480), static_cast<float>(chance() % 740));
    };
    for (int i = 0; i < count; ++i) {
        game.DragDesign(anywhere(), anywhere());
        game.Run(0.1f);
    }
}

}  // namespace

TEST(PipeScene, ADragFromTheStripHitsTheCellUnderIt) {
    PlayedGame game(SELECTIONTYPE_PIPE, {1000, 1200});
    CPipeProcess& process = gcSelection.m_cPipeProcess;
    // Taken before the first frame, as the value the speed is compared with after all the
    // restarts.
    double const speed = gcSelection.m_dSpeed;
    game.Run(0.2f);
    // Read before the drag, because taking the piece may change what the strip holds in that cell.
    int const type = process.m_cSelector.GetTType(5, 0)->Type();
    game.DragDesign(ToEnginePoint(process.m_cSelector.CellArea(5, 0).Center()),
                    ToEnginePoint(process.GetArea_Pipe(6, 8).Center()));
    EXPECT_EQ(process.GetTType(6, 8).Type(), type);
    for (int option = 0; option < kOptions; ++option) {
        gcSelection.OnValue(option, nullptr);
        gcSelection.OnValue(TESTCOMMAND_START, nullptr);
        TouchAtRandom(game, SoakCount(1000));
    }
    EXPECT_GE(gcSelection.m_dSpeed, speed) << "starting again and again slows nothing down";
}

TEST(DragScene, ATouchHitsThePieceUnderIt) {
    PlayedGame game(SELECTIONTYPE_DRAG, {700, 900});
    CDragProcess& process = gcSelection.m_cDragProcess;
    double const speed = gcSelection.m_dSpeed;
    game.Run(0.2f);
    game.DragDesign(ToEnginePoint(process.CellArea(7, 7).Center()), ToEnginePoint(process.CellArea(0, 7).Center()));
    EXPECT_EQ(process.m_tTouchLineCol, tagLineCol(0, 7));
    for (int option = 0; option < kOptions; ++option) {
        gcSelection.OnValue(option, nullptr);
        gcSelection.OnValue(TESTCOMMAND_START, nullptr);
        TouchAtRandom(game, SoakCount(1000));
    }
    // Equality is stricter than the pipe test's lower bound: here the speed may not rise either.
    EXPECT_EQ(gcSelection.m_dSpeed, speed) << "a settled board is no message for the hub";
}
