#pragma once

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/MotionMgr.h"

/// The sandbox's motion manager. Its members are rectangles that it makes and owns; an object goes when its member is
/// removed.
class CTempMotionMgr : public CMotionMgr {
public:
    void InitTempMotionMgr() {}
    void FreeTempMotionMgr() {}

    int AddUMotionMgr() override;
    int DelUMotionMgr(unsigned int id) override { return m_cMotionAreas.FindBeginDelVector(id); }
    /// One step. Shapes that leave the area go.
    void Update(double dt, double rate);

    /// Fills the record and returns its area. Without a record or such a member that is empty.
    CFRect GetObjectView_Motion(int index, tagObjectView* view) const;

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    CTPairPVector<unsigned int, CMotionArea> m_cMotionAreas;  ///< Keyed by their ids, as the members are.

protected:
    void DropMembers() override;
};
