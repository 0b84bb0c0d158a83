/*
 * Builds a title, a picture and a close button when the layer is set up, each placed from the
 * visible rectangle, and ends the application when the button is pressed.
 */
#include "App/Hub/TemplateScene.h"

#include "Engine/Director.h"
#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Engine/View.h"
#include "Library/View/Button.h"
#include "Library/View/TSprite.h"

bool CTemplateScene::setUp() {
    // The base has to be set up first. If that fails, nothing is added.
    if (!Layer::setUp()) return false;
    auto const [origin, visible] = engine::visibleRect();
    constexpr float kDesignWidth = 480;

    engine::SpriteItem* const close = MakeButton(
        {.normal = "close_01.png", .pressed = "close_02.png", .size = {60, 60}}, {this, &CTemplateScene::OnClose});
    close->setPosition({origin.x + visible.width - close->size().width / 2, origin.y + close->size().height / 2});
    add(engine::makeMenu({close}), 1);

    // The letters grow with the window's width: 24 at 480, 48 at 960.
    auto* const title = engine::make<engine::Label>(
        "Tumble Top", engine::TextStyle{.fontSize = 24 * engine::windowSize().width / kDesignWidth});
    title->setPosition({origin.x + visible.width / 2, origin.y + visible.height - title->size().height});
    add(title, 1);

    CTSprite* const picture = CTSprite::NewSprite("default.png");
    picture->setPosition({origin.x + visible.width / 2, origin.y + visible.height / 2});
    // The lower order keeps the picture behind the title and the menu, which have 1.
    add(picture, 0);
    return true;
}

void CTemplateScene::OnClose(engine::MenuItem*) { engine::director().end(); }

void CTemplateScene::orientationChanged(engine::Ref*) { setSize(engine::windowSize()); }
