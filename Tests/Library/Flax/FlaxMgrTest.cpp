/*
 * Checks CFlaxMgr, which joins a track of timed keys to a live state with an area. Data runs from
 * the added keys through Play or PlayFactor into Update, which writes the live values, shifts the
 * area and brings the vertices along, and from there into a view record. A track has to be started
 * before Update moves anything, and a start key copies the live state, so tests set that state
 * before they add keys. The fixture gives each test a fresh manager placed in the same area.
 */
#include "Library/Flax/FlaxMgr.h"

#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"

namespace {

constexpr CFRect kArea(100, 100, 140, 120);

class FlaxMgr : public testing::Test {
protected:
    FlaxMgr() { mgr.SetArea(kArea); }

    tagFlax const& Key(int index) { return mgr.at(index).second; }
    // Returns the status of the last Update, or 0 when nothing was playing. The limit of 1000
    // steps makes a track that doesn't end fail its test instead of hanging it.
    int PlayOut(double dt) {
        int status = 0;
        for (int i = 0; i < 1000 && mgr.IsPlay(); ++i) status = mgr.Update(dt);
        return status;
    }
    tagObjectView View() {
        tagObjectView view;
        mgr.GetObjectView(&view, nullptr);
        return view;
    }

    CFlaxMgr mgr;
};

TEST_F(FlaxMgr, KeysSetOutFromTheLiveStateAndCarryOn) {
    mgr.SetPos({10, 20});
    mgr.SetColor(0xFF102030);
    // The first key added to an empty track gets a start key before it, made from the live state,
    // so the new key is at place 1. The start key takes a thousandth of the time, hence 0.2 +
    // 0.0002.
    EXPECT_EQ(mgr.AddFlaxMgrPos(0.2, {30, 0}), 1);
    EXPECT_DOUBLE_EQ(mgr.RunFlaxTime(), 0.2002);
    EXPECT_EQ(Key(0).m_ptPos, CFPoint(10, 20));
    EXPECT_EQ(Key(1).m_nColor, 0xFF102030u);

    // Alpha replaces the whole colour by white with that alpha, so the 0x102030 carried so far is
    // lost.
    EXPECT_EQ(mgr.AddFlaxMgrAlpha(0.1, 3, 128), 2);
    EXPECT_EQ(Key(2).m_nColor, 0x80FFFFFFu);
    EXPECT_EQ(Key(2).GetID(), 3);
    EXPECT_EQ(mgr.AddFlaxMgrSkew(0.1, "lean", {100, 0}), 3);
    EXPECT_EQ(Key(3).GetID(), 0);
    EXPECT_EQ(Key(3).m_szName[0], 'l');
    EXPECT_EQ(Key(3).m_nFlip, FLAXFLIP_SKEW_Y);
    // Position and skew carry on from the key before, but the name "lean" does not.
    EXPECT_EQ(mgr.AddFlaxMgr(0.1, 9), 4);
    EXPECT_EQ(Key(4).m_nReserved, 9);
    EXPECT_EQ(Key(4).m_ptPos, CFPoint(30, 0));
    EXPECT_EQ(Key(4).m_ptSkew, CFPoint(100, 0));
    EXPECT_EQ(Key(4).m_szName[0], 0);
}

TEST_F(FlaxMgr, InsertsCarryOnFromTheKeyBefore) {
    mgr.SetScale({2, 2});
    mgr.SetReserved(5);
    // The track is empty, so place 1 would leave a hole and is refused. An insert at place 0 adds
    // no start key, and the total is 1.
    EXPECT_FALSE(mgr.InsertFlaxMgrPos(1, 1, {1, 1}));
    EXPECT_TRUE(mgr.InsertFlaxMgrRotate(0, 1, 90));
    EXPECT_EQ(mgr.TotalPVFlax(), 1);
    // At place 0 the rotate form takes the live code 5 but a scale of 1, whereas the plain
    // InsertFlaxMgr below takes the live scale of 2.
    EXPECT_EQ(Key(0).m_ptScale, CFPoint(1, 1));
    EXPECT_EQ(Key(0).m_nReserved, 5);
    EXPECT_TRUE(mgr.InsertFlaxMgr(0, 1.0, 8));
    EXPECT_EQ(Key(0).m_ptScale, CFPoint(2, 2));
    // From place 1 on, the key before is the model, so the code is its 8 and not the live 5.
    EXPECT_TRUE(mgr.InsertFlaxMgrPos(1, 1, 4, {7, 7}));
    EXPECT_EQ(Key(1).m_nReserved, 8);
    EXPECT_EQ(Key(1).GetID(), 4);
    EXPECT_EQ(Key(2).m_fRotate, 90);
}

TEST_F(FlaxMgr, AreaFollowsTheChangesOfThePosition) {
    // The steps range from finer than a key to longer than the whole track of about 0.4. Skipped
    // keys must not change where the area ends.
    for (double dt : {0.016, 0.07, 5.0}) {
        mgr.SetArea(kArea);
        mgr.ClearFlaxMgr();
        mgr.SetPos({10, 20});
        mgr.AddFlaxMgrPos(0.2, {70, 70});
        mgr.AddFlaxMgrPos(0.2, {30, 0});
        ASSERT_TRUE(mgr.Play(0, 0, 0));
        EXPECT_EQ(PlayOut(dt), PROCESS_END);
        EXPECT_EQ(mgr.m_ptPos, CFPoint(30, 0));
        // The area moves by the change of position, not to the position: from (10, 20) to (30, 0)
        // is (20, -20), which takes (100, 100) to (120, 80). The detour over (70, 70) must leave
        // no trace.
        EXPECT_TRUE(PointNear(mgr.Area().TopLeft(), {120, 80}));
        EXPECT_TRUE(PointNear({mgr.m_tVertices[0].x, mgr.m_tVertices[0].y}, {120, 80})) << "vertices are behind";
        EXPECT_NEAR(mgr.RestRunFlaxTime(), 0, 1e-9);
    }
}

TEST_F(FlaxMgr, EveryStartAndLoopShowsTheFirstKeyAlsoWithoutTime) {
    mgr.AddPVFlax(0, {0, 0}, {1, 1}, 0, tagFlax::kOpaqueWhite, {}, {}, 0);
    mgr.AddPVFlax(1, {100, 0}, {1, 1}, 0, tagFlax::kOpaqueWhite, {}, {}, 10);
    mgr.PlayFactor(false, /*loop=*/true);
    EXPECT_EQ(mgr.m_ptPos, CFPoint(0, 0));
    EXPECT_EQ(mgr.Area(), kArea);
    mgr.Update(0.75);
    EXPECT_EQ(mgr.m_ptPos, CFPoint(75, 0));
    // The clock would stand at 1.25, past the end of 1. The loop shows the first key, not the 25
    // that the surplus would give, and puts the area back, so shifts don't add up from round to
    // round.
    mgr.Update(0.5);
    EXPECT_EQ(mgr.m_ptPos, CFPoint(0, 0));
    EXPECT_EQ(mgr.Area(), kArea);
}

TEST_F(FlaxMgr, KeysOutOfOrderAndEmptiedTracksStopNoClock) {
    mgr.AddFlaxMgrScale(0.5, {2, 2});
    // The negative time puts this key before its predecessor. Play must still come to its end and
    // show the last key.
    mgr.AddFlaxMgrScale(-0.25, {3, 3});
    mgr.AddFlaxMgrScale(0.5, {4, 4});
    mgr.PlayFactor(false, false);
    EXPECT_EQ(PlayOut(0.1), PROCESS_END);
    EXPECT_EQ(mgr.m_ptScale, CFPoint(4, 4));

    mgr.ClearFlaxMgr();
    EXPECT_FALSE(mgr.PlayFactor(false, false));
    // An emptied track refuses to start, and Update then leaves the last scale as it was.
    EXPECT_EQ(mgr.Update(0.1), 0);
    EXPECT_EQ(mgr.m_ptScale, CFPoint(4, 4));
}

TEST_F(FlaxMgr, CodesSetTheEventByte) {
    struct {
        int code, before, event;
    } const cases[] = {{-1, 3, 0xFF}, {0x305, 3, 5}, {-2, 3, 0}, {0, 0xFF, 0}, {0, 3, 3}};
    // A code of -1 hides the object with event 0xFF, and other positive codes give their low byte,
    // so 0x305 gives 5. -2 resets the event to 0. Code 0 keeps an event of 3 but lifts a 0xFF, so
    // the object shows again.
    for (auto const& c : cases) {
        mgr.IDEvent(c.before);
        tagFlax change;
        change.SetReserved(c.code);
        EXPECT_EQ(mgr.FlaxUpdate(change), c.event);
        EXPECT_EQ(View().m_bVisible, c.event != 0xFF);
    }
}

TEST_F(FlaxMgr, EndActions) {
    mgr.AddFlaxMgrPos(0.1, {30, 0});
    mgr.Play(0, 0, MOVEACT_CLEARKEYS | MOVEACT_CLEARAREA);
    EXPECT_EQ(View().m_nState, 1);
    // One step of 1 outruns the track of 0.1, so its end and the requested actions arrive in the
    // same status.
    EXPECT_EQ(PlayOut(1), int{PROCESS_END} | MOVEEND_CLEARKEYS | MOVEEND_CLEARAREA);
    EXPECT_TRUE(mgr.IsEmptyPVFlax());
    // Clearing the area hides the record, while the area itself stays where the track took it, 100
    // + 30.
    EXPECT_EQ(mgr.Area().left, 130);
    EXPECT_FALSE(View().m_bVisible);

    mgr.AddFlaxMgrPos(0.1, {30, 0});
    mgr.Play(0, 0, MOVEACT_ENDMARK | MOVEACT_DELETE);
    // The manager merely reports the delete and keeps its two keys. Removing it is up to its
    // owner, as CFlaxMgrs does.
    EXPECT_EQ(PlayOut(1), int{PROCESS_END} | MOVEEND_ENDMARK | MOVEEND_DELETE);
    EXPECT_TRUE(View().m_bVisible);
    EXPECT_EQ(mgr.TotalPVFlax(), 2);
}

TEST_F(FlaxMgr, CopiesTracksPlainAndMirrored) {
    mgr.AddFlaxMgrPos(0.2, 6, {30, 5});
    CFlaxMgr copy;
    for (int i = 0; i < 5; ++i) copy.AddFlaxMgr(9, i);
    // The copy had more keys than the source, and the old ones must go.
    copy.SetFlaxMgr(&mgr);
    EXPECT_EQ(copy.TotalPVFlax(), 2);
    EXPECT_EQ(copy[1].first, 0.2);
    EXPECT_EQ(copy[1].second.GetID(), 6);
    EXPECT_EQ(copy.Area(), kArea);

    // Mirrored inside a width of 300, the area 100 to 140 becomes 160 to 200, and the key's
    // position changes sign.
    copy.SetFlaxMgr(VIEWFLIP_X, {0, 0, 300, 300}, &mgr);
    EXPECT_EQ(copy.Area(), CFRect(160, 100, 200, 120));
    EXPECT_EQ(copy[1].second.m_ptPos, CFPoint(-30, 5));
    EXPECT_EQ(copy[1].second.m_nFlip, VIEWFLIP_X);
    // Flip 0 mirrors nothing back: area and positions stay, but the flip word of the keys is set
    // to 0.
    copy.SetFlaxMgr(0, {0, 0, 300, 300});
    EXPECT_EQ(copy.Area(), CFRect(160, 100, 200, 120));
    EXPECT_EQ(copy[1].second.m_ptPos, CFPoint(-30, 5));
    EXPECT_EQ(copy[1].second.m_nFlip, 0);
    copy.SetFlaxMgr(nullptr);
    EXPECT_EQ(copy.TotalPVFlax(), 2);
}

TEST_F(FlaxMgr, ChildrenMoveUpwardInTheirParentsNode) {
    CFlaxMgr parent;
    mgr.SetNodeTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT, true, true);
    mgr.SetBaseFlaxMgr(&parent);
    EXPECT_EQ(mgr.MoveFlax({5, 5}, false), CFPoint(5, 5));
    EXPECT_EQ(mgr.Area(), kArea + CFPoint(5, 5));
    // The node counts y upward, so a move of 5 down in the area is -5 in the transformed one.
    EXPECT_EQ(mgr.TransArea(), kArea + CFPoint(5, -5));

