/*
 * Shows the running fly game and offers buttons for testing it. The play itself is held by
 * gcSelection: each frame this layer reads the published view groups and the flown distance from
 * there and turns them into sprites and digits. MakeInterface builds buttons, labels and picture
 * names before anything is shown. A change of size removes all of it and builds it again, so the
 * setup must bear being run repeatedly.
 */
#include "Games/Motion/Fly/GameFly.h"

#include <algorithm>
#include <initializer_list>

#include "App/Hub/Selection.h"
#include "App/Hub/TestLayer.h"
#include "Engine/Figures.h"
#include "Engine/Menu.h"
#include "Engine/Scene.h"
#include "Games/Motion/Fly/FlyProcess.h"
#include "Games/Motion/Fly/FlyResources.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/ToTransform.h"
#include "Used/GameData.h"
#include "Used/ResourceID.h"

using engine::Color;
using engine::Point;

namespace {

constexpr int kFrontOrder = 10;

constexpr struct {
    char const* caption;
    void (CGameFly::*press)(engine::Ref*);
    Point portrait;
    Point landscape;
} kButtons[] = {
    {"Play", &CGameFly::testItemType1, {10, 675}, {100, 390}},
    {"Stop", &CGameFly::testItemType2, {310, 675}, {400, 390}},
    {"Change Char", &CGameFly::testItemType3, {10, 750}, {100, 430}},
    {"Change Direct", &CGameFly::testItemType5, {310, 750}, {400, 430}},
};

/// Among the digits' pictures.
enum { kSeparator = 10, kUnit = 11 };

/// The names of some picture groups, one after the other.
CTVector<std::string> PicturesOf(std::initializer_list<FlyPictures> groups) {
    // The order of the groups decides the picture indexes, since the names are simply joined.
    CTVector<std::string> pictures;
    for (FlyPictures const group : groups) {
        CVString names;
        CResourceID::m_cResourceMgr_Image.FindResourceMgr(group, &names);
        // An empty group has no front() to search for.
        if (names.IsEmpty()) continue;
        // Each loading of the resources appends every name once more.
        auto const again = std::find(names.begin() + 1, names.end(), names.front());
        // Names a, b, a, b yield a, b. Without a repeat the search ends at end() and all are
        // taken.
        pictures.insert(pictures.end(), names.begin(), again);
    }
    return pictures;
}

void SetNames(CTIViewsBase& views, std::initializer_list<FlyPictures> groups) {
    views.m_cVString.SetVector(PicturesOf(groups).GetVectorPtr());
}

void SetWings(CTVSpritesCS& views, int line, FlyPictures group) {
    for (std::string const& name : PicturesOf({group})) views.m_cChildNames.AddString(line, name);
}

}  // namespace

engine::Scene* CGameFly::scene() { return engine::makeScene<CGameFly>(); }

// Building

void CGameFly::MakeInterface(bool portrait) {
    SetTouchOnly(false);
    CGameData::LoadResourceType();
    ErrorLog::Write_Platform("3) MakeInterface %s", BoolText(portrait));
    MakeButtons(portrait);
    MakeLabels();
    SetPictures();
    ShowViews();
}

void CGameFly::MakeButtons(bool portrait) {
    constexpr float kFontSize = 30;
    constexpr Color kBlue{0, 0, 255};
    engine::Menu* const menu = engine::makeMenu();
    for (auto const& button : kButtons) {
        // The handler keeps a reference to the table's row, which stays valid after the loop
        // because kButtons is static.
        auto* const item = engine::makeTextItem(
            button.caption, [this, &button](engine::MenuItem* sender) { (this->*button.press)(sender); });
        item->setFontSize(kFontSize);
        item->setColor(kBlue);
        ToTransform::TransformType(this, item, portrait ? button.portrait : button.landscape, 1, 1, false);
        menu->add(item);
    }
    add(menu, kFrontOrder);
    ErrorLog::Write_Platform("orientationChCSceneTemp::init %s %d %d %d", portrait ? "Portrait" : "Landscape",
                             AddressMark(this), AddressMark(menu->children().front()), AddressMark(menu));
}

void CGameFly::MakeLabels() {
    constexpr Color kColors[] = {{0, 255, 0}, {255, 255, 0}, {255, 0, 0}};
    constexpr float kLineHeight = 25;
    float top = 725;
    for (int i = 0; Color const color : kColors) {
        auto* const label =
            engine::make<engine::Label>("=", engine::TextStyle{.fontSize = 24, .box = {480, kLineHeight}});
        label->setColor(color);
        ToTransform::TransformType(this, label, {0, top}, 1, 1, false);
        add(label, kFrontOrder);
        // m_pLabels needs a place for each colour above. The labels stand at 725, 750 and 775.
        m_pLabels[i++] = label;
        top += kLineHeight;
    }
}

