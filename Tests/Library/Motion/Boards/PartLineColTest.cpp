/*
 * Runs the board of pieces through its cycle: marked pieces fade, the rest slide towards a side,
 * new ones refill, and the board reports once that it has settled. Board deals a grid of pieces
 * and connects it to an owner that collects the reports; the tests then advance time with Update
 * and inspect its answers. Other tests cover touch, views and outside arrays, and a soak test
 * repeats the cycle on random boards.
 */
#include "Library/Motion/Boards/PartLineCol.h"

#include <random>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Boards/LetterGrid.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/MotionOwner.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

namespace {

struct Board : CPartLineCol {
    Board() { SetDBaseIDPtr(&owner); }
    Board(int lines, int cols, int side, CFPoint gap = {1, 1}) : Board() { Deal(lines, cols, side, gap); }

    // The pieces are created first because the board only points at them. Dealing again replaces
    // them, so the board must be connected anew before its next update.
    void Deal(int lines, int cols, int side, CFPoint gap = {1, 1}) {
        pieces.CreateLineCol(lines, cols);
        CreatePartLineCol(5, {10, 100}, {57.5, 57.5}, gap, lines, cols, side);
        SetPartLineCol(&pieces);
        ChangePart(0, 0, 0);
    }
    /// The updates until one answers `wanted`.
    int StepTo(int wanted, double dt = 0.05) {
        // Counts the update that gives the answer as well, and gives up at 1000 so that a stuck
        // board fails instead of hanging.
        int steps = 1;
        while (Update(dt, false) != wanted && steps < 1000) ++steps;
        return steps;
    }
    // A kind's weight must equal the number of cells less the pieces of that kind on the board.
    // With 9 cells and two pieces of kind 1, its weight is 7. Null cells lower no weight.
    bool AreWeightsInStep() const {
        for (int kind = 1; kind <= m_cRandom.TotalRandom(); ++kind) {
            int weight = TotalLineCol();
            for (int line = 0; line < GetLine(); ++line) {
                for (int col = 0; col < GetCol(); ++col) {
                    CPart const* const piece = GetTType(line, col);
                    weight -= piece && *piece == kind;
                }
            }
            int actual = -1;
            if (!m_cRandom.GetRandom(kind - 1, actual) || actual != weight) return false;
        }
        return true;
    }
    int Settled() {
        int count = 0;
        // Take empties the owner's list, so each call counts the reports since the last one and
        // drops those with other codes.
        for (MotionReport const& report : owner.Take()) count += report.code == BOARDMESSAGE_SETTLED;
        return count;
    }

    MotionOwner owner;
    CTDLineCol<CPart> pieces;
};

}  // namespace

TEST(PartLineCol, FadesSlidesRefillsAndSettles) {
    Board board(8, 8, LRTB_BOTTOM);
    EXPECT_EQ(board.Update(0.1, false), UPDATE_STEP);
    int const above = board.GetTType(2, 2)->Type();
    board.SetLineCol(2, 3);
    EXPECT_TRUE(board.IsPartLineCol());
    EXPECT_EQ(board.Update(0.1, false), UPDATE_STEP);
    // The piece is free at once, but the slide waits until the fade has run its time.
    EXPECT_TRUE(board.GetTType(2, 3)->IsFind());
    EXPECT_EQ(board.Update(0.2, false), UPDATE_ING);
    EXPECT_EQ(board.Update(0.02, false), UPDATE_STEP);
    EXPECT_EQ(board.GetTType(2, 3)->Type(), above);
    // All four travel one cell, the new one from outside.
    for (int col = 0; col < 4; ++col) {
        // The pitch is 57.5 + 1 = 58.5. Each piece starts one cell above its place, so the new one
        // at col 0 starts at 100 - 58.5 = 41.5, above the board.
        EXPECT_EQ(board.GetTType(2, col)->GetMovePos({}, {1, 1}, 0, 0), CFPoint(10 + 2 * 58.5, 100 + (col - 1) * 58.5));
    }
    // Below the gap nothing has to move.
    EXPECT_FALSE(board.GetTType(2, 4)->IsMove());
    EXPECT_EQ(board.Update(0.29, false), UPDATE_ING);
    EXPECT_EQ(board.Settled(), 0);
    EXPECT_EQ(board.Update(0.02, false), UPDATE_STEP) << "comes to rest and takes the next step";
    EXPECT_EQ(board.Settled(), 1);
    EXPECT_FALSE(board.IsPartLineCol());
    board.Update(0.1, false);
    EXPECT_EQ(board.Settled(), 0);
    EXPECT_TRUE(board.AreWeightsInStep());
}

