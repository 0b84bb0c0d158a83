#include "Library/Objects/Followers.h"

void CFollowers::ForEach(auto call) const {
    for (QuadSpan const part : m_parts) {
        for (tagDrawImageVecTexInfo& quad : part) call(quad);
    }
}

void CFollowers::SetMove(CFPoint step) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) { quad.SetMove(step, false, nullptr, true); });
}

void CFollowers::SetMove(CFPoint const* center, tagMoveInfo const& applied) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) { quad.SetMove(center, &applied, nullptr, nullptr, true); });
}

void CFollowers::SetClipArea(CFRect clip, bool apply) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) { quad.SetClipArea(clip, apply); });
}

void CFollowers::NoDraw(bool hide) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) { quad.NoDraw(hide); });
}

void CFollowers::SetSize() const {
    ForEach([](tagDrawImageVecTexInfo& quad) { quad.SetSize(); });
}
