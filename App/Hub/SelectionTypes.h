#pragma once

// The settings and codes of the selection hub.

/// The games: the values of the setting "gametype".
enum SELECTIONTYPE : int {
    SELECTIONTYPE_TEMP = 0,  ///< The sandbox. It also stands in for every type without a game.
    SELECTIONTYPE_TARGET = 1,
    SELECTIONTYPE_CALENDAR = 2,
    SELECTIONTYPE_PUZZLE = 3,
    SELECTIONTYPE_PUZZLES = 4,
    SELECTIONTYPE_POKER = 5,
    SELECTIONTYPE_SLOT = 6,
    SELECTIONTYPE_PIPE = 7,
    SELECTIONTYPE_MT = 8,
    SELECTIONTYPE_DRAG = 9,
    SELECTIONTYPE_FLY = 10,
    SELECTIONTYPE_FOLLOW = 11,
    SELECTIONTYPE_ARKANOID = 12,
    SELECTIONTYPE_AVOID = 13,
    SELECTIONTYPE_DEFENCE = 14,
    SELECTIONTYPE_BLOCK = 15,
    SELECTIONTYPE_SCROLL = 16,
    SELECTIONTYPE_DROP = 17,
    SELECTIONTYPE_UI = 18,
    SELECTIONTYPE_LAST = SELECTIONTYPE_UI,
};

/// The values of the setting "equipmenttype".
enum EQUIPMENTTYPE : int {
    EQUIPMENTTYPE_DEFAULT = 0,
    EQUIPMENTTYPE_ANDROID = 1,
    EQUIPMENTTYPE_PHONE = 2,
    EQUIPMENTTYPE_PHONE_HD = 3,
    EQUIPMENTTYPE_TABLET = 6,
};

/// The values of the setting "language". All others mean English too.
enum { LANGUAGETYPE_ENGLISH = 0, LANGUAGETYPE_KOREAN = 1, LANGUAGETYPE_KOREAN2 = 3 };

/// The bits of the setting "testtype".
enum {
    TESTTYPE_SHOW = 2,   ///< Every game runs under the default test scene.
    TESTTYPE_FIXED = 4,  ///< The test commands don't change the game.
    TESTTYPE_DEBUG = 8,
    TESTTYPE_DRAW = 16,
};
/// Not one of the bits, but the whole value: the target game opens all its ways.
inline constexpr int TESTTYPE_ALLOPEN = 1;

enum { TOOLTYPE_NONE = 0, TOOLTYPE_SCROLL = 1, TOOLTYPE_BLOCK = 2 };

/// In the result of a fit or a test command: the screen has to be turned.
inline constexpr int SELECTION_TURNED = 0x80;

/// Codes of base messages to and from the hub.
enum {
    SELECTIONMESSAGE_SPEEDUP = 1,      ///< Also PLAYMESSAGE_STOP.
    SELECTIONMESSAGE_SPEEDDOWN = 2,    ///< Also PLAYMESSAGE_PLAY: a running game is a hundredth slower.
    SELECTIONMESSAGE_TOOL = 0x400000,  ///< To the scene. Value: the TOOLTYPE, with TOOLMESSAGE_ACTIVE.
    TIMER_AD_RESHOW = 0x800000,        ///< To the scene: show the ad again. Value: ADVIEW_BANNER or ADVIEW_SECOND.
};
enum { TOOLMESSAGE_TYPE = 0x7FFF, TOOLMESSAGE_ACTIVE = 0x10000 };

/// Values of a PLAYMESSAGE_TIMER that remove timers. Any other is the value of a new timer.
enum { TIMERREQUEST_REMOVEALL = 0x1000, TIMERREQUEST_REMOVE = 0x4000 };

/// The test commands that the hub takes itself. All others go to the game's handler.
enum {
    TESTCOMMAND_START = 100,
    TESTCOMMAND_STOP = 101,
    TESTCOMMAND_PAUSE = 102,
    TESTCOMMAND_RESUME = 103,
    TESTCOMMAND_AUTO = 104,
    TESTCOMMAND_LOAD = 500,
    TESTCOMMAND_SAVE = 501,
    TESTCOMMAND_NEXT = 1000,  ///< This one and the next are for `OnNextPrev`.
    TESTCOMMAND_PREV = 1001,
    TESTCOMMAND_SWITCHPROCESS = 1500,
    TESTCOMMAND_STEPPROCESS = 1501,
    TESTCOMMAND_STEPINC = 1502,
    TESTCOMMAND_STEPDEC = 1503,
    TESTCOMMAND_SPEEDINC = 1504,  ///< This one and the next two go on to the game's handler.
    TESTCOMMAND_SPEEDDEC = 1505,
    TESTCOMMAND_LUA = 2000,
    TESTCOMMAND_TOOL = 3000,
    TESTCOMMAND_DRAW = 3001,
};

/// The outside services that a game may use.
enum { AD_SERVICE_BANNER = 1, AD_SERVICE_SECOND = 2, AD_SERVICE_OFFERWALL = 4 };

/// What is wanted on the screen, or covers it.
enum { ADVIEW_BANNER = 1, ADVIEW_SECOND = 2, ADVIEW_OFFERWALL = 4, ADVIEW_STORE = 8 };

/// The code of a host's string message: the service that reports.
enum { AD_TYPE_BANNER = 1, AD_TYPE_SECOND = 2, AD_TYPE_TNKFACTORY = 4 };

/// Its value.
enum {
    AD_STATE_OPEN = 1,
    AD_STATE_FAIL = 4,
    AD_STATE_RESHOW = 0x100,
    AD_STATE_VALUE = 0x200,  ///< The text is "key=value".
    /// A message with any of these only tells how the service is doing, and is ignored.
    AD_STATE_STATUS = AD_STATE_OPEN | 2 | AD_STATE_FAIL | 0x80,
};
