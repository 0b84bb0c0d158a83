/*
 * Shows the packs as a carousel of cards and starts a game with the one in the middle.
 * `m_cFixedArea` holds places and motion, and `ShowCards` turns them into records from which
 * `m_cNodesSelect` makes the sprites. Touches go into the carousel and come back as messages to
 * `BaseMessage`, where a selected card starts the block game, while two buttons start the scroll
 * and line games. `StartGame` first writes type and level into the hub's process, and after a
 * short delay `OnEnd` changes to `CBlockScene`, which reads them there.
 */
#include "Games/Block/BlockSelect.h"

#include <algorithm>
#include <optional>

#include "App/Hub/Selection.h"
#include "Games/Block/BlockLayout.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/BlockSound.h"
#include "Library/View/EngineGeometry.h"

namespace {

using namespace blockres;

// Cards and glow share a depth between the room and the front, so the floor, the title and the
// buttons cover a card that passes behind them.
enum Depth { kBackZ = 0, kCardZ = 1, kFrontZ = 2, kPopupZ = 4 };

constexpr int kTopLeft = LRTB_LEFT | LRTB_TOP;

constexpr tagPictureLayout kRoom[] = {
    {kSelectBackground, Stretched(0, 79), kBackZ},
    {kSelectTopBar, Stretched(0, 0), kBackZ},
    {kSelectFloor, WidenedAtBottom(0, 434), kFrontZ},
    {kSelectTitle, At(333, 15, LRTB_TOP), kFrontZ},
};
constexpr tagPictureLayout kDownLogo{kSelectLogo, At(308, 559, LRTB_BOTTOM), kFrontZ};
constexpr tagPictureLayout kGlow{kCardGlow, At(269, 80, LRTB_BOTTOM), kCardZ, {0.4f, 0.2f}};
constexpr tagPictureLayout kPointsRow[] = {
    {kEgg, At(16, 14, kTopLeft), kFrontZ},
    {kTimes, At(59, 30, kTopLeft), kFrontZ},
};
constexpr tagPictureLayout kPointsMark{kUnlimited, At(81, 29, kTopLeft), kFrontZ};

constexpr engine::Size kArrowSize{82, 120};
constexpr engine::Size kGameButtonSize{252, 100};
constexpr tagButtonLayout kLeftArrow{kArrowButton, At(12, 129, kTopLeft), kArrowSize};
constexpr tagButtonLayout kRightArrow{kArrowButton, At(866, 129, LRTB_TOP | LRTB_RIGHT), kArrowSize, /*mirrored=*/true};
constexpr tagButtonLayout kScrollGame{kScrollGameButton, At(16, 529, LRTB_LEFT | LRTB_BOTTOM), kGameButtonSize};
constexpr tagButtonLayout kLineGame{kLineGameButton, At(692, 529, LRTB_RIGHT | LRTB_BOTTOM), kGameButtonSize};

/// They keep to the window's bottom edge, as the shelf on which the cards stand.
constexpr engine::Rect kSlots[] = {
    {-70, 271, 187, 239}, {126, 271, 187, 239}, {323, 112, 313, 399}, {646, 271, 187, 239}, {842, 271, 187, 239},
};
constexpr int kMiddleSlot = CTNodesSelect::kMiddleCard;
constexpr double kShiftTime = 0.2;

struct CardPictures {
    Picture picture;
    Picture box;
    std::optional<Picture> badge = {};
};

constexpr CardPictures kCards[] = {
    {kShapePicture, kShapeBox},
    {kAnimalPicture, kAnimalBox},
    {kTalkingAnimalPicture, kAnimalBox, kTalkingAnimalBadge},
    {kFruitPicture, kFruitBox},
    {kTalkingFruitPicture, kFruitBox, kTalkingFruitBadge},
    {kNumberPicture, kNumberBox},
    {kTalkingNumberPicture, kNumberBox, kTalkingNumberBadge},
    {kFishPicture, kFishBox},
    {kInstrumentPicture, kInstrumentBox},
};
// Catches a card too many or too few, but not two that have changed places. The order counts,
// because `NameCardPictures` fills its lists by position.
static_assert(std::size(kCards) == BLOCKPACK_TOTAL);

constexpr int kFirstPlayPoints = 100;
constexpr float kHandOverDelay = 0.2f;

CBlockProcess& Process() { return gcSelection.m_cBlockProcess; }

/// The carousel makes and drops its cards one place beyond the row, which a wide window shows. This lengthens the way
/// between the row's end and that place, so that they come and go beyond the window's edge.
void SlideOuterCardsOutOfSight(CFixedArea const& carousel, CObjectViewMgr& cards) {
    CFRect first, last;
    carousel.GetMakeArea(0, first);
    carousel.GetMakeArea(carousel.TotalMakeArea() - 1, last);
    CFRect const before = carousel.PrevMakeArea();
    CFRect const behind = carousel.NextMakeArea();
    CFRect const window = VisibleBoard();
    // Negative or 0, as its counterpart below is positive or 0, so cards are only ever pushed
    // outward. If the place before the row ends at -100 and the window begins at -150, this gives
    // -50. If the window begins at -80, it gives 0 and the carousel's own way is long enough.
    float const furtherLeft = std::min(0.f, window.left - before.right);
    float const furtherRight = std::max(0.f, window.right - behind.left);

    tagObjectView* card = nullptr;
    for (int i = 0; cards.GetObjectViewMgrPtr(i, &card); ++i) {
        // How far a card has gone from the end slot towards the place beyond: 0 in the slot, 1 on
        // arrival. With the slot at 800 and the place at 1000, a card at 850 has 0.25. On the left
        // both differences change sign, so the same formula serves. A card on the inner side comes
        // out negative and is cut to 0. The two places must not share a left edge, as their
        // distance is the divisor.
        auto const shareOfWay = [x = card->m_rcArea.left](CFRect const& from, CFRect const& to) {
            return std::max(0.f, (x - from.left) / (to.left - from.left));
        };
        // For a card between the two end slots both shares are 0, and it stays where the carousel
        // put it.
        float const shift = shareOfWay(first, before) * furtherLeft + shareOfWay(last, behind) * furtherRight;
        card->m_rcArea = card->m_rcArea + CFPoint(shift, 0);
    }
}

}  // namespace

