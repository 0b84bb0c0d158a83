#pragma once

#include "App/Game.h"
#include "Engine/Application.h"

/// The application object, made when the renderer first starts. It lives as long as the process.
class GameApplication : public engine::Application, public CGame {
public:
    /// There is a surface. The first call starts the application; a later one restores its pictures.
    static void StartRenderer(engine::Size surface);

    bool launched() override;
    void enteredBackground() override;
    void enteringForeground() override;
};