void CGameFly::SetPictures() {
    SetNames(m_cBack, {FLYPICTURES_BACK});
    SetNames(m_cBackFront, {FLYPICTURES_BACKFRONT});
    SetNames(m_cBullets, {FLYPICTURES_BULLET});
    SetNames(m_cCoins, {FLYPICTURES_COIN, FLYPICTURES_PRESENTS});
    // Normal faces become pictures 0 to 3 and fever faces 4 to 7, the eight in lines of four that
    // CTVSpritesCSObject counts on.
    SetNames(m_cMover, {FLYPICTURES_FACES, FLYPICTURES_FEVERFACES});
    SetNames(m_cObjects, {FLYPICTURES_MONSTERS});
    SetNames(m_cBosses, {FLYPICTURES_BOSSES});
    SetNames(m_cDigits, {FLYPICTURES_DIGITS});

    for (CTVSpritesCS* const views : std::initializer_list<CTVSpritesCS*>{&m_cMover, &m_cObjects, &m_cBosses}) {
        // Wing names are added, not replaced, so without this each rebuild would lengthen the
        // lines.
        views->m_cChildNames.DelString();
    }
    SetWings(m_cMover, 0, FLYPICTURES_WINGS);
    SetWings(m_cMover, 1, FLYPICTURES_FEVERWINGS);
    SetWings(m_cObjects, 0, FLYPICTURES_MONSTER1WINGS);
    SetWings(m_cObjects, 2, FLYPICTURES_MONSTER3WINGS);
    SetWings(m_cBosses, 0, FLYPICTURES_BOSS1WINGS);
    SetWings(m_cBosses, 2, FLYPICTURES_BOSS3WINGS);

    m_cMover.m_cChildOffsets.DelVector();
    // Offsets are looked up by picture, so the four are entered twice: fever picture 5 has the
    // same offset as face 1, (-25, -25).
    for (int set = 0; set < 2; ++set) {
        for (CFPoint const& offset : {CFPoint(-12, -22), CFPoint(-25, -25), CFPoint(-46, -39), CFPoint(-7, -31)}) {
            m_cMover.m_cChildOffsets.AddVector(offset);
        }
    }
}

void CGameFly::FreeInterface() {
    for (auto& label : m_pLabels) drop(label);
}

void CGameFly::OnChangeResize(float) {
    bool const portrait = gcSelection.IsPortraitOrLandscape();
    ErrorLog::Write_Platform("OnChangeResize %s %s", BoolText(portrait), gtResizeInfo.ResizeInfo().c_str());
    engine::figures::reset();
    // The groups give up their views before removeChildren clears the layer, so that none keeps
    // hold of a removed sprite.
    ForEachGroup([](FlyGroup, auto& views) { views.DelTIViews(); });
    m_cDigits.DelTIViews();
    // Without this an unchanged distance would count as shown already, and the digits would not
    // come back after the rebuild.
    m_nShownDistance = kNoDistance;
    removeChildren();
    MakeInterface(portrait);
}

void CGameFly::orientationChanged(engine::Ref*) { FollowOrientation(*this); }

// Test commands

void CGameFly::testItemType1(engine::Ref*) { RunTestCommand(TESTCOMMAND_START); }

void CGameFly::testItemType2(engine::Ref*) { RunTestCommand(TESTCOMMAND_STOP); }

void CGameFly::RunTestCommand(int command) {
    // Only a command that turned the flight asks for a rebuild.
    if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
}

// The frame

template <class Visit>
void CGameFly::ForEachGroup(Visit visit) {
    // The groups are of different classes, so the visitor must be generic. Building, clearing and
    // showing share this one list.
    visit(FLYGROUP_BACK, m_cBack);
    visit(FLYGROUP_BACKFRONT, m_cBackFront);
    visit(FLYGROUP_BULLETS, m_cBullets);
    visit(FLYGROUP_MOVER, m_cMover);
    visit(FLYGROUP_OBJECTS, m_cObjects);
    visit(FLYGROUP_BOSSES, m_cBosses);
    visit(FLYGROUP_COINS, m_cCoins);
}

void CGameFly::update(float seconds) {
    // A changed surface is dealt with first, so the frame is drawn with the new layout.
    if (FollowSurface()) OnChangeResize(0);
    Update(seconds);
}

double CGameFly::Update(double frameTime) {
    double const step = CLayer::Update(frameTime);
    ShowViews();
    // The wings move after ShowViews has brought the sprites up to date, by the step that
    // CLayer::Update returned. Only these three groups have wings.
    m_cMover.OnProcess(step);
    m_cObjects.OnProcess(step);
    m_cBosses.OnProcess(step);
    return step;
}

void CGameFly::ShowViews() {
    ForEachGroup([this](FlyGroup group, auto& views) {
        views.MakeObjectTIViews(group, this, &gcSelection.m_cObjectViewMgrs, CTIViewsBase::kGroupOrder);
    });
    ShowDistance();
}

void CGameFly::ShowDistance() {
    constexpr CFPoint kTopRight(480, 14);
    int const distance = SaturateToInt(gcSelection.m_cFlyProcess.m_fDistance);
    // The digits are rebuilt only when the whole number changes: going from 12.2 to 12.9 leaves
    // them alone.
    if (distance == m_nShownDistance) return;
    m_nShownDistance = distance;
    m_cDigits.ValueTIViews(this, distance, kSeparator, kUnit, kTopRight, CFPoint(), 1, 1, ALIGN_END | ALIGN_AXIS_X,
                           kFrontOrder);
}
