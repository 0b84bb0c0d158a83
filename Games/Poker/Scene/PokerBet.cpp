/*
 * Builds the betting popup, opens what the seat to act may do, and turns presses and slider moves
 * into bets on the shared `CCardProcess`. `CreatePokerBet` has to run first, since `SetBet` does
 * nothing until the raise panel exists. `SetBet` then places the panel and fills it in one of two
 * ways: by shares of a range, with the slider, or by the bits of the open bets, without it. A
 * button hides the popup after its bet, while the slider does so only when the table accepts the
 * raise.
 */
#include "Games/Poker/Scene/PokerBet.h"

#include "App/Hub/Selection.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/PokerResources.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Button.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/ToTransform.h"

namespace {

using namespace pokerres;

constexpr engine::Size kButtonSize{155, 61};
constexpr engine::Size kRaiseSize{90, 58};
constexpr CFPoint kPanelCorner(582, 3);
constexpr engine::Point kFirstRaise{21, 62};
constexpr float kRaiseStep = 62;
constexpr engine::Point kSliderAmount{57, 29};

constexpr CFPoint kKnobSize(66, 67);
// Left and right are equal, so the knob's centre moves only up and down, from 108 to 326.
constexpr CFRect kKnobWay(731, 108, 731, 326);

/// Cards that reach further to the right lie behind the panel, not just with their rim.
constexpr float kCardsInSight = 600;
/// To the left edge, for such cards.
constexpr CFPoint kToOtherSide(-kPanelCorner.x, 0);

// In the order of the raise buttons. The amounts shown come from here, so they must agree with
// what the buttons bet.
constexpr double kRaiseRates[] = {0.1, 0.25, 0.5, 0.75, 1};

CCardProcess& Table() { return gcSelection.m_cCardProcess; }

std::string Dollars(long long amount) { return "$" + ToString::ValueToStr(amount); }

std::string DollarsAtRate(double rate) { return Dollars(Table().GetBetMoneyRaiseRange(Table().tCurBet.nArray, rate)); }

}  // namespace

// Building

void CPokerBet::CreatePokerBet() {
    StartOver(/*dimmerOpacity=*/0);
    // Pictures come in pairs: the pressed one follows the normal one. `press` is a member of this
    // popup, bound to it as the target.
    auto const makeButton = [this](Picture picture, Picture disabled, engine::Point corner, auto press) {
        engine::SpriteItem* const button = MakeButton({.normal = picture.Name(),
                                                       .pressed = (picture + 1).Name(),
                                                       .disabled = disabled.Name(),
                                                       .size = kButtonSize},
                                                      {this, press});
        ToTransform::TransformType(this, button, corner, 1, 1, false);
        return button;
    };
    pCall = makeButton(kCall, kCallDisabled, {327, 418}, &CPokerBet::ButtonCall);
    pCheck = makeButton(kCheck, kCheckDisabled, {170, 418}, &CPokerBet::ButtonCheck);
    pFold = makeButton(kFold, kFoldDisabled, {14, 418}, &CPokerBet::ButtonFold);
    pBetMenu = engine::makeMenu({pCall, pCheck, pFold});
    add(pBetMenu, 0);

    MakeRaisePanel();

    cSlider.SetType(1);
    cSlider.CreateTouchMove(CFRect(kKnobWay.TopLeft(), kKnobSize, LRTB_CENTER));
    pKnob = CTSprite::NewSprite(kKnob.Name());
    add(pKnob, 1);
    // Only now do the panel, the slider and the knob all exist, and `PlaceRaises` uses all three.
    PlaceRaises({});
    SetEnableShow(true);
}

