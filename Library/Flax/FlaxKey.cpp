/*
 * Holds the arithmetic of one key and the calls that put keys on a track. Setters with many values
 * gather them in a `tagFlaxEdit`, and one `SetFlax` applies it. Where a skew is set, copied,
 * mirrored or blended, `SetFlip` follows, since two bits of the flip word are derived from the
 * skew. For drawing, `MakeMatrix` or `MakeAffine` builds a transform that already contains the
 * area's position, and `MakeVertex` sends the corners of a box at (0, 0) through it.
 */
#include "Library/Flax/FlaxKey.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "Library/Base/Geometry/Affine.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Library/Base/Lerp.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

// Blends byte by byte so that no channel spills into its neighbour. Halfway from 0x00FF to 0xFF00
// both bytes are about half, while blending the whole numbers would give 0x7FFF with the low byte
// full.
std::uint32_t LerpColor(std::uint32_t from, std::uint32_t to, double rate) {
    std::uint32_t color = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        auto const byteOf = [shift](std::uint32_t word) { return static_cast<unsigned char>(word >> shift); };
        // Widened before the shift, because a byte would become a signed int and the top one could
        // run into its sign.
        color |= std::uint32_t{LerpAlpha(byteOf(from), byteOf(to), rate)} << shift;
    }
    return color;
}

// Takes degrees of either sign and repeats every 180: 100 and -100 turn over, 90 doesn't, and 200
// counts as 20.
bool TurnsOver(float skew) { return std::fmod(std::abs(skew), 180.0f) > 90; }

/// Of the two bits, exactly one is set.
bool IsOneOf(int word, int bit, int other) { return !(word & bit) != !(word & other); }

// Only the size of the area remains. Its place is in the transform, and keeping it here would move
// the corners twice.
CFRect LocalBox(CFRect area) { return CFRect(0, 0, area.Width(), area.Height()); }

// Writes four vertices, for which the caller must have room, in the order top left, top right,
// bottom left, bottom right. `CFlax` keeps its vertices in that order.
template <class Transform>
void MakeCorners(CFRect area, tagVector3* vertices, Transform transform) {
    CFRect const box = LocalBox(area);
    CFPoint const corners[] = {box.TopLeft(), box.TopRight(), box.BottomLeft(), box.BottomRight()};
    for (CFPoint corner : corners) *vertices++ = transform(tagVector3(corner.x, corner.y));
}

}  // namespace

tagFlax::tagFlax(int id, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor, CFPoint skew,
                 int reserved)
    : tagID(id),
      m_ptPos(pos),
      m_ptAnchor(anchor),
      m_ptScale(scale),
      m_ptSkew(skew),
      m_fRotate(rotate),
      m_nColor(color),
      m_nReserved(reserved) {
    // The skew must be in place by now, as the skew bits are read from it.
    SetFlip();
}

// One field

void tagFlax::SetSFlax(char const* name) {
    if (!name) return;
    // Cleared first so that no tail of a longer name remains. A name that fills the array is cut
    // there and has no closing zero, so readers must go by the array's size.
    m_szName.fill(0);
    std::copy_n(name, strnlen(name, m_szName.size()), m_szName.begin());
}

void tagFlax::SetSkew(CFPoint skew) {
    m_ptSkew = skew;
    SetFlip();
}

// The skew bits in `flip` are dropped and made anew from the stored skew, so a caller can't set
// them. They go crosswise: a skew of (100, 0) sets `FLAXFLIP_SKEW_Y`. Call this after each direct
// change of `m_ptSkew`.
void tagFlax::SetFlip(int flip) {
    constexpr int kSkewBits = FLAXFLIP_SKEW_X | FLAXFLIP_SKEW_Y;
    m_nFlip = (flip & ~kSkewBits) | (TurnsOver(m_ptSkew.x) ? FLAXFLIP_SKEW_Y : 0) |
              (TurnsOver(m_ptSkew.y) ? FLAXFLIP_SKEW_X : 0);
}

// A flip and a skew that turns over cancel each other, so the image counts as flipped with one of
// them but not with both.
bool tagFlax::IsFlipX() const { return IsOneOf(m_nFlip, VIEWFLIP_X, FLAXFLIP_SKEW_X); }

bool tagFlax::IsFlipY() const { return IsOneOf(m_nFlip, VIEWFLIP_Y, FLAXFLIP_SKEW_Y); }

// Answers the effect in view bits alone. With `VIEWFLIP_Y` set and a skew of (100, 0) the two
// cancel, and the answer is 0.
int tagFlax::GetFlip() const { return (IsFlipX() ? VIEWFLIP_X : 0) | (IsFlipY() ? VIEWFLIP_Y : 0); }

