#pragma once

#include <initializer_list>
#include <string>

#include "Engine/JavaVM.h"

/// The host's Java classes, and how native functions are bound to them. Their package is a setting of the build
/// (TUMBLETOP_JAVA_PACKAGE), so no function is bound by its exported name.
namespace engine {

/// JNI class paths.
extern char const* const activityClass;  ///< Ends in "tumbletop/tumbletop"; holds the host services.
extern char const* const rendererClass;
extern char const* const utilityClass;
extern char const* const windowClass;

/// A static native method of a Java class and the function behind it.
struct NativeMethod {
    template <class Result, class... Arguments>
    NativeMethod(char const* name, char const* signature, Result (*function)(JNIEnv*, jclass, Arguments...))
        : name(name), signature(signature), function(reinterpret_cast<void*>(function)) {}

    char const* name;
    char const* signature;
    void* function;
};

/// False, with a line in the log, when the class or one of the methods is missing.
bool registerNatives(JNIEnv* env, char const* classPath, std::initializer_list<NativeMethod> methods);

/// The string's characters in modified UTF-8; none for null.
std::string fromJavaString(JNIEnv* env, jstring text);

}  // namespace engine
