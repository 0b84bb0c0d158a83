/*
 * Plays the block game through its sprites: it finds pictures by file name, taps or drags at their
 * centers and lets game time pass between the steps. Choose and Begin lead from the cards to a
 * board. There SolveStep places the open kinds one by one, each dragged from where BlockOf finds
 * it to HoleOf, and then waits for the praise.
 */
#include "Tests/Support/BlockChild.h"

#include <map>
#include <stdexcept>

#include "Games/Block/BlockResources.h"

using engine::Point;
using engine::Sprite;

namespace {

// Time for the cards to shift after a tap on the arrow; LargeCard() goes by their positions.
constexpr float kShiftSeconds = 0.3f;
constexpr float kLandingSeconds = 0.6f;

// The order is the pack number less one: "pack_02_02_S.png" at index 2 is pack 3. The assertion
// below checks the length only.
constexpr std::string_view kCardPictures[] = {
    "pack_01_02.png", "pack_02_02.png",   "pack_02_02_S.png", "pack_03_02.png", "pack_03_02_S.png",
    "pack_04_02.png", "pack_04_02_S.png", "pack_05_02.png",   "pack_06_02.png",
};
static_assert(std::size(kCardPictures) == BLOCKPACK_TOTAL);

std::string NameOf(int kind, PiecePicture picture) { return blockres::PieceName(kind, static_cast<int>(picture)); }

}  // namespace

void BlockChild::PassTitle() {
    Await("tab.png");
    TapSprite("tab.png");
    Await("arrow_01.png");
}

void BlockChild::TakeGift() {
    PassTitle();
    TapSprite("gift_01.png");
    TakeSounds();
}

std::vector<int> BlockChild::CardPacks() const {
    // Keyed by x, so that the map sorts the cards from left to right; pictures that aren't on
    // screen are left out.
    std::map<float, int> packAt;
    for (int pack = 1; std::string_view const picture : kCardPictures) {
        if (Sprite* const sprite = FindSprite(picture)) packAt[CenterOf(*sprite).x] = pack;
        ++pack;
    }
    std::vector<int> packs;
    for (auto const& [x, pack] : packAt) packs.push_back(pack);
    return packs;
}

void BlockChild::Choose(int pack, Game game) {
    for (int turns = 0; LargeCard() != pack; ++turns) {
        // After a full round of turns the pack can't be among the cards, so this ends the loop.
        if (turns == BLOCKPACK_TOTAL) throw std::runtime_error("no card of pack " + std::to_string(pack));
        Tap(CenterOf(*Sprites("arrow_01.png").at(0)));
        Run(kShiftSeconds);
    }
    TakeSounds();
    TapSprite(game == kBeltGame ? "game1_01.png" : game == kLineGame ? "game2_01.png" : kCardPictures[pack - 1]);
    Await("start.png");
}

void BlockChild::Begin(int pack, Game game) {
    Choose(pack, game);
    Dismiss();
    TakeSounds();
}

void BlockChild::Dismiss() {
    TapDesign({480, 620});
    Step(2);
}

Sprite* BlockChild::Piece(int kind, PiecePicture picture) const { return FindSprite(NameOf(kind, picture)); }

std::vector<int> BlockChild::OpenKinds() const {
    std::vector<int> kinds;
    for (std::string const& name : SpriteNames()) {
        // std::stoi stops at the underscore, so "12_04.png" gives 12. It would throw on a name
        // that starts with a letter, hence the digit test.
        if (name.ends_with("_04.png") && std::isdigit(name[0])) kinds.push_back(std::stoi(name));
    }
    return kinds;
}

Point BlockChild::BlockOf(int kind) {
    std::string const name = NameOf(kind, PiecePicture::kBlock);
    Point found;
    auto const inReach = [&](Sprite* block) {
        // Set for each block looked at. any_of stops at the first one in reach, with a design x
        // between 80 and 880, so that one's center remains.
        found = CenterOf(*block);
        return std::abs(DesignBounds(*block).center().x - 480) < 400;
    };
    SecondsUntil([&] { return std::ranges::any_of(Sprites(name), inReach); }, name);
    return found;
}

Point BlockChild::HoleOf(int kind) const { return CenterOf(SpriteOf(NameOf(kind, PiecePicture::kHole))); }

void BlockChild::Place(int kind) {
    // Comes first because it may let the game run; the hole is then looked up at the moment of the
    // drag.
    Point const from = BlockOf(kind);
    Drag(from, HoleOf(kind));
    Run(kLandingSeconds);
}

void BlockChild::PlaceAll() {
    // The kinds of a line board that was begun before include those that are joined already.
    for (int const kind : OpenKinds()) {
        // The list was made before the first drag, so the step can be finished with kinds still
        // left in it.
        if (!SeesPraise()) Place(kind);
    }
}

void BlockChild::SolveStep() {
    PlaceAll();
    SecondsUntil([this] { return SeesPraise(); }, "the step's result");
}
