#pragma once

#include <cstdint>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/UniqueID.h"
#include "Library/Objects/Message.h"
#include "Library/Objects/ObjectCodes.h"
#include "Library/Objects/ObjectLink.h"
#include "Library/Objects/ObjectPass.h"
#include "Library/Objects/ObjectTimer.h"

class CTouchEvent;
struct tagAreaInfo;
struct tagDrawImageVecTexInfo;
struct tagDrawInfo;
struct tagMoveInfo;
struct tagTextInfo;
struct tagVector3;
struct tagVector4;
template <class T>
class CTVector;

/// The base of all self-drawn objects: containers, moving objects, message boxes, buttons and drawables.
///
/// An object reports to its *base object*, which is itself until somebody sets another, and to the container that it
/// is in. Both are called directly. A record or a clock that is an object too shares names with this class: qualify
/// them, and cast to `CObject_Base*` where both fit.
///
/// **Life.** An object may die at any time. It leaves its container, and its timers, posted messages and captures go;
/// `CObject_Link`s to it become null. Inside handlers delete objects by `DeleteObject` alone: see `CObject_Pass`.
///
/// **Containers** call `HoldObject` for each child that they file, and `LetGoObject` for each that they drop, also in
/// their destructors, and override `ForgetObject`. An object is in one container at a time: the next one takes it out
/// of the last.
class CObject_Base {
public:
    using Byte = unsigned char;
    using Callback = void (*)(unsigned object, unsigned code, int value, CObject_Base* sender);

    CObject_Base();
    virtual ~CObject_Base();
    CObject_Base(CObject_Base const&) = delete;
    CObject_Base& operator=(CObject_Base const&) = delete;

    /// Flags, words and the reserved value as in a new object. Links and callback stay.
    void InitObject_Base();
    void FreeObject_Base() {}

    /// Deletes an object that was made by `new`, whoever owns it. It leaves everything at once, but inside a pass it
    /// dies only after that. Null, or one that is deleted already, changes nothing.
    static void DeleteObject(CObject_Base* object);
    /// The living object with the id, or null.
    static CObject_Base* FindObject(unsigned id);
    static int TotalObjects();

    // Identity and links

    unsigned GetObjectID() const { return m_nID; }
    bool IsObjectID(unsigned id) const { return id == m_nID; }
    bool IsObjectID(CObject_Base const* other) const { return other && other->m_nID == m_nID; }
    void SetObject_Info(CObject_Base* base) { m_cBase = base; }
    CObject_Base* GetObjectBasePtr() const { return m_cBase; }
    /// The base object's id; 0 without one.
    unsigned GetObjectBaseToInt() const;
    void SetObject_Manage(CObject_Base* container) { m_cManage = container; }
    CObject_Base* GetObjectManagePtr() const { return m_cManage; }
    /// Null removes it.
    void SetObject_Base_CallBack(Callback callback) { m_pCallback = callback; }
    /// A value of the user's, which containers carry.
    void SetObjectReserved(int value) { m_nReserved = value; }
    int GetObjectReserved() const { return m_nReserved; }

    // The three words. A test wants all the bits, so it holds for 0.

    unsigned GetObjectInfo() const { return m_nInfo; }
    void SetObjectInfo(unsigned word) { m_nInfo = word; }
    void InsertObjectInfo(unsigned bits) { m_nInfo |= bits; }
    void RemoveObjectInfo(unsigned bits) { m_nInfo &= ~bits; }
    bool IsObjectInfo(unsigned bits) const { return (m_nInfo & bits) == bits; }
    bool IsObjectInfo() const { return m_nInfo != 0; }
    /// In which draw pass of its container it takes part.
    void DrawInFront(bool front);

    unsigned GetObjectEvent() const { return m_nEvents; }
    void SetObjectEvent(unsigned word) { m_nEvents = word; }
    void InsertObjectEvent(unsigned bits) { m_nEvents |= bits; }
    void RemoveObjectEvent(unsigned bits) { m_nEvents &= ~bits; }
    bool IsObjectEvent(unsigned bits) const { return (m_nEvents & bits) == bits; }

    // A press reaches the container as OBJECT_MESSAGE_STATE before the word changes.
    void InsertObjectState(unsigned bits);
    void RemoveObjectState(unsigned bits);
    bool IsObjectState(unsigned bits) const { return (m_nState & bits) == bits; }

    // Posted messages and one-shot timers: see `CMessage` and `CObject_Timer`.

