/*
 * Tests the pipe puzzle through PipeTable, which passes touches and time to the process and reads
 * the board as signs. In a cell, line counts from left to right and col from top to bottom. A
 * completed way is shown for a second, then removed; it scores 20 for each piece and, if a target
 * is reached, gives a shot against the shapes that move along the band. The tests cover this path,
 * the other modes and, at the end, random play.
 */
#include "Games/Pipe/PipeProcess.h"

#include <random>

#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Games/Pipe/PipeTable.h"
#include "Tests/Support/Soak.h"

namespace {

/// A way down from the first target, whose type is 3. The last row is missing.
PipeTable::Rows const kAlmostDown = {"│", "│", "│", "│", "│", "│", "└┐", ".│"};

/// Where the strip has a piece of that type; a new one is dealt until it has.
CFPoint FindInStrip(PipeTable& table, int type) {
    // Ends only when a strip has the type, so it must be one that can be dealt.
    for (;;) {
        for (int i = 0; i < 6; ++i) {
            if (table.m_cSelector.GetTType(i, 0)->Type() == type) return table.InStrip(i);
        }
        table.m_cSelector.MakeSelector(true);
    }
}

}  // namespace

TEST(PipeProcess, LaysOutBoardStripAndTargets) {
    PipeTable table;
    EXPECT_NEAR(table.GetObjectViewArea().bottom, 646.5714, 0.001);
    EXPECT_NEAR(table.m_cSelector.m_ptOrigin.y, 656.5714, 0.001);
    EXPECT_EQ(table.m_nFill, 21);
    EXPECT_EQ(table.Pieces(), 0);
    std::string targets;
    for (auto const& [word, cell] : table.m_cvTarget) {
        EXPECT_EQ(word.State(), 10);
        EXPECT_EQ(cell.col, 0);
        // Each target is written as line:type+event, so that a single text compares all seven and
        // their order.
        targets += ToString::Format("%d:%d+%d ", cell.line, word.Type(), word.Event());
    }
    EXPECT_EQ(targets, "0:3+0 1:2+0 2:1+0 3:4+0 4:1+4 5:2+4 6:3+4 ");

    CPipeProcess none;
    EXPECT_FALSE(none.CreatePipe(PipeTable::kDrag, 0, {}, {9, 9}, {}, 0, 9));
}

TEST(PipeProcess, APieceFromTheStripCompletesTheWayDown) {
    PipeTable table;
    table.Set(kAlmostDown);
    table.Drag(FindInStrip(table, PIPETYPE_STRAIGHT), table.At(1, 8));
    EXPECT_EQ(table.Sign(1, 8), "│") << "turned to fit";
    EXPECT_EQ(table.m_cvConnected.TotalVector(), 10);
    table.Step(0.9);
    EXPECT_EQ(table.Pieces(), 10) << "it is shown for a second";
    table.Step(0.2);
    EXPECT_EQ(table.Pieces(), 0);
    EXPECT_EQ(table.m_nScore, 200);
    int bullets = 0;
    // The first target has type 3, and the shots are counted from index 0, so its shot is found at
    // 2.
    EXPECT_TRUE(table.m_cMotion.m_cHave.GetTType(2, bullets));
    EXPECT_EQ(bullets, 1);
    table.Step(1);
    EXPECT_FALSE(table.IsPipe());
}

