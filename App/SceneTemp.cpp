/*
 * Runs whichever game the hub has selected: frame time goes through `update` to the hub's step,
 * `draw` passes on to the hub's drawing, and the buttons become test commands in `PressButton`.
 * When a command turns the layout, the view is resized at once, while the buttons are rebuilt
 * later by a timer that ends in `OnChangeResize`. A change of the surface can lead to the same
 * timer. The scene keeps little state of its own; the game, the orientation and the sizes are
 * asked from `gcSelection` each time.
 */
#include "App/SceneTemp.h"

#include "App/Selection.h"
#include "Engine/Figures.h"
#include "Engine/Menu.h"
#include "Engine/Notices.h"
#include "Engine/Scene.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/ToTransform.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

using engine::Point;

namespace {

/// The options are commands of the current game's own.
constexpr struct {
    char const* caption;
    int command;
} kButtons[] = {
    {"Next", TESTCOMMAND_PREV},
    {"Play", TESTCOMMAND_START},
    {"Stop", TESTCOMMAND_STOP},
    {"Auto", TESTCOMMAND_AUTO},
    {"Opt1", 0},
    {"Opt2", 1},
    {"Opt3", 2},
    {"Opt4", 3},
    {"Opt5", 4},
    {"Opt6", 5},
};
constexpr float kFontSize = 24;
constexpr float kRebuildDelay = 0.1f;

/// In design coordinates.
Point ButtonCorner(int index, bool portrait) {
    // Five buttons fill a row. In landscape, index 7 ("Opt4") is column 2 of row 1: (100, 425) +
    // (200, 25) = (300, 450). In portrait it lands at (210, 770).
    constexpr int kPerRow = 5;
    Point const first = portrait ? Point(10, 745) : Point(100, 425);
    return first + Point(100 * (index % kPerRow), 25 * (index / kPerRow));
}

}  // namespace

engine::Scene* CSceneTemp::scene() {
    auto* const scene = engine::make<engine::Scene>();
    // Without a layer the scene is still returned, but empty and without an observer.
    if (CSceneTemp* const layer = create()) {
        scene->add(layer);
        engine::notices::observe(engine::notices::kOrientationChanged, {layer, &CSceneTemp::orientationChanged});
    }
    return scene;
}

bool CSceneTemp::setUp() {
    // Not `CLayer::setUp`: the resources come before the interface.
    if (!engine::Layer::setUp()) return false;
    ErrorLog::Write_Platform("init %d", AddressMark(this));

    // The result isn't needed here, as the buttons are built just below. In `orientationChanged`
    // it decides whether they are rebuilt.
    FitToSurface();
    CGameData::LoadResourceType();
    SetTouchOnly(false);
    MakeInterface(gcSelection.IsPortraitOrLandscape());
    // Last, so that the game starts with its resources loaded and its buttons in place.
    gcSelection.PlayDelay(0);
    return true;
}

void CSceneTemp::FreeInterface() { gcSoundManager.StopSoundSoundFile(/*release=*/false); }

void CSceneTemp::update(float seconds) {
    double const step = gcSelection.UpdateProcessSkip(seconds);
    // A step of 0 means that the hub skips this frame: the game isn't called at all, not even with
    // a zero step.
    if (step != 0) Update(static_cast<float>(step));
}

void CSceneTemp::Update(float step) { gcSelection.OnUpdate(step, nullptr); }

void CSceneTemp::draw() {
    if (m_bLogRedraw) ErrorLog::Write_Platform("update %s", BoolText(m_bLogRedraw));
    // Cleared after one drawing, so that a request gives one log line and not one for each frame.
    m_bLogRedraw = false;
    gcSelection.OnDraw(0);
}

// Buttons

void CSceneTemp::MakeInterface(bool portrait) {
    ErrorLog::Write_Platform("1) MakeInterface %s", BoolText(portrait));
    ErrorLog::Write_Platform("2) MakeInterface %s", BoolText(portrait));

    engine::Menu* const menu = engine::makeMenu();
    for (int index = 0; auto const& button : kButtons) {
        // `button` may be captured by reference although the loop ends first: it refers to an
        // element of `kButtons`, which lives as long as the program.
        auto* const item =
            engine::makeTextItem(button.caption, [this, &button](engine::MenuItem*) { PressButton(button.command); });
        item->setFontSize(kFontSize);
        ToTransform::TransformType(this, item, ButtonCorner(index++, portrait), 1, 1, false);
        menu->add(item);
    }
    add(menu);

    ErrorLog::Write_Platform("3) MakeInterface %s", BoolText(portrait));
    ErrorLog::Write_Platform("orientationChCSceneTemp::init %s %d %d %d", portrait ? "Portrait" : "Landscape",
                             AddressMark(this), AddressMark(menu->children().front()), AddressMark(menu));
}

