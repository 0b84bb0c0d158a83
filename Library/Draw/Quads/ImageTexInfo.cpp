/*
 * Adds to a picture the texture coordinates of its four corners. Setters store the picture first
 * and then call SetTexture, which divides the piece by the texture size and applies the flips, so
 * m_ptTexSize and m_nFlip have to be set by then. Copying from a record of the same type takes
 * over its coordinates instead.
 */
#include "Library/Draw/Quads/ImageTexInfo.h"

#include <utility>

#include "Library/View/Records/ResizeInfo.h"

void tagImageTexInfo::Clear() {
    tagImageInfo::Clear();
    ClearTex();
}

void tagImageTexInfo::SetImageTexInfo(int texture, float width, float height, int flips) {
    SetImageTexInfo(texture, CFRect(0, 0, width, height), width, height, flips);
}

void tagImageTexInfo::SetImageTexInfo(int texture, CFRect source, float width, float height, int flips) {
    SetImageInfo(texture, source, width, height, flips);
    SetTexture(m_rcSrc, gtResizeInfo.m_bFlipY);
}

void tagImageTexInfo::SetImageTexInfo(int texture, float left, float top, float right, float bottom, float width,
                                      float height, int flips) {
    SetImageTexInfo(texture, CFRect(left, top, right, bottom), width, height, flips);
}

void tagImageTexInfo::SetImageTexArea(CFRect source, float width, float height) {
    SetImageArea(source, width, height);
    SetTexture(m_rcSrc, gtResizeInfo.m_bFlipY);
}

void tagImageTexInfo::SetImageInfo(tagImageInfo const* other) {
    if (IsSameImage(other)) return;
    tagImageInfo::SetImageInfo(other);
    SetTexture(m_rcSrc, gtResizeInfo.m_bFlipY);
}

void tagImageTexInfo::SetImageTexInfo(tagImageTexInfo const* other) {
    if (!other) return;
    // The qualified call passes by the override, which would skip the same image and otherwise
    // rebuild the coordinates.
    tagImageInfo::SetImageInfo(other);
    m_texCoords = other->m_texCoords;
}

void tagImageTexInfo::SetLerp(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse) {
    tagImageInfo::SetLerp(from, to, rate, reverse);
    SetTexture(m_rcSrc, gtResizeInfo.m_bFlipY);
}

void tagImageTexInfo::SetTexture(CFRect source, bool flip) {
    if (!source.IsUsable()) {
        m_texCoords = {};
        return;
    }
    // Edges 64 and 128 on a texture 256 wide become 0.25 and 0.5.
    CFRect coords(source.left / m_ptTexSize.x, source.top / m_ptTexSize.y, source.right / m_ptTexSize.x,
                  source.bottom / m_ptTexSize.y);
    if (IsFlipX()) std::swap(coords.left, coords.right);
    // Two flips cancel out: top and bottom are swapped only when just one of `flip` and IsFlipY()
    // is set.
    SetTexCoords(coords, flip != IsFlipY());
}

CFRect tagImageTexInfo::SetTexture(int texture, float left, float top, float right, float bottom, float width,
                                   float height, bool flip) {
    m_nTexture = texture;
    m_ptTexSize = {width, height};
    CFRect const coords(left, top, right, bottom);
    SetTexCoords(coords, flip);
    // The edges are still unflipped here, as SetTexCoords swaps a copy: (0, 0, 0.5, 1) on 128 by
    // 64 gives (0, 0, 64, 64). m_rcSrc and m_nFlip stay as they were.
    return coords * m_ptTexSize;
}

void tagImageTexInfo::SetTexCoords(CFRect coords, bool flip) {
    // Corners built with the same flip swap their edges too, so top still meets top.
    if (flip) std::swap(coords.top, coords.bottom);
    m_texCoords = {{{coords.left, coords.bottom},
                    {coords.right, coords.bottom},
                    {coords.left, coords.top},
                    {coords.right, coords.top}}};
}
