#pragma once

#include "Library/Draw/Quads/DrawImageInfo.h"
#include "Library/Draw/Quads/DrawVecInfo.h"
#include "Library/Draw/Quads/ImageTexInfo.h"

struct tagObjectView;
struct tagPosInfo;

/// A corner of a quad in a vertex buffer: its place, with a w of 1, and what it shows of the texture.
struct tagVertexWT {
    float x, y, z, w;
    float u, v;
};
/// The same with the quad's colour.
struct tagVertexWCT {
    float x, y, z, w;
    std::uint32_t color;
    float u, v;
};

/// The textured quad: what the self-drawn layer draws. It is a picture and its place, with four corners and their
/// texture coordinates, so that whoever draws it needs nothing else.
///
/// Most setters *fit* it to the screen, which cuts it at the edges of the design area, and then *rebuild* corners and
/// coordinates from what is left. `width` and `height` are those of the whole texture; 0 takes the source's. `flips`
/// are VIEWFLIP_ bits, `flags` LRTB side flags. Null records, keys and views change nothing.
struct tagDrawImageVecTexInfo : tagDrawVecInfo, tagImageTexInfo, tagFittedPicture {
    void Clear() override;
    /// Clears coordinates and clipped source, if there is one.
    void ClearTex() override;
    /// Clears corners and area on the screen, if there is one.
    void ClearVec() override;
    /// Both: nothing is drawn until it is built again.
    virtual void ClearVecTex();

    tagImageTexInfo* GetImageTexInfoPtr() { return this; }
    tagImageTexInfo const* GetImageTexInfoPtr() const { return this; }

    // Picture and place. All of these fit and rebuild.

