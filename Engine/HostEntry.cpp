/*
 * Connects the host's Java classes Renderer, Window and Utility to the engine. attachToHost() must
 * run first, since it binds the native functions; after that, Java calls them. They turn Java
 * arguments into the engine's own values and pass them on to the director, input, window, audio,
 * dialogs, files or log. They keep no state here and hold on to no Java object.
 */
#include "Engine/HostEntry.h"

#include <SDL_thread.h>
#include <jni.h>

#include <algorithm>
#include <clocale>
#include <vector>

#include "Engine/Audio.h"
#include "Engine/Dialog.h"
#include "Engine/Director.h"
#include "Engine/Files.h"
#include "Engine/HostClasses.h"
#include "Engine/Input.h"
#include "Engine/Log.h"
#include "Engine/TextField.h"
#include "Engine/Window.h"

namespace engine {
namespace {

// The class Renderer

void frame(JNIEnv*, jclass) { director().frame(); }
void pause(JNIEnv*, jclass) { director().enterBackground(); }
void resume(JNIEnv*, jclass) { director().enterForeground(); }
jboolean hasEnded(JNIEnv*, jclass) { return director().hasEnded(); }

void touches(JNIEnv* env, jclass, jint phase, jintArray ids, jfloatArray xs, jfloatArray ys) {
    using enum input::Phase;
    // The code is used as an index, so the order here must match the host's.
    constexpr input::Phase kPhases[] = {kBegan, kMoved, kEnded, kCancelled};  // By the host's TOUCH_ codes.
    // An unknown code or a missing array drops the whole report. std::ssize is signed, so the
    // comparison with a jint is a plain one.
    if (phase < 0 || phase >= std::ssize(kPhases) || !ids || !xs || !ys) return;

    std::vector<input::Finger> fingers;
    // The shortest array decides, so no read runs past an end: lengths 3, 3 and 2 give two
    // fingers.
    jsize const count = std::min({env->GetArrayLength(ids), env->GetArrayLength(xs), env->GetArrayLength(ys)});
    for (jsize i = 0; i < count; ++i) {
        jint id = 0;
        Point pixel;
        // The region calls copy into locals, so there are no array elements to release afterwards.
        env->GetIntArrayRegion(ids, i, 1, &id);
        env->GetFloatArrayRegion(xs, i, 1, &pixel.x);
        env->GetFloatArrayRegion(ys, i, 1, &pixel.y);
        fingers.push_back({id, input::fromTopLeft(pixel.x, pixel.y)});
    }
    // All fingers of a report go on in one call, not one by one.
    input::touch(kPhases[phase], fingers);
}

void key(JNIEnv*, jclass, jint code) {
    constexpr input::Key kKeys[] = {input::Key::kBack, input::Key::kMenu};  // By the host's KEY_ codes.
    // Codes without an entry in the table are ignored.
    if (code >= 0 && code < std::ssize(kKeys)) input::press(kKeys[code]);
}

void typeText(JNIEnv* env, jclass, jstring text) { input::typeText(fromJavaString(env, text)); }
void deleteBackward(JNIEnv*, jclass) { input::deleteBackward(); }

void keyboard(JNIEnv*, jclass, jboolean coming, jfloat left, jfloat top, jfloat width, jfloat height) {
    // A Rect starts at its lowest corner, while the host gives the top edge counted downwards.
    // With top 800 and height 400, the corner to convert lies at 1200.
    KeyboardWatcher::announce(coming, {input::fromTopLeft(left, top + height), {width, height}});
}

bool bindRenderer(JNIEnv* env) {
    // Each name and signature must match a static native method of the Java class, or the
    // registration fails. "(I[I[F[F)V" reads as an int, an int array and two float arrays, with no
    // result; the C++ parameters after the jclass must follow the same order.
    return registerNatives(env, rendererClass,
                           {
                               {"nativeFrame", "()V", frame},
                               {"nativePause", "()V", pause},
                               {"nativeResume", "()V", resume},
                               {"nativeHasEnded", "()Z", hasEnded},
                               {"nativeTouches", "(I[I[F[F)V", touches},
                               {"nativeKey", "(I)V", key},
                               {"nativeTypeText", "(Ljava/lang/String;)V", typeText},
                               {"nativeDeleteBackward", "()V", deleteBackward},
                               {"nativeKeyboard", "(ZFFFF)V", keyboard},
                           });
}

// The class Window

jboolean openWindow(JNIEnv* env, jclass, jstring title, jint width, jint height) {
    // Audio is opened only once there is a window; if the window fails, Java gets false and
    // nothing else is started.
    if (!window::open(fromJavaString(env, title), width, height)) return false;
    audio::open();
    return true;
}

void setIcon(JNIEnv* env, jclass, jstring path) { window::setIcon(fromJavaString(env, path)); }

void closeWindow(JNIEnv*, jclass) {
    // SDL_TLSCleanup() works on the calling thread and comes last, because another SDL call on
    // that thread could set up such storage again.
    window::close();
    audio::close();
    SDL_TLSCleanup();  // SDL frees what it keeps for a thread only when the thread is one of its own.
}

// The cast drops any fraction.
jint surfaceWidth(JNIEnv*, jclass) { return static_cast<jint>(window::surfaceSize().width); }
jint surfaceHeight(JNIEnv*, jclass) { return static_cast<jint>(window::surfaceSize().height); }
void turn(JNIEnv*, jclass, jboolean portrait) { window::turn(portrait); }
// Java learns only whether there is a new surface.
jboolean pollEvents(JNIEnv*, jclass) { return window::pollEvents().newSurface; }
void waitForFrame(JNIEnv*, jclass) { window::waitForFrame(); }

void showOkDialog(JNIEnv* env, jclass, jstring title, jstring text) {
    showDialog({.title = fromJavaString(env, title), .text = fromJavaString(env, text)});
}

// Receives the answer to the exit dialog. Only a yes saves and ends; after a cancel, things go on
// as before.
void endIf(bool ok) {
    if (ok) director().saveAndEnd();
}

void showExitDialog(JNIEnv* env, jclass, jstring title, jstring text) {
    // The texts are copied out of Java here, so the dialog needs no Java reference. The answer
    // comes through endIf() and not as a result to Java.
    showDialog({.title = fromJavaString(env, title),
                .text = fromJavaString(env, text),
                .cancelCaption = "Cancel",
                .answered = endIf});
}

bool bindWindow(JNIEnv* env) {
    return registerNatives(env, windowClass,
                           {
                               {"open", "(Ljava/lang/String;II)Z", openWindow},
                               {"setIcon", "(Ljava/lang/String;)V", setIcon},
                               {"close", "()V", closeWindow},
                               {"surfaceWidth", "()I", surfaceWidth},
                               {"surfaceHeight", "()I", surfaceHeight},
                               {"turn", "(Z)V", turn},
                               {"pollEvents", "()Z", pollEvents},
                               {"waitForFrame", "()V", waitForFrame},
                               {"showDialog", "(Ljava/lang/String;Ljava/lang/String;)V", showOkDialog},
                               {"showExitDialog", "(Ljava/lang/String;Ljava/lang/String;)V", showExitDialog},
                           });
}

// The class Utility

void setPackage(JNIEnv* env, jclass, jstring folder) { setPackageFolder(fromJavaString(env, folder)); }

/// As bytes, since a path need not be valid text.
jbyteArray writablePathBytes(JNIEnv* env, jclass) {
    std::string const path = writablePath();
    auto const length = static_cast<jsize>(path.size());
    // When memory runs out, this gives null and leaves an OutOfMemoryError pending, which Java
    // throws once the function returns. The length leaves out the closing zero, since a Java array
    // knows its own size.
    jbyteArray bytes = env->NewByteArray(length);
    if (bytes) env->SetByteArrayRegion(bytes, 0, length, reinterpret_cast<jbyte const*>(path.data()));
    return bytes;
}

void logText(JNIEnv* env, jclass, jint priority, jstring tag, jstring text) {
    log(priority, fromJavaString(env, tag), fromJavaString(env, text));
}

bool bindUtility(JNIEnv* env) {
    return registerNatives(env, utilityClass,
                           {
                               {"setPackageFolder", "(Ljava/lang/String;)V", setPackage},
                               {"writablePath", "()[B", writablePathBytes},
                               {"log", "(ILjava/lang/String;Ljava/lang/String;)V", logText},
                           });
}

}  // namespace

JNIEnv* attachToHost(JavaVM* vm) {
    setJavaVM(vm);
    // A desktop's machine has taken on the user's locale; numbers in files and settings must keep their decimal point.
    std::setlocale(LC_NUMERIC, "C");

    void* current = nullptr;
    // GetEnv succeeds only on a thread that is already attached to the machine, so this function
    // has to be called from such a thread.
    if (vm->GetEnv(&current, JNI_VERSION_1_4) != JNI_OK) return nullptr;
    auto* env = static_cast<JNIEnv*>(current);
    // Stops at the first class that fails to bind. The classes bound before it stay bound, yet the
    // caller gets null just as it does without an environment.
    return bindRenderer(env) && bindWindow(env) && bindUtility(env) ? env : nullptr;
}

}  // namespace engine