// Building

void CBlockSelect::MakeInterface(bool /*portrait*/) {
    gcSelection.SetBase(this);
    m_cFixedArea.SetBase(this);
    SetTouchOnly(false);
    Process().SetBlockType(BLOCKTYPE_BLOCK);
    // The carousel counts packs from 1 and the process counts levels from 0. After a play, the
    // pack just played stands in the middle again.
    Build(Process().GetBlockLevel() + 1);
    Greet();
}

// Goes through `Build` and not `MakeInterface`, so `Greet` doesn't run a second time and a
// greeting that was already closed stays closed. The middle pack and the open greeting are read
// before anything is taken down.
void CBlockSelect::Rebuild() {
    int const pack = m_cFixedArea.GetBaseType();
    bool const wasGreeting = m_pBlockPopup->isVisible();
    FreeInterface();
    removeChildren();
    Build(pack);
    if (wasGreeting) m_pBlockPopup->CreateBlockPopup(m_nGreeting);
}

void CBlockSelect::Build(int pack) {
    AddPictures(*this, kRoom);
    m_pDownLogo = AddPicture(*this, kDownLogo);
    AddMenu(*this, {{kLeftArrow, {this, &CBlockSelect::ButtonPrev}}, {kRightArrow, {this, &CBlockSelect::ButtonNext}}},
            kFrontZ);
    m_pGameMenu = AddMenu(
        *this, {{kScrollGame, {this, &CBlockSelect::ButtonGame1}}, {kLineGame, {this, &CBlockSelect::ButtonGame2}}},
        kFrontZ);
    m_pPackEffect = AddPicture(*this, kGlow);
    // Hidden at first. `Update` shows it whenever the carousel is at rest.
    m_pPackEffect->setVisible(false);
    AddPictures(*this, kPointsRow);
    m_pPointsMark = AddPicture(*this, kPointsMark);
    m_pBlockPopup = AddPopup<CBlockPopup>(*this, kPopupZ);

    MakeCarousel(pack);
    NameCardPictures();
    // Comes last, because it needs the places from `MakeCarousel` and the names from
    // `NameCardPictures`.
    ShowCards();
}

