/*
 * Plays a list of image names on a sprite, first alone and then beside key frames. Adding names
 * changes nothing until PlayString starts them; after that each OnProcess moves the clock on and
 * shows the name that is due.
 */
#include "Library/View/VSpriteSP.h"

#include <gmock/gmock.h>

#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/SamplePackage.h"

namespace {

TEST(VSpriteSP, ShowsItsNamesInTurnAndHidesForAnEmptyOne) {
    SamplePackage const package;
    CTVSpriteSP& sprite = *CTVSpriteSP::NewSprite("white.png");
    for (char const* name : {"pair.png", "", "green.png"}) sprite.AddString(name);
    EXPECT_EQ(sprite.OnProcess(1), 0);
    EXPECT_EQ(sprite.frame()->name(), "white.png");

    sprite.PlayString(0.1, PLAYMODE_LOOP);
    std::vector<std::string> shown;
    for (double const dt : {0.05, 0.1, 0.1, 0.1}) {
        // Called before each step, as a scene would do, and must not restart the clock. The steps
        // end at 0.05, 0.15, 0.25 and 0.35 seconds, which with 0.1 per name gives the first,
        // second and third name and then the first again.
        sprite.PlayString(0, PLAYMODE_LOOP);
        sprite.OnProcess(dt);
        shown.push_back(sprite.isVisible() ? sprite.frame()->name() : "hidden");
    }
    EXPECT_THAT(shown, testing::ElementsAre("pair.png", "hidden", "green.png", "pair.png"));

    sprite.StopString();
    EXPECT_EQ(sprite.OnProcess(0.1), 0);
    EXPECT_EQ(sprite.frame()->name(), "pair.png");
}

TEST(VSpriteSP, PlaysKeysAndNamesOnClocksOfTheirOwn) {
    SamplePackage const package;
    DesignFit const fit(1280, 720);
    engine::Node* const layer = engine::make<engine::Node>();
    CTVSpriteSP& sprite = *CTVSpriteSP::NewSprite("pair.png");
    layer->add(&sprite);
    sprite.SetSpritePos(layer, {100, 50}, 1);
    sprite.AddString("pair.png");
    sprite.PlayString(0.1, 0);
    sprite.AddTransInfoMgrPos(1, {0, 40});
    sprite.Play(0, 0, 0);

    // Runs for 0.5 seconds. The single name is over after 0.1, while the key of one second is half
    // done, so the sprite has moved 20 of its 40, from 50 to 70.
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(sprite.OnProcess(0.05) & PROCESS_ING) << "the keys answer";
    EXPECT_FALSE(sprite.m_cVString.IsPlay());
    EXPECT_TRUE(PointNear(sprite.GetAreaView().TopLeft(), {100, 70}, 0.1f));
}

}  // namespace
