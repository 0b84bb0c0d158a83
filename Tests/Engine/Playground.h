/*
 * Gives the engine tests a small stage, a package with two pictures and a journal in which events
 * are compared as text. Witnesses, buttons and noting actions all write into the same journal, so
 * it also shows the order between them. A test adds nodes, drives the stage, and then takes the
 * entries out with News, which leaves the journal empty for the next check.
 */
#pragma once

#include <gmock/gmock.h>

#include "Engine/Actions.h"
#include "Engine/Menu.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempPackage.h"

namespace engine {

inline constexpr Color kRed{255, 0, 0};
inline constexpr Color kGreen{0, 255, 0};
inline constexpr Color kBlue{0, 0, 255};

using Journal = std::vector<std::string>;

/// A layer that writes down what it hears, as "name event", and then does what `then` has for that event.
class Witness : public Layer {
public:
    Witness(Journal& journal, std::string name, TouchMode mode = TouchMode::kNone)
        : m_journal(journal), m_name(std::move(name)), m_mode(mode) {
        enableTouch(mode != TouchMode::kNone);
    }

    // Keyed by the event's bare name, such as "down", without the witness's name or finger ids.
    std::map<std::string, std::function<void()>> then;

    void enter() override {
        // Children enter within this call, so they write before their parent. Leaving is the other
        // way round: the parent writes first.
        Layer::enter();
        note("enter");
    }
    void leave() override {
        note("leave");
        Layer::leave();
    }
    void update(float) override { note("update"); }
    void ring(float) { note("ring"); }
    void called() { note("called"); }
    void backKey() override { note("back"); }
    void menuKey() override { note("menu"); }
    void deleteKey() override { note("delete"); }

    void registerTouch() override {
        // Asked for its way of listening here, the layer answers by the mode it was made with.
        if (m_mode == TouchMode::kSets) return takeTouchSets();
        takeSingleTouches(m_mode == TouchMode::kSingleSwallowing);
    }
    bool fingerDown(Touch const& touch) override {
        note("down", {&touch, 1});
        // With false the layer hears the down but neither the moves nor the up that follow.
        return claims;
    }
    void fingerMoved(Touch const& touch) override { note("move", {&touch, 1}); }
    void fingerUp(Touch const& touch) override { note("up", {&touch, 1}); }
    void fingersDown(Touches touches) override { note("down", touches); }
    void fingersMoved(Touches touches) override { note("move", touches); }
    void fingersUp(Touches touches) override { note("up", touches); }

    bool claims = true;
    Touch lastTouch;

private:
    // Finger ids follow the event, as in "a down 0 1", and lastTouch keeps the last of them. The
    // entry is written before the handler runs, so whatever the handler causes comes after it in
    // the journal.
    void note(std::string const& event, Touches touches = {}) {
        std::string entry = m_name + ' ' + event;
        for (Touch const& touch : touches) {
            entry += ' ' + std::to_string(touch.id);
            lastTouch = touch;
        }
        m_journal.push_back(entry);
        if (then.contains(event)) then[event]();
    }

    Journal& m_journal;
    std::string m_name;
    TouchMode m_mode;
};

/// A stage of 200 × 100 with an empty scene, and a package with "white.png" and "redblue.png" (20 × 20 each).
class Playground : public testing::Test {
protected:
    using Mode = Layer::TouchMode;

    Playground() {
        WritePicture(package.Path("white.png"), 20, 20, {0xFFFFFFFF});
        WritePicture(package.Path("redblue.png"), 20, 20, {0xFF0000FF, 0x0000FFFF});
    }

    /// Adds a node to the scene.
    template <class NodeType>
    NodeType* Add(NodeType* node, Point at = {}, int z = 0) {
        node->setPosition(at);
        scene->add(node, z);
        return node;
    }
    Witness* AddWitness(std::string name, Mode mode = Mode::kNone, int z = 0) {
        Witness* const witness = Add(make<Witness>(journal, std::move(name), mode), {}, z);
        // The scene is already shown, so adding the witness makes it enter at once and write
        // exactly one entry.
        journal.pop_back();  // Its entering.
        return witness;
    }
    static Sprite* Square(Color color) {
        Sprite* const sprite = makeSprite("white.png");
        // Tinting the white picture gives the exact colour, and each sprite has its own tint.
        sprite->setColor(color);
        return sprite;
    }
    /// Red, green while pressed; writes its name when it is tapped.
    SpriteItem* Button(std::string name, Point at) {
        auto* const item =
            makeSpriteItem(Square(kRed), Square(kGreen), [=, this](MenuItem*) { journal.push_back(name); });
        item->setPosition(at);
        return item;
    }
    Action* Note(std::string text) {
        return actions::call([=, this] { journal.push_back(text); });
    }
    /// What was written since the last look.
    Journal News() { return std::exchange(journal, {}); }

    // Declared first and so destroyed last: witnesses hold a reference to it and may still write
    // while the stage is taken down.
    Journal journal;
    TempPackage package;
    Stage stage{200, 100};
    // Made through the stage, so it must stay declared after it.
    Scene* scene = stage.Show(make<Scene>());
};

}  // namespace engine
