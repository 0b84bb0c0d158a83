#pragma once

#include <jni.h>

#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "Engine/HostClasses.h"

/// A real Java machine with a host in it, and the library loaded (JNI_OnLoad has run). The bridge does not know the
/// machine yet: that is the application's business, or `CJni::pcJni()->SetJavaVM(engine::javaVM())`.
///
///     JavaHost host;
///     host.SetAnswer("gametype=15|language=0");
///     host.Start(960, 640);
///     engine::director().frame(1 / 60.f);
///     EXPECT_THAT(host.TakeCalls(), Contains("Landscape()"));
///
/// The machine checks every JNI call; a complaint of it, or an exception that reaches the test, fails the test. A
/// process has one machine for good, so all hosts of a process are of one kind.
class JavaHost {
public:
    enum Kind {
        kRecording,  ///< Its services record their calls, and do nothing else but turn the window.
        kDesktop,    ///< The host that users run.
    };

    explicit JavaHost(Kind kind = kRecording);
    /// Closes the window, if one is open.
    ~JavaHost();
    JavaHost(JavaHost const&) = delete;
    JavaHost& operator=(JavaHost const&) = delete;

    JNIEnv* Env() const { return m_env; }

    // The recording host

    /// What GameType and LoadFile return. Null at first.
    void SetAnswer(std::optional<std::string> const& text);
    /// While on, every service throws after it has recorded its call.
    void SetThrowing(bool on);
    /// The calls since the last time, each as in "ShowAd(10, unit)".
    std::vector<std::string> TakeCalls();

    // The library's native functions, called from Java

    /// Opens the window and starts the renderer.
    void Start(int width = 960, int height = 640);
    void Init(int width, int height) { Call(engine::rendererClass, "nativeInit", "(II)V", width, height); }
    /// With the time that has really passed.
    void Frame() { Call(engine::rendererClass, "nativeFrame", "()V"); }
    void Pause() { Call(engine::rendererClass, "nativePause", "()V"); }
    void Resume() { Call(engine::rendererClass, "nativeResume", "()V"); }
    int SetState(int id, std::string const& text, char const* owner = engine::activityClass) {
        return Call<jint>(owner, "nativeSetState", "(ILjava/lang/String;)I", id, Text(text));
    }
    int SetStateMessage(int id, int value, std::string const& text, char const* owner = engine::activityClass) {
        return Call<jint>(owner, "nativeSetStateMessage", "(IILjava/lang/String;)I", id, value, Text(text));
    }
    bool InitializeSelection() { return Call<jboolean>(engine::activityClass, "nativeInitializeSelection", "()Z"); }

    /// Any static method that returns void, jint, jboolean or jobject.
    template <class Result = void, class... Arguments>
    Result Call(char const* classPath, char const* name, char const* signature, Arguments... arguments) {
        StaticMethod const method(m_env, classPath, name, signature);
        if constexpr (std::is_same_v<Result, jint>) {
            return m_env->CallStaticIntMethod(method.owner, method.id, arguments...);
        } else if constexpr (std::is_same_v<Result, jboolean>) {
            return m_env->CallStaticBooleanMethod(method.owner, method.id, arguments...);
        } else if constexpr (std::is_same_v<Result, jobject>) {
            return m_env->CallStaticObjectMethod(method.owner, method.id, arguments...);
        } else {
            return m_env->CallStaticVoidMethod(method.owner, method.id, arguments...);
        }
    }

    /// A Java string that lives as long as this object.
    jstring Text(std::string const& text);

private:
    /// Looks a method up, and at its end checks that the call threw nothing.
    struct StaticMethod {
        StaticMethod(JNIEnv* env, char const* classPath, char const* name, char const* signature);
        ~StaticMethod();

        JNIEnv* env;
        jclass owner;
        jmethodID id;
    };

    JNIEnv* m_env;
    std::vector<jobject> m_texts;
};
