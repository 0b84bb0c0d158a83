#pragma once

#include <optional>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Motion/Touch/PosProcess.h"
#include "Library/View/EdgeAlignUnit.h"

/// How a row of units behaves. UNITSMOVE_FREE is the absence of all other bits.
enum UNITSMOVE {
    UNITSMOVE_FREE = 0,         ///< Stays where it is let go, within its limits.
    UNITSMOVE_UNITAREA = 1,     ///< The area gets the first unit's size, and a drag leaves no part of it bare.
    UNITSMOVE_CENTERSTART = 2,  ///< Begins with the unit nearest the area's centre in that centre.
    UNITSMOVE_OFF = 4,          ///< Not set up: lays nothing out and starts no move.
    UNITSMOVE_PAGE = 8,         ///< A fast swipe turns to the next unit.
    UNITSMOVE_AXIS = 0x10,      ///< The first move of each touch chooses the axis.
    UNITSMOVE_NOMOVE = 0x20,    ///< Nothing slides: a release steps to the next unit at once.
    UNITSMOVE_WRAP = 0x40,      ///< With that: from the last unit to the first, and back.
};

/// What `CUnits_Move::OnProcess` answers; 0 for a row at rest.
enum { UNITSPROCESS_ARRIVED = 1, UNITSPROCESS_MOVED = 0x10000 };

/// `CUnits_Move` without its units, which it knows by their indexes.
class CUnitRow {
public:
    virtual ~CUnitRow() = default;

    // Setting up

    /// Back to the values of a new row. Placement and touch stay.
    void InitUnits_Move();
    /// `mode` holds UNITSMOVE_ bits; the rest is for `tagPosInfo::SetPosInfo`. The layout begins where the first unit
    /// stands, so place that before. The area takes the first unit's size across the row, if it has any.
    void SetPlayPosInfo(int mode, CFPoint pos, CFPoint gap, int edge, int flags, float width, float height);
    void SetMinMoveTime(double seconds) { m_dMinMoveTime = seconds; }
    bool IsPlayUnits_Move() const { return m_cPosProcess.IsProcess(); }

    // Layouts return the size of the content, and (0, 0) for an empty row or one that is off.

    CFPoint SetPos(tagPosInfo* info, CFPoint offset);
    /// Makes the unit at `index`, or the nearest there is, the active one, and puts it at the area's top-left corner.
    CFPoint SetPosArray(int index, CFPoint offset);

    /// Appends the index and rectangle of each unit that has an area, or with `clip` of each that is seen. Returns the
    /// length of the list.
    int MakeArea(CTPairVector<int, CFRect>* list, bool clip) const;
    /// Makes the unit nearest the area's centre the active one, and returns its index.
    int FindActiveUnit();

    // How far the row has to move

    /// For a release with the fling `move`, or with (0, 0) to snap. May change the active unit.
    virtual CFPoint PlayUnitPos(CFPoint move, bool absolute);
    /// To centre a unit.
    virtual CFPoint PlayUnitPos(int index);
    /// For a finger's `step` along the row: less of it beyond the limits. Nothing where they hold.
    std::optional<CFPoint> DragStep(CFPoint step) const;
    /// Steps to the next unit in the direction of the last swipe, at once.
    virtual void NoMovePos();

    // Timed moves. False when there is nothing to move. A time of 0 is worked out from the way and the velocity, and a
    // velocity of 0 is that of `gtResizeInfo`.

    /// Centres a unit, which becomes the active one.
    virtual bool PlayUnits_Move(int index, float velocity, double time);
    /// Snaps.
    virtual bool PlayUnits_Move(float velocity, double time);
    virtual bool PlayUnits_Move(CFPoint move, bool absolute, float velocity, double time);
    /// Stops where the units are.
    virtual void StopUnits_Move();
    /// Goes on with what `PauseUnits_Move` has stopped.
    virtual void ResumeUnits_Move();
    virtual void PauseUnits_Move();

    /// Where touches count.
    virtual CFRect TouchArea();
    /// One step: UNITSPROCESS_MOVED or UNITSPROCESS_ARRIVED; 0 for a row at rest.
    virtual int OnProcess(double dt);
    /// These answer the bits of `CTouch`, with TOUCHEVENT_TAKEN for what the row has used. With an id, one finger holds
    /// the row from its down to its up.
    virtual int OnTouch(int phase, CFPoint point, double time, double time2);
    virtual int OnTouch(int id, int phase, CFPoint point, double time, double time2);
    /// Drops the touch under way; a row that was dragged snaps.
    virtual void OnTouchClear();
    /// Moves all units by `move`, or the first to it (absolute), and returns the step taken.
    virtual CFPoint OnMoveProcess(CFPoint move, bool absolute);

