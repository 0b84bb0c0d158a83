#pragma once

// The codes and bits of moving shapes, their managers and the spawner.

/// The kind of shape, in the Event byte of a motion's type word.
enum MOTIONSHAPE : int { MOTIONSHAPE_NONE = 0, MOTIONSHAPE_ARC = 2, MOTIONSHAPE_AREA = 4 };

/// What a motion's timer does, in the Action byte of its type word. A timer without an action that sets the speed
/// eases the motion in from standstill.
enum MOTIONACTION : int {
    MOTIONACTION_UNIFORM = 0x01,  ///< A new velocity only turns the motion; the speed stays.
    MOTIONACTION_DELETE = 0x02,   ///< Fades out, and asks to be removed once no timer runs.
    MOTIONACTION_FREEZE = 0x04,   ///< Stands until the timer runs out; without one, until the bit is cleared.
    MOTIONACTION_DELAY = 0x08,    ///< Stands, hidden, while the timer runs.
    MOTIONACTION_SLOW = 0x10,     ///< Eases from full speed to a stop.
    MOTIONACTION_FAST = 0x20,     ///< Eases from double to normal speed.
    MOTIONACTION_BOMB = 0x40,     ///< Reports the end of the timer.
    MOTIONACTION_MOVE = 0x80,     ///< Moves at full speed, and stops at the end of the timer.
};

/// The result of a motion's update; 0 when no time passed for it.
enum MOTIONUPDATE : int {
    MOTIONUPDATE_MOVE = 0x2,
    MOTIONUPDATE_DELETE = 0x40,  ///< To be removed. May come together with another bit.
    MOTIONUPDATE_BOMB = 0x80,
    MOTIONUPDATE_UNFREEZE = 0x8000,
    MOTIONUPDATE_MOVEEND = 0x10000,
};

/// How a shape is moved, in the State byte of its type word.
enum MOTIONSTATE : int {
    MOTIONSTATE_UNFIXED = 0x01,     ///< Collisions push the shape.
    MOTIONSTATE_FRONT = 0x02,       ///< Keeps its distance left of and above the target.
    MOTIONSTATE_BACK = 0x04,        ///< Keeps its distance right of and below the target.
    MOTIONSTATE_FIXEDPOS = 0x08,    ///< Is placed at that distance at once.
    MOTIONSTATE_AUTO = 0x10,        ///< Bounces inside its manager's area.
    MOTIONSTATE_RESTRICTED = 0x20,  ///< Loses all motion when a limit pushes it back.
    MOTIONSTATE_ROTATE = 0x3E,      ///< Circles a centre. No bit of its own: the five above, all together.
    MOTIONSTATE_NOCONTACT = 0x80,
};

/// The state bit of a spawner and of the pieces that it makes.
enum PMOTIONSTATE : int { PMOTIONSTATE_SCALEEND = 0x01 };

/// What the finger has done to a shape.
enum MOTIONTOUCH : int {
    MOTIONTOUCH_DOWN = 0x02,
    MOTIONTOUCH_UP = 0x04,
    MOTIONTOUCH_MOVED = 0x08,
    MOTIONTOUCH_DRAG = 0x10,
    MOTIONTOUCH_HELD = MOTIONTOUCH_DOWN | MOTIONTOUCH_DRAG,  ///< With both, only the finger moves the shape.
};

/// How a shape lies within the range of a point.
enum MOTIONRANGE : int {
    MOTIONRANGE_CENTER = 1,  ///< With its position.
    MOTIONRANGE_ARC = 2,     ///< With its circle.
    MOTIONRANGE_AREA = 4,    ///< With the line of one of its sides.
};

/// The base messages of managers and spawners. The delegate hears each first, then the sender itself. A report about
/// one member has its index as the value and, unless told otherwise, (member id, key) as the payload.
enum MOTIONMESSAGE : unsigned {
    MOTIONMESSAGE_STOP = 0x1,      ///< A spawner's value is the event given to `Stop`.
    MOTIONMESSAGE_OVERAREA = 0x1,  ///< An area of a strip left the playing area. Told from a stop by its sender.
    MOTIONMESSAGE_PLAY = 0x2,      ///< A spawner's value is the event given to `Play`.
    MOTIONMESSAGE_EIGENFULL = 0x4,
    MOTIONMESSAGE_CLASH = 0x8,      ///< (member id, other id), once for each of the two.
    MOTIONMESSAGE_RANGE = 0x10,     ///< (member id, MOTIONRANGE).
    MOTIONMESSAGE_ADDEIGEN = 0x20,  ///< (member id, other id): the member touched or reached another motion.
    MOTIONMESSAGE_OUTAREA = 0x40,   ///< The member left the manager's area and is removed.
    MOTIONMESSAGE_UNFREEZE = 0x100,
    MOTIONMESSAGE_ADD = 0x2000,     ///< A spawner's value is the new index, or the size of the burst.
    MOTIONMESSAGE_REMOVE = 0x4000,  ///< Sent while the member still exists.
    MOTIONMESSAGE_EDGECLASH = 0x8000,
    MOTIONMESSAGE_TOUCHDOWN = 0x10000,
    MOTIONMESSAGE_DRAG = 0x20000,
    MOTIONMESSAGE_BOMB = 0x40000,       ///< The member's bomb timer ran out, or the finger dropped it.
    MOTIONMESSAGE_APPEAREND = 0x80000,  ///< The appear clock ran out. A spawner's value is that of its last ADD, or -1.
};

/// What `Play` of a manager or spawner answers.
inline constexpr int kMotionPlaying = 2;
