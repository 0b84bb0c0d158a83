// A frame of 1,000 resting drawables in nested containers, beside the same quads drawn as a list. It may take twice as
// long, and allocates nothing.

#include <vector>

#include "App/Hub/SelectionTypes.h"
#include "Benchmarks/BestTime.h"
#include "Benchmarks/SceneFrame.h"
#include "Engine/Director.h"
#include "Engine/Scene.h"
#include "Engine/Window.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Objects/ObjectManager.h"
#include "Library/Objects/ObjectRecord.h"
#include "Tests/Support/Allocations.h"

namespace {

// The containers number 1000 / 25 = 40, and drawable 999 goes into container 39. kCount must stay
// a multiple of kInContainer: with 1010 there would still be 40 containers, but drawable 1000
// would ask for container 40.
constexpr int kCount = 1000, kInContainer = 25;

using Drawable = CTObject_Record<tagDrawImageVecTexInfo>;

void RestingTree(benchmark::State& state) {
    // Declared first and so destroyed last: the window closes after the quads, drawables and
    // containers are gone.
    SceneFrame const frame(SELECTIONTYPE_BLOCK, {960, 640});
    C2DTexture* texture = nullptr;
    int const number = C2DDraw::m_c2DTextureMgr.AddTextureMgr(&texture);
    texture->SetTextureInfo(0x411, 1, 1, false);
    // A single white pixel of four bytes. They are all 0xFF, so their order doesn't matter.
    std::uint32_t const white = 0xFFFFFFFF;
    texture->LoadTexture(reinterpret_cast<unsigned char const*>(&white), false, 14, sizeof white);

    CVDrawImageVecTexInfo quads;
    std::vector<Drawable> drawables(kCount);
    std::vector<CObject_Manager> containers(kCount / kInContainer);
    CObject_Manager root;
    for (int i = 0; i < kCount; ++i) {
        // The factors scatter the quads over the window: number 30 lands at 1110 % 900 = 210 and
        // 1590 % 600 = 390.
        quads.AddDrawImageVecTexInfo(number, CFRect(CFPoint(i * 37 % 900, i * 53 % 600), 10, 10), {0, 0, 1, 1}, 1, 1);
        drawables[i].SetDrawImageVecTexInfo(&quads[i]);
        containers[i / kInContainer].AddObject_Manager(OBJECT_INFO_TOPLEVEL, &drawables[i], nullptr, nullptr);
    }
    for (CObject_Manager& container : containers) {
        root.AddObject_Manager(OBJECT_INFO_TOPLEVEL, &container, nullptr, nullptr);
    }
    CObject_Base::pDrawImage_Ptr = C2DDraw::DrawImage;

    BestTime tree, list;
    std::size_t allocations = 0;
    auto* const scene = engine::make<engine::Scene>();
    // The callback refers to locals of this function, so it must not run after the function has
    // returned. The list is timed before the counter exists, so `allocations` concerns the tree
    // alone. The tree's time includes its step as well as its drawing.
    scene->add(engine::make<CDrawNode>([&] {
        list.Run([&] { C2DDraw::DrawImageV(&quads); });
        AllocationCounter const counter;
        tree.Run([&] {
            root.OnProcess(1.0 / 60);
            root.OnDraw(0);
        });
        // Assigned and not added up: the last frame drawn is what gets reported, and allocations
        // of the first frames drop out.
        allocations = counter.Count();
    }));
    SceneFrame::Show(scene);
    // Both timings are taken inside the draw callback, so the frames have to be drawn for real.
    engine::window::setRasterising(true);
    for (auto _ : state) engine::director().frame(1.f / 60);
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["tree_us"] = tree.Nanoseconds(1) / 1000;
    state.counters["ratio"] = tree / list;
}

BENCHMARK(RestingTree)->Unit(benchmark::kMillisecond);

}  // namespace