void CBlockSelect::FreeInterface() {
    drop(m_pPackEffect, m_pGameMenu, m_pDownLogo, m_pBlockPopup, m_pPointsMark);
    m_cNodesSelect.DelTIViews();
}

void CBlockSelect::MakeCarousel(int pack) {
    // The carousel outlives a rebuild, so the old areas have to go before the slots are added.
    // Otherwise the new row would be appended to the old one.
    m_cFixedArea.DelMoveAreas();
    m_cFixedArea.DelMakeArea();
    for (engine::Rect const& slot : kSlots) {
        m_cFixedArea.AddMakeArea({gcSelection.FindResolution(ToFPoint(slot.origin), LRTB_BOTTOM), ToFPoint(slot.size)});
    }
    m_cFixedArea.CreateFixedArea(Process().m_cBlockPacks.TotalVector(), ToFPoint(kSlots[kMiddleSlot].size), kShiftTime);
    m_cFixedArea.SetFixedType(kMiddleSlot, pack);
}

void CBlockSelect::NameCardPictures() {
    CTNodesSelect& cards = m_cNodesSelect;
    for (CVString* const names :
         {&cards.m_cPackImage, &cards.m_cCardImage, &cards.m_cMarkImage, &cards.m_cNumberImage}) {
        // Emptied for the same reason as the carousel's areas: the names are added again at every
        // build.
        names->DelString();
    }
    for (CardPictures const& card : kCards) {
        cards.m_cPackImage.AddString(card.picture.Name());
        cards.m_cCardImage.AddString(card.box.Name());
        // A card without a badge gets an entry too. This keeps the three lists in step, so that
        // the same index means the same pack in each.
        cards.m_cMarkImage.AddString(card.badge ? card.badge->Name() : "");
    }
    AddNames(cards.m_cNumberImage, kDigits, 10);
    cards.m_strEggImage = kCardEgg.Name();
    cards.m_strXImage = kTimes.Name();
}

// The welcome goes before the request for a review, so at most one greeting opens. `m_nGreeting`
// remembers which, for `Rebuild` to open it again.
void CBlockSelect::Greet() {
    if (gcSelection.IsFirstPlay()) {
        m_nGreeting = BLOCKPOPUP_WELCOME;
        m_pBlockPopup->CreateBlockPopup(m_nGreeting);
        gcSelection.AddPlayPoints(kFirstPlayPoints);
        gcSelection.SetIsFirstPlay();
    } else if (gcSelection.IsWriteReview()) {
        m_nGreeting = BLOCKPOPUP_REVIEW;
        m_pBlockPopup->CreateBlockPopup(m_nGreeting);
    }
}

void CBlockSelect::EnableButton() {
    if (m_pPointsMark) m_pPointsMark->setVisible(true);
}

// Browsing

void CBlockSelect::update(float seconds) {
    // Once the flag is cleared, the whole screen stands still: no more steps, and no `Rebuild`
    // either, as both come from the base's `update`.
    if (m_bUpdate) CBlockScreen::update(seconds);
}

void CBlockSelect::Update(float step) {
    m_cFixedArea.Update(step);
    ShowCards();
    if (m_pPackEffect) m_pPackEffect->setVisible(!m_cFixedArea.IsMove());
    gcSelection.OnUpdateTimer(step);
}

void CBlockSelect::ShowCards() {
    CObjectViewMgr* const records = m_cNodesSelect.GetObjectViewMgr();
    m_cFixedArea.MakeObjectViewMgr(records, /*reverse=*/false);
    SlideOuterCardsOutOfSight(m_cFixedArea, *records);
    m_cNodesSelect.MakeObjectTIViews(kCardZ, this, CTNodesSelect::kGroupOrder);
}