    CPosProcess m_cPosProcess;  ///< The placement, and the clock of its moves.
    CTouch m_cTouch;
    CFPoint m_cContentSize;  ///< Of the units as laid out, with the gaps.
    int m_nMoveType = UNITSMOVE_OFF;
    double m_dMovePow = 0;  ///< The easing of the moves: see `tagProcess::SetPow`.
    double m_dMinMoveTime = 0;
    float m_fMoveVelocity = 0;  ///< Of the moves that a release starts, per second.
    int m_nActiveUnit = 0;      ///< The index of the unit on which the row has settled.
    bool m_bTouchMove = false;  ///< The touch under way has moved.
    bool m_bDownPlay = false;   ///< It went down on a moving row.
    bool m_bPageMove = false;   ///< The last swipe has turned to another unit.

private:
    virtual int UnitCount() const = 0;
    virtual bool HasUnitArea(int index) const = 0;
    virtual CFRect UnitArea(int index) const = 0;
    virtual CFPoint MoveUnit(int index, CFPoint move, bool absolute) = 0;
    // See `CEdgeAlignUnit`.
    virtual CFPoint LayOut(tagPosInfo const* info, CFPoint offset) = 0;
    virtual CFPoint LayOutFrom(int index, CFPoint point) = 0;

    /// Puts the placement where the first unit stands. It is off after every stop of the clock, which adds the way of
    /// the last move to it once more.
    void Anchor();
    bool HasMode(int bits) const { return (m_nMoveType & bits) != 0; }
    /// Measures along the row, unless each touch chooses the axis.
    bool IsAligned() const { return !HasMode(UNITSMOVE_AXIS); }
    bool HasUnit(int index) const { return index >= 0 && index < UnitCount(); }
    /// The index of the first unit that has an area, or the count. The others take its step.
    int FindLeader() const;

    CFPoint SnapPos();
    CFPoint GlidePos(CFPoint move, bool absolute);
    CFPoint TurnPagePos();
    /// The way that centres the unit at `index`.
    CFPoint CentrePos(int index) const;
    /// Where the last swipe leads: 1 to the next unit, -1 to the one before, 0 across the row.
    int SwipeStep() const;
    bool StartMove(CFPoint way, float velocity, double time);
    bool LetGo(CFPoint move, bool absolute, float velocity, double time);
    int UseTouch(int event);
    void ChooseAxis();
};

/// A row of units, such as pages or widgets, that follows the finger, and then glides, turns a page or snaps.
///
///     row.AddUnits_Move(month, page);  // for each; the first one has been placed
///     row.SetPlayPosInfo(UNITSMOVE_CENTERSTART | UNITSMOVE_PAGE, pos, gap, LRTB_LEFT | LRTB_TOP,
///                        POSINFO_BEGIN | POSINFO_HORIZONTAL, 480, 676);
///
/// Then hand it the touches, and call `OnProcess` once a step. It doesn't own the units. T has `IsAreaView()`,
/// `GetAreaView()` and `OnMoveView(move, absolute)`, which returns the step taken; all in design units.
template <class K, class T>
class CUnits_Move : public CTPairVector<K, T*>, public CUnitRow {
public:
    CUnits_Move() { InitUnits_Move(); }
    ~CUnits_Move() override { FreeUnits_Move(); }

    void FreeUnits_Move() { DelUnits_Move(); }
    int AddUnits_Move(K key, T* unit) { return this->AddVector(key, unit); }
    /// Returns the new count, not an index.
    int AddFrontUnits_Move(K key, T* unit) { return this->AddFrontVector(key, unit); }
    bool ChangeIDUnits_Move(int index, K key) { return this->ChangeID(index, key); }
    bool GetIDUnits_Move(int index, K& key) const { return this->GetID(index, key); }
    void DelUnits_Move() { this->DelVector(); }
    int TotalUnits_Move() const { return this->TotalVector(); }
    CTPairVector<K, T*>* GetUnits_MoveVector() { return this; }

    // By the first unit with the key. Without one: (0, 0) or false.

    CFPoint SetPosID(K key, CFPoint offset) {
        int const index = this->FindBeginVector(key);
        return index < 0 ? CFPoint() : SetPosArray(index, offset);
    }
    virtual bool PlayUnits_MoveID(K key, float velocity, double time) {
        int const index = this->FindBeginVector(key);
        return index >= 0 && PlayUnits_Move(index, velocity, time);
    }

private:
    int UnitCount() const override { return this->TotalVector(); }
    bool HasUnitArea(int index) const override { return (*this)[index].second->IsAreaView(); }
    CFRect UnitArea(int index) const override { return (*this)[index].second->GetAreaView(); }
    CFPoint MoveUnit(int index, CFPoint move, bool absolute) override {
        return (*this)[index].second->OnMoveView(move, absolute);
    }
    CFPoint LayOut(tagPosInfo const* info, CFPoint offset) override {
        return CEdgeAlignUnit<K, T>::SetPos(this, info, offset);
    }
    CFPoint LayOutFrom(int index, CFPoint point) override {
        tagPosInfo const& info = m_cPosProcess;
        return CEdgeAlignUnit<K, T>::SetPos(this, index, point, info.m_ptGap, info.m_nEdge, info.m_nFlags);
    }
};
