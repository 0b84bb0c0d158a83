/*
 * Joins the engine's application events to the life cycle in CGame. Whether the director has a
 * view tells a first start from a surface that was made anew: launched sets the view, and later
 * calls of StartRenderer just restore the device.
 */
#include "App/GameApplication.h"

#include "Engine/Device.h"
#include "Engine/Director.h"
#include "Engine/Figures.h"
#include "Engine/Notices.h"
#include "Engine/View.h"

using engine::director;

namespace {

/// The surface was lost and made anew, perhaps in another size. The scenes stay.
void RestartRenderer(engine::Size size) {
    engine::figures::reset();
    engine::device::forgetState();
    engine::device::reloadShaders();
    engine::device::reloadTextures();
    engine::notices::post(engine::notices::kCameToForeground);
    engine::device::restoreDefaults();

    if (engine::view().frameSize() == size) return;
    engine::view().setFrameSize(size);
    engine::view().setDesignSize(size);
    // Posted last, since observers such as CSceneTemp read the new window size.
    engine::notices::post(engine::notices::kOrientationChanged);
}

}  // namespace

void GameApplication::StartRenderer(engine::Size surface) {
    if (director().view()) return RestartRenderer(surface);

    // Set before the application runs, because SelectScene reads the frame size.
    engine::view().setFrameSize(surface);
    (new GameApplication)->run();
}

bool GameApplication::launched() {
    director().setView(&engine::view());
    director().setDepthTest(true);
    director().setFrameInterval(1.0 / 60);
    SelectScene();
    return true;
}

void GameApplication::enteredBackground() {
    PauseScene();
    director().stopAnimation();
}

void GameApplication::enteringForeground() {
    director().startAnimation();
    ResumeScene();
}
