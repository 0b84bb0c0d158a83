#pragma once

#include "Engine/Scene.h"
#include "Games/Calendar/CalendarScreen.h"
#include "Games/Calendar/DateClock.h"
#include "Games/Calendar/Stickers/CalendarLayer.h"
#include "Library/View/TextField.h"

/// An older sticker calendar of a single page, with the date and a large clock. Each month is a scene of its own, which
/// slides in. Nothing opens it at present, and the package has no pictures for it.
class CCalendarScene : public CCalendarScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CCalendarScene>(); }

    void MakeInterface(bool portrait) override;
    void OnKeyBack() override;
    void OnKeyMenu() override { OnKeyBack(); }

    /// Draws the stickers of the model's month anew.
    void SetDays();
    /// LRTB_LEFT and LRTB_TOP lead to the month before, LRTB_RIGHT and LRTB_BOTTOM to the next one, and LRTB_CENTER to
    /// the present one. Answers 0 when there is no such move, else 1.
    int MoveMonth(int type);
    void itemPrev(engine::Ref*);
    void itemNext(engine::Ref*);

private:
    engine::Scene* Again() override { return scene(); }
    void Step(double step, double frameTime, int result) override;
    void FingerDown(CFPoint point) override;
    void FingerMoved(CFPoint point) override;
    void FingerUp(CFPoint point) override;
    void FingerLost() override;

    void MakeButtons();
    void ShowDragged();
    CFPoint StickerSize() const { return ToFPoint(ToPosMake::MakeNodeShowSize(m_pDrag)); }

    engine::Held<CTSpriteMgr> m_pStickers;
    engine::Held<CSprite> m_pDrag;
    CFPoint m_ptHit;  ///< The size of stickers for touches.
    CDateClock m_cClock;
};
