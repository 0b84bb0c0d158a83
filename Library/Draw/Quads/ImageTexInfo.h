#pragma once

#include <array>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Draw/Quads/ImageInfo.h"

/// A picture with the texture coordinates of a quad's corners, in the order of `tagDrawVecInfo`. All setters of the
/// picture but `SetLerpSize` rebuild them.
struct tagImageTexInfo : tagImageInfo {
    std::array<tagVector2, 4> m_texCoords;

    virtual void Clear();
    virtual void ClearTex() { m_texCoords = {}; }

    void SetImageTexInfo(int texture, float width, float height, int flips);
    void SetImageTexInfo(int texture, CFRect source, float width, float height, int flips);
    void SetImageTexInfo(int texture, float left, float top, float right, float bottom, float width, float height,
                         int flips);
    void SetImageTexArea(CFRect source, float width, float height);
    using tagImageInfo::SetImageInfo;
    /// Null, or the same image, changes nothing.
    void SetImageInfo(tagImageInfo const* other) override;
    /// Copies the coordinates too. Null changes nothing.
    virtual void SetImageTexInfo(tagImageTexInfo const* other);
    void SetLerp(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse) override;

    /// The coordinates of a piece of the texture; none when it isn't usable. `flip` turns them over once more.
    void SetTexture(CFRect source, bool flip);
    /// Sets them as they are given, from 0 to 1, with a texture of that size. Returns the piece that they describe.
    CFRect SetTexture(int texture, float left, float top, float right, float bottom, float width, float height,
                      bool flip);

protected:
    void SetTexCoords(CFRect coords, bool flip);
};
