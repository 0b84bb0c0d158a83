// The calendar's file, in XML:
//
//     <Root>
//         <Year Year="2012">
//             <Month Month="3" Total="1">
//                 <Days Day="14" ETotal="1" MTotal="1">
//                     <Day>Event,14,5,240.000000,380.000000</Day>
//                     <Day>Message,14,Grandma comes, with cake</Day>
//                     <Day>Time,14,16,30,0</Day>
//
// An item names its day again. The totals count what follows, for whoever looks into the file.

#include <algorithm>
#include <cstdlib>
#include <limits>

#include "Games/Calendar/Calendar.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Files/ToFile.h"
#include "Library/Base/Files/Xml.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"

namespace {

/// A damaged number must not make months for thousands of years.
constexpr int kMostYearsAway = 100;

// Parts the pieces of an item. A message may hold it too, which is why MessageOf cuts the text out
// itself.
constexpr char kSeparator[] = ",";
constexpr char kNothing[] = "-";

void AddItem(CXml& xml, std::string const& text) {
    // The new element becomes the cursor's place, so the step back makes the next item its sibling
    // and not its child.
    xml.AddElement("Day", text);
    xml.MoveToParent();
}

void WriteDay(CXml& xml, CMonth const& month, int w, int d) {
    int const day = month.GetDay(w, d);
    auto const& stickers = month.m_cStickers[w][d];
    auto const& messages = month.m_cMessages[w][d];
    tagHMS const& time = month.m_tTimes[w][d];

    xml.AddElement("Days");
    xml.AddAttribute("Day", day);
    xml.AddAttribute("ETotal", stickers.TotalVector());
    xml.AddAttribute("MTotal", messages.TotalVector());
    if (day > 0) {
        for (auto const& [id, point] : stickers) {
            AddItem(xml, ToString::Format("Event,%d,%d,%f,%f", day, id, point.x, point.y));
        }
    }
    for (std::string const& message : messages) {
        // The text goes last and may contain commas, since MessageOf takes all behind the second
        // one. Empty messages leave no item.
        if (!message.empty()) AddItem(xml, ToString::Format("Message,%d,", day) + message);
    }
    if (time.IsHMS()) {
        AddItem(xml, ToString::Format("Time,%d,%d,%d,%d", day, time.m_nHour, time.m_nMinute, time.m_nSecond));
    }
    xml.MoveToParent();
}

void WriteMonth(CXml& xml, CMonth const& month) {
    xml.AddElement("Month");
    xml.AddAttribute("Month", month.m_nMonth);
    int days = 0;
    // Counts in a pass of its own, so that Total is set while the cursor still stands on the
    // month. The second pass writes the cells that pass the same test.
    ForEachCell([&](int w, int d) { days += month.IsUsed(w, d); });
    xml.AddAttribute("Total", days);
    ForEachCell([&](int w, int d) {
        if (month.IsUsed(w, d)) WriteDay(xml, month, w, d);
    });
    xml.MoveToParent();
}

/// Calls `visit` at the first child of that name and at all that follow it, whatever their names. False without one.
template <class Visit>
bool ForEachFrom(CXml& xml, char const* name, Visit visit) {
    if (xml.MoveToChild(name) != CXml::kDone) return false;
    do {
        // The visit must leave the cursor on the child it was called at, or the next sibling would
        // be sought from the wrong place. Nested calls keep to this by moving back to their parent
        // at the end.
        visit();
    } while (xml.MoveToNextSibling() == CXml::kDone);
    xml.MoveToParent();
    return true;
}

int ReadInt(CXml const& xml, char const* attribute) {
    // Set beforehand, so that an attribute that writes nothing counts as 0, which ReadMonths
    // refuses as a month.
    int value = 0;
    xml.Attribute(attribute, value);
    return value;
}

/// Held within the range of a float.
float ReadFloat(CVParser const& pieces, int index) {
    // The clamp has to come before the cast, because converting a double beyond the range of a
    // float is undefined. A stored 1e300 becomes the largest float.
    constexpr double kMost = std::numeric_limits<float>::max();
    return static_cast<float>(std::clamp(pieces.GetDouble(index, 0), -kMost, kMost));
}

/// All that follows the second comma.
std::string MessageOf(std::string const& item) {
    // In "Message,14,Grandma comes, with cake" the commas are at 7 and 10, so the text starts at
    // 11 and keeps its own comma. "Message,14," ends at its second comma and gives "-", as does an
    // item with fewer commas.
    std::size_t at = item.find(kSeparator);
    if (at != std::string::npos) at = item.find(kSeparator, at + 1);
    return at == std::string::npos || at + 1 == item.size() ? kNothing : item.substr(at + 1);
}

}  // namespace

