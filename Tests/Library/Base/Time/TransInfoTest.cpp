/*
 * Checks how one record of position, scale, rotation, alpha and codes blends towards another, how
 * two records are subtracted, and how a list of them guards its indices.
 */
#include "Library/Base/Time/TransInfo.h"

#include <gtest/gtest.h>

#include "Tests/Support/Plane.h"

namespace {

TEST(TransInfo, BlendsPlainNumbersAndTakesCodesFromTheTarget) {
    tagTransInfo from({0, 8}, 1, 2, 350, 255, 1), to({10, 0}, 3, 6, 10, 0, 2), live;
    to.SetBright(true);
    live.SetLerp(&from, &to, 0.5);
    EXPECT_EQ(live.m_ptPos, CFPoint(5, 4));
    EXPECT_EQ(CFPoint(live.m_fScaleX, live.m_fScaleY), CFPoint(2, 4));
    // Angles blend as plain numbers: halfway from 350 to 10 is 180, not 0 by the shorter way.
    EXPECT_EQ(live.m_fRotate, 180);
    // 127.5 is cut down to 127.
    EXPECT_EQ(live.m_nAlpha, 127);
    EXPECT_EQ(live.m_nReserved, 2);
    EXPECT_EQ(live.m_nBright, 0x03000001);

    tagTransInfo copy;
    copy.SetLerp(nullptr, &to, 0.5);
    EXPECT_EQ(copy.m_ptPos, to.m_ptPos);
    EXPECT_EQ(copy.m_nBright, 0);
}

TEST(TransInfo, DifferenceWrapsAlphaAndKeepsTheOwnCode) {
    tagTransInfo now({5, 5}, 2, 2, 30, 100, 7), before({1, 2}, 1.5f, 1, 40, 200, 3);
    tagTransInfo const change = now.DiffTranInfo(&before);
    EXPECT_EQ(change.m_ptPos, CFPoint(4, 3));
    EXPECT_EQ(CFPoint(change.m_fScaleX, change.m_fScaleY), CFPoint(0.5, 1));
    EXPECT_EQ(change.m_fRotate, -10);
    // 100 - 200 is -100, which wraps to 156 in a byte.
    EXPECT_EQ(change.m_nAlpha, 156);
    EXPECT_EQ(change.m_nReserved, 7);
}

TEST(TransInfo, ListsChangeOnlyRecordsThatExist) {
    CVTransInfo list;
    EXPECT_FALSE(list.ChangeVTransInfoScale(0, 2, 3));
    // A null record is accepted and adds a default one at index 0, which the next change then
    // finds.
    EXPECT_EQ(list.AddVTransInfo(nullptr), 0);
    EXPECT_TRUE(list.ChangeVTransInfoScale(0, 2, 3));
    EXPECT_EQ(CFPoint(list[0].m_fScaleX, list[0].m_fScaleY), CFPoint(2, 3));
    EXPECT_FALSE(list.GetVTransInfoPtr(0, nullptr));
}

}  // namespace
