/*
 * Shows a picture for a set time, then fades to another scene. Setting up starts a timer, and its
 * end asks the director for the scene whose maker the constructor was given. The constructors
 * choose picture, seconds and successor: CFrontScene leads to CMainScene, that to
 * CCalendarScene_Com, and CCoverScene to CCalendarPScene.
 */
#include "Games/Calendar/StartScreen.h"

#include "App/Hub/Selection.h"
#include "Engine/Director.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Perpetual/CalendarPScene.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/ToRandom.h"
#include "Library/Sprites/Sprite.h"
#include "Used/GameData.h"

bool CStartScreen::setUp() {
    CGameData::LoadResourceType();
    if (!CLayer::setUp()) return false;
    SetTouchOnly(false);
    startTimer(&CStartScreen::OnEnd, m_fSeconds);
    return true;
}

void CStartScreen::MakeInterface(bool) { add(CSprite::NewSpriteAt(m_strPicture, {0, 0}), 0); }

void CStartScreen::update(float) {
    if (!FollowSurface()) return;
    removeChildren();
    MakeInterface(true);
}

void CStartScreen::OnEnd(float) {
    // Stopped first, so that no further call asks for the next scene while the fade runs.
    stopTimer(&CStartScreen::OnEnd);
    engine::director().show(m_pNext(), {engine::Transition::kFade, 0.7f});
}

CFrontScene::CFrontScene() : CStartScreen("back_00.png", 0.5f, CMainScene::scene) { ToRandom::MakeSeed(); }

// Pictures count from 0: in March, month 3, this is back_02.png.
CMainScene::CMainScene()
    : CStartScreen(ToString::Format("back_%02d.png", gcSelection.m_cCalendar.m_tToday.m_nMonth - 1), 1.5f,
                   CCalendarScene_Com::scene) {
    PlayCalendarSound("start.mp3");
}

CCoverScene::CCoverScene() : CStartScreen("default.png", 0.5f, CCalendarPScene::scene) {}
