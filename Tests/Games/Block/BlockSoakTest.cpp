// Random input on every screen of the game, after which it must still be playable.
//
// There is no Java machine here: the leak check passes over whatever is allocated below a call from Java.

#include <SDL_events.h>
#include <gmock/gmock.h>

#include <array>
#include <random>

#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Engine/Menu.h"
#include "Games/Block/BlockMain.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockRetry.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/BlockSelect.h"
#include "Games/Block/BlockStart.h"
#include "Games/Block/BlockStep.h"
#include "Tests/Support/BlockChild.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempPackage.h"

namespace {

using engine::director;
using engine::Point;
using engine::input::Key;
using engine::input::Phase;

// The values index the names below and the monkey's counters, so the three must stay in step. The
// boards from kTray to kLines have to be neighbours, because a board is checked as a range and
// drawn as kTray plus 0 to 2.
enum Screen { kLogo, kTitle, kWelcome, kReview, kPacks, kStart, kTray, kBelt, kLines, kPraise, kPackEnd, kFade };
constexpr std::array kScreenNames{"logo", "title", "welcome", "review", "packs",    "start",
                                  "tray", "belt",  "lines",   "praise", "pack end", "fade"};

constexpr int kEventsInRound = 200;
constexpr int kFingers = 4;
/// The first has the title's sheets of all the others, so no later one adds a texture.
constexpr engine::Size kSurfaces[] = {{1136, 640}, {960, 640}, {2400, 1080}, {1024, 768}, {640, 960}, {321, 199}};

CBlockProcess& Process() { return gcSelection.m_cBlockProcess; }

/// Finds its way by screens and buttons, which are there without pictures too.
class Walker : public BlockChild {
public:
    explicit Walker(bool hasPictures)
        : BlockChild({static_cast<int>(kSurfaces[0].width), static_cast<int>(kSurfaces[0].height)}, GameLaunch{}),
          m_hasPictures(hasPictures) {}

    // The bound must not be 0, as the remainder would then be undefined.
    int Below(std::size_t bound) { return static_cast<int>(m_random() % bound); }
    std::vector<engine::MenuItem*> Buttons() const { return Nodes<engine::MenuItem>(); }

    Screen Where() const {
        // The order of the questions matters. A fade comes first because two screens may exist
        // then, and popups come before the boards because the play screen is there below them.
        if (director().isChangingScene()) return kFade;
        if (Find<CBlockScene>()) {
            if (Find<CBlockRetry>()) return kPackEnd;
            if (Find<CBlockStep>()) return kPraise;
            if (Find<CBlockStart>()) return kStart;
            if (!Find<engine::Menu>()->isTouchEnabled()) return kFade;  // The board wakes in the next frame.
            return Process().IsScroll() ? kBelt : Process().IsLine() ? kLines : kTray;
        }
        // Both are the same kind of popup and are told apart by their buttons: the welcome has
        // five in total, the review another number.
        if (Find<CBlockPopup>()) return Buttons().size() == kPopupButton + 1 ? kWelcome : kReview;
        return Find<CBlockSelect>() ? kPacks : Find<CBlockMain>() ? kTitle : kLogo;
    }

    /// Boards on the way to a praise or a pack's end are solved as they stand.
    void GoTo(Screen goal) {
        // Each pass makes one move and then looks again, since a move may end on another screen
        // than expected. The limit turns a dead end into an exception that names both screens.
        for (int moves = 0; moves < 60; ++moves) {
            while (!engine::dialogs::open().empty()) Press(Key::kBack);  // They tell of missing pictures.
            Screen const here = Where();
            if (here == goal) return;
            Leave(here, goal);
        }
        throw std::runtime_error(std::string("no way from ") + kScreenNames[Where()] + " to " + kScreenNames[goal]);
    }

    /// The window points of the pieces whose kind that is; 0 for all.
    static std::vector<Point> Pieces(CMoveAreas& pieces, int kind = 0) {
        std::vector<Point> points;
        for (auto const& [id, piece] : pieces) {
            CFPoint const middle = piece->Center();
            // Skips pieces of type 0 and those outside 80 to 880 in design units, where a block
            // may still be in the tunnel or leaving the belt.
            if (piece->Type() != 0 && (kind == 0 || piece->Type() == kind) && std::abs(middle.x - 480) < 400) {
                points.push_back(ToWindow({middle.x, middle.y}));
            }
        }
        return points;
    }

private:
    // Places among `Buttons()`.
    static constexpr std::size_t kLeftArrow = 0, kBeltButton = 2, kLineButton = 3, kPopupButton = 4;

