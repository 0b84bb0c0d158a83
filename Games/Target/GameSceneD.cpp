// The play screen's layout, its frame and its touches. The way through menus and rounds has a file of its own.

#include "Games/Target/GameSceneD.h"

#include "App/Hub/Selection.h"
#include "Engine/Actions.h"
#include "Games/Target/LobbySceneD.h"
#include "Games/Target/PopupPause.h"
#include "Games/Target/PopupResult.h"
#include "Games/Target/TargetProcess.h"
#include "Library/View/EngineGeometry.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

namespace {

using engine::Point;
using Game = CGameSceneD;

constexpr char kTimeDigits[] = "number_time.png";
constexpr int kTimeLength = 4;
constexpr int kScoreLength = 10;

/// Where the numbers end.
constexpr Point kTime(98, 43);
// Drawn below the running time, in never-ending mode alone.
constexpr Point kEndTime(98, 100);
constexpr Point kScore(344, 43);

/// A crossed-out hammer over one of the three in the bar.
constexpr char kMiss[] = "hammer02.png";
// Further misses go to the left by kMissStep: three of them stand at x 87, 49 and 11.
constexpr Point kFirstMiss(87, 45);
constexpr Point kMissStep(-38, 0);

// MakeHoles divides by this to find a hole's line, so the process must list its holes line by
// line.
constexpr int kHolesInLine = 3;

/// Each covers the targets of the line above it that are down.
constexpr tagTargetPicture kGround[] = {
    {"game_lb01.png", {0, 349}}, {"game_lb02.png", {0, 485}}, {"game_lb03.png", {0, 621}}};

constexpr engine::Size kModeSize(384, 200);
constexpr engine::Size kLockedModeSize(384, 104);
constexpr engine::Size kLevelSize(422, 104);

constexpr tagTargetPicture kModeTitle = {"modeselect.png", {93, 34}};
constexpr tagTargetButton<Game> kModes[] = {
    {{"mode01.png", {}, {}, kModeSize}, {29, 135}, &Game::itemTime},
    {{"mode02.png", {}, {}, kModeSize}, {29, 343}, &Game::itemSurvival},
    {{"mode03_1.png", {}, "mode03_2.png", kLockedModeSize}, {29, 552}, &Game::itemCrazy},
    {{"mode03_1.png", {}, "mode03_2.png", kLockedModeSize}, {29, 661}, &Game::itemNeverEnding},
};

constexpr tagTargetPicture kLevelTitle = {"levelselect.png", {106, 143}};
/// The last one stays while the others slide.
constexpr tagTargetButton<Game> kLevels[] = {
    {{"level_easy01.png", {}, {}, kLevelSize}, {29, 215}, &Game::itemEasy},
    {{"level_normal01.png", {}, "level_normal02.png", kLevelSize}, {29, 323}, &Game::itemNormal},
    {{"level_hard01.png", {}, "level_hard02.png", kLevelSize}, {29, 435}, &Game::itemHard},
    {{"m_bt_back.png", {}, {}, {70, 60}}, {16, 17}, &Game::itemMode},
};

constexpr tagTargetButton<Game> kPause[] = {{{"g_bt_pause.png", {}, {}, {64, 64}}, {410, 21}, &Game::itemPause}};

/// From the touch to where the hammer is placed, so that its head comes down there.
constexpr Point kHammerOffset(70, -140);
// The swing turns the hammer from the raised angle to the struck one, about the end of its handle.
constexpr float kRaised = -20;
constexpr float kStruck = -90;

// The sprite gets no position here. Whoever shows it must place it first.
CSprite* AddHidden(engine::Node& parent, char const* image) {
    CSprite* const sprite = AddPicture(parent, {image, {}});
    sprite->setVisible(false);
    return sprite;
}

}  // namespace

// The process belongs to the global selection and not to the scene, so a new scene finds the type,
// level and score that the last one left.
CTargetProcess& CGameSceneD::Process() { return gcSelection.m_cTargetProcess; }

void CGameSceneD::PlayEffect(char const* name) { gcSoundManager.PlayEffectSoundFile(name, /*loop=*/false); }

