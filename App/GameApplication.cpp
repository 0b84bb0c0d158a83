#include "App/GameApplication.h"

#include "Engine/Director.h"
#include "Engine/View.h"

using engine::director;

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
