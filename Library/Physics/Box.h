#pragma once

#include <box2d/box2d.h>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Time/Timer.h"
#include "Library/Base/Time/TransInfoMgr.h"

struct tagObjectView;
struct tagVector3;

/// Bits of a record's `Action` byte.
enum {
    BOXACTION_DELETE = 1,     ///< To be removed with its body when the timer runs out, or at once without one.
    BOXACTION_TRANSFORM = 2,  ///< The keys of the record move it; its body rests outside the simulation.
};

/// Bits of its `State` byte, which `CBox::SetClash` keeps.
enum { BOXSTATE_CLASH = 1, BOXSTATE_SIDE = 2, BOXSTATE_OTHER_SIDE = 4 };

/// The record of a body: its size, its view, the keys that animate it, and the timer after which it goes.
///
/// Sizes and transforms are in design units and degrees; velocities and `GetBoxPos` are in metres. A set of records
/// (`CBoxs`) owns the record, Box2D's world the body, and each points at the other. Without a body the calls that need
/// one do nothing, and answer false or 0. During a step of the world they don't move or switch it either.
class CBox : public CTransInfoMgr {
public:
    CBox() = default;
    ~CBox() override;

    void InitBox() { m_pBody = nullptr; }
    void FreeBox() {}
    /// The record of a body, or null.
    static CBox* OfBody(b2Body* body);

    void SetBox(b2Body* body) { m_pBody = body; }
    void SetSize(CFPoint size) { m_cSize = size; }

    bool IsFixed() const { return m_pBody && m_pBody->GetType() == b2_staticBody; }
    bool IsUnFixed() const { return m_pBody && m_pBody->GetType() != b2_staticBody; }
    /// Takes part in the simulation.
    bool IsActive() const { return m_pBody && m_pBody->IsEnabled(); }
    bool IsAwake() const { return m_pBody && m_pBody->IsAwake(); }

    bool IsDelete() const { return IsAndAction(BOXACTION_DELETE); }
    void SetDelete(bool on) { InsertRemoveAction(BOXACTION_DELETE, on); }
    void DelDelete() { SetDelete(false); }

    /// With the mode on, the record shows its own transform, which is where the body was made. Before that, `MakeTrans`
    /// takes over where the body is:
    ///
    ///     box->MakeTrans();
    ///     box->AddTransInfoMgrScale(0.5, 2, 2);
    ///     box->SetTransform(true);
    ///     box->Play(0, 0, 0);  // at the end the record goes, and the body with it
    void SetTransform(bool on);
    void DelTransform() { SetTransform(false); }
    bool IsTransform() const { return IsAndAction(BOXACTION_TRANSFORM); }
    void MakeTrans();

    /// Sets the length in seconds, and doesn't start it.
    void SetTimer(double seconds) { m_tTimer.SetTimer(seconds); }
    /// Sets bits of the `Action` byte and starts the timer unless it runs. 1 when it now runs, or when all the bits
    /// were set already, which changes nothing.
    int PlayTimer(double rate, int action);
    int PlayTimer(double seconds, double rate, int action);
    /// Is fading out towards its removal.
    bool IsDelelePlayTime() const { return m_tTimer.IsTimer() && IsDelete(); }

    /// Not for static bodies.
    void SetClash(bool clash, bool side);
    /// Moves the body, keeping its angle, to a point (`absolute`) or by it, and wakes it; `deactivate` takes it out of
    /// the simulation for that moment, which drops its contacts.
    void MoveToBody(CFPoint point, bool absolute, bool deactivate);
    /// Metres a second.
    void SetVelocity(CFPoint velocity);
    void SetState(bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active);

    /// Metres.
    CFPoint GetBoxPos() const;
    float GetBoxRotate() const;
    CFRect GetBoxArea() const;

    /// PROCESS_ING, or PROCESS_END when the record is to be removed. A step of 0 does nothing and answers 0.
    int Update(double dt, bool loop = false) override;

    /// Fills the record of what is to be drawn, and answers its area. `count` gets the number of the body's corners, 0
    /// for circles and lines, and `vertices`, unless null, the corners: four while the transform mode is on, and up to
    /// 8 for a polygon. A chain, which no maker of `CBox2D` makes, can have more: ask for the count first.
    CFRect GetObjectView_Box(tagObjectView* view, tagVector3* vertices, int& count) const;

    b2Body* m_pBody = nullptr;
    tagTimer m_tTimer;
    CFPoint m_cSize;

private:
    void ViewFixture(b2Fixture const& fixture, tagObjectView& view, tagVector3* vertices, int& count) const;
};
