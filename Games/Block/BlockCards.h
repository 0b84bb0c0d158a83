#pragma once

#include <string>

#include "Library/Base/Time/VString.h"
#include "Library/View/TNode.h"
#include "Library/View/VSprite.h"

/// A view list that shows packs as cards. A record's type is the number of its pack, from 1; the view gets the card's
/// parts as children: base, badge and price. The owner fills the lists of names, which are indexed by pack from 0.
template <class View, class Views>
class CTCardViews : public Views {
public:
    /// Dresses each view that has been updated.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    using Views::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;

    int m_nTypeTotal = 0;     ///< Types beyond this wrap around.
    CVString m_cMarkImage;    ///< An empty name stands for no badge.
    CVString m_cCardImage;    ///< The cards' bases.
    CVString m_cNumberImage;  ///< The digits 0 to 9.
    std::string m_strEggImage;
    std::string m_strXImage;

protected:
    void InitCardViews();

    virtual CVString const& PackImages() const = 0;
    /// Prices are shown in steps of five, up to this one.
    virtual int HighestPrice() const = 0;
    virtual bool IsLifted(int /*index*/) const { return false; }

private:
    int PackOf(tagType const& type) const;
    void Dress(View& card, bool lifted) const;
};

extern template class CTCardViews<CTNode, CTNodes>;
extern template class CTCardViews<CTVSprite, CTVSprites>;

/// Cards on plain nodes. The pack's picture is a part like the others, so it can rise out of its box.
class CTNodesSelect : public CTCardViews<CTNode, CTNodes> {
public:
    static constexpr int kMiddleCard = 2;  ///< Of the five in a row: the first `m_nLiftIndex`.

    CTNodesSelect() { InitTNodeSelect(); }
    ~CTNodesSelect() override { FreeTNodeSelect(); }

    void InitTNodeSelect();
    void FreeTNodeSelect() {}

    CVString m_cPackImage;
    int m_nLiftIndex = 0;  ///< The view whose picture rises while `m_bLift` is set.
    bool m_bLift = false;

private:
    CVString const& PackImages() const override { return m_cPackImage; }
    int HighestPrice() const override { return 15; }
    bool IsLifted(int index) const override { return m_bLift && index == m_nLiftIndex; }
};

/// Cards on sprites, whose own images, those of `AddString`, are the packs' pictures.
class CTVSpritesSelect : public CTCardViews<CTVSprite, CTVSprites> {
public:
    CTVSpritesSelect() { InitTVSpritesSelect(); }
    ~CTVSpritesSelect() override { FreeTVSpritesSelect(); }

    void InitTVSpritesSelect() { InitCardViews(); }
    void FreeTVSpritesSelect() {}

private:
    CVString const& PackImages() const override { return m_cVString; }
    int HighestPrice() const override { return 20; }
};
