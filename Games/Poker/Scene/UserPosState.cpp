/*
 * Shows one seat, either as a sit button or as a player with avatar, name, money and last bet.
 * CreatePosInfo fills the static tables first; CreatePosState then builds the nodes, places them
 * and begins with the sit button. Afterwards UpdateUser reads the seat's record from the card
 * process and chooses between the two looks, while ResetPlayerPos moves the nodes before it does
 * so. A press on the button hands the seat's number to the process.
 */
#include "Games/Poker/Scene/UserPosState.h"

#include "App/Hub/Selection.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/PokerResources.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Button.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/ToTransform.h"

CUserPos CUserPosState::gcUserPos;
CVString CUserPosState::gcVSString_Avata;
CVString CUserPosState::gcVSString_Bet;

namespace {

using engine::Color;

constexpr Color kUserColor{255, 0, 0};
constexpr Color kNameColor{0, 255, 0};
constexpr Color kMoneyColor{255, 255, 0};
constexpr Color kHandMoneyColor{0, 0, 255};

/// The sign for the first of these that a bet has. Both families of kinds have the same bits for them.
constexpr struct {
    // Tested as a mask against nBet, so one bet can match several entries and their order decides.
    int kind;
    pokerres::Picture picture;
} kBetSigns[] = {
    {BET_SB_CHECK, pokerres::kCheckSign}, {BET_SB_CALL, pokerres::kCallSign},   {BET_SB_MUCK, pokerres::kFoldSign},
    {BET_SB_RANGE, pokerres::kRaiseSign}, {BET_SB_ALLIN, pokerres::kAllInSign},
};

}  // namespace

void CUserPosState::CreatePosInfo() {
    gcUserPos.CreateUserPos();
    gcVSString_Avata.DelString();
    for (int seat = 0; seat < gcUserPos.TotalVector(); ++seat) {
        gcVSString_Avata.AddString((pokerres::kAvatars + seat).Name());
    }
    gcVSString_Bet.DelString();
    // The names go in by the order of kBetSigns, because UpdateUser uses an index found there to
    // fetch the name here.
    for (auto const& sign : kBetSigns) gcVSString_Bet.AddString(sign.picture.Name());
}

void CUserPosState::CreatePosState(int seat) {
    m_nSeat = seat;
    tagUserPos* place = nullptr;
    // Without a place no nodes are built. UpdateUser notices this by the missing name label, and
    // the helpers skip nodes that are null.
    if (!gcUserPos.FindTypeUserPos(seat, &place)) return;

    auto const makeSprite = [this](std::string const& name, int z) {
        CTSprite* const sprite = CTSprite::NewSprite(name);
        add(sprite, z);
        return sprite;
    };
    auto const makeLabel = [this](char const* text, Color color) {
        auto* const label = engine::make<engine::Label>(text, engine::TextStyle{.fontSize = 18, .box = {480, 25}});
        label->setColor(color);
        add(label, 1);
        return label;
    };
    std::string avatar;
    gcVSString_Avata.GetString(seat, avatar);
    std::string sign;
    // The sprite needs a picture to be made with, so it takes the first sign; it is hidden until
    // UpdateUser picks the right one.
    gcVSString_Bet.GetString(0, sign);

    m_pBack = makeSprite(pokerres::kAvatarBox.Name(), 0);
    m_pSit = MakeButton({.normal = pokerres::kSit.Name(), .size = {74, 74}}, {this, &CUserPosState::ButtonSeat});
    // PlaceAt moves the button itself, while ShowPlayer shows and hides it through this menu.
    m_pSitMenu = engine::makeMenu({m_pSit});
    add(m_pSitMenu, 0);
    m_pAvatar = makeSprite(avatar, 1);
    m_pName = makeLabel("-", kNameColor);
    m_pMoney = makeLabel("$", kMoneyColor);
    m_pHandMoney = makeLabel("$", kHandMoneyColor);
    m_pBet = makeSprite(sign, 2);
    PlaceAt(*place);
    ClearUser();
    // Seats beyond those of the present game hide: with five, seats 5 to 8 are not seen.
    setVisible(seat < gcSelection.m_cCardProcess.TotalBetMoney());
}

