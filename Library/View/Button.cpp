/*
 * Builds a menu item from up to three named pictures, mirrored on request, and passes the handler
 * on to it.
 */
#include "Library/View/Button.h"

#include "Engine/Sprite.h"
#include "Used/ResourceManager.h"

engine::SpriteItem* MakeButton(tagButtonLook const& look, engine::MenuItem::Handler handler) {
    auto const makeFace = [&](std::string_view name) {
        engine::Sprite* const face = name.empty() ? nullptr : gcResourceManager.GetImageFile(std::string(name));
        if (face) face->setFlippedX(look.mirrored);
        return face;
    };
    engine::Sprite* const normal = makeFace(look.normal);
    engine::SpriteItem* const item =
        engine::makeSpriteItem(normal, makeFace(look.pressed), makeFace(look.disabled), std::move(handler));
    // `normal` is null after an empty name or a lookup that found nothing; `look.size` covers
    // both.
    if (!normal) item->setSize(look.size);
    return item;
}
