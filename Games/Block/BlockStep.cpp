/*
 * Shows the praise for a solved step and runs its confetti. CreateBlockStep stores the grade in
 * m_nGreat, from which PraiseFor gives the word, voice, duration and fountains wherever they are
 * needed. Update drives the fountains, whose stop notice comes back through BaseMessage. The timer
 * or a touch ends the popup in OnEnd, which queues two calls that let the screen go on.
 */
#include "Games/Block/BlockStep.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/BlockSound.h"
#include "Games/Block/PopupLayout.h"
#include "Library/Base/Number.h"
#include "Library/Motion/MotionCodes.h"
#include "Library/View/EngineGeometry.h"

namespace {

using namespace blockres;

constexpr Picture kPaper[] = {kConfetti, kConfetti + 1, kConfetti + 2};
constexpr Picture kMixedPaper[] = {kPaper[0], kPaper[0], kPaper[1], kPaper[1], kPaper[2], kPaper[2]};

struct Praise {
    Picture word;
    Sound voice;
    float seconds;
    int fountains;
    bool mixed;  ///< Else each fountain throws one kind of paper.
};

constexpr Praise kGoodPraise{kGood, kGoodSound, 2.8f, 3, false};
constexpr Praise kGreatPraise{kGreat, kGreatSound, 3.4f, 5, true};
// In an unmixed praise fountain i throws paper i alone, so more fountains than papers would make
// subspan(i, 1) run past the end of kPaper.
static_assert(kGoodPraise.fountains <= std::ssize(kPaper));

constexpr Praise const& PraiseFor(int great) { return great != 0 ? kGreatPraise : kGoodPraise; }

constexpr tagPlace kWordPlace = At(180, 178);
constexpr engine::Point kPackNameCorner{366, 319};
constexpr tagPlace kProgressPlace = At(366, 348);
constexpr int kProgressZ = 1;
constexpr int kShortPackSteps = 5;

/// Each fountain springs from somewhere in one of these. A praise with n fountains uses the first n.
constexpr engine::Rect kFountainSlots[] = {
    {125, 80, 102, 240}, {429, 50, 102, 240}, {733, 80, 102, 240}, {277, 50, 102, 240}, {581, 80, 102, 240},
};
constexpr int kConfettiZ = 13;

// The delay grows with the number of the fountain, so they go off one after another: the five of
// the great praise wait 0, 0.2, 0.4, 0.6 and 0.8.
tagSparks Confetti(int fountain) {
    return {
        .area = VisibleBoard(),
        .acceleration = {0, 20},
        .delay = fountain * 0.2,
        .duration = 1,
        .interval = {0.08, 0.1},
        .leastInRing = 3,
        .mostInRing = 5,
        .size = {57, 56},
        .scale = {0.3, 0.5},
        .angle = {0, 720},
        .speed = {250, 300},
        .gravity = {200, 300},
        .growth = {0.2, 0.3},
        .spin = {-90, 90},
        .leastSpin = 180,
        .endsAtFullSize = true,
        .disappearTime = {0.1, 0.2},
    };
}

}  // namespace

void CBlockStep::InitBlockStep() {
    m_bTargetedTouch = true;
    m_nGreat = 0;
    // Makes this object the one that the fountains report to. Without it BaseMessage wouldn't hear
    // the first one stop, and the voice would be missing.
    for (CFountain& fountain : m_cConfetti) fountain.m_cPMotionMgr.SetBase(this);
}

void CBlockStep::CreateBlockStep(int great) {
    // Has to be set before ThrowConfetti, which reads it, as BaseMessage does later for the voice.
    m_nGreat = great;
    StartOver();
    AddPicture(*this, {PraiseFor(great).word, kWordPlace});
    AddProgress();
    PlayEffect(kFanfareSound);
    ThrowConfetti();

    Queue(&CBlockScreen::DisableButton);
    startTimer(&CBlockStep::OnEnd, PraiseFor(great).seconds);
    SetEnableShow(true);
}

void CBlockStep::AddProgress() {
    CBlockProcess& game = gcSelection.m_cBlockProcess;
    AddPicture(*this, PackNameAt(game.GetBlockLevel(), kPackNameCorner));

    tagBlock* pack = nullptr;
    // Without a pack under that number the popup still shows the pack's name, only without the
    // step.
    if (!game.GetSelectBlock(game.GetBlockLevel() + 1, &pack)) return;
    // The step pictures lie in two runs, one for packs of 5 steps and one for the rest. The
    // current step is the offset into the run.
    Picture const firstStep = pack->m_nStepTotal == kShortPackSteps ? kStepsOfFive : kStepsOfEight;
    AddPicture(*this, {firstStep + game.GetBlockStep(), kProgressPlace, kProgressZ});
}

void CBlockStep::ThrowConfetti() {
    Praise const& praise = PraiseFor(m_nGreat);
    // Clears all five, not only those about to be used: after a great praise a good one starts
    // just three, and the other two could still hold old confetti.
    for (CFountain& fountain : m_cConfetti) fountain.Clear();

    // Starts at a random slot and goes round, so no two fountains of a praise share one. With 3
    // fountains and a first slot of 2 they take slots 2, 0 and 1; slots 3 and 4 are used by the
    // great praise alone.
    int const firstSlot = RandomBelow(praise.fountains);
    for (int i = 0; i < praise.fountains; ++i) {
        CFRect const slot = ToFRect(kFountainSlots[(firstSlot + i) % praise.fountains]);
        m_cConfetti[i].Create(Confetti(i), praise.mixed ? kMixedPaper : std::span(kPaper).subspan(i, 1));
        m_cConfetti[i].Play(slot.MakeRandomPoint(/*whole=*/true));
    }
}

void CBlockStep::Update(double dt) {
    for (CFountain& fountain : m_cConfetti) fountain.Update(dt, *this, kConfettiZ);
}

int CBlockStep::BaseMessage(unsigned, unsigned sender, unsigned code, int, tagHyperUInt) {
    if (m_cConfetti.front().m_cPMotionMgr.IsBaseID(sender) && code == MOTIONMESSAGE_STOP) {
        PlayEffect(PraiseFor(m_nGreat).voice);
    }
    return static_cast<int>(code);
}

void CBlockStep::OnEnd(float) {
    Queue(&CBlockScreen::EnableButton);
    Queue(&CBlockScene::ShowToggle);
    // After an early touch the timer is still running, and would queue both calls again for a
    // popup that has already ended.
    stopTimer(&CBlockStep::OnEnd);
    SetEnableShow(false);
}

bool CBlockStep::fingerDown(engine::Touch const&) {
    OnEnd(0);
    return true;
}

void CBlockStep::leave() {
    for (CFountain& fountain : m_cConfetti) fountain.Clear();
    CBlockPopupBase::leave();
}
