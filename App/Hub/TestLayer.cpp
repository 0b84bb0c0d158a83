/*
 * Gives test scenes their command buttons and sees them through a change of orientation.
 * `FollowOrientation` only resizes the layer and logs its state, with the help of `LogMenus`.
 * `RebuildInterface` is a separate call, which empties the layer and has it make its interface
 * again for the orientation that the hub reports. The layer's children are therefore not lasting,
 * and nobody should keep pointers to them across a rebuild.
 */
#include "App/Hub/TestLayer.h"

#include "App/Hub/Selection.h"
#include "Engine/Figures.h"
#include "Engine/Menu.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/Layer.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Library/View/ToTransform.h"

// At least one button is needed, because the log at the end reads the menu's first child.
// `portrait` serves only that log.
void AddTestButtons(CLayer& layer, std::span<tagTestButton const> buttons, engine::Point corner, bool portrait,
                    std::function<void(int command)> const& press) {
    constexpr float kFontSize = 24;
    constexpr int kPerRow = 5;

    engine::Menu* const menu = engine::makeMenu();
    for (int index = 0; auto const& [caption, command] : buttons) {
        // The handler is copied into each item, since the item is pressed long after the reference
        // `press` has ended.
        auto* const item = engine::makeTextItem(caption, [press, command](engine::MenuItem*) { press(command); });
        item->setFontSize(kFontSize);
        // The index gives column and row. Button 7 lies in column 2 of row 1, which is (200, 25)
        // from the corner.
        engine::Point const place = corner + engine::Point(100 * (index % kPerRow), 25 * (index / kPerRow));
        ToTransform::TransformType(&layer, item, place, 1, 1, false);
        menu->add(item);
        ++index;
    }
    layer.add(menu);

    ErrorLog::Write_Platform("3) MakeInterface %s", BoolText(portrait));
    ErrorLog::Write_Platform("orientationChCSceneTemp::init %s %d %d %d", portrait ? "Portrait" : "Landscape",
                             AddressMark(&layer), AddressMark(menu->children().front()), AddressMark(menu));
}

void RebuildInterface(CLayer& layer) {
    bool const portrait = gcSelection.IsPortraitOrLandscape();
    ErrorLog::Write_Platform("OnChangeResize %s %s", BoolText(portrait), gtResizeInfo.ResizeInfo().c_str());

    engine::figures::reset();
    // Everything goes, not just the menus, before the new interface is made. Old buttons would
    // otherwise stay beside the new ones, and whatever `MakeInterface` doesn't add again is lost.
    layer.removeChildren();
    layer.MakeInterface(portrait);
}

void LogMenus(CLayer const& layer) {
    ErrorLog::Write_Platform("orientationChanged %d", AddressMark(&layer));
    for (engine::Node const* const child : layer.children()) {
        // Only menus get a line, but the count in it is that of all children.
        if (!child->isMenu()) continue;
        ErrorLog::Write_Platform("Middle orientationChanged %d : %d : %d", AddressMark(&layer), AddressMark(child),
                                 static_cast<int>(layer.children().size()));
    }
}

void FollowOrientation(CLayer& layer) {
    auto const [width, height] = engine::windowSize();
    // The size is set before the logging, so the lines below describe the layer after the change.
    // The children stay where they were.
    layer.setSize({width, height});
    CFPoint const design = gcSelection.OriginSize();
    ErrorLog::Write_Platform("Prev orientationChanged %f : %f : %s", design.x, design.y,
                             gtResizeInfo.ResizeInfo().c_str());
    LogMenus(layer);
    ErrorLog::Write_Platform("Middle orientationChanged %f : %f : %d : %d", width, height,
                             AddressMark(&layer.children()), static_cast<int>(layer.children().size()));
    ErrorLog::Write_Platform("End orientationChanged %f : %f", width, height);
}