TEST(PipeProcess, PiecesAreTurnedMovedAndExchanged) {
    PipeTable table(PipeTable::kDrag);
    table.Set(3, 4, "└");
    // A tap on an empty cell is answered like any other and puts nothing there.
    EXPECT_EQ(table.Tap(table.At(0, 0)), TOUCHRESULT_UP);
    EXPECT_EQ(table.Tap(table.At(3, 4)), TOUCHRESULT_UP);
    EXPECT_EQ(table.Sign(3, 4), "┌");
    // The sign has changed at once, while the turn is still being shown; that ends within 0.3 s.
    EXPECT_TRUE(table.GetTType(3, 4).IsRotate());
    table.Step(0.3);
    EXPECT_FALSE(table.GetTType(3, 4).IsRotate());

    table.Drag(table.At(3, 4), table.At(5, 5));
    // The piece has moved, and the cell it came from is empty.
    EXPECT_EQ(table.Sign(3, 4) + table.Sign(5, 5), "·┌");
    table.Set(1, 1, "┴");
    table.Drag(table.At(5, 5), table.At(1, 1));
    // Dropped on another piece, it changes places with it.
    EXPECT_EQ(table.Sign(5, 5) + table.Sign(1, 1), "┴┌");

    // Nothing is placed on a piece nor outside, and the strip keeps its own.
    int const type = table.m_cSelector.GetTType(2, 0)->Type();
    table.Drag(table.InStrip(2), table.At(1, 1));
    EXPECT_EQ(table.Drag(table.InStrip(2), {300, 20}), 0);
    table.Step(1);
    EXPECT_EQ(table.Sign(1, 1), "┌");
    EXPECT_EQ(table.m_cSelector.GetTType(2, 0)->Type(), type);
    EXPECT_EQ(table.Pieces(), 2);

    // While a piece is carried, its cell is faint; and a second finger changes nothing.
    table.Touch(TOUCH_DOWN, table.At(1, 1));
    // The first finger is still carrying its piece. If the second one were heeded, the "┴" would
    // leave (5, 5), which the last line of this test checks.
    table.Touch(TOUCH_DOWN, table.At(5, 5), 1);
    table.Touch(TOUCH_UP, table.At(6, 6), 1);
    tagObjectView view;
    table.GetObjectView_Pipe(1, 1, &view, nullptr);
    EXPECT_EQ(view.GetColor().alpha, 127);
    table.Touch(TOUCH_UP, table.At(1, 2));
    table.GetObjectView_Pipe(1, 2, &view, nullptr);
    EXPECT_EQ(view.GetColor().alpha, 255);
    EXPECT_EQ(table.Sign(1, 2) + table.Sign(5, 5), "┌┴");
}

TEST(PipeProcess, ThePieceThatWasLiftedIsUsedUpAlsoWhileTheStripClosesUp) {
    // The piece is put down at once, during the closing up or after it. The result must be the
    // same, although the pieces in the strip have moved on by then.
    for (double const held : {0.0, 0.3, 1.0}) {
        PipeTable table(PipeTable::kDrag);
        auto const inStrip = [&](int index) -> CPart& { return *table.m_cSelector.GetTType(index, 0); };
        int const types[] = {PIPETYPE_CORNER, PIPETYPE_STRAIGHT, PIPETYPE_TEE,
                             PIPETYPE_CROSS,  PIPETYPE_CORNER,   PIPETYPE_STRAIGHT};
        // The strip is dealt by chance, so it is set to known types; the tee that is lifted later
        // occurs only once.
        for (int i = 0; int type : types) inStrip(i++).SetPartType(type, 0);

        table.Drag(table.InStrip(4), table.At(1, 1));
        // After this short step the gap left by piece 4 is still closing.
        table.Step(0.1);
        table.Touch(TOUCH_DOWN, table.InStrip(2));
        table.Step(held);
        table.Touch(TOUCH_UP, table.At(3, 3));
        table.Step(2);
        EXPECT_EQ(table.GetTType(3, 3).Type(), PIPETYPE_TEE);
        std::vector<int> left;
        for (int i = 2; i < 6; ++i) left.push_back(inStrip(i).Type());
        // Pieces 4 and 2 are used up and the others move towards the end, so 0, 1, 3 and 5 are now
        // at places 2 to 5. Places 0 and 1 have new pieces of unknown type and aren't compared.
        EXPECT_THAT(left, testing::ElementsAre(types[0], types[1], types[3], types[5])) << held;
    }
}

TEST(PipeProcess, WithoutDragATapTakesTheNextPiece) {
    PipeTable table(PipeTable::kHoles);
    int line = 0;
    // Seven taps, one for each line, with the pause that follows each. The short pauses tap again
    // while the strip is still closing up.
    for (double const pause : {1.0, 1.0, 0.1, 0.1, 0.1, 0.1, 0.0}) {
        int const next = table.m_cSelector.m_cSpare.Type();
        EXPECT_NE(next, PIPETYPE_EMPTY) << "also for who taps faster than the strip closes up";
        table.Tap(table.At(line, 4));
        EXPECT_EQ(table.GetTType(line++, 4).Type(), next);
        table.Step(pause);
    }
    std::string const before = table.Sign(0, 4);
    table.Tap(table.At(0, 4));
    // Every piece looks different after a turn except the cross, so the sign may stay the same
    // only if it was "┼".
    EXPECT_EQ(table.Sign(0, 4) == before, before == "┼") << "it turns";
}

