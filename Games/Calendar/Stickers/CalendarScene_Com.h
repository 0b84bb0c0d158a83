#pragma once

#include <vector>

#include "Engine/Label.h"
#include "Engine/MenuItem.h"
#include "Engine/Scene.h"
#include "Games/Calendar/CalendarScreen.h"
#include "Games/Calendar/DateClock.h"
#include "Games/Calendar/MonthRow.h"
#include "Games/Calendar/Stickers/CalendarLayer.h"
#include "Games/Calendar/Stickers/CalendarMonth_Com.h"
#include "Library/Base/Time/Process.h"
#include "Library/Sprites/SpriteAni.h"
#include "Library/View/TextField.h"

struct tagStickerLayout;

/// The sticker calendar: a row of pages, one for each month of the model's year, and the drawer with the stickers. A
/// finger drags a sticker, if the model gives it one, or else the row.
class CCalendarScene_Com : public CCalendarScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CCalendarScene_Com>(); }

    void MakeInterface(bool portrait) override;
    void OnKeyBack() override;
    void OnKeyMenu() override { itemCur(nullptr); }

    /// Makes the month in view the model's, and draws its stickers anew.
    void SetDays();
    /// To the present month.
    void itemCur(engine::Ref*);
    void itemNext(engine::Ref*);
    void itemPrev(engine::Ref*);
    // The drawer has arrived.
    void OpenEvent() { ShowWobble(); }
    void CloseEvent() { ShowWobble(); }
    /// Copies what was typed into the label.
    void OnTextFieldTTF();

private:
    engine::Scene* Again() override { return scene(); }
    void Step(double step, double frameTime, int result) override;
    void FingerDown(CFPoint point) override;
    void FingerMoved(CFPoint point) override;
    void FingerUp(CFPoint point) override;
    void FingerLost() override;

    void MakePages();
    void MakeBanners(tagStickerLayout const& layout);
    void MakeDots();
    void MakeAnimation();
    void MakeTexts();

    void GoToMonth(int playMode);
    void ShowWobble();
    void ShowTime();
    /// The field and the label lie in the same place, so only one of them shows.
    void ShowText();
    void StepBanner(double step);
    void StepIndicators(double step);
    void WakeIndicators();
    void SetIndicators(float opacity);

    /// Shows the sticker in hand, or answers false.
    bool ShowDragged();
    CFPoint StickerSize() const;

    CMonthRow<CCalendarMonth_Com> m_cRow;
    int m_nTouchedPage = 0;  ///< Where the row was when the finger came down on it.
    CDateClock m_cClock;
    engine::Held<CCalendarLayer> m_pDrawer;
    engine::Held<CSprite> m_pDrag;
    engine::Size m_szSticker;  ///< In pixels.
    engine::Held<CSprite> m_pBanner;
    engine::Held<engine::MenuItem> m_pToday;
    engine::Held<CTSpriteMgr> m_pDots;
    engine::Held<CSprite> m_pDot;  ///< Of the page in view.
    engine::Held<CSpriteAni> m_pAnimation;
    engine::Held<engine::Label> m_pLabel;
    engine::Held<CTextFieldTTF> m_pTextField;

    tagProcess m_tBanner;
    // The dots and the today button fade in, hold, and fade out.
    tagProcess m_tFadeIn;
    tagProcess m_tHold;
    tagProcess m_tFadeOut;
};
