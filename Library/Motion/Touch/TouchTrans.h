#pragma once

#include <array>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Time/TransInfoMgr.h"
#include "Library/Motion/Touch/TouchMove.h"

/// A draggable area that can also be animated: the positions of its transform keys move the area, and the live scale
/// and rotation shape its corners and its object view.
class CTouchTrans : public CTouchMove, public CTransInfoMgr {
public:
    ~CTouchTrans() override;

    void InitTouchTrans() {}
    void FreeTouchTrans() {}
    /// As `CreateTouchMove`, with an opaque live transform at (0, 0). The angle is in degrees.
    void CreateTouchTrans(CFRect area, float scaleX, float scaleY, float angle);
    void CreateTouchTrans(CFPoint pos, CFPoint size, int anchor, float scaleX, float scaleY, float angle);
    /// Deletes the keys and frees the object.
    void ClearTouchTrans();
    using CTouchMove::Clear;

    /// Brings the vertices up to date.
    void MakeTransVec();
    void TransInfoUpdate(tagTransInfo change) override;
    /// Fills the record and, unless null, four vertices; returns the record's area, which is not scaled. An object that
    /// is being animated is visible whatever its type.
    CFRect GetObjectView(tagObjectView* view, tagVector3* vertices);

    /// The area's corners after scaling and turning: top left, top right, bottom left, bottom right.
    std::array<tagVector3, 4> m_tVertices;
};
