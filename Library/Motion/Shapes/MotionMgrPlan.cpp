// CMotionMgr: which units a supplier is to send next.
#include <algorithm>
#include <cmath>
#include <vector>

#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

using Plan = CTVector<tagType>;
using Stock = CTDArray<int>;

/// What one unit of a type pays.
struct Unit {
    float worth;
    float full;

    // Starts from the supplier's general values; GetTypeEigen gets both by reference and can
    // replace them for this type.
    Unit(CMotionMgr const& supplier, int entry) : worth(supplier.m_fEigen), full(supplier.m_fEigenFull) {
        supplier.GetTypeEigen(entry, worth, full);
    }
    // Splits the units into two kinds: those with worth pay the rest of receivers, those without
    // pay a target's spend amount by their full value.
    bool HasWorth() const { return worth != 0; }
};

// An entry is a type minus one. A negative count reads as zero, so that Pay can't plan a negative
// number of units.
int CountAt(Stock const& counts, int entry) {
    int count = 0;
    counts.GetTType(entry, count);
    return std::max(count, 0);
}

/// Rounded up: a part of a unit can't be sent.
int UnitsFor(float amount, float value) { return static_cast<int>(std::ceil(amount / value)); }

/// Plans as many units of a type as pay the amount, or all that are in stock, and returns their number.
int Pay(Plan& plan, float& amount, Stock& stock, int entry, float value) {
    int const inStock = CountAt(stock, entry);
    // For an amount of 25 at 10 a unit, a stock of 5 gives paid 25 and 3 units; a stock of 2 gives
    // paid 20 and 2 units, and 5 stay open.
    float const paid = std::min(amount, inStock * value);
    // Also catches a value of zero, which would otherwise be divided by in UnitsFor.
    if (!(paid > 0)) return 0;
    // Rounding in the division can push the quotient just above a whole number, so the stock caps
    // the result again.
    int const units = std::min(UnitsFor(paid, value), inStock);
    plan.insert(plan.end(), units, tagType(entry + 1));
    stock.DecreaseTType(entry, units);
    // Takes off what was owed rather than what the units are worth, so an overpaid amount ends at
    // zero and not below.
    amount -= paid;
    return units;
}

void PayWithWorth(Plan& plan, float& amount, Stock& stock, CMotionMgr const& supplier) {
    // Goes from the last type down. If entry 1 is worth 10 with one in stock and entry 0 is worth
    // 3, an amount of 12 takes one of each.
    for (int entry = stock.GetArray() - 1; entry >= 0 && amount > 0; --entry) {
        Pay(plan, amount, stock, entry, Unit(supplier, entry).worth);
    }
}

void PayWithFull(Plan& plan, float& amount, Stock& stock, CMotionMgr const& supplier, int entry) {
    if (Unit const unit(supplier, entry); !unit.HasWorth()) Pay(plan, amount, stock, entry, unit.full);
}

/// The worth of a unit for a receiver of its own type, where a supplier without any settings counts units.
float WorthForSameType(CMotionMgr const& supplier, int entry) {
    float worth = 0;
    // A setting of the type's own wins even when it is zero.
    if (supplier.GetTypeEigenValue(entry, worth)) return worth;
    return supplier.m_fEigen != 0 ? supplier.m_fEigen : 1;
}

/// Has `make` add to the supplier's appear queue, and sees to it that the queue is worked off.
template <class Make>
bool PlanFor(CMotionMgr* supplier, Make make) {
    if (!supplier) return false;
    bool const planned = make(&supplier->m_vAppearType);
    // Looks at the whole queue, so entries left from earlier calls also get the clock started. A
    // running clock is left alone; AppearType restarts it as long as entries remain.
    if (!supplier->m_vAppearType.IsEmpty() && !supplier->m_tAppear.IsProcess()) supplier->m_tAppear.Play(0);
    return planned;
}

}  // namespace

// The receivers

int CMotionMgr::ReceiverPlaces() const { return std::max(TotalVector(), m_cEdgeOrder.TotalVector()); }

// The edge order, once a step has written it, decides who is served first; without it the members'
// own order counts. A place past the end of that order gives null, which the callers skip.
CMotion* CMotionMgr::ReceiverAt(int place) const {
    if (m_cEdgeOrder.IsEmpty()) return MemberAt(place).motion;
    unsigned int id = 0;
    return m_cEdgeOrder.GetID(place, id) ? MemberAt(FindBeginVector(id)).motion : nullptr;
}

