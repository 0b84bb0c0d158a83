#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/Velocity.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Range.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/MotionCodes.h"
#include "Library/Motion/Shapes/TypeChoice.h"

class CMotion;
class CMotionArea;
class CObjectViewMgr;
struct tagObjectView;
struct tagVector3;

/// A scrolling strip's lane, and how far its front area has come.
struct tagMotionStrip : tagAreaRow {
    CFPoint progress;  ///< Along the lane the share of one step, 0 to 1.
    CFPoint progressChange;
};

/// A set of moving shapes, keyed by their ids, that it spawns, steps, drags and removes. It does not own them: see
/// `CTMotionMgr`.
///
/// The owner makes itself the delegate, sets area, sizes and ranges, and calls one update each game step. What happens
/// comes back as MOTIONMESSAGE reports, first to the owner and then to the manager's own `BaseMessage`. Unless said
/// otherwise a report on a member has its index as value and (id, key) as payload, and comes while the member is still
/// listed. A receiver may search the reporting manager, but must not add to it or remove from it.
///
/// A `rate` from 0 to 1 picks that place in a range or table, and a negative one draws at random. Types count from 1;
/// tables by type use entry type - 1. Times are seconds, and sides are LRTB flags.
class CMotionMgr : public CTPairVector<unsigned int, CMotion*>, public CTypeChoice, public virtual CBase {
public:
    using AreaList = CTPairPVector<unsigned int, CMotionArea>;

    /// In place of a position: take the drawn one.
    static constexpr CFPoint kNoPos{-1, -1};
    /// An appear time with which no member ever becomes due.
    static constexpr double kNeverAppear = -1;

    CRangeFactor m_cFactor;      ///< Where new members are placed.
    CRangeVelocity m_cVelocity;  ///< How they move. The friction becomes their pace.
    CMaxMin m_cAppearTime;
    tagProcess m_tAppear;  ///< At its end a new member is due.
    CFPoint m_ptSize;      ///< Of a member whose type has no size, and of the cells of area grids.
    CFPoint m_ptContact;
    int m_nEdge;      ///< The anchor of new members, and the side towards which a strip scrolls.
    double m_dTimer;  ///< The length that a new member's timer gets. It is not started.
    CFRect m_rtArea;
    CMotion* m_pTouch;  ///< The member under the finger, or null.
    tagMotionStrip m_cStrip;
    CTVector<tagType> m_vAppearType;  ///< The types that `AppearType` has yet to make.
    CFPoint m_ptUPos;                 ///< Where spawned members appear, or kNoPos.
    // Eigen worth and full amount of a member whose type has none. Two zeros leave its own.
    float m_fEigen;
    float m_fEigenFull;
    CTVector<CFPoint> m_vTypeSize;
    CTPairVector<float, float> m_cTypeEigen;           ///< Worth and full amount.
    int m_nMoveEdge;                                   ///< Where the members travel. 0 turns the travel order off.
    CTDArray<int> m_cTypeCount;                        ///< Members of each type, as of the last full step.
    CTPairVector<unsigned int, CFPoint> m_cEdgeOrder;  ///< The travel order: ids and positions, foremost first.

    CMotionMgr();
    ~CMotionMgr() override;

    void InitMotionMgr();
    void FreeMotionMgr() {}

    // Hooks for managers that own their members. Here both do nothing and answer -1.

    /// Makes a bare member and returns its index.
    virtual int AddUMotionMgr();
    /// Destroys the object of a member that is being removed.
    virtual int DelUMotionMgr(unsigned int id);

    // Settings

    void SetArea(CFRect area) { m_rtArea = area; }
    void SetSize(CFPoint size, CFPoint contact);
    void SetEdge(int edge) { m_nEdge = edge; }
    void SetUPos(CFPoint pos) { m_ptUPos = pos; }
    void SetEigen(float worth, float full);
    /// For the next type that has none.
    void AddTypeSize(CFPoint size);
    void DelTypeSize();
    /// For the next type that has none.
    void AddTypeEigen(float worth, float full);
    void DelTypeEigen();
    // These take the entry, not the type.
    bool GetTypeEigen(int entry, float& worth, float& full) const;
    bool GetTypeEigenValue(int entry, float& worth) const;
    int GetTypeCnt() const { return m_cRandom.TotalRandom(); }
    /// Draws the next placement. Above 1 the last one stays.
    void SetFactor(float rate);
    /// Draws the next velocity; above 1 the last one stays. `direct` draws a speed from the x range, whatever the
    /// rate, and takes the y range as the direction.
    void SetVelocity(float rate, bool direct);
    /// Restarts the appear clock with a time drawn from the table's row at that rate, or from its first row when
    /// negative. Above 1, or without a table, `time` is seconds, and 0 keeps the length. See also kNeverAppear.
    bool SetAppearTime(double time);
    bool SetAppear(double seconds);
    /// A preset for trying things out.
    void ExampleSetting();
    /// Empties the appear times, the appear queue and the tables by type.
    void ClearSetting();

