/*
 * Keeps a picture's size and source, and makes the device's copy when it is first asked for.
 * `fromSource` runs the source once to learn the size and saves those pixels for the first upload;
 * after an unload, the next upload runs the source again. Living textures stand in a shared set,
 * which serves the byte count and the uploading and unloading of all. The painter is told before a
 * texture changes or dies.
 */
#include "Engine/Texture.h"

#include <SDL.h>

#include <cstring>
#include <unordered_set>

#include "Engine/Lasting.h"
#include "Engine/Log.h"
#include "Engine/Painter.h"

namespace engine {
namespace {

constexpr Uint32 kFormat = SDL_PIXELFORMAT_ARGB8888;

struct Living : std::unordered_set<Texture*> {};

/// The device's form of four bytes with plain alpha.
Uint32 premultiplied(Uint8 const* rgba) {
    Uint32 const alpha = rgba[3];
    // Rounds down: 200 at alpha 128 becomes 100, and alpha 255 leaves a part as it is.
    auto const scaled = [alpha](Uint32 part) { return part * alpha / 255; };
    return alpha << 24 | scaled(rgba[0]) << 16 | scaled(rgba[1]) << 8 | scaled(rgba[2]);
}

/// In one walk, which takes a fraction of the time that SDL's own functions do.
Surface premultiplied(Surface plain) {
    // This format fixes the order of the bytes in memory on any machine, which reading them one by
    // one needs.
    if (plain && plain->format->format != SDL_PIXELFORMAT_RGBA32) {
        plain.reset(SDL_ConvertSurfaceFormat(plain.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    if (!plain) return nullptr;
    for (int y = 0; y < plain->h; ++y) {
        // Rows are found by the pitch, since it may be longer than the pixels of a row.
        auto* const row = static_cast<Uint8*>(plain->pixels) + static_cast<std::size_t>(y) * plain->pitch;
        for (int x = 0; x < plain->w; ++x) {
            Uint32 const pixel = premultiplied(row + x * kBytesPerPixel);
            // Overwrites the pixel in place with a whole 32-bit value in the order of `kFormat`.
            // The surface's own format field still names the old order, so the result is to be
            // read as `kFormat` only, as `upload` does.
            std::memcpy(row + x * kBytesPerPixel, &pixel, sizeof pixel);
        }
    }
    return plain;
}

SDL_ScaleMode scaleMode(bool smooth) { return smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest; }

}  // namespace

void SurfaceDeleter::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

Texture::Texture(int width, int height) : m_width(width), m_height(height) { lasting<Living>().insert(this); }

Texture::~Texture() {
    // Comes first, while the texture and its device copy still exist.
    painter::willDie(*this);
    if (m_onDevice) SDL_DestroyTexture(m_onDevice);
    lasting<Living>().erase(this);
}

Held<Texture> Texture::fromSource(Source source, std::string name) {
    Surface pixels = source();
    // A picture without area counts as a failure, like a missing one.
    if (!pixels || pixels->w <= 0 || pixels->h <= 0) return nullptr;
    auto texture = Held<Texture>::adopt(new Texture(pixels->w, pixels->h));
    texture->m_name = std::move(name);
    texture->m_source = std::move(source);
    texture->m_pixels = std::move(pixels);
    return texture;
}

Held<Texture> Texture::fromPixels(int width, int height, std::function<void(std::uint8_t* rgba)> fill) {
    return fromSource([width, height, fill = std::move(fill)] {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, width, height, kBitsPerPixel, SDL_PIXELFORMAT_RGBA32));
        if (pixels) fill(static_cast<std::uint8_t*>(pixels->pixels));
        return pixels;
    });
}

// Has no source, by which `upload` knows to make a render target. What was drawn into it goes with
// the device's copy; the next one starts transparent.
Held<Texture> Texture::blank(int width, int height) { return Held<Texture>::adopt(new Texture(width, height)); }

void Texture::setSmooth(bool smooth) {
    if (smooth == m_smooth) return;
    painter::willChange(*this);
    m_smooth = smooth;
    if (m_onDevice) SDL_SetTextureScaleMode(m_onDevice, scaleMode(smooth));
}

std::size_t Texture::bytesHeld() {
    std::size_t bytes = 0;
    for (Texture const* texture : lasting<Living>()) {
        // Counted by size, whether or not a device copy exists: 1024 by 1024 pixels make 4,194,304
        // bytes.
        bytes += static_cast<std::size_t>(texture->m_width) * texture->m_height * kBytesPerPixel;
    }
    return bytes;
}

SDL_Texture* Texture::onDevice() {
    // A failure is remembered, so that it isn't tried and logged again at each drawing; `unload`
    // clears it, and a new device gets a new try.
    if (!m_onDevice && !m_uploadFailed && painter::renderer()) upload();
    return m_onDevice;
}

void Texture::upload() {
    // The first upload takes the saved pixels, which are freed when this method ends; later ones
    // ask the source.
    Surface const pixels = m_source
                               ? premultiplied(m_pixels ? std::move(m_pixels) : m_source())
                               : Surface(SDL_CreateRGBSurfaceWithFormat(0, m_width, m_height, kBitsPerPixel, kFormat));
    if (pixels) {
        int const access = m_source ? SDL_TEXTUREACCESS_STATIC : SDL_TEXTUREACCESS_TARGET;
        m_onDevice = SDL_CreateTexture(painter::renderer(), kFormat, access, pixels->w, pixels->h);
    }
    if (!m_onDevice) {
        m_uploadFailed = true;
        log(kLogWarning, kLogTag, "can't make the texture '" + m_name + "': " + SDL_GetError());
        return;
    }
    SDL_UpdateTexture(m_onDevice, nullptr, pixels->pixels, pixels->pitch);
    SDL_SetTextureScaleMode(m_onDevice, scaleMode(m_smooth));
}

void Texture::unload() {
    painter::willChange(*this);
    if (m_onDevice) SDL_DestroyTexture(std::exchange(m_onDevice, nullptr));
    m_uploadFailed = false;
}

void Texture::uploadAll() {
    for (Texture* const texture : lasting<Living>()) texture->onDevice();
}

void Texture::unloadAll() {
    for (Texture* const texture : lasting<Living>()) texture->unload();
}

}  // namespace engine
