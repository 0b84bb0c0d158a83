#pragma once

#include "Library/Objects/Followers.h"
#include "Library/Objects/KeyQuad.h"
#include "Library/Objects/TouchEvent.h"

/// A picture that plays keys. With it go a *mark*, which a tap turns on and off, a *process image*, which is seen while
/// a clock runs, and further pictures in front.
///
/// It reports to its base object alone: presses by OBJECT_MESSAGE_DOWN, _MOVEIN, _MOVEOUT and _UP, and its animation by
/// _DELAYEND, _PREVKEY, _NEXTKEY, _KEYCODE, _FINISH and _MOVEEND. With OBJECT_ACT_ONCE the keys are gone when it hears
/// of the end, so new ones can be added and played right there.
class CObject_MoveDraw : public CTObject_KeyQuad<CObject_Base> {
public:
    ~CObject_MoveDraw() override { FreeObject_MoveDraw(); }
    void InitObject_MoveDraw() {}
    /// Removes picture, keys and further pictures. Mark and process image stay.
    void FreeObject_MoveDraw();

    // The pictures are placed on the screen, and go with the main one from there. `width` and `height` are those of the
    // whole texture; 0 takes the source's.

    /// It is off.
    void SetDrawImageSelect(int texture, CFPoint pos, CFRect source, float width, float height) {
        SetDrawImageSelect(texture, CFRect(pos, source), source, width, height);
    }
    void SetDrawImageSelect(int texture, CFRect area, CFRect source, float width, float height);
    bool IsSelect() const { return m_bSelect; }

    /// `length`: seconds of its clock.
    void SetDrawImageProcess(double length, int texture, CFPoint pos, CFRect source, float width, float height,
                             bool show) {
        SetDrawImageProcess(length, texture, CFRect(pos, source), source, width, height, show);
    }
    void SetDrawImageProcess(double length, int texture, CFRect area, CFRect source, float width, float height,
                             bool show);
    /// Shows it from `time` to the end of its clock. With the bit 2 in `event` image and clock are removed then. False
    /// for a clock without length.
    bool PlayProcess(double time, int event);
    void StopProcess();

    /// Adds a picture in front, and returns its index.
    int AddDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float width, float height) {
        return AddDrawImageVecTexInfo(texture, CFRect(pos, source), source, width, height);
    }
    int AddDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height);

    /// Also while it waits for its start, though nothing is drawn.
    bool IsShow() const override;
    /// Turns the mark off.
    void Enable(bool on, bool send, int value) override;
    /// Turns the mark off. With `play` the keys start; hiding goes back to the first. `act`: OBJECT_ACT_ONCE and
    /// _REPLAY.
    void Show(bool on, bool play, int act) override;
    CTouchEvent* GetTouchEventPtr() override { return &m_cTouchEvent; }
    int SetClipArea(CFRect clip, int mode) override;
    /// Hiding turns mark and process image off.
    void NoObject(bool hide) override;
    void OnDestory() override { FreeObject_MoveDraw(); }
    void OnSize() override;
    int OnDraw(int flags) override;
    int OnProcess(double dt) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouchClear() override;
    // These move what goes with the main picture alone.
    CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                              CFRect const* limit) override;

private:
    CFollowers Followers() { return {m_cSelect, m_cProcessImage, m_cOver}; }
    void Place(tagDrawImageVecTexInfo& picture, int texture, CFRect area, CFRect source, float width, float height);
    void FinishOnce();
    int Release(bool isOwn);

    tagDrawImageVecTexInfo m_cSelect;
    CVDrawImageVecTexInfo m_cOver;
    CTouchEvent m_cTouchEvent;
    tagDrawImageVecTexInfo m_cProcessImage;
    tagProcess m_cProcess;
    // Whether they are to be seen. The quads don't tell: they are also empty when they have scrolled away.
    bool m_bSelect = false;
    bool m_bProcess = false;
};