bool CCalendar::SavePlay(std::string const& path) {
    // With a sole file set, every other path is refused before anything is written.
    if (!m_strOnlyFile.empty() && path != m_strOnlyFile) return false;
    CXml xml;
    xml.MakeDeclaration("1.0", "euc-kr", "");
    xml.MakeElement("Root");
    int openYear = 0;
    for (int i = 0; i < TotalVector(); ++i) {
        CMonth const& month = *(*this)[i].second;
        // A year element opens wherever the year differs from that of the month before, so the
        // months of a year must lie side by side to share one. From December 2011 to January 2012
        // the cursor leaves 2011 for the root and opens 2012. The first month opens one
        // regardless, as its year could equal the starting 0.
        if (i == 0 || month.m_nYear != openYear) {
            if (i != 0) xml.MoveToParent();
            openYear = month.m_nYear;
            xml.AddElement("Year");
            xml.AddAttribute("Year", openYear);
        }
        WriteMonth(xml, month);
    }
    bool const written = xml.SaveFile(path) == CXml::kDone;
    if (!written) ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Error Txt File_OpenWrite %s", path.c_str());
    return written;
}

bool CCalendar::LoadPlay(std::string const& path) {
    // Fills months the calendar already has. The first one in the file that it lacks ends the
    // filling and makes the answer false, while the months before it keep what they were given.
    return ReadMonths(path, /*intoCells=*/true, [this](int year, int month) {
        CMonth* found = nullptr;
        return FindMonth(year, month, &found) ? found : nullptr;
    });
}

void CCalendar::LoadMakeRecord(std::string const& path) {
    // The months come from the file alone, added at the back in its order. Sticker points stay as
    // they are stored, as no cell is consulted.
    DelVector();
    ReadMonths(path, /*intoCells=*/false,
               [this](int year, int month) { return AddMonth(year, month, /*front=*/false); });
}

template <class Reach>
bool CCalendar::ReadMonths(std::string const& path, bool intoCells, Reach reach) {
    CXml xml;
    bool isWhole = xml.LoadFile(path) == CXml::kDone && xml.ErrorID() == 0;
    bool reached = true;
    if (xml.MoveToRoot() == CXml::kDone) {
        bool const hasYears = ForEachFrom(xml, "Year", [&] {
            int const year = ReadInt(xml, "Year");
            // Widened before the subtraction, since a damaged year near the limits of an int would
            // overflow it.
            bool const isNear = std::abs(static_cast<long long>(year) - m_nYear) <= kMostYearsAway;
            ForEachFrom(xml, "Month", [&] {
                int const number = ReadInt(xml, "Month");
                // The loops have no early exit, so once a month could not be reached, the rest are
                // passed over here one by one.
                if (!reached || !isNear || year < 0 || number < 1 || number > 12) return;
                CMonth* const month = reach(year, number);
                reached = month != nullptr;
                if (!reached) return;
                month->CreateMonth(year, number);
                ReadDays(xml, *month, intoCells);
            });
        });
        // An empty calendar has none, but whoever has something else here is no calendar.
        if (!hasYears && xml.MoveToChild() == CXml::kDone) isWhole = false;
    }
    // Otherwise the next save would replace it unread.
    if (!isWhole) ToFile::File_SetAside(path.c_str());
    // Damage to the file does not show in the answer: false means that a month could not be
    // reached.
    return reached;
}

void CCalendar::ReadDays(CXml& xml, CMonth& month, bool intoCells) {
    ForEachFrom(xml, "Days", [&] {
        int const day = ReadInt(xml, "Day");
        ForEachFrom(xml, "Day", [&] {
            std::string item;
            xml.Value(item);
            ReadItem(item, day, month, intoCells);
        });
    });
}

void CCalendar::ReadItem(std::string const& item, int day, CMonth& month, bool intoCells) {
    CVParser pieces;
    pieces.MakeStringToTable(item, kSeparator);
    std::string const kind = pieces.GetString(0, kNothing);
    // The day in the item wins, and that of the enclosing element serves where the item gives
    // none.
    day = pieces.GetInt(1, day);
    if (kind == "Event") {
        int const id = pieces.GetInt(2, 0);
        CFPoint point(ReadFloat(pieces, 3), ReadFloat(pieces, 4));
        CFRect cell;
        // Without a layout the cells have no area, and all stickers would end up in one corner.
        if (intoCells && FindYearMonthDayArea(month.m_nYear, month.m_nMonth, day, cell) && cell.IsUsable()) {
            point = cell.RectInPos(point);
        }
        // Only ids from 1 to 8 pass, so an item without an id, which reads as 0, leaves no
        // sticker.
        if (IsSticker(id)) month.SetEvent(day, id, point);
    } else if (kind == "Message") {
        month.SetMessage(day, MessageOf(item));
    } else if (kind == "Time") {
        month.SetTime(day, pieces.GetInt(2, 0), pieces.GetInt(3, 0), pieces.GetInt(4, 0));
    }
}