// All fields

void tagFlax::SetFlax(tagFlaxEdit const& edit) {
    // What the edit leaves out stays as it is; a null name likewise keeps the old one.
    if (edit.label.id) SetID(*edit.label.id);
    SetSFlax(edit.label.name);
    if (edit.pos) m_ptPos = *edit.pos;
    if (edit.scale) m_ptScale = *edit.scale;
    if (edit.rotate) m_fRotate = *edit.rotate;
    if (edit.color) m_nColor = *edit.color;
    if (edit.anchor) m_ptAnchor = *edit.anchor;
    // Goes through `SetSkew` and not to the field, so that the skew bits follow.
    if (edit.skew) SetSkew(*edit.skew);
    if (edit.reserved) m_nReserved = *edit.reserved;
}

void tagFlax::SetFlax(CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor, CFPoint skew,
                      int reserved) {
    tagFlax::SetFlax({}, pos, scale, rotate, color, anchor, skew, reserved);
}

void tagFlax::SetFlax(tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor,
                      CFPoint skew, int reserved) {
    SetFlax({label, pos, scale, rotate, color, anchor, skew, reserved});
}

void tagFlax::SetFlaxAlpha(CFPoint pos, CFPoint scale, float rotate, unsigned char alpha, CFPoint anchor, CFPoint skew,
                           int reserved) {
    tagFlax::SetFlaxAlpha({}, pos, scale, rotate, alpha, anchor, skew, reserved);
}

void tagFlax::SetFlaxAlpha(tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                           CFPoint anchor, CFPoint skew, int reserved) {
    // The alpha must be set first: the next line passes `m_nColor` on, which by then holds the old
    // colour with the new alpha.
    SetAlpha(alpha);
    SetFlax({label, pos, scale, rotate, m_nColor, anchor, skew, reserved});
}

// Other keys

void tagFlax::SettFlax(tagFlax const* source) {
    if (!source) return;
    // An id that isn't above 0 counts as none and leaves the present one. The name is taken even
    // when empty.
    if (source->GetID() > 0) SetID(source->GetID());
    m_szName = source->m_szName;
    m_ptPos = source->m_ptPos;
    m_ptScale = source->m_ptScale;
    m_fRotate = source->m_fRotate;
    m_nColor = source->m_nColor;
    m_ptAnchor = source->m_ptAnchor;
    m_ptSkew = source->m_ptSkew;
    m_nReserved = source->m_nReserved;
    // Last, because it needs the skew that was just copied.
    SetFlip(source->m_nFlip);
}

void tagFlax::SettFlax(int flip) {
    auto const mirror = [this](float& pos, float& anchor) {
        pos = -pos;
        anchor = 1 - anchor;
        m_fRotate = -m_fRotate;
        m_ptSkew = -m_ptSkew;
    };
    if (flip & VIEWFLIP_X) mirror(m_ptPos.x, m_ptAnchor.x);
    if (flip & VIEWFLIP_Y) mirror(m_ptPos.y, m_ptAnchor.y);
    // Replaces the view flips that were stored and doesn't combine with them; a flip of 0 clears
    // them.
    SetFlip(flip);
}

void tagFlax::SettFlax(int flip, tagFlax const* source) {
    if (!source) return;
    // The copy must come first, for it would overwrite what the flip has mirrored.
    SettFlax(source);
    SettFlax(flip);
}

void tagFlax::SetLerp(tagFlax const* from, tagFlax const* to, double rate) {
    // With one key missing, or twice the same, there is nothing to blend and the key at hand is
    // copied. With both missing nothing happens.
    if (!from || !to || from == to) return SettFlax(to ? to : from);
    // Id, name and reserved word can't be blended and come from `to` at any rate, even 0. Unlike
    // in `SettFlax`, an empty name doesn't replace the present one.
    if (to->GetID() > 0) SetID(to->GetID());
    if (to->m_szName[0]) m_szName = to->m_szName;
    m_ptPos = Lerp(from->m_ptPos, to->m_ptPos, rate);
    m_ptAnchor = Lerp(from->m_ptAnchor, to->m_ptAnchor, rate);
    m_ptScale = Lerp(from->m_ptScale, to->m_ptScale, rate);
    m_ptSkew = Lerp(from->m_ptSkew, to->m_ptSkew, rate);
    m_fRotate = Lerp(from->m_fRotate, to->m_fRotate, rate);
    m_nColor = LerpColor(from->m_nColor, to->m_nColor, rate);
    m_nReserved = to->m_nReserved;
    // The skew bits follow the blended skew, which may turn over at another moment than either
    // end.
    SetFlip();
    // Blending from 0 to 720 passes 540 at a rate of 0.75, which is stored as 180.
    FoldRotate();
}

