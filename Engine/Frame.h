#pragma once

#include <string>

#include "Engine/Geometry.h"
#include "Engine/Ref.h"
#include "Engine/Texture.h"

namespace engine {

/// A rectangle of a texture: what a sprite shows. `make<Frame>(texture, rect)` cuts a new one.
class Frame : public Ref {
public:
    /// `rect` is in pixels from the texture's top-left corner. What lies outside the texture stays transparent.
    Frame(Texture* texture, Rect rect, std::string name = {})
        : m_texture(texture), m_rect(rect), m_name(std::move(name)) {}

    Texture* texture() const { return m_texture; }
    Rect rect() const { return m_rect; }
    Size size() const { return m_rect.size; }
    /// Its name in its sheet, or the path of its picture file; empty for a frame cut by hand.
    std::string const& name() const { return m_name; }

private:
    Held<Texture> m_texture;
    Rect m_rect;
    std::string m_name;
};

}  // namespace engine