    // A missing button throws instead of being passed over, so a changed screen is noticed.
    void Click(std::size_t button) { Tap(CenterOf(*Buttons().at(button))); }

    void Leave(Screen here, Screen goal) {
        switch (here) {
            case kLogo:
            case kFade: return Run(0.25f);
            case kTitle:
            case kStart:
            case kPraise: return Dismiss();
            case kWelcome: return Click(kPopupButton);
            // An answered request stays away, and the monkey may not have met it yet. The game buttons work under it.
            case kReview: return goal == kPraise ? StartGame(kLines) : Click(kPopupButton);
            // If the goal is no board, any of the three will do, since each leads to a praise.
            case kPacks: return StartGame(goal >= kTray && goal <= kLines ? goal : kTray + Below(3));
            // Button 0 is left out, so the draw is among 1 to 3.
            case kPackEnd: Click(1 + Below(3)); return Step(2);
            case kTray:
            case kBelt:
            case kLines:
                // A praise and a pack's end are reached by solving the board. For other goals the
                // way leads back over the packs, even from one board to another.
                if (goal != kPraise && goal != kPackEnd) return Press(Key::kBack);
                return m_hasPictures ? SolveStep() : SolveUnseen();
        }
    }

    void StartGame(int board) {
        // Turning the shelf first gives another pack on each start; the cards then need time to
        // come to rest.
        Click(kLeftArrow);
        Run(0.3f);
        if (board == kTray) {
            // The middle card is the one drawn largest, which holds without its pictures too.
            Tap(CenterOf(*std::ranges::max(Nodes<CTNode>(), {}, &CTNode::scaleX)));
        } else {
            Click(board == kBelt ? kBeltButton : kLineButton);
        }
        Run(0.5f);
    }

    // Places the blocks by their positions in the process, because without pictures there are no
    // sprites to look for.
    void SolveUnseen() {
        for (auto const& [id, outline] : Process().m_cOutlines) {
            // Holes filled earlier are passed over, and so is the rest once the praise is up.
            if (outline->Event() == BLOCKEVENT_FILLED || Where() == kPraise) continue;
            auto const blocks = [kind = outline->Type()] { return Pieces(Process().m_cBlocks, kind); };
            // On the belt the block of this kind may still have to arrive.
            SecondsUntil([&] { return !blocks().empty(); }, "a block");
            Drag(blocks().front(), Pieces(Process().m_cOutlines, outline->Type()).at(0));
            // Longer than the flight of 0.45 s, so the block has landed before the next is taken.
            Run(0.6f);
        }
        SecondsUntil([this] { return Where() == kPraise; }, "the step's result");
    }

    bool m_hasPictures;
    // The monkey draws its numbers from here as well, so one seed decides the random choices of
    // both.
    std::mt19937 m_random{SoakSeed()};
};

/// Does at random whatever a hand and a device can do.
class Monkey {
public:
    explicit Monkey(Walker& game) : m_game(game) {}

    void Act() {
        // Counted before the act, on the screen that receives it.
        ++m_eventsOn[m_game.Where()];
        // Each weight is taken off the roll until it falls below 0. A roll of 430 leaves 230, then
        // 30, then -220, and so picks the third act.
        int roll = m_game.Below(1000);
        for (auto const& [perMille, act] : kActs) {
            if ((roll -= perMille) >= 0) continue;
            (this->*act)();
            break;
        }
        PassTime();
    }

    /// Lets go of everything, and waits for what is under way.
    void Stop() {
        director().enterForeground();
        // Fingers are lifted where they were last, so that no touch is still held when ordinary
        // play resumes. The wait after this has a condition that stays false, so it runs its full
        // two seconds.
        for (int finger = 0; finger < kFingers; ++finger) m_game.Up(m_fingers[finger], finger);
        // Boxes tell of missing pictures, and no time passes below them.
        m_game.RunUntil([] { return engine::dialogs::dismissAll(), false; }, 2);
    }

