#pragma once

#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LineCol.h"
#include "Library/Base/Time/Value.h"

struct tagObjectView;
struct tagVector3;

/// The base of the in-game editors: a view onto a board, and beside it a palette of items ("select").
///
/// A tap on the palette selects an item, or deselects it; a tap in the view applies it; a drag scrolls either by whole
/// steps. View and palette keep their places on the screen. What scrolls are their windows: the part of the board, and
/// of the palette, that is shown. Lines run along x, columns along y.
struct tagITool {
    /// The answer to a tap that was taken.
    static constexpr int kTapTaken = 1024;

    virtual ~tagITool() = default;

    /// Answers the phase, and 0 for an unknown one. An up without a scroll is a tap, wherever the finger went down.
    virtual int OnTouch(int phase, CFPoint point);
    virtual void OnProcess(double /*dt*/) {}
    /// Outlines the cells and fills the selected one.
    virtual void OnDraw();

    // What a tool supplies.

    /// The size of one cell.
    virtual CFPoint ViewSize() const = 0;
    virtual CFPoint SelectSize() const = 0;
    /// The number of palette cells along x and along y.
    virtual int SelectLine() const = 0;
    virtual int SelectCol() const = 0;
    /// The step of a drag; 0 on an axis that doesn't scroll.
    virtual CFPoint MoveViewSize() const = 0;
    virtual CFPoint MoveSelectSize() const = 0;
    /// What the window stays inside. Bounds that are not usable keep it from moving.
    virtual CFRect MoveViewArea() const = 0;
    virtual CFRect MoveSelectArea() const = 0;
    /// Builds the tool, calling `SetTool`.
    virtual void CreateTool() = 0;
    /// The window was set or moved; for the view, also after a tap.
    virtual void MakeToolView(CFRect window) = 0;
    virtual void MakeToolSelect(CFRect window) = 0;
    /// Applies the item of a palette cell, which is `kNoCell` when none is selected.
    virtual int SelectToViewArea(tagLineCol cell, CFPoint boardPoint) = 0;

    // The hub's tool commands.
    virtual void Load(std::string const&) {}
    virtual void Save(std::string const&) {}
    virtual void LoadF(std::string const&) {}
    virtual void New() {}
    virtual void Clear() {}
    virtual void Add(std::string const&) {}
    virtual void Del(int) {}
    virtual void Play() {}
    virtual void Stop() {}
    virtual void Pause() {}
    virtual void Resume() {}

    // The layout on the screen.

    void SetTool(CFRect view, CFPoint selectOrigin, CFPoint interfacePoint);
    CFRect View() const { return {m_ptView, m_rcView.Size()}; }
    CFRect Select() const { return {m_ptSelect, m_rcSelect.Size()}; }
    CFPoint Interface() const { return m_ptInterface; }

    /// The whole cells in the view; 0 for cells without size.
    int ViewLine() const;
    int ViewCol() const;
    CFRect ViewArea(int line, int col) const;
    CFRect ViewAreaLine(int line) const { return ViewArea(line, 0); }
    CFRect ViewAreaCol(int col) const { return ViewArea(0, col); }
    tagLineCol StartViewLineCol() const { return {}; }

    CFRect SelectArea(int line, int col) const;
    CFRect SelectArea(int index) const;
    CFRect SelectAreaLine(int line) const { return SelectArea(line, 0); }
    CFRect SelectAreaCol(int col) const { return SelectArea(0, col); }
    tagLineCol StartSelectLineCol() const { return {}; }
    /// Palette cells are numbered along x first.
    int SelectArrayFromLineCol(tagLineCol cell) const { return cell.line + cell.col * SelectLine(); }
    tagLineCol SelectArrayToLineCol(int index) const;
    /// The palette cell at a point, or `kNoCell`. On a shared edge the lower line wins, then the lower column.
    tagLineCol SelectTool(CFPoint point) const;

    // Into the coordinates of a window. A quad is four vertices; null is ignored, and with a null view so is the quad.

    CFPoint ViewPosToArea(CFPoint point) const { return point - m_rcView.TopLeft(); }
    CFRect ViewAreaToArea(CFRect area) const { return area - m_rcView.TopLeft(); }
    void ViewVecToArea(tagVector3* quad) const;
    void ConvertToViewObjectView(tagObjectView* view, tagVector3* quad) const;
    CFPoint SelectPosToArea(CFPoint point) const { return point - m_rcSelect.TopLeft(); }
    CFRect SelectAreaToArea(CFRect area) const { return area - m_rcSelect.TopLeft(); }
    void SelectVecToArea(tagVector3* quad) const;
    void ConvertToSelectObjectView(tagObjectView* view, tagVector3* quad) const;

    /// These move a window within its bounds, and answer 0.
    int OnMoveViewTool(CFPoint offset);
    int OnMoveSelectTool(CFPoint offset);
    /// A tap on the view, and one on the palette: `kTapTaken`, or 0 for a point outside.
    int OnSelectArea(CFPoint point);
    int OnSelectTool(CFPoint point);

    tagLineCol m_tSelected = kNoCell;
    CFPoint m_ptView;    ///< The top-left corner of the view.
    CFPoint m_ptSelect;  ///< The top-left corner of the palette.
    CFRect m_rcView;     ///< The view's window, in board coordinates.
    CFRect m_rcSelect;   ///< The palette's window.
    CFPoint m_ptInterface;

private:
    void Drag(CFPoint point);

    /// Where a drag went down or last took a step; (0, 0) without one.
    CTValue<CFPoint> m_cViewDrag;
    CTValue<CFPoint> m_cSelectDrag;
};
