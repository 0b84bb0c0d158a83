/*
 * Tests three players of strings: one that shows the string of the current step, one that reveals
 * a text piece by piece, and one that holds several lines and plays the selected one. Each leaves
 * its visible text in m_strCurrent, which is refreshed as the step changes.
 */
#include "Library/Base/Time/VString.h"

#include <gtest/gtest.h>

namespace {

TEST(VString, ShowsTheStringOfAStepOrNone) {
    CVString strings;
    strings.AddString("A");
    // Writing past the end fills the gap with empty strings, so indices 1 and 2 exist afterwards.
    EXPECT_TRUE(strings.AddOverString(3, "D"));
    EXPECT_FALSE(strings.AddOverString(-1, "X"));
    EXPECT_EQ(*strings.GetVectorPtr(), (std::vector<std::string>{"A", "", "", "D"}));

    EXPECT_TRUE(strings.SetUpdate(2, 3, 0.5));
    EXPECT_EQ(strings.m_strCurrent, "D");
    EXPECT_FALSE(strings.SetUpdate(4));
    EXPECT_EQ(strings.m_strCurrent, "");
}

TEST(VString, ACopyPlaysOnFromTheSameStep) {
    CVString strings;
    for (char const* text : {"A", "B", "C"}) strings.AddString(text);
    strings.SetProcess(1);
    strings.PlayFrame(false, false);
    strings.Update(1.5);

    CVString copy;
    copy = strings;
    // The copy also takes the half second already spent on B, so another 0.5 brings it to C while
    // the source stays.
    copy.Update(0.5);
    EXPECT_EQ(copy.m_strCurrent, "C");
    EXPECT_EQ(strings.m_strCurrent, "B");
}

TEST(VStringStep, RevealsPieceByPieceAndEndsOnTheFullText) {
    CVStringStep text;
    for (char const* piece : {"H", "e", "y"}) text.AddString(piece);
    // The full text differs from the joined pieces, so the "!" shows that the last step takes
    // m_strFull.
    text.m_strFull = "Hey!";
    text.SetProcess(1);
    text.PlayFrame(false, false);
    for (char const* shown : {"H", "He", "Hey!", "Hey!"}) {
        EXPECT_EQ(text.m_strCurrent, shown);
        text.Update(1);
    }
    EXPECT_FALSE(text.SetUpdate(2, 3, 0));
    EXPECT_EQ(text.m_strCurrent, "Hey!");
}

TEST(VStringStep, ASinglePieceIsTheFirstStep) {
    CVStringStep text;
    text.AddString("H");
    text.m_strFull = "Hey!";
    text.SetUpdate(0);
    // Step 0 is both first and last here, and the first step wins, so the piece is shown instead
    // of the full text.
    EXPECT_EQ(text.m_strCurrent, "H");
}

TEST(VVString, PlaysTheSelectedLine) {
    CVVString lines;
    EXPECT_EQ(lines.TotalProcess(), 0);
    EXPECT_EQ(lines.AddString(-1, "X"), -1);
    EXPECT_EQ(lines.AddString(2, "A"), 0);
    EXPECT_EQ(lines.AddString(2, "B"), 1);
    EXPECT_EQ(lines.TotalProcess(), 0);

    EXPECT_TRUE(lines.ChangeString(2, 1));
    EXPECT_FALSE(lines.ChangeString(3, 0));
    EXPECT_EQ(lines.TotalProcess(), 2);
    EXPECT_EQ(lines.m_strCurrent, "B");

    EXPECT_FALSE(lines.ChangeString(1, 0));
    EXPECT_EQ(lines.m_nLine, 1);
    EXPECT_EQ(lines.m_strCurrent, "");
}

}  // namespace
