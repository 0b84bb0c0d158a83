#pragma once

#include <concepts>

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionMgr.h"

/// A motion manager that makes its members as objects of the shape class T, and deletes each after its owner has heard
/// of the removal.
///
/// The objects have a list of their own, with indexes of its own: `Play`, `Stop`, `Clear` and `DelMotionMgr` drop
/// members but keep their objects. Call `DelTMotionMgr` before playing again.
template <class T>
class CTMotionMgr : public CMotionMgr {
public:
    CTPairPVector<unsigned int, T> m_cOwned;  ///< Keyed by the objects' ids.

    CTMotionMgr() { InitTMotionMgr(); }
    ~CTMotionMgr() override { FreeTMotionMgr(); }

    void InitTMotionMgr() {}
    void FreeTMotionMgr() { DelTMotionMgr(); }

    // The objects. An int result is an index among them, or -1.

    /// Makes an object that is no member yet.
    virtual int AddUMotionMgr(T** out) {
        T* const object = AddKeyedByID(m_cOwned);
        if (!object) return -1;
        if (out) *out = object;
        return TotalTMotionMgr() - 1;
    }
    int DelUMotionMgr(unsigned int id) override { return m_cOwned.FindBeginDelVector(id); }
    virtual int FindUMotionMgr(unsigned int id, T** out) { return GetTMotionMgrID(id, out); }
    int GetTMotionMgrID(unsigned int id, T** out) const { return m_cOwned.FindBeginVector(id, out); }
    bool GetTMotionMgr(int index, T** out) const { return m_cOwned.GetVectorPtr(index, out); }
    int TotalTMotionMgr() const { return m_cOwned.TotalVector(); }
    /// Drops all members and deletes all objects.
    void DelTMotionMgr() {
        DelMotionMgr();
        m_cOwned.DelVector();
    }

    // New members. An int result is an index in the member list, or -1.

    int AddUMotionMgr() override {
        CMotion* const motion = MakeObject();
        return motion ? AddVector(motion->GetBaseID(), motion) : -1;
    }

    /// Unlike the plain manager's, this takes the velocity at `rate` too.
    void UpdateMotionMgr(double rate) override {
        SetAppearTime(rate);
        if (m_ptUPos == kNoPos) {
            AddTMotionMgr(static_cast<float>(rate), false, 0, 0);
        } else {
            AddTMotionMgr(m_ptUPos, static_cast<float>(rate), false, 0, 0);
        }
    }

    // The forms of `AddMotionMgr`, each with a new object.

    int AddTMotionMgr(int type, float rate, bool direct, int state, int action) {
        return AddMotionMgr(MakeObject(), type, rate, direct, state, action);
    }
    int AddTMotionMgr(float rate, bool direct, int state, int action) {
        return AddMotionMgr(MakeObject(), rate, direct, state, action);
    }
    int AddTMotionMgr(int type, CFPoint pos, float rate, bool direct, int state, int action) {
        return AddMotionMgr(MakeObject(), type, pos, rate, direct, state, action);
    }
    int AddTMotionMgr(CFPoint pos, float rate, bool direct, int state, int action) {
        return AddMotionMgr(MakeObject(), pos, rate, direct, state, action);
    }
    int AddTMotionMgr(int type, CFPoint pos, CFPoint velocity, float rate, int state, int action) {
        return AddMotionMgr(MakeObject(), type, pos, velocity, rate, state, action);
    }
    int AddTMotionMgr(int type, CFRect area, CFPoint velocity, float rate, int state, int action) {
        return AddMotionMgr(MakeObject(), type, area, velocity, rate, state, action);
    }
    int AddTMotionMgr(int type, CFPoint pos, float speed, CFPoint direction, float rate, int state, int action) {
        return AddMotionMgr(MakeObject(), type, pos, speed, direction, rate, state, action);
    }
    int AddTMotionMgr(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace, CFPoint gravity,
                      int state, int action) {
        return AddMotionMgr(MakeObject(), type, pos, scale, rotate, velocity, pace, gravity, state, action);
    }
    int AddTMotionMgr(CFPoint pos, float scale, float rotate, CFPoint velocity, float pace, CFPoint gravity, int state,
                      int action) {
        return AddMotionMgr(MakeObject(), pos, scale, rotate, velocity, pace, gravity, state, action);
    }
    int AddTMotionMgr(int type, double time, CFPoint from, CFPoint to, int state, int action) {
        return AddMotionMgr(MakeObject(), type, time, from, to, state, action);
    }
    int AddTMotionMgr(double time, CFPoint from, CFPoint to, int state, int action) {
        return AddMotionMgr(MakeObject(), time, from, to, state, action);
    }

    // The area grids of `CMotionMgr`, on the own objects.

    using CMotionMgr::AddArea;
    using CMotionMgr::MakeArea;
    void MakeArea(CFPoint gap) requires std::same_as<T, CMotionArea> { MakeArea(CFPoint(), gap); }
    void MakeArea(CFPoint offset, CFPoint gap) requires std::same_as<T, CMotionArea> {
        CMotionMgr::MakeArea(offset, &m_cOwned, gap);
    }
    void MakeArea(int edge, int count, CFPoint gap) requires std::same_as<T, CMotionArea> {
        CMotionMgr::MakeArea(edge, count, &m_cOwned, gap);
    }
    int AddArea(CFPoint center) requires std::same_as<T, CMotionArea> { return CMotionMgr::AddArea(center, &m_cOwned); }
    bool OverArea(CFPoint gap) requires std::same_as<T, CMotionArea> {
        return CMotionMgr::CheckOverArea(&m_cOwned, gap);
    }

    /// Acts on the manager's own reports. An override need not call it: `DelUMotionMgr` deletes removed members too.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override {
        if (!IsBaseID(receiver) || !IsBaseID(sender)) return 0;
        unsigned int const id = payload.GetInt(0);
        if (code == MOTIONMESSAGE_ADDEIGEN) {
            // The value is the member's index, so that is what it gains.
            T* object = nullptr;
            if (GetTMotionMgrID(id, &object) >= 0 && object->IsEigenValue() &&
                object->AddEigenValue(static_cast<float>(value))) {
                object->SetDelete(true);
            }
        } else if (code == MOTIONMESSAGE_OUTAREA || code == MOTIONMESSAGE_REMOVE) {
            m_cOwned.FindBeginDelVector(id);
        }
        return 0;
    }

private:
    CMotion* MakeObject() {
        T* object = nullptr;
        AddUMotionMgr(&object);
        return object;
    }
};
