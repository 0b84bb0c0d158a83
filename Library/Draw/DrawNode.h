#pragma once

#include <functional>

#include "Engine/Node.h"

/// Where the self-drawn layer draws. In this node's space a unit is a pixel of the window, counted from its top-left
/// corner downward, wherever the node hangs in a scene that fills the window.
class CDrawNode : public engine::Node {
public:
    /// `onDraw` runs in every frame in which the node is shown. What it uses must live as long as the node.
    explicit CDrawNode(std::function<void()> onDraw) : m_onDraw(std::move(onDraw)) {}

    engine::Transform transform() override;
    void draw() override { m_onDraw(); }

private:
    std::function<void()> m_onDraw;
};
