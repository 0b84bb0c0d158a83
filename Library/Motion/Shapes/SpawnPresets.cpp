// The presets of CPMotionMgr.
#include <iterator>

#include "Library/Motion/Shapes/PMotionMgr.h"

namespace {

// The centre of the 480 by 480 area that ExampleSetting sets. Used as a range, both ends are 240,
// so the position does not vary.
constexpr CFPoint kMiddle{240, 240};
// Degrees. The entries that use this or kUpwards as velocityY all set byAngle, which makes the
// pair a range of angles.
constexpr CFPoint kAllAround{0, 360};
constexpr CFPoint kUpwards{200, 340};
// An index into kPresets, taken for each number outside the table, so it must stay below the
// number of entries and move along when entries are inserted before it.
constexpr int kOtherPreset = 6;

/// A range of times; without an end that table stays empty.
struct TimeRange {
    double from = 0;
    double to = 0;
};

/// Points are ranges, but for `acc`.
struct Preset {
    CFPoint posX = kMiddle;
    CFPoint posY = kMiddle;
    CFPoint velocityX;
    CFPoint velocityY;
    CFPoint speed{};
    CFPoint gravityY{};
    CFPoint acc{};
    TimeRange appear{0.01, 0.02};
    TimeRange move{};
    TimeRange life{};
    double endTime = 0;
    // Without a default: an entry that omitted it would get 0, so each entry names it.
    int burst;
    bool fromOnePoint = false;
    bool ring = false;
    bool sameType = false;
    bool byAngle = false;
    bool bySign = false;
    bool scaleEnd = false;
    CFPoint startScale{0.1f, 0.2f};
    CFPoint addScale{0.4f, 0.5f};
    CFPoint scaleMaxMin{0.01f, 1};
};

// Equal ends, so the start scale is fixed. The entries that use it also zero addScale and
// scaleMaxMin, since the defaults would apply otherwise.
constexpr CFPoint kTiny{0.05f, 0.05f};

// The place in the array is the preset number that ExampleSetting takes. Designated initializers
// must follow the order of the fields in Preset, and a field left out keeps its default from
// there.
constexpr Preset kPresets[] = {
    {.velocityX = {-300, 300},
     .velocityY = {-300, 300},
     .speed = {500, 500},
     .burst = 5,
     .ring = true,
     .scaleEnd = true},
    {.posX = {230, 250},
     .posY = {230, 250},
     .velocityX = {300, 300},
     .velocityY = kAllAround,
     .speed = {200, 300},
     .gravityY = {0, 50},
     .appear = {0.1, 0.2},
     .burst = 3,
     .ring = true,
     .byAngle = true},
    {.velocityX = {300, 300},
     .velocityY = kAllAround,
     .gravityY = {100, 200},
     .acc = {0, 100},
     .burst = 36,
     .byAngle = true,
     .bySign = true,
     .scaleEnd = true},
    {.velocityX = {-300, 300},
     .velocityY = {-300, 0},
     .speed = {200, 300},
     .gravityY = {10, 50},
     .acc = {0, 100},
     .move = {1, 2},
     .burst = 36,
     .bySign = true},
    {.velocityX = {200, 300},
     .velocityY = kUpwards,
     .gravityY = {100, 200},
     .acc = {0, 100},
     .move = {0.3, 0.5},
     .endTime = 0.5,
     .burst = 2,
     .ring = true,
     .byAngle = true,
     .bySign = true,
     .startScale = kTiny,
     .addScale = {},
     .scaleMaxMin = {}},
    {.velocityX = {300, 300},
     .velocityY = kAllAround,
     .acc = {0, 100},
     .move = {0.3, 0.5},
     .endTime = 0.5,
     .burst = 36,
     .fromOnePoint = true,
     .sameType = true,
     .byAngle = true,
     .bySign = true},
    {.posX = {238, 242},
     .velocityX = {100, 200},
     .velocityY = kUpwards,
     .gravityY = {300, 500},
     .acc = {0, 800},
     .move = {0.2, 0.3},
     .endTime = 0.2,
     .burst = 2,
     .ring = true,
     .byAngle = true,
     .bySign = true,
     .startScale = kTiny,
     .addScale = {},
     .scaleMaxMin = {}},
    {.posX = {220, 260},
     .posY = {220, 260},
     .velocityX = {200, 300},
     .velocityY = kAllAround,
     .acc = {0, 100},
     .appear = {0.05, 0.1},
     .move = {0.5, 0.6},
     .life = {0.3, 0.4},
     .endTime = 1,
     .burst = 6,
     .ring = true,
     .byAngle = true,
     .addScale = {0.1f, 0.2f},
     .scaleMaxMin = {0, 1}},
    {.velocityX = {100, 200},
     .velocityY = kUpwards,
     .gravityY = {200, 300},
     .acc = {0, 500},
     .move = {0.2, 0.3},
     .life = {0.1, 0.12},
     .endTime = 0.5,
     .burst = 6,
     .ring = true,
     .byAngle = true,
     .startScale = kTiny,
     .addScale = {},
     .scaleMaxMin = {}},
};

// Empties the table first, so that rows of an earlier preset do not stay when the new range has no
// end. A move range of 0.5 to 0.6 gives one row; 0 to 0 gives none.
void Fill(CMaxMin& table, TimeRange times, int rows) {
    table.DelVector();
    if (times.to > 0) table.CreateVector(rows, times.from, times.to);
}

}  // namespace

// Passes on every field of the chosen entry, also those left at their defaults, so a second call
// leaves none of the first preset's values in place. Preset 7 takes entry 7; 12 or -1 takes entry
// 6.
void CPMotionMgr::ExampleSetting(int preset) {
    bool const known = preset >= 0 && preset < static_cast<int>(std::size(kPresets));
    Preset const& p = kPresets[known ? preset : kOtherPreset];

    SetArea({0, 0, 480, 480});
    SetAcc(p.acc);
    SetEndTime(p.endTime);
    m_cRandom.CreateRandom(5, CRandom::kEqualWeight, 0);
    m_cPSize = {50, 50};
    m_nPSizeLRTB = LRTB_CENTER;

    m_cFactor.SetPosX(p.posX.x, p.posX.y);
    m_cFactor.SetPosY(p.posY.x, p.posY.y);
    m_cFactor.SetScale(p.startScale.x, p.startScale.y);
    m_cFactor.SetRotate(0, 720);
    m_cAddFactor.SetScale(p.addScale.x, p.addScale.y);
    m_cAddFactor.SetRotate(-90, 90);
    m_cAddFactor.SetScaleMaxMin(p.scaleMaxMin.x, p.scaleMaxMin.y);
    m_cAddFactor.SetRotateMaxMin(60, 0);
    m_cVelocity.SetVelX(p.velocityX.x, p.velocityX.y);
    m_cVelocity.SetVelY(p.velocityY.x, p.velocityY.y);
    m_cVelocity.SetVelMaxMin(p.speed.x, p.speed.y);
    m_cVelocity.SetGraY(p.gravityY.x, p.gravityY.y);

    Fill(m_cAppearTime, p.appear, 2);
    Fill(m_cMoveTime, p.move, 1);
    Fill(m_cLifeTime, p.life, 1);
    // No preset has such a time, so the table is just emptied.
    m_cDisappearTime.DelVector();

    SetAtOnceCnt(p.burst);
    SetAtOnce(p.fromOnePoint);
    SetAtOnceRandom(p.ring);
    SetAtOnceTypeSame(p.sameType);
    SetVelocityAngle(p.byAngle);
    SetVelocitySign(p.bySign);
    SetScaleEnd(p.scaleEnd);
}
