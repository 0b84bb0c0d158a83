#pragma once

#include <initializer_list>

#include "Engine/Layer.h"
#include "Engine/MenuItem.h"

namespace engine {

/// A layer whose children are buttons: `add(makeMenu({home, replay}))`. It lies at (0, 0), so its items count from the
/// parent's bottom-left corner. Menus get touches before all other layers; `enableTouch` switches one off and on.
class Menu : public Layer {
public:
    /// Null items are left out. More can be added as children.
    explicit Menu(std::initializer_list<MenuItem*> items = {});

    bool isMenu() const override { return true; }
    void registerTouch() override { takeSingleTouches(true); }
    bool fingerDown(Touch const& touch) override;
    void fingerMoved(Touch const& touch) override;
    void fingerUp(Touch const& touch) override;
    void fingerCancelled(Touch const& touch) override;
    void touchesDropped() override;

private:
    MenuItem* itemAt(Point windowPoint);
    void press(MenuItem* item);

    static constexpr int kNoFinger = -1;
    int m_finger = kNoFinger;  ///< A menu follows one finger at a time.
    Weak<MenuItem> m_pressed;
};

/// A new menu, released at the end of the frame.
inline Menu* makeMenu(std::initializer_list<MenuItem*> items = {}) { return make<Menu>(items); }

}  // namespace engine
