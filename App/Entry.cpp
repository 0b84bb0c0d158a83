// Where the Java host enters the library.

#include <jni.h>

#include "Engine/Director.h"
#include "Engine/HostClasses.h"
#include "Engine/HostEntry.h"
#include "Engine/Scene.h"
#include "Engine/View.h"

namespace {

void NativeInit(JNIEnv*, jclass, jint width, jint height) {
    engine::view().setFrameSize({static_cast<float>(width), static_cast<float>(height)});
    if (engine::director().view()) return;

    engine::director().setView(&engine::view());
    engine::director().show(engine::make<engine::Scene>());
}

}  // namespace

extern "C" JNIEXPORT jint JNI_OnLoad(JavaVM* vm, void*) {
    JNIEnv* env = engine::attachToHost(vm);
    bool const bound =
        env && engine::registerNatives(env, engine::rendererClass, {{"nativeInit", "(II)V", NativeInit}});
    return bound ? JNI_VERSION_1_4 : JNI_ERR;
}
