/*
 * Plays the puzzle through its buttons and drags, and compares the scene with the process behind
 * it. PuzzleGame finds buttons by caption and sprites by picture, and takes its moves from the
 * hint the process keeps. A drag sets pieces moving, so tests wait for the board to rest before
 * the next move. Further tests go through the buttons, save and load a board, play two boards at
 * once, and touch the screen at random.
 */
#include "Games/Puzzle/GamePuzzle.h"

#include <random>

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionTypes.h"
#include "Engine/MenuItem.h"
#include "Games/Puzzle/PuzzlesProcess.h"
#include "Library/View/EngineGeometry.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

namespace {

CPuzzleProcess& Process() { return gcSelection.m_cPuzzleProcess; }

struct PuzzleGame : PlayedGame {
    explicit PuzzleGame(GameDevice device = {}, int type = SELECTIONTYPE_PUZZLE) : PlayedGame(type, device) {}

    // Throws if no button has that caption, so a changed label stops the test instead of tapping
    // nowhere.
    engine::TextItem& Button(std::string const& caption) {
        for (auto* const item : Nodes<engine::TextItem>()) {
            if (item->caption() == caption) return *item;
        }
        throw std::runtime_error("no button " + caption);
    }
    /// The sprites that show this picture.
    int Count(std::string_view picture) const {
        auto const sprites = Nodes<CTSprite>();
        return static_cast<int>(
            std::ranges::count_if(sprites, [&](CTSprite* sprite) { return sprite->GetImageName() == picture; }));
    }
    // The rule is the last text but one on the screen. A label added behind it would break this.
    std::string Rule() const { return Texts().end()[-2]; }
    void Press(std::string const& caption) { Tap(CenterOf(Button(caption))); }
    // The board rests once nothing is being swapped or falls any more.
    bool Rest(float seconds = 30) {
        return RunUntil([] { return !Process().IsPuzzle(); }, seconds);
    }

    // Gives design units, so the point suits DragDesign but not a raw touch.
    static engine::Point MiddleOf(int line, int col) {
        return ToEnginePoint(Process().GetPuzzleArea(line, col, nullptr).Center());
    }
    /// By the process's own hint.
    void PlayMove() {
        tagLineCol hint = Process().m_tNextLineCol;
        // Turns the copied hint into two fields: bytes 0 and 1 are line and column to drag from,
        // bytes 2 and 3 those to drag to. A side of 0 means there is no move.
        int const side = Process().DirectPuzzlLineCol(&hint, Process().m_nLineColCount);
        ASSERT_NE(side, 0);
        DragDesign(MiddleOf(hint.GetByte(0), hint.GetByte(1)), MiddleOf(hint.GetByte(2), hint.GetByte(3)));
    }
};

}  // namespace

TEST(GamePuzzle, IsPlayedByWhatIsSeen) {
    PuzzleGame game({1000, 1200});
    EXPECT_EQ(game.Nodes<CTSprite>().size(), 64u);
    for (auto* const item : game.Nodes<engine::TextItem>()) {
        // The design is 480 wide; the one unit more allows for rounding.
        EXPECT_LE(PlayedGame::DesignBounds(*item).maxX(), 481) << item->caption();
    }
    game.Press("Start");
    game.Run(1.5f);
    // The qualified name takes the base class's own answer, whatever the derived class says.
    ASSERT_TRUE(Process().CBaseProcess::IsPlay());
    // The sprites stand where the board says, in a window of another shape.
    auto const sprites = game.Nodes<CTSprite>();
    for (int i : {0, 9, 63}) {
        engine::Rect const area = PlayedGame::DesignBounds(*sprites[i]);
        EXPECT_NEAR(area.origin.x, 20 + 55 * (i % 8), 0.1);
        EXPECT_NEAR(area.origin.y, 20 + 55 * (i / 8), 0.1);
        EXPECT_NEAR(area.size.width, 55, 0.1);
    }
    game.Screenshot("puzzle-start");
    // Reaching 300 points ends the game, which the line after the loop checks. The second
    // condition keeps the loop from making moves on a board that has stopped sooner.
    while (Process().m_nScore < 300 && Process().CBaseProcess::IsPlay()) {
        game.PlayMove();
        EXPECT_TRUE(Process().IsPuzzle());
        game.Run(0.3f);
        if (Process().m_nMoveCount == 2) game.Screenshot("puzzle-falls");
        ASSERT_TRUE(game.Rest());
        game.Run(0.1f);
    }
    EXPECT_FALSE(Process().CBaseProcess::IsPlay());
    int const moves = Process().m_nMoveCount;
    game.Run(3);
    game.DragDesign(PuzzleGame::MiddleOf(3, 3), PuzzleGame::MiddleOf(4, 3));
    EXPECT_FALSE(Process().IsPuzzle()) << "the board takes no more drags";
    game.Press("Start");
    game.Run(1.5f);
    EXPECT_TRUE(Process().CBaseProcess::IsPlay());
    EXPECT_EQ(Process().m_nScore, 0);
    // Shows that the loop above really made moves.
    EXPECT_GT(moves, 0);
}

