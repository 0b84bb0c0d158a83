#pragma once

/// What is to happen when a transform or factor track has played to its end: the third argument of `Play`.
enum {
    MOVEACT_CLEARKEYS = 0x2,    ///< The player deletes its keys. The other bits it only reports.
    MOVEACT_DELETE = 0x4,       ///< The owner deletes the object.
    MOVEACT_CLEARAREA = 0x100,  ///< The object clears itself.
    MOVEACT_ENDMARK = 0x200,
};

/// How `EndUpdate`, and with PROCESS_END the last `Update`, reports those bits.
enum {
    MOVEEND_CLEARKEYS = 0x10000,
    MOVEEND_DELETE = 0x40000,
    MOVEEND_CLEARAREA = 0x80000,
    MOVEEND_ENDMARK = 0x100000,
};

constexpr int MoveActToEnd(unsigned int moveAct) {
    return (moveAct & MOVEACT_CLEARKEYS ? MOVEEND_CLEARKEYS : 0) | (moveAct & MOVEACT_DELETE ? MOVEEND_DELETE : 0) |
           (moveAct & MOVEACT_CLEARAREA ? MOVEEND_CLEARAREA : 0) | (moveAct & MOVEACT_ENDMARK ? MOVEEND_ENDMARK : 0);
}
