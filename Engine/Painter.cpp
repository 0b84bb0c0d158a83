/*
 * Gathers triangles in `picture` between `beginPicture` and `endPicture`, and presents them when
 * `isStale` says that the window is behind. While a target is open, `fan` gathers in `onTarget`
 * instead, and `flush` draws that into the innermost target's texture. Targets nest as a stack,
 * each keeping the `space` to return to. A change to a texture that the last picture uses makes
 * the window stale.
 */
#include "Engine/Painter.h"

#include <SDL.h>

#include <cmath>
#include <vector>

#include "Engine/Drawing.h"
#include "Engine/Lasting.h"
#include "Engine/Texture.h"
#include "Engine/View.h"

namespace engine::painter {
namespace {

struct Target {
    Held<Texture> texture;
    Transform outerSpace;
};

struct State {
    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    bool rasterising = true;
    Drawing picture;  ///< The last one, or the one under way.
    bool inPicture = false;
    std::vector<Held<Texture>> shown;  ///< Of the picture under way: without one that dies it would be incomplete.
    bool isStale = true;               ///< The window doesn't show the picture as it would look now.
    std::vector<Target> targets;
    Drawing onTarget;  ///< What the innermost target gets next.
};

State& state() { return lasting<State>(); }

void clear(std::uint8_t alpha) {
    SDL_SetRenderDrawColor(renderer(), 0, 0, 0, alpha);
    SDL_RenderClear(renderer());
}

/// Lets `work` draw on a texture of the device. False when that can't be.
template <class Work>
bool drawInto(SDL_Texture* texture, Work work) {
    // Afterwards the renderer points at the window, not at an earlier target, so these calls must
    // not be nested.
    if (!texture || SDL_SetRenderTarget(renderer(), texture) != 0) return false;
    work();
    SDL_SetRenderTarget(renderer(), nullptr);
    return true;
}

/// Starts gathering for the innermost target.
void beginOnTarget() {
    if (!state().targets.empty()) state().onTarget.begin(state().targets.back().texture->size());
}

// 719.6 gives 720, 0.3 gives 1 and 10000 gives 8192. The result is at least 1, so `place` can
// divide by it.
float wholeSide(float side) { return side >= 1 ? std::min<float>(std::round(side), kLongestSide) : 1; }

/// The frame size in whole pixels that a texture can have.
Size wantedPictureSize() { return {wholeSide(windowSize().width), wholeSide(windowSize().height)}; }

// The largest centred fit that keeps the proportions. A 400 by 300 picture in a 1000 by 600 window
// has scale min(2.5, 2) = 2, so it is 800 by 600 at (100, 0). Neither side of the picture may be
// zero.
Rect place(Size picture, Size window) {
    float const scale = std::min(window.width / picture.width, window.height / picture.height);
    Size const shown(std::round(picture.width * scale), std::round(picture.height * scale));
    return {{std::floor((window.width - shown.width) / 2), std::floor((window.height - shown.height) / 2)}, shown};
}

/// Where the picture lies in the real window, in pixels; nowhere while either is empty.
Rect placeInWindow() {
    Size const picture = pictureSize();
    int width = 0, height = 0;
    if (picture.isEmpty() || SDL_GetRendererOutputSize(renderer(), &width, &height) != 0) return {};
    return place(picture, Size(width, height));
}

}  // namespace

bool open(SDL_Window* window) {
    state().window = window;
    return restore();
}

void close() {
    // With the targets gone, `flush` has nothing to do while the textures are unloaded.
    state().targets.clear();
    loseDevice();
    state() = {};
}

void loseDevice() {
    State& s = state();
    if (!s.renderer) return;
    // Textures go first, because SDL destroys those that are left along with their renderer, and
    // their pointers would dangle. The window is kept for `restore`.
    Texture::unloadAll();
    SDL_DestroyRenderer(std::exchange(s.renderer, nullptr));
    invalidate();
}

bool restore() {
    State& s = state();
    // Not every renderer can wait for the screen.
    for (Uint32 const wish : {Uint32{SDL_RENDERER_PRESENTVSYNC}, Uint32{0}}) {
        // The second round matters only if the first made no renderer. One that exists already is
        // kept.
        if (!s.renderer && s.window) s.renderer = SDL_CreateRenderer(s.window, -1, SDL_RENDERER_TARGETTEXTURE | wish);
    }
    return s.renderer;
}

SDL_Renderer* renderer() { return state().renderer; }
void setRasterising(bool on) { state().rasterising = on; }
bool isRasterising() { return state().rasterising; }
// A target takes drawing even outside a picture or with rasterising off; it needs just the
// renderer.
bool isActive() { return state().targets.empty() ? state().inPicture : state().renderer != nullptr; }
Size pictureSize() { return state().picture.size(); }

void beginPicture() {
    State& s = state();
    space = {};
    s.inPicture = s.renderer && s.rasterising;
    if (s.inPicture) s.picture.begin(wantedPictureSize());
}

void endPicture() {
    State& s = state();
    if (!std::exchange(s.inPicture, false)) return;
    // `isStale` may also be set already, by a texture that changed or a lost device, though the
    // triangles are the same.
    if (s.picture.end()) invalidate();
    if (s.isStale) present();
    // Only now may these textures die: `present` has drawn with them, and `willDie` makes the
    // picture forget them.
    s.shown.clear();
}

float thinnestStroke() {
    Size const picture = pictureSize(), shown = placeInWindow().size;
    if (!state().targets.empty() || shown.isEmpty()) return 1;
    // A picture 800 wide shown at 400 gives 2 units, which is one real pixel. Enlarged, it stays
    // at 1.
    return std::max({1.f, picture.width / shown.width, picture.height / shown.height});
}

void clipTo(Rect part) { state().picture.clipTo(part); }

Rect placeIn(Size window) { return place(wantedPictureSize(), window); }

void present() {
    State& s = state();
    Rect const place = placeInWindow();
    // `isStale` stays set here, so a later `endPicture` tries again.
    if (place.size.isEmpty()) return;
    clear(kOpaque);
    s.picture.drawOn(s.renderer, place);
    SDL_RenderPresent(s.renderer);
    s.isStale = false;
}

void invalidate() { state().isStale = true; }

// `rgba` must have room for width times height times `kBytesPerPixel` bytes. The picture is drawn
// again at its own size, since the window shows it scaled.
bool readPicture(std::uint8_t* rgba) {
    State& s = state();
    if (!s.renderer || s.picture.size().isEmpty()) return false;
    int const width = static_cast<int>(s.picture.size().width), height = static_cast<int>(s.picture.size().height);
    SDL_Texture* const copy =
        SDL_CreateTexture(s.renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height);
    bool isRead = false;
    drawInto(copy, [&] {
        clear(kOpaque);
        s.picture.drawOn(s.renderer, {{}, s.picture.size()});
        // Reads from the current render target, so it has to happen before `drawInto` switches
        // back.
        isRead = SDL_RenderReadPixels(s.renderer, nullptr, SDL_PIXELFORMAT_RGBA32, rgba, width * kBytesPerPixel) == 0;
    });
    if (copy) SDL_DestroyTexture(copy);
    return isRead;
}

void beginTarget(Texture& target) {
    // What was gathered so far belongs to the outer target and must reach it before the new one is
    // pushed.
    flush();
    state().targets.push_back({&target, std::exchange(space, {})});
    beginOnTarget();
}

void endTarget() {
    State& s = state();
    if (s.targets.empty()) return;
    // Must come before the pop, while this target is still the innermost.
    flush();
    space = s.targets.back().outerSpace;
    s.targets.pop_back();
    beginOnTarget();
}

void clearTarget() {
    State& s = state();
    if (s.targets.empty()) return;
    // Triangles still waiting for the target are given up, not flushed, as the clearing would wipe
    // them out anyway.
    beginOnTarget();
    Texture& target = *s.targets.back().texture;
    if (drawInto(target.onDevice(), [] { clear(0); }) && s.picture.uses(target)) invalidate();
}

void fan(std::span<Corner const> corners, Texture* texture, Tint tint, Blend blend) {
    State& s = state();
    if (!isActive()) return;
    bool const inPicture = s.targets.empty();
    (inPicture ? s.picture : s.onTarget).fan(corners, texture, tint, blend);
    // Comparing with the last one keeps a run of fans with one texture to a single entry; a later
    // repeat merely adds another reference.
    if (inPicture && texture && (s.shown.empty() || s.shown.back() != texture)) s.shown.emplace_back(texture);
}

void flush() {
    State& s = state();
    if (s.targets.empty() || s.onTarget.isEmpty()) return;
    s.onTarget.end();
    Texture& target = *s.targets.back().texture;
    drawInto(target.onDevice(), [&] { s.onTarget.drawOn(s.renderer, {{}, target.size()}); });
    beginOnTarget();
    // The last picture may show this target, whose pixels are now different.
    if (s.picture.uses(target)) invalidate();
}

void willChange(Texture const& texture) {
    // Triangles already gathered must be drawn with the texture as it looks before the change.
    flush();
    if (state().picture.uses(texture)) invalidate();
}

void willDie(Texture const& texture) {
    willChange(texture);
    // Comes after the flush, which may still need the texture.
    state().picture.forget(texture);
    state().onTarget.forget(texture);
}

}  // namespace engine::painter
