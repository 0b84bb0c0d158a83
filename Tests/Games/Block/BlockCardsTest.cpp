/*
 * Draws single pack cards on an empty scene and compares the names of the sprites that appear. A
 * helper adds one record of a given type to the cards' group, has the views made and reads the
 * names back. The two kinds of card run through the same helper, so their pictures and price
 * digits can be set side by side.
 */
#include "Games/Block/BlockCards.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Tests/Support/BlockGame.h"

namespace {

using Names = std::vector<std::string>;

/// The names of the sprites on stage once `cards` shows one record of that type.
template <class Cards>
Names Shown(BlockGame& game, Cards& cards, int type) {
    CObjectViewMgr* const group = cards.GetObjectViewMgr();
    tagObjectView* record = nullptr;
    group->AddOverVector(0, &record);
    record->SetType(type);
    record->m_rcArea = CFRect(CFPoint(100, 100), CFPoint(313, 399));
    record->m_bImageChange = true;
    cards.MakeObjectTIViews(1, engine::director().scene(), Cards::kGroupOrder);
    return game.SpriteNames();
}

TEST(BlockCards, TypesWrapAroundThePacks) {
    BlockGame game;
    game.Show(engine::make<engine::Scene>());
    CTNodesSelect cards;
    cards.m_cPackImage.AddString("pack_01_02.png");
    cards.m_cPackImage.AddString("pack_02_02.png");

    EXPECT_EQ(Shown(game, cards, 0), Names{"pack_01_02.png"});
    // Type 11 comes round to the second picture. Type 3 has none among these two and stays empty,
    // so the wrap goes by the number of packs and not by the pictures loaded.
    EXPECT_EQ(Shown(game, cards, 11), Names{"pack_02_02.png"});
    EXPECT_EQ(Shown(game, cards, 3), Names{});
}

TEST(BlockCards, SpriteCardsAreTheirOwnPictureAndKnowOnePriceMore) {
    BlockGame game;
    struct {
        int price;
        Names onNodes;
        Names onSprites;
    } const cases[] = {
        {10, {"num_01.png", "num_00.png"}, {"pack_01_02.png", "num_01.png", "num_00.png"}},
        {20, {}, {"pack_01_02.png", "num_02.png", "num_00.png"}},
        {7, {}, {"pack_01_02.png"}},
        {0, {}, {"pack_01_02.png"}},
    };
    for (auto const& c : cases) {
        tagBlock* pack = nullptr;
        // The price lives in the shared game, at the index that matches the card's type 1, so both
        // kinds of card read the same value.
        ASSERT_TRUE(gcSelection.m_cBlockProcess.GetSelectBlock(1, &pack));
        pack->m_nPrice = c.price;
        CTNodesSelect nodes;
        CTVSpritesSelect sprites;
        sprites.AddString("pack_01_02.png");
        for (char const* const digit : {"num_00.png", "num_01.png", "num_02.png"}) {
            nodes.m_cNumberImage.AddString(digit);
            sprites.m_cNumberImage.AddString(digit);
        }

        game.Show(engine::make<engine::Scene>());
        EXPECT_EQ(Shown(game, nodes, 1), c.onNodes) << c.price;
        // A fresh scene takes away the first card's sprites, which would otherwise be listed with
        // the second's.
        game.Show(engine::make<engine::Scene>());
        EXPECT_EQ(Shown(game, sprites, 1), c.onSprites) << c.price;
    }
}

}  // namespace
