/*
 * Builds the title screen from one of three picture tables and keeps it moving until a touch fades
 * to the choice of packs. MakeInterface adds the still pictures, then sets up the clouds, the
 * sparkles and the mascot. From then on Update moves the clouds and sparkles, turns their motion
 * records into views again, and passes the time on to the mascot. FreeInterface lets go of the
 * mascot and of both sets of views.
 */
#include "Games/Block/BlockMain.h"

#include "Engine/Director.h"
#include "Games/Block/BlockLayout.h"
#include "Games/Block/BlockSelect.h"
#include "Games/Block/Sparks.h"
#include "Library/View/EngineGeometry.h"
#include "Used/ResourceID.h"

namespace {

using namespace blockres;

enum Depth { kBackZ, kCloudZ, kSparkleZ, kFrontZ };

constexpr tagBlink kSkyBlink{0.3f, 0.1f};

constexpr tagPictureLayout kDefaultPictures[] = {
    {kSky, Stretched(0, 0), kBackZ},
    {kSkyLight, Stretched(0, 0), kBackZ, kSkyBlink},
    {kLand, Stretched(0, 214), kBackZ},
    {kTitleRight, At(452, 63), kFrontZ},
    {kTitleLeft, At(51, 69), kFrontZ},
    {kBlockFrame, Stretched(0, 0), kFrontZ},
    {kTouchToStart, Stretched(334, 489), kFrontZ},
    {kFooter, Stretched(296, 596), kFrontZ},
};

// The land and the block frame come in two parts here, the second of which starts at x = 1024.
// Places are pixels of the window, so this table doesn't stretch with it.
constexpr tagPictureLayout kWidePictures[] = {
    {kSky, Stretched(0, 0), kBackZ},
    {kSkyLight, Stretched(0, 0), kBackZ, kSkyBlink},
    {kWideLandParts, Unscaled(0, 217), kBackZ},
    {kWideLandParts + 1, Unscaled(1024, 217), kBackZ},
    {kWideTitleRight, Unscaled(527, 32), kFrontZ},
    {kWideTitleLeft, Unscaled(45, 40), kFrontZ},
    {kWideBlockFrameParts, Unscaled(0, 0), kFrontZ},
    {kWideBlockFrameParts + 1, Unscaled(1024, 0), kFrontZ},
    {kWideTouchToStart, Unscaled(347, 480), kFrontZ},
    {kWideFooter, Unscaled(355, 571), kFrontZ},
};

constexpr tagPictureLayout kAndroidPictures[] = {
    {kAndroidSky, StretchedPhone(0, 0), kBackZ},          {kAndroidSkyLight, StretchedPhone(0, 0), kBackZ, kSkyBlink},
    {kAndroidLand, StretchedPhone(0, 153), kBackZ},       {kAndroidTitleRight, StretchedPhone(372, 28), kFrontZ},
    {kAndroidTitleLeft, StretchedPhone(35, 33), kFrontZ}, {kAndroidBlockFrame, StretchedPhone(0, 0), kFrontZ},
    {kTouchToStart, StretchedPhone(254, 368), kFrontZ},   {kFooter, StretchedPhone(215, 441), kFrontZ},
};

/// Where each cloud starts, and its size.
constexpr engine::Rect kCloudAreas[] = {
    {7, 359, 130, 83}, {167, 291, 112, 89}, {330, 378, 106, 70}, {633, 288, 158, 100}, {875, 365, 76, 62},
};
// The lane encloses the start areas above, which reach from 288 down to 378 + 70 = 448.
constexpr float kCloudLaneTop = 250;
constexpr float kCloudLaneBottom = 480;
constexpr CFPoint kWind(-50, 0);

constexpr int kSparkleKinds = 5;

// A function and not a constant, because VisibleBoard depends on the window at the time of the
// call.
tagSparks Sparkles() {
    return {
        .area = VisibleBoard(),
        .origin = {480, 300},
        .acceleration = {0, 20},
        .interval = {0.1, 0.2},
        .leastInRing = 3,
        .mostInRing = 4,
        .turningRings = true,
        .kinds = kSparkleKinds,
        .size = {189, 177},
        .scale = {0.5, 0.6},
        .speed = {300, 400},
        .growth = {0.38, 0.48},
        .leastSpin = 60,
    };
}

constexpr tagPlace kMascotPlace = At(342, 212);
/// A slow sway, and now and then a quick hop.
constexpr tagBobKey kMascotKeys[] = {
    {0.8, -8},   {0.8, 0},    {0.8, 8},    {0.8, 0}, {0.8, 8}, {0.125, 16},
    {0.125, 48}, {0.125, 32}, {0.125, 16}, {0.8, 8}, {0.8, 0},
};

// The tables have static storage, so the span stays valid after the return.
std::span<tagPictureLayout const> PicturesForThisDevice() {
    switch (DeviceTitleSet()) {
        case TitleSet::kWide: return kWidePictures;
        case TitleSet::kAndroid: return kAndroidPictures;
        default: return kDefaultPictures;
    }
}

}  // namespace

