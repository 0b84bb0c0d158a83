#pragma once

#include "Library/Draw/Players/ParticleMgr.h"
#include "Library/Objects/GroupDrawables.h"

/// An emitter in the tree. It ends when its emission has run out, or when no particle plays any more; what it has shown
/// last stays then. With OBJECT_ACT_ONCE it reports OBJECT_MESSAGE_FINISH, and is disabled and hidden, unless the
/// answer was to play again.
class CObject_ParticleMgr : public CTObject_DrawSet<CParticleMgr> {
public:
    void FreeObject_ParticleMgr() { FreeParticleMgr(); }

    /// With new particles, which have neither the spacing nor the `endure` of `SetParticleMgr`.
    /// `CParticleMgr::Play(-1, ...)` keeps them.
    bool Play(double time, int mode, int act) override;

    /// With `play` it starts, with new particles, but the container isn't asked for anything. Hiding removes them.
    void Show(bool on, bool play, int act) override;
    void OnDestory() override { FreeObject_ParticleMgr(); }
    int OnProcess(double dt) override;
    /// Moves the area of the description and what has come from it. What goes to `point` is the area's corner.
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
};
