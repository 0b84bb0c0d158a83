#include "Games/Motion/Fly/GameFly.h"

#include <gmock/gmock.h>

#include "App/Selection.h"
#include "Engine/MenuItem.h"
#include "Games/Motion/Fly/FlyProcess.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"

namespace {

using engine::Point;

CFlyProcess& Process() { return gcSelection.m_cFlyProcess; }

/// The game in a window that is wider than its design.
struct FlyGame : PlayedGame {
    FlyGame() : PlayedGame(SELECTIONTYPE_FLY, {1200, 600}) { WaitFor<CGameFly>(); }

    void Press(char const* caption) {
        for (auto* const item : Nodes<engine::TextItem>()) {
            if (item->caption() == caption) return Tap(CenterOf(*item));
        }
        throw std::runtime_error(std::string("no button ") + caption);
    }
    std::string Distance() const {
        std::string digits;
        for (std::string const& name : SpriteNames()) {
            if (name.starts_with("no_")) digits += name.substr(3, 2);
        }
        return digits;
    }
};

TEST(GameFly, IsPlayedWithItsPictures) {
    FlyGame game;
    EXPECT_TRUE(game.Sees("back_00.png"));
    EXPECT_TRUE(game.Sees("main_normal_01.png"));
    EXPECT_TRUE(game.Sees("no_mm.png"));
    EXPECT_FALSE(Process().IsPlay());

    game.Press("Play");
    game.Run(3.5f);
    EXPECT_TRUE(game.Sees("bullet.png"));
    EXPECT_FALSE(game.SpritesLike("mon_").empty());

    Point const before = game.CenterOf(game.SpriteOf("main_normal_01.png"));
    game.DragDesign({500, 200}, {500, 300});
    Point const after = game.CenterOf(game.SpriteOf("main_normal_01.png"));
    EXPECT_NEAR(before.y - after.y, 100 * 600 / 480., 12);  // The face also bobs.

    game.SecondsUntilSeen("boss_01.png");
    game.Screenshot("fly-boss");
}

}  // namespace
