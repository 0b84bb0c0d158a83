// The sandbox's share of the hub.

#include <utility>

#include "App/Hub/Selection.h"
#include "App/Hub/ServiceKeys.h"
#include "Games/Sandbox/TempProcess.h"
#include "Used/ResourceManager.h"

namespace {

/// Numbers a new square grid from 1 on, along the first line and then round and round to the middle.
void MakeSpiral(CTDLineCol<int>& grid, int size) {
    grid.CreateLineCol(size, size);
    int line = 0;
    int col = 0;
    int lineStep = 0;
    int colStep = 1;
    for (int number = 1; number <= grid.TotalLineCol(); ++number) {
        grid.SetTType(line, col, number);
        int* next = nullptr;
        // A cell that isn't 0 has been numbered already, so the walk turns there just as it does
        // at the edge. This relies on the new grid starting out as zeros.
        if (!grid.GetTTypePtr(line + lineStep, col + colStep, &next) || *next != 0) {
            // A right turn: steps (0, 1), (1, 0), (0, -1) and (-1, 0) follow one another. In a
            // grid of 3, numbers 1 to 3 fill the first line, 4 and 5 go down, 6 and 7 go back, 8
            // goes up and 9 lands in the middle.
            colStep = -std::exchange(lineStep, colStep);
        }
        line += lineStep;
        col += colStep;
    }
}

/// Changes between bursts of 36 from one point and rings of 3.
void ChangeBursts(CPMotionMgr& spawner) {
    spawner.SetAtOnce(true);
    // The flag is flipped first, and the two calls below read its new value: random goes with 3,
    // and not random with 36 of the same type.
    spawner.SetAtOnceRandom(!spawner.IsAtOnceRandom());
    spawner.SetAtOnceTypeSame(!spawner.IsAtOnceRandom());
    spawner.SetAtOnceCnt(spawner.IsAtOnceRandom() ? 3 : 36);
}

}  // namespace

void CSelection::Layout_Temp(CSelection& hub) {
    CTempProcess& sandbox = hub.m_cTempProcess;
    sandbox.m_tResizeInfo.SetTransInfo(480, 800, 1024, 800, LRTB_CENTER);
    sandbox.m_tResizeInfo.SetPosType(POSTYPE_RESIZE);
    sandbox.CreateVMotion({100, 100, 600, 600}, 9, 9, {150, 150}, {50, 50}, 5);
}

// Runs the sandbox action for a code; a code without a case, such as 11, does nothing. The static
// values outlive the call, so repeated codes alternate or move on from where they were.
int CSelection::OnValue_Temp(int code, tagHyperInt*) {
    constexpr int kPresets = 9;
    constexpr double kShiftTime = 0.2;
    static bool opensSibling = true;
    static bool adOnTop = true;
    static int preset = 7;

    CTempProcess& sandbox = gcSelection.m_cTempProcess;
    CPMotionMgr& spawner = sandbox.m_cPMotionMgr;
    CTDLineCol<int>& numbers = sandbox.m_cNumberLineCol;
    switch (code) {
        case 0:
            // The exchange hands back the old value, so the first call opens the sibling package,
            // the second the own one, and so on in turn.
            if (std::exchange(opensSibling, !opensSibling)) {
                gcSelection.OpenPackageLink(gtServiceKeys.siblingPackage);
            } else {
                gcSelection.OpenPackageLinkOwn();
            }
            break;
        case 1: gcSelection.MakeAd(std::exchange(adOnTop, !adOnTop)); break;
        case 2:
            gcSelection.ClearAd();
            gcSelection.HideAdfresca();
            break;
        case 3: gcSelection.ShowTnkFactory("Temp"); break;
        case 4: gcSelection.ShowAdfresca(); break;
        case 5:
            spawner.ExampleSetting(preset);
            spawner.Play(0, 0);
            // Starts at 7 and wraps after 8, so the presets run 7, 8, 0, 1 and onward.
            preset = (preset + 1) % kPresets;
            break;
        case 6:
            // Case 7 leaves the spawner in burst mode, and this takes it out again before playing.
            spawner.SetAtOnce(false);
            spawner.Play(0, 0);
            break;
        case 7:
            ChangeBursts(spawner);
            spawner.Play(0, 0);
            break;
        case 8: sandbox.m_cFixedArea.ShiftPrev(kShiftTime, 0); break;
        case 9: sandbox.m_cFixedArea.ShiftNext(kShiftTime, 0); break;
        case 10:
            sandbox.m_cFlaxMgrs[0].Stop();  // What plays wouldn't start anew.
            sandbox.m_cFlaxMgrs[0].PlayFactor(/*inverse=*/false, /*loop=*/false);
            break;
        case 12: MakeSpiral(numbers, 5); break;
        case 13: MakeSpiral(numbers, 6); break;
        // Turns the numbers across the full span of lines, from 0 to the last. Case 15 differs
        // only in the flag, and both work on whichever grid case 12 or 13 made last.
        case 14: numbers.RotateTType(0, numbers.GetLine() - 1, true); break;
        case 15: numbers.RotateTType(0, numbers.GetLine() - 1, false); break;
    }
    return 0;
}

void CSelection::Preload_Temp(int) {
    for (char const* sheet : {"intro.plist", "main.plist", "effect.plist", "popup.plist", "game.plist"}) {
        gcResourceManager.Set_PlistFile(sheet);
    }
}
