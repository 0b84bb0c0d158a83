#pragma once

#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Director.h"
#include "Engine/Input.h"
#include "Engine/Label.h"
#include "Engine/Scene.h"
#include "Engine/Sprite.h"
#include "Engine/Window.h"

/// A window without a display, in which a test plays scenes frame by frame:
///
///     Stage stage;
///     stage.Show(CBlockIntro::scene());
///     stage.Tap(stage.CenterOf(*stage.FindSprite("play.png")));
///     stage.Run(0.5f);
///     EXPECT_EQ(stage.Pixel({10, 10}), engine::kWhite);
///
/// Points are window units, y up. Frames walk the scene, draw callbacks included, but set no pixels, so long plays are
/// fast; looking at pixels draws the present state once more, for real. When the stage goes, the scenes leave: declare
/// it after whatever their callbacks use.
class Stage {
public:
    static constexpr float kFrame = 1.f / 60;

    /// Opens the window and sets the frame size. The director gets no view: that is an application's to hand over.
    explicit Stage(int width = 960, int height = 640);
    ~Stage();
    Stage(Stage const&) = delete;
    Stage& operator=(Stage const&) = delete;

    /// Puts a scene on stage, with one frame in which no time passes. Any other node gets a new scene around it.
    template <class NodeType>
    NodeType* Show(NodeType* node) {
        ShowNode(node);
        return node;
    }

    void Step(int frames = 1, float seconds = kFrame);
    /// As many frames of 1/60 s as make up that time.
    void Run(float seconds);
    /// Steps until `done` holds; false when it doesn't within that time.
    bool RunUntil(std::function<bool()> const& done, float mostSeconds = 10);
    /// Steps until no exchange of scenes is waiting or under way.
    void FinishTransition();
    /// Whether every frame sets its pixels, as in the game. Off at first.
    void Rasterise(bool on);

    // These five run no frame.
    void Down(engine::Point at, int finger = 0);
    void Move(engine::Point to, int finger = 0);
    void Up(engine::Point at, int finger = 0);
    void Cancel(engine::Point at, int finger = 0);
    void Press(engine::input::Key key);
    /// Down, a frame, up, a frame.
    void Tap(engine::Point at);
    /// Down, even moves and up, with a frame after each.
    void Drag(engine::Point from, engine::Point to, int moves = 10);

    /// Take one picture to look at many pixels.
    engine::window::Picture Picture();
    engine::Color Pixel(engine::Point at) { return Picture().at(at); }
    bool SaveScreenshot(std::string const& pngPath) { return Picture().savePng(pngPath); }

    enum class Which { kShown, kAll };
    /// The nodes of a class in the running scene, in drawing order.
    template <class NodeType = engine::Node>
    std::vector<NodeType*> Nodes(Which which = Which::kShown) const {
        std::vector<NodeType*> found;
        for (engine::Node* const node : AllNodes(which)) {
            if (auto* const typed = dynamic_cast<NodeType*>(node)) found.push_back(typed);
        }
        return found;
    }
    /// The first of them, or null.
    template <class NodeType>
    NodeType* Find(Which which = Which::kShown) const {
        auto const found = Nodes<NodeType>(which);
        return found.empty() ? nullptr : found.front();
    }
    /// The shown sprites that have a picture, in drawing order; given a name, those whose frame has it.
    std::vector<engine::Sprite*> Sprites(std::string_view frameName = {}) const;
    /// The topmost of them, or null.
    engine::Sprite* FindSprite(std::string_view frameName) const;
    /// Their frames' names.
    std::vector<std::string> SpriteNames() const;
    /// The texts of the shown labels.
    std::vector<std::string> Texts() const;

    /// The upright window rectangle around a node's content box, and its middle.
    static engine::Rect BoundsOf(engine::Node& node);
    static engine::Point CenterOf(engine::Node& node) { return BoundsOf(node).center(); }

private:
    void ShowNode(engine::Node* node);
    std::vector<engine::Node*> AllNodes(Which which) const;

    bool m_rasterises = false;
};

/// Writes a PNG file of bands of equal width, left to right, each a colour 0xRRGGBBAA with plain alpha.
void WritePicture(std::string const& path, int width, int height, std::vector<std::uint32_t> const& bands);

/// Do two colours differ by no more than `tolerance` in any part?
bool IsNear(engine::Color a, engine::Color b, int tolerance = 2);

namespace engine {
void PrintTo(Point point, std::ostream* out);
void PrintTo(Size size, std::ostream* out);
void PrintTo(Rect rect, std::ostream* out);
void PrintTo(Color color, std::ostream* out);
}  // namespace engine
