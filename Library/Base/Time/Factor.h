#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// How an object is placed: a position (the point itself), one uniform scale and a rotation.
struct tagFactor : CFPoint {
    float m_fScale = 1;
    float m_fRotate = 0;  ///< Degrees.

    tagFactor() = default;
    tagFactor(CFPoint pos, float scale, float rotate) : CFPoint(pos), m_fScale(scale), m_fRotate(rotate) {}

    CFPoint& Pos() { return *this; }
    CFPoint const& Pos() const { return *this; }
    float& Scale() { return m_fScale; }
    float Scale() const { return m_fScale; }
    float& Rotate() { return m_fRotate; }
    float Rotate() const { return m_fRotate; }

    void ClearFactor() { *this = {}; }
    void SetFactor(float scale, float rotate) { SetFactor(Pos(), scale, rotate); }
    void SetFactor(CFPoint pos, float scale, float rotate) { *this = {pos, scale, rotate}; }
    /// Null changes nothing.
    void SetFactor(tagFactor const* source);
    void AddFactor(float scale, float rotate) { SetFactor(m_fScale + scale, m_fRotate + rotate); }
    /// Becomes the factor at `rate` between the two. When one is null it becomes the other.
    void SetLerp(tagFactor const* from, tagFactor const* to, double rate);
    /// This minus `other`, field by field; a copy for null.
    virtual tagFactor DiffFactor(tagFactor* other);
};

/// A list of factors. The adds return the new index; the rest answer false for a bad index.
class CVFactor : public CTVector<tagFactor> {
public:
    /// Appends a default factor. `out` is optional.
    int AddVFactor(tagFactor** out);
    int AddVFactor(CFPoint pos, float scale, float rotate);
    bool GetVFactorPtr(int index, tagFactor** out);
    bool ChangeVFactorPos(int index, CFPoint pos);
    bool ChangeVFactorScale(int index, float scale);
    bool ChangeVFactorRotate(int index, float rotate);
};

/// A track of key frames in the order of adding. A key's time is the length in seconds of the step that ends at it.
/// The adds return the new index; the rest answer false for a bad index.
class CPVFactor : public CTPairVector<double, tagFactor> {
public:
    void InitPVFactor() {}
    void FreePVFactor() { DelPVFactor(); }
    void DelPVFactor();

    /// Appends a default factor. `out` is optional.
    int AddPVFactor(double time, tagFactor** out);
    int AddPVFactor(double time, CFPoint pos, float scale, float rotate);
    int TotalPVFactor() const { return TotalVector(); }
    bool IsEmptyPVFactor() const { return empty(); }
    bool GetIDPVFactor(int index, double& time) const;
    bool GetPVFactorPtr(int index, tagFactor** out);
    bool ChangePVFactorPos(int index, CFPoint pos);
    bool ChangePVFactorScale(int index, float scale);
    bool ChangePVFactorRotate(int index, float rotate);
};
