#include "Engine/Painter.h"

#include <SDL.h>

#include <cmath>
#include <vector>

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
    SDL_Texture* picture = nullptr;
    Size pictureSize;
    bool rasterising = true;
    bool inPicture = false;
    std::vector<Target> targets;

    // What `aim` has worked out from the above.
    bool active = false;
    float height = 0;

    // The batch.
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    Texture* texture = nullptr;
    Blend blend;
};

State& state() { return lasting<State>(); }

SDL_BlendFactor toSdl(BlendFactor factor) {
    switch (factor) {
        case BlendFactor::kZero: return SDL_BLENDFACTOR_ZERO;
        case BlendFactor::kOne: break;
        case BlendFactor::kOneMinusSourceColor: return SDL_BLENDFACTOR_ONE_MINUS_SRC_COLOR;
        case BlendFactor::kSourceAlpha: return SDL_BLENDFACTOR_SRC_ALPHA;
        case BlendFactor::kOneMinusSourceAlpha: return SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    }
    return SDL_BLENDFACTOR_ONE;
}

void applyBlend(SDL_Texture* texture, Blend blend) {
    auto const set = [texture](SDL_BlendMode mode) {
        return texture ? SDL_SetTextureBlendMode(texture, mode) : SDL_SetRenderDrawBlendMode(renderer(), mode);
    };
    SDL_BlendFactor const source = toSdl(blend.source);
    SDL_BlendFactor const destination = toSdl(blend.destination);
    SDL_BlendMode const exact = SDL_ComposeCustomBlendMode(source, destination, SDL_BLENDOPERATION_ADD, source,
                                                           destination, SDL_BLENDOPERATION_ADD);
    // SDL's last resort, its software renderer, has fixed modes only. The nearest one darkens soft edges a little.
    if (set(exact) != 0) set(blend == kBlendAdditive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
}

/// Points the renderer at the innermost target, or else at the picture under way.
void aim() {
    State& s = state();
    SDL_Texture* target = s.inPicture ? s.picture : nullptr;
    s.height = s.pictureSize.height;
    if (!s.targets.empty()) {
        target = s.targets.back().texture->onDevice();
        s.height = s.targets.back().texture->size().height;
    }
    s.active = s.renderer && SDL_SetRenderTarget(s.renderer, target) == 0 && target;
}

void clear(std::uint8_t alpha) {
    SDL_SetRenderDrawColor(renderer(), 0, 0, 0, alpha);
    SDL_RenderClear(renderer());
}

float wholeSide(float side) { return side >= 1 ? std::min<float>(std::round(side), kLongestSide) : 1; }

/// The frame size in whole pixels that a texture can have.
Size wantedPictureSize() { return {wholeSide(windowSize().width), wholeSide(windowSize().height)}; }

void fitPictureToFrame() {
    State& s = state();
    Size const wanted = wantedPictureSize();
    if (s.picture && s.pictureSize == wanted) return;
    if (s.picture) SDL_DestroyTexture(s.picture);
    s.picture = SDL_CreateTexture(s.renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                  static_cast<int>(wanted.width), static_cast<int>(wanted.height));
    s.pictureSize = s.picture ? wanted : Size();
}

}  // namespace

bool open(SDL_Window* window) {
    state().window = window;
    return restore();
}

void close() {
    state().targets.clear();
    loseDevice();
    state() = {};
}

void loseDevice() {
    State& s = state();
    if (!s.renderer) return;
    Texture::unloadAll();
    flush();
    SDL_DestroyRenderer(std::exchange(s.renderer, nullptr));
    s.picture = nullptr;
    s.pictureSize = {};
    s.active = false;
}

bool restore() {
    State& s = state();
    // Not every renderer can wait for the screen.
    for (Uint32 const wish : {Uint32{SDL_RENDERER_PRESENTVSYNC}, Uint32{0}}) {
        if (!s.renderer && s.window) s.renderer = SDL_CreateRenderer(s.window, -1, SDL_RENDERER_TARGETTEXTURE | wish);
    }
    return s.renderer;
}

SDL_Renderer* renderer() { return state().renderer; }
void setRasterising(bool on) { state().rasterising = on; }
bool isRasterising() { return state().rasterising; }
bool isActive() { return state().active; }
Size pictureSize() { return state().pictureSize; }

