#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

#include <initializer_list>
#include <limits>
#include <type_traits>

#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"

// Clearing

void tagDrawImageVecTexInfo::Clear() {
    tagImageTexInfo::Clear();
    tagDrawVecInfo::Clear();
    m_rcClipSrc.Clear();
    m_rcResizeDst.Clear();
}

void tagDrawImageVecTexInfo::ClearTex() {
    if (m_rcClipSrc.IsEmpty()) return;
    tagImageTexInfo::ClearTex();
    m_rcClipSrc.Clear();
}

void tagDrawImageVecTexInfo::ClearVec() {
    if (m_rcResizeDst.IsEmpty()) return;
    tagDrawVecInfo::ClearVec();
    m_rcResizeDst.Clear();
}

void tagDrawImageVecTexInfo::ClearVecTex() {
    ClearTex();
    ClearVec();
}

// Fitting and building

bool tagDrawImageVecTexInfo::IsFlipped() { return gtResizeInfo.m_bFlipY; }

/// The centre on the screen of the area as it was before anything was cut off.
CFPoint tagDrawImageVecTexInfo::WholeCenter() const {
    return m_rcClipSrc == m_rcSrc ? m_rcResizeDst.Center() : gtResizeInfo.ResizePos(m_rcDst.Center(), true);
}

/// The centre point, if there is one. A new place or shape clears it before the fit; in the same place what is scaled
/// about the centre of its group must not jump.
CFPoint const* tagDrawImageVecTexInfo::Center() const { return m_ptCenter.IsClear() ? nullptr : &m_ptCenter; }

void tagDrawImageVecTexInfo::FitAndBuild() {
    SetReSize();
    SetVecTex(Center());
}

void tagDrawImageVecTexInfo::FitAndBuildAnew() {
    m_ptCenter.Clear();
    FitAndBuild();
}

/// Builds the corners or else the coordinates, and both if it is now cut in another way than before. New coordinates
/// alone don't bring back what is hidden.
void tagDrawImageVecTexInfo::FitAndBuild(Part part) {
    CFRect const area = m_rcResizeDst;
    CFRect const source = m_rcClipSrc;
    SetReSize();
    if (part == Part::Corners || (area.IsUsable() && m_rcResizeDst != area)) SetVertex(Center(), 0, IsFlipped());
    if (part == Part::Coordinates || m_rcClipSrc != source) SetTexture(IsFlipped());
}

/// After a copy of corners or coordinates, which hold as long as nothing is mapped or cut.
void tagDrawImageVecTexInfo::FitCopied() {
    CFRect const source = m_rcClipSrc;
    SetReSize();
    if (m_rcResizeDst != m_rcDst) SetVertex(Center(), 0, IsFlipped());
    if (m_rcClipSrc != source) SetTexture(IsFlipped());
}

void tagDrawImageVecTexInfo::SetReSize() {
    if (IsArea()) {
        Fit(*this, *this, CFRect());
    } else {
        m_rcClipSrc = m_rcSrc;
    }
}

void tagDrawImageVecTexInfo::SetVecTex(CFPoint const* center) {
    if (center) {
        SetVertex(center, 0, IsFlipped());
    } else {
        BuildCorners();
    }
    SetTexture(IsFlipped());
}

void tagDrawImageVecTexInfo::SetVecTexMatrix(CMatrix const* matrix) {
    SetVertexMatrix(matrix, 0, IsFlipped());
    SetTexture(IsFlipped());
}

void tagDrawImageVecTexInfo::SetMatrix(CMatrix const* matrix) {
    m_ptCenter.Clear();
    SetReSize();
    SetVecTexMatrix(matrix);
}

bool tagDrawImageVecTexInfo::SetClipArea(CFRect clip, bool apply) {
    if (!apply) return false;
    if (!IsArea()) {
        m_rcResizeDst = m_rcDst;
        m_rcClipSrc = m_rcSrc;
        return false;
    }
    Fit(*this, *this, clip);
    SetVecTex(Center());
    return IsDraw();
}

void tagDrawImageVecTexInfo::SetDstArea(CFRect area) {
    m_rcDst = area;
    if (IsArea()) FitAndBuildAnew();
}

void tagDrawImageVecTexInfo::ReSetDst() {
    if (IsArea()) FitAndBuild();
}

void tagDrawImageVecTexInfo::NoDraw(bool hide) {
    if (!IsArea()) return;
    if (hide) {
        ClearVecTex();
    } else {
        ReSetDst();
    }
}

