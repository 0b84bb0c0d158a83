#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "Engine/Geometry.h"
#include "Engine/Ref.h"

struct SDL_Surface;
struct SDL_Texture;

namespace engine {

/// All pixels here have red, green, blue and alpha, a byte each.
inline constexpr int kBytesPerPixel = 4;
inline constexpr int kBitsPerPixel = 8 * kBytesPerPixel;

struct SurfaceDeleter {
    void operator()(SDL_Surface* surface) const;
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceDeleter>;

/// A picture with premultiplied alpha. It knows where its pixels come from, so it needs no window until it is drawn,
/// and outlasts a lost device. `pictures` loads those of files.
class Texture : public Ref {
public:
    /// Makes the pixels, with plain alpha, whenever they are needed; null when it can't.
    using Source = std::function<Surface()>;

    /// Null when the source gives nothing.
    static Held<Texture> fromSource(Source source, std::string name = {});
    /// `fill(rgba)` sets the pixels, which are transparent at first: rows of `width` times red, green, blue and plain
    /// alpha, from the top.
    static Held<Texture> fromPixels(int width, int height, std::function<void(std::uint8_t* rgba)> fill);
    /// A transparent texture that can be drawn into.
    static Held<Texture> blank(int width, int height);
    ~Texture() override;

    Size size() const { return Size(m_width, m_height); }
    /// The path in the package, for a texture of a file.
    std::string const& name() const { return m_name; }
    /// Linear filtering, the default, or nearest neighbour; for all who share the texture.
    void setSmooth(bool smooth);
    bool isSmooth() const { return m_smooth; }

    /// The size of the pixels of all living textures.
    static std::size_t bytesHeld();

    /// The device's copy, made on demand; null without a window.
    SDL_Texture* onDevice();
    /// Brings every texture on the device that isn't there.
    static void uploadAll();
    /// Gives up all the device's copies, before the device goes.
    static void unloadAll();

private:
    Texture(int width, int height);
    void upload();
    void unload();

    int m_width;
    int m_height;
    std::string m_name;
    Source m_source;
    Surface m_pixels;  ///< Only between loading and the first drawing.
    SDL_Texture* m_onDevice = nullptr;
    bool m_smooth = true;
    bool m_uploadFailed = false;
};

}  // namespace engine
