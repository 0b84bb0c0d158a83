#pragma once

#include <array>

#include "Games/Block/BlockPopupBase.h"
#include "Games/Block/Fountain.h"
#include "Library/Base/Base.h"

/// The popup that praises a solved step: "GOOD" or "GREAT" with a fanfare and confetti, the pack's name and the step's
/// number. It ends by itself, or at a touch, and has the play screen go on.
class CBlockStep : public CBlockPopupBase, public CBase {
public:
    CBlockStep() { InitBlockStep(); }

    void InitBlockStep();
    void FreeBlockStep() {}

    /// Builds the popup anew and shows it. `great` is not 0 when nothing went wrong in the step.
    void CreateBlockStep(int great);
    /// One game step, while it shows.
    void Update(double dt);
    /// Hides it; the screen gets its buttons back and is told `ShowToggle`.
    void OnEnd(float elapsed);

    /// Speaks the praise when the first fountain runs dry. Answers the code.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    bool fingerDown(engine::Touch const& touch) override;
    void leave() override;

private:
    void AddProgress();
    void ThrowConfetti();

    std::array<CFountain, 5> m_cConfetti;
    int m_nGreat;
};
