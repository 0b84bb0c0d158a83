#pragma once

#include <benchmark/benchmark.h>

#include "Engine/Geometry.h"
#include "Tests/Support/TempFolder.h"

namespace engine {
class Scene;
}

/// Returns once the renderer has set all pixels that it was given.
void WaitForPixels();

/// A game's scene in a window without a display, whose whole frame is measured beside its pictures handed to the
/// renderer directly. The frame may take twice as long.
///
///     struct Board : SceneFrame {
///         Board() : SceneFrame(SELECTIONTYPE_BLOCK, {960, 640}) { Show(CBlockScene::scene()); Run(4); }
///     };
///     void PlayScreen(benchmark::State& state) { Board().MeasureFrames(state); }
///     void BarePictures(benchmark::State& state) { Board().MeasureBarePictures(state); }
///
/// Both are drawn in the window and shown, and wait for the pixels; but a frame that looks like the last one is not
/// drawn. Run such a program in the repository's root.
class SceneFrame {
public:
    /// Starts the application, freshly installed, with that SELECTIONTYPE_ and EQUIPMENTTYPE_.
    SceneFrame(int gameType, engine::Size window, int equipment = 0);
    ~SceneFrame();
    SceneFrame(SceneFrame const&) = delete;
    SceneFrame& operator=(SceneFrame const&) = delete;

    static void Show(engine::Scene* scene);
    /// Lets that much time pass, drawing nothing.
    static void Run(float seconds);

    /// Goes on with the play. Tells how many of the frames allocate.
    static void MeasureFrames(benchmark::State& state);
    /// All that the scene shows at the moment, texts and figures too.
    static void MeasureBarePictures(benchmark::State& state);

private:
    TempFolder m_dataHome;
};
