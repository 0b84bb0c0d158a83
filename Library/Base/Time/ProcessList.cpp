/*
 * Keeps clocks in a list under ids and steps them together. The update methods differ only in the
 * clock method they step with and in what they collect about ended clocks, so they share one
 * template, which hands the walk and the removal to SweepEnded. Adding a clock does not start it,
 * except through PlayProcessMgr.
 */
#include "Library/Base/Time/ProcessList.h"

#include "Library/Base/UniqueID.h"

namespace {

using ClockUpdate = int (tagProcess::*)(double dt, bool loop, bool carry);

void Report(CPVProcessMgr::EndedEvents& ended, unsigned int id, int event) { ended.AddVector(id, event); }
void Report(CPVProcessMgr::EndedIDs& ended, unsigned int id, int /*event*/) { ended.AddVector(id); }

template <class Ended>
int StepClocks(CPVProcessMgr& clocks, ClockUpdate update, double dt, Ended* ended) {
    if (ended) ended->DelVector();
    unsigned int lastID = 0;
    SweepEnded(clocks, true, [&](int index) {
        auto& [id, clock] = clocks[index];
        // Looping is off, so an ended clock is reported once and then deleted by SweepEnded when
        // the lambda returns true; its id and event must be read before that.
        if (!tagProcess::IsEnd((clock.*update)(dt, /*loop=*/false, /*carry=*/false))) return false;
        if (ended) Report(*ended, id, clock.m_nEvent);
        lastID = id;
        return true;
    });
    // If clocks 3 and 8 end in that order in one step, a given list yields 2, while a null one
    // yields 8.
    return ended ? ended->TotalVector() : static_cast<int>(lastID);
}

}  // namespace

int CPVProcessMgr::AddProcessMgr(unsigned int id, tagProcess** clock, int event) {
    if (!clock) return -1;
    int const index = FindBeginAddVector(id, clock);
    (*clock)->SetEvent(event);
    return index;
}

int CPVProcessMgr::AddProcessMgr(tagProcess** clock, int event) {
    if (!clock) return -1;
    unsigned int id = MakeUniqueID();
    while (FindBeginVector(id) >= 0) id = MakeUniqueID();  // Owners also choose ids of their own.
    AddProcessMgr(id, clock, event);
    return static_cast<int>(id);
}

int CPVProcessMgr::PlayProcessMgr(unsigned int id, int event, double duration) {
    tagProcess* clock = nullptr;
    int const index = AddProcessMgr(id, &clock, event);
    clock->PlayFor(duration);
    return index;
}

int CPVProcessMgr::Update(double dt, EndedEvents* ended) { return StepClocks(*this, &tagProcess::Update, dt, ended); }

int CPVProcessMgr::Update(double dt, EndedIDs* ended) { return StepClocks(*this, &tagProcess::Update, dt, ended); }

int CPVProcessMgr::UpdateNormal(double dt, EndedEvents* ended) {
    return StepClocks(*this, &tagProcess::UpdateNormal, dt, ended);
}

int CPVProcessMgr::UpdateNormal(double dt, EndedIDs* ended) {
    return StepClocks(*this, &tagProcess::UpdateNormal, dt, ended);
}
