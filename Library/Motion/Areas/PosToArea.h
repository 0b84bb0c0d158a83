#pragma once

#include <array>

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Motion/Touch/Stretch.h"

class CObjectViewMgr;
struct tagObjectView;

/// A strip between two points: a picture of a fixed size, centred on their midpoint, turned to their angle and
/// stretched to their distance. The rectangle is that of the picture before all this. The setters only store.
class CPosToArea : public CBase, public CFRect {
public:
    CPosToArea() { InitPosToArea(); }
    ~CPosToArea() override { FreePosToArea(); }

    void InitPosToArea();
    void FreePosToArea() {}

    virtual CFPoint GetStart() const { return m_tStretch.start; }
    virtual void SetStart(CFPoint start) { m_tStretch.start = start; }
    virtual CFPoint GetEnd() const { return m_tStretch.end; }
    virtual void SetEnd(CFPoint end) { m_tStretch.end = end; }
    /// Of the picture: x along the strip, y across it.
    virtual CFPoint GetSize() const { return m_tStretch.size; }
    virtual void SetSize(CFPoint size) { m_tStretch.size = size; }
    virtual float GetScaleX() const { return m_tStretch.scale.x; }
    virtual void SetScaleX(float scale) { m_tStretch.scale.x = scale; }
    virtual float GetScaleY() const { return m_tStretch.scale.y; }
    virtual void SetScaleY(float scale) { m_tStretch.scale.y = scale; }
    /// In degrees, the direction from the END to the start: 180 for a strip from left to right.
    virtual float GetRotate() const { return m_tStretch.rotate; }
    virtual void SetRotate(float degrees) { m_tStretch.rotate = degrees; }

    /// Lays the strip. Between two equal points it is empty and hidden.
    void MakeAreaVec(CFPoint start, CFPoint end, float scaleAcross);
    /// Fills the record and returns its area, which is already scaled. The user words are x and y of start and end.
    /// `corners`, unless null, receives the four turned corners. Without a record nothing is written.
    CFRect GetObjectView(tagObjectView* view, tagVector3* corners) const;

private:
    tagStretch m_tStretch;
    std::array<tagVector3, 4> m_tQuad;
};

/// Owns strips of one picture size, each under its own id.
class CPosToAreas : public CTPairPVector<unsigned int, CPosToArea>, public virtual CBase {
public:
    CPosToAreas() { InitPosToAreas(); }
    ~CPosToAreas() override { FreePosToAreas(); }

    void InitPosToAreas() {}
    void FreePosToAreas() {}

    /// The size that new strips get.
    virtual CFPoint GetSize() const { return m_ptSize; }
    virtual void SetSize(CFPoint size) { m_ptSize = size; }

    /// Appends a strip and reports MOTIONMESSAGE_ADD with its index and its id. Returns the index, or -1.
    int AddPosToArea(CFPoint start, CFPoint end, float scaleAcross);
    /// The same, but the strip starts at the point that is nearer to the LRTB `edge`. Of two equally near, it starts at
    /// the lower for the left edge, the upper for the right, the right for the top and the left for the bottom.
    int AddPosToAreaEdge(CFPoint start, CFPoint end, float scaleAcross, int edge);

    // The list: see CTPairPVector.

    int AddPosToAreas(unsigned int key, CPosToArea** out) { return AddVector(key, out); }
    bool ChangeIDPosToAreas(int index, unsigned int key) { return ChangeID(index, key); }
    bool GetPosToAreasPtr(int index, CPosToArea** out) const { return GetVectorPtr(index, out); }
    int TotalPosToAreas() const { return TotalVector(); }
    void DelPosToAreas() { DelVector(); }

    int GetObjectViewTotal() const { return TotalVector(); }
    CFRect GetObjectView(int index, tagObjectView* view, tagVector3* corners) const;
    /// One record for each strip; with `reverse` the first strip comes last. Returns their number, 0 for a null group.
    int MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const;

private:
    CFPoint m_ptSize;
};