    static int SetMessage(unsigned receiver, unsigned object, unsigned code, int value);
    static void RemoveMessage(unsigned receiver, unsigned object, unsigned code);
    static int SetTimer(double time, CObject_Base* object, unsigned timer);
    static void RemoveTimer(CObject_Base* object);
    static void RemoveTimer(CObject_Base* object, unsigned timer);

    static CMessage& m_cMessage;
    static CObject_Timer& m_cObject_Timer;

    // State

    /// Whether something moves or plays: the child at `index`, or anything for -1.
    virtual bool IsMove(int /*index*/) const { return false; }
    virtual bool IsEnable() const { return m_bEnable; }
    virtual bool IsShow() const { return m_bShow; }
    // What `send` and `value` mean is up to the class: often whether it plays, and its OBJECT_ACT_ bits.
    virtual void Enable(bool on, bool send, int value);
    virtual void Show(bool on, bool send, int value);
    virtual void EnableShow(bool enable, bool show, bool send, int value);

    // Messages. Nobody's answer is looked at.

    virtual void SendManageMessage(unsigned code, int value);
    virtual void SendBaseMessage(unsigned code, int value);
    virtual void SendOwnMessage(unsigned code, int value);
    /// To the object itself, the base object and the callback, which hears no others.
    virtual void SendAllMessage(unsigned code, int value);
    /// Answers OBJECT_ANSWER_ bits, as do all below that answer an int.
    virtual int OnUserMessage(unsigned /*receiver*/, unsigned /*object*/, unsigned /*code*/, int /*value*/) {
        return 0;
    }

    // Area, in design coordinates

    virtual CTouchEvent* GetTouchEventPtr() { return nullptr; }
    /// Whether it has an area, and so leads when its container moves.
    virtual bool IsObjectMoveArea() const { return GetObjectArea().IsUsable(); }
    virtual bool IsObjectArea(CFPoint point) const { return GetObjectArea().PtInRect(point); }
    virtual CFPoint GetCenter() const { return {}; }
    virtual CFRect GetObjectArea() const { return {}; }
    /// Answers whether anything is left to be seen. `mode`: OBJECT_CLIP_.
    virtual int SetClipArea(CFRect /*clip*/, int /*mode*/) { return 0; }
    /// Hides the picture, or shows it again.
    virtual void NoObject(bool /*hide*/) {}

    // What containers pass on

    virtual void OnStart() {}
    virtual void OnResume() {}
    virtual void OnRestart() {}
    virtual void OnStop() {}
    virtual void OnPause() {}
    virtual void OnDestory() {}
    /// The window or the fit has changed.
    virtual void OnSize() {}
    /// `flags`: OBJECT_DRAW_ bits.
    virtual int OnDraw(int /*flags*/) { return 0; }
    virtual int OnProcess(double /*dt*/) { return 0; }
    virtual int OnTouch(int /*phase*/, CFPoint /*point*/, double /*time*/, double /*time2*/) { return 0; }
    virtual int OnTouchClear();
    virtual int OnTimer(unsigned id, unsigned /*timer*/, double /*time*/) { return IsObjectID(id); }
    virtual int OnKey(int /*key*/, int /*action*/) { return 0; }

    // Moves: to `point` or by it, within `limit` unless that is null. They return the step taken.
    //
    // Those with a key write it to `applied`, unless null, as a step with an absolute point of rotation. The Process
    // forms are for what an object does by itself; the others move it as a whole, with its windows and keys.

