#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Motion/Areas/MoveArea.h"
#include "Library/Motion/MotionCodes.h"

class CObjectViewMgr;

/// The base message that tells of a hit. Its value is the index selected.
enum { AREAMESSAGE_SELECT = 2 };

/// An ordered set of move areas, which it creates and owns: it finds the area under a finger, plays the areas' tracks,
/// keeps a scrolling row of them filled, and publishes them as view records.
///
/// It reports AREAMESSAGE_SELECT, MOTIONMESSAGE_ADD and MOTIONMESSAGE_REMOVE to its delegate, with the area's index as
/// the value and its id in both halves of the payload. Reports go out in the middle of a walk: the receiver may walk
/// the set, but should not add to it or delete from it.
class CMoveAreas : public CTPairPVector<unsigned int, CMoveArea>, public virtual CBase {
public:
    CMoveAreas() = default;

    /// Forgets the selection and the set-up of the row. The areas stay.
    void InitMoveAreas();
    void FreeMoveAreas() {}
    /// Clears the selection and all tracks. The areas stay.
    void ClearMoveAreas();

    // The list: see CTPairPVector. A key that nobody sets is 0.

    int AddMoveAreas(CMoveArea** out) { return AddVector(out); }
    int AddMoveAreas(unsigned int key, CMoveArea** out) { return AddVector(key, out); }
    bool AddOverMoveAreas(int index, CMoveArea** out) { return AddOverVector(index, out); }
    void DelMoveAreas() { DelVector(); }
    bool DelMoveAreas(int first, int last) { return DelVector(first, last); }
    int TotalMoveAreas() const { return TotalVector(); }
    bool GetMoveAreasPtr(int index, CMoveArea** out) const { return GetVectorPtr(index, out); }
    bool GetMoveAreasPtr(int index, unsigned int& key, CMoveArea** out) const { return GetVectorPtr(index, key, out); }
    bool ChangeIDMoveAreas(int index, unsigned int key) { return ChangeID(index, key); }
    bool BeginMoveAreas(CMoveArea** out) { return VectorBegin(out); }
    bool BeginMoveAreas(unsigned int& key, CMoveArea** out) { return VectorBegin(key, out); }
    bool NextMoveAreas(CMoveArea** out) { return VectorNext(out); }
    bool NextMoveAreas(unsigned int& key, CMoveArea** out) { return VectorNext(key, out); }
    bool NextDelMoveAreas(CMoveArea** out) { return VectorDelNext(out); }
    bool NextDelMoveAreas(unsigned int& key, CMoveArea** out) { return VectorDelNext(key, out); }
    /// The index under the cursor.
    int BeginMoveAreasToArray() const { return CurIterater(); }

    /// Appends an area under its own id and reports it. Returns its index, or -1.
    int AddMoveAreasID(CMoveArea** out);
    /// The same at the front. Returns the new COUNT, or -1.
    int AddFrontMoveAreasID(CMoveArea** out);

    bool SetNonEnable(int index, bool on);
    bool SetNonShow(int index, bool on);
    /// The index of the first area with that Type byte, or -1.
    int FindType(int type) const;
    bool GetMoveAreasType(int type, CMoveArea** out) const { return GetVectorPtr(FindType(type), out); }

    // The selection is what the last search hit, -1 for nothing. Deleting areas doesn't adjust it.

    virtual int GetSelect() const { return m_nSelect; }
    virtual void SetSelect(int index) { m_nSelect = index; }
    void ClearSelect();
    bool GetSelectMoveArea(CMoveArea** out) const { return GetVectorPtr(m_nSelect, out); }
    /// 0 without a selection.
    int GetSelectType() const;
    /// All indexes that the last search hit.
    CTVector<int> const& GetSelectList() const { return m_vSelect; }

    // Searches, by the area's test of the same name. Each hit is selected and reported; the result is the selection.

    // The first enabled area that is hit.
    int Touch(CFPoint point);
    int Contacts(CFPoint point);
    int TouchVec(CFPoint point);
    int CrossLine(CFPoint a, CFPoint b);

    // All areas that are hit, enabled or not, so the result is the LAST one. `type` is a Type byte.
    int Clash(CFRect rect);
    int Clash(int type, CFRect rect);
    int Clash(CFRect rect, float share);
    int Clash(int type, CFRect rect, float share);
    int ClashVec(tagVector3 const* quad);
    int ClashVec(int type, tagVector3 const* quad);

