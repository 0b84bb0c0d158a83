/*
 * Tests a 32-bit word that can be read and changed as a whole, as two halves or as four bytes, the
 * variant that remembers earlier parts, and the ID with the same layout. One table of changes is
 * run on both kinds of word: the plain one checks the new value, the remembering one also checks
 * what was saved. The operand's C++ type picks the part, so the casts in the tests matter.
 */
#include "Library/Base/Type.h"

#include <gtest/gtest.h>

#include <climits>
#include <string>

#include "Library/Base/ID.h"

namespace {

struct Change {
    char const* name;
    void (*apply)(tagType&);
    unsigned word;
    unsigned remembered;  // The parts that a tagPrevType saves.
};

// Gives two initialisers, the statement's text for messages and a lambda without captures, which
// converts to the function pointer.
#define CHANGE(statement) #statement, [](tagType & t) { statement; }

// The bytes from the lowest up are C8, F2, 33 and 84. Three have their top bit set, so wrong sign
// extension would show in the results.
constexpr unsigned kStart = 0x8433F2C8;
// A short works on the low half and a char on the low byte, with no carry beyond: C8 + 39 is 101,
// which leaves 01. Setters for one byte cut their argument to it, so Event(0x103) stores 03. SType
// and SState also clear the upper byte of their half. Lists end at -1, so the 4 after it is
// ignored; the Count forms take bit numbers, and 0, 1, 5, 3 sets 2B, turning C8 into EB. Dividing
// by zero changes and saves nothing.
Change const kChanges[] = {
    {CHANGE(t += 0x38), 0x8433F300, ~0u},
    {CHANGE(t += short(0x0D39)), 0x84330001, ~0u},
    {CHANGE(t += char(0x39)), 0x8433F201, ~0u},
    {CHANGE(t -= tagType(0x10000000)), 0x7433F2C8, ~0u},
    {CHANGE(t *= 2), 0x0867E590, ~0u},
    {CHANGE(t *= char(2)), 0x8433F290, ~0u},
    {CHANGE(t /= short(2)), 0x8433F964, ~0u},   // Halves are signed,
    {CHANGE(t /= char(200)), 0x8433F201, ~0u},  // bytes aren't.
    {CHANGE(t /= 0), kStart, 0},
    {CHANGE(t /= short(0)), kStart, 0},
    {CHANGE(t /= char(0)), kStart, 0},
    {CHANGE(t /= tagType()), kStart, 0},
    {CHANGE(t = 7), 7, ~0u},
    {CHANGE(t = tagType(1, 2, 3, 4)), 0x04030201, ~0u},
    {CHANGE(t.SetType(short(-1), short(2))), 0x0002FFFF, ~0u},
    {CHANGE(t.SetType(char(0xFF), 0, 0, 1)), 0x010000FF, ~0u},
    {CHANGE(t.SetSType1(-2)), 0x8433FFFE, 0xFFFF},
    {CHANGE(t.SetCType3(char(0x80))), 0x8480F2C8, 0xFF0000},
    {CHANGE(t.Type(0x1C8)), kStart, 0xFF},
    {CHANGE(t.Event(0x103)), 0x843303C8, 0xFF00},
    {CHANGE(t.SType(0x1234)), 0x84330034, 0xFFFF},
    {CHANGE(t.SState(0x1234)), 0x0034F2C8, 0xFFFF0000},
    {CHANGE(t.InsertState(0x104)), 0x8437F2C8, 0xFF0000},
    {CHANGE(t.RemoveAction(0x80)), 0x0433F2C8, 0xFF000000},
    {CHANGE(t.InsertSState(0x104)), 0x8437F2C8, 0xFFFF0000},
    {CHANGE(t.RemoveSState(0xFFFF)), 0x8400F2C8, 0xFFFF0000},
    {CHANGE(t.Type(tagType(0x105))), 0x105, 0},
    {CHANGE(t.InsertType(1)), 0x8433F2C9, 0},
    {CHANGE(t.InsertCType1(char(0x81))), 0x8433F2C9, 0},
    {CHANGE(t.RemoveSType1(-1)), 0x84330000, 0},
    {CHANGE(t.InsertRemoveEvent(0x0F, true)), 0x8433FFC8, 0},
    {CHANGE(t.InsertRemoveState(0x0F, false)), 0x8430F2C8, 0},
    {CHANGE(t.InsertBitsCount(32)), kStart, 0},
    {CHANGE(t.InsertBitsList(1, 2, -1, 4)), 0x8433F2CB, 0},
    {CHANGE(t.RemoveBitsList(-1, 8)), kStart, 0},
    {CHANGE(t.InsertBitsCountList(0, 1, 5, 3, -1)), 0x8433F2EB, 0},
    {CHANGE(t.RemoveBitsCountList(31, 3, -1)), 0x0433F2C0, 0},
    {CHANGE(t.ClearType()), 0, 0},
};

}  // namespace

TEST(Type, ChangesOnlyThePartThatAnOperationNames) {
    for (auto const& c : kChanges) {
        tagType word(kStart);
        c.apply(word);
        EXPECT_EQ(unsigned(word.GetType()), c.word) << c.name;
    }
}

