/*
 * Plays a long random game with two managers whose owner changes one of them while the other is in
 * the middle of a report. Step picks a manager and one call on it; the reports of that call arrive
 * in BaseMessage, which walks the reporting list and then deletes from and adds to the other
 * manager. After each step the test checks that the member list and the object list still agree.
 * At the end it checks that the play was varied enough to cause each of the listed reports.
 */
#include <gtest/gtest.h>

#include <array>
#include <map>
#include <random>

#include "Library/Base/Geometry/AreaArray.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Library/Motion/Tiles/TileMgr.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Soak.h"

namespace {

using Manager = CTMotionMgr<CMotionArea>;

constexpr CFRect kField{0, 0, 100, 100};

/// Plays at random with two managers. Inside each report it searches the one that reports, and adds to and deletes
/// from the other.
class MeddlingOwner : public CBase {
public:
    // Reports received, by code. Only the check at the end of the test reads it.
    std::map<unsigned, int> heard;

    MeddlingOwner() {
        // Both managers get the same settings, so that either can take either part in a step.
        for (Manager& mgr : m_managers) {
            mgr.SetBase(this);
            mgr.SetArea(kField);
            mgr.SetSize({40, 40}, {});
            mgr.SetEdge(LRTB_LEFT);
            mgr.SetEigen(1, 4);
            mgr.m_cFactor.SetPosX(0, 100);
            mgr.m_cFactor.SetPosY(0, 100);
            // In a step of 0.1 a member moves up to 20 along each axis of a field 100 wide, so
            // members keep running into the sides and out of the field.
            mgr.m_cVelocity.SetVelX(-200, 200);
            mgr.m_cVelocity.SetVelY(-200, 200);
            mgr.m_cAppearTime.AddVector(0.05, 0.2);
            mgr.MakeRandom(3, 1000, false);
            mgr.MakePrevType(2);
            mgr.MakeMoveEdge();
            mgr.MakeMoveType();
        }
        m_ground.MakeTileTable(TILEFLOOR_GROUND, kField, 2, 80, {20, 20}, LRTB_LEFT);
        m_ground.AddTileFromTable(5, 3, true);
        m_ground.MakeMoveAreas();
        m_maze.CreateTileMgrMaze(3, {0, 0}, {15, 15});
        m_maze.SetEntrance({1, 1});
        m_maze.SetExit({5, 5});
        m_maze.FindMaze();
        m_target.SetArea({40, 40, 60, 60});
        m_target.SetEigenValue(1, 10);
        // An amount taken in, without which the planners in Plan would have nothing to pay to the
        // target.
        m_target.AddEigenValue(5);
    }

    void Step() {
        int const which = Below(2);
        Manager& mgr = m_managers[which];
        Manager& other = m_managers[1 - which];
        // Each coordinate lies between -50 and 149, so points fall inside the field as well as
        // beyond all four sides.
        CFPoint const point(Below(200) - 50, Below(200) - 50);
        // 0 to 15, which covers each mix of the four lowest bits, including none.
        int const out = Below(16);
        int const clash = Below(16);
        // The values 28 and 29 both end in the default branch, and there 4 draws in 20 do
        // something, so about one step in 75 starts over.
        switch (Below(30)) {
            case 0: mgr.UpdateOnly(0.1, 0); break;
            case 1: mgr.UpdateMotion(0.1, out, clash, 0); break;
            case 2: mgr.UpdateAppear(0.1, 0.5, LRTB_ALL, 0, 0); break;
            case 3: mgr.TouchDown(point, Below(4) > 0); break;
            case 4: mgr.TouchMove(point, kField); break;
            case 5: mgr.TouchUp(point, kField, false); break;
            case 6: mgr.Contact(&other, Below(2), 0.1, RandomAction()); break;
            case 7: mgr.ContactEigen(&other, Below(2), 0.1, RandomAction()); break;
            case 8: Add(mgr); break;
            case 9: mgr.ResetArea(); break;
            case 10: mgr.MakeObjectViewMgr(&m_views, Below(2)); break;
            case 11:
                mgr.RePlay();
                // When the member list is empty, the objects must go as well, or IsSound would
                // find the counts different.
                if (mgr.IsEmptyMotionMgr()) mgr.DelTMotionMgr();
                break;
            case 12: Below(2) ? mgr.OverArea({}) : mgr.CheckOverArea(CFPoint()); break;
            case 13: mgr.UpdateDirect(0.1, &m_target, 0, Below(100), Below(2), out, clash, 0); break;
            case 14: mgr.UpdateDirect(0.1, &other, 0, 0, Below(2), out, clash, 0); break;
            // One call in four goes without a target, since the manager has to cope with a null
            // pointer here. The floor and the maze below are left out at the same rate.
            case 15: mgr.UpdateDistance(0.1, Below(4) ? &m_target : nullptr, point, clash, 0); break;
            case 16: mgr.UpdatePerpendicular(0.1, {1, Below(3)}, point, clash, 0); break;
            case 17: mgr.UpdateRotate(0.1, point, Below(50), Below(2), 0); break;
            case 18: mgr.UpdateLimitArea(0.1, 0.5, {Below(5), 0}, clash, 0); break;
            case 19: mgr.UpdateLimit(0.1, 0.5, {Below(50), 0}, Below(2), out, 0); break;
            case 20: mgr.Clash(Below(2), RandomAction()); break;
            case 21: mgr.Range(1 << Below(3), point, Below(50), 0.1, RandomAction()); break;
            case 22: mgr.Limit({Below(50), 0}, Below(2)); break;
            case 23: mgr.LimitArea({Below(5), 0}); break;
            case 24: CheckCells(mgr); break;
            case 25: Plan(mgr, other); break;
            case 26: mgr.UpdateFloor(0.1, Below(4) ? &m_ground : nullptr, out, clash, 0); break;
            case 27: mgr.UpdateTile(0.1, Below(4) ? &m_maze : nullptr, out, clash, 0); break;
            default: StartOverSometimes(mgr); break;
        }
    }

