/*
 * Builds the main menu over a scrolling sky and leads on from there. Play and help slide to new
 * scenes, the ranking opens the dashboard, and exit saves and ends the app at once. The back key
 * asks before anything is closed.
 */
#include "Games/Target/LobbySceneD.h"

#include "App/Hub/Selection.h"
#include "Games/Target/GameSceneD.h"
#include "Games/Target/HelpSceneD.h"
#include "Library/Sprites/SpriteScroll.h"
#include "Used/GameData.h"

namespace {

using Lobby = CLobbySceneD;

constexpr engine::Rect kSky(0, 0, 480, 240);
// Added after the sky, in this order, so the ground comes before the logo.
constexpr tagTargetPicture kPictures[] = {{"m_bg_grd2.png", {0, 0}}, {"m_bg_logo.png", {16, 50}}};

constexpr tagTargetButton<Lobby> kMainButtons[] = {
    {{"m_bt_play_01.png", "m_bt_play_02.png", {}, {266, 112}}, {107, 421}, &Lobby::itemEntry},
    {{"m_bt_ranking_01.png", "m_bt_ranking_02.png", {}, {266, 100}}, {107, 541}, &Lobby::itemRanking},
    {{"m_bt_how_01.png", "m_bt_how_02.png", {}, {246, 100}}, {117, 651}, &Lobby::itemHelp},
};
constexpr tagTargetButton<Lobby> kExitButton[] = {{{"exit.png", {}, {}, {60, 60}}, {410, 645}, &Lobby::itemExit}};

}  // namespace

void CLobbySceneD::MakeInterface(bool) {
    // Called before the first picture is made, as in the other scenes that load resources.
    CGameData::LoadResourceType();
    CSpriteScroll* const sky = engine::make<CSpriteScroll>();
    add(sky);
    sky->CreateSpriteScroll("m_bg_sky.png", kSky);
    for (tagTargetPicture const& picture : kPictures) AddPicture(*this, picture);
    AddMenu<Lobby>(*this, kMainButtons);
    AddMenu<Lobby>(*this, kExitButton);
}

// Only opens the question. The answer is handled outside this scene.
void CLobbySceneD::OnKeyBack() { gcSelection.SendMessageboxOkCancel("Notice", "Do you want to EXIT!"); }

void CLobbySceneD::itemEntry() { SlideTo(CGameSceneD::scene()); }
void CLobbySceneD::itemRanking() { gcSelection.OpenDashboard(); }
void CLobbySceneD::itemHelp() { SlideTo(CHelpSceneD::scene()); }
void CLobbySceneD::itemExit() { engine::director().saveAndEnd(); }
