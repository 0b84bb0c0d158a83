#include "Library/View/Layer.h"

#include "App/Selection.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Play/Touch.h"
#include "Library/View/EngineGeometry.h"

CLayer::~CLayer() {
    CLayer::FreeLayer();
    gcSelection.DropDelegate(this);
}

bool CLayer::setUp() {
    if (!Layer::setUp()) return false;
    ErrorLog::Write_Platform("init %d", static_cast<int>(GetBaseID()));
    MakeInterface(gcSelection.IsPortraitOrLandscape());
    return true;
}

void CLayer::enter() {
    Layer::enter();
    startUpdates();
    enableKeys(true);
}

void CLayer::leave() {
    FreeInterface();
    Layer::leave();
    stopUpdates();
}

double CLayer::Update(double frameTime) {
    double const step = gcSelection.UpdateProcessSkip(frameTime);
    if (step != 0) gcSelection.OnUpdate(step, nullptr);
    return step;
}

void CLayer::SetTouchOnly(bool only) {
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
