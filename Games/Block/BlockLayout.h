#pragma once

#include <initializer_list>
#include <span>

#include "Engine/Geometry.h"
#include "Engine/MenuItem.h"
#include "Games/Block/BlockResources.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

class CTSprite;
class CTVSpriteSP;

namespace engine {
class Menu;
}

// The screens and popups tell their looks in tables of the records below, and the functions below build them:
//
//     constexpr tagPictureLayout kPictures[] = {
//         {blockres::kSelectBackground, Stretched(0, 79)},
//         {blockres::kSelectTitle, At(333, 15, LRTB_TOP), kFrontZ},
//     };
//     AddPictures(*this, kPictures);

/// Where a top-left corner goes, and how it follows a window whose shape is not that of the 960 x 640 design area.
struct tagPlace {
    enum Fit { kDesign, kStretched, kStretchedPhone, kWidened, kUnscaled };

    engine::Point point;
    Fit fit = kDesign;
    int edges = 0;
};

/// In the design area, keeping its distance to the window's LRTB `edges`. Under a parent that doesn't fill the window,
/// such as a sprite, it counts from that parent's top-left corner.
constexpr tagPlace At(float x, float y, int edges = 0) { return {{x, y}, tagPlace::kDesign, edges}; }
/// With the design area stretched over the whole window.
constexpr tagPlace Stretched(float x, float y) { return {{x, y}, tagPlace::kStretched}; }
/// The same for a picture that was drawn for a screen of 800 x 480, in the units of that screen.
constexpr tagPlace StretchedPhone(float x, float y) { return {{x, y}, tagPlace::kStretchedPhone}; }
/// At the bottom edge, stretched over the window's width alone: what stands there stands on it in a tall window too.
constexpr tagPlace WidenedAtBottom(float x, float y) { return {{x, y}, tagPlace::kWidened, LRTB_LEFT | LRTB_BOTTOM}; }
/// In pixels of the window.
constexpr tagPlace Unscaled(float x, float y) { return {{x, y}, tagPlace::kUnscaled}; }

/// Fading in, staying and fading out, for ever. In seconds; without a fade there is no blinking.
struct tagBlink {
    float fade = 0;
    float stay = 0;
};

struct tagPictureLayout {
    blockres::Picture picture;
    tagPlace place;
    int z = 0;
    tagBlink blink = {};
};

struct tagButtonLayout {
    blockres::Button pictures;
    tagPlace place;
    engine::Size size;  ///< The touch area when the picture is missing: a popup must never lock the player in.
    bool mirrored = false;
};

struct tagButton {
    tagButtonLayout const& layout;
    engine::MenuItem::Handler handler;
};

/// All that the window shows, in design coordinates: the board and the margins that fitting leaves around it.
CFRect VisibleBoard();

/// Sets the position and scale of a node that has its size already. It doesn't add the node to `parent`.
void Place(engine::Node const& parent, engine::Node& node, tagPlace place);

// The parent owns what these add. None gives null, even when its pictures are missing.

CTSprite* AddPicture(engine::Node& parent, tagPictureLayout const& layout);
void AddPictures(engine::Node& parent, std::span<tagPictureLayout const> layouts);
/// `AddMenu(*this, {{kHome, {this, &CBlockRetry::ButtonHome}}, ...}, z)`
engine::Menu* AddMenu(engine::Node& parent, std::initializer_list<tagButton> buttons, int z = 0);
/// The mascot, which flips between its two frames as its `OnProcess` is called.
CTVSpriteSP* AddMascot(engine::Node& parent, tagPlace place, int z);

/// One key of a movement up and down.
struct tagBobKey {
    double seconds;  ///< From the key before.
    float y;         ///< From the place of rest, downward.
};

/// Plays the keys in a loop, in place of those that the mascot had.
void Bob(CTVSpriteSP& mascot, std::span<tagBobKey const> keys);

/// Appends the names of a run of pictures to a list of names, or to a view list.
template <class Names>
void AddNames(Names& names, blockres::Picture first, int count) {
    for (int i = 0; i < count; ++i) names.AddString((first + i).Name());
}

/// Makes a view list show the things of a spawner or another set that no game process publishes.
template <class Things, class Views>
void ShowRecords(Things& things, Views& views, engine::Node& parent, int z) {
    things.MakeObjectViewMgr(views.GetObjectViewMgr(), /*reverse=*/false);
    views.MakeObjectTIViews(z, &parent, Views::kGroupOrder);
}
