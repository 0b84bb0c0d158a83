// The application as its host sees it: a real Java machine, and the library's native functions.

#include <SDL_events.h>
#include <gmock/gmock.h>

#include <cstdlib>

#include "App/Game.h"
#include "App/Hub/SceneTemp.h"
#include "App/Hub/Selection.h"
#include "Engine/Audio.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Engine/Notices.h"
#include "Games/Block/BlockResources.h"
#include "Library/Base/Java/Jni.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/RenewHub.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/SpyPlay.h"
#include "Tests/Support/Stage.h"
#include "Used/GameData.h"
#include "Used/ResourceManager.h"
#include "Used/SoundManager.h"

namespace {

using engine::director;
using std::string;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

/// A scene, as far as the hub is concerned.
struct Listener : CBase {
    Listener() { gcSelection.SetBase(this); }
    // gcSelection outlives the listener, so the listener signs off before it goes; otherwise the
    // next message would reach a dead object.
    ~Listener() override { gcSelection.DropDelegate(this); }
    // Keeps the text alone. Tests tell messages apart by their texts, so each message sent needs
    // one of its own.
    int StringMessage(unsigned, unsigned, int, int, string text) override {
        texts.push_back(text);
        return 0;
    }

    std::vector<string> texts;
};

// The constructor only renews the hub. A test calls `Launch` itself, since some must first make
// the host throw, set the language or send messages.
class Entry : public testing::Test {
protected:
    Entry() { RenewHub(); }

    // The answer comes before `Init`, during which the host is asked for its settings. The step
    // afterwards runs the first frame.
    void Launch(std::optional<string> const& settings, int width = 480, int height = 800) {
        host.SetAnswer(settings);
        stage.emplace(width, height);
        host.Init(width, height);
        stage->Step();
    }

    // Members go in reverse order, so the stage and the host are gone before the game that
    // gcSelection.m_pPlay may still point to.
    SpyPlay game;
    JavaHost host;
    engine::LogRecorder log;
    std::optional<Stage> stage;
};

struct SettingsCase {
    char const* name;
    std::optional<string> text;
    int game, equipment, test;
};

// GoogleTest finds this by its name and prints the case's name instead of its contents, which for
// Junk run to over 5000 characters.
void PrintTo(SettingsCase const& settings, std::ostream* out) { *out << settings.name; }

class EntrySettings : public Entry, public testing::WithParamInterface<SettingsCase> {};

}  // namespace

TEST_P(EntrySettings, LeadToAFirstScene) {
    Launch(GetParam().text);
    EXPECT_EQ(gcSelection.m_nGameType, GetParam().game);
    EXPECT_EQ(gcSelection.m_nEquipmentType, GetParam().equipment);
    EXPECT_EQ(gcSelection.m_nTestType, GetParam().test);
    ASSERT_NE(director().scene(), nullptr);
    EXPECT_THAT(director().scene()->children(), testing::Not(IsEmpty()));
    // The block game may open another scene, so it is held to CSceneTemp only when `IsTestShow`
    // says so. Other numbers must lead there, even -7.
    if (GetParam().game != SELECTIONTYPE_BLOCK || gcSelection.IsTestShow()) {
        EXPECT_NE(stage->Find<CSceneTemp>(), nullptr);
    }
    stage->Run(0.2f);
}

// 15 is what stays without a usable setting. In Repeated the empty value doesn't count and the
// next one, 25, wins over the later 3. In NoNumbers, "block" reads as 0 and "6x" as 6, so leading
// digits are enough. In Junk the pieces without a meaning are passed over, and the game type
// behind them is still found.
INSTANTIATE_TEST_SUITE_P(
    Texts, EntrySettings,
    testing::Values(SettingsCase{"None", std::nullopt, 15, 0, 0}, SettingsCase{"Empty", "", 15, 0, 0},
                    SettingsCase{"Whole", "gametype=0|language=1|equipmenttype=1|testtype=4", 0, 1, 4},
                    SettingsCase{"TestShow", "gametype=15|testtype=2", 15, 0, 2},
                    SettingsCase{"Repeated", "gametype=|gametype=25|gametype=3|GameType=4", 25, 0, 0},
                    SettingsCase{"NoNumbers", "gametype=block|equipmenttype=6x", 0, 6, 0},
                    SettingsCase{"Negative", "gametype=-7", -7, 0, 0},
                    SettingsCase{"Junk", "||=|%s%n|한글=1|" + string(5000, 'x') + "|gametype=0", 0, 0, 0}));