// Passes a touch on to the given phase of the carousel, in design coordinates. While
// `IsBaseSelect()` holds, the carousel takes no touches, and the answer `false` tells `TouchUp` to
// leave the lifted card and the glow as they are.
bool CBlockSelect::TouchCarousel(int (CFixedArea::*phase)(CFPoint, double, double), engine::Point windowPoint) {
    if (m_cFixedArea.IsBaseSelect()) return false;
    double const now = gcSelection.TouchTime();
    (m_cFixedArea.*phase)(gcSelection.TouchTransPos(ToFPoint(windowPoint)), now, now);
    return true;
}

void CBlockSelect::TouchDown(engine::Point, engine::Point windowPoint) {
    TouchCarousel(&CFixedArea::TouchDown, windowPoint);
}

void CBlockSelect::TouchMove(engine::Point, engine::Point windowPoint) {
    TouchCarousel(&CFixedArea::TouchMove, windowPoint);
}

void CBlockSelect::TouchUp(engine::Point, engine::Point windowPoint) {
    if (!TouchCarousel(&CFixedArea::TouchUp, windowPoint)) return;
    m_cNodesSelect.m_bLift = false;
    if (m_pPackEffect) m_pPackEffect->setVisible(false);
}

void CBlockSelect::ButtonPrev(engine::Ref*) {
    m_cFixedArea.ShiftPrev();
    PlayEffect(kButtonSound);
}

void CBlockSelect::ButtonNext(engine::Ref*) {
    m_cFixedArea.ShiftNext();
    PlayEffect(kButtonSound);
}

int CBlockSelect::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt) {
    // A message for another receiver is answered with 0, and one from a sender other than the
    // carousel with its code, both without effect.
    if (!IsBaseID(receiver)) return 0;
    if (!m_cFixedArea.IsBaseID(sender)) return static_cast<int>(code);

    // A touch lifts the card only if it is the selected one. A shift of the row or the release of
    // the touch puts it down again.
    if (code == FIXEDMESSAGE_TOUCHDOWN && m_cFixedArea.IsBaseSelect(value)) {
        m_cNodesSelect.m_bLift = true;
    } else if (code == FIXEDMESSAGE_SHIFT) {
        m_cNodesSelect.m_bLift = false;
        PlayEffect(kCardMovedSound);
    } else if (code == AREAMESSAGE_SELECT && m_cFixedArea.IsBaseSelect()) {
        StartGame(BLOCKTYPE_BLOCK, kPackChosenSound);
    }
    return static_cast<int>(code);
}

// Starting a game

void CBlockSelect::ButtonGame1(engine::Ref*) {
    // Stops the screen at once. A game started from a card lets it move on until `OnEnd`.
    m_bUpdate = false;
    StartGame(BLOCKTYPE_SCROLL, kGameButtonSound);
}

void CBlockSelect::ButtonGame2(engine::Ref*) {
    m_bUpdate = false;
    StartGame(BLOCKTYPE_LINE, kGameButtonSound);
}

void CBlockSelect::StartGame(int blockType, Sound sound) {
    int const pack = m_cFixedArea.GetBaseType();
    Process().SetBlockType(blockType);
    // Back from the carousel's count to the level, so pack 4 becomes level 3.
    Process().SetBlockLevel(pack - 1);
    PlayEffect(sound);
    PlayPointGame(pack);
}

void CBlockSelect::PlayPointGame(int /*pack*/) {
    EnableButton();
    // Type and level are already set by now, so nothing is left for `OnEnd` to work out after the
    // delay.
    startTimer(&CBlockSelect::OnEnd, kHandOverDelay);
}

void CBlockSelect::OnEnd(float) {
    // Stops itself, so that the play screen is made once.
    stopTimer(&CBlockSelect::OnEnd);
    FadeTo(CBlockScene::scene());
    gcSelection.HideAd();
    // The type set in `StartGame` decides: the block game has music of its own, and the other two
    // share theirs.
    PlayMusic(Process().IsBlock() ? kBlockMusic : kScrollAndLineMusic);
    m_bUpdate = false;
}