engine::Scene* CGameSceneD::MakeSuccessor() const { return CLobbySceneD::scene(); }

// Building

bool CGameSceneD::setUp() {
    // The base comes first, as m_pHoles has no value before the interface is made. MakeHoles gives
    // up silently when an object can't be added, and this count turns that into a failed setup:
    // nine holes and three strips must give 12 objects.
    return CTargetScreen::setUp() &&
           m_pHoles->TotalTObjectLMgr() == Process().m_cHoles.TotalVector() + std::ssize(kGround);
}

void CGameSceneD::MakeInterface(bool) {
    CGameData::LoadResourceType();
    AddPicture(*this, {"game_bg4.png", {0, 0}});
    // A first table for the easy level. RemoveTimeSurvival makes another for the chosen level
    // before each round.
    Process().CreateRandomTable(TARGETLEVEL_EASY);
    m_pBar = AddHidden(*this, "bar_time.png");
    m_pTime = AddDigits(*this, kTimeDigits, kTimeLength);
    m_pEndTime = AddDigits(*this, kTimeDigits, kTimeLength);
    m_pScore = AddDigits(*this, "number_score.png", kScoreLength);
    m_pScore->setVisible(false);  // Touches write it in the menus too.
    MakeHoles();
    // No fixed length, unlike the time and the score: ShowFeedback builds these sprites anew for
    // each hit or miss.
    m_pFeedback = AddDigits(*this, "number_combo.png", 0);
    m_pHammer = AddHidden(*this, "bbongmangchi_b1.png");
    m_pHammer->setAnchor({0.5f, 0});  // The end of its handle.
    m_pGameOver = AddHidden(*this, "gameover.png");
    m_pCountdown = AddHidden(*this, "count3.png");
    MakeMenus();
    m_pPausePopup = AddPopup<CPopupPause>(*this, 0);
    m_pResultPopup = AddPopup<CPopupResult>(*this, 0);
}

// Adds the holes first and the ground after them, so that an object's index is its hole's number.
// ShowTargets and HideTargets rely on this. The depths alternate, a line of targets and then its
// strip, which lets a strip hide what is still below the ground while the next line stands in
// front of it.
void CGameSceneD::MakeHoles() {
    m_pHoles = engine::make<CTObjectLMgr<CSpriteObject>>();
    add(m_pHoles);
    auto const addObject = [this](int depth) {
        CSpriteObject* object = nullptr;
        m_pHoles->OrderTObjectLMgr(m_pHoles->AddTObjectLMgr(&object), depth);
        return object;
    };
    // Targets get the even depths: holes 0 to 2 get 0, holes 3 to 5 get 2, and hole 7 gets 2 * (7
    // / 3) = 4.
    for (int hole = 0; tagTargetPos const& pos : Process().m_cHoles) {
        CSpriteObject* const target = addObject(2 * (hole++ / kHolesInLine));
        if (!target) return;
        target->CreateObject(ToEnginePoint(pos.m_cStart), 1, 0);
        target->SetVisible(false);
    }
    // Strips get the odd depths 1, 3 and 5, each just above its own line of targets.
    for (int line = 0; auto const& [image, pos] : kGround) {
        CSpriteObject* const ground = addObject(2 * line++ + 1);
        if (!ground) return;
        ground->CreateObject(image, pos, 1, 0);
    }
}

// Builds the sound switch, the pause button and the two sliding menus. Only the modes and the
// switch are left showing, as the scene begins with the choice of mode.
void CGameSceneD::MakeMenus() {
    m_pSound = engine::makeToggleItem({MakeButton({"sound_on.png", {}, {}, {60, 60}}, nullptr),
                                       MakeButton({"sound_off.png", {}, {}, {60, 60}}, nullptr)},
                                      [this](engine::MenuItem*) { itemSound(); });
    // Picture 0 is "on" and picture 1 is "off", so the flag serves as the index. itemSound reads
    // it back the same way.
    m_pSound->setIndex(SoundManager::m_bNoSound);
    ToPosMake::MakeResizePosNodeChild(m_pSound, {418, 122}, 1, 0);
    add(engine::makeMenu({m_pSound}), 1);  // In front of the result, which would cover all but a sliver.

    m_pPauseMenu = AddMenu<Game>(*this, kPause);
    ShowMenu(*m_pPauseMenu, false);

    CSprite* const modeTitle = AddPicture(*this, kModeTitle);
    m_cModes.Create(modeTitle, AddMenu<Game>(*this, kModes), std::size(kModes));
    EnableModes();

    CSprite* const levelTitle = AddPicture(*this, kLevelTitle);
    // One less than the table holds, which leaves the back button out of the sliding. It must
    // therefore stay last in kLevels.
    m_cLevels.Create(levelTitle, AddMenu<Game>(*this, kLevels), std::size(kLevels) - 1);
    m_cLevels.SetShow(false);
}

