#include "Library/Draw/Textures/2DDraw.h"

#include <array>

#include "Engine/Figures.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Textures/2DTexture.h"

C2DTextureMgr C2DDraw::m_c2DTextureMgr;
constinit C2DTextureMgr* C2DDraw::m_pc2DTextureMgr = &m_c2DTextureMgr;

void C2DDraw::Set2DTextureMgr(C2DTextureMgr* manager) {
    if (manager) m_pc2DTextureMgr = manager;
}

int C2DDraw::DrawImage(tagDrawImageVecTexInfo const* quad) {
    if (!quad || !quad->IsDraw()) return true;
    C2DTextureMgr& textures = m_pc2DTextureMgr ? *m_pc2DTextureMgr : m_c2DTextureMgr;
    C2DTexture* texture = nullptr;
    if (!textures.Get2DTextureMgr(quad->m_nTexture, &texture, true)) return false;
    DrawImageVT(texture, quad);
    return true;
}

void C2DDraw::DrawImageV(CTVector<tagDrawImageVecTexInfo> const* quads) {
    if (!quads) return;
    for (auto const& quad : *quads) DrawImage(&quad);
}

void C2DDraw::DrawImagePV(CTPairVector<double, tagDrawImageVecTexInfo> const* quads) {
    if (!quads) return;
    for (auto const& [time, quad] : *quads) DrawImage(&quad);
}

void C2DDraw::DrawImageVA(int index, CTVector<tagDrawImageVecTexInfo> const* quads) {
    if (quads && quads->IsUsableArray(index)) DrawImage(&(*quads)[index]);
}

void C2DDraw::DrawImagePVA(int index, CTPairVector<double, tagDrawImageVecTexInfo> const* quads) {
    if (quads && quads->IsUsableArray(index)) DrawImage(&(*quads)[index].second);
}

void C2DDraw::DrawImageVT(C2DTexture const* texture, tagDrawImageVecTexInfo const* quad) {
    if (!texture || !texture->IsTexture() || !quad) return;
    constexpr int kAround[] = {0, 1, 3, 2};  // The corners come in the order of a triangle strip.
    std::array<engine::figures::Corner, 4> corners;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        auto const& at = quad->m_vertices[kAround[i]];
        auto const& texel = quad->m_texCoords[kAround[i]];
        corners[i] = {{at.x, at.y}, {texel.x, texel.y}};
    }
    engine::figures::picture(*texture->GetTexture(), corners, {quad->GetRed(), quad->GetGreen(), quad->GetBlue()},
                             quad->GetAlpha());
}
