/*
 * Runs a tree of widgets on a layer: the root is made at set-up, stepped and transformed by
 * `Update`, given touches in the hub's coordinates, and ended when the layer leaves. When the
 * surface changes size, the whole tree is thrown away and built anew through the subclass's
 * `FreeInterface` and `MakeInterface`. `m_pcRoot` is null between `RemoveAll` and `MakeRoot`, so
 * steps, touches and drawing check it first.
 */
#include "Library/Widgets/BasisLayer.h"

#include <utility>

#include "App/Hub/Selection.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/View/Records/ResizeInfo.h"

CTBasisLayer::~CTBasisLayer() { RemoveAll(); }

bool CTBasisLayer::setUp() {
    enableTouch(true);
    if (!m_pcRoot) MakeRoot();
    if (!CLayer::setUp()) return false;
    // The first frame may come before the first step.
    if (m_pcRoot) m_pcRoot->OnTransform(CFRect());
    return true;
}

void CTBasisLayer::InitTBasisLayer() {
    InitLayer();
    // The subclass drops its pointers while the widgets still exist; without a root there is no
    // tree to forget.
    if (m_pcRoot) FreeInterface();
    RemoveAll();
}

void CTBasisLayer::MakeRoot() {
    m_pcRoot = new CTSBasis_Manager;
    add(m_pcRoot, 0);
    m_pcRoot->SetBase(this);
}

void CTBasisLayer::RemoveAll() {
    // The member is null before the tree ends, so anything that calls back into the layer
    // meanwhile finds no root rather than a dying one.
    if (auto* const root = std::exchange(m_pcRoot, nullptr)) root->OnRemoveBasis();
    removeChildren();
}

void CTBasisLayer::leave() {
    CLayer::leave();
    RemoveAll();
}

double CTBasisLayer::Update(double frameTime) {
    if (FollowSurface()) Rebuild();
    double const step = gcSelection.UpdateProcessSkip(frameTime);
    // Process comes before transform, so the vertices show this step's animation; a step of 0
    // leaves the tree untouched.
    if (step != 0 && m_pcRoot) {
        m_pcRoot->OnProcess(step);
        m_pcRoot->OnTransform(CFRect());
    }
    return step;
}

void CTBasisLayer::Draw() {
    if (gcSelection.IsTestDraw() && m_pcRoot) m_pcRoot->OnDraw(CFRect());
}

// Touches

void CTBasisLayer::GiveTouch(std::optional<int> id, int phase, engine::Point screen) {
    CFPoint const point = gcSelection.TouchTransPos(ToFPoint(screen));
    // A single clock reading serves as both times of the touch.
    double const time = gcSelection.TouchTime();
    if (m_pcRoot) tagWidgetTouch{id, phase, point, time, time}.GiveTo(*m_pcRoot);
}

void CTBasisLayer::TouchDown(engine::Point, engine::Point screen) { GiveTouch({}, TOUCH_DOWN, screen); }
void CTBasisLayer::TouchMove(engine::Point, engine::Point screen) { GiveTouch({}, TOUCH_MOVE, screen); }
void CTBasisLayer::TouchUp(engine::Point, engine::Point screen) { GiveTouch({}, TOUCH_UP, screen); }
void CTBasisLayer::TouchDown(int id, engine::Point, engine::Point screen) { GiveTouch(id, TOUCH_DOWN, screen); }
void CTBasisLayer::TouchMove(int id, engine::Point, engine::Point screen) { GiveTouch(id, TOUCH_MOVE, screen); }
void CTBasisLayer::TouchUp(int id, engine::Point, engine::Point screen) { GiveTouch(id, TOUCH_UP, screen); }

// Another size

void CTBasisLayer::SetChangeResize() {
    engine::view().setDesignSize(ToEngineSize(gcSelection.WinSize()));
    setSize(engine::windowSize());
    startTimer(&CTBasisLayer::OnChangeResize, 0.1f);
}

void CTBasisLayer::OnChangeResize(float /*seconds*/) {
    // Stops the timer first, so that one resize brings one rebuild.
    stopTimer(&CTBasisLayer::OnChangeResize);
    ErrorLog::Write_Platform("OnChangeResize %s %s", gcSelection.IsPortraitOrLandscape() ? "true" : "false",
                             gtResizeInfo.ResizeInfo().c_str());
    Rebuild();
}

void CTBasisLayer::Rebuild() {
    // The order matters: pointers are forgotten before their widgets end, and the new root exists
    // before `MakeInterface` adds to it.
    FreeInterface();
    RemoveAll();
    MakeRoot();
    MakeInterface(gcSelection.IsPortraitOrLandscape());
    m_pcRoot->OnTransform(CFRect());
}

void CTBasisLayer::orientationChanged() {
    ErrorLog::Write_Platform("Prev orientationChanged %f : %f : %s", size().width, size().height,
                             gtResizeInfo.ResizeInfo().c_str());
    auto const [width, height] = engine::windowSize();
    setSize({width, height});
    ErrorLog::Write_Platform("orientationChanged %d", gcSelection.IsPortraitOrLandscape());
    int index = 0;
    for (engine::Node const* const child : children()) {
        // A menu gets two lines, but `index` counts children.
        for (int line = child->isMenu() ? 2 : 1; line > 0; --line) {
            ErrorLog::Write_Platform("Middle orientationChanged %d : %d : %d", index, child->z(), child->isVisible());
        }
        ++index;
    }
    ErrorLog::Write_Platform("Middle orientationChanged %f : %f : %d : %d", width, height, isVisible(), index);
    ErrorLog::Write_Platform("End orientationChanged %f : %f", width, height);
}
