/*
 * Builds the opening popup as a small tree of pictures and takes it down again. CreateBlockStart
 * fills the held nodes and starts a timer; the timer and a touch both end in OnEnd, which queues
 * the screen's EnableButton and hides the popup. Update steps the two mascots by hand, as long as
 * they exist.
 */
#include "Games/Block/BlockStart.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScreen.h"
#include "Games/Block/PopupLayout.h"
#include "Library/View/VSpriteSP.h"

namespace {

constexpr float kSeconds = 2.8f;
constexpr tagBobKey kBobbing[] = {{0.8, -8}, {0.8, 0}, {0.8, 8}, {0.8, 0}};

// In the mascot's space.
constexpr tagPictureLayout kBanner{blockres::kStartBanner, At(-235, 152), 1};
constexpr engine::Point kPackNameCorner{24, 366};
constexpr int kFrontMascotZ = 2;

}  // namespace

CBlockStart::CBlockStart() { InitBlockStart(); }

CBlockStart::~CBlockStart() = default;

void CBlockStart::InitBlockStart() {
    m_bTargetedTouch = true;
    drop(m_pFunnyTop, m_pFunny, m_pLight);
}

void CBlockStart::CreateBlockStart() {
    StartOver();
    m_pLight = AddPicture(*this, kPopupLight);
    m_pFunny = AddMascot(*this, kPopupMascotPlace, 0);
    Bob(*m_pFunny, kBobbing);
    AddPicture(*m_pFunny, kBanner);
    AddPicture(*m_pFunny, PackNameAt(gcSelection.m_cBlockProcess.GetBlockLevel(), kPackNameCorner));
    // As a child at the first mascot's origin it bobs along with it and stays exactly on top of
    // it.
    m_pFunnyTop = AddMascot(*m_pFunny, At(0, 0), kFrontMascotZ);

    startTimer(&CBlockStart::OnEnd, kSeconds);
    SetEnableShow(true);
}

void CBlockStart::Update(double dt) {
    if (m_pFunny) m_pFunny->OnProcess(dt);
    if (m_pFunnyTop) m_pFunnyTop->OnProcess(dt);
}

void CBlockStart::OnEnd(float) {
    Queue(&CBlockScreen::EnableButton);
    stopTimer(&CBlockStart::OnEnd);
    SetEnableShow(false);
}

bool CBlockStart::fingerDown(engine::Touch const&) {
    // A touch takes the timer's own way out, and OnEnd stops the timer, so it can't end the popup
    // a second time.
    OnEnd(0);
    return true;
}

void CBlockStart::leave() {
    drop(m_pFunnyTop, m_pFunny, m_pLight);
    CBlockPopupBase::leave();
}
