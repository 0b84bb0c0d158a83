/*
 * Runs the desktop host's Java side in a virtual machine inside the test and calls it through the
 * same bridge that the game uses. Settings go in as program arguments or system properties, and
 * results come back through the bridge, the engine's state, the files written or the recorded log.
 * System properties and the current folder belong to the whole process, so tests that change them
 * affect later ones unless they are reset. The tests cover start and refusal, turning the window,
 * dialogs, text files and services that the host doesn't offer.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "Engine/Application.h"
#include "Engine/Dialog.h"
#include "Engine/Director.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Engine/Window.h"
#include "Library/Base/Java/Jni.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/TempFolder.h"

namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;

/// Notes whether the director had already ended when it was told to save.
struct SavingApplication : engine::Application {
    bool launched() override { return true; }
    void enteredBackground() override { endedAtSave.push_back(engine::director().hasEnded()); }
    void enteringForeground() override {}

    // Gets one entry for each save, so its length also tells how often the application was told to
    // save.
    std::vector<bool> endedAtSave;
};

class DesktopHost : public testing::Test {
protected:
    // Clears the package property because it outlives a test: one test sets it to a folder,
    // another to a name that doesn't exist.
    DesktopHost() {
        bridge.SetJavaVM(engine::javaVM());
        host.Call<jobject>("java/lang/System", "clearProperty", "(Ljava/lang/String;)Ljava/lang/String;",
                           host.Text("tumbletop.package"));
    }

    /// Runs the host's whole program, for three frames.
    void RunMain(std::vector<std::string> const& arguments) {
        SetProperty("tumbletop.frames", "3");
        host.Call(activity, "main", "([Ljava/lang/String;)V", ArrayOf(arguments));
    }

    /// What the host says when it refuses to start with such arguments; empty when it doesn't.
    std::string Refusal(std::vector<std::string> const& arguments) {
        std::string options = activity, refusal;
        // Swaps the last part of the activity's class path, so that "a/b/Main" would become
        // "a/b/Options"; both classes must therefore stay in one package.
        options.replace(options.rfind('/') + 1, options.npos, "Options");
        JNIEnv* env = host.Env();
        // The frame frees the local references made below in one go; the refusal survives because
        // it is copied into a std::string before the pop.
        env->PushLocalFrame(16);
        jclass const type = env->FindClass(options.c_str());
        jmethodID const read = env->GetStaticMethodID(type, "read", ("([Ljava/lang/String;)L" + options + ";").c_str());
        env->CallStaticObjectMethod(type, read, ArrayOf(arguments));
        if (jthrowable const reason = env->ExceptionOccurred()) {
            // JNI forbids most calls while an exception is pending, so it is cleared before
            // valueOf runs. The text then also holds what toString puts around the message, which
            // is why the tests look for substrings.
            env->ExceptionClear();
            refusal = engine::fromJavaString(
                env, static_cast<jstring>(host.Call<jobject>("java/lang/String", "valueOf",
                                                             "(Ljava/lang/Object;)Ljava/lang/String;", reason)));
        }
        env->PopLocalFrame(nullptr);
        return refusal;
    }

    jobjectArray ArrayOf(std::vector<std::string> const& texts) {
        JNIEnv* env = host.Env();
        // The elements start as null and are filled in order; no texts give an empty array, not
        // null.
        jobjectArray array = env->NewObjectArray(std::ssize(texts), env->FindClass("java/lang/String"), nullptr);
        for (int i = 0; i < std::ssize(texts); ++i) env->SetObjectArrayElement(array, i, host.Text(texts[i]));
        return array;
    }

    void SetProperty(char const* name, std::string const& value) {
        host.Call<jobject>("java/lang/System", "setProperty",
                           "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;", host.Text(name),
                           host.Text(value));
    }

    std::string GameType() {
        std::string settings;
        bridge.GameType(activity, settings);
        return settings;
    }

    std::string LoadFile(char const* name) {
        // A load that leaves the string alone is thus told apart from one that finds an empty
        // file.
        std::string content = "none";
        bridge.LoadFile(activity, name, content);
        return content;
    }

    JavaHost host{JavaHost::kDesktop};
    CJni& bridge = *CJni::pcJni();
    engine::LogRecorder log;
    char const* const activity = engine::activityClass;
};

}  // namespace

TEST_F(DesktopHost, RunsItsFramesAndEndsWithTheBlockGameAsItsDefault) {
    RunMain({});
    // Main has returned by now, and must have closed its window itself.
    EXPECT_FALSE(engine::window::isOpen());
    EXPECT_EQ(GameType(), "gametype=15|language=0|equipmenttype=0|testtype=0");
}

TEST_F(DesktopHost, PassesItsSettingsOn) {
    std::string const package = std::filesystem::absolute("Resources");
    SetProperty("tumbletop.package", package);
    RunMain({"gametype=0|language=1"});
    EXPECT_EQ(GameType(), "gametype=0|language=1");
    EXPECT_EQ(engine::packagePath("a.png"), package + "/a.png");
}

TEST_F(DesktopHost, RefusesWhatIsNoSettingsText) {
    // An empty text counts as settings too and is accepted.
    for (char const* text : {"gametype=4", "gametype=15|language=0|equipmenttype=0|testtype=2", ""}) {
        EXPECT_EQ(Refusal({text}), "");
    }
    // Each is wrong in its own way: a bare number, an option, a name without a value, a word for a
    // number, digits with a tail, an unknown name and a bar with nothing after it.
    for (char const* text : {"4", "--help", "gametype", "gametype=abc", "gametype=4x", "game=4", "gametype=4|"}) {
        EXPECT_THAT(Refusal({text}), HasSubstr("give the settings as one text, as in 'gametype=15|")) << text;
    }
    // The first of these is accepted alone above, so it is the second argument that is refused.
    EXPECT_THAT(Refusal({"gametype=4", "language=1"}), HasSubstr("as one text"));
}

TEST_F(DesktopHost, FindsItsPicturesFromAnyFolderOrSaysThatTheyAreMissing) {
    auto const root = std::filesystem::current_path();
    // Declared before the folder is entered and left before it is destroyed, so that the process
    // never stands in a removed folder.
    TempFolder const elsewhere;
    std::filesystem::current_path(elsewhere.Path());
    RunMain({});
    EXPECT_TRUE(std::filesystem::exists(engine::packagePath("block/icon.png"))) << engine::packagePath("");
    SetProperty("tumbletop.package", "nowhere");
    EXPECT_THAT(Refusal({}), HasSubstr("there is no folder nowhere"));
    // Reached even after a failed check, because EXPECT doesn't leave the test; an ASSERT above
    // would strand the later tests in the wrong folder.
    std::filesystem::current_path(root);
}

TEST_F(DesktopHost, TurnsTheFrameBeforeTheCallReturns) {
    ASSERT_TRUE(engine::window::open("Test", 300, 200));
    engine::view().setFrameSize({300, 200});
    bridge.Portrait(activity);
    bridge.PortraitOrLandscape(activity, true);
    // No frame runs between the calls and this check, so the turn must already be done. The second
    // call asks for portrait again and must not turn the frame back.
    EXPECT_EQ(engine::windowSize(), engine::Size(200, 300));
    bridge.Landscape(activity);
    EXPECT_EQ(engine::windowSize(), engine::Size(300, 200));
}

TEST_F(DesktopHost, OnlyOkInTheExitDialogSavesAndEnds) {
    SavingApplication application;
    application.run();
    bridge.ShowDialog(activity, "Title", "안녕");
    bridge.ShowDialogEnd(activity, "Notice", "Do you want to EXIT!");
    bridge.ShowDialogEnd(activity, "Notice", "Do you want to EXIT!");
    ASSERT_EQ(engine::dialogs::open().size(), 3u);
    EXPECT_EQ(engine::dialogs::open()[0].text, "안녕");
    // An empty caption stands for a dialog without a Cancel button, as the plain message has.
    EXPECT_EQ(engine::dialogs::open()[0].cancelCaption, "");
    EXPECT_EQ(engine::dialogs::open()[1].title, "Notice");

    // Answers go to the oldest dialog first: OK closes the message, Cancel the first exit
    // question, and neither ends anything. Only the third answer, OK to the second exit question,
    // does.
    engine::dialogs::answer(true);
    engine::dialogs::answer(false);
    EXPECT_FALSE(engine::director().hasEnded());
    engine::dialogs::answer(true);
    EXPECT_TRUE(host.Call<jboolean>(engine::rendererClass, "nativeHasEnded", "()Z"));
    // Exactly one save, made while the director was still running; saving after the end would note
    // true.
    EXPECT_THAT(application.endedAtSave, ElementsAre(false));
}

TEST_F(DesktopHost, KeepsTextFiles) {
    EXPECT_EQ(LoadFile("notes.txt"), "none");
    bridge.SaveFile(activity, "notes.txt", "a longer first text");
    // Shorter than the first text, so any rest of that one would show if the file weren't cut. The
    // line end must come back byte for byte.
    bridge.SaveFile(activity, "notes.txt", "둘째\r\n");
    EXPECT_EQ(LoadFile("notes.txt"), "둘째\r\n");
    EXPECT_EQ(ReadFile(engine::writablePath() + "host/notes.txt"), "둘째\r\n");
    EXPECT_THAT(log.texts(), ElementsAre());
}

TEST_F(DesktopHost, NoFileNameLeavesItsFolder) {
    std::string const record = engine::writablePath() + "record.dat";
    WriteFile(record, "kept");
    // Without the folder, "../record.dat" could fail merely because its path doesn't resolve, and
    // the test would prove nothing.
    bridge.SaveFile(activity, "inside", "so that the folder exists");
    // These lead to the parent folder, to an absolute path, to a folder itself or to no name at
    // all.
    for (char const* name : {"../record.dat", record.c_str(), "..", ".", ""}) {
        bridge.SaveFile(activity, name, "overwritten");
        EXPECT_EQ(LoadFile(name), "none") << name;
    }
    EXPECT_EQ(ReadFile(record), "kept");
    // Five names, each refused once on saving and once on loading.
    EXPECT_EQ(log.texts().size(), 10u);
    EXPECT_THAT(log.texts(), Each(HasSubstr("not a plain file name")));
}

TEST_F(DesktopHost, APhonesServiceCostsOneLineWithoutItsSecrets) {
    RunMain({});
    // Drops what the run itself logged, so that the count below covers the services alone.
    log.clear();
    // The loop deduces one member pointer type from the list, so only services with the same
    // signature can share it; hence the separate groups.
    for (auto service :
         {&CJni::Dashboard, &CJni::Achievement, &CJni::Leaderboard, &CJni::FlurryEnd, &CJni::ClearAd, &CJni::HideAd,
          &CJni::OpenPackageLinkOwn, &CJni::PointTnkFactory, &CJni::IsShowTnkFactory, &CJni::AllPointTnkFactory,
          &CJni::AllInstallTnkFactory, &CJni::ShowAdfresca, &CJni::HideAdfresca}) {
        std::invoke(service, bridge, activity);
    }
    for (auto service : {&CJni::FlurryStart, &CJni::OpenPackageLink, &CJni::ShowTnkFactory})
        std::invoke(service, bridge, activity, "secret");
    for (auto service : {&CJni::MakeAd, &CJni::ShowAd, &CJni::PurchaseTnkFactory})
        std::invoke(service, bridge, activity, 1, "secret");
    for (auto service : {&CJni::SetAchivement, &CJni::SetLeaderboard}) std::invoke(service, bridge, activity, 1, 2);
    bridge.SetLeaderboards(activity, 1, 2, 3);
    bridge.ChangeMultiTouch(activity, true);

    // 13 + 3 + 3 + 2 services from the lists and the two single calls. A service added above
    // raises this number.
    EXPECT_EQ(log.texts().size(), 23u);
    // The pattern has to match the whole line, so an argument written after the name would fail
    // it.
    EXPECT_THAT(log.texts(), Each(testing::MatchesRegex("[A-Za-z]+: this host has no such service")));
}
