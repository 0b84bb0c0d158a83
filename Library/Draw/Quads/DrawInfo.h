#pragma once

#include "Library/Draw/Quads/ScaledArea.h"

/// Where and how something is drawn: an area in design units, turned, scaled and coloured.
///
/// `flags` are LRTB side flags. Null records and keys change nothing. A record whose area is empty ignores keys and
/// blends.
struct tagDrawInfo : tagScaledArea, tagTurn {
    virtual void Clear();
    tagDrawInfo* GetDrawInfoPtr() { return this; }
    tagDrawInfo const* GetDrawInfoPtr() const { return this; }

    void SetDrawInfo(CFRect area) { m_rcDst = area; }
    void SetDrawInfo(float width, float height) { m_rcDst = {0, 0, width, height}; }
    void SetDrawInfo(float left, float top, float right, float bottom) { m_rcDst = {left, top, right, bottom}; }
    void SetDrawInfo(CFPoint pos, float width, float height) { m_rcDst = {pos, width, height}; }
    /// A new size, which shares the flagged edges or the centre with the present area. Nothing without flags.
    virtual void SetDrawInfo(float width, float height, int flags);
    /// The flagged edges, or the centre, on `pos`. An axis without a flag stays, so nothing happens without flags.
    virtual void SetDrawInfo(CFPoint pos, float width, float height, int flags);
    /// Copies all but the centre point and a colour of 0.
    virtual void SetDrawInfo(tagDrawInfo const* other);
    virtual void SetDstArea(CFRect area) { m_rcDst = area; }

    virtual bool IsDraw() const { return IsArea(); }
    bool IsDrawArea() const { return IsArea(); }
    virtual bool IsInDrawArea(CFPoint point) const { return m_rcDst.PtInRect(point); }
    virtual CFPoint GetCenter() const { return m_rcDst.Center(); }
    CFRect GetScaleArea() const { return Scaled(m_rcDst); }
    CFRect GetScaleDstArea() const { return GetScaleArea(); }

    // The point of rotation as a position (True) or as an offset from the area's centre (False), whichever it comes as;
    // with an empty area it stays as it comes. Both return it.
    CFPoint SetRotateTrue(float angle, CFPoint pos, bool absolute);
    CFPoint SetRotateFalse(float angle, CFPoint pos, bool absolute);
    /// The centre plus the scaled point if that is an offset, else the point.
    CFPoint GetRotateTrue() const;
    /// The same if it is a position.
    CFPoint GetRotateFalse() const;

    /// Moves the top-left corner to `pos` or by it, within `bounds` unless these are null. Returns the step taken.
    /// `rebuild` is for records with vertices.
    virtual CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild);
    // These take a key, and set the centre point: (0, 0) for null and where it isn't given. `out`, unless null,
    // receives the key as the step taken, with an absolute point of rotation. They return the area's new centre.
    virtual CFPoint SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild);
    virtual CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                            bool rebuild);
    /// Becomes the record at `rate` between the two, or back from `to` with `reverse`. The points of scale and rotation
    /// are those of `to` either way. Of a single record, or of twice the same, it takes a copy.
    virtual void SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse);

    // Write the record to a key, but for its time and code: at the top-left corner, or at `pos`.
    void MakeMoveInfoMRTF(tagMoveInfo* key, bool moveAbsolute, bool rotateAbsolute) const;
    void MakeMoveInfoMRTF(tagMoveInfo* key, CFPoint pos, bool posAbsolute, bool moveAbsolute,
                          bool rotateAbsolute) const;

private:
    void WriteRotation(tagMoveInfo& key, CFPoint center, bool absolute) const;
};

/// What lists of records have in common, whether these have times or not. Adding answers the new index, changing
/// whether there is such a record.
template <class List>
class CTDrawInfoList : public List {
public:
    int AddDrawInfo(CFPoint pos, float width, float height) { return AddDrawInfo(CFRect(pos, width, height)); }
    int AddDrawInfo(CFRect area) {
        return AddEntry(*this, [&](tagDrawInfo& record) { record.SetDrawInfo(area); });
    }
    bool ChangeDrawInfo(int index, CFPoint pos, float width, float height) {
        return ChangeDrawInfo(index, CFRect(pos, width, height));
    }
    bool ChangeDrawInfo(int index, CFRect area) {
        return ChangeEntry(*this, index, [&](tagDrawInfo& record) { record.SetDrawInfo(area); });
    }
};

/// Records by index.
class CVDrawInfo : public CTDrawInfoList<CTVector<tagDrawInfo>> {};

/// Records with times, for a player. Those that are added without a time have 0.
class CPVDrawInfo : public CTDrawInfoList<CTPairVector<double, tagDrawInfo>> {
public:
    void FreePVDrawInfo() { DelVector(); }
    void DelDrawInfo() { DelVector(); }

    using CTDrawInfoList::AddDrawInfo;
    int AddDrawInfo(double time, CFPoint pos, float width, float height) {
        return WithKey(*this, time, AddDrawInfo(pos, width, height));
    }
    int AddDrawInfo(double time, CFRect area) { return WithKey(*this, time, AddDrawInfo(area)); }

    int TotalDrawInfo() const { return TotalVector(); }
    bool IsUsableDrawInfo(int index) const { return IsUsableArray(index); }
    bool GetIDDrawInfo(int index, double& time) const { return GetID(index, time); }
    bool GetDrawInfoPtr(int index, tagDrawInfo** out) { return GetVectorPtr(index, out); }
    bool GetDrawInfoPtr(int index, double& time, tagDrawInfo** out) { return GetVectorPtr(index, time, out); }

    bool BeginDrawInfo(tagDrawInfo** out) { return VectorBegin(out); }
    bool NextDrawInfo(tagDrawInfo** out) { return VectorNext(out); }
    bool BeginDrawInfo(double& time, tagDrawInfo** out) { return VectorBegin(time, out); }
    bool NextDrawInfo(double& time, tagDrawInfo** out) { return VectorNext(time, out); }
    bool EndDrawInfo(double& time, tagDrawInfo** out) { return VectorEnd(time, out); }
    bool PrevDrawInfo(double& time, tagDrawInfo** out) { return VectorPrev(time, out); }
    int BeginDrawInfoToArray() const { return CurIterater(); }
    int EndDrawInfoToArray() const { return RearRIterater(); }
};
