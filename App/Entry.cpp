// Where the Java host enters the library. Every call comes on its render thread.

#include <jni.h>

#include <string>
#include <string_view>

#include "App/GameApplication.h"
#include "App/Hub/Selection.h"
#include "Engine/HostClasses.h"
#include "Engine/HostEntry.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Java/Jni.h"

namespace {

/// The name by which JNI knows a native method, for the log.
std::string NativeName(std::string_view classPath, char const* method) {
    // Builds the name as JNI mangles it: a slash becomes an underscore, and an underscore in the
    // path becomes "_1". So "a/b_c" with "nativeInit" gives "Java_a_b_1c_nativeInit". The method
    // name is appended as it is, so it must not contain an underscore itself.
    std::string name = "Java_";
    for (char const c : classPath) {
        name += c == '/' ? '_' : c;
        if (c == '_') name += '1';
    }
    return name + "_" + method;
}

void NativeInit(JNIEnv*, jclass, jint width, jint height) {
    GameApplication::StartRenderer({static_cast<float>(width), static_cast<float>(height)});
}

/// A state call may come before the start-up, when the bridge has no virtual machine to read strings with yet.
std::string StateText(JNIEnv* env, jstring text) {
    return text ? engine::fromJavaString(env, text) : CJni::pcJni()->jstring2string(nullptr);
}

// The class path is a template argument because JNI calls a plain function, which can't carry data
// of its own. Each host class thus gets its own instance, and the log tells which class called.
template <char const* const& classPath>
jint NativeSetState(JNIEnv* env, jclass, jint id, jstring javaText) {
    std::string const text = StateText(env, javaText);
    ErrorLog::Write_Platform("%s %d = %s", NativeName(classPath, "nativeSetState").c_str(), id, text.c_str());
    // The value is 0 here; otherwise the message is the same as that of nativeSetStateMessage.
    return CJni::pcJni()->SendDStringMessage(id, 0, text);
}

template <char const* const& classPath>
jint NativeSetStateMessage(JNIEnv* env, jclass, jint id, jint value, jstring javaText) {
    std::string const text = StateText(env, javaText);
    ErrorLog::Write_Platform("%s %d = %d = %s", NativeName(classPath, "nativeSetStateMessage").c_str(), id, value,
                             text.c_str());
    return CJni::pcJni()->SendDStringMessage(id, value, text);
}

jboolean NativeInitializeSelection(JNIEnv*, jclass) {
    ErrorLog::Write_Platform("%s", NativeName(engine::activityClass, "nativeInitializeSelection").c_str());
    return gcSelection.InitializeSelection();
}

template <char const* const& classPath>
bool BindStateCalls(JNIEnv* env) {
    // The signatures must agree with the C++ parameters after env and class. JNI compares them
    // with the Java declaration, but can't compare them with the function behind the pointer.
    return engine::registerNatives(
        env, classPath,
        {
            {"nativeSetState", "(ILjava/lang/String;)I", &NativeSetState<classPath>},
            {"nativeSetStateMessage", "(IILjava/lang/String;)I", &NativeSetStateMessage<classPath>},
        });
}

bool Bind(JNIEnv* env) {
    using namespace engine;
    // The chain stops at the first class that fails, and the ones after it stay unbound.
    return registerNatives(env, rendererClass, {{"nativeInit", "(II)V", NativeInit}}) &&
           registerNatives(env, activityClass, {{"nativeInitializeSelection", "()Z", NativeInitializeSelection}}) &&
           BindStateCalls<activityClass>(env) && BindStateCalls<utilityClass>(env);
}

}  // namespace

extern "C" JNIEXPORT jint JNI_OnLoad(JavaVM* vm, void*) {
    JNIEnv* const env = engine::attachToHost(vm);
    // Without an environment nothing is bound. JNI_ERR makes the virtual machine refuse the
    // library, so the Java side learns of a failed binding at load time and not at its first
    // native call.
    return env && Bind(env) ? JNI_VERSION_1_4 : JNI_ERR;
}
