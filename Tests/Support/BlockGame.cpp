#include "Tests/Support/BlockGame.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "App/GameApplication.h"
#include "App/Selection.h"
#include "App/SelectionGames.h"
#include "Engine/Files.h"
#include "Games/Block/BlockMain.h"
#include "Games/Block/BlockSelect.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/ToRandom.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Soak.h"
#include "Used/GameData.h"

using engine::Point;
using engine::Rect;

namespace {

constexpr engine::Size kDesign{960, 640};
constexpr float kShiftSeconds = 0.3f;

/// Worked out apart from the library's fit, so that a test of places tests that too.
struct Fit {
    engine::Size window = engine::view().frameSize();
    float scale = std::min(window.width / kDesign.width, window.height / kDesign.height);
    Point topLeft{(window.width - kDesign.width * scale) / 2, (window.height + kDesign.height * scale) / 2};
};

void Require(bool holds, std::string const& otherwise) {
    if (!holds) throw std::runtime_error(otherwise);
}

std::string Settings(BlockDevice device) {
    return ToString::Format("gametype=%d|equipmenttype=%d|language=%d", SELECTIONTYPE_BLOCK, device.equipment,
                            device.language);
}

/// The start-up seeds from the clock, and a failure could not be repeated.
void SeedAnew() {
    srand48(SoakSeed());
    ToRandom::SRand(SoakSeed());
}

}  // namespace

void PrintTo(BlockDevice const& device, std::ostream* out) {
    *out << device.width << 'x' << device.height << (device.equipment == EQUIPMENTTYPE_ANDROID ? "_android" : "");
    if (device.language != 0) *out << "_language" << device.language;
}

BlockGame::BlockGame(BlockDevice device) : Stage(device.width, device.height), m_device(device) {
    setenv("XDG_DATA_HOME", m_dataHome.Path().c_str(), /*overwrite=*/1);
    gcSelection.InitCommunity(Settings(device), engine::writablePath(), CFPoint(device.width, device.height));
    CGameData::LoadResourceType();
    CResourceID::LoadPList();
    SeedAnew();
    Show(SelectionGame(gcSelection.GetSelectionType()).firstScene());
}

BlockGame::BlockGame(BlockDevice device, BlockLaunch const& launch)
    : Stage(device.width, device.height), m_device(device) {
    setenv("XDG_DATA_HOME", (launch.dataHome.empty() ? m_dataHome.Path() : launch.dataHome).c_str(), /*overwrite=*/1);
    setenv("LC_ALL", device.language == LANGUAGETYPE_KOREAN ? "ko_KR.UTF-8" : "C", /*overwrite=*/1);
    if (launch.host) {
        launch.host->SetAnswer(Settings(device));
        launch.host->Init(device.width, device.height);
    } else {
        GameApplication::StartRenderer(engine::Size(device.width, device.height));
    }
    SeedAnew();
    Step(1, 0);
}

void BlockGame::GoToWelcome() {
    Require(WaitFor<CBlockMain>(), "the title doesn't come");
    TapDesign({480, 320});
    Require(WaitFor<CBlockSelect>(), "the choice of packs doesn't come");
}

void BlockGame::GoToPacks() {
    GoToWelcome();
    TapSprite("gift_01.png");
    TakeSounds();
}

void BlockGame::TurnToPack(int pack) {
    for (int turns = 0; MiddlePack() != pack; ++turns) {
        Require(turns < blockres::kPackCount, "the carousel doesn't bring pack " + std::to_string(pack));
        Tap(CenterOf(*Sprites("arrow_01.png").at(0)));
        Run(kShiftSeconds);
    }
}

int BlockGame::MiddlePack() const {
    auto const cards = Nodes<CTNode>();
    Require(!cards.empty(), "there are no cards");
    return std::ranges::max(cards, {}, [](CTNode* card) { return card->scaleX(); })->Type();
}

Point BlockGame::ToWindow(Point design) {
    Fit const fit;
    return fit.topLeft + Point(design.x, -design.y) * fit.scale;
}

Rect BlockGame::DesignBounds(engine::Node& node) {
    Fit const fit;
    auto const [origin, size] = BoundsOf(node);
    return {(origin.x - fit.topLeft.x) / fit.scale, (fit.topLeft.y - origin.y - size.height) / fit.scale,
            size.width / fit.scale, size.height / fit.scale};
}

engine::Sprite& BlockGame::SpriteOf(std::string_view frameName) const {
    engine::Sprite* const sprite = FindSprite(frameName);
    Require(sprite, "no sprite shows " + std::string(frameName));
    return *sprite;
}

std::vector<std::string> BlockGame::TakeSounds() {
    std::vector<std::string> sounds = m_audio.played();
    for (std::string& sound : sounds) sound = std::filesystem::path(sound).stem();
    m_audio.clear();
    return sounds;
}

std::string BlockGame::RecordPath() { return engine::writablePath() + "block.dat"; }

void BlockGame::Screenshot(std::string const& name) {
    char const* const folder = std::getenv("TUMBLETOP_SCREENSHOTS");
    if (!folder) return;
    std::string const path = std::string(folder) + "/" + name + "-" + testing::PrintToString(m_device) + ".png";
    Require(SaveScreenshot(path), "can't write " + path);
}
