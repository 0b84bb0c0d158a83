#pragma once

/// The size of a surface.
struct tag2DObjectInit {
    int m_nWidth = 0;
    int m_nHeight = 0;

    void Clear() { *this = {}; }
};

/// The surface that the self-drawn layer draws on: the engine's window, as far as the layer needs to know it.
///
/// `Set2DObject` and `SetSize` tell the one `gtResizeInfo` the window's size, which fits the design area again. So set
/// the design area up before, and call `tagResizeInfo::Clear` before a new one. Once a game has called `SetTransInfo`,
/// nothing is fitted here: the layer's units are pixels of the window.
class C2DObject {
public:
    C2DObject() = delete;

    /// What was asked for last.
    static inline constinit tag2DObjectInit m_t2DObjectInit;

    /// Always true. The last argument means nothing here.
    static bool Set2DObject(int width, int height, bool);
    static void SetSize(float width, float height);

    // The engine's director clears, shows and closes the window, so these do nothing.

    static void BufferClear() {}
    static void SwapDraw() {}
    static void Kill2DObject(bool) {}
    static void Error() {}
};
