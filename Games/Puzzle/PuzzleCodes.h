#pragma once

#include "Library/Base/LRTB.h"

/// The rule word of a board. LINECOL goes before FIXED, and that before the others.
enum {
    PUZZLETYPE_LINECOL = 0x1,        ///< Straight runs of one kind clear. Moves are exchanges of neighbours by drag.
    PUZZLETYPE_SAME = 0x2,           ///< Connected groups clear. Alone, a tap clears the group under it.
    PUZZLETYPE_FIXED = 0x4,          ///< Moves as with LINECOL, but they must make a connected group.
    PUZZLETYPE_KEEPEVENT = 0x8,      ///< A new board gets the event cells of the last one.
    PUZZLETYPE_CLEAREVENT = 0x10,    ///< With KEEPEVENT: not after all.
    PUZZLETYPE_NOMOVE = 0x80,        ///< No touch while the board is busy.
    PUZZLETYPE_DIFFCORRECT = 0x100,  ///< A tap clears groups that are one cell smaller.
    PUZZLETYPE_EVENT = 0x200,        ///< Long and crossing runs leave event cells.
    PUZZLETYPE_CROSS = 0x400,        ///< Diagonal exchanges.
    PUZZLETYPE_FILL = 0x1000,        ///< Boards without LINECOL and FIXED are refilled too.
    PUZZLETYPE_MOVE = 0x2000,        ///< SAME is played by drag.

    PUZZLETYPE_RUNS = PUZZLETYPE_LINECOL | PUZZLETYPE_FIXED,  ///< Cascades: refilled, and judged anew after that.
    PUZZLETYPE_REFILLED = PUZZLETYPE_RUNS | PUZZLETYPE_FILL,
    PUZZLETYPE_DRAG = PUZZLETYPE_RUNS | PUZZLETYPE_MOVE,
};

/// What an event cell does when it is cleared: its event byte. The same bits wait in a cell that is to become one.
enum {
    PUZZLEEVENT_LINECOL = 0x1,    ///< Clears the line and the column through it.
    PUZZLEEVENT_AREA = 0x2,       ///< Clears the cells around it.
    PUZZLEEVENT_SAME = 0x4,       ///< Clears a whole kind; also when it is exchanged with a cell of that kind.
    PUZZLEEVENT_FROMLINE = 0x40,  ///< Won by a run along a line, or a column. Does nothing.
    PUZZLEEVENT_FROMCOL = 0x80,
};

/// The neighbours that `CPuzzleProcess::ExceptPuzzle` looks at.
enum {
    PUZZLEEXCEPT_NONE = 0,
    PUZZLEEXCEPT_SIDES = LRTB_ALL,  ///< Those on one side of the place. Each side has its bit.
    PUZZLEEXCEPT_LINE = 0x10,       ///< One on either side of it, along the line.
    PUZZLEEXCEPT_COL = 0x20,
    PUZZLEEXCEPT_AROUND = PUZZLEEXCEPT_LINE | PUZZLEEXCEPT_COL,
    PUZZLEEXCEPT_ALL = PUZZLEEXCEPT_SIDES | PUZZLEEXCEPT_AROUND,
    PUZZLEEXCEPT_INVERSE = 0x100,  ///< Draws among the excepted kinds instead.
};

/// `CPuzzleProcess::m_nPlayMode`
enum {
    PUZZLEMODE_TEST = 0,
    PUZZLEMODE_SCORE = 1,  ///< Ends at the goal, at the fail limit or with the play clock.
    PUZZLEMODE_TIME = 2,   ///< Ends with the play clock.
};

/// Event codes of `CPuzzleProcess::Stop`.
enum { PUZZLESTOP_FAIL = 1, PUZZLESTOP_GOAL = 2, PUZZLESTOP_TIME = 4 };

/// What an exchange of two cells comes to.
enum {
    PUZZLESWAP_NONE = 0,     ///< Impossible: nothing happened.
    PUZZLESWAP_REFUSED = 1,  ///< It made nothing, and the cells slide back.
    PUZZLESWAP_DONE = 2,
};

/// `CPuzzleProcess::TestPuzzle`. 0 to 3 exchange the first cell that makes something that way with its left, upper,
/// right or lower neighbour, and play it out at once.
enum {
    PUZZLETEST_NONE = -1,  ///< Ends automatic play, and brings back the usual speeds.
    PUZZLETEST_LEFT = 0,
    PUZZLETEST_BOTTOM = 3,
    PUZZLETEST_NEW = 4,
    PUZZLETEST_STEP = 5,
    PUZZLETEST_EVENTSTEP = 6,
    PUZZLETEST_STEPS = 7,
    PUZZLETEST_AUTO = 8,
};
