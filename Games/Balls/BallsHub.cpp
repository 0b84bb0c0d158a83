// The share of the hub that the games with balls have: their boards and test commands.

#include "App/Hub/Selection.h"
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Games/Balls/MT/MTProcess.h"
#include "Games/Balls/Slot/SlotReelProcess.h"

namespace {

/// Sets the game up for a play that ends in that way.
void SetUpMT(CMTProcess& game, int mode, int pegLayout) {
    // The field is 450 wide and 600 high: the rectangle takes left, top, right and bottom.
    game.CreateMT(mode, /*level=*/0, CFRect(10, 50, 460, 650), /*ballRadius=*/25, /*cols=*/4, /*rows=*/5,
                  /*pegRadius=*/10, /*pegSize=*/CFPoint(60, 60), pegLayout);
    game.MakeArea_Top(/*speed=*/20, /*accelerate=*/0, CFPoint(30, 30));
    game.MakeArea_Bottom(/*speed=*/0, /*accelerate=*/0, CFPoint(460, 30), /*gap=*/CFPoint());
    game.MoveFixedVec(/*driftTime=*/5, /*turnTime=*/10);
}

/// The pegs under the slot machine.
constexpr int kPegCols = 6;
// `Layout_Slot` and `OnValue_Slot` both use these, so a change of layout passes the same grid as
// the creation did.
constexpr int kPegRows = 6;
constexpr float kPegRadius = 8;
constexpr CFPoint kPegQuad(20, 20);

void SetUpArkanoid(CArkanoidProcess& game, int mode, int shape) {
    // The paddle's strip, 610 to 640, ends 10 above the field's lower edge at 650.
    game.CreateArkanoid(mode, /*level=*/0, shape, /*field=*/CFRect(10, 50, 460, 650),
                        /*paddle=*/CFRect(10, 610, 460, 640), /*ballRadius=*/10, /*across=*/10, /*down=*/8,
                        /*colors=*/6);
}

/// `value` after a step in a round from 0 to `last`.
int NextInRound(int value, int last) { return value < last ? value + 1 : 0; }

}  // namespace

void CSelection::Layout_MT(CSelection& hub) { SetUpMT(hub.m_cMTProcess, MTMODE_SURVIVAL, /*pegLayout=*/7); }

// A code other than 0 to 6 changes nothing, and the answer is 0 either way.
int CSelection::OnValue_MT(int code, tagHyperInt*) {
    constexpr int kLastPegLayout = 9;
    constexpr int kLastLevel = 10;
    constexpr float kPegTime = 1;
    // Lives on between calls: the layout that code 0 applies next. It starts at 0 whatever
    // `Layout_MT` has set. Codes 2 and 3 leave it alone, so the round later goes on where it was.
    static int pegLayout = 0;

    CMTProcess& game = gcSelection.m_cMTProcess;
    switch (code) {
        case 0:
            // Applied first, then advanced: repeated calls give 0, 1 and so on up to 9, then 0
            // again.
            game.m_nPegLayout = pegLayout;
            game.ChangeCross();
            pegLayout = NextInRound(pegLayout, kLastPegLayout);
            break;
        // Counts from the level that the board has now, not from a static: 3 gives 4, and 10 gives
        // 0.
        case 1: game.ChangeLevel(NextInRound(game.m_nBoardLevel, kLastLevel)); break;
        case 2:
        case 3:
            game.m_nPegLayout = code == 2 ? 7 : 9;
            game.MoveCross(kPegTime);
            break;
        // Codes 4 to 6 set the game up anew in another mode, with the peg layout it has now but at
        // level 0.
        case 4: SetUpMT(game, MTMODE_TIME, game.m_nPegLayout); break;
        case 5: SetUpMT(game, MTMODE_ENDSCORE, game.m_nPegLayout); break;
        case 6: SetUpMT(game, MTMODE_SURVIVAL, game.m_nPegLayout); break;
    }
    return 0;
}

void CSelection::Layout_Slot(CSelection& hub) {
    CSlotReelProcess& game = hub.m_cSlotReelProcess;
    game.CreateSlot(SLOTMODE_NONMOVE, /*symbols=*/10, /*origin=*/CFPoint(55, 200), /*size=*/CFPoint(50, 50),
                    /*gap=*/CFPoint(30, 30), /*reels=*/5, /*places=*/10);
    game.CreateReel(10, /*level=*/0, CFRect(15, 100, 465, 700), /*ballRadius=*/7, kPegCols, kPegRows, kPegRadius,
                    kPegQuad, /*type=*/0);
}

int CSelection::OnValue_Slot(int code, tagHyperInt*) {
    constexpr int kLastCross = 6;
    constexpr int kMoreBalls = 10;
    constexpr float kPegMass = 0.8f;
    static int cross = 0;

    CSlotReelProcess& game = gcSelection.m_cSlotReelProcess;
    // Uses the static `cross` as it is at the call, so codes 1 and 2 must step it first.
    auto const changeCross = [&] { game.ChangeCross(kPegCols, kPegRows, kPegRadius, kPegQuad, cross); };
    switch (code) {
        case 0: game.m_cReel.AddReel(kMoreBalls); break;
        case 1:
            // Stepped before use, so the first call with code 1 gives layout 1. Code 2 goes the
            // same round backwards, from 0 to 6.
            cross = NextInRound(cross, kLastCross);
            changeCross();
            break;
        case 2:
            cross = cross > 0 ? cross - 1 : kLastCross;
            changeCross();
            break;
        case 4: game.m_cSlot.ShiftColBottomTType(2); break;
        case 5: game.m_cSlot.CheckSlot(game.m_cSlot.GetShowStart()); break;
        case 6:
            game.m_cReel.MakeFixed(kPegMass, 1);
            game.m_cReel.MakeVec(kPegMass, 1);
            break;
        case 7:
        case 8:
            // After the change of level the pegs are laid again in the current layout, without a
            // step.
            game.m_cSlot.ChangeLevel(code == 8 ? SLOTMODE_FOURROWS : 0, 0, 0);
            changeCross();
            break;
    }
    return 0;
}

void CSelection::Layout_Arkanoid(CSelection& hub) {
    CArkanoidProcess& game = hub.m_cArkanoidProcess;
    // `OnValue_Arkanoid` goes through `SetUpArkanoid` too, but without the two calls below.
    SetUpArkanoid(game, ARKANOIDMODE_JOINTS, /*shape=*/1);
    game.MakeArea_Bottom(CFPoint(10, 30));
    game.MoveFixedVec(/*driftTime=*/5, /*turnTime=*/10);
}

int CSelection::OnValue_Arkanoid(int code, tagHyperInt*) {
    constexpr int kLastShape = 5;
    // Shared by codes 0 and 1: switching between the modes goes on with the next shape, up to 5
    // and then from 0 again.
    static int shape = 0;

    CArkanoidProcess& game = gcSelection.m_cArkanoidProcess;
    switch (code) {
        case 0:
        case 1:
            SetUpArkanoid(game, code == 1 ? ARKANOIDMODE_JOINTS : 0, shape);
            shape = NextInRound(shape, kLastShape);
            break;
        case 2: game.NoDelete(true); break;
        case 3: game.NoDelete(false); break;
        case 4: game.AddVMotion(); break;
    }
    return 0;
}
