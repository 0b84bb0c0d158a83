/*
 * Builds the cards of the packs from sprites that hang below each view. An update message goes to
 * the base list first; then the view it names is looked up and its parts are laid out again in a
 * fixed order. The pack, worked out from the record's type, picks the image names, and the hub's
 * block process supplies the price. Sprites are compared by position, so the first one with
 * another name causes it and all behind it to be replaced.
 */
#include "Games/Block/BlockCards.h"

#include <algorithm>
#include <type_traits>

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"

namespace {

// Also keeps the divisor in `PackOf` above zero when no packs are loaded.
constexpr int kLeastTypeTotal = 7;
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

/// Lays out a card's parts from back to front. That is due in every step, since they count from the top of a card whose
/// size changes; the sprites that it has are kept as long as they are the right ones.
class CardParts {
public:
    explicit CardParts(engine::Node& card) : m_card(card) {}

    /// An empty name adds nothing.
    void Add(std::string const& name, engine::Point pos) {
        if (name.empty()) return;
        auto const& parts = m_card.children();
        auto* part = m_count < parts.size() ? dynamic_cast<CTSprite*>(parts[m_count]) : nullptr;
        if (!part || part->GetImageName() != name) {
            // A new sprite goes to the end of the children, so whatever stood from here on must go
            // first, or the order of the parts would break.
            DropTheRest();
            part = CTSprite::NewSprite(name);
            m_card.add(part);
        }
        part->SetSpritePos(&m_card, pos, 1);
        ++m_count;
    }

    void Add(CVString const& names, int index, engine::Point pos) {
        // A pack beyond the end of a list merely lacks that part.
        if (names.IsUsableArray(index)) Add(names[index], pos);
    }

    // Digits run from left to right: for 15 the 1 stands at the given place and the 5 one step of
    // 21 further on.
    void AddNumber(CVString const& digits, int number, engine::Point pos) {
        for (char const digit : std::to_string(number)) {
            Add(digits, digit - '0', pos);
            pos = pos + kDigitStep;
        }
    }

    /// Removes the children that have not been added this time.
    void DropTheRest() {
        while (m_card.children().size() > m_count) m_card.remove(m_card.children().back());
    }

private:
    engine::Node& m_card;
    // Parts laid out so far, and thus the index of the child to be compared next.
    std::size_t m_count = 0;
};

/// Of a pack counted from 0; 0 when there is none.
int PriceOf(int pack) {
    tagBlock* record = nullptr;
    return gcSelection.m_cBlockProcess.GetSelectBlock(pack + 1, &record) ? record->m_nPrice : 0;
}

}  // namespace

template <class View, class Views>
void CTCardViews<View, Views>::InitCardViews() {
    m_nTypeTotal = std::max(kLeastTypeTotal, gcSelection.m_cBlockProcess.m_cBlockPacks.TotalVector());
}

template <class View, class Views>
int CTCardViews<View, Views>::PackOf(tagType const& type) const {
    // Type 1 is pack 0, and so is anything lower. With seven types, type 9 wraps around to (9 - 1)
    // % 7 = 1.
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
    int const pack = PackOf(card);
    CardParts parts(card);
    // A sprite shows the picture as its own image; a plain node needs it as a child.
    if constexpr (!std::is_base_of_v<engine::Sprite, View>) {
        parts.Add(PackImages(), pack, lifted ? kLiftedPicturePos : kPicturePos);
    }
    parts.Add(m_cCardImage, pack, kBasePos);
    parts.Add(m_cMarkImage, pack, kBadgePos);
    parts.Add(m_strEggImage, kEggPos);
    parts.Add(m_strXImage, kTimesPos);
    // Other prices get no digits, though the egg and the times sign remain: 15 appears on both
    // kinds of card, 20 just on sprites, 12 on neither.
    if (int const price = PriceOf(pack); price > 0 && price <= HighestPrice() && price % kPriceStep == 0) {
        parts.AddNumber(m_cNumberImage, price, kFirstDigitPos);
    }
    // Takes away parts from last time, such as the two digits of 15 when the card now has no price
    // to show.
    parts.DropTheRest();
}

// The members are defined in this file and the header declares these two as extern, so another
// kind of view needs its own line here and there.
template class CTCardViews<CTNode, CTNodes>;
template class CTCardViews<CTVSprite, CTVSprites>;

void CTNodesSelect::InitTNodeSelect() {
    InitCardViews();
    m_nLiftIndex = kMiddleCard;
    m_bLift = false;
}