void CSceneTemp::PressButton(int command) {
    switch (command) {
        case TESTCOMMAND_PREV:
            // The hub may answer that the layout has turned; the view and the buttons then have to
            // follow.
            if (gcSelection.OnNextPrev(command, "", nullptr) == SELECTION_TURNED) SetChangeResize();
            m_bLogRedraw = true;
            break;
        case TESTCOMMAND_START:
        case TESTCOMMAND_AUTO: gcSelection.OnValue(command, nullptr); break;
        case TESTCOMMAND_STOP:
            gcSelection.OnValue(command, nullptr);
            gcSelection.SendMessageboxOkCancel("ddd", "sss");
            break;
        default:
            // The options 0 to 5 arrive here. They belong to the current game, and may turn the
            // layout as well.
            if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
    }
}

void CSceneTemp::OnKeyBack() { gcSelection.SendMessageboxOkCancel("OnKeyBack", "sss"); }
void CSceneTemp::OnKeyMenu() { gcSelection.SendMessageboxOkCancel("OnKeyMenu", "sss"); }
void CSceneTemp::deleteKey() { gcSelection.OnValue(TESTCOMMAND_TOOL, nullptr); }

// Orientation

void CSceneTemp::SetChangeResize() {
    engine::Size const size = ToEngineSize(gcSelection.WinSize());
    engine::view().setFrameSize(size);
    // Frame and design get the same size, so one design unit is one unit of the frame.
    // `windowSize` is read only afterwards.
    engine::view().setDesignSize(size);
    setSize(engine::windowSize());
    // The way here leads through the callback of a button, and the rebuild removes that button's
    // menu. The timer lets the callback return first.
    startTimer(&CSceneTemp::OnChangeResize, kRebuildDelay);
}

void CSceneTemp::OnChangeResize(float) {
    // Ends the timer, so that one request gives one rebuild.
    stopTimer(&CSceneTemp::OnChangeResize);
    bool const portrait = gcSelection.IsPortraitOrLandscape();
    ErrorLog::Write_Platform("OnChangeResize %s %s", BoolText(portrait), gtResizeInfo.ResizeInfo().c_str());

    engine::figures::reset();
    // The old menu has to go before the new one is added, or both would lie in the layer.
    removeChildren();
    MakeInterface(portrait);
}

void CSceneTemp::orientationChanged(engine::Ref*) {
    engine::Size const window = engine::windowSize();
    setSize(window);
    CFPoint const design = gcSelection.OriginSize();
    ErrorLog::Write_Platform("Prev orientationChanged %f : %f : %s:%s", design.x, design.y, BoolText(m_bLogRedraw),
                             gtResizeInfo.ResizeInfo().c_str());
    m_bLogRedraw = true;

    int const childCount = static_cast<int>(children().size());
    ErrorLog::Write_Platform("orientationChanged %d", AddressMark(this));
    // This walk only writes log lines; it changes no child.
    for (Node const* const child : children()) {
        if (!child->isMenu()) continue;
        ErrorLog::Write_Platform("Middle orientationChanged %d : %d : %d", AddressMark(this), AddressMark(child),
                                 childCount);
    }
    ErrorLog::Write_Platform("Middle orientationChanged %f : %f : %s : %d : %d", window.width, window.height,
                             BoolText(m_bLogRedraw), AddressMark(&children()), childCount);
    ErrorLog::Write_Platform("End orientationChanged %f : %f", window.width, window.height);

    // Buttons are rebuilt only if the fit returns true; otherwise they keep their places.
    if (FitToSurface()) startTimer(&CSceneTemp::OnChangeResize, kRebuildDelay);
}

// Touches

void CSceneTemp::TouchUp(Point local, Point screen) {
    RemoveTouch();
    CLayer::TouchUp(local, screen);
}

void CSceneTemp::TouchUp(int id, Point local, Point screen) {
    RemoveTouch();
    CLayer::TouchUp(id, local, screen);
}
