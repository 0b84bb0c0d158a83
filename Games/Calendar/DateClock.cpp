/*
 * Builds a date and a clock out of pictures and later changes only what differs. `Create` makes a
 * digit table for each number and a sprite for each other part, and keeps handles to those that
 * change. The other methods work through these handles and do nothing where one is null, so they
 * have no effect before `Create` or for parts that the layout lacks.
 */
#include "Games/Calendar/DateClock.h"

#include "Library/Base/Texts/ToString.h"

void CDateClock::Create(engine::Node& parent, tagClockLook const& look, std::span<tagClockPart const> parts, int z) {
    m_tLook = look;
    for (auto const& [part, pos] : parts) {
        if (part < CLOCK_NUMBERS) {
            // Relies on the order of `CLOCKPART`: numbers from `CLOCK_HOUR` on take the clock's
            // digits, those before it the date's.
            std::string const& digits = part >= CLOCK_HOUR ? look.clockDigits : look.dateDigits;
            std::string const zeros(part == CLOCK_YEAR ? 4 : 2, '0');
            auto const number = engine::makeHeld<CSpriteTable>();
            for (int digit = 0; digit < 10; ++digit) {
                number->m_cStringTable.AddVector(static_cast<char>('0' + digit),
                                                 ToString::Format("%s%02d.png", digits.c_str(), digit));
            }
            number->SetSpriteStringFront(zeros, pos, {}, 1, 0, engine::kOpaque, 0);
            parent.add(number, z);
            m_pNumbers[part] = number;
            // Must match the text set on the sprite, since `Show` skips a text equal to this one.
            m_strShown[part] = zeros;
        } else {
            std::string const& name = part == CLOCK_DOT ? look.dot : part == CLOCK_COLON ? look.colon : look.am;
            CSprite* const picture = CSprite::NewSpriteAt(name, pos);
            parent.add(picture, z);
            if (part == CLOCK_MARKER) m_pMarker = picture;
            if (part == CLOCK_COLON) m_pColon = picture;
        }
    }
}

void CDateClock::Show(CLOCKPART number, std::string const& text) {
    if (!m_pNumbers[number] || m_strShown[number] == text) return;
    m_strShown[number] = text;
    m_pNumbers[number]->SetSpriteString(text);
}

void CDateClock::ShowDate(tagYMD const& date) {
    Show(CLOCK_YEAR, date.GetYear());
    Show(CLOCK_MONTH, date.GetMonth());
    Show(CLOCK_DAY, date.GetDay());
}

void CDateClock::ShowMarker(bool pm) {
    if (m_pMarker) m_pMarker->CreateSprite(pm ? m_tLook.pm : m_tLook.am);
}

void CDateClock::Blink() {
    if (m_pColon) m_pColon->setVisible(!m_pColon->isVisible());
}
