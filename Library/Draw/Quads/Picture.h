#pragma once

#include <optional>

#include "Library/Draw/Quads/DrawInfo.h"
#include "Library/Draw/Quads/ImageInfo.h"

/// A picture, and as much of its place as is to be set: what the many setters of the picture records come to. Forms
/// with a point pass `CFRect(pos, source)`.
struct tagPicture {
    int texture = tagImageInfo::kNoTexture;
    CFRect source = {};        ///< In texels.
    CFPoint textureSize = {};  ///< 0: the source's.
    int flips = 0;             ///< VIEWFLIP_ bits.
    std::optional<CFRect> area = {};
    // Scale and rotation are about (0, 0).
    std::optional<CFPoint> scale = {};
    std::optional<float> angle = {};  ///< Radians.
    std::optional<unsigned char> alpha = {};

    /// A whole texture.
    static tagPicture Whole(int texture, float width, float height, int flips) {
        return {texture, CFRect(0, 0, width, height), {width, height}, flips};
    }
    /// At the top-left corner of `area`, in the size of the source and with the scale that goes with it: (1, 1).
    static tagPicture AtScale(int texture, CFRect area, CFRect source, CFPoint textureSize, int flips);

    tagPicture At(CFRect place) const {
        tagPicture placed = *this;
        placed.area = place;
        return placed;
    }

    void PutInto(tagDrawInfo& place, tagImageInfo& image) const;
};

/// A picture record as it lies on the screen: cut at the edges of the design area, or at a clip area, together with the
/// piece of its texture.
struct tagFittedPicture {
    CFRect m_rcClipSrc;    ///< What is left of the source. Texture coordinates come from it.
    CFRect m_rcResizeDst;  ///< What is left of the area, on the screen and without scale and rotation. Vertices come
                           ///< from it. It isn't usable when there is nothing to draw.

    /// Source size / area size; (0, 0) without one of them.
    static CFPoint ImageToDrawScale(tagDrawInfo const& place, tagImageInfo const& image);

protected:
    /// A clip area that isn't usable cuts nothing.
    void Fit(tagDrawInfo const& place, tagImageInfo const& image, CFRect clip);
};
