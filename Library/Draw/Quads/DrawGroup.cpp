#include "Library/Draw/Quads/DrawGroup.h"

#include <algorithm>
#include <span>

namespace {

template <class Quads>
auto All(Quads* quads) {
    return quads ? std::span(*quads) : decltype(std::span(*quads))();
}

std::span<tagDrawImageVecTexInfo> FromLeader(CDrawGroup::Quads* quads) {
    std::span const all = All(quads);
    auto const leader = std::ranges::find_if(all, [](auto const& quad) { return quad.IsArea(); });
    return {leader, all.end()};
}

}  // namespace

CFPoint CDrawGroup::SetMove(Quads* quads, CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    std::span const group = FromLeader(quads);
    if (group.empty()) return {};
    CFPoint const step = group.front().SetMove(pos, absolute, bounds, rebuild);
    for (auto& quad : group.subspan(1)) quad.SetMove(step, false, nullptr, rebuild);
    return step;
}

CFPoint CDrawGroup::SetMove(Quads* quads, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                            bool rebuild) {
    return SetMove(quads, nullptr, key, out, bounds, rebuild);
}

CFPoint CDrawGroup::SetMove(Quads* quads, CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                            CFRect const* bounds, bool rebuild) {
    std::span const group = FromLeader(quads);
    if (group.empty() || !key) return {};
    tagMoveInfo resolved;
    group.front().SetMove(center, key, &resolved, bounds, rebuild);
    for (auto& quad : group.subspan(1)) quad.SetMove(center, &resolved, nullptr, nullptr, rebuild);
    if (out) out->SetMoveInfo(&resolved);
    return {};
}

bool CDrawGroup::SetClipArea(Quads* quads, CFRect clip, bool apply) {
    if (!clip.IsUsable()) return false;
    bool any = false;
    for (auto& quad : All(quads)) any |= quad.SetClipArea(clip, apply);
    return any;
}

void CDrawGroup::NoDraw(Quads* quads, bool hide) {
    for (auto& quad : All(quads)) quad.NoDraw(hide);
}

void CDrawGroup::SetSize(Quads* quads) {
    for (auto& quad : All(quads)) quad.SetSize();
}

bool CDrawGroup::IsDraw(Quads const* quads) {
    return std::ranges::any_of(All(quads), [](auto const& quad) { return quad.IsDraw(); });
}

int CDrawGroup::IsInDrawArea(Quads const* quads, CFPoint point) {
    std::span const all = All(quads);
    auto const hit = std::ranges::find_if(all, [&](auto const& quad) { return quad.IsInDrawArea(point); });
    return hit == all.end() ? -1 : static_cast<int>(hit - all.begin());
}

CFRect CDrawGroup::GetArea(Quads const* quads) {
    CFRect bounds;
    for (auto const& quad : All(quads)) {
        if (bounds.IsUsable()) {
            bounds.MakeIncludeRect(quad.GetScaleDstArea());
        } else {
            bounds = quad.GetScaleDstArea();
        }
    }
    return bounds;
}
