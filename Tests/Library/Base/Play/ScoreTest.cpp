/*
 * Checks when a play ends under the combinable score rules, and how a delayed addition to the
 * score is shown and then paid. The second test depends on its order of calls, since the addition
 * is displayed while its time runs and counted once that time is over.
 */
#include "Library/Base/Play/Score.h"

#include <gtest/gtest.h>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

TEST(Score, TheRuleEndsThePlay) {
    // Three misses end a survival play unless SCORE_TIME is set too. Level 1 needs the 200 of its
    // own entry, while level 5 lies past the two entries and needs 300.
    struct {
        int rule, level, score, misses;
        bool ends;
    } const cases[] = {
        {0, 0, 999, 9, false},
        {SCORE_SURVIVAL, 0, 0, 2, false},
        {SCORE_SURVIVAL, 0, 0, 3, true},
        {SCORE_SURVIVAL | SCORE_TIME, 0, 0, 3, false},
        {SCORE_SURVIVAL | SCORE_ENDSCORE, 0, 999, 0, false},
        {SCORE_ENDSCORE, 1, 199, 0, false},
        {SCORE_ENDSCORE, 1, 200, 0, true},
        {SCORE_ENDSCORE, 5, 299, 0, false},
        {SCORE_ENDSCORE, 5, 300, 0, true},
    };
    for (auto const& c : cases) {
        CScore score;
        score.m_cLevelScore.assign({100, 200});
        score.m_nLevel = c.level;
        score.SetSurvival(3);
        score.SetScoreType(c.rule);
        score.AddScore(c.score);
        score.AddMiss(c.misses);
        EXPECT_EQ(score.IsEndPlay(), c.ends) << "case " << &c - cases;
    }
}

TEST(Score, ShowsAPendingAdditionAndThenPaysIt) {
    CScore score;
    tagHyperInt addition;
    addition.SetHyperInt(short{2}, short{99}, short{3}, short{-40});
    score.m_cAddScore.AddTime(1.0, addition, true);
    score.UpdateScore(0.25);
    score.ClearScore();

    CFRect const area(10, 20, 30, 60);
    tagNumberView view;
    EXPECT_EQ(score.GetNumberView_AddScore(0, area, &view), area);
    // The type carries the third short in its upper 16 bits and the first in its lower ones: 3 and
    // 2 give 0x30002.
    EXPECT_EQ(view.GetType(), 0x30002);
    EXPECT_EQ(view.m_ptPos, CFPoint(20, 40));
    EXPECT_EQ(view.m_nNumber, -40);
    EXPECT_EQ(view.m_dRate, 0.25);
    EXPECT_EQ(score.GetNumberView_AddScore(0, area, nullptr), CFRect());

    // 0.25 + 0.75 reaches the full second, so the -40 is paid and the view empties.
    score.UpdateScore(0.75);
    EXPECT_EQ(score.m_nScore, -40);
    EXPECT_EQ(score.GetNumberView_AddScore(0, area, &view), CFRect());
    EXPECT_EQ(view.m_nNumber, 0);
}

}  // namespace
