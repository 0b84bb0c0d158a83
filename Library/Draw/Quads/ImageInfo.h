#pragma once

#include <string>

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/ChangeEntry.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/View/Records/ObjectView.h"

/// A picture: a piece of a texture, which is given by its index in the texture manager, or an image by its name.
///
/// `flips` are VIEWFLIP_ bits. `width` and `height` are those of the whole texture; 0 takes the piece's.
struct tagImageInfo {
    static constexpr int kNoTexture = -1;

    std::string m_strName;
    int m_nTexture = kNoTexture;
    CFRect m_rcSrc;  ///< The piece, in texels.
    int m_nFlip = 0;
    CFPoint m_ptTexSize;  ///< Of the whole texture.

    /// Keeps the name.
    void Clear();
    tagImageInfo* GetImageInfoPtr() { return this; }
    tagImageInfo const* GetImageInfoPtr() const { return this; }

    /// Clears all the rest.
    void SetImageInfo(std::string const& name, int flips);
    /// Keeps the texture.
    void SetImageInfo(std::string const& name, CFRect source, int flips);
    /// The whole texture.
    void SetImageInfo(int texture, float width, float height, int flips);
    void SetImageInfo(int texture, CFRect source, float width, float height, int flips);
    void SetImageInfo(int texture, float left, float top, float right, float bottom, float width, float height,
                      int flips);
    /// Keeps name, texture and flips.
    void SetImageArea(CFRect source, float width, float height);
    /// Keeps its own texture size where the other has none. Null changes nothing.
    virtual void SetImageInfo(tagImageInfo const* other);

    std::string const& GetName() const { return m_strName; }
    int GetTexture() const { return m_nTexture; }
    CFRect GetSrcArea() const { return m_rcSrc; }
    int GetFlip() const { return m_nFlip; }
    bool IsFlipX() const { return (m_nFlip & VIEWFLIP_X) != 0; }
    bool IsFlipY() const { return (m_nFlip & VIEWFLIP_Y) != 0; }
    /// Has a piece with an extent.
    bool IsImage() const { return m_rcSrc.IsUsable(); }
    /// The same piece of the same image, by the name if `other` has one. True for null.
    bool IsSameImage(tagImageInfo const* other) const;

    // Between two pictures. Of a single one, or of twice the same, they take a copy. `reverse` goes from `to` to
    // `from`.

    /// Steps over in the middle.
    virtual void SetLerp(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse);
    /// Blends the piece, and takes the rest but the name from where it goes.
    virtual void SetLerpSize(tagImageInfo const* from, tagImageInfo const* to, double rate, bool reverse);
};

/// What lists of images have in common, whether these have times or not: adding and changing one in a call. Adding
/// answers the new index, changing whether there is such an image.
template <class List>
class CTImageInfoList : public List {
public:
    int AddImageInfo(std::string const& name) { return AddImage(name, 0); }
    int AddImageInfo(std::string const& name, CFRect source) { return AddImage(name, source, 0); }
    int AddImageInfo(int texture, float width, float height) { return AddImage(texture, width, height, 0); }
    int AddImageInfo(int texture, CFRect source, float width, float height) {
        return AddImage(texture, source, width, height, 0);
    }
    int AddImageInfo(int texture, float left, float top, float right, float bottom, float width, float height) {
        return AddImageInfo(texture, CFRect(left, top, right, bottom), width, height);
    }

    bool ChangeImageInfo(int index, int texture, CFRect source, float width, float height) {
        return ChangeEntry(*this, index,
                           [&](tagImageInfo& image) { image.SetImageInfo(texture, source, width, height, 0); });
    }
    bool ChangeImageInfo(int index, int texture, float left, float top, float right, float bottom, float width,
                         float height) {
        return ChangeImageInfo(index, texture, CFRect(left, top, right, bottom), width, height);
    }

    void DelImageInfo() { this->DelVector(); }
    int TotalImageInfo() const { return this->TotalVector(); }
    bool GetImageInfoPtr(int index, tagImageInfo** out) { return this->GetVectorPtr(index, out); }

private:
    int AddImage(auto const&... image) {
        return AddEntry(*this, [&](tagImageInfo& entry) { entry.SetImageInfo(image...); });
    }
};

/// Images by index.
class CVImageInfo : public CTImageInfoList<CTVector<tagImageInfo>> {
public:
    void FreeVImageInfo() { DelVector(); }
    using CTImageInfoList::GetImageInfoPtr;
    CTVector<tagImageInfo>* GetImageInfoPtr() { return this; }
    bool IsEmptyImageInfo() const { return IsEmpty(); }
};

/// Images with times, for a player. Images that are added without a time have 0.
class CPVImageInfo : public CTImageInfoList<CTPairVector<double, tagImageInfo>> {
public:
    void FreePVImageInfo() { DelVector(); }

    using CTImageInfoList::AddImageInfo;
    int AddImageInfo(double time, std::string const& name) { return WithKey(*this, time, AddImageInfo(name)); }
    int AddImageInfo(double time, std::string const& name, CFRect source) {
        return WithKey(*this, time, AddImageInfo(name, source));
    }
    int AddImageInfo(double time, int texture, float width, float height) {
        return WithKey(*this, time, AddImageInfo(texture, width, height));
    }
    int AddImageInfo(double time, int texture, CFRect source, float width, float height) {
        return WithKey(*this, time, AddImageInfo(texture, source, width, height));
    }
    int AddImageInfo(double time, int texture, float left, float top, float right, float bottom, float width,
                     float height) {
        return WithKey(*this, time, AddImageInfo(texture, left, top, right, bottom, width, height));
    }
    /// Appends images until there is one at `index`.
    bool AddOverImageInfo(int index, tagImageInfo** out) { return AddOverVector(index, out); }

    bool IsUsableImageInfo(int index) const { return IsUsableArray(index); }
    bool GetIDImageInfo(int index, double& time) const { return GetID(index, time); }
    using CTImageInfoList::GetImageInfoPtr;
    bool GetImageInfoPtr(int index, double& time, tagImageInfo** out) { return GetVectorPtr(index, time, out); }

    bool BeginImageInfo(double& time, tagImageInfo** out) { return VectorBegin(time, out); }
    bool NextImageInfo(double& time, tagImageInfo** out) { return VectorNext(time, out); }
    bool EndImageInfo(double& time, tagImageInfo** out) { return VectorEnd(time, out); }
    bool PrevImageInfo(double& time, tagImageInfo** out) { return VectorPrev(time, out); }
    int BeginImageInfoToArray() const { return CurIterater(); }
    int EndImageInfoToArray() const { return RearRIterater(); }
};
