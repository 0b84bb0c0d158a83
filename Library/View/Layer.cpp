/*
 * Ties a scene layer to the selection hub: frame times reach it through `Update`, touches through
 * the two sets of touch methods, and a new window size through `FitToSurface`. `setUp` fits before
 * it builds the interface, because the build depends on the fit. `enter` and `leave` frame the
 * time on stage, switching the updates and hanging the black margins beside the layer.
 */
#include "Library/View/Layer.h"

#include <limits>

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Engine/Figures.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Play/Touch.h"
#include "Library/View/EngineGeometry.h"
#include "Used/ResourceID.h"

namespace {

/// Black over all that lies beside the fitted design area.
class CMargins : public engine::Node {
    // The fitted area counts y from the top, while drawing counts it from the bottom, hence the
    // subtractions. In a window 800 high with the area from 100 to 680, the lower strip covers 0
    // to 120 and the upper one 700 to 800. Reading both sizes on each draw lets the strips follow
    // a new fit.
    void draw() override {
        constexpr engine::figures::Ink kInk{0, 0, 0, 1};
        auto const [width, height] = engine::windowSize();
        CFRect const fitted = gcSelection.ReSizeArea();
        engine::figures::fillRect({0, 0}, {fitted.left, height}, kInk);
        engine::figures::fillRect({fitted.right, 0}, {width, height}, kInk);
        engine::figures::fillRect({0, 0}, {width, height - fitted.bottom}, kInk);
        engine::figures::fillRect({0, height - fitted.top}, {width, height}, kInk);
    }
};

}  // namespace

CLayer::~CLayer() {
    CLayer::FreeLayer();
    gcSelection.DropDelegate(this);
}

bool CLayer::setUp() {
    if (!Layer::setUp()) return false;
    FitToSurface();
    ErrorLog::Write_Platform("init %d", static_cast<int>(GetBaseID()));
    MakeInterface(gcSelection.IsPortraitOrLandscape());
    return true;
}

void CLayer::enter() {
    Layer::enter();
    startUpdates();
    enableKeys(true);
    if (CoversMargins()) {
        // Beside the layer, so that they outlast its rebuilding.
        m_pMargins = engine::make<CMargins>();
        parent()->add(m_pMargins, std::numeric_limits<int>::max());
    }
}

void CLayer::leave() {
    FreeInterface();
    // The margins hang on the parent, so they wouldn't go with the layer.
    drop(m_pMargins);
    Layer::leave();
    stopUpdates();
}

double CLayer::Update(double frameTime) {
    double const step = gcSelection.UpdateProcessSkip(frameTime);
    if (step != 0) gcSelection.OnUpdate(step, nullptr);
    return step;
}

bool CLayer::FitToSurface() {
    CFPoint const surface = ToFPoint(engine::windowSize());
    if (surface == gcSelection.WinSize()) return false;
    // Has a command of the game turned its design? Only the last window can tell: for the new one the fit may choose
    // another design by its shape.
    CFPoint const design = gcSelection.OriginSize();
    // Repeats the fit for the old window to see what it gives without a turn. If the design was
    // 480 x 800 and this yields 800 x 480, the game had turned it, and the view is changed once
    // more after the new fit.
    gcSelection.MakeResize(gcSelection.WinSize());
    bool const isTurned = design == gcSelection.OriginSize().Swap();
    gcSelection.MakeResize(surface);
    if (isTurned) gcSelection.ChangeView(0);
    CResourceID::LoadPList();  // A game may choose its sheets by the window's size.
    return true;
}

bool CLayer::FollowSurface() {
    // Compares the layer's own size, not the hub's: another layer may have fitted the hub already.
    // `FitToSurface` then does nothing, but this layer still has to cover the window.
    if (size() == engine::windowSize()) return false;
    FitToSurface();
    coverWindow();
    return true;
}

bool CLayer::CoversMargins() const { return SelectionGame(gcSelection.GetSelectionType()).coversMargins; }

void CLayer::SetTouchOnly(bool only) {
    // Set before touches are enabled, since `registerTouch` reads it.
    m_bTouchOnly = only;
    enableTouch(true);
}

void CLayer::registerTouch() {
    if (m_bTouchOnly) {
        takeSingleTouches(true);
    } else {
        Layer::registerTouch();
    }
}

bool CLayer::fingerDown(engine::Touch const& touch) {
    TouchDown(fromWindow(touch.location), touch.location);
    return true;
}

void CLayer::fingerMoved(engine::Touch const& touch) { TouchMove(fromWindow(touch.location), touch.location); }

void CLayer::fingerUp(engine::Touch const& touch) { TouchUp(fromWindow(touch.location), touch.location); }

void CLayer::fingersDown(engine::Touches touches) {
    for (auto const& touch : touches) TouchDown(touch.id, fromWindow(touch.location), touch.location);
}

void CLayer::fingersMoved(engine::Touches touches) {
    for (auto const& touch : touches) TouchMove(touch.id, fromWindow(touch.location), touch.location);
}

void CLayer::fingersUp(engine::Touches touches) {
    for (auto const& touch : touches) TouchUp(touch.id, fromWindow(touch.location), touch.location);
}

// The hub gets the screen point only; an override that doesn't call this keeps the touch from it.
void CLayer::TouchDown(engine::Point, engine::Point screen) {
    gcSelection.OnTouch(TOUCH_DOWN, ToFPoint(screen), nullptr);
}

void CLayer::TouchMove(engine::Point, engine::Point screen) {
    gcSelection.OnTouch(TOUCH_MOVE, ToFPoint(screen), nullptr);
}

void CLayer::TouchUp(engine::Point, engine::Point screen) { gcSelection.OnTouch(TOUCH_UP, ToFPoint(screen), nullptr); }

void CLayer::TouchDown(int id, engine::Point, engine::Point screen) {
    gcSelection.OnTouch(id, TOUCH_DOWN, ToFPoint(screen), nullptr);
}

void CLayer::TouchMove(int id, engine::Point, engine::Point screen) {
    gcSelection.OnTouch(id, TOUCH_MOVE, ToFPoint(screen), nullptr);
}

void CLayer::TouchUp(int id, engine::Point, engine::Point screen) {
    gcSelection.OnTouch(id, TOUCH_UP, ToFPoint(screen), nullptr);
}
