#pragma once

#include <array>

#include "Library/Objects/ObjectMove.h"
#include "Library/Objects/TouchEvent.h"

struct tagPosInfo;

/// A container. Its children take part in the passes for which they have the OBJECT_INFO_ bit when they are added.
///
/// It doesn't own them. Later ones lie in front of earlier ones: a touch, a key or a message meets the front-most
/// first, all else goes the other way. Null children give 0 and change nothing.
class CObject_Manager : public CObject_Base, public CTPairVector<unsigned, CObject_Base*> {
public:
    ~CObject_Manager() override { FreeObject_Manager(); }

    /// `info` joins the child's own. A null `base` stands for this container's base object. One that is here already
    /// keeps its place. Returns that.
    int AddObject_Manager(unsigned info, CObject_Base* child, CObject_Base* base, Callback callback);

    // Each changes places in all passes, and answers whether among all children.

    /// Puts `b` at the place of `a`.
    int MoveObject_Manager(CObject_Base* a, CObject_Base* b);
    int MoveBeginObject_Manager(CObject_Base* child);
    /// To the front.
    int MoveEndObject_Manager(CObject_Base* child);
    int SwapObject_Manager(CObject_Base* a, CObject_Base* b);

    /// Returns the place that it had, or -1. Its capture and its moves here end.
    int DelObject_Manager(CObject_Base* child);
    /// Takes the child out of the passes in `info` alone, and all out when no bit is left. Returns its place, or the
    /// one that it had.
    int DelObject_Manager(int info, CObject_Base* child);
    void DelObject_Manager();
    void FreeObject_Manager() { DelObject_Manager(); }

    /// Lay out the children that are drawn: see `CEdgeAlignObject`.
    CFPoint SetPos(tagPosInfo const* info, CFPoint offset);
    CFPoint SetPos(CFPoint start, CFPoint gap, int edge, int flags);

    /// Moves of children, which run with this container.
    CObject_MoveProcessMgr& GetMoves() { return m_cMoves; }

    bool IsMove(int index) const override;
    void Enable(bool on, bool send, int value) override;
    void Show(bool on, bool send, int value) override;
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    CTouchEvent* GetTouchEventPtr() override { return &m_cTouchEvent; }
    int SetClipArea(CFRect clip, int mode) override;
    void NoObject(bool hide) override;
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
    /// The first child with an area moves within `limit`, and those behind it by the step that it took.
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

    // The passes by the children's present info, and not by where they are filed.

    virtual int OnDraw_All(int flags);
    virtual int OnProcess_All(double dt);
    virtual int OnTouch_All(int phase, CFPoint point, double time, double time2);
    virtual int OnTimer_All(unsigned id, int timer, double time);
    virtual int OnKey_All(int key, int action);

protected:
    void ForgetObject(CObject_Base* child) override;

private:
    using List = CTPairVector<unsigned, CObject_Base*>;
    enum Role { kDraw, kDrawFront, kProcess, kTouch, kTouchFront, kTimer, kKey, kExtra, kRoles };

    /// `operation` is a list's, for two keys.
    int Reorder(CObject_Base const* a, CObject_Base const* b, auto operation);

    // `info` is what a child must have to be asked.

    /// Whether the touch ends with the children in front; then `answer` is the container's.
    bool TouchModal(List const& children, unsigned info, tagWidgetTouch const& touch, int& answer);
    int TouchPlain(List const& children, unsigned info, tagWidgetTouch const& touch);

    std::array<List, kRoles> m_roles;
    CObject_MoveProcessMgr m_cMoves;
    CTouchEvent m_cTouchEvent;
};
