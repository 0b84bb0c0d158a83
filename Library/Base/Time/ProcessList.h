#pragma once

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Process.h"
#include "Library/Base/Time/Sweep.h"

/// Timers by id: clocks that are stepped together, and removed and reported when they end.
///
/// Add a clock and start it, or let `PlayProcessMgr` do both. One that is paused or endless stays in the list.
/// A pointer to a clock is good until the list next changes.
class CPVProcessMgr : public CTPairVector<unsigned int, tagProcess> {
public:
    /// Pairs of id and event code.
    using EndedEvents = CTPairVector<unsigned int, int>;
    using EndedIDs = CTVector<unsigned int>;

    ~CPVProcessMgr() override { FreePVProcessMgr(); }

    void InitPVProcessMgr() {}
    void FreePVProcessMgr() {}

    /// Finds or adds the clock with `id` and sets its event code. Returns its index; -1 for a null `clock`.
    int AddProcessMgr(unsigned int id, tagProcess** clock, int event);
    /// Adds a clock under a new unique id, and returns that ID; -1 for a null `clock`.
    int AddProcessMgr(tagProcess** clock, int event);
    /// Starts the clock with `id`, anew if it runs, and returns its index.
    int PlayProcessMgr(unsigned int id, int event, double duration);
    bool GetProcessMgr(int index, tagProcess** clock) { return GetVectorPtr(index, clock); }
    /// Returns the index, or -1.
    int GetProcessMgrFromIdenty(unsigned int id, tagProcess** clock) { return FindBeginVector(id, clock); }
    bool DelProcessMgr(int index) { return DelVector(index); }
    void DelProcessMgr() { DelVector(); }
    /// Returns the index that the clock had, or -1.
    int FindDelProcessMgr(unsigned int id) { return FindBeginDelVector(id); }
    bool IsProcessMgr() const { return !IsEmpty(); }

    /// Steps all clocks. `ended` is emptied and gets those that ended, in list order; the result is their number.
    /// Without `ended` the result is the id of the last one that ended, or 0.
    int Update(double dt, EndedEvents* ended = nullptr);
    int Update(double dt, EndedIDs* ended);
    /// The same with `tagProcess::UpdateNormal`.
    int UpdateNormal(double dt, EndedEvents* ended = nullptr);
    int UpdateNormal(double dt, EndedIDs* ended);
};

/// Clocks with a key of any type, stepped together. Add and find them as in any pair list.
template <class T>
class CTProcess : public CTPairVector<T, tagProcess> {
public:
    ~CTProcess() override { FreeTProcess(); }

    void InitTProcess() {}
    void FreeTProcess() {}

    /// Steps all clocks; true when any ended. `ended`, if given, is emptied and gets their positions and keys. With
    /// `remove`, a position is the one that the entry had after the removals before it.
    bool UpdateP(double dt, CTPairVector<int, T>* ended, bool remove) {
        if (ended) ended->DelVector();
        return SweepEnded(*this, remove, [&](int index) {
            auto& [key, clock] = (*this)[index];
            if (!clock.IsUpdateToEnd(dt)) return false;
            if (ended) ended->AddVector(index, key);
            return true;
        });
    }
};

/// Clocks paired with objects that take part in their own timing. The list does not own the objects. T provides:
///
///     void OnTimeStart(double length, double first, double second, double third);
///     void OnUpdate(double dt, double& step);      // before each step, which it may stretch
///     void OnTimeIng(double easedRate);            // after a step that did not end the run
///     bool OnTimeEnd(double easedRate, double& nextLength);
///     double GetTime();
///
/// An entry runs again for `nextLength` if that was set, else for `GetTime()` if `OnTimeEnd` said true, else it goes.
template <class T>
class CTVProcess : public CTPairVector<tagProcess, T*> {
public:
    ~CTVProcess() override { FreeTProcess(); }

    void InitTProcess() {}
    void FreeTProcess() {}

    /// Starts a run and returns its position. An entry with a null object is never stepped.
    int AddProcess(double length, double first, T* object, double second, double third) {
        tagProcess clock;
        clock.PlayFor(length);
        if (object) object->OnTimeStart(length, first, second, third);
        return this->AddVector(clock, object);
    }
    void DelProcess() { this->DelVector(); }

    /// Steps all entries. Always false.
    bool Update(double dt) {
        SweepEnded(*this, true, [&](int index) { return StepEntry(index, dt); });
        return false;
    }

private:
    /// A callback may have changed the list, so the clock is looked up anew after each. Null when the entry is gone.
    tagProcess* ClockOf(int index, T const* object) {
        return this->IsUsableArray(index) && (*this)[index].second == object ? &(*this)[index].first : nullptr;
    }

    /// True when the entry is done with.
    bool StepEntry(int index, double dt) {
        T* const object = (*this)[index].second;
        if (!object) return false;

        double step = dt;
        object->OnUpdate(dt, step);
        tagProcess* clock = ClockOf(index, object);
        if (!clock) return false;
        if (!clock->IsUpdateToEnd(step)) {
            object->OnTimeIng(clock->DPowRate());
            return false;
        }

        double nextLength = 0;
        bool const again = object->OnTimeEnd(clock->DPowRate(), nextLength);
        if (again && nextLength == 0) nextLength = object->GetTime();
        clock = ClockOf(index, object);
        return clock && !clock->PlayFor(nextLength);
    }
};
