/*
 * Holds which piece of which texture or named image is shown, and derives one such record from
 * another by copying or by going between two. Setters that take a texture end in SetImageArea,
 * which settles the texture size. The copy is virtual and SetLerp goes through it, so a derived
 * record can react to the change.
 */
#include "Library/Draw/Quads/ImageInfo.h"

#include "Library/Draw/Keys/Look.h"

void tagImageInfo::Clear() {
    m_nTexture = kNoTexture;
    m_rcSrc.Clear();
    m_nFlip = 0;
    m_ptTexSize.Clear();
}

void tagImageInfo::SetImageInfo(std::string const& name, int flips) {
    Clear();
    m_strName = name;
    m_nFlip = flips;
}

void tagImageInfo::SetImageInfo(std::string const& name, CFRect source, int flips) {
    m_strName = name;
    m_rcSrc = source;
    m_nFlip = flips;
}

void tagImageInfo::SetImageInfo(int texture, float width, float height, int flips) {
    SetImageInfo(texture, CFRect(0, 0, width, height), width, height, flips);
}

void tagImageInfo::SetImageInfo(int texture, CFRect source, float width, float height, int flips) {
    m_nTexture = texture;
    m_nFlip = flips;
    SetImageArea(source, width, height);
}

void tagImageInfo::SetImageInfo(int texture, float left, float top, float right, float bottom, float width,
                                float height, int flips) {
    SetImageInfo(texture, CFRect(left, top, right, bottom), width, height, flips);
}

void tagImageInfo::SetImageArea(CFRect source, float width, float height) {
    m_rcSrc = source;
    // A size of 0 falls back on the piece, each axis by itself: a piece 64 wide gives 64 for width
    // 0, but 256 for width 256.
    m_ptTexSize = {width != 0 ? width : source.Width(), height != 0 ? height : source.Height()};
}

void tagImageInfo::SetImageInfo(tagImageInfo const* other) {
    if (!other) return;
    m_strName = other->m_strName;
    m_nTexture = other->m_nTexture;
    m_rcSrc = other->m_rcSrc;
    m_nFlip = other->m_nFlip;
    if (!other->m_ptTexSize.IsClearX()) m_ptTexSize.x = other->m_ptTexSize.x;
    if (!other->m_ptTexSize.IsClearY()) m_ptTexSize.y = other->m_ptTexSize.y;
}

// Null counts as the same, so that a caller finds nothing to change. Flips and texture size aren't
// compared.
bool tagImageInfo::IsSameImage(tagImageInfo const* other) const {
    if (!other) return true;
    bool const sameSheet = other->m_strName.empty() ? m_nTexture == other->m_nTexture : m_strName == other->m_strName;
    return sameSheet && m_rcSrc == other->m_rcSrc;
}

void tagImageInfo::SetLerp(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse) {
    if (!from || !to || from == to) return SetImageInfo(from ? from : to);
    bool const firstHalf = rate >= 0 && rate <= 0.5;
    // Rate 0.5 still takes the first picture. At 0.75 the choice is `to`, or `from` with
    // `reverse`; a rate below 0 counts as the second half.
    SetImageInfo(firstHalf != reverse ? from : to);
}

void tagImageInfo::SetLerpSize(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse) {
    if (!from || !to || from == to) return SetImageInfo(from ? from : to);
    tagImageInfo const& start = reverse ? *to : *from;
    tagImageInfo const& end = reverse ? *from : *to;
    // Even at rate 0 the texture, flips and size are the end's; only the piece changes gradually.
    m_nTexture = end.m_nTexture;
    m_rcSrc = LerpRect(start.m_rcSrc, end.m_rcSrc, rate);
    m_nFlip = end.m_nFlip;
    m_ptTexSize = end.m_ptTexSize;
}
