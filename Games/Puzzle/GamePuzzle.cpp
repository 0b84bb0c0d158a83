/*
 * Shows the puzzle held by gcSelection.m_cPuzzleProcess and offers buttons that deal boards and
 * change options. Rules and cells belong to that game object, while this layer keeps the sprites,
 * three lines of text and the choices made with the buttons. Each frame advances the game and
 * redraws if Update returns something other than 0. A cell is drawn by the sprite of the same
 * index, so the layer's CreatePuzzle has to follow whenever the number of cells may have changed.
 */
#include "Games/Puzzle/GamePuzzle.h"

#include <algorithm>
#include <span>

#include "App/Hub/Selection.h"
#include "Engine/Menu.h"
#include "Engine/Scene.h"
#include "Games/Puzzle/PuzzleBoards.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/ToTransform.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

using engine::Point;
using namespace puzzlerules;

namespace {

constexpr float kFontSize = 24;
constexpr float kLineFontSize = 22;  // The longest rule must not wrap.
constexpr engine::Size kLineSize{480, 25};
constexpr int kButtonZ = 1;

constexpr CFPoint kOrigin(0, 10);
constexpr CFPoint kPitch(60, 60);
// Six cells of 80 are as wide as eight of 60, namely 480.
constexpr CFPoint kLowPitch(80, 60);

constexpr CFPoint kCutGlassOrigin(20, 20);
// Seven cells span 440, from 20 to 460, at about 62.86 each. The float divisor matters: whole
// numbers would give 62 and leave a gap.
constexpr CFPoint kCutGlassPitch(440 / 7.f, 440 / 7.f);

constexpr tagPuzzleBoard kRunBoards[] = {
    {kRuns, 8, 8, kPitch},
    {kRunsAndGroups, 8, 8, kPitch},
    {kSmallGroupsToo, 8, 8, kPitch},
};
constexpr tagPuzzleBoard kGroupBoards[] = {
    {kGroups, 8, 8, kPitch},
    {kDraggedGroups, 8, 8, kPitch},
    {kFilledGroups, 8, 8, kPitch},
    {kFilledDraggedGroups, 8, 8, kPitch},
};
constexpr tagPuzzleBoard kMoreRunBoards[] = {
    {kRuns, 8, 10, kPitch},           {kRuns, 8, 8, kPitch},           {kRuns, 6, 6, kLowPitch},
    {kRunsAndGroups, 8, 10, kPitch},  {kRunsAndGroups, 8, 8, kPitch},  {kRunsAndGroups, 6, 6, kLowPitch},
    {kSmallGroupsToo, 8, 10, kPitch}, {kSmallGroupsToo, 8, 8, kPitch}, {kSmallGroupsToo, 6, 6, kLowPitch},
};
constexpr tagPuzzleBoard kMoreGroupBoards[] = {
    {kGroups, 8, 10, kPitch},
    {kGroups, 8, 8, kPitch},
    {kDraggedGroups, 8, 10, kPitch},
    {kDraggedGroups, 8, 8, kPitch},
    {kFilledGroups, 8, 10, kPitch},
    {kFilledGroups, 8, 8, kPitch},
    {kFilledDraggedGroups, 8, 10, kPitch},
    {kFilledDraggedGroups, 8, 8, kPitch},
};
// The last entry has no rules: Press then deals nothing new and goes on with the board there is.
constexpr tagPuzzleBoard kPatientBoards[] = {
    {kPatient | kSmallGroupsToo, 7, 8, kCutGlassPitch, kPatientKinds},
    {kPatient | kRunsAndGroups, 7, 8, kCutGlassPitch, kPatientKinds},
    {kPatient | kRuns, 7, 8, kCutGlassPitch, kPatientKinds},
    {0, 0, 0, {}},
};

// Block offers up to seven kinds, so seven names are needed; the seventh kind shares the picture
// of the first.
constexpr char const* kFruit[] = {"f1.png", "f2.png", "f3.png", "f4.png", "f5.png", "f6.png", "f1.png"};
constexpr char const* kCharms[] = {"icon1.png", "icon2.png", "icon3.png", "icon4.png",
                                   "icon5.png", "icon6.png", "icon7.png"};
constexpr char const* kCutGlass[] = {"jewelry1_2.png", "jewelry2_2.png", "jewelry3_2.png", "jewelry4_2.png",
                                     "jewelry5_2.png"};
// The patient boards are dealt with this many kinds, and a kind beyond the list would have no
// picture.
static_assert(std::size(kCutGlass) == kPatientKinds);
/// The charm that clears a whole kind.
constexpr char kMasterCharm[] = "icon9.png";

// kImageTypes is the count that Image wraps at, so new types go before it.
enum ImageType { kFruitAsIs, kCharmSet, kFruitFitted, kImageTypes };
constexpr float kFittedWidth = 60;

}  // namespace

