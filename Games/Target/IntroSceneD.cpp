/*
 * Shows the start picture and then fades into the lobby. If IsHanOrEng holds, a grade picture is
 * added at the right edge and the timer is set to 2 instead of 1.
 */
#include "Games/Target/IntroSceneD.h"

#include "App/Hub/Selection.h"
#include "Games/Target/LobbySceneD.h"
#include "Used/GameData.h"

void CIntroSceneD::MakeInterface(bool) {
    constexpr char kGrade[] = "grade.png";
    CGameData::LoadResourceType();
    AddPicture(*this, {"default.png", {0, 0}});
    bool const korean = gcSelection.IsHanOrEng();
    if (korean) {
        AddPicture(*this, {kGrade, {gtResizeInfo.m_cOriginArea.Width() - ToPosMake::GetSpriteSize(kGrade).width, 0}});
    }
    startTimer(&CIntroSceneD::OnEnd, korean ? 2 : 1);
}

void CIntroSceneD::OnEnd(float) {
    // Stopped first, so that the lobby is shown only once.
    stopTimer(&CIntroSceneD::OnEnd);
    engine::director().show(CLobbySceneD::scene(), {engine::Transition::kFade, 1});
}
