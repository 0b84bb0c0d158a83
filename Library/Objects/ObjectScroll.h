#pragma once

#include "Library/Objects/AnyObjects.h"
#include "Library/Objects/ObjectClip.h"
#include "Library/Objects/TouchEvent.h"
#include "Library/View/UnitsMove.h"

/// How a scrolling manager scrolls. All but the first settle with the child nearest to the area's centre in that
/// centre.
enum {
    OBJECT_SCROLL_FREE = 0,    ///< Stays where it is let go, within the area.
    OBJECT_SCROLL_HARD = 1,    ///< The same, but no drag uncovers an edge of the area.
    OBJECT_SCROLL_CENTER = 2,  ///< The same, and begins so.
    OBJECT_SCROLL_SNAP = 3,
    OBJECT_SCROLL_OFF = 4,  ///< Neither scrolls nor lays out, for good. Touches go on to what lies behind.
};

/// In the value of `Enable` and `Show` of a `CObject_PMgr`: no new layout.
enum { OBJECT_VALUE_NOLAYOUT = 0x20 };

/// What `CObject_Mgr` and `CObject_PMgr` have in common: children that lie in a row and scroll as one block inside an
/// area. `SetPlayPosInfo` gives it that area; without one nothing scrolls.
///
/// Later children lie in front of earlier ones: touches and messages meet the front-most first, all else goes the other
/// way. `OnMove` moves the area and all in it. `OnMoveProcess` scrolls inside it: an override must not call `OnMove`.
///
/// Showing or enabling the manager, or a container around it, lays the children out anew, by default in a column.
/// Widgets that are placed by hand belong in a `CObject_Manager`.
///
/// It reports by `SendAllMessage`: OBJECT_MESSAGE_DOWN and _UP for a touch in the area, and OBJECT_MESSAGE_MOVEEND when
/// it has come to rest by itself. For a release inside the value of _UP is without TOUCHEVENT_OWN.
class CObject_Scroll : public CObject_Base {
public:
    // Setting up

    /// `mode`: OBJECT_SCROLL_; the rest is for `tagPosInfo::SetPosInfo`. The layout begins where the first child
    /// stands, so place that before. The area takes the first child's size across the row, if it has any.
    void SetPlayPosInfo(int mode, CFPoint pos, CFPoint gap, int edge, int flags, float width, float height);
    /// The placement: area, clip area, and how the row lies in them.
    tagPosInfo* GetPosInfoPtr() { return &m_cRow.m_cPosProcess; }

    double m_dMovePow;  ///< The easing of the scrolls: see `tagProcess::SetPow`.
    bool m_bMovable;    ///< Whether touches scroll.

    // Layouts end a scroll that runs, and return the size of the content.

    /// In place, but for the offset, and settles.
    CFPoint SetPos(CFPoint offset);
    /// In place for this manager's own record, else where `info` says.
    CFPoint SetPos(tagPosInfo* info, CFPoint offset);
    /// See `CEdgeAlignObject`.
    CFPoint SetPos(CFPoint start, CFPoint gap, int edge, int flags);

    // Scrolling

    /// How far the block has to go for a fling by `move`, or to settle for (0, 0).
    virtual CFPoint PlayObjectPos(CFPoint move, bool absolute);
    /// Goes there. False when there is nothing to go.
    virtual bool PlayObject(CFPoint move, bool absolute);
    /// Stops where the children are, and lays them out.
    virtual void Stop();
    /// Goes on with what `Pause` has stopped.
    virtual void Resume();
    virtual void Pause();

    // One child. With OBJECT_INFO_EXCLUSIVE, `on` turns all others off, or all without a child at the index. Otherwise
    // nothing happens without one.

    virtual void Enable(int index, bool on, bool send, int value);
    virtual void Show(int index, bool on, bool send, int value);

    /// The touches of a manager that isn't movable, and of one that is.
    virtual int OnTouchNonMove(int phase, CFPoint point, double time, double time2);
    virtual int OnTouchMove(int phase, CFPoint point, double time, double time2);