void beginPicture() {
    State& s = state();
    space = {};
    if (!s.renderer || !s.rasterising) return;
    fitPictureToFrame();
    s.inPicture = true;
    aim();
    if (s.active) clear(kOpaque);
}

void endPicture() {
    if (!state().inPicture) return;
    flush();
    state().inPicture = false;
    aim();
    present();
}

void clipTo(Rect part) {
    flush();
    if (!state().active) return;
    auto const whole = [](float value) { return static_cast<int>(std::round(value)); };
    SDL_Rect const area{whole(part.origin.x), whole(state().height - part.maxY()), whole(part.size.width),
                        whole(part.size.height)};
    SDL_RenderSetClipRect(state().renderer, part.size.isEmpty() ? nullptr : &area);
}

Rect placeIn(Size window) {
    Size const picture = wantedPictureSize();
    float const scale = std::min(window.width / picture.width, window.height / picture.height);
    Size const shown(std::round(picture.width * scale), std::round(picture.height * scale));
    return {{std::floor((window.width - shown.width) / 2), std::floor((window.height - shown.height) / 2)}, shown};
}

void present() {
    State& s = state();
    int width = 0, height = 0;
    if (!s.picture || s.active || SDL_GetRendererOutputSize(s.renderer, &width, &height) != 0) return;
    Rect const place = placeIn(Size(width, height));
    SDL_FRect const to{place.origin.x, place.origin.y, place.size.width, place.size.height};
    SDL_SetTextureScaleMode(s.picture, place.size == s.pictureSize ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    clear(kOpaque);
    SDL_RenderCopyF(s.renderer, s.picture, nullptr, &to);
    SDL_RenderPresent(s.renderer);
}

bool readPicture(std::uint8_t* rgba) {
    State& s = state();
    if (!s.picture) return false;
    flush();
    int const pitch = static_cast<int>(s.pictureSize.width) * kBytesPerPixel;
    bool const read = SDL_SetRenderTarget(s.renderer, s.picture) == 0 &&
                      SDL_RenderReadPixels(s.renderer, nullptr, SDL_PIXELFORMAT_RGBA32, rgba, pitch) == 0;
    aim();
    return read;
}

void beginTarget(Texture& target) {
    flush();
    state().targets.push_back({&target, std::exchange(space, {})});
    aim();
}

void endTarget() {
    State& s = state();
    if (s.targets.empty()) return;
    flush();
    Target const ended = std::move(s.targets.back());
    s.targets.pop_back();
    space = ended.outerSpace;
    aim();
}

void clearTarget() {
    flush();
    if (state().active) clear(0);
}

void fan(std::span<Corner const> corners, Texture* texture, Tint tint, Blend blend) {
    State& s = state();
    if (!s.active || corners.size() < 3) return;
    if (texture != s.texture || blend != s.blend) {
        flush();
        s.texture = texture;
        s.blend = blend;
    }
    int const first = static_cast<int>(s.vertices.size());
    for (Corner const& corner : corners) {
        // The renderer's y runs down.
        s.vertices.push_back({{corner.at.x, s.height - corner.at.y},
                              {tint.r, tint.g, tint.b, tint.a},
                              {corner.texel.x, corner.texel.y}});
    }
    for (int i = first + 2; i < static_cast<int>(s.vertices.size()); ++i) {
        s.indices.push_back(first);
        s.indices.push_back(i - 1);
        s.indices.push_back(i);
    }
}

void flush() {
    State& s = state();
    if (s.vertices.empty()) return;
    SDL_Texture* const texture = s.texture ? s.texture->onDevice() : nullptr;
    if (texture || !s.texture) {
        applyBlend(texture, s.blend);
        SDL_RenderGeometry(s.renderer, texture, s.vertices.data(), static_cast<int>(s.vertices.size()),
                           s.indices.data(), static_cast<int>(s.indices.size()));
    }
    s.vertices.clear();
    s.indices.clear();
}

void finishWith(Texture const& texture) {
    if (state().texture != &texture) return;
    flush();
    state().texture = nullptr;
}

}  // namespace engine::painter