    // Bookkeeping. The forms without arguments turn it on; a walk calls the others for each member, and index 0
    // starts it afresh.

    /// Sets `m_nMoveEdge` from a drawn velocity, and returns it.
    int MakeMoveEdge();
    void MakeMoveEdge(int index, CMotion* member);
    void MakeMoveType();
    void MakeMoveType(int index, CMotion* member);

    // Adding a shape. What is not given is drawn at `rate`, or is the next type; the bits of `state` and `action` join
    // the shape's own. Each reports MOTIONMESSAGE_ADD and returns the index, or -1 for null.

    int AddMotionMgr(CMotion* motion, int type, float rate, bool direct, int state, int action);
    int AddMotionMgr(CMotion* motion, float rate, bool direct, int state, int action);
    int AddMotionMgr(CMotion* motion, int type, CFPoint pos, float rate, bool direct, int state, int action);
    int AddMotionMgr(CMotion* motion, CFPoint pos, float rate, bool direct, int state, int action);
    int AddMotionMgr(CMotion* motion, int type, CFPoint pos, CFPoint velocity, float rate, int state, int action);
    /// The member covers `area`, whatever the size of its type.
    int AddMotionMgr(CMotion* motion, int type, CFRect area, CFPoint velocity, float rate, int state, int action);
    int AddMotionMgr(CMotion* motion, int type, CFPoint pos, float speed, CFPoint direction, float rate, int state,
                     int action);
    int AddMotionMgr(CMotion* motion, int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                     CFPoint gravity, int state, int action);
    int AddMotionMgr(CMotion* motion, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                     CFPoint gravity, int state, int action);
    // The member glides from one point to the other in `time`.
    int AddMotionMgr(CMotion* motion, int type, double time, CFPoint from, CFPoint to, int state, int action);
    int AddMotionMgr(CMotion* motion, double time, CFPoint from, CFPoint to, int state, int action);

    // Spawning: the same for a member from `AddUMotionMgr`. The forms with a rate restart the appear clock, and draw
    // the velocity at random whatever the rate.

    int AddMotionMgr(double rate);
    /// The member takes the whole type word. `pos` may be kNoPos.
    int AddMotionMgr(tagType type, CFPoint pos, double rate);
    int AddMotionMgr(CFPoint pos, float scale, float rotate, CFPoint velocity, float friction, CFPoint gravity);
    /// Makes the member that is due at the end of the appear clock.
    virtual void UpdateMotionMgr(double rate);

    /// Gives a shape the size and eigen amount of a type, and the contact size.
    void SetMotionMgr_SizeEigen(CMotion* motion, int type);
    void SetMotionMgr_SizeEigen(CMotion* motion, int type, CFPoint size, int anchor);
    void SetMotionMgr_Eigen(CMotion* motion, int type);

    // Removing without a report and without `DelUMotionMgr`

    bool DelMotionMgr(int index);
    bool DelMotionMgrID(unsigned int id);
    void DelMotionMgr();

    // Reading

    bool GetMotionMgr(int index, CMotion*& member) const { return GetVector(index, member); }
    bool GetMotionMgr(int index, CFRect& area) const;
    int TotalMotionMgr() const { return TotalVector(); }
    bool IsEmptyMotionMgr() const { return IsEmpty(); }
    /// Whether any member has a velocity.
    bool IsMoveMotionMgr() const;
    /// The rectangle around all members.
    CFRect AreaMotionMgr() const;

    // Runs. `Clear`, `Play` and `Stop` drop all members, as `DelMotionMgr` does.

    virtual void Clear();
    /// An `appearTime` of 0 is drawn from the table's first row. Returns kMotionPlaying.
    virtual int Play(double appearTime, int event);
    /// Restarts an appear clock that is not running; plays anew when it has no length.
    virtual void RePlay();
    virtual void Pause();
    virtual void Resume();
    /// Returns 0.
    virtual int Stop(int event);

    // Stepping. A member whose bomb goes off is removed if it has all the action bits of `bombMask`.

    /// Moves the members, and removes those that end or bomb.
    void UpdateOnly(double dt, int bombMask);
    /// The full step: also removes those beyond `outSides` of the area, bounces them off its `clashSides`, and keeps
    /// the books.
    void UpdateMotion(double dt, int outSides, int clashSides, int bombMask);
    /// `UpdateMotion` and `Appear`, both only while the appear clock runs.
    void UpdateAppear(double dt, double rate, int outSides, int clashSides, int bombMask);
    /// Steps the appear clock and reports its end; with `make` a new member follows.
    void Appear(double dt, double rate, bool make);
    /// Steps the appear clock; at its end the first type of the appear queue is made at `pos`.
    void AppearType(double dt, double rate, CFPoint pos);

    // Touch. Reports on the taken member after TOUCHDOWN have the value 0 and the payload (id, 0). A member dragged out
    // of `bounds` is removed.

