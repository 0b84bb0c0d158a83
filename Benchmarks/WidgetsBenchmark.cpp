// A frame with 1,000 playing sprite widgets, beside one with the same pictures as plain sprites that the engine's bare
// setters move and turn. The widgets may take twice as long.

#include <vector>

#include "App/Hub/SelectionTypes.h"
#include "Benchmarks/SceneFrame.h"
#include "Engine/Scene.h"
#include "Library/Widgets/BasisLayer.h"
#include "Library/Widgets/BasisSprite.h"

namespace {

constexpr int kCount = 1000;
constexpr char const* kPicture = "particle_01.png";

// Both kinds of layer take their places from here, so their pictures start out alike. Number 30
// stands at 1110 % 900 = 210 and 1590 % 600 = 390.
CFPoint PlaceOf(int i) { return CFPoint(i * 37 % 900, i * 53 % 600); }

struct Widgets : CTBasisLayer {
    void MakeInterface(bool) override {
        m_pcRoot->SetTBasisArea({0, 0}, {960, 640});
        for (int i = 0; i < kCount; ++i) {
            auto* const widget = new CTSBasis;
            m_pcRoot->AddTSBasis_Manager(OBJECTINFO_DRAW | OBJECTINFO_PROCESS, 0, widget, widget);
            widget->SetSpriteArea(kPicture, PlaceOf(i));
            // The next entry has 0, 1 and 0 where this one has 20, 1.2 and 360. The pair plays in
            // a loop, so the widgets stay busy however long the measurement takes.
            widget->AddFlaxMgrAlpha(2, {20, 0}, {1.2f, 1.2f}, 360, 255, {0.5f, 0.5f}, {0, 0}, 0);
            widget->AddFlaxMgrAlpha(2, {0, 0}, {1, 1}, 0, 255, {0.5f, 0.5f}, {0, 0}, 0);
            widget->PlayFactor(/*inverse=*/false, /*loop=*/true);
        }
    }
    void FreeInterface() override {}
};

struct Sprites : engine::Layer {
    bool setUp() override {
        for (int i = 0; i < kCount; ++i) {
            sprites.push_back(CTSprite::NewSprite(kPicture));
            add(sprites.back());
        }
        startUpdates();
        return true;
    }
    // Frame 130 shifts each sprite by 130 % 20 = 10 and turns it to 390 % 360 = 30 degrees. The
    // shift starts from the fixed place each time, so nothing adds up.
    void update(float) override {
        ++frame;
        for (int i = 0; i < kCount; ++i) {
            sprites[i]->setPosition(ToEnginePoint(PlaceOf(i)) + engine::Point(frame % 20, 0));
            sprites[i]->setScale(1.2f);
            sprites[i]->setRotation(static_cast<float>(3 * frame % 360));
        }
    }

    std::vector<CTSprite*> sprites;
    int frame = 0;
};

template <class Layer>
void Frame(benchmark::State& state) {
    // The object has to exist before the static calls below and lives until the measurement ends.
    SceneFrame const frame(SELECTIONTYPE_BLOCK, {960, 640});
    SceneFrame::Show(engine::makeScene<Layer>());
    // Half a second passes before the clock starts, so making the layer isn't measured.
    SceneFrame::Run(0.5f);
    SceneFrame::MeasureFrames(state);
}

BENCHMARK(Frame<Widgets>)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(Frame<Sprites>)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
