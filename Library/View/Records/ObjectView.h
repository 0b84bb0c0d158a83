#pragma once

#include <array>
#include <cstdint>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Type.h"

struct tagVector3;

/// Bits of a flip word.
enum { VIEWFLIP_Y = 1, VIEWFLIP_X = 2 };

/// Bits of a group's reserved value: how its records are drawn without pictures. The first shape set counts.
enum {
    DRAWMODE_FILL = 0x1,  ///< Filled, with a white outline. Otherwise only an outline, in colour.
    DRAWMODE_RECT = 0x2,
    DRAWMODE_ARC = 0x4,
    DRAWMODE_VERTEX = 0x8,  ///< The area scaled and turned as the record says.
};

/// The parts of a colour word.
struct tagViewColor {
    std::uint8_t red = 0;
    std::uint8_t green = 0;
    std::uint8_t blue = 0;
    std::uint8_t alpha = 0;
};

/// What all view records share. The low byte of the type word selects the image.
struct tagView : tagPrevType {
    std::uint8_t m_nState = 0;  ///< For the producer and its scene: touched, moving and the like.
    std::uint8_t m_bVisible = 1;
    std::uint8_t m_bImageChange = 0;  ///< Asks a view that exists already to take the image of the type again.
    std::uint8_t m_nSpare = 0;

    /// Resets the type word and the four bytes.
    virtual void Clear();
};

/// The draw record of one thing on screen. Game processes publish these and never touch the engine.
struct tagObjectView : tagView {
    static constexpr std::uint32_t kOpaqueWhite = 0xFFFFFFFF;

    CFPoint m_ptPos;  ///< Design coordinates. Commonly the area's top-left corner; sprites don't read it.
    CFRect m_rcArea;  ///< Design coordinates. A view stands with its top-left corner at the area's.
    CFPoint m_ptScale{1.0f, 1.0f};
    CFPoint m_ptSkew;                       ///< Degrees.
    float m_fRotate = 0;                    ///< Degrees, clockwise.
    std::uint32_t m_nColor = kOpaqueWhite;  ///< 0xAARRGGBB.
    int m_nBlend = 0;                       ///< 0 blends by alpha, anything else adds.
    int m_nFlip = 0;                        ///< VIEWFLIP_ bits.
    std::array<int, 4> m_nUser{};           ///< For the producer and its scene: ints, or floats bit for bit.

    /// Resets all but area and skew.
    virtual void ClearObjectView();
    /// Copies all but skew and blend word.
    void SetObjectView(tagObjectView const& source);
    void SetScale(float scale) { m_ptScale = CFPoint(scale, scale); }

    tagViewColor GetColor() const {
        auto const byteAt = [this](int shift) { return static_cast<std::uint8_t>(m_nColor >> shift); };
        return {byteAt(16), byteAt(8), byteAt(0), byteAt(24)};
    }
    void SetColor(tagViewColor c) { m_nColor = std::uint32_t{c.alpha} << 24 | c.red << 16 | c.green << 8 | c.blue; }
    /// 0 to 1.
    float GetAlpha() const { return static_cast<float>(m_nColor >> 24) / kOpaqueAlpha; }
    bool IsFlipX() const { return (m_nFlip & VIEWFLIP_X) != 0; }
    bool IsFlipY() const { return (m_nFlip & VIEWFLIP_Y) != 0; }

    /// The area on the screen, by the fit alone: the record's scale, rotation and skew play no part. `corners`, unless
    /// null, are four design points that become screen points.
    CFRect GetTransformView(tagVector3* corners) const;

    /// User word 0 to 3 as a float.
    float GetUserFloat(int index) const;
    void SetUserFloat(int index, float value);
};

/// A number that pops up, such as points just won.
struct tagNumberView : tagObjectView {
    long long m_nNumber = 0;
    double m_dRate = 0;  ///< How far its showing has got, 0 to 1.

    void Clear() override;
};

/// A value that slides toward an end value: a play time or a score.
struct tagSlideView : tagView {
    static constexpr int kNoEnd = -1;