    /// The child at `index`, or any for -1.
    bool IsMove(int index) const override;
    void Enable(bool on, bool send, int value) override;
    void Show(bool on, bool send, int value) override;
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    CTouchEvent* GetTouchEventPtr() override { return &m_cTouchEvent; }
    int SetClipArea(CFRect clip, int mode) override;
    void OnStart() override;
    void OnResume() override;
    void OnRestart() override;
    void OnStop() override;
    void OnPause() override;
    void OnDestory() override;
    void OnSize() override;
    int OnDraw(int flags) override;
    int OnProcess(double dt) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouchClear() override;
    int OnTimer(unsigned id, unsigned timer, double time) override;
    int OnKey(int key, int action) override;
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;
    CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                              CFRect const* limit) override;

protected:
    /// In what the two managers differ.
    struct Habits {
        bool anyChildEndsDrawing;  ///< By its answer. Otherwise only those that are drawn late can.
        bool pressedInFront;       ///< A pressed child is drawn like a moving one.
        bool hidesNoMove;          ///< While anything moves, those with OBJECT_INFO_NOMOVE aren't drawn.
        bool cutsDrags;           ///< OBJECT_SCROLL_HARD: a drag goes up to the edge. Otherwise such a step is refused.
        bool touchBringsToFront;  ///< When it isn't movable, and the child asks for it.
        bool hasSilentValue;      ///< OBJECT_VALUE_NOLAYOUT
    };
    explicit CObject_Scroll(Habits const& habits) : m_habits(habits) { InitScroll(); }
    /// Scroll mode, easing and movability as in a new manager.
    void InitScroll();

    virtual CAnyObjects GetChildren() const = 0;
    virtual void MoveChildToFront(int index) = 0;
    virtual void RemoveChildren() = 0;

    /// For each new child.
    void AdoptChild(CObject_Base* child);
    /// The index, or -1.
    int FindChild(CObject_Base const* child) const;

private:
    /// The children as a row of units, which knows how far a drag goes and where a release leads.
    class Row final : public CUnitRow {
    public:
        explicit Row(CObject_Scroll const& manager) : m_manager(manager) {}
        /// Of the first child that has an area. Its place is the block's.
        CFRect LeaderArea() const;

    private:
        int UnitCount() const override { return m_manager.GetChildren().Total(); }
        bool HasUnitArea(int index) const override;
        CFRect UnitArea(int index) const override;
        CFPoint LayOut(tagPosInfo const* info, CFPoint offset) override;
        // The manager moves the children itself, and has no modes that need the second.
        CFPoint MoveUnit(int /*index*/, CFPoint /*move*/, bool /*absolute*/) override { return {}; }
        CFPoint LayOutFrom(int /*index*/, CFPoint /*point*/) override { return {}; }

        CObject_Scroll const& m_manager;
    };

    enum class Turn { kNever, kNow, kLate };
    Turn DrawTurn(CObject_Base const& child, int flags) const;
    void BringToFront(CObject_Base const* child);

    int TouchChildren(int phase, CFPoint point, double time, double time2, bool bringsToFront);
    void ReleaseDrag();
    /// What the edges leave of a finger's step.
    CFPoint DragStep(CFPoint step) const;
    /// Moves areas and children. `move(point, to, limit)` does so with the latter.
    CFPoint MoveWhole(CFPoint point, bool to, CFRect const* limit, auto move);

    using Switch = void (CObject_Base::*)(bool on, bool send, int value);
    void SwitchAll(Switch change, bool on, bool send, int value);
    bool SwitchOne(Switch change, int index, bool on, bool send, int value);
    bool LaysOut(int value) const { return !m_habits.hasSilentValue || !(value & OBJECT_VALUE_NOLAYOUT); }

    /// Its own clip area within that of its container.
    CFRect Window() const { return m_cOuter.Within(*this, m_cRow.m_cPosProcess.m_rcClip); }
    int ClipChildren() { return GetChildren().SetClipArea(Window()); }
    void ClipChild(CObject_Base& child) const { child.SetClipArea(Window(), OBJECT_CLIP_OUTER); }

    Habits const& m_habits;
    CObject_Clip m_cOuter;
    Row m_cRow{*this};
    CTouchEvent m_cTouchEvent;
    bool m_bUnsettled = false;  ///< The press under way has moved the block, or stopped its scroll.
};