    virtual CFPoint OnMove(CFPoint /*point*/, bool /*to*/, CFRect const* /*limit*/) { return {}; }
    virtual CFPoint OnMoveInfo(tagMoveInfo const* /*key*/, tagMoveInfo* /*applied*/, CFPoint const* /*centre*/,
                               CFRect const* /*limit*/) {
        return {};
    }
    virtual CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) { return OnMove(point, to, limit); }
    virtual CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                      CFRect const* limit) {
        return OnMoveInfo(key, applied, centre, limit);
    }

    // The flag, and whether the record is to be seen, if it has an area. Null gives the flag.
    bool IsEnableToInfo(tagDrawInfo const* record) const;
    bool IsEnableToInfo(tagAreaInfo const* record) const;
    bool IsShowToInfo(tagDrawInfo const* record) const;
    bool IsShowToInfo(tagAreaInfo const* record) const;

    // Drawing, in window coordinates; but texts take design coordinates, since their glyphs are fitted one by one.
    // Nothing happens, and the answer is 0, while the hook is unset.

    using Quads = CTVector<tagDrawImageVecTexInfo>;
    using TimedQuads = CTPairVector<double, tagDrawImageVecTexInfo>;

    static int DrawImage(tagDrawImageVecTexInfo const* quad);
    static void DrawImage(Quads const* quads);
    static void DrawImage(TimedQuads const* quads);
    static void DrawImage(int index, Quads const* quads);
    static void DrawImage(int index, TimedQuads const* quads);
    static int DrawText(tagTextInfo const* text);
    static int DrawText(char const* text, CFPoint pos, CFPoint align, float scaleX, float scaleY, unsigned colour);
    static void DrawPoint(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size);
    static void DrawPoint(tagVector3 const& pos, Byte r, Byte g, Byte b, Byte a, float size);
    static void DrawLine(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawLine(tagVector3 const& from, tagVector3 const& to, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawRect(tagAreaInfo const* area);
    static void DrawRect(CFRect area, Byte r, Byte g, Byte b, Byte a);
    static void DrawRect(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a);
    static void DrawRectL(tagAreaInfo const* area);
    static void DrawRectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawRectL(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawCircle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a);
    static void DrawCircle(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a);
    static void DrawCircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawCircleL(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a, float width);
    static void DrawVertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a);
    static void DrawVertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width);

    // `CObject_Main::SetStaticMethod` sets all of these at once.
    static inline int (*pDrawImage_Ptr)(tagDrawImageVecTexInfo const*) = nullptr;
    static inline void (*pDrawImageV_Ptr)(Quads const*) = nullptr;
    static inline void (*pDrawImagePV_Ptr)(TimedQuads const*) = nullptr;
    static inline void (*pDrawImageVA_Ptr)(int, Quads const*) = nullptr;
    static inline void (*pDrawImagePVA_Ptr)(int, TimedQuads const*) = nullptr;
    static inline int (*pDrawText_Ptr)(char const*, CFPoint, CFPoint, float, float, unsigned) = nullptr;
    static inline void (*pDrawPoint_Ptr)(CFPoint, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pDrawLine_Ptr)(CFPoint, CFPoint, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pDrawRect_Ptr)(CFRect, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pDrawRectL_Ptr)(CFRect, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pDrawCircle_Ptr)(CFPoint, float, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pDrawCircleL_Ptr)(CFPoint, float, Byte, Byte, Byte, Byte, float) = nullptr;
    static inline void (*pDrawVertex_Ptr)(tagVector3*, Byte, Byte, Byte, Byte) = nullptr;
    static inline void (*pDrawVertexL_Ptr)(tagVector3*, Byte, Byte, Byte, Byte, float) = nullptr;

    // For the trackers: see `CTWidgetTouch`.
    bool IsHit(CFPoint point) const { return IsObjectArea(point); }
    bool IsBaseID(CObject_Base const* other) const { return IsObjectID(other); }
    void MarkTouch(int phase) {
        if (phase == TOUCH_DOWN) InsertObjectState(OBJECT_STATE_TOUCH);
    }
    void ClearTouchMarks() { RemoveObjectState(OBJECT_STATE_TOUCH); }
    void MarkCaptured(bool on);
    bool IsHeldByOther(int /*finger*/) const { return false; }

protected:
    /// Before a container files the child. One that is here already stays.
    void HoldObject(CObject_Base* child);
    /// After its last entry is gone: running walks pass it over.
    void LetGoObject(CObject_Base* child);
    /// A child dies or goes to another container: drop its entries without deleting it, and end its capture and moves.
    /// What derives from `CObject_Base` may be gone already, so it is only good for comparing, and for its id.
    virtual void ForgetObject(CObject_Base* /*child*/) {}

private:
    void SetState(bool& flag, unsigned bit, bool on);
    static CObject_Base* LookUp(unsigned id);
    void LeaveHolder();
    void LeaveAll();

    unsigned const m_nID = MakeUniqueID();
    CObject_Link m_cBase;
    CObject_Link m_cManage;
    unsigned m_nHolder = 0;  ///< The container that has it in its lists.
    Callback m_pCallback = nullptr;
    unsigned m_nInfo = 0;
    unsigned m_nState = 0;
    unsigned m_nEvents = 0;
    int m_nReserved = -1;
    bool m_bEnable = true;
    bool m_bShow = true;
    bool m_bDeleted = false;  ///< Waits for the end of the pass.
};