TEST(PartLineCol, WaitsForItsClock) {
    Board board(3, 3, LRTB_LEFT);
    EXPECT_FALSE(board.StepPlay(0));
    EXPECT_TRUE(board.StepPlay(0.5));
    EXPECT_TRUE(board.IsPartLineCol());
    // 4 * 0.125 uses up the 0.5 given to StepPlay; these fractions are exact in binary, so the
    // count cannot drift.
    EXPECT_EQ(board.StepTo(UPDATE_STEP, 0.125), 4);
    EXPECT_EQ(board.Update(0.1, true), UPDATE_END);
}

TEST(PartLineCol, GivesListedPiecesNewKindsInPlace) {
    Board board(3, 3, LRTB_LEFT);
    board.m_nStepMode = 0;
    board.GetTType(1, 0)->SetEmpty();
    std::vector<tagLineCol> const cells = {{0, 0}, {1, 0}, {7, 7}, {2, 2}};
    board.MakeFillPart(&cells, 1, 1);
    EXPECT_TRUE(board.m_cvFill.IsEmpty());
    board.MakeFillPart(&cells, 7, 7);
    board.MakeFillPart(&cells, -1, -1);
    // (1, 0) is free and (7, 7) lies off the board, so neither is taken.
    EXPECT_EQ(board.m_cvFill, (std::vector<tagLineCol>{{0, 0}, {2, 2}}));
    board.Update(0.1, false);
    // The update hands the listed pieces their change and empties the list, while the free piece
    // stays free.
    EXPECT_TRUE(board.GetTType(2, 2)->IsDelay());
    EXPECT_TRUE(board.GetTType(1, 0)->IsFind());
    EXPECT_TRUE(board.m_cvFill.IsEmpty());
}

TEST(PartLineCol, TouchesPiecesButNotTheGaps) {
    Board board(8, 8, LRTB_BOTTOM);
    // 8 * 57.5 + 7 * 1 = 467, added to 10 and to 100.
    EXPECT_EQ(board.GetObjectViewArea(), CFRect(10, 100, 477, 567));
    EXPECT_TRUE(board.Touch({476.9, 120}, false));
    EXPECT_EQ(board.m_tTouchLineCol, tagLineCol(7, 0));
    EXPECT_EQ(board.owner.Take(), (MotionReports{{BOARDMESSAGE_TOUCH, 0, 0, 0}}));
    // The first cell ends at 67.5 and the next begins at 68.5. A point in the gap is refused, yet
    // the cell before it is still noted.
    EXPECT_FALSE(board.Touch({68, 120}, false));
    EXPECT_EQ(board.m_tTouchLineCol, tagLineCol(0, 0));
    EXPECT_FALSE(board.Touch({9, 120}, false));
    EXPECT_TRUE(board.m_tTouchLineCol.IsNonLineCol());
    board.GetTType(0, 0)->SetDelay(1, {10, 100}, {1, 1}, 0, 0);
    // A piece that is still delayed takes a touch only when the second argument is true.
    EXPECT_FALSE(board.Touch({11, 101}, false));
    EXPECT_TRUE(board.Touch({11, 101}, true));

    Board tight(2, 2, LRTB_BOTTOM, {});
    EXPECT_FALSE(tight.Touch({10 + 115, 120}, false)) << "the edge is the next cell's";
}

TEST(PartLineCol, ShowsItsPieces) {
    Board board(3, 2, LRTB_BOTTOM);
    board.SetTType(1, 0, nullptr);
    board.SetCheck(2, 1, 5);
    tagObjectView view;
    // Flat index 5 is (2, 1), as 2 + 1 * 3 = 5. The check word set above comes out as the view's
    // flip.
    EXPECT_EQ(board.GetObjectView_Part(5, &view), board.GetArea_Part(2, 1));
    EXPECT_EQ(view.m_nFlip, 5);
    EXPECT_EQ(view.Type(), board.GetTType(2, 1)->Type());
    EXPECT_EQ(board.GetObjectView_Part(1, 0, &view), CFRect());
    EXPECT_EQ(view.Type(), 0);
    // Until the previous types have been created there is nothing to show, and the area is empty.
    EXPECT_EQ(board.GetObjectView_Part_Prev(2, 1, &view, {}, {10, 10}, {}), CFRect());
    board.m_cPrevType.CreateLineCol(3, 2, tagType(9));
    board.m_cPrevType.SetCheck(2, 1, 3);
    // The cell and the flat index must give the same view: x is 2 * 10 and y is 1 * 10.
    for (bool flat : {false, true}) {
        EXPECT_EQ(flat ? board.GetObjectView_Part_Prev(5, &view, {}, {10, 10}, {})
                       : board.GetObjectView_Part_Prev(2, 1, &view, {}, {10, 10}, {}),
                  CFRect(20, 10, 30, 20));
        EXPECT_TRUE(view.Type() == 9 && view.m_nFlip == 3);
    }
}

