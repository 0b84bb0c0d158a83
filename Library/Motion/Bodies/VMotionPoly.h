#pragma once

#include <memory>
#include <span>

#include "Library/Motion/Bodies/VMotion.h"

/// A body with any number of corners, which can be turned about its position. That is the middle of the rectangle
/// around it, and must lie inside the polygon.
class CVMotionPoly : public CVMotion {
public:
    std::unique_ptr<tagVector3[]> m_pVertex;  ///< In their order along the outline.
    int m_nVertex;
    float m_fRotate;  ///< Radians, less than a whole turn either way.

    CVMotionPoly() { InitVMotionPoly(); }

    void InitVMotionPoly();
    void FreeVMotionPoly();

    /// Copies the points. Without any, nothing changes.
    void SetVMotionPoly(tagVector3 const* points, int count, bool contactDelete);

    // As those of `CVMotionVec`.
    float Rotate() const { return m_fRotate; }
    CMatrix AddRotate(float angle);
    CMatrix SetRotate(float angle) { return AddRotate(angle - m_fRotate); }

    bool IsAreaIn(tagVector3 p) const override;
    void MovePos(tagVector3 p) override;
    void MoveAddPos(tagVector3 offset) override;
    tagVector4 Area() const override;

private:
    std::span<tagVector3> Vertices() { return {m_pVertex.get(), static_cast<std::size_t>(m_nVertex)}; }
    void MoveCorners(tagVector3 offset);
};
