#pragma once

#include "Library/Base/Lists/PairVector.h"
#include "Library/Motion/Boards/Cells.h"
#include "Library/Motion/MovePos.h"

/// What a step of a piece answers. The first four come alone, the last two with them.
enum {
    PARTUPDATE_MOVE_START = 0x1,   ///< A glide to the own cell began.
    PARTUPDATE_MOVE = 0x2,         ///< Moves or waits.
    PARTUPDATE_ROTATE = 0x4,       ///< Turned.
    PARTUPDATE_ROTATE_END = 0x10,  ///< The turn ended.
    PARTUPDATE_MOVE_END = 0x40,    ///< The glide ended.
    PARTUPDATE_DELAY = 0x100,      ///< The start delay still runs.
    PARTUPDATE_DELAY_END = 0x200,  ///< The start delay ended, and no glide began.
};

/// How a piece glides into its cell. The board tells where the content came from, and the next step sends the mover,
/// which the piece is or has, from there to the piece's own cell.
///
/// A glide of 0 seconds runs at `speed` instead. All of them start fast and slow down.
struct tagPartMove {
    virtual ~tagPartMove() = default;

    /// Forgets where the content came from.
    virtual void ClearPos();
    /// The next glide starts at this cell.
    void AddMoveFrom(double seconds, tagLineCol cell);
    /// The content of another piece, which stood in `cell`, arrives here. A chain of these keeps the first start.
    void TakeMoveFrom(tagPartMove const& other, tagLineCol cell);

    // `own` is the piece's cell. The bools tell whether the mover runs.

    static CFPoint GetMovePos(CMovePos const& mover, tagPieceCells const& cells, tagLineCol own);
    static CFRect GetMoveArea(CMovePos const& mover, tagPieceCells const& cells, tagLineCol own);
    /// Holds the piece on its cell.
    static bool SetDelay(CMovePos& mover, double seconds, tagPieceCells const& cells, tagLineCol own);
    /// From the start to the own cell. Nothing, and false, without a start.
    bool MakeSetMove(CMovePos& mover, double seconds, float speed, tagPieceCells const& cells, tagLineCol own);
    /// Out by the offset and back.
    bool MakeSetDiffMove(CMovePos& mover, double seconds, float speed, CFPoint offset, tagPieceCells const& cells,
                         tagLineCol own);
    /// Through the listed cells, from the last to the first, and to the own cell. Each leg takes `seconds`.
    bool MakeSetListMove(CMovePos& mover, double seconds, float speed, tagPieceCells const& cells, tagLineCol own);
    /// Steps the mover; at rest it starts the glide that is due. Answers PARTUPDATE_ codes.
    int StepMove(CMovePos& mover, double dt, double seconds, float speed, tagPieceCells const& cells, tagLineCol own);

    tagLineCol m_tMoveLineCol = kNoCell;            ///< Where the next glide starts; `kNoCell` when none is due.
    CTPairVector<double, tagLineCol> m_cvMoveList;  ///< The cells that the content passed, oldest first.

private:
    bool PlayMove(CMovePos& mover);
};