TEST(Type, ComparesThePartThatTheOperandsKindPicks) {
    // The low byte C8 is read as unsigned, 200, but the low half FFC8 as signed, -56. That is why
    // the word is above char(100) and below short(0) at once.
    tagType const word(0x0001FFC8);
    EXPECT_TRUE(word == 0x0001FFC8);
    EXPECT_TRUE(word != 0xC8);
    EXPECT_TRUE(word == char(200));
    EXPECT_TRUE(word > char(100));
    EXPECT_TRUE(word < short(0));
    EXPECT_TRUE(word >= tagType(-1));
    EXPECT_EQ(word.Event(), 255);
    EXPECT_EQ(word.SType(), -56);
}

TEST(Type, TestsAllOrAnyBits) {
    // The byte tests cut the mask to 8 bits, so 0x101 asks for bit 0 alone and succeeds. The half
    // test keeps both bits, and 8001 lacks the upper one. A mask of 0 or bit number -1 asks for
    // nothing and is true.
    tagType const word(0x80010000);
    EXPECT_TRUE(word.IsAndType(0));
    EXPECT_TRUE(word.IsAndState(0x101));
    EXPECT_FALSE(word.IsAndSState(0x101));
    EXPECT_TRUE(word.IsNonZeroSState(0x101));
    EXPECT_TRUE(word.IsAndSType2(short(0x8001)));
    EXPECT_FALSE(word.IsNonZeroEvent(0x100));
    EXPECT_TRUE(word.IsAndBitsCount(31));
    EXPECT_FALSE(word.IsAndBitsCount(30));
    EXPECT_TRUE(word.IsAndBitsCount(-1));
}

TEST(Type, ValueOperatorsWrapAndCaretClearsBits) {
    // The operator clears the right side's bits, so the result is 0 where an ordinary exclusive or
    // would give F0.
    EXPECT_EQ(tagType(0x0F) ^ 0xFF, 0);
    EXPECT_EQ((tagType(0x0F) ^ tagType(3)).GetType(), 0x0C);
    EXPECT_EQ((tagType(INT_MAX) + 1).GetType(), INT_MIN);
    EXPECT_EQ((tagType(-7) / 2).GetType(), -3);
    EXPECT_EQ((tagType(7) / 0).GetType(), 7);
    // The true quotient doesn't fit in an int, and plain division would be undefined, so the
    // expected result is the wrapped value.
    EXPECT_EQ((tagType(INT_MIN) / -1).GetType(), INT_MIN);
    EXPECT_EQ((tagID(INT_MIN) /= -1).GetID(), INT_MIN);
}

TEST(PrevType, RemembersOnlyThePartThatChanged) {
    for (auto const& c : kChanges) {
        tagPrevType word;
        // InsertType saves nothing, so the word starts with its remembered parts at 0 and what is
        // found later comes from the change alone.
        word.InsertType(kStart);
        c.apply(word);
        EXPECT_EQ(unsigned(word.GetType()), c.word) << c.name;
        EXPECT_EQ(unsigned(word.GetPrevType()), kStart & c.remembered) << c.name;
    }
}

TEST(PrevType, ArithmeticGoesThroughTheSetterForItsOperand) {
    // The overrides only take notes and store nothing, which is why the word is still clear at the
    // end.
    struct Listener : tagPrevType {
        std::string heard;
        void SetType(int) override { heard += "word "; }
        void SetType(short, short) override { heard += "halves "; }
        void SetType(char, char, char, char) override { heard += "bytes "; }
    } word;
    word += 1;
    word -= short(1);
    word *= char(2);
    word /= 0;
    word += tagType(1);
    // Five operations leave four notes, because the division by zero calls no setter.
    EXPECT_EQ(word.heard, "word halves bytes word ");
    EXPECT_TRUE(word.IsClearType());
}

TEST(PrevType, CopiesTakeBothWords) {
    tagPrevType source;
    source = 0x2FFFF;
    // The word now remembers 0x2FFFF, whose low half reads as -1 and high half as 2.
    source = 7;
    tagPrevType assigned;
    tagPrevType set;
    assigned = source;
    set.SetType(source);
    for (tagPrevType copy : {assigned, set}) {
        EXPECT_EQ(copy.GetType(), 7);
        EXPECT_EQ(copy.GetSPrevType1(), -1);
        EXPECT_EQ(copy.GetSPrevType2(), 2);
        EXPECT_TRUE(copy.IsDiffPrevType());
        copy.ClearPrevType();
        EXPECT_FALSE(copy.IsDiffPrevType());
    }
}

TEST(ID, HasTheSamePartsUnderItsOwnNames) {
    tagID id;
    EXPECT_EQ(id.SID(0x1234), 0x34);
    EXPECT_EQ(id.IDEvent(-1), 255);
    id.InsertSIDState(0x101);
    id.InsertRemoveIDAction(0x80, true);
    // SID stored 34 and cleared the byte above it, which IDEvent then filled with FF. The mask
    // 0x101 was cut to 01, so the 80 on top comes from the last call.
    EXPECT_EQ(unsigned(id.GetID()), 0x8001FF34);
}
