/*
 * Checks a play object alone and with children by letting each object write what it is told into
 * one shared diary, so that a test can compare calls and their order across objects. The tests
 * call the base class, which calls back into the overrides that write the entries. Point limits,
 * due days and the clearing of view groups are checked through return values and state instead.
 */
#include "Library/Base/Play/IPlay.h"

#include <gmock/gmock.h>

#include <climits>
#include <functional>
#include <string>
#include <vector>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/SpyPlay.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Diary = std::vector<std::string>;

struct NotingPlay : SpyPlay {
    NotingPlay(Diary& diary, std::string name) : diary(diary), name(std::move(name)) {}

    using tagIPlay::PlayPoints;
    // The first test sets 5 points, fewer than this 10, so IsPlayPoints is false there.
    int PlayPoints() const override { return 10; }
    bool NextStep() override { return false; }
    int PlayDelay(int event) override { return Note("play", event); }
    int Stop(int event) override { return Note("stop", event); }
    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt payload) override {
        // The payload carries the timer's id at 0 and its milliseconds at 1.
        EXPECT_EQ(code, 0x200000u);
        return Note("asked " + std::to_string(payload.GetInt(0)), payload.GetInt(1));
    }
    int ObjectMessage(unsigned id, int event, tagHyperUInt) override {
        if (onTimer) onTimer();
        return Note("timer " + std::to_string(id), event);
    }
    int Note(std::string const& what, long long number) {
        diary.push_back(name + ' ' + what + ' ' + std::to_string(number));
        return 0;
    }

    Diary& diary;
    std::string name;
    std::function<void()> onTimer;
};

struct IPlay : testing::Test {
    // Declared before the objects that refer to it, so it is built before them and destroyed after
    // them.
    Diary diary;
    NotingPlay game{diary, "game"};
    NotingPlay first{diary, "first"};
    NotingPlay second{diary, "second"};
};

TEST_F(IPlay, StartsAndStopsItsChildrenInTheOrderOfAddingAndSpendsNothing) {
    NotingPlay bystander(diary, "bystander");
    EXPECT_EQ(game.AddIPlay(&second, IPLAY_UPDATE), 0);
    EXPECT_EQ(game.AddIPlay(&bystander, IPLAY_UPDATE), 1);
    EXPECT_EQ(game.AddIPlay(&first, IPLAY_PLAY | IPLAY_TOUCH), 2);
    // Adding a child again returns its old index and adds the new flag. The child keeps its place:
    // second plays before first, though it got IPLAY_PLAY later. The bystander never gets that
    // flag and stays out of the diary.
    EXPECT_EQ(game.AddIPlay(&second, IPLAY_PLAY), 0);
    EXPECT_EQ(game.AddIPlay(nullptr, IPLAY_PLAY), -1);
    game.SetPlayPoints(5);

    EXPECT_FALSE(game.IsPlayPoints());
    EXPECT_FALSE(game.NextPlayPoint(2));
    EXPECT_TRUE(game.PrevPlayPoint(3));
    EXPECT_EQ(game.DelIPlay(&first), 2);
    game.StopPoint(4);
    EXPECT_THAT(diary, ElementsAre("game play 3", "second play 3", "first play 3", "second stop 4", "game stop 4"));
    EXPECT_EQ(game.GetPoint(), 5);
}

TEST_F(IPlay, PointsStayInRange) {
    game.SetPlayPoints(12);
    game.DecPlayPoints(20);
    EXPECT_EQ(game.GetPoint(), 0);
    game.AddPlayPoints(INT_MAX);
    game.AddPlayPoints(1);
    // Minus INT_MIN doesn't fit in an int, so this subtraction must be caught before it overflows;
    // the points stay at the top.
    game.DecPlayPoints(INT_MIN);
    EXPECT_EQ(game.GetPoint(), INT_MAX);
}

TEST_F(IPlay, AsksItsDelegateForATimerInWholeMilliseconds) {
    game.AddIPlay(&first, 0);
    // 0.0005 s is half a millisecond and is cut to 0, a negative time is raised to 0, and 1e12 s
    // stops at the largest unsigned 32-bit number.
    for (double seconds : {1.3, 0.0005, -2.0, 1e12}) first.SetTimer(7, seconds);
    EXPECT_THAT(diary, ElementsAre("game asked 7 1300", "game asked 7 0", "game asked 7 0", "game asked 7 4294967295"));
}

TEST_F(IPlay, APlayTimerRestartsAndReportsOnce) {
    game.SetPlayTimer(7, 1, 0.5);
    game.OnUpdatePlayTimer(0.4);
    // Setting the same id again replaces the event and the time. The old 0.5 s would be over after
    // the next step; the new 1.0 s is reached at the third, 0.4 * 3 = 1.2.
    EXPECT_EQ(game.SetPlayTimer(7, 2, 1.0), 0);
    game.OnUpdatePlayTimer(0.4);
    game.OnUpdatePlayTimer(0.4);
    EXPECT_THAT(diary, IsEmpty());
    game.OnUpdatePlayTimer(0.4);
    game.OnUpdatePlayTimer(0.4);
    EXPECT_THAT(diary, ElementsAre("game timer 7 2"));
    EXPECT_FALSE(game.IsPlayTimer());
}

TEST_F(IPlay, ATimerHandlerMayStepOtherTimers) {
    game.SetPlayTimer(9, 1, 1);
    game.SetPlayTimer(3, 2, 1);
    // The handler steps another object's timers while the game is still working through its own.
    // Both of the game's timers must still report, in the order they were set.
    game.onTimer = [&] { first.OnUpdatePlayTimer(1); };
    game.OnUpdatePlayTimer(1);
    EXPECT_THAT(diary, ElementsAre("game timer 9 1", "game timer 3 2"));
}

TEST_F(IPlay, BonusesAndTheReviewPromptComeDueByTheDay) {
    auto const due = [&] { return std::vector{game.IsFirstPlay(), game.IsDayPlay(), game.IsWriteReview()}; };
    game.ClearRecord();
    EXPECT_THAT(due(), ElementsAre(true, true, true));
    game.SetIsFirstPlay();
    game.SetIsWriteReview(false);
    EXPECT_THAT(due(), ElementsAre(false, false, false));
    // Moving the dates back by a day stands in for a day going by.
    game.m_tDayPlay.AddDay(-1);
    game.m_tWriteReview.AddDay(-1);
    EXPECT_THAT(due(), ElementsAre(false, true, true));
    game.SetIsDayPlay();
    game.SetIsWriteReview(true);
    EXPECT_THAT(due(), ElementsAre(false, false, false));
}

TEST_F(IPlay, ClearsTheGroupsOnlyWhenAsked) {
    CObjectViewMgrs groups;
    groups.CreateObjectViewMgrs(2);
    game.MakeObjectViewMgrs(nullptr, true);
    game.MakeObjectViewMgrs(&groups, false);
    EXPECT_EQ(groups.TotalObjectViewMgrs(), 2);
    game.MakeObjectViewMgrs(&groups, true);
    EXPECT_EQ(groups.TotalObjectViewMgrs(), 0);
}

}  // namespace
