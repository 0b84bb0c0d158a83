#pragma once

#include <string>

#include "Games/Calendar/CalendarEvent.h"
#include "Games/Calendar/Month.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Play/IPlay.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Base/Time/Timer.h"

class CXml;
struct tagObjectView;

/// The calendar of the user's months, in the order of time, with what lies on their days. A year calendar has the
/// months of one year; a rolling one begins around today and grows as it is paged through. All months share the places
/// of their day cells in the design area.
///
/// It knows no picture. Scenes read its fields, and hand it their steps and touches. What names no month in the list
/// changes nothing, and answers 0, false or -1.
///
/// Texts pass as bytes. `korean` is the language of the saying that a change of the month brings.
class CCalendar : public CTPairPVector<int, CMonth>, public tagIPlay {
public:
    enum Mode { kRolling = 0, kYear = 1 };
    /// What `Update` answers: it has run, and when the clock's colon has to blink.
    enum { kUpdated = 1, kBlink = 0x200 };
    /// The first row that is folded onto the one above it; this one folds none.
    static constexpr int kNoFold = 6;

    CCalendar() { InitCalendar(); }
    ~CCalendar() override { FreeCalendar(); }

    // Setting up

    void InitCalendar();
    void FreeCalendar();
    /// Makes the months anew, and a layout that suits nobody: place the cells next. Only a year calendar takes `year`
    /// and `month`, whose 0 stands for today's.
    void CreateCalendar(int mode, int year, int month, bool korean, int foldRow, bool holidays);
    /// Lays the cells out in a grid. Single ones may be moved afterwards.
    void SetCalendarArea(CFPoint origin, CFPoint cell, CFPoint gap, int foldRow);
    void SetTouchType(int type) { m_cEvent.SetTouchType(type); }

    // Months

    int GetCalendarID() const { return MonthKey(m_nYear, m_nMonth); }
    /// Answers the index, or -1.
    int FindCalendar(int year, int month, CMonth** out) const { return FindBeginVector(MonthKey(year, month), out); }
    bool GetCalendar(CMonth** out) const { return FindCalendar(m_nYear, m_nMonth, out) >= 0; }
    /// A rolling calendar makes the neighbour if there is none.
    bool GetPrevCalendar(CMonth** out);
    bool GetNextCalendar(CMonth** out);
    /// Makes all the months as far as that one. False in a gap of the list, and for a month that doesn't exist.
    bool FindMonth(int year, int month, CMonth** out);
    /// The same, and sees to it that the month has neighbours.
    bool MakeMonth(int year, int month, CMonth** out);
    /// The cell of a day.
    bool FindYearMonthDayArea(int year, int month, int day, CFRect& area) const;

    // The current month

    /// In a year calendar, whose year need not be this one, the month alone counts.
    bool IsCurTimeMonth() const;
    bool IsPrevMonth() const;
    bool IsNextMonth() const;
    void CurMonth(bool korean);
    void PrevMonth(bool korean) { TurnMonth(false, korean); }
    void NextMonth(bool korean) { TurnMonth(true, korean); }
    /// A year calendar keeps its year.
    void SetMonth(int year, int month, bool korean);
    int GetSelectDay() const;

    // What lies on the days

    /// Note the present time of day, on today or on another day.
    void SetTodayTime();
    void SetDayTime(int year, int month, int day);
    int SetDayMessage(int year, int month, int day, std::string const& text);

    /// Fills `list` with the month's holidays. Lunar ones are known for the years 1841 to 2043.
    void MakeHollyDay(int year, int month, CTVector<tagYMD>* list) const;
    /// Draws a new saying.
    void MakeAnalects(bool korean);

    // Touches, in design coordinates. `size` is that of the stickers on the days.

    /// The day in the cell, if the point lies in that cell. The first form selects it, the second makes it the one
    /// under the finger.
    int PtInAreaDay(CMonth* month, int w, int d, CFPoint point);
    int PtInAreaDayTouch(CMonth* month, int w, int d, CFPoint point);
    /// Takes a sticker, or selects the day.
    int TouchDown(CFPoint point, CFPoint size);
    /// Asks the sticker tab alone. Answers whether a sticker is in hand.
    bool TouchDownTab(CFPoint point);
    int TouchMove(CFPoint point, CFPoint size);
    /// Puts the sticker in hand on the day there. Beside the days it is gone.
    int TouchUp(CFPoint point, CFPoint size);
    /// Puts the sticker in hand back where it was taken from.
    void TouchCancel();
    int GetTouchW() const { return m_tTouchCell.GetInt(0); }
    int GetTouchD() const { return m_tTouchCell.GetInt(1); }
    int GetTouchDay() const;

