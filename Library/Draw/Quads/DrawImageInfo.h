#pragma once

#include "Library/Draw/Quads/Picture.h"

/// A picture, and where and how it is drawn. `SetDrawImageInfo` and the blends fit it to the screen; after the setters
/// of its two parts call `SetReSize`.
///
/// `width` and `height` are those of the whole texture; 0 takes the source's. `flips` are VIEWFLIP_ bits.
struct tagDrawImageInfo : tagDrawInfo, tagImageInfo, tagFittedPicture {
    void Clear() override;

    /// What the setters below come to.
    void SetPicture(tagPicture const& picture);
    void SetDrawImageInfo(int texture, CFPoint pos, float width, float height, int flips);
    void SetDrawImageInfo(int texture, CFPoint pos, CFRect source, float width, float height, int flips);
    void SetDrawImageInfo(int texture, CFRect area, CFRect source, float width, float height, int flips);
    void SetDrawImageInfo(int texture, float x, float y, float width, float height, int flips);
    void SetDrawImageInfo(int texture, float x, float y, float left, float top, float right, float bottom, float width,
                          float height, int flips);
    void SetDrawImageInfo(int texture, float areaLeft, float areaTop, float areaRight, float areaBottom, float left,
                          float top, float right, float bottom, float width, float height, int flips);
    /// At the area's top-left corner, in the size of the source and at the scale (1, 1).
    void SetDrawImageInfoScale(int texture, CFRect area, CFRect source, float width, float height, int flips);

    // Copies, with the areas on the screen as they are. Null changes nothing.
    void SetDrawImageInfo(tagDrawImageInfo const* other);
    using tagDrawInfo::SetDrawInfo;
    virtual void SetDrawInfo(tagDrawImageInfo const* other);
    using tagImageInfo::SetImageInfo;
    virtual void SetImageInfo(tagDrawImageInfo const* other);

    bool IsDraw() const override { return m_rcResizeDst.IsUsable(); }
    /// Source size / area size; (0, 0) without one of them.
    CFPoint GetImageToDrawScale() const { return ImageToDrawScale(*this, *this); }
    CFRect GetResizeScaleDstArea() const { return Scaled(m_rcResizeDst); }

    virtual void SetReSize();
    /// Fits it and cuts it by `clip`; one that isn't usable cuts nothing. Answers whether anything is left, and false
    /// without `apply`, which changes nothing.
    virtual bool SetClipArea(CFRect clip, bool apply);

    // The blends of `tagDrawInfo` with those of `tagImageInfo`.
    using tagDrawInfo::SetLerp;
    virtual void SetLerp(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);
    virtual void SetLerpSize(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);
    /// Has the picture of the record toward which it goes from the start.
    virtual void SetLerpImageEnd(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);
};

/// What lists of pictures have in common, whether these have times or not. Adding answers the new index, changing
/// whether there is such a record.
template <class List>
class CTDrawImageInfoList : public List {
public:
    int AddDrawImageInfo(int texture, CFPoint pos, CFRect source, float width, float height) {
        return AddPicture({texture, source, {width, height}, 0, CFRect(pos, source)});
    }
    int AddDrawImageInfo(int texture, CFRect area, CFRect source, float width, float height) {
        return AddPicture({texture, source, {width, height}, 0, area});
    }
    int AddDrawImageInfoScale(int texture, CFRect area, CFRect source, float width, float height) {
        return AddPicture(tagPicture::AtScale(texture, area, source, {width, height}, 0));
    }

    bool ChangeDrawImageInfo(int index, int texture, CFPoint pos, CFRect source, float width, float height) {
        return ChangePicture(index, {texture, source, {width, height}, 0, CFRect(pos, source)});
    }
    bool ChangeDrawImageInfo(int index, int texture, CFRect area, CFRect source, float width, float height) {
        return ChangePicture(index, {texture, source, {width, height}, 0, area});
    }
    bool ChangeDrawImageInfoScale(int index, int texture, CFRect area, CFRect source, float width, float height) {
        return ChangePicture(index, tagPicture::AtScale(texture, area, source, {width, height}, 0));
    }

private:
    int AddPicture(tagPicture const& picture) {
        return AddEntry(*this, [&](tagDrawImageInfo& record) { record.SetPicture(picture); });
    }
    bool ChangePicture(int index, tagPicture const& picture) {
        return ChangeEntry(*this, index, [&](tagDrawImageInfo& record) { record.SetPicture(picture); });
    }
};

/// Pictures by index.
class CVDrawImageInfo : public CTDrawImageInfoList<CTVector<tagDrawImageInfo>> {};

/// Pictures with times, for a player. Those that are added without a time have 0.
class CPVDrawImageInfo : public CTDrawImageInfoList<CTPairVector<double, tagDrawImageInfo>> {
public:
    void FreePVDrawImageInfo() { DelVector(); }
    void DelDrawImageInfo() { DelVector(); }

    using CTDrawImageInfoList::AddDrawImageInfo;
    int AddDrawImageInfo(double time, int texture, CFPoint pos, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageInfo(texture, pos, source, width, height));
    }
    int AddDrawImageInfo(double time, int texture, CFRect area, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageInfo(texture, area, source, width, height));
    }
    using CTDrawImageInfoList::AddDrawImageInfoScale;
    int AddDrawImageInfoScale(double time, int texture, CFRect area, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageInfoScale(texture, area, source, width, height));
    }
    /// Appends a default record. `out` is optional.
    int AddDrawImageInfo(double time, tagDrawImageInfo** out) { return AddVector(time, out); }

    int TotalDrawImageInfo() const { return TotalVector(); }
    bool IsUsableDrawImageInfo(int index) const { return IsUsableArray(index); }
    bool GetIDDrawImageInfo(int index, double& time) const { return GetID(index, time); }
    bool GetDrawImageInfoPtr(int index, tagDrawImageInfo** out) { return GetVectorPtr(index, out); }
    bool GetDrawImageInfoPtr(int index, double& time, tagDrawImageInfo** out) { return GetVectorPtr(index, time, out); }

    bool BeginDrawImageInfo(tagDrawImageInfo** out) { return VectorBegin(out); }
    bool NextDrawImageInfo(tagDrawImageInfo** out) { return VectorNext(out); }
    bool BeginDrawImageInfo(double& time, tagDrawImageInfo** out) { return VectorBegin(time, out); }
    bool NextDrawImageInfo(double& time, tagDrawImageInfo** out) { return VectorNext(time, out); }
    bool EndDrawImageInfo(double& time, tagDrawImageInfo** out) { return VectorEnd(time, out); }
    bool PrevDrawImageInfo(double& time, tagDrawImageInfo** out) { return VectorPrev(time, out); }
    int BeginDrawImageInfoToArray() const { return CurIterater(); }
    int EndDrawImageInfoToArray() const { return RearRIterater(); }
};
