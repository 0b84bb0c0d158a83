/*
 * Lays a picture and a menu of three buttons over the paused game and turns a press into a single
 * order. Resume and replay are queued as operations of `CGameSceneD`, while the menu button slides
 * to a new lobby; each handler closes the popup last.
 */
#include "Games/Target/PopupPause.h"

#include "Games/Target/GameSceneD.h"
#include "Games/Target/LobbySceneD.h"

namespace {

using Popup = CPopupPause;

constexpr engine::Size kButtonSize(105, 95);
constexpr tagTargetButton<Popup> kButtons[] = {
    {{"g_bt_resume.png", {}, {}, kButtonSize}, {186, 388}, &Popup::itemResume},
    {{"g_bt_menu.png", {}, {}, kButtonSize}, {72, 388}, &Popup::itemMenu},
    {{"g_bt_replay.png", {}, {}, kButtonSize}, {303, 388}, &Popup::itemReplay},
};

}  // namespace

void CPopupPause::InitPopupPause() {
    AddPicture(*this, {"menu_bg.png", {19, 302}});
    AddMenu<Popup>(*this, kButtons);
}

void CPopupPause::itemMenu() {
    CTargetScreen::SlideTo(CLobbySceneD::scene());
    SetEnableShow(false);
}

void CPopupPause::itemResume() {
    Queue(&CGameSceneD::GameResume);
    SetEnableShow(false);
}

void CPopupPause::itemReplay() {
    Queue(&CGameSceneD::GameStart);
    SetEnableShow(false);
}