TEST_F(Entry, AHostThatThrowsLeavesTheDefaults) {
    // The answer holds game 0, which differs from the default, so a setting that got through after
    // all would show.
    host.SetThrowing(true);
    Launch("gametype=0", 960, 640);
    EXPECT_EQ(gcSelection.m_nGameType, SELECTIONTYPE_BLOCK);
    EXPECT_NE(director().scene(), nullptr);
}

TEST_F(Entry, TheDevicesLanguageWinsOverTheSettings) {
    // It must be set before `Launch`, where the language is settled, and is removed again because
    // the environment belongs to the whole process and later tests would see it.
    setenv("LC_ALL", "ko_KR.UTF-8", 1);
    Launch("gametype=0|language=0");
    unsetenv("LC_ALL");
    EXPECT_TRUE(gcSelection.IsHanOrEng());
}

TEST_F(Entry, TurnsAWindowThatDoesNotSuitTheDesign) {
    Launch("gametype=0", 960, 640);
    // Exactly these two calls, in this order: the game type decides which way up the screen has to
    // be. Game 0 stands upright, so 960 x 640 becomes 640 x 960, while the log keeps the size that
    // the host gave.
    EXPECT_THAT(host.TakeCalls(), ElementsAre("GameType()", testing::HasSubstr("Portrait")));
    EXPECT_EQ(gcSelection.WinSize(), CFPoint(640, 960));
    EXPECT_EQ(stage->Find<CSceneTemp>()->size(), engine::Size(640, 960));
    EXPECT_THAT(log.texts(), Contains("WindowSize 960.000000 : 640.000000"));
    EXPECT_EQ(gcResourceManager.MakeResourceName("a.png"), "fernquill/a.png");
}

TEST_F(Entry, TheBlockGameStartsWithItsFoldersNamesAndSheets) {
    Launch("gametype=15", 960, 640);
    EXPECT_EQ(gcSoundManager.MakeResourceName(blockres::kButtonSound.Path()), "block/sound/common/btn1.mp3");
    EXPECT_NE(gcResourceManager.GetImageFileFrame(blockres::kLogo.Name()), nullptr);

    // The logo's sheet is there from the start, but the pieces' sheet comes with part 8. The null
    // before it proves that loading the part makes the difference.
    EXPECT_EQ(gcResourceManager.GetImageFileFrame(blockres::PieceName(1, 0)), nullptr);
    CResourceID::LoadPListPart(8);
    EXPECT_NE(gcResourceManager.GetImageFileFrame(blockres::PieceName(1, 0)), nullptr);
}

TEST_F(Entry, ALaterRendererStartKeepsTheSceneAndTellsOnlyOfANewSize) {
    Launch("gametype=0");
    auto* const layer = stage->Find<CSceneTemp>();
    auto const before = stage->Picture();
    // Drops the calls of the launch, so that the last check sees only what the later starts ask of
    // the host: nothing.
    host.TakeCalls();
    std::vector<string> notices;
    engine::notices::observe(engine::notices::kCameToForeground, [&](engine::Ref*) { notices.push_back("back"); });
    engine::notices::observe(engine::notices::kOrientationChanged, [&](engine::Ref*) {
        // Reads the size while the notice is being delivered, so the new one must be in force
        // before anyone is told.
        notices.push_back("width " + std::to_string(static_cast<int>(engine::windowSize().width)));
    });

    // SDL reports this way that textures are lost. The same picture after the next start shows
    // that they were made anew.
    SDL_Event lost{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&lost);
    engine::window::pollEvents();
    host.Init(480, 800);
    EXPECT_THAT(notices, ElementsAre("back"));
    EXPECT_TRUE(stage->Picture().rgba == before.rgba);

    // Another size gives both notices, where the same size gave only "back".
    host.Init(800, 480);
    stage->Step();
    EXPECT_THAT(notices, ElementsAre("back", "back", "width 800"));
    ASSERT_EQ(stage->Find<CSceneTemp>(), layer);
    EXPECT_EQ(layer->size(), engine::Size(800, 480));
    EXPECT_THAT(host.TakeCalls(), IsEmpty());
}

TEST_F(Entry, TheTestSceneHearsOfNoSizeOnceItIsGone) {
    Launch("gametype=0");
    stage->Show(engine::make<engine::Scene>());
    // Without this the lines of the launch would count. The start at a new size sends a notice,
    // and an observer left behind by the replaced scene would still be called.
    log.clear();
    host.Init(800, 480);
    EXPECT_THAT(log.texts(), IsEmpty());
}