// Units counted one by one

bool CMotionMgr::EigenMakeTo(CTDArray<int>* stock, CMotion* target, CMotionMgr* supplier) {
    return PlanFor(supplier, [&](Plan* plan) { return EigenMakeTo(plan, stock, target, supplier); });
}

// The target is served first with units that have no worth. Then the supplier's members already
// under way are set against the receivers, and the stock is asked for what is still open.
bool CMotionMgr::EigenMakeTo(CTVector<tagType>* plan, CTDArray<int>* stock, CMotion* target, CMotionMgr* supplier) {
    if (!plan || !stock || !supplier || stock->SumTType() == 0) return false;
    float amount = 0;
    if (target) {
        amount = target->SpendEigenValue();
        EigenFullFindSpend(plan, amount, stock, supplier);
    }
    for (int place = EigenFindMatching(amount, supplier); place < ReceiverPlaces(); ++place) {
        // An amount that is still open is carried on instead of being replaced by this receiver's
        // rest.
        if (CMotion* const receiver = ReceiverAt(place); receiver && amount == 0) amount = receiver->RestEigenValue();
        EigenFindRest(plan, amount, stock, supplier);
    }
    // Tells whether the plan holds anything, including entries it had before the call.
    return !plan->IsEmpty();
}

// With three units worth 5 each and receivers that lack 8 and 12, units 0 and 1 complete the
// first. Unit 1 is tried again and brings 12 down to 7, unit 2 brings it to 2, and the result is
// place 1 with an amount of 2.
int CMotionMgr::EigenFindMatching(float& amount, CMotionMgr* supplier) {
    if (!supplier || supplier->IsEmpty()) return 0;
    int const lastUnit = supplier->TotalVector() - 1;
    int unit = 0;
    int reached = 0;
    for (int place = 0; place < ReceiverPlaces(); ++place) {
        CMotion* const receiver = ReceiverAt(place);
        if (!receiver) continue;
        reached = place;
        amount = receiver->RestEigenValue();
        if (!(amount > 0)) continue;
        // The unit that completes a receiver is tried again for the next one.
        for (;; ++unit) {
            CMotion* const motion = supplier->MemberAt(unit).motion;
            float const worth = motion ? motion->GetEigenValue() : 0;
            bool const completes = amount <= worth;
            amount = completes ? 0 : amount - worth;
            if (completes || unit == lastUnit) break;
        }
        if (unit == lastUnit) break;
    }
    return reached;
}

bool CMotionMgr::EigenFindRest(CTVector<tagType>* plan, float& amount, CTDArray<int>* stock, CMotionMgr* supplier) {
    if (!plan || !stock || !supplier || !(amount > 0)) return false;
    PayWithWorth(*plan, amount, *stock, *supplier);
    return !plan->IsEmpty();
}

bool CMotionMgr::EigenFullFindSpend(CTVector<tagType>* plan, float& amount, CTDArray<int>* stock,
                                    CMotionMgr* supplier) {
    if (!plan || !stock || !supplier || !(amount > 0)) return false;
    for (int entry = stock->GetArray() - 1; entry >= 0; --entry) PayWithFull(*plan, amount, *stock, *supplier, entry);
    return !plan->IsEmpty();
}

// Units counted as one sum

bool CMotionMgr::EigenMakeHaveToType(CTDArray<int>* stock, CMotion* target, CMotionMgr* supplier) {
    return PlanFor(supplier, [&](Plan* plan) { return EigenMakeHaveToType(plan, stock, target, supplier); });
}

