/*
 * Plays drawables that change over time: moving places, changing images, both together, and groups
 * that move as a whole or member by member. The fixture gives the first four the same timing, so
 * one test body can run them all and compare rows of letters, 10 units each, with the messages
 * their owner hears. The tests cover the end of a play, replay, restart from a handler, clipping,
 * and moves that take the keys along.
 */
#include "Library/Objects/GroupDrawables.h"
#include "Library/Objects/ObjectManager.h"
#include "Library/Objects/SequenceDrawables.h"
#include "Tests/Library/Objects/DrawnObjects.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr CFRect kLeft(0, 0, 20, 20), kRight(100, 0, 120, 20);

/// Each object goes from the left to the right, or shows a white and a red image, in half a second after another half.
class PlayingDrawablesTest : public DrawnObjects {
protected:
    PlayingDrawablesTest() {
        // The first key holds for half a second, and the next half second leads to the second key.
        // At 0.75 a moving object is halfway, at x = 50.
        for (auto const& [time, area, colour] : {std::tuple(0.5, kLeft, 'w'), std::tuple(0.5, kRight, 'r')}) {
            places.SetObject_DrawProcess(time, 0, area, Piece('w'), kWidth, kSide);
            images.AddImageInfo(time, 0, Piece(colour), kWidth, kSide);
            both.CreateDrawImageVecTexInfo(0, area, Piece(colour), kWidth, kSide, time);
        }
        // Image keys carry no place of their own, so the place is given here.
        images.SetObject_ImageProcess(0, kLeft);
        for (CObject_Base* const object : Sequences()) object->SetObject_Info(&owner);
        group.SetObject_Info(&owner);
        group.AddDrawImageVecTexInfo(0, kLeft, Piece('w'), kWidth, kSide);
        group.AddDrawImageVecTexInfo(0, CFRect(40, 0, 60, 20), Piece('r'), kWidth, kSide);
        // The group waits half a second and then moves for another half, in step with the
        // sequences.
        group.AddMoveInfoDrawMgr(0.5, kRight.TopLeft(), true, 0.5);
    }
    std::vector<CObject_Base*> Sequences() { return {&places, &images, &both}; }
    // The order matters: halfway and the checks for index 3 rely on the group being last.
    std::vector<CObject_Base*> All() { return {&places, &images, &both, &group}; }

    CObject_DrawProcess places;
    CObject_ImageProcess images;
    CObject_AniDraw both;
    CObject_MoveDrawVector group;
};

TEST_F(PlayingDrawablesTest, ShowTheirKeysAndTellOfTheEnd) {
    std::string const halfway[] = {".....ww", "rr", ".....rr", ".....ww..rr"};
    for (int i = 0; i < 4; ++i) {
        SCOPED_TRACE(i);
        CObject_Base& object = *All()[i];
        object.Show(true, true, 0);
        EXPECT_TRUE(object.IsMove(-1));
        object.OnProcess(0.75);
        EXPECT_EQ(Row(object, 1), halfway[i]);
        EXPECT_THAT(log, IsEmpty());
        // Now 1.05 seconds have passed, just over the whole length.
        object.OnProcess(0.3);
        EXPECT_FALSE(object.IsMove(-1));
        EXPECT_THAT(Heard(), ElementsAre(i == 3 ? "owner hears 51 0" : "owner hears 51 64"));
        // Time after the end must bring no second message; the check for an empty log below covers
        // this step too.
        object.OnProcess(0.3);

        object.Show(true, true, OBJECT_ACT_REPLAY);
        // Six seconds are several rounds, and a replay tells the owner of none of them.
        for (int step = 0; step < 20; ++step) object.OnProcess(0.3);
        EXPECT_TRUE(object.IsMove(-1));
        EXPECT_THAT(log, IsEmpty());
        object.Show(false, false, 0);
        EXPECT_FALSE(object.IsMove(-1));
        // Hiding has put it back to the first key, so it shows its start and not where it was.
        object.Show(true, false, 0);
        EXPECT_EQ(Row(object, 1), i == 3 ? "ww..rr" : "ww");
    }
}

TEST_F(PlayingDrawablesTest, OneThatPlaysOnceLeavesUnlessItPlaysAgain) {
    for (CObject_Base* const object : All()) {
        SCOPED_TRACE(object == &group);
        int rounds = 0;
        owner.m_react = [&](std::string const& what) {
            // The owner starts the object again from within the message about its end, and only
            // the first time. Four steps of 0.3 are 1.2 seconds, enough for one round, so each
            // loop below ends one.
            if (what == "hears 73 2" && ++rounds == 1) object->Show(true, true, OBJECT_ACT_ONCE);
            return 0;
        };
        object->Show(true, true, OBJECT_ACT_ONCE);
        for (int step = 0; step < 4; ++step) object->OnProcess(0.3);
        EXPECT_EQ(rounds, 1);
        EXPECT_TRUE(object->IsShow() && object->IsMove(-1));
        Heard();
        for (int step = 0; step < 4; ++step) object->OnProcess(0.3);
        EXPECT_EQ(rounds, 2);
        EXPECT_THAT(Heard(),
                    ElementsAre("owner hears 73 2", object == &group ? "owner hears 51 2" : "owner hears 51 64"));
        // After its last round a sequence hides and disables itself, while the group stays where
        // it has arrived.
        EXPECT_EQ(object->IsShow(), object == &group);
        EXPECT_EQ(object->IsEnable(), object == &group);
        // The handler refers to variables of this loop body, so it must go before they do.
        owner.m_react = nullptr;
    }
    EXPECT_TRUE(group.IsEmptyMoveInfo());
    EXPECT_EQ(Row(group, 1), "..........ww..rr");
    // The group has used up its move, so it reports the end at once, without any time passing.
    group.Show(true, true, OBJECT_ACT_ONCE);
    EXPECT_THAT(Heard(), ElementsAre("owner hears 73 2"));
}

