#include "Library/Base/Java/Jni.h"

#include <gmock/gmock.h>

#include <thread>

#include "Engine/Log.h"
#include "Library/Base/Java/JavaText.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Jni : public testing::Test {
protected:
    struct Service {
        std::string call;  ///< As the host records it.
        bool setsFlag;
        std::function<void(char const*)> run;

        std::string Method() const { return call.substr(0, call.find('(')); }
    };

    Jni() {
        bridge.SetJavaVM(engine::javaVM());
        bridge.ClearJni();
    }

    std::vector<Service> Services() {
        auto const with = [this](auto service, auto... arguments) {
            return [=, this](char const* classPath) { std::invoke(service, bridge, classPath, arguments...); };
        };
        return {
            {"DashBoard()", true, with(&CJni::Dashboard)},
            {"Achievement()", true, with(&CJni::Achievement)},
            {"Leaderboard()", true, with(&CJni::Leaderboard)},
            {"SetAchivement(1, -2)", false, with(&CJni::SetAchivement, 1, -2)},
            {"SetLeaderboard(3, 2147483647)", false, with(&CJni::SetLeaderboard, 3, 2147483647)},
            {"SetLeaderboards(4, 5, 6)", false, with(&CJni::SetLeaderboards, 4, 5, 6)},
            {"LoadFile(name)", false, with(&CJni::LoadFile, "name", std::ref(answer))},
            {"SaveFile(name, content)", false, with(&CJni::SaveFile, "name", "content")},
            {"ShowDialog(title, 가)", false, with(&CJni::ShowDialog, "title", "\xB0\xA1")},
            {"ShowDialogEnd(Notice, EXIT!)", false, with(&CJni::ShowDialogEnd, "Notice", "EXIT!")},
            {"GameType()", false, with(&CJni::GameType, std::ref(answer))},
            {"PortraitOrLandscape(true)", true, with(&CJni::PortraitOrLandscape, true)},
            {"Portrait()", true, with(&CJni::Portrait)},
            {"Landscape()", true, with(&CJni::Landscape)},
            {"ChangeMultiTouch(false)", true, with(&CJni::ChangeMultiTouch, false)},
            {"FlurryStart(key)", false, with(&CJni::FlurryStart, "key")},
            {"FlurryEnd()", false, with(&CJni::FlurryEnd)},
            {"MakeAd(10, unit)", true, with(&CJni::MakeAd, 10, "unit")},
            {"ClearAd()", true, with(&CJni::ClearAd)},
            {"ShowAd(12, unit)", true, with(&CJni::ShowAd, 12, "unit")},
            {"HideAd()", true, with(&CJni::HideAd)},
            {"OpenPackageLink(a.b)", false, with(&CJni::OpenPackageLink, "a.b")},
            {"OpenPackageLinkOwn()", false, with(&CJni::OpenPackageLinkOwn)},
            {"ShowTnkFactory()", false, with(&CJni::ShowTnkFactory, "")},
            {"PointTnkFactory()", false, with(&CJni::PointTnkFactory)},
            {"IsShowTnkFactory()", false, with(&CJni::IsShowTnkFactory)},
            {"PurchaseTnkFactory(7, )", false, with(&CJni::PurchaseTnkFactory, 7, "")},
            {"AllPointTnkFactory()", false, with(&CJni::AllPointTnkFactory)},
            {"AllInstallTnkFactory()", false, with(&CJni::AllInstallTnkFactory)},
            {"ShowAdfresca()", false, with(&CJni::ShowAdfresca)},
            {"HideAdfresca()", false, with(&CJni::HideAdfresca)},
        };
    }

    std::vector<std::string> TakeLog() {
        auto const texts = log.texts();
        log.clear();
        return texts;
    }

    JavaHost host;
    CJni& bridge = *CJni::pcJni();
    engine::LogRecorder log;
    char const* const activity = engine::activityClass;
    std::string const activityType = std::string("L") + activity + ';';
    std::string answer = "preset";
};

}  // namespace

TEST_F(Jni, EveryServiceReachesTheHostWithItsArguments) {
    for (auto const& service : Services()) {
        bridge.ClearJni();
        service.run(activity);
        EXPECT_THAT(host.TakeCalls(), ElementsAre(service.call));
        EXPECT_EQ(bridge.IsJni(), service.setsFlag) << service.call;
    }
    EXPECT_THAT(TakeLog(), IsEmpty());

    bridge.HideAd(activity);
    bridge.FlurryEnd(activity);
    bridge.HideAd("no/Such");
    EXPECT_TRUE(bridge.IsJni());
}

TEST_F(Jni, AThrowingServiceIsDescribedAndCountsAsMade) {
    host.SetAnswer("never returned");
    host.SetThrowing(true);
    for (auto const& service : Services()) {
        bridge.ClearJni();
        testing::internal::CaptureStderr();
        service.run(activity);
        EXPECT_THAT(testing::internal::GetCapturedStderr(),
                    HasSubstr("IllegalStateException: " + service.Method() + "\n\tat "));
        EXPECT_FALSE(host.Env()->ExceptionCheck());
        EXPECT_THAT(TakeLog(), ElementsAre("Exception in host method " + service.Method()));
        EXPECT_EQ(bridge.IsJni(), service.setsFlag) << service.call;
    }
    EXPECT_EQ(answer, "preset");
}

TEST_F(Jni, AMissingServiceCostsOneLine) {
    for (auto const& service : Services()) {
        service.run("java/lang/Object");
        service.run("no/Such");
        EXPECT_THAT(TakeLog(), ElementsAre("Failed to find static method id of " + service.Method(),
                                           "Failed to find class of no/Such"));
    }
    EXPECT_FALSE(bridge.IsJni());
    EXPECT_EQ(answer, "preset");
}

