/*
 * Turns the tables of the block game's layouts into nodes on the screen. Pictures, buttons and
 * mascots all pass through `Place`, which picks one of the hub's resolution rules by the kind of
 * fit and applies the resulting point and scale. They are placed before they are added, which is
 * why the parent is passed along.
 */
#include "Games/Block/BlockLayout.h"

#include "App/Hub/Selection.h"
#include "Engine/Actions.h"
#include "Engine/Menu.h"
#include "Library/View/Button.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/TSprite.h"
#include "Library/View/ToTransform.h"
#include "Library/View/VSpriteSP.h"

namespace {

constexpr CFPoint kPhoneScreen(800, 480);
constexpr int kMascotFrameCount = 2;
constexpr double kMascotFrameTime = 0.1;

}  // namespace

// The margin counts on both sides: one of 40 by 0 around 960 by 640 gives a board from -40 with a
// width of 1040.
CFRect VisibleBoard() {
    CFPoint const margin = gcSelection.TransAreaLTDiff();
    return {-margin, gcSelection.OriginSize() + margin * 2};
}

void Place(engine::Node const& parent, engine::Node& node, tagPlace place) {
    CFPoint const point = ToFPoint(place.point);
    CFPoint scale(1, 1);
    // Holds `scale` by reference. The resolution calls that change it run as the argument, before
    // the body reads it.
    auto const fitAt = [&](CFPoint corner) {
        ToTransform::TransformType(&parent, &node, ToEnginePoint(corner), scale.x, scale.y, /*force=*/false);
    };

    switch (place.fit) {
        case tagPlace::kDesign: fitAt(gcSelection.FindResolution(point, place.edges)); break;
        case tagPlace::kStretched: fitAt(gcSelection.FindResizeResolution(scale, point)); break;
        case tagPlace::kStretchedPhone:
            // Opens a phone-sized origin that must be closed again, or it would still be set for
            // later lookups.
            fitAt(gcSelection.StartFindOriginResolution(scale, point, kPhoneScreen));
            gcSelection.EndFindOriginResolution();
            break;
        case tagPlace::kWidened:
            // Only the width is stretched; the height keeps its scale of 1.
            scale.x = gcSelection.TransAreaScale().x;
            fitAt(gcSelection.FindResolution(point, place.edges));
            break;
        case tagPlace::kUnscaled: ToTransform::TransformNoResizeType(&parent, &node, place.point, 1, 1); break;
    }
}

CTSprite* AddPicture(engine::Node& parent, tagPictureLayout const& layout) {
    using namespace engine::actions;
    CTSprite* const sprite = CTSprite::NewSprite(layout.picture.Name());
    Place(parent, *sprite, layout.place);
    // A fade of 0 means a steady picture. With 0.5 and a stay of 1, one round takes 0.5 + 1 + 0.5
    // = 2 seconds.
    if (auto const [fade, stay] = layout.blink; fade > 0) {
        sprite->run(forever(sequence({fadeIn(fade), delay(stay), fadeOut(fade)})));
    }
    parent.add(sprite, layout.z);
    return sprite;
}

void AddPictures(engine::Node& parent, std::span<tagPictureLayout const> layouts) {
    for (tagPictureLayout const& layout : layouts) AddPicture(parent, layout);
}

engine::Menu* AddMenu(engine::Node& parent, std::initializer_list<tagButton> buttons, int z) {
    engine::Menu* const menu = engine::makeMenu();
    for (auto const& [layout, handler] : buttons) {
        auto const& [normal, pressed] = layout.pictures;
        engine::MenuItem* const item = MakeButton(
            {.normal = normal.Name(), .pressed = pressed.Name(), .size = layout.size, .mirrored = layout.mirrored},
            handler);
        // Measured against the parent and not the menu that holds the item, so the menu must not
        // be moved on its own.
        Place(parent, *item, layout.place);
        menu->add(item);
    }
    parent.add(menu, z);
    return menu;
}

CTVSpriteSP* AddMascot(engine::Node& parent, tagPlace place, int z) {
    CTVSpriteSP* const mascot = CTVSpriteSP::NewSprite(blockres::kMascots.Name());
    AddNames(*mascot, blockres::kMascots, kMascotFrameCount);
    Place(parent, *mascot, place);
    mascot->PlayString(kMascotFrameTime, PLAYMODE_LOOP);
    parent.add(mascot, z);
    return mascot;
}

void Bob(CTVSpriteSP& mascot, std::span<tagBobKey const> keys) {
    // Drops the earlier keys, so a second call replaces the motion instead of lengthening it.
    mascot.ClearTransInfoMgr();
    for (tagBobKey const& key : keys) mascot.AddTransInfoMgrPos(key.seconds, {0, key.y});
    mascot.Play(0, PLAYMODE_LOOP, 0);
}
