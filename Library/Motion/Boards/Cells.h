#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LineCol.h"

/// Where the cells of a board lie: cell (0, 0) at the origin, each further one a size and a gap on.
struct tagCells {
    CFPoint m_ptOrigin;
    CFPoint m_ptSize;
    CFPoint m_ptGap;

    CFPoint Pitch() const { return m_ptSize + m_ptGap; }
    /// The top-left corner of a cell, which need not be on the board.
    CFPoint CellPos(int line, int col) const { return m_ptOrigin + Pitch() * CFPoint(line, col); }
    CFRect CellArea(int line, int col) const { return {CellPos(line, col), m_ptSize}; }
    /// The cell that a point on the board lies in. The gaps to its right and below it belong to a cell.
    tagLineCol CellUnder(CFPoint p) const {
        CFPoint const place = (p - m_ptOrigin) / Pitch();
        return {place.GetMinIntPointX(), place.GetMinIntPointY()};
    }
    /// Without the gaps around a board of so many lines and columns.
    CFRect BoardArea(int lines, int cols) const {
        return {m_ptOrigin, m_ptSize * CFPoint(lines, cols) + m_ptGap * CFPoint(lines - 1, cols - 1)};
    }
};

/// The same as one piece sees it, with offsets that are added to the line and column of every cell.
struct tagPieceCells : tagCells {
    int m_nLines = 0;
    int m_nCols = 0;

    CFPoint PosOf(tagLineCol cell) const { return CellPos(cell.line + m_nLines, cell.col + m_nCols); }
    CFRect AreaOf(tagLineCol cell) const { return {PosOf(cell), m_ptSize}; }
};
