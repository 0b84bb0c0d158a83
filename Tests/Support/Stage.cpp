/*
 * Drives the engine's director by hand in a test window: input goes in, frames are stepped with a
 * chosen time, and the scene's nodes or pixels are read back. Waiting, running and gestures all
 * come down to Step, so time passes in a test just as far as it asks. The searches share one walk
 * over the running scene, whose order lets the last match count as the topmost. Helpers for
 * writing pictures and printing engine values follow.
 */
#include "Tests/Support/Stage.h"

#include <SDL_image.h>

#include <cmath>
#include <ostream>
#include <stdexcept>

using engine::director;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::input::Phase;

namespace {

void Collect(Node& node, Stage::Which which, std::vector<Node*>& nodes) {
    // A hidden node takes its whole subtree with it, even children that are themselves set
    // visible.
    if (which == Stage::Which::kShown && !node.isVisible()) return;
    nodes.push_back(&node);
    for (Node* const child : node.children()) Collect(*child, which, nodes);
}

}  // namespace

Stage::Stage(int width, int height) {
    // The window has to be open before the view gets its size. When this throws, the destructor
    // doesn't run.
    if (!engine::window::open("Stage", width, height)) throw std::runtime_error(engine::window::lastError());
    engine::view().setFrameSize(engine::Size(width, height));
    Rasterise(false);
}

Stage::~Stage() { engine::window::close(); }

void Stage::ShowNode(Node* node) {
    auto* scene = dynamic_cast<engine::Scene*>(node);
    if (!scene) {
        scene = engine::make<engine::Scene>();
        scene->add(node);
    }
    director().show(scene);
    // The frame lets the director take up the scene, while no time passes for its actions.
    Step(1, 0);
}

void Stage::Step(int frames, float seconds) {
    for (int i = 0; i < frames; ++i) director().frame(seconds);
}

// Rounds to the nearest frame: 0.5 s makes 30 frames, and 0.02 s makes one.
void Stage::Run(float seconds) { Step(static_cast<int>(std::lround(seconds / kFrame))); }

bool Stage::RunUntil(std::function<bool()> const& done, float mostSeconds) {
    // Asks before the first step and again after the last one. With 10 s that is at most 600 steps
    // and 601 questions, so `done` should bear being called often.
    for (long left = std::lround(mostSeconds / kFrame); !done(); --left) {
        if (left <= 0) return false;
        Step();
    }
    return true;
}

void Stage::FinishTransition() {
    if (!RunUntil([] { return !director().isChangingScene(); })) throw std::runtime_error("the transition never ends");
}

void Stage::Rasterise(bool on) {
    m_rasterises = on;
    engine::window::setRasterising(on);
}

void Stage::Down(Point at, int finger) { engine::input::touch(Phase::kBegan, {finger, at}); }
void Stage::Move(Point to, int finger) { engine::input::touch(Phase::kMoved, {finger, to}); }
void Stage::Up(Point at, int finger) { engine::input::touch(Phase::kEnded, {finger, at}); }
void Stage::Cancel(Point at, int finger) { engine::input::touch(Phase::kCancelled, {finger, at}); }
void Stage::Press(engine::input::Key key) { engine::input::press(key); }

// Without moves the loop in Drag is skipped, so no kMoved is sent.
void Stage::Tap(Point at) { Drag(at, at, 0); }

void Stage::Drag(Point from, Point to, int moves) {
    Down(from);
    Step();
    for (int i = 1; i <= moves; ++i) {
        // The last move takes `to` itself, free of rounding. Four moves from x = 0 to 100 go to
        // 25, 50, 75 and 100.
        Move(i == moves ? to : from + (to - from) * (static_cast<float>(i) / moves));
        Step();
    }
    Up(to);
    Step();
}

