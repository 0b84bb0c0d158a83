#include "Library/View/VSprite.h"

CTVSprite::CTVSprite() { InitTVSprite(); }

CTVSprite::~CTVSprite() { FreeTVSprite(); }

template class CTIViews<engine::Node, CTVSprite>;

CTVSprites::CTVSprites() { InitTVSprites(); }

CTVSprites::~CTVSprites() { FreeTVSprites(); }
