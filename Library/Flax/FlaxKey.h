#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/ID.h"
#include "Library/Base/Lists/ChangeEntry.h"
#include "Library/Base/Lists/PairVector.h"

class CAffine;
class CMatrix;
struct tagVector3;

/// How a key is told from others: by an id, by a name, or not at all.
struct tagFlaxLabel {
    std::optional<int> id;
    char const* name = nullptr;

    constexpr tagFlaxLabel() = default;
    constexpr tagFlaxLabel(int id) : id(id) {}
    constexpr tagFlaxLabel(char const* name) : name(name) {}
};

/// What is to change in a key. What is not given stays.
struct tagFlaxEdit {
    tagFlaxLabel label = {};
    std::optional<CFPoint> pos = {};
    std::optional<CFPoint> scale = {};
    std::optional<float> rotate = {};
    std::optional<std::uint32_t> color = {};
    std::optional<CFPoint> anchor = {};
    std::optional<CFPoint> skew = {};
    std::optional<int> reserved = {};
};

/// Bits of a key's flip word beside VIEWFLIP_Y and VIEWFLIP_X, which its user sets: the skew turns the object over.
inline constexpr int FLAXFLIP_SKEW_Y = 4;
inline constexpr int FLAXFLIP_SKEW_X = 8;

/// One key of a Flax animation, the live state of one that plays, or the change between two states.
///
/// Null arguments change nothing. Whatever takes an `area` works out how the key shows that rectangle; the key's own
/// position plays no part in it.
struct tagFlax : tagID {
    static constexpr std::uint32_t kOpaqueWhite = 0xFFFFFFFF;
    static constexpr std::uint32_t White(unsigned char alpha) { return std::uint32_t{alpha} << 24 | 0x00FFFFFF; }

    std::array<char, 50> m_szName{};  ///< Padded with zeros; a name of the full length has none.
    CFPoint m_ptPos;                  ///< A displacement, in design units.
    CFPoint m_ptAnchor{0.5f, 0.5f};   ///< In fractions of the area's size.
    CFPoint m_ptScale{1.0f, 1.0f};
    CFPoint m_ptSkew;                       ///< Degrees.
    float m_fRotate = 0;                    ///< Degrees.
    int m_nFlip = 0;                        ///< VIEWFLIP_ and FLAXFLIP_ bits.
    std::uint32_t m_nColor = kOpaqueWhite;  ///< 0xAARRGGBB.
    int m_nReserved = 0;                    ///< The owner's code for the key: see `CFlaxMgr::FlaxUpdate`.

    tagFlax() = default;
    tagFlax(int id, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor, CFPoint skew,
            int reserved);

    void ClearFlax() { *this = tagFlax(); }
    tagFlax* GetFlaxPtr() { return this; }
    tagFlax const* GetFlaxPtr() const { return this; }

    // One field

    /// Takes at most the 50 bytes that the field has.
    void SetSFlax(char const* name);
    void SetPos(CFPoint pos) { m_ptPos = pos; }
    void SetScale(CFPoint scale) { m_ptScale = scale; }
    void SetAnchor(CFPoint anchor) { m_ptAnchor = anchor; }
    void SetRotate(float degrees) { m_fRotate = degrees; }
    void SetColor(std::uint32_t color) { m_nColor = color; }
    /// Red, green and blue stay.
    void SetAlpha(unsigned char alpha) { m_nColor = (m_nColor & 0x00FFFFFF) | std::uint32_t{alpha} << 24; }
    void SetReserved(int reserved) { m_nReserved = reserved; }
    void SetSkew(CFPoint skew);
    /// Takes the VIEWFLIP_ bits; those of the skew are worked out.
    void SetFlip(int flip);
    /// Works the bits of the skew out again.
    void SetFlip() { SetFlip(m_nFlip); }

    // How the object shows in the end: turned over by its user or by its skew, but not by both.
    bool IsFlipX() const;
    bool IsFlipY() const;
    /// The same as VIEWFLIP_ bits.
    int GetFlip() const;

    // All fields but the VIEWFLIP_ bits

    virtual void SetFlax(CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor, CFPoint skew,
                         int reserved);
    virtual void SetFlax(tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                         CFPoint anchor, CFPoint skew, int reserved);
    /// These two keep red, green and blue.
    virtual void SetFlaxAlpha(CFPoint pos, CFPoint scale, float rotate, unsigned char alpha, CFPoint anchor,
                              CFPoint skew, int reserved);
    virtual void SetFlaxAlpha(tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                              CFPoint anchor, CFPoint skew, int reserved);
    void SetFlax(tagFlaxEdit const& edit);

    // Other keys. An id of 0 or less is never taken over.

    /// Becomes a copy.
    virtual void SettFlax(tagFlax const* source);
    /// Mirrors position, anchor, rotation and skew on the axes of those VIEWFLIP_ bits, which become the key's own.
    virtual void SettFlax(int flip);
    /// Becomes a mirrored copy.
    virtual void SettFlax(int flip, tagFlax const* source);
    /// Becomes the state at `rate` between the two, with the code of `to`, and its id and name if it has any. The
    /// rotation is a plain number: from 350 to 10 it turns back. Of a single key it becomes a copy.
    virtual void SetLerp(tagFlax const* from, tagFlax const* to, double rate);
    /// This minus `other`, with the other's id and the own code. The colours are subtracted as whole words.
    virtual tagFlax DiffFlax(tagFlax const* other) const;
    /// Whether anything but id, name and flip word differs; false for null.
    bool IsDiffFlax(tagFlax const* other) const;
    /// The same against a new key.
    bool IsClearFlax() const;