TEST_F(Jni, GuardedServicesCallNothing) {
    bridge.FlurryStart(activity, "");
    bridge.MakeAd(activity, 10, "");
    bridge.ShowAd(activity, 10, "");
    bridge.OpenPackageLink(activity, "");
    bridge.SaveFile(activity, "name", "");
    bridge.SaveFile(activity, nullptr, "content");
    bridge.LoadFile(activity, nullptr, answer);
    EXPECT_THAT(host.TakeCalls(), IsEmpty());
    EXPECT_THAT(TakeLog(), IsEmpty());
    EXPECT_FALSE(bridge.IsJni());
}

TEST_F(Jni, OnlyATextReplacesTheAnswer) {
    EXPECT_FALSE(bridge.GameType(activity, answer));
    bridge.LoadFile(activity, "", answer);
    EXPECT_EQ(answer, "preset");
    EXPECT_THAT(host.TakeCalls(), ElementsAre("GameType()", "LoadFile()"));

    host.SetAnswer("파일");
    bridge.LoadFile(activity, "name", answer);
    EXPECT_EQ(answer, "파일");
    host.SetAnswer("");
    EXPECT_TRUE(bridge.GameType(activity, answer));
    EXPECT_EQ(answer, "");
    EXPECT_EQ(bridge.jstring2string(nullptr), "-");
}

TEST_F(Jni, DamagedTextsGoToTheHostAndBack) {
    std::mt19937 random(SoakSeed());
    for (int round = 0; round < SoakCount(10'000); ++round) {
        std::string const text = DamagedText("gametype=15|가나 \U0001F600|language=0", random);
        bridge.ShowTnkFactory(activity, text);
        ASSERT_THAT(host.TakeCalls(), ElementsAre("ShowTnkFactory(" + ToJavaText(text) + ')'));

        host.SetAnswer(text);
        ASSERT_TRUE(bridge.GameType(activity, answer));
        ASSERT_EQ(answer, ToJavaText(text));
        host.TakeCalls();
    }
}

TEST_F(Jni, AFailedLookupLeavesTheRecordUnchanged) {
    tagJniMethodInfo info;
    EXPECT_FALSE(bridge.GetStaticMethodInfo(info, activity, "HideAd", "(I)V"));
    EXPECT_FALSE(bridge.GetMethodInfo(info, activity, "HideAd", "()V"));
    EXPECT_EQ(bridge.getMethodID(activity, "Missing", "()V"), nullptr);
    EXPECT_EQ(bridge.getMethodID("no/Such", "HideAd", "()V"), nullptr);
    EXPECT_TRUE(!info.env && !info.classID && !info.methodID);
    EXPECT_THAT(TakeLog(),
                ElementsAre("Failed to find static method id of HideAd", "Failed to find method id of HideAd",
                            "get method id of Missing error", "Failed to find class of no/Such"));

    ASSERT_TRUE(bridge.GetMethodInfo(info, "java/lang/String", "length", "()I"));
    EXPECT_EQ(info.env->CallIntMethod(host.Text("four"), info.methodID), 4);
}

TEST_F(Jni, NeverAttachesAThread) {
    jstring text = host.Text("text");
    std::thread([&] {
        bridge.Dashboard(activity);
        EXPECT_EQ(bridge.jstring2string(text), "");
        void* env = nullptr;
        EXPECT_EQ(engine::javaVM()->GetEnv(&env, JNI_VERSION_1_4), JNI_EDETACHED);
    }).join();

    auto const* noEnvironment = "Failed to get the environment using GetEnv()";
    EXPECT_THAT(TakeLog(), ElementsAre(noEnvironment, noEnvironment, "Jnijstring2string"));
    EXPECT_FALSE(bridge.IsJni());
}

TEST_F(Jni, FetchesTheActivityObject) {
    bridge.SetJavaVM(nullptr);
    EXPECT_FALSE(bridge.SetJni(nullptr, activity, activityType.c_str()));
    EXPECT_TRUE(bridge.SetJni(host.Env(), activity, activityType.c_str()));
    EXPECT_EQ(CJni::m_pJavaVM, engine::javaVM());

    jclass owner = bridge.GetClassID(activity);
    host.Env()->SetStaticObjectField(owner, host.Env()->GetStaticFieldID(owner, "m_Activity", activityType.c_str()),
                                     nullptr);
    EXPECT_FALSE(bridge.CreateJni(activity, activityType.c_str()));
    EXPECT_FALSE(bridge.CreateObject(activity, "I"));
    EXPECT_FALSE(bridge.CreateObject("no/Such", "I"));
    EXPECT_THAT(TakeLog(),
                ElementsAre("Error Unable to get activity object m_Activity",
                            "Error Unable to get activity field m_Activity I, 0", "Error FindClass no/Such"));
}

TEST_F(Jni, UnregistersTheNativesOfTheClassItKeptBeyondTheNativeCall) {
    JNIEnv* env = host.Env();
    env->PushLocalFrame(4);
    jmethodID hasEnded = bridge.getMethodID(engine::rendererClass, "nativeHasEnded", "()Z");
    env->PopLocalFrame(nullptr);

    auto const isBound = [&] {
        env->CallStaticBooleanMethod(bridge.GetClassID(engine::rendererClass), hasEnded);
        bool const threw = env->ExceptionCheck();
        env->ExceptionClear();
        return !threw;
    };
    std::thread([&] { bridge.DelObject(); }).join();
    EXPECT_TRUE(isBound());
    bridge.DelObject();
    EXPECT_FALSE(isBound());
    JNI_OnLoad(engine::javaVM(), nullptr);
}
