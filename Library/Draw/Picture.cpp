#include "Library/Draw/Picture.h"

#include <utility>

#include "Library/View/Records/ResizeInfo.h"

namespace {

/// Which edges a rectangle has the wrong way round.
struct Mirror {
    bool x;
    bool y;

    CFRect operator()(CFRect r) const {
        if (x) std::swap(r.left, r.right);
        if (y) std::swap(r.top, r.bottom);
        return r;
    }
};

}  // namespace

tagPicture tagPicture::AtScale(int texture, CFRect area, CFRect source, CFPoint textureSize, int flips) {
    CFPoint const scale = source.IsUsable() ? CFPoint(1, 1) : CFPoint();
    return {texture, source, textureSize, flips, CFRect(area.TopLeft(), source), scale};
}

void tagPicture::PutInto(tagDrawInfo& place, tagImageInfo& image) const {
    image.SetImageInfo(texture, source, textureSize.x, textureSize.y, flips);
    if (area) place.SetDrawInfo(*area);
    if (angle) place.SetRotate(*angle, CFPoint(), true);
    if (scale) place.SetScale(scale->x, scale->y, CFPoint());
    if (alpha) place.SetAlpha(*alpha);
}

CFPoint tagFittedPicture::ImageToDrawScale(tagDrawInfo const& place, tagImageInfo const& image) {
    return image.IsImage() && place.IsArea() ? image.m_rcSrc.Size() / place.m_rcDst.Size() : CFPoint();
}

void tagFittedPicture::Fit(tagDrawInfo const& place, tagImageInfo const& image, CFRect clip) {
    if (place.m_rcDst.IsEmpty()) return m_rcResizeDst.Clear();

    // The picture is cut as it is seen, scaled and flipped, and what is left is scaled back.
    CFPoint const scale = place.m_ptScale.IsClearX() || place.m_ptScale.IsClearY() ? CFPoint(1, 1) : place.m_ptScale;
    CFPoint const pivot = place.GetScaleCenter();
    Mirror const turnArea{scale.x < 0, scale.y < 0};
    Mirror const turnSource{image.IsFlipX() != turnArea.x, image.IsFlipY() != turnArea.y};

    CFRect const shown = turnArea(scale.IsValue(1) ? place.m_rcDst : place.m_rcDst.ScaleArea(scale.x, scale.y, pivot));
    CFRect const source = turnSource(image.m_rcSrc);
    CFRect const left = clip.IsUsable() ? gtResizeInfo.GetReSize(shown, source, clip, m_rcClipSrc)
                                        : gtResizeInfo.GetReSize(shown, source, m_rcClipSrc);
    m_rcClipSrc = turnSource(m_rcClipSrc);
    m_rcResizeDst = scale.IsValue(1) || !left.IsUsable()
                        ? left
                        : turnArea(left.ScaleArea(1 / scale.x, 1 / scale.y, gtResizeInfo.ResizePos(pivot, true)));
}
