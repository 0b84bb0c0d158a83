#include "Games/Motion/Avoid/AvoidMotion.h"

#include <algorithm>

#include "Library/Motion/Shapes/MotionMgr.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr double kFirstSupplyTime = 1.5;
constexpr double kSupplyTime = 0.5;
constexpr double kDueSupplyTime = 1;

}  // namespace

tagASupply::tagASupply() { m_tClock.SetProcess(kFirstSupplyTime); }

void tagASupply::Create(int types) {
    m_tClock.SetProcess(kSupplyTime);
    m_cCounts.CreateArray(types, 0);
}

void tagASupply::Restart() {
    m_tClock.Stop();
    m_vQueue.DelVector();
    m_cCounts.SetTType(0);
    m_tClock.Play();
}

int tagASupply::CountOf(int type) const {
    int count = 0;
    m_cCounts.GetTType(type - 1, count);
    return count;
}

bool tagASupply::IsWanted(CMotionMgr const& shapes) const {
    return std::ranges::any_of(shapes, [this](auto const& member) { return CountOf(member.second->Type()) > 0; });
}

bool tagASupply::PlayClock(bool due) {
    if (due) m_tClock.PlayFor(kDueSupplyTime);
    return m_tClock.IsProcess();
}

void tagASupply::SetRandom(CRandom& choice, CRandom const* other, int base, CTDArray<int> const& counts) {
    if (!other) return;
    choice.SetRandomInverse(other, base);
    for (int entry = 0; int const count : counts.Elements()) choice.Increase(entry++, count);
}

CFRect GetAliveView(CMotion& shape, tagObjectView* view) {
    if (!view) return {};
    CFRect const area = shape.GetObjectView(view, nullptr);
    view->SetUserFloat(0, shape.GetEigenValue());
    view->SetUserFloat(1, shape.RateEigenValue());
    return area;
}

CFRect GetAliveView(CMotionMgr const& shapes, int index, tagObjectView* view) {
    CMotion* shape = nullptr;
    return shapes.GetMotionMgr(index, shape) ? GetAliveView(*shape, view) : CFRect();
}