/// Deals one of the boards in turn, or calls `press`.
struct CGamePuzzle::Button {
    char const* caption;
    Point corner;
    std::span<tagPuzzleBoard const> boards = {};
    CFPoint origin = kOrigin;  ///< Of its boards.
    bool startsPlay = false;   ///< Else its boards wait for "Start".
    // When set, Press calls it and ignores the boards.
    void (CGamePuzzle::*press)() = nullptr;
};

// The order matters to callers of Press(int), which takes an index into this table. The address of
// an entry is also the key of its step in m_steps.
CGamePuzzle::Button const CGamePuzzle::kButtons[] = {
    {.caption = "LineCol1", .corner = {10, 675}, .boards = kRunBoards},
    {.caption = "Same1", .corner = {110, 675}, .boards = kGroupBoards},
    {.caption = "LineCo2", .corner = {210, 675}, .boards = kMoreRunBoards},
    {.caption = "Same2", .corner = {310, 675}, .boards = kMoreGroupBoards},
    {.caption = "NoMove",
     .corner = {410, 675},
     .boards = kPatientBoards,
     .origin = kCutGlassOrigin,
     .startsPlay = true},
    {.caption = "Auto", .corner = {10, 700}, .press = &CGamePuzzle::Auto},
    {.caption = "Start", .corner = {110, 700}, .press = &CGamePuzzle::Start},
    {.caption = "Direct", .corner = {210, 700}, .press = &CGamePuzzle::Direct},
    {.caption = "Image", .corner = {310, 700}, .press = &CGamePuzzle::Image},
    {.caption = "Block", .corner = {410, 700}, .press = &CGamePuzzle::Block},
};

engine::Scene* CGamePuzzle::scene() { return engine::makeScene<CGamePuzzle>(); }

bool CGamePuzzle::setUp() {
    CGameData::LoadResourceType();
    return CLayer::setUp();
}

void CGamePuzzle::update(float seconds) {
    // Everything on the layer is built anew, sprites included, but the game object isn't touched,
    // so the board in play survives.
    if (FollowSurface()) {
        m_cSpriteMgr.DelTObjectMgr(this);
        removeChildren();
        MakeInterface(gcSelection.IsPortraitOrLandscape());
    }
    if (Update(seconds) != 0) UpdatePuzzle();
}

void CGamePuzzle::MakeInterface(bool /*portrait*/) {
    SetTouchOnly(false);
    MakeButtons();
    auto const makeLine = [this](float top, engine::Color colour) {
        auto* const label =
            engine::make<engine::Label>("=", engine::TextStyle{.fontSize = kLineFontSize, .box = kLineSize});
        label->setColor(colour);
        ToTransform::TransformType(this, label, {0, top}, 1, 1, false);
        add(label, kButtonZ);
        return label;
    };
    m_pLabelBlock = makeLine(725, {0, 255, 0});
    m_pLabelType = makeLine(750, {255, 255, 0});
    m_pLabelStep = makeLine(775, {255, 0, 0});
    // Forgets the state shown last. Otherwise ShowState could find it unchanged and leave the new
    // labels at "=".
    m_shown = {};
    CreatePuzzle();
}

