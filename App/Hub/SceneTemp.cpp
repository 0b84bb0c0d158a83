/*
 * Runs the hub's current game on a plain layer with test buttons. Each update asks the hub for a
 * due step and hands it back through OnUpdate, and draw has the hub draw the game. A command that
 * turns the layout resizes the view at once and rebuilds the buttons by timer, while a changed
 * surface comes in through orientationChanged. The layer is the hub's delegate from setUp on,
 * which is how BaseMessage gets the hub's messages.
 */
#include "App/Hub/SceneTemp.h"

#include "App/Hub/Selection.h"
#include "App/Hub/TestLayer.h"
#include "App/Hub/TestText.h"
#include "Engine/Input.h"
#include "Engine/Notices.h"
#include "Engine/Scene.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

using engine::Point;

namespace {

/// The options are commands of the current game's own.
constexpr tagTestButton kButtons[] = {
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
constexpr float kRebuildDelay = 0.1f;

}  // namespace

engine::Scene* CSceneTemp::scene() {
    auto* const scene = engine::make<engine::Scene>();
    // If the layer can't be made, the caller still gets a scene, though an empty one.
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

    testtext::Install();
    // The order matters from here on. The hub needs its delegate before the game starts, or early
    // messages would reach no scene. The fit comes before the buttons, which are placed by the
    // design's orientation, and PlayDelay comes last, when resources and interface are ready.
    gcSelection.SetBase(this);
    FitToSurface();
    CGameData::LoadResourceType();
    SetTouchOnly(false);
    MakeInterface(gcSelection.IsPortraitOrLandscape());
    gcSelection.PlayDelay(0);
    return true;
}

void CSceneTemp::FreeInterface() { gcSoundManager.StopSoundSoundFile(/*release=*/false); }

void CSceneTemp::update(float seconds) {
    // A frame with no step due answers 0, and the game must not be stepped then.
    double const step = gcSelection.UpdateProcessSkip(seconds);
    if (step != 0) Update(static_cast<float>(step));
}

void CSceneTemp::Update(float step) { gcSelection.OnUpdate(step, nullptr); }

int CSceneTemp::BaseMessage(unsigned, unsigned sender, unsigned code, int value, tagHyperUInt) {
    tagIPlay* const play = gcSelection.m_pPlay;
    // Takes just the hub's own messages, and leaves out the tool's. The game is null before the
    // first selection and while a tool is active.
    if (!play || !gcSelection.IsBaseID(sender) || code == SELECTIONMESSAGE_TOOL) return 0;
    // The game gets its own id as receiver and as sender, as if it had sent the message to itself.
    // The payload is not passed on.
    return play->BaseMessage(play->GetBaseID(), play->GetBaseID(), code, value, {});
}

void CSceneTemp::draw() {
    if (m_bLogRedraw) ErrorLog::Write_Platform("update %s", BoolText(m_bLogRedraw));
    m_bLogRedraw = false;
    gcSelection.OnDraw(0);
    testtext::EndDrawing();
}

// Buttons

void CSceneTemp::MakeInterface(bool portrait) {
    ErrorLog::Write_Platform("1) MakeInterface %s", BoolText(portrait));
    ErrorLog::Write_Platform("2) MakeInterface %s", BoolText(portrait));

    // The handler holds a pointer to this layer, so the buttons must not outlive it.
    AddTestButtons(*this, kButtons, portrait ? Point(10, 745) : Point(100, 425), portrait,
                   [this](int command) { PressButton(command); });
}

void CSceneTemp::PressButton(int command) {
    switch (command) {
        case TESTCOMMAND_PREV:
            // The other game may have a design of the other orientation; the view is turned only
            // if the hub says so.
            if (gcSelection.OnNextPrev(command, "", nullptr) == SELECTION_TURNED) SetChangeResize();
            m_bLogRedraw = true;
            break;
        case TESTCOMMAND_START:
        case TESTCOMMAND_AUTO: gcSelection.OnValue(command, nullptr); break;
        case TESTCOMMAND_STOP:
            gcSelection.OnValue(command, nullptr);
            // Stopping also brings up the box whose OK ends the application.
            gcSelection.SendMessageboxOkCancel("ddd", "sss");
            break;
        default:
            // The options are the game's own commands, and one of them may turn the layout.
            if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
    }
}

void CSceneTemp::OnKeyBack() { gcSelection.SendMessageboxOkCancel("OnKeyBack", "sss"); }
void CSceneTemp::OnKeyMenu() { gcSelection.SendMessageboxOkCancel("OnKeyMenu", "sss"); }
void CSceneTemp::deleteKey() {
    engine::input::cancelTouches();  // Neither the game nor the tool would hear the end of one that began in the other.
    gcSelection.OnValue(TESTCOMMAND_TOOL, nullptr);
}

// Orientation

void CSceneTemp::SetChangeResize() {
    engine::Size const size = ToEngineSize(gcSelection.WinSize());
    // Frame and design get the same size, which leaves the fitting to the hub. Both are set before
    // windowSize is read for the layer.
    engine::view().setFrameSize(size);
    engine::view().setDesignSize(size);
    setSize(engine::windowSize());
    // Not done at once, since this runs inside the press of a button that the rebuild replaces.
    startTimer(&CSceneTemp::OnChangeResize, kRebuildDelay);
}

void CSceneTemp::OnChangeResize(float) {
    // One ring is enough. When orientationChanged calls this directly, it also cancels a rebuild
    // that is still waiting, so the buttons aren't built twice.
    stopTimer(&CSceneTemp::OnChangeResize);
    RebuildInterface(*this);
}

void CSceneTemp::orientationChanged(engine::Ref*) {
    engine::Size const window = engine::windowSize();
    setSize(window);
    // Read before FitToSurface, so the log shows the design size from before the new fit.
    CFPoint const design = gcSelection.OriginSize();
    ErrorLog::Write_Platform("Prev orientationChanged %f : %f : %s:%s", design.x, design.y, BoolText(m_bLogRedraw),
                             gtResizeInfo.ResizeInfo().c_str());
    m_bLogRedraw = true;

    LogMenus(*this);
    ErrorLog::Write_Platform("Middle orientationChanged %f : %f : %s : %d : %d", window.width, window.height,
                             BoolText(m_bLogRedraw), AddressMark(&children()), static_cast<int>(children().size()));
    ErrorLog::Write_Platform("End orientationChanged %f : %f", window.width, window.height);

    if (FitToSurface()) OnChangeResize(0);  // At once, since below a box no timer rings.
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
