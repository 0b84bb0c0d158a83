// A whole frame of the sticker calendar with stickers on every day, beside its bare pictures. The frame may take twice
// as long, and allocates nothing while nothing moves but the pictures that always do.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"

namespace {

struct FullMonths : SceneFrame {
    FullMonths() : SceneFrame(SELECTIONTYPE_CALENDAR, {480, 800}, EQUIPMENTTYPE_ANDROID) {
        CCalendar& calendar = gcSelection.m_cCalendar;
        for (auto const& [key, month] : calendar) {
            for (int day = 1; day <= month->m_nDays; ++day) {
                CFRect cell;
                calendar.FindYearMonthDayArea(month->m_nYear, month->m_nMonth, day, cell);
                month->SetEvent(day, day % kStickerKinds + 1, cell.Center());
            }
        }
        Show(CCalendarScene_Com::scene());
        Run(4);
    }
};

void StickerCalendar(benchmark::State& state) { FullMonths().MeasureFrames(state); }
void BarePictures(benchmark::State& state) { FullMonths().MeasureBarePictures(state); }

BENCHMARK(StickerCalendar)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(BarePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