    // The touch area goes where the picture does.
    mgr.AddFlaxMgrPos(0.1, {0, 10});
    mgr.Play(0, 0, 0);
    PlayOut(1);
    EXPECT_EQ(mgr.Area(), kArea + CFPoint(5, 15));
    EXPECT_EQ(mgr.TransArea(), kArea + CFPoint(5, -15));

    mgr.SetBaseFlaxMgr(nullptr);
    // Taking the base away ends its effect, though the pointer to the old parent can still be
    // read.
    EXPECT_EQ(mgr.GetDBaseIDPtr(), &parent);
    EXPECT_FALSE(mgr.IsBaseFlaxMgr());
    // The absolute form returns the way it went: from (105, 115) to (0, 0). Without a parent y is
    // no longer reversed, so the transformed top goes from 85 to 85 - 115 = -30.
    EXPECT_EQ(mgr.MoveFlax({0, 0}, {3, 3}, true), CFPoint(-105, -115));
    EXPECT_EQ(mgr.TransArea().TopLeft(), CFPoint(0, -30));
    EXPECT_EQ(mgr.m_ptScale, CFPoint(3, 3));
}

TEST_F(FlaxMgr, PublishesItself) {
    CObjectViewMgr group;
    mgr.SetID(7);
    // Place 2 in an empty group first creates two blank records, which have type 0, and -1
    // appends.
    EXPECT_TRUE(mgr.AddMakeObjectViewMgr(2, &group));
    EXPECT_TRUE(mgr.AddMakeObjectViewMgr(-1, &group));
    ASSERT_EQ(group.TotalObjectViewMgr(), 4);
    EXPECT_EQ(group[1].second.GetType(), 0);
    EXPECT_EQ(group[2].second.GetType(), 7);
    EXPECT_EQ(group[3].second.m_rcArea, kArea);
    EXPECT_TRUE(group[3].second.m_bImageChange);
    EXPECT_FALSE(mgr.AddMakeObjectViewMgr(nullptr));

    mgr.AddFlaxMgrPos(1, {50, 0});
    mgr.PlayFactor(false, true);
    // Counting starts after the set-up, so the hundred updates, with their loops and the rewritten
    // record, must manage without an allocation.
    AllocationCounter const allocations;
    for (int i = 0; i < 100; ++i) {
        mgr.Update(0.1);
        mgr.GetObjectView(&group[0].second, nullptr);
    }
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
