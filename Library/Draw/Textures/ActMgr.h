#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairVector.h"

// What a texture's animated figures are made of: actions, each with its sprites, each with its frames. All are found by
// their index. The keys come from the tables' files; nothing looks for them.

/// A frame: a piece of a sheet, and how it is drawn there.
struct tagSpr {
    int m_nPos = -1;     ///< Index of the piece in the texture's `CPos`.
    CFPoint m_ptOffset;  ///< From the point or the area at which the frame is drawn.
    float m_fScaleX = 1;
    float m_fScaleY = 1;
    float m_fAngle = 0;  ///< Radians.
    int m_nFlip = 0;     ///< VIEWFLIP_ bits.
    unsigned char m_bAlpha = 255;

    void Clear() { *this = {}; }
    void SetSpr(int pos, CFPoint offset, float scaleX, float scaleY, float angle, int flips, unsigned char alpha) {
        *this = {pos, offset, scaleX, scaleY, angle, flips, alpha};
    }
};

/// The frames of a sprite.
class CSpr : public CTPairVector<double, tagSpr> {
public:
    void InitSpr() {}
    void FreeSpr() { DelSpr(); }
    void DelSpr() { DelVector(); }
    /// Returns the new index.
    int AddSpr(double key, tagSpr** out) { return AddVector(key, out); }
    bool GetSpr(int index, tagSpr** out) { return GetVectorPtr(index, out); }
    bool BeginSpr(tagSpr** out) { return VectorBegin(out); }
    bool NextSpr(tagSpr** out) { return VectorNext(out); }
};

/// The sprites of an action.
class CSprMgr : public CTPairVector<double, CSpr> {
public:
    void InitSprMgr() {}
    void FreeSprMgr() { DelSprMgr(); }
    void DelSprMgr() { DelVector(); }
    /// Returns the new index.
    int AddSprMgr(double key, CSpr** out) { return AddVector(key, out); }
    bool GetSprMgr(int index, CSpr** out) { return GetVectorPtr(index, out); }
};

/// The actions of a texture.
class CActMgr : public CTPairVector<double, CSprMgr> {
public:
    void InitActMgr() {}
    void FreeActMgr() { DelActMgr(); }
    void DelActMgr() { DelVector(); }
    int TotalActMgr() const { return TotalVector(); }
    /// Returns the new index.
    int AddActMgr(double key, CSprMgr** out) { return AddVector(key, out); }
    bool GetActMgr(int index, CSprMgr** out) { return GetVectorPtr(index, out); }
    // Null when there is none.
    CSpr const* FindSpr(int action, int sprite) const {
        if (!IsUsableArray(action) || !(*this)[action].second.IsUsableArray(sprite)) return nullptr;
        return &(*this)[action].second[sprite].second;
    }
    tagSpr const* FindSpr(int action, int sprite, int frame) const {
        CSpr const* const frames = FindSpr(action, sprite);
        return frames && frames->IsUsableArray(frame) ? &(*frames)[frame].second : nullptr;
    }
};
