#pragma once

#include <optional>
#include <string>

#include "Engine/Scene.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/View/Layer.h"

/// The base of the calendars' scenes. They step the model themselves, so the hub doesn't. One finger counts at a time.
/// When the surface changes its size a new scene of the same class takes over: the model holds all that lasts.
class CCalendarScreen : public CLayer {
public:
    bool setUp() override;
    void FreeInterface() override {}
    void update(float seconds) override;
    double Update(double frameTime) override;

    // For test buttons, of which no scene has any at present: change between dragging and tapping stickers, between
    // the languages, and note the time on the selected day.

    void testItem1(engine::Ref*);
    void testItem2(engine::Ref*);
    void testItem3(engine::Ref*);
    void testItem4(engine::Ref*) {}

    void fingersDown(engine::Touches touches) override;
    void fingersMoved(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;
    void fingersCancelled(engine::Touches touches) override;
    void touchesDropped() override;

protected:
    /// The scene that takes over.
    virtual engine::Scene* Again() = 0;
    /// One step. `result` is that of the model's step.
    virtual void Step(double step, double frameTime, int result) = 0;

    // The finger, in design coordinates.
    virtual void FingerDown(CFPoint point) = 0;
    virtual void FingerMoved(CFPoint point) = 0;
    virtual void FingerUp(CFPoint point) = 0;
    /// Its touch counts for nothing.
    virtual void FingerLost() = 0;

private:
    /// The finger's touch among those, or null.
    engine::Touch const* FindFinger(engine::Touches touches) const;
    void LoseFinger();

    std::optional<int> m_nFinger;
};

/// The calendars' sounds lie at the package's root.
void PlayCalendarSound(std::string const& name);
