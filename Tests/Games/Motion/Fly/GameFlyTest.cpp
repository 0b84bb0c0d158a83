/*
 * Plays the flying game in a window and checks both the sprites it shows and the state of the
 * process behind them. FlyGame opens it on a surface of 1200 by 600 and turns sprite names and
 * bounds into a distance text and a hero position in design units. The tests act as a player
 * would, by taps and drags, or change the process in gcSelection directly. After a direct change
 * the game has to run on for a moment, since the sprites follow the process only then.
 */
#include "Games/Motion/Fly/GameFly.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Motion/Fly/FlyProcess.h"
#include "Tests/Support/PlayedGame.h"
#include "Used/GameData.h"
#include "Used/ResourceID.h"
#include "Used/ResourceManager.h"

namespace {

using engine::Point;

CFlyProcess& Process() { return gcSelection.m_cFlyProcess; }

/// The game in a window that is wider than its design, whose units are 1.25 pixels there.
struct FlyGame : PlayedGame {
    FlyGame() : PlayedGame(SELECTIONTYPE_FLY, {1200, 600}) {}

    // At least one such sprite must be shown, because the first is taken without a check.
    Point Hero() const { return DesignBounds(*SpritesLike("main_").front()).center(); }
    /// The pictures of the distance, as "01_11_02_mm".
    std::string Distance() const {
        std::string digits;
        for (std::string const& name : SpriteNames()) {
            // From "no_01.png" this cuts "_01", and from "no_mm.png" it cuts "_mm", so the text
            // lists the pictures in the order of the sprites.
            if (name.starts_with("no_")) digits += name.substr(2, 3);
        }
        return digits;
    }
    /// Goes on with that many objects of that type and boss of that type, which stand still.
    void ShowOnly(int objectType, int bossType) {
        // What is already flying goes first; otherwise the sprite counts taken afterwards would
        // include it.
        Process().DelObject();
        // Objects and bosses are held by the same kind of manager, so one lambda serves both. It
        // obtains an object, enters it with its type at (600, 100), and then sets its pace to
        // nothing.
        auto const put = [](CTMotionMgr<CFMotionObject>& manager, int type) {
            CFMotionObject* object = nullptr;
            manager.AddUMotionMgr(&object);
            manager.AddMotionMgr(object, type, CFPoint(600, 100), CFPoint(), 2, 0, 0);
            object->SetPace(CFPoint(), 0, CFPoint());
        };
        put(Process(), objectType);
        put(Process().m_cBosses, bossType);
        Run(0.25f);
    }
};

TEST(GameFly, IsPlayedWithItsPictures) {
    FlyGame game;
    EXPECT_TRUE(game.Sees("back_00.png"));
    EXPECT_TRUE(game.Sees("main_normal_01.png"));
    EXPECT_EQ(game.Distance(), "_00_mm");
    EXPECT_FALSE(Process().IsPlay());

    game.TapText("Play");
    game.Run(3.5f);
    EXPECT_TRUE(game.Sees("bullet.png"));
    EXPECT_FALSE(game.SpritesLike("mon_").empty());
    // The whole text must match, so below 1000 there are only digits before the unit and no "_11".
    EXPECT_THAT(game.Distance(), testing::MatchesRegex("(_0[0-9])+_mm"));

    float const before = game.Hero().y;
    game.DragDesign({500, 200}, {500, 300});
    EXPECT_NEAR(game.Hero().y - before, 100, 16);  // It also bobs.

    game.SecondsUntilSeen("coin.png");
    game.SecondsUntilSeen("boss_01.png");
    game.TapText("Stop");
    game.Run(2);
    EXPECT_FALSE(Process().IsPlay());
}

TEST(GameFly, AllItsPicturesAreInTheSheet) {
    FlyGame game;
    // The index is the number of the group, and the value tells how many different pictures it
    // has.
    constexpr int kCounts[] = {1, 5, 3, 4, 5, 1, 1, 4, 7, 4, 7, 15, 5, 5, 12, 3};
    for (int group = 0; group < std::ssize(kCounts); ++group) {
        CVString names;
        CResourceID::m_cResourceMgr_Image.FindResourceMgr(group, &names);
        // The start and the scene have each filled the table.
        EXPECT_EQ(names.TotalVector() % kCounts[group], 0) << group;
        // A group of 5 that was filled twice has 10 names: the remainder is 0, and the first name
        // occurs 10 / 5 = 2 times.
        EXPECT_EQ(std::ranges::count(names, names.front()), names.TotalVector() / kCounts[group]) << group;
        for (std::string const& name : names) EXPECT_TRUE(gcResourceManager.GetImageFileFrame(name)) << name;
    }
}

TEST(GameFly, ShowsTheDistanceOfTheLastPlay) {
    FlyGame game;
    // The fraction is dropped, and "_11" stands between the thousands and the rest: 1, then 034.
    Process().m_fDistance = 1034.7f;
    game.Run(0.1f);
    EXPECT_EQ(game.Distance(), "_01_11_00_03_04_mm");
    gcGameData.SavePlay();
    // Clearing the field between saving and loading shows that the distance really comes back from
    // what was saved.
    Process().m_fDistance = 0;
    gcGameData.LoadPlay();
    game.Run(0.1f);
    EXPECT_EQ(game.Distance(), "_01_11_00_03_04_mm");
    game.TapText("Play");
    game.Step();
    EXPECT_EQ(game.Distance(), "_00_mm");
}

TEST(GameFly, EachWearsItsOwnWings) {
    FlyGame game;
    game.TapText("Play");
    struct Case {
        int monster, boss;
        char const *picture, *wings, *bossPicture, *bossWings;
    };
    // Monsters have five pictures to a kind: type 7 gives (7 - 1) / 5 = 1, the second kind, and (7
    // - 1) % 5 = 1, its second picture. Type 16 is past the fifteen and begins again at the first.
    // Bosses begin again after three, so 4 looks like 1 and 5 like 2.
    for (Case const& c : {Case{1, 1, "mon_1_01.png", "mon_1_wing_", "boss_01.png", "boss_01_wing_"},
                          {6, 2, "mon_2_01.png", "", "boss_02.png", ""},
                          {15, 3, "mon_3_05.png", "mon_3_wing_", "boss_03.png", "boss_03_wing_"},
                          {7, 5, "mon_2_02.png", "", "boss_02.png", ""},
                          {16, 4, "mon_1_01.png", "mon_1_wing_", "boss_01.png", "boss_01_wing_"}}) {
        SCOPED_TRACE(c.monster);
        game.ShowOnly(c.monster, c.boss);
        EXPECT_TRUE(game.Sees(c.picture));
        EXPECT_TRUE(game.Sees(c.bossPicture));
        // Pictures with wings have two sprites each, and those without one.
        EXPECT_EQ(game.SpritesLike("mon_").size(), *c.wings ? 2u : 1u);
        EXPECT_EQ(game.SpritesLike("boss_").size(), *c.bossWings ? 2u : 1u);
        // An empty text means no wings, and then the search by that name is skipped.
        EXPECT_TRUE(!*c.wings || game.SpritesLike(c.wings).size() == 1);
        EXPECT_TRUE(!*c.bossWings || game.SpritesLike(c.bossWings).size() == 1);
    }
}

TEST(GameFly, ChangesTheFaceAndTheDirection) {
    FlyGame game;
    // Gives the offset from the centre of the face to the centre of the wings. Both must be on
    // show: at(0) throws if there are no wings.
    auto const wingsBesideFace = [&](char const* face, char const* wings) {
        Point const middle = FlyGame::DesignBounds(game.SpriteOf(face)).center();
        return FlyGame::DesignBounds(*game.SpritesLike(wings).at(0)).center() - middle;
    };
    // The four looks come in turn, and the fifth tap is back at the first. Either face will do,
    // normal or fever.
    for (char const* look : {"01", "02", "03", "04", "01"}) {
        game.TapText("Change Char");
        game.Run(0.2f);
        std::string const name = std::string("_") + look + ".png";
        EXPECT_TRUE(game.Sees("main_normal" + name) || game.Sees("main_fever" + name)) << look;
    }

    // This brings up the fever face, whose wings are measured. It is repeated after the change of
    // direction, so that both measurements concern the same picture.
    Process().ChangeMotionMoveType(1, true);
    gcSelection.MakeObjectViewMgrs(true);
    game.Run(0.2f);
    Point const beside = wingsBesideFace("main_fever_01.png", "main_feverl_wing_");
    game.TapText("Change Direct");
    Process().ChangeMotionMoveType(1, true);
    gcSelection.MakeObjectViewMgrs(true);
    game.Run(0.2f);
    EXPECT_GT(game.Hero().x, 500);
    Point const mirrored = wingsBesideFace("main_fever_01.png", "main_feverl_wing_");
    // Only the horizontal offset changes its sign: (-12, 22) becomes (12, 22).
    EXPECT_NEAR(beside.x, -12, 1);
    EXPECT_NEAR(beside.y, 22, 1);
    EXPECT_NEAR(mirrored.x, 12, 1);
    EXPECT_NEAR(mirrored.y, 22, 1);
}

TEST(GameFly, FollowsTheSurface) {
    FlyGame game;
    game.TapText("Play");
    game.Run(4);
    std::size_t const sprites = game.Sprites().size();
    game.ChangeSurface({600, 900});
    game.Step(2);
    // The play goes on during the change, so a few sprites may come or go; a larger difference
    // would mean a scene lost or doubled.
    EXPECT_NEAR(static_cast<double>(game.Sprites().size()), static_cast<double>(sprites), 4);
    // The place is in design units and so doesn't depend on the shape of the window; a drag by 20
    // then gives 126 + 20 = 146.
    EXPECT_NEAR(game.Hero().x, 126, 1);
    game.DragDesign({500, 200}, {520, 200});
    EXPECT_NEAR(game.Hero().x, 146, 1);
}

}  // namespace
