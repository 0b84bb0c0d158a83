#pragma once

#include <string>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// How one sprite looks at one moment: a key frame, or the live state of a `CSpriteInfoMgr`.
struct tagSpriteInfo {
    std::string m_strName;  ///< Of a picture or a frame of a sheet.
    CFRect m_rcArea;        ///< The part of the picture to show; cleared for all of it.
    CFPoint m_ptPos;        ///< Design coordinates.
    float m_fScaleX = 1;
    float m_fScaleY = 1;
    float m_fRotate = 0;  ///< Degrees.
    unsigned char m_nAlpha = kOpaqueAlpha;
    int m_nFlip = 0;  ///< VIEWFLIP_ bits.

    /// Resets all but the name.
    virtual void Clear();
    /// Moves to `p` (absolute) or by `p`, and returns the step taken.
    virtual CFPoint SetMove(CFPoint p, bool absolute);
    /// Becomes the look at `rate` on the way from `from` to `to`, or back when `inverse`. Name, area and flips are
    /// those of the destination all the way. Of a single record it becomes a copy.
    virtual void SetLerp(tagSpriteInfo* from, tagSpriteInfo* to, double rate, bool inverse);

    void SetSpriteInfo(std::string const& name, CFPoint pos, float scale, float rotate, unsigned char alpha, int flip);
    void SetSpriteInfo(std::string const& name, CFRect area, CFPoint pos, float scale, float rotate,
                       unsigned char alpha, int flip);
    /// Null changes nothing.
    void SetSpriteInfo(tagSpriteInfo const* source);
    void SetScale(float scaleX, float scaleY);

    bool IsFlipX() const;
    bool IsFlipY() const;
};

/// What the plain list and the track of sprite looks share. The adds return the new index; the changes answer false for
/// a bad one.
template <class List>
class CTSpriteInfoList : public List {
public:
    /// In a track, such a key has the time 0.
    int AddSpriteInfo(std::string const& name, CFPoint pos, float scale, float rotate, unsigned char alpha, int flip) {
        return AddSpriteInfo(name, CFRect(), pos, scale, rotate, alpha, flip);
    }
    int AddSpriteInfo(std::string const& name, CFRect area, CFPoint pos, float scale, float rotate, unsigned char alpha,
                      int flip) {
        // Filled before the list grows, since `name` may belong to one of its records.
        tagSpriteInfo info;
        info.SetSpriteInfo(name, area, pos, scale, rotate, alpha, flip);
        tagSpriteInfo* added = nullptr;
        int const index = this->AddVector(&added);
        *added = std::move(info);
        return index;
    }

    bool ChangeSpriteInfo(int index, std::string const& name, CFPoint pos, float scale, float rotate,
                          unsigned char alpha, int flip) {
        return ChangeSpriteInfo(index, name, CFRect(), pos, scale, rotate, alpha, flip);
    }
    bool ChangeSpriteInfo(int index, std::string const& name, CFRect area, CFPoint pos, float scale, float rotate,
                          unsigned char alpha, int flip) {
        tagSpriteInfo* const info = SpriteInfoAt(index);
        if (info) info->SetSpriteInfo(name, area, pos, scale, rotate, alpha, flip);
        return info != nullptr;
    }
    bool ChangeSpriteInfo(int index, float scaleX, float scaleY) {
        tagSpriteInfo* const info = SpriteInfoAt(index);
        if (info) info->SetScale(scaleX, scaleY);
        return info != nullptr;
    }

protected:
    /// Null for a bad index.
    tagSpriteInfo* SpriteInfoAt(int index) {
        tagSpriteInfo* info = nullptr;
        return this->GetVectorPtr(index, &info) ? info : nullptr;
    }
};

/// A list of sprite looks.
class CVSpriteInfo : public CTSpriteInfoList<CTVector<tagSpriteInfo>> {};

/// A track of sprite looks in the order of adding. A key's time is the length of its step in seconds: how long it is
/// shown, or how long the move into it takes. The getters and walks answer false for a null `out`.
class CPVSpriteInfo : public CTSpriteInfoList<CTPairVector<double, tagSpriteInfo>> {
public:
    void InitPVSpriteInfo() {}
    void FreePVSpriteInfo() { DelSpriteInfo(); }
    void DelSpriteInfo() { DelVector(); }

    using CTSpriteInfoList::AddSpriteInfo;
    int AddSpriteInfo(double time, std::string const& name, CFPoint pos, float scale, float rotate, unsigned char alpha,
                      int flip);
    int AddSpriteInfo(double time, std::string const& name, CFRect area, CFPoint pos, float scale, float rotate,
                      unsigned char alpha, int flip);

    int TotalSpriteInfo() const { return TotalVector(); }
    bool IsUsableSpriteInfo(int index) const { return IsUsableArray(index); }
    bool GetIDSpriteInfo(int index, double& time) const { return GetID(index, time); }
    bool GetSpriteInfoPtr(int index, tagSpriteInfo** out) { return GetVectorPtr(index, out); }
    bool GetSpriteInfoPtr(int index, double& time, tagSpriteInfo** out) { return GetVectorPtr(index, time, out); }

    // The forward walk, and the index at which it stands.
    bool BeginSpriteInfo(double& time, tagSpriteInfo** out) { return VectorBegin(time, out); }
    bool NextSpriteInfo(double& time, tagSpriteInfo** out) { return VectorNext(time, out); }
    bool BeginSpriteInfo(tagSpriteInfo** out) { return VectorBegin(out); }
    bool NextSpriteInfo(tagSpriteInfo** out) { return VectorNext(out); }
    int BeginSpriteInfoToArray() const { return CurIterater(); }

    // The backward walk.
    bool EndSpriteInfo(double& time, tagSpriteInfo** out) { return VectorEnd(time, out); }
    bool PrevSpriteInfo(double& time, tagSpriteInfo** out) { return VectorPrev(time, out); }
    int EndSpriteInfoToArray() const { return RearRIterater(); }
};