TEST(GamePuzzle, ItsButtonsDealAllBoards) {
    PuzzleGame game;
    struct {
        char const* caption;
        std::vector<std::string> rules;
    } const cases[] = {
        {"LineCol1", {"LineCol+Event", "LineCol+Same+Event", "LineCol+Same+DiffCorrect+Event", "LineCol+Event"}},
        {"Same1", {"Same", "Same+Move", "Same+Fill", "Same+Move+Fill", "Same"}},
        {"LineCo2", {"LineCol+Event", "LineCol+Event", "LineCol+Event", "LineCol+Same+Event"}},
        {"Same2", {"Same", "Same", "Same+Move", "Same+Move", "Same+Fill"}},
        {"NoMove",
         {"LineCol+Same+DiffCorrect+Nomove+Event", "LineCol+Same+Nomove+Event", "LineCol+Nomove+Event",
          "LineCol+Nomove+Event", "LineCol+Same+DiffCorrect+Nomove+Event"}},
    };
    for (auto const& [caption, rules] : cases) {
        // Each press deals the next board of that button, and where the list comes back to its
        // first rule, the boards have gone round. The start in between shows that a running game
        // can be replaced too.
        for (std::string const& rule : rules) {
            game.Press(caption);
            EXPECT_EQ(game.Rule(), rule) << caption;
            EXPECT_EQ(game.Nodes<CTSprite>().size(), static_cast<std::size_t>(Process().TotalLineCol()));
            game.Press("Start");
            game.Run(1.2f);
        }
        game.Screenshot(std::string("puzzle-") + caption);
    }
    EXPECT_GT(game.Count("jewelry1_2.png"), 0);
    // These pictures come in five kinds, so the button can't raise the number. The set chosen
    // below allows 5, 7 and 6 in turn.
    for (int i = 0; i < 3; ++i) {
        game.Press("Block");
        EXPECT_EQ(Process().GetPuzzleBlockTotal(), 5) << "as many as there are pictures";
    }
    game.Press("Same1");
    for (char const* picture : {"icon1.png", "f1.png", "f1.png"}) {
        game.Press("Image");
        EXPECT_GT(game.Count(picture), 0) << picture;
        game.Screenshot(std::string("puzzle-") + picture);
    }
    for (int kinds : {5, 7, 6}) {
        game.Press("Block");
        EXPECT_EQ(Process().GetPuzzleBlockTotal(), kinds);
    }
    // Each side has its own bit, and the button goes through them one by one.
    for (int side : {1, 2, 4, 8}) {
        game.Press("Direct");
        EXPECT_EQ(Process().m_nShiftDirect, side);
    }
    game.Press("LineCol1");
    // Nobody presses the start button: this button makes the board play on its own.
    game.Press("Auto");
    game.Run(8);
    EXPECT_GT(Process().m_nMoveCount, 3);
    game.Press("Auto");
    // A move under way still has to finish before the count is taken.
    ASSERT_TRUE(game.Rest());
    int const moves = Process().m_nMoveCount;
    // The process goes on, but with the button off it must make no move by itself.
    Process().SetProcess(1);
    game.Run(5);
    EXPECT_EQ(Process().m_nMoveCount, moves);
}

TEST(GamePuzzle, KeepsItsLastBoard) {
    PuzzleGame game;
    game.Press("LineCo2");
    // The record's first two lines describe the board. Despite its name, StringFromRecord fills
    // the lines it is given.
    auto const board = [] {
        CRecord::RecordLines lines;
        Process().StringFromRecord(&lines);
        return lines[0] + lines[1];
    };
    std::string const saved = board();
    gcSelection.SavePlay("");
    gcSelection.ResetSelection({480, 800});
    // The reset must have dealt another board, or the comparison after loading would prove
    // nothing.
    EXPECT_NE(board(), saved);
    gcSelection.LoadPlay("");
    EXPECT_EQ(board(), saved);
}