tagFlax tagFlax::DiffFlax(tagFlax const* other) const {
    if (!other) return *this;
    // The colours are subtracted as whole 32-bit numbers that wrap around, so adding the
    // difference to the other colour the same way gives this one back. The id is the other's, the
    // reserved word this key's own.
    return tagFlax(other->GetID(), m_ptPos - other->m_ptPos, m_ptScale - other->m_ptScale, m_fRotate - other->m_fRotate,
                   m_nColor - other->m_nColor, m_ptAnchor - other->m_ptAnchor, m_ptSkew - other->m_ptSkew, m_nReserved);
}

bool tagFlax::IsDiffFlax(tagFlax const* other) const {
    // Compares exactly, without tolerance. Id, name and flip word don't count, and null is no
    // difference.
    return other && !(m_ptPos == other->m_ptPos && m_ptScale == other->m_ptScale && m_fRotate == other->m_fRotate &&
                      m_nColor == other->m_nColor && m_ptAnchor == other->m_ptAnchor && m_ptSkew == other->m_ptSkew &&
                      m_nReserved == other->m_nReserved);
}

bool tagFlax::IsClearFlax() const {
    // A key that differs from a fresh one in id, name or view flips alone is therefore still
    // clear.
    tagFlax const clear;
    return !IsDiffFlax(&clear);
}

// Geometry

void tagFlax::FoldRotate() { m_fRotate = std::fmod(m_fRotate, 360.0f); }

void tagFlax::MakeMatrix(CMatrix* matrix, CFRect area) {
    if (!matrix) return;
    // Changes the key, which is why this can't be const as `MakeAffine` is. The sign stays: -370
    // becomes -10.
    FoldRotate();
    // Half the size, not the centre on the screen: the box still lies at (0, 0), so for an area of
    // 40 by 20 all turns about (20, 10).
    CFPoint const centre = area.HalfSize();
    CFPoint const skew = m_ptSkew * kDegreeToRadian;
    CMatrix::MatrixIdentity(matrix);
    // A scale of (0, 0) is skipped and leaves the size as it is. The order of scale, skew,
    // rotation and then translation matters: moving first would shift the box away from the point
    // it turns about.
    if (!m_ptScale.IsClear()) matrix->AddTransScale(centre.x, centre.y, 0, m_ptScale.x, m_ptScale.y, 0);
    if (!skew.IsClear()) matrix->AddTransShearing(centre.x, centre.y, 0, skew.y, 0, skew.x, 0, 0, 0);
    if (m_fRotate != 0) matrix->AddTransRotateQuat(centre.x, centre.y, 0, 0, 0, m_fRotate * kDegreeToRadian);
    // Brings the finished box to its place. The key's position isn't used here.
    matrix->AddTranslate(area.left, area.top, 0);
}

void tagFlax::MakeAffine(CAffine* affine, CFRect area, bool invert) const {
    if (!affine) return;
    // `invert` turns rotation and skew the other way and touches nothing else, so the result is
    // not the inverse transform.
    float const toRadian = invert ? -kDegreeToRadian : kDegreeToRadian;
    // The anchor is a share of the size: (0.5, 0.25) in an area of 40 by 20 is the point (20, 5).
    affine->FTransform(area.Center(), area.Size() * m_ptAnchor, m_ptScale.x, m_ptScale.y, m_fRotate * toRadian,
                       m_ptSkew.x * toRadian, m_ptSkew.y * toRadian);
}

void tagFlax::MakeTransformAffine(int transformType, CAffine* affine, CFRect area) const {
    CFPoint fit;
    CFPoint const pos =
        gtResizeInfo.Transform(transformType, fit, area.TopLeft(), m_ptAnchor, area.Size(), CFPoint(), false);
    MakeFittedAffine(transformType, affine, area, pos, fit);
}

void tagFlax::MakeTransformNoResizeAffine(int transformType, CAffine* affine, CFRect area, CFPoint size) const {
    CFPoint fit;
    // `size` goes into the placing alone; the box itself keeps the size of `area`.
    CFPoint const pos = gtResizeInfo.TransformNoResize(transformType, fit, area.TopLeft(), m_ptAnchor, size, CFPoint());
    MakeFittedAffine(transformType, affine, area, pos, fit);
}