void tagDrawImageVecTexInfo::SetSize() {
    if (IsDraw()) ReSetDst();
}

void tagDrawImageVecTexInfo::SetVertex(float z, bool flip) { SetVertexMatrix(nullptr, z, flip); }

void tagDrawImageVecTexInfo::SetVertex(CFPoint const* center, float z, bool flip) {
    BuildVertices(m_rcResizeDst, WholeCenter(), center, z, flip);
}

void tagDrawImageVecTexInfo::SetVertexMatrix(CMatrix const* matrix, float z, bool flip) {
    BuildVertices(m_rcResizeDst, WholeCenter(), matrix, z, flip);
}

void tagDrawImageVecTexInfo::SetVertex(float left, float top, float right, float bottom, float z, bool flip) {
    m_ptCenter.Clear();
    m_rcDst = m_rcResizeDst = tagDrawVecInfo::SetVertex(left, top, right, bottom, z, flip);
}

void tagDrawImageVecTexInfo::SetTexture(int texture, float left, float top, float right, float bottom, float width,
                                        float height, bool flip) {
    m_rcSrc = m_rcClipSrc = tagImageTexInfo::SetTexture(texture, left, top, right, bottom, width, height, flip);
}

CFPoint tagDrawImageVecTexInfo::SetRotateVertex(float angle, CFPoint pos, bool absolute) {
    return TurnVertices(m_rcResizeDst, WholeCenter(), angle, pos, absolute);
}

// Picture and place

