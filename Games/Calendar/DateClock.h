#pragma once

#include <array>
#include <span>
#include <string>

#include "Engine/Ref.h"
#include "Library/Base/Time/Date.h"
#include "Library/Sprites/SpriteTable.h"

/// What a date and a clock are made of.
enum CLOCKPART {
    CLOCK_YEAR,
    CLOCK_MONTH,
    CLOCK_DAY,
    CLOCK_HOUR,
    CLOCK_MINUTE,
    CLOCK_NUMBERS,  ///< Those above are numbers, the others single pictures.
    CLOCK_DOT = CLOCK_NUMBERS,
    CLOCK_MARKER,  ///< Before or after noon.
    CLOCK_COLON,
};

/// Their pictures. Of digits it is the name up to the number: "num_" for "num_07.png".
struct tagClockLook {
    std::string dateDigits;
    std::string clockDigits;
    std::string dot;
    std::string colon;
    std::string am;
    std::string pm;
};

/// A part at a design point.
struct tagClockPart {
    CLOCKPART part;
    engine::Point pos;
};

/// A date and a clock in pictures. Parts that a layout leaves out just don't show.
class CDateClock {
public:
    /// Adds the parts to `parent` in their order.
    void Create(engine::Node& parent, tagClockLook const& look, std::span<tagClockPart const> parts, int z);

    void Show(CLOCKPART number, std::string const& text);
    void ShowDate(tagYMD const& date);
    void ShowMarker(bool pm);
    /// Hides the colon or shows it again.
    void Blink();

private:
    std::array<engine::Held<CSpriteTable>, CLOCK_NUMBERS> m_pNumbers;
    std::array<std::string, CLOCK_NUMBERS> m_strShown;
    engine::Held<CSprite> m_pMarker;
    engine::Held<CSprite> m_pColon;
    tagClockLook m_tLook;
};
