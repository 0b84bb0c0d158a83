#pragma once

#include <array>
#include <span>

#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// The pictures of a widget that go where its main quad goes: single ones, and lists of them. It refers to them, so
/// make it anew for each use:
///
///     CFollowers Followers() { return {m_cMark, m_cOverlays}; }
///
///     CFPoint const step = m_cMain.SetMove(point, to, limit, true);
///     Followers().SetMove(step);
///
/// A picture that isn't to be seen right now follows too, so that it is in its place when it is. Whoever draws knows
/// which ones are to be seen; `IsDraw` doesn't, as it is also false for what has scrolled out of the clip area.
class CFollowers {
public:
    template <class... Parts>
    CFollowers(Parts&... parts) : m_parts{Quads(parts)...} {}

    /// By the step that the main quad has taken. No limit holds them: the widget would come apart at it.
    void SetMove(CFPoint step) const;
    /// By the key that the main quad has applied, whose position is a step: scaled and turned as one with it.
    void SetMove(tagDrawInfo const& main, tagMoveInfo const& applied) const;
    /// Without `apply` nothing happens.
    void SetClipArea(CFRect clip, bool apply) const;
    void NoDraw(bool hide) const;
    void SetSize() const;

private:
    using QuadSpan = std::span<tagDrawImageVecTexInfo>;
    static QuadSpan Quads(tagDrawImageVecTexInfo& quad) { return {&quad, 1}; }
    static QuadSpan Quads(CTVector<tagDrawImageVecTexInfo>& list) { return list; }
    void ForEach(auto call) const;

    std::array<QuadSpan, 8> m_parts;
};
