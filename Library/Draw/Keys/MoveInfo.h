#pragma once

#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/ChangeEntry.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Draw/Keys/Look.h"

/// A key: where it puts a record, and how that is turned, scaled and coloured there.
struct tagMoveInfo : tagLook, tagTurn {
    static constexpr int kNoReserved = -1;

    CFPoint m_ptPos;
    bool m_bToPos = false;          ///< The position is a target. Otherwise it is a step.
    double m_dTime = 0;             ///< Seconds of the way that ends at this key.
    int m_nReserved = kNoReserved;  ///< The owner's code for the key.

    virtual void Clear();
    void SetMoveInfo(CFPoint pos, bool absolute);
    void SetMoveInfo(double time, CFPoint pos, bool absolute, float scaleX, float scaleY, CFPoint scalePos,
                     std::uint32_t color, float angle, CFPoint rotatePos, bool rotateAbsolute, int reserved);
    /// Copies all but the time. Null changes nothing.
    virtual void SetMoveInfo(tagMoveInfo const* other);
    /// Copies a key and brings position and point of rotation into those forms, as seen from `area`. A copy as it is
    /// when the area isn't usable.
    void SetMoveInfoMRTF(tagMoveInfo const* other, CFRect area, bool moveAbsolute, bool rotateAbsolute);

    /// Takes 0 too, unlike a record.
    void SetAlphaColor(std::uint32_t color) { m_nColor = color; }
    void SetTime(double time) { m_dTime = time; }
    double GetTime() const { return m_dTime; }
    void SetReserved(int reserved) { m_nReserved = reserved; }
    int GetReserved() const { return m_nReserved; }
    bool IsReserved() const { return m_nReserved != kNoReserved; }
    CFPoint GetPos() const { return m_ptPos; }

    /// Moves the position to `pos` or by it, and returns the step taken.
    virtual CFPoint SetMove(CFPoint pos, bool absolute);
    // The position as a target (True) or as a step from `base` (False), whichever it comes as. Both return it.
    CFPoint SetMoveTrue(CFPoint base, CFPoint pos, bool absolute);
    CFPoint SetMoveFalse(CFPoint base, CFPoint pos, bool absolute);

    /// Becomes the key at `rate` between the two, or back from `to` with `reverse`. The points of scale and rotation,
    /// the forms and the code are those of `to` either way; the time stays. Of a single key, or of twice the same, it
    /// takes a copy.
    virtual void SetLerp(tagMoveInfo const* from, tagMoveInfo const* to, double rate, bool reverse);
    /// A step of the owner's clock, for derived keys.
    virtual void Update(double /*dt*/) {}
};

/// What lists of keys have in common, whether these have times of their own in the list or not: adding and changing one
/// in a call. Adding answers the new index, changing whether there is such a key.
template <class List>
class CTMoveInfoList : public List {
public:
    int AddMoveInfo(double time, CFPoint pos, bool absolute, float scaleX, float scaleY, CFPoint scalePos,
                    std::uint32_t color, float angle, CFPoint rotatePos, bool rotateAbsolute, int reserved) {
        return AddKey(time, [&](tagMoveInfo& key) {
            key.SetMoveInfo(time, pos, absolute, scaleX, scaleY, scalePos, color, angle, rotatePos, rotateAbsolute,
                            reserved);
        });
    }
    int AddMoveInfo(double time, CFPoint pos, bool absolute) {
        return AddKey(time, [&](tagMoveInfo& key) { key.SetMoveInfo(pos, absolute); });
    }
    /// A key at a cell of a layout: see `CFPosInfo::FindPos`.
    int AddMoveInfo(double time, int lineType, int colType, CFRect area, tagLineCol index, tagLineCol count,
                    CFPoint diff, CFPoint size, bool useCol, bool inRect, bool absolute) {
        CFPoint const pos = CFPosInfo::FindPos(lineType, colType, area, index, count, diff, size, useCol, inRect);
        return AddMoveInfo(time, absolute ? pos : pos - area.TopLeft(), absolute);
    }

    bool ChangeMoveInfo(int index, double time, CFPoint pos, bool absolute, float scaleX, float scaleY,
                        CFPoint scalePos, std::uint32_t color, float angle, CFPoint rotatePos, bool rotateAbsolute,
                        int reserved) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) {
            key.SetMoveInfo(time, pos, absolute, scaleX, scaleY, scalePos, color, angle, rotatePos, rotateAbsolute,
                            reserved);
        });
    }
    bool ChangeMoveInfo(int index, float scaleX, float scaleY, CFPoint scalePos) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) { key.SetScale(scaleX, scaleY, scalePos); });
    }
    bool ChangeMoveInfo(int index, unsigned char alpha, unsigned char red, unsigned char green, unsigned char blue) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) {
            key.SetAlpha(alpha);
            key.SetColor(red, green, blue);
        });
    }
    bool ChangeMoveInfo(int index, float angle, CFPoint rotatePos, bool rotateAbsolute) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) { key.SetRotate(angle, rotatePos, rotateAbsolute); });
    }
    /// The key's own time; the one under which a list keeps it stays.
    bool ChangeMoveInfo(int index, double time) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) { key.SetTime(time); });
    }
    bool ChangeMoveInfo(int index, double time, CFPoint pos, bool absolute) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) {
            key.SetMoveInfo(pos, absolute);
            key.SetTime(time);
        });
    }

private:
    int AddKey(double time, auto set) {
        int const index = AddEntry(*this, [&](tagMoveInfo& key) {
            set(key);
            key.SetTime(time);
        });
        if constexpr (requires { this->ChangeID(index, time); }) this->ChangeID(index, time);
        return index;
    }
};

/// Keys by index.
class CVMoveInfo : public CTMoveInfoList<CTVector<tagMoveInfo>> {
public:
    void InitVMoveInfo() {}
    void FreeVMoveInfo() { DelVector(); }

    using CTMoveInfoList::AddMoveInfo;
    /// Appends a default key. `out` is optional.
    int AddMoveInfo(tagMoveInfo** out) { return AddVector(out); }
    /// `index` may be the count.
    bool InsertMoveInfo(int index, tagMoveInfo** out) { return InsertVector(index, out); }
    bool ChangeMoveInfoReserved(int index, int reserved) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) { key.SetReserved(reserved); });
    }

    void DelMoveInfo() { DelVector(); }
    int TotalMoveInfo() const { return TotalVector(); }
    bool IsEmptyMoveInfo() const { return IsEmpty(); }
    bool IsUsableMoveInfo(int index) const { return IsUsableArray(index); }
    bool GetMoveInfoPtr(int index, tagMoveInfo** out) { return GetVectorPtr(index, out); }

    bool BeginMoveInfo(tagMoveInfo** out) { return VectorBegin(out); }
    bool NextMoveInfo(tagMoveInfo** out) { return VectorNext(out); }
    bool EndMoveInfo(tagMoveInfo** out) { return VectorEnd(out); }
    bool PrevMoveInfo(tagMoveInfo** out) { return VectorPrev(out); }
    int BeginMoveInfoToArray() const { return CurIterater(); }
    int EndMoveInfoToArray() const { return RearRIterater(); }
};

/// Keys with times in the list beside their own.
class CPVMoveInfo : public CTMoveInfoList<CTPairVector<double, tagMoveInfo>> {
public:
    using CTMoveInfoList::ChangeMoveInfo;
    bool ChangeMoveInfo(int index, int reserved) {
        return ChangeEntry(*this, index, [&](tagMoveInfo& key) { key.SetReserved(reserved); });
    }
};