void CPokerBet::MakeRaisePanel() {
    using Press = void (CPokerBet::*)(engine::Ref*);
    struct Raise {
        Picture picture;
        Press press;
    };
    // The order fixes the index that `m_raises`, `m_amounts`, `kRaiseRates` and the kinds in
    // `ShowPotRaises` share.
    constexpr Raise kButtons[] = {
        {kRaises, &CPokerBet::ButtonRaise10},        {kRaises + 2, &CPokerBet::ButtonRaise25},
        {kRaises + 4, &CPokerBet::ButtonRaise50},    {kRaises + 6, &CPokerBet::ButtonRaise75},
        {kRaiseAllIn, &CPokerBet::ButtonRaiseAllin},
    };
    pMoneyBox = CTSprite::NewSprite(kRaisePanel.Name());
    add(pMoneyBox, 1);

    // All that lies on the panel is placed in its space, also the buttons, whose menu is as large as the window.
    auto const makeAmount = [this](engine::Point corner) {
        auto* const label = engine::make<engine::Label>(
            "&", engine::TextStyle{.fontSize = 18, .box = {90, 25}, .align = engine::Align::kCenter});
        ToTransform::TransformType(pMoneyBox, label, corner, 1, 1, false);
        pMoneyBox->add(label, 2);
        return label;
    };
    engine::Menu* const menu = engine::makeMenu();
    engine::Point corner = kFirstRaise;
    // Each row lies 62 lower, from 62 down to 62 + 4 * 62 = 310. A button and its amount share a
    // corner, and the label lies above the menu on the panel.
    for (int i = 0; i < kRaiseButtons; ++i, corner.y += kRaiseStep) {
        auto const& [picture, press] = kButtons[i];
        m_raises[i] =
            MakeButton({.normal = picture.Name(), .pressed = (picture + 1).Name(), .size = kRaiseSize}, {this, press});
        ToTransform::TransformType(pMoneyBox, m_raises[i], corner, 1, 1, false);
        menu->add(m_raises[i]);
        m_amounts[i] = makeAmount(corner);
    }
    pMoneyBox->add(menu, 0);
    pLabelSlider = makeAmount(kSliderAmount);
}

void CPokerBet::PlaceRaises(CFPoint shift) {
    // Read before the way moves and set again after, so the knob keeps its share of the way at the
    // new place. The shift counts from the usual places, so repeated calls don't add up.
    float const rate = cSlider.RateMoveAreaVertical();
    pMoneyBox->SetSpritePos(this, ToEnginePoint(kPanelCorner + shift), 1);
    cSlider.SetMoveArea(kKnobWay + shift);
    cSlider.SetMoveAreaPosVertical(rate);
    PlaceKnob();
}

// At the other side the way lies at 731 - 582 = 149, left of its usual 731. Before the panel is
// built the answer is false.
bool CPokerBet::IsAtLeft() const { return pMoneyBox && pMoneyBox->isShown() && cSlider.m_rcLimit.left < kKnobWay.left; }

// The sprite doesn't follow the slider by itself, so this must run after each change to it.
void CPokerBet::PlaceKnob() {
    tagObjectView view;
    cSlider.GetObjectView(&view);
    pKnob->SetView(this, &view, 0);
}

// Showing

void CPokerBet::SetBet() {
    CCardProcess& table = Table();
    int const open = table.tCurBet.nBet;
    if (!pMoneyBox) return;
    // Decided anew at each turn, as the seat to act may have other cards. Cards that end at
    // exactly 600 leave the panel at the right.
    bool const hidesCards = table.cUserCards.GetUserArea(table.tCurBet.nArray).right > kCardsInSight;
    PlaceRaises(hidesCards ? kToOtherSide : CFPoint());
    // These have the same bits in both families of kinds.
    pCall->setEnabled(open & BET_CALL);
    pCheck->setEnabled(open & BET_CHECK);
    pFold->setEnabled(open & BET_DIE);
    // The two families of games read the raise bits differently, so each has its own way to fill
    // the panel.
    if (table.IsSmallBigType()) {
        ShowRangeRaises(open & BET_SB_RANGE);
    } else {
        ShowPotRaises(open);
    }
    SetEnableShow(true);
}

void CPokerBet::OpenRaise(int button, bool open) {
    constexpr std::uint8_t kClosedOpacity = 90;  // These buttons have no picture for it.
    m_raises[button]->setEnabled(open);
    m_raises[button]->setOpacity(open ? engine::kOpaque : kClosedOpacity);
}

// Opens all five buttons, also those that an earlier `ShowPotRaises` closed. When raising isn't
// open, the whole panel is hidden with them.
void CPokerBet::ShowRangeRaises(bool open) {
    pMoneyBox->setVisible(open);
    pKnob->setVisible(open);
    for (int i = 0; i < kRaiseButtons; ++i) {
        OpenRaise(i, true);
        m_amounts[i]->setText(DollarsAtRate(kRaiseRates[i]));
    }
    // The knob may still stand where it was left last time, so the amount is worked out from its
    // present rate.
    pLabelSlider->setText(DollarsAtRate(cSlider.RateMoveAreaVertical()));
}

