/*
 * Plays the Java host: it calls the renderer's native methods through JNI and checks what reaches
 * a layer of the shown scene. The fixture opens a window of 300 × 200, shows the scene and runs
 * one frame before a test makes its own calls. The layer writes touches and keys down as lines of
 * text, so a test compares their content and order at once.
 */
#include "Engine/HostEntry.h"

#include <gmock/gmock.h>

#include <clocale>

#include "Engine/Director.h"
#include "Engine/Scene.h"
#include "Engine/TextField.h"
#include "Engine/Window.h"
#include "Tests/Support/JavaHost.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// The codes of the host's Renderer class.
enum { kTouchBegan, kTouchMoved, kTouchEnded, kTouchCancelled, kTouchUnknown };
// A code is its place in the list, so the order matters: back is sent as 0, menu as 1.
enum { kKeyBack, kKeyMenu, kKeyUnknown };

struct Listener : Layer, KeyboardWatcher {
    void note(std::string what, Touches touches) {
        for (auto const& touch : touches) {
            // Rounded, so that float noise from the conversion stays out of the compared text.
            what += ' ' + std::to_string(std::lround(touch.location.x)) + ',' +
                    std::to_string(std::lround(touch.location.y));
        }
        heard.push_back(what);
    }
    void fingersDown(Touches touches) override { note("down", touches); }
    void fingersMoved(Touches touches) override { note("moved", touches); }
    void fingersUp(Touches touches) override { note("up", touches); }
    void fingersCancelled(Touches touches) override { note("cancelled", touches); }
    void backKey() override { note("back", {}); }
    void menuKey() override { note("menu", {}); }
    void keyboardComing(Rect rect) override { keyboard = rect; }

    std::vector<std::string> heard;
    Rect keyboard;
};

class HostEntry : public testing::Test {
protected:
    HostEntry() {
        window::open("Test", 300, 200);
        view().setFrameSize({300, 200});
        auto* scene = make<Scene>();
        scene->add(layer = makeLayer<Listener>());
        layer->enableTouch(true);
        layer->enableKeys(true);
        director().show(scene);
        host.Frame();
    }

    void touch(int phase, std::vector<jint> const& ids, std::vector<jfloat> const& xs, std::vector<jfloat> const& ys) {
        JNIEnv* env = host.Env();
        auto const floats = [env](std::vector<jfloat> const& values) {
            jfloatArray array = env->NewFloatArray(std::ssize(values));
            env->SetFloatArrayRegion(array, 0, std::ssize(values), values.data());
            return array;
        };
        // Popping this frame frees the local references to the three arrays made within it.
        env->PushLocalFrame(4);
        jintArray idArray = env->NewIntArray(std::ssize(ids));
        env->SetIntArrayRegion(idArray, 0, std::ssize(ids), ids.data());
        host.Call(rendererClass, "nativeTouches", "(I[I[F[F)V", phase, idArray, floats(xs), floats(ys));
        env->PopLocalFrame(nullptr);
    }

    JavaHost host;
    Listener* layer = nullptr;
};

}  // namespace

// The host counts y from the top, the scene from the bottom: with a height of 200, y 30 arrives as
// 170. The move has two ids but one x, so only finger 9 moves, to 25 and 200 - 45 = 155. The
// unknown phase leaves no line.
TEST_F(HostEntry, TouchesComeFromTheTopLeftSeveralFingersACall) {
    touch(kTouchBegan, {7, 9}, {10, 20}, {30, 40});
    touch(kTouchMoved, {9, 7}, {25}, {45, 50});  // The shortest array counts.
    touch(kTouchUnknown, {9}, {0}, {0});
    touch(kTouchEnded, {9}, {25}, {45});
    touch(kTouchCancelled, {7}, {10}, {30});
    EXPECT_THAT(layer->heard, ElementsAre("down 10,170 20,160", "moved 25,155", "up 25,155", "cancelled 10,170"));
}

TEST_F(HostEntry, KeysAndTheKeyboardReachTheScene) {
    for (int code : std::initializer_list<int>{kKeyMenu, -1, kKeyUnknown, kKeyBack})
        host.Call(rendererClass, "nativeKey", "(I)V", code);
    EXPECT_THAT(layer->heard, ElementsAre("menu", "back"));

    // The top edge lies 120 below the window's top and the height is 80, so the lower edge is at
    // 200 - 120 - 80 = 0.
    host.Call(rendererClass, "nativeKeyboard", "(ZFFFF)V", true, 0.0, 120.0, 300.0, 80.0);
    EXPECT_EQ(layer->keyboard, Rect(0, 0, 300, 80));
}

TEST_F(HostEntry, PausesAndResumes) {
    host.Pause();
    EXPECT_TRUE(director().isInBackground());
    host.Resume();
    EXPECT_FALSE(director().isInBackground());
}

TEST_F(HostEntry, LibraryLoadTakesTheUsersLocaleOffNumbers) {
    // If the locale couldn't be set, the old one would stay and the last check would prove
    // nothing.
    ASSERT_TRUE(std::setlocale(LC_ALL, "C.UTF-8"));
    attachToHost(javaVM());
    EXPECT_STREQ(std::setlocale(LC_NUMERIC, nullptr), "C");
}
