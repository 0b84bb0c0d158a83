/*
 * Declares a body with an upright rectangle as its outline, which overrides the moves of its base
 * so that the rectangle follows the position.
 */
#pragma once

#include "Library/Motion/Bodies/VMotion.h"

/// A rectangular body, with its position in the middle. A new one has VMOTIONEVENT_CONTACTDELETE.
class CVMotionArea : public CVMotion {
public:
    // Left, top, right and bottom. Whoever writes it directly must also set the position and
    // radius, as `SetVMotionArea` does.
    tagVector4 m_vArea;

    // Runs after the constructor of the base, so the type set here is the one that stays.
    CVMotionArea() { InitVMotionArea(); }

    void InitVMotionArea();
    void FreeVMotionArea() {}

    void SetVMotionArea(tagVector4 rect, bool contactDelete);
    void SetVMotionArea(float left, float top, float right, float bottom, bool contactDelete);
    void SetVMotionAreaWH(float x, float y, float width, float height, bool contactDelete);

    tagVector3 AreaTL() const { return m_vArea.TL3(); }
    tagVector3 AreaTR() const { return m_vArea.TR3(); }
    tagVector3 AreaBL() const { return m_vArea.BL3(); }
    tagVector3 AreaBR() const { return m_vArea.BR3(); }
    tagVector3 AreaC() const { return m_vArea.CenterLRTB(); }

    bool IsAreaIn(tagVector3 p) const override;
    void MovePos(tagVector3 p) override;
    void MoveAddPos(tagVector3 offset) override;
    tagVector4 Area() const override { return m_vArea; }

private:
    void CenterArea();
};
