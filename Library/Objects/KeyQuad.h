#pragma once

#include <optional>

#include "Library/Draw/Players/MoveInfoDrawMgr.h"
#include "Library/Objects/ObjectRecord.h"

/// A quad that plays keys, and what follows it as if it were painted on it: further pictures, or the children of a
/// container. Derived classes move these in `OnMoveProcess` and `OnMoveInfoProcess`, and nothing else.
///
/// Followers stay where they are put, whatever the quad has done before; from there on they go with it.
template <class Object>
class CTObject_KeyQuad : public CTObject_Animated<CMoveInfoDrawMgr, Object> {
public:
    using CMoveInfoDrawMgr::Update;

    // The animation: see `CKeyPlayer`.

    bool Play(double time, int mode, int act) override;
    bool Stop() override;
    /// Ends a start delay too.
    bool ReSet(bool last) override;
    /// A play that runs goes on.
    void Resume() override;
    int Update(double dt, bool loop) override;

    /// Whether it plays, or waits for its start.
    bool IsMove(int /*index*/) const override { return this->IsPlay(); }
    bool IsEnable() const override { return Object::IsEnable(); }
    // Both move the keys too.
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

protected:
    /// Brings the followers to where and how the quad is. Call it before one is added as well.
    void Follow();
    /// The quad has been put elsewhere without them.
    void LeaveFollowers() { m_followed.reset(); }

private:
    /// Changes the quad, and its followers with it.
    auto Lead(auto change);

    std::optional<CFPoint> m_followed;  ///< The corner of the quad by which they stand.
};