void CBlockMain::MakeInterface(bool /*portrait*/) {
    SetTouchOnly(false);
    CResourceID::LoadPList();  // The host may have named another device since the start.
    AddPictures(*this, PicturesForThisDevice());
    MakeClouds();
    MakeSparkles();
    m_pMascot = AddMascot(*this, kMascotPlace, kFrontZ);
    // The keys last 7 x 0.8 + 4 x 0.125 = 6.1 seconds and end at 0, the place of rest, so the loop
    // closes without a jump.
    Bob(*m_pMascot, kMascotKeys);
}

void CBlockMain::FreeInterface() {
    drop(m_pMascot);
    m_cCloudViews.DelTIViews();
    m_cSparkleViews.DelTIViews();
}

// Shows a new scene instead of running MakeInterface again on this object: AddNames appends, so a
// second run would put the picture names into the lists twice.
void CBlockMain::Rebuild() { engine::director().show(scene()); }

void CBlockMain::MakeClouds() {
    // The lane spans the window, not just the design area, or a cloud would turn round in plain view.
    CFRect lane = VisibleBoard();
    lane.top = kCloudLaneTop;
    lane.bottom = kCloudLaneBottom;
    m_cClouds.SetArea(lane);

    int type = 0;
    // The types run from 1 to 5 in the order of the areas, and the names below are added in that
    // same order and number. A new area therefore needs a picture name too.
    for (engine::Rect const& area : kCloudAreas) m_cClouds.AddTMotionMgr(++type, ToFRect(area), kWind, 1, 0, 0);
    AddNames(m_cCloudViews, kClouds, std::size(kCloudAreas));
    ShowClouds();
}

void CBlockMain::ShowClouds() { ShowRecords(m_cClouds, m_cCloudViews, *this, kCloudZ); }

void CBlockMain::MakeSparkles() {
    AddNames(m_cSparkleViews, kTitleSparkles, kSparkleKinds);
    SetUpSparks(m_cSparkles, Sparkles());
    m_cSparkles.Play(0, 0);
}

void CBlockMain::Update(float step) {
    // The clouds move before they are shown, or the views would lag one step behind.
    m_cClouds.UpdateOnly(step, 0);
    m_cClouds.ResetArea();
    ShowClouds();

    m_cSparkles.UpdateAppear(step);
    // MakeSparkles shows nothing itself, so the first sparkle views come from here.
    ShowRecords(m_cSparkles, m_cSparkleViews, *this, kSparkleZ);

    // FreeInterface drops the mascot, so a step may find none.
    if (m_pMascot) m_pMascot->OnProcess(step);
}

void CBlockMain::fingersDown(engine::Touches) {
    // A second finger in the same frame would build a second screen, which finds the welcome given already.
    if (!engine::director().isChangingScene()) FadeTo(CBlockSelect::scene());
}
