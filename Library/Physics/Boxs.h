#pragma once

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Physics/Box.h"

/// Base messages about bodies.
enum {
    BOXMESSAGE_CONTACT = 8,     ///< Two bodies touch. The value is BOXCONTACT_ONE or BOXCONTACT_BOTH.
    BOXMESSAGE_TOUCH = 0x400,   ///< A touch has picked the body.
    BOXMESSAGE_REMOVE = 0x4000  ///< To a set: remove the record whose id is the low word.
};

/// The records of bodies, under their base ids. Drawn in the order of the list.
///
/// Removing (`Remove…`) destroys record and body; deleting (`Del…`) only the record. What is removed during a step of
/// the world, or while the records are being stepped, goes in the next step. Searches answer -1 when nothing is found.
class CBoxs : public CTPairPVector<unsigned int, CBox>, public virtual CBase {
public:
    CBoxs() = default;
    ~CBoxs() override;

    void InitBoxs() {}
    void FreeBoxs() {}

    /// Appends a record, which the caller then keys by its base id. `out` is optional.
    int AddBoxs(CBox** out) { return AddVector(out); }
    bool ChangeIDBoxs(int index, unsigned int id) { return ChangeID(index, id); }
    bool DelBoxs(int index);
    void DelBoxs();
    int TotalBoxs() const { return TotalVector(); }

    int FindBoxs(unsigned int id, CBox** out) const { return FindBeginVector(id, out); }
    /// Deletes the record; its former index.
    int FindDelBoxs(unsigned int id);
    bool GetBoxsPtr(int index, CBox** out) const { return GetVectorPtr(index, out); }
    bool BeginBoxs(CBox** out) { return VectorBegin(out); }
    bool NextBoxs(CBox** out) { return VectorNext(out); }
    bool NextDelBoxs(CBox** out);

    /// First removes what is queued, then steps each record and removes those that are due. Answers the result of the
    /// last record.
    virtual int Update(double dt);
    /// Queues all records for removal.
    void MakeOnDelete();
    /// Removes what is queued.
    void OnDelete();

    // By body. 0 when it has no record here.

    /// As `CBox::PlayTimer`.
    virtual int SetTimerBoxs(b2Body* body, double seconds, int action);
    /// Removes the body after that time, in which it fades out.
    virtual int DelTimerBoxs(b2Body* body, double seconds);
    /// As `CBox::SetTransform`; answers 1.
    virtual int SetTransformBoxs(b2Body* body, bool on);
    virtual int FindBoxs(b2Body* body, CBox** out) const;

    /// -1 for a body without a record, otherwise as the next.
    virtual int RemoveBoxs(b2Body* body);
    /// The record's index; also 0 when there is none.
    virtual int RemoveIDBoxs(unsigned int id);
    /// 1, or 0 when there is no such record.
    virtual int RemoveBoxs(unsigned int index);
    virtual void RemoveBoxs();

    /// As `CBox::GetObjectView_Box`.
    CFRect GetObjectView_Box(int index, tagObjectView* view, tagVector3* vertices, int& count) const;

    /// Takes BOXMESSAGE_REMOVE if it is meant for this set.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    CTVector<unsigned int> m_cDeleteID;  ///< Base ids to be removed in the next step.

protected:
    /// The records are being stepped.
    bool IsStepping() const { return m_bStepping; }

private:
    bool Remove(int index);

    bool m_bStepping = false;
};