    /// What the setters below come to.
    void SetPicture(tagPicture const& picture);
    void SetDrawImageVecTexInfo(int texture, CFPoint pos, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, float x, float y, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, float x, float y, float left, float top, float right, float bottom,
                                float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, float areaLeft, float areaTop, float areaRight, float areaBottom,
                                float left, float top, float right, float bottom, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, CFRect source, float width, float height, int flips);
    /// Scaled about its centre, and turned about the point (0, 0) of the design area.
    void SetDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float scaleX, float scaleY, float angle,
                                unsigned char alpha, float width, float height, int flips);
    void SetDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float scaleX, float scaleY, float angle,
                                unsigned char alpha, float width, float height, int flips);
    /// At the area's top-left corner, in the size of the source and at the scale (1, 1).
    void SetDrawImageVecTexInfoScale(int texture, CFRect area, CFRect source, float width, float height, int flips);

    /// In the size of the source.
    void SetDrawImageVecTexInfo(CFPoint pos);
    void SetDrawImageVecTexInfo(CFRect area);
    void SetDrawImageVecTexInfo(CFPoint pos, float angle, CFPoint rotatePos, bool absolute, float scaleX, float scaleY,
                                CFPoint scalePos, unsigned char alpha);
    void SetDrawImageVecTexInfo(CFRect area, float angle, CFPoint rotatePos, bool absolute, float scaleX, float scaleY,
                                CFPoint scalePos, unsigned char alpha);
    void SetDrawImageVecTexInfo(tagDrawImageInfo const* other);

    // These rebuild the corners, but don't fit.

    void SetDrawImageVecTexInfo(float scaleX, float scaleY, float angle, unsigned char alpha);
    void SetDrawImageVecTexInfo(float angle, CFPoint rotatePos, bool absolute);
    void SetDrawImageVecTexInfo(float scaleX, float scaleY, CFPoint scalePos);

    // These fit, and rebuild the corners; coordinates only if it is then cut in another way. The first two are those of
    // `tagDrawInfo`.

    virtual void SetDrawImageVecTexInfo(float width, float height, int flags);
    virtual void SetDrawImageVecTexInfo(CFPoint pos, float width, float height, int flags);
    using tagDrawVecInfo::SetDrawInfo;
    void SetDrawInfo(tagDrawInfo const* other) override;

    // Parts of another record. These fit and rebuild what no longer agrees; for a quad they copy everything as it is.

    using tagImageTexInfo::SetImageInfo;
    /// Nothing happens for the same image. The corners stay, unless it is then cut in another way.
    void SetImageInfo(tagImageInfo const* other) override;
    using tagImageTexInfo::SetImageTexInfo;
    void SetImageTexInfo(tagImageTexInfo const* other) override;
    virtual void SetImageTexInfo(tagDrawImageVecTexInfo const* other);
    using tagDrawVecInfo::SetDrawVecInfo;
    void SetDrawVecInfo(tagDrawVecInfo const* other) override;
    virtual void SetDrawVecInfo(tagDrawImageVecTexInfo const* other);
    virtual void SetDrawImageVecTexInfo(tagDrawImageVecTexInfo const* other);

    // Fitting and building

    /// Fits and rebuilds if the area is usable.
    void SetDstArea(CFRect area) override;
    /// The same where it is. This, and what is built on it, keeps the centre point, which a move takes along; all that
    /// set a place or shape clear it.
    virtual void ReSetDst();
    /// Hides it, or shows it again.
    virtual void NoDraw(bool hide);
    /// Fits what is shown.
    virtual void SetSize();
    /// The fit alone.
    virtual void SetReSize();
    /// The building alone; `center` is for `SetVertex`.
    virtual void SetVecTex(CFPoint const* center);
    virtual void SetVecTexMatrix(CMatrix const* matrix);
    void SetMatrix(CMatrix const* matrix) override;
    /// Fits it, cuts it by `clip` and rebuilds; a clip area that isn't usable cuts nothing. Answers whether anything is
    /// left, and false without `apply`, which changes nothing.
    virtual bool SetClipArea(CFRect clip, bool apply);

    // The builders of the two parts, for the area on the screen and the clipped source. Raw corners and coordinates
    // become the design area and the source too.
    void SetVertex(float z, bool flip);
    void SetVertex(CFPoint const* center, float z, bool flip);
    void SetVertexMatrix(CMatrix const* matrix, float z, bool flip);
    void SetVertex(float left, float top, float right, float bottom, float z, bool flip);
    void SetTexture(bool flip) { tagImageTexInfo::SetTexture(m_rcClipSrc, flip); }
    void SetTexture(int texture, float left, float top, float right, float bottom, float width, float height,
                    bool flip);
    CFPoint SetRotateVertex(float angle, CFPoint pos, bool absolute);

    // As in `tagDrawInfo`. Only the first looks at `rebuild`; those with a key always fit and rebuild.

    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) override;
    CFPoint SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild) override;
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) override;

    // Blends, as in `tagDrawImageInfo`; the corners of the two records aren't used.

    void SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) override;
    virtual void SetLerp(tagDrawVecInfo const* from, tagDrawVecInfo const* to, double rate, bool reverse);
    virtual void SetLerp(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);
    virtual void SetLerpSize(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);
    virtual void SetLerpImageEnd(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse);

    bool IsDraw() const override { return m_rcResizeDst.IsUsable(); }
    /// Looks at the corners if it is scaled or turned.
    bool IsInDrawArea(CFPoint point) const override;
    /// Source size / area size; (0, 0) without one of them.
    CFPoint GetImageToDrawScale() const { return ImageToDrawScale(*this, *this); }
    CFRect GetResizeScaleDstArea() const { return Scaled(m_rcResizeDst); }

    // The quad as a vertex buffer of those records: six for two triangles, or four for a strip or a fan.

    void GetVertexWTList(void* buffer) const;
    void GetVertexWCTList(void* buffer) const;
    void GetVertexWTStrip(void* buffer) const;
    void GetVertexWCTStrip(void* buffer) const;
    void GetVertexWTPan(void* buffer) const;
    void GetVertexWCTPan(void* buffer) const;

    /// Makes a view record of it: the texture index as its type, opaque white. Returns the design area.
    CFRect GetObjectView(tagObjectView* view) const;

private:
    CFPoint WholeCenter() const;
    void BuildCorners() { SetVertex(0, IsFlipped()); }
    enum class Part { Corners, Coordinates };

    CFPoint const* Center() const;
    void FitAndBuild();
    void FitAndBuild(Part part);
    void FitAndBuildAnew();
    void FitCopied();
    /// `copy` takes the only record given, `blend` works on both.
    template <class Record>
    void Blend(Record const* from, Record const* to, auto copy, auto blend);
    static bool IsFlipped();
};

