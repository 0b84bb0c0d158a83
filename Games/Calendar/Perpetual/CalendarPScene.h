#pragma once

#include "Engine/Label.h"
#include "Engine/Scene.h"
#include "Games/Calendar/CalendarScreen.h"
#include "Games/Calendar/DateClock.h"
#include "Games/Calendar/MonthRow.h"
#include "Games/Calendar/Perpetual/CalendarPMonth.h"
#include "Library/View/TextField.h"

/// The perpetual calendar. Three pages are enough for its endless row: whenever one has come into view, the three show
/// that month and its neighbours, and the middle one is put there.
class CCalendarPScene : public CCalendarScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CCalendarPScene>(); }

    void MakeInterface(bool portrait) override;

    /// Makes the month in view the model's. Its page then stands `offset` beside its place.
    void SetDay(CFPoint offset = {});
    /// Adds a page for each of the model's months that lies beyond the row's ends.
    void SetDays();
    // Copy what was typed into the label.
    void OnTextFieldTTF() { CopyText(m_pTextField); }
    void OnTextFieldTTF1() { CopyText(m_pTextField1); }

private:
    engine::Scene* Again() override { return scene(); }
    void Step(double step, double frameTime, int result) override;
    void FingerDown(CFPoint point) override;
    void FingerMoved(CFPoint point) override;
    void FingerUp(CFPoint point) override;
    void FingerLost() override;

    void AddPage(CMonth const& month);
    void MakeTexts();
    /// After a touch: a row that has no way to go will not tell of its arrival.
    void SetDayAtRest();
    /// Makes the month of the page in view the model's. False without one.
    bool TakeMonth();
    void ShowMonth();
    void CopyText(CTextFieldTTF const* field);

    CMonthRow<CCalendarPMonth> m_cRow;
    CDateClock m_cClock;
    engine::Held<engine::Label> m_pLabel;
    engine::Held<CTextFieldTTF> m_pTextField;
    engine::Held<CTextFieldTTF> m_pTextField1;
};