    // The first area that is hit, enabled or not. These leave the select list alone.
    int AreaInW(float x);
    int AreaInH(float y);
    int AreaIn(CFPoint point);

    // Tracks

    /// Steps every track and deletes the areas that end one played with MOVEACT_DELETE. True while any plays.
    virtual bool Update(double dt);
    /// Whether any track plays.
    bool IsTransInfoMgr();
    /// The same, but once true it stays so until `Update`, `IsTransInfoMgr` or `ClearTransInfoMgr` finds otherwise.
    bool IsMove() { return m_bMoving || IsTransInfoMgr(); }
    /// How many tracks play.
    int TotalTransInfoMgr() const;
    /// The longest time that a track has left, in seconds.
    double MaxRunTransInfoTime() const;
    /// Clears every track, without stopping its player.
    void ClearTransInfoMgr();

    // The row: areas of one size that scroll through a rectangle towards an LRTB edge. See `CFPosInfo::MakePos` for
    // its lane. `gap` lies between neighbours; where size and gap make no step forward, no area is added.

    virtual CFRect GetArea() const { return m_rcRowArea; }
    virtual void SetArea(CFRect area) { m_rcRowArea = area; }
    virtual CFPoint GetSize() const { return m_ptSlotSize; }
    virtual void SetSize(CFPoint size) { m_ptSlotSize = size; }
    virtual int GetEdge() const { return m_nEdge; }
    virtual void SetEdge(int edge) { m_nEdge = edge; }

    /// Replaces the areas by a row that reaches past the far end. `entry` is the entry offset of the lane, not a point.
    void MakeArea(CFPoint entry, CFPoint gap);
    void MakeArea(CFRect area, CFPoint size, int edge, CFPoint entry, CFPoint gap);
    /// Replaces the areas by `count` of the stored size, with top-left corners `step` apart. They are turned by one
    /// degree.
    void MakeArea(int type, int count, CFPoint origin, CFPoint step, float scaleX, float scaleY);
    /// Scrolls towards the edge, whatever the sign of `velocity`, and returns the step taken.
    virtual CFPoint Update(double dt, CFPoint velocity);
    /// The same, followed by `CheckOverArea`.
    virtual CFPoint Update(double dt, CFPoint velocity, CFPoint gap);
    virtual void MoveArea(CFPoint offset);
    /// Reports and deletes the areas that have left the rectangle, and fills the row up with untyped ones that take the
    /// contact size of the last. All new areas but the last are reported. True when any was added.
    bool CheckOverArea(CFPoint gap);

    // Types for the untyped areas, from 1 to `kinds`. Draws avoid the types that the set holds.

    /// The first gets `want`, unless an area other than the one at `keep` has it. Each type drawn goes to two areas in
    /// a row. The types in `except`, which may be null, aren't drawn.
    void MakeType(int want, int kinds, int keep, CTVector<int> const* except);
    /// Takes the types that the set holds out of `wanted`. The first one left goes to ALL untyped areas; without one,
    /// each gets a draw of its own.
    void MakeType(CTVector<int>* wanted, int kinds);

    // Bounds

    /// The rectangle around all rectangles, and that around all contact rectangles.
    CFRect Areas() const;
    CFRect Contacts() const;
    /// Append the rectangles, or the contact rectangles, of the areas that are usable.
    void GetAreas(CTVector<CFRect>* list) const;
    void GetContacts(CTVector<CFRect>* list) const;

    // View records, one for each area. With `reverse` the first area comes last. The result is the number of areas,
    // or 0 for a null group.

    int GetObjectViewTotal() const { return TotalVector(); }
    CFRect GetObjectView(int index, tagObjectView* view, tagVector3* corners) const;
    int MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const;
    /// Appends to the group.
    int AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const;
    /// The areas whose track plays go to `moving`.
    int MakeObjectViewMgr(CObjectViewMgr* still, CObjectViewMgr* moving) const;

protected:
    /// Null when there is none.
    CMoveArea* AreaAt(int index) const { return IsUsableArray(index) ? (*this)[index].second.get() : nullptr; }

    CTVector<int> m_vSelect;

private:
    enum class Search { FirstEnabled, All, FirstUnlisted };

    template <class Test>
    int SelectWhere(Search search, Test isHit);
    CMoveArea* AppendToRow(CFPoint corner);
    void Report(unsigned int code, int value, CMoveArea const& area);

    bool m_bMoving = false;
    int m_nSelect = -1;
    CFRect m_rcRowArea;
    CFPoint m_ptSlotSize;
    int m_nEdge = 0;
};