void CGamePuzzle::FreeInterface() {
    m_cSpriteMgr.DelTObjectMgr(this);
    drop(m_pLabelBlock);
    drop(m_pLabelType);
    drop(m_pLabelStep);
    gcSoundManager.StopSoundSoundFile(/*release=*/false);
}

// Buttons

void CGamePuzzle::MakeButtons() {
    engine::Menu* const menu = engine::makeMenu();
    for (Button const& button : kButtons) {
        // The handler keeps a reference to the table entry, which stays valid because kButtons is
        // static.
        auto* const item = engine::makeTextItem(button.caption, [this, &button](engine::MenuItem*) { Press(button); });
        item->setFontSize(kFontSize);
        // The last column is narrow.
        float const room = kLineSize.width - button.corner.x;
        // Squeezes a caption that would pass the right edge and never stretches one. At corner 410
        // the room is 480 - 410 = 70, so a caption 100 wide is scaled to 0.7 and one 50 wide stays
        // as it is.
        float const width = std::min(room / item->size().width, 1.0f);
        ToTransform::TransformType(this, item, button.corner, width, 1, false);
        menu->add(item);
    }
    add(menu, kButtonZ);
}

void CGamePuzzle::Press(Button const& button) {
    if (button.press) {
        (this->*button.press)();
        return;
    }
    CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
    // Each button has a step of its own, so pressing one doesn't move another along its list.
    tagPuzzleBoard const& board = NextBoard(button.boards, m_steps[&button]);
    if (board.rules != 0) {
        // A board that names no number of kinds takes the one chosen with Block.
        game.CreatePuzzle(PUZZLEMODE_SCORE, board.rules, button.origin, board.pitch, board.lines, board.cols,
                          board.kinds != 0 ? board.kinds : m_nBlockTotal, 0);
    }
    if (button.startsPlay) game.PlayDelay(1);
    // This is the layer's own method, not the game's: the new board may have another number of
    // cells and so need other sprites.
    CreatePuzzle();
}

void CGamePuzzle::Press(int index) { Press(kButtons[index]); }

void CGamePuzzle::Auto() {
    gcSelection.m_cPuzzleProcess.ToggleAuto();
    UpdatePuzzle();
}

void CGamePuzzle::Start() {
    gcSelection.m_cPuzzleProcess.PlayDelay(0);
    UpdatePuzzle();
}

void CGamePuzzle::Direct() {
    // m_side runs from 0 to 3, so the game receives 1, 2, 4, 8 and then 1 again.
    gcSelection.m_cPuzzleProcess.SetShiftDirect(1 << m_side);
    m_side = (m_side + 1) % 4;
    UpdatePuzzle();
}

void CGamePuzzle::Image() {
    m_nImageType = (m_nImageType + 1) % kImageTypes;
    UpdatePuzzle();
}

void CGamePuzzle::Block() {
    constexpr int kFewest = 5;
    constexpr int kMost = 7;
    // Counts down and starts over: 7, 6, 5, then 7.
    m_nBlockTotal = m_nBlockTotal > kFewest ? m_nBlockTotal - 1 : kMost;
    CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
    // Patient rules cap the kinds for this deal only; m_nBlockTotal keeps the choice for other
    // boards.
    int const kinds = game.m_nPuzzleType & kPatient ? std::min(m_nBlockTotal, kPatientKinds) : m_nBlockTotal;
    // Deals again with the game's present mode, rules, geometry and size. The number of cells
    // stays the same, so the existing sprites serve and UpdatePuzzle is enough.
    game.CreatePuzzle(game.m_nPlayMode, game.m_nPuzzleType, game.m_cpStart, game.m_cpSize, game.GetLine(),
                      game.GetCol(), kinds, 0);
    UpdatePuzzle();
}

// Showing