void tagDrawImageVecTexInfo::SetPicture(tagPicture const& picture) {
    picture.PutInto(*this, *this);
    FitAndBuildAnew();
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFPoint pos, float width, float height, int flips) {
    SetPicture(tagPicture::Whole(texture, width, height, flips).At(CFRect(pos, width, height)));
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float width, float height,
                                                    int flips) {
    SetPicture({texture, source, {width, height}, flips, CFRect(pos, source)});
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height,
                                                    int flips) {
    SetPicture({texture, source, {width, height}, flips, area});
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, float x, float y, float width, float height,
                                                    int flips) {
    SetDrawImageVecTexInfo(texture, CFPoint(x, y), width, height, flips);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, float x, float y, float left, float top, float right,
                                                    float bottom, float width, float height, int flips) {
    SetDrawImageVecTexInfo(texture, CFPoint(x, y), CFRect(left, top, right, bottom), width, height, flips);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, float areaLeft, float areaTop, float areaRight,
                                                    float areaBottom, float left, float top, float right, float bottom,
                                                    float width, float height, int flips) {
    SetDrawImageVecTexInfo(texture, CFRect(areaLeft, areaTop, areaRight, areaBottom), CFRect(left, top, right, bottom),
                           width, height, flips);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, float width, float height, int flips) {
    SetPicture(tagPicture::Whole(texture, width, height, flips));
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFRect source, float width, float height, int flips) {
    SetPicture({texture, source, {width, height}, flips});
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float scaleX, float scaleY,
                                                    float angle, unsigned char alpha, float width, float height,
                                                    int flips) {
    SetDrawImageVecTexInfo(texture, CFRect(pos, source), source, scaleX, scaleY, angle, alpha, width, height, flips);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float scaleX, float scaleY,
                                                    float angle, unsigned char alpha, float width, float height,
                                                    int flips) {
    SetPicture({texture, source, {width, height}, flips, area, CFPoint(scaleX, scaleY), angle, alpha});
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfoScale(int texture, CFRect area, CFRect source, float width,
                                                         float height, int flips) {
    SetPicture(tagPicture::AtScale(texture, area, source, {width, height}, flips));
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(CFPoint pos) { SetDrawImageVecTexInfo(CFRect(pos, m_rcSrc)); }

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(CFRect area) {
    m_rcDst = area;
    FitAndBuildAnew();
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(CFPoint pos, float angle, CFPoint rotatePos, bool absolute,
                                                    float scaleX, float scaleY, CFPoint scalePos, unsigned char alpha) {
    SetDrawImageVecTexInfo(CFRect(pos, m_rcSrc), angle, rotatePos, absolute, scaleX, scaleY, scalePos, alpha);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(CFRect area, float angle, CFPoint rotatePos, bool absolute,
                                                    float scaleX, float scaleY, CFPoint scalePos, unsigned char alpha) {
    SetScale(scaleX, scaleY, scalePos);
    SetRotate(angle, rotatePos, absolute);
    SetAlpha(alpha);
    SetDrawImageVecTexInfo(area);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(float scaleX, float scaleY, float angle, unsigned char alpha) {
    SetRotate(angle, CFPoint(), true);
    SetAlpha(alpha);
    SetDrawImageVecTexInfo(scaleX, scaleY, CFPoint());
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(float angle, CFPoint rotatePos, bool absolute) {
    SetRotate(angle, rotatePos, absolute);
    BuildCorners();
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(float scaleX, float scaleY, CFPoint scalePos) {
    SetScale(scaleX, scaleY, scalePos);
    BuildCorners();
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(float width, float height, int flags) {
    if (flags == 0) return;
    tagDrawInfo::SetDrawInfo(width, height, flags);
    m_ptCenter.Clear();
    FitAndBuild(Part::Corners);
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(CFPoint pos, float width, float height, int flags) {
    if (flags == 0) return;
    tagDrawInfo::SetDrawInfo(pos, width, height, flags);
    m_ptCenter.Clear();
    FitAndBuild(Part::Corners);
}

// Other records

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(tagDrawImageInfo const* other) {
    if (!other) return;
    tagImageInfo::SetImageInfo(other);
    tagDrawInfo::SetDrawInfo(other);
    FitAndBuildAnew();
}

void tagDrawImageVecTexInfo::SetDrawInfo(tagDrawInfo const* other) {
    if (!other) return;
    tagDrawInfo::SetDrawInfo(other);
    m_ptCenter.Clear();
    FitAndBuild(Part::Corners);
}

void tagDrawImageVecTexInfo::SetImageInfo(tagImageInfo const* other) {
    if (IsSameImage(other)) return;
    tagImageInfo::SetImageInfo(other);
    FitAndBuild(Part::Coordinates);
}

void tagDrawImageVecTexInfo::SetImageTexInfo(tagImageTexInfo const* other) {
    if (!other) return;
    tagImageInfo::SetImageInfo(other);
    m_texCoords = other->m_texCoords;
    m_rcClipSrc = m_rcSrc;
    FitCopied();
}

void tagDrawImageVecTexInfo::SetDrawVecInfo(tagDrawVecInfo const* other) {
    if (!other) return;
    tagDrawVecInfo::SetDrawVecInfo(other);
    m_ptCenter.Clear();
    FitCopied();
}

void tagDrawImageVecTexInfo::SetImageTexInfo(tagDrawImageVecTexInfo const* other) {
    if (!other) return;
    tagImageInfo::SetImageInfo(other);
    m_texCoords = other->m_texCoords;
    m_rcClipSrc = other->m_rcClipSrc;
}

void tagDrawImageVecTexInfo::SetDrawVecInfo(tagDrawImageVecTexInfo const* other) {
    if (!other) return;
    tagDrawVecInfo::SetDrawVecInfo(other);
    m_ptCenter = other->m_ptCenter;  // The corners were built about it.
    m_rcResizeDst = other->m_rcResizeDst;
}

void tagDrawImageVecTexInfo::SetDrawImageVecTexInfo(tagDrawImageVecTexInfo const* other) {
    SetImageTexInfo(other);
    SetDrawVecInfo(other);
}

// Moving and blending

CFPoint tagDrawImageVecTexInfo::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    if (m_rcDst.IsEmpty()) return {};
    CFPoint const step = tagDrawInfo::SetMove(pos, absolute, bounds, rebuild);
    if (!m_ptCenter.IsClear()) m_ptCenter += step;
    if (rebuild && !step.IsClear()) ReSetDst();
    return step;
}

CFPoint tagDrawImageVecTexInfo::SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild) {
    return tagDrawImageVecTexInfo::SetMove(nullptr, key, out, bounds, rebuild);
}

CFPoint tagDrawImageVecTexInfo::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                                        CFRect const* bounds, bool rebuild) {
    if (!key || m_rcDst.IsEmpty()) return {};
    constexpr CFPoint kBesideOrigin(std::numeric_limits<float>::min(), 0);  // (0, 0) would stand for none.
    if (center && center->IsClear()) center = &kBesideOrigin;
    CFPoint const placed = tagDrawInfo::SetMove(center, key, out, bounds, rebuild);
    SetReSize();
    SetVecTex(center);
    return placed;
}

template <class Record>
void tagDrawImageVecTexInfo::Blend(Record const* from, Record const* to, auto copy, auto blend) {
    if (m_rcDst.IsEmpty()) return;
    if (!from || !to) return copy(from ? from : to);
    if (from == to) {
        copy(to);
    } else {
        blend();
    }
    FitAndBuildAnew();
}

void tagDrawImageVecTexInfo::SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) {
    Blend(
        from, to, [this](tagDrawInfo const* only) { SetDrawInfo(only); },
        [&] { tagDrawInfo::SetLerp(from, to, rate, reverse); });
}

void tagDrawImageVecTexInfo::SetLerp(tagDrawVecInfo const* from, tagDrawVecInfo const* to, double rate, bool reverse) {
    Blend(
        from, to, [this](tagDrawVecInfo const* only) { SetDrawVecInfo(only); },
        [&] { tagDrawInfo::SetLerp(from, to, rate, reverse); });
}

void tagDrawImageVecTexInfo::SetLerp(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate,
                                     bool reverse) {
    Blend(
        from, to, [this](tagDrawImageInfo const* only) { SetDrawImageVecTexInfo(only); },
        [&] {
            tagImageInfo::SetLerp(from, to, rate, reverse);
            tagDrawInfo::SetLerp(from, to, rate, reverse);
        });
}

void tagDrawImageVecTexInfo::SetLerpSize(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate,
                                         bool reverse) {
    Blend(
        from, to, [this](tagDrawImageInfo const* only) { SetDrawImageVecTexInfo(only); },
        [&] {
            tagImageInfo::SetLerpSize(from, to, rate, reverse);
            tagDrawInfo::SetLerp(from, to, rate, reverse);
        });
}

void tagDrawImageVecTexInfo::SetLerpImageEnd(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate,
                                             bool reverse) {
    Blend(
        from, to, [this](tagDrawImageInfo const* only) { SetDrawImageVecTexInfo(only); },
        [&] {
            tagImageInfo::SetImageInfo(reverse ? from : to);
            tagDrawInfo::SetLerp(from, to, rate, reverse);
        });
}

bool tagDrawImageVecTexInfo::IsInDrawArea(CFPoint point) const {
    return m_fRotate == 0 && m_ptScale.IsValue(1) ? m_rcDst.PtInRect(point) : IsInVertexAngle(point);
}

// Output

namespace {

constexpr std::initializer_list<int> kTriangles = {0, 1, 2, 1, 3, 2};
constexpr std::initializer_list<int> kStrip = {0, 1, 2, 3};
constexpr std::initializer_list<int> kFan = {0, 1, 3, 2};

template <class Vertex>
void WriteQuad(tagDrawImageVecTexInfo const& quad, void* buffer, std::initializer_list<int> corners) {
    // Straight into the buffer: a copy of each record takes several times as long.
    auto* vertex = static_cast<Vertex*>(buffer);
    for (int const corner : corners) {
        auto const& [x, y, z] = quad.m_vertices[corner];
        auto const& [u, v] = quad.m_texCoords[corner];
        if constexpr (std::is_same_v<Vertex, tagVertexWCT>) {
            *vertex++ = {x, y, z, 1, quad.m_nColor, u, v};
        } else {
            *vertex++ = {x, y, z, 1, u, v};
        }
    }
}

}  // namespace

void tagDrawImageVecTexInfo::GetVertexWTList(void* buffer) const { WriteQuad<tagVertexWT>(*this, buffer, kTriangles); }
void tagDrawImageVecTexInfo::GetVertexWCTList(void* buffer) const {
    WriteQuad<tagVertexWCT>(*this, buffer, kTriangles);
}
void tagDrawImageVecTexInfo::GetVertexWTStrip(void* buffer) const { WriteQuad<tagVertexWT>(*this, buffer, kStrip); }
void tagDrawImageVecTexInfo::GetVertexWCTStrip(void* buffer) const { WriteQuad<tagVertexWCT>(*this, buffer, kStrip); }
void tagDrawImageVecTexInfo::GetVertexWTPan(void* buffer) const { WriteQuad<tagVertexWT>(*this, buffer, kFan); }
void tagDrawImageVecTexInfo::GetVertexWCTPan(void* buffer) const { WriteQuad<tagVertexWCT>(*this, buffer, kFan); }

CFRect tagDrawImageVecTexInfo::GetObjectView(tagObjectView* view) const {
    if (!view) return {};
    view->ClearObjectView();
    view->SetType(m_nTexture);
    view->m_rcArea = m_rcDst;
    view->m_ptPos = m_rcDst.TopLeft();
    return view->m_rcArea;
}
