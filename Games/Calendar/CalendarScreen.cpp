/*
 * Follows one finger at a time and reports its path in design units: down, moved, then either up
 * or lost. While it is down, m_nFinger holds its id and other fingers are ignored. Each frame
 * either replaces the screen, when the surface calls for it, or advances the shared calendar and
 * then the screen's own step.
 */
#include "Games/Calendar/CalendarScreen.h"

#include <algorithm>

#include "App/Hub/Selection.h"
#include "Engine/Director.h"
#include "Games/Calendar/Calendar.h"
#include "Library/Sprites/ToPosMake.h"
#include "Library/View/EngineGeometry.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

namespace {

CFPoint DesignPoint(engine::Touch const& touch) { return ToFPoint(ToPosMake::MakeOriginPos(touch.location)); }

}  // namespace

bool CCalendarScreen::setUp() {
    CGameData::LoadResourceType();
    if (!CLayer::setUp()) return false;
    SetTouchOnly(false);
    return true;
}

void CCalendarScreen::update(float seconds) {
    if (FollowSurface()) {
        // The finger is given up while this screen can still react, as the replacement knows
        // nothing of it.
        LoseFinger();
        engine::director().show(Again());
    } else {
        Update(seconds);
    }
}

double CCalendarScreen::Update(double frameTime) {
    double const step = gcSelection.UpdateProcessSkip(frameTime);
    // The calendar advances first, being an argument of the call, so Step finds it at the new
    // time. A step of 0 moves neither.
    if (step != 0) Step(step, frameTime, gcSelection.m_cCalendar.Update(step));
    return step;
}

void CCalendarScreen::testItem1(engine::Ref*) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    calendar.SetTouchType(calendar.m_cEvent.IsDrag() ? 1 : 0);
}

void CCalendarScreen::testItem2(engine::Ref*) {
    // Copied before the tests, or the second would see the language set by the first and switch
    // straight back.
    int const language = gcSelection.m_nLanguageType;
    if (language == LANGUAGETYPE_ENGLISH) gcSelection.SetLanguageType(LANGUAGETYPE_KOREAN);
    if (language == LANGUAGETYPE_KOREAN) gcSelection.SetLanguageType(LANGUAGETYPE_ENGLISH);
    gcSelection.m_cCalendar.MakeAnalects(gcSelection.IsHanOrEng());
}

void CCalendarScreen::testItem3(engine::Ref*) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    calendar.SetDayTime(calendar.m_nYear, calendar.m_nMonth, calendar.GetSelectDay());
}

engine::Touch const* CCalendarScreen::FindFinger(engine::Touches touches) const {
    if (!m_nFinger) return nullptr;
    auto const touch = std::ranges::find(touches, *m_nFinger, &engine::Touch::id);
    return touch != touches.end() ? &*touch : nullptr;
}

void CCalendarScreen::fingersDown(engine::Touches touches) {
    if (m_nFinger) return;
    // Takes the front touch, so the list must not be empty.
    m_nFinger = touches.front().id;
    FingerDown(DesignPoint(touches.front()));
}

void CCalendarScreen::fingersMoved(engine::Touches touches) {
    if (auto const* touch = FindFinger(touches)) FingerMoved(DesignPoint(*touch));
}

void CCalendarScreen::fingersUp(engine::Touches touches) {
    auto const* const touch = FindFinger(touches);
    if (!touch) return;
    // Cleared before the report, so that touches dropped during FingerUp do not count the same
    // finger as lost too.
    m_nFinger.reset();
    FingerUp(DesignPoint(*touch));
}

void CCalendarScreen::fingersCancelled(engine::Touches touches) {
    if (FindFinger(touches)) LoseFinger();
}

void CCalendarScreen::touchesDropped() { LoseFinger(); }

void CCalendarScreen::LoseFinger() {
    if (!m_nFinger) return;
    m_nFinger.reset();
    FingerLost();
}

void PlayCalendarSound(std::string const& name) {
    gcSoundManager.PlayEffectSoundFile(CGameData::MakeResourceName("calendar", name), /*loop=*/false);
}
