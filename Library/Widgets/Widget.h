#pragma once

#include "Library/Flax/FlaxMgr.h"
#include "Library/Widgets/WidgetCodes.h"
#include "Library/Widgets/WidgetTouch.h"

class CWidget;
struct tagVector3;

using CWidgetTouch = CTWidgetTouch<CWidget>;

/// What `CBasis` and `CBObject` share: a touchable thing whose looks, place and hit area are a Flax animation.
///
/// It is enabled and shown from the start. When it is not, it answers every touch with 0 and forgets the one under way.
/// What comes of touches goes to its delegate, as WIDGETMESSAGE_ codes; whoever gets one may remove the widget.
class CWidget : public CFlaxMgr {
public:
    virtual CFlaxMgr* GetFlaxMgr() { return this; }
    virtual bool IsParent() const = 0;
    /// Lets go of the parent's transforms. The delegate stays.
    virtual void RemoveParent() { SetBaseFlaxMgr(nullptr); }

    /// Whether a drag or the like is under way. `kind` is the caller's.
    virtual bool IsMove(int /*kind*/) const { return false; }
    virtual bool IsEnable() const { return m_bEnable; }
    virtual void Enable(bool on);
    virtual bool IsShow() const { return m_bShow; }
    virtual void Show(bool on);
    virtual void EnableShow(bool enable, bool show);
    /// Runs after each change of these two and after each event: the place to choose a look.
    virtual void OnChangeState() {}

    // Plain tracking against the untransformed area, without marks and messages. Moves and ups count only for the touch
    // that went down.

    virtual int OnTouchDown(CFPoint point, double time, double time2);
    virtual int OnTouchMove(CFPoint point, double time, double time2);
    virtual int OnTouchUp(CFPoint point, double time, double time2);
    virtual int OnTouchDown(int id, CFPoint point, double time, double time2);
    virtual int OnTouchMove(int id, CFPoint point, double time, double time2);
    virtual int OnTouchUp(int id, CFPoint point, double time, double time2);

    // A whole event. These answer TOUCHEVENT_ bits, with TOUCHEVENT_TAKEN when the widget has used it. All come to
    // `UseTouch`.

    virtual int OnTouch(int phase, CFPoint point, double time, double time2);
    virtual int OnTouch(int id, int phase, CFPoint point, double time, double time2);
    virtual int OnTouch(int phase, CFRect outer, CFPoint point, double time, double time2);
    virtual int OnTouch(int id, int phase, CFRect outer, CFPoint point, double time, double time2);
    /// Acts on what a tracker has answered: messages, the drag, and the end of the touch.
    virtual int TouchMessage(CWidgetTouch* touch, int event);
    /// Forgets the touch under way, without a message.
    virtual void OnTouchClear();

    // Steps and test drawing

    virtual bool IsOnProcess() const { return IsPlay(); }
    /// Brings the vertices up to date, by which the widget is hit.
    virtual void ResetProcess() { FlaxResetVec(); }
    virtual int OnProcess(double dt) { return CProcess::Update(dt, false); }
    /// Draws the outlines through `CFigure`, unless they lie outside a usable `clip`.
    virtual int OnDraw(CFRect clip);

    virtual bool IsAreaView() const { return IsArea(); }
    virtual CFRect GetAreaView() const { return Area(); }
    /// Both move the area by `point`, or its corner there (absolute), and return the step taken.
    virtual CFPoint OnMoveView(CFPoint point, bool absolute) { return MoveFlax(point, absolute); }
    virtual CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) {
        return MoveFlax(point, {scale, scale}, absolute);
    }

    static void TypeToColor(int type, unsigned char& r, unsigned char& g, unsigned char& b, bool on);
    static void Point(tagVector3 const& pos, unsigned char r, unsigned char g, unsigned char b, unsigned char a,
                      float size);
    static void RectL(CFRect area, unsigned char r, unsigned char g, unsigned char b, unsigned char a, float width);
    static void Vertex(tagVector3* quad, unsigned char r, unsigned char g, unsigned char b, unsigned char a);
    static void DrawFlax(CFlax const& flax);

    // For the trackers
    virtual bool IsHit(CFPoint point) = 0;
    void MarkTouch(int phase);
    void ClearTouchMarks();
    void MarkCaptured(bool on) { InsertRemoveEvent(WIDGETEVENT_CAPTURED, on); }
    bool IsHeldByOther(int id) { return Tracker().IsTouching(id); }

    // Whoever still needs a widget after its `OnTouch` holds it meanwhile: see `CWidgetHold`.
    virtual void Hold() {}
    virtual void LetGo() {}

protected:
    virtual CWidgetTouch& Tracker() = 0;
    virtual int UseTouch(tagWidgetTouch const& touch);
    /// To be asked first by every `UseTouch` but those of containers, whose children may keep states of their own.
    bool TakesTouches() const { return m_bEnable && m_bShow; }
    /// Enabled and shown, for the flags alone: nobody is told.
    void ResetFlags() { m_bEnable = m_bShow = true; }
    /// As a node that no container has taken: fitted to the window.
    void ResetNodeTransform();
    /// It has been switched off, and won't hear how the touch under way ends.
    virtual void DropTouch() { Tracker().ClearWith(this); }
    virtual bool FollowsFinger() const { return false; }
    /// Tells the node, if there is one.
    virtual void ShowNode(bool visible) = 0;
    /// Whether a usable `clip` leaves nothing of `area`.
    static bool IsClipped(CFRect const& area, CFRect const& clip) { return clip.IsUsable() && clip.OutSideRect(area); }

private:
    int TrackPlainly(tagWidgetTouch const& touch);

    bool m_bEnable = true;
    bool m_bShow = true;
};

extern template class CTWidgetTouch<CWidget>;

/// Keeps a widget alive while its messages go out.
class CWidgetHold {
public:
    explicit CWidgetHold(CWidget& widget) : m_widget(widget) { widget.Hold(); }
    ~CWidgetHold() { m_widget.LetGo(); }
    CWidgetHold(CWidgetHold const&) = delete;
    CWidgetHold& operator=(CWidgetHold const&) = delete;

private:
    CWidget& m_widget;
};
