#pragma once

// The codes and bits of bodies and their worlds.

/// The kind of body, in the Type byte of its type word. A body of type 0 never moves.
enum VMOTIONTYPE : int {
    VMOTIONTYPE_CIRCLE = 1,
    VMOTIONTYPE_AREA = 4,
    VMOTIONTYPE_VEC = 8,
    VMOTIONTYPE_POLY = 16,
    VMOTIONTYPE_VECARCS = 32,
};

/// The Event byte of a body.
enum VMOTIONEVENT : int {
    VMOTIONEVENT_UNFIXED = 0x01,        ///< `Update` moves it.
    VMOTIONEVENT_CONTACTDELETE = 0x02,  ///< A moving body that has it goes when it meets another one that has it.
    VMOTIONEVENT_NOCLASH = 0x04,
    VMOTIONEVENT_CLASHRANGE = 0x08,  ///< Hands its own velocity on to what hits it.
    VMOTIONEVENT_CREATE = 0x10,      ///< New: its world hasn't taken it in yet.
    VMOTIONEVENT_DELETE = 0x20,      ///< To be removed, once no timed spell runs.
    VMOTIONEVENT_UNIFORM = 0x40,     ///< A new velocity only turns it; the speed stays.
    VMOTIONEVENT_TIMED = 0x80,       ///< A timed move, removal or no-clash spell runs.
};

/// The State byte of a body. A step that moves it clears all but `VMOTIONSTATE_MOVED`, which it sets.
enum VMOTIONSTATE : int {
    VMOTIONSTATE_UNFIXEDCLASH = 0x01,  ///< Bounced off a moving body.
    VMOTIONSTATE_FIXEDCLASH = 0x02,    ///< Bounced off something fixed.
    VMOTIONSTATE_MOVED = 0x04,
    VMOTIONSTATE_CLASHMOVED = 0x08,  ///< A bounce has already moved it on, from its previous position.
    VMOTIONSTATE_CLASHPOINT = 0x10,  ///< `m_vClashPos` holds the nearest clash found.
    VMOTIONSTATE_NOAREA = 0x40,      ///< Doesn't count in the outline of the quad that it is a member of.
};

/// The result of a body's update.
enum VMOTIONUPDATE : int {
    VMOTIONUPDATE_NONE = 0,
    VMOTIONUPDATE_MOVED = 2,
    VMOTIONUPDATE_DELETE = 64,     ///< A timed removal ended: it is to go now.
    VMOTIONUPDATE_TIMEDEND = 128,  ///< A timed move or no-clash spell ended.
};

enum VTOUCH : int { VTOUCH_DOWN = 2, VTOUCH_UP = 4, VTOUCH_MOVE = 8 };

// Where a member is placed on a quad, together with the LRTB flag of a side: at an end of it instead of in its middle.
inline constexpr int VECARCS_EDGESTART = 0x400;  ///< Left or top.
inline constexpr int VECARCS_EDGEEND = 0x800;    ///< Right or bottom.
// The quad's own flag.
inline constexpr int VECARCS_NOAREASIN = 0x1;  ///< Its hit test leaves all members out.

// How bodies stand and run along a side of a rectangle, together with its LRTB flag.
inline constexpr int EDGE_POSITIVE = 0x800;  ///< They run to the right or down; else to the left or up.
inline constexpr int EDGE_OUTSIDE = 0x1000;  ///< They touch the side from outside.

/// The messages of a world, which the delegate hears before the world itself. Where the value is a kind, a circle is 1,
/// an area 4 and a quad 8. An index is that in the list which the body is in, or is leaving.
enum VMOTIONMESSAGE : unsigned {
    VMOTIONMESSAGE_CLASH = 0x8,        ///< Kind of the partner; (moving body's id, partner's id).
    VMOTIONMESSAGE_AREA = 0x10,        ///< 1; (id, index): a moving body met the bounds.
    VMOTIONMESSAGE_ADD = 0x2000,       ///< 4; (id, index): a new area joined.
    VMOTIONMESSAGE_REMOVE = 0x4000,    ///< Kind, 0 for a body of the list given to `ClashEigen`; (id, index).
    VMOTIONMESSAGE_MOVEEND = 0x40000,  ///< Kind; (id, index): its timed spell ended.
};
