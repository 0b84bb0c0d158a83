/*
 * Binds native functions to the host's Java classes over JNI and copies Java strings into
 * std::string. The class paths are joined at compile time from JAVA_PACKAGE_PATH. Failures are
 * reported by a false result or an empty string, and the Java exception behind them is cleared,
 * since most JNI calls aren't allowed while one is pending.
 */
#include "Engine/HostClasses.h"

#include <jni.h>

#include <vector>

#include "Engine/Log.h"

namespace engine {

char const* const activityClass = JAVA_PACKAGE_PATH "/tumbletop/tumbletop";
char const* const rendererClass = JAVA_PACKAGE_PATH "/engine/Renderer";
char const* const utilityClass = JAVA_PACKAGE_PATH "/engine/Utility";
char const* const windowClass = JAVA_PACKAGE_PATH "/engine/Window";

bool registerNatives(JNIEnv* env, char const* classPath, std::initializer_list<NativeMethod> methods) {
    std::vector<JNINativeMethod> table;
    for (auto const& method : methods) {
        // JNI declares these fields without const, hence the casts.
        table.push_back({const_cast<char*>(method.name), const_cast<char*>(method.signature), method.function});
    }
    jclass owner = env->FindClass(classPath);
    bool const registered =
        owner && env->RegisterNatives(owner, table.data(), static_cast<jint>(table.size())) == JNI_OK;
    if (!registered) {
        env->ExceptionDescribe();  // Clears it too.
        log(kLogError, kLogTag, std::string("can't register the native methods of ") + classPath);
    }
    env->DeleteLocalRef(owner);
    return registered;
}

std::string fromJavaString(JNIEnv* env, jstring text) {
    char const* characters = text ? env->GetStringUTFChars(text, nullptr) : nullptr;
    if (!characters) {
        env->ExceptionClear();  // The machine may have run out of memory.
        return {};
    }
    // Copied before the release, which ends the life of the characters. Modified UTF-8 writes a
    // zero character as two bytes, so the copy doesn't stop early.
    std::string result = characters;
    env->ReleaseStringUTFChars(text, characters);
    return result;
}

}  // namespace engine
