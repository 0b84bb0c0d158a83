#pragma once

#include "Engine/Geometry.h"

namespace engine {

/// The area that scenes are drawn in, one unit a pixel. The window shows it whole, scaled in proportion.
class View {
public:
    Size frameSize() const { return m_frameSize; }
    /// Reads back exactly. It turns no real window, and layers that exist keep their size.
    void setFrameSize(Size size) { m_frameSize = size; }
    /// The engine never scales a scene: the only design size there is, is the frame size, all of it shown.
    void setDesignSize(Size size) { m_frameSize = size; }

private:
    Size m_frameSize;
};

/// The shared view. It exists from the start.
View& view();

/// The frame size: what a new layer or scene gets as its content size.
inline Size windowSize() { return view().frameSize(); }
/// All of the window is visible, from (0, 0) on.
inline Rect visibleRect() { return {{}, windowSize()}; }

}  // namespace engine