void CGameSceneD::enter() {
    CTargetScreen::enter();
    gcSoundManager.PlaySoundSoundFile("bgm.mp3", /*loop=*/true);
}

void CGameSceneD::FreeInterface() { gcSoundManager.StopSoundSoundFile(false); }

// The frame

double CGameSceneD::Update(double frameTime) {
    // A step of 0 means that nothing is due yet, and the picture stays as it is.
    double const step = gcSelection.UpdateProcessSkip(frameTime);
    if (step == 0) return 0;
    int const result = Process().Update(step);
    // An idle process has nothing new to show, but the step still counts as done.
    if (result == TARGETUPDATE_IDLE) return step;
    // A round can end here, by the clock, or in TouchDown. SetRecord ignores a second call while
    // "game over" is showing.
    if (result == TARGETUPDATE_END) SetRecord();
    ShowTargets();
    ShowTime();
    return step;
}

// Goes by the number of holes and not by the number of objects, so the ground strips behind them
// in the list stay visible.
void CGameSceneD::HideTargets() {
    for (int hole = 0; hole < Process().m_cHoles.TotalVector(); ++hole) {
        if (CSpriteObject* const object = m_pHoles->GetTObjectLMgr(hole)) object->SetVisible(false);
    }
}

// Hides every target and then shows those the process reports, so one that has gone down needs no
// message of its own. BeginTarget and NextTarget set both the hole and the target, and return
// false when there are no more.
void CGameSceneD::ShowTargets() {
    HideTargets();
    int hole = 0;
    CTarget* target = nullptr;
    for (bool more = Process().BeginTarget(hole, &target); more; more = Process().NextTarget(hole, &target)) {
        CSpriteObject* const object = m_pHoles->GetTObjectLMgr(hole);
        if (!object) continue;
        object->SetObject(ToEnginePoint(target->m_cPos), target->m_nKind, target->m_nPoints, target->IsTouch(),
                          target->IsTouchDown());
        object->SetVisible(true);
    }
}

// Survival has no case here, because m_pTime holds its misses then, and ShowMisses draws them.
void CGameSceneD::ShowTime() {
    tagProcess const& clock = Process().m_tGame;
    switch (Process().m_nTargetType) {
        case TARGETTYPE_TIME:
        case TARGETTYPE_CRAZY: m_pTime->SetSpritesBack(0, clock.GetProcess_Inverse(), kTime); break;
        case TARGETTYPE_NEVERENDING:
            m_pTime->SetSpritesBack(0, clock.GetProcess(), kTime);
            m_pEndTime->SetSpritesBack(0, clock.GetProcessEnd(), kEndTime);
            break;
    }
}

// Outside survival both numbers are set to 0, whatever the mode. RemoveTimeSurvival has already
// hidden the end time where it is not wanted.
void CGameSceneD::ShowStart() {
    if (Process().m_nTargetType == TARGETTYPE_SURVIVAL) return ShowMisses();
    m_pTime->SetSpritesBack(0, 0, kTime);
    m_pEndTime->SetSpritesBack(0, 0, kEndTime);
}

// Draws one crossed-out hammer for each miss: with two misses they stand at x 87 and 49, with none
// the row is empty.
void CGameSceneD::ShowMisses() { m_pTime->SetSprites(kMiss, Process().m_nMiss, kFirstMiss, kMissStep); }

void CGameSceneD::ShowScore() { m_pScore->SetSpritesBack(0, Process().m_nTotal, kScore); }

// Touches

