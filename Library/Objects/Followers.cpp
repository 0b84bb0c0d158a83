/*
 * Passes what happens to a widget's main quad on to the quads that accompany it. The main quad has
 * to move first, as the followers take its result. Unused places among the parts are empty spans,
 * which the loop passes over.
 */
#include "Library/Objects/Followers.h"

void CFollowers::ForEach(auto call) const {
    for (QuadSpan const part : m_parts) {
        for (tagDrawImageVecTexInfo& quad : part) call(quad);
    }
}

void CFollowers::SetMove(CFPoint step) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) { quad.SetMove(step, false, nullptr, true); });
}

void CFollowers::SetMove(tagDrawInfo const& main, tagMoveInfo const& applied) const {
    ForEach([&](tagDrawImageVecTexInfo& quad) {
        // As offsets from its own centre, the points still hold when it is moved, clipped or fitted later.
        CFPoint const own = quad.m_rcDst.Center() + applied.m_ptPos;
        tagMoveInfo key = applied;
        key.m_ptScalePos = main.GetScaleCenter() - own;
        key.SetRotate(main.m_fRotate, (main.GetRotateTrue() - own) / main.m_ptScale, false);
        quad.SetMove(&key, nullptr, nullptr, true);
    });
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
