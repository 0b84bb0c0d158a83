/*
 * Holds the one explicit instantiation that the extern template declaration relies on.
 */
#include "Library/View/VSprite.h"

CTVSprite::CTVSprite() = default;

CTVSprite::~CTVSprite() = default;

template class CTIViews<engine::Node, CTVSprite>;

CTVSprites::CTVSprites() = default;

CTVSprites::~CTVSprites() = default;