TEST(PipeProcess, PlacedPiecesOpenTowardsTheirNeighbours) {
    struct {
        std::string others;  ///< Around the cell (3, 4): left, top, right, bottom.
        int line, col, type;
        std::string expected;
    } const cases[] = {
        {"····", 3, 4, PIPETYPE_CORNER, "┐"},    // Nothing near: as it was.
        {"·│··", 3, 4, PIPETYPE_STRAIGHT, "│"},  // To the pipe above.
        {"─·┘·", 3, 4, PIPETYPE_STRAIGHT, "─"},  // To both sides.
        {"│··│", 3, 4, PIPETYPE_CORNER, "┌"},    // Away from what doesn't open back.
        {"····", 0, 0, PIPETYPE_CORNER, "└"},    // A target's cell opens upwards.
        {"····", 2, 8, PIPETYPE_STRAIGHT, "│"},  // The lowest row opens downwards.
    };
    for (auto const& [others, line, col, type, expected] : cases) {
        PipeTable table;
        PipeTable::Rows signs;
        for (std::size_t i = 0; i < others.size();) {
            // The signs are UTF-8: the dot for an empty cell takes two bytes and each pipe sign
            // three.
            std::size_t const length = others.compare(i, 2, "·") == 0 ? 2 : 3;
            signs.push_back(others.substr(i, length));
            i += length;
        }
        // The sides must come in the order left, top, right, bottom, as the signs are taken one
        // after another. They are always set around (3, 4); the cases for other cells have no
        // neighbours to place.
        for (std::size_t i = 0; grids::Step const& step : grids::kSides) {
            table.Set(3 + step.line, 4 + step.col, signs[i++]);
        }
        CPipe piece;
        // The board only judges which way the piece should be turned, starting from 270. The piece
        // itself is a separate one, so its cell on the board stays as it was.
        piece.SetPipe(type, table.JudgePipe(LRTB_BOTTOM, type, 270, line, col), nullptr);
        EXPECT_EQ(kPipeSigns[piece.CheckerPipe()], expected) << others << line << col;
    }
}

TEST(PipeProcess, LinesFallAndAreRefilled) {
    PipeTable table(PIPEMODE_LINE);
    EXPECT_EQ(table.Pieces(), 70);
    table.Step(30);  // What was dealt joined is gone by then.
    ASSERT_FALSE(table.IsPipe());
    // Upright pieces everywhere give a known board with no way across; the two rows set next
    // prepare one.
    for (int i = 0; i < 70; ++i) table.Set(table.GetLine(i), table.GetCol(i), "│");
    table.Set({"┐┐┐┐┐┐┐", "───┘───"}, 6);
    int const score = table.m_nScore;
    table.Tap(table.At(3, 7));  // "└" joins nothing yet.
    table.Step(0.3);
    EXPECT_FALSE(table.m_tFlow.IsProcess());
    // The tap turns "│" into "─", which closes the row of seven pieces. They score 7 * 20 = 140.
    table.Set(3, 7, "│");
    table.Tap(table.At(3, 7));
    table.Step(0.3);
    EXPECT_TRUE(table.m_tFlow.IsProcess());
    EXPECT_EQ(table.m_cvConnected.TotalVector(), 7);
    // The row is shown for a second before it goes and scores.
    table.Step(1.1);
    EXPECT_EQ(table.m_nScore, score + 140);
    table.Step(0.25);
    EXPECT_EQ(table.Sign(0, 7), "┐") << "fallen from above";
    // The new piece in the top row is still drawn above the board, whose first row begins at 60:
    // it is on its way in.
    EXPECT_LT(table.GetTType(0, 0).GetMovePos({10, 60}, {64.28571f, 64.28571f}, {1, 1}, 0, 0).y, 60);
    table.Step(30);
    EXPECT_FALSE(table.IsPipe());
    EXPECT_EQ(table.Pieces(), 70);
    EXPECT_TRUE(table.IsMovePipe(table.m_nFlow));
    // With this minute about 122 s have passed since the start, so the two minutes are over.
    table.Step(60);
    EXPECT_FALSE(table.IsPlay()) << "two minutes are over";
}

