#pragma once

#include <optional>

#include "Library/View/Layer.h"
#include "Library/Widgets/BasisMgr.h"

/// Hosts a tree of basis widgets: it hands them touches and steps, and is the delegate of the root.
///
/// A subclass builds the widgets under `m_pcRoot` in `MakeInterface`, and forgets its pointers to them in
/// `FreeInterface`. Both happen again when the surface gets another size. The tree ends when the layer leaves the
/// stage, so show a new layer each time.
class CTBasisLayer : public CLayer {
public:
    ~CTBasisLayer() override;

    /// Ends the tree and all else on the layer, and takes touches by the standard way again.
    void InitTBasisLayer();
    void FreeTBasisLayer() {}
    bool setUp() override;
    void leave() override;

    /// Steps the tree when a step of the hub is due, and not the hub's game. Answers the length of the step, or 0.
    double Update(double frameTime) override;
    /// The outlines of all widgets, when the hub has test drawing on.
    virtual void Draw();
    void draw() override { Draw(); }

    void TouchDown(engine::Point local, engine::Point screen) override;
    void TouchMove(engine::Point local, engine::Point screen) override;
    void TouchUp(engine::Point local, engine::Point screen) override;
    void TouchDown(int id, engine::Point local, engine::Point screen) override;
    void TouchMove(int id, engine::Point local, engine::Point screen) override;
    void TouchUp(int id, engine::Point local, engine::Point screen) override;

    /// Gives the view and the layer the size of the hub's window, and builds the interface anew soon after.
    void SetChangeResize();
    virtual void OnChangeResize(float seconds);
    /// For a subclass that hears of turned screens.
    virtual void orientationChanged();

protected:
    CTSBasis_Manager* m_pcRoot = nullptr;  ///< Null before `setUp` and off the stage.

private:
    void MakeRoot();
    void RemoveAll();
    void Rebuild();
    void GiveTouch(std::optional<int> id, int phase, engine::Point screen);
};
