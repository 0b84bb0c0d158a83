#pragma once

#include "Games/Calendar/Month.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/UnitsMove.h"

/// Pages of months in a row that turns under the finger. It owns them. They go by their months' keys.
template <class Page>
class CMonthRow : public CUnits_Move<int, Page> {
public:
    /// Adds a page for the month, or null.
    Page* AddPage(int key) {
        Page* page = nullptr;
        if (m_cPages.AddVector(key, &page) >= 0) this->AddUnits_Move(key, page);
        return page;
    }
    void ChangePage(int index, int key) {
        m_cPages.ChangeID(index, key);
        this->ChangeIDUnits_Move(index, key);
    }

    /// The page in view. False without one.
    bool GetActive(int& key, Page** page) const {
        return this->GetIDUnits_Move(this->m_nActiveUnit, key) && m_cPages.FindBeginVector(key, page) >= 0;
    }

    /// Whether the row rests on another month than that. One that is caught just as it arrives does, since it has no
    /// way to go any more.
    bool RestsBeside(int month) const {
        int key = 0;
        return !this->IsPlayUnits_Move() && GetActive(key, nullptr) && key != month;
    }

    int Touch(int phase, CFPoint point) {
        double const now = CProcessSkip::GetProcess();
        return this->OnTouch(phase, point, now, now);
    }

    CTPairPVector<int, Page> m_cPages;
};
