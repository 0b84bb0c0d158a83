// The target game's share of the hub.

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Engine/Files.h"
#include "Games/Target/TargetProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Used/GameData.h"
#include "Used/ResourceManager.h"
#include "Used/SoundManager.h"

namespace {

using namespace testdrawing::colors;

// Seconds between the hub's request and the start of the round.
constexpr double kStartDelay = 3;

constexpr tagViewColor kDownArea{255, 255, 100, 100};
constexpr tagViewColor kUpArea{255, 255, 255, 100};

/// By kind. One that was hit is see-through, and pale while the finger is down.
constexpr struct {
    tagViewColor plain;
    tagViewColor pressed;
} kKinds[] = {
    {kWhite, {100, 100, 100, 100}}, {kRed, {255, 100, 100, 100}},  {kGreen, {100, 255, 100, 100}},
    {kBlue, {100, 100, 255, 100}},  {kCyan, {100, 255, 255, 100}}, {kMagenta, {255, 100, 255, 100}},
};

// Expects a kind that `kKinds` has, which the caller checks. The binding is a copy, so changing
// the alpha leaves the table as it is.
tagViewColor ColorOf(CTarget const& target) {
    auto [plain, pressed] = kKinds[target.m_nKind];
    if (!target.IsTouch()) return plain;
    if (target.IsTouchDown()) return pressed;
    plain.alpha = 100;
    return plain;
}

/// Through the file, which keeps the first three of each list.
void FillRecords(CTargetProcess& process) {
    // Ends a round under way without recording it, so that it can't add a score of its own.
    process.Stop(0);
    // The never-ending mode gets no entries here, as its list holds pairs of seconds and score.
    for (CTVector<int>* const list :
         {&process.m_cTimeEasy, &process.m_cTimeNormal, &process.m_cTimeHard, &process.m_cSurvivalEasy,
          &process.m_cSurvivalNormal, &process.m_cSurvivalHard, &process.m_cCrazy}) {
        for (int const score : {1000, 2000, 3000}) list->AddVector(score);
    }
    std::string const path = engine::writablePath() + "save.txt";
    process.SaveRecord(path);
    process.LoadRecord(path);
}

}  // namespace

// Lays out the holes ahead of any round: `Play` only refills the tables, and without holes
// `MakePos` finds no place for a target.
void CSelection::Layout_Target(CSelection& hub) { hub.m_cTargetProcess.CreateRandomTable(TARGETLEVEL_EASY); }

// Step 0 loads the game data and the intro's sheet, step 1 the remaining sheets, the music and the
// effects. Other steps do nothing.
void CSelection::Preload_Target(int step) {
    if (step == 0) {
        gcGameData.LoadPlay();
        gcResourceManager.Set_PlistFile("intro.plist");
    } else if (step == 1) {
        for (char const* sheet : {"main.plist", "effect.plist", "popup.plist", "game.plist"}) {
            gcResourceManager.Set_PlistFile(sheet);
        }
        gcSoundManager.PreLoadSoundSoundFile("bgm.mp3");
        for (char const* effect :
             {"clap.mp3", "cntdown.mp3", "hammerup.mp3", "hitting.mp3", "miss1.mp3", "select.mp3", "start.mp3"}) {
            gcSoundManager.PreLoadEffectSoundFile(effect);
        }
    }
}

// Codes 0 and 1 start a never-ending or a survival round, and 2 writes sample records. Other codes
// are ignored, and the answer is 0 in each case.
int CSelection::OnValue_Target(int code, tagHyperInt*) {
    CTargetProcess& process = gcSelection.m_cTargetProcess;
    switch (code) {
        case 0:
        case 1:
            // The reset has to come before the start, because `Play` fills its tables by the level
            // that is set at that time. `PlayDelay` sets the mode itself.
            process.LoadRandomTable("");
            process.SetDelay(kStartDelay);
            process.PlayDelay(code == 0 ? TARGETTYPE_NEVERENDING : TARGETTYPE_SURVIVAL);
            break;
        case 2: FillRecords(process); break;
    }
    return 0;
}

int CSelection::OnDraw_Target(int) {
    CTargetProcess const& process = gcSelection.m_cTargetProcess;
    // The holes come first so that the targets are drawn over them.
    for (tagTargetPos const& hole : process.m_cHoles) {
        testdrawing::Box(hole.GetTargetStartArea(), {.fill = kDownArea});
        testdrawing::Box(hole.GetTargetEndArea(), {.fill = kUpArea});
    }
    for (auto const& [hole, target] : process) {
        // Keeps the index into `kKinds` within its six entries.
        if (target->m_nKind < 0 || target->m_nKind >= std::ssize(kKinds)) continue;
        testdrawing::Box(target->GetTargetArea(), {.fill = ColorOf(*target)});
    }
    tagProcess const& clock = process.m_tGame;
    // The first line has the score, the combo and the bonus; the second has the gap, rise and fall
    // drawn last, then the round's clock and the fresh hits in a row.
    std::string const state[] = {
        ToString::Format("Value %d | Combo = %d(%d)", process.m_nTotal, process.m_nCombo, process.m_nBonus),
        ToString::Format("MMA = %f | MMM = %f : %f | Time = %f : %f : %d | %d | %d", process.m_dAppear, process.m_dRise,
                         process.m_dFall, clock.m_dEndTime, clock.m_dCurTime, clock.GetProcess(),
                         clock.GetProcess_Inverse(), process.m_nFirstHits),
    };
    testdrawing::StateLines(state, kRed, {30, 40});
    return 0;
}
