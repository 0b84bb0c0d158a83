#pragma once

#include <initializer_list>
#include <optional>

#include "Library/Objects/KeyQuad.h"
#include "Library/Objects/ObjectManager.h"

/// What message boxes and pages have in common: a container with a picture, which closes by playing keys and opens by
/// playing them backward. The children go with the picture, whose scale, turn and alpha take the place of their own:
/// give a child its size by its area.
///
/// While it plays it is deaf, and so are the children until it has opened. A closed box rests where it opens, so that
/// children can be put into it.
///
/// It reports to itself and to its base object: OBJECT_MESSAGE_DOWN and _UP for presses beside the children,
/// _MOVEEND with PROCESS_END when it has opened or closed, and _FINISH with PROCESS_END when its display time is over.
/// OBJECT_EVENT_FRONT, _DRAG and _AUTOCLOSE say what it does besides.
class CObject_Box : public CTObject_KeyQuad<CObject_Manager> {
public:
    /// How long it is displayed. `PlayFor` starts it; it stands still while the box plays, and closing the box ends it.
    tagProcess m_cDisplayProcess;

    bool IsShow() const override;
    /// With `send` the children wait until it has opened, if it opens.
    void Enable(bool on, bool send, int value) override;
    void Show(bool on, bool animate, int value) override;
    CTouchEvent* GetTouchEventPtr() override { return &m_cTouchEvent; }
    int SetClipArea(CFRect clip, int mode) override;
    void NoObject(bool hide) override;
    void OnSize() override;
    int OnDraw(int flags) override;
    int OnProcess(double dt) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    // These move the children alone.
    CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                              CFRect const* limit) override;

protected:
    /// `picture` is for `CreateDrawImageVecTexInfoMgr`. An old animation goes.
    bool CreateBox(unsigned events, auto... picture) {
        SetObjectEvent(events);
        FreeMoveInfoMgr();
        LeaveFollowers();
        return CreateDrawImageVecTexInfoMgr(picture...) != 0;
    }
    void FreeBox();
    void Report(unsigned code, int value);

    /// A key of a closing animation, by what differs from the one before.
    struct tagClosingKey {
        double time;
        unsigned char alpha;
        CFPoint way = {};
        std::optional<CFPoint> scale = {};
        CFPoint scalePos = {};  ///< From the centre.
        float angle = 0;
    };
    /// `power`: see PROCESSPOW_LINEAR.
    void SetClosing(double power, std::initializer_list<tagClosingKey> keys);
    /// Shrinks to that scale.
    void SetShrinking(CFPoint scale);
    /// Flies into an area.
    void SetFlight(CFRect target);
    // Last keys, in the time that the way takes
    tagClosingKey Slide(unsigned char alpha, CFPoint way) const;
    tagClosingKey Shrink(CFPoint scale, CFPoint scalePos) const;
    tagClosingKey Spin(CFPoint scalePos) const;
    /// The box's size in the direction of a side, the last in the order left, right, top, bottom.
    CFPoint WayTo(int sides) const;

    // In what they differ

    /// Where it may be dragged. An empty one is everywhere.
    virtual CFRect DragArea() const { return {}; }
    /// What moves of a finger on it answer besides.
    virtual unsigned MoveAnswer() const { return 0; }

private:
    int TouchBox(int phase, CFPoint point, double time, double time2);

    CTouchEvent m_cTouchEvent;
    bool m_bChildrenWait = false;  ///< They are to be enabled when nothing plays any more.
};
