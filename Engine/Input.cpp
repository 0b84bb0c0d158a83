/*
 * Turns finger, key and text events into calls on the running scene's layers, an open dialog or
 * the edited text field. The shared state is `down()`, the fingers that are down; each `Contact`
 * remembers who took it at the start. `begin` adds contacts and offers them by rank, and `goOn`
 * follows those records to report moves and ends. Callbacks may change layers, scene and contacts
 * in mid-event, so the code works on snapshots and checks a layer anew before calling it.
 */
#include "Engine/Input.h"

#include <optional>
#include <ranges>
#include <vector>

#include "Engine/Dialog.h"
#include "Engine/Director.h"
#include "Engine/Lasting.h"
#include "Engine/Scene.h"
#include "Engine/TextField.h"

namespace engine::input {
namespace {

using TouchMode = Layer::TouchMode;
using Layers = std::vector<Weak<Layer>>;

/// A finger that is down, and who has heard of it.
struct Contact {
    std::int64_t finger = 0;
    Touch touch;
    Layers claimers;
    // Layers in set mode when the finger came down. Stays empty if a layer swallowed the touch, a
    // dialog was open or the scene was changing.
    Layers setTakers;
    std::optional<bool> dialogButton;  ///< OK or not, when it came down on a dialog's button.
};

/// Shared, since callbacks may end contacts while an event is being delivered.
using Contacts = std::vector<std::shared_ptr<Contact>>;

Contacts& down() { return lasting<Contacts>(); }

std::shared_ptr<Contact> contactOf(std::int64_t finger) {
    auto const found = std::ranges::find(down(), finger, &Contact::finger);
    return found == down().end() ? nullptr : *found;
}

// With ids 0 and 2 down this gives 1. The contact must be listed before the next call, or two
// fingers would share an id.
int lowestFreeId() {
    int id = 0;
    while (std::ranges::any_of(down(), [id](auto const& contact) { return contact->touch.id == id; })) ++id;
    return id;
}

bool contains(Layers const& layers, Layer const* layer) {
    return std::ranges::find(layers, layer, &Weak<Layer>::get) != layers.end();
}

// Takes children last to first and adds a node after them: if layers A and B are siblings and B
// holds layer C, the order is C, B, A.
void collectLayers(Node& node, Layers& layers) {
    for (Node* const child : node.children() | std::views::reverse) collectLayers(*child, layers);
    if (auto* const layer = dynamic_cast<Layer*>(&node)) layers.emplace_back(layer);
}

/// The layers of the running scene, the one drawn on top first.
Layers layersFromTop() {
    Layers layers;
    if (Scene* const scene = director().scene()) collectLayers(*scene, layers);
    return layers;
}

// Gates beginnings and keys; moves and ends pass regardless, so touches under way can still
// finish.
bool isAwake() { return director().isAnimating() && !director().isInBackground(); }

/// The layer, held for a call, if it may hear input now.
Held<Layer> listening(Weak<Layer> const& weak) {
    Layer* const layer = weak.get();
    return layer && layer->isOnStage() && !director().isChangingScene() ? layer : nullptr;
}

bool takesSingles(Layer const& layer) {
    return layer.touchMode() == TouchMode::kSingle || layer.touchMode() == TouchMode::kSingleSwallowing;
}

/// True when the touch was swallowed.
bool offerToSingles(Contact& contact, Layers const& layers) {
    for (auto const& weak : layers) {
        Held<Layer> const layer = listening(weak);
        if (!layer || !takesSingles(*layer)) continue;
        bool const swallows = layer->touchMode() == TouchMode::kSingleSwallowing;  // The call may unregister it.
        if (!layer->fingerDown(contact.touch)) continue;
        contact.claimers.push_back(weak);
        if (swallows) return true;
    }
    return false;
}

void tellClaimers(Contact const& contact, void (Layer::*tell)(Touch const&)) {
    for (auto const& weak : contact.claimers) {
        if (Held<Layer> const layer = listening(weak); layer && takesSingles(*layer))
            (layer.get()->*tell)(contact.touch);
    }
}

// Gives each layer one call with just its own touches: if L and M took finger a and M alone took
// b, L gets {a} and M gets {a, b}.
void tellSetTakers(Contacts const& contacts, void (Layer::*tell)(Touches)) {
    Layers takers;
    for (auto const& contact : contacts) {
        for (auto const& weak : contact->setTakers) {
            if (!contains(takers, weak.get())) takers.push_back(weak);
        }
    }
    for (auto const& weak : takers) {
        Held<Layer> const layer = listening(weak);
        if (!layer || layer->touchMode() != TouchMode::kSets) continue;
        std::vector<Touch> touches;
        for (auto const& contact : contacts) {
            if (contains(contact->setTakers, layer)) touches.push_back(contact->touch);
        }
        (layer.get()->*tell)(touches);
    }
}

std::optional<bool> dialogButtonAt(Point point) {
    for (bool const ok : {true, false}) {
        if (auto const rect = dialogs::buttonRect(ok); rect && rect->contains(point)) return ok;
    }
    return std::nullopt;
}

void begin(std::span<Finger const> fingers) {
    // Only those registered now hear of this event: a popup that it opens does not.
    Layers singles, sets;
    for (auto const& weak : layersFromTop()) {
        if (takesSingles(*weak.get())) singles.push_back(weak);
        if (weak.get()->touchMode() == TouchMode::kSets) sets.push_back(weak);
    }
    // Menus move to the front and both groups stay in top-first order: {game, menuA, hud, menuB}
    // becomes {menuA, menuB, game, hud}.
    std::ranges::stable_partition(singles, [](auto const& weak) { return weak.get()->isMenu(); });

    Contacts passed;
    for (Finger const& finger : fingers) {
        if (contactOf(finger.id)) touch(Phase::kCancelled, finger);  // Its end was lost.
        auto const contact = std::make_shared<Contact>();
        contact->finger = finger.id;
        contact->touch = {lowestFreeId(), finger.location, finger.location};
        // Listed before any layer is asked, so a callback can already cancel this contact.
        down().push_back(contact);
        if (!dialogs::open().empty()) {
            // Empty when the finger is beside the buttons. The contact stays listed without
            // takers, so its moves and end reach no layer.
            contact->dialogButton = dialogButtonAt(finger.location);
        } else if (!director().isChangingScene() && !offerToSingles(*contact, singles)) {
            contact->setTakers = sets;
            passed.push_back(contact);
        }
    }
    // A callback may have ended a contact, and the same finger may have begun anew since;
    // comparing pointers instead of ids catches both.
    std::erase_if(passed, [](auto const& contact) { return contactOf(contact->finger) != contact; });
    tellSetTakers(passed, &Layer::fingersDown);
}

void goOn(Phase phase, std::span<Finger const> fingers, void (Layer::*tellOne)(Touch const&),
          void (Layer::*tellSet)(Touches)) {
    Contacts contacts;
    for (Finger const& finger : fingers) {
        auto const contact = contactOf(finger.id);
        if (!contact) continue;
        // A move from x 10 to x 14 leaves `previous` at 10 and `location` at 14. All contacts are
        // updated before the first callback.
        contact->touch.previous = std::exchange(contact->touch.location, finger.location);
        contacts.push_back(contact);
        // Removed before callbacks run, so a `cancelTouches` made from one can't end the same
        // touch twice.
        if (phase != Phase::kMoved) std::erase(down(), contact);
    }
    for (auto const& contact : contacts) {
        auto const button = contact->dialogButton;
        // The finger must lift on the button where it came down: true against false gives no
        // answer. `button` is tested by itself too, since two empty values would compare equal.
        if (phase == Phase::kEnded && button && button == dialogButtonAt(contact->touch.location)) {
            dialogs::answer(*button);
        }
        tellClaimers(*contact, tellOne);
    }
    tellSetTakers(contacts, tellSet);
}

}  // namespace

// In a window 480 high, y 100 from the top becomes 380.
Point fromTopLeft(float x, float y) { return {x, windowSize().height - y}; }

void touch(Phase phase, std::span<Finger const> fingers) {
    switch (phase) {
        case Phase::kBegan:
            if (isAwake()) begin(fingers);
            break;
        case Phase::kMoved: return goOn(phase, fingers, &Layer::fingerMoved, &Layer::fingersMoved);
        case Phase::kEnded: return goOn(phase, fingers, &Layer::fingerUp, &Layer::fingersUp);
        case Phase::kCancelled: return goOn(phase, fingers, &Layer::fingerCancelled, &Layer::fingersCancelled);
    }
}

void touch(Phase phase, Finger finger) { touch(phase, {&finger, 1}); }

void cancelTouches() {
    std::vector<Finger> fingers;
    // Copied first, since `goOn` removes contacts from `down()`. Fingers are sent with their last
    // location, so `previous` ends up equal to `location`.
    for (auto const& contact : down()) fingers.push_back({contact->finger, contact->touch.location});
    touch(Phase::kCancelled, fingers);
}

// A contact survives if it came down on a dialog's button and a dialog is still open. Registered
// layers are told even if no finger was down.
void dropTouches() {
    // A finger on a dialog has nothing to do with the scene.
    std::erase_if(down(), [](auto const& contact) { return !contact->dialogButton || dialogs::open().empty(); });
    for (auto const& weak : layersFromTop()) {
        if (Held<Layer> const layer = weak.get(); layer && layer->touchMode() != TouchMode::kNone) {
            layer->touchesDropped();
        }
    }
}

void press(Key key) {
    if (!isAwake()) return;
    if (!dialogs::open().empty()) {
        // Back gives the negative answer; the other keys are used up without effect.
        if (key == Key::kBack) dialogs::answer(false);
        return;
    }
    Layers layers = layersFromTop();
    std::erase_if(layers, [](auto const& weak) { return !weak.get()->areKeysEnabled(); });
    for (auto const& weak : layers) {
        Held<Layer> const layer = listening(weak);
        if (!layer || !layer->areKeysEnabled()) continue;
        switch (key) {
            case Key::kBack: layer->backKey(); break;
            case Key::kMenu: layer->menuKey(); break;
            case Key::kDelete: layer->deleteKey(); break;
        }
    }
}

void typeText(std::string_view utf8) {
    if (TextField* const field = TextField::edited()) field->insert(utf8);
}

void deleteBackward() {
    if (TextField* const field = TextField::edited()) field->deleteBackward();
}

}  // namespace engine::input