/// What lists of quads have in common, whether these have times or not. Adding answers the new index, changing whether
/// there is such a quad. What lays them out is in `CEdgeAlignVector`.
template <class List>
class CTDrawImageVecTexInfoList : public List {
public:
    int AddDrawImageVecTexInfo(int texture, CFPoint pos, float width, float height) {
        return AddPicture(tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height)));
    }
    int AddDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float width, float height) {
        return AddPicture({texture, source, {width, height}, 0, CFRect(pos, source)});
    }
    int AddDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height) {
        return AddPicture({texture, source, {width, height}, 0, area});
    }
    int AddDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float scaleX, float scaleY, float angle,
                               unsigned char alpha, float width, float height, int flips) {
        return AddDrawImageVecTexInfo(texture, CFRect(pos, source), source, scaleX, scaleY, angle, alpha, width, height,
                                      flips);
    }
    int AddDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float scaleX, float scaleY, float angle,
                               unsigned char alpha, float width, float height, int flips) {
        return AddPicture({texture, source, {width, height}, flips, area, CFPoint(scaleX, scaleY), angle, alpha});
    }
    int AddDrawImageVecTexInfoScale(int texture, CFRect area, CFRect source, float width, float height) {
        return AddPicture(tagPicture::AtScale(texture, area, source, {width, height}, 0));
    }

    bool ChangeDrawImageVecTexInfo(int index, int texture, CFPoint pos, float width, float height) {
        return ChangePicture(index, tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height)));
    }
    bool ChangeDrawImageVecTexInfo(int index, int texture, CFPoint pos, CFRect source, float width, float height) {
        return ChangePicture(index, {texture, source, {width, height}, 0, CFRect(pos, source)});
    }
    bool ChangeDrawImageVecTexInfo(int index, int texture, CFRect area, CFRect source, float width, float height) {
        return ChangePicture(index, {texture, source, {width, height}, 0, area});
    }
    bool ChangeDrawImageVecTexInfo(int index, float scaleX, float scaleY, float angle, unsigned char alpha) {
        return ChangeEntry(*this, index, [&](tagDrawImageVecTexInfo& quad) {
            quad.SetDrawImageVecTexInfo(scaleX, scaleY, angle, alpha);
        });
    }
    bool ChangeDrawImageVecTexInfoScale(int index, int texture, CFRect area, CFRect source, float width, float height) {
        return ChangePicture(index, tagPicture::AtScale(texture, area, source, {width, height}, 0));
    }

    // Layouts. They return the size of what was laid out. `anchor` is of LRTB flags, `align` of POSINFO_ bits; a colour
    // of 0 leaves each quad its own.

    /// The quads `first` to `last`.
    CFPoint SetPos(int first, int last, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
                   std::uint32_t color);
    /// Appends a CP949 text, a quad a character. Nothing without a glyph file.
    CFPoint SetUTFString(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
                         std::uint32_t color);
    /// Appends a number: see `CEdgeAlignVector::SetValue`.
    void SetValue(CVImageInfo* digits, long long value, int type, int mostGroups, bool skipZeros, CFPoint pos,
                  CFPoint gap, float scaleX, float scaleY, int anchor, int align, std::uint32_t color);

protected:
    int AddPicture(tagPicture const& picture) {
        return AddEntry(*this, [&](tagDrawImageVecTexInfo& quad) { quad.SetPicture(picture); });
    }

private:
    bool ChangePicture(int index, tagPicture const& picture) {
        return ChangeEntry(*this, index, [&](tagDrawImageVecTexInfo& quad) { quad.SetPicture(picture); });
    }
};

/// Quads by index.
class CVDrawImageVecTexInfo : public CTDrawImageVecTexInfoList<CTVector<tagDrawImageVecTexInfo>> {
public:
    void InitVDrawImageVecTexInfo() {}
    void FreeVDrawImageVecTexInfo() { DelVector(); }

