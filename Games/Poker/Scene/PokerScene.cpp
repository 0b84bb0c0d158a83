/*
 * Builds the card table's view and carries messages and button presses between it and the card
 * process. Timer and table messages arrive in BaseMessage, which opens popups, starts or hides the
 * turn timer and refreshes the seats; presses go the other way, as calls to the process. Each
 * frame, Update first checks the surface, then steps the base layer and hands the groups of cards
 * and chips to the shared view managers. When the surface changes, the interface is dropped and
 * built again, and what was showing before is put back.
 */
#include "Games/Poker/Scene/PokerScene.h"

#include "App/Hub/Selection.h"
#include "App/Hub/TestLayer.h"
#include "Engine/Figures.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/PokerResources.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Button.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Library/View/ToTransform.h"
#include "Used/GameData.h"

using engine::Point;
using pokerres::Picture;

namespace {

// These orders rank against each other and against the 0 of the background, seats and menus. The
// popups have the highest, so that the timer and the amounts don't cover them.
constexpr int kCallOrder = 1;
constexpr int kPotOrder = 4;
constexpr int kTimerOrder = 8;
constexpr int kPopupOrder = 12;

constexpr engine::Size kTimerSize{140, 140};

CCardProcess& Table() { return gcSelection.m_cCardProcess; }

// An amount of 0 hides the label and leaves its old text, so callers pass 0 for "nothing to show".
void ShowAmount(engine::Label* label, char const* text, long long amount) {
    if (!label) return;
    label->setVisible(amount != 0);
    if (amount != 0) label->setText(text + ToString::ValueToStr(amount));
}

}  // namespace

void CPokerScene::InitPokerScene() {
    // The index in this list is the group number that ShowViews passes on, so the order has to
    // match the groups of the process: 3 and 5 are chips, the others cards. The pointers aim at
    // members of this same object.
    m_groups = {&m_cards[0], &m_cards[1], &m_cards[2], &m_chips[0], &m_cards[3], &m_chips[1], &m_cards[4], &m_cards[5]};
}

// Building

bool CPokerScene::setUp() {
    CGameData::LoadResourceType();
    return CLayer::setUp();
}

// Also runs from OnChangeResize, after FreeInterface and removeChildren, so it builds everything
// from nothing. The start popup gets its button only in CreatePokerStart, and the bet panel stays
// hidden until a turn asks for it.
void CPokerScene::MakeInterface(bool /*portrait*/) {
    SetTouchOnly(false);
    gcSelection.SetBase(this);
    CTSprite* const background = CTSprite::NewSprite(pokerres::kBackground.Name());
    background->SetSpritePos(this, {0, 0}, 1);
    add(background, 0);
    MakeButtons();
    MakeSeats();
    MakeLabels();
    NamePictures();
    ShowViews();

    m_pStart = AddPopup<CPokerStart>(*this, kPopupOrder);
    m_pBet = AddPopup<CPokerBet>(*this, kPopupOrder);
    m_pBet->CreatePokerBet();
    m_pBet->SetEnableShow(false);

    m_pTimer = engine::make<engine::RadialProgress>(CTSprite::NewSprite(pokerres::kTimer.Name()));
    m_pTimer->setVisible(false);
    add(m_pTimer, kTimerOrder);
}

void CPokerScene::MakeButtons() {
    using Press = void (CPokerScene::*)(engine::Ref*);
    // The pressed picture is the one that follows the normal picture, hence `picture + 1`.
    auto const makeButton = [this](Picture picture, Point corner, engine::Size size, Press press) {
        engine::MenuItem* const button =
            MakeButton({.normal = picture.Name(), .pressed = (picture + 1).Name(), .size = size}, {this, press});
        ToTransform::TransformType(this, button, corner, 1, 1, false);
        return button;
    };
    add(engine::makeMenu({makeButton(pokerres::kExit, {13, 12}, {100, 64}, &CPokerScene::ButtonExit),
                          makeButton(pokerres::kChat, {736, 369}, {62, 60}, &CPokerScene::ButtonChat),
                          makeButton(pokerres::kShop, {674, 2}, {112, 72}, &CPokerScene::ButtonShop)}),
        0);
    // This button has a menu of its own, so that ShowChangeButton can hide it and stop its touches
    // without touching the other three.
    m_pChangeMenu = engine::makeMenu({makeButton(pokerres::kChat, {327, 418}, {62, 60}, &CPokerScene::ButtonChange)});
    add(m_pChangeMenu, 0);
    ShowChangeButton(false);
}

void CPokerScene::MakeSeats() {
    // The places and picture names are static and shared by the seats. They must be filled before
    // the first CreatePosState looks up its place.
    CUserPosState::CreatePosInfo();
    for (int seat = 0; seat < kSeats; ++seat) {
        m_pSeats[seat] = engine::make<CUserPosState>();
        add(m_pSeats[seat], 0);
        m_pSeats[seat]->CreatePosState(seat);
    }
}

