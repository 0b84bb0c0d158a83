#pragma once

#include "Library/Base/ComparedByType.h"
#include "Library/Motion/Boards/Part.h"

/// What the `Type` byte of a tile says.
enum {
    TILETYPE_WAY = 0,
    TILETYPE_WALL = 1,
    TILETYPE_ENTRANCE = 2,
    TILETYPE_EXIT = 3,
};

/// A tile of a `CTileMgr`: its type word, its cell, and its rectangle on the screen. It is compared by its `Type` byte.
///
/// Assigning a tile is no copy: its content arrives here, and the tile keeps its place and notes where it came from.
struct tagTile : TComparedByType<tagPart>, CFRect {
    tagTile() = default;
    tagTile(tagTile const&) = default;
    ~tagTile() override = default;

    using TComparedByType::operator==;
    using TComparedByType::operator!=;

    virtual tagTile& operator=(tagTile const& other);

    // Each sets the type word first; 0 forgets where the content came from.
    /// The rectangle too.
    virtual void SetTile(int word, int line, int col, CFPoint origin, CFPoint size);
    /// Takes the type word and the cell. Null changes nothing.
    virtual void SetTile(tagTile const* other);
    virtual void SetTile(int word, int line, int col);
    virtual void SetTile(int word, tagLineCol cell);
    virtual void SetTile(int word);

    void ClearTile();
    virtual void Clear() { SetEmpty(); }
    /// All but the rectangle.
    virtual void SetEmpty();
    /// Forgets where the content came from.
    virtual void ClearLC() { m_tSource.NonLineCol(); }

    // What the shifts of a grid call.
    virtual bool IsFind() { return Type() == 0; }
    virtual tagTile* Make() { return this; }

    /// Fills a record, and answers the area that the cell has there; empty for a null record.
    virtual CFRect GetObjectView(tagObjectView* view, CFPoint origin, CFPoint size) const;

    tagLineCol m_tSource = kNoCell;  ///< The cell from which the content was assigned.
};
