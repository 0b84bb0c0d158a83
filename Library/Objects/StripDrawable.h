#pragma once

#include "Library/Objects/ObjectMove.h"
#include "Library/Objects/ObjectRecord.h"

/// A line of text or a number that is seen through a window, and can run through it like a ticker. Each creation adds
/// to the strip. The window is set by `SetClipArea`; without one it is what its container lets be seen.
///
/// It reports the touches that end in the window, wherever they began and even when it is disabled, by
/// OBJECT_MESSAGE_UP with their event bits; and the end of each run, as all that moves does.
class CObject_MoveDrawProcess : public CTObject_Record<CObject_Quads, CObject_MoveProcess>, public CVImageInfo {
public:
    /// Removes strip and images. The window stays.
    void FreeObject_MoveDrawProcess();

    // Texts are CP949. `gap`, `anchor`, `align` and `color` are those of `CEdgeAlignVector`; the `align` of the last
    // call is also the axis along which the strip runs. They return the bounds of the whole strip.

    CFRect CreateMoveDrawMgr(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor,
                             int align, std::uint32_t color);
    CFRect CreateMoveDrawMgr(char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY, int anchor,
                             int align, std::uint32_t color);
    /// With images it is made of these: see `CEdgeAlignVector::SetValue`. Otherwise it is a text in groups of three
    /// digits, or for a `groupSize` of 4 with the Korean unit words.
    CFRect CreateMoveDrawMgr(long long value, CFPoint pos, int groupSize, int mostGroups, bool skipZeros, CFPoint gap,
                             float scaleX, float scaleY, int anchor, int align, std::uint32_t color);

    /// Runs the strip from one end of the window out at the other, `runs` times, or for ever with -1; for 0 it only
    /// gets ready. `direct` is LRTB_LEFT for the end towards which texts are read, which leads upward in a column, or
    /// LRTB_RIGHT. A `time` of 0 takes the move velocity of the fit. Nothing happens without window or strip.
    void SetScrollMoveDrawMgr(int direct, int runs, double time);

    bool IsObjectMoveArea() const override { return !IsEmptyDrawImageVecTexInfo(); }
    int SetClipArea(CFRect clip, int mode) override;
    void NoObject(bool hide) override;
    void OnDestory() override { FreeObject_MoveDrawProcess(); }
    void OnSize() override;
    int OnDraw(int flags) override;
    int OnProcess(double dt) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    /// Moves window, strip and run. What goes to `point` is the window's corner, if there is a window.
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;
    /// Moves the strip in its window, as the next one does.
    CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                              CFRect const* limit) override;

private:
    /// As far as it can be seen.
    CFRect Window() const { return m_cOuter.Within(*this, m_rcWindow); }
    int ClipAgain() { return CTObject_Record::SetClipArea(Window(), 0); }
    void MoveTrack(CFPoint step);

    CFRect m_rcWindow;
    CObject_Clip m_cOuter;
    int m_nAlign = 0;
    int m_nRuns = 0;  ///< That are still to begin, with the one that is running. -1: no end.
};