// Both labels start hidden; ShowAmount shows them when there is an amount.
void CPokerScene::MakeLabels() {
    auto const makeLabel = [this](Point corner, int z) {
        auto* const label = engine::make<engine::Label>("$", engine::TextStyle{.fontSize = 17, .box = {480, 25}});
        ToTransform::TransformType(this, label, corner, 1, 1, false);
        label->setVisible(false);
        add(label, z);
        return label;
    };
    m_pCallLabel = makeLabel({316, 138}, kCallOrder);
    CTSprite* const box = CTSprite::NewSprite(pokerres::kPotBox.Name());
    box->SetSpritePos(this, {289, 275}, 1);
    add(box, kPotOrder);
    m_pPotLabel = makeLabel({290, 275}, kPotOrder);
}

// The lists are members that outlast a rebuild of the interface, so they are emptied before they
// are filled again.
void CPokerScene::NamePictures() {
    for (CTVSprites& cards : m_cards) {
        cards.DelString();
        for (int card = 0; card < kDeckCards; ++card) {
            // A card's value is its index in the list. File names count the types from 1 and pad
            // the number to two digits: type 2 with number 7 gives "card307.png".
            cards.AddString(ToString::Format("card%d%02d.png", tagCard::CardType(card) + 1, tagCard::CardNum(card)));
        }
        // The back follows the faces, so its index is kDeckCards.
        cards.AddString("cardb0.png");
    }
    for (CTVSprites& chips : m_chips) {
        chips.DelString();
        for (int kind = 0; kind < pokerres::kChipKinds; ++kind) chips.AddString((pokerres::kChips + kind).Name());
    }
}

// Lets go of the held nodes and the groups' views. The background, the pot box and the menu of the
// three fixed buttons are not held here; they go with removeChildren in OnChangeResize.
void CPokerScene::FreeInterface() {
    engine::drop(m_pStart, m_pBet, m_pTimer, m_pCallLabel, m_pPotLabel, m_pChangeMenu);
    for (auto& seat : m_pSeats) engine::drop(seat);
    for (CTVSprites* const group : m_groups) group->DelTIViews();
}

void CPokerScene::OnChangeResize(float) {
    bool const portrait = gcSelection.IsPortraitOrLandscape();
    ErrorLog::Write_Platform("OnChangeResize %s %s", BoolText(portrait), gtResizeInfo.ResizeInfo().c_str());
    auto const shows = [](engine::Node const* node) { return node && node->isVisible(); };
    // What shows must be read before FreeInterface, because afterwards the members hold new nodes,
    // which start hidden.
    bool const starts = shows(m_pStart);
    bool const bets = shows(m_pBet);
    bool const changes = shows(m_pChangeMenu);
    bool const waits = shows(m_pTimer);

    engine::figures::reset();
    FreeInterface();
    removeChildren();
    MakeInterface(portrait);

    // New seats begin with their sit buttons, so they are filled from the table only if they
    // followed it before. A start popup or turn timer that is put back begins its time anew.
    if (m_bSeated) UpdateUser();
    if (starts) m_pStart->CreatePokerStart();
    if (bets) m_pBet->SetBet();
    if (waits) SetTimer();
    ShowChangeButton(changes);
}

void CPokerScene::orientationChanged(engine::Ref*) { FollowOrientation(*this); }

// The frame

double CPokerScene::Update(double frameTime) {
    // The rebuild comes first, so that the rest of the frame works on the new nodes.
    if (FollowSurface()) OnChangeResize(0);
    // The base layer answers the step that counts from here on; the start popup gets this one and
    // not the raw frame time.
    double const step = CLayer::Update(frameTime);
    ShowViews();
    if (m_pStart && m_pStart->isVisible()) m_pStart->Update(step);
    return step;
}

void CPokerScene::ShowViews() {
    for (int group = 0; group < kGroups; ++group) {
        m_groups[group]->MakeObjectTIViews(group, this, &gcSelection.m_cObjectViewMgrs, CTIViewsBase::kGroupOrder);
    }
}

// Messages

int CPokerScene::BaseMessage(unsigned, unsigned sender, unsigned code, int value, tagHyperUInt) {
    // The sender decides what a code means: the selection reports its timer, the card process
    // reports the game. Messages of other senders change nothing, and the code is answered in each
    // case.
    if (gcSelection.IsBaseID(sender)) {
        // The timer that the table asked for has run out.
        if (code == CARDTIMER_ID && m_pStart) m_pStart->CreatePokerStart();
    } else if (Table().IsBaseID(sender)) {
        switch (code) {
            case CARDMESSAGE_BET: ProgressTimer(); break;
            case CARDMESSAGE_TURN:
                // The timer starts for whichever seat has the turn, but the bet panel opens only
                // if IsBetSingle agrees.
                SetTimer();
                if (m_pBet && Table().IsBetSingle()) m_pBet->SetBet();
                break;
            case CARDMESSAGE_TABLE:
                if (value == CARDTABLE_UPDATE) UpdateUser();
                // Another game type can have another number of seats and other places for them, so
                // a refresh of their content would not do.
                if (value == CARDTABLE_GAMETYPE) ResetPlayerPos();
                if (value == CARDTABLE_CHANGE && Table().IsPlayState_Change()) ShowChangeButton(true);
                break;
        }
    }
    return static_cast<int>(code);
}