    // Geometry

    /// Takes whole turns off the rotation, which keeps its sign.
    void FoldRotate();
    /// Scales, skews and turns about the area's centre; a scale of (0, 0) counts as (1, 1). Folds the rotation.
    void MakeMatrix(CMatrix* matrix, CFRect area);
    /// The same with the anchor on the area's centre. `invert` is for a space with y upward.
    void MakeAffine(CAffine* affine, CFRect area, bool invert) const;
    /// For a node on the screen, through `gtResizeInfo`; `transformType` is a TRANSFORM_ value.
    void MakeTransformAffine(int transformType, CAffine* affine, CFRect area) const;
    /// The same without the fit, for a picture of that size.
    void MakeTransformNoResizeAffine(int transformType, CAffine* affine, CFRect area, CFPoint size) const;
    /// The anchor's place in the area.
    CFPoint AncherPos(CFRect area) const { return area.TopLeft() + area.Size() * m_ptAnchor; }

    // The rectangle from (0, 0) with the area's size, transformed. The four vertices are top left, top right, bottom
    // left and bottom right. Without a transform the areas are `area` itself.
    static void MakeVertex(CMatrix const* matrix, CFRect area, tagVector3* vertices);
    static void MakeVertex(CAffine const* affine, CFRect area, tagVector3* vertices);
    static CFRect MakeMatrixArea(CMatrix const* matrix, CFRect area);
    static CFRect MakeAffineArea(CAffine const* affine, CFRect area);

private:
    /// For an anchor that a fit has brought to `pos`.
    void MakeFittedAffine(int transformType, CAffine* affine, CFRect area, CFPoint pos, CFPoint fit) const;
};

/// A track of keys in the order of adding. A key's time is the length in seconds of the step that ends at it.
/// The adds return the new index; the rest answer false for a bad index.
class CPVFlax : public CTPairVector<double, tagFlax> {
public:
    void InitPVFlax() {}
    void FreePVFlax() { DelPVFlax(); }
    void DelPVFlax() { DelVector(); }
    /// Both ends are included, and clipped to the track.
    bool DelPVFlax(int first, int last) { return DelVector(first, last); }
    /// Replaces all keys by `count` new ones. A count below 1 changes nothing.
    bool CreatePVFlax(int count, double time) { return CreateVector(count, time); }

    /// Appends a new key. `out` is optional.
    int AddPVFlax(double time, tagFlax** out) { return AddVector(time, out); }
    /// Gives the key at `index` that time, or appends new keys with it until there is one.
    bool AddOverPVFlax(int index, double time, tagFlax** out) { return AddOverVector(index, time, out); }
    int AddPVFlax(double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor,
                  CFPoint skew, int reserved);
    int AddPVFlax(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                  CFPoint anchor, CFPoint skew, int reserved);
    int AddPVFlaxAlpha(double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha, CFPoint anchor,
                       CFPoint skew, int reserved);
    int AddPVFlaxAlpha(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                       CFPoint anchor, CFPoint skew, int reserved);

    // `index` may be the count.
    bool InsertPVFlax(int index, double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                      CFPoint anchor, CFPoint skew, int reserved);
    bool InsertPVFlax(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                      std::uint32_t color, CFPoint anchor, CFPoint skew, int reserved);
    bool InsertPVFlaxAlpha(int index, double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                           CFPoint anchor, CFPoint skew, int reserved);
    bool InsertPVFlaxAlpha(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                           unsigned char alpha, CFPoint anchor, CFPoint skew, int reserved);

    int TotalPVFlax() const { return TotalVector(); }
    bool IsEmptyPVFlax() const { return empty(); }
    bool GetIDPVFlax(int index, double& time) const { return GetID(index, time); }
    bool GetPVFlaxPtr(int index, tagFlax** out) { return GetVectorPtr(index, out); }
    bool GetPVFlaxPtr(int index, double& time, tagFlax** out) { return GetVectorPtr(index, time, out); }
    bool GetPVFlaxEnd(tagFlax** out) { return GetEndVectorPtr(out); }

    bool ChangeIDPVFlax(int index, double time) { return ChangeID(index, time); }
    bool ChangePVFlaxID(int index, int id) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetID(id); });
    }
    bool ChangePVFlaxSFlax(int index, char const* name) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetSFlax(name); });
    }
    bool ChangePVFlaxPos(int index, CFPoint pos) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetPos(pos); });
    }
    bool ChangePVFlaxScale(int index, CFPoint scale) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetScale(scale); });
    }
    /// Leaves the flip word as it is.
    bool ChangePVFlaxSkew(int index, CFPoint skew) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.m_ptSkew = skew; });
    }
    bool ChangePVFlaxRotate(int index, float rotate) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetRotate(rotate); });
    }
    bool ChangePVFlaxAlpha(int index, unsigned char alpha) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetAlpha(alpha); });
    }
    bool ChangePVFlaxColor(int index, std::uint32_t color) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetColor(color); });
    }
    bool ChangePVFlaxReserved(int index, int reserved) {
        return ChangeEntry(*this, index, [=](tagFlax& key) { key.SetReserved(reserved); });
    }
};
