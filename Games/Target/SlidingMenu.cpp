/*
 * Moves a title vertically and a column of buttons sideways between their home places and the
 * edges of the screen. `Create` must come first, as it records the homes that each later slide
 * starts from or returns to.
 */
#include "Games/Target/SlidingMenu.h"

#include "Engine/Actions.h"

namespace {

constexpr float kSlideSeconds = 0.3f;

float RightEdge() { return gtResizeInfo.m_cOriginArea.Width(); }

void Slide(engine::Node& button, engine::Point to) {
    // Ends a slide still under way, which would otherwise pull the button towards its old goal at
    // the same time.
    button.stopActions();
    button.run(
        engine::actions::together(ToPosMake::MakeArrayNodeChild(&button, kSlideSeconds, to, 1, 0, FADETYPE_NONE)));
}

}  // namespace

void CSlidingMenu::Create(CSprite* title, engine::Menu* menu, int sliding) {
    m_pTitle = title;
    m_cTitleHome = title->GetDesignPos();
    m_pMenu = menu;
    for (engine::Node* const child : menu->children()) {
        // Buttons are taken in the order of the menu, so their index here is their index there.
        // Each child taken must be a `SpriteItem`, as the cast doesn't check.
        if (static_cast<int>(m_tButtons.size()) == sliding) break;
        m_tButtons.push_back({static_cast<engine::SpriteItem*>(child), ToPosMake::MakeOriginPosNode(child)});
    }
}

void CSlidingMenu::SetShow(bool show) {
    m_pTitle->setVisible(show);
    ShowMenu(*m_pMenu, show);
}

void CSlidingMenu::SlideInAnew() {
    m_pTitle->SetSpritePos({m_cTitleHome.x, 0}, 1, 0, engine::kOpaque, 0);
    for (auto const& [item, home] : m_tButtons) {
        ToPosMake::MakeResizePosNodeChild(item, {RightEdge(), home.y}, 1, 0);
    }
    SlideIn();
}

void CSlidingMenu::SlideIn() {
    m_pTitle->MoveSprite(kSlideSeconds, m_cTitleHome, 1, 0, nullptr, 0, 0);
    for (auto const& [item, home] : m_tButtons) Slide(*item, home);
}

void CSlidingMenu::SlideOut(int chosen, engine::Action* done) {
    m_pTitle->MoveSprite(kSlideSeconds, {m_cTitleHome.x, 0}, 1, 0, done, 0, 0);
    for (int button = 0; auto const& [item, home] : m_tButtons) {
        // Minus its own width puts a button just past the left edge: one 105 wide goes to x -105.
        // `kNoButton` matches no index, so then all go right.
        float const x = button++ == chosen ? -ToPosMake::MakeNodeShowSize(item).width : RightEdge();
        Slide(*item, {x, home.y});
    }
}