    /// Members and objects match one for one, and the finger is on one of them or on none.
    testing::AssertionResult IsSound() const {
        for (Manager const& mgr : m_managers) {
            // Compared first, because the loop below uses an index of the member list to read
            // m_cOwned.
            if (mgr.TotalMotionMgr() != mgr.TotalTMotionMgr()) return testing::AssertionFailure() << "counts differ";
            for (int i = 0; i < mgr.TotalMotionMgr(); ++i) {
                // Entry i must point at the very object that is owned at i, so the two lists have
                // to keep the same order, not just the same content.
                if (mgr[i].second != mgr.m_cOwned[i].second.get()) return testing::AssertionFailure() << "lists differ";
            }
            if (mgr.m_pTouch && mgr.FindTypeBeginVector(mgr.m_pTouch) < 0) {
                return testing::AssertionFailure() << "the finger holds no member";
            }
        }
        return testing::AssertionSuccess();
    }

    // Runs inside the call that reports, while that manager may still be walking its list. Nothing
    // here may therefore add to or delete from the sender.
    int BaseMessage(unsigned, unsigned sender, unsigned code, int, tagHyperUInt payload) override {
        ++heard[code];
        int const which = m_managers[0].IsBaseID(sender) ? 0 : 1;
        // The id to look for is in GetInt(1) for MOTIONMESSAGE_OVERAREA and in GetInt(0) for the
        // other codes. This search also runs for nested reports.
        Search(m_managers[which], payload.GetInt(code == MOTIONMESSAGE_OVERAREA ? 1 : 0));
        // The reports that the meddling causes come while the first manager is still walking.
        if (m_meddling) return 0;
        m_meddling = true;
        Manager& other = m_managers[1 - which];
        // Up to two members go and one comes, but only below six, so this path alone can't let the
        // list grow without end.
        for (int i = Below(3); i > 0; --i) Delete(other);
        if (other.TotalMotionMgr() < 6) Add(other);
        m_meddling = false;
        return 0;
    }

private:
    // Gives 0 to limit - 1. The limit must not be 0, as that would divide by zero, so callers
    // check for an empty manager before they draw a member.
    int Below(int limit) { return static_cast<int>(m_random() % limit); }

    int RandomAction() {
        constexpr int kActions[] = {0, MOTIONACTION_DELETE, MOTIONACTION_BOMB, MOTIONACTION_FREEZE};
        return kActions[Below(4)];
    }

    /// By the list's own cursor, which must not disturb the manager's walk.
    static void Search(Manager& mgr, unsigned id) {
        // An id of 0 names no member and counts as found. For other ids the walk goes on to the
        // end even after a hit, so that each entry is read once.
        bool found = id == 0;
        CMotion* motion = nullptr;
        for (bool more = mgr.VectorBegin(motion); more; more = mgr.VectorNext(motion)) found |= motion->IsBaseID(id);
        EXPECT_TRUE(found);
    }

