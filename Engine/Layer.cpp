/*
 * Ties a layer's touch registration to its time on stage, and paints the coloured layer.
 * `m_touchEnabled` holds the wish and outlasts leaving, while `m_touchMode` holds what is in
 * force, so entering again can register anew.
 */
#include "Engine/Layer.h"

#include "Engine/Figures.h"

namespace engine {

void Layer::enter() {
    Node::enter();
    if (isOnStage() && m_touchEnabled) registerTouch();
}

void Layer::leave() {
    unregisterTouch();
    Node::leave();
}

// Switching on twice registers again only if no mode is in force.
void Layer::enableTouch(bool on) {
    bool const wasOn = std::exchange(m_touchEnabled, on);
    if (!on) {
        unregisterTouch();
    } else if (isOnStage() && (!wasOn || m_touchMode == TouchMode::kNone)) {
        registerTouch();
    }
}

void Layer::takeTouchSets() {
    if (m_touchMode == TouchMode::kNone) m_touchMode = TouchMode::kSets;
}

void Layer::takeSingleTouches(bool swallow) {
    if (m_touchMode == TouchMode::kNone) m_touchMode = swallow ? TouchMode::kSingleSwallowing : TouchMode::kSingle;
}

// The mode is cleared before the hook runs, so unregistering again from inside `touchesDropped`
// does nothing.
void Layer::unregisterTouch() {
    if (std::exchange(m_touchMode, TouchMode::kNone) != TouchMode::kNone) touchesDropped();
}

ColorLayer::ColorLayer(Color color, std::uint8_t opacity) {
    setColor(color);
    setOpacity(opacity);
}

void ColorLayer::draw() {
    if (opacity() == 0) return;
    figures::fillRect({}, {size().width, size().height},
                      {color().r / 255.f, color().g / 255.f, color().b / 255.f, opacity() / 255.f});
}

}  // namespace engine
