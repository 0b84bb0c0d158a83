#pragma once

class C2DTexture;
class C2DTextureMgr;
struct tagDrawImageVecTexInfo;
template <class T>
class CTVector;
template <class K, class T>
class CTPairVector;

/// Draws textured quads with the engine. Legal only while a `CDrawNode` draws.
///
/// A quad names its texture by number. `DrawImage` looks it up in the current manager, which in release mode keeps it
/// loaded or loads it again. It answers false only when there is no such texture: a quad that is null or has nothing to
/// draw is done at once, and doesn't touch its texture. Null lists, and indexes without a quad, draw nothing.
class C2DDraw {
public:
    C2DDraw() = delete;

    /// The process's own manager, which is the current one at first.
    static C2DTextureMgr m_c2DTextureMgr;
    static C2DTextureMgr* m_pc2DTextureMgr;

    /// The current manager until `ReSet2DTextureMgr`. Null changes nothing.
    static void Set2DTextureMgr(C2DTextureMgr* manager);
    static void ReSet2DTextureMgr() { m_pc2DTextureMgr = &m_c2DTextureMgr; }

    static int DrawImage(tagDrawImageVecTexInfo const* quad);
    static void DrawImageV(CTVector<tagDrawImageVecTexInfo> const* quads);
    static void DrawImagePV(CTPairVector<double, tagDrawImageVecTexInfo> const* quads);
    // One quad of a list.
    static void DrawImageVA(int index, CTVector<tagDrawImageVecTexInfo> const* quads);
    static void DrawImagePVA(int index, CTPairVector<double, tagDrawImageVecTexInfo> const* quads);

    /// Draws with that texture, whatever number the quad has. Nothing while it has no pixels.
    static void DrawImageVT(C2DTexture const* texture, tagDrawImageVecTexInfo const* quad);
    static void DrawImageArea(C2DTexture const* texture, tagDrawImageVecTexInfo const* quad) {
        DrawImageVT(texture, quad);
    }
};
