#pragma once

#include <span>

#include "Library/Flax/FlaxMgrs.h"
#include "Library/Widgets/BObject.h"

/// A B-object that looks like a set of Flax animations, and is hit where one of them lies. With OBJECTINFO_SELECT and a
/// selection, the selected one alone counts.
class CBObject_Flaxs : public CFlaxMgrs, public CBObject {
public:
    void InitBObject_Flaxs() {}
    void FreeBObject_Flaxs() {}

    /// Makes an animation under this object. Returns its index, or -1.
    int AddBObject_Flaxs(CFlaxMgr** out);
    /// Gives the one at `index`, making others until there is one.
    bool AddOverBObject_Flaxs(int index, CFlaxMgr** out);
    bool IsSelect_Flaxs() const { return IsObjectInfo(OBJECTINFO_SELECT) && CFlaxMgrs::IsSelect(); }

    void SetParent(CBObject* parent) override;
    /// Unless one is selected for good, this selects the one that is hit.
    bool IsObjectArea(CFPoint point) override;
    bool IsOnProcess() const override;
    void ResetProcess() override;
    int OnProcess(double dt) override;
    int OnDraw(CFRect clip) override;
};

/// A button with an animation for each state.
class CBObject_FButton : public CBObject_Flaxs {
public:
    void InitBObject_FButton() {}
    void FreeBObject_FButton() {}

    /// An animation for each id: normal, pressed, disabled. Ids may end with `kListEnd`. They are placed in the
    /// parent's area if there is a parent, so file the button first.
    void CreateFButton(CFPoint pos, CFPoint size, auto... ids) { MakeLooks(pos, size, UpToListEnd({ids...})); }
    bool GetNormalButton(CFlaxMgr** out) const { return GetFlaxMgrsPtr(WIDGETLOOK_NORMAL, out); }
    bool GetClickButton(CFlaxMgr** out) const { return GetFlaxMgrsPtr(WIDGETLOOK_CLICK, out); }
    bool GetDisableButton(CFlaxMgr** out) const { return GetFlaxMgrsPtr(WIDGETLOOK_DISABLE, out); }
    void OnChangeState() override;

private:
    void MakeLooks(CFPoint pos, CFPoint size, std::span<int const> ids);
};
