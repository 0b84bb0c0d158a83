#pragma once

#include "Library/Base/ComparedByType.h"
#include "Library/Motion/Boards/Part.h"

/// What lies in a cell of the match puzzle. The `Type` byte is its kind, 0 being the empty cell, and the `Event` byte
/// its PUZZLEEVENT bits. Line and column are the cell's place, which content doesn't take along.
///
/// Assigning a cell is no copy: its content arrives here, and the cell notes where it came from.
struct tagPuzzle : TComparedByType<tagPart>, tagPartMove {
    tagPuzzle() = default;
    tagPuzzle(tagPuzzle const&) = default;

    using TComparedByType::operator==;
    using TComparedByType::operator!=;

    void ClearPuzzle();
    /// Without content. The place, and where the last content came from, stay.
    void SetEmpty();
    void ClearPos() override;

    // The waiting event bits.
    void SetEvent(int bits) { m_nEvent = bits; }
    void InsertEvent(int bits) override { m_nEvent |= bits; }
    void RemoveEvent(int bits) override { m_nEvent &= ~bits; }
    bool IsEvent() const { return m_nEvent != 0; }
    /// Becomes an event cell.
    void SetEventID(int event, int id);
    void SetID(int id) { m_nID = id; }
    int GetID() const { return m_nID; }

    /// Takes a type word. The waiting events stay, except in an empty cell.
    virtual void SetPuzzle(int word);
    virtual void SetPuzzle(int word, int line, int col) { SetPuzzle(word, tagLineCol(line, col)); }
    virtual void SetPuzzle(int word, tagLineCol cell);
    /// With the place and the path of the other, unless that is null.
    virtual void SetPuzzle(tagPuzzle const* other);
    /// The content comes from there, which may be outside the board.
    void AddPuzzleLineCol(double time, int line, int col);

    virtual tagPuzzle& operator=(tagPuzzle const& other);
    tagPuzzle& operator=(tagType const& word) override;

    // These work on the type bits of the two cells, in place. `^` takes the other's bits away.
    tagPuzzle& operator+=(tagPuzzle const& other) { return SetTypeBit(Wide() + other.m_nTypeBit); }
    tagPuzzle& operator-=(tagPuzzle const& other) { return SetTypeBit(Wide() - other.m_nTypeBit); }
    tagPuzzle& operator*=(tagPuzzle const& other) { return SetTypeBit(Wide() * other.m_nTypeBit); }
    tagPuzzle& operator/=(tagPuzzle const& other) {
        return other.m_nTypeBit == 0 ? *this : SetTypeBit(Wide() / other.m_nTypeBit);
    }
    tagPuzzle& operator|(tagPuzzle const& other) { return SetTypeBit(m_nTypeBit | other.m_nTypeBit); }
    tagPuzzle& operator^(tagPuzzle const& other) { return SetTypeBit(m_nTypeBit & ~other.m_nTypeBit); }

    int m_nState = 0;           ///< For the owner; cleared with the cell.
    int m_nTypeBit = 0;         ///< Bit kind - 1; 0 for the empty cell and for kinds above 32.
    int m_nEvent = 0;           ///< PUZZLEEVENT bits that the next clearing makes the cell's event.
    int m_nID = 0;              ///< Of an event cell.
    double m_dLineColTime = 0;  ///< Of the last `AddPuzzleLineCol`.

private:
    long long Wide() const { return m_nTypeBit; }
    tagPuzzle& SetTypeBit(long long bits) {
        m_nTypeBit = static_cast<int>(bits);
        return *this;
    }
};

/// A cell of the board with its motion. `origin` is the board's, and `pitch` the size of its cells.
class CPuzzle : public tagPuzzle {
public:
    CPuzzle() = default;
    CPuzzle(CPuzzle const&) = default;
    /// Takes over the motion too.
    CPuzzle& operator=(CPuzzle const& other);

    void InitPuzzle() {}
    void FreePuzzle() {}

    /// Moves or waits.
    bool IsMove() const { return m_cMovePos.IsMove(); }
    float DelayRate() const { return m_cMovePos.DelayRate(); }
    CFPoint GetMovePos(CFPoint origin, CFPoint pitch) const;
    CFRect GetMoveArea(CFPoint origin, CFPoint pitch) const;

    // As in `tagPartMove`, but an empty cell doesn't glide: its move is dropped.
    bool SetDelay(double seconds, CFPoint origin, CFPoint pitch);
    bool MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint pitch);
    bool MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint pitch);
    int Update(double dt, double seconds, float speed, CFPoint origin, CFPoint pitch);

    CMovePos m_cMovePos;
};