bool CMotionMgr::EigenMakeHaveToType(CTVector<tagType>* plan, CTDArray<int>* stock, CMotion* target,
                                     CMotionMgr* supplier) {
    if (!plan || !stock || !supplier || stock->SumTType() == 0) return false;
    float worthOnWay = 0;
    float fullOnWay = 0;
    EigenFromFind(worthOnWay, fullOnWay, &supplier->m_cTypeCount, supplier);

    float missing = target ? target->SpendEigenValue() - fullOnWay : 0;
    // Lower types go first here, the reverse of EigenFullFindSpend. A negative amount, when enough
    // is already on its way, plans nothing.
    for (int entry = 0; entry < stock->GetArray(); ++entry) PayWithFull(*plan, missing, *stock, *supplier, entry);

    for (int place = 0; place < ReceiverPlaces() && stock->SumTType() != 0; ++place) {
        CMotion* const receiver = ReceiverAt(place);
        if (!receiver) continue;
        float const rest = receiver->RestEigenValue();
        // With 12 on the way and rests of 5 and 10, the first receiver is covered and leaves 7;
        // the second lacks 3, which the stock pays.
        missing = rest - worthOnWay;
        worthOnWay = std::max(worthOnWay - rest, 0.0f);
        PayWithWorth(*plan, missing, *stock, *supplier);
    }
    return !plan->IsEmpty();
}

void CMotionMgr::EigenFromFind(float& worth, float& full, CTDArray<int>* counts, CMotionMgr* supplier) {
    if (!counts || !supplier) return;
    worth = 0;
    full = 0;
    for (int entry = 0; entry < counts->GetArray(); ++entry) {
        // A unit counts towards one sum only: three units worth 4 and two without worth but with
        // full 5 give a worth of 12 and a full of 10.
        Unit const unit(*supplier, entry);
        (unit.HasWorth() ? worth : full) += CountAt(*counts, entry) * (unit.HasWorth() ? unit.worth : unit.full);
    }
}

// Units of the receiver's own type

bool CMotionMgr::EigenMakeHaveToSameType(CTDArray<int>* stock, CMotionMgr* supplier) {
    return PlanFor(supplier, [&](Plan* plan) { return EigenMakeHaveToSameType(plan, stock, supplier); });
}

bool CMotionMgr::EigenMakeHaveToSameType(CTVector<tagType>* plan, CTDArray<int>* stock, CMotionMgr* supplier) {
    if (!plan || !stock || !supplier) return false;
    // A copy, so that receivers can claim units from it without changing the supplier's own count.
    CTDArray<int> onWay = supplier->m_cTypeCount;
    for (int place = 0; place < ReceiverPlaces(); ++place) {
        CMotion* const receiver = ReceiverAt(place);
        if (!receiver) continue;
        int const entry = receiver->Type() - 1;
        float const worth = WorthForSameType(*supplier, entry);
        if (CountAt(*stock, entry) == 0 || worth == 0) continue;
        int const coming = CountAt(onWay, entry);
        float const rest = receiver->RestEigenValue();
        float missing = rest - coming * worth;
        // When the units on the way suffice, the receiver claims those it needs: a rest of 15 at
        // worth 10 takes 2 of 3 and leaves 1 for the next.
        int const units =
            missing > 0 ? Pay(*plan, missing, *stock, entry, worth) : std::min(UnitsFor(rest, worth), coming);
        onWay.DecreaseTType(entry, units);
    }
    return !plan->IsEmpty();
}

bool CMotionMgr::EigenMakeToSame(CTDArray<int>* stock, CMotionMgr* supplier) {
    return PlanFor(supplier, [&](Plan* plan) { return EigenMakeToSame(plan, stock, supplier); });
}

bool CMotionMgr::EigenMakeToSame(CTVector<tagType>* plan, CTDArray<int>* stock, CMotionMgr* supplier) {
    if (!plan || !stock || !supplier) return false;
    // Marks the units already set against a receiver, so that none is counted twice. A unit is
    // used up whole, even if only part of its value was needed.
    std::vector<bool> used(supplier->size());
    for (int place = 0; place < ReceiverPlaces(); ++place) {
        CMotion* const receiver = ReceiverAt(place);
        if (!receiver) continue;
        float missing = receiver->RestEigenValue();
        for (std::size_t i = 0; i < used.size() && missing > 0; ++i) {
            CMotion* const unit = (*supplier)[i].second;
            if (used[i] || !unit || unit->Type() != receiver->Type()) continue;
            used[i] = true;
            missing = std::max(missing - unit->GetEigenValue(), 0.0f);
        }
        int const entry = receiver->Type() - 1;
        Pay(*plan, missing, *stock, entry, WorthForSameType(*supplier, entry));
    }
    return !plan->IsEmpty();
}
