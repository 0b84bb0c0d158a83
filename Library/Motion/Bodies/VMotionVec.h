#pragma once

#include "Library/Motion/Bodies/VMotion.h"

/// A body with four corners, which can be turned about its position. Its corners keep their names when it is.
class CVMotionVec : public CVMotion {
public:
    tagVector3 m_vTL;
    tagVector3 m_vTR;
    tagVector3 m_vBL;
    tagVector3 m_vBR;
    float m_fRotate;  ///< Radians, less than a whole turn either way.

    CVMotionVec() { InitVMotionVec(); }

    void InitVMotionVec();
    void FreeVMotionVec() {}

    // The position becomes the middle of the rectangle around the corners.

    void SetVMotionVecLRTB(tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br, bool contactDelete);
    void SetVMotionVecLRTB(tagVector3 const* corners, bool contactDelete);
    /// With the corners in their order along the outline.
    void SetVMotionVecLRBT(tagVector3 tl, tagVector3 tr, tagVector3 br, tagVector3 bl, bool contactDelete);
    void SetVMotionVecLRBT(tagVector3 const* corners, bool contactDelete);
    /// A rectangle.
    void SetVMotionVec(tagVector3 center, tagVector3 size, bool contactDelete);

    tagVector3 AreaTL() const { return m_vTL; }
    tagVector3 AreaTR() const { return m_vTR; }
    tagVector3 AreaBL() const { return m_vBL; }
    tagVector3 AreaBR() const { return m_vBR; }

    float Rotate() const { return m_fRotate; }
    // Turn by an angle, or to the one that is measured from the corners as they were set. Both return the turn made.
    CMatrix AddRotate(float angle);
    CMatrix SetRotate(float angle) { return AddRotate(angle - m_fRotate); }

    bool IsAreaIn(tagVector3 p) const override;
    void MovePos(tagVector3 p) override;
    void MoveAddPos(tagVector3 offset) override;
    tagVector4 Area() const override;

private:
    void MoveCorners(tagVector3 offset);
};