    int EventsOn(int screen) const { return m_eventsOn[screen]; }

private:
    Point Anywhere() {
        auto const [width, height] = engine::windowSize();
        // The draw runs from -50 to 1049 thousandths, so a window 960 wide gets points from -48 to
        // about 1007.
        float const x = width * (m_game.Below(1100) - 50) / 1000;  // A held finger can leave the window.
        return {x, height * (m_game.Below(1100) - 50) / 1000};
    }

    /// Chance alone would seldom hit anything.
    Point Somewhere() {
        std::vector<Point> targets;
        // One draw in eight aims at a button, two at a block and two at a hole. The other three
        // leave the list empty and fall back to a point anywhere, which also keeps 0 out of
        // `Below`.
        switch (m_game.Below(8)) {
            case 0:
                for (engine::MenuItem* const button : m_game.Buttons()) targets.push_back(m_game.CenterOf(*button));
                if (targets.size() == 1 && m_game.Below(4) != 0) targets.clear();  // Home ends the fun too soon.
                break;
            case 1:
            case 2: targets = Walker::Pieces(Process().m_cBlocks); break;
            case 3:
            case 4: targets = Walker::Pieces(Process().m_cOutlines); break;
        }
        return targets.empty() ? Anywhere() : targets[m_game.Below(targets.size())];
    }

    // Remembers the place while sending it, so that a later lift can happen right there.
    void Touch(Phase phase, int finger, Point at) { engine::input::touch(phase, {finger, m_fingers[finger] = at}); }

    template <Phase phase>
    void OneFinger() {
        int const finger = m_game.Below(kFingers);
        // Half of the lifts happen where the finger was last, and the others jump. Nobody checks
        // whether the finger is down, so lifts and moves without a beginning reach the game as
        // well.
        Touch(phase, finger, phase == Phase::kEnded && m_game.Below(2) ? m_fingers[finger] : Somewhere());
    }

    void WholeHand() {
        std::vector<engine::input::Finger> hand;
        for (int finger = 0; finger < kFingers; ++finger) hand.push_back({finger, m_fingers[finger] = Somewhere()});
        // One phase for the whole hand, sent in a single call; the cast relies on the phases being
        // numbered 0 to 3.
        engine::input::touch(static_cast<Phase>(m_game.Below(4)), hand);
    }

    void Tap() {
        int const finger = m_game.Below(kFingers);
        Touch(Phase::kBegan, finger, Somewhere());
        Touch(Phase::kEnded, finger, m_fingers[finger]);
    }

    void RightMove() {
        CMoveArea* outline = nullptr;
        // Before a board exists there may be no outline at this index, and then nothing is done.
        if (!Process().m_cOutlines.GetMoveAreasPtr(m_game.Below(3), &outline)) return;
        auto const blocks = Walker::Pieces(Process().m_cBlocks, outline->Type());
        if (blocks.empty()) return;
        int const finger = m_game.Below(kFingers);
        Point const hole = Walker::Pieces(Process().m_cOutlines, outline->Type()).at(0);
        Touch(Phase::kBegan, finger, blocks.front());
        // Began, moved and ended follow each other without a frame in between, which the game has
        // to cope with.
        Touch(Phase::kMoved, finger, hole);
        Touch(Phase::kEnded, finger, hole);
    }

    // The key is a template argument so that the act takes no parameters and fits into the table
    // below.
    template <Key key>
    void Press() {
        m_game.Press(key);
    }

    void GoToBackground() { director().enterBackground(); }

    void ChangeSurface() { m_game.ChangeSurface(kSurfaces[m_game.Below(std::size(kSurfaces))]); }

    void LoseSurface() {
        // Sends the event by which SDL reports a lost graphics device. If polling then asks for a
        // new surface, the game gets one of the same size.
        SDL_Event lost{SDL_RENDER_DEVICE_RESET};
        SDL_PushEvent(&lost);
        if (engine::window::pollEvents().newSurface) m_game.ChangeSurface(engine::windowSize());
    }

    void RebuildPlayScreen() {
        // Started as a timer, so the rebuild happens inside a later frame, as it does in the game,
        // and not between two touches.
        if (auto* const screen = m_game.Find<CBlockScene>()) screen->startTimer(&CBlockScene::OnChangeResize, 0.01f);
    }

    void DrawForReal() { m_game.Picture(); }

