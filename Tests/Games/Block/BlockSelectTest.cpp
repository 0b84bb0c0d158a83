/*
 * Drives the screen on which a pack and a game are chosen, with taps, drags and changes of the
 * surface. Five cards are shown at a time, read from left to right, so the middle one has index 2,
 * and the numbers run on from 9 to 1. What was chosen is read from the hub's process, which counts
 * packs from 0 while the cards count from 1. Positions are design units unless a test asks for
 * bounds in the window.
 */
#include "Games/Block/BlockSelect.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Games/Block/BlockMain.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"
#include "Tests/Support/BlockGame.h"

namespace {

using engine::Point;
using engine::Rect;
using testing::ElementsAre;

// The buttons lie in mirrored pairs on the 960 units of the design: 53 + 907 and 140 + 820 both
// give 960.
constexpr Point kLeftArrow{53, 189};
constexpr Point kRightArrow{907, 189};
constexpr Point kMiddleCard{480, 320};
constexpr Point kScrollButton{140, 580};
constexpr Point kLineButton{820, 580};

/// From left to right.
std::vector<CTNode*> Cards(BlockGame& game) {
    auto cards = game.Nodes<CTNode>();
    // Cards are moved and reused as the shelf turns, so their order in the tree tells nothing
    // about their places; sorting by x does.
    std::ranges::sort(cards, {}, [](CTNode* card) { return card->position().x; });
    return cards;
}

std::vector<int> Packs(BlockGame& game) {
    std::vector<int> packs;
    for (CTNode const* const card : Cards(game)) packs.push_back(card->Type());
    return packs;
}

std::vector<std::string> PartsOf(engine::Node const& card) {
    std::vector<std::string> names;
    // The cast is unchecked, so a card may have nothing but CTSprite children.
    for (engine::Node* const part : card.children()) names.push_back(static_cast<CTSprite*>(part)->GetImageName());
    return names;
}

// The second part is the box, such as "pack_04_01.png"; `at` throws if a card has fewer parts.
engine::Node& BoxOf(CTNode const& card) { return *card.children().at(1); }

CBlockProcess& Process() { return gcSelection.m_cBlockProcess; }

TEST(BlockSelect, OpensOnThePackPlayedLastWithItsPicturesAndPrices) {
    BlockGame game;
    // Level 8 is pack 9, so the row has to wrap: 7, 8, 9, 1, 2. The line type set next must be
    // back to block once the screen opens.
    Process().SetBlockLevel(8);
    Process().SetBlockType(BLOCKTYPE_LINE);
    game.GoToPacks();

    EXPECT_TRUE(Process().IsBlock());
    ASSERT_THAT(Packs(game), ElementsAre(7, 8, 9, 1, 2));
    auto const cards = Cards(game);
    EXPECT_EQ(game.DesignBounds(*cards[2]), Rect(323, 112, 313, 399));
    // The picture numbers are not the pack numbers: pack 7 uses 04 and pack 1 uses 01. Each digit
    // of the amount is a sprite of its own, so 15 takes two and 5 takes one.
    EXPECT_THAT(PartsOf(*cards[0]), ElementsAre("pack_04_02_S.png", "pack_04_01.png", "pack_04_S.png", "pack_egg.png",
                                                "X.png", "num_01.png", "num_05.png"));
    EXPECT_THAT(PartsOf(*cards[3]),
                ElementsAre("pack_01_02.png", "pack_01_01.png", "pack_egg.png", "X.png", "num_05.png"));
    EXPECT_EQ(game.DesignBounds(game.SpriteOf("pack_06_01.png")).origin, Point(323, 112 + 142));
}

TEST(BlockSelect, FollowsTheSurfaceBelowADialogToo) {
    BlockGame game;
    game.GoToPacks();
    // An open dialog holds up the screen below it, but the layout must still follow the new
    // surface.
    engine::showMessage("Do you want to EXIT!", "Notice");
    game.ChangeSurface({1200, 640});
    game.Step();
    EXPECT_EQ(game.DesignBounds(*Cards(game)[2]), Rect(323, 112, 313, 399));
}

TEST(BlockSelect, ArrowsMoveByOneCardAndClickEvenWhileTheCardsMove) {
    BlockGame game;
    game.GoToPacks();
    game.TapDesign(kLeftArrow);
    // This tap comes while the cards still move: it clicks, but turns nothing. The middle
    // therefore goes from pack 1 to 2 and not to 3. The glow stays away until the cards rest.
    game.TapDesign(kLeftArrow);
    EXPECT_FALSE(game.FindSprite("pack_ef.png"));
    game.Run(0.3f);
    EXPECT_THAT(Packs(game), ElementsAre(9, 1, 2, 3, 4));
    EXPECT_THAT(game.TakeSounds(), ElementsAre("btn1", "btn1"));
    EXPECT_TRUE(game.FindSprite("pack_ef.png"));

    game.TapDesign(kRightArrow);
    game.Run(0.3f);
    EXPECT_THAT(Packs(game), ElementsAre(8, 9, 1, 2, 3));
    EXPECT_THAT(PartsOf(*Cards(game)[2]), testing::Contains("pack_01_02.png"));
}

TEST(BlockSelect, ATapOrAFlingBringsASideCardAndStartsNothing) {
    BlockGame game;
    game.GoToPacks();
    // The point is on the outermost card, two places from the middle, so the row turns from 1 to 3
    // and sounds once for each place.
    game.TapDesign({900, 400});
    game.Run(1);
    EXPECT_EQ(game.MiddlePack(), 3);
    EXPECT_THAT(game.TakeSounds(), ElementsAre("select_block1", "select_block1"));

    // Pulling to the right brings the card on the left to the middle, from 3 back to 2.
    game.Drag(game.ToWindow({400, 400}), game.ToWindow({600, 400}), 10);
    game.Run(1);
    EXPECT_EQ(game.MiddlePack(), 2);
    EXPECT_THAT(game.TakeSounds(), ElementsAre("select_block1"));
    EXPECT_TRUE(game.Find<CBlockSelect>());
}

TEST(BlockSelect, TheMiddleCardLiftsUnderTheFingerAndStartsTheBlockGame) {
    BlockGame game;
    game.GoToPacks();
    game.TurnToPack(4);
    game.TakeSounds();
    // Pack 4 uses picture 03. Its top edge shows the lift, which is 25 units, from 112 up to 87.
    auto const pictureTop = [&] { return game.DesignBounds(game.SpriteOf("pack_03_02.png")).origin.y; };

    game.Down(game.ToWindow(kMiddleCard));
    game.Step(2);
    EXPECT_NEAR(pictureTop(), 112 - 25, 0.1);
    game.Up(game.ToWindow(kMiddleCard));
    game.Step(2);
    EXPECT_NEAR(pictureTop(), 112, 0.1);
    // The release has already settled the choice, so touching another card makes no sound and does
    // not change the pack.
    game.TapDesign({200, 400});  // too late
    game.Run(0.1f);
    EXPECT_THAT(game.TakeSounds(), ElementsAre("select_block2"));

    game.Run(0.1f);
    EXPECT_THAT(game.Audio().requests(),
                testing::Contains(engine::audio::Request{engine::audio::Request::playMusic,
                                                         "block/sound/common/bg3.mp3", /*loop=*/true}));
    EXPECT_TRUE(game.Find<CBlockScene>());
    // Pack 4 on the shelf is level 3 in the process.
    EXPECT_EQ(Process().GetBlockLevel(), 3);
    EXPECT_TRUE(Process().IsBlock());
}

TEST(BlockSelect, OfTwoGameButtonsTheLastPressedStartsItsGameWithTheMiddlePack) {
    BlockGame game;
    game.GoToPacks();
    game.TurnToPack(2);
    game.TakeSounds();
    game.TapDesign(kScrollButton);
    EXPECT_EQ(Process().GetBlockType(), BLOCKTYPE_SCROLL);
    // The first button has not started its game yet, so the second can still change the type. Both
    // click, but the music is heard once, as one game starts.
    game.TapDesign(kLineButton);
    game.Run(1);

    EXPECT_THAT(game.TakeSounds(), ElementsAre("btn2", "btn2", "bg5"));
    EXPECT_EQ(Process().GetBlockType(), BLOCKTYPE_LINE);
    EXPECT_EQ(Process().GetBlockLevel(), 1);
}

class BlockSelectArrow : public testing::TestWithParam<std::pair<Point, int>> {};
// From pack 2 the left arrow brings 3 and the right arrow brings 1.
INSTANTIATE_TEST_SUITE_P(, BlockSelectArrow, testing::Values(std::pair(kLeftArrow, 3), std::pair(kRightArrow, 1)));

TEST_P(BlockSelectArrow, AGameButtonPlaysThePackThatIsComingToTheMiddle) {
    BlockGame game;
    game.GoToPacks();
    game.TurnToPack(2);
    game.TapDesign(GetParam().first);
    // The cards are still moving when this button is pressed, so the level must be that of the
    // arriving pack, not of the one that is leaving the middle.
    game.TapDesign(kScrollButton);
    EXPECT_EQ(Process().GetBlockLevel() + 1, GetParam().second);
}

TEST(BlockSelect, IsTheHubsDelegateUntilItGoesOrAnotherTakesItsPlace) {
    BlockGame game;
    game.GoToPacks();
    // During the fade the old and the new screen both exist. The old one goes last and must not
    // clear the hub's pointer, which by then belongs to the new one.
    CBlockScreen::FadeTo(CBlockSelect::scene());
    CBlockSelect* const second = game.WaitFor<CBlockSelect>();
    game.Step();
    EXPECT_EQ(gcSelection.GetDBaseIDPtr(), second);

    // The title screen does not make itself the delegate, so the pointer must be null afterwards.
    game.Show(CBlockMain::scene());
    EXPECT_EQ(gcSelection.GetDBaseIDPtr(), nullptr);
}

class BlockSelectDevice : public testing::TestWithParam<GameDevice> {};

TEST_P(BlockSelectDevice, CardsStayOnTheShelfAndComeAndGoBeyondTheWindowsEdge) {
    BlockGame game(GetParam());
    game.GoToWelcome();
    game.Screenshot("welcome");
    game.TapSprite("gift_01.png");
    game.Run(0.3f);
    game.Screenshot("packs");

    // A card that pops in or out makes its share of the window leap.
    float const window = GetParam().width;
    // The height of the middle box at rest is the measure for the cards in motion.
    float const shelf = game.BoundsOf(BoxOf(*Cards(game)[2])).origin.y;
    auto const shownWidths = [&] {
        std::map<int, float> widths;
        for (CTNode* const card : Cards(game)) {
            auto const [origin, size] = game.BoundsOf(BoxOf(*card));
            EXPECT_NEAR(origin.y, shelf, 3) << "pack " << card->Type();
            // The visible part runs from the later of the left edges to the earlier of the right
            // ones, and is at least 0. In a window 960 wide, a box 313 wide that starts at -100
            // shows 213.
            widths[card->Type()] = std::max(0.f, std::min(origin.x + size.width, window) - std::max(origin.x, 0.f));
        }
        return widths;
    };
    for (int const arrow : {0, 1}) {
        auto before = shownWidths();
        game.Tap(game.CenterOf(*game.Sprites("arrow_01.png").at(arrow)));
        for (int frame = 0; frame < 20; ++frame) {
            auto now = shownWidths();
            for (int pack = 1; pack <= BLOCKPACK_TOTAL; ++pack) {
                // A pack without a card reads as 0 here, so a card that vanishes while it can be
                // seen makes a leap. The limit is a fortieth of the window per frame, which is 24
                // at a width of 960.
                EXPECT_NEAR(now[pack], before[pack], window / 40) << "pack " << pack << ", frame " << frame;
            }
            if (arrow == 0 && frame == 7) game.Screenshot("packs-moving");
            before = now;
            game.Step();
        }
    }

    CBlockScreen::FadeTo(CBlockSelect::scene());
    game.WaitFor<CBlockSelect>();
    game.Screenshot("review");
    // A dialog open by now would mean that the screens had something to complain of.
    EXPECT_THAT(engine::dialogs::open(), testing::IsEmpty());
}

TEST_P(BlockSelectDevice, ButtonsKeepToTheWindowsEdgesAndTheGlowToItsCard) {
    BlockGame game(GetParam());
    game.GoToPacks();
    game.Step(2);
    // The window in design units; where it is wider than the design, it begins left of 0.
    Rect const window = game.DesignBounds(*game.Find<CBlockSelect>());
    Point const line = game.DesignBounds(game.SpriteOf("game2_01.png")).origin - window.origin;
    // The distances to the right and bottom edges, 268 and 111, must hold on each device, however
    // wide the margin is.
    EXPECT_NEAR(window.size.width - line.x, 960 - 692, 0.1);
    EXPECT_NEAR(window.size.height - line.y, 640 - 529, 0.1);

    Point const glow = game.DesignBounds(game.SpriteOf("pack_ef.png")).origin;
    Point const card = game.DesignBounds(*Cards(game)[2]).origin;
    // The glow begins 54 units left of the middle card and 32 above it, wherever the card lies.
    EXPECT_NEAR(card.x - glow.x, 323 - 269, 0.1);
    EXPECT_NEAR(card.y - glow.y, 112 - 80, 0.1);

    Rect const floor = game.DesignBounds(game.SpriteOf("downbar.png"));
    EXPECT_NEAR(floor.origin.y - card.y, 434 - 112, 0.1) << "it covers the cards";
    EXPECT_NEAR(floor.size.width, window.size.width, 0.1);
}

// The shapes range from wide phones to a window that is taller than it is wide.
INSTANTIATE_TEST_SUITE_P(, BlockSelectDevice,
                         testing::Values(GameDevice{960, 640}, GameDevice{1136, 640}, GameDevice{2400, 1080},
                                         GameDevice{2400, 1080, 1}, GameDevice{1024, 768}, GameDevice{600, 900}));

}  // namespace