    /// Takes the first member under the point.
    virtual void TouchDown(CFPoint point, bool drag);
    virtual void TouchMove(CFPoint point, CFRect bounds);
    /// Dropping a dragged member is reported as MOTIONMESSAGE_BOMB.
    virtual void TouchUp(CFPoint point, CFRect bounds, bool unused);

    // Views

    int GetObjectViewTotal() const { return TotalMotionMgr(); }
    /// Returns the record's area; an empty one without a member or a record. `corners` is optional.
    CFRect GetObjectView(int index, tagObjectView* view, tagVector3* corners);
    /// One record for each member. Returns their number.
    int MakeObjectViewMgr(CObjectViewMgr* group, bool reverse);

    // Contact. Each is reported as MOTIONMESSAGE_ADDEIGEN with the payload (own id, other id), by both managers where
    // there are two. Members on their way to deletion touch nothing. `action` is played for `time` on a shape that does
    // not have it yet. The other shape must outlive the reports.

    /// Plays the action on each member that touches. True when there was one.
    bool Contact(CMotion* other, bool sameType, double time, int action);
    void Contact(CMotionMgr* others, bool sameType, double time, int action);
    /// Each of the two takes in the other's worth. One that is full then gets the action and is reported as
    /// MOTIONMESSAGE_EIGENFULL: `other` with the value 0 and the payload (member's id, its id).
    bool ContactEigen(CMotion* other, bool sameType, double time, int action);
    void ContactEigen(CMotionMgr* others, bool sameType, double time, int action);

    // Area grids: cells of `m_ptSize`, `gap` apart, which `list` owns and which are members too. Each `MakeArea` first
    // drops all members and empties the list. A null list does nothing.

    /// Lays a strip that scrolls towards `m_nEdge` at the velocity drawn last. See `CFPosInfo::MakePos` for `offset`.
    virtual void MakeArea(AreaList* list, CFPoint gap);
    virtual void MakeArea(CFPoint offset, AreaList* list, CFPoint gap);
    /// Lays a still row along the top or a column along the left side, whose last cell touches `edge`.
    virtual void MakeArea(int edge, int count, AreaList* list, CFPoint gap);
    /// Returns the new member's index, or -1.
    virtual int AddArea(CFPoint center, AreaList* list);
    /// Removes the cells that have left the area and fills the strip up again. True when one was removed. Each is
    /// reported as MOTIONMESSAGE_OVERAREA with the payload (key of the strip's first cell, own id).
    virtual bool CheckOverArea(AreaList* list, CFPoint gap);
    /// The same for a strip of members from `AddUMotionMgr`, reported as MOTIONMESSAGE_REMOVE.
    virtual bool CheckOverArea(CFPoint gap);
    /// Puts members that have left the area just outside the side they came from. True when there was one.
    virtual bool ResetArea();
    /// The same with every member taken to have this size.
    virtual bool ResetArea(CFPoint size);

private:
    /// A place in the list, noted before any report: after one, `motion` is good only while `Holds` says so.
    struct Member {
        int index = -1;
        unsigned int key = 0;
        unsigned int id = 0;
        CMotion* motion = nullptr;
    };
    struct Launch;

    /// Without a motion when there is none.
    Member MemberAt(int index) const;
    bool Holds(Member const& member) const;
    void Report(unsigned int code, Member const& member);
    /// Reports a member, has its object destroyed and unlists it.
    void Remove(unsigned int code, Member const& member);
    void Remove(unsigned int code, int value, tagHyperUInt payload, Member const& member);
    /// Calls `visit(Member)` for each member, which returns true when it has removed that one.
    template <class Visit>
    void Walk(Visit visit) {
        for (int index = 0; index < TotalVector();) {
            Member const member = MemberAt(index);
            if (!member.motion || !visit(member)) ++index;
        }
    }

    int Add(CMotion* motion, Launch const& launch);
    void Start(CMotion& motion, Launch const& launch);
    void DrawForSpawn(double rate);

    bool RemoveIfEnded(Member const& member, int status, int bombMask);
    void ClearBooks();

    Member TakenMember() const;
    void ReportDrag(unsigned int code, Member const& member, bool taken, CFRect bounds);

    template <class Touch>
    bool ForEachContact(CMotion* other, bool sameType, Touch touch);
    template <class Touch>
    void ForEachContact(CMotionMgr* others, bool sameType, Touch touch);
    void ReportContact(Member const& member, unsigned int otherID);
    void FeedEigen(Member const& member, float worth, double time, int action);

    CMotion* AddCell(AreaList& list, CFPoint center);
    void PlaceCell(CMotion& cell, CFPoint center);
    bool AddStripCell(AreaList& list, CFPoint corner);
    void PaceStripCell(CMotion& cell);
    void NoteStripProgress(CFPoint frontCorner, CFPoint step, bool firstOfRun);
    template <class AreaOf>
    bool WrapAround(AreaOf areaOf);
};