void CGameSceneD::fingersDown(engine::Touches touches) {
    for (auto const& touch : touches) TouchDown(fromWindow(touch.location), touch.location);
}

void CGameSceneD::fingersUp(engine::Touches touches) {
    for (auto const& touch : touches) TouchUp(fromWindow(touch.location), touch.location);
}

// Works from the screen point alone, which MakeOriginPos turns into the layout's coordinates for
// both the hammer and the process. Outside play the hammer stays away and the process hears
// nothing.
void CGameSceneD::TouchDown(Point, Point screen) {
    if (Process().IsPlay()) {
        Point const at = ToPosMake::MakeOriginPos(screen);
        // Before the process is asked, so the hammer comes down even where there is nothing to
        // hit.
        SwingHammer(at);
        int gained = 0;
        int hole = 0;
        // Fills in the points and the hole. The result is a set of flags, so the end of the round
        // can come together with a hit or a miss.
        int const result = Process().TouchDown(ToFPoint(at), gained, hole);
        if (result & TARGETTOUCH_END) SetRecord();
        // The points can be negative too, hence the test against 0. The hole only matters when
        // there are some.
        if (gained != 0) ShowHit(gained, hole);
        ShowFeedback(result);
    }
    ShowScore();
    if (Process().m_nTargetType == TARGETTYPE_SURVIVAL) ShowMisses();
}

// Hides the hammer at once, even in the middle of its swing, and tells the process whether or not
// a round is running.
void CGameSceneD::TouchUp(Point, Point) {
    RemoveTouch();
    Process().TouchUp();
}

void CGameSceneD::RemoveTouch() { m_pHammer->setVisible(false); }

// A touch at (200, 400) puts the end of the handle at (270, 260). The hammer is first set to the
// raised angle, since the last swing left it struck, and then turns on the spot. RemoveTouch hides
// it when the swing is over, even if the finger stays down.
void CGameSceneD::SwingHammer(Point at) {
    Point const pos = at + kHammerOffset;
    m_pHammer->SetSpritePos(pos, 1, kRaised, engine::kOpaque, 0);
    m_pHammer->MoveSprite(0.05f, pos, 1, kStruck, engine::actions::call({this, &CGameSceneD::RemoveTouch}), 0, 0.02f);
}

// Gains and losses both show their number and make the sound, but only a gain gets the effect.
void CGameSceneD::ShowHit(int gained, int hole) {
    if (CSpriteObject* const object = m_pHoles->GetTObjectLMgr(hole)) {
        object->AddNumber(gained);
        if (gained > 0) object->AddEffect();
    }
    PlayEffect("hitting.mp3");
}

// A hit goes before a miss if both flags are set. With neither, the last feedback stays, but the
// hammer's picture is still brought up to date.
void CGameSceneD::ShowFeedback(int result) {
    constexpr Point kCombo(364, 134);
    constexpr Point kMissed(223, 134);
    if (result & TARGETTOUCH_HIT) {
        // The last feedback may still be moving, and without this quick hits would pile up on each
        // other.
        m_pFeedback->DelSprites();
        m_pFeedback->AddSpritesBack(0, Process().m_nCombo, "combo.png", kCombo, kCombo, 0.7f, 1, 0, 0, 100,
                                    engine::kOpaque, 0.3f, 0.4f);
    } else if (result & TARGETTOUCH_MISS) {
        m_pFeedback->DelSprites();
        m_pFeedback->AddSprites("miss.png", kMissed, kMissed, 0.7f, 1, 0, 0, 100, engine::kOpaque, 0.3f, 0.4f);
        PlayEffect("miss1.mp3");
    }
    int const bonus = Process().m_nBonus;
    // A bonus of 5 or 3 has a hammer of its own, and any other value gets the plain one.
    m_pHammer->CreateSprite(bonus == 5   ? "bbongmangchi_b3.png"
                            : bonus == 3 ? "bbongmangchi_b2.png"
                                         : "bbongmangchi_b1.png");
    if (Process().IsComboType()) PlayEffect("hammerup.mp3");
}

void CGameSceneD::OnKeyBack() { SlideTo(CLobbySceneD::scene()); }
