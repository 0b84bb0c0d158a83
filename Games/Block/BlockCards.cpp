#include "Games/Block/BlockCards.h"

#include <algorithm>

#include "App/Selection.h"

namespace {

constexpr int kLeastTypeTotal = 7;
constexpr int kMiddleCard = 2;
constexpr int kPriceStep = 5;

// From the card's top-left corner.
constexpr engine::Point kPicturePos{0, 0};
constexpr engine::Point kLiftedPicturePos{0, -25};
constexpr engine::Point kBasePos{0, 142};
constexpr engine::Point kBadgePos{34, 200};
constexpr engine::Point kEggPos{138, 298};
constexpr engine::Point kTimesPos{174, 310};
constexpr engine::Point kFirstDigitPos{196, 309};
constexpr engine::Point kDigitStep{21, 0};

void AddPart(engine::Node& card, std::string const& name, engine::Point pos) {
    if (name.empty()) return;
    CTSprite* const part = CTSprite::NewSprite(name);
    part->SetSpritePos(&card, pos, 1);
    card.add(part);
}

void AddPart(engine::Node& card, CVString const& names, int index, engine::Point pos) {
    if (std::string name; names.GetString(index, name)) AddPart(card, name, pos);
}

}  // namespace

template <class View, class Views>
void CTCardViews<View, Views>::InitCardViews() {
    m_nTypeTotal = std::max(kLeastTypeTotal, gcSelection.m_cBlockProcess.m_cBlockPacks.TotalVector());
}

template <class View, class Views>
int CTCardViews<View, Views>::PackOf(tagType const& type) const {
    return std::max(0, type.Type() - 1) % m_nTypeTotal;
}

template <class View, class Views>
bool CTCardViews<View, Views>::TypeToString(tagType type, std::string& name) {
    return PackImages().GetString(PackOf(type), name);
}

template <class View, class Views>
int CTCardViews<View, Views>::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value,
                                          tagHyperUInt payload) {
    Views::BaseMessage(receiver, sender, code, value, payload);
    if (!this->IsBaseID(receiver) || code != VIEWMESSAGE_UPDATE) return 0;

    View* card = nullptr;
    int const index = this->FindTIViews(payload.GetInt(0), &card);
    if (card) Dress(*card, IsLifted(index));
    return 0;
}

template <class View, class Views>
void CTCardViews<View, Views>::Dress(View& card, bool lifted) const {
    // Every view is updated in every step, but its looks seldom change: it notes what it wears. A new view has 0.
    int const pack = PackOf(card);
    int const looks = (pack + 1) * 2 + lifted;
    if (card.GetObjectInfo() == looks) return;
    card.SetObjectInfo(looks);

    card.removeChildren();
    AddPackPicture(card, pack, lifted);
    AddPart(card, m_cCardImage, pack, kBasePos);
    AddPart(card, m_cMarkImage, pack, kBadgePos);
    AddPart(card, m_strEggImage, kEggPos);
    AddPart(card, m_strXImage, kTimesPos);
    if (tagBlock* record = nullptr; gcSelection.m_cBlockProcess.GetSelectBlock(pack + 1, &record)) {
        AddPrice(card, record->m_nPrice);
    }
}

template <class View, class Views>
void CTCardViews<View, Views>::AddPrice(View& card, int price) const {
    if (price <= 0 || price > HighestPrice() || price % kPriceStep != 0) return;
    engine::Point pos = kFirstDigitPos;
    for (char const digit : std::to_string(price)) {
        AddPart(card, m_cNumberImage, digit - '0', pos);
        pos = pos + kDigitStep;
    }
}

template class CTCardViews<CTNode, CTNodes>;
template class CTCardViews<CTVSprite, CTVSprites>;

void CTNodesSelect::InitTNodeSelect() {
    InitCardViews();
    m_nLiftIndex = kMiddleCard;
    m_bLift = false;
}

void CTNodesSelect::AddPackPicture(CTNode& card, int pack, bool lifted) const {
    AddPart(card, m_cPackImage, pack, lifted ? kLiftedPicturePos : kPicturePos);
}
