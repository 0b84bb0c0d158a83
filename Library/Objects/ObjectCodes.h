#pragma once

#include "Library/Base/Play/Touch.h"

/// Object info: in which passes of its container an object takes part, and how.
enum {
    OBJECT_INFO_DRAW = 0x1,
    OBJECT_INFO_DRAWFRONT = 0x2,  ///< Drawn after the rest. Scrolling managers draw those that move so too.
    OBJECT_INFO_PROCESS = 0x4,
    OBJECT_INFO_TOUCH = 0x8,
    OBJECT_INFO_TOUCHFRONT = 0x10,  ///< Modal: while it is enabled, touches go to such children alone.
    OBJECT_INFO_TIMER = 0x20,
    OBJECT_INFO_KEY = 0x40,
    OBJECT_INFO_ROOT = 0x80,         ///< Only carried, by the root and its children.
    OBJECT_INFO_MOVEFRONT = 0x100,   ///< Drawn after the others while it moves.
    OBJECT_INFO_EXTRA = 0x200,       ///< Only filed.
    OBJECT_INFO_NOENABLE = 0x400,    ///< Isn't enabled and disabled with its container.
    OBJECT_INFO_NOSHOW = 0x800,      ///< Isn't shown and hidden with its container.
    OBJECT_INFO_NOMOVE = 0x1000,     ///< Isn't moved with its container.
    OBJECT_INFO_MOVING = 0x2000,     ///< A moving object draws it, and its container doesn't.
    OBJECT_INFO_EXCLUSIVE = 0x4000,  ///< A container in which one child is shown or enabled at a time.

    OBJECT_INFO_TOPLEVEL = OBJECT_INFO_DRAW | OBJECT_INFO_PROCESS | OBJECT_INFO_TOUCH | OBJECT_INFO_TIMER |
                           OBJECT_INFO_KEY | OBJECT_INFO_ROOT,  ///< The root's, and the usual word of a child.
};

/// State of an object. The last two appear with the first `Show` and `Enable`: ask `IsShow` and `IsEnable`.
enum {
    OBJECT_STATE_TOUCH = 0x1,  ///< A touch went down on it, and isn't cleared yet.
    OBJECT_STATE_SHOW = 0x2,
    OBJECT_STATE_ENABLE = 0x4,
};

enum {
    OBJECT_EVENT_TOUCHOBJECT = 0x1,  ///< Its container's tracker has captured it.
    // Of message boxes and pages:
    OBJECT_EVENT_FRONT = 0x10,         ///< Comes to the front when it is shown or touched.
    OBJECT_EVENT_DRAG = 0x20000,       ///< Follows the finger.
    OBJECT_EVENT_AUTOCLOSE = 0x80000,  ///< Closes when its display time is over.
};

/// The answers of `OnDraw`, `OnProcess`, `OnTouch`, `OnTouchClear`, `OnTimer`, `OnKey` and `OnUserMessage`. Those of
/// touches hold TOUCHEVENT_ bits besides.
enum {
    OBJECT_ANSWER_TAKEN = TOUCHEVENT_TAKEN,  ///< Ends the container's pass.
    OBJECT_ANSWER_FRONT = 0x10,              ///< Bring me to the front.
    OBJECT_ANSWER_IMAGE = TOUCHEVENT_IMAGE,  ///< My picture has changed: clip me again.
};

/// With which of its container's passes `OnDraw` was called. Without either it is a late one, or a scrolling manager's.
enum { OBJECT_DRAW_PLAIN = 1, OBJECT_DRAW_FRONT = 2 };

/// Whose area `SetClipArea` brings: the container's, or a new window for those objects that have one.
enum { OBJECT_CLIP_WINDOW = 0, OBJECT_CLIP_OUTER = 1 };

/// Codes of messages, with their usual values.
enum {
    OBJECT_MESSAGE_DOWN = 1,       ///< Pressed: TOUCHEVENT_IN.
    OBJECT_MESSAGE_UP = 2,         ///< Released: see `CTouchEvent::ReleaseBits`. From sets also a position.
    OBJECT_MESSAGE_MOVEIN = 7,     ///< A press moved, and is inside: TOUCHEVENT_IN
    OBJECT_MESSAGE_MOVEOUT = 9,    ///< or outside: TOUCHEVENT_OUT.
    OBJECT_MESSAGE_DELAYEND = 33,  ///< A start delay is over: the act bits.
    OBJECT_MESSAGE_SHOW = 34,      ///< This one and the next three ask the container to do that to the sender.
    OBJECT_MESSAGE_HIDE = 35,
    OBJECT_MESSAGE_ENABLE = 36,
    OBJECT_MESSAGE_DISABLE = 37,
    OBJECT_MESSAGE_PREVKEY = 38,  ///< Reached another key playing backward: PLAYUPDATE_PREV
    OBJECT_MESSAGE_NEXTKEY = 39,  ///< or forward: PLAYUPDATE_NEXT.
    OBJECT_MESSAGE_BUTTON1 = 43,  ///< This one and the next two: that button of a message box was clicked.
    OBJECT_MESSAGE_BUTTON2 = 44,
    OBJECT_MESSAGE_BUTTON3 = 45,
    OBJECT_MESSAGE_RESETIMAGE = 49,
    OBJECT_MESSAGE_MOVEEND = 51,  ///< A move or animation ended: PROCESS_END, the act bits or a member's position.
    OBJECT_MESSAGE_LAYOUT = 54,   ///< OBJECT_LAYOUT_ values.
    OBJECT_MESSAGE_PLAY = 68,     ///< From moving objects, as the next two.
    OBJECT_MESSAGE_STOP = 69,
    OBJECT_MESSAGE_PAUSE = 70,    ///< Or resumed.
    OBJECT_MESSAGE_FRONT = 71,    ///< Asks the container to draw the sender elsewhere: OBJECT_FRONT_ values.
    OBJECT_MESSAGE_STATE = 72,    ///< Tells the container of a press: OBJECT_PRESS_ values.
    OBJECT_MESSAGE_FINISH = 73,   ///< Finished, and closed or emptied itself: PROCESS_END, 2 or a member's position.
    OBJECT_MESSAGE_KEYCODE = 75,  ///< Reached a key that has a code: PLAYUPDATE_RESERVED.
};

enum { OBJECT_LAYOUT_SHOWN = 0x80, OBJECT_LAYOUT_HIDDEN = 0x100 };
enum { OBJECT_FRONT_TOP = 0x10, OBJECT_FRONT_ON = 0x80, OBJECT_FRONT_OFF = 0x100 };
enum { OBJECT_PRESS_DOWN = 0x400, OBJECT_PRESS_CLEARED = 0x800 };

/// Act bits: the last argument of an animated object's `Show` and `Play`.
enum {
    OBJECT_ACT_FRONT = 0x1,    ///< Drawn in front while it plays.
    OBJECT_ACT_ONCE = 0x2,     ///< At its end it empties or hides itself, with OBJECT_MESSAGE_FINISH.
    OBJECT_ACT_THROWN = 0x4,   ///< At its end a `CObject_MoveDrawMgr` in throw mode deletes it,
    OBJECT_ACT_REPLAY = 0x10,  ///< At its end it starts again.
    OBJECT_ACT_AGAIN = 0x40,   ///< and otherwise lays all its children out.
};
