/*
 * Records fans of triangles and replays them on an SDL renderer. Between begin() and end(), fan()
 * appends to the vertex, index and batch lists, starting a new batch when texture, blend or clip
 * changes, so the drawing order is kept. end() then tells whether the picture differs from the one
 * before. drawOn() only reads the lists. Batches hold bare texture pointers that drawOn() follows,
 * so a texture must be passed to forget() before it goes away.
 */
#include "Engine/Drawing.h"

#include <algorithm>
#include <cmath>

#include "Engine/Texture.h"

namespace engine {
namespace {

SDL_BlendFactor toSdl(BlendFactor factor) {
    switch (factor) {
        case BlendFactor::kZero: return SDL_BLENDFACTOR_ZERO;
        // Shares the return below, which also answers for a value outside the enumeration.
        case BlendFactor::kOne: break;
        case BlendFactor::kOneMinusSourceColor: return SDL_BLENDFACTOR_ONE_MINUS_SRC_COLOR;
        case BlendFactor::kSourceAlpha: return SDL_BLENDFACTOR_SRC_ALPHA;
        case BlendFactor::kOneMinusSourceAlpha: return SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    }
    return SDL_BLENDFACTOR_ONE;
}

void applyBlend(SDL_Renderer* renderer, SDL_Texture* texture, Blend blend) {
    // SDL_RenderGeometry blends by the texture's own mode, and by the renderer's draw mode when
    // there is no texture.
    auto const set = [&](SDL_BlendMode mode) {
        return texture ? SDL_SetTextureBlendMode(texture, mode) : SDL_SetRenderDrawBlendMode(renderer, mode);
    };
    SDL_BlendFactor const source = toSdl(blend.source);
    SDL_BlendFactor const destination = toSdl(blend.destination);
    SDL_BlendMode const exact = SDL_ComposeCustomBlendMode(source, destination, SDL_BLENDOPERATION_ADD, source,
                                                           destination, SDL_BLENDOPERATION_ADD);
    // SDL's last resort, its software renderer, has fixed modes only. The nearest one darkens soft edges a little.
    if (set(exact) != 0) set(blend == kBlendAdditive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
}

SDL_Rect toSdl(Rect rect) {
    // Origin and size are rounded separately: x 2.5 with width 3.5 gives 3 and 4, so the right
    // edge lands on 7, not 6.
    auto const whole = [](float value) { return static_cast<int>(std::round(value)); };
    return {whole(rect.origin.x), whole(rect.origin.y), whole(rect.size.width), whole(rect.size.height)};
}

}  // namespace

void Drawing::begin(Size size) {
    // Must be compared before m_size is overwritten.
    m_resized = size != m_size;
    m_size = size;
    // An empty clip stands for no clipping; drawOn() turns it into null.
    m_clip = {};
    m_vertices.begin();
    m_indices.begin();
    m_batches.begin();
}

bool Drawing::end() {
    // The array makes end() run on all three lists; a chain of || would skip those after the first
    // true.
    bool const changes[] = {m_resized, m_vertices.end(), m_indices.end(), m_batches.end()};
    return std::ranges::find(changes, true) != std::end(changes);
}

void Drawing::fan(std::span<painter::Corner const> corners, Texture* texture, painter::Tint tint, Blend blend) {
    if (corners.size() < 3) return;
    if (isEmpty() || !m_batches.back().takes(texture, blend, m_clip)) {
        m_batches.add({texture, blend, m_clip, m_vertices.size(), m_indices.size()});
    }
    // Indices count from the batch's first vertex, because drawOn() hands SDL a pointer to that
    // vertex. In a batch that starts at vertex 10, with 14 vertices stored, the next fan starts at
    // 4.
    int const first = static_cast<int>(m_vertices.size() - m_batches.back().firstVertex);
    for (painter::Corner const& corner : corners) {
        // The renderer's y runs down.
        m_vertices.add({{corner.at.x, m_size.height - corner.at.y},
                        {tint.r, tint.g, tint.b, tint.a},
                        {corner.texel.x, corner.texel.y}});
    }
    // Four corners give the triangles 0, 1, 2 and 0, 2, 3. This fills the shape exactly only if it
    // is convex.
    for (int i = 2; i < static_cast<int>(corners.size()); ++i) {
        for (int const corner : {0, i - 1, i}) m_indices.add(first + corner);
    }
}

void Drawing::drawOn(SDL_Renderer* renderer, Rect place) const {
    float const scaleX = place.size.width / m_size.width, scaleY = place.size.height / m_size.height;
    // A place at x 100 with a scale of 2 becomes 50, which SDL scales back to 100. The size stays
    // unscaled for the same reason.
    SDL_Rect const area = toSdl({{place.origin.x / scaleX, place.origin.y / scaleY}, m_size});
    // The scale first: the viewport is in scaled units, and where SDL 2 runs on SDL 3 a later scale would change it.
    SDL_RenderSetScale(renderer, scaleX, scaleY);
    // SDL may round it down, which would cut an edge off a picture that fills the window.
    SDL_RenderSetViewport(renderer, place.origin == Point() ? nullptr : &area);
    for (std::size_t i = 0; i < m_batches.size(); ++i) {
        Batch const& batch = m_batches[i];
        SDL_Texture* const texture = batch.texture ? batch.texture->onDevice() : nullptr;
        // A forgotten batch has a null texture and would otherwise be drawn as plain coloured
        // triangles.
        if (batch.isForgotten || (batch.texture && !texture)) continue;

        bool const isLast = i + 1 == m_batches.size();
        // A batch stores only where it starts, so its end is the start of the next one, even if
        // that one is skipped.
        std::size_t const vertexEnd = isLast ? m_vertices.size() : m_batches[i + 1].firstVertex;
        std::size_t const indexEnd = isLast ? m_indices.size() : m_batches[i + 1].firstIndex;
        Rect const clip = batch.clip;
        // Turns y over: in a picture 600 high, a clip from y 100 to 150 has its top at 450.
        SDL_Rect const part = toSdl({{clip.origin.x, m_size.height - clip.maxY()}, clip.size});
        SDL_RenderSetClipRect(renderer, clip.size.isEmpty() ? nullptr : &part);
        applyBlend(renderer, texture, batch.blend);
        SDL_RenderGeometry(renderer, texture, &m_vertices[batch.firstVertex],
                           static_cast<int>(vertexEnd - batch.firstVertex), &m_indices[batch.firstIndex],
                           static_cast<int>(indexEnd - batch.firstIndex));
    }
}

bool Drawing::uses(Texture const& texture) {
    return std::ranges::find(m_batches.all(), &texture, &Batch::texture) != m_batches.all().end();
}

void Drawing::forget(Texture const& texture) {
    for (Batch& batch : m_batches.all()) {
        if (batch.texture != &texture) continue;
        // The batch stays in the list, since the one before it ends where this one starts. Without
        // the pointer, a new texture at the same address can't be taken for the old one.
        batch.texture = nullptr;
        batch.isForgotten = true;
    }
}

}  // namespace engine
