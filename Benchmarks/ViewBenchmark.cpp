// From record to sprite: 1,000 records that move in every frame while their pictures stay the same, whether or not they
// ask for them again. Each side's time is that of its best frame, and moving the records counts for neither.
// The counter `allocations` must be 0. `ratio` is the view list's time over that of the engine's bare setters for the
// same sprites, fed with values that are fitted already; the aim is 6 at most. The games' records all ask for their
// image.

#include <benchmark/benchmark.h>

#include <string>

#include "Benchmarks/BestTime.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Library/View/VSprite.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kRecords = 1000;
constexpr int kPictures = 7;
constexpr CFPoint kPictureSize(40, 40);

[[gnu::noinline]] void SetBare(CTVSprites& sprites, CObjectViewMgr const& group) {
    for (int i = 0; i < kRecords; ++i) {
        engine::Sprite& sprite = *sprites[i].second;
        tagObjectView const& record = group[i].second;
        tagViewColor const colour = record.GetColor();
        sprite.setPosition(ToEnginePoint(record.m_ptPos));
        sprite.setScaleX(record.m_ptScale.x);
        sprite.setScaleY(record.m_ptScale.y);
        sprite.setRotation(record.m_fRotate);
        sprite.setSkewX(record.m_ptSkew.x);
        sprite.setSkewY(record.m_ptSkew.y);
        sprite.setColor({colour.red, colour.green, colour.blue});
        sprite.setBlend(record.m_nBlend ? engine::kBlendAdditive : engine::kBlendNormal);
        sprite.setOpacity(colour.alpha);
        sprite.setFlippedX(record.IsFlipX());
        sprite.setFlippedY(record.IsFlipY());
        sprite.setVisible(record.m_bVisible);
    }
}

void Move(CObjectViewMgr& group, int frame) {
    for (int i = frame; auto& [key, record] : group) {
        record.m_ptPos = {i % 960, i % 640};
        record.m_rcArea = {record.m_ptPos, kPictureSize};
        record.SetScale(1 + static_cast<float>(i % 8) / 16);
        record.m_fRotate = static_cast<float>(i++ % 360);
    }
}

void RecordToSprite(benchmark::State& state) {
    gtResizeInfo.SetTransInfo(960, 640, 1280, 720, LRTB_CENTER);
    engine::Node layer;
    layer.setSize({1280, 720});
    CBase delegate;
    CTVSprites sprites;
    if (state.range(1)) sprites.SetBase(&delegate);
    for (int i = 0; i < kPictures; ++i) sprites.AddString("a_picture_with_a_long_name" + std::to_string(i) + ".png");
    CObjectViewMgr& group = *sprites.GetObjectViewMgr();
    group.CreateObjectViewMgr(kRecords);
    for (int i = 0; auto& [key, record] : group) {
        record.SetType(1 + i++ % kPictures);
        record.m_bImageChange = state.range(0) != 0;
    }
    auto const showRecords = [&] { sprites.MakeObjectTIViews(0, &layer, 0); };
    showRecords();
    for (auto& [id, sprite] : sprites) sprite->SetSizeView(kPictureSize);

    BestTime listTime, bareTime;
    std::size_t allocations = 0;
    for (int frame = 0; auto _ : state) {
        Move(group, ++frame);
        AllocationCounter const counter;
        listTime.Run(showRecords);
        allocations += counter.Count();
        Move(group, ++frame);
        bareTime.Run([&] { SetBare(sprites, group); });
    }
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["list_ns"] = listTime.Nanoseconds(kRecords);
    state.counters["bare_ns"] = bareTime.Nanoseconds(kRecords);
    state.counters["ratio"] = listTime / bareTime;
}

BENCHMARK(RecordToSprite)->ArgNames({"asks_for_image", "has_delegate"})->ArgsProduct({{0, 1}, {0, 1}});

}  // namespace
