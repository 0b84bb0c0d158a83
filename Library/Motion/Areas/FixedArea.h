#pragma once

#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Motion/Areas/MoveAreas.h"

/// Base messages of a carousel. Their payload is empty, and so is that of its AREAMESSAGE_SELECT.
enum {
    FIXEDMESSAGE_TOUCHDOWN = 0x400,  ///< A finger went down on the slot with that index.
    FIXEDMESSAGE_SHIFT = 0x10000,    ///< A shift has started; the value is the fixed move that is left.
};

/// A carousel: pages, the areas of this set, over a fixed row or column of slots. At rest page i stands in slot i, and
/// the one in the *base* slot counts as chosen. A fling or a tap on another slot shifts all pages by whole slots; one
/// page leaves and one enters, so that the types stay consecutive, from 1 to the make total and round again.
///
///     for (CFRect slot : slots) carousel.AddMakeArea(slot);
///     carousel.CreateFixedArea(packCount, pageSize, 0.2);
///     carousel.SetFixedType(-1, chosenPack + 1);
///
/// Then hand it the touches, a cancelled one as an up, and `Update` it every frame.
class CFixedArea : public CMoveAreas {
public:
    CFixedArea() { InitFixedArea(); }

    void InitFixedArea();
    void FreeFixedArea() {}

    /// The shifts still to run: positive towards the first slot, negative towards the last.
    virtual int GetFixedMove() const { return m_nFixedMove; }
    virtual void SetFixedMove(int shifts) { m_nFixedMove = shifts; }
    /// The number of page types.
    virtual int GetMakeTotal() const { return m_nTypeCount; }
    virtual void SetMakeTotal(int total) { m_nTypeCount = total; }
    /// The index of the base slot.
    virtual int GetBaseArray() const { return m_nBaseIndex; }
    virtual void SetBaseArray(int index) { m_nBaseIndex = index; }
    /// Seconds.
    virtual double GetShiftTime() const { return m_dShiftTime; }
    virtual void SetShiftTime(double time) { m_dShiftTime = time; }
    /// The size of every page's rectangle; its scale fits it to its slot.
    virtual CFPoint GetMakeSize() const { return m_ptPageSize; }
    virtual void SetMakeSize(CFPoint size) { m_ptPageSize = size; }
    /// The rectangle around all slots.
    virtual CFRect GetMakeArea() const { return m_rcBounds; }
    virtual void SetMakeArea(CFRect area) { m_rcBounds = area; }

    // Slots

    int AddMakeArea(CFRect slot) { return m_vSlots.AddVector(slot); }
    /// The pages stay.
    void DelMakeArea() { m_vSlots.DelVector(); }
    int TotalMakeArea() const { return m_vSlots.TotalVector(); }
    bool GetMakeArea(int index, CFRect& slot) const { return m_vSlots.GetVector(index, slot); }
    /// Where one more slot would lie before the first, and after the last. A single slot gives itself.
    CFRect PrevMakeArea() const;
    CFRect NextMakeArea() const;

    // Pages

    void CreateFixedArea(int total, CFPoint size, double time);
    /// Appends a page for each slot, to a set that should be empty, and makes the middle slot the base.
    void AreaToFixedArea();
    /// Gives `type` to the base page and the neighbouring types to the others. A `base` of -1 keeps the base slot.
    void SetFixedType(int base, int type);
    /// The page in the base slot; during a shift the one that is coming there.
    bool GetBaseMoveArea(CMoveArea** out) const { return GetMoveAreasPtr(BasePage(), out); }
    /// 0 without a base page.
    int GetBaseType() const;
    bool IsBaseSelect() const { return IsBaseSelect(GetSelect()); }
    bool IsBaseSelect(int index) const { return index == m_nBaseIndex; }

    // One shift towards the first slot (Prev) or the last (Next). Refused while a page moves or a finger is down.

    /// Also refused while shifts are pending.
    void ShiftPrev();
    void ShiftNext();
    /// The pages stand still for `hold` seconds, and then move for `time` seconds.
    void ShiftPrev(double time, double hold) { Shift(kTowardsFirst, time, hold); }
    void ShiftNext(double time, double hold) { Shift(kTowardsLast, time, hold); }

    using CMoveAreas::Update;
    /// Moves the pages, and starts a pending shift once they rest. False in the frame that does so.
    bool Update(double dt) override;

    // Touch

    /// Empties the select list, and gives the first slot that holds the point, or -1.
    int FindSelect(CFPoint point);
    /// Selects that slot and reports it.
    int Select(CFPoint point);
    bool IsTouch() const { return m_cTouch.IsTouch(); }
    /// These answer with the TOUCHEVENT_ bits of `CTouch`, or 0 when they refuse. A down is refused during shifts.
    virtual int TouchDown(CFPoint point, double time, double time2);
    virtual int TouchMove(CFPoint point, double time, double time2);
    virtual int TouchUp(CFPoint point, double time, double time2);

private:
    /// The sign that the fixed move has.
    enum Direction { kTowardsFirst = 1, kTowardsLast = -1 };

    int BasePage() const;
    CFPoint ScaleIn(CFRect slot) const;
    void PlacePage(CMoveArea& page, CFRect slot) const;
    void MovePage(CMoveArea& page, CFRect from, CFRect to, double time, double hold, int moveAct) const;
    /// The type after (+1) or before (-1) that one.
    int WrapType(int type, int step) const;
    void Shift(Direction direction, double time, double hold);
    void StartPendingShift(double hold);
    int ShiftsOfFling(float speed) const;

    CTouch m_cTouch;
    int m_nFixedMove;
    int m_nTypeCount;
    int m_nBaseIndex;
    double m_dShiftTime;
    CFPoint m_ptPageSize;
    CFRect m_rcBounds;
    CTVector<CFRect> m_vSlots;
};