    int m_nSlideValue = 0;
    int m_nSlideDiff = 0;  ///< What is still to go.
    int m_nSlideEnd = 0;
    double m_dSlideRate = 0;

    void Clear() override;
    void SetSlide(int value, int diff, int end, double rate);
    /// Works the difference out, 0 for kNoEnd. The rate stays.
    void SetSlide(int value, int end);
};

/// A group: the records of one layer, in drawing order. They are addressed by index; the keys mean nothing.
///
/// A pointer to a record is good until records are added or deleted. The group keeps its memory, so refilling it each
/// frame allocates nothing.
class CObjectViewMgr : public CTPairVector<unsigned int, tagObjectView> {
public:
    ~CObjectViewMgr() override { FreeObjectViewMgr(); }

    void InitObjectViewMgr() { m_nReserved = 0; }
    void FreeObjectViewMgr() {}

    int TotalObjectViewMgr() const { return TotalVector(); }
    bool GetObjectViewMgrPtr(int index, tagObjectView** record) { return GetVectorPtr(index, record); }
    bool GetObjectViewMgrPtr(int index, unsigned int& key, tagObjectView** record) {
        return GetVectorPtr(index, key, record);
    }
    /// Appends default records until `index` exists.
    bool AddOverObjectViewMgr(int index, tagObjectView** record) { return AddOverVector(index, record); }
    /// Replaces the records by `count` default ones. A count below 1 changes nothing.
    bool CreateObjectViewMgr(int count);
    /// Both ends are included, and clipped to the group.
    bool DelObjectViewMgr(int first, int last) { return DelVector(first, last); }
    /// Brings the group to `count` records. When the count changes, the records that remain keep their contents; when
    /// it does NOT, all go back to their defaults, which producers rely on. False when it was and stays empty.
    bool MakeObjectViewMgr(int count);
    /// Appends `count` default records.
    bool AddMakeObjectViewMgr(int count);

    /// Puts the records whose centre is nearest to an LRTB edge first. Of several edges left counts before right, top
    /// and bottom. Not stable.
    void SortEdge(int edge);
    /// The sort keys: thousandths of the centre coordinate, 0 for a negative one.
    static unsigned long long GetObjectViewMgrX(CTPairVector* records, int index);
    static unsigned long long GetObjectViewMgrY(CTPairVector* records, int index);

    /// One value for the whole group, handed to each view. Drawn test views take it as their draw mode.
    virtual int GetReserved() const { return m_nReserved; }
    virtual void SetReserved(int reserved) { m_nReserved = reserved; }

private:
    int m_nReserved = 0;
};

/// The groups of a frame. A group's index is both its address and its place in the drawing order.
///
/// The set owns its groups; a pointer to one is good until that group is deleted.
class CObjectViewMgrs : public CTPairPVector<unsigned int, CObjectViewMgr> {
public:
    ~CObjectViewMgrs() override { FreeObjectViewMgrs(); }

    void InitObjectViewMgrs() {}
    void FreeObjectViewMgrs() {}

    int TotalObjectViewMgrs() const { return TotalVector(); }
    bool GetObjectViewMgrsPtr(int index, CObjectViewMgr** group) { return GetVectorPtr(index, group); }
    bool GetObjectViewMgrsPtr(int index, unsigned int& key, CObjectViewMgr** group) {
        return GetVectorPtr(index, key, group);
    }
    /// Appends empty groups until `index` exists.
    bool AddOverObjectViewMgrs(int index, CObjectViewMgr** group) { return AddOverVector(index, group); }
    /// Leaves `count` empty groups, reusing the memory of those it has. A count below 1 changes nothing.
    bool CreateObjectViewMgrs(int count);
    void DelObjectViewMgrs() { DelVector(); }
    bool DelObjectViewMgrs(int first, int last) { return DelVector(first, last); }
    /// As `CObjectViewMgr::MakeObjectViewMgr`: an unchanged count empties all groups.
    bool MakeObjectViewMgrs(int count);
    bool ChangeIDObjectViewMgrs(int index, unsigned int key) { return ChangeID(index, key); }
};