    using CTDrawImageVecTexInfoList::AddDrawImageVecTexInfo;
    /// In the size of the image.
    int AddDrawImageVecTexInfo(CFPoint pos, tagImageInfo const* image);
    int AddDrawImageVecTexInfo(CFRect area, tagImageInfo const* image);
    /// Appends a default quad. `out` is optional.
    int AddDrawImageVecTexInfo(tagDrawImageVecTexInfo** out) { return AddVector(out); }
    /// Appends default quads until there is one at `index`.
    bool AddOverDrawImageVecTexInfo(int index, tagDrawImageVecTexInfo** out) { return AddOverVector(index, out); }
    /// Tiles `area` with the source, row by row; the last tiles of rows and columns are cut. Returns the last index, or
    /// -1 for an empty area and for a source below one texel.
    int AddDrawImageVecTexInfoFill(int texture, CFRect area, CFRect source, float width, float height);

    /// Fits and rebuilds a quad, or all.
    bool ReSetDstDrawImageVecTexInfo(int index);
    void ReSetDstDrawImageVecTexInfo();

    using CTDrawImageVecTexInfoList::SetPos;
    CFPoint SetPos(tagPosInfo* info, CFPoint offset, float scaleX, float scaleY, std::uint32_t color);
    CFPoint SetPos(CFPoint pos, CFPoint gap, float scaleX, float scaleY, int anchor, int align, std::uint32_t color);
    using CTDrawImageVecTexInfoList::SetUTFString;
    /// In lines that fit into the area.
    CFPoint SetUTFString(char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY, int anchor, int align,
                         std::uint32_t color);
    /// The bounds of all quads, as they are scaled.
    CFRect GetArea() const;

    void DelDrawImageVecTexInfo() { DelVector(); }
    bool DelDrawImageVecTexInfo(int index) { return DelVector(index); }
    int TotalDrawImageVecTexInfo() const { return TotalVector(); }
    bool IsEmptyDrawImageVecTexInfo() const { return IsEmpty(); }
    bool GetDrawImageVecTexInfoPtr(int index, tagDrawImageVecTexInfo** out) { return GetVectorPtr(index, out); }
    CTVector<tagDrawImageVecTexInfo>* GetDrawImageVecTexInfoPtr() { return this; }
    bool BeginDrawImageVecTexInfo(tagDrawImageVecTexInfo** out) { return VectorBegin(out); }
    bool NextDrawImageVecTexInfo(tagDrawImageVecTexInfo** out) { return VectorNext(out); }
    int BeginDrawImageVecTexInfoToArray() const { return CurIterater(); }
};

/// Quads with times. Those that are added without a time have 0.
class CPVDrawImageVecTexInfo : public CTDrawImageVecTexInfoList<CTPairVector<double, tagDrawImageVecTexInfo>> {
public:
    using CTDrawImageVecTexInfoList::AddDrawImageVecTexInfo;
    int AddDrawImageVecTexInfo(double time, int texture, CFPoint pos, float width, float height) {
        return WithKey(*this, time, AddDrawImageVecTexInfo(texture, pos, width, height));
    }
    int AddDrawImageVecTexInfo(double time, int texture, CFPoint pos, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageVecTexInfo(texture, pos, source, width, height));
    }
    int AddDrawImageVecTexInfo(double time, int texture, CFRect area, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageVecTexInfo(texture, area, source, width, height));
    }
    int AddDrawImageVecTexInfo(double time, int texture, CFPoint pos, CFRect source, float scaleX, float scaleY,
                               float angle, unsigned char alpha, float width, float height, int flips) {
        return WithKey(
            *this, time,
            AddDrawImageVecTexInfo(texture, pos, source, scaleX, scaleY, angle, alpha, width, height, flips));
    }
    int AddDrawImageVecTexInfo(double time, int texture, CFRect area, CFRect source, float scaleX, float scaleY,
                               float angle, unsigned char alpha, float width, float height, int flips) {
        return WithKey(
            *this, time,
            AddDrawImageVecTexInfo(texture, area, source, scaleX, scaleY, angle, alpha, width, height, flips));
    }
    using CTDrawImageVecTexInfoList::AddDrawImageVecTexInfoScale;
    int AddDrawImageVecTexInfoScale(double time, int texture, CFRect area, CFRect source, float width, float height) {
        return WithKey(*this, time, AddDrawImageVecTexInfoScale(texture, area, source, width, height));
    }
};