TEST(PipeProcess, ShotsFillShapesAndTheThirdThatEscapesEndsThePlay) {
    PipeTable table;
    CPipeMotionMgr& band = table.m_cMotion;
    // The first shape comes at 10 s: there is none at 9.5 s and one at 10.5 s.
    table.Step(9.5);
    EXPECT_EQ(band.GetObjectViewTotal(), 0);
    table.Step(1);
    ASSERT_EQ(band.GetObjectViewTotal(), 1);
    CMotion* shape = nullptr;
    ASSERT_TRUE(band.GetMotionMgr(0, shape));
    shape->SetPos({100, 55});
    float const full = shape->GetFullEigenValue();
    // A shape needs twice its type to be filled.
    EXPECT_EQ(full, shape->Type() * 2);
    for (int i = 0; i < 2; ++i) band.AddHave(3);
    band.MakeHave();
    // A shot brings 3. That is enough for a shape of type 1, which needs 2, while a larger one
    // needs both shots.
    EXPECT_EQ(band.m_cBullets.m_vAppearType.TotalVector(), full > 3 ? 2 : 1);
    table.Step(6);
    EXPECT_EQ(band.GetObjectViewTotal(), 0);
    EXPECT_EQ(table.m_nScore, 100);

    // Without further shots the shapes get through, and the third miss ends the play long before
    // the 600 s are over.
    table.Step(600);
    EXPECT_EQ(table.m_nMiss, 3);
    EXPECT_FALSE(table.IsPlay());
    table.PlayDelay(0);
    table.Step(1);
    EXPECT_TRUE(table.IsPlay());
    // One sum shows that misses, score and shapes are all back at zero.
    EXPECT_EQ(table.m_nMiss + table.m_nScore + band.GetObjectViewTotal(), 0);
}

TEST(PipeProcess, ABrokenWallSetsEverythingBack) {
    PipeTable table;
    CPipeMotionMgr& band = table.m_cMotion;
    table.Step(11);
    CFRect before, after;
    std::vector<CFRect> walls(2);
    for (int i = 0; i < 2; ++i) ASSERT_TRUE(band.m_cWalls.GetMotionMgr(i, walls[i]));
    EXPECT_EQ(walls[0], CFRect(438, 0, 458, 55));
    EXPECT_EQ(walls[1], CFRect(460, 0, 480, 55));
    // Three rounds show that a broken wall is replaced each time, as only two are there at once.
    for (int broken = 0; broken < 3; ++broken) {
        ASSERT_TRUE(band.GetMotionMgr(0, before));
        band.AddHave(4);
        table.Step(5);
        ASSERT_TRUE(band.GetMotionMgr(0, after));
        // In 5 s the shape goes on by 5 * 4 = 20 and is set back by 20, so it ends about where it
        // was.
        EXPECT_NEAR(after.left - before.left, 5 * 4 - 20, 6) << "it has also gone on";
        ASSERT_EQ(band.GetObjectViewWallTotal(), 2);
        EXPECT_EQ(band.GetObjectViewBulletTotal(), 0);
        ASSERT_TRUE(band.m_cWalls.GetMotionMgr(1, after));
        // The last wall is again at the place it had at the start.
        EXPECT_NEAR(after.left, 460, 0.01);
    }
}

TEST(PipeProcess, AreasTakeShapesIn) {
    PipeTable table(PIPEMODE_HOLE | PIPEMODE_DRAG | PIPEMODE_OPTIMIZE | PIPEMODE_MISSEND, PIPEMOTION_AREA);
    // In this mode the way leads upwards.
    EXPECT_EQ(table.m_nFlow, LRTB_TOP);
    table.Set({"│", "│", "│", "│", "│", "│", "│", "│"});
    table.Drag(FindInStrip(table, PIPETYPE_STRAIGHT), table.At(0, 8));
    table.Step(1.2);
    EXPECT_EQ(table.Pieces(), 0);
    // Tells how many shots of a type the area above that line holds; types begin at 1 and their
    // index at 0.
    auto const count = [&](int line, int type) {
        int value = 0;
        table.m_cAreas[line].second->GetTType(type - 1, value);
        return value;
    };
    EXPECT_EQ(count(0, 3), 1);
    // Neither another area nor another type has received anything.
    EXPECT_EQ(count(1, 3) + count(0, 1), 0);
    table.m_cAreas[0].second->SetTType(1);
    table.Step(20);
    // Nine pieces score 9 * 20 = 180, and the shape adds 100.
    EXPECT_EQ(table.m_nScore, 9 * 20 + 100) << "the first shape went into the first area";
}