TEST_F(PlayingDrawablesTest, StayInTheirContainersClipArea) {
    for (CObject_Base* const object : All()) {
        SCOPED_TRACE(object == &group);
        object->SetClipArea({0, 0, 60, 160}, 0);
        object->Show(true, true, 0);
        object->OnProcess(0.75);
        // Halfway, a moving object starts at 50 and the clip ends at 60, which leaves five dots
        // and one letter. The images stay at 0 and keep both of theirs.
        EXPECT_EQ(Row(*object, 1).size(), object == &images ? 2 : 6);
    }
}

TEST_F(PlayingDrawablesTest, ComeIntoSightFromOutside) {
    CObject_Manager container;
    for (CObject_Base* const object : {All()[0], All()[2], All()[3]}) {
        SCOPED_TRACE(object == &group);
        container.AddObject_Manager(OBJECT_INFO_TOPLEVEL, object, nullptr, nullptr);
        object->Show(false, false, 0);  // Back to the first key.
        // All of them start left of the screen, where nothing is seen. The container must process
        // them even so, for the 100 units of their way to end at x = 40, column 4.
        object->OnMove({-60, 50}, true, nullptr);
        object->Show(true, true, 0);
        for (int step = 0; step < 12; ++step) container.OnProcess(0.1);
        EXPECT_EQ(Row(*object, 5).find_first_not_of('.'), 4);
        container.DelObject_Manager(object);
    }
}

TEST_F(PlayingDrawablesTest, KeysGoWithTheObject) {
    for (CObject_Base* const object : {All()[0], All()[2], All()[3]}) {
        SCOPED_TRACE(object == &group);
        object->Show(false, false, 0);  // Back to the first key.
        object->OnMove({0, 50}, true, nullptr);
        object->Show(true, true, 0);
        // The keys have moved down with the object, and halfway is still column 5.
        object->OnProcess(0.75);
        EXPECT_EQ(Row(*object, 5).find_first_not_of('.'), 5);
    }
}

TEST_F(PlayingDrawablesTest, APictureIsChosenByItsKey) {
    EXPECT_TRUE(images.SetObject_ImageProcess(1));
    EXPECT_EQ(Row(images, 1), "rr");
    EXPECT_TRUE(images.SetObject_ImageProcess(0, CFRect(30, 0, 40, 20)));
    EXPECT_EQ(Row(images, 1), "...w");
    // There are only keys 0 and 1. A missing one gives false and leaves the picture as it was.
    EXPECT_FALSE(images.SetObject_ImageProcess(2, CFPoint()));
    EXPECT_EQ(Row(images, 1), "...w");
    EXPECT_TRUE(places.SetObject_DrawProcess(0, 0, Piece('b'), kWidth, kSide));
    EXPECT_EQ(Row(places, 1), "bb");
    EXPECT_FALSE(places.SetObject_DrawProcess(2, 0, Piece('r'), kWidth, kSide));
}

TEST_F(PlayingDrawablesTest, MembersOfASetPlayTheirOwnKeys) {
    CObject_MoveDrawList set;
    set.SetObject_Info(&owner);
    set.SetObject_Manage(&owner);
    for (int i = 0; i < 2; ++i) {
        CMoveInfoDrawImageMgr* member = nullptr;
        set.AddVector(i, &member);
        member->CreateDrawImageVecTexInfoMgr(0, CFRect(CFPoint(40 * i, 0), 20, 20), Piece("wr"[i]), kWidth, kSide, 0);
        // These steps are relative, so member 0 goes from 0 to 100 and member 1 from 40 to 140.
        member->AddMoveInfoDrawMgr(0.5, {100, 0}, false, 0);
    }
    EXPECT_EQ(set.OnMove({0, 30}, true, nullptr), CFPoint(0, 30));
    EXPECT_EQ(Row(set, 4), "ww..rr");
    EXPECT_TRUE(set.Play(0, 0, OBJECT_ACT_FRONT | OBJECT_ACT_ONCE));
    set.OnProcess(0.25);
    EXPECT_EQ(Row(set, 4), ".....ww..rr");
    set.SetClipArea({0, 0, 100, 160}, 0);
    set.OnProcess(0.05);
    // With 0.55 seconds both have arrived, at 100 and 140, outside a clip area that ends at 100.
    set.OnProcess(0.25);
    EXPECT_EQ(Row(set, 4), "");
    set.Stop();
    EXPECT_THAT(Heard(), ElementsAre("owner hears 71 128", "owner hears 73 0", "owner hears 51 0", "owner hears 73 1",
                                     "owner hears 51 1", "owner hears 71 256"));
    // The members have used up their moves, so there is nothing to play, and the owner hears
    // nothing.
    EXPECT_FALSE(set.Play(0, 0, OBJECT_ACT_FRONT));
    EXPECT_THAT(log, IsEmpty());
}

}  // namespace
