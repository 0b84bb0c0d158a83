/*
 * Checks a single puzzle cell without a board: how its kind becomes a bit, how the operators
 * combine such bits, and what an assignment carries over from another cell. A cell's line and
 * column show only as a point worked out from a common origin and pitch, and time passes for it
 * only through Update.
 */
#include "Games/Puzzle/Puzzle.h"

#include <gtest/gtest.h>

namespace {

constexpr CFPoint kOrigin(20, 20);
constexpr CFPoint kPitch(10, 10);

CPuzzle CellOf(int kind, int line, int col) {
    CPuzzle cell;
    cell.SetPuzzle(kind, line, col);
    return cell;
}

}  // namespace

TEST(Puzzle, KindsHaveBits) {
    // Kinds 1 to 32 set bit kind - 1, so 3 gives 4 and 32 takes the sign bit; 0 and 33 give none.
    for (auto const& [kind, bit] : {std::pair(0, 0), {1, 1}, {3, 4}, {32, 1 << 31}, {33, 0}}) {
        EXPECT_EQ(CellOf(kind, 0, 0).m_nTypeBit, bit) << kind;
    }
    CPuzzle cell = CellOf(3, 0, 0);
    CPuzzle const other = CellOf(1, 0, 0);
    EXPECT_EQ((cell | other).m_nTypeBit, 5);
    EXPECT_EQ((cell ^ other).m_nTypeBit, 4);
    EXPECT_EQ((cell += other).m_nTypeBit, 5);
    EXPECT_EQ((cell /= CPuzzle()).m_nTypeBit, 5);
}

TEST(Puzzle, ContentTakesItsIDAlongButNotItsPlaceAndWaitingEvents) {
    CPuzzle from = CellOf(4, 2, 5);
    from.SetEventID(0x42, 9);
    from.InsertEvent(1);
    CPuzzle to = CellOf(0, 3, 5);
    to = from;
    EXPECT_EQ(to.GetType(), 0x4204);
    EXPECT_EQ(to.GetID(), 9);
    EXPECT_FALSE(to.IsEvent());
    EXPECT_EQ(to.GetMovePos(kOrigin, kPitch), CFPoint(50, 70));
    EXPECT_EQ(to.Update(0.1, 1, 0, kOrigin, kPitch), PARTUPDATE_MOVE_START);
    // At first the target's own place showed, 20 + 3 * 10 = 50; the started move puts it at the
    // source's, 20 + 2 * 10 = 40.
    EXPECT_EQ(to.GetMovePos(kOrigin, kPitch), CFPoint(40, 70));

    // What is emptied stays where it is.
    to = from;
    to = CPuzzle();
    EXPECT_FALSE(to.MakeSetMove(1, 0, kOrigin, kPitch));
    to.SetDelay(0.2, kOrigin, kPitch);
    EXPECT_EQ(to.Update(0.1, 1, 0, kOrigin, kPitch), PARTUPDATE_DELAY);
    EXPECT_EQ(to.Update(0.1, 1, 0, kOrigin, kPitch), PARTUPDATE_DELAY_END);
    EXPECT_EQ(to.Update(0.1, 1, 0, kOrigin, kPitch), 0);
}