    /// In any state, and on its way to a member of the other manager.
    void Add(Manager& mgr) {
        // Adding reports too, and the owner may meddle during that report, but only with the other
        // manager. The index returned here therefore still belongs to the new member.
        CMotion& motion = *mgr[mgr.AddTMotionMgr(-1.0f, false, 1 << Below(7), 0)].second;
        if (Below(4) == 0) motion.SetRotate(true);
        // The comparison serves as an index: true picks manager 1 for the first manager, false
        // picks manager 0 for the second.
        Manager const& other = m_managers[&mgr == &m_managers[0]];
        // The chosen member may be deleted long before this one gets there, which leaves an id
        // that nobody answers to.
        if (!other.IsEmptyMotionMgr()) motion.SetDBaseID(other[Below(other.TotalMotionMgr())].first);
        motion.PlayTimer(0.2, 0, RandomAction());
    }

    void CheckCells(Manager& mgr) {
        CTAreaArray cells;
        CTDArray<int>* counts = nullptr;
        cells.AddVector(kField, &counts);
        counts->CreateArray(3, 1);
        mgr.CheckTArea(&cells);
    }

    void Plan(Manager& mgr, Manager& supplier) {
        CTDArray<int> stock;
        stock.CreateArray(4, Below(4));
        switch (Below(4)) {
            case 0: mgr.EigenMakeTo(&stock, &m_target, &supplier); break;
            case 1: mgr.EigenMakeHaveToType(&stock, &m_target, &supplier); break;
            case 2: mgr.EigenMakeHaveToSameType(&stock, &supplier); break;
            default: mgr.EigenMakeToSame(&stock, &supplier); break;
        }
        // Planners take their units out of the stock and must stop at zero.
        for (int const count : stock.Elements()) EXPECT_GE(count, 0);
        supplier.AppearType(0.1, 0.5, CMotionMgr::kNoPos);
        // A plan can queue several types while AppearType makes one at a time, so without this
        // limit the queue could grow through the whole run.
        if (supplier.m_vAppearType.size() > 100) supplier.m_vAppearType.DelVector();
    }

    void Delete(Manager& mgr) {
        if (mgr.IsEmptyMotionMgr()) return;
        // Copied first, because the entry is gone after the first deletion and the second still
        // needs the id. One call takes the member off the list, the other destroys its object.
        unsigned const id = mgr[Below(mgr.TotalMotionMgr())].first;
        mgr.DelMotionMgrID(id);
        mgr.DelUMotionMgr(id);
    }

    void StartOverSometimes(Manager& mgr) {
        switch (Below(20)) {
            case 0: mgr.Stop(0); break;
            case 1: mgr.Play(0, 0); break;
            case 2: mgr.Clear(); break;
            // MakeArea replaces the objects together with the members, so it skips the clean-up
            // below, which would destroy the new cells.
            case 3: mgr.MakeArea(CFPoint()); return;
            default: return;
        }
        // The three calls above empty the member list but can leave the objects behind, so these
        // are dropped here to keep the lists equal.
        mgr.m_cOwned.DelVector();
    }

    std::mt19937 m_random{SoakSeed()};
    std::array<Manager, 2> m_managers;
    CMotionArea m_target;
    CTileFloorMgr m_ground;
    CTileMgr m_maze;
    CObjectViewMgr m_views;
    bool m_meddling = false;
};

TEST(MotionMgrSoak, SurvivesAnOwnerThatMeddlesInEveryReport) {
    MeddlingOwner owner;
    for (int step = 0, steps = SoakCount(1000000); step < steps; ++step) {
        owner.Step();
        ASSERT_TRUE(owner.IsSound()) << "step " << step;
        // The expectations in Search and Plan don't stop the run by themselves. This ends it at
        // the step where one failed.
        ASSERT_FALSE(HasFailure()) << "step " << step;
    }
    for (unsigned const code :
         {MOTIONMESSAGE_EIGENFULL, MOTIONMESSAGE_CLASH, MOTIONMESSAGE_RANGE, MOTIONMESSAGE_ADDEIGEN,
          MOTIONMESSAGE_OUTAREA, MOTIONMESSAGE_UNFREEZE, MOTIONMESSAGE_REMOVE, MOTIONMESSAGE_EDGECLASH,
          MOTIONMESSAGE_TOUCHDOWN, MOTIONMESSAGE_DRAG, MOTIONMESSAGE_BOMB, MOTIONMESSAGE_APPEAREND}) {
        // A code that was not heard is created by the index operator with a count of 0, so it
        // fails here instead of being passed over.
        EXPECT_GT(owner.heard[code], 0) << "the play never caused report " << code;
    }
}

}  // namespace