void CUserPosState::PlaceAt(tagUserPos const& place) {
    auto const put = [this](engine::Node* node, CFPoint corner) {
        if (node) ToTransform::TransformType(this, node, ToEnginePoint(corner), 1, 1, false);
    };
    put(m_pBack, place.back);
    put(m_pSit, place.seat);
    put(m_pAvatar, place.avatar);
    put(m_pName, place.name);
    put(m_pMoney, place.money);
    put(m_pHandMoney, place.handMoney);
    put(m_pBet, place.bet);
}

void CUserPosState::ResetPlayerPos(int seat) {
    m_nSeat = seat;
    tagUserPos* place = nullptr;
    if (!gcUserPos.FindTypeUserPos(seat, &place)) return;
    setVisible(seat < gcSelection.m_cCardProcess.TotalBetMoney());
    // A hidden seat keeps its old place and content. Both are renewed by the next call that finds
    // it in the game.
    if (!isVisible()) return;
    PlaceAt(*place);
    UpdateUser();
}

// The player's nodes get the flag and the sit menu its opposite, so the two looks are not shown
// together. Touch follows visibility, so nobody can sit down on a taken seat.
void CUserPosState::ShowPlayer(bool player) {
    for (engine::Node* const node :
         std::initializer_list<engine::Node*>{m_pBack, m_pAvatar, m_pName, m_pMoney, m_pHandMoney, m_pBet}) {
        if (node) node->setVisible(player);
    }
    if (!m_pSitMenu) return;
    m_pSitMenu->setVisible(!player);
    m_pSitMenu->enableTouch(!player);
}

void CUserPosState::ClearUser() { ShowPlayer(false); }

void CUserPosState::UpdateUser() {
    CCardProcess& table = gcSelection.m_cCardProcess;
    tagIdentyBetMoney* player = nullptr;
    // Each of these counts as an empty seat: no nodes, no record for the number, or a record that
    // IsIdenty rejects. The name label speaks for all nodes, as they are built and dropped
    // together.
    if (!m_pName || table.GetBetMoney(m_nSeat, &player) == -1 || !player || !player->IsIdenty()) {
        ClearUser();
        return;
    }
    // Shows all parts, the bet sign included; the lines below then hide the sign or the hand money
    // again.
    ShowPlayer(true);
    bool const isUser = m_nSeat == table.nSingleArray;
    m_pName->setText(isUser ? "Is's Me" : ToString::Format("User_%d", player->nID));
    m_pName->setColor(isUser ? kUserColor : kNameColor);
    m_pMoney->setText("$" + ToString::ValueToStr(player->llMoney));
    m_pHandMoney->setText("$" + ToString::ValueToStr(player->llHMoney));

    // The first match wins: a bet with the call and the all-in bits gives index 1, the call sign.
    // Without a match the index is 5, one past the last name, and an empty name then means that no
    // sign shows and the hand money does.
    auto const* const sign =
        std::ranges::find_if(kBetSigns, [player](auto const& entry) { return (player->nBet & entry.kind) != 0; });
    std::string name;
    m_pBet->VisibleView(gcVSString_Bet.GetString(static_cast<int>(sign - kBetSigns), name));
    if (!name.empty()) m_pBet->ChangeView(name);
    // The sign lies over that amount, but is a little narrower.
    m_pHandMoney->setVisible(name.empty());
}

void CUserPosState::ButtonSeat(engine::Ref*) { gcSelection.m_cCardProcess.SetSinglePos(m_nSeat); }

void CUserPosState::ClearUserPosState() {
    engine::drop(m_pSitMenu, m_pBack, m_pAvatar, m_pBet, m_pName, m_pMoney, m_pHandMoney);
    m_pSit = nullptr;
}

void CUserPosState::leave() {
    // The nodes are let go before the base layer leaves; the seat needs CreatePosState again
    // before it can show a player.
    ClearUserPosState();
    Layer::leave();
}
