#pragma once

#include <initializer_list>
#include <string>

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Flax/FlaxMgr.h"

/// An ordered set of Flax animations, which it creates and owns: it places, plays, touches and publishes them together.
class CFlaxMgrs : public CTPairPVector<unsigned int, CFlaxMgr> {
public:
    CFlaxMgrs() { InitFlaxMgrs(); }

    /// Forgets the selection and the frame. The animations stay.
    void InitFlaxMgrs();
    void FreeFlaxMgrs() {}

    // The frame: the area that the layouts fill, the size of their pieces, and the LRTB edge towards which they scroll.

    virtual CFRect GetArea() const { return m_rcArea; }
    virtual void SetArea(CFRect area) { m_rcArea = area; }
    virtual CFPoint GetSize() const { return m_ptSize; }
    virtual void SetSize(CFPoint size) { m_ptSize = size; }
    virtual int GetEdge() const { return m_nEdge; }
    virtual void SetEdge(int edge) { m_nEdge = edge; }

    // The list: see CTPairPVector. A key that nobody sets is 0.

    void DelFlaxMgrs() { DelVector(); }
    int TotalFlaxMgrs() const { return TotalVector(); }
    bool IsUsableFlaxMgrs(int index) const { return IsUsableArray(index); }
    bool GetFlaxMgrsPtr(int index, CFlaxMgr** out) const { return GetVectorPtr(index, out); }
    int AddFlaxMgrs(CFlaxMgr** out) { return AddVector(out); }
    int AddFlaxMgrs(unsigned int key, CFlaxMgr** out) { return AddVector(key, out); }
    bool AddOverFlaxMgrs(int index, unsigned int key, CFlaxMgr** out) { return AddOverVector(index, key, out); }
    bool ChangeIDFlaxMgrs(int index, unsigned int key) { return ChangeID(index, key); }
    bool BeginFlaxMgrs(CFlaxMgr** out) { return VectorBegin(out); }
    bool NextFlaxMgrs(CFlaxMgr** out) { return VectorNext(out); }
    bool NextDelFlaxMgrs(CFlaxMgr** out) { return VectorDelNext(out); }
    /// The index under the cursor.
    int BeginFlaxMgrsToArray() const { return CurIterater(); }
    bool SwapFlaxMgrs(int a, int b) { return SwapVector(a, b); }
    bool MoveFlaxMgrs(int to, int from) { return MoveVector(to, from); }

    // Under the animation's own id.

    /// Returns the new index, or -1.
    int AddFlaxMgrsID(CFlaxMgr** out);
    /// Gives the animation at `index`, appending others until there is one.
    bool AddOverFlaxMgrsID(int index, CFlaxMgr** out);
    /// Returns the new COUNT, or -1.
    int AddFrontFlaxMgrsID(CFlaxMgr** out);

    // Copies of a set with its frame. `flip` holds VIEWFLIP_ bits and mirrors inside the area.

    void SetFlaxMgrs(CFlaxMgrs const* source);
    void SetFlaxMgrs(int flip, CFlaxMgrs const* source);
    /// Mirrors in place.
    void SetFlaxMgrs(int flip);

    // The selection is what the last touch hit, or what was set; -1 for nothing. Deleting animations doesn't adjust it.

    virtual int GetSelect() const { return m_nSelect; }
    virtual void SetSelect(int index) { m_nSelect = index; }
    bool IsSelect() const { return m_nSelect >= 0; }
    bool GetSelectFlaxMgr(CFlaxMgr** out) const { return GetVectorPtr(m_nSelect, out); }
    /// The ID byte of the selected animation's live key; 0 without a selection.
    int GetSelectID() const;

    void SetNonEnable(int index, bool on);
    void SetNonShow(int index, bool on);
    /// The index of the first animation with that Type byte, or -1.
    int FindType(int type) const;
    bool GetFlaxMgrsType(int type, CFlaxMgr** out) const { return GetVectorPtr(FindType(type), out); }

    // Types for the untyped animations, from 1 to `kinds`. Draws avoid the types that the set holds.

    /// The first gets `wanted`, unless an animation other than the one at `keep` has it. The types in `except`, which
    /// may be null, aren't drawn.
    void MakeType(int wanted, int kinds, int keep, CTVector<int> const* except);
    /// Takes the types that the set holds out of `wanted`, then hands out the rest, each once, and draws from there on.
    void MakeType(CTVector<int>* wanted, int kinds);

    // Transforms and moves of all. A parent must outlive the animations, or null detach them.

    void SetMatrix(CMatrix const* parent);
    void SetAffine(CAffine const* parent);
    void SetBaseFlaxMgr(CFlaxMgr const* parent);
    virtual void FlaxResetVec();
    void AddMovePos(CFPoint way);
    virtual void FlaxMgr(CFPoint way) { AddMovePos(way); }

    // Touches. Those of the first kind leave the move positions out, the Vec forms take the vertices.

    /// Select the first enabled animation that is hit, and return the selection.
    int Touch(CFPoint point);
    int TouchVec(CFPoint point);
    /// Whether the selected one is hit.
    bool TouchSelect(CFPoint point) const;
    bool TouchSelectVec(CFPoint point) const;
    /// The indexes that the last touch hit: one or none.
    CTVector<int> const& GetSelectList() const { return m_vSelect; }