void tagFlax::MakeFittedAffine(int transformType, CAffine* affine, CFRect area, CFPoint pos, CFPoint fit) const {
    if (!affine) return;
    // Works on a copy, so the fit doesn't pile up in the key's own scale with each call.
    tagFlax fitted = *this;
    fitted.m_ptScale *= fit;
    // Lays the anchor on `pos`: for (100, 100), a size of 40 by 20 and an anchor of (0.5, 0.5),
    // the top-left corner is (80, 90).
    CFRect const placed(pos - area.Size() * m_ptAnchor, area.Size());
    // `TRANSFORM_LEFTTOP_LRTB` is the one type that keeps the direction of the angles.
    fitted.MakeAffine(affine, placed, /*invert=*/transformType != TRANSFORM_LEFTTOP_LRTB);
}

void tagFlax::MakeVertex(CMatrix const* matrix, CFRect area, tagVector3* vertices) {
    // A null matrix or target leaves the vertices as they were. Of `area` only the size counts.
    if (!matrix || !vertices) return;
    MakeCorners(area, vertices, [matrix](tagVector3 corner) { return CMatrix::VectorTransformCoord(matrix, corner); });
}

void tagFlax::MakeVertex(CAffine const* affine, CFRect area, tagVector3* vertices) {
    if (!affine || !vertices) return;
    MakeCorners(area, vertices, [affine](tagVector3 corner) { return affine->affine.PosTransform(corner); });
}

CFRect tagFlax::MakeMatrixArea(CMatrix const* matrix, CFRect area) {
    // Without a matrix the area is answered where it lies; with one, its place must come from the
    // matrix. `MakeAffineArea` keeps the same rule.
    return matrix ? matrix->VectorTransformCoordLRTB(LocalBox(area)) : area;
}

CFRect tagFlax::MakeAffineArea(CAffine const* affine, CFRect area) {
    return affine ? affine->FAreaTransformLRTB(LocalBox(area)) : area;
}

// The track

namespace {

tagFlax MakeKey(tagFlaxEdit const& edit) {
    // Starts from a fresh key, so values missing in the edit have their defaults and not those of
    // a neighbour on the track.
    tagFlax key;
    key.SetFlax(edit);
    return key;
}

}  // namespace

int CPVFlax::AddPVFlax(double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor,
                       CFPoint skew, int reserved) {
    return AddPVFlax(time, {}, pos, scale, rotate, color, anchor, skew, reserved);
}

int CPVFlax::AddPVFlax(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                       CFPoint anchor, CFPoint skew, int reserved) {
    // The form in which the others for adding end. The answer is that of `AddVector`.
    return AddVector(time, MakeKey({label, pos, scale, rotate, color, anchor, skew, reserved}));
}

int CPVFlax::AddPVFlaxAlpha(double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha, CFPoint anchor,
                            CFPoint skew, int reserved) {
    return AddPVFlaxAlpha(time, {}, pos, scale, rotate, alpha, anchor, skew, reserved);
}

int CPVFlax::AddPVFlaxAlpha(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                            unsigned char alpha, CFPoint anchor, CFPoint skew, int reserved) {
    // A new key has no colour to keep, so the alpha goes with white, whereas `SetFlaxAlpha` keeps
    // the key's colour.
    return AddPVFlax(time, label, pos, scale, rotate, tagFlax::White(alpha), anchor, skew, reserved);
}

bool CPVFlax::InsertPVFlax(int index, double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                           CFPoint anchor, CFPoint skew, int reserved) {
    return InsertPVFlax(index, time, {}, pos, scale, rotate, color, anchor, skew, reserved);
}

bool CPVFlax::InsertPVFlax(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                           std::uint32_t color, CFPoint anchor, CFPoint skew, int reserved) {
    // Index and time are both handed on, and the answer of `InsertVector` tells whether the key
    // went in.
    return InsertVector(index, time, MakeKey({label, pos, scale, rotate, color, anchor, skew, reserved}));
}

bool CPVFlax::InsertPVFlaxAlpha(int index, double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                                CFPoint anchor, CFPoint skew, int reserved) {
    return InsertPVFlaxAlpha(index, time, {}, pos, scale, rotate, alpha, anchor, skew, reserved);
}

bool CPVFlax::InsertPVFlaxAlpha(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                                unsigned char alpha, CFPoint anchor, CFPoint skew, int reserved) {
    // White with the given alpha, as in `AddPVFlaxAlpha`.
    return InsertPVFlax(index, time, label, pos, scale, rotate, tagFlax::White(alpha), anchor, skew, reserved);
}
