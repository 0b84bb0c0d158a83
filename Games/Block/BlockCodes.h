#pragma once

#include <iterator>

// The words in which the block game's process and its scenes talk.

/// The ways of playing. They are tested as bits, the belt first.
enum {
    BLOCKTYPE_BLOCK = 0,   ///< Drag the blocks of a tray onto their outlines.
    BLOCKTYPE_SCROLL = 1,  ///< Take the one right block off a moving belt.
    BLOCKTYPE_LINE = 2,    ///< Join like pictures by lines.
};

/// The packs, in the order of the carousel.
///
/// For a new one the compiler asks for its rows in the tables that every pack has. Beyond that it needs:
///
/// - its pictures: `PACKS` in Art/pieces/, with their sizes in Tests/Used/Package/block.txt;
/// - its card: `_BOXES` in Art/games/block/select.py, and its names behind the others in BlockResources.cpp and .h;
/// - if its name is short, `PackNameAt` in PopupLayout.h and the widths in Art/games/block/ingame.py;
/// - if it says names, a row in `kTalkingPacks` in BlockScene.cpp, with their sounds in BlockResources.cpp, made from
///   `SPOKEN` in Art/sounds/speech.py;
/// - if it has sparks of its own, `SparksOf` in BoardViews.cpp.
enum {
    BLOCKPACK_SHAPES,
    BLOCKPACK_ANIMALS,
    BLOCKPACK_TALKING_ANIMALS,
    BLOCKPACK_FRUIT,
    BLOCKPACK_TALKING_FRUIT,
    BLOCKPACK_NUMBERS,
    BLOCKPACK_TALKING_NUMBERS,
    BLOCKPACK_SEA,
    BLOCKPACK_INSTRUMENTS,
    BLOCKPACK_TOTAL,
};

/// How many kinds of pieces each pack has.
inline constexpr int kPackKinds[] = {10, 8, 8, 7, 7, 10, 10, 8, 7};
static_assert(std::size(kPackKinds) == BLOCKPACK_TOTAL);

/// Base messages of the process. Where one is about a piece, the payload holds its Type and its Event byte.
enum {
    BLOCKMESSAGE_PICK = 0x2,        ///< A block was picked, or a line begun at a dot. The value is its index.
    BLOCKMESSAGE_PLACE = 0x4,       ///< Let go on the right outline, or at the right dot. The value is its index.
    BLOCKMESSAGE_MISS = 0x8,        ///< A block was let go anywhere else.
    BLOCKMESSAGE_FILLED = 0x40000,  ///< The block has landed in its outline.
    BLOCKMESSAGE_BOARD = 0x80000,   ///< A new board is about to be built. The value is kNewBlockBoard.
};
inline constexpr int kNewBlockBoard = 4096;

/// The hub's timer from the last piece of a step to its result, and the code of the message that tells it is due.
inline constexpr unsigned kBlockStepTimer = 0x200000;

/// The Event byte of an outline and of the held block, which chooses among the pictures of their kind.
enum {
    BLOCKEVENT_NONE = 0,
    BLOCKEVENT_LANDING = 1,
    BLOCKEVENT_FILLED = 2,
};

/// The type of the mark on a dot.
enum { DOTMARK_OPEN = 1, DOTMARK_JOINED = 2 };

/// The groups of object views that the process publishes, from back to front. Those of another way of playing are
/// empty.
enum BlockGroup : int {
    BLOCKGROUP_SPARKS,
    BLOCKGROUP_OUTLINES,  ///< In the line game the top pictures.
    BLOCKGROUP_WHEELS,
    BLOCKGROUP_BELT,
    BLOCKGROUP_SLATS,
    BLOCKGROUP_TOPDOTS,
    BLOCKGROUP_BOTTOMDOTS,
    BLOCKGROUP_BLOCKS,  ///< From left to right. In the line game the bottom pictures.
    BLOCKGROUP_LINES,   ///< The user words are the left and the right end. A rising line is flipped vertically.
    BLOCKGROUP_LINETOUCH,
    BLOCKGROUP_DOTMARKS,
    BLOCKGROUP_FLASHES,
    BLOCKGROUP_SHADOW,
    BLOCKGROUP_HELD,
    BLOCKGROUP_TOTAL,
};
