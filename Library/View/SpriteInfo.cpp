/*
 * Fills, copies and blends the records of how a sprite looks, and adds them with a time to a
 * track. Single values pass through the SetSpriteInfo that takes an area, so a new field must be
 * set there, and blended in SetLerp.
 */
#include "Library/View/SpriteInfo.h"

#include <utility>

#include "Library/Base/Alpha.h"
#include "Library/Base/Lerp.h"
#include "Library/View/Records/ObjectView.h"

// The record's own name is passed in and assigned to itself, which is how it outlasts the reset.
void tagSpriteInfo::Clear() { SetSpriteInfo(m_strName, CFPoint(), 1, 0, kOpaqueAlpha, 0); }

CFPoint tagSpriteInfo::SetMove(CFPoint p, bool absolute) { return m_ptPos.MovePoint(p, absolute); }

void tagSpriteInfo::SetLerp(tagSpriteInfo* from, tagSpriteInfo* to, double rate, bool inverse) {
    // With one record null, the other is copied; with both null, nothing changes.
    if (!from || !to || from == to) return SetSpriteInfo(from ? from : to);
    if (inverse) std::swap(from, to);

    m_strName = to->m_strName;
    m_rcArea = to->m_rcArea;
    m_nFlip = to->m_nFlip;
    // Each field is read before it is written, so `from` or `to` may be this very record. Angles
    // blend as plain numbers: halfway from 350 to 10 is 180, not 0.
    m_ptPos = Lerp(from->m_ptPos, to->m_ptPos, rate);
    m_fScaleX = Lerp(from->m_fScaleX, to->m_fScaleX, rate);
    m_fScaleY = Lerp(from->m_fScaleY, to->m_fScaleY, rate);
    m_fRotate = Lerp(from->m_fRotate, to->m_fRotate, rate);
    m_nAlpha = LerpAlpha(from->m_nAlpha, to->m_nAlpha, rate);
}

void tagSpriteInfo::SetSpriteInfo(std::string const& name, CFPoint pos, float scale, float rotate, unsigned char alpha,
                                  int flip) {
    SetSpriteInfo(name, CFRect(), pos, scale, rotate, alpha, flip);
}

void tagSpriteInfo::SetSpriteInfo(std::string const& name, CFRect area, CFPoint pos, float scale, float rotate,
                                  unsigned char alpha, int flip) {
    m_strName = name;
    m_rcArea = area;
    m_ptPos = pos;
    SetScale(scale, scale);
    m_fRotate = rotate;
    m_nAlpha = alpha;
    m_nFlip = flip;
}

void tagSpriteInfo::SetSpriteInfo(tagSpriteInfo const* source) {
    if (source) *this = *source;
}

void tagSpriteInfo::SetScale(float scaleX, float scaleY) {
    m_fScaleX = scaleX;
    m_fScaleY = scaleY;
}

bool tagSpriteInfo::IsFlipX() const { return (m_nFlip & VIEWFLIP_X) != 0; }

bool tagSpriteInfo::IsFlipY() const { return (m_nFlip & VIEWFLIP_Y) != 0; }

int CPVSpriteInfo::AddSpriteInfo(double time, std::string const& name, CFPoint pos, float scale, float rotate,
                                 unsigned char alpha, int flip) {
    return AddSpriteInfo(time, name, CFRect(), pos, scale, rotate, alpha, flip);
}

int CPVSpriteInfo::AddSpriteInfo(double time, std::string const& name, CFRect area, CFPoint pos, float scale,
                                 float rotate, unsigned char alpha, int flip) {
    int const index = AddSpriteInfo(name, area, pos, scale, rotate, alpha, flip);
    // The add without a time comes first, because the key's time can only be set at an index that
    // exists.
    ChangeID(index, time);
    return index;
}
