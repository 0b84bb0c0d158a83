#pragma once

#include <string>

#include "Engine/Scene.h"
#include "Library/View/Layer.h"

/// The base of the calendars' start screens: a picture that fades to the next scene after a while. Touches and keys do
/// nothing.
class CStartScreen : public CLayer {
public:
    bool setUp() override;
    void MakeInterface(bool portrait) override;
    void FreeInterface() override {}
    void update(float seconds) override;
    void fingersDown(engine::Touches) override {}
    void fingersMoved(engine::Touches) override {}
    void fingersUp(engine::Touches) override {}

    void OnEnd(float seconds);

protected:
    CStartScreen(std::string picture, float seconds, engine::Scene* (*next)())
        : m_strPicture(std::move(picture)), m_fSeconds(seconds), m_pNext(next) {}

private:
    std::string m_strPicture;
    float m_fSeconds;
    engine::Scene* (*m_pNext)();
};

/// The first screen of the sticker calendar.
class CFrontScene : public CStartScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CFrontScene>(); }
    CFrontScene();
};

/// The second one: the present month's picture, with a sound.
class CMainScene : public CStartScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CMainScene>(); }
    CMainScene();
};

/// The cover of the perpetual calendar.
class CCoverScene : public CStartScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CCoverScene>(); }
    CCoverScene();
};