    /// One step. Answers kUpdated, and each half second kBlink too.
    int Update(double dt);

    // The file keeps all months. See CalendarFile.cpp.

    /// Adds the file's months and what lies on them. A file that is damaged is set aside. False when some months could
    /// not be added.
    bool LoadPlay(std::string const& path) override;
    /// Whether it has written.
    bool SavePlay(std::string const& path) override;
    /// Replaces the months by the file's.
    void LoadMakeRecord(std::string const& path);
    /// From now until `CreateCalendar` only that file is written: the calendar is a test's, not the user's.
    void SetOnlyFile(std::string const& path) { m_strOnlyFile = path; }

    // Draw records for the test view. Each fills `view`, if there is one, and answers the area of the thing.

    /// `lunar` notes the lunar month and day as the previous type.
    CFRect GetObjectView_Day(int w, int d, tagObjectView* view, bool lunar) const;
    int GetObjectViewTotal_DayEvent(int w, int d) const;
    CFRect GetObjectView_DayEvent(int w, int d, int index, tagObjectView* view) const;
    int GetObjectViewTotal_Event() const { return m_cEvent.TotalVector(); }
    CFRect GetObjectView_Event(int index, tagObjectView* view) const;
    CFRect GetObjectView_SelectEvent(tagObjectView* view);

    int OnUpdate(double dt, double scaledDt, tagHyperInt* out) override;
    int OnTouch(int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;
    int OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;

    int m_nYear;
    int m_nMonth;  ///< 1 to 12, once it is set up.
    int m_nMode;
    int m_nFoldRow;
    CFPoint m_ptStickerSize;  ///< For `OnTouch`.
    tagYMDHMS m_tToday;       ///< The device's date and time as of the last step.
    CFRect m_rcCells[kWeekRows][kWeekDays];
    CCalendarEvent m_cEvent;
    tagTimer m_tBlink;
    CTouch m_cTouch;           ///< Its current point is where the sticker in hand is.
    std::string m_strQuote;    ///< The saying with its author; in Korean it is CP949.
    tagHyperInt m_tTouchCell;  ///< (w, d) of the cell under the last touch; (-1, -1) for none.
    /// By kind, 0 for solar and 1 for lunar. The year holds HOLIDAY_ bits.
    CTPairVector<int, tagYMD> m_cHolidayRules;
    CTVector<tagYMD> m_cHolidays;  ///< Of a month that was current.

private:
    /// Null when the list refuses it.
    CMonth* AddMonth(int year, int month, bool front);
    /// The month, which is added there if the list lacks it.
    CMonth* HoldMonth(int year, int month, bool front);
    /// The same for the one before or after.
    CMonth* HoldNeighbour(int year, int month, bool forward);
    /// Adds months there, up to and with that one.
    CMonth* Extend(int year, int month, bool front);
    bool GetNeighbour(bool forward, CMonth** out);
    bool HasNeighbour(bool forward) const;
    void TurnMonth(bool forward, bool korean);

    void RefreshToday();
    bool IsInCell(CMonth const* month, int w, int d, CFPoint point) const;
    /// Puts the sticker on the day there, and answers the day.
    int PutSticker(CMonth* month, int id, CFPoint point);
    void RecordTouch(int phase, CFPoint point);

    /// Reads the file, and hands each of its months to `reach(year, month)`, which answers the month to fill or null.
    template <class Reach>
    bool ReadMonths(std::string const& path, bool intoCells, Reach reach);
    void ReadDays(CXml& xml, CMonth& month, bool intoCells);
    void ReadItem(std::string const& item, int day, CMonth& month, bool intoCells);

    /// Where the sticker in hand lay; without a month it is one of the tab.
    struct tagTaken {
        int month = 0;  ///< The key.
        int w = 0;
        int d = 0;
        CFPoint point;
    };
    tagTaken m_tTaken;
    std::string m_strOnlyFile;
};

/// The days that a holiday rule covers.
enum { HOLIDAY_DAY = 1, HOLIDAY_BEFORE = 2, HOLIDAY_AFTER = 4 };
