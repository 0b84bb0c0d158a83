/*
 * Starts one game of the hub on a stage and lets a test play it by picture names and design
 * points. One constructor sets up the hub and shows the first scene itself; the other goes through
 * the application's entry or a Java host. Both renew the hub first and seed chance last, before
 * the first frame. Waiting steps the stage until a condition holds, and throws after kPatience
 * seconds. Looking and touching convert between design and window points through Fit, which is
 * computed afresh at each use.
 */
#include "Tests/Support/PlayedGame.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "App/GameApplication.h"
#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Engine/Files.h"
#include "Engine/MenuItem.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/ToRandom.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/RenewHub.h"
#include "Tests/Support/Soak.h"
#include "Used/GameData.h"

using engine::Point;
using engine::Rect;
using engine::Sprite;

namespace {

constexpr float kPatience = 20;

GameDevice WithSize(int type, GameDevice device) {
    // Each side is filled in by itself: {1080, 0} keeps its width and takes the height of the
    // design.
    CFPoint const design = SelectionGame(type).designSize;
    if (device.width == 0) device.width = static_cast<int>(design.x);
    if (device.height == 0) device.height = static_cast<int>(design.y);
    return device;
}

/// Worked out apart from the library's fit, so that a test of places tests that too.
struct Fit {
    CFPoint design = gcSelection.OriginSize();
    engine::Size window = engine::windowSize();
    // The tighter side decides, and the rest is shared out as equal margins. A 480 x 800 design in
    // a 1080 x 2400 window gets min(2.25, 3) = 2.25, and its top-left corner lies at (0, 2100), as
    // window y counts upward. The members are initialised in this order, each from those above it.
    float scale = std::min(window.width / design.x, window.height / design.y);
    Point topLeft{(window.width - design.x * scale) / 2, (window.height + design.y * scale) / 2};
};

std::string Settings(int type, GameDevice device) {
    return ToString::Format("gametype=%d|equipmenttype=%d|language=%d|testtype=%d", type, device.equipment,
                            device.language, device.test);
}

/// The start-up seeds from the clock, and a failure could not be repeated.
void SeedAnew() {
    srand48(SoakSeed());
    ToRandom::SRand(SoakSeed());
}

}  // namespace

// Also part of the screenshots' file names, so it must stay free of spaces and slashes. Settings
// that are zero are left out.
void PrintTo(GameDevice const& device, std::ostream* out) {
    *out << device.width << 'x' << device.height << (device.equipment == EQUIPMENTTYPE_ANDROID ? "_android" : "");
    if (device.equipment > EQUIPMENTTYPE_ANDROID) *out << "_equipment" << device.equipment;
    if (device.language != 0) *out << "_language" << device.language;
    if (device.test != 0) *out << "_test" << device.test;
}

PlayedGame::PlayedGame(int type, GameDevice device)
    : Stage(WithSize(type, device).width, WithSize(type, device).height), m_device(WithSize(type, device)) {
    RenewHub();
    // Has to come before the writable path is asked for below, so that the game saves into this
    // object's own folder.
    setenv("XDG_DATA_HOME", m_dataHome.Path().c_str(), /*overwrite=*/1);
    engine::director().setView(&engine::view());
    gcSelection.InitCommunity(Settings(type, device), engine::writablePath(), CFPoint(m_device.width, m_device.height));
    CGameData::LoadResourceType();
    CResourceID::LoadPList();
    // After the set-up, which may seed again, and before the first scene is made, so that what the
    // scene draws at random can be repeated too.
    SeedAnew();
    auto const firstScene = SelectionGame(gcSelection.GetSelectionType()).firstScene;
    // A type without a first scene of its own starts with that of SELECTIONTYPE_TEMP.
    Show((firstScene ? firstScene : SelectionGame(SELECTIONTYPE_TEMP).firstScene)());
}

PlayedGame::PlayedGame(int type, GameDevice device, GameLaunch const& launch)
    : Stage(WithSize(type, device).width, WithSize(type, device).height), m_device(WithSize(type, device)) {
    RenewHub();
    // The environment belongs to the process and is not put back; the next game sets its own
    // folder.
    setenv("XDG_DATA_HOME", (launch.dataHome.empty() ? m_dataHome.Path() : launch.dataHome).c_str(), /*overwrite=*/1);
    setenv("LC_ALL", device.language == LANGUAGETYPE_KOREAN ? "ko_KR.UTF-8" : "C", /*overwrite=*/1);
    if (launch.host) {
        // The answer has to be there before Init, during which the start-up may ask for the
        // settings.
        launch.host->SetAnswer(Settings(type, device));
        launch.host->Init(m_device.width, m_device.height);
    } else {
        gcSelection.SetSelection(type, device.equipment, device.language, device.test);
        GameApplication::StartRenderer(engine::Size(m_device.width, m_device.height));
    }
    SeedAnew();
    // One frame without time brings the start-up on stage, with the new seeds already in force.
    Step(1, 0);
}

