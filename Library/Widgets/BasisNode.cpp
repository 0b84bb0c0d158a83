/*
 * Feeds the Flax colour, flips and matrix to the engine node whenever its transform is asked for.
 */
#include "Library/Widgets/BasisNode.h"

template <class EngineNode>
engine::Transform CTBasis<EngineNode>::transform() {
    // The colour is ARGB: 0x80FF4000 gives opacity 128 and colour (255, 64, 0).
    this->setOpacity(m_nColor >> 24);
    this->setColor({static_cast<std::uint8_t>(m_nColor >> 16), static_cast<std::uint8_t>(m_nColor >> 8),
                    static_cast<std::uint8_t>(m_nColor)});
    this->setFlippedX(IsFlipX());
    this->setFlippedY(IsFlipY());
    tagAffine const& node = m_cNodeAffine.affine;
    return {node.a, node.b, node.c, node.d, node.tx, node.ty};
}

template class CTBasis<CTSprite>;
template class CTBasis<CTViewNode<engine::Label>>;