void CPokerBet::ShowPotRaises(int open) {
    // The first button serves two kinds, and `BET_BBING` goes before `BET_DOUBLE` when both are
    // open. The fourth has no kind here: 0 matches no bit, so it stays closed and shows an amount
    // of 0.
    int const kinds[kRaiseButtons] = {open & BET_BBING ? BET_BBING : BET_DOUBLE, BET_QUARTER, BET_HALF, 0, BET_ALLIN};
    pMoneyBox->setVisible(open & (BET_BBING | BET_DOUBLE | BET_QUARTER | BET_HALF | BET_ALLIN));
    pKnob->setVisible(false);
    for (int i = 0; i < kRaiseButtons; ++i) {
        OpenRaise(i, open & kinds[i]);
        m_amounts[i]->setText(Dollars(kinds[i] != 0 ? Table().GetBetMoneyRace(Table().tCurBet.nArray, kinds[i]) : 0));
    }
    if (!(open & kinds[0])) m_amounts[0]->setText("0");
    pLabelSlider->setText(Dollars(0));
}

// Buttons

void CPokerBet::Bet(bool (CCardProcess::*bet)()) {
    (Table().*bet)();
    SetEnableShow(false);
}

void CPokerBet::ButtonCall(engine::Ref*) { Bet(&CCardProcess::CheckBettingCall); }
void CPokerBet::ButtonCheck(engine::Ref*) { Bet(&CCardProcess::CheckBettingCheck); }
void CPokerBet::ButtonFold(engine::Ref*) { Bet(&CCardProcess::CheckBettingDieMuck); }
void CPokerBet::ButtonRaise10(engine::Ref*) { Bet(&CCardProcess::CheckBettingBBingDouble10); }
void CPokerBet::ButtonRaise25(engine::Ref*) { Bet(&CCardProcess::CheckBettingQuarter25); }
void CPokerBet::ButtonRaise50(engine::Ref*) { Bet(&CCardProcess::CheckBettingHalf50); }
void CPokerBet::ButtonRaise75(engine::Ref*) {
    // Takes a rate, so it doesn't fit the pointer that `Bet` expects. `ShowPotRaises` keeps this
    // button closed, which leaves it to the games with a range.
    Table().SetBettingSBRaiseRange(0.75);
    SetEnableShow(false);
}
void CPokerBet::ButtonRaiseAllin(engine::Ref*) { Bet(&CCardProcess::CheckBettingAllIn); }

// The slider

bool CPokerBet::fingerDown(engine::Touch const& touch) {
    // The slider's area is in the coordinates that `TouchTransPos` gives, so each touch is
    // converted before it is passed on.
    CFPoint const point = gcSelection.TouchTransPos(ToFPoint(touch.location));
    // The knob is hidden in the games without a range, and then a touch can't take hold of it.
    if (pKnob && pKnob->isVisible() && cSlider.TouchMoveAreaDown(touch.id, point, 0, 0) != 0) PlaceKnob();
    // Claims the touch even when it misses the knob.
    return true;
}

void CPokerBet::fingerMoved(engine::Touch const& touch) {
    CFPoint const point = gcSelection.TouchTransPos(ToFPoint(touch.location));
    // A 0 means that the slider had no use for this touch, so the knob and the amount stay.
    if (!pKnob || cSlider.TouchMoveAreaMove(touch.id, point, 0, 0) == 0) return;
    PlaceKnob();
    pLabelSlider->setText(DollarsAtRate(cSlider.RateMoveAreaVertical()));
}

void CPokerBet::fingerUp(engine::Touch const& touch) {
    if (!pKnob) return;
    int const result = cSlider.TouchMoveAreaUp(touch.id, gcSelection.TouchTransPos(ToFPoint(touch.location)), 0, 0);
    if (result == 0) return;
    PlaceKnob();
    // The rate is read after the slider has taken in the last position. Without the
    // `TOUCHRESULT_IN` bit the table isn't asked at all, and if it refuses the raise, the popup
    // stays for another choice.
    if (result & TOUCHRESULT_IN && Table().SetBettingSBRaiseRange(cSlider.RateMoveAreaVertical())) SetEnableShow(false);
}

// Leaves the popup open, so that the user can still bet.
void CPokerBet::touchesDropped() { cSlider.ClearTouch(true); }
