/*
 * Passes content from tile to tile. Assignment takes over the type word, while the receiving tile
 * keeps its own cell and rectangle and notes a source cell. The longer SetTile overloads end in
 * SetTile(int), where word 0 also drops that source.
 */
#include "Library/Motion/Tiles/Tile.h"

#include "Library/View/Records/ObjectView.h"

tagTile& tagTile::operator=(tagTile const& other) {
    SetTile(other.GetType());
    if (other.GetType() != 0) {
        // A tile that was itself filled by assignment hands on its source: after A goes to B and B
        // to C, C names A's cell, not B's.
        m_tSource = other.m_tSource.IsNonLineCol() ? static_cast<tagLineCol const&>(other) : other.m_tSource;
    }
    return *this;
}

void tagTile::SetTile(int word, int line, int col, CFPoint origin, CFPoint size) {
    SetTile(word, line, col);
    SetRect(GetArea(origin, size, {}, 0, 0));
}

void tagTile::SetTile(tagTile const* other) {
    if (other) SetTile(other->GetType(), static_cast<tagLineCol const&>(*other));
}

void tagTile::SetTile(int word, int line, int col) { SetTile(word, tagLineCol(line, col)); }

void tagTile::SetTile(int word, tagLineCol cell) {
    SetTile(word);
    SetLineCol(cell);
}

void tagTile::SetTile(int word) {
    SetType(word);
    if (word == 0) ClearLC();
}

void tagTile::ClearTile() {
    SetEmpty();
    SetRectEmpty();
}

void tagTile::SetEmpty() {
    ClearPart();
    ClearLC();
}

CFRect tagTile::GetObjectView(tagObjectView* view, CFPoint origin, CFPoint size) const {
    if (!view) return {};
    CFRect const area = GetArea(origin, size, {}, 0, 0);
    view->SetType(GetType());
    view->m_bImageChange = false;
    view->m_rcArea = area;
    view->m_ptPos = area.TopLeft();
    view->m_nState = 0;
    view->m_bVisible = true;
    view->m_nColor = tagObjectView::kOpaqueWhite;
    return area;
}