    void PassTime() {
        // A game in the background comes back with a chance of one in three at each event, so
        // several events can reach it while it is away.
        if (director().isInBackground() && m_game.Below(3) == 0) director().enterForeground();
        if (m_game.Below(2) == 0) engine::dialogs::dismissAll();

        int const roll = m_game.Below(100);
        // Of 100 draws, 45 pass no time, 45 run one frame, 7 run a single frame of up to 0.25 s,
        // and 3 run up to 29 frames at once.
        if (roll < 45) return;  // Several events in one frame.
        if (roll < 90) return m_game.Step();
        if (roll < 97) return m_game.Step(1, m_game.Below(251) / 1000.f);
        m_game.Step(m_game.Below(30));
    }

    // The weights are per mille and add up to 1000, the range of the roll. A changed weight has to
    // be balanced by another, or some rolls do nothing or some acts lose their share.
    static constexpr std::pair<int, void (Monkey::*)()> kActs[] = {
        {200, &Monkey::OneFinger<Phase::kBegan>},
        {200, &Monkey::OneFinger<Phase::kMoved>},
        {250, &Monkey::OneFinger<Phase::kEnded>},
        {50, &Monkey::OneFinger<Phase::kCancelled>},
        {50, &Monkey::WholeHand},
        {100, &Monkey::Tap},
        {100, &Monkey::RightMove},
        {6, &Monkey::Press<Key::kBack>},
        {6, &Monkey::Press<Key::kMenu>},
        {15, &Monkey::GoToBackground},
        {10, &Monkey::ChangeSurface},
        {2, &Monkey::LoseSurface},
        {10, &Monkey::RebuildPlayScreen},
        {1, &Monkey::DrawForReal},
    };

    Walker& m_game;
    std::array<Point, kFingers> m_fingers{};
    std::array<int, kScreenNames.size()> m_eventsOn{};
};

void Soak(bool hasPictures) {
    Walker game(hasPictures);
    Monkey monkey(game);
    std::optional<std::size_t> texturesOnPacks;

    // Each round starts somewhere else. The first starts on the logo, and the request for a review may come only once.
    constexpr Screen kStarts[] = {kPackEnd, kTray, kBelt, kLines, kPacks, kStart, kPraise};
    // 100,000 events would make 500 rounds. The minimum is nine: one from the logo, one for the
    // review, and seven that visit each start once, as rounds 2 to 8 give the remainders 2 to 6, 0
    // and 1.
    int const rounds = std::max<int>(SoakCount(100'000) / kEventsInRound, 2 + std::size(kStarts));
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        if (round == 1 && gcSelection.IsWriteReview()) game.GoTo(kReview);
        if (round > 1) game.GoTo(kStarts[round % std::size(kStarts)]);

        if (round > 1 && game.Where() == kPacks) {
            game.Step();
            std::size_t const bytes = engine::Texture::bytesHeld();
            // The first visit compares the value with itself and sets the measure. Later visits
            // must hold exactly as many bytes, so a texture left behind in any round between shows
            // up here.
            ASSERT_EQ(bytes, texturesOnPacks.value_or(bytes));
            texturesOnPacks = bytes;
        }

        for (int event = 0; event < kEventsInRound; ++event) monkey.Act();
        monkey.Stop();

        engine::dialogs::dismissAll();
        if (game.Where() == kPraise) game.Dismiss();  // That one was the monkey's.
        // This is what the soak is about: after the random events, ordinary moves must still lead
        // to a solved step.
        ASSERT_NO_THROW(game.GoTo(kPraise));
        game.TakeSounds();
    }

    for (std::size_t screen = 0; screen < kScreenNames.size(); ++screen) {
        // A screen that got no event would have gone untested, so that fails the run as well.
        EXPECT_GT(monkey.EventsOn(screen), 0) << kScreenNames[screen];
        std::printf("events on %s: %d\n", kScreenNames[screen], monkey.EventsOn(screen));
    }
}

TEST(BlockSoak, TheGameStaysPlayable) { Soak(/*hasPictures=*/true); }

TEST(BlockSoak, TheGameStaysPlayableWithoutPicturesAndSounds) {
    // Has to exist before the game starts and to last until it ends, so it is declared ahead of
    // the soak.
    TempPackage const emptyPackage;
    Soak(/*hasPictures=*/false);
}

}  // namespace