    // Playing. The starts answer whether any animation plays.

    virtual bool Play(double time, int mode, int moveAct);
    bool PlayFrame(bool inverse, bool loop);
    bool PlayRate(bool inverse, bool loop);
    bool PlayFactor(bool inverse, bool loop);
    virtual void Stop();
    /// Steps every animation and deletes those that end a play with MOVEACT_DELETE. True while any plays.
    virtual bool Update(double dt);
    /// Steps the selected one alone and deletes nothing. The result is that of its update, or 0 when it has ended.
    virtual int UpdateSelect(double dt);
    /// Whether any plays.
    bool IsFlaxMgr();
    /// How many play.
    int TotalFlaxMgr() const;
    /// Clears every track, without stopping its player.
    void ClearFlaxMgr();
    /// The longest time that a track has left, in seconds.
    double MaxRunFlaxTime() const;

    // The row: animations of one size that scroll through the area towards the edge. See `CFPosInfo::MakePos` for its
    // lane. `gap` lies between neighbours; where size and gap make no step forward, none is added.

    /// Replaces the animations by a row that reaches past the far end. `entry` is the entry offset of the lane.
    void MakeArea(CFPoint entry, CFPoint gap);
    void MakeArea(CFRect area, CFPoint size, int edge, CFPoint entry, CFPoint gap);
    /// Scrolls towards the edge, whatever the sign of `velocity`, and returns the step taken.
    virtual CFPoint Update(double dt, CFPoint velocity);
    /// The same, followed by `CheckOverArea`.
    virtual CFPoint Update(double dt, CFPoint velocity, CFPoint gap);
    /// Moves all areas to where they are seen, deletes those that have left the area and fills the row up. True when
    /// any was added.
    bool CheckOverArea(CFPoint gap);

    // Other layouts

    /// Replaces the animations by `count` of the stored size, with top-left corners `step` apart.
    void MakeArea(int /*unused*/, int count, CFPoint origin, CFPoint step, CFPoint scale);
    /// Moves the animations to such places: at once for a time of 0, else by a key, which `play` starts.
    void ResetPosArea(double time, CFPoint origin, CFPoint step, bool play);

    // Frames out of stretched pictures, given by their sizes.

    /// The middle, then the left and the right end.
    bool MakeThreePieceLR(CFRect area, CFPoint endPicture, CFPoint middlePicture);
    /// The middle, then the top and the bottom end.
    bool MakeThreePieceTB(CFRect area, CFPoint endPicture, CFPoint middlePicture);
    /// The centre; the middles at the left, right, top and bottom; the corners at the top left, bottom left, top right
    /// and bottom right.
    bool MakeNinePiece(CFRect area, CFPoint cornerPicture, CFPoint topBottomPicture, CFPoint leftRightPicture,
                       CFPoint centrePicture);

    /// Makes the frame's area that around all animations, and returns it.
    CFRect Areas();
    /// Appends the areas that are usable.
    void GetAreas(CTVector<CFRect>* list) const;

    // View records, one for each animation. With `reverse` the first animation comes last. The result is the number of
    // animations, or 0 for a null group.

    int GetObjectViewTotal() const { return TotalVector(); }
    CFRect GetObjectView(int index, tagObjectView* view, tagVector3* vertices) const;
    int MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const;
    /// Appends to the group.
    int AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const;
    /// Fills the records from `at` on, appending what is missing; -1 appends all.
    int AddMakeObjectViewMgr(int at, CObjectViewMgr* group, bool reverse) const;
    /// The animations that play go to `playing`.
    int MakeObjectViewMgr(CObjectViewMgr* still, CObjectViewMgr* playing) const;
    /// Appends one record for the selected animation, which without one stays a default record.
    bool AddSelectMakeObjectViewMgr(CObjectViewMgr* group) const;
    /// The same in the record at `at`, appending others until there is one; -1 appends.
    bool AddSelectMakeObjectViewMgr(int at, CObjectViewMgr* group) const;

    // Files: see `CFlaxMgr`. False leaves the set, or the file, as it was, with one exception.

    /// Appends an animation and reads motion XML into it. When that fails, the new animation stays in the set.
    bool LoadFlashXmls(std::string const& path);
    bool SaveFlashs(std::string const& path) const;
    /// Replaces the animations, and makes the frame's area that around them.
    bool LoadFlashs(std::string const& path);

private:
    struct Piece;

    /// Null when there is none.
    CFlaxMgr* FlaxAt(int index) const { return IsUsableArray(index) ? (*this)[index].second.get() : nullptr; }
    template <class Copy>
    void CopySet(CFlaxMgrs const* source, Copy copy);
    template <class Test>
    int SelectWhere(Test isHit);
    template <class Start>
    bool StartAll(Start start);
    CFlaxMgr* AppendToRow(CFPoint corner);
    bool MakePieces(CFRect area, CFPoint end, CFPoint box, std::initializer_list<Piece> pieces);

    CTVector<int> m_vSelect;
    bool m_bPlaying = false;
    int m_nSelect = -1;
    CFRect m_rcArea;
    CFPoint m_ptSize;
    int m_nEdge = 0;
};