TEST(GamePuzzle, TwoBoardsPlaySideBySide) {
    PuzzleGame game({700, 900}, SELECTIONTYPE_PUZZLES);
    CPuzzlesProcess& both = gcSelection.m_cPuzzlesProcess;
    // The speed is shared by all games, so it must be the same after Stop as it was before Play.
    double const speed = gcSelection.m_dSpeed;
    // Set before the game starts, so that the other board plays quickly enough for the test.
    both.m_dDelayAuto = 0.1;
    game.Press("Play");
    game.Run(1.5f);
    tagLineCol hint = both.m_tNextLineCol;
    ASSERT_NE(both.DirectPuzzlLineCol(&hint, 3), 0);
    auto const middle = [&](int line, int col) {
        return ToEnginePoint(both.GetPuzzleArea(line, col, nullptr).Center());
    };
    game.DragDesign(middle(hint.GetByte(0), hint.GetByte(1)), middle(hint.GetByte(2), hint.GetByte(3)));
    EXPECT_EQ(both.m_nMoveCount, 1);
    game.Run(0.1f);
    game.Screenshot("puzzles");
    game.Run(10);
    EXPECT_GT(both.m_cPuzzleAuto.m_nMoveCount, 3);
    game.Press("Opt2");
    EXPECT_DOUBLE_EQ(both.m_cPuzzleAuto.m_dAutoDelay, 0.15);
    game.Press("Opt3");
    game.Press("Opt3");
    // Two presses bring 0.15 back down to 0.05, so each takes 0.05 off.
    EXPECT_DOUBLE_EQ(both.m_cPuzzleAuto.m_dAutoDelay, 0.05);
    game.Press("Stop");
    EXPECT_DOUBLE_EQ(gcSelection.m_dSpeed, speed) << "the next game runs as fast as ever";
}

/// Several fingers, buttons, pauses and other surfaces; then the board comes to rest, full and with a move.
TEST(GamePuzzle, WithstandsAnyTouch) {
    constexpr engine::Size kSurfaces[] = {{480, 800}, {1080, 2400}, {800, 480}, {333, 777}};
    constexpr char const* kButtons[] = {"LineCol1", "Same1", "LineCo2", "Same2", "NoMove",
                                        "Auto",     "Start", "Direct",  "Image", "Block"};
    std::mt19937 random(SoakSeed());
    auto const below = [&](int bound) { return static_cast<int>(random() % bound); };
    PuzzleGame game;
    game.Press("Start");
    for (int i = 0; i < SoakCount(100000); ++i) {
        int const finger = below(3);
        // Of 100 rounds about 30 put a finger down, 30 move one, 25 lift one, 7 let time pass, 2
        // press a button, 1 pauses, 1 changes the surface and 4 do nothing but step. Moves and
        // lifts may come without a touch before them.
        int const choice = below(100);
        engine::Point const point{static_cast<float>(below(500)), static_cast<float>(below(700))};
        // Converted in every round, because the surface may have changed since the last.
        engine::Point const at = PlayedGame::ToWindow(point);
        if (choice < 30) {
            game.Down(at, finger);
        } else if (choice < 60) {
            game.Move(at, finger);
        } else if (choice < 85) {
            game.Up(at, finger);
        } else if (choice < 92) {
            game.Step(below(60));
        } else if (choice < 94) {
            // Lifts all fingers first, so that one still held can't disturb the tap on the button.
            for (int j = 0; j < 3; ++j) game.Up(at, j);
            game.Press(kButtons[below(std::size(kButtons))]);
        } else if (choice < 95) {
            gcSelection.Pause();
            game.Step(3);
            gcSelection.Resume();
        } else if (choice < 96) {
            game.ChangeSurface(kSurfaces[below(std::size(kSurfaces))]);
            game.Step();
        }
        game.Step();
    }
    for (int j = 0; j < 3; ++j) game.Up({1, 1}, j);
    // The board would never come to rest while it plays on its own.
    if (Process().IsTestType(PUZZLETEST_AUTO)) game.Press("Auto");
    // Judges the board as the touches left it, and then a freshly started one.
    for (bool startsAnew : {false, true}) {
        if (startsAnew) game.Press("Start");
        game.Run(1.5f);
        ASSERT_TRUE(game.Rest(60));
        CPuzzleProcess& process = Process();
        // At least one move must be left, or the player would be stuck.
        EXPECT_TRUE(process.IsMovePuzzle(LRTB_BOTTOM, nullptr, process.m_nLineColCount));
        std::string board;
        process.MakePuzzleToString(board);
        // Only these types fill their gaps again. Others may rightly end with empty fields.
        bool const refills = process.m_nPuzzleType & (PUZZLETYPE_RUNS | PUZZLETYPE_FILL);
        // An empty field is written with kind 0. Looking for it at the start or after a comma
        // keeps a number that merely ends in 0 from matching.
        EXPECT_FALSE(refills && (board.starts_with("0[") || board.find(",0[") != board.npos)) << board;
    }
}
