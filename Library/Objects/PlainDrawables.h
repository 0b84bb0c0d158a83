#pragma once

#include "Library/Objects/ObjectRecord.h"
#include "Library/Objects/TouchEvent.h"

// Single records in the tree: fill them by their own setters. A touch is reported to the base object with
// OBJECT_MESSAGE_UP. But for `CObject_MouseMoveDraw` none of them takes it, so that what lies behind gets it too, and
// it counts wherever it began.

/// A coloured rectangle. It reports the touches that end on what is seen of it, with their event bits. It does so even
/// when it is disabled.
class CObject_Area : public CTObject_Record<tagAreaInfo> {
public:
    void FreeObject_Area() { tagAreaInfo::Clear(); }
    tagAreaInfo* GetAreaInfoPtr() { return this; }

    bool IsObjectArea(CFPoint point) const override;
    /// In design coordinates, unlike that of the bare record.
    CFPoint GetCenter() const override { return GetObjectArea().Center(); }
    /// An area that isn't usable shows all of it again.
    int SetClipArea(CFRect clip, int mode) override;
    void OnDestory() override { FreeObject_Area(); }
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
};

/// An invisible area, which reports like `CObject_Area`, even when it is hidden.
class CObject_AreaInMouse : public CTObject_Record<tagDrawVecInfo> {
public:
    void FreeObject_Area() { tagDrawVecInfo::Clear(); }

    void OnDestory() override { FreeObject_Area(); }
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
};

/// A line of text. It has no area, so that no touch reaches it. Keys scale it besides its own scale, so that it shrinks
/// with the box that it is in and gets its size back.
class CObject_Text : public CTObject_Record<tagTextInfo> {
public:
    void FreeObject_Text();
    /// Cuts it by an area of its own, as long as no container clips it. Always true.
    virtual int SetClipText(CFRect clip, int mode);

    int SetClipArea(CFRect clip, int mode) override;
    void OnDestory() override { FreeObject_Text(); }
    int OnDraw(int flags) override;
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

private:
    CObject_Clip m_cClip;
    CFPoint m_ptKeyScale{1, 1};
    CFPoint m_ptKeyCentre;  ///< About which that scales it.
};

/// A picture. It reports the touches that end on it, with their event bits, and with TOUCHEVENT_INAREA those that end
/// beside it in its margin.
class CObject_Draw : public CTObject_Record<tagDrawImageVecTexInfo> {
public:
    void FreeObject_Draw() { ClearVecTex(); }
    tagDrawImageVecTexInfo* GettDrawImageVecTexInfoPtr() { return this; }

    void OnDestory() override { FreeObject_Draw(); }
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

    /// In design coordinates. It moves along with the picture; one that isn't usable doesn't count.
    CFRect m_rcMargin;
};

/// A picture that a finger drags. A touch that went down on it and ends is taken, and reported with
/// `CTouchEvent::ReleaseBits`. The margin plays no part.
class CObject_MouseMoveDraw : public CObject_Draw {
public:
    void FreeObject_MouseMoveDraw() { FreeObject_Draw(); }

    /// Also while it is dragged out of sight.
    bool IsEnable() const override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouchClear() override;

private:
    CTouchEvent m_cTouchEvent;
};