void CPokerScene::fingersCancelled(engine::Touches) { Table().TouchClear(); }

void CPokerScene::SetTimer() {
    // Seconds in which the disc runs from 100 down to 0. At the end the sequence calls
    // ProgressTimer, which only hides things and makes no move for the player.
    constexpr float kTime = 4;
    CCardProcess& table = Table();
    int const seat = table.tCurBet.nArray;
    if (m_pTimer) {
        // The timer is placed by its corner, so half its size is taken off the middle of the
        // seat's cards: a centre of (200, 150) gives (130, 80).
        CFPoint const corner = table.cUserCards.GetCardArea(seat, 2).Center() - ToFPoint(kTimerSize) / 2;
        ToTransform::TransformType(this, m_pTimer, ToEnginePoint(corner), 1, 1, false);
        // The timer of the last turn may still be running. Its actions are stopped first, or its
        // closing call to ProgressTimer would hide the new one.
        m_pTimer->stopActions();
        m_pTimer->setPercent(0);
        m_pTimer->setReversed(true);
        m_pTimer->setVisible(true);
        m_pTimer->run(engine::actions::sequence(
            {engine::actions::progress(kTime, 100, 0), engine::actions::call({this, &CPokerScene::ProgressTimer})}));
    }
    tagIdentyBetMoney* player = nullptr;
    // `player` is set by the second test and checked by the third, so the order matters. If one of
    // them fails, the amount is 0 and hides the label.
    bool const owes = table.IsBetSingle(seat) && table.GetBetMoney(seat, &player) >= 0 && player;
    ShowAmount(m_pCallLabel, "Call Money $", owes ? player->llCall : 0);
}

// Called when the time is up, on a bet and on exit, so it has to work when the timer is already
// hidden.
void CPokerScene::ProgressTimer() {
    if (m_pTimer) {
        m_pTimer->setVisible(false);
        m_pTimer->setPercent(0);
        m_pTimer->stopActions();
    }
    if (m_pCallLabel) m_pCallLabel->setVisible(false);
}

void CPokerScene::UpdateUser() {
    // From now on OnChangeResize fills rebuilt seats from the table.
    m_bSeated = true;
    for (auto const& seat : m_pSeats) {
        if (seat) seat->UpdateUser();
    }
    ShowAmount(m_pPotLabel, "$", Table().llPot);
}

// Runs on a change of game type and, queued by the start popup, after the countdown. Each seat
// keeps its number but may move or hide.
void CPokerScene::ResetPlayerPos() {
    for (int seat = 0; seat < kSeats; ++seat) {
        if (m_pSeats[seat]) m_pSeats[seat]->ResetPlayerPos(seat);
    }
}

// Buttons

void CPokerScene::ButtonExit(engine::Ref*) {
    if (m_pBet && m_pBet->IsAtLeft()) return;  // Menus hear of touches before the panel in front of them.
    Table().DelUser();
    // Else they would seat everybody again and go on.
    Table().RemovePlayTimer(CARDTIMER_ID);
    gcSelection.RemoveTimer(CARDTIMER_ID);
    // Exit can come in the middle of a turn or an exchange, so whatever these have put up is taken
    // down.
    if (m_pStart) m_pStart->SetEnableShow(false);
    if (m_pBet) m_pBet->SetEnableShow(false);
    ShowChangeButton(false);
    ProgressTimer();
}

void CPokerScene::ButtonChat(engine::Ref* sender) {
    if (m_pChangeMenu && m_pChangeMenu->isVisible()) ButtonChange(sender);
}

void CPokerScene::ButtonChange(engine::Ref*) {
    // The button goes in any case, but cards are exchanged only while the table is still in its
    // change phase.
    ShowChangeButton(false);
    if (Table().IsPlayState_Change()) Table().SetChangeCard();
}

// Visibility and touch are switched together, so that a hidden button takes no press. ButtonChat
// reads the visibility to decide whether it acts as this button.
void CPokerScene::ShowChangeButton(bool show) {
    if (!m_pChangeMenu) return;
    m_pChangeMenu->setVisible(show);
    m_pChangeMenu->enableTouch(show);
}

void CPokerScene::testItemType1(engine::Ref*) { RunTestCommand(TESTCOMMAND_START); }

void CPokerScene::testItemType2(engine::Ref*) { RunTestCommand(TESTCOMMAND_STOP); }

// The commands go to the selection, and the scene reacts to just one answer, that the surface was
// turned.
void CPokerScene::RunTestCommand(int command) {
    if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
}
