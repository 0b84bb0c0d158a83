#pragma once

#include <vector>

#include "Games/Target/TargetLayout.h"

/// A title and the buttons below it, which slide in from the edges of the screen and out again. All nodes belong to
/// the screen. What slides in is shown by `SetShow`.
class CSlidingMenu {
public:
    static constexpr int kNoButton = -1;

    /// Takes the title and the menu as they lie there. Its first `sliding` buttons slide; the others stay.
    void Create(CSprite* title, engine::Menu* menu, int sliding);

    /// Title, buttons and their touches.
    void SetShow(bool show);
    void EnableButton(int button, bool enabled) { m_tButtons[button].item->setEnabled(enabled); }

    /// From the top and from the right edge.
    void SlideInAnew();
    /// From wherever everything is.
    void SlideIn();
    /// The chosen button leaves to the left and all others to the right. `done` follows.
    void SlideOut(int chosen, engine::Action* done);

private:
    struct tagButton {
        engine::SpriteItem* item;
        engine::Point home;
    };

    CSprite* m_pTitle = nullptr;
    engine::Point m_cTitleHome;
    engine::Menu* m_pMenu = nullptr;
    std::vector<tagButton> m_tButtons;
};
