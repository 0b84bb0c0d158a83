#pragma once

#include "Library/Base/ComparedByType.h"
#include "Library/Base/Time/Value.h"
#include "Library/Motion/Boards/PartMove.h"

struct tagObjectView;

/// `tagPart::m_nTouch`: what the last hit was.
enum { PARTTOUCH_DOWN = 3, PARTTOUCH_UP = 5 };

/// A cell of a board: what it holds, as a type word, and its line and column; at first `kNoCell`.
///
/// `size` is a cell's, `gap` lies between the cells, and `line` and `col` are added to the cell's own.
struct tagPart : tagPrevType, tagLineCol {
    tagPart() : tagLineCol(kNoCell) {}
    tagPart(tagPart const&) = default;
    tagPart& operator=(tagPart const&) = default;

    /// All but the last touch.
    void ClearPart();

    /// The top-left corner.
    virtual CFPoint GetPos(CFPoint size, CFPoint gap, int line, int col) const;
    virtual CFRect GetArea(CFPoint size, CFPoint gap, int line, int col) const;
    virtual CFPoint GetPos(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;
    virtual CFRect GetArea(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;

    // Whether the point hits the cell. Down and Up keep a hit in `m_nTouch`.
    virtual bool Touch(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;
    virtual bool TouchDown(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    virtual bool TouchUp(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    // The same with the gap to the right of the cell and below it.
    virtual bool Touch_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;
    virtual bool TouchDown_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    virtual bool TouchUp_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);

    int m_nTouch = 0;  ///< A PARTTOUCH_ code.

private:
    bool KeepTouch(bool hit, int code);
};

/// A piece of a board. It glides into its cell from where its content came, turns, waits, and fades out when it is
/// emptied with a delay. It is compared by its `Type` byte, 0 being the empty piece.
///
/// Assigning a piece is no copy: its content arrives here, and the next `Update` shows it gliding in from there. The
/// own cell, the mover and the clock of the rotation stay. So pieces are never exchanged with `std::swap` nor kept in a
/// list that grows.
///
/// Where `pitch` stands in place of `size` and `gap`, cells are that large and without gaps.
class CPart : public TComparedByType<tagPart>, public CMovePos, public tagPartMove {
public:
    CPart() = default;
    CPart(CPart const&) = default;

    void InitPart();
    void FreePart() {}
    /// Empties the piece and forgets its cell, move and path. The rotation stays.
    void ClearPart();

    using TComparedByType::operator==;
    using TComparedByType::operator!=;

    /// Takes over what lies in the other piece's cell.
    virtual CPart& operator=(CPart const& other);
    /// Sets the type word alone.
    CPart& operator=(tagType const& word) override;

    // Content. A type word of 0 is the empty piece, and empties the path. Null changes nothing.
    virtual void SetPart(CPart const* other);
    virtual void SetPart(int word, int line, int col);
    virtual void SetPart(int word, tagLineCol cell);
    virtual void SetPart(int word);
    virtual void SetEmpty();

    // What boards call on the pieces that they deal, slide and clear. `flag` is the kind's own.
    virtual void SetPartType(int word, int flag);
    virtual void Clear() { SetEmpty(); }
    /// Whether the piece is empty.
    virtual bool IsFind() { return Type() == 0; }
    /// Called when content has arrived by assignment.
    virtual void Make() {}

    /// The next glide starts at this cell. The seconds are only kept.
    void AddLineCol(double seconds, int line, int col) { AddMoveFrom(seconds, {line, col}); }

    // Rotation, in degrees. It is shown while it is active, also when it stands still.
    /// Stands at `angle`, inactive when `off`.
    virtual void SetRotate(float angle, bool off);
    /// Turns from one angle to another. With `clearAtEnd` the rotation is inactive after that.
    virtual void SetRotate(double seconds, float from, float to, bool clearAtEnd);
    virtual void ClearRotate();
    bool IsRotate() const { return m_cRotate.IsProcess(); }

    /// Waits, without a move.
    bool IsDelay() const { return IsOnlyDelay(); }

    // Where the piece is now.
    CFPoint GetMovePos(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;
    CFPoint GetMovePos(CFPoint origin, CFPoint pitch, int line, int col) const;
    CFRect GetMoveArea(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const;
    CFRect GetMoveArea(CFPoint origin, CFPoint pitch, int line, int col) const;

    // Moves: see `tagPartMove`.
    bool SetDelay(double seconds, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    bool SetDelay(double seconds, CFPoint origin, CFPoint pitch, int line, int col);
    bool MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    bool MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col);
    bool MakeSetDiffMove(double seconds, float speed, CFPoint offset, CFPoint origin, CFPoint size, CFPoint gap,
                         int line, int col);
    bool MakeSetDiffMove(double seconds, float speed, CFPoint offset, CFPoint origin, CFPoint pitch, int line, int col);
    bool MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    bool MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col);

    /// One step of move and rotation; at rest it starts the glide that is due. Answers PARTUPDATE_ codes.
    int Update(double dt, double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    int Update(double dt, double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col);
    /// One step of a delay that starts anew whenever none runs: PARTUPDATE_MOVE_START, _MOVE or _MOVE_END.
    int UpdateDelay(double dt, double seconds, CFPoint origin, CFPoint size, CFPoint gap, int line, int col);
    int UpdateDelay(double dt, double seconds, CFPoint origin, CFPoint pitch, int line, int col);

    /// Fills a cleared record, and answers the area, which it doesn't write: of the moving piece or of its cell. A null
    /// record gives an empty rectangle. A piece with an event is drawn at half brightness.
    virtual CFRect GetObjectView(tagObjectView* view, CFPoint origin, CFPoint pitch, int line, int col, bool moving);
    virtual CFRect GetObjectView(tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap, int line, int col,
                                 bool moving);
    // Visible exactly when the area isn't wholly outside `clip`.
    virtual CFRect GetObjectView(CFRect clip, tagObjectView* view, CFPoint origin, CFPoint pitch, int line, int col,
                                 bool moving);
    virtual CFRect GetObjectView(CFRect clip, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap, int line,
                                 int col, bool moving);

    /// The angle. Its type word tells whether it is active, and its event byte whether it ends inactive.
    CTValueProcess<float> m_cRotate;

private:
    int StepRotate(double dt);
    /// All but what shows or hides the piece.
    CFRect FillObjectView(tagObjectView& view, tagPieceCells const& cells, bool moving, bool fades) const;
};
