#pragma once

/// Base messages of a widget to its delegate. The value holds TOUCHEVENT_ bits.
enum {
    WIDGETMESSAGE_DOWN = 1,  ///< Pressed.
    /// Released: with IN and OWN a click, with MOVE too when not where it went down; with OWN alone after sliding off;
    /// with RECT a touch that had nothing to do with the widget, but lay inside the outer rectangle.
    WIDGETMESSAGE_UP = 2,
};

// Bits of a widget's type word. Flax animations use the same State bits in another sense: ask a widget by `IsEnable`
// and `IsShow`.

enum { WIDGETEVENT_CAPTURED = 1 };  ///< In the Event byte.
enum {
    WIDGETSTATE_PRESSED = 1,  ///< In the State byte.
    WIDGETSTATE_SHOWN = 2,    ///< This one and the next appear with the first `Show` and `Enable`.
    WIDGETSTATE_ENABLED = 4,
};
enum {
    WIDGETACTION_DOWN = 1,  ///< In the Action byte: what the touch that went down on the widget has done so far.
    WIDGETACTION_MOVE = 2,
    WIDGETACTION_UP = 4,
    WIDGETACTION_ALL = 7,
};

/// Object info of a widget. The first six file it in a container.
enum {
    OBJECTINFO_DRAW = 0x1,
    OBJECTINFO_PROCESS = 0x4,
    OBJECTINFO_TOUCH = 0x8,
    OBJECTINFO_FRONT = 0x10,  ///< Modal: while it is enabled, touches go to such children alone.
    OBJECTINFO_TIMER = 0x20,  ///< This one and the next count for B-objects only.
    OBJECTINFO_KEY = 0x40,
    OBJECTINFO_MOVE = 0x80,        ///< Follows the finger. For basis widgets only.
    OBJECTINFO_DRAWLAST = 0x100,   ///< Drawn after the others while it moves.
    OBJECTINFO_OWNENABLE = 0x400,  ///< Isn't enabled and disabled with its container.
    OBJECTINFO_OWNSHOW = 0x800,    ///< Isn't shown and hidden with its container.
    OBJECTINFO_NODRAW = 0x2000,    ///< Not drawn by its container.
    OBJECTINFO_SELECT = 0x4000,    ///< A set that stands for its selected member alone.
};

/// The looks of a button, by their places in its list.
enum { WIDGETLOOK_NORMAL = 0, WIDGETLOOK_CLICK = 1, WIDGETLOOK_DISABLE = 2 };

/// The place of the look that a button wants. Without a look for disabled it shows the normal one.
constexpr int WidgetLook(bool enabled, bool pressed, bool hasDisabled) {
    if (!enabled) return hasDisabled ? WIDGETLOOK_DISABLE : WIDGETLOOK_NORMAL;
    return pressed ? WIDGETLOOK_CLICK : WIDGETLOOK_NORMAL;
}
