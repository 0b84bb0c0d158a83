/*
 * Runs a Java machine inside the test process and calls static methods of the host through JNI.
 * The first JavaHost starts the machine and hands it to JNI_OnLoad; later ones share its
 * environment, and a recording host is reset each time. A JNI environment belongs to one thread,
 * so hosts have to be used on the thread that made the first.
 */
#include "Tests/Support/JavaHost.h"

#include <dlfcn.h>
#include <gtest/gtest.h>

#include <cstdarg>
#include <cstdio>
#include <filesystem>
#include <stdexcept>
#include <string_view>

#include "Library/Base/Java/JavaText.h"

namespace {

// Receives what the machine prints. With -Xcheck:jni its complaints begin with "WARNING", and such
// a text fails the running test.
jint PrintForMachine(FILE*, char const* format, va_list arguments) {
    char text[1024];
    int const length = std::vsnprintf(text, sizeof text, format, arguments);
    std::fputs(text, stderr);
    if (std::string_view(text).starts_with("WARNING")) ADD_FAILURE() << text;
    return length;
}

// Finds the file that contains JNI_OnLoad and swaps its last part: /a/b.so with "c.jar" gives
// /a/c.jar.
std::string BesideLibrary(char const* name) {
    Dl_info library{};
    dladdr(reinterpret_cast<void*>(JNI_OnLoad), &library);
    return std::filesystem::path(library.dli_fname).replace_filename(name);
}

JNIEnv* StartMachine(JavaHost::Kind kind) {
    std::string const classPath =
        "-Djava.class.path=" + BesideLibrary(kind == JavaHost::kRecording ? "recording_host.jar" : "tumbletop.jar");
    std::vector<JavaVMOption> options = {{const_cast<char*>("vfprintf"), reinterpret_cast<void*>(PrintForMachine)}};
    // Small and without threads of its own for compiling or collecting: the tests run side by side.
    for (char const* option :
         {classPath.c_str(), "-Xcheck:jni", "-Xint", "-Xmx64m", "-XX:+UseSerialGC", "-XX:-UsePerfData"}) {
        options.push_back({const_cast<char*>(option), nullptr});
    }
    // The options only point into `classPath`, which must live until the machine is created. The
    // last field, false, makes an unknown option an error.
    JavaVMInitArgs arguments{JNI_VERSION_1_8, static_cast<jint>(options.size()), options.data(), false};

    JavaVM* vm = nullptr;
    void* env = nullptr;
    if (JNI_CreateJavaVM(&vm, &env, &arguments) != JNI_OK) throw std::runtime_error("no Java machine");
    // Called by hand, as a machine does this only for libraries that it loads itself.
    if (JNI_OnLoad(vm, nullptr) != JNI_VERSION_1_4) throw std::runtime_error("the library refuses the host");
    return static_cast<JNIEnv*>(env);
}

JNIEnv* Machine(JavaHost::Kind kind) {
    // Keeps the kind of the first call: after a kRecording host, asking for kDesktop throws.
    static JavaHost::Kind const runningKind = kind;
    static JNIEnv* const env = StartMachine(kind);
    if (kind != runningKind) throw std::logic_error("another kind of host runs here: start this test by itself");
    return env;
}

void ExpectNoException(JNIEnv* env) {
    if (!env->ExceptionCheck()) return;
    // Prints the exception and also clears it, so that further JNI calls are allowed.
    env->ExceptionDescribe();
    ADD_FAILURE() << "a Java exception was pending";
}

}  // namespace

JavaHost::JavaHost(Kind kind) : m_env(Machine(kind)) {
    if (kind == kRecording) Call(engine::activityClass, "reset", "()V");
}

JavaHost::~JavaHost() {
    // Comes first, because Java methods must not be called while an exception is pending.
    ExpectNoException(m_env);
    Call(engine::windowClass, "close", "()V");
    for (jobject text : m_texts) m_env->DeleteGlobalRef(text);
}

void JavaHost::SetAnswer(std::optional<std::string> const& text) {
    // No text arrives as a Java null, which differs from an empty string.
    Call(engine::activityClass, "setAnswer", "(Ljava/lang/String;)V", text ? Text(*text) : nullptr);
}

void JavaHost::SetThrowing(bool on) { Call(engine::activityClass, "setThrowing", "(Z)V", on); }

std::vector<std::string> JavaHost::TakeCalls() {
    std::vector<std::string> calls;
    while (jobject call = Call<jobject>(engine::activityClass, "takeCall", "()Ljava/lang/String;")) {
        calls.push_back(engine::fromJavaString(m_env, static_cast<jstring>(call)));
        // Local references are otherwise freed on a return to Java, which doesn't happen in this
        // loop.
        m_env->DeleteLocalRef(call);
    }
    return calls;
}

void JavaHost::Start(int width, int height) {
    if (!Call<jboolean>(engine::windowClass, "open", "(Ljava/lang/String;II)Z", Text("Test"), width, height)) {
        throw std::runtime_error("no window");
    }
    Init(width, height);
}

jstring JavaHost::Text(std::string const& text) {
    jstring local = m_env->NewStringUTF(ToJavaText(text).c_str());
    m_texts.push_back(m_env->NewGlobalRef(local));
    m_env->DeleteLocalRef(local);
    return static_cast<jstring>(m_texts.back());
}

JavaHost::StaticMethod::StaticMethod(JNIEnv* env, char const* classPath, char const* name, char const* signature)
    : env(env), owner(env->FindClass(classPath)), id(owner ? env->GetStaticMethodID(owner, name, signature) : nullptr) {
    // A missing class leaves `id` null as well, so this one check covers both lookups.
    if (id) return;
    env->ExceptionDescribe();
    throw std::logic_error(std::string("no method ") + name + signature + " in " + classPath);
}

JavaHost::StaticMethod::~StaticMethod() {
    // Runs once the call's result is in hand, so each Call gets checked.
    ExpectNoException(env);
    env->DeleteLocalRef(owner);
}
