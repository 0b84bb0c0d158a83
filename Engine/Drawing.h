#pragma once

#include <SDL_render.h>

#include <span>

#include "Engine/Painter.h"
#include "Engine/Rewritten.h"

namespace engine {

/// The triangles of a picture in their order, which can be drawn as often as needed; for the painter only. It keeps no
/// texture alive.
class Drawing {
public:
    /// Starts over: what comes now is written over what was there.
    void begin(Size size);
    /// Does it differ from what was there?
    bool end();
    Size size() const { return m_size; }
    bool isEmpty() const { return m_batches.size() == 0; }

    /// These two as the painter's.
    void clipTo(Rect part) { m_clip = part; }
    void fan(std::span<painter::Corner const> corners, Texture* texture, painter::Tint tint, Blend blend);

    /// Draws it scaled to `place`, which counts from the top-left corner of the renderer's target.
    void drawOn(SDL_Renderer* renderer, Rect place) const;

    bool uses(Texture const& texture);
    /// Leaves out what shows this texture.
    void forget(Texture const& texture);

private:
    /// Triangles that the renderer takes in one call: all up to the next batch.
    struct Batch {
        Texture* texture = nullptr;
        Blend blend;
        Rect clip;
        std::size_t firstVertex = 0;
        std::size_t firstIndex = 0;
        bool isForgotten = false;

        bool operator==(Batch const&) const = default;
        bool takes(Texture const* otherTexture, Blend otherBlend, Rect otherClip) const {
            return texture == otherTexture && blend == otherBlend && clip == otherClip && !isForgotten;
        }
    };

    Size m_size;
    bool m_resized = false;
    Rect m_clip;
    Rewritten<SDL_Vertex> m_vertices;
    Rewritten<int> m_indices;  ///< Counted from their batch's first vertex.
    Rewritten<Batch> m_batches;
};

}  // namespace engine