TEST(PartLineCol, PointsAtArraysOfPieces) {
    CPartLineCol strip;
    strip.CreatePartLineCol(5, {}, {10, 10}, {}, 3, 1, LRTB_RIGHT);
    CTDArray<CPart> pieces;
    pieces.CreateArray(5);
    strip.SetPartCol(0, &pieces);
    strip.ChangePart(1, 2, 0);
    CPart* second = nullptr;
    ASSERT_TRUE(pieces.GetTTypePtr(1, &second));
    EXPECT_EQ(strip.GetTType(1, 0), second);
    EXPECT_EQ(second->Type(), 3);
    strip.SetPartLine(2, &pieces);
    // `second` is element 1, so the cell now points at element 0; before, it pointed further into
    // the array.
    EXPECT_EQ(strip.GetTType(2, 0), second - 1);
}

TEST(PartLineCol, AlwaysSettlesOnceACascade) {
    std::mt19937 random(SoakSeed());
    auto const below = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
    Board board;
    auto const deal = [&] {
        // Up to 9 by 9 cells, with one of the four side bits.
        board.Deal(below(9) + 1, below(9) + 1, 1 << below(4));
        for (int i = below(6); i > 0; --i) {
            // A piece that leaves the board takes its kind along.
            int const line = below(board.GetLine());
            int const col = below(board.GetCol());
            if (below(2)) {
                board.SetDisable(line, col, true);
            } else if (CPart* const piece = board.GetTType(line, col)) {
                // The weights count pieces present, so a kind must regain 1 when its piece leaves,
                // or AreWeightsInStep fails. The kind is read before the cell is cleared.
                board.m_cRandom.Increase(piece->Type() - 1, 1);
                board.SetTType(line, col, nullptr);
            }
        }
    };
    for (int round = 0; round < SoakCount(5000); ++round) {
        if (board.TotalLineCol() == 0 || below(3) == 0) deal();
        int const marking = below(60);
        for (int step = 0; step < 600; ++step) {
            // Indices reach 9 while the board ends at 8 at most, so some marks fall outside on
            // purpose.
            if (step < marking && below(3) == 0) board.SetLineCol(below(10), below(10));
            if (step < marking && below(100) == 0) deal();
            // Read after a possible new deal, which may interrupt a slide, so that the comparison
            // covers this update alone.
            bool const slid = board.m_bShift;
            board.Update(below(100) / 1000.0, false);
            // Exactly one report is due in the update that ends a slide, and none in any other.
            ASSERT_EQ(board.Settled(), slid && !board.m_bShift);
            ASSERT_TRUE(board.AreWeightsInStep());
            if (step >= marking && !board.IsPartLineCol()) break;
        }
        ASSERT_FALSE(board.IsPartLineCol());
        for (int line = 0; line < board.GetLine(); ++line) {
            for (int col = 0; col < board.GetCol(); ++col) {
                CPart* const piece = board.GetTType(line, col);
                // A free piece may remain only on a disabled cell, where no refill reaches it.
                ASSERT_TRUE(!piece || !piece->IsFind() || board.IsDisable(line, col));
            }
        }
    }
}

TEST(PartLineCol, AFrameWithoutANewMoveAllocatesNothing) {
    Board board(8, 8, LRTB_BOTTOM);
    for (int line = 0; line < 8; ++line) board.SetLineCol(line, 7);
    board.StepTo(UPDATE_STEP);
    // The second step starts the slide, so the allocations for new moves are over before counting
    // begins.
    board.StepTo(UPDATE_STEP);
    tagObjectView view;
    AllocationCounter const counter;
    EXPECT_EQ(board.Update(0.05, false), UPDATE_ING);
    for (int i = 0; i < board.GetObjectViewTotal(); ++i) board.GetObjectView_Part(i, &view);
    EXPECT_EQ(counter.Count(), 0u);
}