void CGamePuzzle::CreatePuzzle() {
    m_cSpriteMgr.CreateTObjectMgr(gcSelection.m_cPuzzleProcess.TotalLineCol(), this, 0, true);
    UpdatePuzzle();
}

void CGamePuzzle::UpdatePuzzle() {
    CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
    int eventCells = 0;
    for (int i = 0; i < game.TotalLineCol(); ++i) {
        CPuzzle* cell = nullptr;
        CFRect const area = game.GetPuzzleArea(i, &cell);
        CTSprite* const sprite = m_cSpriteMgr.GetTObjectMgr(i);
        if (!cell || !sprite) continue;
        ShowCell(*sprite, *cell, area);
        // Adds 1 for a cell with an event, whatever the event's value.
        eventCells += cell->Event() != 0;
    }
    ShowState({game.GetPuzzleBlockTotal(), eventCells, game.m_cvEventType.TotalVector(), game.m_cvEvent.TotalVector(),
               game.m_nPuzzleType, game.m_cvJudge.TotalVector(), game.m_cvShift.TotalVector()});
}

bool CGamePuzzle::GetSpriteString(int kind, int event, std::string& name) const {
    std::span<char const* const> names = kFruit;
    if (gcSelection.m_cPuzzleProcess.m_nPuzzleType & PUZZLETYPE_NOMOVE) {
        names = kCutGlass;
    } else if (m_nImageType == kCharmSet) {
        names = kCharms;
        // Comes before the range check because this charm stands for the event and replaces the
        // picture of whatever kind the cell has.
        if (event & PUZZLEEVENT_SAME) {
            name = kMasterCharm;
            return true;
        }
    }
    // Kinds count from 1, so kind 1 takes the first name and kind 0, an empty cell, has none. On
    // false, `name` is left as it was.
    if (kind < 1 || kind > std::ssize(names)) return false;
    name = names[kind - 1];
    return true;
}

void CGamePuzzle::ShowCell(CTSprite& sprite, CPuzzle const& cell, CFRect area) {
    std::string picture;
    // Without a name the sprite keeps the picture it has, so a cell that was just emptied can
    // still fade out with it.
    if (TypeToString(cell, picture)) sprite.CreateSprite(picture);
    std::uint8_t const light = cell.Event() != 0 ? 128 : 255;
    sprite.setColor({light, light, light});

    float const width = sprite.size().width;
    // A picture 120 wide is scaled by 60 / 120 = 0.5. A sprite without width keeps scale 1, which
    // avoids dividing by zero.
    float const scale = m_nImageType == kFruitAsIs || width == 0 ? 1 : kFittedWidth / width;
    sprite.SetSpritePos(this, ToEnginePoint(area.TopLeft()), scale);

    bool const isEmpty = cell.Type() == 0;
    sprite.setVisible(!isEmpty || cell.IsMove());
    // An emptied cell fades while it moves: at a DelayRate of 0.25 its opacity is 0.75. Once it
    // rests it is hidden, and filled cells are always opaque.
    float const opacity = isEmpty && cell.IsMove() ? 1 - cell.DelayRate() : 1;
    sprite.setOpacity(static_cast<std::uint8_t>(opacity * engine::kOpaque));
}

void CGamePuzzle::ShowState(State const& state) {
    // Redraws come often, so the texts are set only when one of the values differs from those
    // shown last. Before the labels exist there is nothing to write to, and m_shown must stay as
    // it is.
    if (state == m_shown || !m_pLabelBlock) return;
    m_shown = state;
    CPuzzleProcess const& game = gcSelection.m_cPuzzleProcess;
    m_pLabelBlock->setText(ToString::Format("Block Total = %d, EventNum %d : %d : %d", state.kinds, state.eventCells,
                                            state.events, state.fired));
    m_pLabelType->setText(game.StringTypePuzzle());
    m_pLabelStep->setText(game.IsNextStep() ? ToString::Format("IsNextStep %d : %d", state.judged, state.shifted)
                                            : "=");
}