void PlayedGame::ChangeSurface(engine::Size size) { GameApplication::StartRenderer(size); }

float PlayedGame::SecondsUntil(std::function<bool()> const& done, std::string const& what) {
    // RunUntil asks once before its first step, so counting from -1 makes that question frame 0. A
    // condition that holds at once takes 0 s, and one that first holds after 30 steps takes 0.5 s.
    int frames = -1;
    if (RunUntil([&] { return ++frames, done(); }, kPatience)) return frames * kFrame;
    throw std::runtime_error("waited in vain for " + what + ", seeing " + testing::PrintToString(SpriteNames()));
}

float PlayedGame::SecondsUntilSeen(std::string const& frameName) {
    return SecondsUntil([&] { return Sees(frameName); }, frameName);
}

float PlayedGame::SecondsUntilGone(std::string const& frameName) {
    return SecondsUntil([&] { return !Sees(frameName); }, "the end of " + frameName);
}

void PlayedGame::Await(std::string const& frameName) {
    SecondsUntilSeen(frameName);
    FinishTransition();
}

std::vector<Sprite*> PlayedGame::SpritesLike(std::string_view prefix) const {
    auto sprites = Sprites();
    // Sprites() has already left out those without a frame, so frame() can be used unchecked here.
    std::erase_if(sprites, [&](Sprite const* sprite) { return !sprite->frame()->name().starts_with(prefix); });
    return sprites;
}

Sprite& PlayedGame::SpriteOf(std::string_view frameName) const {
    if (Sprite* const sprite = FindSprite(frameName)) return *sprite;
    throw std::runtime_error("no sprite shows " + std::string(frameName));
}

Point PlayedGame::ToWindow(Point design) {
    Fit const fit;
    // The sign of y turns because design points count downward. With a scale of 2.25 and the
    // corner at (0, 2100), the design point (240, 400) lands on (540, 1200).
    return fit.topLeft + Point(design.x, -design.y) * fit.scale;
}

Rect PlayedGame::DesignBounds(engine::Node& node) {
    Fit const fit;
    auto const [origin, size] = BoundsOf(node);
    // The inverse of ToWindow. A window rectangle starts at its lower edge, so its height is added
    // to reach the upper one, which is the origin in design units.
    return {(origin.x - fit.topLeft.x) / fit.scale, (fit.topLeft.y - origin.y - size.height) / fit.scale,
            size.width / fit.scale, size.height / fit.scale};
}

void PlayedGame::Screenshot(std::string const& name) {
    char const* const folder = std::getenv("TUMBLETOP_SCREENSHOTS");
    if (!folder) return;
    std::filesystem::create_directories(folder);
    // m_device has its zero sizes filled in, so the name tells the real window:
    // "play-1080x2400_android.png".
    std::string const path = std::string(folder) + "/" + name + "-" + testing::PrintToString(m_device) + ".png";
    if (!SaveScreenshot(path)) throw std::runtime_error("can't write " + path);
}

void PlayedGame::TapText(std::string_view caption) {
    for (engine::TextItem* const button : Nodes<engine::TextItem>()) {
        // Leaves the loop at once, since the frames that a tap runs may remove the buttons still
        // in the list.
        if (button->caption() == caption) return Tap(CenterOf(*button));
    }
    throw std::runtime_error("there is no button " + std::string(caption));
}

std::vector<std::string> PlayedGame::TakeSounds() {
    // A copy, so that clearing the recorder doesn't empty the result.
    std::vector<std::string> sounds = m_audio.played();
    for (std::string& sound : sounds) sound = std::filesystem::path(sound).stem();
    m_audio.clear();
    return sounds;
}

testing::AssertionResult StandsAt(PlayedGame const& game, std::string_view frameName, Point corner) {
    Point const found = game.DesignBounds(game.SpriteOf(frameName)).origin;
    // Less than one unit on each axis; a difference of exactly 1 already fails.
    if (std::abs(found.x - corner.x) < 1 && std::abs(found.y - corner.y) < 1) return testing::AssertionSuccess();
    return testing::AssertionFailure() << frameName << " is at " << testing::PrintToString(found);
}
