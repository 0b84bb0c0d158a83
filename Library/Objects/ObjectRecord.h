#pragma once

#include <type_traits>

#include "Library/Draw/Quads/AreaInfo.h"
#include "Library/Draw/Quads/DrawGroup.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/Objects/ObjectClip.h"

/// A drawable: a draw record in the tree of objects. It shows, clips, moves and fits the record, and is where and what
/// that is. Derived classes override `OnDestory`, and what differs.
///
/// What the record doesn't have, such as the area of a text, is as in `Object`. Lists of quads come as
/// `CTObject_Quads`.
template <class Record, class Object = CObject_Base>
class CTObject_Record : public Object, public Record {
public:
    bool IsEnable() const override {
        if constexpr (kHasState) return this->IsEnableToInfo(RecordPtr());
        return Object::IsEnable();
    }
    bool IsShow() const override {
        if constexpr (kHasState) return this->IsShowToInfo(RecordPtr());
        return Object::IsShow();
    }

    bool IsObjectArea(CFPoint point) const override {
        if constexpr (kHasArea) return Record::IsInDrawArea(point);
        return Object::IsObjectArea(point);
    }
    CFPoint GetCenter() const override {
        if constexpr (kHasArea) return Record::GetCenter();
        return Object::GetCenter();
    }
    CFRect GetObjectArea() const override {
        if constexpr (kHasArea) return Record::GetDstArea();
        return Object::GetObjectArea();
    }
    int SetClipArea(CFRect clip, int /*mode*/) override {
        if constexpr (requires(Record & record) { record.SetClipArea(clip, true); }) {
            return clip.IsUsable() && Record::SetClipArea(clip, true);
        }
        return 0;
    }
    void NoObject(bool hide) override {
        if constexpr (requires(Record & record) { record.NoDraw(hide); }) Record::NoDraw(hide);
    }

    void OnSize() override {
        if constexpr (requires(Record & record) { record.SetSize(); }) Record::SetSize();
    }
    int OnDraw(int /*flags*/) override {
        if (this->IsShow()) DrawRecord(RecordPtr());
        return 0;
    }

    // A hidden one is rebuilt too: it must be in its place when it is shown.

    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override {
        return to || !point.IsClear() ? Record::SetMove(point, to, limit, true) : CFPoint();
    }
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override {
        return key ? Record::SetMove(centre, key, applied, limit, true) : CFPoint();
    }

protected:
    /// For all whose taps count wherever the touch began: reports `value` if the event ends a touch on it or in its
    /// margin. Returns the event.
    int ReportTap(int event, int value) {
        bool const isTap = event & TOUCHEVENT_UP && event & (TOUCHEVENT_IN | TOUCHEVENT_INAREA);
        if (isTap) this->SendBaseMessage(OBJECT_MESSAGE_UP, value);
        return event;
    }
    Record* RecordPtr() { return this; }
    Record const* RecordPtr() const { return this; }

private:
    static constexpr bool kHasState = std::is_base_of_v<tagDrawInfo, Record> || std::is_base_of_v<tagAreaInfo, Record>;
    static constexpr bool kHasArea = requires(Record const& record) { record.IsInDrawArea(CFPoint()); };

    static void DrawRecord(tagAreaInfo const* area) { CObject_Base::DrawRect(area); }
    static void DrawRecord(tagTextInfo const* text) { CObject_Base::DrawText(text); }
    static void DrawRecord(tagDrawImageVecTexInfo const* quad) { CObject_Base::DrawImage(quad); }
    static void DrawRecord(CObject_Base::Quads const* quads) { CObject_Base::DrawImage(quads); }
    static void DrawRecord(void const* /*invisible*/) {}
};

/// A drawable that changes by itself. Its container's clip area holds for all that it shows.
template <class Record, class Object = CObject_Base>
class CTObject_Animated : public CTObject_Record<Record, Object> {
public:
    // One that plays out of sight goes on, or it would never come back.

    bool IsEnable() const override {
        return CTObject_Record<Record, Object>::IsEnable() || (Object::IsEnable() && this->IsMove(-1));
    }
    bool IsShow() const override {
        return CTObject_Record<Record, Object>::IsShow() || (Object::IsShow() && this->IsMove(-1));
    }
    int SetClipArea(CFRect clip, int mode) override {
        m_cClip.Set(*this, clip);
        return CTObject_Record<Record, Object>::SetClipArea(clip, mode);
    }

protected:
    void ClipAgain() {
        if (CFRect const* const clip = m_cClip.Of(*this)) this->SetClipArea(*clip, OBJECT_CLIP_OUTER);
    }

private:
    CObject_Clip m_cClip;
};

/// Gives a list of quads, `List`, the names of a single one.
template <class List>
class CTObject_Quads : public List {
public:
    bool IsInDrawArea(CFPoint point) const { return CDrawGroup::IsInDrawArea(this, point) >= 0; }
    CFPoint GetCenter() const { return GetDstArea().Center(); }
    CFRect GetDstArea() const { return CDrawGroup::GetArea(this); }
    bool SetClipArea(CFRect clip, bool apply) { return CDrawGroup::SetClipArea(this, clip, apply); }
    void NoDraw(bool hide) { CDrawGroup::NoDraw(this, hide); }
    void SetSize() { CDrawGroup::SetSize(this); }
};

/// Quads that have no moves of their own.
class CObject_Quads : public CTObject_Quads<CVDrawImageVecTexInfo> {
public:
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
        return CDrawGroup::SetMove(this, pos, absolute, bounds, rebuild);
    }
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) {
        return CDrawGroup::SetMove(this, center, key, out, bounds, rebuild);
    }
};
