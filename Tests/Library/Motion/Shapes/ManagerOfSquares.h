/*
 * Gives tests a manager wired to an owner that records its reports, with helpers that add squares
 * by their centre and build the reports to expect.
 */
#pragma once

#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"
#include "Tests/Support/MotionOwner.h"
#include "Tests/Support/Plane.h"

inline constexpr CFRect kField{0, 0, 100, 100};

/// A manager of squares of side 10, whose area is 100 x 100, and an owner that notes its reports.
class ManagerOfSquares : public testing::Test {
protected:
    ManagerOfSquares() {
        mgr.SetBase(&owner);
        mgr.SetArea(kField);
    }

    static CMotion* AddTo(CTMotionMgr<CMotionArea>& to, CFPoint center, CFPoint velocity = {}, int type = 1) {
        return to[to.AddTMotionMgr(type, CFRect(center, {10, 10}, LRTB_CENTER), velocity, 0, 0, 0)].second;
    }
    CMotion* Add(CFPoint center, CFPoint velocity = {}, int type = 1) {
        CMotion* const motion = AddTo(mgr, center, velocity, type);
        // Drops the report of the adding, so that a later Take yields just what the test itself
        // caused.
        owner.Take();
        return motion;
    }
    CMotion& Last() { return *mgr.back().second; }
    static MotionReport On(CMotion* member, unsigned code, int index) {
        return {code, index, member->GetBaseID(), member->GetBaseID()};
    }

    MotionOwner owner;
    CTMotionMgr<CMotionArea> mgr;
};