TEST(PipeProcess, DrawsPathsByTouchAroundBlockedCells) {
    PipeTable table(PIPEMODE_TOUCH);
    EXPECT_EQ(table.m_cvFill.TotalVector(), 15);
    // The 15 blocked cells are chosen by the game and could lie on the way, so they are cleared.
    table.ClearDisable();
    auto const draw = [&](int upTo) {
        table.Touch(TOUCH_DOWN, table.At(2, 8));
        for (int col = 7; col >= upTo; --col) table.Touch(TOUCH_MOVE, table.At(2, col));
        table.Touch(TOUCH_UP, table.At(2, upTo));
    };
    draw(4);
    EXPECT_EQ(table.Pieces(), 0) << "taken back";
    draw(0);
    EXPECT_EQ(table.Pieces(), 9);
    table.Step(1.2);
    EXPECT_EQ(table.Pieces(), 0);
    EXPECT_EQ(table.m_nScore, 180);
}

TEST(PipeProcess, FilledCellsAreFilledAgain) {
    PipeTable table(PipeTable::kDrag | PIPEMODE_FILL);
    EXPECT_EQ(table.Pieces(), 21);
    // The lowest row stays free in every line.
    for (int line = 0; line < 7; ++line) EXPECT_EQ(table.Sign(line, 8), "·");
    tagLineCol const cell = table.m_cvFill[0];
    // Entering the cell as connected makes the game treat it as part of a finished way: it is
    // emptied in the next step and filled again within half a second.
    table.m_cvConnected.AddVector(cell);
    table.Step(0.05);
    EXPECT_EQ(table.Pieces(), 20);
    table.Step(0.5);
    EXPECT_EQ(table.Pieces(), 21);
}

TEST(PipeProcess, KeepsItsBoardAsText) {
    PipeTable table(PIPEMODE_LINE);
    std::string text;
    // Commas separate the cells of a row and colons the rows: 2 is "┘" at (0, 0), 3 is "─" at (1,
    // 0), and 5 is "┼" at (1, 1), below it. A 0 is an empty cell.
    table.MakePipeFromString("2[0],3[0],0[0]:0[0],5[0],0[0]");
    table.MakePipeToString(text);
    EXPECT_EQ(text, "2[0],3[0],0[0]:0[0],5[0],0[0]");
    EXPECT_EQ(table.Sign(0, 0) + table.Sign(1, 0) + table.Sign(1, 1), "┘─┼");
    // Texts without any piece must still leave a board that has cells, on which the steps and the
    // new play below can run.
    for (char const* broken : {"", ":", "\n"}) {
        table.MakePipeFromString(broken);
        EXPECT_GT(table.TotalLineCol(), 0);
    }
    table.Step(10);
    table.PlayDelay(0);
    table.Step(10);

    PipeTable filled(PipeTable::kHoles | PIPEMODE_FILL);
    filled.MakePipeFromString("2[0]");
    filled.MakeFillPipe();
    EXPECT_TRUE(filled.m_cvRefill.IsEmpty()) << "what was filled lay on the other board";
}

TEST(PipeProcess, RandomTouchesAndSetUpsLeaveItAtRest) {
    std::mt19937 chance(SoakSeed());
    auto const below = [&](int count) { return static_cast<int>(chance() % count); };
    for (int game = 0; game < SoakCount(1000); ++game) {
        // One game in eight is drawn by touch, a quarter of the others have lines, and the rest
        // have holes.
        int const mode = below(8) == 0 ? PIPEMODE_TOUCH : below(4) == 0 ? PIPEMODE_LINE : PIPEMODE_HOLE;
        // The random options leave out the three lowest bits, so these come only from the mode
        // chosen above.
        PipeTable table(mode | (below(0x800) & ~7), below(4));
        for (int i = 0; i < 300; ++i) {
            // Points begin at -10, so some touches fall outside the board.
            CFPoint const point(static_cast<float>(below(500)) - 10, static_cast<float>(below(760)) - 10);
            table.Touch(below(3), point, below(2));
            if (below(3) == 0) table.Step(0.05 * below(10));
            if (below(100) == 0) table.PlayDelay(0);
            if (below(100) == 0) table.Stop(0);
        }
        table.Stop(0);
        // After the stop, a minute is enough for turns, falls and removals to come to an end.
        table.Step(60);
        EXPECT_FALSE(table.IsPipe()) << table.m_nMode;
        EXPECT_FALSE(table.IsPlay());
        // Only the mode with lines must refill its board completely, to 7 * 10 pieces.
        EXPECT_TRUE(!table.IsLine() || table.Pieces() == 70);
    }
}