engine::window::Picture Stage::Picture() {
    // Turned on for this one drawing and then put back to what Rasterise chose. The pixels must be
    // read after the drawing, or they would show an older state.
    engine::window::setRasterising(true);
    director().draw();
    engine::window::setRasterising(m_rasterises);
    return engine::window::readPixels();
}

std::vector<Node*> Stage::AllNodes(Which which) const {
    std::vector<Node*> nodes;
    // Without a running scene the list is empty, and so are the searches built on it.
    if (Node* const scene = director().scene()) Collect(*scene, which, nodes);
    return nodes;
}

std::vector<Sprite*> Stage::Sprites(std::string_view frameName) const {
    auto sprites = Nodes<Sprite>();
    std::erase_if(sprites, [&](Sprite const* sprite) {
        // The check for a frame comes first, as the name is read through it. An empty name keeps
        // every sprite that has a frame.
        return !sprite->frame() || (!frameName.empty() && sprite->frame()->name() != frameName);
    });
    return sprites;
}

Sprite* Stage::FindSprite(std::string_view frameName) const {
    auto const sprites = Sprites(frameName);
    // Later nodes are drawn over earlier ones, so the last match lies on top.
    return sprites.empty() ? nullptr : sprites.back();
}

std::vector<std::string> Stage::SpriteNames() const {
    std::vector<std::string> names;
    for (Sprite const* const sprite : Sprites()) names.push_back(sprite->frame()->name());
    return names;
}

std::vector<std::string> Stage::Texts() const {
    std::vector<std::string> texts;
    for (engine::Label const* const label : Nodes<engine::Label>()) texts.push_back(label->text());
    return texts;
}

engine::Rect Stage::BoundsOf(Node& node) {
    auto const [width, height] = node.size();
    // A turned node's corners may change places, so all four are converted and their extremes
    // taken. A box of 100 x 20 turned by 90 degrees gives bounds of 20 x 100.
    Point least = node.toWindow({});
    Point most = least;
    for (Point const corner : {Point(width, 0), Point(0, height), Point(width, height)}) {
        Point const at = node.toWindow(corner);
        least = {std::min(least.x, at.x), std::min(least.y, at.y)};
        most = {std::max(most.x, at.x), std::max(most.y, at.y)};
    }
    return {least, {most.x - least.x, most.y - least.y}};
}

void WritePicture(std::string const& path, int width, int height, std::vector<std::uint32_t> const& bands) {
    engine::Surface const surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA8888));
    int const count = static_cast<int>(bands.size());
    for (int i = 0; i < count; ++i) {
        // Each band reaches past the right edge, where SDL clips it, and the next one paints over
        // the surplus. Uneven widths thus leave no gap: three bands in 10 pixels start at 0, 3 and
        // 6.
        SDL_Rect const band{width * i / count, 0, width, height};
        SDL_FillRect(surface.get(), &band, bands[i]);
    }
    if (IMG_SavePNG(surface.get(), path.c_str()) != 0) throw std::runtime_error("can't write " + path);
}

bool IsNear(engine::Color a, engine::Color b, int tolerance) {
    // Alpha is not compared.
    return std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b)}) <= tolerance;
}

namespace engine {

// These stand in the engine's namespace because gtest finds PrintTo through the namespace of its
// argument.
void PrintTo(Point point, std::ostream* out) { *out << '(' << point.x << ", " << point.y << ')'; }
void PrintTo(Size size, std::ostream* out) { *out << size.width << " x " << size.height; }
void PrintTo(Color color, std::ostream* out) {
    *out << "rgb(" << +color.r << ", " << +color.g << ", " << +color.b << ')';
}

void PrintTo(Rect rect, std::ostream* out) {
    PrintTo(rect.size, out);
    *out << " at ";
    PrintTo(rect.origin, out);
}

}  // namespace engine

/// The test program unloads no library. The graphics driver keeps memory for good, which the leak check would report
/// once the driver's globals had gone with it; this way it needs no suppression.
extern "C" int dlclose(void*) { return 0; }
