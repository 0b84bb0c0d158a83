/*
 * Writes a picture into a pair of draw and image records, and cuts such a pair to the design area
 * or a clip area. Fit works on the area as seen, after scaling, and then takes the scale out of
 * the remainder again, because the corner builders apply it later. Source and area are cut
 * together, so the texels that are left keep their place.
 */
#include "Library/Draw/Quads/Picture.h"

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
    // These test for presence, not value: an angle or alpha of 0 is still set, and for what is
    // absent no setter is called.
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
    tagResizeInfo const& fit = gtResizeInfo;
    if (!clip.IsUsable() && !fit.IsResize()) {
        m_rcClipSrc = image.m_rcSrc;
        m_rcResizeDst = place.m_rcDst;
        return;
    }

    // The picture is cut as it is seen: scaled, and with its edges in order.
    CFPoint const scale = place.m_ptScale.IsClearX() || place.m_ptScale.IsClearY() ? CFPoint(1, 1) : place.m_ptScale;
    CFPoint const pivot = place.GetScaleCenter();
    Mirror const turnArea{scale.x < 0, scale.y < 0};
    // Edges 0 and 10 at scale -2 about 5 become 15 and -5, which are then ordered to -5 and 15.
    CFRect const seen = scale.IsValue(1) ? place.m_rcDst : turnArea((place.m_rcDst - pivot) * scale + pivot);

    if (!clip.IsUsable() && fit.m_cOriginArea.InSideRect(seen)) {
        m_rcClipSrc = image.m_rcSrc;
        m_rcResizeDst = CFRect::FromCorners(fit.ResizePos(place.m_rcDst.TopLeft(), true),
                                            fit.ResizePos(place.m_rcDst.BottomRight(), true));
        return;
    }
    // A flip and a negative scale cancel out. If one acts alone, the left of the screen shows the
    // right of the source, and a cut there has to take those texels.
    Mirror const turnSource{image.IsFlipX() != turnArea.x, image.IsFlipY() != turnArea.y};
    CFRect const source = turnSource(image.m_rcSrc);
    CFRect const left =
        clip.IsUsable() ? fit.GetReSize(seen, source, clip, m_rcClipSrc) : fit.GetReSize(seen, source, m_rcClipSrc);
    m_rcClipSrc = turnSource(m_rcClipSrc);

    // The builders of the corners scale what is left once more.
    CFPoint const seenPivot = fit.ResizePos(pivot, true);
    // If a cut leaves 0 to 15 of an area scaled by -2 about 5, dividing gives 7.5 and 0, ordered
    // to 0 and 7.5; scaling that again yields 15 and 0.
    m_rcResizeDst = scale.IsValue(1) || !left.IsUsable() ? left : turnArea((left - seenPivot) / scale + seenPivot);
}