TEST_F(Entry, EveryStayInTheBackgroundSavesAndStopsTheGame) {
    Launch("gametype=0");
    // Takes the place of the launched game, so that steps and saves can be counted.
    gcSelection.m_pPlay = &game;
    engine::audio::Recorder audio;

    int const rounds = SoakCount(1000);
    for (int round = 0; round < rounds; ++round) {
        int const steps = game.steps;
        host.Pause();
        stage->Step(3);
        ASSERT_TRUE(gcSelection.m_bPause);
        ASSERT_EQ(game.steps, steps);

        // Every tenth round the renderer also starts anew while the game is paused. That must add
        // neither a save nor a request for music.
        if (round % 10 == 0) host.Init(480, 800);
        host.Resume();
        stage->Step(3);
        ASSERT_GT(game.steps, steps);
    }
    EXPECT_EQ(std::ssize(game.saves), rounds);
    EXPECT_THAT(game.saves, testing::Each(EndsWith("/test.dat")));
    using Request = engine::audio::Request;
    EXPECT_EQ(std::ranges::count(audio.requests(), Request{Request::pauseMusic}), rounds);
    EXPECT_EQ(std::ranges::count(audio.requests(), Request{Request::resumeMusic}), rounds);
    // With 1000 rounds there are 1000 pauses and 1000 resumes. A total of 2000 leaves no room for
    // another request.
    EXPECT_EQ(std::ssize(audio.requests()), 2 * rounds) << "the tune is neither stopped nor started anew";
}

TEST_F(Entry, StateMessagesCountOnlyFromTheHost) {
    Launch("gametype=0");
    Listener scene;
    host.SetStateMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, "install=1");
    host.SetStateMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, "install=2", engine::utilityClass);
    host.SetState(AD_TYPE_TNKFACTORY, "install=3");  // Its value is 0, so it carries no AD_STATE_VALUE.

    // Sends the same codes straight to gcSelection, but isn't the base that gcSelection knows, so
    // its text is logged and goes no further.
    CBase stranger;
    stranger.SetBase(&gcSelection);
    stranger.SendDStringMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, "allpoint=100");

    EXPECT_THAT(scene.texts, ElementsAre("install=1", "install=2"));
    EXPECT_THAT(log.texts(), Contains(EndsWith("_tumbletop_tumbletop_nativeSetStateMessage 4 = 512 = install=1")));
    EXPECT_THAT(log.texts(), Contains(EndsWith("_Utility_nativeSetStateMessage 4 = 512 = install=2")));
    EXPECT_THAT(log.texts(), Contains("JNI StringMessage IsBaseID true | 4 = 0[install=3]"));
    EXPECT_THAT(log.texts(), Contains("JNI StringMessage IsBaseID false | 4 = 512[allpoint=100]"));
}

TEST_F(Entry, TheHostMayCallBeforeTheRendererStarts) {
    // The percent sign must come out in the log as it is, which it wouldn't if the text were used
    // as a format.
    host.SetState(7, "100%s", engine::utilityClass);
    // `jstring{}` is a null reference, as Java may pass one; the log shows it as "-".
    host.Call<jint>(engine::activityClass, "nativeSetState", "(ILjava/lang/String;)I", 8, jstring{});
    EXPECT_THAT(log.texts(), Contains(EndsWith("nativeSetState 7 = 100%s")));
    EXPECT_THAT(log.texts(), Contains(EndsWith("nativeSetState 8 = -")));

    // Too early, it answers false, and must not spoil the real start that follows.
    EXPECT_FALSE(host.InitializeSelection());
    Launch("gametype=0");
    EXPECT_TRUE(gcSelection.IsAndroid());
    EXPECT_EQ(gcSelection.WinSize(), CFPoint(480, 800));
}

TEST_F(Entry, DestroyingTheGameEndsTheProcessUnlessTheHostIsShowingSomething) {
    // Static, because a lambda that becomes a plain function pointer can't capture a local. It is
    // set to 0 separately for when the test is repeated in one process.
    static int ends;
    ends = 0;
    // The real function would end the test program, so it is replaced before any game is
    // destroyed, and put back at the end.
    auto const realEnd = std::exchange(CGameData::pEndProcess, [] { ++ends; });
    Launch("gametype=0");

    gcSelection.OpenDashboard();
    // A temporary that is destroyed at once: its destructor is what is tested.
    CGame();
    EXPECT_EQ(ends, 0);

    // Coming back from the background means that the dashboard is closed, so the next destruction
    // counts.
    host.Pause();
    host.Resume();
    CGame();
    EXPECT_EQ(ends, 1);
    CGameData::pEndProcess = realEnd;
}
